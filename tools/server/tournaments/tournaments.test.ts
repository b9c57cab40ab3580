// Whole tournaments, through the server's answers but without HTTP.
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import type { TournamentDraft } from '../../../src/net/types.ts';
import { bracketWinner, seriesKey, seriesPlayers } from '../../../src/tables/tournament-bracket.ts';
import { draftChoices, draftTurn, drawAfflictionPool } from '../../../src/tables/tournament-draft.ts';
import { SeededRandom } from '../../../src/td/rng.ts';
import { openSession } from '../accounts/sessions.ts';
import { tournamentAnswers } from '../answers/tournaments.ts';
import type { CreatureToken } from '../chain/ledger.ts';
import { holderOf } from '../chain/newcomers.ts';
import { doChores } from '../chores.ts';
import { isoTime, minute, type Clock } from '../clock.ts';
import { matchSetup } from '../duels/matches.ts';
import { settle } from '../duels/settle.ts';
import { freshFolder, sentHero, watchIds } from '../fixtures.ts';
import { addPlayer, playerById } from '../players/player.ts';
import { vouch } from '../players/watch.ts';
import { openWorld, transact, type Call } from '../world.ts';

type Action = keyof typeof tournamentAnswers;
type Reply<Name extends Action> = Awaited<ReturnType<(typeof tournamentAnswers)[Name]>>;

const purse = 2000;
/**
 * Does not split into round shares, so a payout that loses or invents a remainder is noticed: 603,
 * 300 and 100 make 1003.
 */
const prize = 1003;
/**
 * The fixed seed gives the same pool on every run.
 */
const pool = drawAfflictionPool(7);

/** On a busy machine a deadline could pass between two lines of a test. */
function stillClock(): Clock {
  // Stands still until a test moves it, and belongs to one test alone.
  let time = Date.now();
  return {
    now: () => time,
    set: (now) => (time = now),
    advance: (ms) => (time += ms),
  };
}

/** A founder, a stranger, and `n` players who have joined; the start is half an hour away. */
function founded(n: number, changes: Partial<TournamentDraft> = {}) {
  // The world lives in a file of its own, so that restart can close it and open the same one
  // again.
  const [file, clock] = [join(freshFolder(), 'villages.db'), stillClock()];
  // restart puts another world in this variable. The helpers below read it when they are called,
  // so they go on working afterwards.
  let world = openWorld(file, clock);
  onTestFinished(() => world.db.close());
  const tokens = new Map<string, string>();
  // Two more than asked for: the first becomes the founder, the second the stranger, and the rest
  // join in this order.
  const [founder, stranger, ...players] = Array.from({ length: n + 2 }, () =>
    transact(world, (moment) => {
      const player = Object.assign(addPlayer(moment), { dust: purse, items: { poultice: 1 } });
      // Gives each of them a Watch on the tournament's ground, from which a team can be entered.
      vouch({ ...moment, me: player }, watchIds, watchIds[0], changes.rules?.ground ?? 'clearing');
      tokens.set(player.id, openSession(world, player.id).access_token);
      return player.id;
    }),
  ) as [string, string, ...string[]];
  // Goes through the same answers as a real call, session token included, so access rules are
  // tested along the way.
  const ask = <Name extends Action>(who: string, name: Name, ...values: unknown[]) =>
    tournamentAnswers[name](world, tokens.get(who), values) as Reply<Name>;

  const draft: TournamentDraft = {
    name: 'The Turnip Cup',
    about: '',
    rules: {},
    pool,
    max_players: 4,
    starts_at: isoTime(clock.now() + 30 * minute),
    checkin_minutes: 10,
    match_checkin_minutes: 5,
    draft_seconds: 30,
    prize_dust: prize,
    split: 'top3',
    links: [],
    private: false,
    ...changes,
  };
  const { id, code } = ask(founder, 'createTournament', draft);
  // The code matters only to a private tournament, which would turn the players away without it.
  for (const player of players) ask(player, 'joinTournament', id, sentHero, code);

  const read = () => ask(founder, 'getTournament', id).tournament;
  const wait = (minutes: number): void => {
    // The chores run after the clock has moved, so whatever fell due in between is dealt with
    // before the test looks again.
    clock.advance(minutes * minute);
    doChores(world);
  };
  // In the order of the sides, so the index of a player here is their side in the series.
  const playersOf = (key: string) =>
    seriesPlayers(read().state!, read().state!.series[key]!) as [string, string];
  const endGame = (key: string, winner: 0 | 1 | null): void => {
    const { match } = ask(playersOf(key)[0], 'startSeriesGame', id, key);
    // With begunAt set, takeResult sees a match that was really played, and a draw gets a new
    // deadline for its replay.
    transact(world, (moment) =>
      settle(moment, Object.assign(world.matches.get(match.id)!, { begunAt: 1 }), winner, 'finished'),
    );
  };
  const reachGames = (key: string): void => {
    for (const player of playersOf(key)) ask(player, 'checkInSeries', id, key);
    // Two bans and four picks at 30 seconds each take 3 minutes when nobody moves. The rest
    // carries the clock past the last deadline, well within the 5 minutes there are to come to the
    // game.
    wait(3.1);
  };
  return {
    id,
    code,
    draft,
    founder,
    stranger,
    players,
    ask,
    read,
    wait,
    playersOf,
    endGame,
    reachGames,
    // Measured against the purse that everybody began with, so whoever paid a prize shows a
    // negative number.
    gained: (who: string): number => transact(world, () => playerById(world, who).dust - purse),
    /** Behind the calls' backs. */
    as: <Result>(who: string, work: (call: Call) => Result): Result =>
      transact(world, (moment) => work({ ...moment, me: playerById(world, who) })),
    begin(present = players): void {
      // The check-in opens 10 minutes before a start that is 30 minutes away, so minute 25 lies
      // inside it. The 5.1 minutes after that pass the start.
      wait(25);
      for (const player of present) ask(player, 'checkInTournament', id);
      wait(5.1);
    },
    win(key: string, side: 0 | 1): void {
      reachGames(key);
      // Asks for the state anew each time, since the number of games depends on the round.
      while (read().state!.series[key]!.phase !== 'done') endGame(key, side);
    },
    comeToTheRoad(key: string, side: 0 | 1): string {
      const { match } = ask(playersOf(key)[side], 'startSeriesGame', id, key);
      // Marks the side as having come without beginning the match, which is what a no-show is told
      // by.
      transact(world, ({ now }) => (world.matches.get(match.id)!.sides[side].joinedAt = now));
      return match.id;
    },
    restart(): void {
      world.db.close();
      // Same file and same clock: whatever was not stored is gone, and time has not jumped.
      world = openWorld(file, clock);
    },
  };
}

test('three players: a bye, a draft, a drawn game, a final of three, and the prize by places', () => {
  const cup = founded(3, { rules: { rush: true, horns: false } });
  const {
    id,
    ask,
    read,
    players: [first, second, third],
  } = cup as typeof cup & { players: [string, string, string] };
  // The prize is taken when the tournament is founded, not when it ends.
  expect(cup.gained(cup.founder)).toBe(-prize);
  cup.begin();
  // Three seeds are drawn as 1, 4, 2, 3. There is no fourth, so seed 1 goes through at once and
  // only the second slot opens a series.
  expect(Object.keys(read().state!.series)).toEqual(['0:1']);
  expect(read().state!.bracket[0]).toMatchObject({ a: 1, b: null, winner: 1 });

  ask(second, 'checkInSeries', id, '0:1');
  // Still listed after the check-in, but now it is the other player who has to act.
  expect(ask(second, 'myTournamentActions').actions).toMatchObject([{ phase: 'checkin', mine: false }]);
  ask(third, 'checkInSeries', id, '0:1');
  // The stronger seed moves first, here 2 against 3, so the third player has to wait.
  expect(() => ask(third, 'sendDraftMove', id, '0:1', 'ban', pool[0])).toThrow('not your move');
  const { version } = read();
  ask(second, 'sendDraftMove', id, '0:1', 'ban', pool[0]);
  // The move raises the version by one, and reading raises it no further, even twice.
  expect([read().version, read().version]).toEqual([version + 1, version + 1]);
  // Now it is the third player's turn, but what the other has banned cannot be chosen again.
  expect(() => ask(third, 'sendDraftMove', id, '0:1', 'ban', pool[0])).toThrow('not to be had');
  // Five moves are left, which makes 2.5 minutes of missed deadlines.
  cup.wait(3);
  // A ban and four picks, each of which took too long.
  expect(read().state!.series['0:1']!.draft.lots).toHaveLength(5);

  const { match } = ask(third, 'startSeriesGame', id, '0:1');
  // Whichever player asks, and however often, a game has one match.
  expect(ask(second, 'startSeriesGame', id, '0:1').match.id).toBe(match.id);
  expect(match).toMatchObject({ rated: false, tournament: id, layout: 'grove' });
  expect(matchSetup(match).rules).toEqual({ clockPct: 60, noHorns: true });
  // Four picks and the ban are five different afflictions, so none was picked twice and the banned
  // one was not picked.
  expect(new Set([...matchSetup(match).afflictions!, pool[0]]).size).toBe(5);
  // Nobody wins this one, so the same game is played again, and a single win then ends this round.
  cup.endGame('0:1', null);
  cup.endGame('0:1', 1);

  cup.reachGames('1:0');
  // The final is a best of three that ends 1:2, so the third player is the champion.
  for (const winner of [0, 1, 1] as const) cup.endGame('1:0', winner);
  // The tournament is finished, but the prize is held back for a while.
  expect([read().status, cup.gained(third)]).toEqual(['finished', 0]);
  cup.wait(10.1);
  // The wait before this is long enough for the payout. The restart and the hour after it show
  // that nothing is paid a second time.
  cup.restart();
  cup.wait(60);
  expect([read().status, ...[third, first, second, cup.founder].map(cup.gained)]).toEqual([
    'paid',
    603,
    300,
    100,
    -prize,
  ]);
});

test('whoever loses a semifinal gets an equal part of what both their places pay', () => {
  // Third and fourth place together pay 250 of the 1000, which makes 125 for each of the two
  // semifinal losers.
  const cup = founded(4, { split: 'top4', prize_dust: 1000 });
  cup.begin();
  for (const key of ['0:0', '0:1', '1:0']) cup.win(key, 0);
  cup.wait(10.1);
  expect(cup.players.map(cup.gained).toSorted((a, b) => b - a)).toEqual([500, 250, 125, 125]);
});

test('whoever is not on the road when the time for it is up loses the series, and no sooner', () => {
  // The draft ends 3 minutes after the check-in, so the time for the game is up at minute 18.
  const cup = founded(2, { match_checkin_minutes: 15 });
  cup.begin();
  cup.reachGames('0:0');
  const match = cup.comeToTheRoad('0:0', 1);
  // Together with the 3.1 minutes in reachGames this is minute 17.1, still before the deadline;
  // one minute more is past it.
  cup.wait(14);
  expect(cup.read().state!.series['0:0']!.games).toMatchObject([{ match, winner: null }]);
  cup.wait(1);
  const { phase, wins, games } = cup.read().state!.series['0:0']!;
  // A best of three was lost after a single game: the score is filled up to two wins, but no more
  // games are added.
  expect([phase, wins, games.length]).toEqual(['done', [0, 2], 1]);
});

test('whoever has fought a game is not called to the road for it again, until it has to be played anew', () => {
  const cup = founded(2);
  cup.begin();
  cup.reachGames('0:0');
  const [first, second] = cup.playersOf('0:0');
  const match = cup.comeToTheRoad('0:0', 0);
  const calledToTheRoad = () =>
    [first, second].map((player) => cup.ask(player, 'myTournamentActions').actions[0]?.mine);
  // Only one side reports, so the match stays open and the other still has to fight it.
  cup.as(first, ({ world, now }) => {
    const told = { winner: second, tick: 290, hash: '', forfeit: false, dead: 290, pvp: 2 } as const;
    world.matches.get(match)!.sides[0].report = { ...told, at: now };
  });
  expect(calledToTheRoad()).toEqual([false, true]);
  expect(cup.read().state!.series['0:0']!.games).toMatchObject([{ match, fought: [0] }]);
  // A draw sets up a new match and clears the note of who has fought, so both are called again.
  cup.endGame('0:0', null);
  expect(calledToTheRoad()).toEqual([true, true]);
});

const [wallet, buyer] = [`0x${'a1'.repeat(20)}`, `0x${'b2'.repeat(20)}`];

/** A final of three in which side 0 has won the first game, with a wallet's creatures: 1 leads, 2 is owned, 13 lent. */
function afterOneGame(meanwhile: (call: Call) => void) {
  const cup = founded(2);
  const [owner] = cup.players as [string];
  cup.as(owner, (call) => {
    call.me.wallet = holderOf(call.world.ledger, wallet).id;
    vouch(call, ['ombrel:1', 'ombrel:2', 'ombrel:13', watchIds[0]!], 'ombrel:1', 'clearing');
  });
  // Joining again replaces the team that founded has entered, now with the wallet's creatures and
  // an item.
  cup.ask(owner, 'joinTournament', cup.id, { ...sentHero, bring: ['poultice'] });
  // The team that the player takes to other fights is not the registered one.
  cup.as(owner, (call) => vouch(call, watchIds, watchIds[0], 'clearing'));
  cup.begin();
  cup.reachGames('0:0');
  // The first match is already set up by now, so the change is felt only from the second game on.
  cup.as(owner, meanwhile);
  cup.endGame('0:0', 0);
  return { ...cup, owner, series: cup.read().state!.series['0:0']! };
}

/**
 * Writes straight to the ledger, as if the creature had changed hands without the server being
 * asked.
 */
const changeCreature = (id: string, change: Partial<CreatureToken>) => (call: Call) =>
  void Object.assign(call.world.ledger.creatures.get(id)!, change);

test.each([
  ['the hero is sold', changeCreature('1', { owner: buyer })],
  ['one of the Watch is sold', changeCreature('2', { owner: buyer })],
  ['a loan ends', changeCreature('13', { lentTo: null })],
])('when %s in the middle of a series, its other games are forfeited', (_, meanwhile) => {
  // The owner won the first game, and the two that follow are forfeited in one go, which turns 1:0
  // into 1:2.
  expect(afterOneGame(meanwhile).series).toMatchObject({
    phase: 'done',
    wins: [1, 2],
    games: [{ winner: 0 }, { winner: 1, forfeit: 0 }, { winner: 1, forfeit: 0 }],
  });
});

test('a team that is still owned plays on, without the items that are used up', () => {
  const { id, ask, as, owner } = afterOneGame((call) => {
    // This creature is not in the registered team, so its sale must not cost a game.
    changeCreature('3', { owner: buyer })(call);
    call.me.items = {};
  });
  expect(ask(owner, 'startSeriesGame', id, '0:0').match.hero_a).toMatchObject({
    id: 'ombrel:1',
    team: { length: 3 },
    items: [],
  });
  // Checking the registered team works on a copy of the player, so the Watch they chose afterwards
  // is still in place.
  expect(as(owner, ({ me }) => me.watch.clearing?.id)).toBe(watchIds[0]);
});

test('an award puts the other player through, until the next series has begun', () => {
  const cup = founded(4);
  const { id, ask, founder } = cup;
  cup.begin();
  const [winner, loser] = cup.playersOf('0:0');
  // Both check in before the other semifinal is played, so the waiting inside win carries this
  // draft to its end as well.
  for (const player of cup.playersOf('0:1')) ask(player, 'checkInSeries', id, '0:1');
  cup.win('0:0', 0);
  cup.endGame('0:1', 0);
  ask(loser, 'openDispute', id, '0:0', 'cheating', '', '');
  // Somebody who does not play in the series sees none of its disputes.
  expect(ask(cup.stranger, 'getTournament', id).disputes).toEqual([]);
  expect(() => ask(loser, 'ruleDispute', `${id}/0`, 'awarded', 1)).toThrow('only its founder');
  ask(founder, 'ruleDispute', `${id}/0`, 'awarded', 1);
  // The final was already open for the first winner. It is set up again with the other player,
  // which is allowed while it is at its check-in.
  expect(cup.playersOf('1:0')[0]).toBe(loser);
  // This round needs one win, so the awarded side gets 1 and the former winner falls from 1 to 0.
  expect(cup.read().state!.series['0:0']!.wins).toEqual([0, 1]);

  // Takes the final past its check-in, after which the semifinals can no longer be overturned.
  cup.reachGames('1:0');
  ask(winner, 'openDispute', id, '0:0', 'other', '', '');
  expect(() => ask(founder, 'ruleDispute', `${id}/1`, 'awarded', 0)).toThrow('that result stands');
});

test('a preview tells how the team is cut and stores nothing; joining stores it cut', () => {
  const { id, ask, read, stranger } = founded(0, { rules: { teamSize: 8, items: false } });
  const hero = { ...sentHero, bring: ['poultice'] };
  // The last argument asks for the preview only. Eleven creatures besides the hero are brought,
  // and the rules allow eight.
  expect(ask(stranger, 'joinTournament', id, hero, undefined, true).breaks).toEqual([
    { kind: 'size', have: 11, max: 8 },
    { kind: 'items' },
  ]);
  // The version has not moved either, so a preview leaves no trace that others would have to load.
  expect(read()).toMatchObject({ entries: [], version: 1 });
  ask(stranger, 'joinTournament', id, hero);
  expect(read().entries).toMatchObject([{ team: { team: { length: 8 }, items: [] } }]);
});

test('whoever changes the team after the check-in is still checked in', () => {
  const { id, ask, read, wait, players } = founded(1);
  // Minute 25 lies within the check-in and before the start, so the entries are still open for the
  // change of team.
  wait(25);
  ask(players[0]!, 'checkInTournament', id);
  ask(players[0]!, 'joinTournament', id, { ...sentHero, bring: ['poultice'] });
  expect(read().entries).toMatchObject([{ checked_in: true, team: { items: [{ item: 'poultice' }] } }]);
});

test('in the Coliseum, where nobody leads, a team of eight fields eight', () => {
  const cup = founded(2, { rules: { ground: 'coliseum', teamSize: 8 } });
  const { id, ask, stranger } = cup;
  // Here the hero counts as a creature of the Watch: 1 and 11 make 12, where another ground would
  // have said 11.
  expect(ask(stranger, 'joinTournament', id, sentHero, undefined, true).breaks).toEqual([
    { kind: 'size', have: 12, max: 8 },
  ]);
  cup.begin();
  cup.reachGames('0:0');
  const { match } = ask(cup.players[0]!, 'startSeriesGame', id, '0:0');
  // Seven members are kept beside the leading creature, which makes the eight on each side.
  expect(matchSetup(match)).toMatchObject({ ground: 'coliseum', rosters: [{ length: 8 }, { length: 8 }] });
});

test('a private tournament is for those who have its code', () => {
  const { id, code, ask, stranger, players } = founded(1, { private: true });
  expect(ask(stranger, 'listTournaments').tournaments).toEqual([]);
  expect(() => ask(stranger, 'getTournament', id)).toThrow('private');
  expect(() => ask(stranger, 'joinTournament', id, sentHero, 'ABCDEF')).toThrow('private');
  expect(ask(stranger, 'findTournament', code).id).toBe(id);
  // The code lets a stranger look, but it is not sent back to somebody who does not take part.
  expect(ask(stranger, 'getTournament', id, code).tournament.code).toBeUndefined();
  expect(ask(players[0]!, 'getTournament', id).tournament.code).toBe(code);
});

test('what is over stands below what goes on and what comes, the latest first', () => {
  const cup = founded(2);
  const { ask, as, founder, stranger } = cup;
  // The purse has 997 left after the first prize, too little for the four tournaments that follow.
  as(founder, ({ me }) => (me.dust += 10 * prize));
  const found = (name: string, minutes: number): string =>
    ask(founder, 'createTournament', {
      ...cup.draft,
      name,
      starts_at: isoTime(Date.parse(cup.draft.starts_at) + minutes * minute),
    }).id;
  for (const [name, minutes] of [
    ['Next', 300],
    ['Off later', 9],
    ['Last', 400],
    ['Off', 5],
  ] as const) {
    const id = found(name, minutes);
    // Cancelled ones are over, so they move below the rest although they would start before some
    // of them.
    if (name.startsWith('Off')) ask(founder, 'cancelTournament', id);
  }
  cup.begin();
  const names = (who: string) => ask(who, 'listTournaments').tournaments.map(({ name }) => name);
  // What is ahead goes by the earliest start; of what is over, the one at 9 minutes stands above
  // the one at 5.
  expect(names(founder)).toEqual(['The Turnip Cup', 'Next', 'Last', 'Off later', 'Off']);
  // The cancelled ones are missing here, because a stranger has them neither among their own nor
  // in the common list.
  expect(names(stranger)).toEqual(['The Turnip Cup', 'Next', 'Last']);
});

test('what is refused costs nothing', () => {
  const { id, ask, draft, founder, stranger, players, gained } = founded(4);
  // A piece of the expected message, who asks, the call, and what is sent with it.
  const refusals: [string, string, Action, ...unknown[]][] = [
    ['full', stranger, 'joinTournament', id, sentHero],
    ['cannot play', founder, 'joinTournament', id, sentHero],
    ['not open yet', players[0]!, 'checkInTournament', id],
    ['only its founder', stranger, 'cancelTournament', id],
    ['not your series', stranger, 'checkInSeries', id, '__proto__'],
    ['a logo is', founder, 'uploadTournamentLogo', id, btoa('<svg onload="alert(1)"/>')],
    ['not enough dust', founder, 'createTournament', draft],
    ['in the future', stranger, 'createTournament', { ...draft, starts_at: 'tomorrow' }],
    ['will not do', stranger, 'createTournament', { ...draft, pool: pool.slice(1) }],
    [
      'http://',
      stranger,
      'createTournament',
      { ...draft, links: [{ label: '', url: 'javascript:alert(1)' }] },
    ],
    ['did not understand', stranger, 'createTournament', { ...draft, prize_dust: -5000 }],
  ];
  // The piece of the message also names the row when the expectation fails.
  for (const [why, who, action, ...values] of refusals)
    expect(() => ask(who, action, ...values), why).toThrow(why);
  // Only the prize of the one tournament that was really founded is gone.
  expect([gained(founder), gained(stranger)]).toEqual([-prize, 0]);

  ask(founder, 'cancelTournament', id);
  // A second cancellation is refused, so the prize cannot be given back twice.
  expect(() => ask(founder, 'cancelTournament', id)).toThrow('closed');
  expect(gained(founder)).toBe(0);
});

test.each([2, 3, 4, 5, 7, 8, 13, 16, 33, 64])(
  '%i unreliable players and a server that restarts: it ends, and no dust is made or lost',
  (n) => {
    // Seeded by the number of players, so the test's own choices repeat on each run; lots that the
    // server draws do not.
    const random = new SeededRandom(n);
    const chance = (pct: number): boolean => random.int(100) < pct;
    // The next power of two, and at least 4: 5 players get 8 places, and 33 get 64.
    const max_players = Math.max(4, 2 ** Math.ceil(Math.log2(n)));
    const cup = founded(n, { max_players, split: n % 2 ? 'top4' : 'top3' });
    const { id, ask, read, founder } = cup;
    // Some players never check in, so brackets with gaps and byes are tried as well.
    cup.begin(cup.players.filter(() => chance(85)));

    for (let turn = 0; !['paid', 'cancelled'].includes(read().status); turn++) {
      // A tournament that gets stuck fails here instead of running for ever.
      expect(turn).toBeLessThan(400);
      const state = read().state!;
      for (const series of Object.values(state.series)) {
        const [key, pair, { phase, side }] = [
          seriesKey(series),
          seriesPlayers(state, series),
          draftTurn(series.draft),
        ];
        if (series.phase === 'checkin') {
          // The index in the pair is the side, so only those who have not checked in yet are
          // asked, and often they stay away.
          for (const player of pair.filter((_, at) => !series.checkedIn[at] && chance(40)))
            ask(player!, 'checkInSeries', id, key);
        } else if (series.phase === 'draft' && chance(50)) {
          // Made only half of the time; otherwise the deadline may pass and the server draws a
          // lot.
          ask(pair[side!]!, 'sendDraftMove', id, key, phase, draftChoices(pool, series.draft)[0]);
        } else if (series.phase === 'playing' && chance(10)) {
          ask(pair[0]!, 'openDispute', id, key, 'stalling', '', '');
          // Takes the dispute that was just opened, and awards the series to side 0 in the middle
          // of a game.
          ask(founder, 'ruleDispute', ask(founder, 'getTournament', id).disputes.at(-1)!.id, 'awarded', 0);
        } else if (series.phase === 'playing' && chance(30))
          cup.endGame(key, random.pick([0, 1, null] as const));
      }
      if (chance(20)) cup.restart();
      // 0.2 minutes are shorter than one draft move, while 2 minutes can run through four missed
      // ones.
      cup.wait(random.pick([0.2, 1, 2]));
    }

    // One more hour after the end, in which nothing may be paid or given back again.
    cup.wait(60);
    const champion = read().state && bracketWinner(read().state!.bracket);
    const won = cup.players.map(cup.gained).reduce((sum, dust) => sum + dust);
    // With a champion, the players together gain exactly what the founder lost. Without one, the
    // prize is back with the founder and nobody has gained anything.
    expect([won, cup.gained(founder)]).toEqual(champion ? [prize, -prize] : [0, 0]);
  },
);
