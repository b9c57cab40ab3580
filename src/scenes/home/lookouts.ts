// Four of the forest keep an eye on the village. Whoever points at one is offered the bestiary.
import Phaser from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { Armature } from '../../ombrel/skeleton/armature.ts';
import { lateMonster } from '../../ui/widgets/late-figure.ts';
import { clipNames, playClip } from '../../ombrel/clips.ts';
import { makeSign } from './signs.ts';
import { inView, lookoutSpots, squareDepth, type LookoutSpot } from './spots.ts';
import { answerPresses, growOnHover, swinging, type Stage } from './stage.ts';

type Container = Phaser.GameObjects.Container;

const between = Phaser.Math.Between;

/** Without `press` they are only there to be seen. Settles when they have come. */
export function addLookouts(stage: Stage, press: (() => void) | undefined): Promise<unknown> {
  // One lookout that fails to load rejects the whole promise; one that arrives without a figure
  // does not.
  return Promise.all(lookoutSpots.map((spot) => addLookout(stage, spot, press)));
}

/**
 * Two nested containers keep two movements apart: layout places the post, while tweens move the
 * drift inside it. A new layout in the middle of a patrol therefore does not undo how far the
 * figure has walked.
 */
async function addLookout(stage: Stage, spot: LookoutSpot, press: (() => void) | undefined): Promise<void> {
  const { scene, put } = stage;
  // The spot's own x and y are zeroed because the post already carries the place; otherwise it
  // would count twice.
  const { view, arrived } = lateMonster(scene, spot.slug, { ...spot, x: 0, y: 0 });
  /** Where it has strayed from its post. */
  const drift = scene.add.container(0, 0, [view]);
  const post = put(scene.add.container(0, 0, [drift]), squareDepth.lookout);
  stage.onLayout((visible) => post.copyPosition(inView(visible, spot, 70)));
  const figure = await arrived;
  // Without a figure the post stays where it is, but nothing floats, patrols or answers a press.
  if (!figure) return;

  scene.tweens.add({ targets: post.setAlpha(0), alpha: 1, duration: 250 });
  if (spot.floats) float(drift, figure);
  const { patrols } = spot;
  // The random wait keeps the patrols from setting off in step.
  if (patrols) scene.time.delayedCall(between(2000, 8000), () => patrol(drift, figure, patrols));
  if (!press) return;

  const words = { label: translate('Forest'), sub: translate('everything that has walked up') };
  const tip = makeSign(scene, { ...words, board: 'panel_wide' });
  // Needs the arrived figure for its bounds. With y1 at 100 and a scale of 0.5, a painted sign
  // sits at -76 and an unpainted one at -91.
  tip.view.setY(-figure.drawnBounds().y1 * spot.scale - (tip.painted ? 26 : 41)).setVisible(false);
  const grow = growOnHover(view);
  const hover = (on: boolean): void => {
    grow(on);
    tip.view.setVisible(on);
    // The whole post is raised, since the sign lives inside it and cannot be lifted alone.
    put(post, on ? squareDepth.tip : squareDepth.lookout);
  };
  // Sign and press zone are children of the drift, so they travel with a figure that floats or
  // walks.
  drift.add([tip.view, answerPresses(scene.add.zone(0, -34, 96, 96).setName(spot.slug), { press, hover })]);
}

function float(drift: Container, figure: Armature): void {
  const { tweens } = drift.scene;
  // The shadow would otherwise bob up and down with the body.
  figure.skeleton.setAttachment('shadow', null);
  tweens.add({ targets: drift, y: -12, duration: between(2600, 3400), ...swinging });
  tweens.add({ targets: drift, x: 16, duration: 5200, delay: 1000, ...swinging });
}

/**
 * Walks out, rests, walks back to 0 and starts again, without end. The distance may have either
 * sign: the direction is worked out from the current x. The flip is taken from scaleY each time,
 * so it never builds up.
 */
function patrol(drift: Container, figure: Armature, distance: number): void {
  const { tweens, time } = drift.scene;
  const walk = (x: number, restMs: number, then: () => void): void => {
    // Figures are drawn looking to the left.
    figure.scaleX = x > drift.x ? -figure.scaleY : figure.scaleY;
    playClip(figure, clipNames.walk, true);
    const onComplete = (): void => {
      playClip(figure, clipNames.idle, true);
      time.delayedCall(restMs, then);
    };
    // The time grows with the way, 28 ms for each unit: a walk of 100 takes 2800 ms.
    tweens.add({
      targets: drift,
      x,
      duration: Math.abs(x - drift.x) * 28,
      ease: 'Sine.easeInOut',
      onComplete,
    });
  };
  const comeBack = (): void => walk(0, between(6000, 15_000), () => patrol(drift, figure, distance));
  walk(distance, between(4000, 10_000), comeBack);
}
