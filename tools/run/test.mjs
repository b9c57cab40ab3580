// npm test: sets up, then runs every kind of check in turn; the first kind that fails ends it and says what to do.
// npm test -- WORD...: of the tests, only those whose path holds one of the words.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { checkNode, ensureChromium, ensureDependencies, root } from './setup.mjs';

checkNode();
ensureDependencies();
const chromium = ensureChromium();
const env = { ...process.env, ...(chromium ? { CHROMIUM_PATH: chromium } : {}) };

const words = process.argv.slice(2);
const only = words.length > 0 ? ['--passWithNoTests', ...words] : [];

const bin = (name) => join(root, 'node_modules', '.bin', name);
const steps = [
  ['types', [bin('tsc'), '--noEmit'], 'A type does not fit; the places stand above.'],
  [
    'types of pictures and sounds',
    [bin('tsc'), '--noEmit', '-p', 'tools/art'],
    'A type does not fit; the places stand above.',
  ],
  [
    'lint',
    [bin('oxlint'), '--deny-warnings'],
    'The linter stopped it. For a broken layer see docs/architecture.md.',
  ],
  [
    'unused code',
    [bin('knip'), '--cache'],
    'Nothing uses what is named above: delete it, or stop exporting it. knip.json names what is started from outside.',
  ],
  ['format', [bin('oxfmt'), '--check'], 'Run "npm run format" and commit what it changed.'],
  [
    'unit tests',
    [bin('vitest'), 'run', '--project', 'unit', ...only],
    'A unit test failed; run it alone with "npx vitest FILE".',
  ],
  ['build', [bin('vite'), 'build', '--logLevel', 'warn'], 'The production build failed.'],
  [
    'browser tests',
    [bin('vitest'), 'run', '--project', 'browser', ...only],
    'A browser test failed; its screenshot lies in dist/failed/.',
  ],
];

for (const [name, command, advice] of steps) {
  const began = Date.now();
  console.log(`\n== ${name}`);
  const status = await new Promise((done) => {
    const child = spawn(command[0], command.slice(1), {
      cwd: root,
      env,
      stdio: 'inherit',
      shell: process.platform === 'win32',
    });
    child.on('exit', (code) => done(code ?? 1));
  });
  if (status !== 0) {
    console.error(`\n"${name}" failed. ${advice}\n`);
    process.exit(status);
  }
  console.log(`   ${name}: ${((Date.now() - began) / 1000).toFixed(1)} s`);
}
