// One tick of a match, step by step. Start here to learn how a fight works: each function called is one thing that
// happens in a tick, and `rules/` holds a folder for each subject.
import { growTorches } from '../content/night-lights.ts';
import { totemMendTicks } from '../content/totems.ts';
import { spawnGap, spawnGapTicks } from '../content/waves.ts';
import type { Board, SimState } from '../state/records.ts';
import { applyCommand } from './apply.ts';
import { sendAura, settleOwed } from './exchange/exchange.ts';
import { boardRoadMap, isColiseum } from './ground/board-ground.ts';
import { swapWalkArea } from './ground/field.ts';
import { boardNightLayout, standRange, tendFlames } from './ground/light.ts';
import { clearLeftRubble, smashRubble } from './ground/rubble.ts';
import { mostBerries, stepHero } from './hero/hero.ts';
import { renewSummons } from './hero/perk-effects.ts';
import { stepWards } from './hero/wards.ts';
import { stepBombs } from './horde/bombs.ts';
import { takeMonsterTurn } from './horde/monster-turn.ts';
import { roadChill } from './horde/monsters.ts';
import { spawnMonster } from './horde/spawn.ts';
import { isLastWave } from './horde/wave-clock.ts';
import { heldWave, rushWave, startWave } from './horde/waves.ts';
import { burnCrystal, fireCrystal, healBank, mendCrystal, mendFromWellspring } from './village/crystal.ts';
import { stepOrlenFetch } from './village/loot.ts';
import { sweepDead } from './village/spoils.ts';
import { stepHouses } from './village/village.ts';
import { formationBonus } from './watch/layout-bonus.ts';
import { totemBonus } from './watch/totem-bonus.ts';
import { takeTowerTurn } from './watch/tower-turn.ts';

/** Advances the match by one tick: the commands that are due, every board, then what the two sides owe. */
export function step(state: SimState): void {
  // What swapWalkArea returns here is handed back to it in the finally block, so the area from
  // before the tick comes back even when a command or a board throws.
  const areaBefore = swapWalkArea(state.area);
  try {
    // Raised before anything else, so commands and boards see the new number: a command stamped 1
    // runs in the step that takes the tick from 0 to 1.
    state.tick += 1;
    applyDueCommands(state);
    for (const board of state.boards) {
      if (state.only === undefined || state.only === board.id) stepBoard(state, board);
    }
    settleDuel(state);
  } finally {
    swapWalkArea(areaBefore);
  }
}

/** They leave the queue first: one that failed would otherwise stay at its head, and nothing would act any more. */
function applyDueCommands(state: SimState): void {
  // Only the unbroken run at the head whose tick is exactly this one counts as due, so the queue
  // has to be in tick order. An entry of an earlier tick at the head would hold up everything
  // behind it.
  const { pending, log, tick } = state;
  let due = 0;
  while (pending[due]?.tick === tick) due += 1;
  if (due === 0) return;
  for (const command of pending.splice(0, due)) {
    applyCommand(state, command);
    // Logged after it was applied, so a command that throws does not enter the log.
    log.push(command);
  }
}

function settleDuel(state: SimState): void {
  if (state.boards.length < 2) return;
  if (state.only === undefined) {
    for (const board of state.boards) settleOwed(state, board);
    return;
  }
  // Here `only` is an index, while step compares it with board ids, so a board's id must equal its
  // place in state.boards.
  const own = state.boards[state.only];
  if (!own) return;
  sendAura(state, own);
  settleOwed(state, own);
}

/**
 * One tick of one side. The order is part of the rules: it decides which effect sees which state, and in which
 * order numbers are drawn from the board's generator.
 */
export function stepBoard(state: SimState, board: Board): void {
  // A fallen board stands still altogether: its timers, drops and monsters no longer move.
  if (board.deadAt !== null) return;

  board.held = Math.max(board.held, heldWave(board));
  callAgreedWave(state, board);
  // Sampled once a tick, after the commands: shards gained further down count in the next tick, if
  // they are not spent by then.
  board.feats.shardsPeak = Math.max(board.feats.shardsPeak, board.moonshards);
  runWaveClock(state, board);
  releaseSpawn(state, board);

  coolDown(board);
  mendByTotems(state, board);
  // Worked out once, after this tick's spawn and before the towers act, and used unchanged for
  // every monster's turn below.
  const chill = roadChill(board);
  runCrystalSpells(board);
  burnCrystal(board);

  ageDrops(state, board);
  if (board.orlen) stepOrlenFetch(state, board, board.orlen);
  growFreeBerry(state, board);
  bringPresent(state, board);
  if (board.hero) stepHero(state, board, board.hero);
  stepHouses(state, board);
  tendTorches(state, board);
  ripenTrees(state, board);
  beatDrum(board);

  const formation = formationBonus(board);
  // One list goes through all tower turns and then to healBank in a single call. The bank refills
  // on each call and weighs the heals against each other, so calling it per tower would refill it
  // several times a tick and lift its limit.
  const heals: number[] = [];
  for (const tower of board.towers) takeTowerTurn(state, board, tower, formation, heals);
  mendFromWellspring(board);
  healBank(board, heals);
  fireCrystal(state, board);
  stepWards(state, board);
  renewSummons(state, board);

  // A fallen hero is passed on as undefined, so monster turns need not look at deadTicks. It is
  // read after stepHero, which may have changed it in this tick.
  const hero = board.hero?.deadTicks === 0 ? board.hero : undefined;
  const turns = { chill, hero };
  const { monsters } = board;
  // The loop walks the live array, so a monster pushed onto it during a turn still gets its own
  // turn in this tick.
  for (const monster of monsters) takeMonsterTurn(state, board, monster, turns);
  smashRubble(state, board);
  clearLeftRubble(state, board);
  stepBombs(state, board);
  // Comes after towers, crystal, monsters and bombs, so that whatever any of them killed is swept
  // in the same tick.
  sweepDead(state, board);
  fallWithCrystal(state, board);
}

// --- Waves -----------------------------------------------------------------------------------------------

/** The early wave that both sides of a duel agreed on. */
function callAgreedWave(state: SimState, board: Board): void {
  if (board.hornCd > 0) board.hornCd -= 1;
  if (board.hornAt <= 0 || state.tick < board.hornAt) return;
  // Cleared whether or not the wave is then rushed, so an agreement is tried only once.
  board.hornAt = 0;
  // The agreement holds for one wave. Agreed during wave 5, hornAsk is 6; if the clock has started
  // wave 6 by itself in the meantime, 6 no longer equals 7 and nothing is rushed.
  const asked = board.hornAsk === board.wave + 1;
  if (asked && board.waveTimer > 0 && !isLastWave(state, board.wave)) rushWave(state, board);
}

/**
 * A timer at 1 drops to 0 and starts the wave in the same tick. If startWave left it at 0, another
 * wave would start on the next tick, and so on up to the last.
 */
function runWaveClock(state: SimState, board: Board): void {
  if (isLastWave(state, board.wave)) return;
  if (board.waveTimer > 0) board.waveTimer -= 1;
  if (board.waveTimer <= 0) startWave(state, board);
}

/**
 * With nothing queued the timer rests at 0, so the first monster of a later wave does not wait out
 * an old gap.
 */
function releaseSpawn(state: SimState, board: Board): void {
  if (board.timer > 0) board.timer -= 1;
  if (board.timer > 0) return;
  const spawn = board.pending.shift();
  if (!spawn) return;
  spawnMonster(state, board, spawn);
  const wave = Math.max(1, board.wave);
  // The length is read after the shift and counts those still waiting: with five queued, the call
  // gets 4.
  const gap = spawnGapTicks(wave, board.pending.length);
  board.timer = isColiseum(board) ? spawnGap(wave, gap) : gap;
}

// --- Timers ----------------------------------------------------------------------------------------------

function coolDown(board: Board): void {
  // Counters stop at 0. As this runs early in the tick, one that stands at 1 is already over for
  // everything that follows.
  if (board.hexCd > 0) board.hexCd -= 1;
  if (board.boonCd > 0) board.boonCd -= 1;
  for (const totem of board.totems) {
    if (totem.castCd !== undefined && totem.castCd > 0) totem.castCd -= 1;
  }
  if (board.rampageTicks > 0) board.rampageTicks -= 1;
  if (board.riptideTicks > 0) board.riptideTicks -= 1;
  if (board.savageTicks > 0) board.savageTicks -= 1;
}

function mendByTotems(state: SimState, board: Board): void {
  if (state.tick % totemMendTicks !== 0) return;
  const pct = totemBonus(board, 'mend');
  // mendCrystal does not ask whether the crystal stands. Without the check, one at 0 could be
  // raised again before fallWithCrystal sees it.
  if (pct > 0 && board.crystalHp > 0) mendCrystal(board, pct);
}

/**
 * Runs before fireCrystal, so with rapidTicks at 1 the shot of this tick is already a plain one.
 */
function runCrystalSpells(board: Board): void {
  if (board.shieldTicks > 0) board.shieldTicks -= 1;
  if (board.shieldCd > 0) board.shieldCd -= 1;
  if (board.rapidTicks > 0) board.rapidTicks -= 1;
  if (board.rapidCd > 0) board.rapidCd -= 1;
}

function beatDrum(board: Board): void {
  // The first test keeps the counter from going below 0; the bonus is cleared in the very tick in
  // which it runs out.
  if (board.drumTicks > 0 && --board.drumTicks === 0) board.drumPct = 0;
}

// --- The field -------------------------------------------------------------------------------------------

export const treeTicks = 600;
const ripest = 2;
const presentTicks = 450;
const mostPresents = 2;
export const freeBerryTicks = 300;

function ageDrops(state: SimState, board: Board): void {
  if (board.drops.length === 0) return;
  // A drop with one tick left goes now, before Orlen or the hero can fetch it. Events are sent
  // first and the list is replaced afterwards, so a reference to the old array must not be kept.
  for (const drop of board.drops) {
    drop.ticks -= 1;
    if (drop.ticks <= 0) state.events.push({ kind: 'dropGone', board: board.id, id: drop.id });
  }
  board.drops = board.drops.filter((drop) => drop.ticks > 0);
}

/** Where no hero gathers them, berries come by themselves. */
function growFreeBerry(state: SimState, board: Board): void {
  if (state.tick % freeBerryTicks !== 0 || board.berries >= mostBerries) return;
  if (board.hero || !boardRoadMap(board)) return;
  board.berries += 1;
  // The tree is -1 because this berry grew on none; berryRipe gives a real index.
  state.events.push({ kind: 'berry', board: board.id, tree: -1, berries: board.berries });
}

function bringPresent(state: SimState, board: Board): void {
  board.giftTimer -= 1;
  if (board.giftTimer > 0) return;
  // The timer starts again even when no present fits, so a place that becomes free waits for the
  // end of the running round, up to 450 ticks.
  board.giftTimer = presentTicks;
  if (board.gifts >= mostPresents) return;
  board.gifts += 1;
  state.events.push({ kind: 'giftReady', board: board.id });
}

function tendTorches(state: SimState, board: Board): void {
  if (!board.torchR) return;
  const layout = boardNightLayout(board);
  if (!layout) return;
  if (board.event === 'hollow') tendFlames(state, board, layout);
  else growTorches(layout, board.torchR, (stand) => standRange(board, stand));
}

function ripenTrees(state: SimState, board: Board): void {
  board.trees.forEach((tree, index) => {
    // A tree that has just reached 2 has its timer back at 600, where it stands still. Once ripe
    // falls below 2, the countdown goes on from there.
    if (tree.ripe >= ripest) return;
    tree.timer -= 1;
    if (tree.timer > 0) return;
    tree.ripe += 1;
    tree.timer = treeTicks;
    state.events.push({ kind: 'berryRipe', board: board.id, tree: index });
  });
}

/**
 * Checked last, so damage from monsters and bombs counts in the tick it happens. Setting deadAt
 * makes stepBoard return at once from then on, which is why the event is sent only once.
 */
function fallWithCrystal(state: SimState, board: Board): void {
  if (board.crystalHp > 0) return;
  board.crystalHp = 0;
  board.deadAt = state.tick;
  state.events.push({ kind: 'dead', board: board.id });
}
