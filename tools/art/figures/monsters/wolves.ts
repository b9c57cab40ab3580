// The wolves. Each wears something that used to belong to the flock.
import {
  type Art,
  brush,
  curve,
  edge,
  INK,
  mix,
  moved,
  oval,
  plume,
  shadeOf,
  type Pt,
} from '../../kit/ink.ts';
import type { Bend, Figure, Part } from '../../skeleton/figure.ts';
import { beastClips, beastRig, type BeastBuild } from './acting-beast.ts';
import { contourFor, draw, fangs, placed, shadow, type Look } from './kit.ts';
import { pts } from '../../kit/points.ts';

/**
 * Contour width for the wolves, with THIN at 46 percent of it for inner marks such as toes and
 * folds. The parts exported to werewolf.ts keep this width, since that figure has a W of its own.
 */
const W = contourFor(0.0924),
  THIN = W * 0.46;

/**
 * The colours shared by the pieces of one animal. The far side is mostly told apart by using dark
 * where the near side uses fur.
 */
export interface Coat {
  /**
   * Main colour of torso, head, tail and near legs.
   */
  fur: string;
  /**
   * Back, crown, paws and the far ear; the far legs use a deeper shade of it.
   */
  dark: string;
  /**
   * Ruff, jaw and lower face; on the river wolves also fins, flukes and spots.
   */
  pale: string;
  /**
   * Lining of the near fur ear. The far one takes a shade of dark instead, and finEar does not
   * read it.
   */
  inner: string;
}

/**
 * Default skeleton in drawing units, nose toward negative x and y upward. Front and back hold the
 * near leg's x first, then the far one's. wolf() lays a wolf's own build over this one field at a
 * time, so an override of tail replaces all four points.
 */
const BUILD: BeastBuild = {
  chest: [-140, 330],
  rump: [150, 300],
  neck: [-170, 370],
  head: [-236, 396],
  jaw: [-280, 336],
  ears: [
    [-222, 452],
    [-330, 456],
  ],
  tail: [
    [206, 336],
    [280, 338],
    [344, 270],
    [368, 186],
  ],
  front: [-96, -214],
  back: [180, 112],
  speed: 1550,
  cycle: 0.42,
  eyes: 'eye',
};

/**
 * Draws a leg around x 0 and shifts it to x, so one outline serves near and far. A near leg's fade
 * is 0 at y 268 and 1 at y 198 if it is a hind leg, so its contour dissolves at the top where it
 * lies over the body. Far legs have no fade, as the torso is painted over their tops.
 */
export function leg(name: string, x: number, far: boolean, back: boolean, coat: Coat): Part {
  const colour = far ? shadeOf(coat.dark, 0.4) : coat.fur;
  const shape = back
    ? curve(
        pts(
          `
            -70,250 -64,170 -16,118 -14,66 -50,44 -78,24 -66,0 20,-2 36,30 42,110 84,180 86,270
            0,310`,
          1,
          x,
        ),
      )
    : curve(pts('-52,270 -46,180 -24,110 -24,62 -62,44 -86,22 -72,0 14,-2 30,40 34,120 58,200 50,280', 1, x));
  // The rig must have bones called name, name-shin and name-paw, because the drawing bends over
  // all three.
  const bend: Bend = { bones: [name, `${name}-shin`, `${name}-paw`], soft: 0.42, columns: 2, rows: 8 };
  return {
    slot: name,
    bone: name,
    bend,
    art: draw((a) =>
      a.form(shape, colour, {
        w: W,
        core: 15,
        rim: 0,
        soft: 0,
        fade: far ? undefined : (_, y) => (back ? (268 - y) / 70 : (250 - y) / 50),
        // The sock is drawn much wider than the paw and relies on the form to trim it; its jagged
        // upper edge is the part that shows. Far legs stay one flat colour.
        pattern: (a) => {
          if (far) return;
          a.fill(curve(pts('-120,74 -30,70 -16,96! 4,72 22,92! 60,70 60,-20 -120,-20', 1, x)), coat.dark);
        },
        // Two short strokes up from the ground split the paw into three toes.
        inside: (a) => {
          for (const d of [-48, -16])
            a.line(
              [
                [x + d, -1],
                [x + d - 2, 13],
                [x + d + 6, 27],
              ],
              THIN,
              INK,
              0.6,
              0,
            );
        },
      }),
    ),
  };
}

/**
 * One outline serves both ears. The far one is narrower at the base by 0.88 and its tip is lowered
 * from 574 to about 563; werewolf.ts borrows it through worn.
 */
export function furEar(far: boolean, coat: Coat, notch = false): Art {
  // These are the x values of the two ear joints in BUILD, so an ear turns about its own root.
  // Change both together.
  const x = far ? -330 : -222,
    s = far ? 0.88 : 1;
  // The notched version replaces the smooth rear edge with a step at 524 and 516, a piece torn out
  // below the tip. Its height does not depend on far; the alpha uses it for the near ear.
  const shape: Pt[] = notch
    ? [
        [x - 44 * s, 440],
        [x - 40 * s, 500],
        [x - 4, 576, 1],
        [x + 20, 548],
        [x + 12, 524, 1],
        [x + 46, 516, 1],
        [x + 56 * s, 436],
      ]
    : [
        [x - 44 * s, 440],
        [x - 40 * s, 500],
        [x - 4, 574 * (far ? 0.98 : 1), 1],
        [x + 44 * s, 510],
        [x + 56 * s, 436],
      ];
  return draw((a) =>
    a.form(curve(shape), far ? coat.dark : coat.fur, {
      w: W,
      core: 12,
      rim: 8,
      fade: far ? undefined : (_, y) => (y - 444) / 40,
      inside: (a) =>
        a.fill(
          curve(pts('-18,430 -14,500 2,546! 22,496 26,430', 1, x)),
          far ? shadeOf(coat.dark) : coat.inner,
        ),
    }),
  );
}

/**
 * The spine follows the tail joints, so the bend matches the drawing. Mind the order: callers give
 * out before wide, while plume takes wide first. The werewolf's 26 and 96 make a thinner tail, the
 * alpha's 34 and 140 a fuller one.
 */
export function bushyTail(coat: Coat, out = 24, wide = 112): Art {
  const shape = plume(pts('180,340 268,346 340,282 368,190'), wide, 4, out, {
    a: 0.36,
    b: 0.1,
    belly: 0.6,
    seed: 8,
  });
  return draw((a) =>
    a.form(shape, coat.fur, {
      w: W,
      core: 20,
      rim: 10,
      // The tail hangs, so the tip is the low end: everything below a jagged line at about y 224
      // to 256 turns dark.
      inside: (a) => a.fill(curve(pts('236,230 312,256! 330,224 360,252! 460,260 460,90 250,90')), coat.dark),
    }),
  );
}

/**
 * The furred body. Fewer teeth and a smaller out flatten the back, as the alpha needs under its
 * fleece: 4 and 20 instead of 5 and 44.
 */
function torso(coat: Coat, teeth = 5, out = 44): Art {
  // Goes from neck to rump along the top, and belly then returns from rump to chest. Joined in
  // that order they circle the body once.
  const back = edge(pts('-210,486 -90,548 50,490 160,410 234,340'), teeth, out, {
    kind: 'fur',
    lean: 0.1,
    seed: 4,
  });
  const belly = edge(pts('196,206 80,216 -20,190 -130,150'), 4, 30, { kind: 'fur', lean: 0.1, seed: 7 });
  // calm traces much the same body without fur teeth. It is written out by hand, so a change to
  // the back or belly points has to be repeated there.
  return draw((a) =>
    a.form(curve([...back, [250, 280], ...belly, [-230, 220], [-250, 360]] as Pt[]), coat.fur, {
      w: W,
      core: 34,
      rim: 0,
      soft: 0,
      calm: curve(
        pts(`
          -200,470 -90,550 60,500 160,430 240,350 250,260 196,190 80,200 -10,176 -130,136 -230,200
          -250,360`),
      ),
      // The dark saddle reaches up to y 640, well above the back, so that the fur tips are covered
      // too; just its jagged lower edge shows on the body.
      pattern: (a) =>
        a.fill(
          curve(pts('-220,640 -170,470 -70,480! -30,430 40,436! 80,376 140,380! 190,326 280,330 330,640')),
          coat.dark,
        ),
    }),
  );
}

/**
 * The pale collar of fur hides where neck, chest and front legs meet. out lengthens the locks and
 * grow scales the finished outline; the alpha uses 48 and 1.08.
 */
function ruff(coat: Coat, out = 36, grow = 1): Art {
  const locks = edge(pts('-60,500 -20,400 -40,280 -110,170 -200,130 -270,180'), 7, out, {
    kind: 'fur',
    lean: 0.14,
    seed: 12,
  });
  const shape = moved(curve([...locks, [-330, 300], [-290, 430], [-180, 520]] as Pt[]), 0, 0, grow);
  return draw((a) =>
    a.form(shape, coat.pale, {
      w: W,
      core: 30,
      rim: 0,
      // Two fold strokes at 0.7 strength keep the large pale area from looking empty.
      inside: (a) => {
        for (const line of [
          [
            [-90, 400],
            [-70, 330],
            [-96, 270],
          ],
          [
            [-150, 290],
            [-140, 230],
            [-170, 190],
          ],
        ] as Pt[][])
          a.line(line, THIN, INK, 0, 0, 0.7);
      },
    }),
  );
}

/**
 * The lower jaw is a drawing of its own on its own bone, so the mouth can open. wolf() lists it
 * before the head, which then covers its upper edge.
 */
export function jaw(coat: Coat): Art {
  return draw((a) => {
    a.form(curve(pts('-250,350 -300,290 -400,258 -470,270 -478,296 -430,320 -340,350')), coat.pale, {
      w: W,
      core: 12,
      rim: 0,
      // The dark red of the mouth fills the upper part of the jaw and shows when the jaw drops.
      inside: (a) => a.fill(curve(pts('-470,300 -400,300 -320,330 -250,380 -460,380')), '#7A3342'),
    });
    // Positive heights point up, and they shrink from 30 at the front to 22 further back. Drawn
    // after the jaw, the teeth stand over its outline.
    fangs(
      a,
      [
        [-452, 296, 30],
        [-400, 302, 24],
        [-356, 316, 22],
      ],
      8,
    );
  });
}

/**
 * The outline starts with the cheek fur going down, follows the underside of the muzzle to the
 * nose and returns over the forehead. No eye is drawn here, since that slot has to change by
 * itself.
 */
export function head(coat: Coat): Art {
  const cheek = edge(pts('-170,470 -150,400 -190,330 -260,300'), 3, 34, {
    kind: 'fur',
    lean: 0.16,
    seed: 21,
  });
  return draw((a) => {
    a.form(
      curve([
        ...cheek,
        [-340, 326],
        [-420, 322],
        [-500, 330],
        [-520, 362],
        [-490, 392],
        [-410, 420],
        [-360, 462],
        [-270, 500],
      ] as Pt[]),
      coat.fur,
      {
        w: W,
        core: 18,
        rim: 11,
        // Two overlapping fills leave the base fur as a band between a pale muzzle below and a
        // dark crown above.
        inside: (a) => {
          a.fill(curve(pts('-540,340 -440,356 -360,352 -280,330 -200,330 -200,280 -540,280')), coat.pale);
          a.fill(curve(pts('-420,440 -350,420 -250,440 -170,470 -200,560 -420,560')), coat.dark);
        },
      },
    );
    // The nose is a separate form after the head, so it covers the end of the muzzle with its own
    // outline.
    a.form(curve(pts('-536,372 -520,398 -484,400 -474,378 -500,358')), '#3A2E3A', {
      w: 8,
      core: 0,
      rim: 0,
      inside: (a) => a.fill(oval(-508, 388, 9, 5), '#fff', 0.8),
    });
    // Negative heights turn these teeth downward, to meet those of the jaw.
    fangs(
      a,
      [
        [-426, 330, -34],
        [-364, 334, -28],
      ],
      8,
    );
  });
}

/** A pale slit under a heavy brow, shut, or round with fright. */
export function wolfEye(look: Look, scar = false): Part {
  // The end nearer the ear moves 1.6 times as far, so lift also tilts the brow: 30 raises the
  // points to 446, 470 and 484, while -4 gives 412, 436 and 429.6.
  const brow = (a: Art, lift = 0) =>
    a.line(
      [
        [-392, 416 + lift],
        [-350, 440 + lift],
        [-280, 436 + lift * 1.6],
      ],
      22,
      INK,
      0.3,
      0.3,
    );
  // Called last in all three eye drawings, so the scar lies over lid and brow and does not vanish
  // when the eye changes.
  const cut = (a: Art) => {
    if (scar) a.line(pts('-356,476 -332,420 -318,366'), 15, '#E9C9C4', 0.2, 0.2);
  };
  return {
    slot: 'eye',
    bone: 'head',
    art: draw((a) => {
      a.form(curve(pts('-376,424 -338,436 -294,418 -320,396 -358,402')), look.eye, {
        w: 9,
        core: 0,
        rim: 0,
        inside: (a) => a.fill(oval(-346, 416, 9, 14), INK),
      });
      brow(a);
      cut(a);
    }),
    more: {
      'eye-shut': draw((a) => {
        a.line(pts('-376,414 -340,398 -296,412'), 17, INK, 0.3, 0.3);
        brow(a, -4);
        cut(a);
      }),
      'eye-wide': draw((a) => {
        // The frightened eye is cream for every wolf and leaves look.eye aside; the brow goes up
        // by 30 to clear the round shape.
        a.form(oval(-336, 420, 34, 34, 0, 3), '#FFF6D8', {
          w: 9,
          core: 0,
          rim: 0,
          inside: (a) => a.fill(oval(-344, 420, 9, 10), INK),
        });
        brow(a, 30);
        cut(a);
      }),
    },
  };
}

/**
 * What sets one wolf apart from the next. wolf() supplies the skeleton defaults, legs, head, jaw
 * and eye, so a new wolf needs just its coat, sizes and the pieces below.
 */
interface Wolf {
  name: string;
  coat: Coat;
  /**
   * Height of the drawing in its own units; su divided by this gives the scale.
   */
  high: number;
  /** Height in the game's units. */
  su: number;
  /**
   * Laid over BUILD field by field. A speed given here is before scaling, as wolf() divides it.
   */
  build?: Partial<BeastBuild>;
  torso: Art;
  ruff: Art;
  /**
   * Near ear first: it goes over the head, while the far one is painted before the torso.
   */
  ears: readonly [near: Art, far: Art];
  tail: Art;
  /**
   * Spread last over the default tail bend, so any field given here wins.
   */
  tailBend?: Partial<Bend>;
  scar?: boolean;
  /** Drawn behind everything, between body and head, and over the head. */
  behind?: Part[];
  between?: Part[];
  over?: Part[];
}

/**
 * Turns a recipe into a figure. Rig and clips must come from the same merged build, or the motions
 * would address joints in other places than the rig has them.
 */
function wolf(w: Wolf, look: Look): Figure {
  const { coat } = w;
  // For example 840 / 620, about 1.35, for the aqua wolf, although its drawing is no taller than
  // the gray wolf's.
  const size = w.su / w.high;
  // The copy matters because the next line changes speed in place; on BUILD itself, each figure
  // built would slow down the following ones.
  const build: BeastBuild = { ...BUILD, ...w.build };
  // Converts speed to drawing units: 1920 at a scale of 1.35 becomes about 1417.
  build.speed /= size;
  // List order is paint order: the right legs go behind the torso and the left ones before it, the
  // ruff hides the neck joint, and the eye follows the head it lies on. Leg positions come from
  // the merged build, so drawings and hips agree.
  return {
    name: w.name,
    high: w.high,
    size,
    rig: beastRig(build),
    parts: [
      shadow(-10, 290),
      ...(w.behind ?? []),
      {
        slot: 'tail',
        bone: 'tail',
        art: w.tail,
        bend: { bones: ['tail', 'tail1', 'tail2'], columns: 4, rows: 4, soft: 0.5, ...w.tailBend },
      },
      leg('leg-back-right', build.back[1], true, true, coat),
      leg('leg-front-right', build.front[1], true, false, coat),
      { slot: 'ear-right', bone: 'ear-right', art: w.ears[1] },
      {
        slot: 'torso',
        bone: 'torso',
        art: w.torso,
        bend: { kind: 'blob', bones: ['chest', 'torso', 'rump'], soft: 150, columns: 6, rows: 3 },
      },
      leg('leg-back-left', build.back[0], false, true, coat),
      leg('leg-front-left', build.front[0], false, false, coat),
      {
        slot: 'ruff',
        bone: 'neck',
        art: w.ruff,
        bend: { kind: 'blob', bones: ['chest', 'neck'], soft: 130, columns: 3, rows: 4 },
      },
      ...(w.between ?? []),
      { slot: 'jaw', bone: 'jaw', art: jaw(coat) },
      { slot: 'head', bone: 'head', art: head(coat) },
      wolfEye(look, w.scar),
      { slot: 'ear-left', bone: 'ear-left', art: w.ears[0] },
      ...(w.over ?? []),
    ],
    clips: beastClips(build),
  };
}

/**
 * The plainest of the wolves: it keeps the default skeleton, speed and fur shapes. The collar
 * moves with the neck, while the bell has a loose bone hung from the neck at y 236, just above its
 * top, so it swings from the strap.
 */
export function grayWolf(look: Look): Figure {
  const coat: Coat = {
    fur: look.skin('#7E8296'),
    dark: look.skin('#565A70'),
    pale: look.skin('#CFC9CC'),
    inner: '#A0707C',
  };
  return wolf(
    {
      name: 'gray-wolf',
      coat,
      high: 620,
      su: 630,
      torso: torso(coat),
      ruff: ruff(coat),
      ears: [furEar(false, coat), furEar(true, coat)],
      tail: bushyTail(coat),
      build: {
        bones: { bell: ['neck', -250, 236] },
        loose: { bell: { tip: [-250, 130], beat: 2.3, calm: 0.16, limit: 50 } },
        fallen: { bell: { x: -190, y: 96, rot: -74 } },
      },
      // the bell of the last sheep
      between: [
        {
          slot: 'collar',
          bone: 'neck',
          art: draw((a) =>
            a.form(brush(pts('-320,300 -250,232 -140,240'), 26, 0.8, 0.8), '#A5483E', {
              w: 12,
              core: 8,
              rim: 0,
            }),
          ),
        },
        {
          slot: 'bell',
          bone: 'bell',
          art: draw((a) => {
            // The clapper is drawn after the bell and sits at y 108, so it peeps out below the
            // rim.
            a.form(curve(pts('-258,230 -296,202 -314,130 -250,112 -188,132 -206,204 -240,232')), '#F0BE55', {
              w: 15,
              core: 14,
              rim: 8,
              inside: (a) => a.fill(oval(-282, 180, 9, 19, 10), '#fff', 0.9),
            });
            a.form(oval(-250, 108, 16, 14), '#C98B35', { w: 11, core: 5, rim: 0 });
          }),
        },
      ],
    },
    look,
  );
}

// ---------------------------------------------------------------- the alpha, in a sheep's clothing

/** Fat lumps of wool, each with a light and a shade crescent and one curl. */
function wool(a: Art, x: number, y: number, r: number, colour: string): void {
  // Slightly flatter than wide: a radius of 60 gives a height radius of 51.6.
  const lump = oval(x, y, r, r * 0.86, 0, x + 400);
  // Filling around a shifted copy of the lump, clipped to the lump, leaves a crescent. For radius
  // 60 the light copy moves 6 right and 12 down, lighting the upper left; the shade copy moves 9.6
  // left and 15.6 up, darkening the lower right. Without the clip both fills would spill over the
  // fleece.
  a.clip(lump, (a) => {
    a.around(moved(lump, r * 0.1, -r * 0.2), mix(colour, '#FFFFFF', 0.55));
    a.around(moved(lump, -r * 0.16, r * 0.26), shadeOf(colour, 0.8));
  });
  a.line(
    [
      [x - r * 0.3, y - r * 0.1],
      [x + r * 0.05, y - r * 0.42],
      [x + r * 0.42, y - r * 0.06],
      [x + r * 0.16, y + r * 0.22],
      [x - r * 0.04, y + r * 0.02],
    ],
    THIN,
    INK,
    0.3,
    0,
    0.75,
  );
}

/**
 * Larger than the gray wolf and moving in bounds. The fleece bends with the same blob settings as
 * the torso under it; if they differed, the body would slide out from beneath the wool.
 */
export function alphaWolf(look: Look): Figure {
  const coat: Coat = {
    fur: look.skin('#5F5A6B'),
    dark: look.skin('#403C4E'),
    pale: look.skin('#8F8894'),
    inner: '#8E5E68',
  };
  const fleece = '#E6D9C2';
  // Runs from neck to rump, and hem comes back from rump to chest, so together they go once round
  // the fleece.
  const top = edge(pts('-236,470 -150,566 -20,580 110,520 220,420 252,320'), 7, 40, {
    kind: 'scallop',
    seed: 9,
    vary: 0.3,
  });
  const hem = edge(pts('246,306 140,290 30,316 -60,300 -130,330'), 5, 30, {
    kind: 'scallop',
    seed: 3,
    vary: 0.3,
  });
  return wolf(
    {
      name: 'alpha-wolf',
      coat,
      high: 700,
      su: 710,
      torso: torso(coat, 4, 20),
      ruff: ruff(coat, 48, 1.08),
      ears: [furEar(false, coat, true), furEar(true, coat)],
      tail: bushyTail(coat, 34, 140),
      scar: true,
      build: {
        speed: 1890,
        cycle: 0.42,
        stands: 0.36,
        gait: 'bound',
        bounce: 20,
        flex: 4,
        bones: { shears: ['torso', 70, 530] },
        loose: { shears: { tip: [130, 690], beat: 5, calm: 0.16, limit: 12 } },
        fallen: { shears: { rot: 8 } },
      },
      between: [
        // whoever was shearing left in a hurry
        {
          slot: 'shears',
          bone: 'shears',
          art: draw((a) => {
            // The blades lean opposite ways and cross between y 560 and 610. Their low ends are
            // buried, because the fleece is listed after the shears and covers them.
            const blades = [
              [
                [60, 470],
                [84, 560],
                [128, 610],
              ],
              [
                [120, 480],
                [98, 560],
                [52, 612],
              ],
            ] as Pt[][];
            const rings = [oval(20, 652, 46, 38, 40), oval(166, 646, 46, 38, -40)];
            for (const blade of blades)
              a.form(brush(blade, 34, 0.9, 0.8), '#B9C0CC', { w: W * 0.8, core: 7, rim: 5 });
            // Each handle is stroked twice, 50 wide in ink and 21 in red, which leaves 14.5 of
            // outline on both sides and an open hole. Every sixth point is enough for the curve,
            // and repeating the first closes the loop.
            for (const ring of rings) {
              a.line([...ring.filter((_, i) => i % 6 === 0), ring[0]] as Pt[], 50, INK, 1, 1);
              a.line([...ring.filter((_, i) => i % 6 === 0), ring[0]] as Pt[], 21, '#C9584A', 1, 1);
            }
          }),
        },
        {
          slot: 'fleece',
          bone: 'torso',
          bend: { kind: 'blob', bones: ['chest', 'torso', 'rump'], soft: 150, columns: 6, rows: 3 },
          art: draw((a) =>
            a.form(curve([...top, ...hem.slice(1), [-196, 380]] as Pt[]), fleece, {
              w: W,
              core: 26,
              rim: 12,
              calm: curve(pts('-220,470 -140,570 0,590 120,530 230,430 250,320 140,280 -130,320')),
              // The lumps overlap in list order, and those near the border are trimmed by the
              // fleece.
              inside: (a) => {
                for (const [x, y, r] of [
                  [-140, 480, 54],
                  [-30, 520, 58],
                  [-70, 390, 50],
                  [70, 440, 60],
                  [30, 350, 44],
                  [170, 370, 50],
                ])
                  wool(a, x, y, r, fleece);
              },
            }),
          ),
        },
      ],
    },
    look,
  );
}

// ---------------------------------------------------------------- the river wolves

/** A webbed fin between spines: tips in the order of the edge, the web hangs in between them. */
function fin(
  a: Art,
  foot: readonly Pt[],
  tips: readonly (readonly [number, number])[],
  colour: string,
  sag = 0.16,
): void {
  // Collects the outer edge: every tip as a sharp corner, and between two tips one point pulled
  // toward the middle of the foot.
  const rim: Pt[] = [];
  // Average of the foot points. The foot must not be empty, as that would divide by zero and spoil
  // the outline.
  const mid = [
    foot.reduce((s, p) => s + p[0], 0) / foot.length,
    foot.reduce((s, p) => s + p[1], 0) / foot.length,
  ];
  tips.forEach(([x, y], i) => {
    rim.push([x, y, 1]);
    const next = tips[i + 1];
    // The last tip has no neighbour, so four tips give three web points.
    if (!next) return;
    const [u, v] = [(x + next[0]) / 2, (y + next[1]) / 2];
    // With a foot centred on 20, 453 and tips at -90, 610 and 10, 600, the midpoint -40, 605 moves
    // by 0.16 to about -30, 581. A larger sag cuts the web deeper.
    rim.push([u + (mid[0] - u) * sag, v + (mid[1] - v) * sag]);
  });
  // The outline is foot then rim, so foot and tips must run in opposite directions; with both the
  // same way the shape would cross itself.
  a.form(curve([...foot, ...rim]), colour, {
    w: W,
    core: 14,
    rim: 9,
    inside: (a) => {
      tips.forEach(([x, y], i) => {
        // Because the two lists run opposite ways, the index is reversed. Four tips over three
        // foot points give foot 2, 1, 1 and 0. The max with 1 keeps a single tip from dividing by
        // zero.
        const from =
          foot[Math.round(((tips.length - 1 - i) / Math.max(1, tips.length - 1)) * (foot.length - 1))];
        // The middle point is pushed 6 to the right, so the spines bow a little.
        a.line(
          [
            [from[0], from[1]],
            [(from[0] + x) / 2 + 6, (from[1] + y) / 2],
            [x, y],
          ],
          THIN * 1.1,
          INK,
          0.9,
          0.2,
          0.8,
        );
      });
    },
  });
}

/**
 * Uses the same x values as furEar, so either kind fits the same ear joints. The foot runs right
 * to left and the tips left to right, as fin needs.
 */
function finEar(far: boolean, coat: Coat): Art {
  const x = far ? -330 : -222;
  return draw((a) =>
    fin(
      a,
      [
        [x + 50, 440],
        [x - 10, 426],
        [x - 46, 446],
      ],
      [
        [x - 50, 520],
        [x + 6, 574],
        [x + 66, 560],
        [x + 104, 510],
      ],
      far ? shadeOf(coat.pale, 1.2) : coat.pale,
    ),
  );
}

/**
 * The furred torso's body with a smooth outline, which is why it needs no separate calm shape.
 */
function sleekTorso(coat: Coat): Art {
  return draw((a) =>
    a.form(
      curve(
        pts(`
          -214,470 -110,530 40,484 160,410 236,340 250,276 196,208 80,218 -20,192 -130,150
          -230,220 -250,360`),
      ),
      coat.fur,
      {
        w: W,
        core: 34,
        rim: 0,
        soft: 0,
        // The dark back goes down first, then four pale spots on the flank; the fill again
        // overshoots the top and is trimmed by the form.
        pattern: (a) => {
          a.fill(curve(pts('-220,640 -190,440 -60,460 60,420 170,340 280,310 330,640')), coat.dark);
          for (const [x, y, r] of [
            [20, 340, 17],
            [70, 300, 12],
            [-30, 300, 13],
            [110, 346, 10],
          ])
            a.fill(oval(x, y, r, r * 0.9), coat.pale);
        },
      },
    ),
  );
}

/** The tail is drawn long and worn short, or the wolf takes up too much road. */
const SHORT = 0.78,
  FOOT = [206, 336] as const;
/**
 * Draws the tail at full length, then shrinks it toward its root. k stretches the flukes: at 1 the
 * upper tip of the rear lobe reaches x 550, at 1.8 it reaches 574. The shaft and its joints are
 * the same for either.
 */
function flukeTail(coat: Coat, k = 1): Art {
  // Thickened beforehand, because the shrink by SHORT also thins lines; after it the contour is W
  // again, like the rest of the wolf.
  const line = W / SHORT;
  const art = draw((a) => {
    const lobes = [
      [
        [344, 250],
        [352, 170 - 20 * k],
        [392, 84],
        [438, 60 - 20 * k, 1],
        [452, 130],
        [420, 210],
      ],
      [
        [350, 236],
        [410, 236],
        [470 + 20 * k, 220],
        [520 + 30 * k, 250, 1],
        [470, 300 + 12 * k],
        [390, 296],
      ],
    ] as Pt[][];
    const shaft = brush(pts('180,330 270,340 340,296 384,230'), 96, 0.9, 0.42, 0.2);
    // Ink for all three pieces comes first and the forms have no outline of their own, so the
    // lobes grow out of the shaft without a seam.
    for (const lobe of lobes) a.ink(curve(lobe), line);
    a.ink(shaft, line);
    for (const lobe of lobes) a.form(curve(lobe), coat.pale, { w: 0, core: 14, rim: 8 });
    a.form(shaft, coat.fur, { w: 0, core: 16, rim: 8 });
  });
  // The offset keeps the root still: 206 * 0.78 + 206 * 0.22 is 206 again, and likewise for y.
  return placed(art, FOOT[0] * (1 - SHORT), FOOT[1] * (1 - SHORT), SHORT);
}

/**
 * Shrinks the tail joints exactly as flukeTail shrinks the drawing: 440, 170 becomes about 388.5,
 * 206.5, while the root stays put. A wolf with flukeTail needs this as its tail, or the bends fall
 * in the wrong places.
 */
const FLUKE = (
  [
    [206, 336],
    [290, 330],
    [360, 270],
    [440, 170],
  ] as const
).map(([x, y]) => [FOOT[0] + (x - FOOT[0]) * SHORT, FOOT[1] + (y - FOOT[1]) * SHORT] as const);

/**
 * The scarf is a chain of three bones from the neck, and the loose tip of one is the pivot of the
 * next: 40, 320, then 150, 300. Move a joint in both lists.
 */
export function aquaWolf(look: Look): Figure {
  const coat: Coat = {
    fur: look.skin('#5B8C93'),
    dark: look.skin('#3D6672'),
    pale: look.skin('#B9D2C4'),
    inner: '#A0707C',
  };
  // Bands are drawn longer than the cloth is wide and are used as a pattern, so the form cuts them
  // to its edge.
  const stripes = (a: Art, list: Pt[][]) => {
    for (const stripe of list) a.fill(curve(stripe), '#F1DDB2');
  };
  const red = '#C9513F';
  return wolf(
    {
      name: 'aqua-wolf',
      coat,
      high: 620,
      su: 840,
      torso: sleekTorso(coat),
      ruff: draw((a) =>
        a.form(
          curve(pts('-64,470 -40,380 -70,270 -140,190 -220,150 -290,200 -330,300 -290,430 -180,500')),
          coat.pale,
          { w: W, core: 30, rim: 0 },
        ),
      ),
      ears: [finEar(false, coat), finEar(true, coat)],
      tail: flukeTail(coat),
      build: {
        speed: 1920,
        cycle: 0.42,
        tail: FLUKE,
        bones: { scarf: ['neck', -70, 300], scarf1: ['scarf', 40, 320], scarf2: ['scarf1', 150, 300] },
        loose: {
          scarf: { tip: [40, 320], beat: 2.4, calm: 0.2, limit: 44 },
          scarf1: { tip: [150, 300], beat: 2, calm: 0.18, limit: 44 },
          scarf2: { tip: [250, 270], beat: 1.8, calm: 0.16, limit: 50 },
        },
        fallen: { scarf: { rot: 14 } },
      },
      behind: [
        {
          slot: 'sail',
          bone: 'torso',
          bend: { kind: 'blob', bones: ['chest', 'torso', 'rump'], soft: 150, columns: 4, rows: 2 },
          art: draw((a) =>
            fin(
              a,
              [
                [150, 400],
                [20, 460],
                [-110, 500],
              ],
              [
                [-90, 610],
                [10, 600],
                [100, 540],
                [176, 460],
              ],
              coat.pale,
            ),
          ),
        },
      ],
      // knitted for somebody else; it has never dried since
      between: [
        {
          slot: 'scarf',
          bone: 'scarf',
          bend: { bones: ['scarf', 'scarf1', 'scarf2'], soft: 0.5, columns: 6, rows: 2 },
          art: draw((a) => {
            // The trailing end starts at x -110, ahead of its pivot at -70, so the collar painted
            // after it hides the join. The sharp points near x 250 are the fringe.
            const end = curve(
              pts(`
                -110,330 -20,356 80,340 180,318 262,320! 252,296! 274,280! 250,262! 262,238! 170,246
                70,272 -20,280 -110,262`),
            );
            a.form(end, red, {
              w: W,
              core: 14,
              rim: 8,
              pattern: (a) =>
                stripes(a, [
                  [
                    [10, 380],
                    [44, 380],
                    [50, 240],
                    [16, 240],
                  ],
                  [
                    [100, 380],
                    [134, 380],
                    [138, 220],
                    [106, 220],
                  ],
                  [
                    [190, 380],
                    [222, 380],
                    [222, 200],
                    [192, 200],
                  ],
                ]),
            });
          }),
        },
        {
          slot: 'collar',
          bone: 'neck',
          art: draw((a) =>
            a.form(brush(pts('-318,292 -250,214 -150,216 -64,300'), 78, 0.8, 0.9), red, {
              w: W,
              core: 14,
              rim: 8,
              pattern: (a) =>
                stripes(a, [
                  [
                    [-290, 300],
                    [-262, 300],
                    [-240, 160],
                    [-276, 160],
                  ],
                  [
                    [-200, 300],
                    [-170, 300],
                    [-166, 150],
                    [-200, 150],
                  ],
                  [
                    [-130, 320],
                    [-100, 330],
                    [-60, 210],
                    [-92, 190],
                  ],
                ]),
            }),
          ),
        },
      ],
    },
    look,
  );
}

/**
 * Shares body, tail joints and gait style with its relatives but trades ruff and ears for a fin
 * and a hat. wolf() asks for two ear drawings, so each is a dot of radius 6 in a coat colour.
 */
export function aquaAlphaWolf(look: Look): Figure {
  const coat: Coat = {
    fur: look.skin('#47617F'),
    dark: look.skin('#2F415F'),
    pale: look.skin('#9DBFA9'),
    inner: '#A0707C',
  };
  // Crown and brim are separate forms, so they share the colour from here.
  const straw = '#DDB565';
  return wolf(
    {
      name: 'aqua-alpha-wolf',
      coat,
      high: 700,
      su: 950,
      torso: sleekTorso(coat),
      ruff: draw((a) =>
        fin(
          a,
          [
            [-250, 470],
            [-330, 320],
            [-290, 210],
          ],
          [
            [-230, 110],
            [-130, 130],
            [-50, 200],
            [-6, 300],
            [-10, 410],
            [-70, 500],
          ],
          coat.pale,
          0.12,
        ),
      ),
      ears: [
        draw((a) => a.fill(oval(-222, 440, 6, 6), coat.fur)),
        draw((a) => a.fill(oval(-300, 440, 6, 6), coat.dark)),
      ],
      tail: flukeTail(coat, 1.8),
      scar: true,
      build: {
        speed: 2330,
        cycle: 0.42,
        stands: 0.36,
        gait: 'bound',
        bounce: 18,
        flex: 4,
        tail: FLUKE,
        bones: { hat: ['head', -256, 506], whisker: ['head', -470, 330] },
        loose: {
          hat: { tip: [-250, 640], beat: 3.4, calm: 0.2, limit: 12 },
          whisker: { tip: [-500, 200], beat: 2.2, calm: 0.16, limit: 50 },
        },
        fallen: { hat: { x: 70, y: 20, rot: 26 } },
      },
      behind: [
        {
          slot: 'sail',
          bone: 'torso',
          bend: { kind: 'blob', bones: ['chest', 'torso', 'rump'], soft: 150, columns: 5, rows: 2 },
          art: draw((a) =>
            fin(
              a,
              [
                [220, 350],
                [110, 420],
                [0, 470],
                [-120, 490],
              ],
              [
                [-60, 660],
                [50, 690],
                [150, 640],
                [230, 550],
                [280, 440],
              ],
              coat.pale,
              0.2,
            ),
          ),
        },
      ],
      over: [
        {
          slot: 'whisker',
          bone: 'whisker',
          art: draw((a) => {
            // The whisker begins close to its pivot at -470, 330. The same line is stroked at 34
            // in ink and 13 in the pale colour, leaving about 10 of outline on either side.
            const line: Pt[] = [
              [-466, 340],
              [-510, 290],
              [-500, 220],
              [-530, 170],
            ];
            a.line(line, 34, INK, 0.9, 0.5, 1, 0.1);
            a.line(line, 13, coat.pale, 0.9, 0.4, 1, 0.1);
          }),
        },
        // the shepherd will want it back
        {
          slot: 'hat',
          bone: 'hat',
          art: placed(
            draw((a) => {
              // Crown before brim, so the brim covers its lower edge. The hat is drawn low and
              // then moved by 6 and 44, which puts the crown's base at -244, 510, next to the bone
              // at -256, 506.
              a.form(curve(pts('-356,486! -350,560 -300,622 -226,630 -172,580 -150,500! -250,466')), straw, {
                w: W,
                core: 22,
                rim: 11,
                // The red band is wider than the crown and gets trimmed by it; the brim later
                // hides its lower part.
                inside: (a) => {
                  a.fill(curve(pts('-380,470 -250,454 -130,484 -140,530 -250,500 -370,526')), '#A5483E');
                  a.line(pts('-300,620 -276,570 -286,540'), THIN, INK, 0.3, 0);
                },
              });
              a.form(
                curve(
                  pts(`
                    -466,452 -440,494 -350,502 -250,484 -150,508 -80,520 -40,500! -66,476 -50,454! -150,446
                    -250,430 -370,440`),
                ),
                straw,
                {
                  w: W,
                  core: 13,
                  rim: 9,
                  inside: (a) => {
                    // Four strokes suggest the weave, two toward each end of the brim, with the
                    // stretch under the crown left plain.
                    for (const x of [-390, -320, -160, -100])
                      a.line(pts('0,500 12,470 4,446', 1, x), THIN * 0.9, INK, 0.2, 0, 0.6);
                  },
                },
              );
            }),
            6,
            44,
          ),
        },
      ],
    },
    look,
  );
}
