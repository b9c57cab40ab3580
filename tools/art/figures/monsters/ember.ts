// What makes a monster an ember: a body of charcoal, three bright cracks in it, and one flame.
import { lab, ramp } from '../../kit/colour.ts';
import { Art, mix } from '../../kit/ink.ts';
import { pts, shape } from '../../kit/points.ts';
import type { Figure } from '../../skeleton/figure.ts';
import { sum, wave, type Clip } from '../../skeleton/motion.ts';

const charcoal = ramp('#332B33', '#4C434C', '#6A5E64');

/** Hide and bark burn black; what was pale or red (a ruff, a fin, a crown of leaves) still glows. */
export function charred(colour: string): string {
  // Lightness is tested before red, so a pale red turns orange and not ember red.
  const [light, red] = lab(colour);
  if (light > 0.74) return '#FF8F3A';
  if (red > 0.06) return '#E8552C';
  // A lightness of 0.5 lands halfway along the ramp. Below 0.34 the place is negative and just
  // under 0.74 it nears 1.25, so ramp is handed values outside 0 to 1.
  return mix(charcoal((light - 0.34) / 0.32), colour, 0.08);
}

/**
 * The slot must match a part of the figure: kindled compares names, and without a match no cracks
 * are drawn and nothing complains.
 */
interface Fire {
  /** The piece that is cracked, and the middles of its three cracks. */
  slot: string;
  /**
   * The first place takes the first entry of CRACKS and so on; a fourth would find no entry and
   * throw.
   */
  cracks: string;
  /** The bone that carries the flame, and the flame's foot. */
  flame: [bone: string, x: number, y: number];
}

const WOLF: Fire = { slot: 'torso', cracks: '20,390 70,290 130,380', flame: ['torso', 50, 440] };
/**
 * Looked up by figure.name. A name that is not here makes kindled throw as it takes the entry
 * apart.
 */
const FIRES: Record<string, Fire> = {
  'gray-wolf': WOLF,
  'alpha-wolf': { slot: 'ruff', cracks: '-100,330 -130,230 -220,230', flame: ['torso', -70, 560] },
  'aqua-wolf': { ...WOLF, cracks: '-20,420 50,400 120,380', flame: ['torso', 160, 380] },
  'aqua-alpha-wolf': { ...WOLF, flame: ['head', -260, 580] },
  werewolf: { slot: 'arm-near', cracks: '230,500 284,440 310,262', flame: ['chest', 130, 570] },
  'mommy-bear': { slot: 'body', cracks: '10,330 150,160 100,130', flame: ['chest', 110, 390] },
  'daddy-bear': { slot: 'arm-near', cracks: '166,370 216,300 206,214', flame: ['chest', 130, 440] },
  treant: { slot: 'trunk', cracks: '100,410 100,230 -150,140', flame: ['crown-front', 40, 650] },
  'treant-fighter': { slot: 'beard', cracks: '-104,190 10,190 -56,110', flame: ['top', 0, 610] },
  'flowering-treant': { slot: 'trunk', cracks: '90,310 106,190 -124,140', flame: ['crown-front', 10, 610] },
  'dryad-fighter': { slot: 'skirt', cracks: '-90,130 8,170 84,110', flame: ['bun', 16, 570] },
  'dryad-mage': { slot: 'robe', cracks: '-60,200 -30,90 110,100', flame: ['head', 10, 570] },
  slime: { slot: 'body', cracks: '-60,250 60,250 20,180', flame: ['crown', 90, 270] },
  'forest-slime-flower': { slot: 'body', cracks: '30,240 110,200 190,110', flame: ['crown', 210, 170] },
  'forest-slime-fighter': { slot: 'body', cracks: '-70,380 40,370 84,280', flame: ['high', 90, 350] },
  'aqua-slime-atk': { slot: 'body', cracks: '50,290 140,230 170,120', flame: ['crown', 170, 300] },
  'aqua-slime-boss': { slot: 'body', cracks: '50,280 130,190 220,120', flame: ['crown', -20, 480] },
};

/** Each crack is a main line and a fork. */
const CRACKS = [
  ['-30,48! -18,20! 2,6! 6,-20! 26,-48!', '2,6! 24,16! 40,38!'],
  ['-46,-14! -20,4! 2,-4! 22,14! 48,20!', '2,-4! 6,-26! -4,-46!'],
  ['10,52! -4,24! 2,0! -16,-18! -20,-48!', '2,0! 22,-12! 36,-36!'],
];

/**
 * Paints on a copy, with a box of its own, so the figure's first drawing stays as it was.
 */
function cracked(art: Art, places: string, size: number): Art {
  const a = new Art();
  a.svg = art.svg;
  a.box = { ...art.box };
  pts(places).forEach(([x, y], i) => {
    const lines = CRACKS[i].map((line) => pts(line, size, x, y));
    a.glow(x, y, 42 * size, '#FF5A1E', 0.6, 56 * size);
    // Wide dark strokes go down for main line and fork before the narrow bright ones. In a single
    // loop the fork's dark stroke would cover the bright main line where they meet.
    for (const line of lines) a.line(line, 27 * size, '#FF6A22', 0.2, 0.1);
    for (const line of lines) a.line(line, 12 * size, '#FFE27A', 0.2, 0.1);
  });
  return a;
}

/**
 * The outline starts 40 below the foot and ends 230 above it, so at a size of 0.7 the flame rises
 * 161.
 */
function flame(x: number, y: number, size: number): Art {
  const tongue = '0,-40 -62,10 -66,80 -44,134! -26,96! -8,160 34,230! 38,160 58,116! 82,146! 84,60 60,-6';
  const a = new Art();
  a.form(shape(tongue, size, x, y), '#FF6A22', { w: 18 * size, core: 0, rim: 0, soft: 0 });
  a.fill(shape(tongue, size * 0.68, x + 3, y + 6), '#FFAE32');
  a.fill(shape('0,-10 -26,30 -14,70 12,110! 30,50 26,10', size, x, y), '#FFF0A0');
  return a;
}

/** The flame flickers through every clip, a whole number of times so that loops close, and goes out in the fall. */
function flickering(name: string, clip: Clip): Clip {
  // A clip of 1.6 seconds gives 4.8, rounded to 5 flickers; a very short one still gets 1.
  const beats = Math.max(1, Math.round(clip.length * 3));
  return {
    ...clip,
    pose: (t, gone) => {
      // Half the flame is left at 0.15 seconds and a hundredth from about 0.3 on; the floor keeps
      // the scale above zero.
      const left = name === 'defense/hit-die' ? Math.max(0.01, 1 - t / 0.3) : 1;
      const lick = wave(t, clip.length, 0, beats);
      return sum(clip.pose(t, gone), {
        flame: {
          sx: left * (1 - lick * 0.07),
          sy: left * (1 + lick * 0.12),
          rot: wave(t, clip.length, 0.3, beats) * 5,
        },
      });
    },
  };
}

export function kindled(figure: Figure): Figure {
  const { slot, cracks, flame: foot } = FIRES[figure.name];
  // A figure 420 high gets 0.7; from 660 up the size stays at 1.1.
  const size = Math.min(1.1, figure.high / 600);
  // The first part is taken to be the shadow, so it must lead the list. The flame goes in right
  // after it, ahead of the body parts, and is drawn at the same foot that its bone turns on.
  const [shadow, ...parts] = figure.parts.map((part) =>
    part.slot === slot ? { ...part, art: cracked(part.art, cracks, size) } : part,
  );
  return {
    ...figure,
    rig: { ...figure.rig, bones: { ...figure.rig.bones, flame: foot } },
    parts: [shadow, { slot: 'flame', bone: 'flame', art: flame(foot[1], foot[2], size) }, ...parts],
    clips: Object.fromEntries(
      Object.entries(figure.clips).map(([name, clip]) => [name, flickering(name, clip)]),
    ),
  };
}
