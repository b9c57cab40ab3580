// The bot looks into the future on copies of the match: how much danger its crystal is in, and how much of a send
// would get through. A look takes several ticks, each of which gives it a few milliseconds.
import { sendableMonsters } from '../../../../td/content/waves.ts';
import { fieldStartX, laneY } from '../../../../td/rules/ground/field.ts';
import { step } from '../../../../td/rules/step.ts';
import { crystalMaxHp } from '../../../../td/rules/village/crystal.ts';
import { cloneSim } from '../../../../td/state/clone.ts';
import { enqueue } from '../../../../td/state/command-queue.ts';
import type { Command } from '../../../../td/state/commands.ts';
import type { Board, SimState } from '../../../../td/state/records.ts';
import { botHeroCommands } from './bot-hero.ts';
import type { BotJob, BotSend, BotState, Idea } from './bot-state.ts';

// In ticks.
const BOT_SEND_LOOKAHEAD = 700;
const BOT_DANGER_LOOKAHEAD = 450;
const BOT_DANGER_EVERY = 60;
export const BOT_SEND_FRESH = 90;

const BOT_DANGER_LINE = 0.2;
const BOT_SEND_MAX = 8;
const budgetMs = 4;

/** Milliseconds. */
export type BotClock = () => number;

export const inDanger = (bot: BotState): boolean => bot.danger > BOT_DANGER_LINE;

/** Starts the next look when there is none, and takes the one under way a little further. */
export function tickBotJobs(state: SimState, own: Board, other: Board, bot: BotState, clock: BotClock): void {
  const deadline = clock() + budgetMs;
  const job = (bot.job ??= nextJob(state, own, other, bot));
  const result = job && runBotJob(job, () => clock() > deadline);
  if (!job || result === undefined) return;
  bot.job = undefined;
  if (job.kind === 'danger') bot.danger = result;
  else if (!bot.best || result > bot.best.chance) bot.best = { ...job.send, chance: result, at: job.at };
}

function nextJob(state: SimState, own: Board, other: Board, bot: BotState): BotJob | undefined {
  if (state.tick - bot.dangerAt >= BOT_DANGER_EVERY) {
    bot.dangerAt = state.tick;
    return dangerJob(state, own);
  }
  if (inDanger(bot) || own.towers.length < 3) return undefined;
  if (bot.queue.length === 0) {
    if (bot.best && state.tick - bot.best.at > BOT_SEND_FRESH) {
      bot.lastBestChance = bot.best.chance;
      bot.best = undefined;
    }
    bot.queue = affordableSends(own, other, own.moonshards);
  }
  const send = bot.queue.shift();
  return send && sendJob(state, own, other, send);
}

/** The largest first, each down the lane that is farthest from the other hero. */
export function affordableSends(own: Board, other: Board, moonshards: number): BotSend[] {
  const laneGap = Math.max(1, laneY(1) - laneY(0));
  const heroLane = other.hero ? Math.round((other.hero.y - laneY(0)) / laneGap) : 0;
  const lane = heroLane <= 1 ? 3 : 0;
  return sendableMonsters(Math.max(1, own.wave))
    .map(({ slug, sendCost = Infinity }) => ({
      monster: slug,
      count: Math.min(BOT_SEND_MAX, Math.floor(moonshards / sendCost)),
      lane,
    }))
    .filter(({ count }) => count >= 1)
    .sort((a, b) => b.count - a.count);
}

function dangerJob(state: SimState, board: Board): BotJob {
  return {
    kind: 'danger',
    sim: lookaheadSim(state, board.id),
    focus: board.id,
    left: BOT_DANGER_LOOKAHEAD,
    startHp: board.crystalHp,
    max: crystalMaxHp(board),
  };
}

function sendJob(state: SimState, from: Board, to: Board, send: BotSend): BotJob {
  return {
    kind: 'send',
    sim: lookaheadSim(state, to.id, { kind: 'send', from: from.id, ...send }),
    focus: to.id,
    left: BOT_SEND_LOOKAHEAD,
    send,
    before: to.nextId,
    reached: new Set(),
    seen: 0,
    at: state.tick,
  };
}

function lookaheadSim(state: SimState, focus: number, first?: Idea): SimState {
  const sim = cloneSim({ ...state, log: [] });
  if (first) {
    queueIdea(sim, focus, first);
    step(sim);
  }
  sim.events.length = 0;
  for (const board of sim.boards) if (board.id !== focus) board.deadAt = sim.tick;
  return sim;
}

export function queueIdea(sim: SimState, board: number, idea: Idea): void {
  enqueue(sim, { ...idea, board, tick: sim.tick + 1 } as Command);
}

/** A share from 0 to 1; nothing when the time was up first. */
function runBotJob(job: BotJob, timeIsUp: () => boolean): number | undefined {
  const { sim } = job;
  const board = sim.boards[job.focus]!;
  for (let steps = 0; job.left > 0; steps++) {
    if (steps % 16 === 0 && timeIsUp()) return undefined;
    if (job.left % 8 === 0) for (const idea of botHeroCommands(board, false)) queueIdea(sim, board.id, idea);
    step(sim);
    sim.events.length = 0;
    job.left -= 1;
    if (board.deadAt !== null) return 1;
    if (job.kind === 'send' && !followSend(job, board)) break;
  }
  if (job.kind === 'send') return Math.min(1, job.reached.size / Math.max(1, job.send.count));
  return Math.max(0, (job.startHp - board.crystalHp) / Math.max(1, job.max));
}

/** Notes which sent monsters have arrived. False once all of them have arrived or died. */
function followSend(job: Extract<BotJob, { kind: 'send' }>, board: Board): boolean {
  const sent = board.monsters.filter((monster) => monster.sent && monster.id >= job.before && monster.hp > 0);
  for (const { id, x } of sent) if (x <= fieldStartX()) job.reached.add(id);
  job.seen = Math.max(job.seen, sent.length);
  return job.seen < job.send.count || sent.some(({ id }) => !job.reached.has(id));
}
