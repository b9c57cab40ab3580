// The season pass: a road of tiers that play opens, each with a reward to take once.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import type { PassRecord } from '../../net/types.ts';
import { told } from '../../net/told.ts';
import { claimPass, loadPass } from '../../net/village/goods.ts';
import { passLevel, SEASON, type PassLine, type PassState } from '../../tables/season-pass.ts';
import { sfx } from '../../ui/audio.ts';
import { redrawn, type Pen } from '../../ui/drawing/pen.ts';
import { passState } from '../../ui/player/pass-state.ts';
import { dragScroll } from '../../ui/screen/drag-scroll.ts';
import { scrollToKeyStops } from '../../ui/screen/key-stops.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { drawGroove } from '../../ui/widgets/cards.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';
import { ScreenScene } from '../screen-scene.ts';
import { watchRecord, type RecordWatch, type Standing } from '../shared/record-watch.ts';
import { showRewardCard } from '../shared/reward-card.ts';
import { rewardPictureKeys } from '../shared/reward-look.ts';
import { PASS_TIER_STEP, roadRange } from './layout.ts';
import { drawRoad, type RoadActions } from './road.ts';
import { rewardBlurb } from './texts.ts';

export class PassScene extends ScreenScene<'Pass'> {
  constructor() {
    super('Pass');
  }

  /**
   * A line that a tier leaves empty becomes an empty array, which flattening drops, so only
   * rewards that exist ask for pictures.
   */
  protected override pictures(): string[] {
    const rewards = SEASON.tiers.flatMap(({ free, premium }) => [free ?? [], premium ?? []].flat());
    return rewards.flatMap(rewardPictureKeys);
  }

  create(): void {
    const screen = this.openScreen({
      title: translate(SEASON.name),
      note: { x: 640, y: 646, w: 1180 },
    });
    // Nothing waits for this first load. The page goes on living through the callbacks that it
    // gave to the screen.
    void new PassPage(screen).watch.reload();
  }
}

/** One visit. */
class PassPage implements RoadActions {
  readonly watch: RecordWatch<PassRecord>;
  private claiming = false;

  /**
   * Builds both drawings before the watch, whose draw callback uses them. The page passes itself
   * to the road as its actions, so a press on a slot comes back to `take` or `refuse` here.
   */
  constructor(private readonly screen: MenuScreen) {
    const showHeader = redrawn(screen.root, drawHeader);
    const showRoad = redrawn<PassState>(addScrollingRoad(screen), (pen, state) => drawRoad(pen, state, this));
    this.watch = watchRecord(screen, {
      load: loadPass,
      get: () => told().pass,
      // The road is drawn from `passState()` under every status; `is` only chooses the line of
      // text above it.
      draw: ({ is }) => {
        const state = passState();
        screen.setAbout(statusLine(is));
        showHeader(state.xp);
        showRoad(state);
      },
    });
  }

  /**
   * `refuse` and `take` are arrow fields because the road destructures them from its actions. An
   * ordinary method would lose `this` there.
   */
  readonly refuse = (why: string): void => {
    sfx.nope();
    this.screen.say(why, true);
  };

  /**
   * Takes one reward: asks the server, then shows the reward card or says why not. A ready slot
   * can call this from its press and again from the pointer's release, so `claiming` lets one
   * request through at a time.
   */
  readonly take = async (tier: number, line: PassLine): Promise<void> => {
    if (this.claiming) return;
    if (!playerStore.online)
      return this.refuse(translate('The season needs a connection to the server to hand anything over.'));
    const { screen } = this;
    this.claiming = true;
    screen.say(translate('Asking the server...'));
    const outcome = await screen.whileHere(claimPass(tier, line));
    // Cleared before the outcome is looked at, so that a refused claim can be tried again.
    this.claiming = false;
    if (!outcome.ok) {
      this.refuse(outcome.why);
      // It may have been paid with the answer lost, or taken on another device.
      return void loadPass();
    }
    sfx.select();
    screen.say('');
    const { reward } = outcome;
    showRewardCard(screen.scene, reward, translate('LEVEL {n}', { n: tier }), rewardBlurb(reward));
  };
}

function statusLine(status: Standing<unknown>['is']): string {
  if (status === 'there') return translate(SEASON.blurb);
  if (status === 'asking') return translate('Asking the server...');
  return translate('The season is kept by the server. Without a connection this is what it last said.');
}

function drawHeader(pen: Pen, xp: number): void {
  // `into` counts from the start of the present level: 150 of a needed 600 fills a quarter of the
  // groove.
  const { level, into, need } = passLevel(xp);
  drawCreamPanel(pen.g, 330, 106, 620, 62);
  pen.icon('xp-star', 366, 137, 48);
  pen.text(396, 137, translate('LEVEL {n}', { n: level }), 24, { bold: true, from: 'left', fit: 120 });
  drawGroove(pen.g, { x: 526, y: 119, w: 300, h: 16 }, into / need, COLORS.green);
  const progress = translate('{into} / {need} to level {next}', {
    into,
    need,
    next: level + 1,
  });
  pen.text(676, 150, progress, 16, { color: PANEL.soft });
  const tiers = translate('{n} tiers', { n: SEASON.tiers.length });
  pen.text(886, 137, tiers, 17, { bold: true, color: PANEL.soft, fit: 104 });
}

/** The road runs from one edge of the canvas to the other, and follows a finger, the wheel and the keys. */
function addScrollingRoad(screen: MenuScreen): GameObjects.Container {
  const { scene, root, unit } = screen;
  const road = scene.add.container();
  root.add(road);
  let at = 0;
  // Every move goes through here: finger, wheel, keys and a new layout. `at` is the distance
  // scrolled from the start, in design units, held between 0 and `most`. The range is worked out
  // anew each time, since it depends on the canvas size.
  const scrollTo = (wanted: number): void => {
    const { left, most } = roadRange(scene.scale.width, scene.scale.height);
    at = Math.min(most, Math.max(0, wanted));
    road.x = left - at;
  };
  // The same position is set again after a resize, which pulls it back if the new range is
  // shorter.
  screen.onLayout(() => scrollTo(at));
  dragScroll(scene, { axis: 'x', view: road, get: () => at, set: scrollTo, unit });
  // Keeps a whole tier step visible on either side of the focused stop. With a unit of 1 on a
  // canvas 1280 wide, a stop at x 1200 and 156 wide gives 186 + 1356 - 1280 = 262, and after that
  // scroll its right edge stands at 1094, which is 186 short of the canvas edge.
  scrollToKeyStops(road, ({ x, w }) => {
    const before = PASS_TIER_STEP - x / unit();
    const beyond = PASS_TIER_STEP + (x + w - scene.scale.width) / unit();
    scrollTo(at - Math.max(0, before) + Math.max(0, beyond));
  });
  return road;
}
