// Placements on their way to the simulation.

export class PendingPlaces {
  private readonly places = new Map<string, { card: string; due: number }>();

  /** `due` is the tick at which the command acts. */
  add(stand: string, card: string, due: number): void {
    this.places.set(stand, { card, due });
  }

  has(stand: string): boolean {
    return this.places.has(stand);
  }

  /** The id of the card that is to stand there. */
  get(stand: string): string | undefined {
    return this.places.get(stand)?.card;
  }

  delete(stand: string): void {
    this.places.delete(stand);
  }

  /** The ids of all cards on their way. */
  get cards(): string[] {
    return [...this.places.values()].map(({ card }) => card);
  }

  /** Forgets what has not come about by its tick: the rules have refused it. True when there was any. */
  dropRefused(tick: number): boolean {
    const refused = [...this.places].filter(([, { due }]) => due <= tick);
    for (const [stand] of refused) this.places.delete(stand);
    return refused.length > 0;
  }
}
