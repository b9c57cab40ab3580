// A tapped creature: the ring of what can be done with it, and its card.
import { towerAt, type Tower } from '../../../td/state/records.ts';
import { sayVoice, sfx, type VoiceAction } from '../../../ui/audio.ts';
import { classLabel } from '../../../ui/drawing/class-look.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { worldToScreen } from '../geometry.ts';
import type { Order } from '../issue.ts';
import type { BattleUnit } from '../units.ts';
import { openCreatureCard, towerSig } from './creature-card.ts';
import type { RingAction } from './ring-action.ts';
import type { Card } from './selection-card.ts';
import { towerChoices, type TowerChoice, type TowerChoiceKind } from './tower-choices.ts';

type Look = Pick<RingAction, 'icon' | 'color' | 'glyph' | 'art' | 'bottom' | 'repeats'>;

const looks: Readonly<Record<Exclude<TowerChoiceKind, 'gear'>, Look>> = {
  info: { icon: 'info', color: COLORS.blue },
  aim: { icon: 'aim', color: COLORS.red },
  up: { icon: 'up', color: COLORS.green, repeats: true },
  surge: { icon: 'rapid', color: COLORS.gold },
  reap: { icon: 'hex', color: COLORS.purple, art: 'icon_souls' },
  sleep: { icon: 'sleep', color: COLORS.purple },
  cleanse: { icon: 'heal', color: COLORS.blue },
  wake: { icon: 'crit', color: COLORS.gold },
  revive: { icon: 'heal', color: COLORS.green },
  sell: { icon: 'shards', glyph: '$', color: COLORS.red, bottom: true },
};

export class TowerPanel implements BattleUnit {
  constructor(private readonly battle: BattleScene) {}

  destroy(): void {}

  // --- The ring ------------------------------------------------------------------------------------------

  /** Selects the creature and opens its ring. */
  showTowerPanel({ id, col, row }: Tower): void {
    const { battle } = this;
    const { x, y } = battle.plotAt(col, row);
    battle.selection.select({ kind: 'creature', col, row });
    battle.ring.openActionRing(
      // Over the fence another one may take its place, and is not who the player has chosen.
      () => (towerAt(battle.viewing, col, row)?.id === id ? worldToScreen(x, y - 10) : undefined),
      () => this.actions(col, row),
    );
  }

  private actions(col: number, row: number): RingAction[] {
    const { viewing, myBoard, canActHere, mode } = this.battle;
    const tower = towerAt(viewing, col, row);
    if (!tower) return [];
    const choices = towerChoices(tower, viewing, myBoard, canActHere);
    // Who watches a recording can read, and order nothing.
    const offered = mode.canAct ? choices : choices.filter(({ kind }) => kind === 'info' || kind === 'gear');
    return offered.map((choice) => this.actionOf(choice, tower));
  }

  private actionOf({ kind, ready, badge, why }: TowerChoice, tower: Tower): RingAction {
    if (kind === 'gear') return this.battle.equipment.equipAction({ id: tower.id });
    return {
      name: kind,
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
    if (kind === 'info') this.showOmbrelPanel();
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
    battle.selection.clear();
  }

  // --- The card ------------------------------------------------------------------------------------------

  /** Opens the card of the selected creature. */
  showOmbrelPanel(): void {
    this.battle.card.open((close) => this.makeCard(close));
  }

  private makeCard(close: () => void): Card | undefined {
    const { battle } = this;
    const { selection, viewing: board } = battle;
    const tower = selection.creatureOn(board);
    if (!tower) return undefined;
    const subject = { tower, board, name: this.towerName(tower), ...battle.towers.lookOf(tower) };
    // A snapshot of the other village replaces its records.
    const now = (): Tower => selection.creatureOn(battle.viewing) ?? tower;
    const shown = towerSig(battle, tower);
    const { box, refresh } = openCreatureCard(battle, subject, close);
    return { box, refresh: () => refresh(now()), isStale: () => towerSig(battle, now()) !== shown };
  }

  towerName(tower: Tower): string {
    return this.battle.towers.cardOf(tower)?.name ?? classLabel(tower.bodyClass);
  }
}
