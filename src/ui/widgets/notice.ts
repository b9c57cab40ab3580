// What stands in a panel in place of its list: it is on its way, it could not be had, or there is nothing in it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../audio.ts';
import { addIcon } from '../drawing/pictures.ts';
import type { Area } from '../screen/fit.ts';
import { textStyle } from '../text.ts';
import { COLORS, THEME } from '../theme.ts';
import { makeButton } from './button.ts';
import { spinner } from './spinner.ts';

type Container = GameObjects.Container;

/** Each notice is centred in it. `dark` for one that is not on a cream panel. */
export type NoticeArea = Area & { dark?: boolean };

export function loadingNotice(scene: Scene, area: NoticeArea, text = ''): Container {
  return notice(scene, area, spinner(scene, 0, 14, 22, COLORS.purple, 1), text);
}

/** `why` is a sentence for the player, such as `serverErrorText` gives. */
export function failedNotice(scene: Scene, area: NoticeArea, why: string, retry?: () => void): Container {
  const action = retry && { label: translate('Try again'), press: retry };
  return notice(scene, area, addIcon(scene, 'warning', 0, 0, 84), why, action);
}

export interface NoticeAction {
  label: string;
  press(): void;
}

export function emptyNotice(
  scene: Scene,
  area: NoticeArea,
  text: string,
  { icon, action }: { icon?: string; action?: NoticeAction } = {},
): Container {
  return notice(scene, area, icon === undefined ? undefined : addIcon(scene, icon, 0, 0, 96), text, action);
}

function notice(
  scene: Scene,
  area: NoticeArea,
  picture: Container | GameObjects.Image | undefined,
  text: string,
  action?: NoticeAction,
): Container {
  const style = {
    ...textStyle(20, area.dark ? THEME.text : COLORS.inkSoft, '700'),
    align: 'center',
    lineSpacing: 4,
    wordWrap: { width: Math.min(680, area.w - 60) },
  };
  const words = scene.add.text(0, picture ? 62 : 0, text, style).setOrigin(0.5, 0);
  const view = scene.add.container(area.x + area.w / 2, 0, picture ? [picture, words] : [words]);
  let bottom = words.y + words.height;
  if (action) {
    const press = (): void => {
      sfx.tick();
      action.press();
    };
    view.add(makeButton(scene, 0, bottom + 48, 220, 52, action.label, press, { size: 20 }));
    bottom += 76;
  }
  const top = picture ? -46 : 0;
  return view.setY(area.y + (area.h - top - bottom) / 2);
}
