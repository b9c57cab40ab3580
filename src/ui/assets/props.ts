// What stands on the grounds: stumps, the crystal, bushes, lights, things to pick up.
import { pictures, type Asset } from './types.ts';

/**
 * Width, then height, in pixels. `pictures` copies both into each row, and `skinned` reads them
 * back from there.
 */
type Size = readonly [number, number];
/**
 * `queueFight` asks for these rows together with the square's. `crystal` takes its `add` in this
 * shape, so its caller chooses the stage for the gem and its splinters alike.
 */
const props = (size: Size, ...names: string[]): Asset[] => pictures('props', names, size, { stage: 'fight' });
const onSquare = (size: Size, ...names: string[]): Asset[] =>
  pictures('props', names, size, { stage: 'square' });
/**
 * No stage is given, so these rows take the default of `pictures`, `screens`; changing that
 * default would move them.
 */
const onScreens = (size: Size, ...names: string[]): Asset[] => pictures('props', names, size);
/** Of other grounds and skins: whoever shows them asks for them. */
const later = (size: Size, ...names: string[]): Asset[] =>
  pictures('props', names, size, { stage: 'on demand' });
/**
 * The ending also sets the kind: `tomb` becomes `props/tomb.svg` of kind `svg`, which
 * `queueAssets` hands to `loader.svg` at scale 1.
 */
const vectors = (size: Size, ...names: string[]): Asset[] =>
  pictures('props', names, size, { ending: 'svg', stage: 'fight' });

/** A crystal and the five splinters that circle it. */
const crystal = (set: string, add: typeof props): Asset[] => [
  ...add([640, 960], `${set}_gem`),
  ...add([150, 230], `${set}_shard_1`),
  ...add([132, 200], `${set}_shard_2`),
  ...add([126, 184], `${set}_shard_3`),
  ...add([104, 168], `${set}_shard_4`),
  ...add([112, 148], `${set}_shard_5`),
];

/**
 * A key here is the bare name, and `skinned` finds rows by it, so a renamed row must be renamed in
 * the skin lists too. Each colour adds six rows, such as `crystal_red_gem`.
 */
const plainProps: Asset[] = [
  ...onSquare([720, 592], 'stand_stump'),
  ...later([720, 592], 'stand_stone', 'stand_ice', 'stand_bone', 'stand_moss', 'stand_cave', 'hollow_stump'),
  ...onSquare([628, 306], 'grove_dais'),
  ...props([2560, 180], 'grove_fore'),
  ...props([320, 270], 'grove_berry_c'),
  ...props([210, 130], 'grove_leaf_a'),
  ...onScreens([450, 420], 'bush_a'),
  ...later([1119, 700], 'cottage_5'),
  ...later([1012, 700], 'cottage_6'),
  ...later([526, 470], 'cottage_7'),
  ...later([120, 160], 'torch_tripod'),
  ...later([84, 186], 'torch_stake'),
  ...onSquare([380, 430], 'sign_road'),
  ...onSquare([330, 400], 'sign_board'),
  ...later([150, 230], 'shard_carried'),
  ...later([360, 170], 'shard_basin'),
  ...later([102, 102], 'rally_flag'),
  ...props([108, 108], 'soul_jar'),
  ...onScreens([40, 48], 'drop_rune'),
  ...onScreens([48, 40], 'drop_candy'),
  ...vectors([172, 200], 'tomb'),
  ...vectors([145, 145], 'present'),
  ...onScreens([300, 300], 'totem_a'),
  ...vectors([66, 66], 'drop_shard', 'drop_dew'),
  ...crystal('crystal', onSquare),
  ...['red', 'orange', 'blue', 'green', 'hollow', 'purple'].flatMap((colour) =>
    crystal(`crystal_${colour}`, later),
  ),
];

/** The same props as a skin of the village shows them, each as large as the plain one. */
const skinned = (skin: string, ...names: string[]): Asset[] =>
  plainProps
    .filter(({ key }) => names.includes(key))
    .flatMap(({ key, width = 0, height = 0 }) => later([width, height], `${key}_${skin}`));

/**
 * Each name must be a key of `plainProps`: `skinned` filters by it, so a misspelt one drops out
 * without an error.
 */
const inEverySkin = [
  ...['stump', 'stone', 'ice', 'bone', 'moss'].map((kind) => `stand_${kind}`),
  'hollow_stump',
  'grove_dais',
  'sign_road',
  'sign_board',
];

/**
 * Skinned rows are `on demand` whatever the plain one's stage: `stand_stump` comes with the
 * square, `stand_stump_winter` does not. `hollow_fore` is listed under two keys with one file, so
 * that `grove_fore_moonlit` exists although `grove_fore` is not among the moonlit names.
 */
export const propAssets: Asset[] = [
  ...plainProps,
  ...skinned('moonlit', ...inEverySkin),
  ...skinned('winter', ...inEverySkin, 'grove_fore', 'grove_berry_c', 'grove_leaf_a', 'bush_a'),
  ...skinned('winter', 'cottage_5', 'cottage_6', 'cottage_7'),
  ...later([2560, 180], 'hollow_fore').flatMap((fore) => [fore, { ...fore, key: 'grove_fore_moonlit' }]),
  ...later([720, 592], 'hollow_stump_night'),
  ...later([320, 270], 'hollow_bush'),
  ...later([260, 150], 'hollow_cloud'),
  ...later([180, 168], 'jack_2'),
  ...later([120, 112], 'jack_4'),
  ...onSquare([360, 336], 'event_pumpkin'),
];
