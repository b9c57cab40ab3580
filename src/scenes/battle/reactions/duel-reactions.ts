// What one village does to the other, and what it is paid for it.
import { translate } from '../../../i18n/translate.ts';
import { mobUpNames } from '../../../td/content/den.ts';
import { totemPlots } from '../../../td/content/grounds.ts';
import { reapSouls } from '../../../td/rules/exchange/duel-blows.ts';
import type { OwedKind } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { WorldPoint } from '../points.ts';
import { INCOMING_LINES } from '../speech/lines.ts';
import { pickOne } from '../../shared/pick-one.ts';
import { monsterPoint } from './field-reactions.ts';
import type { Reactions } from './reaction.ts';

/** Over what has earned the moonshards, while that is on screen. */
function wonSpot(battle: BattleScene, why: OwedKind, what: number): WorldPoint | undefined {
  // Passes a missing point on as undefined, so callers need no check of their own.
  const above = (point: WorldPoint | undefined, by: number) => point && { x: point.x, y: point.y - by };
  // What `what` means depends on `why`: the slot of a totem for a hex, the id of a tower for a
  // sleep and the id of a monster for the rest. The slot is checked against the plots of this
  // ground before its position is asked for.
  if (why === 'hex')
    return what >= 0 && what < totemPlots(battle.ground()) ? above(battle.totemPos(what), 30) : undefined;
  if (why !== 'sleep') return above(monsterPoint(battle, what), 56);
  // Looked for among the towers on screen. One that has left the board gives undefined, and the
  // caller then shows the shards another way.
  const tower = battle.viewing.towers.find(({ id }) => id === what);
  return tower && above(battle.plotAt(tower.col, tower.row), 40);
}

/**
 * Here the player can stand on either side of an event, so several of these reactions ask `own` to
 * decide which of the two is being spoken to.
 */
export const duelReactions: Reactions<
  | 'sent'
  | 'refunded'
  | 'mobUp'
  | 'hexed'
  | 'hexMissed'
  | 'hornHeard'
  | 'hornAgreed'
  | 'raided'
  | 'shardsWon'
  | 'soulsWon'
> = {
  sent: {
    when: 'own',
    // Outside a duel the first operand is falsy and nothing is said.
    run: (battle) => battle.mode.duel && battle.speech.chat(pickOne(INCOMING_LINES)),
  },
  refunded: {
    when: 'own',
    run: (battle) => {
      sfx.select();
      battle.speech.say(
        translate('The sleep found nobody on that stump. The berries are back in the pouch.'),
      );
    },
  },
  mobUp: {
    when: 'any',
    // Runs whichever board is on screen, since news of the other den matters even when nobody
    // looks at it. The own den clicks and uses `say`, the other one goes through `remark`. Without
    // an opponent's name the sentence falls back to "the other village".
    run: (battle, event, { own }) => {
      const { opponentName: name = '' } = battle.mode;
      const values = { name, stat: mobUpNames[event.stat].toLowerCase(), n: event.level };
      if (own) sfx.select();
      battle.speech[own ? 'say' : 'remark'](
        translate(
          own
            ? 'The den: {stat} to level {n}.'
            : name
              ? "{name}'s den: {stat} to level {n}."
              : "The other village's den: {stat} to level {n}.",
          values,
        ),
      );
    },
  },
  hexed: {
    when: 'own or viewed',
    // The event belongs to the board that lost the totem. Seen from the other side it ends the
    // puzzle as solved and returns, so the sound of refusal and the line about the loss reach only
    // the owner.
    run: (battle, { slot }, { own, viewed }) => {
      if (viewed) battle.totems.knockTotem(slot);
      if (!own) {
        battle.mode.duel?.puzzle.finishPuzzle(
          true,
          translate('The runes agree. The totem falls, and their code changes.'),
        );
        return;
      }
      sfx.nope();
      battle.speech.say(
        translate('Something hexed one of the totems. It is back on the tray, catching its breath.'),
      );
    },
  },
  hexMissed: {
    when: 'own',
    // Ten units of `wait` make a second, and a part of one is rounded up so that the player is not
    // told to try too early: 41 becomes 5 seconds. The same text goes to the puzzle and to the
    // speech.
    run: (battle, { wait }) => {
      const text = translate('Wrong runes. The totem shrugs. Try again in {n}s.', {
        n: Math.ceil(wait / 10),
      });
      battle.mode.duel?.puzzle.finishPuzzle(false, text);
      battle.speech.say(text);
    },
  },
  hornHeard: { when: 'own', run: (battle) => battle.horn.hearHorn() },
  hornAgreed: { when: 'own', run: (battle, { wave }) => battle.horn.sayAgreed(wave) },
  raided: {
    when: 'viewed',
    // The loss floats over the monster that took the shards. A monster without a view on screen
    // leaves nothing to float from, and nothing is shown.
    run: (battle, { monster, shards }) => {
      const at = monsterPoint(battle, monster);
      if (at) battle.effects.shards.floatShardsAt({ x: at.x, y: at.y - 28 }, shards, { lost: true });
    },
  },
  shardsWon: {
    when: 'own',
    run: (battle, { where, why, what, amount }) => {
      const { shards } = battle.effects;
      // `wonSpot` searches the board on screen, so an id from another board must not reach it: it
      // could match the wrong figure or none. In that case, and when the spot is gone, the shards
      // come from over the fence.
      const spot = where === battle.viewBoard ? wonSpot(battle, why, what) : undefined;
      if (spot) shards.floatShardsAt(spot, amount);
      else shards.shardsFromOverTheFence(amount);
    },
  },
  soulsWon: {
    when: 'own',
    run: (battle, event) => {
      const { mode, speech, myBoard } = battle;
      // The jar takes the soul before anything is said. A full jar then has the first word. The
      // quieter line is left for a soul won on the player's own board, where `where` and `board`
      // are the same.
      mode.duel?.jar.take(event);
      if (myBoard.souls >= reapSouls) speech.say(translate('The jar is full. One of theirs can be taken.'));
      else if (event.where === event.board)
        speech.chat(translate('A soul from the forest. The jar takes it.'), false);
    },
  },
};
