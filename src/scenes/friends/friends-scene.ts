// Friends: swapping codes, answering what waits, and the list. All of it is the poller's; duels start on the square.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { server } from '../../net/calls/server.ts';
import { playerStore } from '../../net/player-store.ts';
import type { Friend, Named } from '../../net/types.ts';
import type { Outcome } from '../../net/told.ts';
import { pause } from '../../net/waiting.ts';
import { doublePress } from '../../render/double-presses.ts';
import { buttonsOf, drawNews } from '../../render/noticed.ts';
import { sfx } from '../../ui/audio.ts';
import { DEED_ICONS } from '../../ui/drawing/deed-icons.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { putText, redrawn, type Pen } from '../../ui/drawing/pen.ts';
import { askToConfirm } from '../../ui/screen/dialog.ts';
import { playsByTouch } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { addTextField, fingerFieldHeight, type TextField } from '../../ui/screen/text-field.ts';
import { failedNotice, loadingNotice } from '../../ui/widgets/notice.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { goTo, type Route } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';
import { connectAgain } from '../shared/connect-again.ts';
import { announceArrivals } from './arrival-toasts.ts';
import { drawListHead, makeFriendList, type FriendRow, type RowActions } from './friend-list.ts';
import { featureOpen, friendsPoller } from './friends-poller.ts';
import { aboveField, addButton, column, FRIENDS_LEFT, FRIENDS_RIGHT, tones } from './layout.ts';
import { drawLeftPanel, type LeftActions, type LeftPanel } from './left-panel.ts';
import { byPresence, canChallenge, shortName } from './presence.ts';

const icons = ['letter', 'slime-love', 'bell', 'swords', 'heart', 'chat-2', 'friends', 'star-badge'];
/**
 * Used as the limit of the field, as the least that is sent, and as the sign that a code is
 * complete when the field loses focus.
 */
const codeLength = 6;
/** It opens over the button, and for a finger reaches below it. */
const codeArea = playsByTouch() ? { ...addButton, h: fingerFieldHeight } : addButton;

export class FriendsScene extends ScreenScene<'Friends'> {
  constructor() {
    super('Friends');
  }

  /**
   * Besides its own icons the scene needs those of all deeds, since a friend may wear any of them
   * as a title.
   */
  protected override pictures(): string[] {
    return [...icons, ...Object.values(DEED_ICONS)].map(iconKey);
  }

  create(): void {
    // A new page for each opening, so a half-typed code or a hidden row does not outlive the
    // visit.
    void new FriendsPage(this.openScreen({ title: translate('FRIENDS') })).open();
  }
}

/**
 * The three things the right panel can show: the friends, a sentence while there is no answer yet,
 * or the lack of a connection.
 */
type RightPanel = { rows: FriendRow[]; asked: boolean } | { waiting: string } | 'offline';

/** One visit. */
class FriendsPage {
  private readonly showLeft: (shown: LeftPanel | undefined) => void;
  private readonly showRight: (shown: RightPanel) => void;
  private readonly note: GameObjects.Text;
  private codeField: TextField | undefined;
  /** Those about whom the server is being told something. They have left their list already. */
  private readonly busyWith = new Set<string>();
  private askingForCode = false;
  /** Whom the note says that the player has asked. */
  private asked: string | undefined;

  constructor(private readonly screen: MenuScreen) {
    const { scene, root } = screen;
    const g = scene.add.graphics();
    root.add([g, ...[FRIENDS_LEFT, FRIENDS_RIGHT].flatMap(({ x, y, w, h }) => framePanel(g, x, y, w, h))]);

    const actions = this.actions();
    const list = makeFriendList(scene, actions);
    this.showLeft = redrawn(root, (pen, shown) => shown && drawLeftPanel(pen, shown, actions));
    // Draws the heading or a notice and hands the rows to the list in the same step. A notice
    // comes with no rows, so the list empties along with it.
    this.showRight = redrawn(root, (pen, shown) => list.show(drawRightPanel(pen, shown)));
    root.add(list.view);
    const noteLook = { bold: true, wrap: column.w + 8 };
    this.note = putText(root, column.x + column.w / 2, 0, '', 16, noteLook).setOrigin(0.5);
  }

  async open(): Promise<void> {
    const { screen } = this;
    // The first answer is what the player came for.
    let isRead = false;
    // Listens before the first poll is asked for, so that its answer is drawn. `isRead` turns only
    // once that poll is over: until then the page is drawn at once, and later answers go through
    // `drawNews`.
    screen.onLeave(friendsPoller.onChange(() => (isRead ? this.drawNews() : this.draw())));
    screen.onLeave(friendsPoller.onArrive((arrived) => announceArrivals(screen.scene, arrived)));
    screen.onLeave(() => friendsPoller.setCadence('off'));
    friendsPoller.setCadence('card');
    // Shows what the poller knows from earlier, or that it is asking, without waiting for the
    // server.
    this.draw();
    await friendsPoller.poll();
    isRead = true;
    screen.ready();
  }

  private drawNews(afterMs?: number): void {
    drawNews(buttonsOf(this.screen.root), () => this.draw(), afterMs);
  }

  /**
   * Builds both panels anew from the poller's state, less those in `busyWith`. It changes nothing
   * in that state, so it may be called at any time.
   */
  private draw(): void {
    const { state, error } = friendsPoller;
    const { online } = playerStore;
    // The error is shown only while there is no state. If a later poll fails, the poller keeps its
    // last state, and the lists stay as they were.
    if (!online || !state) {
      this.showLeft(undefined);
      return this.showRight(online ? { waiting: error ?? translate('asking the server...') } : 'offline');
    }
    const { code, challenges_in, requests_out } = state;
    const isHere = ({ id }: Named): boolean => !this.busyWith.has(id);
    const requests_in = state.requests_in.filter(isHere);
    if (!code) void this.askForOwnCode();
    const { asked } = this;
    // The request was accepted while the player watched. `say` clears `asked`, so this is told
    // once and not after each poll.
    if (asked && state.friends.some(({ display_name }) => display_name === asked))
      this.say(nowFriends(asked));
    this.showLeft({ code, challenges_in, requests_in, requests_out, typing: this.codeField !== undefined });
    const rows = byPresence(state.friends.filter(isHere)).map((friend) => ({
      friend,
      canFight: featureOpen('challenges') && canChallenge(friend, online).ok,
    }));
    this.showRight({ rows, asked: requests_out.length > 0 });
  }

  private actions(): LeftActions & RowActions {
    const leave = (route: Route): void => {
      sfx.select();
      goTo(this.screen.scene, route);
    };
    // Duels and answers to them leave for the square and carry the id along. Accepting, refusing
    // and removing stay here and go through `tell`.
    return {
      copy: (code) => void this.copy(code),
      askCode: () => this.askCode(),
      answer: ({ id }) => leave({ scene: 'Home', data: { then: { answer: id } } }),
      accept: (asker) => {
        sfx.select();
        void this.tell(asker, () => friendsPoller.accept(asker.id), nowFriends(asker.display_name));
      },
      refuse: (asker) => {
        sfx.tick();
        // Refusing a request and ending a friendship are the same call to the server.
        void this.tell(asker, () => friendsPoller.remove(asker.id), '');
      },
      challenge: ({ id }) => leave({ scene: 'Home', data: { then: { challenge: id } } }),
      write: ({ id, display_name }) =>
        leave({ scene: 'Mail', data: { with: { id, display_name }, from: 'Friends' } }),
      remove: (friend) => void this.remove(friend),
    };
  }

  /**
   * Hides the row at once, asks the server, then waits for fresh news before the row may show
   * again. `done` is what the note says on success.
   */
  private async tell({ id }: Named, call: () => Promise<Outcome<object>>, done: string): Promise<void> {
    if (this.busyWith.has(id)) return;
    this.busyWith.add(id);
    // Whoever presses again at once means the row that lay there.
    this.drawNews(doublePress.withinMs);
    const outcome = await this.screen.whileHere(call());
    if (outcome.ok) this.say(done);
    else this.refused(outcome.why);
    // An answer that was already on its way may know nothing of it. Without any, nobody stays away for long.
    const news = friendsPoller.poll().then(() => friendsPoller.poll());
    // After a success the row stays hidden until two polls in a row are over, and the second was
    // asked for after the change. After a refusal it returns within a second, even if the polls
    // take longer.
    await this.screen.whileHere(outcome.ok ? news : Promise.race([news, pause(1000)]));
    // From here on the state alone decides: an accepted request is no longer in it, a refused call
    // brings the row back.
    this.busyWith.delete(id);
    this.drawNews();
  }

  private async remove(friend: Friend): Promise<void> {
    const { id, display_name: name } = friend;
    sfx.tick();
    const isSure = await askToConfirm(this.screen.scene, {
      title: translate('Remove {name}?', { name: shortName(name) }),
      text: translate('You will no longer be friends. To find each other again, one of you needs a code.'),
      yes: translate('Remove'),
      danger: true,
    });
    if (!isSure) return;
    void this.tell(
      friend,
      () => friendsPoller.remove(id),
      translate('{name} is no longer a friend.', { name }),
    );
  }

  private askCode(): void {
    sfx.select();
    // A second press while the field is open leads back to it, instead of laying another on top.
    if (this.codeField) return this.codeField.input.focus();
    const close = (): void => {
      this.codeField?.remove();
      // Cleared before the two calls below, which both look at it: `draw` to tell the left panel
      // whether somebody is typing, `say` to place the note.
      this.codeField = undefined;
      this.draw();
      this.say('');
    };
    // These two belong to one opening of the field. `asking` stops a second request while the
    // first is out; `tried` remembers the last code sent.
    let asking = false;
    let tried = '';
    const submit = async (code: string): Promise<void> => {
      if (asking) return;
      if (code.length < codeLength) return this.say(translate('A code is six letters.'), true);
      [asking, tried] = [true, code];
      this.say(translate('Asking the server...'));
      const outcome = await this.screen.whileHere(friendsPoller.add(code));
      asking = false;
      if (outcome.ok) {
        // Closed first, because closing empties the note and forgets `asked`. The other way round,
        // the good news would be wiped out at once.
        close();
        return this.added(outcome);
      }
      // What was typed stays, to be mended.
      this.refused(outcome.why);
      this.codeField?.input.focus();
      this.codeField?.input.select();
    };
    // Losing focus sends a complete code that has not been tried, as a finger may have no Enter at
    // hand. Three letters, or a code that was just refused, close the field instead. Enter can
    // still send the same code again.
    const leave = (code: string): void => {
      if (asking) return;
      if (code.length === codeLength && code !== tried) void submit(code);
      else close();
    };
    this.codeField = addTextField(this.screen.root, codeArea, {
      label: translate("A friend's code"),
      placeholder: translate('their code'),
      maxLength: codeLength,
      code: true,
      onEnter: (code) => void submit(code),
      onBlur: leave,
      onEscape: () => {
        close();
        // After `close`, which would otherwise empty the note again.
        this.say(translate('Left it.'));
      },
    });
    this.draw();
    this.say(
      playsByTouch()
        ? translate("Type a friend's six-letter code.")
        : translate("Type a friend's six-letter code and press Enter. Esc leaves it."),
    );
  }

  private added({ status, display_name: name }: { status: string; display_name: string }): void {
    sfx.select();
    // The server may answer that the two are friends already; then there is nobody left to wait
    // for.
    if (status === 'accepted') return this.say(nowFriends(name));
    this.say(translate('Asked {name}. They will see it next time they are in the village.', { name }));
    // Set after the message, because `say` clears it. From now on `draw` looks for this name among
    // the friends.
    this.asked = name;
  }

  /** The server makes a code when it is first asked for one. A failure is tried again after the next poll. */
  private async askForOwnCode(): Promise<void> {
    // `draw` comes here whenever the state has no code, also during the poll awaited below.
    // Without the flag one request would start the next.
    if (this.askingForCode) return;
    this.askingForCode = true;
    if (await server.friendCodeGet().catch(() => '')) await friendsPoller.poll();
    this.askingForCode = false;
  }

  private async copy(code: string): Promise<void> {
    sfx.tick();
    // Browsers offer the clipboard only to pages in a secure context. Where it exists, writing can
    // still be refused, which ends in the catch below.
    if (!navigator.clipboard) return this.say(translate('This browser has no clipboard to copy to.'), true);
    try {
      await this.screen.whileHere(navigator.clipboard.writeText(code));
      this.say(translate('Your code is on the clipboard. Give it to a friend.'));
    } catch {
      this.say(translate('This browser would not let me copy it.'), true);
    }
  }

  private refused(why: string): void {
    sfx.nope();
    this.say(why, true);
  }

  private say(text: string, bad = false): void {
    // Any new message replaces the one about the request, so the name is forgotten with it.
    // Whoever wants it kept sets it after this call.
    this.asked = undefined;
    this.note.setText(text).setColor(bad ? tones.bad : tones.good);
    // What is said about a code belongs beside it, where a phone's keyboard does not cover it.
    this.note.setY(this.codeField ? aboveField : FRIENDS_LEFT.y + FRIENDS_LEFT.h - 38);
  }
}

const nowFriends = (name: string): string => translate('You and {name} are friends.', { name });

async function askAgain(): Promise<void> {
  // Connects first, since a poll asks the server nothing while the player is offline. The page is
  // redrawn by its listener when the poll ends.
  await connectAgain();
  await friendsPoller.poll();
}

/** Answers the rows for the list. */
function drawRightPanel(pen: Pen, shown: RightPanel): FriendRow[] {
  if (shown === 'offline') {
    const why = translate('Friends need a connection to the server.');
    pen.add(failedNotice(pen.scene, FRIENDS_RIGHT, why, () => void askAgain()));
    return [];
  }
  if ('waiting' in shown) {
    pen.add(loadingNotice(pen.scene, FRIENDS_RIGHT, shown.waiting));
    return [];
  }
  drawListHead(
    pen,
    shown.rows.map(({ friend }) => friend),
    shown.asked,
  );
  return shown.rows;
}
