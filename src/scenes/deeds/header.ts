// Above the list: the bar of the points held, and the player's place on the deeds board.
import type { Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { addRoundGradient } from '../../render/gradients.ts';
import { deedTotal } from '../../td/content/deeds.ts';
import { sfx } from '../../ui/audio.ts';
import { Pen } from '../../ui/drawing/pen.ts';
import { RANK_TINTS } from '../../ui/drawing/rank-medals.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { COLORS, THEME } from '../../ui/theme.ts';
import { drawProgressBar } from '../../ui/widgets/panels.ts';
import { goTo } from '../routes.ts';
import { DEEDS_BAR, rankBadge } from './layout.ts';

/** Answers how to show a number of points, which the bar then eases to; none hides it. */
export function addPointsBar({ scene, root }: MenuScreen): (points: number | undefined) => void {
  // `y` is the bar's middle, so the drawing starts at y - h / 2 = 93.
  const { w, h, y } = DEEDS_BAR;
  const x = (FRAME.w - w) / 2;
  const pen = new Pen(scene.add.container());
  root.add(pen.view);
  const words = pen.text(x + w + 12, y, '', 15, { from: 'left', bold: true, color: THEME.accentText });
  // Shares of the full total, from 0 to 1: `shown` is what the tween moves and `draw` reads,
  // `wanted` is the last goal. It starts at -1, a share that no real count gives, so a first call
  // with 0 points still writes the words.
  const bar = { shown: 0, wanted: -1 };
  const draw = (): void => drawProgressBar(pen.g.clear(), x, y - h / 2, w, h, bar.shown, COLORS.gold);
  return (points) => {
    // Set before the early return, so a bar that was hidden comes back even when the points have
    // not changed.
    pen.view.setVisible(points !== undefined);
    // Redraws with the same points must not start the easing over.
    if (points === undefined || points / deedTotal === bar.wanted) return;
    bar.wanted = points / deedTotal;
    words.setText(
      translate('{points} / {max} points', {
        points,
        max: deedTotal,
      }),
    );
    draw();
    // A tween still under way would go on writing `shown` against the new one. The new one sets
    // out from wherever the bar stands.
    scene.tweens.killTweensOf(bar);
    scene.tweens.add({
      targets: bar,
      shown: bar.wanted,
      duration: 900,
      ease: 'Cubic.easeOut',
      onUpdate: draw,
    });
  };
}

const softSpot = (scene: Scene): string =>
  addRoundGradient(scene, 'deeds_sheen', 64, [
    [0, 1],
    [1, 0],
  ]);

/**
 * The container's origin is the badge's middle, so it grows from its centre and the parts are
 * placed from -w / 2 to w / 2. It starts small and clear and pops in at the end of the setup.
 */
export function addRankBadge({ scene, root }: MenuScreen, rank: number): void {
  const { x, y, w, h } = rankBadge;
  // Undefined for a rank without a medal tint. Such a badge gets a trophy and a plainer rim, and
  // neither sway nor sheen.
  const medal = RANK_TINTS[rank];
  const pen = new Pen(scene.add.container(x, y).setScale(0.6).setAlpha(0));
  root.add(pen.view);
  const plate = [-w / 2, -h / 2, w, h, 16] as const;
  pen.g.fillStyle(0x2b2119, 0.95).fillRoundedRect(...plate);
  pen.g.lineStyle(3, medal ? COLORS.gold : 0xb8935f).strokeRoundedRect(...plate);
  const picture = pen.icon(medal?.icon ?? 'trophy', 36 - w / 2, 0, 54);
  const color = medal ? THEME.accentText : '#ffeab0';
  // The text starts 72 from the left edge and may take w - 82, which leaves 10 at the right: 128
  // on a plate of 210.
  pen.text(72 - w / 2, -10, `#${rank}`, 26, { from: 'left', rim: true, color, fit: w - 82 });
  pen.text(74 - w / 2, 16, translate('deeds board'), 14, { from: 'left', color: THEME.text, fit: w - 84 });

  const { tweens } = scene;
  const open = (): void => {
    sfx.select();
    goTo(scene, 'Leaderboard', { board: 'deeds' });
  };
  pen
    .press({ x: -w / 2, y: -h / 2, w, h }, 'deeds board', open)
    .on('pointerover', () => tweens.add({ targets: pen.view, scale: 1.05, duration: 120 }))
    .on('pointerout', () => tweens.add({ targets: pen.view, scale: 1, duration: 140 }));
  tweens.add({ targets: pen.view, scale: 1, alpha: 1, duration: 360, ease: 'Back.easeOut' });
  if (!medal || !picture) return;

  // The scale is relative, since the icon was already scaled to its size.
  const sway = { angle: { from: -4, to: 4 }, scale: 1.08 * picture.scale };
  tweens.add({ targets: picture, ...sway, duration: 1200, ease: 'Sine.easeInOut', yoyo: true, repeat: -1 });
  const sheen = pen.add(
    scene.add
      .image(24 - w / 2, 0, softSpot(scene))
      .setDisplaySize(48, h - 8)
      .setAlpha(0),
  );
  // Slides the spot from one end of the plate to the other, then waits 2.6 s before the next pass.
  tweens.add({
    targets: sheen,
    x: w / 2 - 24,
    delay: 600,
    duration: 900,
    repeat: -1,
    repeatDelay: 2600,
    // Brightest in the middle and gone at both ends, which hides the jump back. On a plate of 210,
    // x runs from -81 to 81: cos(±π / 2) is 0 at the ends, and at 0 the alpha is 0.45.
    onUpdate: () => sheen.setAlpha(0.45 * Math.cos((Math.PI * sheen.x) / (w - 48))),
  });
}
