// One entry of a chapter: a mark, a title and a paragraph, and a camera when there is a screenshot to it.
import type { GameObjects, Scene } from 'phaser';
import { drawClassDot } from '../../ui/drawing/class-look.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { addPicture } from '../../ui/drawing/pictures.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import type { GuideEntry } from './chapters/records.ts';
import { cardColumn, GUIDE_CARD_MIN_H, letters } from './layout.ts';
import { artKey } from './pictures.ts';

type Graphics = GameObjects.Graphics;

const words = { x: 82, titleY: 16, below: 16, lineSpacing: 4 } as const;
const paleGold = 0xffe9a8;

const bodyStyle = () => ({ ...textStyle(letters().body, COLORS.inkSoft), lineSpacing: words.lineSpacing });
/** A number stays on one line with what it counts. */
const bodyText = ({ body }: GuideEntry): string => body.replace(/(\d(?= \p{Ll})|:(?= \+)) /gu, '$1\u00a0');
const textWidth = ({ image }: GuideEntry): number => (image === undefined ? 782 : 738);

/** Found by counting lines, without drawing any. */
export function cardHeights(scene: Scene, entries: readonly GuideEntry[]): number[] {
  const ruler = scene.make.text({ style: bodyStyle() }, false);
  const pitch = ruler.getTextMetrics().fontSize + words.lineSpacing;
  const { bodyY } = letters();
  const heights = entries.map((entry) => {
    const lines = ruler.setWordWrapWidth(textWidth(entry)).getWrappedText(bodyText(entry)).length;
    return Math.max(GUIDE_CARD_MIN_H, bodyY + lines * pitch - words.lineSpacing + words.below);
  });
  ruler.destroy();
  return heights;
}

/** Its origin is its upper left corner. */
export function makeEntryCard(scene: Scene, entry: GuideEntry, h: number): GameObjects.Container {
  const { w } = cardColumn;
  const g = scene.add.graphics();
  drawCard(g, { x: 0, y: 0, w, h });
  if (entry.image !== undefined) drawCamera(g, w - 30, 30);

  const width = textWidth(entry);
  const size = letters();
  const title = scene.add.text(
    words.x,
    words.titleY,
    entry.title.toUpperCase(),
    textStyle(size.title, COLORS.ink, '700'),
  );
  const body = scene.add.text(words.x, size.bodyY, bodyText(entry), { ...bodyStyle(), wordWrap: { width } });
  return scene.add.container(0, 0, [g, ...addMark(g, entry, 42, 48), fitText(title, width, 14), body]);
}

/** The first there is of its picture, its class and its icon. Only a picture is returned; the rest is drawn. */
function addMark(g: Graphics, { art, cls, icon }: GuideEntry, x: number, y: number): GameObjects.Image[] {
  const picture = art === undefined ? undefined : addPicture(g.scene, artKey(art), x, y, 46);
  if (picture) g.fillStyle(COLORS.creamDark, 0.8).fillCircle(x, y, 27);
  else if (cls) drawClassDot(g.fillStyle(COLORS.outline, 0.12).fillCircle(x, y, 26), x, y, 18, cls);
  else if (icon) {
    g.fillStyle(COLORS.outline).fillCircle(x, y, 24).lineStyle(3, COLORS.gold).strokeCircle(x, y, 24);
    drawIcon(g, icon, x, y, 12, paleGold);
  }
  return picture ? [picture] : [];
}

function drawCamera(g: Graphics, x: number, y: number): void {
  g.fillStyle(COLORS.outline).fillRoundedRect(x - 14, y - 10, 28, 20, 4);
  g.fillRoundedRect(x - 6, y - 14, 12, 6, 2);
  g.fillStyle(paleGold).fillCircle(x, y, 6);
  g.fillStyle(COLORS.outline).fillCircle(x, y, 3);
}
