// The gate of the village: the player says who is coming in.
import type Phaser from 'phaser';
import { hasWalletExtension } from '../../account/provider.ts';
import { takeReturnedSignIn } from '../../account/selka-account/returned.ts';
import { showSignInWindow } from '../../account/selka-account/web.ts';
import { currentLanguage, languages, setLanguage, translate } from '../../i18n/translate.ts';
import { accountClientId } from '../../net/config.ts';
import { failureText, messageOf, walletErrorText } from '../../net/calls/failures.ts';
import { needsProof } from '../../net/identity/identity.ts';
import { playerStore } from '../../net/player-store.ts';
import { waitUntilNoticed } from '../../render/noticed.ts';
import { sfx } from '../../ui/audio.ts';
import { skinnedKey } from '../../ui/player/cosmetics.ts';
import { smallZekCoinKey } from '../../ui/drawing/crisp.ts';
import { FRAME, isSmallScreen } from '../../ui/screen/fit.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { fitText, legible, rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import { awaitScenes, loadSquare } from '../boot/behind.ts';
import { askWhyClosed, endOfPatience } from '../boot/launch.ts';
import { comeWithAccount, comeWithWallet, moveIn, type Tone, type Visitor } from './sign-in.ts';
import { makeGear, openSoundSettings } from './sound-settings.ts';
import { addFireflies, addGatekeepers, addLivingLogo, tagline } from '../shared/storybook.ts';
import { goTo } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';

type Container = Phaser.GameObjects.Container;

const panelBox = { x: 390, w: 500 } as const;
/** A small screen has larger letters and buttons; `head` is what stands over them. */
const wayRow = isSmallScreen()
  ? { pitch: 84, w: 440, h: 68, head: 112 }
  : { pitch: 74, w: 420, h: 60, head: 82 };
const tones: Readonly<Record<Tone, string>> = {
  plain: '#ffffff',
  step: '#5bc0eb',
  less: '#ffb347',
  bad: '#ff6b6b',
};

/** One way in. */
interface Way {
  come(): Promise<Visitor>;
  /** Why it led nowhere, for the player to read. */
  why(error: unknown): string;
}

interface WayButton extends Way {
  label: string;
  sub: string;
  color: number;
  icon: string | undefined;
}

/**
 * Offers the ways in and takes the player along the one chosen. A press goes to `letIn`, which
 * lets one through at a time by means of `busy`; `follow` then gets a visitor from the way, hands
 * it to `moveIn` and opens the next scene. Meanwhile `connect` reports the connection and picks up
 * a sign-in that led back to the page. All of them speak through `say`, which owns the status line
 * and its wheel.
 */
export class GateScene extends ScreenScene<'Menu'> {
  private screen!: MenuScreen;
  private status!: Phaser.GameObjects.Text;
  /** Turns before the status while something is under way. */
  private wheel!: Container;
  /** Somebody is on the way in; the gate then heeds nobody else. */
  private busy = false;
  /** Settles when the square can open. */
  private square!: Promise<void>;
  protected override readonly opensEarly = true;

  constructor() {
    super('Menu');
  }

  create(): void {
    // Phaser keeps the scene object when a scene is started again, so the field's first value does
    // not come back by itself. After a successful entry it would still be true.
    this.busy = false;
    this.screen = this.openScreen({
      backdrop: skinnedKey(this, 'grove_bg'),
      veil: 0.34,
      back: null,
    });
    const { root } = this.screen;
    addFireflies(this, root);
    root.add(addLivingLogo(this, 96, 128));
    addGatekeepers(this, root);
    this.addPanel();
    this.addLanguages();
    root.add(makeGear(this, 1236, 44, () => openSoundSettings(this)));
    this.status = this.add
      .text(FRAME.w / 2, 690, translate('checking connection...'), rimmedStyle(14))
      .setOrigin(0.5);
    this.wheel = spinner(this, 0, 690, 9, 0x5bc0eb, 1).setVisible(false);
    root.add([this.status, this.wheel]);
    // Enter takes the first way, which `ways` always makes the guest's.
    this.screen.keys.enter = () => this.letIn(this.ways()[0]!);
    // Loading begins while the player is still choosing; `follow` waits for it at the end.
    this.square = loadSquare(this);
    // Not awaited, so the gate can be used while the server is slow. Up to its first wait it runs
    // at once, so `busy` already holds for a returned sign-in before the screen is ready.
    void this.connect();
    // The player was on the square a moment ago, and must not become a guest by what was pressed there.
    if (needsProof()) waitUntilNoticed(root);
    this.screen.ready();
  }

  // --- What stands at the gate ---

  private ways(): WayButton[] {
    const guest: WayButton = {
      label: translate('Play as a guest'),
      sub: translate('the house Ombrels, two of every class'),
      color: COLORS.green,
      icon: iconKey('ombrel'),
      // Needs neither a server nor a wallet, and brings no proof.
      come: async () => ({ session: { mode: 'guest' } }),
      why: failureText,
    };
    const wallet: WayButton = {
      label: translate('Connect Selka Wallet'),
      sub: translate('your Ombrels, or the house ones'),
      color: COLORS.blue,
      icon: smallZekCoinKey(this),
      come: () => comeWithWallet(this.say),
      why: walletErrorText,
    };
    const account: WayButton = {
      label: translate('Sign in with Selka Account'),
      sub: translate('email or social login, no Ombrels needed'),
      color: COLORS.purple,
      icon: iconKey('letter'),
      come: () => comeWithAccount(this.say),
      why: failureText,
    };
    // One to three ways: the guest's is always there, the wallet's needs the extension and the
    // account's needs a client id. The panel takes its height from their number.
    return [guest, ...(hasWalletExtension() ? [wallet] : []), ...(accountClientId ? [account] : [])];
  }

  private addPanel(): void {
    const ways = this.ways();
    const { root } = this.screen;
    const middle = FRAME.w / 2;
    // Three ways make 3 * 74 + 82 + 10 = 314, or 3 * 84 + 112 + 10 = 374 on a small screen.
    const h = ways.length * wayRow.pitch + wayRow.head + 10;
    const top = Math.round((FRAME.h - h) / 2) + 30;
    const g = this.add.graphics();
    const heading = this.add
      .text(middle, top + 32, translate('Who is at the gate?'), textStyle(20, COLORS.ink, '700'))
      .setOrigin(0.5);
    const free = translate('The house Ombrels are free to everyone, signed in or not.');
    const line = this.add.text(middle, top + 60, free, textStyle(13, COLORS.inkSoft, '700')).setOrigin(0.5);
    if (isSmallScreen()) {
      line.setFontSize(legible(13, 'sentence')).setWordWrapWidth(panelBox.w - 40);
      line.setAlign('center').setY(top + 72);
    }
    // A container draws in the order of its list, so the panel has to come before the words that
    // lie on it.
    root.add([
      g,
      ...framePanel(g, panelBox.x, top, panelBox.w, h),
      heading,
      fitText(line, panelBox.w - 40, 10),
    ]);

    ways.forEach((way, n) => {
      const { label, sub, color, icon } = way;
      // The middle of the button. On a large screen the first lies 82 + 30 = 112 below the top of
      // the panel, and the second 74 further down.
      const y = top + wayRow.head + wayRow.h / 2 + wayRow.pitch * n;
      const press = (): void => this.letIn(way);
      const button = makeButton(this, middle, y, wayRow.w, wayRow.h, label, press, { color, sub, size: 22 });
      addButtonIcon(this, button, icon, wayRow.w);
      root.add(button);
    });

    let y = top + h + 22;
    // Shown only where an account can really take the wallet's place. It moves the story below
    // down by 30.
    if (!hasWalletExtension() && accountClientId) {
      const none = translate(
        'No Selka Wallet extension here. A Selka Account signs in with an email instead.',
      );
      root.add(this.add.text(middle, y, none, rimmedStyle(13)).setOrigin(0.5, 0));
      y += 30;
    }
    const story = { ...rimmedStyle(16, '#fff4dc', 5), align: 'center', wordWrap: { width: 900 } };
    root.add(this.add.text(middle, y, tagline(), story).setOrigin(0.5, 0));
  }

  private addLanguages(): void {
    languages.forEach(({ id, name }, n) => {
      const choose = (): void => {
        // The language stays as it is while somebody is on the way in, and choosing the current
        // one does nothing.
        if (this.busy || id === currentLanguage()) return;
        sfx.select();
        setLanguage(id);
      };
      const color = id === currentLanguage() ? COLORS.green : COLORS.slate;
      const button = isSmallScreen()
        ? makeButton(this, 84 + 146 * n, 44, 130, 52, name, choose, { color, size: 20 })
        : makeButton(this, 70 + 116 * n, 40, 104, 34, name, choose, { color, size: 14 });
      this.screen.root.add(button);
    });
  }

  // --- Coming in ---

  private readonly say = (text: string, tone: Tone = 'plain'): void => {
    // A way in may still report after the player has left this screen; such words are dropped.
    if (!this.screen.open) return;
    const { status, wheel } = this;
    // One text object serves all messages, so the size is set anew before each fitting. Otherwise
    // a short message could keep the size of a long one before it.
    fitText(status.setFontSize(legible(14)).setText(text).setColor(tones[tone]), FRAME.w - 60, 10);
    // Has to follow the new text, as the wheel stands 18 units left of its edge and the width is
    // known only now. Any tone but `step` hides the wheel.
    wheel.setVisible(tone === 'step').setX(status.x - status.width / 2 - 18);
    if (tone !== 'bad') return;
    sfx.nope();
    this.nudge();
  };

  /** Draws the eye to the status. */
  private nudge(): void {
    // A nudge may come during another. The old one is ended and the scale put back to 1, or the
    // new one would start from, and return to, a size in between. It swells twice, 4 * 110 = 440
    // ms in all.
    this.tweens.killTweensOf(this.status);
    this.tweens.add({ targets: this.status.setScale(1), scale: 1.15, duration: 110, yoyo: true, repeat: 1 });
  }

  /** Reports the connection, then finishes a sign-in that has led back to the page. */
  private async connect(): Promise<void> {
    // `undefined` means that no sign-in came back. Anything else closes the gate to presses until
    // it has been dealt with.
    const answer = takeReturnedSignIn();
    this.busy = answer !== undefined;
    await this.screen.whileHere(playerStore.boot());
    // Two cases end here. The player may have chosen a way during the wait, and its messages must
    // not be overwritten by the report on the connection. Or a sign-in came back with an empty
    // answer, and then the gate stays busy.
    if (this.busy && !answer) return;
    const { online, displayName } = playerStore;
    if (needsProof()) this.askForProof();
    else if (online) this.say(translate('online as {name}', { name: displayName }));
    else this.say(translate('offline: could not reach the server'));
    if (!answer) return;
    // `letIn` turns everybody away while this is set, so it is cleared before the answer is passed
    // on. After an error it lets the player choose again.
    this.busy = false;
    if ('error' in answer) this.say(translate(answer.error), 'bad');
    else this.letIn({ come: () => comeWithAccount(this.say, answer), why: failureText });
  }

  private askForProof(): void {
    this.say(translate('Your village is safe. Sign in again, and the gate opens.'), 'less');
  }

  private readonly letIn = (way: Way): void => {
    // A second press starts nothing new; it calls up the sign-in window and points to the status.
    if (this.busy) {
      showSignInWindow();
      this.nudge();
      return;
    }
    // Set before `follow` begins, so two quick presses cannot both get through. It is cleared when
    // proof is asked for or something fails, and stays set once the way leads on to another scene.
    this.busy = true;
    sfx.select();
    void this.follow(way);
  };

  private async follow({ come, why }: Way): Promise<void> {
    // The order matters: first who is coming, then the move, then whether proof is still wanted,
    // and only then the next scene. A failure at any step lands in the one `catch`, which leaves
    // the player at the gate with the chosen way's own explanation.
    const { screen } = this;
    try {
      const visitor = await screen.whileHere(come());
      this.say(translate('Finding your village...'), 'step');
      const changed = await screen.whileHere(moveIn(this, visitor));
      if (needsProof()) {
        // The server was out of reach a moment ago, and is back.
        this.askForProof();
        this.busy = false;
        return;
      }
      // The page has asked for the one who came with it.
      const closed = changed
        ? await screen.whileHere(Promise.race([askWhyClosed(), endOfPatience()]))
        : undefined;
      // Whatever is still loading is waited for here, even when the gate turns out to be closed.
      await Promise.all([this.square, awaitScenes(this.game, (text) => this.say(text, 'step'))]);
      if (closed) goTo(this, 'Closed', closed);
      else goTo(this, 'Home');
    } catch (error) {
      console.warn('[gate] sign-in did not complete:', messageOf(error));
      this.say(why(error), 'bad');
      this.busy = false;
    }
  }
}
