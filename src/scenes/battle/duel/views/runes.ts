// The six runes of which a village's code is made, and the column that shows which of theirs the player holds.
import { drawIcon, type IconName } from '../../../../ui/drawing/icons.ts';
import { COLORS } from '../../../../ui/theme.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { addSketch } from '../../hud/gauges.ts';
import { drawRing, type Sketch } from '../../hud/gauges.ts';
import type { BattleUnit } from '../../units.ts';
import { foeColumn } from './corner.ts';

/** By digit. */
export const RUNE_FACES: readonly { icon: IconName; color: number }[] = [
  { icon: 'damage', color: 0xf7a34b },
  { icon: 'rate', color: 0xf28bb1 },
  { icon: 'range', color: 0x4fb8e8 },
  { icon: 'poison', color: 0x7ed957 },
  { icon: 'heal', color: 0x6ccf5a },
  { icon: 'slow', color: 0x8fd8f5 },
];

/** The other village's code, with gaps where the player holds no rune. */
export function knownCode({ sim, mine, myBoard }: BattleScene): (number | undefined)[] {
  // `runes` lists positions in the code, not digits: holding 0 and 2 of the code 3, 5, 1, 4 gives
  // 3, gap, 1, gap. The result is a new array that callers may change.
  return sim.boards[1 - mine]!.hexCode.map((digit, at) => (myBoard.runes.includes(at) ? digit : undefined));
}

export class RuneColumn implements BattleUnit {
  private readonly column: Sketch;

  constructor(private readonly battle: BattleScene) {
    this.column = addSketch(battle);
  }

  layout(): void {
    const { x, runeY, k } = foeColumn(this.battle.touch);
    this.column.g.setPosition(x, runeY).setScale(k);
    // Draws at once, so the column does not wait for the next tick to have its content.
    this.ticked();
  }

  ticked(): void {
    const code = knownCode(this.battle);
    // Gaps join as empty text, as in "3,,1,", so a newly won rune changes the key.
    this.column.show(code.join(), (g) => {
      code.forEach((digit, at) => {
        // A gap has no face and gets a thin, pale ring without an icon. Positions run downwards,
        // 23 apart.
        const face = RUNE_FACES[digit ?? -1];
        g.fillStyle(0x14161f, 0.85).fillCircle(0, 23 * at, 10);
        drawRing(g, 0, 23 * at, 10, face?.color ?? COLORS.cream, face ? 2 : 1.5, face ? 1 : 0.35);
        if (face) drawIcon(g, face.icon, 0, 23 * at, 6, face.color);
      });
    });
  }

  frame(): void {
    this.column.g.setVisible(this.battle.running);
  }

  destroy(): void {}
}
