import type { Art } from '../../kit/ink.ts';
import type { EyeStyle } from '../eyes.ts';

export type Drawing = (a: Art, grown: boolean) => void;

/** The parts of one class, by slot and two-digit value. */
export interface PartBook {
  eyes: Record<string, (grown: boolean) => EyeStyle>;
  ears: Record<string, (a: Art, grown: boolean, far: boolean) => void>;
  horn: Record<string, Drawing>;
  mouth: Record<string, Drawing>;
  back: Record<string, Drawing>;
  tail: Record<string, Drawing>;
}
