// The shelf of stones.
import type { GameObjects } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { totemImageStack } from '../../../ombrel/totem.ts';
import { forge as forgeTable } from '../../../tables/forge.ts';
import { sfx } from '../../../ui/audio.ts';
import { CLASS_COLORS } from '../../../ui/drawing/class-look.ts';
import { darker, lighter } from '../../../ui/drawing/colours.ts';
import { Pen, redrawn } from '../../../ui/drawing/pen.ts';
import { chargesText, rarityPill } from '../../../ui/drawing/totem-rarity.ts';
import { COLORS } from '../../../ui/theme.ts';
import { emptyNotice } from '../../../ui/widgets/notice.ts';
import { makeScrollArea } from '../../../ui/widgets/scroll.ts';
import { spinner } from '../../../ui/widgets/spinner.ts';
import { standingNotice } from '../../shared/record-watch.ts';
import type { Forge } from '../forge.ts';
import { isTight, shelf, shelfCell, tones } from '../layout.ts';
import { addPanel, addShelfArrows } from '../pieces.ts';
import type { ShelfStone } from '../stones.ts';

/** The chain may still be asked while the stones at home are there. */
type Notice = 'chain' | 'empty' | Parameters<typeof standingNotice>[2] | undefined;

/**
 * The window the stones scroll in, 10 px inside the panel on every side.
 */
const sight = { x: shelf.x + 10, y: shelf.y + 10, w: shelf.w - 20, h: shelf.h - 20 };

/** Answers how to bring it up to date. */
export function makeShelf(
  forge: Forge,
  parent: GameObjects.Container,
  retry: () => void,
): (stones: readonly ShelfStone[], chosen: ShelfStone | undefined) => void {
  const { scene } = forge;
  const pen = new Pen(parent);
  addPanel(pen, shelf);
  let length = 0;
  // An arrow shows only while more than 2 px remain in its direction: with 900 px of cells in a
  // window of 500, the lower one goes at 398. The callback uses showArrows and length, so it must
  // not run before the arrows below are made.
  const scroll = makeScrollArea(scene, sight, (at) => showArrows(at > 2, at < length - sight.h - 2));
  pen.add(scroll.view);
  const showArrows = addShelfArrows(pen, shelf, (way) =>
    scroll.scrollTo(scroll.at + way * 4 * shelfCell.pitchY),
  );

  const showNotice = redrawn(parent, (page, notice: Notice) => {
    if (notice === 'chain') page.add(spinner(scene, shelf.x + shelf.w - 24, shelf.y + 24, 11, COLORS.purple));
    else if (notice === 'empty')
      page.add(
        emptyNotice(scene, shelf, translate('No totems yet.\nSummon one.'), { icon: 'summon-circle' }),
      );
    else if (notice) page.add(standingNotice(scene, shelf, notice, retry));
  });
  // With stones to show, the most that appears is the small spinner. Without them, the shelf is
  // called empty only when its own record is there and the chain isn't being asked any more; until
  // then the notice says what is being waited for.
  const noticeOver = (count: number): Notice => {
    if (count > 0) return forge.chain.asking ? 'chain' : undefined;
    const standing = forge.shelf.standing();
    if (standing.is !== 'there') return standing;
    return forge.chain.asking ? { is: 'asking', text: '' } : 'empty';
  };

  const pick = (id: string): void => {
    // While the forge is locked the selection stays as it is, without a sound.
    if (forge.locked) return;
    sfx.tick();
    forge.picked = id;
    // Draws nothing itself: the new choice comes back through the render as `chosen`.
    forge.render();
  };
  // A cell for each place, so that picking a stone draws two cells and not the whole shelf.
  const cells: ((shown: Cell | undefined) => void)[] = [];
  const addCell = (place: number) =>
    redrawn(scroll.content, (page, cell: Cell | undefined) => {
      // Places count along the row first. With two to a row, place 3 is the second cell of the
      // second row.
      page.view.setPosition(4 + (place % shelfCell.row) * shelfCell.pitchX, topOf(place));
      if (cell) drawCell(page, cell, pick);
    });

  let inSight: string | undefined;
  // Brings notice, cells and scroll position up to date, in that order. Cells are made when first
  // needed and never removed: with fewer stones than before, the places left over are handed
  // undefined and draw nothing.
  return (stones, chosen) => {
    showNotice(noticeOver(stones.length));
    while (cells.length < stones.length) cells.push(addCell(cells.length));
    cells.forEach((show, place) => {
      const stone = stones[place];
      show(stone && { stone, selected: stone.id === chosen?.id });
    });
    // Set before setLength, because the arrows' callback reads it. Five stones at two to a row
    // count as three full rows.
    length = Math.ceil(stones.length / shelfCell.row) * shelfCell.pitchY;
    scroll.setLength(length);
    scroll.clipPresses();
    // Only a new choice moves the scroll. A mere refresh would otherwise pull the player back to
    // the selected stone.
    if (chosen?.id === inSight) return;
    inSight = chosen?.id;
    const top = topOf(stones.findIndex(({ id }) => id === inSight)) - 5;
    // Moves no further than needed. With rows of 100 in a window of 400, a row at 600 seen from 0
    // scrolls to 300 and so appears at the bottom; a row at 100 seen from 250 scrolls up to 100;
    // one already in full view changes nothing.
    scroll.scrollTo(Math.min(top, Math.max(scroll.at, top + shelfCell.pitchY - sight.h)));
  };
}

/**
 * The 5 px on top leave room for the frame of a selected stone, which reaches that far beyond its
 * cell.
 */
const topOf = (place: number): number => 5 + Math.floor(place / shelfCell.row) * shelfCell.pitchY;

interface Cell {
  stone: ShelfStone;
  selected: boolean;
}

function drawCell(pen: Pen, { stone, selected }: Cell, pick: (id: string) => void): void {
  const { g, scene } = pen;
  const { w, h } = shelfCell;
  const { def, energy, roll } = stone;
  const color = CLASS_COLORS[def.affinity];
  // Drawn first and larger than the cell, so that only its rim shows around it.
  if (selected) g.fillStyle(0xf2b32e).fillRoundedRect(-5, -5, w + 10, h + 10, 17);
  g.fillStyle(lighter(color, selected ? 0.35 : 0.72)).fillRoundedRect(0, 0, w, h, 12);
  g.lineStyle(selected ? 3 : 2, selected ? COLORS.outline : darker(color, 0.4)).strokeRoundedRect(
    0,
    0,
    w,
    h,
    12,
  );
  pen.add(totemImageStack(scene, roll.parts, 27, h - 5, stone.rarity === 'legendary' ? 0.18 : 0.2));

  // The column to the right of the totem's picture, and the width its texts may take.
  const [x, fit] = [w / 2 + 22, w - 52];
  pen.text(isTight ? x : w / 2, 15, def.name, 14, { bold: true, fit: isTight ? fit : w - 12 });
  pen.add(rarityPill(scene, g, x, 37, stone.rarity, isTight ? 116 : 76));
  g.fillStyle(COLORS.outline, 0.75).fillRoundedRect(x - 37, 53, 74, 9, 4.5);
  // A full stone fills 70 px of the 74 px track. At least 5 px are drawn, twice the corner radius,
  // so a nearly flat stone still shows a whole rounded end.
  const charged = Math.max(5, (70 * energy) / forgeTable.maxEnergy);
  if (energy > 0)
    g.fillStyle(energy > 2 ? COLORS.gold : COLORS.orange).fillRoundedRect(x - 35, 55, charged, 5, 2.5);
  const charges = { bold: true, color: energy > 0 ? COLORS.ink : tones.red };
  const isFinal = roll.rerolls >= forgeTable.mostRerolls;
  // Side by side where the letters are large.
  const aside = isTight && isFinal ? fit / 4 : 0;
  // Next to 'no rerolls' each text gets half the width and moves a quarter of it from the middle,
  // so the two can't run into each other. Elsewhere they stand one above the other.
  pen.text(x - aside, isTight ? 77 : 72, chargesText(energy), 12, { ...charges, fit: aside ? fit / 2 : fit });
  if (isFinal)
    pen.text(x + aside, isTight ? 77 : 86, translate('no rerolls'), 11, {
      color: COLORS.inkSoft,
      fit: aside ? fit / 2 : fit,
    });

  // Needs a layer of its own: `g` lies beneath the totem's picture and couldn't shade it. The lock
  // and the marks below come later and stay bright.
  if (stone.away || energy === 0) pen.layer().fillStyle(0x1f2233, 0.38).fillRoundedRect(0, 0, w, h, 12);
  // Being away comes before being flat, so a stone that is both shows only the lock and the coin.
  if (stone.away) {
    pen.picture('zek_coin', 14, 14, 20);
    pen.icon('lock', 27, h - 30, 38);
  } else if (energy === 0) {
    pen.add(scene.add.circle(14, 14, 10, COLORS.red).setStrokeStyle(2, COLORS.outline));
    pen.text(14, 14, '0', 13, { color: '#ffffff', bold: true });
  }
  // The whole cell can be pressed, shaded or not, so stones that are away or flat can still be
  // selected.
  pen.press({ x: 0, y: 0, w, h }, stone.id, () => pick(stone.id));
}
