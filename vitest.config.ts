import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** No test measures time. These limits only end what hangs, so they hold on a machine that is busy with other work, too. */
const patient = { testTimeout: 180_000, hookTimeout: 180_000, expect: { poll: { timeout: 20_000 } } };
const veryPatient = { testTimeout: 600_000, hookTimeout: 600_000, expect: { poll: { timeout: 60_000 } } };

/** Small files that take long. Without this a fresh clone would begin with the largest files, and wait for these at the end. */
const slow = /\/(versions|kill|whole-game)\.test\.ts$/;

class SlowFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const rank = ({ moduleId }: TestSpecification): number => (slow.test(moduleId) ? 0 : 1);
    return (await super.sort(files)).sort((a, b) => rank(a) - rank(b));
  }
}

export default defineConfig({
  test: {
    sequence: { sequencer: SlowFirst },
    projects: [
      {
        test: {
          name: 'unit',
          include: ['src/**/*.test.ts', 'tools/**/*.test.ts'],
          // A thread is up, and has a file's modules, in two thirds of the time that a process takes.
          pool: 'threads',
          ...patient,
        },
      },
      {
        test: {
          name: 'browser',
          include: ['tests/browser/**/*.test.ts'],
          globalSetup: ['tests/browser/serve.ts'],
          ...veryPatient,
          // These play in real time on a machine that may be busy. Whatever needed another try is named in the report, and
          // is a fault of that test.
          retry: 2,
          // Beside each of them runs a browser, which takes more than a core.
          maxWorkers: '60%',
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
});
