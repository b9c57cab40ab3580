// The bank: what is in it, what that earns, and the buttons that move moonshards in and out.
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import { bankInterest, interestPct } from '../../../td/rules/horde/waves.ts';
import type { Board } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../battle-scene.ts';
import {
  addClose,
  addShard,
  addWords,
  beside,
  fromLeft,
  makePanel,
  noteStyle,
  showPanel,
  titleStyle,
  type PanelBox,
} from '../panels/panel-box.ts';
import type { CardMaker } from '../panels/selection-card.ts';
import type { HudPoint } from '../points.ts';

/** No amount is everything. */
const BANK_AMOUNTS = [50, 100, 250, undefined] as const;

const size = { w: 400, h: 312 } as const;
/**
 * Places in the panel are measured from its middle, so left is -178 and top -156. The right edge
 * is -left, and -2 * left is the inner width of 356.
 */
const [left, top] = [-size.w / 2 + 22, -size.h / 2];
const headStyle = { ...noteStyle, size: 12, weight: '700' };

/**
 * The heads are translated once, when the module loads, while `read` runs on every refresh and
 * gets the board handed in.
 */
const balances = [
  { head: translate('IN THE BANK'), color: PANEL.gold, read: ({ bank }: Board) => localizeNumber(bank) },
  {
    head: translate('IN THE PURSE'),
    color: PANEL.ink,
    read: ({ moonshards }: Board) => localizeNumber(moonshards),
  },
  {
    head: translate('NEXT WAVE'),
    color: '#3f9a2f',
    // Zero stands without a plus sign.
    read: (board: Board) => (bankInterest(board) > 0 ? `+${bankInterest(board)}` : '0'),
  },
] as const;

/**
 * `what` is the word that goes into the order, and `from` is the field of the board that the
 * amount leaves. One check and one button row can thus serve both directions.
 */
const ways = [
  {
    what: 'deposit',
    from: 'moonshards',
    head: translate('PUT IN'),
    color: COLORS.green,
    short: translate('The purse does not have that much.'),
  },
  {
    what: 'withdraw',
    from: 'bank',
    head: translate('TAKE OUT'),
    color: COLORS.orange,
    short: translate('The bank does not hold that much.'),
  },
] as const;

type Way = (typeof ways)[number];

/**
 * Everything comes in as undefined and falls back to 1, so ALL needs at least one moonshard. With
 * 80 in the purse, 50 and ALL pass while 100 and 250 do not.
 */
const bankCan = (board: Board, { from }: Way, amount = 1): boolean => board[from] >= amount;

/**
 * Takes the banker's place once and hands back the maker that builds the panel. The layout is
 * fixed, so no isStale is needed: refresh rewrites the numbers and dims the buttons.
 */
export function bankCard(battle: BattleScene, banker: HudPoint): CardMaker {
  return (close) => {
    const box = makePanel(battle, size.w, size.h, beside(banker, size, banker.y - 40));
    const terms = translate('{pct}% a wave on what stays in  ·  safe from thieves', { pct: interestPct });
    addWords(battle, box, left, top + 30, translate('THE BANK'), { ...titleStyle, ...fromLeft });
    addWords(battle, box, left, top + 52, terms, { ...noteStyle, ...fromLeft, fit: -2 * left });
    // Both helpers draw their part at once and return the functions that keep it current. The
    // button rows start at top + 152 and top + 228.
    const updates = [
      ...addBalances(battle, box),
      ...ways.flatMap((way, n) => addButtons(battle, box, way, top + 152 + 76 * n)),
    ];
    const refresh = (): void => updates.forEach((update) => update());
    // The values are made as empty texts, so this first run has to fill them before the panel
    // shows.
    refresh();
    addClose(battle, box, close);
    showPanel(battle, box);
    return { box, refresh };
  };
}

function addBalances(battle: BattleScene, box: PanelBox): (() => void)[] {
  // Three wells with two gaps of 6 fill the inner width: (356 - 12) / 3 is about 114.7 each.
  const w = (-2 * left - 12) / 3;
  return balances.map(({ head, color, read }, n) => {
    const x = left + (w + 6) * n;
    box.g.fillStyle(PANEL.well).fillRoundedRect(x, top + 72, w, 62, 12);
    addWords(battle, box, x + w / 2, top + 87, head, { ...headStyle, fit: w - 10 });
    addShard(battle, box, x + 20, top + 113);
    const value = addWords(battle, box, x + w / 2 + 12, top + 113, '', { size: 21, color, weight: '700' });
    return () => void value.setText(read(battle.myBoard));
  });
}

function addButtons(battle: BattleScene, box: PanelBox, way: Way, y: number): (() => void)[] {
  addWords(battle, box, left + 2, y, way.head, { ...headStyle, ...fromLeft });
  return BANK_AMOUNTS.map((amount, n) => {
    const label = amount === undefined ? translate('ALL') : String(amount);
    const press = (): void => bankPress(battle, way, amount);
    // Subtracting 1.5 centres the four: they land at -136.5, -45.5, 45.5 and 136.5, which leaves 7
    // between buttons 84 wide.
    const button = makeButton(battle, 91 * (n - 1.5), y + 33, 84, 44, label, press, { color: way.color });
    box.c.add(button.setName(`${way.what} ${amount ?? 'all'}`));
    // The button is dimmed but not switched off, so that a press can still say why it fails.
    return () => void button.setAlpha(bankCan(battle.myBoard, way, amount) ? 1 : 0.4);
  });
}

/**
 * Checks the board again at the moment of the press, since the dimming is just a look. For ALL the
 * order carries no amount at all. The sound plays only if the order was accepted.
 */
function bankPress(battle: BattleScene, way: Way, amount: number | undefined): void {
  if (!battle.canActHere) return;
  if (!bankCan(battle.myBoard, way, amount)) battle.speech.refuse(way.short);
  else if (battle.issue.issue({ kind: 'bank', what: way.what, ...(amount && { amount }) })) sfx.select();
}
