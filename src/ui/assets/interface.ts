// Frames, buttons, coins and signs of the interface. The cursors are the browser's to fetch.
import { pictures, type Asset, type Stage } from './types.ts';

/**
 * For pictures whose key and path follow no common pattern. Width and height must be the file's
 * real pixels, since the manifest's test measures them.
 */
const picture = (
  key: string,
  file: string,
  width: number,
  height: number,
  stage: Stage = 'screens',
): Asset => ({
  key,
  file,
  kind: 'image',
  stage,
  width,
  height,
});

export const interfaceAssets: Asset[] = [
  picture('logo', 'logo.png', 1040, 576, 'splash'),
  picture('play_button', 'ui/play-button.png', 1020, 360, 'splash'),
  picture('play_button_es', 'ui/play-button-es.png', 1020, 360, 'on demand'),
  picture('ui_bar_frame', 'ui/frame/bar_frame.png', 1520, 350, 'splash'),
  picture('ui_frame_modal', 'ui/frame/modal_thin.png', 294, 294, 'pictures'),
  picture('ui_frame_dark', 'ui/frame/modal_dark.png', 294, 294, 'pictures'),
  picture('ui_nav_plank', 'ui/frame/nav_plank.png', 400, 220, 'pictures'),
  picture('icon_emote', 'ui/icon-emote@2x.png', 128, 128, 'fight'),
  ...['souls', 'items', 'totems'].map((name) => picture(`icon_${name}`, `ui/icon-${name}@2x.png`, 128, 128)),
  ...pictures('ui/parts', ['eyes', 'ears', 'horn', 'mouth', 'back', 'tail', 'body'], [128, 128], {
    prefix: 'part_icon_',
  }),
  picture('ui_results_plinth', 'ui/results/plinth.png', 510, 250),
  picture('zek_coin', 'zek.png', 128, 128, 'pictures'),
  picture('qud_coin', 'qud.png', 128, 128),
];

/**
 * Size comes first because a call covers names of one size; a sign of another height needs a call
 * of its own. Keys begin with home_, and the stage is 'square' unless given. The winter and
 * moonlit daises measure 1100 by 457 like the plain one but are 'on demand', so assetsOf('square')
 * leaves them out.
 */
const home = (width: number, height: number, names: string[], stage: Stage = 'square'): Asset[] =>
  pictures('ui/home', names, [width, height], { prefix: 'home_', stage });

/** The village square's woodwork and dais; a skin's dais is asked for by whoever wears it. */
export const homeAssets: Asset[] = [
  ...home(440, 126, ['plate_profile']),
  ...home(1212, 212, ['bar_play']),
  ...home(164, 196, ['medal_a', 'medal_b', 'medal_c', 'medal_gear']),
  ...home(520, 176, ['sign_leafy']),
  ...home(520, 204, ['sign_posts']),
  ...home(520, 140, ['sign_small']),
  ...home(520, 208, ['sign_arch']),
  ...home(520, 188, ['sign_long', 'panel_wide']),
  ...home(520, 164, ['sign_mid'], 'on demand'),
  ...home(520, 220, ['sign_arrow'], 'on demand'),
  ...home(256, 256, ['icon_watch', 'icon_guide', 'icon_talents', 'icon_leaderboard']),
  ...home(256, 256, ['icon_forge', 'icon_inventory', 'icon_shop', 'icon_road']),
  ...home(1100, 457, ['dais', 'dais_glow']),
  ...home(1100, 457, ['dais_winter', 'dais_moonlit', 'dais_glow_moonlit'], 'on demand'),
];
