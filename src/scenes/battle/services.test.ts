/*
 * Checks that battleServices takes up a newly saved team and hero on each load, not those of the
 * fight before.
 */
import { expect, it, vi } from 'vitest';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { newRegistry } from '../../net/identity/session.ts';
import { useCreatureMixer, watchMemberCards } from '../../net/team/team-cards.ts';
import { saveTeam } from '../../net/team/teams.ts';
import { battleServices } from './services.ts';

useCreatureMixer({ colorVariantFor: () => 0, readGenes: () => ({ class: 'Beast', parts: {} }) });

it('each fight takes along what was chosen last', async () => {
  fakeStorage();
  const [first, second] = watchMemberCards();
  // The second round is the real test: choices kept from the first would still name the first
  // creature.
  for (const chosen of [first!, second!]) {
    saveTeam(newRegistry(), [chosen], chosen.id);
    expect(await battleServices.loadTeam('clearing')).toMatchObject([{ id: chosen.id }]);
    expect(battleServices.chosenHero()).toBe(chosen.id);
  }
  vi.unstubAllGlobals();
});
