// The first tab of a tournament: its sections, one under the other. Each answers how high it is.
import { translate } from '../../../i18n/translate.ts';
import { playerStore } from '../../../net/player-store.ts';
import type { TournamentDispute, TournamentRecord } from '../../../net/types.ts';
import { totemImageStack } from '../../../ombrel/totem.ts';
import { ruleChips, webAddress } from '../../../tables/tournament-rules.ts';
import { omenById } from '../../../td/content/omens.ts';
import { boonChip } from '../../../ui/drawing/chips.ts';
import type { Pen } from '../../../ui/drawing/pen.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { legible } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import { drawCard } from '../../../ui/widgets/cards.ts';
import { copyCode } from '../codes.ts';
import { drawDispute } from '../disputes.ts';
import { inks, TOURNEY_PANEL as panel } from '../layout.ts';
import type { Page } from '../page.ts';
import { button, chips, drawLogo, iconText, leftBold, openAddress, standCreature } from '../pieces.ts';
import { entryOf, spacedCode, teamParts } from '../reading.ts';
import { drawItem } from '../team-view.ts';
import { register } from './register.ts';

/**
 * A section draws from 0, 0 in a block of its own and answers the height it took. It doesn't know
 * what stands above it, so sections can be moved or left out freely.
 */
type Section = (pen: Pen, tournament: TournamentRecord, page: Page) => number;

const margin = 34;
/**
 * The width that the sections share. drawDispute works out the same panel.w - 68 for itself, so
 * the two have to change together.
 */
const w = panel.w - 2 * margin;
const heading = { ...leftBold, color: inks.gold } as const;
const aside = { from: 'left', color: inks.soft } as const;

export function drawOverview(
  page: Page,
  tournament: TournamentRecord,
  disputes: readonly TournamentDispute[],
): number {
  // The code is for those who are in and for the creator; somebody else who looks at a private
  // tournament gets no such card, even if the reply holds a code.
  const isIn = entryOf(tournament, playerStore.myId) !== undefined;
  const hasCode =
    tournament.private && Boolean(tournament.code) && (isIn || tournament.creator === playerStore.myId);
  // The order here is the order on the page. A condition that fails leaves false in the list,
  // which the loop passes over without a gap.
  const sections: (Section | false)[] = [
    hasCode && inviteCode,
    isIn && ownTeam,
    about,
    tournament.links.length > 0 && links,
    rules,
    pool,
    disputes.length > 0 && disputesHeading,
    ...disputes.map((dispute) => (pen: Pen) => drawDispute(page.flow, pen, tournament, dispute)),
  ];
  let y = 6;
  // Each section starts 14 below the end of the one before: after a card that answers 60 at y = 6,
  // the next begins at 80. The heights must be right, or sections overlap.
  for (const section of sections) if (section) y += section(page.block(margin, y), tournament, page) + 14;
  return y;
}

const inviteCode: Section = (pen, { code = '' }, { flow }) => {
  drawCard(pen.g, { x: 0, y: 0, w, h: 56 });
  iconText(pen, 18, 28, translate('🔒 Private · invite code'), 18, leftBold);
  pen.text(w / 2, 28, spacedCode(code), 30, { bold: true, color: inks.gold });
  button(
    pen,
    w - 104,
    26,
    translate('Copy code'),
    { w: 180, h: 38, color: COLORS.gold },
    () => void copyCode(flow, code),
  );
  return 60;
};

/**
 * Shows the team as it was registered, cut to 13 creatures, 4 totems and 5 kinds of item so that
 * it fits the card.
 */
const ownTeam: Section = (pen, tournament, { flow }) => {
  const { id, status } = tournament;
  const team = entryOf(tournament, playerStore.myId)?.team;
  const { hero, creatures, stones, items } = teamParts(team, tournament.rules);
  // Two buttons stand over one another there, and each needs a thumb's room.
  const [h, first, second] = isSmallScreen() ? [160, 48, 122] : [112, 30, 79];
  drawCard(pen.g, { x: 0, y: 0, w, h });
  const title = pen.text(18, 20, translate('YOUR REGISTERED TEAM'), 17, heading);
  pen.text(32 + title.width, 21, translate('Checked against the chain before every game.'), 15, aside);

  const [watch, totems, pockets] = [creatures.slice(0, 13), stones.slice(0, 4), items.slice(0, 5)];
  // On a phone the Watch fills the card, and what it brings along stands above it.
  const isTight = isSmallScreen();
  // This keeps 210 free at the right for the buttons, whose left edge is at w - 183.
  const room = w - 210;
  // On a phone the row is sized to its number of creatures, 46 for each and 18 over: 13 of them
  // count as 616 wide before scaling. The cap of 1.6 keeps a small team from towering over the
  // card.
  const size = isTight ? Math.min(1.6, room / (46 * watch.length + 18)) : 1;
  // x is a running position that each loop moves on before it draws. On a wide screen the totems
  // therefore follow the last creature, and the items the last totem.
  let [x, feet] = [0, h - 14];
  for (const creature of watch)
    standCreature(pen, creature, (x += 46 * size), feet, size * (creature === hero ? 0.05 : 0.042));
  // On a phone, x starts again so far to the left that the row of totems and items ends near the
  // right edge of the room, whatever their number.
  if (isTight) [x, feet] = [room - 40 * totems.length - 30 * pockets.length - 30, 52];
  for (const { parts } of totems) pen.add(totemImageStack(pen.scene, parts, (x += 40) + 8, feet, 0.13));
  for (const { item, n } of pockets) {
    drawItem(pen, item, (x += 30) + 18, feet - 16, 28);
    if (n > 1) pen.text(x + 26, feet - 2, `×${n}`, 13, { rim: true });
  }

  // Once the tournament is no longer open the team can't be updated, so the one button that is
  // left moves to the middle of the card.
  const isOpen = status === 'open';
  button(
    pen,
    w - 98,
    isOpen ? first : h / 2 - 2,
    translate('👁 View team'),
    { w: 170, h: 38, color: COLORS.blue },
    () => flow.go({ kind: 'team', id, back: { kind: 'detail', id } }),
  );
  // The same function joins and updates; it finds the existing entry and words its message to
  // suit.
  const update = (): void => void register(flow, tournament);
  if (isOpen)
    button(pen, w - 98, second, translate('Update team'), { w: 170, h: 38, color: COLORS.cream }, update);
  return h + 4;
};

/**
 * The section is as high as its text but at least 122, which covers the logo of 110 centred at 61.
 * The advanced wrap also breaks a word that is wider than the line, and 24 lines are the most it
 * shows.
 */
const about: Section = (pen, tournament) => {
  const { sponsor: who, logo_path } = tournament;
  const room = w - 142;
  drawLogo(pen, logo_path, 61, 61, 110);
  const presenter = who ? translate('Presented by {who}', { who }) : translate('A community tournament');
  pen.text(142, 16, presenter, 20, { ...leftBold, fit: room });
  const words = pen.text(142, 36, tournament.about || translate('No description.'), 17, {
    ...aside,
    wrap: room,
  });
  return Math.max(122, words.y + words.setWordWrapWidth(room, true).setMaxLines(24).height);
};

/** Strangers wrote them: each shows where it leads. */
const links: Section = (pen, tournament) => {
  let x = 0;
  for (const { label, url, video } of tournament.links) {
    const address = webAddress(url);
    // An address that webAddress does not accept gets no button and takes no room in the row.
    if (!address) continue;
    const words = label || address.host;
    const look = {
      w: Math.min(270, Math.max(150, 70 + 9 * words.length)),
      h: 38,
      color: video ? COLORS.red : COLORS.blue,
    };
    button(pen, x + look.w / 2, 19, `${video ? '▶' : '🔗'} ${words}`, look, () => openAddress(address));
    // It is the end of a host's name that says whose it is.
    const host = address.host.length > 24 ? `…${address.host.slice(-23)}` : address.host;
    // The host is cut to 24 characters including the dots, and fitted to the width of its button.
    // That width follows the label within limits: 12 letters give 178, while 5 would give 115 and
    // are raised to 150.
    pen.text(x + look.w / 2, 55, host, 13, { color: inks.soft, fit: look.w + 10 });
    x += look.w + 14;
  }
  return 62;
};

const rules: Section = (pen, tournament) => {
  const { checkin_minutes: n, match_checkin_minutes: m, draft_seconds: s } = tournament;
  pen.text(0, 10, translate('RULES'), 17, heading);
  // The line with the times hangs on what chips answers, so it moves down when there are more
  // chips.
  const y = 44 + chips(pen, 0, 28, w, ruleChips(tournament.rules));
  const times = translate(
    'Check-in opens {n} min before the start · {m} min to check in to each series · {s}s per draft step',
    { n, m, s },
  );
  pen.text(0, y, times, 16, { ...aside, fit: w });
  return y + 12;
};

const pool: Section = (pen, tournament, page) => {
  pen.text(0, 10, translate('AFFLICTION POOL — each series, ban 1 and pick 2'), 17, heading);
  // An id that omenById does not know is dropped before the places are given out, so it leaves no
  // hole in the grid.
  const omens = tournament.pool.flatMap((id) => omenById(id) ?? []);
  for (const [n, omen] of omens.entries()) {
    // Five to a row: number 7, counted from 0, stands in column 2 of row 1, at x = 448 and y =
    // 116.
    const [x, y] = [(n % 5) * 224, 32 + Math.floor(n / 5) * 84];
    pen.add(boonChip(pen.scene, x + 34, y + 38, omen, { w: 64, coin: true, arrowK: 0.6 }));
    // The name is anchored at its bottom, so a second line grows upwards and leaves the word below
    // it where it is.
    const name = pen.text(x + 80, y + 42, omen.name, 16, { ...leftBold, wrap: 140 }).setOrigin(0, 1);
    // A third line would lie over the name above.
    if (name.getWrappedText().length > 2) name.setFontSize(legible(16));
    const color = omen.boon ? inks.green : inks.red;
    pen.text(name.x, y + 54, translate(omen.boon ? 'boon' : 'ill'), 15, { ...leftBold, color });
    // The zone of 210 by 76 is smaller than the cell of 224 by 84, so neighbouring zones do not
    // overlap.
    page.omenZone(pen, { x, y, w: 210, h: 76 }, omen);
  }
  return 28 + Math.ceil(omens.length / 5) * 84;
};

/**
 * Answers a little less than the heading's height, which brings the first dispute closer to it
 * than the usual gap would.
 */
const disputesHeading: Section = (pen) => pen.text(0, 10, translate('DISPUTES'), 17, heading).height - 4;
