// Runs, and what is kept of finished ones.
import type { Answers } from '../../../src/net/calls/operations.ts';
import { isRecord } from '../../../src/td/untrusted.ts';
import { readChoice, readOptionalText, readRecord, readText, readTexts } from '../inputs.ts';
import { replaysOf } from '../replays.ts';
import { finishRun, startRun } from '../runs.ts';
import { playerById, type Call } from '../world.ts';

const kinds = ['road', 'coliseum', 'hollow', 'stop'] as const;

export const runAnswers = (call: Call) =>
  ({
    pveStart: (kind, along, layout) => {
      const { totems = [], bring = [] } = isRecord(along) ? along : {};
      const brought = { totems: readTexts(totems), bring: readTexts(bring) };
      return startRun(call.me, readChoice(kind, kinds), brought, readOptionalText(layout));
    },
    runFinish: (report) => {
      readText(readRecord(report).runId);
      return finishRun(call, report);
    },
    replaysOf: (player) => {
      const id = readOptionalText(player);
      return replaysOf(id === undefined ? call.me : playerById(call.world, id));
    },
  }) satisfies Partial<Answers>;
