// What others send must not keep an honest page's fight from being counted.
import { once } from 'node:events';
import { request, type ClientRequest, type IncomingMessage } from 'node:http';
import { PassThrough } from 'node:stream';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import type { RunReport } from '../../../src/net/types.ts';
import type { Command } from '../../../src/td/state/commands.ts';
import { tournamentLimits } from '../../../src/tables/tournament-rules.ts';
import { durationOf } from '../clock.ts';
import { newPlayer, runServer, type Running, type TestPlayer } from '../fixtures.ts';
import { largeBytes, readBytes } from './body.ts';

/**
 * Checks that honest bodies still arrive while others flood the reading of requests, and that the
 * largest honest ones fit. The first and the last test talk over HTTP to the one server that is
 * started before all tests, and handing in a run moves that server's clock forward for the tests
 * after it. The test in between calls `readBytes` directly on streams of its own, which lets it
 * choose the address and the player of each sender. Both flood tests close what they opened when
 * they finish, so that no waiting body is left behind.
 */
let running: Running;
beforeAll(async () => {
  running = await runServer();
});
afterAll(() => running.stop());

/**
 * Begins a run and moves the server's clock on by the length of its ticks, so that the report can
 * be handed in without waiting.
 */
async function finishedStop({ server }: TestPlayer, ticks = 1): Promise<RunReport> {
  const { id: runId } = await server.pveStart('stop', { totems: [], bring: [] });
  running.world.clock.advance(durationOf(ticks));
  const report = { wave: 0, kills: 0, gained: {}, dust: 0 };
  return { runId, ticks, hash: '', commands: [], checkpoints: [], worn: {}, report, version: '' };
}

/** The server has it as soon as this resolves, but not its body. */
async function openRunFinish(player: TestPlayer, length: number): Promise<ClientRequest> {
  const headers = {
    Authorization: `Bearer ${await player.accessToken()}`,
    'Content-Length': length,
    Expect: '100-continue',
  };
  const opened = request(`${running.address}/api/run-finish`, { method: 'POST', headers });
  // A request that is cut off emits `error`, which would be thrown if nobody listened.
  opened.on('error', () => {}).flushHeaders();
  await once(opened, 'continue');
  return opened;
}

test('fights are counted at the first try beside eighty requests that stay silent and come again when they are cut off', async () => {
  let floods = true;
  const silent = new Set<ClientRequest>();
  onTestFinished(() => {
    // This has to come before the requests are destroyed, or each `close` would open a new one.
    floods = false;
    for (const one of silent) one.destroy();
  });
  const beSilent = async (player: TestPlayer): Promise<void> => {
    const one = await openRunFinish(player, 1000);
    silent.add(one);
    // One byte of the 1000 that were announced, so the server goes on waiting for the rest.
    one.write('{');
    one.on('close', () => {
      silent.delete(one);
      if (floods) void beSilent(player);
    });
  };
  const slow = await newPlayer(running);
  const body = JSON.stringify(await finishedStop(slow));
  // `body.length` counts characters, which equals the bytes of the header only while the text is
  // plain ASCII.
  const arriving = await openRunFinish(slow, body.length);
  arriving.write(body.slice(0, 50));

  for (let guest = 0; guest < 20; guest++) {
    const player = await newPlayer(running);
    await Promise.all([1, 2, 3, 4].map(() => beSilent(player)));
  }
  for (let honest = 0; honest < 3; honest++) {
    const me = await newPlayer(running);
    expect(await me.server.runFinish(await finishedStop(me))).toMatchObject({ kind: 'stop' });
  }
  // The rest follows only now, so the answer shows that a half-sent body has outlasted the whole
  // flood.
  arriving.end(body.slice(50));
  const [answer] = (await once(arriving, 'response')) as [IncomingMessage];
  expect(answer.statusCode).toBe(200);
});

test.each<[string, (n: number) => [address: string, player: string]]>([
  ['one player at the same address', () => ['home', 'flood']],
  ['many guests at another', (n) => ['elsewhere', `guest ${n}`]],
])('a fight that is larger than each of theirs arrives beside a flood by %s', async (_, senderOf) => {
  const arrive = (bytes: Buffer, [remoteAddress, player]: [string, string]) => {
    const stream = Object.assign(new PassThrough(), { socket: { remoteAddress } });
    stream.write(bytes);
    const sent = readBytes(stream as unknown as IncomingMessage, largeBytes, player);
    const read = sent.then(String, () => 'cut off');
    onTestFinished(async () => {
      stream.destroy();
      await read;
    });
    return { stream, read };
  };
  // 2,250,000 bytes, more than the 1,250,000 of each flooding body. They are spaces, so that
  // `trim` leaves only the word that is sent at the end.
  const large = arrive(Buffer.alloc(0.9 * largeBytes, ' '), ['home', 'me']);
  // Whoever sends too much loses their largest first.
  const small = arrive(Buffer.from(' '), senderOf(0));
  const half = Buffer.alloc(largeBytes / 2);
  const flood = Array.from({ length: 100 }, (__, n) => arrive(half, senderOf(n)));
  // The large body, the single byte and the flood come to 127,250,001 bytes where 100,000,000 have
  // room. Each body cut off frees 1,250,000: after 21 there are still 101,000,001, after 22 there
  // are 99,750,001.
  await expect.poll(() => flood.filter(({ stream }) => stream.destroyed).length).toBe(22);
  for (const { stream, read } of [large, small]) {
    stream.end('counted');
    expect((await read).trim()).toBe('counted');
  }
});

test('the longest fight and the largest logo arrive', async () => {
  const me = await newPlayer(running);
  const run = await finishedStop(me, 36_000);
  // As JSON a command takes at most 58 bytes with its comma, so all of them make about 2.09 MB,
  // within `largeBytes`.
  const turns = Array.from({ length: 36_000 }, (_, tick): Command => ({
    board: 0,
    kind: 'heroDir',
    dx: -1,
    dy: -1,
    tick,
  }));
  expect(await me.server.runFinish({ ...run, commands: turns })).toMatchObject({ kind: 'stop' });
  const logo = Buffer.alloc(tournamentLimits.logo).toString('base64');
  // This refusal is the proof that the logo was read: a body that is too large would be refused
  // with other words.
  await expect(me.server.uploadTournamentLogo('cup', logo)).rejects.toThrow('no such tournament');
});
