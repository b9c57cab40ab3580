// The hosted backend as its own client speaks to it: accounts, procedures, the table of replays, and files.
import * as v from 'valibot';
import { endSession, openSession, readAccess, tradeRefresh, userOf } from '../accounts/sessions.ts';
import { answerCall } from '../calls/calls.ts';
import { parse, text } from '../calls/schemas.ts';
import { addPlayer } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import { transact } from '../world.ts';
import { readFields } from './body.ts';
import { json, type Asked, type Reply, type Route } from './http.ts';

// Accounts

const refreshBody = v.object({ refresh_token: v.string() });
const verifyBody = v.object({ token_hash: text(300) });

/**
 * The body is awaited before the transaction begins, since the callback of `transact` runs through
 * without waiting for anything. `token` falls back to an empty text, so that the session functions
 * are handed a string even when nobody is signed in.
 */
async function account({ world, url, request, caught: [name], token = '' }: Asked): Promise<Reply> {
  const body = await readFields(request);
  return transact(world, (moment) => {
    // Method and path are matched together: a POST to `/backend/auth/v1/token` becomes `POST
    // token`, while a GET of the same address fits no case and ends in the 404 below.
    switch (`${request.method} ${name}`) {
      case 'POST signup':
        return json(openSession(world, addPlayer(moment).id));
      case 'POST token':
        // Leaves the switch, not the function, so any other grant type reaches the refusal at the
        // end.
        if (url.searchParams.get('grant_type') !== 'refresh_token') break;
        return json(tradeRefresh(world, parse(refreshBody, body).refresh_token));
      case 'POST verify': {
        const player = world.oneTimeTokens.take(parse(verifyBody, body).token_hash);
        if (!player) throw new Refusal('Email link is invalid or has expired', 403, 'otp_expired');
        return json(openSession(world, player));
      }
      case 'GET user':
        return json(userOf(world, readAccess(world, token).sub));
      case 'POST logout':
        endSession(world, token);
        return { status: 204 };
    }
    throw new Refusal('this server signs nobody in that way', 404, 'not_found');
  });
}

// Procedures and the one table

async function procedure({ world, request, caught: [name = ''], token }: Asked): Promise<Reply> {
  return json(await answerCall(world, token, 'procedure', name, await readFields(request)));
}

function replayRows({ world, url }: Asked): Reply {
  const columns = (url.searchParams.get('select') ?? '').split(',');
  // The filter comes as `in.("a","b")`, which fills the first group, or as `eq.a`, which fills the
  // second.
  const wanted = /^(?:in\.\((.*)\)|eq\.(.*))$/.exec(url.searchParams.get('match_id') ?? '');
  // Without quotes and split at the commas, `"a","b"` becomes the ids a and b. A missing filter
  // leaves one empty id to look up.
  const ids = (wanted?.[1] ?? wanted?.[2] ?? '').replaceAll('"', '').split(',');
  const kept = transact(world, () => ids.flatMap((id) => world.matchReplays.where('match_id = ?', id)));
  // The stored names are turned into those that the client selects by; the row's own id is handed
  // out as `path`.
  const rows = kept.map(({ id, match, player }) => ({ match_id: match, player_id: player, path: id }));
  // `select=match_id,path` leaves `player_id` out, and a column that the rows do not have is
  // passed over in silence.
  return json(
    rows.map((row) => Object.fromEntries(Object.entries(row).filter(([key]) => columns.includes(key)))),
  );
}

/**
 * Shared by the procedures and the table, so that both fail in the same shape.
 */
const restRefusal = ({ code, message }: Refusal) => ({ code, message, details: null, hint: null });

// Files

function file({ world, caught: [bucket = '', path = ''] }: Asked): Reply {
  const found = world.files.read(bucket, path);
  if (!found) throw new Refusal('Object not found', 404, 'not_found');
  // With `nosniff` a browser keeps to the stored type and does not guess another one from the
  // bytes.
  return { headers: { 'Content-Type': found.type, 'X-Content-Type-Options': 'nosniff' }, body: found.bytes };
}

/**
 * The first pattern that fits answers, so the last one, which takes whatever else begins with
 * `/backend/`, has to stay last.
 */
export const backendRoutes: readonly Route[] = [
  {
    path: /^\/backend\/auth\/v1\/(.*)$/,
    answer: account,
    // Here `code` is the number of the status and the refusal's own code moves to `error_code`.
    refusal: ({ status, code, message }) => ({ code: status, error_code: code, msg: message }),
  },
  { path: /^\/backend\/rest\/v1\/rpc\/(.*)$/, answer: procedure, refusal: restRefusal },
  { path: /^\/backend\/rest\/v1\/replays$/, answer: replayRows, refusal: restRefusal },
  {
    path: /^\/backend\/storage\/v1\/object\/(?:public\/)?([^/]+)\/(.+)$/,
    answer: file,
    // This client is sent the status as text: 404 becomes `"404"`.
    refusal: ({ status, code, message }) => ({ statusCode: String(status), error: code, message }),
  },
  { path: /^\/backend\//, answer: () => json({ message: 'this server has nothing there' }, 404) },
];
