// The grounds that are fought on a picture with roads of its own.
import { frozen } from './frozen.ts';
import { coliseumMap } from './maps/coliseum.ts';
import { denMap } from './maps/den.ts';
import { earthMap } from './maps/earth.ts';
import { mineMap } from './maps/mine.ts';
import { passMap } from './maps/pass.ts';
import { peakMap } from './maps/peak.ts';
import { pondMap } from './maps/pond.ts';
import type { RoadMap } from './maps/road-map.ts';
import { ruinsMap } from './maps/ruins.ts';

export type * from './maps/road-map.ts';

export const roadMaps: readonly RoadMap[] = frozen([
  coliseumMap,
  mineMap,
  earthMap,
  pondMap,
  ruinsMap,
  passMap,
  peakMap,
  denMap,
]);

const mapById = new Map<string, RoadMap>(roadMaps.map((map) => [map.id, map]));

/** Nothing for a ground that has no map. */
export function roadMapById(id: string | undefined): RoadMap | undefined {
  return id === undefined ? undefined : mapById.get(id);
}
