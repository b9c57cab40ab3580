// One registered team: the player's own, or that of a side of a series.
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import type { RegisteredTeam, TournamentRecord } from '../../net/types.ts';
import { totemImageStack } from '../../ombrel/totem.ts';
import { normalizeTournamentRules, type TournamentRules } from '../../tables/tournament-rules.ts';
import { creatureBody } from '../../td/content/creature.ts';
import { itemById } from '../../td/content/items.ts';
import { addClassIcon } from '../../ui/drawing/class-look.ts';
import { itemIconKey } from '../../ui/drawing/keys.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import { emptyNotice } from '../../ui/widgets/notice.ts';
import type { TournamentFlow, View } from './flow.ts';
import { inks, TOURNEY_PANEL as panel } from './layout.ts';
import { Page } from './page.ts';
import { creatureColor, leftBold, pill, standCreature } from './pieces.ts';
import { entryOf, nameOf, playersOf, seriesAt, teamParts } from './reading.ts';

const heading = { ...leftBold, color: inks.gold } as const;
/**
 * `across` and `pitch` are the steps from card to card, not sizes: they leave 8 between neighbours
 * and 12 between rows.
 */
const card = { w: 112, h: 210, across: 120, pitch: 222, perRow: 6 } as const;

/**
 * Shows one of two teams: with `of`, the one a side brought into a series; without it, the one in
 * the player's own entry.
 */
export function drawTeam(
  flow: TournamentFlow,
  tournament: TournamentRecord,
  { of, back }: View & { kind: 'team' },
): Page {
  const series = of && seriesAt(tournament, of.key);
  const owner = series ? playersOf(tournament, series)[of.side] : playerStore.myId;
  // Asks for `of` and not for `series`: when the key finds no series, the team stays undefined and
  // the notice appears, instead of the player's own team under a wrong heading.
  const team = of ? series?.teams[of.side] : entryOf(tournament, owner)?.team;
  const name = nameOf(tournament, owner, '').toUpperCase();
  const title = owner === playerStore.myId ? translate('YOUR TEAM') : translate("{name}'S TEAM", { name });
  const page = new Page(flow, { title, icon: 'friends', back: { label: translate('Back'), view: back } });
  // The page is made before this test, so that the notice too has a title and a way back.
  if (!team) {
    page.frame.add(emptyNotice(page.frame.scene, panel, translate('No team registered yet.')));
    return page;
  }

  const rules = normalizeTournamentRules(tournament.rules);
  // `noEvolved` overrides the level cap: with a cap of 10 and `noEvolved` set, the line reads
  // level ≤ 1.
  const limits = { cap: rules.noEvolved ? 1 : rules.levelCap, n: rules.teamSize };
  page.frame.text(640, 110, translate('Made to the rules: level ≤ {cap}, a Watch of up to {n}', limits), 19, {
    rim: true,
  });

  // In the Coliseum there is no hero, and the first creature stands in the Watch instead. The left
  // column then says so rather than staying empty.
  const { hero, watch } = teamParts(team, rules);
  const column = page.block(20, 22);
  drawCard(column.g, { x: 0, y: 0, w: 220, h: 476 });
  column.text(110, 26, translate('HERO'), 18, { bold: true, color: inks.gold });
  if (hero) drawCreature(column, hero, { x: 110, y: 290, w: 220, scale: 0.17 });
  else column.text(110, 220, translate('No hero on this ground'), 17, { color: inks.soft, wrap: 180 });

  page.body.text(258, 40, translate('THE WATCH · {n}', { n: watch.length }), 18, heading);
  // Two rows of six at most, while the heading above counts the whole Watch.
  for (const [n, creature] of watch.slice(0, 2 * card.perRow).entries()) {
    // Fills row by row: number 7 is the second card of the second row, at x 376 and y 288.
    const pen = page.block(
      256 + (n % card.perRow) * card.across,
      66 + Math.floor(n / card.perRow) * card.pitch,
    );
    drawCard(pen.g, { x: 0, y: 0, ...card });
    drawCreature(pen, creature, { x: card.w / 2, y: 128, w: card.w, scale: 0.085 });
  }
  drawBrought(page.block(988, 40), team, rules);
  return page;
}

/**
 * Draws the hero and the cards of the Watch alike. The scale changes only the figure: name, class
 * and level keep their distances below `y`, so a caller has to leave about 70 there.
 */
function drawCreature(
  pen: Pen,
  creature: RegisteredTeam,
  { x, y, w, scale }: Record<'x' | 'y' | 'w' | 'scale', number>,
): void {
  standCreature(pen, creature, x, y, scale);
  // With `||` an empty name gives way to the class as well, not only a missing one.
  pen.text(x, y + 28, creature.name || translate(creature.bodyClass), 15, { bold: true, fit: w - 12 });
  pen.add(addClassIcon(pen.scene, pen.g, creatureBody(creature).bodyClass, x - 32, y + 57, 12));
  pill(pen, x + 14, y + 57, translate('Lv {n}', { n: creature.level ?? 1 }), creatureColor(creature));
}

function drawBrought(pen: Pen, team: RegisteredTeam, rules: TournamentRules): void {
  const { stones, items } = teamParts(team, rules);
  const small = { from: 'left', color: inks.soft } as const;
  // Writes the heading, and a line below it only when the list is empty: `allowed` decides whether
  // that means nothing was brought or the rules forbid it. It does not hide a list that has
  // something in it.
  const section = (y: number, title: string, count: number, allowed: boolean): void => {
    pen.text(0, y, title, 18, heading);
    if (count === 0)
      pen.text(0, y + 18, translate(allowed ? 'none' : 'left at home by the rules'), 15, {
        ...small,
        wrap: 185,
      });
  };

  section(0, translate('TOTEMS'), stones.length, rules.totems);
  // Four rows at most, at 78, 144, 210 and 276, because the heading of the items follows at 304.
  for (const [n, { parts, name, affinity }] of stones.slice(0, 4).entries()) {
    const y = 78 + 66 * n;
    pen.add(totemImageStack(pen.scene, parts, 24, y, 0.15));
    pen.text(56, y - 38, name, 15, { ...leftBold, fit: 132 });
    pen.text(56, y - 18, translate('{cls} totem', { cls: translate(affinity) }), 14, { ...small, fit: 132 });
  }
  section(304, translate('ITEMS'), items.length, rules.items);
  // Five rows at most, from 334 to 454. An unknown item shows its id, and the count appears only
  // above one.
  for (const [row, { item, n }] of items.slice(0, 5).entries()) {
    const y = 334 + 30 * row;
    drawItem(pen, item, 14, y, 26);
    pen.text(34, y, `${itemById(item)?.name ?? item}${n > 1 ? `  ×${n}` : ''}`, 15, {
      from: 'left',
      fit: 154,
    });
  }
}

/**
 * Looks only for textures that are loaded. Without a key nothing is drawn, and the caller's text
 * stands alone.
 */
export function drawItem(pen: Pen, id: string, x: number, y: number, size: number): void {
  const key = itemIconKey(id, (wanted) => pen.scene.textures.exists(wanted));
  if (key) pen.picture(key, x, y, size);
}
