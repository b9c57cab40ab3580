// A server of its own process is killed again and again in the middle of settlements and purchases.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { setTimeout } from 'node:timers/promises';
import { expect, onTestFinished, test } from 'vitest';
import type { ItemCounts, RunRecord, RunSettlement, StonesReply } from '../../src/net/types.ts';
import { itemById, itemPrice } from '../../src/td/content/items.ts';
import { startDust } from '../../src/td/content/totems.ts';
import type { SignedIn } from './accounts/sessions.ts';
import { day } from './clock.ts';
import { freshFolder, watchIds } from './fixtures.ts';

/** `KILLS=60 npx vitest run tools/server/kill` tries harder. */
const kills = Number(process.env.KILLS ?? 6);
const price = itemPrice(itemById('poultice')!);

/**
 * The nth server sets its clock n days ahead. Every look at the clock adds two minutes, and a day
 * has room for 720 of them before the next server would start at an earlier time than the last one
 * reached.
 */
let startedServers = 0;

async function startServer(folder: string) {
  const module = JSON.stringify(new URL('listen.ts', import.meta.url).href);
  // Whatever is asked comes two minutes after the question before it, so that a run is over when it is handed in.
  const script = `
    const { address, world } = await (await import(${module})).listen(process.argv[1]);
    const { now, advance } = world.clock;
    advance(${++startedServers * day});
    world.clock.now = () => (advance(120_000), now());
    console.log(address);`;
  // With `--eval` no script path takes a place in `process.argv`, so the folder is `argv[1]`.
  const node = ['--import', 'tsx', '--input-type', 'module', '--eval', script, folder];
  const child = spawn(process.execPath, node, {
    stdio: ['ignore', 'pipe', 'ignore'],
    env: { ...process.env, SEASON_MINUTES: '1e7' },
  });
  // Listened for from the start, so that an exit before anybody calls `kill` is not missed.
  const gone = once(child, 'exit');
  // `child.kill` returns false once the process is gone, so the second call at the end of the test
  // does nothing. Waiting for the exit makes sure that two servers never share the folder.
  const kill = async (): Promise<void> => void (child.kill('SIGKILL') && (await gone));
  onTestFinished(kill);
  // The script prints its address only when it listens, so the first output also says that it is
  // ready.
  const [address] = (await once(child.stdout, 'data')) as [Buffer];
  return { address: address.toString().trim(), kill };
}

/** What one player has been answered. */
interface Village {
  session: SignedIn;
  /**
   * Counts only the purchases that were answered; the server may have made one more.
   */
  bought: number;
  /** The run, once it has begun; its settlement, once it was answered. */
  run?: object;
  settlement?: RunSettlement;
}

/**
 * The server answered, but with an error. A connection that breaks under a kill throws something
 * else, and the test tells the two apart by this class.
 */
class Refused extends Error {}

async function post<Reply>(address: string, path: string, body: object, session?: SignedIn): Promise<Reply> {
  const headers: HeadersInit = session ? { Authorization: `Bearer ${session.access_token}` } : {};
  const answer = await fetch(address + path, { method: 'POST', headers, body: JSON.stringify(body) });
  if (!answer.ok) throw new Refused(`${path}: ${await answer.text()}`);
  return (await answer.json()) as Reply;
}

const procedure = <Reply>(address: string, { session }: Village, name: string, args = {}): Promise<Reply> =>
  post(address, `/backend/rest/v1/rpc/${name}`, args, session);

/**
 * If the answer is cut off, `post` throws before the assignment and the village keeps its old
 * refresh token, which `expectWhole` then expects to work on the next server.
 */
async function renew(address: string, village: Village): Promise<void> {
  const { refresh_token } = village.session;
  village.session = await post(address, '/backend/auth/v1/token?grant_type=refresh_token', { refresh_token });
}

/** One new player after another, until the server is gone. */
async function keepPlaying(address: string, villages: Village[], settled: () => void): Promise<void> {
  for (;;) {
    const village: Village = { session: await post(address, '/backend/auth/v1/signup', {}), bought: 0 };
    // Noted as soon as the signup is answered, so that whatever is cut off later is still checked
    // at the end.
    villages.push(village);
    await post(address, '/api/roster', { ids: watchIds }, village.session);
    const { id } = await procedure<RunRecord>(address, village, 'pve_start', { p_kind: 'road', p_setup: {} });
    // Kept before it is sent, so that a run whose settlement was never answered can be handed in
    // again.
    village.run = {
      runId: id,
      ticks: 700,
      hash: '',
      commands: [],
      checkpoints: [],
      report: { wave: 0 },
      version: '',
    };
    village.settlement = await post(address, '/api/run-finish', village.run, village.session);
    settled();
    // The count goes up only after the answer: a kill during the second purchase leaves 1 here,
    // while the server may hold 2.
    for (; village.bought < 3; village.bought++)
      await procedure(address, village, 'item_buy', { p_item: 'poultice' });
    await renew(address, village);
  }
}

async function expectWhole(address: string, village: Village): Promise<void> {
  await renew(address, village);
  if (!village.run) return;
  const passXp = async () => (await procedure<{ xp: number }>(address, village, 'pass_get')).xp;
  // Asked before the run is sent again, since that could settle a run that had been lost and hide
  // the loss.
  if (village.settlement) expect(await passXp()).toBe(village.settlement.pass!.after);

  const settlement = await post<RunSettlement>(address, '/api/run-finish', village.run, village.session);
  // An answered settlement has to come back unchanged. If none was answered, the reply is compared
  // with itself, and the checks below do the work.
  expect(settlement).toEqual(village.settlement ?? settlement);
  expect(settlement.pass).toMatchObject({ before: 0, after: await passXp() });
  expect(await procedure(address, village, 'me_get')).toMatchObject({ runs_played: 1, open_run: null });

  // A purchase whose answer was cut off has happened as a whole, or not at all.
  const { poultice = 0 } = await procedure<ItemCounts>(address, village, 'items_get');
  const { dust } = await procedure<StonesReply>(address, village, 'totems_get');
  expect([village.bought, village.bought + 1]).toContain(poultice);
  // Dust and items have to agree with each other: with two poultices in the bag, exactly two
  // prices are gone, whether or not the second purchase was answered.
  expect(dust).toBe(startDust + settlement.dust! - poultice * price);
}

test('whatever was answered is there after a kill, and nothing that is sent again is paid twice', async () => {
  const folder = freshFolder();
  const villages: Village[] = [];
  for (let kill = 0; kill < kills; kill++) {
    const server = await startServer(folder);
    let playing: Promise<unknown> = Promise.resolve();
    // Resolves at the first settlement of this server, so that the kill falls among settlements
    // and purchases and not into the start.
    await new Promise<void>((warm, failed) => {
      const cutOff = (error: unknown): void => {
        // Rejects the wait if a player fails before any settlement; afterwards the promise is
        // resolved and this does nothing. A broken connection is expected then and ends the player
        // quietly, while a Refused is thrown on to `await playing`.
        failed(error);
        if (error instanceof Refused) throw error;
      };
      playing = Promise.all(
        [1, 2, 3, 4].map(() => keepPlaying(server.address, villages, warm).catch(cutOff)),
      );
    });
    // A random moment within 150 ms, so that each kill can hit another step.
    await setTimeout(Math.random() * 150);
    await server.kill();
    await playing;
  }
  const { address } = await startServer(folder);
  // The villages of every round are checked on the last server, so early ones have outlived all
  // the later kills as well.
  for (const village of villages) await expectWhole(address, village);
  // Without one settlement that paid something, the checks above could pass on nothing but zeros.
  expect(villages.some(({ settlement }) => settlement && settlement.pass!.after > 0)).toBe(true);
}, 600_000);
