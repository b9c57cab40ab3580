// Behind the gear: the volumes, the language, the frame rate, and the way out.
import type { GameObjects, Scene } from 'phaser';
import { currentLanguage, languages, setLanguage, translate } from '../../i18n/translate.ts';
import { sfx } from '../../ui/audio.ts';
import { centeredIconLabel, iconLabel } from '../../ui/drawing/headings.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { setShowFps, showFps } from '../../ui/screen/fps.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton, type Button } from '../../ui/widgets/button.ts';
import { volumeSlider } from '../../ui/widgets/volume-slider.ts';
import { leavingButton } from '../shared/leaving-button.ts';

/** Where its rows stand, from the dialog's middle. On a phone a thumb has to fit between them. */
const rows = isSmallScreen()
  ? { h: 510, title: -216, music: -172, fx: -88, language: 16, fps: 96, leave: 186 }
  : { h: 410, title: -172, music: -130, fx: -56, language: 32, fps: 84, leave: 152 };
/**
 * Shared by the language and frame rate buttons, so both rows keep one height.
 */
const buttonHeight = isSmallScreen() ? 50 : 40;

/**
 * Builds all rows in one go as children of the dialog's body, which is why the coordinates below
 * count from the dialog's middle and may be negative. Sliders stand 34 under their heading, so
 * moving a heading in `rows` takes its slider along.
 */
export function openSettings(scene: Scene): void {
  const dialog = openDialog(scene, { w: 440, h: rows.h });
  const label = (y: number, text: string, icon: string): GameObjects.GameObject[] => {
    const parts = iconLabel(scene, -192, y, text, iconKey(icon), textStyle(16, COLORS.ink, '700'));
    // The lettering must be the last part that iconLabel returns, as the cast relies on it. It is
    // fitted to 90 because a translated word may be longer than the English one, and the controls
    // begin to its right.
    fitText(parts.at(-1) as GameObjects.Text, 90, 10);
    return parts;
  };
  dialog.body.add([
    ...centeredIconLabel(
      scene,
      0,
      rows.title,
      translate('SETTINGS'),
      iconKey('gear'),
      textStyle(20, COLORS.ink, '700'),
    ),
    ...label(rows.music, translate('Music'), 'horn'),
    ...volumeSlider(scene, 'music', -36, rows.music + 34, 280).items,
    ...label(rows.fx, translate('Effects'), 'bell'),
    ...volumeSlider(scene, 'fx', -36, rows.fx + 34, 280).items,
    ...label(rows.language, translate('Language'), 'chat-2'),
    ...languageButtons(scene),
    ...label(rows.fps, translate('Show FPS'), 'hourglass'),
    fpsButton(scene),
    leavingButton(scene, { x: 0, y: rows.leave, w: 320, h: 54 }),
  ]);
}

/**
 * Green marks the chosen language and a switch that is on, slate the rest.
 */
const colorOf = (on: boolean): number => (on ? COLORS.green : COLORS.slate);

/**
 * One button per known language, side by side from the middle to the right.
 */
function languageButtons(scene: Scene): Button[] {
  return languages.map(({ id, name }, n) => {
    // Read once while the dialog is being built, so the colour and the guard in `choose` rest on
    // the same answer.
    const isCurrent = id === currentLanguage();
    const choose = (): void => {
      // A press on the language in use stays silent and changes nothing.
      if (isCurrent) return;
      sfx.select();
      setLanguage(id);
    };
    // Button n stands at 134 * n, so at 0, then 134; with a width of 124 that leaves 10 between
    // neighbours.
    return makeButton(scene, 134 * n, rows.language, 124, buttonHeight, name, choose, {
      color: colorOf(isCurrent),
      size: 16,
    });
  });
}

function fpsButton(scene: Scene): Button {
  // A function rather than a value, since the word is needed again after every flip.
  const word = (): string => (showFps() ? translate('On') : translate('Off'));
  const flip = (): void => {
    sfx.select();
    // Has to come before the repainting, because colour and word both ask showFps() again.
    // `button` is declared further down, which works as long as `flip` runs only on a press.
    setShowFps(!showFps());
    button.recolor(colorOf(showFps()));
    button.setLabel(word());
  };
  const button = makeButton(scene, 0, rows.fps, 124, buttonHeight, word(), flip, {
    color: colorOf(showFps()),
    size: 16,
  });
  return button;
}
