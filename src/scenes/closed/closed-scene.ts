// The gate is shut: for everybody while the village is being worked on, or for this player.
import type Phaser from 'phaser';
import { currentLanguage, translate } from '../../i18n/translate.ts';
import { isNetworkError, messageOf, serverErrorText } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import { sfx } from '../../ui/audio.ts';
import { addTitleText } from '../../ui/drawing/headings.ts';
import { clearMaintenance, setMaintenance } from './landing.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { fitText, legible, textStyle } from '../../ui/text.ts';
import { CLICKABLE, COLORS } from '../../ui/theme.ts';
import { makeButton, type ButtonOptions } from '../../ui/widgets/button.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { closedFor } from '../boot/launch.ts';
import { addVillager } from '../shared/storybook.ts';
import { goTo } from '../routes.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { ScreenScene } from '../screen-scene.ts';

type Text = Phaser.GameObjects.Text;

const coldTint = 0x55607a;
/**
 * The page container sits at this point, so all places on both pages are counted from the middle:
 * a panel from -360 with a width of 720 is centred.
 */
const [MIDDLE_X, MIDDLE_Y] = [640, 360];
/** The room that the ban's panel has for its two long texts, and how much it can grow for them. */
const banRoom = { reason: 62, steps: 100, more: 180, leastLetters: 11 } as const;

/**
 * Draws one of two pages, by the reason the scene was started with, and lets the player ask the
 * server again. Both pages put their parts into one container and have one note line, where the
 * answers to copying and asking appear.
 */
export class ClosedScene extends ScreenScene<'Closed'> {
  private screen!: MenuScreen;
  private page!: Phaser.GameObjects.Container;
  private note!: Text;
  private checking = false;

  constructor() {
    super('Closed');
  }

  create(): void {
    // Phaser keeps one instance of a scene and starts it again, so the initial value of the field
    // counts only once. A true left from an earlier visit would make the button deaf.
    this.checking = false;
    this.screen = this.openScreen({ backdrop: 'splash_a', veil: 0.42, back: null });
    this.screen.backdrop?.setTint(coldTint);
    this.page = this.add.container(MIDDLE_X, MIDDLE_Y);
    this.screen.root.add(this.page);
    if (this.start.why === 'banned') this.drawBan();
    else this.drawMaintenance();
    this.screen.ready();
  }

  // --- The two pages ---

  private drawMaintenance(): void {
    this.addPanel(-360, -190, 720, 380);
    this.page.add(addTitleText(this, 0, -134, translate('BACK SHORTLY'), 42));
    this.addLine(0, -72, translate('The village is closed for a short while.'), 20);
    const body = translate(
      'The Gods are working on the Core. Nothing you have done is lost: your Watch, your runs,\nthe standing tree and the season are all where you left them.',
    );
    // On a phone its two lines take three.
    const words = this.addWords(
      0,
      -50,
      isSmallScreen() ? body.replace('\n', ' ') : body,
      15,
      COLORS.inkSoft,
      6,
    );
    // addWords places text by its top left corner; with this origin x = 0 becomes its middle,
    // while -50 stays its top.
    words.setOrigin(0.5, 0).setAlign('center');
    this.addNote(74, 640);
    this.addButton(-110, 132, 200, 54, translate('Try again'), () => void this.askAgain(), {
      color: COLORS.green,
      size: 17,
    });
    // The mark is set before leaving, so that landingScene names this gate, not the square, as
    // long as the village is shut.
    const practise = (): void => {
      sfx.select();
      setMaintenance();
      goTo(this, 'Grove', { practice: true });
    };
    this.addButton(110, 132, 200, 54, translate('Practice'), practise, {
      color: COLORS.slate,
      size: 17,
      sub: translate('needs nobody'),
    });
    void addVillager(this, this.page, 'wrench', { x: -470, y: 196, facing: 1 });
  }

  /**
   * The two long texts are made first, because their heights decide how tall the panel is. The
   * panel is then added over them, so each is brought to the top again when it gets its final
   * place.
   */
  private drawBan(): void {
    // The scene can be started with a reason alone, as landingScene does, so each field may be
    // missing here.
    const { banned_why, banned_at, friend_code, player_id = '', appeal } = this.start.standing ?? {};
    const code = friend_code || player_id;
    const why = banned_why?.trim() || translate('No reason was written down.');
    const howToAppeal = translate(
      '1. Copy the code above — it is what names your village.\n2. {appeal}\n3. Say what you were doing when it happened. Runs are recorded, so a mistake can be checked and undone.',
      { appeal: appeal || translate('Write to whoever gave you the game.') },
    );
    const reason = this.addWords(-336, 0, why, 16, COLORS.ink, 4);
    const steps = this.addWords(-336, 0, howToAppeal, 14, COLORS.inkSoft, 5);
    // Both texts must have their full wording before this call, as it measures them and may shrink
    // or shorten them.
    const more = fitBanWords(reason, steps);
    // The panel grows evenly up and down: with 80 more it is 600 high and runs from -300 to 300.
    const top = -260 - more / 2;
    let y = top;
    // Moves the running height down and answers the new one, so the order of these calls is the
    // layout. A bare y puts a second thing on the same row.
    const down = (by: number): number => (y += by);

    this.addPanel(-380, top, 760, 520 + more);
    this.page.add(addTitleText(this, 0, down(54), translate('THE GATE IS SHUT'), 38));
    this.addLine(0, down(54), translate('The Gods have closed this village.'), 19);

    this.addCaption(-336, down(40), translate('WHY'));
    this.page.bringToTop(reason.setY(down(20)));
    // A short reason still takes 62, so the rows below keep their usual places; a longer one
    // pushes them down by just what fitBanWords counted for it.
    down(Math.max(banRoom.reason, reason.height + 10) + 4);
    this.addCaption(-336, y, translate('WHEN'));
    this.addCaption(336, y, translate('YOUR VILLAGE')).setOrigin(1, 0);
    this.addWords(-336, down(20), dateAndTime(banned_at), 15, COLORS.ink);
    // Only the first eight characters of a player id are shown, but copying gives the whole id.
    const shown = friend_code || player_id.slice(0, 8);
    const copy = (): void => void this.copy(code);
    onClick(
      this,
      this.addWords(336, y, shown, 15, COLORS.ink).setOrigin(1, 0).setInteractive(CLICKABLE),
      copy,
    );
    this.addCaption(-336, down(42), translate('IF YOU THINK THIS IS WRONG'));
    this.page.bringToTop(steps.setY(down(20)));

    const bottom = 260 + more / 2;
    this.addNote(bottom - 88, 672);
    this.addButton(-110, bottom - 46, 210, 50, translate('Copy my code'), copy, {
      color: COLORS.blue,
      size: 16,
    });
    this.addButton(110, bottom - 46, 210, 50, translate('Check again'), () => void this.askAgain(), {
      color: COLORS.slate,
      size: 16,
    });
    void addVillager(this, this.page, 'brisket', { x: 480, y: 256, facing: -1 });
  }

  // --- Their parts ---

  private addPanel(x: number, y: number, w: number, h: number): void {
    const g = this.add.graphics();
    this.page.add([g, ...framePanel(g, x, y, w, h, { radius: 20 })]);
  }

  private addLine(x: number, y: number, text: string, size: number, color: string = COLORS.ink): Text {
    const line = this.add.text(x, y, text, textStyle(size, color, '700')).setOrigin(0.5);
    this.page.add(line);
    return fitText(line, 680, 10);
  }

  /**
   * The wrap width of 672 is the distance between the page's text edges at -336 and 336.
   */
  private addWords(x: number, y: number, text: string, size: number, color: string, gap = 0): Text {
    const style = { ...textStyle(size, color, '700'), wordWrap: { width: 672 }, lineSpacing: gap };
    const words = this.add.text(x, y, text, style);
    this.page.add(words);
    return words;
  }

  private addCaption(x: number, y: number, text: string): Text {
    return this.addWords(x, y, text, 12, COLORS.inkSoft);
  }

  /**
   * Starts empty and is filled by copy and askAgain, so each page has to call this before its
   * buttons can be pressed.
   */
  private addNote(y: number, width: number): void {
    const style = { ...textStyle(14, COLORS.inkSoft), align: 'center', wordWrap: { width } };
    this.note = this.add.text(0, y, '', style).setOrigin(0.5);
    this.page.add(this.note);
  }

  private addButton(
    x: number,
    y: number,
    w: number,
    h: number,
    label: string,
    press: () => void,
    options: ButtonOptions,
  ): void {
    this.page.add(makeButton(this, x, y, w, h, label, press, options));
  }

  // --- What the player can do ---

  private async copy(code: string): Promise<void> {
    sfx.tick();
    // The clipboard may answer after the player has left. The screen of the moment of the press is
    // kept, and the note is written only while that one is open.
    const { screen } = this;
    const say = (text: string): void => {
      if (screen.open) this.note.setText(text);
    };
    if (!code) return say(translate('There is nothing to copy.'));
    // Browsers offer the clipboard only to pages in a secure context. Without it, or when it
    // refuses, the note spells out the whole code for copying by hand.
    if (!navigator.clipboard) {
      return say(translate('This browser has no clipboard. It is: {text}', { text: code }));
    }
    try {
      await navigator.clipboard.writeText(code);
      say(translate('Copied. Send that with your message.'));
    } catch {
      say(translate('This browser would not copy it. It is: {text}', { text: code }));
    }
  }

  /**
   * One question at a time: further presses are ignored until the answer or the failure is in.
   * Only the note changes when the gate stays shut; the page is not drawn anew, even if the reason
   * is now the other one.
   */
  private async askAgain(): Promise<void> {
    if (this.checking) return;
    this.checking = true;
    sfx.tick();
    this.note.setText(translate('Asking the server...'));
    try {
      const closed = closedFor(await this.screen.whileHere(server.standingGet()));
      if (!closed) {
        sfx.select();
        // The mark has to go before the player does, or landingScene would still lead back to this
        // gate.
        clearMaintenance();
        goTo(this, 'Home');
      } else if (closed.why === 'banned') this.note.setText(translate('The gate is still shut.'));
      else this.note.setText(translate('Still closed. It will not be long.'));
    } catch (error) {
      const refusal = (): string => translate('No answer: {why}', { why: messageOf(error) });
      this.note.setText(isNetworkError(error) ? serverErrorText(error) : refusal());
    }
    // Reached after an answer and after a failure alike, because the catch does not throw the
    // error on.
    this.checking = false;
  }
}

/** Answers how much the panel has to grow. The keeper of the game may write as much as they like. */
function fitBanWords(reason: Text, steps: Text): number {
  // Measured afresh at each call, as the loops below change the texts. A reason 152 high and steps
  // 130 high need 100 + 30 = 130, which is within 180, so both keep their size.
  const more = (): number =>
    Math.max(0, reason.height + 10 - banRoom.reason) + Math.max(0, steps.height - banRoom.steps);
  // Asks for sizes 15 down to 11 for the reason and 13, 12, then 11 for the steps, and stops as
  // soon as they fit.
  for (let less = 1; more() > banRoom.more && 16 - less >= banRoom.leastLetters; less++) {
    reason.setFontSize(legible(16 - less));
    steps.setFontSize(legible(Math.max(banRoom.leastLetters, 14 - less)));
  }
  // When the smallest letters are still too tall, the taller text loses a line at a time. So the
  // answer is at most 180 and the panel at most 700 high.
  while (more() > banRoom.more) dropLastLine(reason.height > steps.height ? reason : steps);
  return more();
}

function dropLastLine(text: Text): void {
  // Works on the lines as wrapped, not as written. The new last line gives up its last word for
  // the dots, so it does not grow and wrap again: 'a b', 'c d', 'e f' become 'a b', 'c…'. A single
  // line becomes just the dots.
  const [last = '', ...others] = text.getWrappedText().slice(0, -1).reverse();
  text.setText([...others.reverse(), last.trimEnd().replace(/\s*\S*$/, '…')].join('\n'));
}

/**
 * A missing or unreadable time makes an invalid date, whose getTime is NaN, and is shown as
 * unknown.
 */
function dateAndTime(text: string | null | undefined): string {
  const at = new Date(text ?? '');
  return Number.isNaN(at.getTime()) ? translate('unknown') : at.toLocaleString(currentLanguage());
}
