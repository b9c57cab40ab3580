// The lands tab: the village's own ground, and the plots that the player's wallet holds. None of them is played on.
import { translate } from '../../i18n/translate.ts';
import { Pen, redrawn } from '../../ui/drawing/pen.ts';
import {
  drawLandBadge,
  drawLandLock,
  homesteadLand,
  LAND_TYPES,
  landName,
  landsOf,
  type Land,
  type LandHoldings,
} from '../../ui/player/lands.ts';
import { FRAME, type Area } from '../../ui/screen/fit.ts';
import { COLORS } from '../../ui/theme.ts';
import { pageOf } from '../../ui/widgets/pager.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';
import type { OpenTab } from './builder.ts';
import { cellOf, HOMESTEAD_CARD, LAND_GRID, LANDS_PER_PAGE } from './layout.ts';
import { addPageButtons, drawPlate, redrawnCells } from './pieces.ts';

/** Stays from one visit to the next. */
let landPage = 0;

/**
 * Shared by the line of count and the page buttons, which sit 2 higher.
 */
const countY = 268;

/**
 * What never changes is drawn on opening, and the wallet's plots are asked for once. `holding`
 * stays undefined until the answer is in, and `render` picks words, count, plots and page buttons
 * from it.
 */
export const openLandsTab: OpenTab = (builder, view) => {
  const { mode, address } = builder.session;
  // Without a wallet session this is undefined: nothing is asked, and the guest's words are shown.
  const wallet = mode === 'wallet' ? address : undefined;
  let holding: LandHoldings | undefined;

  const pen = new Pen(view);
  drawHomestead(pen);
  const notice = translate(
    'Every run is fought on village ground for now. Standing on ground of your own comes later.',
  );
  pen.text(FRAME.w / 2, 232, notice, 16, { color: '#ffe2a0', rim: true, fit: HOMESTEAD_CARD.w });
  const showState = redrawn(view, (page, words: string) => {
    page
      .text(FRAME.w / 2, 396, words, 20, { rim: true, wrap: 900 })
      .setOrigin(0.5)
      .setLineSpacing(6);
  });
  const showCount = redrawn(view, (page, words: string) => {
    page.text(LAND_GRID.x, countY, words, 16, { rim: true, from: 'left' });
  });
  const showPlots = redrawnCells(view, LANDS_PER_PAGE, (cell, land: Land, at) =>
    drawPlot(cell, cellOf(LAND_GRID, at), land),
  );
  // The page has to be stored first, since `render` reads `landPage`.
  const turnTo = (page: number): void => {
    landPage = page;
    builder.render();
  };
  const showPages = addPageButtons(view, turnTo, { x: 1008, y: countY - 2 });

  // The answer is stored before the render that shows it. The await also puts that render after
  // `openLandsTab` has returned.
  const ask = async (who: string): Promise<void> => {
    holding = await builder.screen.whileHere(landsOf(who));
    builder.render();
  };
  // Not awaited, so the tab can open at once and say that it is asking.
  if (wallet) void ask(wallet);

  return {
    render: () => {
      // No answer yet counts as an empty list. With 8 plots the first page holds 6 and the second
      // 2.
      const page = pageOf(holding?.lands ?? [], landPage, LANDS_PER_PAGE);
      showState(stateLines(wallet, holding).join('\n'));
      // Without plots the line is emptied, and the words from `stateLines` stand alone.
      showCount(holding?.lands.length ? countLine(holding) : '');
      showPlots(page.entries);
      showPages(page);
    },
  };
};

/** Why no plots are shown; nothing when some are. */
function stateLines(wallet: string | undefined, holding: LandHoldings | undefined): string[] {
  // This has to come first: a guest's `holding` is never filled, so the next check would leave the
  // guest reading that the chain is being asked.
  if (!wallet) {
    return [
      translate('Signed in as a guest.'),
      translate('Sign in with a wallet or a Selka Account and any Veldra plots it holds are listed here.'),
    ];
  }
  if (!holding) return [translate('Asking the chain what this wallet holds...')];
  // Checked before the length, so that a failed reading is not reported as a wallet without plots.
  if (holding.unknown) {
    return [
      translate('Those could not be read just now.'),
      translate('The plots are still yours — this screen simply could not reach the map.'),
    ];
  }
  if (holding.lands.length > 0) return [];
  return [
    translate('No Veldra plots in this wallet.'),
    translate('The clearing is not going anywhere; the Watch holds it either way.'),
  ];
}

/**
 * `held` is the wallet's total and `lands` only what was listed. With 40 held and 24 listed in a
 * truncated answer, it says 40 plots and then showing 24.
 */
function countLine({ held, truncated, lands }: LandHoldings): string {
  const count =
    held === 1 ? translate('1 plot in this wallet') : translate('{n} plots in this wallet', { n: held });
  return count + (truncated ? translate('  ·  showing {n}', { n: lands.length }) : '');
}

/**
 * The land is described in a box 200 narrower, so its words end at least 216 short of the card's
 * right edge and stay clear of the plate, which begins 204 short of it.
 */
function drawHomestead(pen: Pen): void {
  const { x, y, w, h } = HOMESTEAD_CARD;
  drawCreamPanel(pen.g, x, y, w, h, { radius: 16 });
  pen.g.lineStyle(4, COLORS.gold).strokeRoundedRect(x, y, w, h, 16);
  describeLand(pen, { ...HOMESTEAD_CARD, w: w - 200 }, homesteadLand(), { r: 34, name: 22, blurb: 16 });
  drawPlate(pen.g, { x: x + w - 204, y: y + h / 2 - 18, w: 176, h: 34 }, COLORS.gold);
  // The middle of the plate: 204 - 176 / 2 = 116 in from the right edge.
  pen.text(x + w - 116, y + h / 2 - 1, translate('STANDING HERE'), 16, { bold: true, fit: 160 });
}

/**
 * The same description as the homestead's in smaller sizes, with a lock laid over the badge.
 */
function drawPlot(pen: Pen, area: Area, land: Land): void {
  const { x, y, w, h } = area;
  const r = 30;
  drawCreamPanel(pen.g, x, y, w, h, { radius: 16, fill: COLORS.creamDark });
  describeLand(pen, area, land, { r, name: 17, blurb: 14 });
  // The badge's middle is at `x + 20 + r`, so the lock lies 0.72 of a radius to its right and 0.7
  // below: about 22 and 21 here.
  drawLandLock(pen.layer(), x + 20 + 1.72 * r, y + h / 2 + 0.7 * r, 0.42 * r);
}

/** Its badge of radius `r`, its name and its blurb in these sizes. */
function describeLand(
  pen: Pen,
  { x, y, w, h }: Area,
  land: Land,
  size: { r: number; name: number; blurb: number },
): void {
  // The badge takes 20 to 20 + 2r, and 16 more keeps the words off it. A plot with `r` 30 has an
  // indent of 96 and room for 380 - 96 - 16 = 268.
  const indent = 36 + 2 * size.r;
  const room = w - indent - 16;
  pen.add(drawLandBadge(pen.scene, pen.g, land.type, x + 20 + size.r, y + h / 2, size.r));
  // Both texts start at height 0, since their place depends on heights known only once they exist.
  const name = pen.text(x + indent, 0, landName(land).toUpperCase(), size.name, {
    bold: true,
    from: 'left',
    fit: room,
  });
  const blurb = pen.text(x + indent, 0, LAND_TYPES[land.type].blurb, size.blurb, {
    color: COLORS.inkSoft,
    from: 'left',
    wrap: room,
  });
  // Centres the two as one block. In a card 120 high, with a name of 20 and a blurb of 40, the
  // block begins 30 down. The name is placed by its middle, at 40, and the blurb by its top, at
  // 50.
  const top = y + (h - name.height - blurb.height) / 2;
  name.setY(top + name.height / 2);
  blurb.setY(top + name.height);
}
