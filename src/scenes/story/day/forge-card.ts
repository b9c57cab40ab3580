// The forge's card: a tile for each recipe, with what it costs and whether it can be made now.
import { translate } from '../../../i18n/translate.ts';
import { totemImageStack } from '../../../ombrel/totem.ts';
import { bagSize, itemById } from '../../../td/content/items.ts';
import { recipes, type Recipe, type Stock } from '../../../td/content/village.ts';
import { costList, itemIconKey, resourceIconKey } from '../../../ui/drawing/keys.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import { itemEffectLine } from '../../../net/team/item-bag.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { fitText, keepWithin } from '../../../ui/text.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import type { CardKit } from '../../battle/panels/card-kit.ts';
import { recipeBlock, shownResources, totemCap } from '../rules/works.ts';
import { drawTile } from './house-card.ts';
import type { Village } from './village.ts';

/** On a phone letters are larger. */
const tile = { w: isSmallScreen() ? 225 : 186, h: 162, gap: 12, rowStep: 170, columns: 3 };
/**
 * The 62 is a 19-pixel margin on each side plus two 12-pixel gaps between the three columns, so
 * tiles 186 wide give a card 620 wide.
 */
export const forgeCardSize = { w: 62 + tile.columns * tile.w, h: 460 };
/**
 * A sample for the picture alone: it is drawn on a recipe that makes no item, whatever parts the
 * player's totems have.
 */
const someTotem = [{ part: 'base-plant' }, { part: 'mid-aquatic' }, { part: 'head-beast' }];

export function fillForgeCard(village: Village, card: CardKit): boolean {
  // Stock, forged totems and blocks are read from `myBoard`, the board that the signature in
  // houses.ts also watches; the badge there reads `viewing` instead.
  const board = village.battle.myBoard;
  const [left, top] = [-card.w / 2, -card.h / 2];
  card.head(
    translate('The forge'),
    translate('Totems are lent for this road. Items go in the bag.'),
    PANEL.gold,
    'town',
  );
  // Counted from the right edge, so the row stays right-aligned for any number of kinds. With
  // three kinds the first icon lies 16 + 62 * 3 = 202 pixels from the edge and the last 78.
  shownResources(village.config.floor).forEach((kind, slot, { length }) => {
    const x = card.w / 2 - 16 - 62 * (length - slot);
    card.image(resourceIconKey(kind), x, top + 28, 26);
    card.text(x + 16, top + 28, String(board.stock[kind]), 15);
  });
  recipes.forEach((recipe, index) => {
    // Fills row by row: with three columns, index 4 lands in column 1 of row 1.
    const [column, row] = [index % tile.columns, Math.floor(index / tile.columns)];
    addRecipe(village, card, recipe, left + 19 + column * (tile.w + tile.gap), top + 72 + row * tile.rowStep);
  });
  card.foot(
    translate('Totems forged: {n} of {cap}  ·  the bag holds {bag}.', {
      n: board.forged.length,
      cap: totemCap(board),
      bag: bagSize,
    }),
  );
  return true;
}

/** (x, y) is the tile's upper left corner. */
function addRecipe({ battle }: Village, card: CardKit, recipe: Recipe, x: number, y: number): void {
  // Undefined when the recipe can be made now, otherwise the words that say why not. It decides
  // the tile's highlight, the button's label and the button's last argument together, so the three
  // cannot disagree.
  const block = recipeBlock(battle.myBoard, recipe);
  const item = recipe.makes.kind === 'item' ? itemById(recipe.makes.item) : undefined;
  drawTile(card, x, y, tile.w, tile.h, block === undefined);
  card.g.fillStyle(COLORS.outline, 0.08).fillCircle(x + 36, y + 44, 30);
  if (item) card.image(itemIconKey(item.id, (key) => hasTexture(battle, key)) ?? '', x + 36, y + 44, 54);
  else card.add(totemImageStack(battle, someTotem, x + 36, y + 74, 0.19));

  const effect = item
    ? itemEffectLine(item)
    : translate('Stands on a totem plot and helps every Ombrel, for this road.');
  fitText(card.text(x + 72, y + 17, item?.name ?? translate('Totem'), 14), tile.w - 78, 10);
  // The effect starts at y + 28 and is held to 56 pixels, so it ends at y + 84, just above the
  // costs at y + 86. A change to one of these numbers needs the others checked.
  const words = card.text(x + 72, y + 28, effect, 11, PANEL.soft, tile.w - 76);
  keepWithin(words.setOrigin(0).setLineSpacing(-1), 11, 56);
  addCost(card, recipe.cost, battle.myBoard.stock, x + 12, y + 86);
  const forge = (): void => void battle.issue.issue({ kind: 'craft', recipe: recipe.id });
  card.button(
    x + tile.w / 2,
    y + tile.h - 25,
    tile.w - 24,
    32,
    block ?? translate('Forge'),
    forge,
    block === undefined,
  );
}

/** A pill for each kind; one that the store cannot cover is pink. */
function addCost(card: CardKit, cost: Stock, stock: Stock, left: number, top: number): void {
  const entries = costList(cost);
  // The pills share the tile's inner width with 6 pixels between them, up to 66 each. On a tile
  // 186 wide, two costs give min(66, 78) = 66 and the large icon; three give 50, which is under 60
  // and takes the small icon and letters.
  const w = Math.min(66, Math.floor((tile.w - 24 - 6 * (entries.length - 1)) / entries.length));
  const [icon, size] = w >= 60 ? [28, 15] : [22, 13];
  entries.forEach(({ r: kind, n }, slot) => {
    const x = left + slot * (w + 6);
    // Having exactly the price is enough: 5 in stock for a cost of 5 is not short.
    const short = stock[kind] < n;
    card.g.fillStyle(short ? 0xf9cfc8 : COLORS.creamDark).fillRoundedRect(x, top, w, 28, 14);
    card.image(resourceIconKey(kind), x + 3 + icon / 2, top + 14, icon);
    card.text(x + 6 + icon, top + 14, String(n), size, short ? '#c23b3b' : PANEL.ink);
  });
}
