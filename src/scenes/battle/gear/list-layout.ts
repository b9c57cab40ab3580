// What the list of gear and the list of its wearers share: two columns of cards under a head, and a foot.
import type { BattleScene } from '../battle-scene.ts';
import { addPager, addWords, fromLeft, noteStyle, type PanelBox } from '../panels/panel-box.ts';
import type { HudPoint } from '../points.ts';

export const listCard = { w: 370, h: 82 } as const;
const step = { x: listCard.w + 12, y: listCard.h + 8 } as const;
export const listWidth = step.x + listCard.w + 40;

const head = 120;
const foot = 52;
const mostRows = 3;

/** The cards fill the first column, then the second. */
export function listLayout(count: number): { h: number; perPage: number; spot(n: number): HudPoint } {
  const rows = Math.max(1, Math.min(mostRows, Math.ceil(count / 2)));
  const h = head + rows * step.y + foot;
  return {
    h,
    perPage: 2 * mostRows,
    spot: (n) => ({
      x: (n < rows ? -0.5 : 0.5) * step.x,
      y: -h / 2 + head + listCard.h / 2 + step.y * (n % rows),
    }),
  };
}

export function addListFoot(
  battle: BattleScene,
  box: PanelBox,
  note: string,
  at: { page: number; pages: number },
  turnTo: (page: number) => void,
): void {
  const y = box.h / 2 - 34;
  addWords(battle, box, -box.w / 2 + 24, y, note, { ...noteStyle, ...fromLeft, size: 14, fit: box.w - 240 });
  addPager(battle, box, box.w / 2 - 110, y, at, turnTo);
}
