// The road north: a card for every stop of the story, of which the held ones and the next one can be opened.
import type { GameObjects } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { heldStops, syncJourney } from '../../../net/device/journey.ts';
import { playerStore } from '../../../net/player-store.ts';
import type { StopState } from '../../../tables/story/progress.ts';
import { STORY_STOPS, stopPlayable } from '../../../tables/story/stops.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import { sfx } from '../../../ui/audio.ts';
import { FRAME } from '../../../ui/screen/fit.ts';
import { keyStop, scrollToKeyStops } from '../../../ui/screen/key-stops.ts';
import type { MenuScreen } from '../../../ui/screen/menu-screen.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { CLICKABLE, COLORS } from '../../../ui/theme.ts';
import { navButton } from '../../../ui/widgets/nav-button.ts';
import { onClick } from '../../../ui/widgets/press.ts';
import { goTo } from '../../routes.ts';
import { ScreenScene } from '../../screen-scene.ts';
import { makeComingCard, makeStopCard } from './cards.ts';
import { mostScroll, STOP_CARD, STOP_CARD_STEP } from './geometry.ts';
import { mapProgress, routeToStop, type MapProgress } from './progress.ts';
import { drawRoad, placeWalkers } from './road.ts';
import { StripScroll } from './strip-scroll.ts';

type Container = GameObjects.Container;

export class MapScene extends ScreenScene<'Map'> {
  private map: RoadMapPage | undefined;

  constructor() {
    super('Map');
  }

  protected override pictures(): string[] {
    return ['map_veldra'];
  }

  create(): void {
    const screen = this.openScreen({
      title: translate('ROAD NORTH'),
      titleSize: 36,
      backdrop: 'map_veldra',
      veil: 0.35,
    });
    screen.backdrop?.setTint(0x5a5248);
    this.cameras.main.setBackgroundColor('#1b1712');
    // Kept for the comparison below, which needs the list this map was drawn from. The page is
    // built without waiting for the server; if the synced list then joins to a different string,
    // the scene is opened again.
    const held = heldStops(this);
    this.map = new RoadMapPage(screen, mapProgress(held));
    // Another device may have walked further. The map can be open before the server has first answered.
    void screen
      .whileHere(playerStore.boot().then(() => syncJourney(this)))
      .then(() => heldStops(this).join() !== held.join() && goTo(this, 'Map'));
  }

  override update(_time: number, delta: number): void {
    this.map?.update(delta);
  }
}

/** One visit. */
class RoadMapPage {
  private readonly strip: Container;
  private readonly scroll: StripScroll;
  /**
   * The stops in order, then the card of what is to come. `update` hides those out of sight.
   */
  private readonly cards: Container[];
  private readonly arrows: readonly [left: Container, right: Container];

  /**
   * The order matters. The road goes into the strip before the cards and the walkers after them,
   * which settles what covers what. `update(0)` uses the scroll, the cards and the arrows, so it
   * has to follow all three; it puts the strip in place before the first frame.
   */
  constructor(
    private readonly screen: MenuScreen,
    progress: MapProgress,
  ) {
    const { scene, root } = screen;
    this.strip = scene.add.container();
    root.addAt(this.strip, 0);
    this.scroll = new StripScroll(scene, progress.firstScroll, screen.unit);
    // Brings the middle of the chosen item to the middle of the screen. The distance is in canvas
    // pixels while the strip counts in units: at 2 pixels to a unit, an item 820 pixels off
    // scrolls by 410.
    scrollToKeyStops(this.strip, ({ x, w }) =>
      this.scroll.by((x + w / 2 - scene.scale.width / 2) / screen.unit()),
    );

    drawRoad(scene, this.strip, progress);
    const cards = STORY_STOPS.map((stop, slot) => {
      const state = progress.states[slot]!;
      return makeStopCard(screen, stop, state, progress.missing[slot], () => this.enter(stop, state));
    });
    this.cards = [...cards.map(({ view }) => view), makeComingCard(scene)];
    this.strip.add(this.cards);
    const walkers = placeWalkers(scene, this.strip, progress);

    this.arrows = [this.makeArrow(-1), this.makeArrow(1)];
    root.add([
      scene.add.text(FRAME.w / 2, 88, progressLine(progress), rimmedStyle(16, '#f6e7c8')).setOrigin(0.5),
      navButton(scene, FRAME.w - 38, 42, translate('The story'), 'book', 'right', () => goTo(scene, 'Intro')),
      ...this.arrows,
    ]);
    this.update(0);

    // One after the other, those in sight first: each is a whole ground's painting.
    const fromSight = ({ view }: { view: Container }): number =>
      Math.abs(view.x - progress.firstScroll - FRAME.w / 2);
    // Sorted in a copy, then chained so that each `paint` starts after the one before has
    // finished. With slot 5 in the middle of the first view, 5 is painted first, then 4, then 6.
    const painted = cards
      .toSorted((a, b) => fromSight(a) - fromSight(b))
      .reduce((before, card) => before.then(card.paint), Promise.resolve());
    void Promise.all([painted, walkers]).then(screen.ready);
  }

  update(delta: number): void {
    const { scroll, strip, arrows, screen } = this;
    scroll.update(delta);
    strip.x = -scroll.scroll;
    // Judged by the target and not the present place, so an arrow dims as soon as the last stretch
    // is ordered, not when the strip has eased there.
    arrows[0].setAlpha(scroll.scrollTo > 1 ? 1 : 0.3);
    arrows[1].setAlpha(scroll.scrollTo < mostScroll - 1 ? 1 : 0.3);
    // Phaser draws a card's shapes anew in every frame, in sight or not. Keys must still reach the next one along.
    const sight = screen.scene.scale.width / screen.unit() / 2 + STOP_CARD.w / 2 + STOP_CARD_STEP / 4;
    // On a canvas 1280 units wide `sight` is 640 + 145 + 81 = 866: cards two steps from the middle
    // (648) stay visible, the third (972) is hidden.
    for (const card of this.cards) card.setVisible(Math.abs(card.x + strip.x - FRAME.w / 2) < sight);
  }

  /**
   * The gate for a card and its button alike. Both pass on a click whatever the state, so locked
   * and unplayable stops are turned away here.
   */
  private enter(stop: StoryStop, state: StopState): void {
    const { screen } = this;
    if (state !== 'locked' && stopPlayable(stop)) {
      sfx.select();
      goTo(screen.scene, routeToStop(stop, state === 'held'));
      return;
    }
    sfx.nope();
    const { name } = stop;
    screen.say(
      state === 'locked'
        ? translate('One stop at a time.')
        : translate('The ground at {name} is still being cut. It is next.', { name }),
      true,
    );
  }

  private makeArrow(way: 1 | -1): Container {
    const { scene } = this.screen;
    const g = scene.add.graphics().fillStyle(0x1b1712, 0.9).fillCircle(0, 0, 28);
    g.lineStyle(3, COLORS.gold).strokeCircle(0, 0, 27);
    g.fillStyle(COLORS.gold).fillTriangle(-7 * way, -12, -7 * way, 12, 13 * way, 0);
    // A container has no size of its own and needs one before it can be made interactive. 76 also
    // gives a wider target than the circle of 56.
    const arrow = scene.add.container(way < 0 ? 40 : FRAME.w - 40, 676, [g]).setSize(76, 76);
    const press = (): void => {
      sfx.tick();
      // Adds to the target, so quick presses add up. Two steps are 648 units.
      this.scroll.by(2 * STOP_CARD_STEP * way);
    };
    onClick(scene, arrow.setName(way < 0 ? 'back' : 'onward').setInteractive(CLICKABLE), press);
    return keyStop(arrow, { press });
  }
}

/**
 * `next` is undefined once every stop is held, and then there is no name to show.
 */
function progressLine({ next, heldCount: held }: MapProgress): string {
  if (!next) return translate('The road is walked. The mountain is quiet.');
  return translate('{held} of {total} held  ·  next: {name}', {
    held,
    total: STORY_STOPS.length,
    name: next.name,
  });
}
