// Cards that slide in at the right edge when friends come online.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { Friend } from '../../net/types.ts';
import { waitUntilNoticed } from '../../render/noticed.ts';
import { sfx } from '../../ui/audio.ts';
import { Pen } from '../../ui/drawing/pen.ts';
import { FRAME, frameFit } from '../../ui/screen/fit.ts';
import { addFrameLayer, overlayDepth } from '../../ui/screen/frame-layer.ts';
import { CLICKABLE, COLORS } from '../../ui/theme.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { tones } from './layout.ts';
import { shortName } from './presence.ts';

type Container = GameObjects.Container;

const [w, h] = [330, 66];
/**
 * The slots start at 112, 188 and 264: a card is 66 high, which leaves a gap of 10.
 */
const slotY = (slot: number): number => 112 + 76 * slot;
const staysMs = 4500;
/** More than these share one card. */
const mostCards = 3;

/**
 * Held weakly, so that the list does not keep a scene alive. Destroyed cards are not taken out of
 * it; `cardsOf` passes over them, since they are no longer active.
 */
const openCards = new WeakMap<Scene, Container[]>();
const cardsOf = (scene: Scene): Container[] => openCards.get(scene)?.filter(({ active }) => active) ?? [];

export function announceArrivals(scene: Scene, arrived: readonly Friend[]): void {
  const names = arrived.map(({ display_name }) => shortName(display_name));
  sfx.tick();
  // Three arrivals get a card each. Four get one card, with the first name and "3 other friends".
  // The sound plays once either way.
  if (names.length > mostCards) {
    const [name = ''] = names;
    const text = translate('{name} and {n} other friends are around', { name, n: names.length - 1 });
    friendArrivalToast(scene, name, text);
  } else for (const name of names) friendArrivalToast(scene, name, translate('{name} is around', { name }));
}

function friendArrivalToast(scene: Scene, name: string, text: string): void {
  const { s, ox } = frameFit(scene.scale.width, scene.scale.height);
  // Positions on the layer are in units of the frame, so the margin beside it is divided by the
  // scale: 100 pixels at a scale of 0.5 are 200 units.
  const screenEdge = FRAME.w + ox / s;
  // The card hangs from its right edge, so its whole width has to be added to hide it; 40 more
  // keep the pointer out of sight too.
  const outside = screenEdge + w + 40;
  // A card that is sliding out still counts until it is destroyed, so a new one does not land on
  // top of it.
  const others = cardsOf(scene);
  const card = drawCard(scene, name, text).setPosition(outside, slotY(others.length));
  const layer = addFrameLayer(scene, overlayDepth.toast).add(card);
  openCards.set(scene, [...others, card]);
  scene.tweens.add({ targets: card, x: screenEdge - 30, duration: 380, ease: 'Back.easeOut' });

  const remove = (): void => {
    // This destroys the card along with its layer. `cardsOf` then leaves it out, and the rest move
    // up to their new slots.
    layer.destroy();
    for (const [slot, other] of cardsOf(scene).entries())
      scene.tweens.add({ targets: other, y: slotY(slot), duration: 200, ease: 'Sine.easeOut' });
  };
  // Reached by the timer or by a click. Each way shuts off the other, so that the card leaves
  // once.
  const close = (): void => {
    timer.remove();
    zone.disableInteractive();
    scene.tweens.add({
      targets: card,
      x: outside,
      alpha: 0,
      duration: 260,
      ease: 'Cubic.easeIn',
      onComplete: remove,
    });
  };
  const timer = scene.time.delayedCall(staysMs, close);
  const zone = scene.add.zone(-w / 2, 0, w, h).setInteractive(CLICKABLE);
  onClick(scene, zone, close);
  card.add(zone);
  waitUntilNoticed(card);
}

/** Its origin is the middle of its right edge. */
function drawCard(scene: Scene, name: string, text: string): Container {
  const pen = new Pen(scene.add.container());
  const { g } = pen;
  g.fillStyle(0x000000, 0.25).fillRoundedRect(-w + 3, -h / 2 + 6, w, h, 18);
  g.fillStyle(COLORS.cream).fillRoundedRect(-w, -h / 2, w, h, 18);
  g.lineStyle(3, COLORS.outline).strokeRoundedRect(-w, -h / 2, w, h, 18);
  g.fillStyle(COLORS.outline).fillTriangle(0, -13, 18, 0, 0, 13);
  // Starts 3 to the left of the edge, to cover the card's outline where the pointer joins it.
  g.fillStyle(COLORS.cream).fillTriangle(-3, -11, 12, 0, -3, 11);

  const discX = -w + 38;
  g.fillStyle(COLORS.purple).fillCircle(discX, 0, 22).strokeCircle(discX, 0, 22);
  g.fillStyle(COLORS.cream).fillCircle(discX + 16, 15, 9);
  g.fillStyle(COLORS.green).fillCircle(discX + 16, 15, 6.5);
  // Spreading splits the name by code points, so an emoji in front is not cut in half. An empty
  // name gives a question mark.
  pen.text(discX, 0, [...name][0]?.toUpperCase() ?? '?', 22, { rim: true });
  pen.text(discX + 36, -11, text, 18, { bold: true, from: 'left', fit: 240 });
  pen.text(discX + 36, 13, translate('just came online'), 15, { color: tones.good, from: 'left' });
  return pen.view;
}
