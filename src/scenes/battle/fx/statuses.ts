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
    for (const { id } of battle.viewing.monsters) {
      const view = battle.monsters.views.get(id);
      if (view) this.lookAtMonster(view);
    }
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

  private lookAtMonster(view: MonsterView): void {
    const { monster, obj, bounds } = view;
    if (!obj?.active || !bounds || bounds.w <= 0 || monster.hp <= 0) return;
    const pct = monster.slow.length > 0 ? slowPct(monster) : 0;
    const looks = looksOf(monster);
    if (looks.length === 0 && pct < chillShownPct) return;
    const { s: world } = this.battle.worldFit();
    const { x, y, depth } = obj;
    const scale = view.drawnH;
    const held = (view.held ??= { id: monster.id, x, y, s: 1, depth, looks, pct, w: 0, h: 0 });
    held.w = bounds.w * scale;
    held.h = bounds.h * scale;
    held.s = Math.min(sizes.most * world, Math.max(sizes.least * world, held.w / usualWidth));
    held.x = x + ((bounds.x0 + bounds.x1) / 2) * view.drawnW;
    held.y = y - bounds.y0 * scale;
    held.depth = depth;
    held.looks = looks;
    held.pct = pct;
    if (looks.length > 0) this.monsters.push(held);
    if (pct >= chillShownPct) this.slowed.push(held);
  }
}

const holds = ['bubble', 'roots', 'zzz', 'fear'] as const;
/** The looks of everybody who is held in the same way. */
const looksBy: (readonly StatusLookName[])[] = [];

function looksOf({ stunTicks, paralyzeTicks, sleepTicks, fearTicks }: Monster): readonly StatusLookName[] {
  const stunned = stunTicks > 0 ? 1 : 0;
  const rooted = paralyzeTicks > 0 ? 2 : 0;
  const asleep = sleepTicks > 0 ? 4 : 0;
  const afraid = fearTicks > 0 ? 8 : 0;
  const way = stunned + rooted + asleep + afraid;
  return (looksBy[way] ??= looksOfWay(way));
}

const looksOfWay = (way: number): readonly StatusLookName[] => holds.filter((_, n) => way & (1 << n));
