// One picture for each thing that the rules know by name: items, goods, gear, classes, plots, emotes and gems.
import { classes, hiddenClasses } from '../../td/content/creature.ts';
import { gear } from '../../td/content/gear.ts';
import { items } from '../../td/content/items.ts';
import { stockKinds } from '../../td/content/village.ts';
import { EMOTE_IDS, emoteKey } from '../player/emotes.ts';
import { pictures, type Asset } from './types.ts';

/** Every rarity of a piece of gear looks the same. */
const gearPictures = [...new Set(gear.map(({ art, kind, cls }) => art ?? `${kind}_${cls}`))];

/**
 * Items, stock kinds, gear, classes and emotes follow the lists of the rules, so a new entry there
 * needs its picture here; lands and gem rarities are written out and must be kept in step by hand.
 * Gear comes through a set because several pieces can name one picture, and repeated keys would
 * fail the manifest's test. The last two entries are spelled out because their keys differ from
 * their file names: raid_tab lies in party.png, for one.
 */
export const contentAssets: Asset[] = [
  ...pictures(
    'items',
    items.map(({ id }) => id),
    [256, 256],
    { prefix: 'item_' },
  ),
  ...pictures('resources', stockKinds, [256, 256], { prefix: 'res_' }),
  ...pictures('equipment', gearPictures, [256, 256], { prefix: 'equip_' }),
  ...pictures('class', [...classes, ...hiddenClasses], [128, 128], { prefix: 'class_', stage: 'fight' }),
  ...pictures('land', ['savannah', 'forest', 'arctic', 'mystic', 'genesis'], [256, 256], {
    prefix: 'land_',
  }),
  ...pictures('gems', ['common', 'rare', 'epic', 'legendary'], [512, 512], {
    prefix: 'gem_',
    stage: 'on demand',
  }),
  ...EMOTE_IDS.map((id): Asset => ({
    key: emoteKey(id),
    file: `emotes/${id}@2x.png`,
    kind: 'image',
    stage: 'on demand',
    width: 256,
    height: 256,
  })),
  {
    key: 'raid_tab',
    file: 'talents/raid/party.png',
    kind: 'image',
    stage: 'screens',
    width: 256,
    height: 256,
  },
  {
    key: 'talents_tree',
    file: 'talents/tree.png',
    kind: 'image',
    stage: 'on demand',
    width: 1160,
    height: 500,
  },
];
