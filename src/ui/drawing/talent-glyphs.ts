// Small pictures of what a talent is about, for the horde's branch.
import type { GameObjects } from 'phaser';
import type { MonsterFamily } from '../../td/content/monsters.ts';
import type { TalentSubject } from '../../td/content/talent-nodes.ts';
import { CLASS_COLORS } from './class-look.ts';
import { drawIcon, type IconName } from './icons.ts';

/**
 * Paints a talent's subject into a Graphics that the caller owns. A monster becomes the silhouette
 * of its family, an ability becomes an icon or a plain disc, and for other kinds nothing is drawn
 * and the answer is false. Colours come from the tables here, unless the talent is dim.
 */
type Graphics = GameObjects.Graphics;

const darkColor = 0x1e1f2b;

const familyColors: Readonly<Record<MonsterFamily, number>> = {
  slime: CLASS_COLORS.plant,
  wolf: CLASS_COLORS.beast,
  treant: 0x6b8f3a,
};

/**
 * The keys are plain strings, so the compiler does not notice an ability without an entry;
 * drawTalentGlyph catches that case with otherAbility.
 */
const abilities: Readonly<Record<string, readonly [icon: IconName, color: number]>> = {
  venom: ['poison', 0x9ed45c],
  raid: ['shards', 0x8fd8f5],
  swift: ['rate', 0xffe9a8],
  brawn: ['damage', 0xff9c6b],
  ward: ['shield', 0xa8aebd],
  sunder: ['splash', 0xffd166],
  wither: ['heal', 0xd6b3ff],
  deny: ['dust', 0xf2a0a0],
  thrift: ['pouch', 0x8fd8f5],
};
const otherAbility = 0x9b4a3a;

/** False when there is no glyph; the caller then draws the mark of the talent's class. `dim` draws it dark. */
export function drawTalentGlyph(
  g: Graphics,
  x: number,
  y: number,
  r: number,
  subject: TalentSubject,
  dim: boolean,
): boolean {
  if (subject.kind === 'monster') {
    // Must come before the silhouette, which sets no fill of its own.
    g.fillStyle(dim ? darkColor : familyColors[subject.family], dim ? 0.85 : 1);
    silhouettes[subject.family](g, x, y, r);
    return true;
  }
  if (subject.kind !== 'ability') return false;
  // 'venom' gives the poison icon in its green; an icon name that is not in the table gives no
  // icon, and so a disc of half the radius.
  const [icon, color] = abilities[subject.icon] ?? [undefined, otherAbility];
  if (icon) drawIcon(g, icon, x, y, r, dim ? darkColor : color);
  else g.fillStyle(dim ? darkColor : color, 1).fillCircle(x, y, 0.5 * r);
  return true;
}

/**
 * Offsets are parts of r around (x, y), with y growing downwards. Some shapes overstep r: the wolf
 * reaches 1.2 r to the right and 1.15 r upwards.
 */
const silhouettes: Readonly<Record<MonsterFamily, (g: Graphics, x: number, y: number, r: number) => void>> = {
  slime: (g, x, y, r) => {
    // fillEllipse takes whole widths and heights, so 2 * r spans from x - r to x + r.
    g.fillEllipse(x, y + 0.42 * r, 2 * r, 0.5 * r);
    g.fillEllipse(x, y + 0.06 * r, 1.7 * r, 1.5 * r);
    g.fillEllipse(x + 0.62 * r, y - 0.3 * r, 0.34 * r, 0.7 * r);
  },
  wolf: (g, x, y, r) => {
    g.fillTriangle(x - 0.7 * r, y - 0.35 * r, x - 0.3 * r, y - 1.15 * r, x - 0.05 * r, y - 0.3 * r);
    g.fillTriangle(x + 0.02 * r, y - 0.3 * r, x + 0.3 * r, y - 1.15 * r, x + 0.6 * r, y - 0.35 * r);
    g.fillEllipse(x - 0.1 * r, y + 0.1 * r, 1.5 * r, 1.15 * r);
    g.fillTriangle(x + 0.45 * r, y - 0.12 * r, x + 1.2 * r, y + 0.3 * r, x + 0.4 * r, y + 0.56 * r);
  },
  treant: (g, x, y, r) => {
    g.fillRect(x - 0.32 * r, y - 0.35 * r, 0.64 * r, 1.4 * r);
    g.fillEllipse(x, y - 0.6 * r, 1.7 * r, 1.1 * r);
    // The sign mirrors one branch to both sides; with r = 10 the tips lie 10.5 left and right of
    // x.
    for (const side of [-1, 1])
      g.fillTriangle(
        x + side * 0.3 * r,
        y + 0.1 * r,
        x + side * 1.05 * r,
        y - 0.2 * r,
        x + side * 0.32 * r,
        y + 0.5 * r,
      );
  },
};
