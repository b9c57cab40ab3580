// What all monsters share: the weight of their contour, their eyes, their shadow, and the colours of a themed horde.
import { Art, curve, INK, mix, oval, type Poly } from '../../kit/ink.ts';
import type { Product } from '../../product.ts';
import { figureBundle, type Figure, type Part } from '../../skeleton/figure.ts';
import { charred, kindled } from './ember.ts';
import { THEMES } from './themes.ts';

export interface Look {
  /** The colour of hide, bark and goo; stolen things keep their own. */
  skin(colour: string): string;
  /** What pale wood is lightened with. */
  bleach: string;
  eye: string;
  /** What shows in the cracks of bark. */
  crack: string;
  /** What is added to the finished figure. */
  finish?(figure: Figure): Figure;
}
export const PLAIN: Look = {
  skin: (colour) => colour,
  bleach: '#FBEFD2',
  eye: '#F6E7A0',
  crack: INK,
};
export const LOOKS = {
  ember: {
    skin: charred,
    bleach: '#6A5E64',
    eye: '#FFD166',
    crack: '#FF9A3C',
    finish: kindled,
  },
  zek: {
    skin: (colour) => mix(colour, '#3E4560', 0.5),
    bleach: '#A9B2CC',
    eye: '#BFE4FF',
    crack: INK,
  },
} satisfies Record<string, Look>;

/** Contour for a figure shown at `scale`: always 2.1 px in a fight, so that small and large monsters match. */
export const contourFor = (scale: number): number => 2.1 / scale;

export function draw(paint: (a: Art) => void): Art {
  const art = new Art();
  paint(art);
  return art;
}

export const shadow = (x: number, wide: number, bone = 'shadow'): Part => ({
  slot: 'shadow',
  bone,
  art: draw((a) => a.fill(oval(x, 0, wide, wide * 0.085), '#241a3a', 0.3)),
});

export type Mood = 'open' | 'shut' | 'wide';
export interface EyeStyle {
  lid: string;
  white: string;
  line?: number;
  /** How far the lid hangs, 0 to 1, and its slant: plus lowers it toward the nose. */
  heavy?: number;
  slant?: number;
  pupil?: number;
}
/** An eyeball with a heavy lid that looks left. */
export function eyeball(a: Art, x: number, y: number, r: number, mood: Mood, style: EyeStyle): void {
  const { lid, white, line = 9, heavy = 0.42, slant = 0.12, pupil = 0.3 } = style;
  const ball = oval(x, y, r, r * 0.96, 10, 5);
  if (mood === 'shut') {
    a.form(ball, lid, { w: line, core: r * 0.2, rim: 0 });
    a.line(
      [
        [x - r * 0.86, y - r * 0.02],
        [x, y - r * 0.36],
        [x + r * 0.84, y - r * 0.02],
      ],
      line * 1.25,
      INK,
      0.4,
      0.4,
    );
    return;
  }
  const wide = mood === 'wide';
  const drop = wide ? -0.9 : 1 - heavy * 2;
  a.form(ball, white, {
    w: line,
    core: r * 0.16,
    rim: 0,
    inside: (a) => {
      const px = x - r * (wide ? 0.2 : 0.4);
      a.fill(oval(px, y - r * 0.08, r * pupil * (wide ? 0.7 : 1), r * pupil * (wide ? 0.8 : 1.2)), INK);
      a.fill(oval(px - r * 0.1, y + r * 0.08, r * 0.09, r * 0.1), '#FFFFFF');
      if (wide) return;
      const left = y + r * (drop - slant),
        mid = y + r * (drop + 0.06),
        right = y + r * (drop + slant);
      a.fill(
        curve([
          [x - r * 1.4, left],
          [x, mid],
          [x + r * 1.4, right],
          [x + r * 1.2, y + r * 1.5],
          [x - r * 1.2, y + r * 1.5],
        ]),
        lid,
      );
      a.line(
        [
          [x - r * 1.25, left],
          [x, mid],
          [x + r * 1.25, right],
        ],
        line * 1.1,
        INK,
        0.8,
        0.8,
      );
    },
  });
}

/** A row of teeth or claws: [x, y, height], tips up with a positive height. */
export function fangs(
  a: Art,
  list: readonly (readonly [number, number, number])[],
  line: number,
  colour = '#FFF7E4',
  wide = 0.42,
): void {
  for (const [x, y, high] of list) {
    const w = Math.abs(high) * wide;
    a.form(
      curve([
        [x - w, y - high * 0.15],
        [x - w * 0.2, y + high, 1],
        [x + w, y - high * 0.15],
      ]),
      colour,
      { w: line, core: Math.abs(high) * 0.16, rim: 0 },
    );
  }
}

/** A clean white highlight for wet and hard things: a bent stroke and a dot. */
export function wet(a: Art, stroke: Poly, dot?: readonly [number, number, number]): void {
  a.fill(stroke, '#FFFFFF', 0.9);
  if (dot) a.fill(oval(dot[0], dot[1], dot[2] * 1.4, dot[2], 14), '#FFFFFF', 0.9);
}

export function dressed(make: (look: Look) => Figure, look: Look): Figure {
  const figure = make(look);
  return look.finish?.(figure) ?? figure;
}

/** The files of some monsters, plain and in the colours of the themes that they are listed for. */
export function hordeProducts(monsters: Record<string, (look: Look) => Figure>): Product[] {
  return Object.entries(monsters).flatMap(([name, make]) => [
    figureBundle(`chimeras/${name}`, () => make(PLAIN), name),
    ...(Object.keys(LOOKS) as (keyof typeof LOOKS)[])
      .filter((theme) => THEMES[theme].includes(name))
      .map((theme) =>
        figureBundle(`chimeras/${theme}-${name}`, () => dressed(make, LOOKS[theme]), `${theme}-${name}`),
      ),
  ]);
}

/** The same picture moved, scaled and turned about its new place. */
export function placed(art: Art, dx: number, dy: number, scale = 1, turn = 0): Art {
  const moved = new Art();
  moved.svg = `<g transform="translate(${dx} ${-dy}) rotate(${-turn}) scale(${scale})">${art.svg}</g>`;
  const { x0, y0, x1, y1 } = art.box;
  const cos = Math.cos((turn * Math.PI) / 180) * scale,
    sin = Math.sin((turn * Math.PI) / 180) * scale;
  moved.grow(
    [
      [x0, y0],
      [x1, y0],
      [x0, y1],
      [x1, y1],
    ].map(([x, y]) => [x * cos - y * sin + dx, x * sin + y * cos + dy]),
  );
  return moved;
}
