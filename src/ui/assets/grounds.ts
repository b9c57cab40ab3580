// Full-screen pictures: the grounds of the fights and the backdrops of the menus.
import { pictures, type Asset } from './types.ts';

export const groundAssets: Asset[] = [
  ...pictures('', ['grove_bg'], [2560, 1440], { ending: 'jpg', stage: 'splash' }),
  ...pictures('', ['coliseum_bg'], [2560, 1430], { ending: 'jpg', stage: 'on demand' }),
  ...pictures('', ['splash_a'], [1280, 720]),
  ...pictures(
    '',
    ['intro_square', 'intro_treeline', 'intro_omen', 'intro_crossroads', 'intro_forest'],
    [1280, 720],
    { stage: 'on demand' },
  ),
];
