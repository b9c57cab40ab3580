// Full-screen pictures: the grounds of the fights and the backdrops of the menus.
import { pictures, type Asset } from './types.ts';

const large = { ending: 'jpg', stage: 'on demand' } as const;

export const groundAssets: Asset[] = [
  ...pictures('', ['grove_bg'], [2560, 1440], { ending: 'jpg', stage: 'splash' }),
  ...pictures('', ['coliseum_bg', 'stop_summit'], [2560, 1430], large),
  ...pictures(
    '',
    ['earth_road', 'earth_night', 'pond_road', 'ruins_road', 'pass_road', 'peak_road', 'den_road'],
    [2560, 1440],
    large,
  ),
  ...pictures('', ['arena_bg'], [1588, 991], large),
  ...pictures('', ['map_veldra'], [1920, 1080], large),
  ...pictures('', ['stop_mountain_pass'], [1280, 720], large),
  ...pictures('', ['splash_a'], [1280, 720]),
  ...pictures(
    '',
    ['intro_square', 'intro_treeline', 'intro_omen', 'intro_crossroads', 'intro_forest'],
    [1280, 720],
    { stage: 'on demand' },
  ),
];
