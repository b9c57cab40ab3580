// What the Hollow Night is, and what the player has made of it so far.
import type { GameObjects, Scene } from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import type { HollowRecord } from '../../net/device/hollow.ts';
import { centeredIconLabel } from '../../ui/drawing/headings.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import { aboutMiddle, candyKey, pumpkinOrange, tabArea } from './layout.ts';

/**
 * The step is 12 more than the width, which is the gap between two cards.
 */
const figure = { y: 444, w: 160, h: 84, step: 172 } as const;

/**
 * The graphics go in first, so that the cards drawn on them lie under the numbers and labels added
 * later. The view is a snapshot of the record: a change in candy needs a new one.
 */
export function makeAbout(scene: Scene, { bestWave, candy, runs }: HollowRecord): GameObjects.Container {
  const g = scene.add.graphics();
  const view = scene.add.container(0, 0, [g]);
  const paragraph = (y: number, text: string, size: number, color: string): void => {
    // The wrapping keeps a translation of any length inside the tab; as the text is centred on
    // `y`, more lines grow both up and down.
    const style = { ...textStyle(size, color), align: 'center', wordWrap: { width: tabArea.w } };
    view.add(scene.add.text(aboutMiddle, y, text, style).setOrigin(0.5));
  };
  paragraph(
    376,
    translate(
      'The moon hides on every second wave. Walk your hero to the torches to light them, keep your Ombrels in the light, and gather the candy the monsters drop. A boss comes on wave 10 and every fifth wave after.',
    ),
    17,
    COLORS.ink,
  );
  const figures = [
    { label: translate('best wave'), n: bestWave, icon: '' },
    { label: translate('candy banked'), n: candy, icon: candyKey },
    { label: translate('runs'), n: runs, icon: '' },
  ];
  figures.forEach(({ label, n, icon }, place) => {
    // Places 0, 1 and 2 give -1, 0 and 1 steps from the middle: 168, 340 and 512.
    const x = aboutMiddle + (place - 1) * figure.step;
    // The card wants its left edge where the texts want the middle. The three cards span 88 to
    // 592, just inside the tab's 86 to 594.
    drawCard(g, { ...figure, x: x - figure.w / 2 });
    view.add(
      centeredIconLabel(
        scene,
        x,
        figure.y + 32,
        localizeNumber(n),
        icon,
        textStyle(32, pumpkinOrange, '700'),
        36,
      ),
    );
    const words = scene.add
      .text(x, figure.y + 65, label, textStyle(15, COLORS.inkSoft, '700'))
      .setOrigin(0.5);
    // A long translated label is fitted to the card, with 7 left free on each side.
    view.add(fitText(words, figure.w - 14, 11));
  });
  paragraph(
    568,
    translate(
      "Runs count on the event's own leaderboard, never the normal ones. Candy you have not spent when a run ends goes into the bank.",
    ),
    15,
    COLORS.inkSoft,
  );
  return view;
}
