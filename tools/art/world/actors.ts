// The game's own figures, set into a picture.
import { CAST, type Look } from '../figures/cast.ts';
import { posed } from '../figures/posed.ts';
import type { Figure } from '../skeleton/figure.ts';

export const LOOKS: Record<string, Look> = {
  ...CAST,
  wrench: {
    body: 'body-normal',
    colour: 'bug-02',
    eyes: 'bug-04',
    ears: 'bug-02',
    horn: 'bug-06',
    mouth: 'bug-08',
    back: 'bug-12',
    tail: 'bug-10',
  },
};

export interface Pose {
  clip?: string;
  time?: number;
  /** Figures are drawn facing left. */
  facing?: 'left' | 'right';
}

const placed = (drawing: string, x: number, y: number, scale: number, facing: Pose['facing']) =>
  `<g transform="translate(${x} ${y}) scale(${facing === 'right' ? -scale : scale} ${scale})">${drawing}</g>`;

/** Feet at (x, y); at scale 1 an Ombrel is about 750 high. */
export const ombrel = (
  name: string,
  x: number,
  y: number,
  scale: number,
  { clip, time, facing }: Pose = {},
): string => placed(posed(LOOKS[name], clip, time), x, y, scale, facing);

/** A monster at rest, without its shadow. */
export function monster(
  figure: Figure,
  x: number,
  y: number,
  height: number,
  facing?: Pose['facing'],
): string {
  const shown = figure.parts.filter(({ hidden, slot }) => !hidden && slot !== 'shadow');
  return placed(shown.map(({ art }) => art.svg).join(''), x, y, height / figure.high, facing);
}
