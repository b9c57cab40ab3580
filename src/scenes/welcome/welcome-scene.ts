// The welcome calendar: a gift a day for a new village's first week. The server says when the next may be taken.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { Welcome } from '../../net/types.ts';
import { told } from '../../net/told.ts';
import { claimWelcome, loadWelcome } from '../../net/village/goods.ts';
import type { Reward } from '../../tables/reward.ts';
import { WELCOME_GIFTS, welcomeDayState, welcomeFinished } from '../../tables/welcome-gifts.ts';
import { sfx } from '../../ui/audio.ts';
import { redrawn, type Pen } from '../../ui/drawing/pen.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { THEME } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { ScreenScene } from '../screen-scene.ts';
import { standingNotice, watchRecord, type RecordWatch, type Standing } from '../shared/record-watch.ts';
import { showRewardCard } from '../shared/reward-card.ts';
import { rewardPictureKeys } from '../shared/reward-look.ts';
import { serverNow } from '../tournament/times.ts';
import { drawDayCard, type DayState } from './day-card.ts';
import { dayCardArea, footY } from './layout.ts';
import { isGiftDue, midnightClockText } from './midnight.ts';

/**
 * Opens the screen and starts a WelcomePage, which draws the calendar, runs the countdown and
 * claims the gifts.
 */
export class WelcomeScene extends ScreenScene<'Welcome'> {
  constructor() {
    super('Welcome');
  }

  protected override pictures(): string[] {
    return WELCOME_GIFTS.flatMap(rewardPictureKeys);
  }

  create(): void {
    const title = translate('WELCOME TO THE VILLAGE');
    const about = translate(
      'A gift for every day of your first week. Miss a day and it simply waits for you.',
    );
    // Building the page only sets up the watch and the timer. This reload is the first request for
    // the record.
    void new WelcomePage(this.openScreen({ title, titleSize: 34, about, veil: 0.68 })).watch.reload();
  }
}

/**
 * The line on the card shown after a claim. Keyed by every kind of reward, so a new kind does not
 * compile without its text.
 */
const giftBlurbs: Readonly<Record<Reward['kind'], string>> = {
  xp: translate('Straight into the standing tree.'),
  emote: translate('Yours to say across the fence.'),
  skin: translate('Wear it from your inventory.'),
};

/**
 * Answers a press on a day that cannot be taken now. 'today' is not expected here, since its press
 * claims the gift, and whatever is neither taken nor later reads as tomorrow.
 */
function dayText(state: DayState, n: number): string {
  if (state === 'taken') return translate('Day {n} is already yours.', { n });
  if (state === 'later') return translate('Day {n} opens after the days before it.', { n });
  return translate('Day {n} opens tomorrow.', { n });
}

/** One visit. */
class WelcomePage {
  /**
   * Public because the scene starts the first load through it.
   */
  readonly watch: RecordWatch<Welcome>;
  /**
   * Set only while the countdown is on screen. The tick takes its presence as the sign that a gift
   * is being waited for.
   */
  private clock: GameObjects.Text | undefined;
  /**
   * Server time at the previous tick, which isGiftDue compares with the present one to see whether
   * a mark was passed in between.
   */
  private lastTick = serverNow();
  /**
   * Shared by the button and the card of the day, so a press on one while the other's request is
   * under way does nothing.
   */
  private claiming = false;

  constructor(private readonly screen: MenuScreen) {
    const { scene, root } = screen;
    const show = redrawn<Standing<Welcome>>(root, (pen, standing) => this.draw(pen, standing));
    this.watch = watchRecord(screen, {
      load: loadWelcome,
      // The same source that claim checks, so the calendar and the claim go by one record.
      get: () => told().welcome,
      draw: show,
      offline: translate('The welcome gift needs a connection to the server.'),
    });
    // Runs on the scene's clock, once a second, to match the last-second window in isGiftDue.
    scene.time.addEvent({ delay: 1000, loop: true, callback: () => this.tick() });
  }

  private draw(pen: Pen, standing: Standing<Welcome>): void {
    // Cleared before every drawing, so that the tick cannot write to a text that belonged to the
    // previous one. Only the waiting branch of the calendar sets it again.
    this.clock = undefined;
    if (standing.is === 'there') return this.drawCalendar(pen, standing.answer);
    pen.add(standingNotice(pen.scene, { x: 0, y: 0, ...FRAME, dark: true }, standing, this.watch.reload));
  }

  private drawCalendar(pen: Pen, record: Welcome): void {
    WELCOME_GIFTS.forEach((gift, index) => {
      const day = index + 1;
      // Held by the press handler below, so a press acts on the state that its card was drawn
      // with.
      const state = welcomeDayState(record, day);
      drawDayCard(pen, day, gift, state);
      pen.press(dayCardArea(day), `day ${day}`, () => {
        if (state === 'today') return void this.claim();
        sfx.tick();
        this.screen.say(dayText(state, day));
      });
    });

    // The next day to take: with two claimed it is day 3. Once all are claimed it points past the
    // last day, which is why the finished case comes first and does not use it.
    const n = record.claimed + 1;
    if (welcomeFinished(record)) {
      pen.text(640, footY, translate('All seven are yours. Welcome to the village.'), 24, { rim: true });
    } else if (record.ready) {
      const label = translate("Take day {n}'s gift", { n });
      pen.add(makeButton(pen.scene, 640, footY, 340, 64, label, () => void this.claim()));
    } else {
      pen.text(640, footY - 18, dayText('tomorrow', n), 22, { rim: true });
      const gold = { rim: true, color: THEME.accentText };
      // Shows the right time at once. Otherwise the text would stay empty until the next tick.
      this.clock = pen.text(640, footY + 20, midnightClockText(serverNow()), 30, gold);
    }
  }

  private tick(): void {
    const now = serverNow();
    this.clock?.setText(midnightClockText(now));
    // Asks only while the countdown is shown. Once an answer says that the gift is ready, the
    // redraw leaves the clock out and the asking stops.
    if (this.clock && isGiftDue(this.lastTick, now)) void loadWelcome();
    // Updated even without a clock, so that a countdown that appears later compares with a second
    // ago and not with some much earlier time.
    this.lastTick = now;
  }

  /**
   * Readiness is read again at the press, since the record may have changed after the drawing. The
   * claim then goes to the server, whose answer decides what is shown.
   */
  private async claim(): Promise<void> {
    if (this.claiming || !told().welcome?.ready) return;
    const { screen } = this;
    this.claiming = true;
    screen.say(translate('Asking the server...'));
    const outcome = await screen.whileHere(claimWelcome());
    // Released before the outcome is looked at, so the player can try again after a failure.
    this.claiming = false;
    if (!outcome.ok) {
      sfx.nope();
      screen.say(outcome.why, true);
      // It may have been paid with the answer lost, or taken on another device.
      return void loadWelcome();
    }
    sfx.select();
    screen.say('');
    // Day and reward come from the server's answer, not from the table, so the card shows what was
    // really given.
    const { day, reward } = outcome;
    showRewardCard(screen.scene, reward, translate('DAY {n}', { n: day }), giftBlurbs[reward.kind]);
  }
}
