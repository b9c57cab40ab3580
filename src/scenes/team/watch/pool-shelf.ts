// The creatures to choose from, a page of cards at a time, with the filters over and under them.
import type { GameObjects } from 'phaser';
import { shortAddress } from '../../../account/address.ts';
import { translate } from '../../../i18n/translate.ts';
import type { TeamCard } from '../../../net/team/team-cards.ts';
import { classes, hiddenClasses } from '../../../td/content/creature.ts';
import { sfx } from '../../../ui/audio.ts';
import { CLASS_COLORS, classIconKey, classLabel } from '../../../ui/drawing/class-look.ts';
import { Pen, redrawn } from '../../../ui/drawing/pen.ts';
import { isSmallScreen, type Area } from '../../../ui/screen/fit.ts';
import { COLORS } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { emptyNotice } from '../../../ui/widgets/notice.ts';
import { pageOf } from '../../../ui/widgets/pager.ts';
import { spinner } from '../../../ui/widgets/spinner.ts';
import { drawPartRing } from '../../battle/panels/part-ring.ts';
import type { Builder, Tab } from '../builder.ts';
import type { Carried } from '../drag.ts';
import {
  CARD_HEX_R,
  cellOf,
  inTeamPanel,
  pageButton,
  POOL_FIGURE_SCALE,
  POOL_FIGURE_Y,
  POOL_GRID,
  POOL_SPINNER_Y,
  shelf,
  shelfArea,
  slotAt,
} from '../layout.ts';
import { isMember } from '../model.ts';
import {
  addClassChips,
  addPageButtons,
  addShelfHeader,
  drawChosenMark,
  drawShelfCard,
  redrawnCells,
} from '../pieces.ts';
import type { OwnerFilter, PoolEntry } from '../pool.ts';
import { showDetails } from './details-card.ts';
import { Figures } from './figures.ts';
import { enlist } from './orders.ts';
import type { SlotPanel } from './slot-panel.ts';

/**
 * The order of the class chips, with the hidden classes last. The chips are told in `render` which
 * of these have creatures.
 */
const bodyClasses = [...classes, ...hiddenClasses];

/**
 * One button steps through the three filters in a ring, all to nft to free and back to all, so
 * each `next` must keep the ring closed.
 */
const ownerFilters: Readonly<Record<OwnerFilter, { label: string; next: OwnerFilter }>> = {
  all: { label: translate('All|creatures'), next: 'nft' },
  nft: { label: translate('Yours'), next: 'free' },
  free: { label: translate('The village'), next: 'all' },
};

/**
 * Builds each layer once, in the order in which they lie over one another, and answers a `render`
 * that feeds them the current page. Taps and page turns change `browsing` and render again; a card
 * dragged into the Watch goes through `slots` and `enlist`.
 */
export function addPoolShelf(builder: Builder, view: GameObjects.Container, slots: SlotPanel): Required<Tab> {
  const { scene, pool, lineup, browsing, drag } = builder;
  // Any change of filter goes back to the first page, since the old page number may not exist in
  // the new list. A change that names a page overrides the 0 because it is spread after it. A
  // running drag is cancelled first, as its card may be gone after the render.
  const browse = (change: Partial<Builder['browsing']>): void => {
    drag.cancel();
    Object.assign(browsing, { page: 0, ...change });
    builder.render();
  };
  // Worked out anew at each call, so a late caller gets the page for the filters as they are then.
  const currentPage = () =>
    pageOf(pool.filtered(browsing.owners, browsing.cls), browsing.page, POOL_GRID.perPage);

  // `figures` is declared further down. That works because this runs only when a card is lifted,
  // after the shelf is built.
  const carry = (card: TeamCard): Carried => ({
    ghost: figures.lift(card, 1.1 * POOL_FIGURE_SCALE),
    over: (at) => slots.hover(at, true),
    // A drop outside the team panel does nothing. Inside it, the slot under the pointer is passed
    // on if there is one.
    drop: (at) => inTeamPanel(at) && enlist(builder, card, slotAt(lineup.ground, at)),
  });
  // Asks for the tapped entry together with the rest of its page, including others that failed,
  // which `render` leaves out.
  const readAgain = (entry: PoolEntry): void => {
    sfx.tick();
    void pool.read([entry, ...currentPage().entries]);
    builder.render();
  };

  addShelfHeader(new Pen(view), headerLine(builder));
  const showChips = addClassChips(view, POOL_GRID.x, bodyClasses, (cls) => browse({ cls }));
  const showCards = redrawnCells(view, POOL_GRID.perPage, (pen, { entry, chosen }: Cell, at) => {
    const area = cellOf(POOL_GRID, at);
    const { card } = entry;
    if (card) drawCreatureCard(pen, area, card, chosen);
    else drawUnreadCard(pen, area, entry);
    // A card that has been read can be opened or dragged. One that hasn't can only be tapped,
    // which asks for it again.
    const handling = card
      ? { tap: () => showDetails(builder, card), lift: () => carry(card) }
      : { tap: () => readAgain(entry) };
    drag.handle(pen, area, entry.id, handling);
  });
  // Made after the cards so that the figures lie over them. The spinner's height over the feet is
  // the difference of two shares of the card's height.
  const figures = new Figures(view, {
    scale: POOL_FIGURE_SCALE,
    spinnerAbove: (POOL_FIGURE_Y - POOL_SPINNER_Y) * POOL_GRID.h,
  });
  const showNobody = redrawn(view, (pen, nobody: boolean) => {
    if (nobody) pen.add(emptyNotice(scene, shelfArea, translate('Nobody of that class here.')));
  });
  const showOwners = redrawn(view, (pen, label: string) => {
    // Without creatures of one's own there is nothing to tell apart, so the button is left out.
    if (pool.count('own') === 0) return;
    const cycle = (): void => {
      sfx.tick();
      // The next filter is looked up at the press, from `browsing` as it is then.
      browse({ owners: ownerFilters[browsing.owners].next });
    };
    const button = makeButton(scene, 118, shelf.pagesY, 152, pageButton.h, label, cycle, {
      color: COLORS.purple,
      size: 15,
    });
    pen.add(button.setName('owners'));
  });
  const showPages = addPageButtons(view, (page) => browse({ page }));

  const render = (): void => {
    const page = currentPage();
    const { entries } = page;
    // Failed entries are left out. Every render passes here, so they would otherwise be asked for
    // again and again without a tap.
    void pool.read(entries.filter(({ failed }) => !failed));
    // Counted over all owners, so the set of chips stays the same when the owner filter changes.
    const present = bodyClasses.filter((cls) => pool.filtered('all', cls).length > 0);
    showChips({ chosen: browsing.cls, present });
    showCards(entries.map((entry) => ({ entry, chosen: isMember(lineup.watch, entry.id) })));
    // Positions come from the entry's place on the page, so an unread entry leaves its cell
    // without a figure and doesn't shift the others.
    figures.show(
      entries.flatMap(({ card }, at) => {
        const { x, y, w, h } = cellOf(POOL_GRID, at);
        return card ? [{ card, x: x + w / 2 + 14, y: y + POOL_FIGURE_Y * h + 8 }] : [];
      }),
    );
    showNobody(entries.length === 0);
    // The number counts what both filters let through, not just what is on this page.
    showOwners(
      `${ownerFilters[browsing.owners].label}  ${pool.filtered(browsing.owners, browsing.cls).length}`,
    );
    showPages(page);
  };
  return {
    render,
    // The figures are asked only once the reading is done, because `Figures.arrived` covers just
    // those standing at that moment.
    arrived: () =>
      pool.read(currentPage().entries.filter(({ failed }) => !failed)).then(() => figures.arrived()),
  };
}

interface Cell {
  entry: PoolEntry;
  chosen: boolean;
}

function headerLine({ session: { mode, address }, pool }: Builder): string {
  // Counts of zero are left out for own and lent creatures, while the village is always named: 3
  // own, 0 lent and 12 of the village give two parts. A wallet with neither own nor lent ones
  // shows its address alone.
  const [own, lent, village] = [pool.count('own'), pool.count('lent'), pool.count('village')];
  const counts = [
    ...(own > 0 ? [translate('{n} of yours', { n: own })] : []),
    ...(lent > 0 ? [translate('{n} lent to you', { n: lent })] : []),
    translate("{n} of the village's", { n: village }),
  ];
  const who =
    mode === 'wallet' && address
      ? shortAddress(address) + (own + lent > 0 ? `  ·  ${counts.join(', ')}` : '')
      : translate('Guest  ·  the {n} house Ombrels', { n: village });
  // On a phone both have no room in one line, and a new player needs to be told what to do.
  if (isSmallScreen() && own + lent > 0) return who;
  return translate('{who}   ·   drag Ombrels into the Watch, tap one to read about it', { who });
}

function drawCreatureCard(pen: Pen, area: Area, card: TeamCard, chosen: boolean): void {
  const { x, y, w, h } = area;
  const { g } = pen;
  const color = CLASS_COLORS[card.bodyClass];
  drawShelfCard(g, area, color, chosen);
  drawPartRing(g, x + 36, y + 62, CARD_HEX_R, card.parts, { wellAlpha: 0.06 });
  pen.picture(classIconKey(card.bodyClass), x + 36, y + 62, 26);
  // The chosen mark and the tag share the upper right corner, so a lent creature in the Watch
  // shows only the mark. The name gives up 71 of the width beside the tag, otherwise 45.
  const lent = card.delegated && !chosen;
  pen.text(x + 12, y + 17, card.name, 17, { bold: true, from: 'left', fit: w - (lent ? 71 : 45) });
  const caption = chosen ? translate('IN THE WATCH') : classLabel(card.bodyClass).toLowerCase();
  pen.text(x + w / 2, y + h - 17, caption, 14, {
    bold: true,
    color: chosen ? COLORS.ink : COLORS.inkSoft,
    fit: w - 24,
  });
  if (chosen) drawChosenMark(g, x + w - 18, y + 17, color);
  if (!lent) return;
  const tag = pen.text(x + w - 14, y + 17, translate('LENT'), 11, {
    color: '#ffffff',
    bold: true,
    from: 'right',
    fit: 42,
  });
  // The tag is written first because its width sets the size of the plate, which reaches 6 beyond
  // the text on either side.
  g.fillStyle(0x7d47b0).fillRoundedRect(x + w - 20 - tag.width, y + 8, tag.width + 12, 18, 8);
}

/**
 * Stands in until the creature's card is there: a spinner while it is being read, or a warning
 * with the request to tap once it failed.
 */
function drawUnreadCard(pen: Pen, area: Area, { ombrelId, failed }: PoolEntry): void {
  const { x, y, w, h } = area;
  const color = 0x39405c;
  const middle = { x: x + w / 2, y: y + POOL_SPINNER_Y * h - 12 };
  drawShelfCard(pen.g, area, color);
  pen.text(x + 14, y + 17, `Ombrel #${ombrelId}`, 17, {
    color: '#ffffff',
    bold: true,
    from: 'left',
    fit: w - 28,
  });
  if (failed) pen.icon('warning', middle.x, middle.y - 8, 52);
  else pen.add(spinner(pen.scene, middle.x, middle.y, 22, color));
  const words = failed
    ? translate('The chain did not answer. Tap to ask again.')
    : translate('reading it from the chain...');
  pen.text(middle.x, y + h - 32, words, 14, { color: COLORS.inkSoft, wrap: w - 28 }).setOrigin(0.5);
}
