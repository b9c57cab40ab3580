// Runs, and what is kept of finished ones.
import * as v from 'valibot';
import { answer, slowAnswer, type ServerAnswers } from '../calls/answer.ts';
import { id, ids, list, log, text, tick, worn } from '../calls/schemas.ts';
import { replaysOf } from '../fights/replays.ts';
import { finishRun, startRun } from '../fights/runs.ts';
import { playerById } from '../players/player.ts';

const kind = v.picklist(['road', 'coliseum', 'hollow', 'stop']);
/**
 * Either list may be left out and is then empty, so `startRun` need not tell missing from none.
 */
const broughtAlong = v.object({ totems: v.optional(ids, []), bring: v.optional(ids, []) });
/**
 * At most 200 checkpoints are taken, and of the report only the wave is kept: `v.object` drops
 * keys it does not name.
 */
const finishedRun = v.object({
  runId: id,
  ...log,
  checkpoints: list(v.object({ tick, hash: text(100) }), 200),
  worn,
  report: v.object({ wave: v.number() }),
  version: text(40),
});

export const runAnswers = {
  pveStart: answer([kind, broughtAlong, v.nullish(id)], (call, ofKind, along, layout) => {
    // The run is started first, so a refusal here does not leave the player marked as on the road.
    const record = startRun(call, ofKind, along, layout ?? undefined);
    call.world.presence.setOut(call.me.id, call.now);
    return record;
  }),
  runFinish: slowAnswer([finishedRun], (slow, told) => {
    // A step of its own ahead of the finishing, so the player is back even if that takes long or
    // ends in a refusal.
    slow.step(({ world, me }) => world.presence.cameBack(me.id));
    return finishRun(slow, told);
  }),
  replaysOf: answer([v.nullish(id)], ({ world, me }, player) =>
    replaysOf(playerById(world, player ?? me.id)),
  ),
} satisfies Partial<ServerAnswers>;
