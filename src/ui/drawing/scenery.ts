// Where the forest stands beside an open field.
import { villageTrees } from '../../td/rules/ground/field-scenery.ts';

export interface SceneryProp {
  key: string;
  x: number;
  y: number;
  scale: number;
  /** Before the road. */
  front?: boolean;
}

export const SCENERY_TREES = ['tree_c', 'tree_e', 'tree_a', 'tree_b', 'tree_c', 'tree_a'] as const;

export function sceneryScale(key: string, i: number): number {
  return (key === 'tree_b' ? 0.52 : 0.34) + 0.02 * (i % 3);
}

/** Columns of trees far to both sides, then the row behind the village with a bush at every fourth tree. */
export function forestRows(): SceneryProp[] {
  const columns: number[] = [];
  for (let x = 1400; x <= 2400; x += 115) columns.push(x);
  for (let x = -60; x >= -1200; x -= 115) columns.push(x);

  const tree = (i: number, step: number, x: number, y: number, front?: boolean): SceneryProp => {
    const key = SCENERY_TREES[(i + 2 * step) % SCENERY_TREES.length] ?? 'tree_a';
    return { key, x, y, scale: sceneryScale(key, i + step), ...(front && { front }) };
  };
  return [
    ...columns.flatMap((x, i) => [
      tree(i, 0, x, 200 + ((53 * i) % 220)),
      tree(i, 1, x + 50, 440 + ((37 * i) % 60)),
      tree(i, 2, x + 20, 580 + ((47 * i) % 200), true),
    ]),
    ...villageTrees.flatMap(({ key, x, y, scale }, n) => [
      { key, x, y, scale },
      ...(n % 4 === 1 ? [{ key: 'bush_a', x: x + 40, y: 196 + ((13 * n) % 12), scale: 0.13 }] : []),
    ]),
  ];
}
