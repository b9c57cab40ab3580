// Where the game begins, and who may not come in.
import { server } from '../../net/calls/server.ts';
import type { Standing } from '../../net/types.ts';
import { pause } from '../../net/waiting.ts';
import { SCENE_ALIASES, type OpenKey } from '../routes.ts';

export const STANDING_WAIT_MS = 4000;

const practiceGrounds = ['Arena', 'Coliseum', 'Grove'];
const storyGrounds = ['Stop', 'Summit', 'Earth'];

export interface Launch {
  scene: OpenKey;
  data: { practice?: true; stop?: string };
  /** Nobody asked for a scene: the player presses PLAY first. */
  plain: boolean;
  film: boolean;
}

export interface Visitor {
  /** The device remembers who played last. */
  known: boolean;
  /** An account sign-in has led back to the page and is to be finished at the gate. */
  returning: boolean;
}

export function chooseLaunch(query: URLSearchParams, { known, returning }: Visitor): Launch {
  const asked = query.get('scene') ?? '';
  const scene = SCENE_ALIASES.get(asked) ?? (known && !returning ? 'Home' : 'Menu');
  const stop = query.get('stop');
  const data: Launch['data'] = {};
  if (practiceGrounds.includes(scene) && query.has('practice')) data.practice = true;
  if (storyGrounds.includes(scene) && stop) data.stop = stop;
  const plain = asked === '';
  return { scene, data, plain, film: plain && !returning && !query.has('nointro') };
}

// The player's standing

export interface ClosedStart {
  why: 'banned' | 'maintenance';
  standing?: Standing;
}

/** The server's word for an open game. */
export const isOpen = ({ maintenance }: Standing): boolean => maintenance === true;

export function closedFor(standing: Standing): ClosedStart | undefined {
  if (standing.banned === true) return { why: 'banned', standing };
  return isOpen(standing) ? undefined : { why: 'maintenance', standing };
}

/** Why this player may not come in. A server that does not answer keeps nobody out. */
export const askWhyClosed = (): Promise<ClosedStart | undefined> =>
  server.standingGet().then(closedFor, () => undefined);

/** Nobody is kept waiting for that answer any longer. */
export const endOfPatience = (): Promise<undefined> => pause(STANDING_WAIT_MS).then(() => undefined);
