// npm test: sets up, then runs every kind of check in turn; the first kind that fails ends it and says what to do.
// npm test -- WORD...: of the tests, only those whose path holds one of the words. Without a browser test among them
// there is no build either.
import { spawn, spawnSync } from 'node:child_process';
import { join } from 'node:path';
import { checkNode, ensureChromium, ensureDependencies, root, stop } from './setup.mjs';

checkNode();
ensureDependencies();

const onWindows = process.platform === 'win32';
const bin = (name) => join(root, 'node_modules', '.bin', name);

const words = process.argv.slice(2);
const { stdout: found } = spawnSync(bin('vitest'), ['list', ...words, '--filesOnly'], {
  cwd: root,
  encoding: 'utf8',
  stdio: ['ignore', 'pipe', 'inherit'],
  shell: onWindows,
});
const [hasUnit, hasBrowser] = ['unit', 'browser'].map((project) => found.includes(`[${project}]`));
if (!hasUnit && !hasBrowser) stop(`No test has "${words.join('" or "')}" in its path.`);

const chromium = hasBrowser && ensureChromium();
const env = { ...process.env, ...(chromium ? { CHROMIUM_PATH: chromium } : {}) };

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
  hasUnit && [
    'unit tests',
    [bin('vitest'), 'run', '--project', 'unit', ...words],
    'A unit test failed; run it alone with "npx vitest FILE".',
  ],
  hasBrowser && ['build', [bin('vite'), 'build', '--logLevel', 'warn'], 'The production build failed.'],
  hasBrowser && [
    'browser tests',
    [bin('vitest'), 'run', '--project', 'browser', ...words],
    'A browser test failed; its screenshot lies in dist/failed/.',
  ],
].filter(Boolean);

for (const [name, command, advice] of steps) {
  const began = Date.now();
  console.log(`\n== ${name}`);
  const status = await new Promise((done) => {
    const child = spawn(command[0], command.slice(1), {
      cwd: root,
      env,
      stdio: 'inherit',
      shell: onWindows,
    });
    child.on('exit', (code) => done(code ?? 1));
  });
  if (status !== 0) {
    console.error(`\n"${name}" failed. ${advice}\n`);
    process.exit(status);
  }
  console.log(`   ${name}: ${((Date.now() - began) / 1000).toFixed(1)} s`);
}
