// The buttons under the sheet: summon a stone, take one apart, send one out or bring it home.
import { translate } from '../../../i18n/translate.ts';
import { dismantleValue } from '../../../td/content/totems.ts';
import type { Pen } from '../../../ui/drawing/pen.ts';
import { COLORS } from '../../../ui/theme.ts';
import { actionRow, isTight } from '../layout.ts';
import { addAction, type Action } from '../pieces.ts';
import { canChange, summonOffer, type Away, type Means, type ShelfStone } from '../stones.ts';

/**
 * Draws up to three buttons from one snapshot of the forge, and hands each press back through the
 * callbacks it was given. The summon button is there for every state; what stands beside it
 * depends on the selected stone. One at home gets the dismantle button and, where sending is
 * possible, the mint button; one that is away gets a single button from awayAction instead.
 * Nothing is kept between calls, so the bar has to be drawn again when its input changes.
 */
export interface BarActions {
  summon(): void;
  dismantle(stone: ShelfStone): Promise<void>;
  sendOut(id: string): void;
  bringHome(token: string): void;
}

export interface Bar {
  stone: ShelfStone | undefined;
  means: Means;
  /** There is a wallet to sign and a contract to send to. */
  canSend: boolean;
  /** Until the signature of a stone on its way out expires. */
  secondsLeft: number;
}

export function drawActionBar(pen: Pen, bar: Bar, actions: BarActions): void {
  const { stone, means, canSend } = bar;
  const place = (x: number, w: number, action: Action): void =>
    addAction(pen, { ...actionRow, x, w }, action);
  const summon = summonOffer(means);
  place(812, 248, {
    ...(summon.left > 0
      ? { label: translate('SUMMON A TOTEM'), sub: String(summon.price), dust: true }
      : { label: translate('SHELF IS FULL'), sub: translate('take one apart first') }),
    // On a phone its words take all the room.
    icon: isTight ? undefined : 'summon-circle',
    color: COLORS.green,
    open: summon.open,
    press: () => actions.summon(),
  });
  // Ends the drawing here, so a stone that is away can be neither taken apart nor minted a second
  // time.
  if (stone?.away) return place(1100, 304, awayAction(stone.away, bar, actions));

  const open = canChange(stone, means);
  // Read as middle and width, 1100 and 304 cover 948 to 1252. With the mint button, 946 to 1122
  // and 1132 to 1252 share that same stretch.
  place(canSend ? 1034 : 1100, canSend ? 176 : 304, {
    label: translate('TAKE APART'),
    sub: `+${stone ? dismantleValue(stone.roll) : 0}`,
    dust: true,
    icon: 'totem-break',
    color: COLORS.red,
    open,
    press: () => stone && void actions.dismantle(stone),
  });
  if (!canSend) return;
  place(1192, 120, {
    label: translate('MINT'),
    sub: translate('(testnet)'),
    icon: 'chain',
    color: COLORS.purple,
    open,
    press: () => stone && actions.sendOut(stone.id),
  });
}

function awayAction(away: Away, { means, canSend, secondsLeft: n }: Bar, actions: BarActions): Action {
  const look = { icon: 'signpost', color: COLORS.blue };
  // Nothing can be pressed while the stone is on its way out. The countdown runs in the text, and
  // from zero down the words do without a number.
  if (away.state === 'exporting') {
    const sub =
      n > 0 ? translate('or it comes back in {n}s', { n }) : translate('or it comes back by itself');
    return { ...look, label: translate('GOING OUT...'), sub, open: false, press: () => {} };
  }
  return {
    ...look,
    label: translate('BRING IT HOME'),
    sub: translate('burns the token'),
    open: canSend && !means.locked,
    press: () => actions.bringHome(away.token),
  };
}
