// Who may act as whom: short-lived access tokens, signed, and refresh tokens that are traded for the next pair.
import { createHash, createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import type { Data } from './data.ts';
import { Refusal } from './refusal.ts';

const accessSeconds = 3600;

export interface Session {
  player: string;
  /** Hashes of the refresh tokens that can be traded now. */
  current: string[];
  /** Of the one that was traded last: its answer may have been lost on the way. */
  traded?: string;
}

export interface SignedIn {
  access_token: string;
  refresh_token: string;
  token_type: 'bearer';
  expires_in: number;
  /** Seconds. */
  expires_at: number;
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

export function userOf({ players }: Data, id: string): User {
  const player = players[id];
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

function signatureOf(data: Data, signed: string): string {
  return createHmac('sha256', data.secret).update(signed).digest('base64url');
}

/** The claims of a sound token whose session is still open. */
export function readAccess(data: Data, token: string): Claims {
  const [head = '', body = '', signature = ''] = token.split('.');
  if (!same(signature, signatureOf(data, `${head}.${body}`))) {
    throw new Refusal('invalid JWT: the signature is not ours', 403, 'bad_jwt');
  }
  const claims = JSON.parse(Buffer.from(body, 'base64url').toString()) as Claims;
  if (claims.exp * 1000 <= Date.now()) throw new Refusal('invalid JWT: token is expired', 403, 'bad_jwt');
  if (!data.sessions[claims.session_id]) {
    throw new Refusal('Session from session_id claim in JWT does not exist', 403, 'session_not_found');
  }
  return claims;
}

// Sessions

export function openSession(data: Data, player: string): SignedIn {
  const id = randomUUID();
  data.sessions[id] = { player, current: [] };
  return nextPair(data, id);
}

function nextPair(data: Data, id: string): SignedIn {
  const session = data.sessions[id]!;
  const refresh_token = `${id}.${randomBytes(32).toString('base64url')}`;
  session.current = [...session.current, hashOf(refresh_token)].slice(-4);
  const expires_at = Math.floor(Date.now() / 1000) + accessSeconds;
  const claims = { sub: session.player, session_id: id, exp: expires_at, role: 'authenticated' };
  const signed = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return {
    access_token: `${signed}.${signatureOf(data, signed)}`,
    refresh_token,
    token_type: 'bearer',
    expires_in: accessSeconds,
    expires_at,
    user: userOf(data, session.player),
  };
}

/** A token can be traded once, and again only as long as nobody has used what it was traded for. */
export function tradeRefresh(data: Data, token: string): SignedIn {
  const id = token.split('.')[0]!;
  const session = Object.hasOwn(data.sessions, id) ? data.sessions[id] : undefined;
  if (!session || !data.players[session.player]) {
    throw new Refusal('Invalid Refresh Token: Refresh Token Not Found', 400, 'refresh_token_not_found');
  }
  const hash = hashOf(token);
  if (session.current.some((known) => same(known, hash))) {
    session.traded = hash;
    session.current = [];
  } else if (session.traded === undefined || !same(session.traded, hash)) {
    throw new Refusal('Invalid Refresh Token: Already Used', 400, 'refresh_token_already_used');
  }
  return nextPair(data, id);
}

export function endSession(data: Data, token: string): void {
  delete data.sessions[readAccess(data, token).session_id];
}

// One-time tokens. They are used within seconds, so nobody keeps them.

const oneTimeMs = 300_000;

export interface OneTimeTokens {
  make(player: string): string;
  redeem(token: string): string;
}

export function makeOneTimeTokens(): OneTimeTokens {
  const open = new Map<string, { player: string; until: number }>();
  return {
    make: (player) => {
      for (const [hash, { until }] of open) if (until < Date.now()) open.delete(hash);
      const token = randomBytes(32).toString('hex');
      open.set(hashOf(token), { player, until: Date.now() + oneTimeMs });
      return token;
    },
    redeem: (token) => {
      const hash = hashOf(token);
      const known = open.get(hash);
      open.delete(hash);
      if (!known || known.until < Date.now()) {
        throw new Refusal('Email link is invalid or has expired', 403, 'otp_expired');
      }
      return known.player;
    },
  };
}
