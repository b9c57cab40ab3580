// The one list of everything that the game loads is made of these rows.

export type AssetKind = 'image' | 'svg' | 'sheet' | 'sound' | 'json' | 'text' | 'binary';

/**
 * When a file is fetched. `splash` is there before anything else shows; `pictures` (the gate's) and `sounds` fill
 * the loading bar; `square` arrives while the player stands at the gate, the next three while they look about the square:
 * `fight` is what a fight shows when it opens, `screens` what all other screens and a fight's panels show, and `effects`
 * what creatures, monsters and spells do. No scene waits for `effects` or, at the very end, `music`; `on demand` is
 * loaded by the scene that shows it.
 */
export type Stage =
  | 'splash'
  | 'pictures'
  | 'sounds'
  | 'square'
  | 'fight'
  | 'screens'
  | 'effects'
  | 'music'
  | 'on demand';

export interface Asset {
  /** Name in the framework's texture or sound cache. */
  key: string;
  /** Path below /assets. */
  file: string;
  kind: AssetKind;
  stage: Stage;
  /** Pixels; pictures only. */
  width?: number;
  height?: number;
  /** Width and height of one picture of a sheet. */
  frame?: readonly [number, number];
}

type Names = readonly string[];

/** Pictures of one size in one folder, each under its own name as key; `prefix` goes before the key, not before the file. */
export function pictures(
  folder: string,
  names: Names,
  [width, height]: readonly [number, number],
  { prefix = '', ending = 'png', stage = 'screens' as Stage } = {},
): Asset[] {
  const at = folder === '' ? '' : `${folder}/`;
  const kind = ending === 'svg' ? 'svg' : 'image';
  return names.map((name) => ({
    key: `${prefix}${name}`,
    file: `${at}${name}.${ending}`,
    kind,
    stage,
    width,
    height,
  }));
}
