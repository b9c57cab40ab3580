// What one village signals to another. Each emote has its own coat and its own outline.
import { UI, fill, grow, join, minus, pts, turn } from '../../kit/shapes.ts';
import {
  GOLD,
  bar,
  hard,
  heartShape,
  leafShape,
  round,
  soft,
  starShape,
  stick,
  white,
} from '../icons/kit.ts';
import { EYE, MOUTH, brows, eyes, gape, line, mime, portrait, thing, type Act } from './mime.ts';

const water = '#8fdcfb';
/**
 * The tip's base corners lie just inside the round, so the join gives a single loop and taking the
 * first one loses nothing. The tip ends two sizes above the middle, and the turn is about that
 * middle, so x and y place the round part.
 */
const drop = (x: number, y: number, size: number, degrees = 0) =>
  thing(
    turn(
      join(
        round(x, y, size),
        hard(
          `${x - size * 0.85} ${y - size * 0.5}, ${x} ${y - size * 2}, ${x + size * 0.85} ${y - size * 0.5}`,
          4,
        ),
      )[0],
      degrees,
      x,
      y,
    ),
    water,
  );
/**
 * Each entry is x, y and size. Stars with four rays are given 0.4 where the others get 0.52.
 */
const stars = (list: string, rays = 5) =>
  pts(list)
    .map(([x, y, size]) => thing(starShape(x, y, size, x, rays === 4 ? 0.4 : 0.52, rays), '#ffd24f'))
    .join('');
const dashes = (...lines: string[]) => lines.map((points) => thing(bar(points, 16), '#fff4dc')).join('');
/**
 * Size is half the letter's side and the bars are 0.62 of it thick: at 62 the Z is 124 wide with
 * bars of about 38. They are joined so that the ink runs round the whole letter and not across its
 * corners.
 */
const snore = (x: number, y: number, size: number) =>
  thing(
    join(
      ...[
        `${x - size} ${y - size}, ${x + size} ${y - size}`,
        `${x + size} ${y - size}, ${x - size} ${y + size}`,
        `${x - size} ${y + size}, ${x + size} ${y + size}`,
      ].map((points) => bar(points, size * 0.62)),
    ),
    '#dfe6ff',
  );
/**
 * The fourth round is wide and low and ties the three puffs together. It ends 0.62 of the size
 * below y, which is where a bolt or rain should begin.
 */
const cloud = (x: number, y: number, size: number, colour: string) =>
  thing(
    join(
      round(x, y - size * 0.3, size * 0.7),
      round(x - size * 0.75, y + size * 0.1, size * 0.5),
      round(x + size * 0.7, y + size * 0.1, size * 0.55),
      round(x, y + size * 0.2, size * 0.8, size * 0.42),
    ),
    colour,
  );
/**
 * Side is -1 for the left eye, which stays open; the right one is squeezed.
 */
const wink = (side: number) => (side < 0 ? EYE.open() : EYE.squeezed(side));

/**
 * Each key becomes a file name, and each act is a function so that its shapes are built only when
 * the picture is drawn. A coat must be a key in COLOURS and a body must have its entry in
 * BODY_ART, or mime throws.
 */
const ACTS: Record<string, () => Act> = {
  hi: () => ({
    coat: 'plant-01',
    lean: 9,
    face: eyes(EYE.glad) + MOUTH.laugh,
    paws: ['-190 110, -330 -90'],
    before: dashes('-420 -190, -448 -240', '-340 -220, -342 -280'),
  }),
  // Hand and thumb are joined so that no ink parts them; the two lines drawn afterwards mark the
  // fingers.
  nice: () => ({
    coat: 'plant-02',
    lean: -5,
    face: eyes(wink) + MOUTH.smile,
    before:
      thing(
        join(hard('196 50, 380 50, 376 226, 200 230', 54), stick('246 80, 236 -10, 262 -80', 84, 1, 0.9)),
        '#58c478',
      ) +
      line('312 112, 384 112', 14) +
      line('312 168, 382 168', 14) +
      stars('-250 -270 84', 4),
  }),
  // Two paws make mime leave out the front right leg; an act with one paw keeps all its standing
  // legs. The tongue's middle, 176, lies below the mouth's lowest point at 172, so only its upper
  // part shows.
  wow: () => ({
    coat: 'aquatic-01',
    stretch: 1.1,
    face:
      eyes(() => thing(starShape(0, -4, 66), '#ffd24f')) +
      gape('0 84, 34 104, 32 152, 0 172, -34 150, -34 104', 176),
    paws: ['250 220, 190 120', '-210 220, -180 120'],
    before: stars('-250 -290 66, 440 -270 80', 4),
  }),
  // The drops are turned 70 degrees opposite ways, so their tips point back to the face they fly
  // from.
  haha: () => ({
    coat: 'beast-01',
    lean: 24,
    face: eyes(EYE.squeezed) + gape('-88 62 0, 0 70, 84 60 0, 60 146, -2 178, -62 146', 176),
    paws: ['330 150, 190 200'],
    before: drop(-250, 10, 36, 70) + drop(236, -10, 36, -70),
  }),
  oops: () => ({
    coat: 'beast-02',
    lean: -9,
    stretch: 0.92,
    face: eyes(EYE.wide) + MOUTH.wobbly,
    paws: ['300 210, 130 170'],
    before: drop(330, -220, 70, 14),
  }),
  // The pole passes the raised paw's end at 400 40. What is in before is painted after the paws,
  // so the pole lies over the paw.
  gg: () => ({
    coat: 'reptile-00',
    lean: -7,
    face: eyes(EYE.glad) + MOUTH.smile,
    paws: ['290 170, 400 40'],
    before:
      thing(bar('410 90, 450 -420', 20), '#b5794a') +
      thing(
        soft('446 -410 0, 330 -440, 190 -410 0, 240 -340 0, 180 -270 0, 320 -290, 434 -250 0'),
        '#ffd24f',
      ) +
      fill(heartShape(340, -350, 44), '#e8505f'),
  }),
  // A negative slant lifts the inner ends of the brows: with -14 they are at -84 and the outer
  // ends at -56.
  shrug: () => ({
    coat: 'mech-01',
    stretch: 0.92,
    lean: 4,
    face: eyes(EYE.lidded) + brows(-14) + line('-44 112, 44 96'),
    paws: ['340 130, 470 30', '-180 140, -300 40'],
  }),
  // Both pupils sit at 12 -16 whatever the side, so the eyes look the same way, up toward the
  // question mark.
  think: () => ({
    coat: 'aquatic-04',
    lean: -8,
    face:
      eyes(
        () =>
          fill(round(0, 0, 52, 56), UI.ink) +
          fill(round(0, 0, 40, 44), white) +
          fill(round(12, -16, 26), UI.ink),
      ) + line('-50 104, 10 98'),
    paws: ['260 240, 90 180'],
    before:
      thing(stick('330 -330, 370 -400, 450 -396, 466 -320, 404 -260, 400 -216', 50, 0.9, 0.9), '#fff4dc') +
      thing(round(398, -136, 28), '#fff4dc'),
  }),
  // The ribbon goes first, as the star must cover its lower end.
  salute: () => ({
    coat: 'beast-04',
    stretch: 1.12,
    face: eyes(EYE.open) + brows(12) + MOUTH.smile,
    paws: ['360 60, 200 -80'],
    before: thing(hard('170 130, 236 130, 222 190, 184 190', 4), '#e25b5b') + stars('203 216 52'),
  }),
  sleep: () => ({
    coat: 'reptile-02',
    body: 'sumo',
    stretch: 0.9,
    face: eyes(EYE.shut) + fill(round(0, 104, 20, 24), UI.ink),
    before: snore(250, -330, 40) + snore(410, -450, 62),
  }),
  heart: () => ({
    coat: 'bird-03',
    lean: -10,
    face: eyes(() => thing(heartShape(0, 0, 54), '#f0485f')) + MOUTH.laugh,
    before:
      thing(heartShape(380, -260, 130, 20), '#f0485f') + thing(heartShape(-220, -320, 62, -16), '#f0485f'),
  }),
  // The crown's foot at -250 is below the top of the brim at -320, so it sits on the head instead
  // of floating.
  crown: () => ({
    coat: 'reptile-03',
    lean: 7,
    face: eyes(EYE.lidded) + MOUTH.smile,
    before:
      thing(hard('-120 -250, -160 -460, -50 -380, 30 -500, 110 -380, 220 -460, 180 -250', 14, 4), GOLD) +
      thing(round(30, -320, 26), '#e25b5b'),
  }),
  // The brows are set at -44 instead of -70, which brings their inner ends down to -18, right over
  // the lidded eyes.
  angry: () => ({
    coat: 'aquatic-02',

    lean: -7,
    stretch: 0.94,
    face: eyes(EYE.lidded) + brows(26, -44) + MOUTH.frown,
    paws: ['280 170, 90 220'],
    before:
      cloud(330, -330, 120, '#6a6488') +
      thing(hard('330 -270, 290 -170, 330 -176, 306 -90, 390 -206, 346 -202, 380 -270', 4), '#ffd24f'),
  }),
  cry: () => ({
    coat: 'plant-03',
    lean: 8,
    face: eyes(EYE.squeezed) + gape('-56 150 0, -44 96, 0 76, 44 96, 56 150 0, 0 160', 176),
    before:
      thing(stick('-130 20, -250 10, -330 110, -350 280', 76, 0.4, 1, 0.9), water) +
      thing(stick('130 20, 270 0, 370 100, 400 250', 76, 0.4, 1, 0.9), water),
  }),
  // The flames go in behind, so legs and body are painted over them. The teeth are a white box in
  // a grown ink one, cut by three lines of its full height.
  rage: () => ({
    coat: 'bug-00',
    stretch: 1.04,
    face:
      eyes(EYE.wide) +
      brows(34, -56) +
      fill(grow(hard('-80 84, 80 84, 72 156, -72 156', 18), 13), UI.ink) +
      fill(hard('-80 84, 80 84, 72 156, -72 156', 18), white) +
      [-38, 0, 38].map((x) => line(`${x} 84, ${x} 156`, 11)).join(''),
    paws: ['330 130, 440 -10', '-190 130, -290 0'],
    behind: thing(
      soft(
        '-200 -160, -250 -340 0, -130 -300, -90 -470 0, 20 -380, 110 -540 0, 190 -380, 300 -460 0, 320 -300, 430 -330 0, 380 -140',
      ),
      '#ff9a30',
    ),
  }),
  // The hole is slightly smaller and 2 higher than the ring, so the band is 12 thick at the far
  // side and 16 at the near one.
  dizzy: () => ({
    coat: 'reptile-01',
    lean: -18,
    face:
      eyes(() => line('54 6, 30 48, -26 48, -52 0, -26 -48, 22 -44, 30 0, 2 18, -14 -2', 19)) + MOUTH.wobbly,
    before:
      thing(minus(round(60, -350, 280, 66), round(60, -352, 264, 52)), '#fff4dc') +
      stars('-190 -330 72, 110 -290 64, 320 -390 72'),
  }),
  // Both parts of the mark gain 17 of ink all round, so the space of about 44 between them shrinks
  // to some 10. The stretch of 1.16 also narrows the body to 0.93.
  alert: () => ({
    coat: 'aquatic-00',
    stretch: 1.16,
    lean: -6,
    face: eyes(EYE.wide) + fill(round(0, 120, 26, 32), UI.ink),
    before:
      thing(hard('450 -350, 590 -340, 530 -20, 470 -24', 26), '#e8504f') +
      thing(round(492, 70, 48), '#e8504f'),
  }),
  // The first drop is a tear under the left eye; the other two are rain and hang below the cloud.
  sad: () => ({
    coat: 'bird-00',
    body: 'wetdog',
    lean: -6,
    stretch: 0.84,
    face: eyes(EYE.open) + brows(-20, -76) + MOUTH.frown,
    before:
      drop(-104, 110, 26) + cloud(290, -330, 130, '#8c94b4') + drop(300, -150, 22) + drop(390, -110, 22),
  }),
  // Only the right eye has a brow, drawn as a line of its own because brows would make a pair.
  smug: () => ({
    coat: 'dusk-03',
    lean: 12,
    face: eyes(EYE.lidded) + line('40 -60, 84 -84, 134 -66', 22) + line('-40 104, 20 112, 74 70'),
    paws: ['300 200, 130 190'],
    before: stars('-250 -220 76', 4) + thing(leafShape(-110, 120, 54, -20), '#6ccf5a'),
  }),
  // A lean of 100 degrees about the feet lays the figure on its side, and whatever is placed about
  // the face turns with it. The halo is therefore drawn upright at the left, and ends up lying
  // flat above the body.
  rip: () => ({
    coat: 'mech-03',
    lean: 100,
    face:
      eyes(() => line('-36 -36, 36 36') + line('36 -36, -36 36')) +
      thing(hard('0 100, 52 100, 52 170, 0 170', 26), '#f5858f') +
      line('-56 100, 60 100'),
    before: thing(minus(round(-350, -30, 46, 150), round(-350, -30, 22, 118)), '#ffe07a'),
  }),
};

/**
 * The act is called inside the draw function, so listing the products builds no figure.
 */
export const products = Object.entries(ACTS).map(([name, act]) =>
  portrait(`emotes/${name}@2x.png`, () => mime(act())),
);
