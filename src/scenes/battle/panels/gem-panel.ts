// What the gems in the standing totems do on this run.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { totemRarities } from '../../../td/content/totems.ts';
import { firstZekWave } from '../../../td/rules/horde/zek.ts';
import {
  gemLootBonus,
  perMilleText,
  zekMobChance,
  zekPot,
  zekPotRange,
} from '../../../td/rules/village/gems.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import type { BattleScene } from '../battle-scene.ts';
import {
  makePanel,
  makeParagraphs,
  noteStyle,
  showPanel,
  titleStyle,
  type PanelBox,
  type Paragraph,
} from './panel-box.ts';

/** By rarity. */
export const GEM_KEYS = totemRarities.map((rarity) => `gem_${rarity}`);
/**
 * Indexed by rarity, in the same order as `GEM_KEYS`. A rarity added to the totems needs a colour
 * here too, because `gemPicture` reads this list without checking for a gap.
 */
export const GEM_COLORS = [0xb8b8c0, 0x3f7bea, 0x9a4be0, 0xf09a2a] as const;

const width = 520;
const grid = { columns: 6, step: 52 } as const;
const heading = { size: 12, color: '#3f9a2f', weight: '700', gap: 3 } as const;
const claim = { size: 14, color: PANEL.ink, weight: '700' } as const;

/** A drawn diamond stands in until its picture has come. */
export function gemPicture(
  scene: Phaser.Scene,
  rarity: number,
  x: number,
  y: number,
  size: number,
): Phaser.GameObjects.GameObject {
  const picture = addPicture(scene, GEM_KEYS[rarity]!, x, y, size);
  if (picture) return picture;
  const g = scene.add.graphics({ x, y });
  // Draws the left half at 0.8 opacity and the right half in full, which makes it look cut. At
  // size 48 the tips lie 21.6 above and below the middle and 14.4 to either side.
  for (const side of [-1, 1]) {
    g.fillStyle(GEM_COLORS[rarity]!, side < 0 ? 0.8 : 1).fillTriangle(
      0,
      -0.45 * size,
      0.3 * size * side,
      0,
      0,
      0.45 * size,
    );
  }
  return g;
}

/**
 * `live` has one entry per working gem, and the entry is its rarity. The panel is not kept here:
 * the caller gets the box and has to destroy it, and `close` is merely what the button runs.
 */
export function openGemPanel(battle: BattleScene, live: readonly number[], close: () => void): PanelBox {
  const words = makeParagraphs(battle, paragraphs(battle, live), { ...noteStyle, wrap: width - 56 });
  // Seven gems need two rows, so the grid takes 22 + 2 × 52 = 126. With no gems it is 22 high and
  // the words move up.
  const gridHeight = 22 + grid.step * Math.ceil(live.length / grid.columns);
  const box = makePanel(battle, width, gridHeight + words.height + 76);
  const top = -box.h / 2;
  live.forEach((rarity, n) => {
    const row = Math.floor(n / grid.columns);
    // Counts the gems in this row so that a short last row is centred as well. Of eight gems the
    // last two form row 1 and land at x = -26 and 26.
    const inRow = Math.min(grid.columns, live.length - row * grid.columns);
    const x = grid.step * ((n % grid.columns) - (inRow - 1) / 2);
    box.c.add(gemPicture(battle, rarity, x, top + 44 + grid.step * row, 48));
  });
  box.c.add([
    words.c.setY(top + gridHeight),
    makeButton(battle, 0, -top - 40, 180, 44, translate('Right'), close),
  ]);
  showPanel(battle, box);
  return box;
}

/**
 * The chance and the loot are reckoned from the live gems alone, while the count sets them against
 * all the gems on the board.
 */
function paragraphs(battle: BattleScene, live: readonly number[]): Paragraph[] {
  const { drop, rarity } = gemLootBonus(live);
  const counted = translate('Gems at work: {n} of {all}. A gem only counts while its totem stands.', {
    n: live.length,
    all: battle.myBoard.gems?.length ?? 0,
  });
  const chance = translate('{p}% chance of a ZEK mob each wave, from wave {w}.', {
    p: perMilleText(zekMobChance(live)),
    w: firstZekWave,
  });
  const loot = translate('Kills drop runes and charms {d}% more often, and {r}% come out rarer.', {
    d: perMilleText(drop),
    r: perMilleText(rarity),
  });
  return [
    { ...titleStyle, text: translate('GEM BUFF'), gap: 4 },
    { text: counted, gap: 12 },
    { ...heading, text: translate('ZEK MOBS') },
    { ...claim, text: chance, gap: 4 },
    { text: potText(battle), gap: 12 },
    { ...heading, text: translate('EQUIPMENT') },
    { ...claim, text: loot, gap: 0 },
  ];
}

function potText({ sim, myBoard }: BattleScene): string {
  const { zekMobs: n = 0 } = sim;
  // A run without a count of ZEK mobs is treated like one with none: the reason is given instead
  // of a pot.
  if (n === 0)
    return translate('No ZEK mobs on this run: ZEK drops are off, or the vault could not cover a pot.');
  // The pot's range comes from all the gems on the board, not only from those whose totem still
  // stands.
  const [lo, hi] = zekPotRange(myBoard.gems ?? []);
  const { killed = 0, escaped = 0, spawned = 0 } = myBoard.zek ?? {};
  const holds = translate(
    'ZEK pot {lo}-{hi} ZEK, {house} of it on the house: {n} ZEK mobs, each carrying {min}-{max} ZEK, more on later waves.',
    {
      n,
      lo: perMilleText(lo),
      hi: perMilleText(hi),
      house: perMilleText(zekPot.house),
      min: perMilleText(zekPot.leastCarried),
      max: perMilleText(zekPot.mostCarried),
    },
  );
  // Of 12 mobs with 5 spawned, 7 are still to come. The floor at 0 keeps the number from going
  // negative if more have spawned than were counted.
  const tally = translate('So far: {k} brought down, {e} got away, {left} still to come.', {
    k: killed,
    e: escaped,
    left: Math.max(0, n - spawned),
  });
  return `${holds}\n${tally}`;
}
