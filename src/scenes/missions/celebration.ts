// A paid claim: a burst where it was pressed, its tokens flying up to the title, and labels that say what they are.
import Phaser from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../../ui/audio.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { rimmedStyle } from '../../ui/text.ts';
import { COLORS, THEME } from '../../ui/theme.ts';
import type { Point } from './claims.ts';
import { rewardGoal } from './layout.ts';
import { paidItems, payTokens, type Winnings } from './pay.ts';
import { tokenPicture } from './reward-chips.ts';

/**
 * Phaser is imported as a value here, since `between` below needs it at run time; this alias is
 * for types only.
 */
type Container = Phaser.GameObjects.Container;

const between = Phaser.Math.FloatBetween;
const sparkleColors = [COLORS.gold, 0xffffff, COLORS.green, COLORS.orange];

/** `big` for a milestone. The tokens fly to `goal`. */
export function celebrate(
  layer: Container,
  at: Point,
  pay: Winnings,
  big: boolean,
  goal: Point = rewardGoal,
): void {
  if (big) sfx.win();
  else sfx.mint(true);
  burst(layer, at, big ? 1.4 : 1);
  flyTokens(layer, at, pay, goal);
  floatLabels(layer, at, pay);
}

/** Adds the thing, and destroys it when it has faded. */
function fadeAway(layer: Container, thing: Phaser.GameObjects.GameObject, tween: object): void {
  layer.add(thing);
  const onComplete = (): void => thing.destroy();
  // `tween` is spread last, so what the caller gives wins: the sparks replace `alpha` with one
  // that has its own ease, while the ring keeps the plain fade. An `onComplete` in `tween` would
  // replace the destroying one and leave the thing in the layer.
  layer.scene.tweens.add({ targets: thing, alpha: 0, ease: 'Cubic.easeOut', onComplete, ...tween });
}

function burst(layer: Container, { x, y }: Point, size: number): void {
  const { add } = layer.scene;
  fadeAway(layer, add.circle(x, y, 40 * size, 0xfff3c4).setScale(0.4), { scale: 1.6, duration: 380 });
  const ring = add.circle(x, y, 40).setStrokeStyle(6, COLORS.gold).setScale(0.3);
  fadeAway(layer, ring, { scale: 2.6 * size, duration: 620 });

  // 22 sparks at size 1, and 31 at size 1.4 (30.8 rounded).
  const count = Math.round(22 * size);
  for (let n = 0; n < count; n++) {
    // Even steps round the circle, with up to 0.4 radians added. With 22 sparks a step is about
    // 0.29, so neighbours may change places and the burst does not look regular.
    const angle = (2 * Math.PI * n) / count + between(0, 0.4);
    const [far, r] = [between(70, 160) * size, between(3, 6)];
    fadeAway(layer, add.star(x, y, 4, 0.8 * r, 2.4 * r, sparkleColors[n % sparkleColors.length]), {
      x: x + far * Math.cos(angle),
      y: y + far * Math.sin(angle) + 20,
      angle: 180,
      scale: 0.4,
      alpha: { value: 0, ease: 'Cubic.easeIn' },
      duration: between(600, 1000),
    });
  }
}

function flyTokens(layer: Container, { x, y }: Point, pay: Winnings, { x: goalX, y: goalY }: Point): void {
  const { scene } = layer;
  const tokens = payTokens(pay);
  tokens.forEach((token, n) => {
    const picture = tokenPicture(scene, token, typeof token === 'string' ? 30 : 40);
    const holder = scene.add.container(x, y, [picture]).setScale(0.3);
    layer.add(holder);
    // A fan about straight up, 0.45 radians between tokens: three stand at -0.45, 0 and 0.45, and
    // a lone one at 0. Since y grows downwards, the cosine is subtracted below.
    const angle = (n - (tokens.length - 1) / 2) * 0.45;
    const far = between(60, 100);
    const out = { x: x + far * Math.sin(angle), y: y - far * Math.cos(angle) };
    // Chosen once for each token, so that the flash at the end appears just where this token
    // landed.
    const goal = { x: goalX + between(-30, 30), y: goalY };
    // The second tween waits for the first, and its delay counts from there. Token n lands after
    // 1000 + 90n ms: 40n + 320 on the way out, then 160 + 50n + 520 to the goal.
    scene.tweens.chain({
      targets: holder,
      tweens: [
        { ...out, scale: 1, delay: 40 * n, duration: 320, ease: 'Back.easeOut' },
        { ...goal, scale: 0.5, delay: 160 + 50 * n, duration: 520, ease: 'Cubic.easeIn' },
      ],
      onComplete: () => {
        holder.destroy();
        // Every other token rings, so ten tokens make five sounds.
        if (n % 2 === 0) sfx.coin();
        fadeAway(layer, scene.add.circle(goal.x, goal.y, 14, COLORS.gold, 0.7), {
          scale: 2.2,
          duration: 300,
        });
      },
    });
  });
}

function floatLabels(layer: Container, { x, y }: Point, pay: Winnings): void {
  const { scene } = layer;
  const { dust, xp } = pay;
  // An amount that is zero or absent gets no line, so the stack of labels has no gaps.
  const lines = [
    ...(dust ? [{ text: translate('+{n} dust', { n: dust }), color: THEME.accentText }] : []),
    ...(xp ? [{ text: translate('+{n} xp', { n: xp }), color: '#9be884' }] : []),
    ...paidItems(pay).map(({ name, n }) => ({
      text: n > 1 ? `+${n} ${name}` : `+${name}`,
      color: '#ffeab0',
    })),
  ];
  lines.forEach(({ text, color }, n) => {
    // The first label is the lowest, 34 above the press, and each next one stands 36 higher.
    const label = scene.add.text(x, y - 34 - 36 * n, text, rimmedStyle(22, color, 6)).setOrigin(0.5);
    // Keeps the right edge at least 8 inside the frame: a label 200 wide has its middle at FRAME.w
    // - 108 at most.
    label.setX(Math.min(x, FRAME.w - 8 - label.width / 2)).setScale(0);
    const delay = 120 + 120 * n;
    scene.tweens.add({ targets: label, scale: 1, delay, duration: 260, ease: 'Back.easeOut' });
    // Starts when the label has grown for 260 ms and stood for 500. The second label grows from
    // 240 ms, fades from 1000 and is destroyed at 1900.
    fadeAway(layer, label, { y: label.y - 70, delay: delay + 260 + 500, duration: 900, ease: 'Sine.easeIn' });
  });
}
