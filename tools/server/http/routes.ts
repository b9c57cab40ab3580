// Every address that the game server answers, and what becomes of a request that fails.
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Fields } from '../../../src/td/untrusted.ts';
import { signedIn } from '../calls/answer.ts';
import { answerCall, isLarge } from '../calls/calls.ts';
import { chainRoute } from '../chain/rpc.ts';
import { Refusal } from '../refusal.ts';
import { forKeeper } from '../store/database.ts';
import { walletScriptRoute } from '../wallet/script.ts';
import { transact, type World } from '../world.ts';
import { backendRoutes } from './backend-routes.ts';
import { largeBytes, readFields } from './body.ts';
import { json, type Asked, type Reply, type Route } from './http.ts';

/** The site's HTTP API. Calls that share an address differ by the query's `action`, which is part of their name. */
async function api({ world, url, request, caught: [path = ''], token }: Asked): Promise<Reply> {
  // `action` is taken out because it belongs to the name: `/api/x?action=y&z=1` calls `x?action=y`
  // with `{ z: '1' }`. A POST takes its arguments from the body alone.
  const { action, ...query } = Object.fromEntries(url.searchParams);
  const name = action === undefined ? path : `${path}?action=${action}`;
  if (request.method === 'GET') return json(await answerCall(world, token, 'get', name, query));
  const answerPost = async (body: Fields): Promise<Reply> =>
    json(await answerCall(world, token, 'post', name, body));
  if (!isLarge(name)) return answerPost(await readFields(request));
  // Nobody else's is read.
  const player = transact(world, () => signedIn(world, token));
  // The player is passed on so that `makeRoom` can tell apart those who share an address. The body
  // is complete before `places.take` is given the work, so a slow line is not waited for in there.
  const body = await readFields(request, largeBytes, player);
  return world.places.take(player, () => answerPost(body));
}

/** The first that fits answers. */
const routes: readonly Route[] = [
  { path: /^\/sign-in$/, answer: (asked) => asked.world.signIn.answer(asked) },
  { path: /^\/api\/(.*)$/, answer: api },
  chainRoute,
  walletScriptRoute,
  ...backendRoutes,
];

export function answerRequest(
  world: World,
  key: string,
  request: IncomingMessage,
  response: ServerResponse,
  next: () => void,
): void {
  // `request.url` is usually a bare path, which needs some base to be parsed; only the path and
  // the query are used afterwards. What cannot be parsed gives null and goes to `next`.
  const url = URL.parse(request.url ?? '/', 'http://here');
  const route = url && routes.find(({ path }) => path.test(url.pathname));
  if (!url || !route) return next();
  // `exec` finds again what `test` found only while no pattern has the `g` flag, which would make
  // it start behind the first match. The slice drops the whole match and keeps the groups.
  const caught = route.path.exec(url.pathname)!.slice(1);
  // Without a session the page sends its key, which says nothing about who asks.
  const bearer = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
  const token = bearer === key ? undefined : bearer;
  void replyOf(route, { world, url, request, caught, token }).then(({ status = 200, headers, body }) => {
    // The route's headers come second, so a route can replace `no-store` with a caching rule of
    // its own.
    response.writeHead(status, { 'Cache-Control': 'no-store', ...headers }).end(body);
  });
}

async function replyOf(route: Route, asked: Asked): Promise<Reply> {
  try {
    // Without `await` a rejected answer would leave this function before the catch could turn it
    // into a reply.
    return await route.answer(asked);
  } catch (error) {
    // A Refusal keeps its own status and words; anything else that is thrown becomes a 500.
    const refusal = error instanceof Refusal ? error : stumbled(asked, error);
    return json(route.refusal?.(refusal) ?? { error: refusal.message }, refusal.status);
  }
}

function stumbled({ request, url }: Asked, error: unknown): Refusal {
  // A request that ended before all of it had come, because the client left or `makeRoom`
  // destroyed it, is no failure of the server and is not logged.
  const isCutOff = request.destroyed && !request.complete;
  if (!isCutOff) console.error(`[server] ${request.method} ${url.pathname} failed:`, forKeeper(error));
  return new Refusal('the server stumbled, and nothing has changed', 500);
}
