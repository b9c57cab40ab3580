/*
 * Checks that `registeredParty` keeps everybody who was registered, captain first. With a hero the
 * captain leads and two sit on the bench; on a heroless ground all three do.
 */
import { expect, it, vi } from 'vitest';
import { useCreatureMixer, watchMemberCards } from '../../../net/team/team-cards.ts';
import { registeredParty } from './party.ts';

vi.mock('../services.ts', () => ({ battleServices: {} }));

useCreatureMixer({ colorVariantFor: () => 0, readGenes: () => ({ class: 'Beast', parts: {} }) });

it('a tournament game is played with the team that was registered, on both grounds', () => {
  const [brisket, fernanda, gale] = watchMemberCards();
  // The team is listed in another order than the Watch's, so a bench sorted by the Watch would
  // fail.
  const record = { ...brisket!, vouched: true, team: [gale!, fernanda!] };
  const ids = (heroless: boolean) => {
    const { hero, bench } = registeredParty(record, heroless);
    return [hero?.id, ...bench.map(({ id }) => id)];
  };
  expect(ids(false)).toEqual([brisket!.id, gale!.id, fernanda!.id]);
  expect(ids(true)).toEqual([undefined, brisket!.id, gale!.id, fernanda!.id]);
});
