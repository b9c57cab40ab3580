// The selected stone, standing on its plinth, with its name above and its charges below.
import type { GameObjects } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { cycleTotemIdles, spawnTotemFigure, totemFigureKey } from '../../../ombrel/totem.ts';
import { forge as forgeTable } from '../../../tables/forge.ts';
import type { TotemRarity } from '../../../td/content/totems.ts';
import { Pen, redrawn } from '../../../ui/drawing/pen.ts';
import { rarityPill, TOTEM_RARITY_COLORS } from '../../../ui/drawing/totem-rarity.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import { isTight, stage, stageFigure, tones } from '../layout.ts';
import { keepMoving, makeGlow, makeRays } from '../light.ts';
import { addAction, addPanel } from '../pieces.ts';
import { fillOffer, type Means, type Offer, type ShelfStone } from '../stones.ts';

/**
 * Keeps a plinth standing and refreshes what is on and around it whenever show is called. Light
 * and words follow every call, while the moving totem is rebuilt only when the stone or its parts
 * change, so its idle motion isn't interrupted by a new price or charge. The order in which the
 * constructor adds things is their depth: light, plinth, totem, words.
 */
type Container = GameObjects.Container;

const { x, base } = stageFigure;

export class Stage {
  /** Holds the totem, which keeps moving for as long as its parts stay the same. */
  figure: Container;
  /**
   * The id and the look of the totem now on the floor; undefined while there is none.
   */
  private standing: string | undefined;
  private readonly floor: Container;
  private readonly showLight: (rarity: TotemRarity | undefined) => void;
  private readonly showWords: (shown: { stone: ShelfStone; offer: Offer } | undefined) => void;

  constructor(parent: Container, fill: (id: string) => void) {
    const pen = new Pen(parent);
    addPanel(pen, stage, true);
    this.showLight = redrawn(parent, drawLight);
    pen.picture('ui_results_plinth', x, base - 2, 168);
    // A fixed place between plinth and words. Figures come and go inside it, so a new one never
    // lands on top of the text.
    this.floor = pen.add(pen.scene.add.container());
    // Empty, so that `figure` can be used before the first stone is shown.
    this.figure = pen.scene.add.container();
    this.floor.add(this.figure);
    this.showWords = redrawn(
      parent,
      (page, shown) => shown && drawWords(page, shown.stone, shown.offer, fill),
    );
  }

  show(stone: ShelfStone | undefined, means: Means): void {
    this.showLight(stone?.rarity);
    this.showWords(stone && { stone, offer: fillOffer(stone, means) });
    // The parts' key alone would miss a switch between two stones that look alike, and the id
    // alone would miss a reroll.
    const standing = stone && stone.id + totemFigureKey(stone.roll.parts);
    if (standing === this.standing) return;
    this.standing = standing;
    const { scene } = this.floor;
    // Tweens aimed at the old figure have to end before it is destroyed below.
    scene.tweens.killTweensOf(this.figure);
    // A new container and not the old one emptied, so no scale, alpha or offset is left over from
    // an effect. Whoever kept the previous `figure` holds a destroyed object and must read the
    // field again.
    this.figure = scene.add.container(x, base);
    this.floor.removeAll(true).add(this.figure);
    const totem = stone && spawnTotemFigure(scene, stone.roll.parts, 0, -22);
    // With no totem to show, the empty container stays on the floor.
    if (!totem) return;
    // Legendary parts are taller, and three of them would reach into the name.
    const tall = stone.roll.parts.filter(({ rarity }) => rarity === 'legendary').length;
    // Each legendary part takes 0.09 off the scale, so three of them take 0.27.
    this.figure.add(totem.setScale(stageFigure.scale - 0.09 * tall));
    cycleTotemIdles(scene, totem);
  }
}

function drawLight(pen: Pen, rarity: TotemRarity | undefined): void {
  const color = rarity ? TOTEM_RARITY_COLORS[rarity] : COLORS.slate;
  const glow = pen.add(makeGlow(pen.scene, x, base - 140, 280, color).setAlpha(rarity ? 0.5 : 0.15));
  // Stretches the round glow upwards, to suit a standing figure.
  glow.scaleY *= 1.4;
  // Other rarities keep a still light. A legendary one breathes between 0.5 and 0.8 and gets
  // slowly turning rays.
  if (rarity !== 'legendary') return;
  keepMoving(glow, { alpha: 0.8, duration: 1400, yoyo: true, ease: 'Sine.easeInOut' });
  pen.add(makeRays(pen.scene, x, base - 160, 290, 30_000).setTint(color));
}

function drawWords(pen: Pen, stone: ShelfStone, offer: Offer, fill: (id: string) => void): void {
  const { g } = pen;
  const { def, energy } = stone;
  pen.text(x, 182, def.name, 24, { color: tones.cream, bold: true, fit: 260 });
  pen.add(rarityPill(pen.scene, g, x, 211, stone.rarity, isTight ? 136 : 96));
  pen.text(x, 235, translate('{n} moonshards to stand', { n: def.cost }), 15, {
    color: THEME.muted,
    fit: 260,
  });

  for (let n = 0; n < forgeTable.maxEnergy; n++) {
    // Lamps stand 20 px apart from x - 90 on; ten of them reach x + 90 and so are centred under
    // the totem.
    const at = x - 90 + 20 * n;
    g.fillStyle(0x14161f).fillCircle(at, 604, 8.5);
    // Smaller than the dark disc beneath it, which leaves a rim of 2 px.
    g.fillStyle(n < energy ? COLORS.gold : THEME.borderInner).fillCircle(at, 604, 6.5);
  }
  const color = energy > 0 ? THEME.accentText : tones.paleRed;
  pen.text(x, 623, chargesLeft(energy), 13, { color, bold: true, fit: 260 });
  // Taken from the offer and not from the charges, so the label agrees with what the button can
  // sell.
  const full = offer.left <= 0;
  addAction(
    pen,
    { x, y: 657, w: 200, h: 44 },
    {
      label: full ? translate('FULL') : translate('FILL IT'),
      sub: full ? undefined : translate('{n} dust', { n: offer.price }),
      icon: 'charge-crystal',
      color: COLORS.gold,
      open: offer.open,
      press: () => fill(stone.id),
    },
  );
}

function chargesLeft(n: number): string {
  // Checked from the top down: full first, then several, and whatever is neither more than one nor
  // exactly one counts as flat.
  if (n >= forgeTable.maxEnergy) return translate('FULLY CHARGED');
  if (n > 1) return translate('{n} CHARGES LEFT', { n });
  return n === 1 ? translate('ONE CHARGE LEFT') : translate('FLAT · IT STAYS HOME');
}
