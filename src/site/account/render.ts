// The account page, drawn anew from its view after every change.
import { shortAddress } from '../../account/address.ts';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import { backendReachable } from '../../net/backend/backend.ts';
import { accountClientId, mockMode, testExplorer } from '../../net/config.ts';
import type { PlayerSummary, Prize, Token, WalletInfo, Withdrawal } from '../../net/types.ts';
import { seasonBoardName } from '../../tables/season-prizes.ts';
import { el, icon, outsideLink } from '../dom.ts';
import { ask } from './ask.ts';
import { formatDate, formatTokenAmount } from './format.ts';
import { CREATURE_ICON } from './menu.ts';
import { provenHere } from './sign-in.ts';
import {
  askWithdrawal,
  claimOnPage,
  hasOpen,
  isOpen,
  linkOnPage,
  loadAccountPage,
  readTokens,
  runSiteSignIn,
  view,
} from './state.ts';

/**
 * Lets a caller write a condition in place of a child, such as `since !== '' && el(...)`.
 */
type Child = Node | string | false | undefined;

/**
 * Takes the English text and translates it here. The card, pill and button helpers do the same, so
 * their callers pass plain English and must not translate first.
 */
const heading = (text: string): HTMLElement => el('h2', {}, translate(text));

const card = (title: string, ...children: Child[]): HTMLElement =>
  el('section', { className: 'card' }, heading(title), ...children);

const pill = (text: string, kind = ''): HTMLElement =>
  el('span', { className: `tag ${kind}` }, translate(text));

/**
 * Disabled while anything is under way, whatever `enabled` says, so that a second action cannot be
 * started from the page. The state is fixed at drawing, and a change of view.busy shows with the
 * next one.
 */
const button = (text: string, onclick: () => void, enabled = true, className = 'button'): HTMLElement =>
  el(
    'button',
    { type: 'button', className, disabled: !enabled || view.busy !== undefined, onclick },
    translate(text),
  );

/**
 * Both can appear together: what is under way first, then the last note. The status role has
 * screen readers announce them. The texts are used as they come, without translating.
 */
function messages(): HTMLElement[] {
  const { busy, note } = view;
  return [
    ...(busy ? [el('div', { className: 'message', role: 'status' }, spinner(), el('p', {}, busy))] : []),
    ...(note
      ? [el('div', { className: `message${note.bad ? ' bad' : ''}`, role: 'status' }, el('p', {}, note.text))]
      : []),
  ];
}

const spinner = (): HTMLElement => el('span', { className: 'spinner' });

/**
 * Replaces the whole content, so anything kept only in the elements, such as focus or a 'copied'
 * label, is lost. What has to survive belongs in the view.
 */
export function renderAccountPage(root: HTMLElement): void {
  root.replaceChildren(...page());
}

/**
 * The cases are tried in order: no server to talk to, a known village, a first load, and last the
 * sign-in card. Mock mode passes the first test without a server.
 */
function page(): HTMLElement[] {
  const { me, loading } = view;
  if (!backendReachable() && !mockMode) {
    return [
      el('section', { className: 'card' }, translate('Accounts are not available on this copy of the site.')),
    ];
  }
  // Comes before the loading test so that a village already read stays on screen while it is read
  // again.
  if (me) return village(me);
  if (loading)
    return [el('section', { className: 'card waiting' }, spinner(), translate('Reading your village...'))];
  return [signedOut()];
}

// Signed out

function signedOut(): HTMLElement {
  // Without a client id both the button and its explanation are left out, and the wallet is the
  // one way to sign in.
  const accounts = accountClientId !== '';
  return el(
    'section',
    { className: 'card gate' },
    icon(CREATURE_ICON, 'portrait'),
    el('h1', {}, translate('Sign in to your village')),
    el(
      'p',
      {},
      translate(
        'Sign in the way you sign in to the game to see your village, your tokens and your withdrawals. Signing in costs nothing and sends no transaction.',
      ),
    ),
    el(
      'div',
      { className: 'ways' },
      // Somebody who is signed in sees this only when their village could not be read.
      provenHere() && button('Try again', () => void loadAccountPage(), true, 'button second'),
      button('Sign in with Selka Wallet', () => void runSiteSignIn('wallet')),
      accounts &&
        button('Sign in with Selka Account', () => void runSiteSignIn('account'), true, 'button second'),
    ),
    accounts &&
      el(
        'small',
        {},
        translate(
          "A Selka Account signs in with an e-mail, a social account or a wallet, through Selka's own account service. It needs no extension.",
        ),
      ),
    ...messages(),
    el(
      'p',
      { className: 'quiet' },
      translate(
        'Playing as a guest? Link your wallet on your profile in the game first: a guest village lives only in that browser.',
      ),
    ),
    el('a', { href: '/' }, '← ', translate('Back to the home page')),
  );
}

// Signed in

function village(me: PlayerSummary): HTMLElement[] {
  // The prizes default to an empty list, so their card reads as having none until they arrive. A
  // missing wallet record means the tokens could not be read: their card then offers another try,
  // and the withdrawals card is left out.
  const { wallet, prizes = [] } = view;
  return [
    banner(me, wallet?.wallet ?? null),
    records(me),
    ...messages(),
    el(
      'div',
      { className: 'columns' },
      wallet ? tokens(wallet) : unreadTokens(),
      howItWorks(),
      wallet && withdrawals(wallet.requests),
      seasonPrizes(prizes),
    ),
  ];
}

function banner({ player }: PlayerSummary, wallet: string | null): HTMLElement {
  // Empty when the date cannot be read, and then the chip is dropped.
  const since = formatDate(player.created_at);
  return el(
    'section',
    { className: 'banner' },
    icon(CREATURE_ICON, 'portrait'),
    el(
      'div',
      { className: 'who' },
      el('small', {}, translate('Your village')),
      el('h1', {}, player.display_name),
      el(
        'div',
        { className: 'chips' },
        ...(wallet ? walletChips(wallet) : []),
        since !== '' && el('span', { className: 'chip' }, translate('since {d}', { d: since })),
      ),
    ),
    el('a', { className: 'button', href: '/play' }, translate('Play now')),
  );
}

const copiedMs = 1200;

/**
 * The first chip shows the short address but copies the full one. The link beside it appears only
 * when an explorer is configured.
 */
function walletChips(wallet: string): HTMLElement[] {
  const copy = el(
    'button',
    { type: 'button', className: 'chip', title: translate('Copy') },
    shortAddress(wallet),
  );
  // Set after the button is made, because the handler changes the button itself.
  copy.onclick = async () => {
    try {
      await navigator.clipboard.writeText(wallet);
    } catch {
      // A page over plain HTTP has no clipboard: the player copies it by hand.
      copy.replaceWith(el('span', { className: 'chip' }, wallet));
      // The button has just been replaced by the full address, so there is nothing left to label
      // as copied.
      return;
    }
    copy.textContent = translate('copied');
    // The timer holds on to this one button. If the page is redrawn in the meantime, it changes an
    // element no longer shown and the new chip is untouched.
    setTimeout(() => {
      copy.textContent = shortAddress(wallet);
    }, copiedMs);
  };
  // Built in either case but used only if testExplorer is set. Encoding keeps the address a single
  // part of the path.
  const explorer = `${testExplorer}/address/${encodeURIComponent(wallet)}`;
  return [copy, ...(testExplorer ? [outsideLink(explorer, translate('explorer'))] : [])];
}

/**
 * The small helpers turn missing figures into text through their defaults, which apply to
 * undefined but not to null.
 */
function records(me: PlayerSummary): HTMLElement {
  const wave = (n = 0): string => translate('wave {n}', { n });
  // One run has its own text, as the plural form would not fit. A missing count reads '0 runs'.
  const runs = (n = 0): string => (n === 1 ? translate('1 run') : translate('{n} runs', { n }));
  const stat = (name: string, ...content: Child[]): HTMLElement =>
    el('section', { className: 'stat' }, el('h3', {}, translate(name)), ...content);
  // Takes finished texts, so ratings and scores can share the same two-line layout.
  const pair = (clearing: string, coliseum: string): HTMLElement =>
    el(
      'dl',
      {},
      el('dt', {}, translate('Clearing')),
      el('dd', {}, clearing),
      el('dt', {}, translate('Coliseum')),
      el('dd', {}, coliseum),
    );
  // A player without a rating is shown at 1000.
  const rating = (n = 1000): string => localizeNumber(n);
  const score = (won = 0, lost = 0): string => `${localizeNumber(won)}–${localizeNumber(lost)}`;
  return el(
    'div',
    { className: 'stats' },
    stat('Clearing', el('strong', {}, wave(me.best_wave)), el('small', {}, runs(me.runs_played))),
    stat('Coliseum', el('strong', {}, wave(me.coliseum_best_wave)), el('small', {}, runs(me.coliseum_runs))),
    stat('Rating', pair(rating(me.rating), rating(me.coliseum_rating))),
    stat('Matches', pair(score(me.pvp_wins, me.pvp_losses), score(me.coliseum_wins, me.coliseum_losses))),
  );
}

// Tokens

const unreadTokens = (): HTMLElement =>
  card(
    'Your tokens',
    el('p', {}, translate('The server did not answer. It is usually back in a moment.')),
    button('Try again', () => void readTokens(), true, 'button second'),
  );

/**
 * Draws the card in two parts: where withdrawals are paid to, which depends on the wallet, and
 * then the balances, which are listed with or without one.
 */
function tokens(info: WalletInfo): HTMLElement {
  const { wallet, linked, requests } = info;
  const link = (text: string): HTMLElement => button(text, () => void linkOnPage(), true, 'button second');
  // With a wallet, changing it is offered only while no request of either token is open. Without
  // one, the card explains why and offers to link the first.
  const paidTo = wallet
    ? [
        el(
          'p',
          {},
          translate('Paid to'),
          ' ',
          el('strong', {}, shortAddress(wallet)),
          ' ',
          linked && pill('linked', 'good'),
        ),
        requests.some(isOpen)
          ? el('p', { className: 'quiet' }, translate('Can be changed once the open withdrawal is done.'))
          : link('Link a different wallet'),
      ]
    : [
        el(
          'p',
          {},
          translate('No wallet yet: you signed in without one. Link your Selka Wallet to withdraw to it.'),
        ),
        link('Link a Selka Wallet'),
      ];
  return card(
    'Your tokens',
    ...paidTo,
    tokenRow(info, 'zek'),
    tokenRow(info, 'qud'),
    el(
      'div',
      { className: 'row' },
      icon('crystal', 'logo'),
      el('span', { className: 'what' }, el('strong', {}, localizeNumber(info.dust)), ' ', translate('Dust')),
      el('small', {}, translate('spent in the game')),
    ),
  );
}

/**
 * The alt text is empty because the token's name stands beside the picture, and a screen reader
 * would say it twice.
 */
const tokenLogo = (token: Token): HTMLElement =>
  el('img', { className: 'logo', src: token === 'zek' ? '/assets/zek.png' : '/assets/qud.png', alt: '' });

/**
 * Shows one balance and the single action that fits it. The amount is a text in the token's
 * smallest unit, and formatTokenAmount writes 1500000000000000000 as 1.5.
 */
function tokenRow(info: WalletInfo, token: Token): HTMLElement {
  const amount = info[token];
  // The order matters: without a wallet there is nowhere to pay to, and an open request for this
  // token holds back another one. Only then is Withdraw offered.
  const action = (): HTMLElement => {
    if (!info.wallet) return button('Link a wallet', () => void linkOnPage(), true, 'button second');
    if (hasOpen(info, token)) return pill('a withdrawal is open');
    // Looks for any digit but zero, so the text is not turned into a number that would lose
    // precision. A balance of '5' enables the button although it is shown as 0, since only four
    // decimals are written.
    return button('Withdraw', () => void askWithdrawal(token, ask), /[1-9]/.test(amount));
  };
  return el(
    'div',
    { className: 'row' },
    tokenLogo(token),
    el('span', { className: 'what' }, el('strong', {}, formatTokenAmount(amount)), ` ${token.toUpperCase()}`),
    action(),
  );
}

/**
 * The steps are kept in English here and translated as they are drawn, so the language in use at
 * that moment applies.
 */
function howItWorks(): HTMLElement {
  const steps = [
    ['Ask', 'Withdraw asks for the whole balance of one token, to your signed-in wallet.'],
    ['The Gods sign', 'It is checked and approved by hand. You get a message when it is.'],
    ['Claim', 'Press Claim here or in the game. Your wallet sends it and pays the small network fee.'],
  ] as const;
  return card(
    'How a withdrawal works',
    el(
      'ol',
      { className: 'steps' },
      ...steps.map(([name, text]) =>
        el('li', {}, el('strong', {}, translate(name)), el('p', {}, translate(text))),
      ),
    ),
  );
}

/**
 * Wording and colour class for each known status. The type admits undefined, which makes the
 * lookup in withdrawalRow provide for a status that is not listed.
 */
const statusTexts: Readonly<Record<string, readonly [text: string, kind: string] | undefined>> = {
  pending: ['waiting for the Gods', ''],
  approved: ['approved: claim it', 'good'],
  paid: ['paid', 'good'],
  rejected: ['turned down', 'bad'],
};

/**
 * An empty list still gets its card, with a line saying so. The requests are drawn in the order in
 * which they come.
 */
function withdrawals(requests: readonly Withdrawal[]): HTMLElement {
  if (requests.length === 0) {
    return card('Withdrawals', el('p', { className: 'quiet' }, translate('No withdrawals yet.')));
  }
  return card('Withdrawals', ...requests.map(withdrawalRow));
}

function withdrawalRow({ id, token, amount, at, status, tx }: Withdrawal): HTMLElement {
  // An unknown status is shown by its own name and without a colour, so the row still appears.
  const [text, kind] = statusTexts[status] ?? [status, ''];
  // An approved request gets the Claim button even if it already has a transaction. Others link to
  // their transaction when there is one and an explorer is set, and a pending one without it ends
  // with its pill.
  const end =
    status === 'approved'
      ? button('Claim', () => void claimOnPage(Number(id)))
      : tx && testExplorer
        ? outsideLink(`${testExplorer}/tx/${encodeURIComponent(tx)}`, translate('transaction'))
        : undefined;
  // The logo is drawn only for the two tokens that have a picture. Any other still shows its name
  // and amount.
  return el(
    'div',
    { className: 'row' },
    (token === 'zek' || token === 'qud') && tokenLogo(token),
    el(
      'span',
      { className: 'what' },
      el('strong', {}, formatTokenAmount(amount)),
      ` ${String(token).toUpperCase()} `,
      el('small', {}, formatDate(at)),
    ),
    pill(text, kind),
    end,
  );
}

const mostPrizes = 8;

/**
 * Shows the first eight in the order received, without sorting, so which prizes are left out
 * depends on the order of the list.
 */
function seasonPrizes(prizes: readonly Prize[]): HTMLElement {
  if (prizes.length === 0) {
    const none = translate('No season prizes yet. The ratings boards pay QUD at the end of every season.');
    return card('Season prizes', el('p', { className: 'quiet' }, none));
  }
  return card('Season prizes', ...prizes.slice(0, mostPrizes).map(prizeRow));
}

function prizeRow({ season, rank, board, dust, qud, zek }: Prize): HTMLElement {
  // Rank 1 is gold, ranks 2 and 3 are silver, and everything from 4 on is bronze.
  const medal = rank === 1 ? 'gold' : rank <= 3 ? 'silver' : 'bronze';
  // Dust is listed even at zero, while a token appears only if its amount has a digit other than
  // zero. With 50 dust, '0' QUD and no ZEK, the row reads just '50 dust'.
  const won = [
    `${localizeNumber(dust)} ${translate('dust')}`,
    ...(/[1-9]/.test(qud ?? '') ? [`${formatTokenAmount(qud)} QUD`] : []),
    ...(/[1-9]/.test(zek ?? '') ? [`${formatTokenAmount(zek)} ZEK`] : []),
  ];
  return el(
    'div',
    { className: 'row' },
    el('span', { className: `medal ${medal}` }, String(rank)),
    el(
      'span',
      { className: 'what' },
      el('strong', {}, `${translate('Season {n}', { n: season })} · #${rank}`),
      ' ',
      el('small', {}, seasonBoardName(board)),
    ),
    el('span', {}, won.join(' · ')),
  );
}
