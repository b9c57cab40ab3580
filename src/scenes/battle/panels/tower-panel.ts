// A tapped creature: the ring of what can be done with it, and its card.
import type { Tower } from '../../../td/state/records.ts';
import { sayVoice, sfx, type VoiceAction } from '../../../ui/audio.ts';
import { classLabel } from '../../../ui/drawing/class-look.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { Order } from '../issue.ts';
import { ringOwners, type RingAction } from './ring-action.ts';
import type { TeamCard } from '../services.ts';
import type { BattleUnit } from '../units.ts';
import { openCreatureCard } from './creature-card.ts';
import type { PanelBox } from './panel-box.ts';
import { towerChoices, type TowerChoice, type TowerChoiceKind } from './tower-choices.ts';

type Look = Pick<RingAction, 'icon' | 'color' | 'glyph' | 'art' | 'bottom'>;

const looks: Readonly<Record<TowerChoiceKind, Look>> = {
  info: { icon: 'info', color: COLORS.blue },
  aim: { icon: 'aim', color: COLORS.red },
  up: { icon: 'up', color: COLORS.green },
  surge: { icon: 'rapid', color: COLORS.gold },
  reap: { icon: 'hex', color: COLORS.purple, art: 'icon_souls' },
  sleep: { icon: 'sleep', color: COLORS.purple },
  cleanse: { icon: 'heal', color: COLORS.blue },
  wake: { icon: 'crit', color: COLORS.gold },
  revive: { icon: 'heal', color: COLORS.green },
  sell: { icon: 'shards', glyph: '$', color: COLORS.red, bottom: true },
};

export class TowerPanel implements BattleUnit {
  /** The creature whose card is open. */
  panelTower: number | undefined;
  private card: PanelBox | undefined;

  constructor(private readonly battle: BattleScene) {}

  started(): void {
    const { battle } = this;
    battle.panels.register({
      isOpen: () => this.card !== undefined,
      box: () => this.card && { centre: this.card.c, w: this.card.w, h: this.card.h },
      close: () => this.leave(),
    });
  }

  layout(): void {
    if (this.card) this.leave();
  }

  viewChanged(): void {
    this.closeOmbrelPanel();
  }

  destroy(): void {}

  // --- The ring ------------------------------------------------------------------------------------------

  showTowerPanel(tower: Tower): void {
    const { battle } = this;
    const { viewing, myBoard } = battle;
    const standing = viewing.towers.find(({ id }) => id === tower.id);
    if (!standing) {
      battle.ring.dismissSelection();
      return;
    }
    const { col, row } = standing;
    const { x, y } = battle.plotAt(col, row);
    const choices = towerChoices(standing, viewing, myBoard, battle.aim.canAim());
    battle.ring.openActionRing(
      () => battle.toHud(x, y - 10),
      choices.map((choice) => this.actionOf(choice, standing)),
      ringOwners.creature,
      undefined,
      () => this.showTowerPanel(standing),
    );
  }

  private actionOf({ kind, ready, badge, why }: TowerChoice, tower: Tower): RingAction {
    return {
      ...looks[kind],
      ready,
      run: () => this.choose(kind, tower),
      ...(badge !== undefined && { badge }),
      ...(why !== undefined && { why }),
      ...(kind === 'aim' && { press: (pointer) => this.battle.aim.beginAim({ tower: tower.id }, pointer) }),
    };
  }

  private choose(kind: TowerChoiceKind, tower: Tower): void {
    const { mine, viewBoard } = this.battle;
    const { col, row, id } = tower;
    const stand = { col, row };
    const blow = { board: viewBoard, from: mine, ...stand };
    if (kind === 'info') this.showOmbrelPanel({ tower });
    else if (kind === 'up') this.order({ kind: 'upgrade', ...stand }, 'level');
    else if (kind === 'surge') this.order({ kind: 'surge', tower: id });
    else if (kind === 'reap') this.order({ kind: 'reap', ...blow });
    else if (kind === 'sleep') this.order({ kind: 'sleep', ...blow });
    else if (kind === 'cleanse') this.order({ kind: 'cleanse', ...stand });
    else if (kind === 'wake') this.order({ kind: 'wake', ...stand });
    else if (kind === 'revive') this.order({ kind: 'towerRevive', ...stand });
    else if (kind === 'sell') this.order({ kind: 'sell', ...stand }, 'sell');
  }

  private order(order: Order, voice?: VoiceAction): void {
    const { battle } = this;
    if (battle.issue.issue(order)) {
      sfx.select();
      if (voice) sayVoice(voice);
    }
    battle.ring.dismissSelection();
  }

  // --- The card ------------------------------------------------------------------------------------------

  showOmbrelPanel({ tower }: { tower: Tower }): void {
    const { battle } = this;
    battle.actionRow.hideKeyCaps();
    this.closeOmbrelPanel();
    battle.ring.closeActionRing();
    const card = this.cardOf(tower);
    const known = battle.towers.towerLook(battle.viewBoard, tower, battle.viewing.towers);
    this.panelTower = tower.id;
    this.card = openCreatureCard(
      battle,
      {
        tower,
        board: battle.viewing,
        name: this.towerName(tower),
        source: card?.source ?? battle.looks.lookSource(tower, known),
        evolved: card?.evolved ?? [],
      },
      () => this.leave(),
    );
  }

  closeOmbrelPanel(): void {
    this.panelTower = undefined;
    this.card?.c.destroy();
    this.card = undefined;
  }

  refreshTowerPanel(id: number): void {
    const tower = this.battle.myBoard.towers.find((one) => one.id === id);
    if (tower && this.panelTower === id) this.showOmbrelPanel({ tower });
  }

  towerName(tower: Tower): string {
    return this.cardOf(tower)?.name ?? classLabel(tower.bodyClass);
  }

  /** Whom the player stood there. */
  private cardOf({ id }: Tower): TeamCard | undefined {
    const { battle } = this;
    const card = battle.viewsOwn ? battle.towers.placedIds.get(id) : undefined;
    return battle.benchCards.find((one) => one.id === card);
  }

  /** The card goes, and with it the reach of whom it was about. */
  private leave(): void {
    this.closeOmbrelPanel();
    this.battle.ring.dismissSelection();
  }
}
