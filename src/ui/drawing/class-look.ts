// One colour, one label and one badge for each class, wherever it is named.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import {
  classesOf,
  isHiddenClass,
  mainClass,
  type BodyClass,
  type CreatureClass,
} from '../../td/content/creature.ts';
import type { Omen } from '../../td/content/omens.ts';
import type { HeadCastId } from '../../td/content/totems.ts';
import type { WardKind } from '../../td/state/records.ts';
import { drawIcon, type IconName } from './icons.ts';
import { addPicture } from './pictures.ts';
import { CLASS_STAT_ICONS, COLORS } from '../theme.ts';

type Graphics = GameObjects.Graphics;

export const CLASS_COLORS: Readonly<Record<BodyClass, number>> = {
  beast: 0xf7a34b,
  bird: 0xf28bb1,
  aquatic: 0x4fb8e8,
  bug: 0xe25b5b,
  plant: 0x6ccf5a,
  reptile: 0xb27be0,
  mech: 0xc6bdd4,
  dawn: 0xbeceff,
  dusk: 0x129092,
};

/** Monsters, wherever the colour of a class is asked for. */
export const MOB_COLOR = 0x9b4a3a;

const nightColor = 0x1e1f2b;

export const TOTEM_ABILITY_ICONS: Readonly<Record<HeadCastId, IconName>> = {
  rampage: 'damage',
  bloom: 'heal',
  skyfall: 'rapid',
  plague: 'poison',
  riptide: 'shield',
  savage: 'crit',
};

/** A called friend without a figure of its own glows like the leaf bug. */
export const WARD_TINTS: Readonly<Record<WardKind, number>> = {
  anemone: 0x8fd8f5,
  cactus: 0x9ed45c,
  leafbug: 0xd6b3ff,
  summon: 0xd6b3ff,
};

export function classColor(cls: string): number {
  return Object.hasOwn(CLASS_COLORS, cls) ? CLASS_COLORS[cls as BodyClass] : MOB_COLOR;
}

export const className = (cls: CreatureClass): string => translate(cls);

/** "PLANT", or "DAWN · aquatic/bird" for a body that counts as two classes. */
export function classLabel(cls: BodyClass): string {
  const name = translate(cls).toUpperCase();
  return isHiddenClass(cls) ? `${name} · ${classesOf(cls).map(className).join('/')}` : name;
}

export function drawClassDot(g: Graphics, x: number, y: number, r: number, cls: string): void {
  g.fillStyle(classColor(cls), 1).fillCircle(x, y, r);
  if (!isHiddenClass(cls as BodyClass)) return;
  const badge = 0.42 * r;
  const at = { x: x + 0.55 * r, y: y + 0.55 * r };
  g.fillStyle(nightColor, 1).fillCircle(at.x, at.y, badge + 1.5);
  classesOf(cls as BodyClass).forEach((half, side) => {
    g.fillStyle(CLASS_COLORS[half], 1).fillCircle(at.x + (side ? 0.45 : -0.45) * badge, at.y, 0.55 * badge);
  });
}

/** A class's dot, or a monster's head for the raid. */
export function drawClassMark(g: Graphics, x: number, y: number, r: number, cls: string): void {
  if (cls !== 'mob') return drawClassDot(g, x, y, r, cls);
  g.fillStyle(MOB_COLOR).fillEllipse(x, y + 0.18 * r, 2 * r, 1.5 * r);
  for (const side of [-r, r]) {
    g.fillStyle(MOB_COLOR).fillTriangle(x + 0.85 * side, y, x + 0.42 * side, y - 1.15 * r, x, y);
    g.fillStyle(COLORS.cream).fillCircle(x + 0.34 * side, y + 0.1 * r, 0.2 * r);
  }
}

export const classIconKey = (cls: string): string => `class_${cls}`;

/** The badge of a class: its picture, which is returned, or a dot with the class's stat drawn into `g`. */
export function addClassIcon(
  scene: Scene,
  g: Graphics,
  cls: BodyClass,
  x: number,
  y: number,
  r: number,
): GameObjects.Image | undefined {
  const key = classIconKey(cls);
  const picture = addPicture(scene, key, x, y, 2 * r);
  if (picture) return picture;
  g.fillStyle(nightColor, 1).fillCircle(x, y, r + 1.5);
  drawClassDot(g, x, y, r, cls);
  drawIcon(g, CLASS_STAT_ICONS[mainClass(cls)], x, y, 0.62 * r, nightColor);
  return undefined;
}

export const afflictionColor = (omen: Pick<Omen, 'boon'>): number => (omen.boon ? COLORS.green : COLORS.red);
