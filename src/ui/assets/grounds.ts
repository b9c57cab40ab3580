// Full-screen pictures: the grounds of the fights and the backdrops of the menus.
import { pictures, type Asset } from './types.ts';

/**
 * The const assertion keeps both values as literal types instead of widening them to string.
 */
const large = { ending: 'jpg', stage: 'on demand' } as const;

const painted = { ending: 'webp', stage: 'on demand' } as const;

/**
 * Sizes must equal the files' real pixels, hence 1430 rather than 1440 for coliseum_bg and
 * stop_summit. The two moonlit keys borrow the village_halloween picture: its single entry is
 * taken from the list and its key replaced, which works only because key comes after the spread.
 */
export const groundAssets: Asset[] = [
  ...pictures('', ['grove_bg'], [2560, 1440], { ending: 'webp', stage: 'splash' }),
  ...pictures('', ['grove_bg_winter', 'village_halloween'], [2560, 1440], painted),
  ...['grove_bg_moonlit', 'splash_a_moonlit'].map((key) => ({
    ...pictures('', ['village_halloween'], [2560, 1440], painted)[0]!,
    key,
  })),
  ...pictures('', ['coliseum_bg', 'stop_summit'], [2560, 1430], large),
  ...pictures(
    '',
    ['earth_road', 'earth_night', 'pond_road', 'ruins_road', 'pass_road', 'peak_road', 'den_road'],
    [2560, 1440],
    large,
  ),
  ...pictures('', ['arena_bg', 'arena_bg_winter'], [1588, 991], large),
  ...pictures('', ['map_veldra'], [1920, 1080], large),
  ...pictures('', ['stop_mountain_pass'], [1280, 720], large),
  ...pictures('props', ['splash_a_winter'], [1920, 1080], painted),
  ...pictures('', ['splash_a'], [1920, 1080], { ending: 'webp' }),
  ...pictures(
    '',
    ['splash_a_lost', 'intro_square', 'intro_treeline', 'intro_omen', 'intro_crossroads', 'intro_forest'],
    [1920, 1080],
    painted,
  ),
];
