// What the captain holds up while he talks: two buttons of the fight, and the square's play bar.
import type { Scene } from 'phaser';
import { playBar } from '../../../ui/drawing/home-art.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import type { LessonLine } from '../../../ui/lessons/lesson-lines.ts';
import { textStyle } from '../../../ui/text.ts';
import { BIG_BUTTON_SIZE, COLORS, THEME } from '../../../ui/theme.ts';
import { bigButton } from '../../../ui/widgets/big-button.ts';
import { hudFrame } from '../../battle/camera.ts';
import { drawBerryMark, drawGodsMark } from '../../battle/hud/glyphs.ts';
import { playWays } from '../../home/play-bar.ts';
import type { CoachArt } from '../../shared/coach-box.ts';

/** Beside a button stands its key, unless it is pressed with a finger. */
export function lessonPicture(scene: Scene, show: NonNullable<LessonLine['show']>, touch: boolean): CoachArt {
  if (show === 'defend') return defendButton(scene);
  const isBerry = show === 'berry';
  const g = scene.add.graphics().setX(-15).fillStyle(0x1d2a14, 0.85).fillCircle(0, 0, 24);
  g.lineStyle(3, isBerry ? 0xff6b6b : THEME.accent).strokeCircle(0, 0, 24);
  if (isBerry) drawBerryMark(g, 0, -2, true);
  else drawGodsMark(g, 0, 0, 14, THEME.accent);
  const c = scene.add.container(0, 0, [g]);
  if (!touch)
    c.add(scene.add.text(28, 0, isBerry ? 'B' : 'G', textStyle(22, COLORS.ink, '700')).setOrigin(0.5));
  return { c, w: 78, h: 48 };
}

function defendButton(scene: Scene): CoachArt {
  const ways = playWays(true);
  const slots = ways.map(({ label, sub, icon }) => ({ label, sub, artKey: iconKey(icon) }));
  const [{ label, sub, color, mark, icon }] = ways;
  const { c, w, h } = playBar(scene, slots, 0) ?? {
    c: bigButton(scene, label, sub, color, mark, iconKey(icon)).c,
    ...BIG_BUTTON_SIZE,
  };
  // The whole bar has to fit left of the button.
  const scale = Math.min(0.8, Math.max(310, hudFrame.w - 750) / w);
  return { c: c.setScale(scale), w: scale * w, h: scale * h };
}
