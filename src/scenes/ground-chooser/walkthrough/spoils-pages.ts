// The pages about what a run pays: runes and charms, and the horn.
import Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { gearById } from '../../../td/content/gear.ts';
import { gearName, rarityName } from '../../../td/rules/village/gear-names.ts';
import { equipmentIconKey } from '../../../ui/drawing/keys.ts';
import { addIcon, addPicture } from '../../../ui/drawing/pictures.ts';
import { rarityGlow } from '../../../ui/drawing/rarity-glow.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { fitText, rimmedStyle } from '../../../ui/text.ts';
import { COLORS, RARITY_COLORS } from '../../../ui/theme.ts';
import type { Diorama } from './diorama.ts';

export function playGear(diorama: Diorama): void {
  const { scene } = diorama;
  // The cards stand at -pitch, 0 and +pitch. The lines of text are fitted to the same width, so
  // that neighbours don't run into each other.
  const pitch = isSmallScreen() ? 198 : 170;
  ['charm-plant-rare', 'rune-beast-epic', 'charm-neutral-mystic'].forEach((id, k) => {
    // These ids must exist in the gear table; the `!` hides a missing one from the type check, and
    // the next line would then throw.
    const gear = gearById(id)!;
    const color = RARITY_COLORS[gear.rarity];
    const plate = scene.add.graphics().fillStyle(0x1b1712, 0.85).fillRoundedRect(-50, -50, 100, 100, 18);
    plate.lineStyle(3.5, color).strokeRoundedRect(-50, -50, 100, 100, 18);
    const kind = `${gear.kind === 'rune' ? translate('rune') : translate('charm')} · ${rarityName(gear)}`;
    const line = (y: number, text: string, ink: string) =>
      fitText(scene.add.text(0, y, text, rimmedStyle(15, ink)).setOrigin(0.5), pitch, 10);
    // A picture that is lacking is put in as an empty list, which `flat` removes, so the container
    // gets real objects and no gaps.
    const card = scene.add.container(
      pitch * (k - 1),
      -16,
      [
        plate,
        rarityGlow(scene, gear, 0, 0, 78),
        addPicture(scene, equipmentIconKey(id) ?? '', 0, 0, 78) ?? [],
        line(70, kind.toUpperCase(), Phaser.Display.Color.IntegerToColor(color).rgba),
        line(91, gearName(gear), '#ffffff'),
      ].flat(),
    );
    // The times differ (1100, 1270 and 1440 ms), so the cards don't bob in step.
    diorama.bob(diorama.add(card), 5, 1100 + 170 * k);
  });
}

/**
 * A full ring runs empty in this time, unless the horn is blown first.
 */
const countdownMs = 5200;
const gauge = { x: 30, y: 4, r: 62 } as const;

/** `count` keeps the wave from one showing to the next. */
export function playHorn(diorama: Diorama, count: { wave: number }): void {
  const { scene } = diorama;
  const { x, y, r } = gauge;
  const ring = diorama.add(scene.add.graphics());
  const wave = diorama.add(scene.add.text(x, y - 14, '', rimmedStyle(18)).setOrigin(0.5));
  const bonus = diorama.add(scene.add.text(x, y + 16, '', rimmedStyle(28, '#9fe3ff')).setOrigin(0.5));
  const horn = diorama.add(scene.add.container(x - 150, y).setAngle(-12));
  horn.add(addIcon(scene, 'horn', 0, 0, 120)?.setFlipX(true) ?? []);
  let elapsed = 0;
  // The share of the countdown that is gone when the horn is blown: 0.55 of 5200 ms is 2860 ms.
  let callAt = 0.55;

  // Blows the horn, lets the payment rise and fade, and starts the next wave's countdown. `n` is
  // worked out by the caller before `elapsed` goes back to 0.
  const call = (n: number): void => {
    diorama.tween({ targets: horn, scale: 1.25, angle: -22, duration: 140, yoyo: true });
    const words = scene.add
      .text(0, 0, translate('+{n} moonshards', { n }), rimmedStyle(18, '#9fe3ff'))
      .setOrigin(0, 0.5);
    // Words and moonshard share a container, so one tween moves and fades both, and destroying it
    // removes both.
    const paid = diorama.add(scene.add.container(x + r + 46, y, [words]));
    paid.add(addPicture(scene, 'fx_moonshard', -17, 0, 28) ?? []);
    fitText(words, 158, 12);
    diorama.tween({
      targets: paid,
      y: y - 46,
      alpha: 0,
      delay: 500,
      duration: 1100,
      onComplete: () => paid.destroy(),
    });
    count.wave += 1;
    elapsed = 0;
    // The next call comes after 1560 to 4160 ms, so the bonus differs from wave to wave.
    callAt = Phaser.Math.FloatBetween(0.3, 0.8);
  };

  diorama.eachFrame((_time, delta) => {
    elapsed += delta;
    const left = Math.max(0, 1 - elapsed / countdownMs);
    // Angle 0 points to the right, so a quarter turn back starts the arc at the top.
    const top = -Math.PI / 2;
    ring
      .clear()
      .fillStyle(0x14100c, 0.88)
      .fillCircle(x, y, r + 12)
      .lineStyle(10, 0x4a3a28)
      .strokeCircle(x, y, r);
    ring
      .lineStyle(10, COLORS.gold)
      .beginPath()
      .arc(x, y, r, top, top + 2 * Math.PI * left)
      .strokePath();
    wave.setText(translate('WAVE {n}', { n: count.wave }));
    bonus.setText(`+${Math.floor(left * 80)}`);
    // Pays by the same sum as the number in the ring. At 2900 ms `left` is 0.442, the ring shows
    // +35, and with `callAt` at 0.55 the horn pays 35.
    if (left <= 1 - callAt) call(Math.floor(left * 80));
  });
}
