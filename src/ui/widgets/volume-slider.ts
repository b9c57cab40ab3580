// A knob on a bar for how loud the music or the effects are.
import type { GameObjects, Input, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { onVolume, setVolume, sfx, volume, type Channel } from '../audio.ts';
import { textStyle } from '../text.ts';
import { CLICKABLE, COLORS } from '../theme.ts';
import { keyStop } from '../screen/key-stops.ts';

const trackSize = 12;
const knobRadius = 13;
const keyStep = 0.05;

/**
 * The casts widen the types: volumeSlider takes the type of its colors from this object, and
 * callers may pass other colours.
 */
const sliderColors = {
  track: COLORS.creamDark as number,
  fill: COLORS.green as number,
  knob: COLORS.cream as number,
  ring: COLORS.outline as number,
  ink: COLORS.inkSoft as string,
};

export interface VolumeSlider {
  /** For the caller's container. */
  items: GameObjects.GameObject[];
  /** Lets go of the scene's pointers; the items go with their container. */
  destroy(): void;
}

/** Centred on (x, y), with the value in words to its right. */
export function volumeSlider(
  scene: Scene,
  channel: Channel,
  x: number,
  y: number,
  w: number,
  colors = sliderColors,
): VolumeSlider {
  const left = x - w / 2;
  const g = scene.add.graphics();
  const value = scene.add.text(x + w / 2 + 16, y, '', textStyle(13, colors.ink, '700')).setOrigin(0, 0.5);

  const draw = (): void => {
    const level = volume(channel);
    const knob = left + w * level;
    g.clear();
    g.fillStyle(colors.track, 1).fillRoundedRect(left, y - trackSize / 2, w, trackSize, trackSize / 2);
    // At zero there is no fill at all. Above that it is at least as wide as the track is high, so
    // that its round ends fit: with w 200, a level of 0.02 would be 4 wide and is drawn 12 wide.
    if (level > 0)
      g.fillStyle(colors.fill, 1).fillRoundedRect(
        left,
        y - trackSize / 2,
        Math.max(trackSize, w * level),
        trackSize,
        trackSize / 2,
      );
    g.lineStyle(2, colors.ring, 0.9).strokeRoundedRect(left, y - trackSize / 2, w, trackSize, trackSize / 2);
    g.fillStyle(0x000000, 0.25).fillCircle(knob + 1, y + 2, knobRadius);
    g.fillStyle(colors.knob, 1).fillCircle(knob, y, knobRadius);
    g.lineStyle(3, colors.ring, 1).strokeCircle(knob, y, knobRadius);
    value.setText(level === 0 ? translate('muted') : `${Math.round(level * 100)}%`);
  };
  draw();
  // Dragging and keys only set the volume; the picture follows through this listener, as it does
  // when the volume is changed elsewhere.
  const forget = onVolume((changed) => {
    if (changed === channel) draw();
  });

  // The pointer that holds the knob, or undefined. Other pointers neither move nor release it.
  let finger: Input.Pointer | undefined;
  const follow = (pointer: Input.Pointer): void => {
    if (pointer !== finger) return;
    // Turns the pointer's position into the slider's own coordinates, so that moved or scaled
    // containers around it do not matter. With left 100 and w 200, an x of 150 gives 0.25.
    const at = g.getWorldTransformMatrix().applyInverse(pointer.x, pointer.y).x;
    setVolume(channel, (at - left) / w);
  };
  const release = (pointer: Input.Pointer): void => {
    if (pointer !== finger) return;
    finger = undefined;
    // So that the player hears what they have chosen.
    if (channel === 'fx') sfx.select();
  };
  // Reaches 30 beyond either end and is far higher than the track, so that a finger need not hit
  // the bar exactly.
  const zone = scene.add.zone(x, y, w + 60, 64).setInteractive(CLICKABLE);
  zone.on('pointerdown', (pointer: Input.Pointer) => {
    // Has to be set before the call of follow, which ignores every pointer but this one.
    finger = pointer;
    follow(pointer);
  });
  keyStop(zone, {
    box: { x: -w / 2 - 18, y: -19, w: w + 90, h: 34 },
    turn: (by) => {
      // Rounded to hundredths so that steps do not gather floating point errors: 0.1 + 0.05 would
      // give 0.15000000000000002.
      setVolume(channel, Math.round((volume(channel) + by * keyStep) * 100) / 100);
      if (channel === 'fx') sfx.select();
    },
  });
  const { input } = scene;
  // The scene listens, not the zone, so a drag goes on when the finger leaves the zone, and
  // letting go outside the canvas ends it too.
  input.on('pointermove', follow).on('pointerup', release).on('pointerupoutside', release);
  const destroy = (): void => {
    forget();
    input.off('pointermove', follow).off('pointerup', release).off('pointerupoutside', release);
  };
  // Destroying the container that holds the items is therefore enough to remove the listeners.
  zone.once('destroy', destroy);
  return { items: [g, value, zone], destroy };
}
