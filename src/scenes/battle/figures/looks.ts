// Which figure shows a creature that the player has not stood: the look that its village is known to have for it, or
// one mixed from its parts.
import { bodyFromGenes } from '../../../net/team/team-cards.ts';
import type { HeroRecord } from '../../../net/types.ts';
import type { LookSource } from '../../../ombrel/creatures/figures.ts';
import { lookSignature } from '../../../ombrel/creatures/looks.ts';
import { creatureBody, rosterKey, type Build, type Slot } from '../../../td/content/creature.ts';
import type { Board, Tower } from '../../../td/state/records.ts';
import { recordLook } from '../../shared/record-look.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { BattleUnit } from '../units.ts';

export interface FigureLook {
  source: LookSource;
  /** Parts that had grown before the fight. */
  evolved: readonly string[];
}

interface KnownLooks {
  hero: HeroRecord[];
  watch: readonly HeroRecord[];
}

export class Looks implements BattleUnit {
  private readonly known = new Map<number, KnownLooks>();
  /** By "<board>:<creature id>": twins keep the look that they were given. */
  private readonly given = new Map<string, HeroRecord>();

  constructor(private readonly battle: Pick<BattleScene, 'heroless'>) {}

  destroy(): void {}

  /** A village's creatures as its records describe them, the hero first. */
  know(board: number, looks: readonly HeroRecord[]): void {
    const heroes = this.battle.heroless ? 0 : 1;
    this.known.set(board, { hero: looks.slice(0, heroes), watch: looks.slice(heroes) });
  }

  heroLook(board: number, hero: Build): FigureLook {
    return figureLook(this.lookFor(board, hero, 'hero') ?? hero);
  }

  towerLook({ id: board, towers }: Board, tower: Tower): FigureLook {
    const keyOf = ({ id }: Tower): string => `${board}:${id}`;
    let look = this.given.get(keyOf(tower));
    if (!look || !isTwin(look, tower)) {
      const twins = this.known.get(board)?.watch.filter((one) => isTwin(one, tower)) ?? [];
      const taken = towers.map((other) => this.given.get(keyOf(other)));
      look = twins.find((one) => !taken.includes(one)) ?? this.lookFor(board, tower, 'watch');
      if (look) this.given.set(keyOf(tower), look);
    }
    return figureLook(look ?? (tower as Build));
  }

  private lookFor(board: number, creature: Build, role: keyof KnownLooks): HeroRecord | undefined {
    const other = this.known.get(1 - board);
    const alike = (look: HeroRecord): boolean =>
      lookSignature(creatureBody(look)) === lookSignature(creature);
    const among = (looks: readonly HeroRecord[] = []) =>
      looks.find((look) => isTwin(look, creature)) ?? looks.find(alike);
    return among(this.known.get(board)?.[role]) ?? among(other && [...other.hero, ...other.watch]);
  }
}

function isTwin(look: HeroRecord, creature: Build): boolean {
  const key = rosterKey(creature);
  return key !== '' && key === rosterKey(creatureBody(look));
}

const figureLook = (look: HeroRecord): FigureLook => ({
  source: recordLook(look),
  evolved: lookEvolved(look),
});

export function lookEvolved({ genes }: HeroRecord): readonly Slot[] {
  try {
    return genes ? bodyFromGenes(genes).evolved : [];
  } catch {
    return [];
  }
}
