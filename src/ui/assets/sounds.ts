// Effects, voices and music; `sfx_manifest` says how long each effect lasts.
import type { Asset } from './types.ts';

/**
 * Crossed with `gestures` these make 36 keys, from `fx_beast_bite_attack` to
 * `fx_reptile_cast_hit`.
 */
const classes = ['beast', 'bird', 'aquatic', 'bug', 'plant', 'reptile'];
const gestures = ['bite_attack', 'cast_attack', 'gore_attack', 'slash_attack', 'smash_attack', 'cast_hit'];

/**
 * The prefix goes into the key only: `place-1` becomes `voice_place-1`, read from
 * `voices/place-1.ogg`.
 */
const sounds = (prefix: string, folder: string, ...names: readonly string[]): Asset[] =>
  names.map((name) => ({
    key: `${prefix}_${name}`,
    file: `${folder}/${name}.ogg`,
    kind: 'sound',
    stage: 'sounds',
  }));

/**
 * Music is built like the rest and then moved to its own stage, which keeps it out of the loading
 * bar. `playMusic` builds the same `music_` keys.
 */
export const soundAssets: Asset[] = [
  { key: 'sfx_manifest', file: 'sfx/manifest.json', kind: 'json', stage: 'pictures' },
  ...classes.flatMap((cls) => sounds('fx', 'sfx', ...gestures.map((gesture) => `${cls}_${gesture}`))),
  ...sounds('fx', 'sfx', 'buff', 'damage_boost', 'death_mark', 'debuff', 'heal'),
  ...sounds('voice', 'voices', 'place-1', 'place-2', 'move-1', 'sell-1'),
  ...sounds('music', 'music', 'home', 'pve_1', 'pve_2', 'pve_3', 'boss').map((tune): Asset => ({
    ...tune,
    stage: 'music',
  })),
];
