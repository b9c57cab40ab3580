// One omen of the week: its picture, what it does, and what the village says about it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { omenEffectText, type Omen } from '../../td/content/omens.ts';
import { boonArt, boonIconName } from '../../ui/drawing/chips.ts';
import { afflictionColor } from '../../ui/drawing/class-look.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { putText } from '../../ui/drawing/pen.ts';
import { textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawCard } from '../../ui/widgets/cards.ts';

const kinds = [translate('ON THE WATCH'), translate('ON THE WORLD'), translate('IN YOUR FAVOUR')];
const boonInks = { kind: '#3f7a34', effect: '#2f6a28' };
const illInks = { kind: '#9a3a3a', effect: '#8a2f2f' };
const paragraphs = { top: 146, gap: 12, largest: 20, smallest: 12 } as const;

/** `index` is its place in the week. The origin is the card's upper left corner. */
export function makeOmenCard(
  scene: Scene,
  omen: Omen,
  index: number,
  { w, h }: { w: number; h: number },
): GameObjects.Container {
  const middle = w / 2;
  const inks = omen.boon ? boonInks : illInks;
  const g = scene.add.graphics();
  drawCard(g, { x: 0, y: 0, w, h }, { ring: afflictionColor(omen) });

  const art = boonArt(scene, omen, middle, 50, 76);
  const bob = { y: '-=4', duration: 1500 + 200 * index, ease: 'Sine.easeInOut', yoyo: true, repeat: -1 };
  if (art.length > 0) scene.tweens.add({ targets: art, ...bob });
  else {
    g.fillStyle(COLORS.outline).fillCircle(middle, 52, 30).strokeCircle(middle, 52, 30);
    drawIcon(g, boonIconName(omen) ?? 'info', middle, 52, 15, 0xffe9a8);
  }

  const card = scene.add.container(0, 0, [g, ...art]);
  const room = w - 32;
  const heading = { bold: true, fit: room };
  putText(card, middle, 101, kinds[index] ?? '', 14, { ...heading, color: inks.kind });
  putText(card, middle, 124, omen.name.toUpperCase(), 21, heading);

  const paragraph = (words: string, color: string, weight: string): GameObjects.Text => {
    const style = { ...textStyle(paragraphs.largest, color, weight), align: 'center', lineSpacing: 3 };
    return scene.add.text(middle, 0, words, { ...style, wordWrap: { width: room } }).setOrigin(0.5, 0);
  };
  const texts = [
    paragraph(omenEffectText(omen), inks.effect, '700'),
    paragraph(translate('"{text}"', { text: omen.omen }), COLORS.inkSoft, '700'),
    paragraph(omen.tale, COLORS.inkSoft, '500'),
  ];
  stack(texts, h - 10);
  return card.add(texts);
}

/** One under the other, as large as lets them end above `bottom`. */
function stack(texts: readonly GameObjects.Text[], bottom: number): void {
  for (let size: number = paragraphs.largest; size >= paragraphs.smallest; size--) {
    let y: number = paragraphs.top;
    for (const text of texts) y += text.setFontSize(size).setY(y).height + paragraphs.gap;
    if (y - paragraphs.gap <= bottom) return;
  }
}
