// What holds creatures and monsters is seen on them.
import { FrostOverlay } from '../../../fx/frost.ts';
import { StatusOverlay, type StatusEntry, type StatusLookName } from '../../../fx/status.ts';
import { slowPct } from '../../../td/rules/horde/monsters.ts';
import { towerImpaired, towerRooted } from '../../../td/rules/watch/tower-status.ts';
import type { EventFields } from '../../../td/state/events.ts';
import type { Monster, Tower } from '../../../td/state/records.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { MonsterView } from '../figures/monster-view.ts';
import type { WorldFit } from '../points.ts';

/** Frost shows from this much slowness on. */
const chillShownPct = 8;
/** The effects were drawn for a figure so many pixels wide. */
const usualWidth = 95;
/**
 * Bounds for the size of a monster's effects, each multiplied by the world's scale.
 */
const sizes = { least: 0.55, most: 2.6 } as const;

/** How a creature that is held was last shown, and where it stood then. */
interface HeldTower extends StatusEntry {
  /**
   * The place and the fit for which x, y and s were worked out. lookAtTower() compares them to see
   * whether the entry still holds.
   */
  col: number;
  row: number;
  world: WorldFit;
}

/**
 * Reads the state afresh in every frame and shows each held figure to the overlays. Only the cause
 * of a freeze has to be remembered, since frozenTicks does not tell rocks from ice.
 */
export class Statuses {
  /** Creatures that a rockfall has stunned: they are dizzy, not frozen. */
  private readonly rockStunned = new Set<string>();
  /**
   * Creatures go to curses and monsters to holds, while chill shows the frost on slowed monsters.
   */
  private readonly curses: StatusOverlay;
  private readonly holds: StatusOverlay;
  private readonly chill: FrostOverlay;
  private readonly towers = new Map<number, HeldTower>();

  constructor(private readonly battle: BattleScene) {
    this.curses = new StatusOverlay(battle);
    this.holds = new StatusOverlay(battle);
    this.chill = new FrostOverlay(battle);
  }

  /** Also of a board that is not on screen: whoever looks back finds them dizzy. */
  noteFreeze(board: number, { cast, look, hit }: EventFields['bossCastHit']): void {
    // The key joins board and tower id, so equal ids on two boards stay apart. A later freeze of
    // another look takes the mark off again.
    if (cast !== 'freeze') return;
    for (const { tower } of hit) {
      if (look === 'rocks') this.rockStunned.add(`${board} ${tower}`);
      else this.rockStunned.delete(`${board} ${tower}`);
    }
  }

  frame(time: number): void {
    const { battle, curses, holds, chill } = this;
    const seconds = time / 1000;
    // All three overlays are begun before anything is shown and ended after the last figure, even
    // when there is nothing to show.
    curses.begin(seconds);
    holds.begin(seconds);
    chill.begin(seconds);
    const { towers, monsters } = battle.viewing;
    for (const tower of towers) this.lookAtTower(tower);
    for (const { id } of monsters) {
      const view = battle.monsters.views.get(id);
      if (view) this.lookAtMonster(view);
    }
    curses.end();
    holds.end();
    chill.end();
  }

  private lookAtTower(tower: Tower): void {
    const { battle, rockStunned } = this;
    const { id, col, row, frozenTicks } = tower;
    const name = `${battle.viewBoard} ${id}`;
    // The mark goes with the freeze. This runs only for the board on view, so marks of other
    // boards wait until someone looks there.
    if (frozenTicks <= 0 || tower.deadTicks > 0) rockStunned.delete(name);
    if (tower.deadTicks > 0 || !towerImpaired(tower)) {
      this.towers.delete(id);
      return;
    }
    // Dizzy counts 1 and ice 2, never both. Stunned by rocks, rooted and weakened makes 1 + 4 + 8
    // = 13: dizzy, roots and poison.
    const frozen = frozenTicks <= 0 ? 0 : rockStunned.has(name) ? 1 : 2;
    const looks = towerLooks[frozen + (towerRooted(tower) ? 4 : 0) + (tower.weakTicks > 0 ? 8 : 0)]!;
    const world = battle.worldFit();
    let held = this.towers.get(id);
    // The entry is kept while the creature stands still and the fit is the very same object; only
    // a change of either has its spot worked out again.
    if (held?.world !== world || held.col !== col || held.row !== row) {
      const { x, y, s } = battle.stumpSpot(col, row);
      held = { id, x, y, s, depth: battle.towerDepth(row, col), looks, col, row, world };
      this.towers.set(id, held);
    }
    held.looks = looks;
    this.curses.show(held);
  }

  private lookAtMonster(view: MonsterView): void {
    const { monster, obj, bounds } = view;
    // Without a live figure on screen there is nothing to measure, and a monster with no health
    // left shows no hold.
    if (!obj?.active || !bounds || bounds.w <= 0 || monster.hp <= 0) return;
    const pct = monster.slow.length > 0 ? slowPct(monster) : 0;
    const looks = monsterLooks[wayOf(monster)]!;
    // Neither held nor slow enough to see: 7 percent shows nothing, 8 percent shows frost.
    if (looks.length === 0 && pct < chillShownPct) return;
    const { s: world } = this.battle.worldFit();
    const { x, y, depth } = obj;
    const scale = view.drawnH;
    // Made once and kept on the view. Everything that can change is written again below, so no
    // object is made per frame.
    const held = (view.held ??= { id: monster.id, x, y, s: 1, depth, looks, pct, w: 0, h: 0 });
    held.w = bounds.w * scale;
    held.h = bounds.h * scale;
    // At a world scale of 1, a figure 190 wide gets 190 / 95 = 2. One 40 wide would get 0.42 and
    // is raised to 0.55.
    held.s = Math.min(sizes.most * world, Math.max(sizes.least * world, held.w / usualWidth));
    held.x = x + ((bounds.x0 + bounds.x1) / 2) * view.drawnW;
    held.y = y - bounds.y0 * scale;
    held.depth = depth;
    held.looks = looks;
    held.pct = pct;
    if (looks.length > 0) this.holds.show(held);
    if (pct >= chillShownPct) this.chill.show(held);
  }
}

/** A list for every way to be held by some of these: the first counts 1, the next 2, then 4 and so on. */
const everyWay = (holds: readonly StatusLookName[]): readonly (readonly StatusLookName[])[] =>
  Array.from({ length: 1 << holds.length }, (_, way) => holds.filter((_hold, n) => way & (1 << n)));

/**
 * The order of the names is tied to the sums: the third name counts 4 in lookAtTower(), and in
 * wayOf() for the list below. Four names make 16 lists.
 */
const towerLooks = everyWay(['dizzy', 'ice', 'roots', 'poison']);
const monsterLooks = everyWay(['bubble', 'roots', 'zzz', 'fear']);

/**
 * From 0 for a free monster to 15. Asleep and afraid gives 4 + 8 = 12, which picks zzz and fear.
 */
function wayOf({ stunTicks, paralyzeTicks, sleepTicks, fearTicks }: Monster): number {
  const stunned = stunTicks > 0 ? 1 : 0;
  const rooted = paralyzeTicks > 0 ? 2 : 0;
  const asleep = sleepTicks > 0 ? 4 : 0;
  const afraid = fearTicks > 0 ? 8 : 0;
  return stunned + rooted + asleep + afraid;
}
