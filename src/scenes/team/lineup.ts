// The Watch and the totem plots of the ground that is being built for, between the device's storage and the screen.
// Nothing is written back before it has been read whole, so a slow or lost network costs the player no choice.
import { currentSession, type SceneRegistry } from '../../net/identity/session.ts';
import {
  groundHasHero,
  groundTeamSize,
  saveTeam,
  saveTotems,
  stoneSlots,
  storedHero,
  storedTeamIds,
  storedTotems,
  storeTeam,
  type TeamGround,
} from '../../net/team/teams.ts';
import { told } from '../../net/told.ts';
import { isMember, makeHero, type Places, type Watch } from './model.ts';
import type { Pool } from './pool.ts';

/** A stored member whose genes did not come. It sits out the fight and keeps its place. */
interface Absentee {
  id: string;
  slot: number;
}

export class Lineup {
  watch: Watch;
  /** Its members are still being read; until then the Watch is empty and cannot be changed. */
  restoring = false;
  absent: readonly Absentee[] = [];
  /** The hero is among the absent, and `standIn` leads meanwhile. */
  private absentHero: { id: string; standIn: string | undefined } | undefined;
  /** Counts the restores, so that the answer to an earlier one is dropped. */
  private restores = 0;
  /** Nothing until the player's stones are known. */
  private chosenPlots: Places | undefined;

  constructor(
    private readonly scene: SceneRegistry,
    private readonly pool: Pool,
    ground: TeamGround,
    private readonly changed: () => void,
  ) {
    this.watch = { ground, cards: [] };
  }

  get ground(): TeamGround {
    return this.watch.ground;
  }

  /** Takes up what is stored for a ground. */
  async open(ground: TeamGround): Promise<void> {
    const restore = ++this.restores;
    const ids = this.storedIds(ground);
    const unread = ids.flatMap((id) => this.pool.byId(id) ?? []).filter(({ card }) => !card);
    this.watch = { ground, cards: [] };
    this.absent = [];
    this.chosenPlots = undefined;
    this.followStones();
    if (unread.length > 0) {
      this.restoring = true;
      this.changed();
      await this.pool.read(unread);
      if (restore !== this.restores) return;
    }
    this.restoring = false;
    this.seat(ids);
    this.changed();
  }

  private storedIds(ground: TeamGround): string[] {
    return [...new Set(storedTeamIds(currentSession(this.scene), ground))].slice(0, groundTeamSize(ground));
  }

  /** One that the player no longer holds is dropped, and the others move up. */
  private seat(ids: readonly string[]): void {
    const { ground, pool } = this;
    const session = currentSession(this.scene);
    const held = ids.filter((id) => pool.byId(id) ?? (pool.incomplete && id.startsWith('ombrel:')));
    const cards = held.flatMap((id) => pool.byId(id)?.card ?? []);
    this.absent = held.flatMap((id, slot) => (pool.byId(id)?.card ? [] : [{ id, slot }]));
    const hero = storedHero(session, ground) ?? '';
    this.watch = groundHasHero(ground)
      ? makeHero({ ground, cards, heroId: cards[0]?.id }, hero)
      : { ground, cards };
    const heroIsAbsent = this.absent.some(({ id }) => id === hero);
    this.absentHero = heroIsAbsent ? { id: hero, standIn: this.watch.heroId } : undefined;
  }

  /** How many stand for a ground, also while they are being read. */
  sizeOn(ground: TeamGround): number {
    return ground === this.ground && !this.restoring
      ? this.watch.cards.length
      : this.storedIds(ground).length;
  }

  setWatch(watch: Watch): void {
    if (this.restoring) return;
    this.watch = watch;
    this.save();
    this.changed();
  }

  /** For the next fight, and for the next visit. */
  save(): void {
    if (this.restoring) return;
    const { ground, cards, heroId } = this.watch;
    const hero = heroId ?? cards[0]?.id ?? null;
    saveTeam(this.scene, cards, hero, ground);

    // The absent give way to those who were chosen in their place.
    const room = groundTeamSize(ground) - cards.length;
    this.absent = this.absent.filter(({ id }) => !isMember(this.watch, id)).slice(0, room);
    if (this.absent.length === 0) return;
    const ids = cards.map(({ id }) => id);
    for (const { id, slot } of this.absent) ids.splice(slot, 0, id);
    const { absentHero } = this;
    const leader = absentHero && absentHero.standIn === heroId ? absentHero.id : hero;
    storeTeam(currentSession(this.scene), ground, ids, leader);
  }

  // Totems

  get plots(): Places {
    return this.chosenPlots ?? stoneSlots([]);
  }

  plotsOn(ground: TeamGround): Places {
    return ground === this.ground ? this.plots : storedTotems(currentSession(this.scene), ground);
  }

  setPlots(plots: Places): void {
    this.keepPlots(plots, true);
    this.changed();
  }

  /** The stones have come, or have changed: one that is spent or gone leaves its plot. */
  followStones(): void {
    if (!told().stones) return;
    const { chosenPlots } = this;
    const plots = stoneSlots(chosenPlots ?? storedTotems(currentSession(this.scene), this.ground));
    // What has just been read needs no writing.
    if (!chosenPlots) this.chosenPlots = plots;
    else if (plots.some((id, plot) => id !== chosenPlots[plot])) this.keepPlots(plots, false);
  }

  private keepPlots(plots: Places, byPlayer: boolean): void {
    this.chosenPlots = plots;
    saveTotems(this.scene, plots, this.ground, byPlayer);
  }
}
