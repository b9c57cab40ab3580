// Frames, buttons, cursors and signs of the interface.
import type { Asset } from './types.ts';

export const interfaceAssets: Asset[] = [];
