/*
 * Runs two recordings of the same duel side by side, each stepping one board, and shows the second
 * one's board inside the first. `linkSides` puts the very same board object into our state;
 * `stepOtherSide` then moves it and hands its events over.
 */
import { expect, it } from 'vitest';
import { linkSides, stepOtherSide } from './engine.ts';
import { match } from './fixtures.ts';

/** The two recordings of one duel; each steps its own board only. */
function sides() {
  const [ours, theirs] = [0, 1].map((only) => match({ boards: 2, only }).state);
  linkSides(ours!, theirs!, 1);
  return { ours: ours!, theirs: theirs! };
}

it('shows the board that the other recording steps, and leaves that recording as it was', () => {
  const { ours, theirs } = sides();
  const alone = match({ boards: 2, only: 1 }).state;
  const before = ours.boards[1]!.waveTimer;
  theirs.boards[1]!.moonshards += 1;
  expect(ours.boards[1]!.moonshards).toBe(alone.boards[1]!.moonshards + 1);
  stepOtherSide(ours, theirs, 1, 1);
  expect(ours.boards[1]!.waveTimer).toBe(before - 1);

  const other = match({ boards: 2, only: 1 }).state;
  const own = other.boards[1];
  linkSides(ours, other, 1);
  // Linking writes into the first state only; the other one keeps the object it had.
  expect(other.boards[1]).toBe(own);
});

it('passes on what happened on that board only, and steps no further than asked', () => {
  const { ours, theirs } = sides();
  // Only the middle event may pass: the first belongs to board 0, and the last is outbound.
  theirs.events.push({ kind: 'crystalShield', board: 0 }, { kind: 'crystalRapid', board: 1 }, {
    kind: 'outbound',
    board: 1,
  } as (typeof theirs.events)[number]);
  stepOtherSide(ours, theirs, 1, 1);
  // Their tick is already 1, so this second call returns at once.
  stepOtherSide(ours, theirs, 1, 1);
  expect(ours.events).toEqual([{ kind: 'crystalRapid', board: 1 }]);
  expect(theirs.tick).toBe(1);
});
