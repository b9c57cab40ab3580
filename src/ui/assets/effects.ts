// The pictures of everything that flashes, burns and freezes. Their names stand with the effects themselves.
import {
  BOMB_SHEET,
  FX_FOLDERS,
  SHOT_FX_KEYS,
  skillFxKey,
  SPELL_ICONS,
  type SkillPicture,
} from '../../fx/tables.ts';
import type { Asset, Stage } from './types.ts';

/** Names that no effect shows and that have no picture. */
const unused = new Set(['fx_roots', 'fx_root_ring', 'fx_chill', 'fx_moonshard_pile', 'fx_frost_spark']);

/** Pictures whose size an effect counts with when it scales them. */
const sizes: Readonly<Record<string, readonly [number, number]>> = {
  fx_ice_shards: [263, 200],
  fx_dust: [289, 128],
  fx_claw: [256, 256],
};

/** On a fight's buttons and counters, and the shots, which lie on a sheet that is made when it opens. */
const atOpening = ['fx_moonshard', ...Object.values(SPELL_ICONS), ...SHOT_FX_KEYS];

/** The signs of elites and bosses stand on cards and pages, too. */
const onCards = /^(crest|buff)_/;

const stageOf = (folder: string, name: string): Stage => {
  if (folder === 'shots' || atOpening.includes(name)) return 'fight';
  return onCards.test(name) ? 'screens' : 'effects';
};

const picture = (key: string, folder: string, name = key): Asset => {
  const size = sizes[name];
  return {
    key,
    file: `${folder}/${name}.png`,
    kind: 'image',
    stage: stageOf(folder, name),
    ...(size && { width: size[0], height: size[1] }),
  };
};

export const effectAssets: Asset[] = [
  ...Object.entries(FX_FOLDERS).flatMap(([folder, names]) =>
    names
      .filter((name) => !unused.has(name))
      .map((name) =>
        picture(folder === 'skill' ? skillFxKey(name as SkillPicture) : name, `fx/${folder}`, name),
      ),
  ),
  ...['fang', 'feather', 'bubble', 'spit', 'seed', 'acid'].map((name) =>
    picture(`shot_${name}`, 'shots', name),
  ),
  {
    key: BOMB_SHEET,
    file: 'fx/bomb_sheet.png',
    kind: 'sheet',
    stage: 'screens',
    width: 512,
    height: 384,
    frame: [128, 128],
  },
];
