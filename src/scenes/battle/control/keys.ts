// Keys of the fight. They count once a press, and only while the fight goes on.
import type { BattleScene } from '../battle-scene.ts';

export function onKey(battle: BattleScene, name: string, action: () => void): void {
  battle.input.keyboard?.on(`keydown-${name}`, (event: KeyboardEvent) => {
    const chord = event.ctrlKey || event.metaKey || event.altKey;
    if (battle.ready && !battle.paused && !event.repeat && !chord) action();
  });
}
