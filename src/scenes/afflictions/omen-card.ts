// The omens of the week: of each its picture, what it does, and what the village says about it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { omenEffectText, type Omen } from '../../td/content/omens.ts';
import { boonArt, boonIconName } from '../../ui/drawing/chips.ts';
import { afflictionColor } from '../../ui/drawing/class-look.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { putText } from '../../ui/drawing/pen.ts';
import type { Size } from '../../ui/screen/fit.ts';
import { textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawCard } from '../../ui/widgets/cards.ts';

/**
 * Chosen by an omen's place in the week, while the inks go by `boon`; the order here must match
 * the order of the omens.
 */
const kinds = [translate('ON THE WATCH'), translate('ON THE WORLD'), translate('IN YOUR FAVOUR')];
const boonInks = { kind: '#3f7a34', effect: '#2f6a28' };
const illInks = { kind: '#9a3a3a', effect: '#8a2f2f' };
const paragraphs = { top: 146, gap: 12, largest: 20, smallest: 12 } as const;

/**
 * The texts are kept beside their card because their size is settled only when all cards exist.
 */
interface OmenCard {
  card: GameObjects.Container;
  texts: readonly GameObjects.Text[];
}

/** The origin of each is its upper left corner. All have the same letters, as large as the longest tale lets them be. */
export function makeOmenCards(scene: Scene, omens: readonly Omen[], size: Size): GameObjects.Container[] {
  const cards = omens.map((omen, index) => makeOmenCard(scene, omen, index, size));
  // Tries 20, 19 and so on, and stops at the first size at which every card's text ends at least
  // 10 above the lower edge; for a height of 460 that is 450. If none fits, the last one tried,
  // 12, stays. With no omens the largest end is -Infinity and the loop stops at once.
  for (let letters: number = paragraphs.largest; letters >= paragraphs.smallest; letters--) {
    const ends = cards.map(({ texts }) => stack(texts, letters));
    if (Math.max(...ends) <= size.h - 10) break;
  }
  return cards.map(({ card }) => card);
}

/** `index` is its place in the week. */
function makeOmenCard(scene: Scene, omen: Omen, index: number, { w, h }: Size): OmenCard {
  const middle = w / 2;
  const inks = omen.boon ? boonInks : illInks;
  const g = scene.add.graphics();
  drawCard(g, { x: 0, y: 0, w, h }, { ring: afflictionColor(omen) });

  const art = boonArt(scene, omen, middle, 53, 66);
  // Relative to where the art stands: 4 up and back, for ever. The durations 1500, 1700 and 1900
  // keep the three cards from moving as one.
  const bob = { y: '-=4', duration: 1500 + 200 * index, ease: 'Sine.easeInOut', yoyo: true, repeat: -1 };
  if (art.length > 0) scene.tweens.add({ targets: art, ...bob });
  else {
    // Without art a disc with an icon takes its place. It is drawn into the card's own graphics
    // and so does not bob.
    g.fillStyle(COLORS.outline).fillCircle(middle, 52, 30).strokeCircle(middle, 52, 30);
    drawIcon(g, boonIconName(omen) ?? 'info', middle, 52, 15, 0xffe9a8);
  }

  const card = scene.add.container(0, 0, [g, ...art]);
  const room = w - 32;
  const heading = { bold: true, fit: room };
  putText(card, middle, 101, kinds[index] ?? '', 14, { ...heading, color: inks.kind });
  putText(card, middle, 124, omen.name.toUpperCase(), 21, heading);

  // Made at y = 0 and in the largest letters; `stack` gives both their final values. The origin at
  // the top centre makes that y the upper edge.
  const paragraph = (words: string, color: string, weight: string): GameObjects.Text => {
    const style = { ...textStyle(paragraphs.largest, color, weight), align: 'center', lineSpacing: 3 };
    return scene.add.text(middle, 0, words, { ...style, wordWrap: { width: room } }).setOrigin(0.5, 0);
  };
  const texts = [
    paragraph(omenEffectText(omen), inks.effect, '700'),
    paragraph(translate('"{text}"', { text: omen.omen }), COLORS.inkSoft, '700'),
    paragraph(omen.tale, COLORS.inkSoft, '500'),
  ];
  return { card: card.add(texts), texts };
}

/** One under the other; answers where they end. */
function stack(texts: readonly GameObjects.Text[], letters: number): number {
  // The height is read after the new font size is set, because other letters wrap into other
  // lines. Heights of 40, 60 and 100 put the texts at 146, 198 and 270, and the end at 370,
  // without the last gap.
  let y: number = paragraphs.top;
  for (const text of texts) y += text.setFontSize(letters).setY(y).height + paragraphs.gap;
  return y - paragraphs.gap;
}
