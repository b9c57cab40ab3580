// The village square, to which every screen leads back.
import { translate } from '../../i18n/translate.ts';
import { syncJourney } from '../../net/device/journey.ts';
import { needsNewPage, needsProof } from '../../net/identity/identity.ts';
import { completeSession } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { loadTeam } from '../../net/team/teams.ts';
import type { MatchRecord } from '../../net/types.ts';
import { keep, onTold, told } from '../../net/told.ts';
import { pause } from '../../net/waiting.ts';
import { assetsOf, manifest } from '../../ui/assets/index.ts';
import { loadBehind } from '../../ui/assets/load.ts';
import { fetchShared } from '../../ui/assets/packs.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { tutorialActive } from '../../ui/lessons/tutorial.ts';
import { matchSide, sideOf } from '../battle/duel/duel-state.ts';
import { takeLeftDuel } from '../battle/duel/left-duel.ts';
import { wantedBy } from '../battle/load.ts';
import { heldLine } from '../results/settlement.ts';
import { pickOne } from '../shared/pick-one.ts';
import { SQUARE_EXCHANGES } from './square-exchanges.ts';
import { announceArrivals } from '../friends/arrival-toasts.ts';
import { friendsPoller } from '../friends/friends-poller.ts';
import { goTo, type Arrival, type OpenKey } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';
import { addCast } from './cast.ts';
import { addChrome, addLogoAndGear } from './chrome.ts';
import { addCrystal, addDais, addSquareFireflies, dressedArtKey } from './crystal.ts';
import { doorSpots, type DoorId, type DoorSpot } from './door-table.ts';
import { addDoor, type Door } from './doors.ts';
import { SquareLesson } from './lesson.ts';
import { addLookouts } from './lookouts.ts';
import type { MatchFinder } from './match-finding/match-finder.ts';
import { openMatchFinding } from './match-finding/match-finding.ts';
import { buildStage, withSelectSound } from './stage.ts';
import { Talk } from './talk.ts';

/** How long the lesson waits for a slow server to say who the player is. */
const patienceMs = 2500;

export class HomeScene extends ScreenScene<'Home'> {
  protected override readonly opensEarly = true;

  constructor() {
    super('Home');
  }

  protected override pictures(): string[] {
    const own = assetsOf('square').map(({ key }) => key);
    return manifest.map(({ key }) => key).filter(wantedBy(this, ['grove_bg', ...own]));
  }

  create(): void {
    // These three checks come before `openScreen`, so nothing of the square is built for a player
    // who is sent elsewhere. A duel that was left goes first, even before the proof.
    const leftDuel = takeLeftDuel();
    if (leftDuel) return goTo(this, 'Results', leftDuel);
    if (needsProof()) return goTo(this, 'Menu');
    if (needsNewPage()) return location.reload();
    const screen = this.openScreen({ backdrop: null, back: null });
    screen.root.setDepth(20);
    // None of the three is awaited; the square opens with what the device knows.
    void syncJourney(this);
    void completeSession(this);
    void loadTeam(this);
    void new Square(screen).open(this.start.then);
  }
}

/** One visit. */
class Square {
  /**
   * Filled in the constructor before the lesson is made, which is handed this map.
   */
  private readonly doors = new Map<DoorId, Door>();
  private readonly talk: Talk;
  private readonly lesson: SquareLesson | undefined;
  /** Settles when all figures have come, or failed to. */
  private readonly peopled: Promise<unknown>;

  constructor(private readonly screen: MenuScreen) {
    const { scene } = screen;
    // Read once, and the whole visit is built on it: chrome, crystal and the Enter key differ in a
    // lesson. If it changes, the square is not altered but opened again, by `moveOn`.
    const inLesson = tutorialActive();
    // During the lesson it answers `undefined`, and `addCrystal` then makes neither a sign nor a
    // zone to press.
    const leadTo = (key: OpenKey) => (inLesson ? undefined : withSelectSound(() => goTo(scene, key)));

    const stage = buildStage(screen, !dressedArtKey(scene, 'dais'));
    addDais(stage);
    addCrystal(stage, leadTo('Talents'));
    addSquareFireflies(stage);
    // Before the doors, because each takes its figure from here. The road and the board have no
    // `who` and get none.
    const cast = addCast(stage);
    for (const spot of doorSpots(scene))
      this.doors.set(
        spot.id,
        addDoor(stage, spot, spot.who && cast[spot.who], () => this.enter(spot)),
      );
    const actors = Object.values(cast).map(({ arrived }) => arrived);
    // A figure that fails settles with nothing instead of rejecting, so it does not hold up the
    // rest.
    this.peopled = Promise.all([...actors, addLookouts(stage, leadTo('Bestiary'))]);

    this.talk = new Talk(stage);
    addLogoAndGear(screen);
    if (inLesson) this.lesson = new SquareLesson(stage, this.doors, this.talk);
    else {
      addChrome(screen, (why) => this.talk.say('shaman', why));
      // The chat needs its shaman: without the figure it does not begin.
      void cast.shaman?.arrived.then((shaman) => shaman && this.talk.chat());
      screen.keys.enter = () => goTo(scene, 'Team');
    }
    // The server may know better than this device whether the lesson is over, and whether this player may be here.
    const isElsewhere = (): boolean => tutorialActive() !== inLesson || needsProof() || needsNewPage();
    // Going to Home again runs `create` anew, whose checks then choose between the proof, a new
    // page and a square with or without the lesson.
    const moveOn = (): unknown => isElsewhere() && goTo(scene, 'Home');
    for (const news of [playerStore, friendsPoller]) screen.onLeave(news.onChange(moveOn));
  }

  async open(arrival: Arrival | undefined): Promise<void> {
    const { screen, lesson } = this;
    // First of all, because an arrival needs the finder to act on.
    const finder = this.followFriends();
    if (lesson) {
      // Whichever comes first. An answer after 400 ms starts the lesson then; a silent server
      // delays it by 2500 ms and no more. An answer that comes later still reaches `moveOn`.
      await screen.whileHere(Promise.race([playerStore.boot(), pause(patienceMs)]));
      const coach = lesson.teach();
      // Enter goes one step on, except where the current step waits for something else.
      screen.keys.enter = () => coach.current()?.waits || coach.advance();
    } else if (arrival) void this.arrive(finder, arrival);
    // The late runs are told by the shaman, so they wait until the figures are there.
    await this.peopled;
    // Whoever has left by now reads it on the next visit.
    if (!lesson && screen.open) {
      this.tellLateRuns();
      // Runs may also be reported while the player stands in the square.
      screen.onLeave(onTold(() => this.tellLateRuns()));
    }
    screen.ready();
    // The shared packs come first, and the rest is loaded behind the screen only if the player is
    // still here.
    await fetchShared();
    if (screen.open) loadBehind(screen.scene);
  }

  private enter({ id, leadsTo }: DoorSpot): void {
    // Only a plain `false` stops the press. With no lesson the answer is `undefined`, and the door
    // opens.
    if (this.lesson?.lets(id) === false) return;
    withSelectSound(() => goTo(this.screen.scene, leadsTo))();
  }

  private followFriends(): MatchFinder {
    const { screen } = this;
    // Before match finding's own clean-up is added, so that it runs after it.
    screen.onLeave(() => friendsPoller.setCadence('off'));
    const finder = openMatchFinding(screen, friendsPoller);
    screen.onLeave(friendsPoller.onChange(() => finder.onFriends(friendsPoller.state)));
    // Once the player is online and there is no list of friends yet, it is asked for at once. With
    // a state in hand, the poller's own cadence is enough.
    screen.onLeave(
      playerStore.onChange(() => playerStore.online && !friendsPoller.state && friendsPoller.poll()),
    );
    screen.onLeave(friendsPoller.onArrive((arrived) => announceArrivals(screen.scene, arrived)));
    // After the listeners, so that they are there for the first answer.
    friendsPoller.setCadence('village');
    return finder;
  }

  /** They have ended with their page, or when the server did not answer. */
  private tellLateRuns(): void {
    const { lateRuns } = told();
    if (!lateRuns) return;
    // Forgotten before it is spoken, so the next call, from the listener or from another visit,
    // finds nothing to tell again.
    keep({ lateRuns: undefined });
    const [first, ...others] = lateRuns;
    // `others` leaves out the first, so two runs already take the plural text, with `n` at 2. A
    // single run is told by the wave it reached.
    const text =
      others.length > 0
        ? translate('{n} runs that were still open are counted now, and what they earned is yours.', {
            n: lateRuns.length,
          })
        : translate('The run that was still open is over and counted: {held}, and what it earned is yours.', {
            held: heldLine(first?.wave ?? 0),
          });
    this.talk.say('shaman', text);
  }

  /** Nothing was lost if the other side had walked away first. */
  private tellCost(match: MatchRecord | undefined): void {
    const delta = match && matchSide(match, sideOf(match, playerStore.myId)).delta;
    // A delta of -12 is told; 0, a gain or a missing match passes in silence.
    if (!delta || delta > 0) return;
    this.talk.say(
      'shaman',
      translate('You walked away, so the win is theirs, and some of your rating went with it.'),
    );
  }

  private async arrive(finder: MatchFinder, arrival: Arrival): Promise<void> {
    // The plain words are dealt with before the objects, because `in` throws on a string.
    if (arrival === 'queue') return finder.findMatch('clearing');
    if (arrival === 'shaman') return void this.talk.say('shaman', pickOne(SQUARE_EXCHANGES).s);
    if ('conceded' in arrival) return this.tellCost(await this.screen.whileHere(arrival.conceded));
    if ('queue' in arrival) return finder.findMatch(arrival.queue);
    // The first answer may have been on its way since before the server knew of that friend or challenge.
    for (let looks = 0; looks < 2; looks++) {
      // Two looks at most. Each waits for a poll and then reads the state; whoever is found ends
      // the method, so the second poll happens only when the first look found nothing.
      await this.screen.whileHere(friendsPoller.poll());
      const { state } = friendsPoller;
      if ('challenge' in arrival) {
        const friend = state?.friends.find(({ id }) => id === arrival.challenge);
        if (friend) return finder.challengeFriend(friend);
      } else {
        // An answer is sought among the challenges that came in, whereas a challenge is sought
        // among the friends.
        const challenge = state?.challenges_in.find(({ id }) => id === arrival.answer);
        if (challenge) return finder.answer(challenge);
      }
    }
    // Reached when both looks were in vain. A challenge that is gone is reported, unless the
    // finder is busy with something; a friend who was not found is passed over in silence.
    if ('answer' in arrival && !finder.busy) finder.tellOver();
  }
}
