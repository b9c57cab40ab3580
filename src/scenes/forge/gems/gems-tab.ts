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
import { standingNotice, type Standing } from '../../shared/record-watch.ts';
import type { Forge } from '../forge.ts';
import { gemCard, gemMint, gemShelf, purseIcon, tones, topBar } from '../layout.ts';
import { openGemOddsSheet } from '../odds/gem-sheet.ts';
import { gemsMinted, knownLeft } from '../odds/odds.ts';
import { addOddsLink, addPanel } from '../pieces.ts';
import { drawGemActions, drawGemDetails, type GemActions } from './gem-details.ts';
import { dripOffer, gemKind, mintOffer } from './gem-list.ts';
import { gemImage } from './gem-picture.ts';
import { drawFaucet, drawMintButton, drawMintKinds } from './mint-panel.ts';
import { openReveal } from './reveal.ts';
import { needsWalletText } from './sockets.ts';

const mostShown = 12;

/** Answers how to bring it up to date. */
export function makeGemsTab(forge: Forge, view: GameObjects.Container, retry: () => void): () => void {
  const { gems: desk, scene } = forge;
  const pen = new Pen(view);
  for (const area of [topBar, gemShelf, gemCard, gemMint]) addPanel(pen, area);
  pen.text(gemShelf.x + 22, 176, translate('YOUR GEMS'), 18, { bold: true, from: 'left' });
  addOddsLink(pen, translate('How minting works'), () => openGemOddsSheet(scene, desk.state));

  const sound = (worked: boolean): void => (worked ? sfx.select() : sfx.nope());
  const actions: GemActions = {
    takeOut: (token) => void (forge.locked || desk.takeOut(token).then(sound)),
    sellBack: (token) => void desk.sellBack(token).then(sound),
  };
  const pick = (token: string): void => {
    sfx.tick();
    desk.picked = token;
    forge.render();
  };
  const mint = async (): Promise<void> => {
    if (desk.busy || !desk.state) return;
    sfx.select();
    const reveal = openReveal(scene, desk.state.price);
    const minted = await forge.screen.whileHere(desk.mint(reveal.step));
    if (minted) {
      sfx.mint(minted.rarity >= 2);
      reveal.land(minted);
    } else {
      sfx.nope();
      reveal.close();
    }
  };

  const showBar = redrawn(view, drawBar);
  const showList = redrawn(view, (page, list: GemList) => drawList(page, list, pick, retry));
  const showDetails = redrawn(view, drawGemDetails);
  const showActions = redrawn(view, (page, shown: Parameters<typeof drawGemActions>[1]) =>
    drawGemActions(page, shown, actions),
  );
  const showKinds = redrawn(view, drawMintKinds);
  const showMint = redrawn(view, (page, shown: Parameters<typeof drawMintButton>[1]) =>
    drawMintButton(page, shown, () => void mint()),
  );
  const showFaucet = redrawn(view, (page, offer: ReturnType<typeof dripOffer> | undefined) => {
    if (offer) drawFaucet(page, offer, () => void desk.drip().then(sound));
  });

  return () => {
    const means = desk.means();
    const { state, busy, canSign } = means;
    const gem = desk.gems.find(({ token }) => token === desk.picked) ?? desk.gems[0];
    const stoneName = forge.stones().find(({ id }) => id === gem?.totem)?.def.name;
    const { left, price, buyback, selling = false } = state ?? {};
    showBar({ balance: means.balance, left, wallet: state?.wallet });
    showList({ gems: desk.gems, picked: gem?.token, standing: desk.standing });
    showDetails({ gem, stoneName, buyback });
    showActions({ gem, buyback, selling, busy, canSign });
    showKinds({ left, buyback, selling });
    showMint({ ...mintOffer(means), price, busy, note: desk.note });
    showFaucet(state?.faucet ? dripOffer(means, Date.now() / 1000) : undefined);
  };
}

function drawBar(
  pen: Pen,
  bar: { balance?: string; left?: readonly number[]; wallet?: string | null },
): void {
  const { balance, wallet } = bar;
  const y = topBar.line;
  const n = balance === undefined ? '...' : localizeNumber(String(BigInt(balance) / TOKEN_UNIT));
  pen.picture('qud_coin', purseIcon.x, y, 36);
  pen.text(90, y, translate('{n} QUD', { n }), 24, { color: PANEL.gold, bold: true, from: 'left' });
  const [left, cap] = [knownLeft(bar.left), localizeNumber(gemMax)];
  const supply = left
    ? translate('{alive} of {cap} gems minted', { alive: localizeNumber(gemsMinted(left)), cap })
    : translate('The gems collection: {n} at most', { n: cap });
  pen.text(290, y, supply, 19, { bold: true, from: 'left', fit: 400 });
  if (wallet) pen.text(800, y, `${wallet.slice(0, 6)}...${wallet.slice(-4)}`, 16, { color: PANEL.soft });
}

// The player's gems

interface GemList {
  gems: readonly Gem[];
  picked: string | undefined;
  standing: Standing<GemState>;
}

function whyNone({ ready, wallet, gems }: GemState): string | undefined {
  if (!ready) return translate('Gems are not on the chain here yet.');
  if (!wallet) return needsWalletText();
  return gems.length === 0 ? translate('No gems yet. Mint one on the right.') : undefined;
}

function drawList(
  pen: Pen,
  { gems, picked, standing }: GemList,
  pick: (token: string) => void,
  retry: () => void,
): void {
  const { scene } = pen;
  if (standing.is !== 'there') return void pen.add(standingNotice(scene, gemShelf, standing, retry));
  const none = whyNone(standing.answer);
  if (none !== undefined) return void pen.add(emptyNotice(scene, gemShelf, none, { icon: 'gem' }));

  gems.slice(0, mostShown).forEach(({ token, rarity, totem }, n) => {
    const card = { x: gemShelf.x + 16 + (n % 3) * 116, y: 196 + Math.floor(n / 3) * 122, w: 108, h: 110 };
    const x = card.x + card.w / 2;
    const { name, ink } = gemKind(rarity);
    drawCard(pen.g, card, { ring: token === picked ? COLORS.gold : undefined });
    gemImage(pen, rarity, x, card.y + 38, 60, token === picked ? 3 : 1.5);
    pen.text(x, card.y + 79, name, 14, { color: ink, bold: true, fit: 96 });
    const place = totem
      ? translate('#{id} · IN USE', { id: token })
      : translate('#{id} · free', { id: token });
    pen.text(x, card.y + 95, place, 12, { color: totem ? tones.green : PANEL.soft, bold: true, fit: 92 });
    pen.press(card, `gem ${token}`, () => pick(token));
  });
  if (gems.length <= mostShown) return;
  const more = translate('and {n} more', { n: gems.length - mostShown });
  pen.text(gemShelf.x + gemShelf.w - 20, 177, more, 15, { color: PANEL.soft, from: 'right' });
}
