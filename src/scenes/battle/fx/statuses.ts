// What holds creatures and monsters is seen on them.
import { FrostOverlay, type FrostEntry } from '../../../fx/frost.ts';
import { StatusOverlay, type StatusEntry, type StatusLookName } from '../../../fx/status.ts';
import { slowPct } from '../../../td/rules/horde/monsters.ts';
import { towerImpaired, towerRooted } from '../../../td/rules/watch/tower-status.ts';
import type { Monster, Tower } from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { MonsterView } from '../figures/monster-view.ts';

/** Frost shows from this much slowness on. */
const chillShownPct = 8;
/** The effects were drawn for a figure so many pixels wide. */
const usualWidth = 95;
const sizes = { least: 0.55, most: 2.6 } as const;

export class Statuses {
  /** Creatures that a rockfall has stunned: they are dizzy, not frozen. */
  readonly rockStunned = new Set<number>();
  private readonly curses: StatusOverlay;
  private readonly holds: StatusOverlay;
  private readonly chill: FrostOverlay;
  private readonly towers: StatusEntry[] = [];
  private readonly monsters: StatusEntry[] = [];
  private readonly slowed: FrostEntry[] = [];

  constructor(private readonly battle: BattleScene) {
    this.curses = new StatusOverlay(battle);
    this.holds = new StatusOverlay(battle);
    this.chill = new FrostOverlay(battle);
  }

  frame(time: number): void {
    const { battle, towers, monsters, slowed } = this;
    towers.length = monsters.length = slowed.length = 0;
    for (const tower of battle.viewing.towers) this.lookAtTower(tower);
    for (const view of battle.monsters.views.values()) this.lookAtMonster(view);
    const seconds = time / 1000;
    this.curses.draw(towers, seconds);
    this.holds.draw(monsters, seconds);
    this.chill.draw(slowed, seconds);
  }

  private lookAtTower(tower: Tower): void {
    const { battle, rockStunned } = this;
    const { id, col, row, frozenTicks } = tower;
    if (frozenTicks <= 0 || tower.deadTicks > 0) rockStunned.delete(id);
    if (tower.deadTicks > 0 || !towerImpaired(tower)) return;
    const looks: StatusLookName[] = [];
    if (frozenTicks > 0) looks.push(rockStunned.has(id) ? 'dizzy' : 'ice');
    if (towerRooted(tower)) looks.push('roots');
    if (tower.weakTicks > 0) looks.push('poison');
    const { x, y, s } = battle.stumpSpot(col, row);
    this.towers.push({ id, x, y, s, depth: battle.towerDepth(row, col), looks });
  }

  private lookAtMonster({ monster, obj, bounds }: MonsterView): void {
    if (!obj?.active || !bounds || bounds.w <= 0 || monster.hp <= 0) return;
    const pct = slowPct(monster);
    const looks = looksOf(monster);
    if (looks.length === 0 && pct < chillShownPct) return;
    const { s: world } = this.battle.worldFit();
    const scale = Math.abs(obj.scaleY);
    const [w, h] = [bounds.w * scale, bounds.h * scale];
    const s = Math.min(sizes.most * world, Math.max(sizes.least * world, w / usualWidth));
    const cx = obj.x + ((bounds.x0 + bounds.x1) / 2) * obj.scaleX;
    const y = obj.y - bounds.y0 * scale;
    const { id } = monster;
    const { depth } = obj;
    if (looks.length > 0) this.monsters.push({ id, x: cx, y, s, depth, looks, h, w, cx });
    if (pct >= chillShownPct) this.slowed.push({ id, x: cx, y, s, pct, h, w, depth });
  }
}

const none: readonly StatusLookName[] = [];

function looksOf({ stunTicks, paralyzeTicks, sleepTicks, fearTicks }: Monster): readonly StatusLookName[] {
  if (stunTicks <= 0 && paralyzeTicks <= 0 && sleepTicks <= 0 && fearTicks <= 0) return none;
  const looks: StatusLookName[] = [];
  if (stunTicks > 0) looks.push('bubble');
  if (paralyzeTicks > 0) looks.push('roots');
  if (sleepTicks > 0) looks.push('zzz');
  if (fearTicks > 0) looks.push('fear');
  return looks;
}
