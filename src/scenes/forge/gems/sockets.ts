// A stone's sockets: the strip under its parts, and the picker that fills one.
import { translate } from '../../../i18n/translate.ts';
import type { Gem } from '../../../net/types.ts';
import { rarityIndex, type TotemRarity } from '../../../td/content/totems.ts';
import { gemSockets, gemSocketsFor } from '../../../td/rules/village/gems.ts';
import { sfx } from '../../../ui/audio.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { openDialog } from '../../../ui/screen/dialog.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { drawCard } from '../../../ui/widgets/cards.ts';
import { emptyNotice, loadingNotice } from '../../../ui/widgets/notice.ts';
import { roundButton } from '../../../ui/widgets/round-buttons.ts';
import type { Forge } from '../forge.ts';
import { isTight, socketRow, tones } from '../layout.ts';
import { addAction } from '../pieces.ts';
import { gemInSocket, gemKind, gemKinds, socketCandidates } from './gem-list.ts';
import { gemImage } from './gem-picture.ts';

/**
 * A function, so the text is translated when it is asked for. The gems tab shows the same words on
 * its empty shelf.
 */
export const needsWalletText = (): string =>
  translate('Gems live in a Selka wallet.\nSign in with one, or link one from your profile.');

export interface Sockets {
  /**
   * The totem's id, matched against `totem` of a gem.
   */
  stone: string;
  rarity: TotemRarity;
  /** Those that are set in it. */
  gems: readonly Gem[];
}

/**
 * Draws one place for each socket that a stone could ever have, and decides for each whether it is
 * locked, empty or filled. Pressing an open one leads to the picker.
 */
export function socketStrip(pen: Pen, { stone, rarity, gems }: Sockets, forge: Forge): void {
  const { x, y: top, w, h } = socketRow;
  const { g } = pen;
  const y = top + h / 2;
  const count = gemSocketsFor(rarityIndex(rarity));
  const aside = { color: PANEL.soft, from: 'right' } as const;
  g.fillStyle(PANEL.well).fillRoundedRect(x, top, w, h, 12);
  pen
    .text(x + 16, y, translate('GEM SOCKETS'), 15, { bold: true, from: 'left', wrap: 124 })
    .setOrigin(0, 0.5);
  // A stone without sockets gets a sentence in place of a row of locks.
  if (count === 0) {
    const why = translate('Common totems hold no gems. A rare one holds one.');
    if (isTight) pen.text(x + w - 16, y, why, 15, { ...aside, wrap: 364 }).setOrigin(1, 0.5);
    else pen.text(x + w - 16, y, why, 15, { ...aside, fit: 364 });
    return;
  }
  const tally = gems.length > 0 ? translate('{n} set', { n: gems.length }) : translate('No gem yet');
  if (isTight) pen.text(x + w - 14, y, tally, 14, { ...aside, wrap: 120 }).setOrigin(1, 0.5);
  else pen.text(x + w - 14, y, tally, 14, { ...aside, fit: 140 });

  // Runs to the largest number in the rules, not to this stone's own. With a largest of 3 and a
  // count of 1, socket 0 is open while 1 and 2 show a lock.
  for (let socket = 0; socket < Math.max(...gemSockets); socket++) {
    // Centres are 82 apart and a press area is 72 wide, so neighbouring areas keep a gap of 10.
    const at = x + 178 + 82 * socket;
    const place = { x: at - 36, y: top, w: 72, h };
    if (socket >= count) {
      g.fillStyle(COLORS.outline, 0.12).fillCircle(at, y, 26);
      pen.icon('lock', at, y, 28)?.setAlpha(0.55);
      const why = translate(
        "Sockets open with the totem's rarity: a rare totem holds one gem, an epic two, a legendary three. Reroll a part into a rarer tier to open more.",
      );
      // A locked socket still gets a press area, as the tip needs something to hang on; pressing
      // it just plays the refusal.
      forge.speech.tip(pen.press(place, 'locked socket', sfx.nope), translate('LOCKED SOCKET'), why);
      continue;
    }
    g.fillStyle(0x4a3a2c).fillCircle(at, y, 27);
    g.lineStyle(4, 0xd9a441).strokeCircle(at, y, 27);
    const gem = gemInSocket(gems, stone, socket);
    if (gem) gemImage(pen, gem.rarity, at, y, 48, 1.2);
    else pen.text(at, y - 1, '+', 30, { color: tones.cream, bold: true });
    // Sockets count from 0 in the code and from 1 in names and texts. The lock is checked when
    // pressed, so the strip need not be redrawn for it to hold.
    pen.press(place, `socket ${socket + 1}`, () => forge.locked || openSocketPicker(forge, stone, socket));
  }
}

// The picker

const mostShown = 10;

/**
 * Draws the picker once, from the desk as it is at that moment. It does not follow later changes;
 * where fresh contents are needed, it is closed and opened again.
 */
function openSocketPicker(forge: Forge, stone: string, socket: number): void {
  const { gems: desk, scene } = forge;
  const inSocket = gemInSocket(desk.gems, stone, socket);
  // The extra 90 is the room for the strip of the gem already set, and must match what is added to
  // `top` below.
  const h = inSocket ? 570 : 480;
  sfx.tick();
  const dialog = openDialog(scene, { w: 700, h, title: translate('SOCKET {n}', { n: socket + 1 }) });
  const pen = new Pen(dialog.body);
  const close = { label: translate('CLOSE'), color: COLORS.slate, open: true, press: dialog.close };
  addAction(pen, { x: 0, y: h / 2 - 42, w: 170, h: 44 }, close);

  // Wraps each change to a socket. The request comes as a function, so that nothing is sent while
  // the desk is busy. Whether it worked or not, the dialog closes, as its drawing is out of date;
  // a failure is then spoken with the desk's note.
  const setGem = async (call: () => Promise<boolean>, reopen = false): Promise<void> => {
    if (desk.busy) return sfx.nope();
    sfx.select();
    const worked = await forge.screen.whileHere(call());
    // Has to be read before the close on the next line. If the player left the picker during the
    // wait, it must not spring open again.
    const wasOpen = dialog.open;
    dialog.close();
    if (!worked) {
      sfx.nope();
      forge.speech.say(desk.note?.text ?? '', 'bad');
    } else if (reopen && wasOpen) openSocketPicker(forge, stone, socket);
  };

  let top = -h / 2 + 72;
  if (inSocket) {
    drawSetGem(pen, inSocket, top, () => void setGem(() => desk.takeOut(inSocket.token)));
    top += 90;
  }
  const rest = { x: -350, y: top, w: 700, h: 320 };
  // Gems set in other sockets are offered too, after the free ones; the gem of this socket is left
  // out.
  const candidates = socketCandidates(desk.gems, inSocket);
  // Without a record, a note from the desk is shown if there is one, and otherwise the loading
  // notice, while the load at the end of this function runs.
  if (!desk.state) pen.add(desk.note ? emptyNotice(scene, rest, desk.note.text) : loadingNotice(scene, rest));
  else if (!desk.state.ready || !desk.state.wallet)
    pen.add(emptyNotice(scene, rest, needsWalletText(), { icon: 'gem' }));
  else if (candidates.length === 0) {
    drawNoGems(pen, top, inSocket !== undefined, () => {
      dialog.close();
      forge.showTab('gems');
    });
  } else {
    const heading = inSocket ? translate('SWAP FOR ANOTHER GEM') : translate('PICK A GEM TO SET HERE');
    pen.text(-324, top + 12, heading, 16, { color: PANEL.soft, bold: true, from: 'left' });
    // Only the first ten are drawn: with 13 candidates the heading adds that there are 3 more. The
    // sorting decides which ones make it.
    const more = candidates.length - mostShown;
    if (more > 0) pen.text(324, top + 12, translate('and {n} more', { n: more }), 15, { from: 'right' });
    candidates.slice(0, mostShown).forEach((gem, n) => {
      // Five to a row about the middle. The gem at n = 6 is second in the second row, at x = -132
      // and y = top + 180. Cards are 124 wide, so 8 stays free between them.
      const at = { x: 132 * ((n % 5) - 2), y: top + 34 + 146 * Math.floor(n / 5) };
      drawCandidate(pen, forge, gem, at, {
        set: () => void setGem(() => desk.set(gem.token, stone, socket)),
        // Reopens afterwards, because taking a gem out of another socket does not fill this one,
        // and the player may now want to set it here.
        takeOut: () => void setGem(() => desk.takeOut(gem.token), true),
      });
    });
  }
  // Loads the record that was lacking and then opens a new picker to show it.
  if (!desk.state)
    void dialog.whileHere(desk.load()).then(() => {
      // Without this check a load that brought no record would reopen the picker, which would load
      // again, and so on without end.
      if (!desk.state) return;
      dialog.close();
      openSocketPicker(forge, stone, socket);
    });
}

const gemTitle = ({ rarity, token }: Gem): string => `${gemKind(rarity).name} #${token}`;

/**
 * The strip is 78 high within the 90 that the caller sets aside, which leaves 12 before the
 * heading.
 */
function drawSetGem(pen: Pen, gem: Gem, y: number, takeOut: () => void): void {
  pen.g.fillStyle(PANEL.well).fillRoundedRect(-324, y, 648, 78, 14);
  gemImage(pen, gem.rarity, -280, y + 39, 60, 1.5);
  pen.text(-236, y + 25, translate('IN THIS SOCKET'), 14, { color: PANEL.soft, bold: true, from: 'left' });
  pen.text(-236, y + 49, gemTitle(gem), 20, { color: gemKind(gem.rarity).ink, bold: true, from: 'left' });
  const action = { label: translate('TAKE IT OUT'), color: COLORS.orange, open: true, press: takeOut };
  addAction(pen, { x: 224, y: y + 37, w: 170, h: 46 }, action);
}

/**
 * `holdsOne` tells a player whose sole gem is already in this socket from one who has none, as the
 * list of candidates is empty in both cases.
 */
function drawNoGems(pen: Pen, y: number, holdsOne: boolean, toMint: () => void): void {
  for (const { rarity } of gemKinds) gemImage(pen, rarity, 96 * (rarity - 1.5), y + 60, 76, 2);
  const none = holdsOne ? translate('No other gems to set.') : translate('You have no gems to set yet.');
  pen.text(0, y + 138, none, 21, { bold: true });
  const why = translate(
    'Mint one in the GEMS tab: a gem in a totem gives your road a chance of the ZEK mob, and more equipment.',
  );
  pen.text(0, y + 160, why, 17, { color: PANEL.soft, wrap: 560 });
  const action = {
    label: translate('MINT A GEM'),
    icon: 'gem',
    color: COLORS.green,
    open: true,
    press: toMint,
  };
  addAction(pen, { x: 0, y: y + 260, w: 260, h: 56 }, action);
}

/**
 * Names where a gem is set. A totem that is not among the forge's stones has no name to show, so
 * it gets a general phrase. A missing slot counts as the first socket, as it does in gemInSocket.
 */
function gemPlace(forge: Forge, { totem, slot }: Gem): string {
  const stone = forge.stones().find(({ id }) => id === totem);
  if (!stone) return translate('another totem');
  return translate('{totem} · socket {n}', { totem: stone.def.name, n: (slot ?? 0) + 1 });
}

/**
 * Draws a card with up to two actions: the card itself sets the gem in the open socket, while the
 * cross, drawn for a gem in use, just takes it out of its present one.
 */
function drawCandidate(
  pen: Pen,
  forge: Forge,
  gem: Gem,
  { x, y }: { x: number; y: number },
  on: { set(): void; takeOut(): void },
): void {
  const card = { x: x - 62, y, w: 124, h: 134 };
  drawCard(pen.g, card);
  gemImage(pen, gem.rarity, x, y + 38, 58);
  // On a phone its picture has to say which kind it is.
  pen.text(x, y + 78, isTight ? `#${gem.token}` : gemTitle(gem), 14, {
    color: gemKind(gem.rarity).ink,
    bold: true,
    fit: 114,
  });
  pen.g.fillStyle(gem.totem ? COLORS.orange : COLORS.green).fillRoundedRect(x - 36, y + 90, 72, 19, 9);
  pen.text(x, y + 99, gem.totem ? translate('IN USE') : translate('Free').toUpperCase(), 12, { bold: true });
  pen.press(card, `set ${gem.token}`, on.set);
  // A free gem has no place to name and nothing to be taken out of, so its card ends here.
  if (!gem.totem) return;
  const place = gemPlace(forge, gem);
  pen.text(x, y + 120, place, 12, { color: PANEL.soft, fit: 114 });
  const look = { color: COLORS.orange, glyph: '×', reach: 20 };
  // Lies over the card's upper right corner and is added after the card's own press. The two must
  // stay apart, since they lead to different calls.
  const cross = pen.add(roundButton(pen.scene, x + 50, y + 10, 13, '', on.takeOut, look));
  const tip = translate('Takes this gem out of {place}. It does not set it here.', { place });
  forge.speech.tip(cross.setName(`take out ${gem.token}`), translate('TAKE IT OUT'), tip);
}
