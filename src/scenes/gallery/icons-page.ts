/*
 * Draws every icon in two sizes with its name below, twelve to a row on a dark panel, and the lock
 * apart on a cream one.
 */
import type { Scene } from 'phaser';
import { drawIcon, drawLock, iconNames } from '../../ui/icons.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawDarkPanel, drawCreamPanel } from '../../ui/widgets/panels.ts';
import { caption, type Container } from './sheet.ts';

export function showIcons(scene: Scene, root: Container): void {
  const g = scene.add.graphics();
  root.add(g);
  drawDarkPanel(g, 30, 20, 1220, 330);
  iconNames.forEach((name, at) => {
    // Counted from zero, icon 13 is the second in the second row: x = 80 + 96 = 176 and y = 70 +
    // 110 = 180.
    const x = 80 + (at % 12) * 96;
    const y = 70 + Math.floor(at / 12) * 110;
    drawIcon(g, name, x, y, 24);
    drawIcon(g, name, x + 36, y + 14, 8, COLORS.gold);
    caption(scene, root, x - 24, y + 42, name);
  });
  drawCreamPanel(g, 1170, 280, 60, 60);
  drawLock(g, 1200, 306, 20);
}
