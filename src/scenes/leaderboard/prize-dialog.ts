// The season's prizes: what its boards pay as things stand, and what the player has won and may claim.
import type { GameObjects, Scene } from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import type { Season } from '../../net/types.ts';
import { isRatingsBoard, seasonBoardName, SEASON_BOARDS } from '../../tables/season-prizes.ts';
import { formatQud, unitsOf } from '../../tables/tokens.ts';
import { sfx } from '../../ui/audio.ts';
import { putText } from '../../ui/drawing/pen.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { keepWithin } from '../../ui/text.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { makeScrollArea } from '../../ui/widgets/scroll.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import { putCoin, type Coin } from '../shared/coins.ts';
import { tones } from './layout.ts';
import { dustPool, untilEnd, wonSeasons, type WonSeason } from './prizes.ts';
import type { Standings } from './standings.ts';

type Container = GameObjects.Container;

/** From the card's middle. */
const card = { w: 700, h: 660, left: -316, right: 316, dust: 80, tokens: 210 } as const;
/** How much more room the season's larger letters take on a phone. */
const lower = isSmallScreen() ? 14 : 0;
/**
 * The larger letters push the top down and shorten the height by as much, so the lower edge stays
 * at 284: 38 + 246, or 52 + 232 on a phone.
 */
const history = { y: 38 + lower, h: 246 - lower } as const;

const soft = { color: PANEL.soft, from: 'left' } as const;
const message = { color: PANEL.soft, wrap: 560 };

/** Answers how to draw it again, which does nothing once it is closed. */
export function openPrizes(scene: Scene, standings: Standings): () => void {
  const dialog = openDialog(scene, { ...card, title: translate('SEASON PRIZES') });
  const body = scene.add.container();
  // The scroll area begins at `card.left`, so moving its content by 316 lets `drawSeason` use the
  // same columns, counted from the card's middle, as the rest of the dialog.
  const won = scene.add.container(-card.left, 0);
  const scroll = makeScrollArea(scene, { x: card.left, w: 2 * card.right, ...history });
  scroll.content.add(won);
  dialog.body.add([body, scroll.view]);

  const draw = (): void => {
    // The page keeps calling this after the dialog is closed, when its containers may no longer be
    // drawn into.
    if (!dialog.open) return;
    // Everything is made anew at each draw, buttons included, so texts and colours come from the
    // standings as they are now.
    body.removeAll(true);
    won.removeAll(true);
    const { info, prizes } = standings.kept;
    // A known season is shown even while it is asked about again; the spinner is for when there is
    // nothing to show yet.
    if (info) drawPools(body, standings, info);
    else if (standings.askingSeason) body.add(spinner(scene, 0, -120, 20, COLORS.purple));
    else
      putText(
        body,
        0,
        -120,
        translate('The season could not be asked about. Try Refresh.'),
        16,
        message,
      ).setOrigin(0.5);

    addRule(body, 2 + lower);
    putText(body, card.left, 24 + lower, translate('YOUR PRIZES'), 18, { bold: true, from: 'left' });
    if (!prizes?.length) drawNoPrizes(body, standings);
    // Each season is given the `y` where the one before it ended, and the last answer is the
    // length of the content. Without prizes that is 0.
    scroll.setLength(
      wonSeasons(prizes ?? []).reduce((y, season) => drawSeason(won, y, season, standings), 0),
    );
    // Comes after the seasons are drawn, as each draw makes new claim buttons.
    scroll.clipPresses();
    // Without a note the text is empty, which also takes away the note of an earlier claim.
    const { text = '', bad = false } = standings.claimNote ?? {};
    const look = { ...message, wrap: 630, bold: true, color: bad ? tones.red : tones.green };
    // A second line would lie on the frame on a phone.
    keepWithin(putText(body, 0, 301, text, 15, look).setOrigin(0.5), 15, 40);
  };
  draw();
  return draw;
}

function addRule(into: Container, y: number): void {
  into.add(into.scene.add.rectangle(0, y, 2 * card.right, 2, COLORS.outline, 0.15));
}

/**
 * QUD and ZEK share one column, so a line may hold only one of them beside its dust.
 */
function addAmount(into: Container, y: number, coin: Coin, text: string, size = 16): void {
  const x = coin === 'dust' ? card.dust : card.tokens;
  putCoin(into, coin, x + 9, y, 18);
  putText(into, x + 24, y, text, size, { bold: true, color: tones[coin], from: 'left' });
}

function drawPools(body: Container, standings: Standings, { season, end, pool }: Season): void {
  const heading = translate('SEASON {n}  ·  ends in {left}', { n: season, left: untilEnd(end) });
  putText(body, card.left, -240, heading, 18, { bold: true, fit: 380, from: 'left' });
  putText(body, card.dust, -240, translate('DUST'), 13, { ...soft, bold: true });
  putText(body, card.tokens, -240, 'QUD', 13, { ...soft, bold: true });
  // Dots stand for a number not known yet, which is not the same as a 0.
  const dustText = (dust: number | undefined): string => (dust === undefined ? '…' : localizeNumber(dust));
  // As long as nobody plays for the pool, it is not shared out.
  const isShared = SEASON_BOARDS.some((board) => standings.qudOf(board) > 0n);

  // Becomes undefined at the first board whose players are unknown and stays so, as a sum of only
  // some boards would pass for the whole.
  let total: number | undefined = 0;
  for (const [i, board] of SEASON_BOARDS.entries()) {
    // Steps of 28 put the fourth board at -208 + 84 = -124, just above the rule at -102.
    const y = -208 + 28 * i;
    const players = standings.playersOn(board);
    const dust = players === undefined ? undefined : dustPool(board, players);
    total = total === undefined || dust === undefined ? undefined : total + dust;
    putText(body, card.left + 14, y, seasonBoardName(board), 16, soft);
    addAmount(body, y, 'dust', dustText(dust));
    // How much ZEK the holds win is only known when the season is over.
    if (!isRatingsBoard(board)) addAmount(body, y, 'zek', 'ZEK');
    else if (dust !== undefined)
      addAmount(body, y, 'qud', isShared ? formatQud(standings.qudOf(board)) : '—');
  }
  addRule(body, -102);
  putText(body, card.left + 14, -80, translate('TOTAL'), 17, { bold: true, from: 'left' });
  addAmount(body, -80, 'dust', dustText(total), 18);
  // The pool is told even while it is not shared out; only a season without one gets the dash.
  addAmount(body, -80, 'qud', pool === null ? '—' : formatQud(unitsOf(pool)), 18);
  const note = translate(
    'As things stand: the more villages play a board, the more places it pays. QUD goes to the ratings boards, top ten first, into your balance to withdraw from your profile.',
  );
  // Centred on its own height between the total and the rule below, at -32, or at -25 on a phone
  // where that rule lies 14 lower.
  putText(body, card.left, lower / 2 - 32, note, 15, { ...soft, wrap: 2 * card.right }).setOrigin(0, 0.5);
}

/**
 * Called for prizes that are missing as well as for an empty list. An empty list is an answer and
 * says so; missing ones either failed or are still on their way.
 */
function drawNoPrizes(body: Container, { kept, offline, prizesFailed }: Standings): void {
  const y = history.y + history.h / 2;
  if (kept.prizes) {
    putText(
      body,
      0,
      y,
      translate('No prizes yet. Finish a season in the paid places of any of the four boards.'),
      16,
      message,
    ).setOrigin(0.5);
  } else if (offline || prizesFailed) {
    putText(
      body,
      0,
      y,
      translate('Your prizes could not be asked about. Try Refresh.'),
      16,
      message,
    ).setOrigin(0.5);
  } else body.add(spinner(body.scene, 0, y, 20, COLORS.purple));
}

/** Answers where the next one begins. */
function drawSeason(into: Container, top: number, won: WonSeason, standings: Standings): number {
  // `unclaimed` decides between button and text, and `zek` counts what was claimed too. So ZEK
  // with nothing unclaimed means that all of it has been claimed.
  const { season, prizes, qud, zek, unclaimed } = won;
  let y = top + 24;
  const head = putText(into, card.left, y, translate('SEASON {n}', { n: season }), 16, {
    bold: true,
    from: 'left',
  });
  if (qud > 0n) {
    const text = translate('{n} QUD in your balance', { n: formatQud(qud) });
    // Begins 16 after the heading's measured width, as the heading's length changes with language
    // and number.
    putText(into, head.x + head.width + 16, y, text, 15, { color: tones.qud, from: 'left' });
  }
  if (unclaimed > 0n) into.add(claimButton(into.scene, y - 2, won, standings));
  else if (zek > 0n) {
    const text = translate('{n} ZEK claimed', { n: formatQud(zek) });
    putText(into, card.right, y, text, 15, { bold: true, color: tones.green, from: 'right' });
  }
  y += 12;
  for (const prize of prizes) {
    // The first prize lies at `top` + 24 + 12 + 26 = `top` + 62 and each further one 26 lower.
    // With 18 added at the end, a season of one prize takes 80 and one of two takes 106.
    y += 26;
    putText(into, card.left + 14, y, `#${prize.rank}  ${seasonBoardName(prize.board)}`, 16, soft);
    addAmount(into, y, 'dust', localizeNumber(prize.dust));
    // The first token with an amount, QUD before ZEK; a prize of dust alone finds none.
    const token = (['qud', 'zek'] as const).find((one) => unitsOf(prize[one]) > 0n);
    if (token) addAmount(into, y, token, formatQud(unitsOf(prize[token])));
  }
  return y + 18;
}

function claimButton(
  scene: Scene,
  y: number,
  { season, unclaimed }: WonSeason,
  standings: Standings,
): Container {
  // Read once as the button is made. The label and colour change only when the dialog is drawn
  // again with a new button.
  const isBusy = standings.isClaiming(season);
  const label = isBusy ? translate('Claiming...') : translate('Claim {n} ZEK', { n: formatQud(unclaimed) });
  const claim = async (): Promise<void> => {
    // Both a failed claim and the undefined of a second press count as a no here. The reason for a
    // failure is told by `claimNote` at the foot of the dialog.
    if (await standings.claim(season)) sfx.mint();
    else sfx.nope();
  };
  const color = isBusy ? COLORS.slate : COLORS.purple;
  return makeButton(scene, card.right - 96, y, 186, 38, label, () => void claim(), { color, size: 16 });
}
