// The purse on the profile: three balances, the one thing that can be done next, and a line on how things stand.
import type { GameObjects } from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import { formatQud } from '../../tables/tokens.ts';
import { putText } from '../../ui/drawing/pen.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { swallowSecondPress } from '../../render/double-presses.ts';
import { putCoin, type Coin } from '../shared/coins.ts';
import { purseBox, tones } from './layout.ts';
import { addBox, addButton, labelLook, type ProfileButton } from './parts.ts';
import { tokens, type Purse } from './purse.ts';

const { x, y, w } = purseBox;
/**
 * The position is the button's centre. With w 170, the right edge lies 96 - 85 = 11 inside the
 * box; the small-screen button, 194 wide, ends 105 - 97 = 8 inside it.
 */
const action = isSmallScreen()
  ? { x: x + w - 105, y: y + 29, w: 194, h: 46 }
  : { x: x + w - 96, y: y + 29, w: 170, h: 42 };

/**
 * Draws from the purse's state at this moment and keeps nothing, so a change shows only once the
 * caller draws again.
 */
export function drawPurse(body: GameObjects.Container, purse: Purse): void {
  const { info, statusLine } = purse;
  addBox(body, purseBox);
  // Only the dust says 'offline' when nothing has been read; the two tokens show a dash in either
  // case.
  const noDust = playerStore.online ? '—' : translate('offline');
  const balances: [Coin, label: string, value: string][] = [
    ['zek', 'ZEK', info ? formatQud(info.zek) : '—'],
    ['qud', 'QUD', info ? formatQud(info.qud) : '—'],
    ['dust', translate('DUST'), info ? localizeNumber(info.dust) : noDust],
  ];
  // Distance from one balance to the next. Values start 36 in and may be `pitch - 46` wide, so 10
  // stay free before the next: 142 leaves 96 for the number.
  const pitch = isSmallScreen() ? 134 : 142;
  for (const [i, [coin, label, value]] of balances.entries()) {
    const left = x + 12 + i * pitch;
    putCoin(body, coin, left + 14, y + 32, 30);
    putText(body, left + 36, y + 18, label, 13, labelLook);
    putText(body, left + 36, y + 40, value, 22, { bold: true, fit: pitch - 46, from: 'left' });
  }
  for (const button of buttonsOf(purse)) addButton(body, button);
  if (!statusLine) return;
  const color = statusLine.tone === 'plain' ? PANEL.soft : tones[statusLine.tone];
  putText(body, x + w / 2, y + 78, statusLine.text, 15, { color, fit: w + 20 });
}

/** A slate one still answers, and says why not. */
function buttonsOf(purse: Purse): ProfileButton[] {
  const { info, approved, choosing, claiming, linking } = purse;
  const { slate, gold, green, blue } = COLORS;
  // The order of these cases decides the button: an approved withdrawal comes before an open
  // choice, a choice before linking, and plain Withdraw is what remains.
  if (approved) {
    const values = { n: formatQud(approved.amount), token: approved.token.toUpperCase() };
    const label = claiming ? translate('Claiming...') : translate('Claim {n} {token}', values);
    // The button stays pressable while claiming; `claim` ignores the extra press.
    return [{ ...action, label, color: claiming ? slate : gold, press: () => void purse.claim(approved.id) }];
  }
  if (info && choosing) {
    // The pair fills the place of the single button. At 170 wide, each is 80 and sits 45 to either
    // side of the centre, which leaves a gap of 10.
    return tokens.map((token, i) => ({
      ...action,
      x: action.x + (i === 0 ? -1 : 1) * (action.w / 4 + 2.5),
      w: action.w / 2 - 5,
      label: token.toUpperCase(),
      color: purse.holds(token) && !purse.isOpen(token) ? green : slate,
      // Both tokens can be pressed whatever their colour, and `withdraw` gives the reason when one
      // is refused.
      press: () => void purse.withdraw(token),
    }));
  }
  if (info && !info.wallet) {
    const label = linking ? translate('Linking...') : translate('Link wallet');
    return [{ ...action, label, color: linking ? slate : blue, press: () => void purse.link() }];
  }
  // Slate also covers the time before a reading; a press then makes `chooseToken` read first.
  const color = tokens.some((token) => purse.holds(token)) ? green : slate;
  const press = (): void => {
    // The two tokens take this button's place.
    swallowSecondPress();
    void purse.chooseToken();
  };
  return [{ ...action, label: translate('Withdraw'), color, press }];
}
