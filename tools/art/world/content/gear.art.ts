// Runes and charms: the stone or the pendant shows by its outline which class it suits.
import { GOLD, bar, big, both, crease, hard, icons, mid, round, soft, tiny } from '../icons/kit.ts';
import { clip, fill, join, light, minus, turn, type Drawing, type Loop } from '../../kit/shapes.ts';
import { classColours, classSigns, classes, place, relief, type Class } from './signs.ts';

type Suit = Exclude<Class, 'mech' | 'dawn' | 'dusk'> | 'neutral';

const stones: Record<Suit, Loop> = {
  beast: hard('40 66, 74 18, 100 42, 156 42, 182 18, 216 66, 222 176, 180 238, 76 238, 34 176', 16, 1),
  bird: hard('128 10, 206 58, 226 140, 176 236, 80 236, 30 140, 50 58', 15, 4),
  aquatic: soft('128 10, 190 44, 232 112, 214 192, 128 244, 42 192, 24 112, 66 44'),
  bug: hard('74 20, 182 20, 236 128, 182 238, 74 238, 20 128', 14, 2),
  plant: soft('128 8 0, 204 64, 226 146, 186 222, 128 246 0, 70 222, 30 146, 52 64'),
  reptile: hard('52 28, 128 12, 204 28, 230 96, 196 152, 208 214, 128 246, 48 214, 60 152, 26 96', 12, 2),
  neutral: hard('62 20, 194 20, 216 52, 212 224, 188 242, 68 242, 44 224, 40 52', 17, 2),
};

function rune(d: Drawing, suit: Suit): void {
  const colour = classColours[suit];
  const stone = stones[suit];
  d.part(stone, '#a39cb2', big);
  const face = place([stone], 128, 130, 0.78)[0];
  d.part(face, colour, { shadeBy: [-7, -8], lightBy: [0, 0], line: 3.4 });
  d.mark(
    clip(face, fill(bar('20 60, 130 -10', 26), light(colour, 0.6), 0.55)) +
      relief(place(classSigns[suit](), 128, 130, 0.72), colour) +
      crease('#a39cb2', '58 214, 70 206, 74 226', 5),
  );
}

/** What hangs on the cord. */
const pendants: Record<Suit, Loop> = {
  beast: soft('62 122, 128 98, 194 122, 186 168, 160 208, 128 250 0, 96 208, 70 168'),
  bird: soft('128 92 0, 186 122, 200 172, 166 226, 128 244, 90 226, 56 172, 70 122'),
  aquatic: join(
    soft('128 96, 180 110, 214 156, 200 206 0, 164 236, 128 246, 92 236, 56 206 0, 42 156, 76 110'),
  )[0],
  bug: hard('90 96, 166 96, 212 170, 166 246, 90 246, 44 170', 12, 2),
  plant: soft('128 88 0, 190 138, 204 190, 172 234, 128 244, 84 234, 52 190, 66 138'),
  reptile: hard('128 88, 204 136, 190 212, 128 250, 66 212, 52 136', 10, 1),
  neutral: round(128, 170, 78),
};

function charm(d: Drawing, suit: Suit): void {
  const colour = classColours[suit];
  d.part(
    minus(
      soft('128 4, 190 20, 210 58, 178 98, 128 116, 78 98, 46 58, 66 20'),
      soft('128 18, 180 32, 196 58, 168 88, 128 102, 88 88, 60 58, 76 32'),
    ),
    '#a8713f',
    tiny,
  );
  for (const side of both(round(58, 72, 15))) d.part(side, colour, tiny);
  d.part(pendants[suit], GOLD, big);
  const face = place([pendants[suit]], 128, 137, 0.8)[0];
  d.part(face, colour, { shadeBy: [-5, -6], lightBy: [0, 0], line: 3 });
  d.mark(relief(place(classSigns[suit](), 128, 174, 0.6), colour, '#fffaf0', 4));
  d.part(hard('112 80, 144 80, 146 108, 110 108', 8), GOLD, tiny);
}

const suits: readonly Suit[] = [...(classes as readonly Suit[]), 'neutral'];

export const products = icons(
  {
    ...Object.fromEntries(suits.map((suit) => [`rune_${suit}`, (d: Drawing) => rune(d, suit)])),
    ...Object.fromEntries(suits.map((suit) => [`charm_${suit}`, (d: Drawing) => charm(d, suit)])),
    rune_hunter(d) {
      for (const horn of both(soft('66 84, 28 66, 18 28, 34 8 0, 48 36, 84 52')))
        d.part(horn, '#f2dcae', mid);
      const stone = hard('74 36, 182 36, 222 84, 214 186, 128 246, 42 186, 34 84', 15, 2);
      d.part(stone, '#7a6f92', big);
      const face = place([stone], 128, 134, 0.76)[0];
      d.part(face, '#c4434a', { shadeBy: [-6, -7], lightBy: [0, 0], line: 3.4 });
      const ring = minus(round(128, 132, 50), round(128, 132, 37));
      d.mark(
        relief(
          join(
            ring,
            round(128, 132, 14),
            ...[0, 90, 180, 270].map((deg) => turn(bar('128 68, 128 102', 11), deg, 128, 132)),
          ),
          '#c4434a',
        ),
      );
    },
  },
  'equipment',
);
