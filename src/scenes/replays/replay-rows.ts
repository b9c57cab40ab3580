// One column of kept games: roads or matches, a row each.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { ReplayList } from '../../net/types.ts';
import { formatAge } from '../../replays/texts.ts';
import { showMinutes } from '../../td/content/display.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { fitText, rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { drawCard } from '../../ui/widgets/cards.ts';

/**
 * One entry of either list. A match is told from a road by having an `opponent` key, even if its
 * value is empty.
 */
export type KeptGame = ReplayList['runs' | 'matches'][number];

/**
 * Both columns share `w`: the roads end at 44 + 584 = 628, which leaves 24 before the matches at
 * 652.
 */
export const column = { w: 584, headingY: 94, top: 112, h: 552, roadsX: 44, matchesX: 652 } as const;
/**
 * Also the height for which the offsets inside a row are written; `makeRow` scales them down from
 * it.
 */
const tallestRow = 92;
/** "On the board", in the larger letters of a phone too. */
const badgeSize = isSmallScreen() ? { w: 156, h: 27 } : { w: 112, h: 22 };

export interface KeptRow {
  game: KeptGame;
  view: GameObjects.Container;
  /** The server has the recordings of both villages. */
  markBothSides(): void;
}

export function makeRows(
  scene: Scene,
  x: number,
  games: readonly KeptGame[],
  watch: (game: KeptGame) => void,
): KeptRow[] {
  const gap = games.length > 5 ? 8 : 10;
  // Shares the column's height among the rows, up to the cap. Five games would get floor((552 -
  // 40) / 5) = 102 and are held to 92; ten get floor((552 - 72) / 10) = 48. With no games the
  // division gives Infinity, the cap applies, and the map below returns an empty list.
  const h = Math.min(tallestRow, Math.floor((column.h - gap * (games.length - 1)) / games.length));
  return games.map((game, n) => {
    const row = makeRow(scene, game, h, watch);
    row.view.setPosition(x, column.top + n * (h + gap));
    return row;
  });
}

/**
 * Has the place and size of a first row at full height, so an empty column lines up with a filled
 * one.
 */
export function makeEmptyRow(scene: Scene, x: number, text: string): GameObjects.Container {
  const g = scene.add.graphics();
  drawCard(g, { x: 0, y: 0, w: column.w, h: tallestRow }, { dull: true });
  const style = {
    ...textStyle(17, COLORS.inkSoft, '700'),
    align: 'center',
    wordWrap: { width: column.w - 60 },
  };
  return scene.add.container(x, column.top, [
    g,
    scene.add.text(column.w / 2, tallestRow / 2, text, style).setOrigin(0.5),
  ]);
}

function headline(game: KeptGame): string {
  if (!('opponent' in game)) {
    // A road without a recorded wave reads as 0 waves.
    const n = game.wave ?? 0;
    return translate(n === 1 ? 'Held 1 wave' : 'Held {n} waves', { n });
  }
  const name = game.opponent ?? translate('somebody');
  // Without a clear win or loss the line names only the opponent, so a missing result is not told
  // as a defeat.
  if (typeof game.won !== 'boolean') return translate('Against {name}', { name });
  return translate(game.won ? 'Won against {name}' : 'Lost to {name}', { name });
}

/**
 * Only an explicit false makes a match friendly; a missing `rated` counts as rated. Missing kills
 * count as 0.
 */
function details(game: KeptGame): string {
  const ground = translate(game.ground === 'coliseum' ? 'Coliseum' : 'The Clearing|replays');
  const kind =
    'opponent' in game
      ? translate(game.rated === false ? 'friendly' : 'rated')
      : translate(game.kills === 1 ? '1 kill' : '{n} kills', { n: game.kills ?? 0 });
  return [ground, kind, showMinutes(game.ticks), formatAge(game.at)].join('  ·  ');
}

function makeRow(scene: Scene, game: KeptGame, h: number, watch: (game: KeptGame) => void): KeptRow {
  const { w } = column;
  // Turns an offset meant for a row of 92 into one for this height: in a row of 46, 50 becomes 25.
  // Letter sizes do not shrink with it.
  const at = (y: number): number => (y * h) / tallestRow;
  const g = scene.add.graphics();
  drawCard(g, { x: 0, y: 0, w, h: h - 4 });
  g.fillStyle(game.ground === 'coliseum' ? COLORS.purple : COLORS.green).fillRoundedRect(
    11,
    11,
    8,
    h - 26,
    4,
  );
  const view = scene.add.container(0, 0, [g]);
  const write = (y: number, text: string, size: number, color: string) =>
    scene.add.text(32, at(y), text, textStyle(size, color, '700')).setOrigin(0, 0.5);

  const title = fitText(write(25, headline(game), 19, COLORS.ink), w - 190, 12);
  view.add([title, fitText(write(50, details(game), 13, COLORS.inkSoft), w - 190, 9)]);
  if (game.version)
    view.add(write(70, translate('played on v{v}', { v: game.version }), 10, COLORS.inkSoft).setAlpha(0.7));
  // Created empty for every row, so that `markBothSides` can fill it later without building the
  // row again.
  const badge = scene.add.text(w - 142 - badgeSize.w / 2, at(25), '', rimmedStyle(11)).setOrigin(0.5);
  view.add(badge);
  // Paints onto the card's own graphics, which lie below the texts. A second call covers the first
  // badge, as both have the same size and place.
  const setBadge = (text: string, color: number): void => {
    g.fillStyle(color).fillRoundedRect(
      badge.x - badgeSize.w / 2,
      badge.y - badgeSize.h / 2,
      badgeSize.w,
      badgeSize.h,
      badgeSize.h / 2,
    );
    fitText(badge.setText(text), badgeSize.w - 10, 8);
    // The title has to give way to the badge. With a badge of 112 it may be 284 wide and ends at
    // 32 + 284 = 316, which leaves 14 before the badge at 330.
    fitText(title, w - 188 - badgeSize.w, 12);
  };
  if (game.best) setBadge(translate('ON THE BOARD'), COLORS.gold);

  // In capitals the word is taken: there it names the Watch.
  const label = translate('watch').toUpperCase();
  // The button is lowered from 48 to 40 as soon as the rows are squeezed below their full height.
  view.add(
    makeButton(scene, w - 72, h / 2 - 4, 112, h < tallestRow ? 40 : 48, label, () => watch(game), {
      color: COLORS.blue,
    }),
  );
  // Takes the place of 'ON THE BOARD' if the row had that badge.
  return { game, view, markBothSides: () => setBadge(translate('BOTH SIDES'), COLORS.purple) };
}
