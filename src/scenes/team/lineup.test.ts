/*
 * Drives Lineup over fake storage, with gene reads that the test settles by hand, so that the time
 * between asking and answering can be looked at. Both grounds get a stored Watch first; `visit`
 * builds a page over that storage, and the test opens a ground, settles reads by index and
 * compares the Watch with what is stored. Stones come in through `keep`, apart from the reads. Two
 * visits share the storage but not the registry.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { playerChanged } from '../../net/per-player.ts';
import { useCreatureMixer } from '../../net/team/team-cards.ts';
import {
  registryTeam,
  storedHero,
  storedTeamIds,
  storeTeam,
  teamKey,
  teamTotems,
} from '../../net/team/teams.ts';
import type { Session } from '../../net/types.ts';
import { keep } from '../../net/told.ts';
import { Lineup } from './lineup.ts';
import { addToTeam, autofill, makeHero } from './model.ts';
import { Pool } from './pool.ts';

// Whatever genes are read, the creature comes out a mech, which counts as beast and as bug; the
// class filter at the end relies on that.
useCreatureMixer({ colorVariantFor: () => 0, readGenes: () => ({ class: 'Mech', parts: {} }) });

const session: Session = {
  mode: 'wallet',
  address: '0xab',
  ombrels: [{ id: 1 }, { id: 2 }],
  delegated: [{ id: 3 }],
};
const clearing = ['ombrel:1', 'watch:gale', 'ombrel:2'];
const coliseum = ['watch:crumb', 'ombrel:3'];

beforeEach(() => {
  fakeStorage();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  storeTeam(session, 'clearing', clearing, 'ombrel:1');
  storeTeam(session, 'coliseum', coliseum, null);
  playerChanged();
});

/** A page on which the chain answers when the test says so. */
function visit(who = session) {
  const values = new Map<string, unknown>([['session', who]]);
  const registry = { get: (key: string) => values.get(key), set: values.set.bind(values), remove: () => {} };
  const reads: { answer(): void; fail(): void }[] = [];
  const genesOf = (ids: readonly number[]) =>
    new Promise<Map<number, string>>((resolve, reject) => {
      // Pushed as soon as the genes are asked for, so `reads[0]` is there once `open` has been
      // called, and the index follows the order of asking.
      reads.push({
        answer: () => resolve(new Map(ids.map((id) => [id, '0x0']))),
        fail: () => reject(new Error('away')),
      });
    });
  const pool = new Pool(who, () => {}, genesOf);
  const lineup = new Lineup({ registry }, pool, 'clearing', () => {});
  return {
    scene: { registry },
    pool,
    lineup,
    reads,
    ids: () => lineup.watch.cards.map(({ id }) => id),
    // Saves too, by way of `setWatch`. The card must exist already: an `ombrel:` member has none
    // before its read.
    add: (id: string) => lineup.setWatch(addToTeam(lineup.watch, pool.byId(id)!.card!)),
  };
}

it('gives each ground its own Watch when the ground is switched while creatures are being read', async () => {
  const { lineup, reads, ids, add } = visit();
  const first = lineup.open('clearing');
  const second = lineup.open('coliseum');
  reads[1]!.answer();
  await second;
  // No longer the latest restore, so `open` stops before `seat`. Otherwise the Clearing's three
  // would replace the Coliseum's Watch and be saved as its own.
  reads[0]!.answer();
  await first;
  expect(ids()).toEqual(coliseum);
  add('watch:basker');
  expect(storedTeamIds(session, 'coliseum')).toEqual([...coliseum, 'watch:basker']);
  expect(storedTeamIds(session, 'clearing')).toEqual(clearing);
});

it('takes no change and saves nothing until the Watch has been read', async () => {
  const { lineup, reads, ids, add } = visit();
  const opened = lineup.open('clearing');
  // Both calls return early while `restoring` holds; let through, a nearly empty Watch would
  // overwrite the three stored ids.
  add('watch:basker');
  lineup.save();
  expect([storedTeamIds(session), lineup.sizeOn('clearing')]).toEqual([clearing, 3]);
  reads[0]!.answer();
  await opened;
  expect([ids(), lineup.watch.heroId]).toEqual([clearing, 'ombrel:1']);
});

it('keeps the places of those who could not be read, until they are given away', async () => {
  const { scene, pool, lineup, reads, add } = visit();
  const opened = lineup.open('clearing');
  reads[0]!.fail();
  await opened;
  add('watch:basker');
  expect(registryTeam(scene)?.map(({ id }) => id)).toEqual(['watch:gale', 'watch:basker']);
  expect([storedTeamIds(session), storedHero(session)]).toEqual([[...clearing, 'watch:basker'], 'ombrel:1']);

  lineup.setWatch(makeHero(lineup.watch, 'watch:basker'));
  expect(storedHero(session)).toBe('watch:basker');
  lineup.setWatch(
    autofill(
      lineup.watch,
      pool.entries.flatMap(({ card }) => card ?? []),
    ),
  );
  // Twelve cards leave one of the thirteen slots. It goes to the first of the absent, and ombrel:2
  // is given up.
  expect(storedTeamIds(session)).toHaveLength(13);
  expect(storedTeamIds(session).filter((id) => id.startsWith('ombrel'))).toEqual(['ombrel:1']);
});

it.each([
  ['drops one that has been sold', false, ['watch:gale']],
  ['keeps one that the sign-in could not look for, though it has been found since', true, clearing],
])('%s', async (_what, incomplete, kept) => {
  const { scene, lineup } = visit({ ...session, ombrels: [], incomplete });
  // The pool was built from the incomplete sign-in, and `seat` asks the pool, not the session that
  // the registry has now.
  if (incomplete) scene.registry.set('session', session);
  await lineup.open('clearing');
  lineup.save();
  expect(storedTeamIds(session)).toEqual(kept);
});

it('leaves the stored plots alone until the stones are known, and then takes a spent one out', async () => {
  const key = `${teamKey(session)}.totems`;
  localStorage.setItem(key, '[null,"c","a",null]');
  const { scene, lineup } = visit({ ...session, ombrels: [] });
  await lineup.open('clearing');
  lineup.followStones();
  expect(localStorage.getItem(key)).toBe('[null,"c","a",null]');

  const arrive = (energy: number): void => {
    const stones = ['a', 'b', 'c'].map((id) => ({
      id,
      seed: '7',
      rerolls: [],
      energy: id === 'a' ? energy : 10,
    }));
    keep({ stones: { cap: 24, maxEnergy: 10, stones } });
    lineup.followStones();
  };
  arrive(1);
  expect(teamTotems(scene)).toEqual([null, 'c', 'a', null]);
  arrive(0);
  // At energy 0, a leaves plot 2 and the change is written. c does not move up, and b, though
  // charged, is not put into the gap.
  expect([lineup.plots, localStorage.getItem(key)]).toEqual([
    [null, 'c', null, null],
    '[null,"c",null,null]',
  ]);
});

it('totems that were left at home stay there, on another ground and in a new visit, too', async () => {
  const stones = ['a', 'b'].map((id) => ({ id, seed: '7', rerolls: [], energy: 10 }));
  keep({ stones: { cap: 24, maxEnergy: 10, stones } });
  // With no ombrels in the pool neither ground has anything to read, so `open` ends without an
  // answer from the test.
  const { lineup } = visit({ ...session, ombrels: [], delegated: [] });
  await lineup.open('clearing');
  // Nothing is stored yet, so the stones are laid out in order. Four empty plots that the player
  // saved must not be mistaken for this.
  expect(lineup.plots).toEqual(['a', 'b', null, null]);
  lineup.setPlots([null, null, null, null]);
  await lineup.open('coliseum');
  expect(lineup.plots).toEqual(['a', 'b', null, null]);
  await lineup.open('clearing');
  expect(lineup.plots).toEqual([null, null, null, null]);

  const { scene } = visit({ ...session, ombrels: [], delegated: [] });
  expect(teamTotems(scene)).toEqual([null, null, null, null]);
});

it('filters by owner and by class, the unread belonging to none, and reads each creature once', async () => {
  const { pool, reads } = visit();
  const ids = (...filters: Parameters<Pool['filtered']>) => pool.filtered(...filters).map(({ id }) => id);
  expect([ids('nft', 'all'), ids('nft', 'bug')]).toEqual([['ombrel:1', 'ombrel:2', 'ombrel:3'], []]);
  // The second call overlaps the first, and one answer has to settle both.
  const both = Promise.all([pool.read(pool.entries), pool.read(pool.entries.slice(0, 2))]);
  reads[0]!.answer();
  await both;
  expect([reads.length, ids('all', 'bug').length, ids('free', 'bug').length]).toEqual([1, 5, 2]);
  expect(pool.byId('ombrel:3')?.card?.delegated).toBe(true);
});
