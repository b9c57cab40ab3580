// Two players of a match talk through the page's own room.
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { OutboundCommand } from '../../src/td/state/commands.ts';
import { newPlayer, runServer, sentHero, watchIds, type Running } from './fixtures.ts';

// One server is started for the file and stopped at the end. The test queues two players into one
// match, lets both join its room, and then checks commands, an emote, a refused third player and a
// departure. Each step builds on the state left by the one before, so their order matters.
vi.setConfig({ testTimeout: 30_000 });

let running: Running;
beforeAll(async () => {
  running = await runServer();
});
afterAll(() => running.stop());

test('the two sides of a match hear and see each other, and nobody else does', async () => {
  const a = await newPlayer(running);
  const b = await newPlayer(running);
  for (const { server } of [a, b]) await server.roster(watchIds, watchIds[0], 'clearing');
  // This call is awaited before the other player queues, so that the second call finds somebody
  // waiting and answers with the match.
  await a.server.matchQueue(sentHero, 'clearing');
  const match = (await b.server.matchQueue(sentHero, 'clearing'))!;

  const [here, there] = [(await a.join(match.id))!, (await b.join(match.id))!];
  await vi.waitFor(() => {
    expect(here.peers()).toMatchObject([{ playerId: b.id }]);
    expect(there.peers()).toMatchObject([{ playerId: a.id }]);
  });

  const heard: unknown[] = [];
  there.onCommand((command, from) => heard.push([(command as OutboundCommand).seq, from]));
  const emotes: unknown[] = [];
  here.onEmote((id, from) => emotes.push([id, from]));
  // Forty in a row test order as well as arrival: the list must run from 0 to 39, so a lost,
  // doubled or swapped command fails.
  const sent = Array.from({ length: 40 }, (_, seq) => seq);
  for (const seq of sent) {
    here.send({ kind: 'hornIn', tick: 0, board: 1, seq, wave: seq } satisfies OutboundCommand);
  }
  there.sendEmote('salute');
  await vi.waitFor(() => {
    expect(heard).toEqual(sent.map((seq) => [seq, a.id]));
    expect(emotes).toEqual([['salute', b.id]]);
  });

  // The spy has to be in place before the stranger joins, because the warning comes during that
  // call.
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const stranger = await newPlayer(running);
  const outside = (await stranger.join(match.id))!;
  expect(warn).toHaveBeenCalledWith('[match] join failed', expect.anything());
  expect(outside.peers()).toEqual([]);

  await there.leave();
  await vi.waitFor(() => expect(here.peers()).toEqual([]));
  await Promise.all([here.leave(), outside.leave()]);
});
