/*
 * Pins down the numbers and keys that creatures are reduced to: stand stats from class, level and
 * parts, the texts by which builds and pictures are found, and the reading of loosely typed
 * records. Most cases start from a compact text that `creature` turns into a full build. The exact
 * figures guard the balance, so a change to a formula shows up here as a changed number.
 */
import { describe, expect, test } from 'vitest';
import {
  nextUnplacedTwin,
  parseBodyClass,
  parseBodyShape,
  partKey,
  partsFromGenes,
  rosterKey,
  slots,
  vouchedTeam,
  type BodyClass,
  type Creature,
  type CreatureClass,
} from './creature.ts';
import {
  attackPeriod,
  baseTowerStats,
  cadenceFromPeriod,
  critDamagePct,
  foldCadence,
  hastenAttack,
  standBase,
} from './stand-stats.ts';

/** Parts are written in slot order, as "class value". */
function creature(bodyClass: BodyClass, level: number, parts: string): Creature {
  // The position in the list picks the slot: eyes, ears, horn, mouth, back, tail. A seventh part
  // would get no slot.
  return {
    bodyClass,
    level,
    parts: parts.split(', ').map((part, i) => {
      const [cls, value] = part.split(' ') as [CreatureClass, string];
      return { slot: slots[i]!, cls, value: Number(value) };
    }),
  };
}

const sixOf = (part: string) => Array(6).fill(part).join(', ');
/**
 * The highest value that each slot has: eyes and mouth stop at 10, the others reach 12.
 */
const finest = (cls: string) => [10, 12, 12, 10, 12, 12].map((value) => `${cls} ${value}`).join(', ');

describe('stand stats', () => {
  // Rows are matched in part, so each names just the stats it is about. The last one has no
  // reptile part, which shows that a reptile body slows by itself.
  test.each([
    [
      creature('beast', 1, sixOf('beast 2')),
      { damage: 1332, attack: 'single', mouth: 'beast', cooldown: 12, range: 170, slow: 0, critPct: 6 },
    ],
    [creature('beast', 7, finest('beast')), { damage: 10514, cooldown: 12, critPct: 55 }],
    // faster than an attack can be: the rest becomes damage
    [creature('bird', 1, finest('bird')), { cooldown: 3, damage: 1160 }],
    [
      creature('reptile', 3, 'reptile 2, bug 4, reptile 6, bug 8, reptile 10, reptile 12'),
      { attack: 'splash', mouth: 'bug', damage: 855, poison: 57, slow: 38 },
    ],
    [
      creature('dusk', 2, 'plant 4, plant 4, plant 4, aquatic 4, aquatic 4, aquatic 4'),
      { damage: 1250, range: 205, heal: 89, stunPct: 5, paralyzePct: 6 },
    ],
    [creature('reptile', 1, sixOf('beast 2')), { slow: 15 }],
  ])('%#', (built, expected) => {
    expect(baseTowerStats(built)).toMatchObject(expected);
  });

  test("neighbours' parts raise the bonus, not the points; a hero's splash hits one target", () => {
    const alone = creature('reptile', 1, sixOf('reptile 2'));
    // The creature's own six parts counted twice, as if a twin stood beside it.
    const crowd = [...alone.parts, ...alone.parts];
    expect(baseTowerStats(alone, crowd).slow).toBeGreaterThan(baseTowerStats(alone).slow);
    const { attack, damage } = baseTowerStats(alone, undefined, true);
    // The splash figure is 60% of the single-target one, rounded down.
    expect([attack, Math.floor(damage * 0.6)]).toEqual(['single', baseTowerStats(alone).damage]);
  });

  test('attacks hastened past the floor become damage in the end', () => {
    // A period is a thousand times the cooldown, which leaves room for fractions.
    expect(attackPeriod({ cooldown: 12 })).toBe(12000);
    // Hastening by 100 percent doubles the rate, so 12 becomes 6.
    expect(hastenAttack({ cooldown: 12 }, 100).cooldown).toBe(6);
    // The cooldown stops at 3. A period of 2500 would be 3000 / 2500 = 1.2 times faster than that,
    // kept as 1200 thousandths.
    expect(cadenceFromPeriod(2500)).toEqual({ cooldown: 3, over: 1200 });
    // The result must carry `over` as an explicit undefined: if the key were left out, the spread
    // would keep the old 1200.
    expect({ ...standBase, over: 1200, ...cadenceFromPeriod(4000) }.over).toBeUndefined();
    // An `over` of 1500 alone would make 1000 damage 1500; it ends at 1650 while the range drops
    // from 420 to 350. Neither `over` nor the longer range may remain.
    const folded = foldCadence({ ...standBase, damage: 1000, range: 420, over: 1500 });
    expect(folded).toEqual({ ...standBase, damage: 1650, range: 350 });
    // Critical damage stays at 200 up to a chance of 100, then grows as twice the chance: 130
    // gives 260.
    expect([90, 100, 130].map(critDamagePct)).toEqual([200, 200, 260]);
  });
});

describe('keys and twins', () => {
  const tusks = creature('beast', 1, 'beast 2, beast 4, bird 6, beast 8, plant 10, beast 12');

  test('the roster key names every part, and nothing but a full build has one', () => {
    const parts = 'eyes:beast:2,ears:beast:4,horn:bird:6,mouth:beast:8,back:plant:10,tail:beast:12';
    expect(rosterKey(tusks)).toBe(`beast|normal|${parts}`);
    expect(rosterKey({ ...tusks, parts: tusks.parts.slice(1) })).toBe('');
    // Still six parts, but two are ears and none are eyes, so counting them would not be enough.
    expect(rosterKey({ ...tusks, parts: tusks.parts.with(0, tusks.parts[1]!) })).toBe('');
  });

  test('twins are placed in roster order, each of them once', () => {
    const roster = ['first', 'second'].map((id) => ({ ...tusks, id }));
    const placed: Creature[] = [];
    const places = [1, 2, 3].map(() => {
      // Asked before the creature joins `placed`: the number of twins already there is the index
      // into the roster, and pushing first would skip 'first'.
      const twin = nextUnplacedTwin(roster, placed, tusks);
      placed.push(tusks);
      return twin?.id;
    });
    expect(places).toEqual(['first', 'second', undefined]);
  });

  test('picture keys have two digits', () => {
    expect([partKey({ cls: 'beast', value: 2 }), partKey({ cls: 'bird', value: 12 }, true)]).toEqual([
      'beast-02',
      'bird-12-lv2',
    ]);
  });
});

describe('records from outside', () => {
  // 'constructor' and 'toString' exist on every plain object, so a lookup that followed inherited
  // properties would take them for known names.
  test('texts that name nothing known become the plainest creature', () => {
    expect(['Dawn', 'beast', 'robot', 'constructor'].map(parseBodyClass)).toEqual([
      'dawn',
      'beast',
      'beast',
      'beast',
    ]);
    expect(['body-sumo', 'bigyak', 'toString'].map(parseBodyShape)).toEqual(['sumo', 'bigyak', 'normal']);
  });

  test('a look gives parts, with beast 2 where it cannot be read', () => {
    // `ear` stands in for `ears`, and the '-lv2' ending is ignored. 'robot-04' has a readable
    // form, so it loses only its class and keeps the 4.
    const parts = partsFromGenes({ ear: 'plant-06', horn: 'bird-08-lv2', tail: '???', back: 'robot-04' });
    expect(parts.map(({ cls, value }) => `${cls} ${value}`)).toEqual([
      'beast 2',
      'plant 6',
      'bird 8',
      'beast 2',
      'beast 4',
      'beast 2',
    ]);
  });

  test('only a vouched roster gives a team, with the hero in front when asked', () => {
    const record = (id: string) => ({ id, bodyClass: 'Bug', parts: [] });
    const roster = { ...record('hero'), vouched: true, team: [{ ...record('one'), level: 4 }] };
    // Without the flag there is no team at all, even though the record lists one.
    expect(vouchedTeam({ ...roster, vouched: undefined })).toBeUndefined();
    expect(vouchedTeam(roster)).toEqual([
      { id: 'one', bodyClass: 'bug', bodyShape: 'normal', parts: [], level: 4 },
    ]);
    // The hero's record has no level, so it counts as 1.
    expect(vouchedTeam(roster, true)?.map(({ id, level }) => [id, level])).toEqual([
      ['hero', 1],
      ['one', 4],
    ]);
  });
});
