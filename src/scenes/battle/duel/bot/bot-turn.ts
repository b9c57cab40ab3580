// The practice bot's turn. It decides every 8 ticks; in between its hero only walks. Start here.
import { mobUpCap, mobUpCost } from '../../../../td/content/den.ts';
import { groundById } from '../../../../td/content/grounds.ts';
import { castCost, headCast } from '../../../../td/content/totems.ts';
import { sendableMonsters } from '../../../../td/content/waves.ts';
import { canBeLulled, canHex, sleepBerries, wakeBerries } from '../../../../td/rules/exchange/duel-blows.ts';
import { sendPrice } from '../../../../td/rules/exchange/sending.ts';
import { heroReviveCost } from '../../../../td/rules/hero/hero-down.ts';
import { castLevel } from '../../../../td/rules/orders/totems.ts';
import { crystalMaxHp, crystalSpells } from '../../../../td/rules/village/crystal.ts';
import { surgeRefusal } from '../../../../td/rules/watch/tower-status.ts';
import type { Board, SimState } from '../../../../td/state/records.ts';
import { botHeroCommands, isAtDoor, leastBy } from './bot-hero.ts';
import type { BotState, Idea } from './bot-state.ts';
import { bestMove, bestPlacement, bestTotem, bestUpgrade } from './choices.ts';
import { BOT_SEND_FRESH, inDanger, queueIdea, tickBotJobs, type BotClock } from './lookahead.ts';

const decisionTicks = 8;
const botClock: BotClock = () => performance.now();

/** How things stand at one decision. */
interface Turn {
  state: SimState;
  own: Board;
  other: Board;
  bot: BotState;
  danger: boolean;
  /** How many monsters are close to the crystal. */
  atDoor: number;
  /** Nobody else can be stood. */
  full: boolean;
}

/** Queues what the bot does on the next tick. `side` is its board. */
export function runBot(state: SimState, side: number, bot: BotState, clock = botClock): void {
  // Ideas that carry `from` (send, sleep, hex) act on the opponent, so their command is filed
  // under the other board; everything else goes to the bot's own.
  for (const idea of botTurn(state, side, bot, clock))
    queueIdea(state, 'from' in idea ? 1 - side : side, idea);
}

function botTurn(state: SimState, side: number, bot: BotState, clock: BotClock): Idea[] {
  const own = state.boards[side]!;
  const other = state.boards[1 - side]!;
  // Once either crystal has fallen the bot is done, and not even the lookahead runs.
  if (own.deadAt !== null || other.deadAt !== null) return [];
  // At every tick, or a slow device would never have done with its own danger, and never send anything.
  tickBotJobs(state, own, other, bot, clock);
  const hero = botHeroCommands(own, true);
  // Between decisions only the walking orders pass. Whatever else botHeroCommands returned is
  // dropped until the next decision tick.
  if (state.tick < bot.nextAt) return hero.filter(({ kind }) => kind === 'hero');
  bot.nextAt = state.tick + decisionTicks;

  // A card can stand only once, so a short roster limits the Watch as much as the number of stands
  // does.
  const room = Math.min(groundById(own.layout).stands.length, bot.roster.length);
  const atDoor = own.monsters.filter(isAtDoor).length;
  // Built after tickBotJobs, so a danger measurement that finished on this very tick already
  // counts.
  const turn: Turn = {
    state,
    own,
    other,
    bot,
    danger: inDanger(bot),
    atDoor,
    full: own.towers.length >= room,
  };
  return [...hero, answerHorn(turn), fetchDrop(turn), ...castTotems(turn), decide(turn)].filter(
    (idea) => idea !== undefined,
  );
}

/** One thing a turn, the most urgent first. */
function decide(turn: Turn): Idea | undefined {
  // The order is the priority, and `??` stops at the first idea. That matters because send, move
  // and spend change the bot's memory when they run, so they must not be called just to compare.
  const urgent = revive(turn) ?? castSpell(turn) ?? wake(turn) ?? surge(turn) ?? send(turn);
  if (urgent) return urgent;
  if (!turn.full) {
    // With stands still empty and no danger, an unaffordable creature ends the turn with no idea:
    // upgrades and totems must not eat the savings. In danger it falls through and spends on what
    // helps now.
    const place = bestPlacement(turn.own, turn.bot.roster, turn.own.moonshards);
    // Unless it is in danger, the bot saves for the next creature.
    if (place || !turn.danger) return place;
  }
  return move(turn) ?? spend(turn) ?? sleep(turn) ?? hex(turn) ?? breed(turn) ?? askHorn(turn);
}

// --- On the side -----------------------------------------------------------------------------------------

const mayBlowHorn = ({ own, danger, atDoor }: Turn): boolean =>
  own.waveTimer > 0 && own.hornCd <= 0 && own.hornAsk !== own.wave + 1 && !danger && atDoor === 0;

function answerHorn(turn: Turn): Idea | undefined {
  // hornHeard holds the number of the wave that was asked for, so only a call for the very next
  // wave is answered: at wave 0 that is 1.
  return mayBlowHorn(turn) && turn.own.hornHeard === turn.own.wave + 1 ? { kind: 'rush' } : undefined;
}

function fetchDrop({ own }: Turn): Idea | undefined {
  // Sends orlen only while its target is below zero, and then to the drop with the smallest x.
  const drop = own.orlen && own.orlen.target < 0 ? leastBy(own.drops, ({ x }) => x) : undefined;
  return drop && { kind: 'fetch', drop: drop.id };
}

function castTotems({ own, danger }: Turn): Idea[] {
  const crowded = own.monsters.filter(({ hp }) => hp > 0).length >= 6;
  return own.totems.flatMap(({ def, level, castCd, slot }): Idea[] => {
    const cast = headCast(def)?.ability.id;
    if (!cast || level < castLevel || castCd || own.moonshards < castCost(def, level)) return [];
    // Bloom depends on the crystal alone, below 60% of its health. Every other cast waits for six
    // living monsters or for danger.
    const needed = cast === 'bloom' ? own.crystalHp < crystalMaxHp(own) * 0.6 : crowded || danger;
    return needed ? [{ kind: 'totemCast', slot }] : [];
  });
}

// --- Defending -------------------------------------------------------------------------------------------

function revive({ own, danger, atDoor }: Turn): Idea | undefined {
  const { hero } = own;
  // Paying for the hero is worth it only under pressure: measured danger, or at least three
  // monsters at the door.
  if (!hero || hero.deadTicks <= 0 || !(danger || atDoor > 2)) return undefined;
  return own.moonshards >= heroReviveCost(hero.level, hero.revives) ? { kind: 'revive' } : undefined;
}

function castSpell({ own, atDoor }: Turn): Idea | undefined {
  const canShield =
    own.crystalLevel >= crystalSpells.shield.level && own.shieldTicks <= 0 && own.shieldCd <= 0;
  const wounded = own.crystalHp < crystalMaxHp(own) * 0.7;
  // The shield comes first and needs one monster at the door and a crystal below 70%. The rapid
  // spell needs three at the door, but no wound.
  if (atDoor > 0 && canShield && wounded) return { kind: 'crystal', what: 'shield' };
  const canHurry = own.crystalLevel >= crystalSpells.rapid.level && own.rapidTicks <= 0 && own.rapidCd <= 0;
  return atDoor >= 3 && canHurry ? { kind: 'crystal', what: 'rapid' } : undefined;
}

const highest = <Item extends { level: number }>(items: readonly Item[]): Item | undefined =>
  leastBy(items, ({ level }) => -level);

function wake({ own, danger, atDoor }: Turn): Idea | undefined {
  if (own.berries < wakeBerries || !(danger || atDoor > 0)) return undefined;
  const sleeper = highest(own.towers.filter((tower) => tower.sleepTicks > 0));
  return sleeper && { kind: 'wake', col: sleeper.col, row: sleeper.row };
}

function surge({ own, atDoor }: Turn): Idea | undefined {
  if (atDoor < 2) return undefined;
  const ready = own.towers.find((tower) => !surgeRefusal(tower));
  return ready && { kind: 'surge', tower: ready.id };
}

// --- Building --------------------------------------------------------------------------------------------

function move({ state: { tick }, own, bot }: Turn): Idea | undefined {
  // Decisions are 8 ticks apart, so `tick % 24 < 8` lets one in three through: of decisions at 48,
  // 56 and 64 only 48 may move. More than 50 ticks must also have passed since the last move.
  if (tick - bot.lastMoveAt <= 50 || own.towers.length === 0 || tick % 24 >= decisionTicks) return undefined;
  // The cursor advances even when no move is worthwhile, so the next attempt weighs another
  // creature. The modulo keeps it in range when the number of towers changes.
  const idea = bestMove(own, own.towers[bot.moveCursor++ % own.towers.length]!);
  if (idea) bot.lastMoveAt = tick;
  return idea;
}

const sendable = (board: Board) => sendableMonsters(Math.max(1, board.wave));

/** Moonshards that are kept for sending. */
function reserve({ own, danger, full }: Turn): number {
  const costs = sendable(own).map((def) => sendPrice(own, def, 1));
  // Three of the cheapest monster: with prices 12 and 20 it keeps 36. It keeps nothing in danger
  // or while stands are empty, when defence has the first claim.
  return danger || !full || costs.length === 0 ? 0 : 3 * Math.min(...costs);
}

function spend(turn: Turn): Idea | undefined {
  const { state, own, bot, danger } = turn;
  const budget = own.moonshards - reserve(turn);
  const situation = [budget, own.towers.length, own.totems.length, danger].join();
  // The last situation in which nothing was worth buying is remembered, which spares the costly
  // search until budget, tower count, totem count or danger changes.
  if (situation === bot.idle) return undefined;
  const idea = bestTotem(own, budget, state.tick, bot.stones) ?? bestUpgrade(own, budget, bot.danger);
  if (!idea) bot.idle = situation;
  return idea;
}

// --- Attacking -------------------------------------------------------------------------------------------

function send({ state, own, bot, danger }: Turn): Idea | undefined {
  const { best } = bot;
  // The chance is the share of the send that got through on a copy of the match. Below half, or
  // measured more than 90 ticks ago, it is not acted on.
  if (danger || !best || best.chance < 0.5 || state.tick - best.at > BOT_SEND_FRESH) return undefined;
  const { monster, count, lane } = best;
  const def = sendable(own).find(({ slug }) => slug === monster);
  // Price and wave are checked again, because moonshards may have been spent since the
  // measurement.
  if (!def || own.moonshards < sendPrice(own, def, count)) return undefined;
  // The queued candidates were sized for the moonshards held before this send, so they go,
  // together with a send look under way. A danger look is kept, since it is still needed.
  bot.best = undefined;
  bot.queue = [];
  if (bot.job?.kind === 'send') bot.job = undefined;
  return { kind: 'send', from: own.id, monster, count, lane };
}

function sleep({ own, other, danger }: Turn): Idea | undefined {
  if (danger || own.berries < sleepBerries) return undefined;
  const tower = highest(other.towers.filter((one) => canBeLulled(other, one)));
  return tower && { kind: 'sleep', from: own.id, col: tower.col, row: tower.row };
}

function hex({ state, own, other }: Turn): Idea | undefined {
  const totem = highest(other.totems);
  if (!totem || own.runes.length < 3 || !canHex(state, own)) return undefined;
  // `runes` holds the positions the bot has found. Those digits are taken from the code and the
  // rest are guessed, so with three of four known one guess in six digits remains.
  const code = other.hexCode.map((rune, i) =>
    own.runes.includes(i) ? rune : cellDie(state.tick, own.hexMisses, i),
  );
  return { kind: 'hex', from: own.id, slot: totem.slot, code };
}

/** A guess from 0 to 5 that draws nothing from the match's generators. */
function cellDie(a: number, b: number, c: number): number {
  // The same tick, misses and position always give the same guess, while a miss changes the input
  // for the next try. `c + 1` lets position 0 count too, and `>>> 0` makes the result unsigned,
  // without which `% 6` could be negative.
  let hash = Math.imul(a, 73856093) ^ Math.imul(b, 19349663) ^ Math.imul(c + 1, 83492791);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  hash = Math.imul(hash ^ (hash >>> 13), 3266489909);
  return ((hash ^ (hash >>> 16)) >>> 0) % 6;
}

/** When its sends nearly get through, the den makes up the rest. */
function breed(turn: Turn): Idea | undefined {
  const { own, bot, full } = turn;
  // From a half upwards send() acts by itself, and below a quarter stronger monsters are not
  // thought to close the gap.
  if (!full || bot.lastBestChance < 0.25 || bot.lastBestChance >= 0.5) return undefined;
  const stat = leastBy(['hp', 'speed', 'bite', 'slow'] as const, (kind) => own.mobUp[kind])!;
  const level = own.mobUp[stat];
  // The reserve for sending is left untouched, for a stronger breed is no use without moonshards
  // to send it.
  const affordable = own.moonshards >= mobUpCost(level) + reserve(turn);
  return level < mobUpCap(own.wave) && affordable ? { kind: 'mobUp', stat } : undefined;
}

function askHorn(turn: Turn): Idea | undefined {
  const { own, full } = turn;
  // A call already heard is left to answerHorn, which runs in the same turn; without this check
  // two rushes could be queued at once.
  const bored = full && own.hornHeard !== own.wave + 1 && own.monsters.every(({ hp }) => hp <= 0);
  return bored && mayBlowHorn(turn) ? { kind: 'rush' } : undefined;
}
