// The tapped crystal: raising it, its spells, and its card.
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import { showSeconds } from '../../../td/content/display.ts';
import { topCrystalLevel } from '../../../td/content/top-levels.ts';
import { crystalSpells, crystalUpgradeCost } from '../../../td/rules/village/crystal.ts';
import { sfx } from '../../../ui/audio.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { worldToScreen } from '../geometry.ts';
import { addFieldZone } from '../control/field-zones.ts';
import { spellState } from '../hud/action-faces.ts';
import type { BattleUnit } from '../units.ts';
import { CrystalCard } from './crystal-card.ts';
import type { RingAction } from './ring-action.ts';

/**
 * Lays a tap zone over the crystal; a tap there toggles its selection and opens a ring of actions.
 * The ring asks `actions()` for its buttons through a callback, so prices, spell rests and levels
 * come from the board at that moment and are not stored here. Orders leave through `battle.issue`,
 * `battle.powers` or the story day, and the info button opens the crystal's card instead.
 */
const zoneWidth = 110;
/** A mere shard answers on its bar too: it is smaller than a fingertip, and a phone's trays may lie over it. */
const leastZone = { w: 56, h: 90 } as const;

export class CrystalPanel implements BattleUnit {
  constructor(private readonly battle: BattleScene) {}

  started(): void {
    const { battle } = this;
    const { x, y, h } = battle.crystalMiddle();
    const w = Math.max(leastZone.w, zoneWidth * battle.crystalLook().scale);
    // A low crystal gets a taller zone that grows upward only. At h = 60, `above` is 30: the zone
    // is 90 high and its middle moves up by 15, so the bottom edge stays where it was. From 90 on
    // nothing is added.
    const above = Math.max(0, leastZone.h - h);
    addFieldZone(battle, 'crystal', { x, y: y - above / 2, w, h: h + above }, () =>
      this.toggleCrystalPanel(),
    ).setName('crystal');
  }

  destroy(): void {}

  toggleCrystalPanel(): void {
    const { battle } = this;
    if (!battle.viewsOwn) {
      sfx.nope();
    } else if (battle.selection.toggle({ kind: 'crystal' })) {
      const { x, y, r } = battle.crystalRingSpot();
      // Place and actions go in as functions, so both can be worked out again while the ring is
      // open.
      battle.ring.openActionRing(
        () => worldToScreen(x, y),
        () => this.actions(),
        r,
      );
    }
  }

  openCrystalCard(): void {
    this.battle.card.open((close) => new CrystalCard(this.battle, close));
  }

  // --- The ring ------------------------------------------------------------------------------------------

  private actions(): RingAction[] {
    const { battle } = this;
    const info: RingAction = { icon: 'info', color: COLORS.blue, run: () => this.openCrystalCard() };
    // Where the mode lets nobody act, reading is all that is left.
    if (!battle.mode.canAct) return [info];
    const orders = [
      this.spellAction('shield'),
      this.spellAction('rapid'),
      ...(battle.myBoard.crystalLevel < topCrystalLevel ? [this.raiseAction()] : []),
      ...(battle.storyDay?.crystalActions() ?? []),
    ];
    // Clears the selection after each order, whether or not the order went through. Info stays
    // outside this wrapping.
    const thenClose = (action: RingAction): RingAction => ({
      ...action,
      run: () => {
        action.run();
        battle.selection.clear();
      },
    });
    return [info, ...orders.map(thenClose)];
  }

  private raiseAction(): RingAction {
    const { battle } = this;
    const { crystalLevel, moonshards: have } = battle.myBoard;
    // The price follows from the current level, and having exactly that many moonshards is enough.
    const n = crystalUpgradeCost(crystalLevel);
    return {
      icon: 'up',
      color: COLORS.green,
      repeats: true,
      ready: have >= n,
      badge: localizeNumber(n),
      why: translate('That costs {n} moonshards and you have {have}.', { n, have }),
      run: () => {
        if (battle.issue.issue({ kind: 'crystal', what: 'upgrade' })) sfx.select();
      },
    };
  }

  private spellAction(kind: 'shield' | 'rapid'): RingAction {
    const { battle } = this;
    const { unlocked, rest } = spellState(battle.myBoard, kind);
    // One answer serves twice: undefined makes the button ready, and a text both bars it and
    // explains why.
    const why = battle.powers.spellRefusal(kind);
    // A locked spell shows the level it needs, even if it also has a rest; an unlocked one shows
    // its rest, and one that is rested shows no badge.
    const badge = !unlocked
      ? translate('Lv {n}', { n: crystalSpells[kind].level })
      : rest > 0
        ? showSeconds(rest)
        : undefined;
    return {
      icon: kind,
      art: `spell_${kind}`,
      color: kind === 'shield' ? COLORS.blue : COLORS.gold,
      ready: why === undefined,
      why,
      ...(badge !== undefined && { badge }),
      run: () => battle.powers.castSpell(kind),
    };
  }
}
