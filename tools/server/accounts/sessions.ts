// Who may act as whom: short-lived access tokens (JWT), and refresh tokens that are traded for the next pair.
import { createHash, createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import { Refusal } from '../refusal.ts';
import type { TableShape } from '../store/table.ts';
import type { World } from '../world.ts';

const accessSeconds = 3600;

export interface Session {
  id: string;
  player: string;
  /** Hashes of the refresh tokens that can be traded now. */
  current: string[];
  /** Of the one that was traded last: its answer may have been lost on the way. */
  traded?: string;
  /** How often that has happened. A token tells it, too, and tells more after an older copy of the villages was put back. */
  trades?: number;
}

export const sessionsTable: TableShape<Session> = { name: 'sessions' };

/** Keys that the server makes for itself. */
export const secretsTable: TableShape<{ id: string; key: string }> = { name: 'secrets' };

export interface SignedIn {
  access_token: string;
  refresh_token: string;
  token_type: 'bearer';
  /** Seconds. The page adds them to its own clock, which need not be right. */
  expires_in: number;
  user: User;
}

interface User {
  id: string;
  aud: 'authenticated';
  role: 'authenticated';
  is_anonymous: boolean;
  app_metadata: object;
  user_metadata: object;
  created_at: string;
}

interface Claims {
  sub: string;
  session_id: string;
  /** Seconds. */
  exp: number;
}

const hashOf = (token: string): string => createHash('sha256').update(token).digest('hex');

/** Takes the same time wherever two texts differ. */
const same = (a: string, b: string): boolean =>
  timingSafeEqual(Buffer.from(hashOf(a)), Buffer.from(hashOf(b)));

const encode = (value: object): string => Buffer.from(JSON.stringify(value)).toString('base64url');

export function userOf(world: World, id: string): User {
  const player = world.players.get(id);
  if (!player) throw new Refusal('User from sub claim in JWT does not exist', 403, 'user_not_found');
  return {
    id,
    aud: 'authenticated',
    role: 'authenticated',
    is_anonymous: player.wallet === undefined && player.subject === undefined,
    app_metadata: {},
    user_metadata: {},
    created_at: player.createdAt,
  };
}

// Access tokens

function signatureOf({ secrets }: World, signed: string): string {
  const { key } =
    secrets.get('access') ?? secrets.put({ id: 'access', key: randomBytes(32).toString('hex') });
  return createHmac('sha256', key).update(signed).digest('base64url');
}

/** The claims of a sound token whose session is still open. */
export function readAccess(world: World, token: string): Claims {
  const [head = '', body = '', signature = ''] = token.split('.');
  if (!same(signature, signatureOf(world, `${head}.${body}`))) {
    throw new Refusal('invalid JWT: the signature is not ours', 403, 'bad_jwt');
  }
  const claims = JSON.parse(Buffer.from(body, 'base64url').toString()) as Claims;
  if (claims.exp * 1000 <= Date.now()) throw new Refusal('invalid JWT: token is expired', 403, 'bad_jwt');
  if (!world.sessions.get(claims.session_id)) {
    throw new Refusal('Session from session_id claim in JWT does not exist', 403, 'session_not_found');
  }
  return claims;
}

// Sessions

export function openSession(world: World, player: string): SignedIn {
  return nextPair(world, world.sessions.put({ id: randomUUID(), player, current: [] }));
}

function nextPair(world: World, session: Session): SignedIn {
  const { id, trades = 0 } = session;
  const unsigned = `${id}.${trades}.${randomBytes(32).toString('base64url')}`;
  const refresh_token = `${unsigned}.${signatureOf(world, unsigned)}`;
  session.current = [...session.current, hashOf(refresh_token)].slice(-4);
  const exp = Math.floor(Date.now() / 1000) + accessSeconds;
  const claims = { sub: session.player, session_id: id, exp, role: 'authenticated' };
  const signed = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return {
    access_token: `${signed}.${signatureOf(world, signed)}`,
    refresh_token,
    token_type: 'bearer',
    expires_in: accessSeconds,
    user: userOf(world, session.player),
  };
}

/** The trades before a refresh token; none when it is not ours, or is from before they were counted. */
function tradesBefore(world: World, token: string): number {
  const [id = '', trades = '', random = '', signature = ''] = token.split('.');
  return same(signature, signatureOf(world, `${id}.${trades}.${random}`)) ? Number(trades) : 0;
}

/**
 * A token can be traded once, and again only as long as nobody has used what it was traded for. One from a time that an
 * older copy of the villages knows nothing of is good: a guest has no other key.
 */
export function tradeRefresh(world: World, token: string): SignedIn {
  const session = world.sessions.get(token.split('.')[0]!);
  if (!session) {
    throw new Refusal('Invalid Refresh Token: Refresh Token Not Found', 400, 'refresh_token_not_found');
  }
  const hash = hashOf(token);
  const { trades = 0 } = session;
  const told = tradesBefore(world, token);
  if (told > trades || session.current.some((known) => same(known, hash))) {
    session.traded = hash;
    // Never fewer than before: a token that an earlier version gave out meanwhile tells of none.
    session.trades = Math.max(told, trades) + 1;
    session.current = [];
  } else if (session.traded === undefined || !same(session.traded, hash)) {
    throw new Refusal('Invalid Refresh Token: Already Used', 400, 'refresh_token_already_used');
  }
  return nextPair(world, session);
}

export function endSession(world: World, token: string): void {
  world.sessions.remove(readAccess(world, token).session_id);
}
