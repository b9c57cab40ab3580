/*
 * Runs the practice bot against real match states, on side 1 of two boards. Some tests play until
 * a crystal falls and look at which commands the bot gave; the others arrange a single situation,
 * run one turn and read the commands still pending. The clock is simulated, so the number of steps
 * the bot looks ahead does not depend on the machine. With 10 ms or more per reading a look gets
 * no steps at all, and measurements written into the bot's state stay as arranged.
 */
import { expect, test } from 'vitest';
import { addMonster, addTower, totem } from '../../../../td/fixtures.ts';
import { setWalkArea } from '../../../../td/rules/ground/field.ts';
import { step } from '../../../../td/rules/step.ts';
import { createSim } from '../../../../td/state/create.ts';
import { hashState } from '../../../../td/state/hash.ts';
import type { Board, SimState } from '../../../../td/state/records.ts';
import { botHeroId, botRoster, botTotems, newBotState, type BotState } from './bot-state.ts';
import { runBot } from './bot-turn.ts';
import { affordableSends } from './lookahead.ts';

/** Moves on whenever it is read, so that every machine looks equally far ahead. */
function steadyClock(msPerReading = 0.25): () => number {
  let now = 0;
  return () => (now += msPerReading);
}

/**
 * The walk area is set outside the match state, so it has to fit the layout before the match is
 * created. Only the grove gets the roster, at level 1; elsewhere the hero list is empty.
 */
function practice(layout = 'grove', seed = 3) {
  setWalkArea(layout);
  const bot = newBotState(botHeroId, seed);
  const heroes = layout === 'grove' ? botRoster('').map((build) => ({ ...build, level: 1 })) : [];
  const state = createSim(seed, { boards: 2, layout, heroes, stones: [botTotems(99), botTotems(seed)] });
  return { state, bot, player: state.boards[0]!, own: state.boards[1]! };
}

/** The bot's side against a second bot, or against nobody. */
function playOut(
  state: SimState,
  bots: readonly (BotState | undefined)[],
  clock = steadyClock(4),
): Set<string> {
  // There is no limit on ticks: the loop ends only when a crystal falls. Both bots queue their
  // commands before the one step that carries them out.
  while (state.boards.every(({ deadAt }) => deadAt === null)) {
    bots.forEach((bot, side) => bot && runBot(state, side, bot, clock));
    step(state);
    state.events.length = 0;
  }
  // A command aimed at the other board names its giver in `from`; for the others the board itself
  // is the giver. Side 1 is the bot under test.
  const given = state.log.filter((command) => ('from' in command ? command.from : command.board) === 1);
  return new Set(given.map(({ kind }) => kind));
}

test.each(['grove', 'coliseum'])('on the %s it sends to a village that does nothing, and wins', (layout) => {
  const { state, bot, player, own } = practice(layout);
  expect(playOut(state, [undefined, bot])).toContain('send');
  // The last tick played is the one at which the player's crystal fell, while the bot's still
  // stands.
  expect([player.deadAt, own.deadAt]).toEqual([state.tick, null]);
});

test('in a long fight it stands a whole Watch, raises it, stands totems and hexes', () => {
  const { state, bot, own } = practice();
  // The opponent has another seed and one card fewer.
  const other = { ...newBotState('', 99), roster: botRoster('').slice(1) };
  // Neither looks far ahead: that would take most of the test's time.
  const kinds = playOut(state, [other, bot], steadyClock(16));
  expect([...kinds]).toEqual(expect.arrayContaining(['upgrade', 'totem', 'hex', 'attack', 'ability']));
  expect(own.towers).toHaveLength(10);
});

test('looking ahead leaves the match as it was, and stops when the time is up', () => {
  const { state, bot } = practice();
  const before = hashState(state);
  runBot(state, 1, bot, steadyClock(1));
  expect(hashState(state)).toBe(before);
  // The first reading is 1, so the deadline is 5. The checks read 2, 3, 4 and 5, each allowing 16
  // steps, and 6 stops the look: 64 of 450 ticks are done.
  expect(bot.job?.left).toBe(450 - 4 * 16);
});

/**
 * Fills two rows of five, so that build 7 stands at column 2, row 1. With every card placed and no
 * moonshards, placing and buying drop out and the arranged idea can come through.
 */
function manned(board: Board): void {
  for (const [i, build] of botRoster(botHeroId).slice(0, 10).entries())
    addTower(board, i % 5, Math.floor(i / 5), build);
  board.moonshards = 0;
}

type Scene = ReturnType<typeof practice>;
const slimes = { monster: 'slime', count: 1, lane: 0, chance: 1 };

test.each<[string, (scene: Scene) => void, object | undefined]>([
  ['answers the horn', ({ own }) => (own.hornHeard = 1), { kind: 'rush', board: 1 }],
  [
    'puts the highest creature to sleep',
    ({ own, player }) => {
      own.berries = 3;
      addTower(player, 0, 0);
      // The level 4 creature in column 1 must be chosen over the one in column 0.
      addTower(player, 1, 0, { level: 4 });
    },
    { kind: 'sleep', board: 0, from: 1, col: 1 },
  ],
  [
    'wakes a sleeper when something is at the door',
    ({ own }) => {
      own.berries = 2;
      own.towers[3]!.sleepTicks = 50;
      addMonster(own, 'slime', { x: 100 });
    },
    { kind: 'wake', board: 1, col: 3, row: 0 },
  ],
  [
    'sends what got through',
    ({ own, bot }) => {
      own.moonshards = 50;
      bot.best = { ...slimes, at: 0 };
    },
    { kind: 'send', board: 0, monster: 'slime' },
  ],
  [
    'breeds when its sends nearly got through',
    ({ own, bot }) => {
      // Everything ahead of breeding has to fail: an empty stone book rules out new totems, and
      // the levels leave nothing to upgrade. 0.3 lies between the limits 0.25 and 0.5, and of four
      // equal stats `hp` comes first.
      Object.assign(own, { wave: 3, moonshards: 5000, crystalLevel: 6, totemRest: {} });
      for (const tower of own.towers) tower.level = 7;
      Object.assign(bot, { lastBestChance: 0.3, stones: new Map(), lastMoveAt: 0 });
    },
    { kind: 'mobUp', stat: 'hp' },
  ],
])('it %s', (_, arrange, command) => {
  const scene = practice();
  manned(scene.own);
  // At tick 0 this counts as having just moved, so no move gets in ahead of the expected idea.
  // `arrange` runs after `manned`, because some scenes give moonshards back.
  scene.bot.lastMoveAt = 0;
  arrange(scene);
  runBot(scene.state, 1, scene.bot, steadyClock(10));
  expect(scene.state.pending).toContainEqual(expect.objectContaining(command));
});

test.each<[string, (scene: Scene) => void]>([
  ['in danger', ({ bot }) => (bot.danger = 0.5)],
  ['on an old measurement', ({ state }) => (state.tick = 91)],
  ['after a crystal has fallen', ({ player }) => (player.deadAt = 0)],
])('it does not send %s', (_, arrange) => {
  const scene = practice();
  scene.bot.best = { ...slimes, at: 0 };
  arrange(scene);
  runBot(scene.state, 1, scene.bot, steadyClock(10));
  expect(scene.state.pending.map(({ kind }) => kind)).not.toContain('send');
});

test('with all four runes its hex lands', () => {
  const { state, bot, own, player } = practice();
  manned(own);
  bot.lastMoveAt = 0;
  // All four positions are known, in whatever order, so no digit is guessed and the hex cannot
  // miss.
  own.runes = [2, 0, 3, 1];
  player.totems.push({ slot: 1, def: totem(1), level: 1, spent: 0, castCd: undefined });
  runBot(state, 1, bot, steadyClock(10));
  step(state);
  expect(player.totems).toEqual([]);
});

test('sends go down the lane that is farthest from the hero', () => {
  const { own, player } = practice();
  const laneFor = (y: number): number | undefined => {
    player.hero!.y = y;
    return affordableSends(own, player, 500)[0]?.lane;
  };
  // A hero at the top is nearest lane 0, so the send takes lane 3; at 300 it is the other way
  // round.
  expect([laneFor(0), laneFor(300)]).toEqual([3, 0]);
});
