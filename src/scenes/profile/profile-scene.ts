// Who the player is, what the server keeps for them, and how they play.
import type { GameObjects, Time } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import { told } from '../../net/told.ts';
import { loadAchievements } from '../../net/village/deeds.ts';
import { sfx } from '../../ui/audio.ts';
import { putText } from '../../ui/drawing/pen.ts';
import { FRAME, playsByTouch } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { keepWithin } from '../../ui/text.ts';
import { PANEL } from '../../ui/theme.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { ScreenScene } from '../screen-scene.ts';
import { connectAgain } from '../shared/connect-again.ts';
import { openTextField, type NameField } from '../shared/name-field.ts';
import { PROFILE_LEFT, PROFILE_RIGHT, tones, who } from './layout.ts';
import { drawPlay } from './play-panel.ts';
import { noConnection, Purse } from './purse.ts';
import { drawPurse } from './wallet-panel.ts';
import { drawWho, placesOfName } from './who-panel.ts';

/** A third line of the note would lie on the name. */
const twoLines = 60;

export class ProfileScene extends ScreenScene<'Profile'> {
  constructor() {
    super('Profile');
  }

  create(): void {
    // The constructor has already drawn what is known, so the page shows while this loads.
    void new ProfilePage(this.openScreen({ title: translate('YOUR PROFILE') })).load();
  }
}

const newsStaysMs = 8000;

/** One visit. */
class ProfilePage {
  /** What the store tells, and what the purse does; each is made anew when it changes. */
  private readonly body: GameObjects.Container;
  /**
   * Apart from `body`, so that a change in the purse redraws only the purse.
   */
  private readonly purseBody: GameObjects.Container;
  private readonly place: ReturnType<typeof placesOfName>;
  /** Who sees the name, unless there is news. */
  private readonly note: GameObjects.Text;
  /**
   * Set while news stands in the note. `draw` leaves the note alone until it is undefined again.
   */
  private newsEnds: Time.TimerEvent | undefined;
  private readonly purse: Purse;
  private nameField: NameField | undefined;
  /** So that news of other things takes no button from under a finger. */
  private drawn = '';

  /**
   * The order matters. The frames go in first to lie behind the rest, and both the note and the
   * purse must exist before the first `draw`, which writes to one and paints the other.
   */
  constructor(private readonly screen: MenuScreen) {
    const { scene, root } = screen;
    for (const { x, y, w, h } of [PROFILE_LEFT, PROFILE_RIGHT]) {
      const g = scene.add.graphics();
      root.add([g, ...framePanel(g, x, y, w, h)]);
    }
    this.body = scene.add.container();
    this.purseBody = scene.add.container();
    root.add([this.body, this.purseBody]);
    this.place = placesOfName(scene);
    this.note = putText(root, who.x, this.place.about, '', 13, { wrap: who.w, from: 'left' }).setOrigin(
      0,
      0.5,
    );
    this.purse = new Purse(screen, { changed: () => this.drawPurse(), sound: (name) => sfx[name]() });
    screen.onLeave(playerStore.onChange(() => this.draw()));
    this.draw();
  }

  /**
   * Tries to connect if offline, then looks at the store again, because that attempt may have
   * changed the answer. The screen is told that it is ready with or without a connection.
   */
  async load(): Promise<void> {
    if (!playerStore.online) await this.screen.whileHere(connectAgain());
    if (playerStore.online) await Promise.all([loadAchievements(), this.purse.load()]);
    this.screen.ready();
  }

  private draw(): void {
    const { online, me, achievements } = told();
    const typing = this.nameField !== undefined;
    // `typing` is part of the comparison, so opening or closing the name field redraws the panels
    // even when the store has not changed.
    const showing = JSON.stringify([online, me, achievements, typing]);
    if (showing === this.drawn) return;
    this.drawn = showing;
    // The `true` destroys the old objects as well as removing them; otherwise they would pile up
    // with each redraw.
    this.body.removeAll(true);
    drawWho(this.body, typing, {
      askName: () => this.askName(),
      copy: (value, what) => void this.copy(value, what),
    });
    drawPlay(this.body);
    this.drawPurse();
    if (!this.newsEnds) this.tellAbout();
  }

  private drawPurse(): void {
    drawPurse(this.purseBody.removeAll(true), this.purse);
  }

  private tellAbout(): void {
    this.newsEnds = undefined;
    const about = playerStore.online
      ? translate('Everyone sees this name: the leaderboard, and the village over the fence.')
      : translate('A name needs a connection to the server.');
    this.note.setText(about).setColor(PANEL.soft);
    keepWithin(this.note, 13, twoLines);
  }

  private say(text: string, bad = false): void {
    this.note.setText(text).setColor(bad ? tones.bad : tones.good);
    // The earlier timer must go, or it would cut the new message short: news at 0 and at 5 seconds
    // would both vanish at 8, where the second should stay until 13.
    this.newsEnds?.remove();
    // While the name field is open the message is said again, with a new timer, so the typing hint
    // does not give way to the usual text.
    const end = (): void => (this.nameField ? this.say(text, bad) : this.tellAbout());
    this.newsEnds = this.screen.scene.time.delayedCall(newsStaysMs, end);
  }

  /**
   * Opens the name field, or returns the focus to the one already open. Offline it only says why
   * not.
   */
  private askName(): void {
    if (!playerStore.online) {
      sfx.nope();
      return this.say(noConnection(), true);
    }
    sfx.select();
    if (this.nameField) return this.nameField.focus();
    if (!playsByTouch()) this.say(translate('Type a name and press Enter. Esc leaves it as it was.'));
    // There the field says it all itself, and lies over the note.
    this.note.setVisible(!playsByTouch());
    // `nameField` is cleared before `draw`, which reads it to tell whether the player is still
    // typing.
    const closed = (): void => {
      this.nameField = undefined;
      this.note.setVisible(true);
      this.draw();
    };
    // `left` and `top` are given as fractions of the design frame, hence the divisions.
    this.nameField = openTextField(this.screen.scene, {
      initial: playerStore.displayName,
      left: (who.x + who.w / 2) / FRAME.w,
      // A finger's higher field still begins below the button.
      top: (this.place.name + (playsByTouch() ? 12 : 2)) / FRAME.h,
      cancellable: true,
      say: (text, bad) => this.say(text, bad),
      closed,
      // A saved name closes the field in the same way as leaving it, then adds the sound.
      saved: () => {
        closed();
        sfx.select();
      },
    });
    // The field is set by now, so this redraw shows the panel as it looks during typing.
    this.draw();
  }

  private async copy(value: string, what: string): Promise<void> {
    sfx.tick();
    // Browsers leave `navigator.clipboard` undefined on pages that are not served securely. A
    // write that the browser refuses rejects instead, and ends in the catch below.
    if (!navigator.clipboard) {
      return this.say(translate('This browser has no clipboard to copy the {what} to.', { what }), true);
    }
    try {
      await this.screen.whileHere(navigator.clipboard.writeText(value));
      this.say(translate('Your {what} is on the clipboard.', { what }));
    } catch {
      this.say(translate('This browser would not let me copy the {what}.', { what }), true);
    }
  }
}
