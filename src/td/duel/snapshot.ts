// What one side of a networked duel sees of the other: a picture of its board, sent every second and written over a
// copy that is only looked at (`apply-snapshot.ts`). Lists are positional; what stands where is told where they are made.
import type { MobUpLevels } from '../content/den.ts';
import { eliteBuffKinds, type Board, type Hero, type Monster, type Tower } from '../state/records.ts';
import { packMonster } from './monster-entry.ts';

export interface BoardSnapshot {
  tick: number;
  crystal: number[];
  wave: number;
  waveTimer: number;
  held: number;
  kills: number;
  shards: number;
  berries: number;
  hexGen: number;
  deadAt: number | null;
  mobUp: MobUpLevels;
  hero: number[] | null;
  /** Every tower whole, only now and then. */
  towers?: Tower[];
  towerLive: number[][];
  totems: (number | string)[][];
  monsters: (number | string)[][];
  trees: number[];
  wards: (number | string)[][];
  casting: number[][];
  elites: number[][];
}

export function takeSnapshot(board: Board, tick: number, full: boolean): BoardSnapshot {
  const { hero } = board;
  const living = board.monsters.filter((monster) => monster.hp > 0);
  return {
    tick,
    crystal: crystalFields.map((field) => board[field]),
    wave: board.wave,
    waveTimer: board.waveTimer,
    held: board.held,
    kills: board.kills,
    shards: board.moonshards,
    berries: board.berries,
    hexGen: board.hexGen,
    deadAt: board.deadAt,
    mobUp: { ...board.mobUp },
    hero: hero ? [...liveHeroFields.map((field) => hero[field]), board.feats.abilitiesCast] : null,
    ...(full ? { towers: board.towers.map((tower) => ({ ...tower, parts: [...tower.parts] })) } : {}),
    towerLive: board.towers.map((tower) => [tower.id, ...liveTowerFields.map((field) => tower[field])]),
    totems: board.totems.map(({ slot, def, level, spent, castCd }) => [
      slot,
      def.id,
      level,
      spent,
      castCd ?? 0,
    ]),
    monsters: living.map(packMonster),
    trees: board.trees.map((tree) => tree.ripe),
    // oxfmt-ignore
    wards: board.wards.map(({ id, kind, x, y, summon = '', hp = 0, maxHp = 0, damage = 0 }) =>
      [id, kind, x, y, summon, hp, maxHp, damage]),
    casting: living.flatMap((monster) => (monster.castCd ? [packCasting(monster, monster.castCd)] : [])),
    elites: living
      .filter((monster) => monster.elite !== undefined || monster.buffs !== undefined)
      .map(packElite),
  };
}

export const crystalFields = [
  'crystalHp',
  'crystalLevel',
  'shieldTicks',
  'shieldCd',
  'rapidTicks',
  'rapidCd',
] as const satisfies readonly (keyof Board)[];

/** The casts of his horn skill follow them. */
// oxfmt-ignore
export const liveHeroFields = [
  'x', 'y', 'hp', 'maxHp', 'deadTicks', 'dx', 'dy', 'tx', 'ty', 'level', 'swingTicks',
] as const satisfies readonly (keyof Hero)[];

/** What changes on a tower from tick to tick. */
export const liveTowerFields = [
  'sleepTicks',
  'surgeTicks',
  'surgeCd',
  'moveRest',
  'cooldown',
  'deadTicks',
  'frozenTicks',
  'rootTicks',
  'weakTicks',
  'weakPct',
] as const satisfies readonly (keyof Tower)[];

function packCasting({ id, casting }: Monster, castCd: readonly number[]): number[] {
  const marks = casting?.marks.flatMap(({ tower, col, row }) => [tower, col, row]) ?? [];
  const underway = [casting?.i ?? -1, casting?.ticks ?? 0, casting?.torch ?? -1];
  return [id, castCd.length, ...castCd, ...underway, ...marks];
}

function packElite({ id, elite, eliteCd, buffs, eliteWind }: Monster): number[] {
  const kind = elite === undefined ? -1 : eliteBuffKinds.indexOf(elite);
  return [id, kind, eliteCd, ...eliteBuffKinds.map((buff) => buffs?.[buff] ?? 0), eliteWind ?? 0];
}

/** Changes whenever a tower comes, goes, moves or levels; the next snapshots then carry every tower whole. */
export function towerSignature(board: Board): string {
  return board.towers
    .map(({ id, col, row, level, bodyClass }) => `${id}:${col},${row}:${level}:${bodyClass}`)
    .join('|');
}
