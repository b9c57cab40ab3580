import type { TeamCard } from '../services.ts';

/** Somebody on the bench, and what it costs to stand them. */
export interface BenchOffer {
  teamId: string;
  name: string;
  bodyClass: TeamCard['bodyClass'];
  bodyShape: TeamCard['bodyShape'];
  parts: TeamCard['parts'];
  cost: number;
  ombrel: TeamCard;
}
