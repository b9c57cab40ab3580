// Effects, voices and music; `sfx_lengths` says how long each effect lasts.
import type { Asset } from './types.ts';

const classes = ['beast', 'bird', 'aquatic', 'bug', 'plant', 'reptile'];
const gestures = ['bite_attack', 'cast_attack', 'gore_attack', 'slash_attack', 'smash_attack', 'cast_hit'];

const sounds = (folder: string, names: readonly string[], stage: Asset['stage'] = 'sounds'): Asset[] =>
  names.map((key) => ({ key, file: `${folder}/${key}.ogg`, kind: 'sound', stage }));

export const soundAssets: Asset[] = [
  { key: 'sfx_lengths', file: 'sfx/manifest.json', kind: 'json', stage: 'pictures' },
  ...sounds('sfx', [
    ...classes.flatMap((cls) => gestures.map((gesture) => `${cls}_${gesture}`)),
    ...['buff', 'damage_boost', 'death_mark', 'debuff', 'heal'],
  ]),
  ...sounds('voices', ['place-1', 'place-2', 'move-1', 'sell-1']),
  ...sounds('music', ['home', 'pve_1', 'pve_2', 'pve_3', 'boss']),
];
