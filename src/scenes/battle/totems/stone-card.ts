// The card of a totem stone that waits in the tray.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { effectText } from '../../../td/content/totem-texts.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { totemKinMult } from '../../../td/rules/watch/totem-bonus.ts';
import { className, drawClassDot } from '../../../ui/drawing/class-look.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { keepWithin } from '../../../ui/text.ts';
import { PANEL } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { trayDims } from '../hud/bottom-row.ts';
import { tintText } from '../hud/gauges.ts';
import { addClose, addWords, keepInside, makePanel, showPanel } from '../panels/panel-box.ts';
import type { Card } from '../panels/selection-card.ts';
import { kinlessText, stoneState, type StoneState } from './stones.ts';

const alarm = '#c23b3b';
/** On a phone letters are larger. */
const size = { w: isSmallScreen() ? 440 : 360, h: 292 };
/** Between two paragraphs. */
const gap = 6;

/**
 * The selection is set before the card opens.
 */
export function showStoneCard(battle: BattleScene, stone: TotemDef): void {
  battle.selection.select({ kind: 'stone', id: stone.id });
  battle.card.open((close) => makeCard(battle, stone, close));
}

function makeCard(battle: BattleScene, stone: TotemDef, close: () => void): Card {
  const { w, h } = size;
  const { row } = battle.actionRow;
  const below = trayDims(row).h + 40;
  // The position is the panel's centre, hence the h / 2. At a width of 360 the right edge would be
  // 24 from the frame's; at 440 it would reach 16 beyond it, before keepInside has its say.
  const at = keepInside({ x: hudFrame.w - 204, y: hudFrame.h - hudFrame.inset - below - h / 2 }, w, h);
  const box = makePanel(battle, w, h, at);
  const [left, top] = [-w / 2 + 20, -h / 2];
  drawClassDot(box.g, left + 12, top + 34, 12, stone.affinity);
  // An indent also narrows the wrapping, so every paragraph ends 20 before the right edge.
  const words = (y: number, text: string, size: number, color: string, indent = 0, weight = '600') =>
    addWords(battle, box, left + indent, y, text, {
      size,
      color,
      weight,
      wrap: w - 40 - indent,
      origin: [0, 0],
    });
  words(top + 16, translate('{name} totem', { name: stone.name }), 18, PANEL.gold, 34, '700');
  const cls = className(stone.affinity);
  const bond = translate('a {cls} totem  ·  {kin}s feel it x{mult}', { cls, kin: cls, mult: totemKinMult });
  const kin = words(top + 39, bond, 12, PANEL.soft, 34);
  // Starts 66 below the top, or lower when the bond line above wraps far enough to need it.
  const blurb = words(Math.max(top + 66, kin.y + kin.height + gap), stone.blurb, 13, PANEL.ink);
  const given = stone.effects.map((effect) => effectText(effect)).join('\n');
  // The height of 0 is provisional: effects and the kin warning get their places once the texts
  // have been fitted.
  const effects = words(0, given, 13, PANEL.gold, 0, '700');
  const lonely = words(0, kinlessText(stone), 12, alarm).setOrigin(0, 1);
  const foot = words(h / 2 - 18, '', 13, PANEL.ink, 0, '700').setOrigin(0, 1);
  // The foot needs its real words before it is measured, since they may wrap.
  writeFoot(foot, stone, stoneState(battle, stone));
  // The room runs from the top of the blurb to the bottom of the foot, less the three gaps between
  // four paragraphs. The kin warning is counted even if it is hidden afterwards, so it can appear
  // later without a new layout.
  keepWithin([blurb, effects, lonely, foot], 13, foot.y - blurb.y - 3 * gap);
  effects.setY(blurb.y + blurb.height + gap);
  lonely.setY(foot.y - foot.height - gap);
  // Renews the foot and shows or hides the warning; positions stay as they were laid out on
  // opening.
  const refresh = (): void => {
    const state = stoneState(battle, stone);
    writeFoot(foot, stone, state);
    lonely.setVisible(!state.hasKin);
  };
  addClose(battle, box, close);
  refresh();
  showPanel(battle, box);
  return { box, refresh };
}

/**
 * Resting takes precedence over the price, and the alarm colour appears only once the rest is
 * over. Rest counts tenths of a second and is rounded up: 41 reads as 5s, and 1 still as 1s.
 */
function writeFoot(foot: Phaser.GameObjects.Text, stone: TotemDef, { rest, paid, poor }: StoneState): void {
  const price = paid
    ? translate('paid  ·  drag it onto a totem plot')
    : translate('{n} moonshards  ·  drag it onto a totem plot', { n: stone.cost });
  foot.setText(rest > 0 ? translate('resting {n}s', { n: Math.ceil(rest / 10) }) : price);
  tintText(foot, rest === 0 && poor ? alarm : PANEL.ink);
}
