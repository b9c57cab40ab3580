// A line over the game in which the player types a name of their own.
import type { Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import { nameLength } from '../../tables/names.ts';
import { FRAME, playsByTouch } from '../../ui/screen/fit.ts';
import { addFrameLayer } from '../../ui/screen/frame-layer.ts';
import { addTextField, fingerFieldHeight } from '../../ui/screen/text-field.ts';
import { rimmedStyle } from '../../ui/text.ts';
import { NO_HAND_CURSOR } from '../../ui/theme.ts';
import { coachDepth } from './lesson-coach.ts';
import { NameEntry, type NameRules } from './name-entry.ts';

export interface NameFieldOptions extends NameRules {
  initial: string;
  /** Of its middle, as a share of the frame's height. A phone's keyboard takes the lower half. */
  top?: number;
  /** And of its width. */
  left?: number;
  /** Nothing else can be pressed meanwhile. */
  modal?: boolean;
  /** Escape closes it, and leaving it saves. */
  cancellable?: boolean;
  /** Where messages go; otherwise into a line under the field. */
  say?(text: string, bad: boolean): void;
  saved?(name: string): void;
  /** It was closed without saving. */
  closed?(): void;
  gaveUp?(): void;
}

export interface NameField {
  close(): void;
  focus(): void;
}

const size = { w: 420, h: playsByTouch() ? fingerFieldHeight : 60 } as const;

/** It also ends with the scene, and then tells nobody. */
export function openTextField(scene: Scene, options: NameFieldOptions): NameField {
  const { initial, top = 0.52, left = 0.5, modal = false, cancellable = false } = options;
  const y = top * FRAME.h;
  const layer = addFrameLayer(scene, coachDepth + 1);
  if (modal)
    layer.add(scene.add.zone(FRAME.w / 2, y, 3 * FRAME.w, 3 * FRAME.h).setInteractive(NO_HAND_CURSOR));
  const style = { ...rimmedStyle(19, '#f2f3f8', 5), align: 'center', wordWrap: { width: 620 } };
  const howTo = playsByTouch()
    ? translate('Type a name, then press the button beside it.')
    : translate('Type a name and press Enter.');
  const hint = scene.add.text(left * FRAME.w, y + size.h / 2 + 8, howTo, style);
  // A phone's keyboard covers wherever else messages go.
  const saysHere = !options.say || playsByTouch();
  layer.add(hint.setOrigin(0.5, 0).setVisible(saysHere));
  if (options.say) hint.setBackgroundColor('#2b2119').setPadding(16, 10, 16, 10);

  let complained = false;
  const say = (text: string, bad = false): void => {
    complained = bad;
    options.say?.(text, bad);
    if (layer.active) hint.setText(text).setColor(bad ? '#ff8a80' : '#f2f3f8');
  };
  const entry = new NameEntry(playerStore, options, () => say(translate('Telling the server...')));
  const focus = (): void => field.input.focus();
  const close = (): void => {
    if (!layer.active) return;
    layer.destroy();
    options.closed?.();
  };

  const submit = async (name: string): Promise<void> => {
    const outcome = await entry.submit(name);
    if (!layer.active || outcome.is === 'ignored') return;
    if (outcome.is === 'again') {
      say(outcome.text, true);
      return focus();
    }
    layer.destroy();
    if (outcome.is !== 'saved') return options.gaveUp?.();
    say(outcome.text);
    options.saved?.(outcome.name);
  };

  const field = addTextField(
    layer,
    { x: left * FRAME.w - size.w / 2, y: y - size.h / 2, ...size },
    {
      label: translate('Your name'),
      maxLength: nameLength.most,
      value: initial,
      onEnter: (name) => void submit(name),
      onBlur: (name) => {
        // A press beside the field, such as on the captain's own button, means that the name is written.
        const isWritten = name !== initial && document.hasFocus();
        if (cancellable || isWritten) void submit(name);
        else setTimeout(() => layer.active && !entry.saving && focus());
      },
      onEscape: () => {
        if (!cancellable) return;
        say(translate('Left as it was.'));
        close();
      },
    },
  );
  // What was wrong with the last name says nothing of the next.
  field.input.addEventListener('input', () => complained && say(howTo));
  return { close, focus };
}
