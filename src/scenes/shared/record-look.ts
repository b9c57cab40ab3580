// How a creature looks that the server or another village has described.
import type { HeroRecord } from '../../net/types.ts';
import type { LookSource } from '../../ombrel/creatures/figures.ts';
import { ombrelSource } from '../../ombrel/creatures/looks.ts';
import { creatureBody } from '../../td/content/creature.ts';

export const recordLook = (record: HeroRecord): LookSource =>
  ombrelSource({ ...record, ...creatureBody(record) });
