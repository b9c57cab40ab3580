// The seven places where gear is worn, as tiles around the wearer.
import { partIconKey, type BodyClass } from '../../../td/content/creature.ts';
import type { Wearer } from '../../../td/rules/orders/gear.ts';
import { CLASS_COLORS, drawClassDot } from '../../../ui/drawing/class-look.ts';
import { darker } from '../../../ui/drawing/colours.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { addHit, addWords, type PanelBox } from '../panels/panel-box.ts';
import type { HudPoint } from '../points.ts';
import { gearFor, gearScore, wornIn, type GearSlot } from './fitting.ts';
import { addGearTile } from './gear-look.ts';

/** Where the wearer's feet are. */
export const figureSpot = { x: -192, y: 132 } as const;

/**
 * With the feet at x -192 the columns stand at -320 and -64.
 */
const [left, right] = [figureSpot.x - 128, figureSpot.x + 128];
const tileSpots: Readonly<Record<GearSlot, HudPoint>> = {
  rune: { x: figureSpot.x, y: -96 },
  eyes: { x: left, y: -50 },
  ears: { x: left, y: 48 },
  horn: { x: left, y: 146 },
  mouth: { x: right, y: -50 },
  back: { x: right, y: 48 },
  tail: { x: right, y: 146 },
};

/** The class that decides what fits there. */
export const slotClass = ({ bodyClass, parts }: Wearer, slot: GearSlot): BodyClass =>
  parts.find((part) => part.slot === slot)?.cls ?? bodyClass;

export function addSlotIcon(
  battle: BattleScene,
  { c, g }: PanelBox,
  slot: GearSlot,
  cls: BodyClass,
  { x, y, size, alpha = 1 }: HudPoint & { size: number; alpha?: number },
): void {
  // A rune has no part of its own, so it borrows the body's icon. If no picture comes back, a
  // class dot a third of `size` in radius takes its place.
  const icon = addPicture(battle, partIconKey(slot === 'rune' ? 'body' : slot), x, y, size);
  if (icon) c.add(icon.setTint(CLASS_COLORS[cls]).setAlpha(alpha));
  else drawClassDot(g, x, y, size / 3, cls);
}

/**
 * Draws one place from back to front: the worn piece or an empty tile, then the selection frame
 * and the badges, and last the area to tap. `choose` is all that a tap does; the caller decides
 * which slot is selected.
 */
export function addSlotTile(
  battle: BattleScene,
  box: PanelBox,
  body: Wearer,
  slot: GearSlot,
  selected: boolean,
  choose: () => void,
): void {
  const { x, y } = tileSpots[slot];
  const size = selected ? 84 : 74;
  const half = size / 2;
  const tile = [x - half, y - half, size, size, size / 5] as const;
  const cls = slotClass(body, slot);
  const worn = wornIn(body, slot);
  const fits = gearFor(battle.myBoard.gear, body, slot);
  if (worn) {
    addGearTile(battle, box, worn, x, y, size);
  } else {
    // An empty place for which the bag has nothing is dimmed to 0.4, unless it is selected.
    const alpha = fits.length === 0 && !selected ? 0.4 : 1;
    box.g.fillStyle(0xfffcf3).fillRoundedRect(...tile);
    box.g.lineStyle(3, darker(CLASS_COLORS[cls], 0.12), alpha).strokeRoundedRect(...tile);
    addSlotIcon(battle, box, slot, cls, { x, y, size: 52, alpha });
  }

  // A container draws its children in order, so the frame and badges need graphics of their own,
  // added after the gear's picture. On `box.g` they could end up beneath it.
  const g = battle.add.graphics();
  box.c.add(g);
  if (selected) {
    g.lineStyle(4.5, 0xe9a91f).strokeRoundedRect(...tile);
    addHalo(battle, box, x, y, half + 6);
  }
  if (worn) {
    // The worn piece covers the slot's icon, so a small one sits in the lower left corner: for a
    // tile of 74 that is 32 left of and 32 below its middle.
    const at = { x: x - half + 5, y: y + half - 5 };
    g.fillStyle(COLORS.outline).fillCircle(at.x, at.y, 15).fillStyle(COLORS.cream).fillCircle(at.x, at.y, 13);
    // The copy of the box swaps in the new graphics, so that a fallback dot also lands on top of
    // the badge.
    addSlotIcon(battle, { ...box, g }, slot, cls, { ...at, size: 20 });
  }
  const [best] = fits;
  // `fits` has the best first, so one comparison is enough. An equal score gives no badge. Over a
  // worn piece the badge is an arrow up; on an empty place it is the number of different pieces
  // that fit.
  if (best && (!worn || gearScore(best) > gearScore(worn))) {
    const at = { x: x + half - 5, y: y - half + 5 };
    g.fillStyle(COLORS.outline).fillCircle(at.x, at.y, 13).fillStyle(0x4fae3e).fillCircle(at.x, at.y, 11);
    if (worn) g.fillStyle(0xffffff).fillTriangle(at.x, at.y - 6.5, at.x - 6, at.y + 4, at.x + 6, at.y + 4);
    else
      addWords(battle, box, at.x, at.y, String(fits.length), { size: 14, color: '#ffffff', weight: '700' });
  }
  // The area is 90 wide and high whether the tile is 74 or 84.
  addHit(battle, box, { x, y, w: 90, h: 90 }, choose).setName(`slot ${slot}`);
}

function addHalo(battle: BattleScene, { c }: PanelBox, x: number, y: number, r: number): void {
  const halo = battle.add
    .graphics()
    .lineStyle(6, THEME.accent)
    .strokeRoundedRect(x - r, y - r, 2 * r, 2 * r, 21);
  const pulse = battle.tweens.add({
    targets: halo,
    alpha: 0.35,
    duration: 650,
    ease: 'Sine.easeInOut',
    yoyo: true,
    repeat: -1,
  });
  // The tween repeats for ever, so it has to be removed along with the halo it changes.
  halo.once('destroy', () => pulse.remove());
  // At index 0 the halo lies behind everything else in the container.
  c.addAt(halo, 0);
}
