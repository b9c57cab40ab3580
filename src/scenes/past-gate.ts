// All that lies past the gate, as one script: it is fetched while the player looks at the first pages.
import type { Game } from 'phaser';
import * as sceneList from './scene-list.ts';
import { showTournamentToast } from './tournament/toasts.ts';
import { tournamentPoller } from './tournament/tournament-poller.ts';

export function addPastGate(game: Game): void {
  for (const scene of Object.values(sceneList)) game.scene.add('', scene);
  tournamentPoller.start((action) => showTournamentToast(game, action));
}
