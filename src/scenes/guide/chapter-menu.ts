// The column of chapter buttons.
import type { GameObjects, Scene } from 'phaser';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { makeScrollArea, type ScrollArea } from '../../ui/widgets/scroll.ts';
import type { GuideChapter } from './chapters/records.ts';
import { GUIDE_MENU, GUIDE_MENU_ROW, letters } from './layout.ts';
import { artKey } from './pictures.ts';

/**
 * Builds a scrolling column with one button per chapter, and returns the handles by which its
 * owner lights a button or adds the pictures. Buttons keep the order of the chapters, so one index
 * serves for the chapter, its button and its place in the column. Pressing a button only reports
 * the index through onChoose; nothing is lit until choose is called.
 */
export interface ChapterMenu {
  view: GameObjects.Container;
  scroll: ScrollArea;
  /** Lights a button and brings it into sight. */
  choose(index: number): void;
  /** Once, when the chapters' pictures are there. */
  addPictures(): void;
}

/** How far inside the band the chosen button is kept. */
const clearance = 30;

/**
 * With a gap of 8 and rows of 50, button 2 starts at 8 + 2 * 58 = 124.
 */
const topOf = (index: number): number => GUIDE_MENU.gap + index * (GUIDE_MENU_ROW + GUIDE_MENU.gap);

export function makeChapterMenu(
  scene: Scene,
  chapters: readonly GuideChapter[],
  onChoose: (index: number) => void,
): ChapterMenu {
  const { x, y, w, h, gap } = GUIDE_MENU;
  const length = topOf(chapters.length) + gap;
  // The chevrons exist before the scroll area because its callback shows and hides them. They stay
  // outside its content, so they do not move with the buttons.
  const up = makeChevron(scene, -1).setPosition(x + w / 2, y + 6);
  const down = makeChevron(scene, 1).setPosition(x + w / 2, y + h - 6);
  const scroll = makeScrollArea(scene, GUIDE_MENU, (at) => {
    up.setVisible(at > 2);
    // The 2 pixels of slack keep a chevron from showing for a sliver. With a length of 400 in a
    // band of 300 the end is at 100, and the lower one goes at 98.
    down.setVisible(at < length - h - 2);
  });

  const look = { color: COLORS.creamDark, textColor: COLORS.ink, size: letters().chapter };
  const tabs = chapters.map(({ title }, index) => {
    const middle = topOf(index) + GUIDE_MENU_ROW / 2;
    const label = isSmallScreen() ? inTwoLines(title) : title;
    return makeButton(scene, w / 2, middle, w, GUIDE_MENU_ROW, label, () => onChoose(index), look);
  });
  scroll.content.add(tabs);
  scroll.setLength(length);
  scroll.clipPresses();

  return {
    view: scene.add.container(0, 0, [scroll.view, up, down]),
    scroll,
    choose: (chosen) => {
      // Every button is painted anew, so the one lit before needs no remembering.
      tabs.forEach((tab, index) => {
        const lit = index === chosen;
        tab.recolor(lit ? COLORS.gold : COLORS.creamDark, COLORS.ink, {
          color: '#fff6e2',
          width: lit ? 4 : 3,
        });
        tab.setAlpha(lit ? 1 : 0.9);
      });
      const top = topOf(chosen);
      // Moves no further than needed. With a band of 300, rows of 50 and a button at 400, any
      // position from 180 to 370 is kept; 0 becomes 180 and 500 becomes 370.
      scroll.scrollTo(Math.min(top - clearance, Math.max(scroll.at, top + GUIDE_MENU_ROW + clearance - h)));
    },
    addPictures: () =>
      chapters.forEach(({ art }, index) => addButtonIcon(scene, tabs[index]!, artKey(art), w, 34)),
  };
}

/** Only a long title, at the space that is nearest to its middle. */
function inTwoLines(title: string): string {
  if (title.length < 14) return title;
  const words = title.split(' ');
  // One candidate for each space. "Towers of the north" splits into lengths 6 and 12, 9 and 9, or
  // 13 and 5, and the even pair wins. A single long word has no candidate and stays whole.
  const breaks = words
    .slice(1)
    .map((_, n) => [words.slice(0, n + 1).join(' '), words.slice(n + 1).join(' ')]);
  const unevenness = ([first, second]: string[]): number => Math.abs(first!.length - second!.length);
  return breaks.toSorted((a, b) => unevenness(a) - unevenness(b))[0]?.join('\n') ?? title;
}

/** Shows that the menu goes on: down for 1, up for -1. */
function makeChevron(scene: Scene, way: 1 | -1): GameObjects.Graphics {
  const g = scene.add.graphics().fillStyle(COLORS.outline, 0.92).fillCircle(0, 0, 13);
  // The sign turns the triangle over: its tip is at 5 for down and at -5 for up.
  return g.fillStyle(COLORS.gold).fillTriangle(-6, -3 * way, 6, -3 * way, 0, 5 * way);
}
