// A thumb pulls roughly: what stands in the hero's way is walked around on the side to which the pull leans.
import {
  clampWalkX,
  clampWalkY,
  heroStep,
  slideMove,
  type FieldBox,
} from '../../../td/rules/ground/field.ts';
import type { FieldPoint } from '../points.ts';
import type { Direction } from './stick.ts';

export function wayAround(
  { x, y }: FieldPoint,
  pull: { direction: Direction; lean: Direction },
  blockers: readonly FieldBox[],
): Direction {
  const { dx, dy } = pull.direction;
  const next = slideMove(x, y, clampWalkX(x + dx * heroStep), clampWalkY(y + dy * heroStep), blockers);
  return next.x === x && next.y === y ? pull.lean : pull.direction;
}
