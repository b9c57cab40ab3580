// The list of boards, each with the player's place on it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { putIcon, putText } from '../../ui/drawing/pen.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { fitText, legible } from '../../ui/text.ts';
import { CLICKABLE, COLORS, PANEL } from '../../ui/theme.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { LEADERBOARD_BOARDS, type LeaderboardBoard } from './boards.ts';
import { LEADERBOARD_SIDE as side, tones } from './layout.ts';
import type { BoardStanding } from './standings.ts';

/**
 * Draws the boards as a column of cards under group headings and reports which one is picked.
 * Everything is built once; afterwards show goes through the entries and hands each one whether it
 * is chosen and how the player stands there. A press only calls pick, so the highlight does not
 * move until the caller calls show again.
 */
const card = { x: side.x + 18, w: side.w - 36, h: 72, pitch: 80 } as const;

export interface SideList {
  view: GameObjects.Container;
  show(chosen: LeaderboardBoard, standingOf: (board: LeaderboardBoard) => BoardStanding): void;
}

export function makeSideList(scene: Scene, pick: (board: LeaderboardBoard) => void): SideList {
  const view = scene.add.container();
  let y = side.y + 20;
  const entries = LEADERBOARD_BOARDS.map((board, i) => {
    // A heading is drawn where the group differs from that of the board before, compared by
    // identity, so boards of one group must be neighbours in the list. The first card lies at
    // side.y + 52 (20 + 32) and the next of its group at + 132; a new group adds another 14 + 32.
    if (board.group !== LEADERBOARD_BOARDS[i - 1]?.group) {
      y += i === 0 ? 0 : 14;
      putIcon(view, board.group.art, side.x + 36, y + 13, 28);
      putText(view, side.x + 56, y + 13, board.group.name, 15, {
        color: PANEL.soft,
        bold: true,
        from: 'left',
      });
      y += 32;
    }
    const show = addEntry(view, board, y, () => pick(board));
    y += card.pitch;
    return { board, show };
  });
  return {
    view,
    show: (chosen, standingOf) => {
      for (const { board, show } of entries) show(board === chosen, standingOf(board));
    },
  };
}

function addEntry(view: GameObjects.Container, board: LeaderboardBoard, y: number, pick: () => void) {
  const { scene } = view;
  const { x, w, h } = card;
  const g = scene.add.graphics();
  // As tall as the pitch and not the card: 80 against 72 reaches 4 pixels past the card on both
  // sides, so neighbours in a group meet without a dead strip.
  const zone = scene.add.zone(x + w / 2, y + h / 2, w, card.pitch).setName(board.id);
  view.add([g, keyStop(zone.setInteractive(CLICKABLE), { press: pick })]);
  putIcon(view, board.art, x + 34, y + h / 2, 46);
  putText(view, x + 66, y + 24, board.label, 18, { bold: true, fit: w - 74, from: 'left' });
  const line = putText(view, x + 66, y + 49, '', 15, { from: 'left' });

  let isChosen = false;
  const paint = (isHovered: boolean): void => {
    drawCard(g.clear(), { x, y, w, h }, { fill: isChosen ? COLORS.gold : isHovered ? 0xffffff : undefined });
  };
  onClick(scene, zone, pick);
  zone.on('pointerover', () => paint(true)).on('pointerout', () => paint(false));

  return (chosen: boolean, standing: BoardStanding): void => {
    // Set before painting, because paint reads it, as do the hover handlers later on.
    isChosen = chosen;
    paint(false);
    const isOnIt = standing.is === 'there' && standing.answer.me !== null;
    // The size goes back to its starting value before each fit, so the fit begins from the same
    // size whatever line stood here before.
    line
      .setFontSize(legible(15))
      .setText(standingLine(standing))
      .setColor(isOnIt ? tones.green : PANEL.soft);
    fitText(line, w - 74, 11);
  };
}

function standingLine(standing: BoardStanding): string {
  if (standing.is === 'offline') return translate('needs a connection');
  if (standing.is === 'failed') return translate('could not ask');
  if (standing.is !== 'there') return translate('asking...');
  const { me } = standing.answer;
  return me
    ? translate('you are #{rank}  ·  {value}', { rank: me.rank, value: me.a })
    : translate('not on it yet');
}
