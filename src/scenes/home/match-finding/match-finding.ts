// Match finding as the square gets it: with its cards, the player's store and the ways to other scenes.
import { playerStore } from '../../../net/player-store.ts';
import { heroPayload, vouchWatch } from '../../../net/team/hero-payload.ts';
import { loadTeam, totemShortfall } from '../../../net/team/teams.ts';
import { loadStones } from '../../../net/village/forge.ts';
import { sfx } from '../../../ui/audio.ts';
import type { MenuScreen } from '../../../ui/screen/menu-screen.ts';
import { goTo } from '../../routes.ts';
import { showTotemsPrompt } from '../../shared/totems-prompt.ts';
import { showChallengePrompt, showQueueCard } from './match-cards.ts';
import { MatchFinder } from './match-finder.ts';
import type { Challenges, MatchServer, Square } from './ports.ts';

/** It ends with the visit. The caller tells it of every new state of the friends. */
export function openMatchFinding(
  { scene, onLeave }: Pick<MenuScreen, 'scene' | 'onLeave'>,
  challenges: Challenges,
): MatchFinder {
  // The finder sees the scene only through these functions and those of `server`. Most bind the
  // scene that was open at the time, so the finder must not outlive it.
  const square: Square = {
    hidden: () => document.hidden,
    showCard: (title, text, neverMind) => showQueueCard(scene, title, text, neverMind),
    showPrompt: (challenger, answers) => showChallengePrompt(scene, challenger, answers),
    askAboutTotems: (ground, go) => {
      // False means nothing was asked and the caller goes on by itself. After true it has to wait,
      // for the prompt now holds `go`.
      const shortfall = totemShortfall(scene, ground);
      if (!shortfall) return false;
      const fix = (): void => {
        sfx.select();
        // A shortfall to be mended at the forge leads to the scene `Mint`; any other opens the
        // team on its totems tab, for the same ground.
        if (shortfall.fix === 'forge') goTo(scene, 'Mint');
        else goTo(scene, 'Team', { ground, tab: 'totems' });
      };
      showTotemsPrompt(scene, shortfall, { fix, go });
      return true;
    },
    startPractice: (ground) => goTo(scene, ground === 'coliseum' ? 'Coliseum' : 'Grove', { practice: true }),
    startMatch: (match) => {
      sfx.wave();
      goTo(scene, 'Versus', { match });
    },
  };
  const server: MatchServer = {
    // Functions rather than values, so the finder learns of a connection lost or an id gained
    // during the visit.
    online: () => playerStore.online,
    myId: () => playerStore.myId,
    loadStones,
    loadTeam: (ground) => loadTeam(scene, ground),
    vouchWatch: (ground) => vouchWatch(scene, ground),
    heroPayload: (ground) => heroPayload(scene, ground),
    queueMatch: (hero, ground) => playerStore.queueMatch(hero, ground),
    cancelQueue: () => playerStore.cancelQueue(),
    getMatch: (id) => playerStore.getMatch(id),
  };
  const finder = new MatchFinder(square, server, challenges);
  // Ties the finder's end to the scene's, so callers need not close it themselves.
  onLeave(() => finder.close());
  return finder;
}
