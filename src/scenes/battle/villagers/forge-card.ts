// The smith's forge: three alike from the bag, and moonshards, make one with a star more.
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import { gearById, starDamagePct, type GearDef } from '../../../td/content/gear.ts';
import { reforgeCount, reforgedId, reforgeRefusal } from '../../../td/rules/orders/gear.ts';
import { gearName, rarityName, starsText } from '../../../td/rules/village/gear-names.ts';
import { reforgeCost } from '../../../td/rules/village/gear-values.ts';
import type { Board } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { addIcon } from '../../../ui/drawing/pictures.ts';
import { COLORS, PANEL, RARITY_TEXT_COLORS } from '../../../ui/theme.ts';
import { makeButton, type Button } from '../../../ui/widgets/button.ts';
import { pageOf } from '../../../ui/widgets/pager.ts';
import type { BattleScene } from '../battle-scene.ts';
import { bagEntries, type EquipEntry } from '../gear/fitting.ts';
import { addGearTile, drawRow, gearInks } from '../gear/gear-look.ts';
import {
  addClose,
  addPager,
  addShard,
  addWords,
  beside,
  fromLeft,
  fromRight,
  makePanel,
  noteStyle,
  showPanel,
  titleStyle,
  type PanelBox,
} from '../panels/panel-box.ts';
import type { CardMaker } from '../panels/selection-card.ts';
import type { HudPoint } from '../points.ts';

const size = { w: 520, h: 456 } as const;
/**
 * Measured from the panel's middle: left -238, right 238, top -228.
 */
const [left, right, top] = [-size.w / 2 + 22, size.w / 2 - 22, -size.h / 2];
/**
 * Rows 66 high start every 73, which leaves 7 between them. Four of them end at 163, above the
 * foot text at 193.
 */
const row = { top: top + 106, h: 66, step: 73, perPage: 4 } as const;

/** Something in the bag could go into the fire now. */
export const forgeReady = (board: Board): boolean =>
  bagEntries(board.gear).some(({ def }) => reforgeRefusal(board, def) === undefined);

/**
 * Works in two steps: the outer call fixes the smith's place and keeps the page, the inner one
 * builds the panel for that page and the bag as it is.
 */
export function forgeCard(battle: BattleScene, smith: HudPoint): CardMaker {
  // Lives outside the maker, because turning a page builds the card anew and the number has to
  // outlast that.
  let page = 0;
  return (close) => {
    const board = battle.myBoard;
    const box = makePanel(battle, size.w, size.h, beside(smith, size, smith.y + 40));
    addHead(battle, box);
    const purse = addWords(battle, box, right - 24, top + 88, '', { ...fromRight, size: 17, weight: '700' });
    const shown = pageOf(bagEntries(board.gear), page, row.perPage);
    // A piece with every star gives undefined instead of a button. The gaps stay in the list so
    // that index n means the same piece in both `buttons` and `shown.entries`.
    const buttons = shown.entries.map((entry, n) =>
      addEntry(battle, box, entry, row.top + row.h / 2 + row.step * n),
    );
    // Counts the gaps too, so this is about a bag without entries, not about one that holds
    // nothing but finished pieces.
    if (buttons.length === 0) {
      const nothing = translate(
        'Nothing in the bag to work yet. Runes and charms drop on the road;\nthree of one kind make a better one here.',
      );
      addWords(battle, box, 0, 10, nothing, { ...noteStyle, size: 15, wrap: right - left });
    }
    const foot = translate('What goes in is gone; what comes out goes in the bag.');
    // With more than one page the text wraps at 280, to leave room for the pager on its right.
    addWords(battle, box, left, -top - 35, foot, {
      ...noteStyle,
      ...fromLeft,
      wrap: shown.pages > 1 ? 280 : right - left,
    });
    addPager(battle, box, right - 88, -top - 36, shown, (wanted) => {
      page = wanted;
      battle.card.remake();
    });

    // Deals with what the purse can change: the sum and which buttons are dimmed. Dimmed ones can
    // still be pressed, and forgePress then gives the reason.
    const refresh = (): void => {
      purse.setText(localizeNumber(board.moonshards));
      shown.entries.forEach(({ def }, n) => buttons[n]?.setAlpha(reforgeRefusal(board, def) ? 0.4 : 1));
    };
    refresh();
    addClose(battle, box, close);
    showPanel(battle, box);
    // The rows depend on the bag, so a change in it asks for a new card, where a change in the
    // purse is left to refresh. A copy as text is kept because `board` is the live object.
    const bag = JSON.stringify(board.gear);
    return { box, refresh, isStale: () => JSON.stringify(board.gear) !== bag };
  };
}

function addHead(battle: BattleScene, box: PanelBox): void {
  const terms = translate('{n} alike and moonshards make one with a star more: +{pct}% damage a star.', {
    n: reforgeCount,
    pct: starDamagePct,
  });
  // The icon may be missing, and adding an empty list then leaves the head without one.
  box.c.add(addIcon(battle, 'anvil', left + 22, top + 42, 46) ?? []);
  addWords(battle, box, left + 54, top + 28, translate('FORGE'), { ...titleStyle, ...fromLeft });
  addWords(battle, box, left + 54, top + 41, terms, {
    ...noteStyle,
    wrap: right - left - 54,
    origin: [0, 0],
  });
  addWords(battle, box, left + 2, top + 92, translate('IN THE BAG'), {
    ...noteStyle,
    ...fromLeft,
    size: 12,
    weight: '700',
  });
  addShard(battle, box, right - 11, top + 88);
}

/** Answers its button; a piece with every star has none. */
function addEntry(battle: BattleScene, box: PanelBox, { def, n }: EquipEntry, y: number): Button | undefined {
  // Undefined when no gear has the id of the next star, which marks the piece as finished.
  const next = gearById(reforgedId(def));
  // Speaks of the number of pieces alone. The moonshards do not count here; they show in the
  // dimming that refresh does.
  const enough = n >= reforgeCount;
  drawRow(box.g, { x: left, y: y - row.h / 2, w: right - left, h: row.h }, enough && next !== undefined);
  addGearTile(battle, box, def, left + 34, y, 52);
  // Writes one line beside the tile, dy away from the middle of the row.
  const line = (dy: number, text: string, color: string, fontSize = 13): void =>
    void addWords(battle, box, left + 70, y + dy, text, {
      ...fromLeft,
      size: fontSize,
      color,
      weight: '700',
      fit: 170,
    });
  // A piece with stars has three lines, at -18, 0 and 18. Without stars the middle one is missing,
  // and the other two close up to -10 and 10.
  const gap = def.stars > 0 ? 18 : 10;
  // The number held stops at 99 to keep the line short: 120 pieces read as 99.
  const count = `${rarityName(def)}  ·  ${Math.min(99, n)}/${reforgeCount}`;
  line(-gap, gearName(def), PANEL.ink, 15);
  if (def.stars > 0) line(0, starsText(def.stars), PANEL.gold);
  line(gap, count, enough ? gearInks.good : RARITY_TEXT_COLORS[def.rarity]);
  if (!next) {
    addWords(battle, box, right - 18, y, translate('The top star'), {
      ...titleStyle,
      ...fromRight,
      size: 15,
    });
    return undefined;
  }
  const x = right - 178;
  addWords(battle, box, x, y - 10, `→ ${starsText(next.stars)}`, { ...titleStyle, size: 15, fit: 100 });
  addWords(battle, box, x, y + 10, translate('+{n}% damage', { n: next.dmgPct }), { ...noteStyle, fit: 104 });
  const button = makeButton(
    battle,
    right - 64,
    y - 2,
    112,
    50,
    translate('Upgrade'),
    () => forgePress(battle, def),
    {
      color: COLORS.orange,
      size: 16,
      sub: localizeNumber(reforgeCost(def)),
      subIcon: 'shards',
    },
  );
  // The name carries the gear's id, which tells the buttons of different rows apart.
  box.c.add(button.setName(`reforge ${def.id}`));
  return button;
}

/**
 * Asks the rules again at the press, as the card may have been drawn for an earlier purse. Few
 * pieces and a thin purse have words of their own; any other refusal gets the general line. The
 * order names the kind of gear, not a place in the bag.
 */
function forgePress(battle: BattleScene, def: GearDef): void {
  if (!battle.canActHere) return;
  const refusal = reforgeRefusal(battle.myBoard, def);
  if (refusal === 'few')
    battle.speech.refuse(translate('The forge needs {n} alike to make one better.', { n: reforgeCount }));
  else if (refusal === 'poor') battle.speech.refuse(translate('The purse does not have that much.'));
  else if (refusal) battle.speech.refuse(translate('The forge is cold today.'));
  else if (battle.issue.issue({ kind: 'reforge', gear: def.id })) sfx.select();
}
