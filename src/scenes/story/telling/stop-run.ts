// What the three grounds of the story share: who is on the bench, and what holding a stop does.
import { translate } from '../../../i18n/translate.ts';
import { recordHeldStop, storyRoster } from '../../../net/device/journey.ts';
import { watchMemberCard } from '../../../net/team/team-cards.ts';
import { joinersOf, stopBench } from '../../../tables/story/progress.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { towerAt } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import type { RunPlan } from '../../battle/modes/run-plan.ts';

/** On a stop the player places the Watch that has joined so far, not their own team. */
export const stopPlan = (battle: BattleScene, stop: StoryStop): Partial<RunPlan> => ({
  runKind: 'stop',
  vouchedWatch: false,
  lastWave: stop.waves,
  againData: { stop: stop.id },
  bench: () => stopBench(stop, storyRoster(battle)).map(watchMemberCard),
});

export const watchCardId = (member: string): string => `watch:${member}`;

/** Whoever the match has planted on a stand is this member, and so off the bench. Call it before the units start. */
export function namePlanted(battle: BattleScene, { col, row }: StandPlace, member: string): void {
  const tower = towerAt(battle.myBoard, col, row);
  if (tower) battle.towers.placedIds.set(tower.id, watchCardId(member));
}

/** Ends the fight as won. The stop is written down at once, before anything is said about it. */
export function holdStop(battle: BattleScene, stop: StoryStop): void {
  battle.running = false;
  battle.units.each('endDrags');
  battle.panels.closeAll();
  // It would lie over the watcher, who leaves now.
  battle.speech.hideToast();
  recordHeldStop(battle, stop.id);
  sfx.win();
}

export function joinerNames(stop: StoryStop): string {
  const names = joinersOf(stop).map(({ name }) => name);
  return [names.slice(0, -1).join(', '), ...names.slice(-1)].filter(Boolean).join(translate(' and '));
}
