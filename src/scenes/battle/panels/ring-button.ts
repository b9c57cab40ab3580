// One round button of what can be done with the selected: with its price, and an answer for whoever cannot pay it.
import type Phaser from 'phaser';
import { takeEveryPress } from '../../../render/double-presses.ts';
import { answerExactly } from '../../../render/finger-reach.ts';
import { sfx } from '../../../ui/audio.ts';
import { COLORS } from '../../../ui/theme.ts';
import { roundButton } from '../../../ui/widgets/round-buttons.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { RingAction } from './ring-action.ts';

export const buttonRadius = 21;
/** They cost nothing, so they take a press that comes right after the one on the creature. */
const openers: ReadonlySet<string> = new Set(['info', 'gear']);

export const nameOf = ({ name, icon }: RingAction): string => name ?? icon;

/** What a button shows: it is made anew when that changes. */
export const lookOf = ({ icon, ready, badge }: RingAction): string => `${icon} ${ready} ${badge}`;

/** `now` is what the button does when it is pressed: the purse may have changed since it was drawn. */
export function makeRingButton(
  battle: BattleScene,
  action: RingAction,
  reach: number,
  now: () => RingAction,
): Phaser.GameObjects.Container {
  const { ready = true, press, icon, color, art, glyph, badge } = action;
  const click = (): void => {
    const { ready: isReady = true, run, why } = now();
    if (isReady) run();
    else if (why) battle.speech.refuse(why);
    else sfx.nope();
  };
  const button = roundButton(battle, 0, 0, buttonRadius, icon, click, {
    ready,
    reach,
    color: ready ? color : COLORS.slate,
    ...(art !== undefined && { art }),
    ...(glyph !== undefined && { glyph }),
    ...(badge !== undefined && { badge }),
    ...(press && ready && { onPress: press }),
  });
  // Its reach is as wide as a finger needs. What lies beside it belongs to the neighbours.
  answerExactly(button);
  const name = nameOf(action);
  if (openers.has(name)) takeEveryPress(button);
  return button.setName(name);
}
