// The animations that figures play, and telling a figure to play them.
import type Phaser from 'phaser';
import type { SheetFigure, SheetTrack } from './monsters/sheet-figure.ts';
import type { AnimationTrack } from './skeleton/animation.ts';
import type { Armature } from './skeleton/armature.ts';

/** Every figure can play the first, and every creature the second. */
export const IDLE_ANIMATION = 'action/idle/normal';
export const RUN_ANIMATION = 'draft/run-origin';

export const clipNames = {
  idle: IDLE_ANIMATION,
  bite: 'attack/melee/normal-attack',
  gore: 'attack/melee/horn-gore',
  cast: 'attack/ranged/cast-fly',
  evolve: 'activity/evolve',
  buff: 'battle/get-buff',
  sleep: 'activity/sleep',
  eat: 'activity/eat-bite',
  chew: 'activity/eat-chew',
  hit: 'defense/hit-by-normal',
  die: 'defense/hit-die',
  walk: 'action/move-forward',
} as const;

export const fidgets = [1, 2, 3, 4].map((n) => `action/idle/random-0${n}`);

/** Plays a clip, or the idle one when the figure lacks it, and then loops `then` when it has that. */
export function playClip(
  figure: Armature | SheetFigure | undefined,
  clip: string,
  loop: boolean,
  then?: string,
  speed = 1,
  startAt = 0,
): void {
  if (!figure?.active) return;
  const name = figure.findAnimation(clip) ? clip : IDLE_ANIMATION;
  if (!figure.findAnimation(name)) return;
  const track = figure.setAnimation(0, name, loop);
  if (track) {
    track.timeScale = speed;
    if (startAt > 0) track.trackTime = startAt;
  }
  if (then && figure.findAnimation(then)) figure.addAnimation(0, then, true);
}

export function currentTrack(
  figure: Armature | SheetFigure | undefined,
): AnimationTrack | SheetTrack | undefined {
  return figure?.animationState.getCurrent(0) ?? undefined;
}

export function playsClip(figure: Armature | undefined, clip: string): boolean {
  return currentTrack(figure)?.animation?.name === clip;
}

/** Now and then an idle figure does something else for a moment. */
export function idleFidgets(scene: Phaser.Scene, figure: Armature): void {
  const known = fidgets.filter((clip) => figure.findAnimation(clip));
  if (known.length === 0) return;
  let wait: Phaser.Time.TimerEvent;
  const next = (ms: number): void => {
    wait = scene.time.delayedCall(ms, () => {
      if (!figure.active) return;
      if (playsClip(figure, IDLE_ANIMATION)) {
        playClip(figure, known[Math.floor(Math.random() * known.length)]!, false, IDLE_ANIMATION);
      }
      next(2500 + Math.random() * 4000);
    });
  };
  next(1500 + Math.random() * 3000);
  figure.once('destroy', () => wait.remove());
}
