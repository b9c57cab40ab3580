// The five pictures of the story's beginning, with those who speak in them.
import { PLAIN } from '../../figures/monsters/kit.ts';
import { slime } from '../../figures/monsters/slimes.ts';
import { treant } from '../../figures/monsters/treants.ts';
import { werewolf } from '../../figures/monsters/werewolf.ts';
import { grayWolf } from '../../figures/monsters/wolves.ts';
import type { Picture } from '../../product.ts';
import { monster, ombrel } from '../actors.ts';
import { shard, STONES } from '../crystals.ts';
import { hazed } from '../ground.ts';
import { eyes, halo, set } from '../scene.ts';
import { crossroads, omen } from './hills.ts';
import { backdrop } from './view.ts';
import { square } from './village.ts';
import { forest, treeline, watchers } from './wood.ts';

const right = { facing: 'right' } as const;

/** Brisket, with his piece of the crystal afloat before him. */
const pilgrim = (x: number, y: number, k: number) =>
  halo(x + 480 * k, y - 520 * k, 620 * k, '#bcd8ff', 0.8) +
  ombrel('brisket', x, y, k, right) +
  set(shard(STONES.crystal, 1), x + 500 * k, y - 370 * k, 200 * k);

const theWatch = () =>
  ombrel('gale', 880, 620, 0.2, right) +
  ombrel('sizzle', 1690, 620, 0.2) +
  ombrel('trickle', 690, 710, 0.23, right) +
  ombrel('rumble', 1900, 720, 0.23) +
  ombrel('fernanda', 560, 850, 0.27, right) +
  ombrel('squelch', 2060, 860, 0.27, { clip: 'battle/get-buff', time: 0.35 }) +
  ombrel('brisket', 900, 860, 0.3, right) +
  ombrel('shaman', 1690, 870, 0.3);

function hingeFound() {
  const figure = werewolf(PLAIN),
    wolf = monster(figure, 0, 0, 400),
    glare = monster(
      { ...figure, parts: figure.parts.filter(({ slot }) => slot.includes('eye')) },
      1450,
      540,
      400,
    ),
    lurker = `<g transform="translate(1450 540)">${hazed(wolf, '#52707c', 0.93)}</g>`,
    shadow = `<g transform="matrix(1.15 0 0.2 -1.1 1450 520)">${hazed(wolf, '#1c3450', 1)}</g>`;
  return {
    ...treeline(lurker, shadow),
    cast:
      glare +
      ombrel('brisket', 840, 850, 0.34, right) +
      ombrel('wrench', 1800, 860, 0.31) +
      ombrel('shaman', 540, 770, 0.28, right),
  };
}

function firstBend() {
  const lurkers =
    monster(treant(PLAIN), 800, 620, 330, 'right') +
    monster(grayWolf(PLAIN), 1900, 600, 190) +
    monster(slime(PLAIN), 1620, 530, 100);
  const colours = ['#ffd35e', '#ffb04a', '#9df0c0'];
  return {
    ...forest(hazed(lurkers, '#12283a', 0.66)),
    cast:
      watchers.map(([x, y, size], i) => eyes(x, y, size, colours[i % 3], 0.3)).join('') +
      hazed(pilgrim(1240, 850, 0.32), '#1c4450', 0.08),
  };
}

export const products: Picture[] = [
  backdrop('intro_square', () => ({ ...square(), cast: theWatch() })),
  backdrop('intro_treeline', hingeFound),
  backdrop('intro_omen', () => ({
    ...omen(),
    cast: hazed(ombrel('shaman', 1270, 800, 0.36, right), '#3a2c68', 0.26),
  })),
  backdrop('intro_crossroads', async () => ({
    ...(await crossroads()),
    cast: ombrel('wrench', 560, 860, 0.27, right) + pilgrim(1270, 870, 0.36),
  })),
  backdrop('intro_forest', firstBend),
];
