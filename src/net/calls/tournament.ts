// The tournaments' calls: actions of one address of the HTTP API.
import { callApi } from './transport.ts';

/** `Tournament` is as much of the tournament as the caller reads. */
export async function getTournament<Tournament>(id: string): Promise<{ tournament: Tournament }> {
  const query = new URLSearchParams({ action: 'get', id });
  return (await callApi(`tournament?${query.toString()}`)) as { tournament: Tournament };
}
