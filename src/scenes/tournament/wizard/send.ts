// Sending what the wizard holds. The prize leaves the purse at once, so one form never founds two tournaments.
import { isNetworkError } from '../../../net/calls/failures.ts';
import { server } from '../../../net/calls/server.ts';
import { place } from '../../../net/orders.ts';
import { playerStore } from '../../../net/player-store.ts';
import { startOf, type Form } from './form.ts';

export async function sendForm(form: Form): Promise<{ id: string; code?: string }> {
  try {
    return await place({
      name: 'found a tournament',
      shown: {},
      ask: () => server.createTournament({ ...form.draft, starts_at: new Date(startOf(form)).toISOString() }),
      read: () => findStanding(form),
      outcome: (_, { standing }) => standing,
    });
  } catch (error) {
    form.unanswered = isNetworkError(error);
    throw error;
  }
}

/** The tournament that was founded although nobody answered. */
async function findStanding(form: Form) {
  const { tournaments } = await server.listTournaments();
  const found = tournaments.find(
    ({ creator, name, starts_at, status }) =>
      creator === playerStore.myId &&
      status === 'open' &&
      name === form.draft.name.trim() &&
      Date.parse(starts_at) === startOf(form),
  );
  return { standing: found && (await server.getTournament(found.id)).tournament };
}
