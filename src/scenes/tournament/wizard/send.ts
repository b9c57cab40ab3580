// Sending what the wizard holds. The prize leaves the purse at once, so one form never founds two tournaments.
import { isNetworkError } from '../../../net/calls/failures.ts';
import { server } from '../../../net/calls/server.ts';
import { playerStore } from '../../../net/player-store.ts';
import { startOf, type Form } from './form.ts';

export async function sendForm(form: Form): Promise<{ id: string; code?: string }> {
  const standing = form.unanswered && (await findStanding(form));
  if (standing) return (await server.getTournament(standing.id)).tournament;
  try {
    return await server.createTournament({
      ...form.draft,
      starts_at: new Date(startOf(form)).toISOString(),
    });
  } catch (error) {
    form.unanswered = isNetworkError(error);
    throw error;
  }
}

/** The tournament that was founded although nobody answered. */
async function findStanding(form: Form) {
  const { tournaments } = await server.listTournaments();
  return tournaments.find(
    ({ creator, name, starts_at, status }) =>
      creator === playerStore.myId &&
      status === 'open' &&
      name === form.draft.name.trim() &&
      Date.parse(starts_at) === startOf(form),
  );
}
