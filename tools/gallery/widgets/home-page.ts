/*
 * Shows a play bar, signs, medals and a framed settings sample. Signs and medals are read from the
 * keys of their tables, so a new entry there turns up here without a change. Where a helper
 * returns nothing, the bar is left out and a sign shrinks to its bare text, so the page still
 * opens.
 */
import type { Scene } from 'phaser';
import { centeredIconLabel, iconLabel } from '../../../src/ui/drawing/headings.ts';
import {
  addMedal,
  leafySign,
  MEDAL_SPECS,
  playBar,
  SIGN_SLICES,
  type SignName,
} from '../../../src/ui/drawing/home-art.ts';
import type { MenuScreen } from '../../../src/ui/screen/menu-screen.ts';
import { rimmedStyle, textStyle } from '../../../src/ui/text.ts';
import { COLORS } from '../../../src/ui/theme.ts';
import { framePanel } from '../../../src/ui/widgets/panels.ts';
import { volumeSlider } from '../../../src/ui/widgets/volume-slider.ts';

/** The painted pieces of the home square, as far as their pictures are there. */
export function showHome(scene: Scene, { root }: MenuScreen): void {
  const slots = [
    { label: 'DEFEND', sub: 'the longest hold', artKey: 'aicon_shield' },
    { label: 'FIGHT', sub: 'another village', artKey: 'aicon_swords' },
    { label: 'PRACTICE', sub: 'needs nobody', artKey: 'aicon_target' },
  ];
  const bar = playBar(scene, slots, 1);
  if (bar) root.add(bar.c.setPosition(640, 640));

  (Object.keys(SIGN_SLICES) as SignName[]).forEach((name, at) => {
    const text = scene.add.text(0, 0, at % 2 ? 'FORGE' : 'THE WATCH', rimmedStyle(20));
    const sign = leafySign(scene, text, at % 3 ? 'icon_forge' : undefined, name);
    const place = scene.add.container(
      180 + (at % 4) * 300,
      120 + Math.floor(at / 4) * 120,
      sign?.parts ?? [text],
    );
    root.add(place);
  });
  Object.keys(MEDAL_SPECS).forEach((name, at) => {
    const stand = scene.add.graphics().fillStyle(COLORS.gold, 1).fillCircle(0, 0, 28);
    const label = scene.add.text(0, 40, '12', rimmedStyle(14)).setOrigin(0.5);
    const medal = scene.add.container(180 + at * 100, 400, [stand, label]);
    addMedal(scene, medal, stand, name);
    root.add(medal);
  });
  // Added ahead of the labels and the slider, because a container draws its children in order and
  // the frame would otherwise cover them.
  const g = scene.add.graphics();
  root.add(g);
  root.add(framePanel(g, 640, 350, 520, 170));
  root.add(centeredIconLabel(scene, 900, 390, 'SETTINGS', 'aicon_gear', textStyle(24, COLORS.ink, '700')));
  root.add(volumeSlider(scene, 'music', 900, 490, 260).items);
  root.add(
    iconLabel(scene, 680, 450, '1,284 moonshards', 'aicon_moonshards', textStyle(18, COLORS.ink, '700')),
  );
}
