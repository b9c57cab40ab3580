import { expect, it, vi } from 'vitest';
import { freshForm } from './form.ts';
import { sendForm } from './send.ts';

const server = vi.hoisted(() => ({
  createTournament: vi.fn(),
  listTournaments: vi.fn(),
  getTournament: vi.fn(),
}));
vi.mock('../../../net/calls/server.ts', () => ({ server }));
vi.mock('../../../net/player-store.ts', () => ({ playerStore: { myId: 'me' } }));

it.each([
  ['got through', 'me', 1, 'first'],
  ['never arrived', 'somebody else', 2, 'second'],
])('a lost answer to a form that %s: the prize is put up once', async (_, creator, times, id) => {
  const form = freshForm();
  form.draft.name = ' The Turnip Cup ';
  server.createTournament
    .mockReset()
    .mockRejectedValueOnce(new TypeError('fetch failed'))
    .mockResolvedValue({ id: 'second' });
  const starts_at = new Date(form.when).toISOString();
  const standing = { id: 'first', creator, name: 'The Turnip Cup', starts_at, status: 'open' };
  server.listTournaments.mockResolvedValue({ tournaments: [standing] });
  server.getTournament.mockResolvedValue({ tournament: standing });

  await expect(sendForm(form)).rejects.toThrow('fetch failed');
  expect(await sendForm(form)).toMatchObject({ id });
  expect(server.createTournament).toHaveBeenCalledTimes(times);
});
