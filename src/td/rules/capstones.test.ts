// What the last talent of each branch promises, held against what it does.
import { expect, test } from 'vitest';
import type { CreatureClass } from '../content/creature.ts';
import { branchNodes } from '../content/talent-nodes.ts';
import { effectsText } from '../content/talents.ts';
import { addMonster, addTower, match } from '../fixtures.ts';
import { doseTicks, poisonTicks } from './hits/poison.ts';
import { hitDamage, monsterBite, vulnerabilityPct } from './horde/monsters.ts';
import { step } from './step.ts';
import { crystalMaxHp } from './village/crystal.ts';
import { towerSource } from './watch/tower-stats.ts';

/** A town that has learnt nothing else. */
function townWith(cls: CreatureClass) {
  // The lone talent is the capstone of the given class, so whatever a case measures beyond the
  // plain rules comes from that node.
  const { state, board } = match();
  const node = branchNodes(cls).find(({ subject }) => subject.kind === 'capstone')!;
  // The infinite timer keeps the wave countdown from running out while the plant case steps 300
  // ticks.
  Object.assign(board, { talents: { [node.id]: 1 }, waveTimer: Infinity });
  const tower = addTower(board, 0, 0, { bodyClass: cls });
  const monster = addMonster(board, 'slime', { x: 900, hp: 1000, maxHp: 1000 });
  const hit = (): number => hitDamage(monster, 10_000, towerSource(board, tower));
  return { state, board, monster, hit, text: effectsText(node.general) };
}

type Town = ReturnType<typeof townWith>;

test.each<[CreatureClass, (town: Town) => number]>([
  [
    'beast',
    ({ monster, hit }) => {
      // The healthy hit has to be taken before health drops to 300 of 1000. Hits of 10000 and then
      // 12500 would give 25.
      const healthy = hit();
      monster.hp = 300;
      return 100 * (hit() / healthy - 1);
    },
  ],
  [
    'bird',
    ({ monster, hit }) => {
      monster.armorPct = 40;
      // Armour of 40 percent leaves 6000 of the 10000 and holds back 4000. A hit of 8000 would win
      // back half of that, which gives 50.
      return (100 * (hit() - 6000)) / 4000;
    },
  ],
  [
    'aquatic',
    ({ board, monster }) => {
      monster.stunTicks = 9;
      // The call without a board leaves the talents out, so the difference is the talent's share
      // alone.
      return vulnerabilityPct(monster, board) - vulnerabilityPct(monster);
    },
  ],
  ['bug', ({ board }) => 100 * (poisonTicks(board, ['bug']) / doseTicks - 1)],
  [
    'plant',
    ({ state, board }) => {
      board.crystalHp = 1000;
      for (let tick = 0; tick < 300; tick++) step(state);
      return (100 * (board.crystalHp - 1000)) / crystalMaxHp(board);
    },
  ],
  [
    'reptile',
    ({ board, monster }) => {
      monster.slow = [{ amount: 10, ticks: 9, cls: 'reptile' }];
      return 100 * (1 - monsterBite(monster, board) / monsterBite(monster));
    },
  ],
])('the last talent of the %s branch does what its text says', (cls, measure) => {
  const town = townWith(cls);
  // Reads the first run of digits in the text, and precision 0 lets the measure differ from it by
  // less than 0.5.
  expect(measure(town)).toBeCloseTo(Number(/\d+/.exec(town.text)![0]), 0);
});
