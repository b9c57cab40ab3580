// Icons of what lives in the game, made of the figures themselves.
import { PLAIN } from '../../figures/monsters/kit.ts';
import { aquaSlime, forestSlimeFlower, slime } from '../../figures/monsters/slimes.ts';
import { totemPart } from '../../figures/monsters/totem.ts';
import { pts, sheet } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
import { monster, ombrel } from '../actors.ts';
import { EYE, MOUTH, eyes, mime, portrait, thing } from '../emotes/mime.ts';
import { at } from '../scene.ts';
import { arrowShape, bar, hard, heartShape, starShape } from './kit.ts';

const icon = (name: string, draw: () => string) => portrait(`icons/${name}.png`, draw);
const glad = eyes(EYE.glad) + MOUTH.laugh;
const awake = eyes(EYE.open) + MOUTH.smile;
const heart = (x: number, y: number, size: number, degrees = 0) =>
  thing(heartShape(x, y, size, degrees), '#f0485f');

const threeSlimes = () =>
  monster(aquaSlime(PLAIN), -230, -280, 440) +
  monster(forestSlimeFlower(PLAIN), 240, -270, 470) +
  monster(slime(PLAIN), 0, 60, 500);
const hurrying = (make: typeof slime) =>
  ['260 -470, 500 -490', '330 -330, 560 -340', '360 -190, 520 -190']
    .map((dash) => thing(bar(dash, 44), '#ffd56a'))
    .join('') + `<g transform="skewX(12)">${monster(make(PLAIN), 0, 0, 620)}</g>`;

const logs = () => [
  totemPart('base', 'beast', 'rare'),
  totemPart('mid', 'plant', 'rare'),
  totemPart('head', 'bird', 'rare'),
];
/** Stouter than it stands on the field, to fill its square. */
const totem = () => `<g transform="scale(1.3 1)">${logs().join('')}</g>`;
/** A log moved aside and turned about its own middle, which is `height` above the ground. */
const tumbling = (log: string, height: number, aside: number, down: number, degrees: number) =>
  `<g transform="translate(${aside} ${down}) rotate(${degrees} 0 ${-height})">${log}</g>`;

export const products: Picture[] = [
  icon('ombrel', () => mime({ coat: 'bird-03', face: awake })),
  icon('body-curly', () => mime({ coat: 'plant-01', body: 'curly', face: awake })),
  icon('body-sumo', () => mime({ coat: 'beast-02', body: 'sumo', face: eyes(EYE.lidded) + MOUTH.smile })),
  icon(
    'friends',
    () =>
      at(210, -150, mime({ coat: 'aquatic-00', face: awake, lean: -6 }), 0.86) +
      at(-230, 60, mime({ coat: 'bird-03', face: glad, lean: -6 }), 0.86, true) +
      heart(-250, -640, 120, -12),
  ),
  icon('slimes', threeSlimes),
  icon(
    'slime-love',
    () => monster(slime(PLAIN), 0, 0, 620) + heart(290, -600, 140, 16) + heart(-330, -620, 84, -16),
  ),
  icon('slime-stampede', () => hurrying(slime)),
  portrait(
    'talents/raid/party.png',
    () =>
      thing(bar('330 -300, 350 -860', 34), '#b5794a') +
      thing(hard('366 -850, 600 -770, 360 -660', 14), '#e2504f') +
      threeSlimes(),
  ),
  portrait('talents/raid/swift.png', () => hurrying(aquaSlime)),
  icon('totem', totem),
  icon('totem-rise', () => totem() + thing(arrowShape(510, -560, 230), '#6cc94f')),
  icon('totem-break', () => {
    const [base, middle, head] = logs();
    return (
      tumbling(base, 200, -60, 0, -5) +
      tumbling(middle, 520, 290, 50, 28) +
      tumbling(head, 850, -200, 150, -24) +
      pts('260 -850 90, 380 -130 70')
        .map(([x, y, size]) => thing(starShape(x, y, size, x, 0.5, 4), '#ffd56a'))
        .join('')
    );
  }),
  portrait('ui/icon-totems@2x.png', totem, 128),
  {
    file: 'props/totem_a.png',
    width: 300,
    height: 300,
    draw: () => sheet(300, 300, at(150, 290, totem(), 0.25)),
  },
  portrait('ui/home/icon_watch.png', () =>
    ombrel('crumb', 0, 0, 1, { facing: 'right' }).replace(/<ellipse[^>]*241a3a[^>]*>/, ''),
  ),
];
