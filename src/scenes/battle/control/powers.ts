// What the player calls for besides the Watch: the gods' help, the crystal's spells, the fallen hero's return.
import { translate } from '../../../i18n/translate.ts';
import { heroReviveCost } from '../../../td/rules/hero/hero-down.ts';
import { crystalSpells } from '../../../td/rules/village/crystal.ts';
import { sfx } from '../../../ui/audio.ts';
import { pickOne } from '../../shared/pick-one.ts';
import type { BattleScene } from '../battle-scene.ts';
import { BOON_ASK_LINES } from '../speech/lines.ts';
import type { BattleUnit } from '../units.ts';
import { onKey } from './keys.ts';

/** A second request waits until the first has reached the simulation. */
const askGapTicks = 8;
/**
 * Each spell is paired with the board field that counts down its rest. CrystalSpell takes its
 * names from these keys, so a new spell needs an entry here.
 */
const spellRests = { shield: 'shieldCd', rapid: 'rapidCd' } as const;
type CrystalSpell = keyof typeof spellRests;

export class Powers implements BattleUnit {
  /**
   * At -Infinity the gap check passes before the first request, because the difference is then
   * Infinity and never below askGapTicks.
   */
  private boonSentAt = -Infinity;

  constructor(private readonly battle: BattleScene) {}

  started(): void {
    const { battle } = this;
    onKey(battle, 'E', () => this.castSpell('shield'));
    onKey(battle, 'R', () => this.castSpell('rapid'));
    // The key is bound once at the start, and only if the battle has a boon by then.
    if (battle.hasBoon()) onKey(battle, 'G', () => this.askBoon());
  }

  destroy(): void {}

  // --- The gods ---

  askBoon(): void {
    const { battle } = this;
    if (!battle.canAct) return;
    if (!battle.viewsOwn) {
      sfx.nope();
      return;
    }
    const refusal = this.boonRefusal();
    if (refusal !== undefined) {
      battle.speech.refuse(refusal);
    } else if (battle.issue.issue({ kind: 'boon' })) {
      // Noted only once the command was accepted, so a failed issue starts no waiting gap.
      this.boonSentAt = battle.sim.tick;
      battle.speech.askOutLoud(pickOne(BOON_ASK_LINES));
      sfx.select();
      battle.villagers.cheerShamanStone();
    }
  }

  boonRefusal(): string | undefined {
    const { myBoard, sim } = this.battle;
    // After a request, boonCd can still be 0 until the simulation has run the command, and the
    // tick gap covers that time. Sent at tick 100, it refuses through tick 107 and leaves tick 108
    // to boonCd alone.
    if (myBoard.boonCd > 0 || sim.tick - this.boonSentAt < askGapTicks) {
      // Rounded up, so 25 reads as 3 seconds. During the gap boonCd may be 0, and the lower bound
      // then still gives 1.
      const n = Math.max(1, Math.ceil(myBoard.boonCd / 10));
      return n === 1
        ? translate('The gods are not taking questions for another second.')
        : translate('The gods are not taking questions for another {n} seconds.', { n });
    }
    // Monsters without health can still be in the list and do not count as a threat.
    if (myBoard.monsters.some(({ hp }) => hp > 0)) return undefined;
    return translate('The road is empty. I am not waking them up for this.');
  }

  // --- The crystal and the fallen ---

  castSpell(kind: CrystalSpell): void {
    const { battle } = this;
    if (!battle.canAct) return;
    const refusal = this.spellRefusal(kind);
    if (refusal !== undefined) battle.speech.refuse(refusal);
    else if (battle.issue.issue({ kind: 'crystal', what: kind })) sfx.select();
    else sfx.nope();
  }

  spellRefusal(kind: CrystalSpell): string | undefined {
    const { myBoard } = this.battle;
    const { level } = crystalSpells[kind];
    // The level comes first, so a spell that is still locked is never reported as resting.
    if (myBoard.crystalLevel < level)
      return translate('The crystal casts that from level {n}.', { n: level });
    return myBoard[spellRests[kind]] > 0 ? translate('That spell is still resting.') : undefined;
  }

  /** Pays for the fallen hero to get up at once. */
  buyRevive(): void {
    const { battle } = this;
    const { hero, moonshards } = battle.myBoard;
    // Without a fallen hero there is nothing to buy, so this returns without a word. Only a lack
    // of moonshards gets a spoken refusal.
    if (!hero || hero.deadTicks <= 0 || !battle.canActHere) return;
    const price = heroReviveCost(hero.level, hero.revives);
    if (moonshards < price) {
      battle.speech.refuse(
        translate('{price} moonshards to have it back now. You have {n}.', { price, n: moonshards }),
      );
    } else if (battle.issue.issue({ kind: 'revive' })) {
      sfx.select();
    }
  }
}
