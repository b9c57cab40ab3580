// What a village can dress its crystal, its stumps and its houses in. Skins change looks and nothing else.
import { translate } from '../../i18n/translate.ts';

/**
 * The names do three jobs: they are the type's values, the keys under which choices are stored,
 * and the first part of each skin's id. Renaming one would cut stored choices off from their slot.
 */
export const SKIN_SLOTS = ['crystal', 'trunks', 'houses'] as const;
export type SkinSlot = (typeof SKIN_SLOTS)[number];

/**
 * With both `art` and `tint` absent a skin would look like the usual one. Where a skin's own
 * picture is loaded, `skinTexture` shows it without a tint.
 */
export interface Skin {
  id: string;
  slot: SkinSlot;
  name: string;
  blurb: string;
  /** A set of crystal pictures, the key of a stand, or the ending that the village's pictures take. */
  art?: string;
  /** Colours the usual pictures of the slot instead. */
  tint?: number;
  /** The light and the dark half of the small glyph that stands for a crystal. */
  facet?: number;
  deep?: number;
  /** What floats around a crystal. */
  mote?: readonly [number, number, number];
}

type Colours = Pick<Skin, 'tint' | 'facet' | 'deep' | 'mote'>;

/**
 * The rest parameter is a tuple, so a call with more or fewer than three mote colours does not
 * compile.
 */
const crystal = (facet: number, deep: number, ...mote: readonly [number, number, number]): Colours => ({
  facet,
  deep,
  mote,
});

/**
 * The slot has no column, because it is read from the id.
 */
type Row = readonly [id: string, name: string, art: string | undefined, colours: Colours, blurb: string];

// oxfmt-ignore
const rows: readonly Row[] = [
  ['crystal-cinder', 'Cinder Core', 'crystal_red', crystal(0xff8a9a, 0x8e1226, 0xff8a9a, 0xff5566, 0xffffff),
    'Whatever burned in it has not gone out, and the Watch has stopped asking.'],
  ['crystal-ember', 'Ember Core', 'crystal_orange', crystal(0xffb26b, 0xa4491f, 0xffd166, 0xff9d4d, 0xffffff),
    'It hums a half-step lower and the square is warmer for it.'],
  ['crystal-tide', 'Tide Core', 'crystal_blue', crystal(0x8fd8f5, 0x1b5f9e, 0x8fd8f5, 0xbfeaff, 0xffffff),
    'Squelch says it sounds like the river. Squelch says that about everything.'],
  ['crystal-moss', 'Moss Core', 'crystal_green', crystal(0x7fe3b0, 0x1d6b52, 0x9ef0c0, 0x5fd39a, 0xffffff),
    'Fernanda approves, which she has never once said out loud.'],
  ['crystal-hollow', 'The Hollow Core', 'crystal_hollow', crystal(0xffa04a, 0x2a1840, 0xff9a30, 0xffd27a, 0xb27be0),
    'Somebody carved a face in it on Halloween night. It has been grinning ever since.'],
  ['crystal-core', 'The Deep Core', 'crystal_purple', crystal(0xd8b6ff, 0x4a2a7a, 0xd58cf0, 0xbfa4ff, 0xffffff),
    'The colour it was before anybody built a village around it.'],
  ['trunks-ash', 'Ashen Stumps', undefined, { tint: 0x8c8790 },
    'Something came close enough to the village to scorch them.'],
  ['trunks-stone', 'The Mossed Stones', 'stand_stone', {},
    'Older than the village, and the village was built around them.'],
  ['trunks-ice', 'The Frozen Pools', 'stand_ice', {},
    'They have not melted once, and nobody has worked out what they are for.'],
  ['trunks-bone', 'The Horned Drums', 'stand_bone', {},
    'The Captain hung the banner. The horns were already there.'],
  ['trunks-hollow', 'The Hollow Stumps', 'hollow_stump', {},
    'Charred on Halloween night, and something inside them is still looking out.'],
  ['trunks-moss', 'The Rune Stones', 'stand_moss', {},
    'Somebody cut the rings into them a long time ago. The moss has not quite covered them.'],
  ['houses-slate', 'Slate Roofs', undefined, { tint: 0xa9b6c9 },
    'The Captain organised it. The Captain organised all of it.'],
  ['houses-thatch', 'Golden Thatch', undefined, { tint: 0xf2cf8a },
    'Warm from a long way off, which is the point of a village.'],
  ['houses-stone', 'Grey Stone', undefined, { tint: 0xc3c6cc },
    'Built for a worse century and still standing in this one.'],
  ['houses-moonlit', 'The Moonlit Village', 'moonlit', {},
    'The moon came up orange on Halloween and the village never quite let it go.'],
  ['houses-winter', 'The Winter Village', 'winter', {},
    'The snow came in one night and the village decided it liked it.'],
];

/**
 * The slot is what stands before the first dash: in `trunks-ice` the dash is at 6, which leaves
 * `trunks`. The cast hides mistakes from the compiler, so a new id must begin with a slot's name
 * and a dash. Without a dash, `indexOf` gives -1 and the slice would merely lose its last letter.
 * `art` is left out altogether where a row has none.
 */
export const SKINS: readonly Skin[] = rows.map(([id, name, art, colours, blurb]) => ({
  id,
  slot: id.slice(0, id.indexOf('-')) as SkinSlot,
  name: translate(name),
  blurb: translate(blurb),
  ...(art !== undefined && { art }),
  ...colours,
}));

/**
 * Ids also come from stored choices and from other villages, so callers have to handle an id that
 * is not found.
 */
export const skinById = (id: string): Skin | undefined => SKINS.find((skin) => skin.id === id);

/**
 * Lists the whole catalogue for the slot in its order, whether owned or not.
 */
export const skinsForSlot = (slot: SkinSlot): Skin[] => SKINS.filter((skin) => skin.slot === slot);

// What the Watch stands on

export interface StandLook {
  /**
   * The texture's key, which a trunks skin names as its `art`. A skin whose art is not among the
   * stands would leave the ground's own stand in place.
   */
  key: string;
  name: string;
  /** Where the creature stands: a share of the picture's height, from its top. */
  faceY: number;
}

// oxfmt-ignore
const stands = [
  ['stand_wood',   'The Cut Trunks',    0.33],
  ['stand_stump',  'The Cut Trunks',    0.35],
  ['stand_stone',  'The Mossed Stones', 0.28],
  ['stand_ice',    'The Frozen Pools',  0.4],
  ['stand_bone',   'The Horned Drums',  0.49],
  ['stand_moss',   'The Rune Stones',   0.44],
  ['stand_cave',   'The Cave Stumps',   0.26],
  ['stand_grove',  'The Grove Stumps',  0.3],
  ['hollow_stump', 'The Hollow Stumps', 0.35],
] as const;

/**
 * The first entry is the last resort of `standFor` when neither the skin nor the ground names a
 * known stand, so the list must not be empty and its head matters.
 */
export const STANDS: readonly StandLook[] = stands.map(([key, name, faceY]) => ({
  key,
  name: translate(name),
  faceY,
}));

export const standByKey = (key: string): StandLook | undefined => STANDS.find((stand) => stand.key === key);

export const STAND_BOX = { w: 112, h: 92 } as const;

/**
 * The smaller ratio wins, so the whole picture fits and keeps its proportions. A picture of 224 by
 * 92 has ratios 0.5 and 1 and is shown at 0.5, as 112 by 46. Smaller pictures are enlarged: 56 by
 * 46 gives 2.
 */
export const standFitScale = (w: number, h: number): number => Math.min(STAND_BOX.w / w, STAND_BOX.h / h);
