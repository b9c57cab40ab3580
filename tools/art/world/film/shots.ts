// The film's four shots: the crystal hums, the forest hears it, the Watch holds the road, and all is well.
import { slime, forestSlimeFlower } from '../../figures/monsters/slimes.ts';
import { treant } from '../../figures/monsters/treants.ts';
import { werewolf } from '../../figures/monsters/werewolf.ts';
import { grayWolf } from '../../figures/monsters/wolves.ts';
import { clamp } from '../../kit/ink.ts';
import { blob, blur, cel, fill, join } from '../../kit/shapes.ts';
import { gem, shard, STONES } from '../crystals.ts';
import { DAY } from '../ground.ts';
import { grove, summer } from '../grove.ts';
import { twinkle } from '../icons/kit.ts';
import { dais } from '../props.ts';
import { eyes, halo, set, smooth } from '../scene.ts';
import { stump } from '../stands.ts';
import { develop, type View } from '../views/view.ts';
import { evening, square, village } from '../views/village.ts';
import { forest, hinge, watchers } from '../views/wood.ts';
import { drawnSprite, newFrame, ring, stamp, viewSprite, type Camera, type Frame } from './frame.ts';
import { castMonster, idle, ombrelAt } from './players.ts';

export interface Shot {
  seconds: number;
  /** Files of the game's effects, each with its moment in the shot and its volume. */
  sounds: [name: string, at: number, volume: number][];
  /** Paints what stands still; answers how to draw a moment. */
  stage(): Promise<(t: number) => Promise<Frame>>;
}

const scenery = async (view: View) => viewSprite(await develop(view, 1920));
/** From 0 at `from` to 1 after `seconds`. */
const since = (t: number, from: number, seconds: number) => clamp((t - from) / seconds);
/** Overshoots a little before it comes to rest at 1. */
const popped = (share: number) => 1 + 2.7 * (share - 1) ** 3 + 1.7 * (share - 1) ** 2;

/** A camera on its way; it never looks past the edge of the view. */
function moving(from: Camera, to: Camera, share: number, shake = 0): Camera {
  const between = (key: keyof Camera) => from[key] + (to[key] - from[key]) * smooth(0, 1, share),
    zoom = between('zoom'),
    inside = (at: number, size: number) => clamp(at, size / 2 / zoom + 3, size - size / 2 / zoom - 3);
  return { x: inside(between('x'), 2560), y: inside(between('y') + shake, 1440), zoom };
}
const tremor = (t: number, from: number, seconds: number, strength: number) =>
  t < from ? 0 : Math.sin((t - from) * 55) * strength * (1 - since(t, from, seconds));

function hum(frame: Frame, x: number, y: number, age: number): void {
  ring(frame, x, y, 120 + age * 760, age < 0 ? 0 : 0.75 * since(age, 0, 0.15) * (1 - since(age, 0, 1.7)));
}

const spark = () =>
  drawnSprite(blur(5, twinkle(0, 0, 30, '#ffe9a8')) + twinkle(0, 0, 26), [-44, -44, 44, 44]);

const crystalHums: Shot = {
  seconds: 3.1,
  sounds: [
    ['heal', 0.6, 0.5],
    ['heal', 1.9, 0.7],
  ],
  async stage() {
    const view = await scenery(village(evening)),
      firefly = await spark();
    return async (t) => {
      const frame = newFrame(
        moving({ x: 1280, y: 720, zoom: 1.02 }, { x: 1250, y: 900, zoom: 1.6 }, t / 3.6),
      );
      stamp(frame, view, 0, 0);
      stamp(frame, await ombrelAt('crumb', 0.2, idle, t), 780, 1120, { wide: -1 });
      stamp(frame, await ombrelAt('fernanda', 0.21, idle, t + 1), 1760, 1130);
      stamp(frame, await ombrelAt('brisket', 0.25, 'activity/sleep', t), 1060, 1240, { wide: -1 });
      for (let i = 0; i < 14; i++) {
        const life = (t * 0.3 + i * 0.37) % 1;
        stamp(frame, firefly, 1280 + Math.sin(i * 5 + t * 0.6) * 420, 1000 - life * 520, {
          wide: 0.5 * Math.sin(life * Math.PI),
        });
      }
      for (const from of [0.6, 1.9]) hum(frame, 1280, 720, t - from);
      return frame;
    };
  },
};

const forestHears: Shot = {
  seconds: 3,
  sounds: [
    ['death_mark', 0.5, 0.6],
    ['beast_bite_attack', 2.1, 1],
  ],
  async stage() {
    const view = await scenery(forest()),
      wolf = await castMonster(werewolf, 640),
      pairs = await Promise.all(
        ['#ffd35e', '#ffb04a', '#9df0c0'].map((colour) =>
          drawnSprite(eyes(0, 0, 20, colour, 0.3), [-100, -100, 100, 100]),
        ),
      );
    return async (t) => {
      const camera = moving(
          { x: 1300, y: 720, zoom: 1.04 },
          { x: 1300, y: 640, zoom: 1.34 },
          t / 3,
          tremor(t, 2.25, 0.6, 9),
        ),
        frame = newFrame(camera),
        near = since(t, 0.7, 1.35) ** 1.5;
      stamp(frame, view, 0, 0);
      for (const [i, [x, y, size]] of watchers.entries())
        stamp(frame, pairs[i % 3], x, y, {
          wide: size / 17,
          high: (size / 17) * since(t, 0.3 + ((i * 5) % 12) * 0.09, 0.12),
        });
      stamp(
        frame,
        t < 2.05 ? wolf('action/move-forward', t) : wolf('battle/get-buff', Math.min(t - 2.05, 0.8)),
        1430 - near * 90,
        500 + near * 480,
        {
          wide: 0.14 + near * 0.86,
          opacity: since(t, 0.6, 0.4),
          lit: 0.1 + near * 0.85,
        },
      );
      ring(frame, -700, 700, 900 + t * 2200, 0.4 * (1 - since(t, 0, 1.1)));
      return frame;
    };
  },
};

/** Who stands on which stump, and which of the horde it stops, when and where. */
const defence = [
  {
    name: 'fernanda',
    shot: '#6ccf5a',
    x: 1040,
    make: slime,
    height: 130,
    lane: 1200,
    hit: 1.25,
    at: 1400,
    sound: 'plant',
  },
  {
    name: 'squelch',
    shot: '#4fb8e8',
    x: 1260,
    make: grayWolf,
    height: 190,
    lane: 1270,
    hit: 1.6,
    at: 1520,
    sound: 'aquatic',
  },
  {
    name: 'sizzle',
    shot: '#b27be0',
    x: 1480,
    make: forestSlimeFlower,
    height: 160,
    lane: 1150,
    hit: 1.9,
    at: 1640,
    sound: 'reptile',
  },
  {
    name: 'gale',
    shot: '#f28bb1',
    x: 1700,
    make: treant,
    height: 240,
    lane: 1230,
    hit: 2.15,
    at: 1840,
    sound: 'bird',
  },
];
const stumpRow = 890;
const wolfStop = { x: 1240, y: 1240, at: 3.1 };
const landing = 3.85;

const watchHolds: Shot = {
  seconds: 5.2,
  sounds: [
    ...defence.flatMap(({ sound, hit }): Shot['sounds'] => [
      [`${sound}_cast_attack`, hit - 0.4, 0.45],
      [`${sound}_cast_hit`, hit, 0.6],
    ]),
    ['beast_slash_attack', wolfStop.at, 0.6],
    ['beast_smash_attack', landing - 0.1, 1],
  ],
  async stage() {
    const [paint, crisp] = grove(summer),
      stands = defence.map(({ x }) => set(stump(), x, stumpRow, 200, 0.35)).join(''),
      crystal =
        set(dais(), 547, 1210, 400, 0.62) +
        halo(547, 1040, 300, '#dfe8ff', 0.6) +
        set(gem(STONES.crystal), 547, 1180, 200),
      view = await scenery({ mood: DAY, paint, crisp, cast: stands + crystal }),
      horde = await Promise.all(defence.map(({ make, height }) => castMonster(make, height))),
      wolf = await castMonster(werewolf, 380),
      bolts = await Promise.all(
        defence.map(({ shot }) =>
          drawnSprite(
            blur(8, fill(blob(0, 0, 30, 30, 0), shot)) +
              fill(blob(0, 0, 19, 19, 0), shot) +
              fill(blob(0, 0, 11, 11, 0), '#ffffff'),
            [-56, -56, 56, 56],
          ),
        ),
      ),
      moonshard = await drawnSprite(set(shard(STONES.crystal, 1), 0, 0, 40, 0.5), [-30, -40, 30, 40]),
      puff = await drawnSprite(
        cel(join(blob(-14, 4, 30, 26, 0.06), blob(16, -4, 30, 30, 0.06)), '#fff4dc'),
        [-56, -46, 56, 46],
      ),
      loose = await drawnSprite(hinge(), [-220, -190, 100, 70], 0.5),
      star = await spark();

    /** Dust flies apart from a place. */
    const burst = (frame: Frame, x: number, y: number, age: number, reach: number, flat = 1) => {
      const gone = since(age, 0, 0.55),
        out = reach * (1 - (1 - gone) ** 3);
      for (let i = 0; age >= 0 && i < 9; i++)
        stamp(frame, i % 3 ? puff : star, x + Math.cos(i * 0.7) * out, y + Math.sin(i * 0.7) * out * flat, {
          wide: 1.5 * (1 - gone),
        });
    };

    const fight = async (frame: Frame, t: number) => {
      for (const [i, { name, x, hit }] of defence.entries()) {
        const shooting = t - (hit - 0.45),
          pose =
            t > landing + 0.3
              ? await ombrelAt(name, 0.24, 'battle/get-buff', t - landing - 0.3 - i * 0.05)
              : shooting > 0 && shooting < 0.6
                ? await ombrelAt(name, 0.24, 'attack/ranged/cast-fly', shooting)
                : await ombrelAt(name, 0.24, idle, t % 1.3);
        stamp(frame, pose, x, stumpRow, {
          wide: (t > wolfStop.at && x > wolfStop.x ? 1 : -1) * popped(since(t, 0.1 + i * 0.13, 0.3)),
        });
      }
      for (const [i, { x, height, lane, hit, at }] of [...defence.entries()].sort(
        (a, b) => a[1].lane - b[1].lane,
      )) {
        const [flown, age, heart] = [since(t, hit - 0.26, 0.26), t - hit, lane - height / 2];
        if (age < 0.06) stamp(frame, horde[i]('action/move-forward', t), at - Math.min(0, age) * 470, lane);
        if (flown > 0 && flown < 1)
          for (const behind of [0.3, 0.2, 0.1, 0]) {
            const way = Math.max(0, flown - behind);
            stamp(
              frame,
              bolts[i],
              x + 60 + (at - x - 60) * way,
              stumpRow - 90 + (heart - stumpRow + 90) * way ** 1.7,
              { wide: 1 - behind * 2.2 },
            );
          }
        burst(frame, at, heart, age, 120);
        if (age > 0)
          stamp(
            frame,
            moonshard,
            at,
            lane - 20 - 190 * Math.abs(Math.sin(age * 5.5)) * (1 - since(age, 0, 1.14)),
            { wide: 1.2 },
          );
      }
    };

    const wolfIsSatOn = async (frame: Frame, t: number) => {
      const { x, y, at } = wolfStop,
        age = t - landing,
        wobble = age < 0 ? 0 : Math.cos(age * 20) * Math.exp(-age * 6),
        flat = since(age, -0.06, 0.06);
      if (t < at) stamp(frame, wolf('action/move-forward', t * 1.4), x + (at - t) * 1200, y);
      else
        stamp(
          frame,
          age < 0 ? wolf('battle/get-buff', Math.min(t - at, 0.6)) : wolf('defense/hit-by-normal', 0.08),
          x,
          y,
          {
            wide: 1 + flat * 0.35,
            high: 1 - flat * (0.62 + wobble * 0.1),
          },
        );
      if (age > -0.4)
        stamp(
          frame,
          await ombrelAt('brisket', 0.36, idle, Math.max(0, age)),
          x + 70,
          y - 100 + Math.min(0, age) * 3000,
          {
            wide: -(age < 0 ? 0.86 : 1 + wobble * 0.3),
            high: age < 0 ? 1.2 : 1 - wobble * 0.36,
          },
        );
      burst(frame, x, y - 10, age, 380, 0.16);
      const flight = since(age, 0, 0.8);
      if (age > 0)
        stamp(frame, loose, x + 140 + flight * 330, y + 30 - 1500 * flight * (1 - flight), {
          wide: 0.45,
          turn: flight * 4 * Math.PI,
        });
    };

    return async (t) => {
      const wide = moving({ x: 1640, y: 960, zoom: 1.5 }, { x: 1200, y: 960, zoom: 1.5 }, t / 3.2),
        frame = newFrame(
          moving(wide, { x: 1290, y: 990, zoom: 1.85 }, since(t, landing, 1.2), tremor(t, landing, 0.45, 20)),
        );
      stamp(frame, view, 0, 0);
      await fight(frame, t);
      await wolfIsSatOn(frame, t);
      return frame;
    };
  },
};

/** Name, x, y and scale, from the back to the front. */
const cheering = [
  ['gale', 880, 630, 0.2],
  ['sizzle', 1690, 630, 0.2],
  ['trickle', 680, 740, 0.23],
  ['rumble', 1900, 750, 0.23],
  ['fernanda', 660, 930, 0.28],
  ['squelch', 1930, 940, 0.28],
  ['crumb', 930, 1050, 0.3],
  ['whistle', 1650, 1060, 0.3],
] as const;

const allIsWell: Shot = {
  seconds: 2.9,
  sounds: [['buff', 0.2, 0.7]],
  async stage() {
    const view = await scenery(square());
    return async (t) => {
      const frame = newFrame(
        moving({ x: 1280, y: 800, zoom: 1.6 }, { x: 1280, y: 660, zoom: 1.03 }, t / 2.4),
      );
      stamp(frame, view, 0, 0);
      hum(frame, 1280, 350, t - 0.9);
      for (const [i, [name, x, y, scale]] of cheering.entries())
        stamp(frame, await ombrelAt(name, scale, 'battle/get-buff', t + i * 0.27), x, y, {
          wide: x < 1280 ? -1 : 1,
        });
      const flipping = t > 0.4 && t < 1.4;
      stamp(
        frame,
        await ombrelAt(
          'brisket',
          0.38,
          flipping ? 'activity/victory-pose-back-flip' : idle,
          flipping ? t - 0.4 : t,
        ),
        1260,
        1160,
      );
      return frame;
    };
  },
};

export const shots = [crystalHums, forestHears, watchHolds, allIsWell];
