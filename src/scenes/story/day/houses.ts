// The badges of the houses and of the forge: what each makes, how far its next batch is, and the card behind it.
import type { House, ScreenPoint } from '../../../td/content/road-maps.ts';
import { recipes, stockKinds, type StockKind } from '../../../td/content/village.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import { towerAt } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { iconKey, resourceIconKey } from '../../../ui/drawing/keys.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import type { Size } from '../../../ui/screen/fit.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { COLORS, RESOURCE_COLORS, RESOURCE_TEXT_COLORS } from '../../../ui/theme.ts';
import { fieldWords, worldToScreen } from '../../battle/geometry.ts';
import { drawArc, hudColors, Sketch } from '../../battle/hud/gauges.ts';
import type { CardKit } from '../../battle/panels/card-kit.ts';
import { openGroundCard } from '../../battle/panels/ground-card.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { forgeBadgeSpot, houseBadgeSpots } from '../floors.ts';
import { houseGoods, houseInterval, recipeReady } from '../rules/works.ts';
import { Badge } from './badge.ts';
import { fillForgeCard, forgeCardSize } from './forge-card.ts';
import { fillHouseCard, houseCardSize } from './house-card.ts';
import { villageDepths, type Village } from './village.ts';

/**
 * Shared by the badge and its timer arc, so that the arc runs along the badge's edge.
 */
const radius = 15;

/**
 * `meal` exists for a road house alone, and `drawHouse` uses its presence to choose the art and
 * the arc's colour.
 */
interface HouseView {
  house: House;
  badge: Badge;
  timer: Sketch;
  /** What the road house feeds its walkers on. */
  meal: Badge | undefined;
}

/**
 * A view's position in `views` is the house's index on the floor. The board's `houseTimers`, the
 * harvest events and the cards use the same index, so the order must not change.
 */
export class Houses implements BattleUnit {
  private readonly views: readonly HouseView[];
  private readonly forge: Badge;

  constructor(private readonly village: Village) {
    const { battle, config } = village;
    const spots = houseBadgeSpots(config);
    this.views = (config.floor.houses ?? []).map((house, index) => {
      // Relies on `houseBadgeSpots` giving one spot for each house, in the floor's order.
      const at = spots[index]!;
      const badge = new Badge(battle, at, radius);
      const timer = new Sketch(battle.add.graphics());
      // Inside the badge's view, so the arc is drawn around (0, 0) and goes wherever the badge
      // goes.
      badge.view.add(timer.g);
      this.opensCard(badge, `house-${index}`, 26, houseCardSize, (card) =>
        fillHouseCard(village, card, index),
      );
      // A small badge on the lower right of the large one, a tenth of a depth higher so that it is
      // not covered.
      const meal =
        house.kind === 'road'
          ? new Badge(battle, { x: at.x + 14, y: at.y + 12 }, 9, villageDepths.badges + 0.1)
          : undefined;
      return { house, badge, timer, meal };
    });
    this.forge = new Badge(battle, forgeBadgeSpot(config), 17);
    this.opensCard(this.forge, 'forge', 26, forgeCardSize, (card) => fillForgeCard(village, card));
  }

  /**
   * Badges follow `viewing`, the board being looked at, while a tap opens a card about `myBoard`.
   */
  frame(): void {
    const board = this.village.battle.viewing;
    this.views.forEach((view, index) => this.drawHouse(view, index));
    // One recipe that can be made is enough to light up the forge.
    const ready = recipes.some((recipe) => recipeReady(board, recipe));
    this.forge.show({ art: iconKey('anvil'), size: 28, lively: ready, rim: ready ? COLORS.gold : undefined });
  }

  onEvent(event: SimEvent): void {
    if (event.kind !== 'harvest') return;
    const at = this.views[event.house]?.badge.at;
    // The search narrows the event's resource to a known stock kind; anything else floats no
    // number.
    const kind = stockKinds.find((known) => known === event.resource);
    if (at && kind) this.floatResource(at, kind, event.amount);
  }

  destroy(): void {}

  private drawHouse({ house, badge, timer, meal }: HouseView, index: number): void {
    const board = this.village.battle.viewing;
    const worker = towerAt(board, house.stand.col, house.stand.row);
    const lively = worker !== undefined;
    const goods = houseGoods(board, index);
    // A missing timer counts as 0, the same as one that is not running.
    const left = board.houseTimers[index] ?? 0;
    // Worked and not running: the road house cannot pay, or has as many walkers out as it may.
    const waits = lively && left === 0 && house.kind === 'road';
    badge.show({
      art: meal ? iconKey('ombrel') : resourceIconKey(goods),
      size: meal ? 26 : 24,
      lively,
      rim: waits ? COLORS.gold : undefined,
    });
    meal?.show({ art: resourceIconKey(goods), size: 14, lively, rim: RESOURCE_COLORS[goods] });
    // The part of the batch already done: 30 ticks left of 120 give 1 - 0.25 = 0.75. Without a
    // worker, or with the timer at 0, the arc is empty, which also avoids asking for an interval
    // without a level.
    const share = worker && left > 0 ? 1 - left / houseInterval(house, worker.level) : 0;
    // The string names what can change the arc, share and goods; the colour's other condition,
    // `meal`, is fixed for each house.
    timer.show(`${share} ${goods}`, (g) =>
      drawArc(g, 0, 0, radius, share, meal ? hudColors.paleBlue : RESOURCE_COLORS[goods], 3),
    );
  }

  /**
   * Ties a badge to its card. `id` tells the selections apart, so each badge needs its own, and
   * `fill` draws the contents and reports whether there was anything to draw.
   */
  private opensCard(
    badge: Badge,
    id: string,
    reach: number,
    size: Size,
    fill: (card: CardKit) => boolean,
  ): void {
    const { battle } = this.village;
    // Sums up what the cards show, and must grow with them. Forged totems count by number because
    // the forge shows no more than that; tower levels are in it because a worker's level sets the
    // house's pace.
    const signature = (): string => {
      const { stock, houseMakes, forged, items, towers } = battle.myBoard;
      return JSON.stringify([stock, houseMakes, forged.length, items, towers.map(({ level }) => level)]);
    };
    badge.onTap(id, reach, () => {
      // When the toggle does not leave this badge selected, the tap ends here without a sound or a
      // card.
      if (!battle.selection.toggle({ kind: 'works', id })) return;
      sfx.tick();
      // The badge's spot is in world coordinates, and the card is placed on the screen.
      openGroundCard(battle, { fill, size, signature, at: worldToScreen(badge.at.x, badge.at.y) });
    });
  }

  private floatResource({ x, y }: ScreenPoint, kind: StockKind, amount: number): void {
    const { battle } = this.village;
    const { add, layers, tweens } = battle;
    const count = add.text(4, 0, `+${amount}`, rimmedStyle(15, RESOURCE_TEXT_COLORS[kind])).setOrigin(0, 0.5);
    // A picture that could not be made turns into an empty list, which `flat` removes, so the
    // number still floats alone.
    const float = add
      .container(x, y - 22, [addPicture(battle, resourceIconKey(kind), -8, 0, 20) ?? [], count].flat())
      .setScale(fieldWords());
    const layer = layers.inWorld(add.container(0, 0, [float]).setDepth(villageDepths.yields));
    tweens.add({
      targets: float,
      y: float.y - 26,
      alpha: 0,
      duration: 1100,
      ease: 'Sine.easeOut',
      // Removes the layer and not just the float, or an empty container would be left behind by
      // every harvest.
      onComplete: () => layer.destroy(),
    });
  }
}
