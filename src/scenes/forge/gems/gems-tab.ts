// The tab of the gems: those that the player has, the selected one, the mint and the test faucet.
import type { GameObjects } from 'phaser';
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import type { Gem, GemState } from '../../../net/types.ts';
import { TOKEN_UNIT } from '../../../tables/tokens.ts';
import { gemMax } from '../../../td/rules/village/gems.ts';
import { sfx } from '../../../ui/audio.ts';
import { Pen, redrawn } from '../../../ui/drawing/pen.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { drawCard } from '../../../ui/widgets/cards.ts';
import { emptyNotice } from '../../../ui/widgets/notice.ts';
import { makeScrollList } from '../../../ui/widgets/scroll.ts';
import { standingNotice, type Standing } from '../../shared/record-watch.ts';
import type { Forge } from '../forge.ts';
import { gemCard, gemMint, gemShelf, isTight, purseIcon, tones, topBar } from '../layout.ts';
import { openGemOddsSheet } from '../odds/gem-sheet.ts';
import { gemsMinted, knownLeft } from '../odds/odds.ts';
import { addOddsLink, addPanel, addShelfArrows } from '../pieces.ts';
import { drawGemActions, drawGemDetails, type GemActions } from './gem-details.ts';
import { dripOffer, gemKind, mintOffer } from './gem-list.ts';
import { gemImage } from './gem-picture.ts';
import { drawFaucet, drawMintButton, drawMintKinds } from './mint-panel.ts';
import { openReveal } from './reveal.ts';
import { needsWalletText } from './sockets.ts';

/** Answers how to bring it up to date. */
export function makeGemsTab(forge: Forge, view: GameObjects.Container, retry: () => void): () => void {
  const { gems: desk, scene } = forge;
  const pen = new Pen(view);
  for (const area of [topBar, gemShelf, gemCard, gemMint]) addPanel(pen, area);
  pen.text(gemShelf.x + 22, 176, translate('YOUR GEMS'), 18, { bold: true, from: 'left' });
  addOddsLink(pen, translate('How minting works'), () => openGemOddsSheet(scene, desk.state));

  const sound = (worked: boolean): void => (worked ? sfx.select() : sfx.nope());
  const actions: GemActions = {
    // The lock is read at the moment of the press, and `||` then keeps the call to the desk from
    // being made at all.
    takeOut: (token) => void (forge.locked || desk.takeOut(token).then(sound)),
    sellBack: (token) => void desk.sellBack(token).then(sound),
  };
  // Changes nothing on screen by itself: it stores the choice in the desk and asks the forge to
  // render, which is how the list, the details and the actions come to agree on the gem.
  const pick = (token: string): void => {
    sfx.tick();
    desk.picked = token;
    forge.render();
  };
  // Asks the desk for a gem while the reveal plays. The reveal has to be opened first, because its
  // `step` is handed to the desk to report progress. A result lands in the reveal; without one the
  // reveal is closed.
  const mint = async (): Promise<void> => {
    // Read again here, since the desk may have changed after the button was drawn. Without a state
    // there would be no price to show either.
    if (desk.busy || !desk.state) return;
    sfx.select();
    const reveal = openReveal(scene, desk.state.price);
    const minted = await forge.screen.whileHere(desk.mint(reveal.step));
    if (minted) {
      // True for epic and legendary gems, rarities 2 and 3.
      sfx.mint(minted.rarity >= 2);
      reveal.land(minted);
    } else {
      sfx.nope();
      reveal.close();
    }
  };

  // Each part of the tab gets its own drawing function and is later given just the values that it
  // shows. A new value on screen therefore has to be passed in the updater below as well.
  const showBar = redrawn(view, drawBar);
  const showGems = makeGemRows(view, pick);
  // A record that is not there yet gets the standing notice with its retry; one that is there gets
  // a notice only if whyNone finds a reason for an empty shelf.
  const showNotice = redrawn<Standing<GemState>>(view, (page, standing) => {
    if (standing.is !== 'there') return void page.add(standingNotice(scene, gemShelf, standing, retry));
    const none = whyNone(standing.answer);
    if (none !== undefined) page.add(emptyNotice(scene, gemShelf, none, { icon: 'gem' }));
  });
  const showDetails = redrawn(view, drawGemDetails);
  const showActions = redrawn(view, (page, shown: Parameters<typeof drawGemActions>[1]) =>
    drawGemActions(page, shown, actions),
  );
  const showKinds = redrawn(view, drawMintKinds);
  const showMint = redrawn(view, (page, shown: Parameters<typeof drawMintButton>[1]) =>
    drawMintButton(page, shown, () => void mint()),
  );
  // An undefined offer draws nothing, so the whole faucet panel is absent and not merely shut.
  const showFaucet = redrawn(view, (page, offer: ReturnType<typeof dripOffer> | undefined) => {
    if (offer) drawFaucet(page, offer, () => void desk.drip().then(sound));
  });

  // Reads the desk afresh on each call, so it can be run after any change without being told what
  // changed.
  return () => {
    const means = desk.means();
    const { state, busy, canSign } = means;
    // Falls back to the first gem when nothing is picked or the picked one is no longer among the
    // gems. With no gems it is undefined, and the parts below are given that.
    const gem = desk.gems.find(({ token }) => token === desk.picked) ?? desk.gems[0];
    // Stays undefined for a free gem, and also for one set in a totem that is not among the
    // forge's stones.
    const stoneName = forge.stones().find(({ id }) => id === gem?.totem)?.def.name;
    // Before the record has come, the empty object leaves price, buyback and the counts undefined,
    // and the drawing functions put their own defaults in place.
    const { left, price, buyback, selling = false } = state ?? {};
    showBar({ balance: means.balance, left, wallet: state?.wallet });
    showGems({ gems: desk.gems, picked: gem?.token });
    showNotice(desk.standing);
    showDetails({ gem, stoneName, buyback });
    showActions({ gem, buyback, selling, busy, canSign });
    showKinds({ left, buyback, selling });
    showMint({ ...mintOffer(means), price, busy, note: desk.note });
    // Date.now() counts milliseconds, while dripOffer compares seconds.
    showFaucet(state?.faucet ? dripOffer(means, Date.now() / 1000) : undefined);
  };
}

function drawBar(
  pen: Pen,
  bar: { balance?: string; left?: readonly number[]; wallet?: string | null },
): void {
  const { balance, wallet } = bar;
  const y = topBar.line;
  // BigInt division drops the fraction, so a balance worth 12.9 QUD reads 12. The dots stand for a
  // balance that is not known yet, which differs from a zero.
  const n = balance === undefined ? '...' : localizeNumber(String(BigInt(balance) / TOKEN_UNIT));
  pen.picture('qud_coin', purseIcon.x, y, 36);
  pen.text(90, y, translate('{n} QUD', { n }), 24, { color: PANEL.gold, bold: true, from: 'left' });
  // Without usable counts the bar names just the cap, rather than a number minted that nobody has
  // told.
  const left = knownLeft(bar.left);
  const supply = left
    ? translate('{alive} of {cap} gems minted', { alive: gemsMinted(left), cap: gemMax })
    : translate('The gems collection: {n} at most', { n: gemMax });
  pen.text(290, y, supply, 19, { bold: true, from: 'left', fit: 400 });
  // Keeps the first six and the last four characters, so abcdefghijkl would read abcdef...ijkl.
  if (wallet) pen.text(800, y, `${wallet.slice(0, 6)}...${wallet.slice(-4)}`, 16, { color: PANEL.soft });
}

// The player's gems

interface GemCell {
  gem: Gem;
  selected: boolean;
}

type GemRow = readonly GemCell[];

interface GemList {
  gems: readonly Gem[];
  picked: string | undefined;
}

/**
 * Both layouts fill the same width. With the first card at 6, two end at 6 + 174 + 166 = 346 and
 * three at 6 + 232 + 108 = 346, inside the 352 of the window below.
 */
const gemCell = isTight
  ? { row: 2, w: 166, h: 110, pitchX: 174, pitchY: 122 }
  : { row: 3, w: 108, h: 110, pitchX: 116, pitchY: 122 };
const sight = { x: gemShelf.x + 10, y: 190, w: gemShelf.w - 20, h: 494 } as const;

/**
 * The order matters: an empty list says little while the chain is not ready or no wallet is
 * linked, so those reasons come first. Undefined means that there are gems to show.
 */
function whyNone({ ready, wallet, gems }: GemState): string | undefined {
  if (!ready) return translate('Gems are not on the chain here yet.');
  if (!wallet) return needsWalletText();
  return gems.length === 0 ? translate('No gems yet. Mint one on the right.') : undefined;
}

/** Answers how to show the gems, some to a row; those in use stand among the others. */
function makeGemRows(view: GameObjects.Container, pick: (token: string) => void): (shown: GemList) => void {
  const { scene } = view;
  const pen = new Pen(view);
  // The furthest that the list can scroll. Four rows give 488 - 494 = -6, so everything fits and
  // the lower arrow stays off; five give 116. It reads `rows`, so that must be replaced before the
  // list is shown anew.
  const most = (): number => rows.length * gemCell.pitchY - sight.h;
  let rows: readonly GemRow[] = [];
  // The callback for scrolling uses `showArrows`, which is assigned further down, so it must not
  // run before makeScrollList has returned.
  const list = makeScrollList<GemRow>(
    scene,
    sight,
    gemCell.pitchY,
    (row) => {
      const page = new Pen(scene.add.container());
      row.forEach((cell, n) => drawGem(page, 6 + n * gemCell.pitchX, cell, pick));
      return [page.view];
    },
    (at) => showArrows(at > 2, at < most() - 2),
  );
  pen.add(list.view);
  // One press moves by three rows, 366 units, in the direction of `way`.
  const showArrows = addShelfArrows(pen, gemShelf, (way) =>
    list.scrollTo(list.at + way * 3 * gemCell.pitchY),
  );
  let last = '';
  return ({ gems, picked }) => {
    // The list is rebuilt only if the gems or the pick differ from last time. As `last` starts
    // empty and JSON text is not, the first call always draws, even with no gems.
    const next = JSON.stringify([gems, picked]);
    if (next === last) return;
    last = next;
    const cells = gems.map((gem) => ({ gem, selected: gem.token === picked }));
    const { row } = gemCell;
    // Seven gems at three to a row make three rows, the last with one gem; no gems make no rows.
    rows = Array.from({ length: Math.ceil(cells.length / row) }, (_, n) =>
      cells.slice(row * n, row * (n + 1)),
    );
    list.show(rows);
  };
}

/**
 * Draws one card at `x` within its row and makes the whole card the press area. The selected gem
 * has a gold ring and floats twice as far as the others.
 */
function drawGem(pen: Pen, x: number, { gem, selected }: GemCell, pick: (token: string) => void): void {
  const { token, rarity, totem } = gem;
  const card = { x, y: 6, w: gemCell.w, h: gemCell.h };
  const middle = x + card.w / 2;
  const { name, ink } = gemKind(rarity);
  drawCard(pen.g, card, { ring: selected ? COLORS.gold : undefined });
  gemImage(pen, rarity, middle, 44, 60, selected ? 3 : 1.5);
  pen.text(middle, 85, name, 14, { color: ink, bold: true, fit: gemCell.w - 12 });
  const place = totem ? translate('#{id} · IN USE', { id: token }) : translate('#{id} · free', { id: token });
  pen.text(middle, 101, place, 12, {
    color: totem ? tones.green : PANEL.soft,
    bold: true,
    fit: gemCell.w - 16,
  });
  pen.press(card, `gem ${token}`, () => pick(token));
}
