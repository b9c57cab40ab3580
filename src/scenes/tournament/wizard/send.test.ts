/*
 * Loses the first answer of `createTournament` and follows `sendForm` through both ways this can
 * end. If the listed tournament is the player's own, one call is enough and its id comes back; if
 * it is somebody else's, the error surfaces and a second send founds it.
 */
import { expect, it, vi } from 'vitest';
import { freshForm } from './form.ts';
import { sendForm } from './send.ts';

/**
 * Hoisted because `vi.mock` runs before the imports, so its factory could not reach an ordinary
 * constant.
 */
const server = vi.hoisted(() => ({
  createTournament: vi.fn(),
  listTournaments: vi.fn(),
  getTournament: vi.fn(),
  epochClose: async () => null,
}));
vi.mock('../../../net/calls/server.ts', () => ({ server }));
vi.mock('../../../net/player-store.ts', () => ({ playerStore: { myId: 'me' } }));

it.each([
  ['got through', 'me', ['first']],
  ['never arrived', 'somebody else', ['fetch failed', 'second']],
])('a lost answer to a form that %s: the prize is put up once', async (_, creator, outcomes) => {
  const form = freshForm();
  // The spaces around the name check that the search compares the trimmed one.
  form.draft.name = ' The Turnip Cup ';
  server.createTournament
    .mockReset()
    .mockRejectedValueOnce(new TypeError('fetch failed'))
    .mockResolvedValue({ id: 'second' });
  const starts_at = new Date(form.when).toISOString();
  const standing = { id: 'first', creator, name: 'The Turnip Cup', starts_at, status: 'open' };
  server.listTournaments.mockResolvedValue({ tournaments: [standing] });
  server.getTournament.mockResolvedValue({ tournament: standing });

  for (const outcome of outcomes) {
    const sent = sendForm(form).then(
      ({ id }) => id,
      ({ message }: Error) => message,
    );
    expect(await sent).toBe(outcome);
  }
  expect(server.createTournament).toHaveBeenCalledTimes(outcomes.length);
});
