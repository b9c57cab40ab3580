// Places in the design frame, and the colours of the tournament screen.
import { COLORS, PANEL } from '../../ui/theme.ts';

export const TOURNEY_PANEL = { x: 44, y: 150, w: 1192, h: 540 } as const;
export const noteLine = { x: 640, y: 707, w: 1150 } as const;
/** The wood of the panel's frame, which what scrolls has to stay off. */
export const panelEdge = 8;

export const inks = { gold: PANEL.gold, green: '#3f9a2f', red: '#b5392f', soft: PANEL.soft } as const;

/** The two sides of a series. */
export const sideLooks = [
  { letter: 'A', color: COLORS.blue },
  { letter: 'B', color: COLORS.pink },
] as const;
