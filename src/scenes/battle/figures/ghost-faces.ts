// Ghosts of the fallen wear their own eyes and mouth.
import {
  dressGhost,
  GHOST_FLAME_KEY,
  ghostFlameReady,
  loadGhostFlame,
} from '../../../ombrel/creatures/ghost-flame.ts';
import { partKey, type CreaturePart, type Slot } from '../../../td/content/creature.ts';
import type { BattleScene } from '../battle-scene.ts';

/** Asked for in every frame. */
const keys = new WeakMap<readonly CreaturePart[], string>();

export function ghostFaceKey(parts: readonly CreaturePart[]): string {
  let key = keys.get(parts);
  if (key === undefined) {
    const [eyes, mouth] = [partOf(parts, 'eyes'), partOf(parts, 'mouth')];
    key = eyes && mouth ? `ghost:${partKey(eyes)}:${partKey(mouth)}` : GHOST_FLAME_KEY;
    keys.set(parts, key);
  }
  return key;
}

const partOf = (parts: readonly CreaturePart[], slot: Slot): CreaturePart | undefined =>
  parts.find((part) => part.slot === slot);

export class GhostFaces {
  /** What was asked for, each only once; true when that has been answered. */
  private readonly asked = new Map<string, boolean>();

  constructor(private readonly battle: BattleScene) {}

  /** The best figure there is by now; nothing before the plain flame has come. */
  readyKey(parts: readonly CreaturePart[]): string | undefined {
    const key = ghostFaceKey(parts);
    if (ghostFlameReady(key)) return key;
    if (!ghostFlameReady()) {
      this.ask(GHOST_FLAME_KEY, () => loadGhostFlame(this.battle));
      return undefined;
    }
    const [eyes, mouth] = [partOf(parts, 'eyes'), partOf(parts, 'mouth')];
    if (eyes && mouth) this.ask(key, () => dressGhost(this.battle, key, eyes, mouth));
    return GHOST_FLAME_KEY;
  }

  /** The creature's own face once it is there, or the plain one once it is known that it will not come. */
  settledKey(parts: readonly CreaturePart[]): string | undefined {
    const key = this.readyKey(parts);
    const wanted = ghostFaceKey(parts);
    return key === wanted || this.asked.get(wanted) === true ? key : undefined;
  }

  private ask(key: string, load: () => Promise<unknown>): void {
    if (this.asked.has(key)) return;
    this.asked.set(key, false);
    const settle = (): void => void this.asked.set(key, true);
    load().then(settle, settle);
  }
}
