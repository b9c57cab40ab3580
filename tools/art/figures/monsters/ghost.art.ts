import { figureBundle } from '../../skeleton/figure.ts';
import { ghost } from './ghost.ts';

export const monsters = { ghost };
export const products = [figureBundle('fx/ghost', ghost, 'ghost', true)];
