// One village on a board, and the player's own bar under the list.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { deedById } from '../../td/content/deeds.ts';
import { weekOmens } from '../../td/content/omens.ts';
import { boonArt } from '../../ui/drawing/chips.ts';
import { afflictionColor } from '../../ui/drawing/class-look.ts';
import { deedIcon } from '../../ui/drawing/deed-icons.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { putIcon, putText } from '../../ui/drawing/pen.ts';
import { addRankMark, drawRankBand, RANK_TINTS } from '../../ui/drawing/rank-medals.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { CLICKABLE, COLORS, PANEL, THEME } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { putCoin } from '../shared/coins.ts';
import type { BoardRow } from './boards.ts';
import {
  band,
  LEADERBOARD_COLUMNS as columns,
  LEADERBOARD_MAIN,
  LEADERBOARD_ROW_H,
  tones,
} from './layout.ts';

/**
 * Turns one board place into drawn and clickable objects, either as a list row or as the framed
 * bar that shows the player's own standing. Both builders work in a container whose children line
 * up on y = 0, take their column positions from the layout, and share the helpers for click zones,
 * prizes and the eye. Nothing is kept between builds: a changed place needs a new row, and presses
 * leave through the callbacks in the actions. Zones are added from the widest to the narrowest, so
 * that the later ones lie on top.
 */
type Container = GameObjects.Container;

export interface RowActions {
  watch(row: BoardRow): void;
  /** Tells the omens of a week; without one it stops telling. */
  tellWeek(line?: string, pressed?: boolean): void;
}

/** Its origin is the row's upper left corner; everything in it stands on the line y = 0. */
export function makeRow(scene: Scene, row: BoardRow, isEven: boolean, actions: RowActions): Container {
  const g = scene.add.graphics();
  const view = scene.add.container(0, LEADERBOARD_ROW_H / 2, [g]);
  // Six pixels less than the row height, so the band leaves 3 free above and 3 below.
  const h = LEADERBOARD_ROW_H - 6;
  drawRankBand(g, { ...band, y: -h / 2, h }, row.rank, { striped: isEven, mine: row.mine });
  // Has to come before the omens and the eye: later children of a container lie higher, and Phaser
  // by default gives a press to the topmost zone, so those keep their own presses inside this wide
  // one. A row without a player gets neither this zone nor an eye.
  if (row.player) onClick(scene, addZone(view, band.x + band.w / 2, band.w, h), () => actions.watch(row));

  const size = RANK_TINTS[row.rank] ? 20 : 18;
  const look = { bold: true, color: row.mine ? PANEL.gold : PANEL.ink };
  const room = nameRoom(row);
  // An id that deedById does not know counts as no title, so the name then stays centred instead
  // of moving up 9 pixels for a second line.
  const title = row.title ? deedById(row.title)?.title : undefined;
  view.add(addRankMark(scene, columns.rank, 0, row.rank, 46));
  putText(view, columns.name, title ? -9 : 0, row.name, size, { ...look, from: 'left', fit: room });
  if (title) {
    putIcon(view, deedIcon(row.title) ?? '', columns.name + 10, 13, 21);
    putText(view, columns.name + 25, 13, title.name, 15, { color: PANEL.soft, fit: room - 25, from: 'left' });
  }
  putText(view, columns.a, 0, row.a, size, { ...look, from: 'right', fit: 104 });
  putText(view, columns.b, 0, row.b, 18, { color: PANEL.soft, fit: 96, from: 'right' });
  if (row.c) putText(view, columns.marks, 0, row.c, 18, { color: PANEL.soft });
  // Tested by type and not by truth, so that week 0 still gets its omens.
  if (typeof row.week === 'number') addMarks(view, row.week, actions);
  addPrize(view, row, tones);
  addEye(view, row, actions);
  return view;
}

/**
 * The width left for the name, up to whatever stands next to it. The outer omens are centred 30
 * from the marks column with a radius of 14 and half of a 2 pixel line, so they reach 45 out;
 * stopping 50 short leaves a gap of 5. An empty c still takes this room, though nothing is drawn
 * for it.
 */
function nameRoom({ c, week, prize }: BoardRow): number {
  if (c !== undefined || typeof week === 'number') return columns.marks - 50 - columns.name;
  return (prize ? columns.prize - 20 : columns.a - 100) - columns.name;
}

function addZone(view: Container, x: number, w: number, h: number): GameObjects.Zone {
  const zone = view.scene.add.zone(x, 0, w, h).setInteractive(CLICKABLE);
  view.add(zone);
  return zone;
}

/**
 * The caller hands in the inks because the list and the player's bar have different backgrounds.
 * Dust alone sits on the middle line; with QUD beside it, dust moves up to -10 and QUD goes to 11.
 */
function addPrize(view: Container, { prize }: BoardRow, inks: { dust: string; qud: string }): void {
  if (!prize) return;
  const y = prize.qud ? -10 : 0;
  putCoin(view, 'dust', columns.prize + 8, y, 18);
  putText(view, columns.prize + 21, y, prize.dust, 16, { bold: true, color: inks.dust, from: 'left' });
  if (!prize.qud) return;
  putCoin(view, 'qud', columns.prize + 8, 11, 16);
  putText(view, columns.prize + 21, 11, prize.qud, 14, { bold: true, color: inks.qud, from: 'left' });
}

/** The three omens under which the hold was made. */
function addMarks(view: Container, week: number, { tellWeek }: RowActions): void {
  const { scene } = view;
  const omens = weekOmens(week);
  // One graphics object holds all the circles and is added before the loop, which keeps every
  // omen's picture above its ring.
  const rings = scene.add.graphics();
  view.add(rings);
  for (const [i, omen] of omens.entries()) {
    // Centres the three on the column: i = 0, 1, 2 gives -30, 0 and +30.
    const x = columns.marks + (i - 1) * 30;
    rings
      .fillStyle(THEME.fill)
      .fillCircle(x, 0, 14)
      .lineStyle(2, afflictionColor(omen))
      .strokeCircle(x, 0, 14);
    view.add(boonArt(scene, omen, x, 0, 22, false));
  }
  // Relies on weekOmens giving the ill, the world and the boon in this order.
  const [ill, world, boon] = omens;
  const names = { ill: ill.name, world: world.name, boon: boon.name };
  const line = translate('that week: {ill} · {world} · and {boon} in their favour', names);
  const zone = addZone(view, columns.marks, 96, LEADERBOARD_ROW_H - 14);
  zone.on('pointerover', () => tellWeek(line)).on('pointerout', () => tellWeek());
  onClick(scene, zone, () => tellWeek(line, true));
}

function addEye(view: Container, row: BoardRow, { watch }: RowActions): void {
  if (!row.player) return;
  const r = 15;
  const g = view.scene.add.graphics({ x: columns.eye });
  // Clears and redraws the whole button, so hovering never piles up shapes. The outline circle
  // lies 2 pixels lower and shows as a rim below.
  const paint = (color: number): void => {
    g.clear().fillStyle(COLORS.outline).fillCircle(0, 2, r).fillStyle(color).fillCircle(0, 0, r);
    drawIcon(g, 'eye', 0, 0, 0.72 * r, 0xffffff);
  };
  paint(COLORS.slate);
  view.add(g);
  const press = (): void => watch(row);
  // The zone is larger than the drawn circle: at least 45 pixels square for a radius of 15, or
  // more if the row is tall enough.
  const reach = Math.max(3 * r, LEADERBOARD_ROW_H - 14);
  const zone = keyStop(addZone(view, columns.eye, reach, reach).setName(`watch ${row.rank}`), { press });
  zone.on('pointerover', () => paint(COLORS.blue)).on('pointerout', () => paint(COLORS.slate));
  onClick(view.scene, zone, press);
}

export interface BarActions extends RowActions {
  /** Scrolls to the player's row; absent when it is not in the list. */
  find: (() => void) | undefined;
  /**
   * Used only while the player has no place on the board.
   */
  join: { label: string; press(): void };
}

export function makeOwnBar(scene: Scene, me: BoardRow | null, actions: BarActions): Container {
  const g = scene.add.graphics();
  // Puts the lower edge of the bar 18 pixels above the bottom of the main area.
  const view = scene.add.container(0, LEADERBOARD_MAIN.h - 18 - band.h / 2, [g]);
  const box = [band.x, -band.h / 2, band.w, band.h, 12] as const;
  g.fillStyle(THEME.fill)
    .fillRoundedRect(...box)
    .lineStyle(2.5, COLORS.gold)
    .strokeRoundedRect(...box);
  const light = { color: THEME.text };
  // Without a place there is nothing to find, price or watch, so the bar ends here with a line of
  // text and the join button.
  if (!me) {
    putText(view, band.x + 18, 0, translate('You are not on this board yet.'), 18, {
      ...light,
      from: 'left',
    });
    const { label, press } = actions.join;
    return view.add(makeButton(scene, LEADERBOARD_MAIN.w - 114, -2, 170, 36, label, press, { size: 17 }));
  }
  if (actions.find) onClick(scene, addZone(view, band.x + band.w / 2, band.w, band.h), actions.find);
  const gold = { bold: true, color: THEME.accentText };
  const name = translate('{name} (you)', { name: me.name });
  putText(view, columns.rank, 0, `#${me.rank}`, 18, { ...gold, fit: 60 });
  putText(view, columns.name, 0, name, 18, {
    ...light,
    bold: true,
    from: 'left',
    fit: columns.prize - 20 - columns.name,
  });
  putText(view, columns.a, 0, me.a, 18, { ...gold, fit: 104, from: 'right' });
  putText(view, columns.b, 0, me.b, 18, { ...light, fit: 96, from: 'right' });
  addPrize(view, me, { dust: THEME.accentText, qud: '#9cc4ff' });
  addEye(view, me, actions);
  return view;
}
