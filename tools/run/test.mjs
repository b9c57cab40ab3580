// npm test: sets up, then runs what looks at the files and builds them, side by side, and then the tests, which take all
// cores, in turn. What fails says what to do.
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
const { hasUnit, hasBrowser } = words.length > 0 ? findTests() : { hasUnit: true, hasBrowser: true };

const chromium = hasBrowser && ensureChromium();
const env = { ...process.env, ...(chromium ? { CHROMIUM_PATH: chromium } : {}) };

const checks = [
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
  hasBrowser && ['build', [bin('vite'), 'build', '--logLevel', 'warn'], 'The production build failed.'],
].filter(Boolean);

const tests = [
  hasUnit && [
    'unit tests',
    [bin('vitest'), 'run', '--project', 'unit', ...words],
    'A unit test failed; run it alone with "npx vitest FILE".',
  ],
  hasBrowser && [
    'browser tests',
    [bin('vitest'), 'run', '--project', 'browser', ...words],
    'A browser test failed; its screenshot lies in dist/failed/.',
  ],
].filter(Boolean);

const passed = await Promise.all(checks.map((check) => run(check, 'pipe')));
if (passed.includes(false)) process.exit(1);
for (const kind of tests) if (!(await run(kind, 'inherit'))) process.exit(1);

/** Answers whether it went well. What it says is shown as it comes ('inherit'), or in one piece at its end ('pipe'). */
async function run([name, command, advice], output) {
  const began = Date.now();
  const title = `\n== ${name}`;
  if (output === 'inherit') console.log(title);
  const child = spawn(command[0], command.slice(1), {
    cwd: root,
    env,
    stdio: ['inherit', output, output],
    shell: onWindows,
  });
  const said = [];
  for (const stream of [child.stdout, child.stderr]) stream?.on('data', (piece) => said.push(piece));
  const status = await new Promise((done) => child.on('close', done));
  if (output === 'pipe') console.log(`${title}\n${Buffer.concat(said)}`.trimEnd());
  if (status === 0) console.log(`   ${name}: ${((Date.now() - began) / 1000).toFixed(1)} s`);
  else console.error(`\n"${name}" failed. ${advice}\n`);
  return status === 0;
}

/** Which kinds of test have one of the words in a path. */
function findTests() {
  const { stdout: found } = spawnSync(bin('vitest'), ['list', ...words, '--filesOnly'], {
    cwd: root,
    encoding: 'utf8',
    stdio: ['ignore', 'pipe', 'inherit'],
    shell: onWindows,
  });
  const [hasUnit, hasBrowser] = ['unit', 'browser'].map((project) => found.includes(`[${project}]`));
  if (!hasUnit && !hasBrowser) stop(`No test has "${words.join('" or "')}" in its path.`);
  return { hasUnit, hasBrowser };
}
