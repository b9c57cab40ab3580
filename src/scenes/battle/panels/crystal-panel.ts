// The tapped crystal: raising it, its spells, and its card.
import { translate } from '../../../i18n/translate.ts';
import { crystalUpgradeCost } from '../../../td/rules/village/crystal.ts';
import { sfx } from '../../../ui/audio.ts';
import { CLICKABLE, COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { timings } from '../constants.ts';
import { ringOwners, type RingAction } from './ring-action.ts';
import { onTap } from '../taps.ts';
import { spellState } from '../hud/action-faces.ts';
import type { BattleUnit } from '../units.ts';
import { CrystalCard } from './crystal-card.ts';

const topLevel = 6;
/** Under everything else on the field that can be pressed. */
const zoneDepth = 5;
const zoneWidth = 110;

export class CrystalPanel implements BattleUnit {
  private card: CrystalCard | undefined;
  private paintAt = 0;

  constructor(private readonly battle: BattleScene) {}

  /** Its reach is shown, and who stands in it. */
  get crystalShown(): boolean {
    const { ring, viewsOwn } = this.battle;
    return viewsOwn && (this.card !== undefined || (ring.isOpen && ring.ringSlot === ringOwners.crystal));
  }

  started(): void {
    const { battle } = this;
    const { x, y, h } = battle.crystalMiddle();
    const root = battle.layers.inWorld(battle.add.container().setDepth(zoneDepth));
    const zone = battle.add.zone(x, y, zoneWidth * battle.crystalLook().scale, h).setInteractive(CLICKABLE);
    root.add(zone);
    battle.gestures.groundZones.add(zone);
    onTap(zone, () => battle.ready && !battle.paused && this.toggleCrystalPanel());
    battle.panels.register({
      isOpen: () => this.card !== undefined,
      box: () => this.card && { centre: this.card.box.c, w: this.card.box.w, h: this.card.box.h },
      close: () => this.closeCrystalPanel(),
    });
  }

  frame(time: number): void {
    if (!this.card || time < this.paintAt) return;
    this.paintAt = time + timings.panelRefresh;
    if (this.card.isCurrent) this.card.refresh();
    else this.openCrystalCard();
  }

  layout(): void {
    this.closeCrystalPanel();
  }

  viewChanged(): void {
    this.closeCrystalPanel();
  }

  destroy(): void {}

  toggleCrystalPanel(): void {
    const { battle } = this;
    const { ring } = battle;
    if (this.card) {
      this.closeCrystalPanel();
    } else if (ring.isOpen && ring.ringSlot === ringOwners.crystal) {
      ring.closeActionRing();
    } else if (!battle.viewsOwn) {
      sfx.nope();
    } else {
      battle.towerPanel.closeOmbrelPanel();
      ring.dismissSelection();
      this.openRing();
    }
  }

  openCrystalCard(): void {
    const { battle } = this;
    battle.actionRow.hideKeyCaps();
    this.card?.box.c.destroy();
    this.card = new CrystalCard(battle, () => this.closeCrystalPanel());
    battle.board.drawBoard();
  }

  closeCrystalPanel(): void {
    if (!this.card) return;
    this.card.box.c.destroy();
    this.card = undefined;
    this.battle.board.drawBoard();
  }

  // --- The ring ------------------------------------------------------------------------------------------

  private openRing(): void {
    const { battle } = this;
    const { x, y, r } = battle.crystalRingSpot();
    battle.ring.openActionRing(
      () => battle.toHud(x, y),
      this.actions(),
      ringOwners.crystal,
      r,
      () => this.openRing(),
    );
    battle.board.drawBoard();
  }

  private actions(): RingAction[] {
    const { battle } = this;
    const { crystalLevel: level, moonshards: have } = battle.myBoard;
    const thenClose = (action: () => void) => () => {
      action();
      battle.ring.closeActionRing();
    };
    const actions: RingAction[] = [
      { icon: 'info', color: COLORS.blue, run: thenClose(() => this.openCrystalCard()) },
      this.spellAction('shield', 3, thenClose),
      this.spellAction('rapid', topLevel, thenClose),
    ];
    if (level >= topLevel) return actions;
    const n = crystalUpgradeCost(level);
    const raise = (): void => {
      if (battle.issue.issue({ kind: 'crystal', what: 'upgrade' })) sfx.select();
    };
    return [
      ...actions,
      {
        icon: 'up',
        color: COLORS.green,
        ready: have >= n,
        badge: String(n),
        why: translate('That costs {n} moonshards and you have {have}.', { n, have }),
        run: thenClose(raise),
      },
    ];
  }

  private spellAction(
    kind: 'shield' | 'rapid',
    level: number,
    thenClose: (action: () => void) => () => void,
  ): RingAction {
    const { battle } = this;
    const { unlocked, rest } = spellState(battle.myBoard, kind);
    const badge = !unlocked
      ? translate('Lv {n}', { n: level })
      : rest > 0
        ? `${Math.ceil(rest / 10)}s`
        : undefined;
    return {
      icon: kind,
      art: `spell_${kind}`,
      color: kind === 'shield' ? COLORS.blue : COLORS.gold,
      ready: unlocked && rest === 0,
      ...(badge !== undefined && { badge }),
      why: unlocked
        ? translate('That spell is still resting.')
        : translate('The crystal casts that from level {n}.', { n: level }),
      run: thenClose(() => battle.speech.castSpell(kind)),
    };
  }
}
