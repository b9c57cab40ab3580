// Where things stand in the forge, in units of the design frame.
import { isSmallScreen } from '../../ui/screen/fit.ts';

/** On a phone letters are larger, so each thing says less or has more room. */
export const isTight = isSmallScreen();

export const tabRow = isTight ? { x: 1068, y: 40, w: 160 } : { x: 1088, y: 40, w: 140 };
/** The bar under the title, on both tabs, and the line that its words stand on. */
export const topBar = { x: 28, y: 76, w: 1224, h: 56, line: 104 } as const;
export const purseIcon = { x: 62, y: topBar.line } as const;

export const shelf = { x: 28, y: 148, w: 300, h: 548 } as const;
/** Two stones to a row; on a phone one. */
export const shelfCell = isTight
  ? { row: 1, w: 272, h: 98, pitchX: 280, pitchY: 108 }
  : { row: 2, w: 132, h: 98, pitchX: 140, pitchY: 108 };

export const stage = { x: 360, y: 148, w: 300, h: 548 } as const;
export const stageFigure = { x: 510, base: 564, scale: 0.86 } as const;

export const sheet = { x: 688, y: 148, w: 564, h: 456 } as const;
/** On a phone the rows take the place of their heading, too. */
export const partRow = isTight
  ? { x: 706, y: 165, w: 528, h: 100, pitch: 106 }
  : { x: 706, y: 200, w: 528, h: 88, pitch: 96 };
export const socketRow = { x: 706, y: 500, w: 528, h: 76 } as const;
export const actionRow = { y: 654, h: 62 } as const;

export const gemShelf = { x: 28, y: 148, w: 372, h: 548 } as const;
export const gemCard = { x: 416, y: 148, w: 300, h: 548 } as const;
const mintHeight = isTight ? 270 : 330;
export const gemMint = { x: 732, y: 148, w: 520, h: mintHeight } as const;
export const gemFaucet = { x: 732, y: 164 + mintHeight, w: 520, h: 532 - mintHeight } as const;

export const tones = { red: '#c23b2e', green: '#2f7d2a', paleRed: '#ff8a7a', cream: '#fff4dc' } as const;
