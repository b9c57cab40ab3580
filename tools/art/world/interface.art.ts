// Frames, buttons, cursors, coins and signs of the interface, and the game's name.
import type { Picture } from '../product.ts';
import { sharedIcon } from './icons/shared.ts';
import type { Pic } from './props.ts';
import * as token from './tokens.ts';
import * as ui from './ui.ts';

const png = (file: string, width: number, height: number, draw: () => Pic): Picture => ({
  file: `${file}.png`,
  width,
  height,
  raster: 'resvg',
  draw: () => draw()[0],
});

export const products: Picture[] = [
  png('logo', 1040, 576, ui.logo),
  png('zek', 128, 128, token.zek),
  png('qud', 128, 128, token.qud),
  png('ui/play-button', 1020, 360, () => token.playButton('PLAY')),
  png('ui/play-button-es', 1020, 360, () => token.playButton('JUGAR')),
  png('ui/cursor', 32, 32, token.cursor),
  png('ui/cursor-over', 32, 32, token.cursorOver),
  png('ui/frame/bar_frame', 1520, 350, ui.barFrame),
  png('ui/frame/modal_thin', 294, 294, ui.panel),
  png('ui/frame/modal_dark', 294, 294, () => ui.panel(true)),
  png('ui/frame/nav_plank', 400, 220, ui.plank),
  png('ui/icon-emote@2x', 128, 128, token.emoteTab),
  png('ui/icon-souls@2x', 128, 128, token.soulTab),
  png('ui/icon-items@2x', 128, 128, () => [sharedIcon('backpack'), 256, 256]),

  png('ui/results/plinth', 510, 250, token.plinth),
  ...Object.keys(token.PARTS).map((part) => png(`ui/parts/${part}`, 128, 128, () => token.partSign(part))),
];
