/*
 * Draws the small pictures of the interface in bands: icons, emotes, class and land badges,
 * glyphs, hexes, chips and gear glows. Helpers that paint use the shared graphics object, where
 * call order decides what covers what, so a panel must be drawn ahead of its contents. Helpers
 * that return an object need it added to the root, which puts it above the shared graphics. Some
 * of them may return nothing, and that is checked before adding.
 */
import type { Scene } from 'phaser';
import { gear } from '../../../src/td/content/gear.ts';
import { weekOmens } from '../../../src/td/content/omens.ts';
import { talentNodes } from '../../../src/td/content/talent-nodes.ts';
import { boonChip } from '../../../src/ui/drawing/chips.ts';
import { addClassIcon } from '../../../src/ui/drawing/class-look.ts';
import { drawIcon, drawLock, iconNames } from '../../../src/ui/drawing/icons.ts';
import { drawHexBadge, drawPartHex } from '../../../src/ui/drawing/part-hex.ts';
import { addPicture } from '../../../src/ui/drawing/pictures.ts';
import { rarityGlow, raritySparkle } from '../../../src/ui/drawing/rarity-glow.ts';
import { drawTalentGlyph } from '../../../src/ui/drawing/talent-glyphs.ts';
import { drawEmote, EMOTES } from '../../../src/ui/player/emotes.ts';
import { drawLandBadge, drawLandLock, LAND_TYPES, type LandType } from '../../../src/ui/player/lands.ts';
import type { MenuScreen } from '../../../src/ui/screen/menu-screen.ts';
import { COLORS } from '../../../src/ui/theme.ts';
import { drawCreamPanel, drawDarkPanel } from '../../../src/ui/widgets/panels.ts';
import { caption } from './sheet.ts';

export function showIcons(scene: Scene, { root }: MenuScreen): void {
  const g = scene.add.graphics();
  root.add(g);
  drawDarkPanel(g, 30, 14, 1220, 300);
  // Twelve to a line in cells of 96, so the icon at index 13 lands at x 176, y 152. The second
  // copy, at size 8 and in gold, shows whether the shape still reads when small.
  iconNames.forEach((name, at) => {
    const x = 80 + (at % 12) * 96;
    const y = 56 + Math.floor(at / 12) * 96;
    drawIcon(g, name, x, y, 24);
    drawIcon(g, name, x + 36, y + 14, 8, COLORS.gold);
    caption(scene, root, x - 24, y + 42, name);
  });
  drawCreamPanel(g, 640, 226, 60, 60);
  drawLock(g, 670, 252, 20);

  drawCreamPanel(g, 30, 330, 1220, 130);
  // The upper line uses the default colours. The lower one passes the emote's own colour, which
  // also rings the white disc behind it.
  EMOTES.forEach(({ id, color }, at) => {
    const x = 74 + (at % 20) * 60;
    drawEmote(g, id, x, 372, 20);
    g.fillStyle(0xffffff, 1).fillCircle(x, 426, 20).lineStyle(3, color, 1).strokeCircle(x, 426, 20);
    drawEmote(g, id, x, 426, 12, color);
  });

  drawDarkPanel(g, 30, 476, 1220, 230);
  const classes = ['beast', 'bird', 'aquatic', 'bug', 'plant', 'reptile', 'mech', 'dawn', 'dusk'] as const;
  classes.forEach((cls, at) => {
    const picture = addClassIcon(scene, g, cls, 66 + at * 46, 510, 18);
    if (picture) root.add(picture);
  });
  (Object.keys(LAND_TYPES) as LandType[]).forEach((type, at) => {
    const picture = drawLandBadge(scene, g, type, 500 + at * 46, 510, 18);
    if (picture) root.add(picture);
  });
  drawLandLock(g, 776, 510, 18);
  const horde = [...talentNodes.values()].filter(({ cls }) => cls === 'mob');
  // At most 22 glyphs fit the line, the last at x 1032. Those at 4, 9, 14 and 19 pass true as the
  // last argument, so both variants appear.
  horde.slice(0, 22).forEach(({ subject }, at) => {
    drawTalentGlyph(g, 66 + at * 46, 562, 15, subject, at % 5 === 4);
  });
  const parts = [
    { slot: 'mouth', cls: 'beast', value: 2 },
    { slot: 'horn', cls: 'bird', value: 2 },
    { slot: 'ears', cls: 'plant', value: 2 },
    { slot: 'tail', cls: 'bug', value: 2 },
  ] as const;
  drawPartHex(g, 860, 510, 22, 22, { parts });
  drawPartHex(g, 920, 510, 22, 22, { parts, line: 0x7b819e, fill: 0x3a3f58 });
  drawHexBadge(g, 980, 510, 18);

  const omens = weekOmens(3);
  // The same omens three times over: plain chips, chips with a coin, and a column of labelled ones
  // 38 apart.
  omens.forEach((omen, at) => {
    root.add(boonChip(scene, 80 + at * 80, 645, omen, { w: 64 }));
    root.add(boonChip(scene, 330 + at * 80, 645, omen, { w: 64, coin: true }));
    root.add(boonChip(scene, 640, 610 + at * 38, omen, { w: 170, label: true }));
  });
  for (const [at, rarity] of (['rare', 'epic', 'mystic'] as const).entries()) {
    const item = gear.find((candidate) => candidate.rarity === rarity);
    if (!item) continue;
    const x = 820 + at * 130;
    // Glow, stone and sparkle are added in this order, so the glow lies behind the picture and the
    // sparkle in front of it. A rarity without gear leaves its place empty, since x follows from
    // the position in the list.
    root.add(rarityGlow(scene, item, x, 640, 90));
    const picture = addPicture(scene, 'aicon_rune-stone', x, 640, 70);
    if (picture) root.add(picture);
    root.add(raritySparkle(scene, item, x, 640, 90));
  }
}
