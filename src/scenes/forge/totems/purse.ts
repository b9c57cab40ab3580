// The bar over the stones: dust, room on the shelf, and the ways to more dust and to the odds.
import type { GameObjects } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { fitText } from '../../../ui/text.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { goTo } from '../../routes.ts';
import { sfx } from '../../../ui/audio.ts';
import type { Forge } from '../forge.ts';
import { purseIcon, tones, topBar } from '../layout.ts';
import { openSummonOddsSheet } from '../odds/summon-sheet.ts';
import { addAction, addOddsLink, addPanel } from '../pieces.ts';

/**
 * Builds the top bar once and hands back two ways to touch it later: one writes new numbers into
 * the standing labels, the other makes the dust label throb. Neither reads the forge, so the bar
 * shows what it was last told. The labels are blank until the first show.
 */
export interface Purse {
  show(dust: number, held: number, cap: number): void;
  pulse(): void;
}

export function makePurse(forge: Forge, parent: GameObjects.Container): Purse {
  const { scene } = forge;
  const pen = new Pen(parent);
  const y = topBar.line;
  addPanel(pen, topBar);
  pen.icon('dust-heap', purseIcon.x, y - 1, 40);
  const dustLabel = pen.text(90, y, '', 24, { color: PANEL.gold, bold: true, from: 'left' });
  pen.icon('totem', 474, y - 1, 36);
  const count = pen.text(496, y, '', 19, { bold: true, from: 'left' });

  // A lesson gets neither the way to the shop nor the link to the odds.
  if (!forge.inLesson) {
    const toShop = (): void => {
      // Asked at the moment of the press, because the button is drawn once and the answer may
      // change.
      if (!forge.mayLeave) return sfx.nope();
      sfx.select();
      goTo(scene, 'Shop');
    };
    const label = translate('GET DUST');
    const action = { label, icon: 'dust-sack', color: COLORS.gold, open: true, press: toShop };
    addAction(pen, { x: 358, y: y - 3, w: 172, h: 38 }, action);
    addOddsLink(pen, translate('How summoning works'), () => openSummonOddsSheet(scene));
  }

  return {
    show: (dust, held, cap) => {
      // Back to size 24 before fitting; otherwise a short sum would stay as small as the long one
      // before it.
      fitText(dustLabel.setFontSize(24).setText(translate('{n} dust', { n: dust })), 176, 14);
      count.setText(translate('{held} of {cap} totems', { held, cap }));
      const color = held >= cap ? tones.red : COLORS.ink;
      // Setting a colour makes Phaser draw the text anew, so it is left alone when nothing
      // changed.
      if (count.style.color !== color) count.setColor(color);
    },
    pulse: () => {
      // A pulse cut short would leave the label enlarged. Ending it and starting from scale 1
      // keeps quick pulses from adding up.
      scene.tweens.killTweensOf(dustLabel);
      scene.tweens.add({ targets: dustLabel.setScale(1), scale: 1.12, duration: 80, yoyo: true });
    },
  };
}
