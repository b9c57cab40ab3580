// The card of a house: who works it, and a tile for each thing it can make or feed its walkers on.
import { oneDecimal, translate } from '../../../i18n/translate.ts';
import { ticksPerSecond } from '../../../td/content/display.ts';
import { houseChoices, villageRules, walkerCost, type StockKind } from '../../../td/content/village.ts';
import { towerAt } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { resourceIconKey, resourceName, resourceUseLine } from '../../../ui/drawing/keys.ts';
import { keepWithin, legible } from '../../../ui/text.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import type { CardKit } from '../../battle/panels/card-kit.ts';
import { goodsName } from '../rules/mission-texts.ts';
import { houseGoods, houseInterval, mealsOf } from '../rules/works.ts';
import { cardOn, type Village } from './village.ts';

export const houseCardSize = { w: 500, h: 330 } as const;
/**
 * `step` is the tile's width plus a gap of 14. Three tiles take 140 + 2 * 154 = 448 of the card's
 * 500, so a fourth would not fit.
 */
const tile = { w: 140, h: 172, step: 154, top: 80 } as const;

/**
 * Shared with the forge's card, where `selected` means that the recipe can be made rather than
 * that it was chosen. (x, y) is the upper left corner.
 */
export function drawTile(
  { g }: CardKit,
  x: number,
  y: number,
  w: number,
  h: number,
  selected: boolean,
): void {
  g.fillStyle(selected ? 0xffe9a8 : COLORS.cream).fillRoundedRect(x, y, w, h, 12);
  g.lineStyle(selected ? 3 : 2, selected ? 0xd9a02b : 0xd8c39a).strokeRoundedRect(x, y, w, h, 12);
}

/**
 * Returns false, with nothing drawn, when the floor has no house at this index or the board holds
 * no product for it; true once the card is filled.
 */
export function fillHouseCard({ battle, config }: Village, card: CardKit, index: number): boolean {
  const house = config.floor.houses?.[index];
  const board = battle.myBoard;
  if (!house || board.houseMakes[index] === undefined) return false;
  const goods = houseGoods(board, index);
  // The worker is whichever tower stands on the house's own stump. Without one `work` is
  // undefined, and both kinds of house ask for an Ombrel instead of showing a rate.
  const worker = towerAt(board, house.stand.col, house.stand.row);
  const work = worker && {
    name: cardOn(battle, house.stand)?.name ?? translate('An Ombrel'),
    what: goodsName(goods),
    s: oneDecimal(houseInterval(house, worker.level) / ticksPerSecond),
  };
  // The sound follows the order's result, so an order that was turned down stays silent.
  const choose = (resource: StockKind): void => {
    if (battle.issue.issue({ kind: 'make', house: index, resource })) sfx.select();
  };

  if (house.kind === 'road') {
    const line = work
      ? translate('{name} sends a walker every {s}s, for {n} {what} each.', {
          ...work,
          n: walkerCost(goods)[goods],
        })
      : translate('Nobody sends walkers yet. Put an Ombrel on the stump beside it.');
    // Each tile shows the price in its own kind, not in the chosen one, so that the meals can be
    // compared before a tap.
    const price = (kind: StockKind): string =>
      translate('{n} a walker. You have {have}.', { n: walkerCost(kind)[kind], have: board.stock[kind] });
    card.head(translate('Road house'), line, '#2b7fb0', 'town');
    const meals = mealsOf(config.floor, house);
    addTiles(card, meals, {
      chosen: goods,
      word: translate('FEEDING'),
      line: price,
      choose,
    });
    // With a single meal there is nothing to choose, and the foot explains payment and the limit
    // on walkers instead.
    card.foot(
      meals.length > 1
        ? translate('Tap a tile to change what the walkers are fed on. The next one is paid in it.')
        : translate('Each is paid for as it sets out, and no more than {n} are out at a time.', {
            n: villageRules.cap,
          }),
    );
    return true;
  }
  const kinds = houseChoices(house);
  const line = work
    ? translate('{name} works here: +{n} {what} every {s}s.', { ...work, n: villageRules.workYield })
    : translate('Nobody works here yet. Put an Ombrel on the stump beside it.');
  card.head(translate('Work house'), line, PANEL.gold, 'town');
  addTiles(card, kinds, { chosen: goods, word: translate('MAKING'), line: resourceUseLine, choose });
  card.foot(
    kinds.length > 1
      ? translate('Tap a tile to change what this house makes. Its clock starts again.')
      : translate('This one makes only {what}.', { what: goodsName(goods) }),
  );
  return true;
}

/**
 * What differs between the two houses' tiles: a road house passes its price as `line`, a work
 * house the use of the resource.
 */
interface Choice {
  chosen: StockKind;
  /** Stands on the chosen tile. */
  word: string;
  line(kind: StockKind): string;
  choose(kind: StockKind): void;
}

function addTiles(card: CardKit, kinds: readonly StockKind[], { chosen, word, line, choose }: Choice): void {
  const top = -card.h / 2 + tile.top;
  kinds.forEach((kind, slot) => {
    // Centres the row on the card: two tiles stand at -77 and 77, three at -154, 0 and 154.
    const x = tile.step * (slot - (kinds.length - 1) / 2);
    drawTile(card, x - tile.w / 2, top, tile.w, tile.h, kind === chosen);
    card.image(resourceIconKey(kind), x, top + 48, 70);
    card.text(x, top + 98, resourceName(kind), 16).setOrigin(0.5);
    // Wraps at 124, which leaves 8 pixels on each side of the tile.
    const use = card.text(x, top + 112, line(kind), 12, PANEL.soft, 124).setOrigin(0.5, 0);
    keepWithin(use.setAlign('center'), 12, tile.h - 134);
    use.setFontSize(legible(12));
    // The chosen tile gets its word and no hit area, so a tap on it cannot give the same order
    // again.
    if (kind === chosen) card.text(x, top + tile.h - 14, word, 12, PANEL.gold).setOrigin(0.5);
    else card.hit(x, top + tile.h / 2, tile.w, tile.h, () => choose(kind));
  });
}
