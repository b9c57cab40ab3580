// The nodes of the talent trees, built from their tables.
import { translate } from '../../i18n/translate.ts';
import { classes, partTier, shapeNames, type BodyShape, type CreatureClass, type Slot } from './creature.ts';
import { frozen } from './frozen.ts';
import { familyName, monsterFamilies, monsterFamilyOf, monsters, type MonsterFamily } from './monsters.ts';
import { partName } from './part-names.ts';
import {
  classCapstones,
  classTalentStat,
  classTree,
  partNodeTiers,
  raidTree,
  slotTalentStat,
  type RaidAbilityRow,
  type RaidRow,
  type TalentKind,
} from './talent-trees.ts';

/**
 * `mob` stands beside the classes as the branch for raids. The order here is the order of the
 * branches for whoever walks the list.
 */
export const talentBranches = [...classes, 'mob'] as const;
export type TalentBranch = (typeof talentBranches)[number];

export interface TalentEffect {
  kind: TalentKind;
  /** For each rank. */
  per: number;
}

/** What a node favours. */
export type TalentSubject =
  | { kind: 'body'; shape: BodyShape }
  | { kind: 'part'; slot: Slot; value: number }
  | { kind: 'capstone' }
  | { kind: 'monster'; slug: string; family: MonsterFamily }
  | { kind: 'ability'; family?: MonsterFamily; icon: TalentKind };

export interface TalentNode {
  id: string;
  cls: TalentBranch;
  /** How deep it hangs: 0 for the node that needs nothing. */
  row: number;
  /** The points it takes. */
  ranks: number;
  name: string;
  blurb: string;
  subject: TalentSubject;
  /** Ids of the nodes that need a rank first. */
  needs: readonly string[];
  /** For everything of the branch. */
  general: readonly TalentEffect[];
  /** On top, for the subject alone. */
  specific: readonly TalentEffect[];
}

/**
 * What depends on the sort of node. The builders add the id, branch, row and needs, which come
 * from the node's place in its tree.
 */
type NodeContent = Omit<TalentNode, 'id' | 'cls' | 'row' | 'needs'>;

/**
 * Class rows list their needs loose after the ref, raid rows as one array; both are brought to the
 * same shape. Refs carry no branch yet, so one table of rows serves all the classes.
 */
const classRows = rowsOf(classTree.map(([ref, ...needs]) => ({ ref, needs })));
const raidRows = rowsOf(raidTree.map(([ref, needs]) => ({ ref, needs })));

/**
 * Built once, as the module loads, and after the two row tables because the builders read them.
 * Names and blurbs are translated at that moment and stay as they are.
 */
const nodesByBranch = new Map<TalentBranch, readonly TalentNode[]>([
  ...classes.map(
    (cls) => [cls, frozen(classTree.map(([ref, ...needs]) => buildClassNode(cls, ref, needs)))] as const,
  ),
  ['mob', frozen(raidTree.map(buildRaidNode))],
]);

/** Every node by its id: "beast-horn-02", "beast-body-curly", "beast-capstone", "mob-gray-wolf". */
export const talentNodes: ReadonlyMap<string, TalentNode> = new Map(
  [...nodesByBranch.values()].flat().map((node) => [node.id, node]),
);

export function branchNodes(branch: TalentBranch): readonly TalentNode[] {
  return nodesByBranch.get(branch) ?? [];
}

// Building them

/** A node hangs one row below the lowest of those it needs. */
function rowsOf(tree: readonly { ref: string; needs: readonly string[] }[]): ReadonlyMap<string, number> {
  const rows = new Map<string, number>();
  // A single pass, so a node must be listed after those it needs. A need not met yet counts as -1
  // and would leave the node too high.
  for (const { ref, needs } of tree) {
    // Needs in rows 0 and 2 give 1 + 2 = 3. Without needs the leading -1 gives row 0, where
    // `Math.max` of nothing would be -Infinity.
    rows.set(ref, 1 + Math.max(-1, ...needs.map((need) => rows.get(need) ?? -1)));
  }
  return rows;
}

function buildClassNode(cls: CreatureClass, ref: string, needs: readonly string[]): TalentNode {
  return {
    id: `${cls}-${ref}`,
    cls,
    row: classRows.get(ref) ?? 0,
    needs: needs.map((need) => `${cls}-${need}`),
    ...classNodeContent(cls, ref),
  };
}

function classNodeContent(cls: CreatureClass, ref: string): NodeContent {
  // Taken first because this ref has no dash and so no detail to split off.
  if (ref === 'capstone') {
    const { name, blurb, kind, per } = classCapstones[cls];
    return {
      ranks: 1,
      name: translate(name),
      blurb: translate(blurb),
      subject: { kind: 'capstone' },
      general: [{ kind, per }],
      specific: [],
    };
  }
  // "horn-02" becomes slot `horn` and value 2, while the id keeps its "02". Only the first two
  // pieces are kept, so a detail can't contain a dash itself.
  const [slot, detail] = ref.split('-') as ['body', BodyShape] | [Slot, string];
  return slot === 'body'
    ? bodyNodeContent(cls, detail as BodyShape)
    : partNodeContent(cls, slot, Number(detail));
}

export function bodyNodeContent(cls: CreatureClass, bodyShape: BodyShape): NodeContent {
  const shape = translate(shapeNames[bodyShape]);
  // Effects count per rank: both ranks together bring 2 of the class's stat, and for the favoured
  // body 4 damage and 2 rate besides.
  return {
    ranks: 2,
    name: translate('{shape} body', { shape }),
    blurb: translate(
      'Every {cls} learns a little from it, and {cls} Ombrels born with a {shape} body learn a great deal.',
      { cls: translate(cls), shape },
    ),
    subject: { kind: 'body', shape: bodyShape },
    general: [{ kind: classTalentStat[cls], per: 1 }],
    specific: [
      { kind: 'damage', per: 2 },
      { kind: 'rate', per: 1 },
    ],
  };
}

export function partNodeContent(cls: CreatureClass, slot: Slot, value: number): NodeContent {
  const name = partName(cls, slot, value) ?? slot;
  // Tiers count from 1 and the table from 0. A tier outside the table falls back to the first.
  const { ranks, general, specific } = partNodeTiers[partTier(value) - 1] ?? partNodeTiers[0];
  return {
    ranks,
    name,
    blurb: translate(
      'Every {cls} learns a little from it, and any Ombrel wearing a {name} learns a great deal.',
      { cls: translate(cls), name },
    ),
    subject: { kind: 'part', slot, value },
    general: [{ kind: classTalentStat[cls], per: general }],
    specific: [{ kind: slotTalentStat[slot], per: specific }],
  };
}

function buildRaidNode(entry: RaidRow): TalentNode {
  // The entry is kept whole because its length tells the two sorts of row apart: two places for a
  // monster, more for an ability.
  const [ref, needs] = entry;
  const row = raidRows.get(ref) ?? 0;
  return {
    id: `mob-${ref}`,
    cls: 'mob',
    row,
    needs: needs.map((need) => `mob-${need}`),
    ...(entry.length === 2 ? raidMonsterContent(ref, row) : raidAbilityContent(entry)),
  };
}

/**
 * A monster's ref in the tree is also its slug, so both lookups go by it.
 */
function raidMonsterContent(slug: string, row: number): NodeContent {
  const family = monsterFamilyOf(slug);
  // Nodes are built while the module loads, so a wrong slug in the tree stops the import instead
  // of leaving a gap.
  if (!family) throw new Error(`no monster "${slug}" can be sent`);
  const name = monsters.find((monster) => monster.slug === slug)?.name ?? slug;
  // Deeper monsters take fewer ranks but give more for each. Row 3 has 2 ranks of brawn 4 + 1 = 5
  // and hardy 5 + 1 = 6; row 6 has a single rank of 7 and 8.
  return {
    ranks: row <= 1 ? 3 : row <= 4 ? 2 : 1,
    name,
    blurb: translate('Every raid learns a little from it, and a {name} you send learns a great deal.', {
      name,
    }),
    subject: { kind: 'monster', slug, family },
    general: [{ kind: monsterFamilies[family].lever, per: row === 6 ? 3 : 2 }],
    specific: [
      { kind: 'brawn', per: 4 + Math.floor(row / 2) },
      { kind: 'hardy', per: 5 + Math.floor(row / 2) },
    ],
  };
}

function raidAbilityContent([, , family, name, ranks, kind, per]: RaidAbilityRow): NodeContent {
  const node = { ranks, name: translate(name), general: [{ kind, per }] };
  // Asked before the family, so this ability is a capstone whether or not its row names one.
  if (kind === 'relentless') {
    return {
      ...node,
      blurb: translate(
        'Nothing you send can be put to sleep or frightened off. It walks until it is killed.',
      ),
      subject: { kind: 'capstone' },
      specific: [],
    };
  }
  if (!family) {
    return {
      ...node,
      blurb: translate('The first thing any raid needs, whatever it turns out to be made of.'),
      subject: { kind: 'ability', icon: kind },
      specific: [],
    };
  }
  // `specific` repeats `general`, and comes on top of it: with a `per` of 3, everything sent gains
  // 3 a rank and the family 6. Both fields hold the same array, so a change to one would change
  // the other.
  return {
    ...node,
    blurb: translate(
      'Everything you send learns a little of it; anything from the {family} learns twice as much.',
      { family: familyName(family) },
    ),
    subject: { kind: 'ability', family, icon: kind },
    specific: node.general,
  };
}
