// Between finding a duel and fighting it: both villages face to face, while their figures are fetched.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import type { MatchRecord } from '../../net/types.ts';
import { pause } from '../../net/waiting.ts';
import { loadChimera } from '../../ombrel/monsters/chimera-loader.ts';
import { waitUntilNoticed } from '../../render/noticed.ts';
import { sendableMonsters } from '../../td/content/waves.ts';
import { sfx } from '../../ui/audio.ts';
import { addTitleText } from '../../ui/drawing/headings.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { rimmedStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import { groundOf, unfoughtDuel } from '../battle/duel/duel-result.ts';
import { matchSide, sideOf } from '../battle/duel/duel-state.ts';
import { goTo } from '../routes.ts';
import { leaveDuelWithPage } from '../battle/duel/left-duel.ts';
import { ScreenScene } from '../screen-scene.ts';
import { villageRow } from './village-row.ts';

/** The other side waits; a picture that hangs must not keep the duel from starting. */
const longestWakingMs = 15_000;
/**
 * Seconds, counted only once the waking is over.
 */
const countFrom = 3;

/**
 * Goes through three stages: `create` draws both villages, `wake` waits for their figures, and
 * `countDown` leads to the ground of the duel. Walking away is possible from the moment the button
 * is drawn.
 */
export class VersusScene extends ScreenScene<'Versus'> {
  constructor() {
    super('Versus');
  }

  create(): void {
    // Without a match there is nothing to draw, so the scene hands over to Home before it opens a
    // screen.
    const { match } = this.start;
    if (!match) return goTo(this, 'Home');
    const screen = this.openScreen({ veil: 0.55, back: null });
    // A tournament's game waits for both until its time is up.
    if (!match.tournament) screen.onLeave(leaveDuelWithPage(() => unfoughtDuel(match, playerStore.myId)));
    // Sides are numbered 0 and 1, so `1 - mine` is the other one, here and in `walkAway`.
    const mine = sideOf(match, playerStore.myId);
    const rows = [villageRow(this, match, 1 - mine, true), villageRow(this, match, mine, false)];
    const [x, y] = [FRAME.w / 2, FRAME.h / 2];
    const waking = translate('Waking every Ombrel on both sides...');
    const status = this.add.text(x, y + 42, waking, rimmedStyle(17)).setOrigin(0.5);
    const walkAway = (): void => this.walkAway(match, mine);
    screen.root.add([
      ...rows.map(({ view }) => view),
      addTitleText(this, x, y - 22, 'VS', 64),
      status,
      makeButton(this, 125, 24, 170, 34, translate('Walk away'), walkAway, { color: COLORS.slate, size: 16 }),
    ]);
    // A match may be found in any moment, and walking away costs it.
    waitUntilNoticed(screen.root);
    // Called without waiting for the figures, so the screen is up while they are still being
    // fetched.
    screen.ready();
    // `villageRow` has already set the figures loading; this only gathers their promises from both
    // sides.
    const figures = rows.flatMap((row) => row.waking);
    void this.wake(screen, figures, status).then(() => this.countDown(match, status));
  }

  private async wake(
    screen: MenuScreen,
    figures: Promise<unknown>[],
    status: GameObjects.Text,
  ): Promise<void> {
    const wheel = spinner(this, status.x, status.y + 34, 14, COLORS.purple);
    screen.root.add(wheel);
    let done = 0;
    // A figure may still arrive after the time limit, when the status line belongs to the
    // countdown. The destroyed wheel is no longer active, and that keeps a late count from writing
    // over it.
    const count = (): void => {
      const progress = { done: ++done, total: figures.length };
      if (wheel.active)
        status.setText(translate('Waking every Ombrel on both sides...  {done} / {total}', progress));
    };
    // Two rounds, one after the other: the figures on show, then the monsters that can be sent.
    // `Promise.all` will do for the first because those promises never fail; the second may, so it
    // is settled and not demanded. It is skipped if the screen has closed by then, and it does not
    // move the count.
    const everybody = Promise.all(figures.map((figure) => figure.then(count))).then(() =>
      Promise.allSettled(
        screen.open ? sendableMonsters(Infinity).map(({ slug }) => loadChimera(this, slug)) : [],
      ),
    );
    // The limit covers both rounds together. It ends the waiting only; what is still loading goes
    // on.
    await screen.whileHere(Promise.race([everybody, pause(longestWakingMs)]));
    wheel.destroy();
  }

  /** By the page's clock: on a slow device the scene's would fall behind the other side's. */
  private countDown(match: MatchRecord, status: GameObjects.Text): void {
    const goAt = Date.now() + countFrom * 1000;
    // Works out the seconds from the fixed end time instead of counting calls, so a late or missed
    // tick costs nothing. Rounded up, 2.4 seconds left reads 3, and the scene changes only when
    // none are left.
    const tell = (): void => {
      const n = Math.ceil((goAt - Date.now()) / 1000);
      status.setText(
        n > 0 ? translate('Everyone is up. To the road in {n}...', { n }) : translate('To the road.'),
      );
      if (n > 0) return;
      timer.remove();
      sfx.wave();
      goTo(this, groundOf(match), { match });
    };
    // Looks 20 times a second, so that each number changes close to its moment. The timer exists
    // before `tell` is first called, because `tell` removes it at the end; that first call puts up
    // the 3 without waiting for a tick.
    const timer = this.time.addEvent({ delay: 50, loop: true, callback: tell });
    tell();
  }

  /**
   * Concedes in favour of the other side, then leaves. A tournament game goes back to its match in
   * the tournament; otherwise Home is handed what `concede` returned.
   */
  private walkAway(match: MatchRecord, mine: number): void {
    sfx.tick();
    const conceded = playerStore.concede(match.id, matchSide(match, 1 - mine).id, 0, '');
    if (match.tournament) goTo(this, 'Tournament', { id: match.tournament, match: match.id });
    else goTo(this, 'Home', { then: { conceded } });
  }
}
