// Behind the gear: the volumes, the language, the frame rate, and the way out.
import type { GameObjects, Scene } from 'phaser';
import { currentLanguage, languages, setLanguage, translate } from '../../i18n/translate.ts';
import { sfx } from '../../ui/audio.ts';
import { centeredIconLabel, iconLabel } from '../../ui/drawing/headings.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { setShowFps, showFps } from '../../ui/screen/fps.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton, type Button } from '../../ui/widgets/button.ts';
import { volumeSlider } from '../../ui/widgets/volume-slider.ts';
import { leavingButton } from '../shared/leaving-button.ts';

export function openSettings(scene: Scene): void {
  const dialog = openDialog(scene, { w: 440, h: 410 });
  const label = (y: number, text: string, icon: string): GameObjects.GameObject[] => {
    const parts = iconLabel(scene, -192, y, text, iconKey(icon), textStyle(16, COLORS.ink, '700'));
    fitText(parts.at(-1) as GameObjects.Text, 90, 10);
    return parts;
  };
  dialog.body.add([
    ...centeredIconLabel(
      scene,
      0,
      -172,
      translate('SETTINGS'),
      iconKey('gear'),
      textStyle(20, COLORS.ink, '700'),
    ),
    ...label(-130, translate('Music'), 'horn'),
    ...volumeSlider(scene, 'music', -36, -96, 280).items,
    ...label(-56, translate('Effects'), 'bell'),
    ...volumeSlider(scene, 'fx', -36, -22, 280).items,
    ...label(32, translate('Language'), 'chat-2'),
    ...languageButtons(scene),
    ...label(84, translate('Show FPS'), 'hourglass'),
    fpsButton(scene),
    leavingButton(scene, { x: 0, y: 152, w: 320, h: 54 }),
  ]);
}

const colorOf = (on: boolean): number => (on ? COLORS.green : COLORS.slate);

function languageButtons(scene: Scene): Button[] {
  return languages.map(({ id, name }, n) => {
    const isCurrent = id === currentLanguage();
    const choose = (): void => {
      if (isCurrent) return;
      sfx.select();
      setLanguage(id);
    };
    return makeButton(scene, 134 * n, 32, 124, 40, name, choose, { color: colorOf(isCurrent), size: 16 });
  });
}

function fpsButton(scene: Scene): Button {
  const word = (): string => (showFps() ? translate('On') : translate('Off'));
  const flip = (): void => {
    sfx.select();
    setShowFps(!showFps());
    button.recolor(colorOf(showFps()));
    button.setLabel(word());
  };
  const button = makeButton(scene, 0, 84, 124, 40, word(), flip, { color: colorOf(showFps()), size: 16 });
  return button;
}
