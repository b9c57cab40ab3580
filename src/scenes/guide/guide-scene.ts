// The guide as a book: chapters on the left, the open one on the right. Its words are in `chapters/`, which is fetched
// when the guide is first opened.
import type { Input } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../../ui/audio.ts';
import { topDialog } from '../../ui/screen/dialog-stack.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { failedNotice, loadingNotice } from '../../ui/widgets/notice.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import type { ScrollArea } from '../../ui/widgets/scroll.ts';
import { goTo } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';
import { makeChapterMenu } from './chapter-menu.ts';
import { ChapterPage } from './chapter-page.ts';
import type { GuideChapter } from './chapters/records.ts';
import { GUIDE_PAGE } from './layout.ts';
import { artFetcher } from './pictures.ts';

/**
 * Opens the guide's screen and runs the book in it. `create` puts up the frame and a waiting
 * notice, fetches the chapters, and then either hands them to `openBook` or says that they did not
 * come. In `openBook` the menu, the page's own turning and the arrow keys all go through `show`,
 * which alone moves `open`, so menu and page stay on the same chapter.
 */
const wheelShare = 0.6;

/** How far each key scrolls the page. */
const scrollKeys: Readonly<Record<string, number>> = {
  ArrowDown: 60,
  ArrowUp: -60,
  PageDown: GUIDE_PAGE.h - 80,
  PageUp: 80 - GUIDE_PAGE.h,
  End: Infinity,
  Home: -Infinity,
};
const turnKeys: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowLeft: -1 };

export class GuideScene extends ScreenScene<'Guide'> {
  constructor() {
    super('Guide');
  }

  async create(): Promise<void> {
    const screen = this.openScreen({
      title: translate('HOW IT ALL WORKS'),
      titleSize: 34,
      veil: 0.66,
      // The book is the shaman's, and she has a word for whoever has read in it.
      back: { go: () => goTo(this, 'Home', { then: 'shaman' }) },
    });
    const { x, y, w, h } = GUIDE_PAGE;
    const g = this.add.graphics();
    const waiting = loadingNotice(this, GUIDE_PAGE);
    screen.root.add([g, ...framePanel(g, x, y, w, h), waiting]);

    // A failed fetch becomes `undefined` here, which leads to the notice below instead of an
    // error.
    const table = await screen.whileHere(import('./chapters/index.ts').catch(() => undefined));
    waiting.destroy();
    // Not awaited: the first chapter is up before `ready` is called, and the menu's pictures may
    // follow later.
    if (table) await openBook(screen, table.GUIDE_CHAPTERS);
    else {
      const why = translate('The guide did not arrive. Check the connection, then load the page again.');
      screen.root.add(failedNotice(this, GUIDE_PAGE, why));
    }
    screen.ready();
  }
}

/** Settles when the chapter buttons have their pictures. */
async function openBook(screen: MenuScreen, chapters: readonly GuideChapter[]): Promise<void> {
  const { scene, root, keys } = screen;
  const fetchArt = artFetcher(screen);
  let open = 0;

  const show = (index: number): void => {
    const chapter = chapters[index];
    // Turning back from the first chapter asks for -1 and finds none, so the book stops at both
    // ends.
    if (!chapter) return;
    open = index;
    sfx.tick();
    menu.choose(index);
    page.show(chapter, { previous: chapters[index - 1], next: chapters[index + 1] });
    // The page shows without waiting for pictures, and its cards are redrawn only if some came.
    void fetchArt(chapter.entries).then((some) => some && page.redrawCards());
  };
  const page = new ChapterPage(scene, (by) => show(open + by));
  const menu = makeChapterMenu(scene, chapters, show);
  root.add([page.scroll.view, menu.view]);

  const nudge = (area: ScrollArea, by: number): void => area.scrollTo(area.at + by);
  scene.input.on('wheel', ({ x, y }: Input.Pointer, _over: unknown, _dx: number, dy: number) => {
    if (topDialog(scene)) return;
    // Measured in the root's own coordinates, as `GUIDE_PAGE` is.
    const overMenu = root.getLocalPoint(x, y).x < GUIDE_PAGE.x - 12;
    nudge(overMenu ? menu.scroll : page.scroll, wheelShare * dy);
  });
  keys.arrows = false;
  scene.input.keyboard?.on('keydown', ({ key }: KeyboardEvent) => {
    if (topDialog(scene)) return;
    const [scroll, turn] = [scrollKeys[key], turnKeys[key]];
    if (scroll) nudge(page.scroll, scroll);
    if (turn) show(open + turn);
  });

  // Has to come after `page` and `menu` are made, since `show` uses both.
  show(0);
  await fetchArt(chapters);
  menu.addPictures();
}
