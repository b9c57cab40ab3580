// Every effect by its group and name: what is played once and again, and what is drawn anew in each frame.
import type Phaser from 'phaser';
import { bombBurst } from '../../../src/fx/bomb.ts';
import { castGlow, castTargetMark, skillHitFx } from '../../../src/fx/casts.ts';
import { castBurst, EliteAuras } from '../../../src/fx/elite.ts';
import { FrostOverlay } from '../../../src/fx/frost.ts';
import { bombBlast, castBrokenFx, cleanseFx, smokePuff } from '../../../src/fx/puffs.ts';
import { rootBurst } from '../../../src/fx/roots.ts';
import { ShotMarks, ShotTrails, type Trail } from '../../../src/fx/shots.ts';
import { playSkillFx, SKILL_FX_RECIPES, type SkillFxKind } from '../../../src/fx/skill.ts';
import { CrystalShieldFx, STATUS_LOOKS, StatusOverlay, type StatusLookName } from '../../../src/fx/status.ts';
import { CAST_COLORS, CAST_LOOK_CLASSES } from '../../../src/fx/tables.ts';
import { drawSummon } from '../../../src/fx/wards.ts';
import { classes } from '../../../src/td/content/creature.ts';
import type { CastKind, CastLook } from '../../../src/td/rules/horde/boss-cast-table.ts';
import { eliteBuffKinds } from '../../../src/td/state/records.ts';
import { CLASS_COLORS } from '../../../src/ui/drawing/class-look.ts';

/** The foot of whoever it would happen to, and how much room there is. */
export interface Place {
  x: number;
  y: number;
  size: number;
}

export interface Effect {
  play?(at: Place): void;
  frame?(at: Place, time: number, delta: number): void;
}

/**
 * A group is a function because its effects need a living scene: calling it creates their objects,
 * and the closures in the answer hold on to them.
 */
type Group = (scene: Phaser.Scene) => Readonly<Record<string, Effect>>;

/**
 * Object.keys answers plain strings. The cast holds as long as the table has no keys beyond its
 * type.
 */
const namesOf = <Name extends string>(table: Readonly<Record<Name, unknown>>): Name[] =>
  Object.keys(table) as Name[];
/**
 * Names become the keys of the record and the labels in the gallery; `make` also gets the
 * position, which serves as colour index or id below.
 */
const each = <Name extends string>(names: readonly Name[], make: (name: Name, n: number) => Effect) =>
  Object.fromEntries(names.map((name, n) => [name, make(name, n)]));

const depth = 20;
const canvas = { ox: 0, oy: 0, s: 1 };

const skills: Group = (scene) =>
  each(namesOf(SKILL_FX_RECIPES), (kind: SkillFxKind, n) => ({
    // The kinds take the first six classes' colours in turn, so the seventh has the first colour
    // again. With a size of 240 the centre lies 36 pixels above the foot and the radius is 96.
    play: ({ x, y, size }) =>
      playSkillFx(scene, kind, {
        x,
        y: y - 0.15 * size,
        radius: 0.4 * size,
        tint: CLASS_COLORS[classes[n % 6]!],
        depth,
      }),
  }));

/** What bosses throw: how it lands, and the marks that warn of it. */
const casts: Group = (scene) => ({
  ...each(namesOf(CAST_LOOK_CLASSES), (look: CastLook) => ({
    play: ({ x, y }) => skillHitFx(scene, look, x, y, 1),
  })),
  ...Object.fromEntries(
    namesOf(CAST_COLORS).map((kind: CastKind) => {
      // Glow and mark are created once, with the group, and from then on merely moved; creating
      // them inside `frame` would pile up new objects with every frame.
      const parts = [castGlow(scene, kind), castTargetMark(scene, kind)] as const;
      const frame = ({ x, y }: Place): void => {
        parts[0].setPosition(x, y);
        parts[1].setPosition(x, y - 40);
      };
      // The prefix keeps these names apart from the looks above: both are spread into one record,
      // where an equal key would replace the earlier effect.
      return [`warns: ${kind}`, { frame }];
    }),
  ),
});

const body = { w: 80, h: 70 } as const;

const statuses: Group = (scene) => ({
  ...each(namesOf(STATUS_LOOKS), (look: StatusLookName, id) => {
    const overlay = new StatusOverlay(scene);
    return {
      frame: ({ x, y }, time) => {
        // Roots show once and go: they need somebody new to hold.
        const turn = look === 'roots' ? Math.floor(time / 2000) : 0;
        // Phaser counts time in milliseconds, the overlay is given seconds. What is shown in a
        // frame goes between begin and end.
        overlay.begin(time / 1000);
        // Roots get a new id every two seconds: with id 3 it is 3, then 103, then 203. The step of
        // 100 keeps these apart from the other looks' ids; those looks keep the same id
        // throughout.
        overlay.show({ id: id + 100 * turn, x, cx: x, y, s: 1, depth, looks: [look], ...body });
        overlay.end();
      },
    };
  }),
  ...each(['chill 10', 'chill 45', 'chill 80'], (name, id) => {
    const overlay = new FrostOverlay(scene);
    // The percentage is read from the name itself, after the six characters of "chill ", so a new
    // entry must keep that form.
    const pct = Number(name.slice(6));
    return {
      frame: ({ x, y }, time) => {
        overlay.begin(time / 1000);
        overlay.show({ id, x, y, s: 1, pct, depth, ...body });
        overlay.end();
      },
    };
  }),
});

const elites: Group = (scene) =>
  each(eliteBuffKinds, (buff) => {
    // The graphics lie one step below the common depth, so the aura is painted behind whatever
    // stands at that depth.
    const auras = new EliteAuras(scene, scene.add.graphics().setDepth(depth - 1));
    return {
      play: ({ x, y, size }) => void castBurst(scene, buff, x, y, 0.6 * size, depth, 900),
      frame: ({ x, y }, time) => {
        auras.begin(time / 1000);
        auras.paint({ x, y, r: 40 }, { [buff]: 1 });
        auras.end();
      },
    };
  });

/** They fly from the left, and land. */
const shots: Group = (scene) =>
  each(classes, (cls) => {
    const marks = new ShotMarks(scene, depth);
    const trails = new ShotTrails(scene, depth);
    const trail: Trail = { streak: undefined, moteAt: 0 };
    // Infinity means that nothing is in the air: `frame` skips the flight until `play` sets the
    // distance back to 0.
    let flown = Infinity;
    return {
      play: () => (flown = 0),
      frame: ({ x, y, size }, _time, delta) => {
        const way = 0.8 * size;
        // The shot starts `way` pixels to the left and gains 0.3 pixels per millisecond: with a
        // size of 240 it covers 192 pixels in about 640 ms. The step that reaches `way` drops the
        // trail and lands the mark; after it the condition is false, so a flight lands once.
        if (flown < way) {
          flown += 0.3 * delta;
          if (flown < way) trails.fly(cls, trail, x - way + flown, y - 40, 0, flown, canvas);
          else {
            trails.drop(trail);
            marks.land(cls, x, y - 40, y, canvas);
          }
        }
        // Both updates run in frames without a flight too, since a mark begins just when the
        // flight is over. The trails are given seconds.
        trails.update(canvas, delta / 1000);
        marks.update(canvas);
      },
    };
  });

/** Each with the horn that sets it on the road, which is its body. */
export const WARDS = { anemone: 'aquatic-08', cactus: 'plant-10', leafbug: 'bug-12' } as const;

const others: Group = (scene) => {
  const shield = new CrystalShieldFx(scene);
  return {
    'bomb blast': { play: ({ x, y }) => bombBlast(scene, x, y, 1) },
    'bomb burst': { play: ({ x, y }) => bombBurst(scene, x, y - 40, 130, depth) },
    roots: { play: ({ x, y }) => rootBurst(scene, x, y, 90, depth) },
    smoke: { play: ({ x, y }) => smokePuff(scene, x, y, 1) },
    cleansed: { play: ({ x, y }) => cleanseFx(scene, x, y, 1) },
    'cast broken': { play: ({ x, y }) => castBrokenFx(scene, x, y, 1) },
    'crystal shield': {
      frame: ({ x, y, size }, time) => {
        // A round lasts 4000 ms: the first flag holds for the first 2800, the second from just
        // after 2000 to the end. At 6500 ms the rest is 2500, so both are true.
        const on = time % 4000 < 2800;
        shield.update(on, time % 4000 > 2000, x, y - 0.25 * size, 0.6 * size, 0.8 * size, depth);
      },
    },
    ...each(namesOf(WARDS), (kind) => {
      const horn = scene.add.image(0, 0, WARDS[kind]).setOrigin(0.5, 0.8);
      // The longer side becomes 46 pixels whatever the picture's size: 92 by 60 is scaled by 0.5
      // to 46 by 30. The texture must have been loaded before, or the measures are not the horn's.
      horn.setScale(46 / Math.max(horn.width, horn.height));
      const summon = drawSummon(scene, kind, horn).setDepth(depth);
      return { frame: ({ x, y }) => void summon.setPosition(x, y) };
    }),
  };
};

/**
 * These keys are the values of `group` in the address and the links of the page. `skills` has to
 * stay, as the gallery falls back to it.
 */
export const GROUPS: Readonly<Record<string, Group>> = { skills, casts, statuses, elites, shots, others };
