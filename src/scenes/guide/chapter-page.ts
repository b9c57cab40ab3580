// The open chapter: its heading, its cards, and the way to its neighbours. A chapter may have two hundred cards, so
// only those in sight exist.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { textStyle } from '../../ui/text.ts';
import { CLICKABLE, COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { FRAME_EDGE } from '../../ui/widgets/panels.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { makeScrollArea, type ScrollArea } from '../../ui/widgets/scroll.ts';
import type { GuideChapter, GuideEntry } from './chapters/records.ts';
import { cardHeights, makeEntryCard } from './entry-card.ts';
import { cardColumn, GUIDE_PAGE, letters } from './layout.ts';
import { openShot } from './shot-viewer.ts';

/**
 * Lays a chapter out as one tall column and keeps cards only for the rows in sight. show measures
 * all the cards first and gives each row a fixed top and height, so the length of the page is
 * known before a card exists. From then on fillSight, run by the scroll area, compares the rows
 * with the visible band and builds or destroys their cards. The rows are the shared state: a row
 * holds its card while that card exists and nothing otherwise.
 */
interface Row {
  entry: GuideEntry;
  top: number;
  h: number;
  card?: GameObjects.Container | undefined;
}

/**
 * An undefined side gets no button, as at either end of the guide.
 */
interface Neighbours {
  previous: GuideChapter | undefined;
  next: GuideChapter | undefined;
}

/** The page scrolls inside the wood of its frame. */
const sight = { ...GUIDE_PAGE, y: GUIDE_PAGE.y + FRAME_EDGE - 4, h: GUIDE_PAGE.h - 2 * (FRAME_EDGE - 4) };
const textInset = 28;

export class ChapterPage {
  readonly scroll: ScrollArea;
  private rows: Row[] = [];

  constructor(
    private readonly scene: Scene,
    private readonly turn: (by: 1 | -1) => void,
  ) {
    this.scroll = makeScrollArea(scene, sight, () => this.fillSight());
  }

  show({ title, intro, entries }: GuideChapter, neighbours: Neighbours): void {
    const { scene, scroll } = this;
    // Destroys the former chapter's texts, zones, buttons and cards. The old rows still point to
    // those cards until this.rows is replaced below, so nothing in between may work on the rows.
    scroll.content.removeAll(true);
    const size = letters();
    const heading = scene.add.text(textInset, 19, title, textStyle(size.heading, COLORS.ink, '700'));
    const opening = scene.add.text(textInset, heading.y + size.heading + 10, intro, {
      ...textStyle(size.body, COLORS.inkSoft, '700'),
      lineSpacing: 3,
      wordWrap: { width: GUIDE_PAGE.w - 2 * textInset },
    });
    scroll.content.add([heading, opening]);

    // Uses the measured height of the wrapped intro, so a longer one pushes the cards down.
    let y = opening.y + opening.height + 18;
    // The map also moves y along. From 150, with heights of 100 and 80 and a gap of 10, the tops
    // are 150 and 260 and y ends at 350; the turn buttons are then centred at 382 and the page is
    // 442 long.
    this.rows = cardHeights(scene, entries).map((h, index) => {
      const top = y;
      y += h + cardColumn.gap;
      return { entry: entries[index]!, top, h };
    });
    for (const row of this.rows) this.addShotZone(row);
    this.addTurnButtons(neighbours, y + 32);
    scroll.clipPresses();
    scroll.setLength(y + 92);
    // A new chapter opens at its top, wherever the last one was left. This method builds no card
    // itself; that is left to fillSight, the scroll area's callback.
    scroll.scrollTo(0);
  }

  /** Their pictures have arrived. */
  redrawCards(): void {
    // Tops and heights stay as show measured them, so a card must fit its row with or without its
    // picture.
    for (const row of this.rows) dropCard(row);
    this.fillSight();
  }

  private fillSight(): void {
    const { at, content } = this.scroll;
    for (const row of this.rows) {
      // A row that only touches the band keeps its card. At 300 in a band of 500, a row 150 high
      // lives with its top from 150 to 800. Cards already there are left alone, so a small scroll
      // builds only what comes in.
      if (row.top + row.h < at || row.top > at + sight.h) dropCard(row);
      else if (!row.card) {
        row.card = makeEntryCard(this.scene, row.entry, row.h).setPosition(cardColumn.x, row.top);
        content.add(row.card);
      }
    }
  }

  /** It is there also while its card is not, so that the keys find it. */
  private addShotZone({ entry: { image, caption, title }, top, h }: Row): void {
    // An entry without a picture has nothing to open, so it gets neither a click nor a key stop.
    if (image === undefined) return;
    const { scene } = this;
    const zone = scene.add.zone(cardColumn.x + cardColumn.w / 2, top + h / 2, cardColumn.w, h);
    // One handler serves both the pointer and the keys, so they open the same picture. The title
    // stands in for a missing caption.
    const press = (): void => void openShot(scene, image, caption ?? title);
    onClick(scene, zone.setName(image).setInteractive(CLICKABLE), press);
    this.scroll.content.add(keyStop(zone, { press }));
  }

  private addTurnButtons({ previous, next }: Neighbours, y: number): void {
    const add = (x: number, label: string, color: number, by: 1 | -1): void => {
      this.scroll.content.add(
        makeButton(this.scene, x, y, 360, 52, label, () => this.turn(by), { color, size: 17 }),
      );
    };
    const middle = GUIDE_PAGE.w / 2;
    if (previous) add(middle - 200, translate('‹ {title}', { title: previous.title }), COLORS.slate, -1);
    // Beside a previous chapter this button goes 200 right of the middle; alone, on the first
    // chapter, it takes the middle itself.
    if (next)
      add(previous ? middle + 200 : middle, translate('{title} ›', { title: next.title }), COLORS.green, 1);
  }
}

/**
 * Clearing the field matters as much as destroying the card: fillSight builds one only where the
 * field is empty, so a stale reference would leave a hole in the page.
 */
function dropCard(row: Row): void {
  row.card?.destroy();
  row.card = undefined;
}
