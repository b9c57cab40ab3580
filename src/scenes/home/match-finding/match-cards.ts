// The cards that lie over the square while a match is looked for, and when a friend asks for one.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { sfx } from '../../../ui/audio.ts';
import { addIcon } from '../../../ui/drawing/pictures.ts';
import { openDialog, type Dialog } from '../../../ui/screen/dialog.ts';
import { fitText, textStyle } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { spinner } from '../../../ui/widgets/spinner.ts';
import { shortName } from '../../friends/presence.ts';
import type { Notice, Square } from './ports.ts';

/**
 * The button does not close the card itself. As the dialog cannot be dismissed, neverMind has to
 * lead to the close() of the returned notice.
 */
export function showQueueCard(scene: Scene, title: string, text: string, neverMind: () => void): Notice {
  const dialog = openDialog(scene, { w: 500, h: 270, title, dismissable: false });
  const wheel = spinner(scene, 0, -46, 16, COLORS.purple);
  const leave = (): void => {
    sfx.tick();
    neverMind();
  };
  const options = { color: COLORS.slate, size: 18 };
  dialog.body.add([wheel, makeButton(scene, 0, 86, 200, 48, translate('Never mind'), leave, options)]);
  return noticeOn(dialog, addLine(dialog, 12, text), () => {
    // A second failure finds the wheel already destroyed and stops here, so no second signpost is
    // laid over the first.
    if (!wheel.active) return;
    wheel.destroy();
    const sign = addIcon(scene, 'signpost', 0, -46, 44);
    if (sign) dialog.body.add(sign);
  });
}

/**
 * The parameters are taken from Square's showPrompt, so this signature follows the port when that
 * changes.
 */
export function showChallengePrompt(
  scene: Scene,
  ...[challenger, answers]: Parameters<Square['showPrompt']>
): Notice {
  sfx.select();
  const title = translate('A CHALLENGE');
  const dialog = openDialog(scene, { w: 500, h: 260, title, dismissable: false, uninvited: true });
  const wants = translate('{name} wants to fight you.', { name: shortName(challenger) });
  const headline = scene.add.text(0, -44, wants, textStyle(20, COLORS.ink, '700')).setOrigin(0.5);
  // The sound comes before the answer, because the answer may close the prompt. Neither button
  // closes the dialog by itself; whoever handles the answer does.
  const button = (x: number, label: string, color: number, sound: () => void, answer: () => void) => {
    const press = (): void => {
      sound();
      answer();
    };
    return makeButton(scene, x, 80, 200, 50, label, press, { color });
  };
  dialog.body.add([
    fitText(headline, 440, 14),
    button(-110, translate('To the road'), COLORS.purple, sfx.select, answers.accept),
    button(110, translate('Not now'), COLORS.slate, sfx.tick, answers.decline),
  ]);
  const note = translate('A friendly on the same road: no rating moves, nothing is written down.');
  // A failure only changes the line and plays a sound. Both buttons stay, so the player can read
  // why, then try again or decline.
  return noticeOn(dialog, addLine(dialog, 6, note), sfx.nope);
}

/**
 * Returns the line after adding it to the dialog's body, so that noticeOn can rewrite it in place.
 */
function addLine({ body }: Dialog, y: number, text: string): GameObjects.Text {
  const style = { ...textStyle(17, COLORS.inkSoft), align: 'center', wordWrap: { width: 430 } };
  const line = body.scene.add.text(0, y, text, style).setOrigin(0.5);
  body.add(line);
  return line;
}

/**
 * Ties one line of text to its dialog as a Notice. The failed callback is where the cards differ:
 * the queue card swaps its wheel for a sign, the prompt plays a sound.
 */
function noticeOn(dialog: Dialog, line: GameObjects.Text, failed: () => void): Notice {
  // Kept so that say() without a text brings back the opening words, as after the question about
  // totems. It does not bring back a wheel that fail() has removed.
  const first = line.text;
  return {
    say: (text = first) => void line.setText(text),
    fail: (text) => {
      line.setText(text);
      failed();
    },
    close: dialog.close,
  };
}
