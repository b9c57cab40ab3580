// Coats that genes or a season give in place of the plain one. They stand on the normal body, one of them on the fuzzy.
import { curve, edge, INK, leaf, mix, oval, type Art, type Pt } from '../../kit/ink.ts';
import { pts } from '../../kit/points.ts';
import { hollowRim } from '../hollow.ts';
import { paint, small, solid, star, strokes } from '../part-kit.ts';
import { coatForm, gore, knobs, rib, type BodyShape, type Coat, type Colours } from './kit.ts';
import { normal, PARASOL, roundBody } from './parasols.ts';
import { CAP, fuzzy, stalk } from './wraps.ts';

const MOONLIGHT = '#DCF1FF';

/** The panels have been mended so often that little of the coat is left. */
export const tessel: BodyShape = {
  ...normal,
  draw(a, c) {
    const patches = [mix(c.coat, '#3F5FA8', 0.35), mix(c.panel, '#FFF0B0', 0.6), c.coat];
    const [x, y] = PARASOL.crown;
    roundBody(a, c);
    coatForm(a, PARASOL, c, {
      pattern: (a) => {
        for (let i = 0; i < 5; i++)
          a.clip(gore(PARASOL, i), (a) =>
            [2, 0.8, 0.5].forEach((k, ring) => a.fill(oval(x, y, 420 * k, 230 * k), patches[(i + ring) % 3])),
          );
      },
      inside: (a) =>
        strokes(
          a,
          '-190,460 -176,490|-150,450 -138,480|10,440 12,472|50,442 46,474|190,462 174,490|224,478 206,504',
          9,
          INK,
        ),
    });
    knobs(a, PARASOL, patches[1]);
  },
};

const nightOf = (c: Colours): Colours => ({
  ...c,
  coat: mix(c.coat, '#2A2480', 0.72),
  panel: mix(c.coat, '#4A48D0', 0.45),
});

function stars(a: Art, places: string) {
  pts(places).forEach(([x, y], i) => paint(a, star(x, y, i % 2 ? 20 : 32, i % 2 ? 8 : 12), '#FFF3A6'));
}

/** Panels like the night sky, edged with moonlight. */
export const mysticNormal: BodyShape = {
  ...normal,
  draw(a, c) {
    roundBody(a, c);
    coatForm(a, PARASOL, nightOf(c), {
      inside: (a) => {
        a.line(hollowRim(PARASOL.tips, 0.15), 34, MOONLIGHT, 1, 1);
        stars(a, '-276,500 -130,510 14,500 150,460 270,410');
      },
    });
    knobs(a, PARASOL, '#FFF3A6');
  },
};

export const mysticFuzzy: BodyShape = {
  ...fuzzy,
  draw(a, c) {
    stalk(a, c);
    solid(a, CAP, nightOf(c).panel, {
      core: 20,
      rim: 16,
      light: MOONLIGHT,
      shade: nightOf(c).coat,
      inside: (a) => stars(a, '-250,540 -130,490 -20,570 90,480 210,530'),
    });
  },
};

/** Snow on the crown, and a hem that has frozen while it dripped. */
export const frosty: BodyShape = {
  ...normal,
  draw(a, c) {
    roundBody(a, c);
    for (const [x, y, long] of [
      [350, 310, 100],
      [250, 330, 76],
      [176, 370, 60],
      [108, 392, 84],
      [-300, 430, 56],
      [-366, 420, 100],
    ])
      small(a, leaf([x, y + 30], [x - 2, y - long], 38, 0, 0.3), '#E6F8FF', { w: 13 });
    coatForm(a, PARASOL, { ...c, coat: mix(c.coat, '#5FB4F0', 0.45) });
    const drift = edge(pts('290,500 170,506 20,520 -150,524 -318,534'), 6, 28, { seed: 4, vary: 0.4 });
    solid(a, curve([...pts('-240,600 -100,650 50,648 200,592'), ...drift]), '#FFFFFF', {
      w: 16,
      core: 16,
      rim: 0,
      shade: '#CFE2F8',
    });
  },
};

/** Woven straw with a ribbon, for the weather. */
export const summer: BodyShape = {
  ...normal,
  draw(a, c) {
    const ring = (share: number): Pt[] =>
      PARASOL.tips.map((_, i) => {
        const line = rib(PARASOL, i);
        return line[Math.round(share * (line.length - 1))];
      });
    roundBody(a, c);
    coatForm(
      a,
      PARASOL,
      { ...c, coat: '#F2CE7E', panel: '#FBE6A8' },
      {
        inside: (a) => {
          for (const share of [0.2, 0.58]) a.line(ring(share), 8, INK, 0.8, 0.8, 0.4);
          a.line(ring(0.4), 62, INK, 1, 1).line(ring(0.4), 48, c.coat, 1, 1);
        },
      },
    );
    knobs(a, PARASOL, c.coat);
  },
};

const TORN: Coat = {
  ...PARASOL,
  hem: pts(
    '384,236! 330,290 306,318! 262,250! 226,320 196,358! 150,316! 120,380 96,414! 60,392! 10,436 -60,424! -130,450 -206,426! -270,440 -318,392! -336,424! -400,366!',
  ),
};

/** A torn hem, patched where it mattered, and will-o'-the-wisps at the ends of the ribs. */
export const nightmare: BodyShape = {
  ...normal,
  draw(a, c) {
    roundBody(a, c, TORN);
    coatForm(a, TORN, c, {
      inside: (a) => {
        small(a, '150,420! 232,400! 244,478! 166,496!', mix(c.coat, '#E0A24B', 0.6), { w: 8, core: 0 });
        strokes(a, '140,446 168,440|146,474 174,468|222,426 252,420|226,454 256,448');
      },
    });
    for (const [x, y] of pts('384,222 262,236 -400,352')) {
      a.glow(x, y, 54, '#C9F59A', 0.8);
      small(a, oval(x, y, 16, 16), '#EEFFC0', { w: 9, core: 0 });
    }
  },
};
