// The player's own code, the way to add a friend, and whatever waits for an answer.
import { translate } from '../../i18n/translate.ts';
import type { FriendsState, Named } from '../../net/types.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import { putText } from '../../ui/drawing/pen.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import { aboveField, addButton, column } from './layout.ts';
import { shortName } from './presence.ts';

export interface LeftPanel extends Pick<
  FriendsState,
  'code' | 'challenges_in' | 'requests_in' | 'requests_out'
> {
  /** A field for a friend's code is open in the place of its button. */
  typing: boolean;
}

/**
 * The panel keeps nothing itself. It draws what it is given and hands each press back through
 * these, with the whole challenge or asker and not just an id.
 */
export interface LeftActions {
  copy(code: string): void;
  askCode(): void;
  answer(challenge: Named): void;
  accept(asker: Named): void;
  refuse(asker: Named): void;
}

/**
 * One shape for challenges and friend requests, so that drawWaiting needs no cases for them.
 * `wish` is a function of the name because the sentence may have to be built a second time around
 * a shortened name.
 */
interface Waiting {
  id: string;
  color: number;
  icon: string;
  name: string;
  wish(name: string): string;
  buttons: { label: string; color: number; press(): void }[];
}

const { x, w } = column;
/** Below the field for a code, which is higher for a finger. */
const waitingRows = { y: 392, h: 62, pitch: 68, most: 4 } as const;
const mostLines = 3;
/** Yes and No lie far enough apart for a thumb. */
const answers = { one: 124, two: 62, gap: 16 } as const;

/**
 * Draws from top to bottom: the code, the way to add a friend, the rows that wait, and under them
 * one further note if there is cause for it. Where that note stands depends on how many rows were
 * drawn, so the rows are settled first.
 */
export function drawLeftPanel(pen: Pen, shown: LeftPanel, actions: LeftActions): void {
  drawCode(pen, shown.code, actions);
  // The field opens where the hint and the button stand, so both are left out while it is open.
  if (!shown.typing) {
    const hint = translate('Give it to a friend. They type it to find you.');
    pen.text(x + w / 2, aboveField, hint, 15, { color: PANEL.soft, fit: w });
    drawAddButton(pen, actions);
  }

  const waiting = waitingOn(shown, actions);
  heading(pen, waitingRows.y - 20, 'bell', translate('WAITING ON YOU'), waiting.length);
  const rows = waiting.slice(0, waitingRows.most);
  for (const [n, row] of rows.entries()) drawWaiting(pen, waitingRows.y + n * waitingRows.pitch, row);

  // At least one row is counted, because the words for an empty list take the first row's place.
  // None or one gives 392 + 68 = 460, and four give 392 + 4 * 68 = 664.
  const below = waitingRows.y + Math.max(1, rows.length) * waitingRows.pitch;
  const aside = { color: PANEL.soft, from: 'left' } as const;
  if (rows.length === 0) pen.text(x, waitingRows.y + 16, translate('Nothing right now.'), 16, aside);
  // With six waiting, four are drawn and this says that 2 more are there. The number in the
  // heading is still 6.
  if (waiting.length > rows.length) {
    pen.text(x, below + 10, translate('and {n} more', { n: waiting.length - rows.length }), 16, aside);
  } else if (shown.requests_out.length > 0 && rows.length < waitingRows.most) {
    // Reached only with three rows or fewer, since this needs the space of the fourth. After three
    // rows `below` is 596, so the heading stands at 616 and the names at 642.
    heading(pen, below + 20, 'chat-2', translate('YOU ASKED'), shown.requests_out.length);
    const names = shown.requests_out.map(({ display_name }) => display_name).join(', ');
    putText(pen.view, x, below + 46, names, 17, { fit: w, from: 'left' });
  }
}

/**
 * A count of zero is left out of the words, which also serves headings that have nothing to count,
 * such as the one over the code.
 */
function heading(pen: Pen, y: number, icon: string, label: string, count = 0): void {
  pen.icon(icon, x + 14, y, 28);
  const words = count === 0 ? label : `${label}  ·  ${count}`;
  pen.text(x + 34, y, words, 16, { color: PANEL.soft, bold: true, from: 'left' });
}

function drawCode(pen: Pen, code: string, actions: LeftActions): void {
  const { scene, g } = pen;
  heading(pen, 136, 'letter', translate('YOUR CODE'));
  drawCard(g, { x, y: 156, w, h: 68 }, { ring: COLORS.gold });
  // The signs are set apart by spaces so that the code can be read out. Six dots hold the place
  // while there is no code.
  pen.text(x + 124, 190, [...(code || '······')].join(' '), 34, { bold: true, fit: 216 });
  const copy = (): void => actions.copy(code);
  const copyLook = { color: COLORS.blue, size: 18 };
  // Without a code there is nothing to copy, so the button is there but disabled.
  pen.add(makeButton(scene, x + w - 60, 188, 92, 42, translate('Copy'), copy, copyLook)).setEnabled(!!code);
}

function drawAddButton(pen: Pen, actions: LeftActions): void {
  const { y, h } = addButton;
  const label = translate('Add a friend by their code');
  // The button fills the top of its box and ends 6 units short of the bottom: with y 272 and h 54
  // its middle is 296 and its height 48, so it reaches from 272 to 320.
  const add = pen.add(makeButton(pen.scene, x + w / 2, y + h / 2 - 3, w, h - 6, label, actions.askCode));
  addButtonIcon(pen.scene, add, iconKey('slime-love'), w, 34);
}

/**
 * Challenges come before requests, so they are the first to get one of the four rows when more are
 * waiting.
 */
const waitingOn = ({ challenges_in, requests_in }: LeftPanel, actions: LeftActions): Waiting[] => [
  ...challenges_in.map((challenge) => ({
    id: challenge.id,
    color: COLORS.purple,
    icon: 'swords',
    name: challenge.display_name,
    wish: (name: string) => translate('{name} wants to fight', { name }),
    buttons: [{ label: translate('Answer'), color: COLORS.purple, press: () => actions.answer(challenge) }],
  })),
  ...requests_in.map((asker) => ({
    id: asker.id,
    color: COLORS.green,
    icon: 'heart',
    name: asker.display_name,
    wish: (name: string) => translate('{name} wants to be friends', { name }),
    buttons: [
      { label: translate('Yes'), color: COLORS.green, press: () => actions.accept(asker) },
      { label: translate('No'), color: COLORS.slate, press: () => actions.refuse(asker) },
    ],
  })),
];

function drawWaiting(pen: Pen, y: number, { id, color, icon, name, wish, buttons }: Waiting): void {
  const { h } = waitingRows;
  const middle = y + h / 2;
  drawCard(pen.g, { x, y, w, h }, { ring: color });
  pen.icon(icon, x + 26, middle, 30);
  const buttonW = buttons.length === 1 ? answers.one : answers.two;
  // The left edge of the first button, reckoned from the right. The last gap is given back, so the
  // buttons end 10 units inside the card: two take 2 * (62 + 16) - 16 = 140, and one takes 124.
  const buttonsX = x + w - 10 - buttons.length * (buttonW + answers.gap) + answers.gap;
  const words = pen.text(x + 48, middle, wish(name), 15, { bold: true, from: 'left' });
  // The words begin at x + 48, so this width ends them 6 units before the buttons. It has to be
  // set before the wrapped lines are counted below.
  words.setWordWrapWidth(buttonsX - x - 54, true).setLineSpacing(-4);
  // A long name leaves room for what its owner wants.
  if (words.getWrappedText().length > mostLines) words.setText(wish(shortName(name))).setMaxLines(mostLines);
  for (const [n, button] of buttons.entries()) {
    const at = buttonsX + n * (buttonW + answers.gap) + buttonW / 2;
    const look = { color: button.color, size: 15 };
    const made = makeButton(pen.scene, at, middle - 2, buttonW, h - 14, button.label, button.press, look);
    // Both buttons of a request bear the same name, the asker's id.
    pen.add(made.setName(id));
  }
}
