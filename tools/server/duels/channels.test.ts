// Two players of a match talk through the page's own room.
import { once } from 'node:events';
import { connect } from 'node:net';
import { afterAll, beforeAll, describe, expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import type { OutboundCommand } from '../../../src/td/state/commands.ts';
import { replayBoardSteps, runToEnd } from '../../../src/td/replay/check.ts';
import { second } from '../clock.ts';
import { newPlayer, passTime, runServer, sentHero, watchIds, type Running } from '../fixtures.ts';
import { matchSetup } from './matches.ts';

/**
 * One server for the whole file, and its clock with it: time that one test lets pass has passed
 * for the next one too. The tests keep apart by making new players, who get matches of their own.
 */
let running: Running;
beforeAll(async () => {
  running = await runServer();
});
afterAll(() => running.stop());

/**
 * Tries again until the check no longer throws. The 20 s are real time and have nothing to do with
 * the server's clock, which moves through passTime.
 */
const soon = (check: () => unknown) => vi.waitFor(check, { timeout: 20_000 });

test('the two sides of a match hear and see each other, and nobody else does', async () => {
  const a = await newPlayer(running);
  const b = await newPlayer(running);
  for (const { server } of [a, b]) await server.roster(watchIds, watchIds[0], 'clearing');
  await a.server.matchQueue(sentHero, 'clearing');
  const match = (await b.server.matchQueue(sentHero, 'clearing'))!;

  const [here, there] = [(await a.join(match.id))!, (await b.join(match.id))!];
  // Both must see each other before anything is said: a broadcast goes to those who are in the
  // topic at that moment, and is not kept for whoever joins later.
  await soon(() => {
    expect(here.peers()).toMatchObject([{ playerId: b.id }]);
    expect(there.peers()).toMatchObject([{ playerId: a.id }]);
  });

  const heard: unknown[] = [];
  there.onCommand((command, from) => heard.push([(command as OutboundCommand).seq, from]));
  const emotes: unknown[] = [];
  here.onEmote((id, from) => emotes.push([id, from]));
  const sent = Array.from({ length: 40 }, (_, seq) => seq);
  for (const seq of sent) {
    here.send({ kind: 'hornIn', tick: 0, board: 1, seq, wave: seq } satisfies OutboundCommand);
  }
  there.sendEmote('salute');
  await soon(() => {
    // Equality of the whole list shows three things at once: none of the 40 commands is lost, none
    // comes twice, and they come in the order in which they were sent.
    expect(heard).toEqual(sent.map((seq) => [seq, a.id]));
    expect(emotes).toEqual([['salute', b.id]]);
  });

  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const stranger = await newPlayer(running);
  // A join that is refused still yields a room, only one without peers. The server finds no seat
  // for this player in the match and answers the join with an error, which the page's room logs as
  // a warning.
  const outside = (await stranger.join(match.id))!;
  expect(warn).toHaveBeenCalledWith('[match] join failed', expect.anything());
  expect(outside.peers()).toEqual([]);

  await there.leave();
  await soon(() => expect(here.peers()).toEqual([]));
  await Promise.all([here.leave(), outside.leave()]);
});

describe('over a bare socket', () => {
  /** One side speaks the protocol by hand, the other through the page's room. */
  async function duel() {
    const a = await newPlayer(running);
    const b = await newPlayer(running);
    for (const { server } of [a, b]) await server.roster(watchIds, watchIds[0], 'clearing');
    await a.server.matchQueue(sentHero, 'clearing');
    const match = (await b.server.matchQueue(sentHero, 'clearing'))!;
    const room = (await b.join(match.id))!;
    onTestFinished(() => room.leave());
    const socket = await openSocket();
    // The payload is put in as text that is JSON already. This lets the tests below send nesting
    // that is thousands deep without building it as an object first.
    const say = (event: string, payload: string): void =>
      socket.send(`["1","1","realtime:match:${match.id}","${event}",${payload}]`);
    // What is said goes in last, so a test can put a false sender in place of a's id by giving its
    // own "from".
    const broadcast = (event: string, said: object): void =>
      say('broadcast', JSON.stringify({ type: 'broadcast', event, payload: { from: a.id, ...said } }));
    say('phx_join', JSON.stringify({ access_token: await a.accessToken() }));
    // Need not wait for the answer to the join, since the server works through the messages of one
    // connection in order. The name is an object whose toString is no function, so turning it into
    // a string would throw; the other side must still list the player.
    say('presence', '{"event":"track","payload":{"name":{"toString":1}}}');
    await soon(() => expect(room.peers()).toMatchObject([{ playerId: a.id }]));
    return { a, b, match, room, socket, say, broadcast };
  }

  async function openSocket(): Promise<WebSocket> {
    const socket = new WebSocket(`${running.address.replace('http', 'ws')}/backend/realtime/v1/websocket`);
    onTestFinished(() => socket.terminate());
    await once(socket, 'open');
    return socket;
  }

  test("only a player's newest connection is told what is said, and the others hear that they are not", async () => {
    const { a, match, room, socket } = await duel();
    const sockets = [socket, await openSocket(), await openSocket()];
    // Replies and presence messages are left out, so that each list holds only whether the
    // connection was closed by the protocol or was told the emote.
    const heard = sockets.map((one) => {
      const events: string[] = [];
      one.on('message', (data: Buffer) => {
        const [, , , event] = JSON.parse(data.toString()) as string[];
        if (event === 'phx_close' || event === 'broadcast') events.push(event);
      });
      return events;
    });
    for (const one of sockets.slice(1)) {
      const payload = { access_token: await a.accessToken() };
      one.send(JSON.stringify(['1', '1', `realtime:match:${match.id}`, 'phx_join', payload]));
      // The first message is the answer to the join, so the joins happen strictly one after
      // another: the second connection cuts off the first, the third the second, and only the
      // third is left to hear the emote.
      await once(one, 'message');
    }
    room.sendEmote('salute');
    await soon(() => expect(heard).toEqual([['phx_close'], ['phx_close'], ['broadcast']]));
  });

  test('whoever is in no duel says nothing long', async () => {
    const socket = await openSocket();
    // A heartbeat needs no topic and would get its answer, but 20,000 characters are over the
    // 10,000 bytes allowed to a connection that is in no channel.
    socket.send(JSON.stringify(['1', '1', 'phoenix', 'heartbeat', { more: 'x'.repeat(20_000) }]));
    await once(socket, 'close');
  });

  test('a line that breaks is no duel given up, until it has been silent for 30 s', async () => {
    const { b, match, room, socket, broadcast } = await duel();
    const heard = new Promise((resolve) => room.onTick(resolve));
    broadcast('tick', { tick: 1 });
    await heard;
    const ticks = 60;
    const played = runToEnd(replayBoardSteps(matchSetup(match), 1, [], ticks));
    const hash = played.ok ? played.hash : '';
    await b.server.matchReport(match.id, { winner: b.id, tick: ticks, hash, forfeit: true, pvp: 2 });
    await b.server.matchFinish({ matchId: match.id, ticks, hash, commands: [] });

    socket.terminate();
    await soon(() => expect(room.peers()).toEqual([]));
    // 20 s of silence leave the duel open, and 10 more make the 30 s at which the claim handed in
    // above wins. The claim alone decided nothing.
    passTime(running, 20 * second);
    expect(await b.server.matchGet(match.id)).toMatchObject({ status: 'open' });
    passTime(running, 10 * second);
    expect(await b.server.matchGet(match.id)).toMatchObject({ status: 'forfeited', winner: b.id });
  });

  test('a message of more than 64 KB arrives in its turn, and a peer who drops without a word is gone', async () => {
    const { room, socket, broadcast } = await duel();
    const snap = { monsters: 'x'.repeat(100_000) };
    const heard: unknown[] = [];
    room.onSnap((said) => heard.push(said));
    room.onTick((said) => heard.push(said));
    // The snapshot is over 10,000 bytes, so the server pauses the socket and reads it when its
    // turn comes. The short tick behind it could overtake it if the two were not chained.
    broadcast('snap', { snap });
    broadcast('tick', { tick: 1 });
    await soon(() => expect(heard).toEqual([snap, 1]));
    socket.terminate();
    await soon(() => expect(room.peers()).toEqual([]));
  });

  test('whoever does not read what they are told is cut off before it fills the memory', async () => {
    const { room, socket } = await duel();
    socket.pause();
    const snap = { monsters: 'x'.repeat(150_000) };
    // 240 snapshots of 150,000 characters make 36 MB, nine times the 4 MB that may wait for one
    // connection. The surplus matters, as the system's own socket buffers take up a part before
    // anything waits in the server.
    for (let sent = 0; sent < 240; sent++) room.sendSnap(snap as never);
    await soon(() => expect(room.peers()).toEqual([]));
  });

  test('a command that the server could not answer for is not passed on', async () => {
    const { b, room, broadcast } = await duel();
    const horn = (wave: number) => ({ kind: 'hornIn', seq: 0, wave });
    const heard: unknown[] = [];
    room.onCommand((command) => heard.push(command));
    // Three commands that must be dropped without ending the connection: one without a seq beside
    // it, one in the other player's name, one with a monster's name of 5,000 letters. As order is
    // kept, any that passed would stand before horn(3) in the list.
    broadcast('cmd', { cmd: horn(1) });
    broadcast('cmd', { cmd: horn(2), seq: 0, from: b.id });
    const monster = 'slime'.repeat(1000);
    broadcast('cmd', { cmd: { kind: 'sendIn', seq: 0, monster, count: 1, up: {} }, seq: 0 });
    broadcast('cmd', { cmd: horn(3), seq: 0 });
    await soon(() => expect(heard).toEqual([horn(3)]));
  });

  // 100,000 brackets stay below the 400,000 bytes that a message may have, so it is not the size
  // that ends the connection.
  const deep = `${'['.repeat(50_000)}${']'.repeat(50_000)}`;
  const names = JSON.stringify(Object.fromEntries(Array.from({ length: 2000 }, (_, n) => [`n${n}`, n])));
  test.each([
    ['broadcast', 'nested thousands deep', deep],
    ['presence', 'nested thousands deep', deep],
    ['broadcast', 'with thousands of names', names],
  ])('a %s %s ends only its connection', async (event, _, sent) => {
    const { b, socket, say } = await duel();
    say(event, `{"event":"track","payload":{"sent":${sent}}}`);
    await once(socket, 'close');
    expect(await b.server.meGet()).toMatchObject({ player: { id: b.id } });
  });

  test.each(['/backend/realtime/v1/websocket', '/elsewhere'])(
    'a broken upgrade at %s harms nobody',
    async (path) => {
      const socket = connect(Number(new URL(running.address).port), '127.0.0.1');
      await once(socket, 'connect');
      // An upgrade without the key that a WebSocket handshake needs. Making a player meanwhile
      // gives the server time to deal with it before the connection is reset under its hands.
      socket.write(`GET ${path} HTTP/1.1\r\nHost: here\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n`);
      const { server } = await newPlayer(running);
      socket.resetAndDestroy();
      await expect(server.meGet()).resolves.toBeDefined();
    },
  );
});
