// The player picks the ground for what they came to do: to defend, to fight another village, or to practise.
import { translate } from '../../i18n/translate.ts';
import { server } from '../../net/calls/server.ts';
import { heldStops, nextStop } from '../../net/device/journey.ts';
import { playerStore } from '../../net/player-store.ts';
import type { TeamGround } from '../../net/team/teams.ts';
import { sfx } from '../../ui/audio.ts';
import { loadBehind } from '../../ui/assets/load.ts';
import { skinnedKey, wornSkin } from '../../ui/player/cosmetics.ts';
import { topDialog } from '../../ui/screen/dialog-stack.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { goTo } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';
import { playIntroSeen, showFightIntro } from '../shared/fight-intro.ts';
import { showStoryIntro, storyIntroSeen } from '../story/story-intro.ts';
import { groundBand, storyBand, type TopHold } from './bands.ts';
import { cardBox, makeCard, type Card, type CardContent } from './card.ts';
import { introSeen, showDefendIntro } from './walkthrough/defend-intro.ts';
import { wayIn, whatIsPlayed, type Purpose } from './ways.ts';

/**
 * The order here is the order of the cards from left to right; the story comes after them.
 */
const grounds = ['clearing', 'coliseum'] as const;

/** As the server last told them; the next visit shows them at once. */
const records: Partial<Record<TeamGround, TopHold>> = {};

const headings = {
  defend: [
    translate('DEFEND'),
    translate('Hold for as long as you can. Each ground keeps its own board of holds.'),
  ],
  fight: [
    translate('FIGHT'),
    translate('A live village, on the same ground as you. Each ground keeps its own rating.'),
  ],
  practice: [
    translate('PRACTICE'),
    translate('Puddleford, on whichever ground you want to learn. Nothing is written down.'),
  ],
} as const;

export class GroundChooserScene extends ScreenScene<'Grounds'> {
  constructor() {
    super('Grounds');
  }

  protected override pictures(): string[] {
    return ['grove_dais', 'stand_stump'];
  }

  create(): void {
    // A visit that names no purpose is one to defend.
    const { purpose = 'defend' } = this.start;
    const [title, about] = headings[purpose];
    const screen = this.openScreen({ title, titleSize: 34, about, veil: 0.7 });
    const contents = grounds.map((ground) => this.groundCard(purpose, ground));
    // Only those who come to defend are offered the story, so there are three cards then and two
    // otherwise.
    if (purpose === 'defend') contents.push(this.storyCard());
    // Three cards take 3 * 384 + 2 * 24 = 1200 across, two take 2 * 520 + 40 = 1080.
    const [w, gap] = contents.length === 3 ? [384, 24] : [520, 40];
    const cards = contents.map((content) => makeCard(screen, w, content));

    const middle = FRAME.w / 2;
    const toReplays = (): void => {
      sfx.select();
      goTo(this, 'Replays');
    };
    // Spreads the cards evenly about the middle. Three of them stand at -408, 0 and 408 from it,
    // two at -280 and 280.
    screen.root.add([
      ...cards.map(({ view }, n) => view.setX(middle + (n - (cards.length - 1) / 2) * (w + gap))),
      makeButton(this, middle, cardBox.top + cardBox.h + 62, 300, 54, translate('REPLAYS'), toReplays, {
        color: COLORS.blue,
        sub: translate('watch your last games'),
      }),
    ]);
    // Not awaited: the cards stand with what `records` already holds, and their strips are redrawn
    // as answers come.
    void askRecords(screen, cards);
    // The screen is reported ready only once every card's picture has settled, and the loading
    // behind it starts after that.
    void Promise.all(cards.map(({ pictured }) => pictured)).then(() => {
      screen.ready();
      // The walkthrough shows a fight's effects.
      loadBehind(this);
    });
  }

  private groundCard(purpose: Purpose, ground: TeamGround): CardContent {
    const buttons = {
      defend: translate('Defend here'),
      fight: playerStore.online ? translate('Find a match') : translate('Practice instead'),
      practice: translate('Practice here'),
    };
    const shared = {
      button: buttons[purpose],
      // Looks up the record and the player on every call. This is what lets a redraw show new
      // figures on a card that was built before they came.
      band: () => groundBand(ground, records[ground], playerStore.me, playerStore.online),
      choose: () => this.choose(purpose, ground),
    };
    if (ground === 'coliseum') {
      const blurb = translate(
        'No hero. Ten of the Watch stand on the platform, and the horde takes either road round it to the crystal.',
      );
      return { ...shared, title: translate('THE COLISEUM'), art: 'coliseum_bg', color: COLORS.purple, blurb };
    }
    // The plain key coming back means that no skin changes this picture, so the card carries no
    // tag.
    const art = skinnedKey(this, 'grove_bg');
    const tag = art === 'grove_bg' ? undefined : wornSkin(this, 'houses')?.name;
    const blurb = translate(
      'The road the village has always held. A hero walks it with you, picking up what falls and biting what you send it at.',
    );
    return { ...shared, title: translate('THE CLEARING'), art, tag, color: COLORS.green, blurb };
  }

  private storyCard(): CardContent {
    const toMap = (): void => goTo(this, 'Map');
    return {
      title: translate('THE STORY'),
      art: 'earth_road',
      blurb: translate(
        'The village gets ready, a day at a time, and then the Watch walks north. Houses, a forge and walkers of your own.',
      ),
      color: COLORS.orange,
      button: translate('Play the story'),
      band: () => storyBand(heldStops(this).length, nextStop(this)),
      choose: () => {
        // While a dialog is open the press is dropped; otherwise a second press could open another
        // introduction over the first.
        if (topDialog(this)) return;
        sfx.select();
        if (storyIntroSeen()) toMap();
        else showStoryIntro(this, toMap);
      },
    };
  }

  /**
   * Works out what will really be played, shows its introduction unless that was turned off, and
   * then walks in. The defence keeps one such mark for each ground, the other kinds are asked
   * about by kind alone.
   */
  private choose(purpose: Purpose, ground: TeamGround): void {
    if (topDialog(this)) return;
    sfx.select();
    // The connection may come or go while the pages are read.
    const walkIn = (): void => goTo(this, wayIn(whatIsPlayed(purpose, playerStore.online), ground));
    // This answer picks the introduction only; `walkIn` asks again when it runs. A player who
    // opens the pages for a fight and loses the connection meanwhile is therefore sent to practise
    // on the same ground.
    const played = whatIsPlayed(purpose, playerStore.online);
    if (played === 'defend' ? introSeen(ground) : playIntroSeen(played)) walkIn();
    else if (played === 'defend') showDefendIntro(this, ground, walkIn);
    else showFightIntro(this, played, ground, walkIn);
  }
}

/** A question that fails changes nothing. */
async function askRecords(screen: MenuScreen, cards: readonly Card[]): Promise<void> {
  const redraw = (): void => {
    // An answer may come after the player has left, when the cards must no longer be drawn on. It
    // is still kept in `records` for the next visit.
    if (screen.open) for (const card of cards) card.drawBand();
  };
  // Listening starts before `boot` is awaited, so a change that happens during it already redraws
  // the strips.
  screen.onLeave(playerStore.onChange(redraw));
  await screen.whileHere(playerStore.boot());
  // Without a connection nothing is asked, and `records` keeps what an earlier visit stored.
  if (!playerStore.online) return;
  // Each ground is stored and redrawn by itself, so a slow or failed answer for one does not hold
  // up the other.
  await Promise.allSettled(
    grounds.map(async (ground) => {
      // The server's name for the clearing is `road`. Only the first entry is used; an empty list
      // leaves `best` undefined, which is stored as `null`, the sign that nobody has held the
      // ground.
      const [best] = (await server.leaderboardGet(1, ground === 'clearing' ? 'road' : 'coliseum')).top;
      records[ground] = best ? { wave: best.wave, name: best.display_name } : null;
      redraw();
    }),
  );
}
