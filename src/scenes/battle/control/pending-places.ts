// Placements on their way to the simulation, by their stand.
import type { StandPlace } from '../../../td/content/road-maps.ts';
import { cellKey } from '../geometry.ts';

export class PendingPlaces {
  private readonly places = new Map<number, { card: string; due: number }>();

  /** `due` is the tick at which the command acts. */
  add({ col, row }: StandPlace, card: string, due: number): void {
    this.places.set(cellKey(col, row), { card, due });
  }

  has({ col, row }: StandPlace): boolean {
    return this.places.has(cellKey(col, row));
  }

  /** It has come about. Answers the id of the card that stands there now. */
  take({ col, row }: StandPlace): string | undefined {
    const key = cellKey(col, row);
    const card = this.places.get(key)?.card;
    this.places.delete(key);
    return card;
  }

  /** The ids of all cards on their way. */
  get cards(): string[] {
    return [...this.places.values()].map(({ card }) => card);
  }

  /** Forgets what has not come about by its tick: the rules have refused it. True when there was any. */
  dropRefused(tick: number): boolean {
    const refused = [...this.places].filter(([, { due }]) => due <= tick);
    for (const [key] of refused) this.places.delete(key);
    return refused.length > 0;
  }
}
