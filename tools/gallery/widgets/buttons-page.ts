/*
 * Lays button widgets and panels out on one sheet so that their looks can be compared side by
 * side. Three rows repeat the same buttons, one row for each pointer state, and pose puts a button
 * into its state by sending it the pointer event a mouse would cause. Below them stand single
 * cases, such as a disabled button, an overlong label and progress bars at the ends of their
 * range. Plain shapes are painted into one shared graphics object, which joins the root first and
 * so lies beneath the buttons.
 */
import type { Scene } from 'phaser';
import { addTitleText } from '../../../src/ui/drawing/headings.ts';
import type { MenuScreen } from '../../../src/ui/screen/menu-screen.ts';
import { COLORS, RARITY_COLORS } from '../../../src/ui/theme.ts';
import { bigButton } from '../../../src/ui/widgets/big-button.ts';
import { addButtonIcon, makeButton } from '../../../src/ui/widgets/button.ts';
import { navButton, villageButton } from '../../../src/ui/widgets/nav-button.ts';
import {
  darkFramePanel,
  drawCreamPanel,
  drawDarkPanel,
  drawProgressBar,
  framePanel,
} from '../../../src/ui/widgets/panels.ts';
import { closeButton, roundButton } from '../../../src/ui/widgets/round-buttons.ts';
import { spinner } from '../../../src/ui/widgets/spinner.ts';
import { caption, pose } from './sheet.ts';

const looks = ['idle', 'hover', 'down'] as const;

export function showButtons(scene: Scene, { root }: MenuScreen): void {
  // Returns a handler instead of logging at once: log('train') only makes the function, and the
  // line is written when the button calls it.
  const log = (what: string) => () => console.info(`clicked ${what}`);
  const g = scene.add.graphics();
  root.add(g);
  root.add(addTitleText(scene, 640, 40, 'Every Button', 44));
  root.add(villageButton(scene, log('village')));
  root.add(pose(navButton(scene, 1242, 42, 'The Story', 'book', 'right', log('story')), 'hover'));

  // Rows sit 70 apart, at y 110, 180 and 250. The state's name also serves as the damage button's
  // badge, and the heal button is unready in the hover row alone.
  looks.forEach((look, at) => {
    const y = 110 + at * 70;
    caption(scene, root, 40, y, look);
    root.add([
      pose(makeButton(scene, 200, y, 190, 56, 'Defend', log('defend')), look),
      pose(makeButton(scene, 390, y, 160, 44, 'Wear', log('wear'), { color: COLORS.blue }), look),
      pose(
        makeButton(scene, 555, y, 140, 44, 'Retreat', log('retreat'), { color: COLORS.red, mark: 'up' }),
        look,
      ),
      pose(
        makeButton(scene, 720, y, 160, 56, 'Train', log('train'), {
          color: COLORS.orange,
          sub: 'a shield a day',
        }),
        look,
      ),
      pose(
        makeButton(scene, 895, y, 160, 56, 'Summon', log('summon'), {
          color: COLORS.purple,
          sub: '1,200',
          subIcon: 'dust',
        }),
        look,
      ),
      pose(
        makeButton(scene, 1045, y, 110, 34, 'Later', log('later'), {
          color: COLORS.cream,
          textColor: COLORS.ink,
        }),
        look,
      ),
      pose(roundButton(scene, 1145, y, 26, 'damage', log('bite'), { badge: look }), look),
      pose(
        roundButton(scene, 1215, y, 26, 'heal', log('heal'), {
          ready: look !== 'hover',
          color: RARITY_COLORS.epic,
        }),
        look,
      ),
    ]);
  });

  const withIcon = makeButton(scene, 200, 330, 210, 60, 'Open the shop', log('shop'), {
    sub: 'three new things',
  });
  addButtonIcon(scene, withIcon, 'aicon_gift', 210);
  const disabled = makeButton(scene, 420, 330, 190, 56, 'Not now', log('never'));
  disabled.setEnabled(false);
  // bigButton hands back an object that holds its container as c, so the place is set afterwards
  // with setPosition.
  const big = bigButton(scene, 'DEFEND', 'the longest hold', COLORS.green, 'shield', 'aicon_swords');
  const plain = bigButton(scene, 'DUEL', 'another village', COLORS.red, 'crit');
  root.add([withIcon, disabled, big.c.setPosition(640, 330), plain.c.setPosition(850, 330)]);
  root.add([closeButton(scene, 980, 330), spinner(scene, 1040, 330), spinner(scene, 1090, 330, 8)]);
  root.add(makeButton(scene, 1190, 330, 120, 48, 'A label that is far too long', log('long')));

  drawCreamPanel(g, 40, 400, 200, 130);
  drawDarkPanel(g, 260, 400, 200, 130);
  root.add(framePanel(g, 490, 400, 240, 130));
  root.add(darkFramePanel(g, 760, 400, 240, 130));
  root.add(framePanel(g, 1030, 400, 60, 60));
  // The shares include nothing at all, a sliver, and 1.5, which is more than full. Columns are 240
  // apart for bars 220 wide, so the last pair runs from x 1000 to 1220.
  [0, 0.02, 0.3, 0.75, 1.5].forEach((share, at) => {
    drawProgressBar(g, 40 + at * 240, 570, 220, 24, share, COLORS.green);
    drawProgressBar(g, 40 + at * 240, 605, 220, 12, share, COLORS.gold);
  });
}
