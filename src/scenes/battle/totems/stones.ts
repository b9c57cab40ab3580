// A totem stone that waits for a plot: whether it could stand now, and standing it.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { countIn } from '../../../td/rules/village/loot.ts';
import { totemKin, totemKinOnBoard } from '../../../td/rules/watch/totem-bonus.ts';
import { sfx } from '../../../ui/audio.ts';
import { CLASS_COLORS, className } from '../../../ui/drawing/class-look.ts';
import type { Area } from '../../../ui/screen/fit.ts';
import type { BattleScene } from '../battle-scene.ts';

/**
 * Judging a stone takes just the board and the clock, so a whole scene or any object with these
 * two will do.
 */
type Fight = Pick<BattleScene, 'myBoard' | 'sim'>;

export interface StoneState {
  /** Ticks until it has caught its breath. */
  rest: number;
  /**
   * Whether a totem that it favours already stands on the board.
   */
  hasKin: boolean;
  /**
   * Its id is on the board's list of paid stones, and then the size of the purse no longer
   * matters.
   */
  paid: boolean;
  /**
   * True just for an unpaid stone that costs more than the purse holds; a purse equal to the cost
   * is enough.
   */
  poor: boolean;
}

/**
 * The board keeps the tick at which the rest ends, not a countdown. An end at tick 500 leaves 120
 * at tick 380, and from tick 500 on the clamp holds it at 0.
 */
export function stoneState({ myBoard, sim }: Fight, stone: TotemDef): StoneState {
  const paid = myBoard.totemPaid.includes(stone.id);
  return {
    rest: Math.max(0, countIn(myBoard.totemRest, stone.id) - sim.tick),
    hasKin: totemKinOnBoard(myBoard, stone),
    paid,
    poor: !paid && myBoard.moonshards < stone.cost,
  };
}

/** Why nobody feels it yet. */
export const kinlessText = (stone: TotemDef): string =>
  translate(
    'The {name} totem answers {kin}, and there is none of those on the stumps. Stand one and it will listen.',
    { name: stone.name, kin: totemKin(stone).map(className).join(', ') },
  );

/**
 * Gives the first reason that applies, in the order rest, kin, purse, so a stone with several
 * obstacles names one at a time. Undefined means that it may stand.
 */
export function stoneRefusal(fight: Fight, stone: TotemDef): string | undefined {
  const { name, cost } = stone;
  const { rest, hasKin, poor } = stoneState(fight, stone);
  if (rest > 0) return translate('The {name} totem is still catching its breath.', { name });
  if (!hasKin) return kinlessText(stone);
  if (!poor) return undefined;
  const n = fight.myBoard.moonshards;
  return translate('The {name} totem wants {cost} moonshards to stand. You have {n}.', { name, cost, n });
}

/** False when it stays where it was. */
export function standStone(battle: BattleScene, stone: TotemDef, slot: number): boolean {
  const refusal = stoneRefusal(battle, stone);
  if (refusal !== undefined) {
    battle.speech.refuse(refusal);
    return false;
  }
  // stoneRefusal knows nothing of plots, so the slot is checked here. A taken slot ends the test
  // before any order is issued, and it answers with a sound alone, without words.
  const taken = battle.myBoard.totems.some((totem) => totem.slot === slot);
  if (taken || !battle.issue.issue({ kind: 'totem', slot, totem: stone.id })) {
    sfx.nope();
    return false;
  }
  sfx.place();
  battle.speech.say(translate('The {name} totem stands.', { name: stone.name }));
  return true;
}

/** The face of a stone's card: one band for each class that it favours. */
export function drawKinBands(
  g: Phaser.GameObjects.Graphics,
  stone: TotemDef,
  { x, y, w, h }: Area,
  alpha = 1,
): void {
  const kin = totemKin(stone);
  const band = h / kin.length;
  kin.forEach((cls, n) => {
    // Only the outer corners of the stack are round; a single band is both first and last, so it
    // gets all four.
    const [top, bottom] = [n === 0 ? 10 : 0, n === kin.length - 1 ? 10 : 0];
    g.fillStyle(CLASS_COLORS[cls], alpha);
    // The extra half pixel lets neighbours overlap, so that no seam shows. With h 90 and three
    // classes the bands start at 0, 30 and 60 and are 30.5 high.
    g.fillRoundedRect(x, y + band * n, w, band + 0.5, { tl: top, tr: top, bl: bottom, br: bottom });
  });
}
