// The card that closes a stop. Its one button leads to the road map; there is no other way out.
import { waitUntilNoticed } from '../../../render/noticed.ts';
import { sfx } from '../../../ui/audio.ts';
import { PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import {
  addWords,
  coverRest,
  makePanel,
  middle,
  showPanel,
  type PanelBox,
} from '../../battle/panels/panel-box.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { goTo } from '../../routes.ts';

export interface HeldWords {
  title: string;
  under: string;
  text?: string | undefined;
  button: string;
}

export class HeldCard implements BattleUnit {
  private box: PanelBox | undefined;

  constructor(private readonly battle: BattleScene) {}

  show({ title, under, text, button }: HeldWords): void {
    const { battle } = this;
    // Without `text` the card is 50 shorter. Everything is placed from its middle: at a height of
    // 260 `top` is -130, so the title stands at -82, the text at 0 and the button at 74.
    const box = makePanel(battle, 540, text ? 260 : 210);
    const top = -box.h / 2;
    coverRest(battle, box);
    waitUntilNoticed(box.c);
    addWords(battle, box, 0, top + 48, title, { size: 26, color: PANEL.gold, weight: '700' });
    addWords(battle, box, 0, top + 82, under, { size: 15, color: PANEL.soft });
    if (text) addWords(battle, box, 0, top + 130, text, { size: 16, wrap: 470 });
    const leave = (): void => {
      sfx.select();
      goTo(battle, 'Map');
    };
    box.c.add(makeButton(battle, 0, box.h / 2 - 56, 280, 50, button, leave, { size: 18 }));
    showPanel(battle, box);
    // `setScale` hands back the container, so the card already stands at 0.9 when the tween begins
    // to take it up to 1.
    battle.tweens.add({ targets: box.c.setScale(0.9), scale: 1, duration: 220, ease: 'Back.easeOut' });
    this.box = box;
  }

  /**
   * Can be called at any time: until `show` has set `box` there is nothing to move, and afterwards
   * the card goes back to the middle.
   */
  layout(): void {
    const { x, y } = middle();
    this.box?.c.setPosition(x, y);
  }

  destroy(): void {}
}
