// The hosted backend as its own client speaks to it: accounts, procedures, the table and the files of replays.
import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { endSession, openSession, readAccess, tradeRefresh, userOf, type SignedIn } from './accounts.ts';
import { answerCall } from './calls.ts';
import { freshPlayer, type Player } from './data.ts';
import { bearerOf, readJson, sendJson } from './http.ts';
import { readText } from './inputs.ts';
import { Refusal } from './refusal.ts';
import type { World } from './world.ts';

/** Nobody without a token, or with the page's key, which says nothing about who asks. */
export function whoAsks({ data }: World, request: IncomingMessage, key: string): Player | undefined {
  // The result is also undefined when the token can be read but its village is no longer in
  // `data.players`. An error from `readAccess` goes on to the caller.
  const token = bearerOf(request);
  return token === undefined || token === key ? undefined : data.players[readAccess(data, token).sub];
}

// Accounts

async function account(world: World, url: URL, request: IncomingMessage): Promise<SignedIn | object | null> {
  const { data, oneTime } = world;
  // Method and last part of the path make one key: a POST to `/auth/v1/signup` becomes `POST
  // signup`. The query is not part of it.
  const call = `${request.method} ${url.pathname.replace('/auth/v1/', '')}`;
  const token = (): string => bearerOf(request) ?? '';
  switch (call) {
    case 'POST signup': {
      const player = freshPlayer(randomUUID(), new Date());
      // The player is stored under the id that the session is opened for, as `whoAsks` later looks
      // the player up by the id in the token.
      data.players[player.id] = player;
      return openSession(data, player.id);
    }
    case 'POST token': {
      // Any other grant leaves the switch and ends in the 404 below.
      if (url.searchParams.get('grant_type') !== 'refresh_token') break;
      return tradeRefresh(data, readText((await readJson(request)).refresh_token, 300));
    }
    case 'POST verify':
      return openSession(data, oneTime.redeem(readText((await readJson(request)).token_hash, 300)));
    case 'GET user':
      return userOf(data, readAccess(data, token()).sub);
    case 'POST logout':
      endSession(data, token());
      // Null tells `answerAccount` to send a 204 without a body.
      return null;
  }
  throw new Refusal('this server signs nobody in that way', 404, 'not_found');
}

export async function answerAccount(
  world: World,
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  try {
    // The `await` has to stay inside the `try`, or a refusal from `account` would get past the
    // `catch`.
    const answer = await account(world, url, request);
    if (answer) sendJson(response, answer);
    else response.writeHead(204).end();
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    // Here the body's `code` is the HTTP status, and the refusal's own code goes out as
    // `error_code`: an unknown way to sign in gives `code` 404 and `error_code` `not_found`.
    const { message: msg, status: code, code: error_code } = error;
    sendJson(response, { code, error_code, msg }, code);
  }
}

// Procedures and the one table

async function rest(world: World, url: URL, request: IncomingMessage, key: string): Promise<unknown> {
  // `/rest/v1/rpc/abc` gives `rpc` and `abc`.
  const [what = '', name = ''] = url.pathname.replace('/rest/v1/', '').split('/');
  if (what === 'rpc' && request.method === 'POST') {
    const args = await readJson(request);
    // Who asks is handed over as a function, so that `answerCall` can decide whether a bad token
    // matters for this call.
    return answerCall(world, () => whoAsks(world, request, key), 'procedure', name, args);
  }
  if (what === 'replays' && request.method === 'GET') {
    const columns = (url.searchParams.get('select') ?? '').split(',');
    // Two filters are understood: `eq.a` gives the id a, and `in.("a","b")` gives a and b once the
    // quotes are gone.
    const wanted = /^(?:in\.\((.*)\)|eq\.(.*))$/.exec(url.searchParams.get('match_id') ?? '');
    const ids = (wanted?.[1] ?? wanted?.[2] ?? '').replaceAll('"', '').split(',');
    // Rows come in their stored order, not in the order of the ids asked for. An id without a row
    // adds nothing, and an unknown column is left out.
    return world.data.replayRows
      .filter((row) => ids.includes(row.match_id))
      .map((row) => Object.fromEntries(Object.entries(row).filter(([column]) => columns.includes(column))));
  }
  throw new Refusal(`this server has no ${what}`, 404, 'not_found');
}

export async function answerRest(
  world: World,
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
  key: string,
): Promise<void> {
  try {
    sendJson(response, await rest(world, url, request, key));
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    const { message, status, code } = error;
    // Unlike in `answerAccount`, `code` in this body is the refusal's own code, and the status is
    // sent just as the HTTP status.
    sendJson(response, { code, message, details: null, hint: null }, status);
  }
}

// Files

export function sendFile({ replays }: World, url: URL, response: ServerResponse): void {
  // The first part after `object/` is the bucket, and all the rest, slashes included, is the path.
  // An address of another shape leaves `bucket` undefined and ends in the 404.
  const [, bucket, path = ''] = /^\/storage\/v1\/object\/([^/]+)\/(.+)$/.exec(url.pathname) ?? [];
  const file = bucket === 'replays' ? replays.read(path) : undefined;
  if (!file) {
    sendJson(response, { statusCode: '404', error: 'not_found', message: 'Object not found' }, 404);
    return;
  }
  response.writeHead(200, { 'Content-Type': 'application/octet-stream', 'Content-Length': file.length });
  response.end(file);
}
