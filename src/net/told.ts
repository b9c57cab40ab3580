// What the game server last told of the player, for every screen to read, and the ways to ask it for more.
import { translate } from '../i18n/translate.ts';
import { failureText, messageOf } from './calls/failures.ts';
import { onPlayerChange, perPlayer } from './per-player.ts';
import type {
  Achievements,
  Inventory,
  ItemCounts,
  MissionProgress,
  PassRecord,
  PlayerSummary,
  RunRecord,
  RunSettlement,
  Shop,
  StonesReply,
  Talents,
  Welcome,
} from './types.ts';

export interface Told {
  /** The server has answered for this player. */
  online: boolean;
  me?: PlayerSummary;
  /** The run that the server has open. */
  run?: RunRecord;
  /** Runs whose page had closed or lost the server before they were counted. They are now, but the player has not read it. */
  lateRuns?: readonly RunSettlement[] | undefined;
  /** Held stops of the story, as the server keeps them. */
  journey?: readonly string[];
  achievements?: Achievements;
  talents?: Talents;
  missions?: MissionProgress;
  pass?: PassRecord;
  welcome?: Welcome;
  inventory?: Inventory;
  items?: ItemCounts;
  dust?: number;
  stones?: Omit<StonesReply, 'dust'>;
  shop?: Omit<Shop, 'dust'>;
}

const record = perPlayer((): Told => ({ online: false }));
const listeners = new Set<() => void>();

/** Another record as soon as somebody else plays. */
export const told = (): Readonly<Told> => record();

/** Called after every change; answers how to stop. */
export function onTold(listener: () => void): () => void {
  const mine = (): void => listener();
  listeners.add(mine);
  return () => void listeners.delete(mine);
}

export function keep(news: Partial<Told>): void {
  Object.assign(record(), news);
  tellScreens();
}

function tellScreens(): void {
  for (const listener of listeners) listener();
}
onPlayerChange(tellScreens);

/** `why` is for the player to read. */
export type Outcome<More extends object = object> = ({ ok: true } & More) | { ok: false; why: string };

/** Why there is no answer; nothing when there is one. */
export type Failure = Error | undefined;

/** How many changes the server has answered: what was asked for before the latest may lack it. */
const changes = perPlayer(() => ({ answered: 0 }));

async function upToDate<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const mine = changes();
  const { answered } = mine;
  const answer = await ask();
  return mine.answered === answered ? answer : upToDate(ask);
}

async function countChange<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const mine = changes();
  const answer = await ask();
  mine.answered += 1;
  return answer;
}

/** For questions, which may be asked again. `offline` is what the player reads without a connection. */
export const load = <Answer>(
  procedure: string,
  ask: () => Promise<Answer>,
  take: (answer: Answer) => void,
  offline?: string,
): Promise<Failure> => settle(procedure, () => upToDate(ask), take, offline);

/** For what the page tells the server by itself, and only once. */
export const report = <Answer>(
  procedure: string,
  ask: () => Promise<Answer>,
  take: (answer: Answer) => void,
): Promise<Failure> => settle(procedure, () => countChange(ask), take);

/** Never rejects: without an answer for this player everything stays as it was. */
async function settle<Answer>(
  procedure: string,
  ask: () => Promise<Answer>,
  take: (answer: Answer) => void,
  offline = 'The server cannot be reached.',
): Promise<Failure> {
  const mine = told();
  if (!mine.online) return new Error(offline);
  try {
    const answer = await ask();
    if (mine === told()) take(answer);
    return undefined;
  } catch (error) {
    console.warn(`[player] ${procedure} failed:`, messageOf(error));
    return error instanceof Error ? error : new Error(messageOf(error));
  }
}

/** A change that the player asked for. `offline` is what they read without a connection. */
export async function change<Answer, More extends object>(
  offline: string,
  ask: () => Promise<Answer>,
  take: (answer: Answer) => More | Promise<More>,
): Promise<Outcome<More>> {
  const mine = told();
  if (!mine.online) return { ok: false, why: translate(offline) };
  try {
    const answer = await countChange(ask);
    if (mine !== told()) return { ok: false, why: translate('Somebody else has signed in.') };
    return { ok: true, ...(await take(answer)) };
  } catch (error) {
    return { ok: false, why: failureText(error) };
  }
}
