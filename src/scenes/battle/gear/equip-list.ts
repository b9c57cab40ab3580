// Every rune and charm that the village owns, in the bag or worn.
import { translate } from '../../../i18n/translate.ts';
import { classes } from '../../../td/content/creature.ts';
import type { GearDef } from '../../../td/content/gear.ts';
import { countIn } from '../../../td/rules/village/loot.ts';
import { sfx } from '../../../ui/audio.ts';
import { addClassIcon } from '../../../ui/drawing/class-look.ts';
import { COLORS, NEUTRAL_COLOR, PANEL, THEME } from '../../../ui/theme.ts';
import { pageOf } from '../../../ui/widgets/pager.ts';
import type { BattleScene } from '../battle-scene.ts';
import {
  addClose,
  addHit,
  addWords,
  fromLeft,
  makePanel,
  noteStyle,
  showPanel,
  titleStyle,
  type PanelBox,
} from '../panels/panel-box.ts';
import type { Card } from '../panels/selection-card.ts';
import type { HudPoint } from '../points.ts';
import { bagTotal, equipEntries, wearersOn, type EquipEntry } from './fitting.ts';
import { addGearTile, addGearWords, drawChevron, drawRow, gearInks, slotWord } from './gear-look.ts';
import { addListFoot, listCard, listLayout, listWidth } from './list-layout.ts';
import { makeWearerPicker, type Picked } from './wearer-picker.ts';
import { wearer, wearerName } from './wearers.ts';

/**
 * Translated once, as the module loads. The keys are also the values of the filter and the names
 * of its tap areas.
 */
const places = { all: translate('All'), worn: translate('Worn'), bag: translate('In the bag') } as const;

/**
 * Changed in place before the card is made again, so the filters, the page and the chosen piece
 * outlast each single card.
 */
export interface ListState {
  /**
   * Undefined shows every class.
   */
  cls: GearDef['cls'] | undefined;
  where: keyof typeof places;
  page: number;
  /** The piece of the bag for which a wearer is being chosen, in the list's place. */
  picked: Picked | undefined;
}

type Change = (changed: Partial<ListState>) => void;

/**
 * The left edge for words and filters, 24 inside a panel whose middle is 0. The place filter uses
 * its mirror image on the right.
 */
const left = -listWidth / 2 + 24;

/**
 * Builds either the list or, while a piece is picked, the choice of its wearer. Each change writes
 * to the state and has the whole card made again, so nothing on it is updated piece by piece.
 */
export function makeEquipList(battle: BattleScene, state: ListState, close: () => void): Card {
  const { myBoard } = battle;
  const change: Change = (changed) => {
    Object.assign(state, changed);
    battle.card.remake();
  };
  // The last copy may have been worn or scrapped since. The choice would then be about a piece
  // that the bag no longer has, so the list comes back.
  if (state.picked && countIn(myBoard.gear, state.picked.def.id) === 0) state.picked = undefined;
  const box = state.picked
    ? makeWearerPicker(battle, state.picked, (picked) => change({ picked }))
    : makeList(battle, state, change);
  addClose(battle, box, close);
  showPanel(battle, box);
  // Bag and worn gear as one string, which finds a change even inside objects that stay the same.
  const signature = (): string =>
    JSON.stringify([myBoard.gear, wearersOn(myBoard).map(({ target, body }) => [target, body.worn])]);
  const shown = signature();
  // A copy, since the bag itself could change under the card and would then always equal itself.
  const bag = { ...myBoard.gear };
  return {
    box,
    // What the player scraps is no news. What is found is: it moves other pieces under the finger.
    get isHarmless() {
      // Only a count that grew is a find: from 2 copies to 1 is none, from 2 to 3 is one, and so
      // is a piece that was not there before.
      const hasFound = Object.keys(myBoard.gear).some((id) => countIn(myBoard.gear, id) > countIn(bag, id));
      // Worked out anew at each reading. An armed choice is not harmless either, whatever the bag
      // does.
      return !state.picked?.armed && !hasFound;
    },
    isStale: () => signature() !== shown,
  };
}

function makeList(battle: BattleScene, state: ListState, change: Change): PanelBox {
  const all = equipEntries(battle.myBoard);
  // Both filters must agree. With no class chosen, the piece's class is compared with itself and
  // passes; a worn piece passes under all and worn, one in the bag under all and bag.
  const kept = all.filter(
    ({ def, worn }) =>
      (state.cls ?? def.cls) === def.cls && ['all', worn ? 'worn' : 'bag'].includes(state.where),
  );
  // Its height goes by all there is, so that the filters keep their places.
  const { h, perPage, spot } = listLayout(all.length);
  const box = makePanel(battle, listWidth, h);
  const top = -h / 2;
  // Counted over everything owned, so the line under the title does not change with the filters.
  const counts = { bag: bagTotal(battle.myBoard.gear), worn: all.filter(({ worn }) => worn).length };
  addWords(battle, box, left, top + 30, translate('EQUIPMENT'), { ...titleStyle, ...fromLeft });
  addWords(battle, box, left, top + 52, translate('{bag} in the bag  ·  {worn} worn', counts), {
    ...noteStyle,
    ...fromLeft,
  });
  // Back to the first page, as the filtered list may be too short for the old one.
  const filter: Change = (changed) => {
    sfx.tick();
    change({ ...changed, page: 0 });
  };
  addClassFilter(battle, box, top + 88, all, state, filter);
  addPlaceFilter(battle, box, top + 88, state, filter);

  // The filtered entries are cut into pages here, while the number per page comes from the layout
  // for all of them.
  const shown = pageOf(kept, state.page, perPage);
  shown.entries.forEach((entry, n) => addEntry(battle, box, entry, spot(n), change));
  if (kept.length === 0) {
    const nothing =
      all.length > 0
        ? translate('Nothing here with these filters.')
        : translate('Nothing yet. Runes and charms drop on the road.');
    addWords(battle, box, 0, 32, nothing, { ...noteStyle, size: 16 });
  }
  const foot = battle.mode.canAct
    ? translate('Tap one in the bag to choose who wears it, or to scrap it.')
    : translate('A replay: what was worn and in the bag at this moment of the run.');
  addListFoot(battle, box, foot, shown, (page) => change({ page }));
  return box;
}

function addClassFilter(
  battle: BattleScene,
  box: PanelBox,
  y: number,
  all: readonly EquipEntry[],
  state: ListState,
  filter: Change,
): void {
  // Wider steps for fingers; the tap areas below are as wide as a step and so touch without
  // overlapping.
  const step = battle.touch ? 55 : 44;
  [...classes, 'neutral' as const].forEach((cls, n) => {
    const x = left + 18 + step * n;
    const active = cls === state.cls;
    const owned = all.some(({ def }) => def.cls === cls);
    // With a class chosen the others fade to 0.3. With none chosen, classes of which the village
    // owns a piece are full and the rest 0.55, though they can still be tapped.
    const alpha = active ? 1 : state.cls ? 0.3 : owned ? 1 : 0.55;
    if (active)
      box.g.fillStyle(COLORS.outline).fillCircle(x, y, 22).fillStyle(THEME.accent).fillCircle(x, y, 20);
    // Neutral is not one of the classes with an icon, so it is drawn here as a disc with a ring.
    if (cls === 'neutral') {
      box.g
        .fillStyle(NEUTRAL_COLOR, alpha)
        .fillCircle(x, y, 15)
        .lineStyle(3, 0xffffff, alpha)
        .strokeCircle(x, y, 7.5);
    } else {
      box.c.add(addClassIcon(battle, box.g, cls, x, y, 16)?.setAlpha(alpha) ?? []);
    }
    // A second tap on the chosen class takes the filter off.
    addHit(battle, box, { x, y, w: step, h: step }, () => filter({ cls: active ? undefined : cls })).setName(
      cls,
    );
  });
}

function addPlaceFilter(
  battle: BattleScene,
  box: PanelBox,
  y: number,
  state: ListState,
  filter: Change,
): void {
  const [w, h] = [104, 32];
  (['all', 'worn', 'bag'] as const).forEach((where, n) => {
    // Counted from the right: the last pill ends at the right margin, and each one before it
    // stands 110 further left.
    const x = -left - w / 2 - (w + 6) * (2 - n);
    const active = where === state.where;
    // A corner radius of half the height makes the ends round.
    const pill = [x - w / 2, y - h / 2, w, h, h / 2] as const;
    box.g.fillStyle(active ? THEME.accent : PANEL.well).fillRoundedRect(...pill);
    box.g.lineStyle(2, active ? COLORS.outline : 0xcbb085).strokeRoundedRect(...pill);
    addWords(battle, box, x, y, places[where], {
      size: 14,
      weight: '700',
      color: active ? PANEL.ink : PANEL.soft,
      fit: w - 14,
    });
    // The tap area is 48 high and the pill only 32, which leaves a finger some room.
    addHit(battle, box, { x, y, w, h: 48 }, () => filter({ where })).setName(where);
  });
}

function addEntry(
  battle: BattleScene,
  box: PanelBox,
  entry: EquipEntry,
  { x, y }: HudPoint,
  change: Change,
): void {
  const { def, worn } = entry;
  const { w, h } = listCard;
  const from = x - w / 2;
  drawRow(box.g, { x: from, y: y - h / 2, w, h }, worn !== undefined);
  addGearTile(battle, box, def, from + 34, y, 52);
  addGearWords(battle, box, def, from + 68, y - 26, w - 76);
  const color = worn ? gearInks.good : PANEL.soft;
  addWords(battle, box, from + 68, y + 26, placeOf(battle, entry), { ...fromLeft, color, fit: w - 100 });
  // In a replay a piece in the bag cannot be tapped, but a worn one still opens its wearer, as
  // that only shows something.
  if (!worn && !battle.mode.canAct) return;
  if (!worn) drawChevron(box.g, from + w - 18, y + 24);
  addHit(battle, box, { x, y, w, h }, () => {
    sfx.tick();
    // The choice starts on its first page and not armed, so nothing is carried over from the piece
    // before.
    if (worn) battle.equipment.openEquipView(worn.target, worn.slot);
    else change({ picked: { def, page: 0, armed: false } });
  }).setName(worn ? `worn ${def.id}` : def.id);
}

function placeOf(battle: BattleScene, { n, worn }: EquipEntry): string {
  // Undefined for a piece in the bag, which then shows its count if there is more than one: three
  // copies read x3.
  const body = worn && wearer(battle, worn.target);
  if (!body) return n > 1 ? translate('In the bag  ·  x{n}', { n }) : places.bag;
  const name = wearerName(battle, body);
  // For a rune the wearer's name is enough; other pieces also name their slot.
  if (worn.slot === 'rune') return translate('Worn by {name}', { name });
  return translate('Worn by {name}  ·  {slot}', { name, slot: slotWord(worn.slot) });
}
