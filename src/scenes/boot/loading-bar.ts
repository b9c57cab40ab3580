// The bar in its wooden frame, the line under it, and whoever runs along it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { Armature } from '../../ombrel/skeleton/armature.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { rimmedStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';

/** The wood around the bar: its picture, the hole in it, and its corners. Pixels; shown at a quarter. */
const WOOD = {
  key: 'ui_bar_frame',
  w: 1520,
  h: 350,
  holeW: 1380,
  holeH: 216,
  corner: 110,
  cornerY: 100,
} as const;
/**
 * The fill lies 3 px inside the track on every side: 403 to 877 within 400 to 880 across, and 455
 * to 507 within 452 to 510 down.
 */
const TRACK = { x: 400, y: 452, w: 480, h: 58 } as const;
const FILL = { x: 403, y: 455, w: 474, h: 52 } as const;
const RUNNER = { scale: 0.06, feet: 503, least: 430, most: 850 } as const;
const FADE_MS = 320;

export interface LoadingBar {
  draw(fraction: number): void;
  say(text: string): void;
  /** Takes the figure into the bar. */
  run(runner: Armature): void;
  /** Everything fades; nobody may start to run after this. */
  leave(): void;
  readonly left: boolean;
}

export function makeLoadingBar(scene: Scene, root: GameObjects.Container): LoadingBar {
  const bar = scene.add.graphics();
  const wood = hasTexture(scene, WOOD.key) ? addWood(scene) : undefined;
  const line = scene.add
    .text(640, 542, translate('Waking the forest...'), rimmedStyle(16, '#ffffff', 4))
    .setOrigin(0.5);
  const parts: (GameObjects.Graphics | GameObjects.NineSlice | GameObjects.Text | Armature)[] = [bar, line];
  // The wood goes in right after the bar, so that it covers the bar's edges but not the line of
  // text.
  if (wood) parts.splice(1, 0, wood);
  root.add(parts);

  let fraction = 0;
  let runner: Armature | undefined;
  let left = false;

  const draw = (now: number): void => {
    fraction = Math.min(1, Math.max(0, now));
    // A Graphics object keeps its drawing commands until it is cleared; without that each call
    // would pile a new bar on the old ones.
    drawTrack(bar.clear(), fraction, wood !== undefined);
    // The runner keeps 18 px behind the end of the green: at one half that is 403 + 237 - 18 =
    // 622. At 0 the sum is 414 and at 1 it is 859, which the limits turn into 430 and 850.
    const head = FILL.x + Math.max(29, fraction * FILL.w) - 18;
    runner?.setX(Math.min(RUNNER.most, Math.max(RUNNER.least, head)));
  };
  draw(0);

  return {
    draw,
    say: (text) => void line.setText(text),
    run: (figure) => {
      runner = figure.setScale(-RUNNER.scale, RUNNER.scale).setPosition(RUNNER.least, RUNNER.feet);
      parts.push(runner);
      root.add(runner);
      // Puts the figure level with the progress already made, since earlier calls of draw had no
      // runner to move.
      draw(fraction);
    },
    leave: () => {
      // Set as the fade begins, not when it is over: the tween takes its targets now, and a figure
      // added to parts later would stay visible.
      left = true;
      scene.tweens.add({ targets: parts, alpha: 0, duration: FADE_MS, ease: 'Sine.easeIn' });
    },
    // A getter, because a plain property would keep the false it was made with.
    get left() {
      return left;
    },
  };
}

function addWood(scene: Scene): GameObjects.NineSlice {
  // The hole is made 4 px smaller than the track, so the wood overlaps its edge by 2 px all round.
  // The scale is 54 / 216 = 0.25 and the width 476 / 0.25 + 140 = 2044, which shows as 511 px.
  const scale = (TRACK.h - 4) / WOOD.holeH;
  const width = (TRACK.w - 4) / scale + WOOD.w - WOOD.holeW;
  const { key, h, corner, cornerY } = WOOD;
  return scene.add
    .nineslice(640, 481, key, undefined, width, h, corner, corner, cornerY, cornerY)
    .setScale(scale);
}

/** Inside the wood its ends are square, on their own they are round. */
function drawTrack(g: GameObjects.Graphics, fraction: number, framed: boolean): void {
  const { x, y, w, h } = TRACK;
  const round = framed ? 4 : h / 2;
  if (!framed) drawCreamPanel(g, 388, 440, 504, 82, { radius: 16 });
  g.fillStyle(COLORS.creamDark, 1).fillRoundedRect(x, y, w, h, round);
  if (fraction > 0) {
    // A fill shorter than its two round ends would lose its shape, so without the wood it is at
    // least 52, twice the radius of 26. At 0 nothing is drawn.
    const length = Math.max(framed ? 12 : 52, fraction * FILL.w);
    const inset = framed ? 4 : 13;
    g.fillStyle(COLORS.green, 1).fillRoundedRect(FILL.x, FILL.y, length, FILL.h, framed ? 3 : 26);
    g.fillStyle(0xffffff, 0.35);
    const sheen = Math.max(0, length - 2 * inset);
    g.fillRoundedRect(FILL.x + inset, FILL.y + 2, sheen, FILL.h / 2.4, framed ? 2 : 5);
  }
  if (!framed) g.lineStyle(3, COLORS.outline, 1).strokeRoundedRect(x, y, w, h, round);
}
