// What a fresh machine lacks: dependencies, the built game and a browser. Needs Node alone, since nothing else may be there yet.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import {
  accessSync,
  constants,
  existsSync,
  readdirSync,
  readFileSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('../../', import.meta.url));

export function stop(message) {
  console.error(`\n${message}\n`);
  process.exit(1);
}

export function run(command, args, options = {}) {
  return spawnSync(command, args, { cwd: root, stdio: 'inherit', ...options }).status ?? 1;
}

export function checkNode() {
  const [major = 0, minor = 0] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    stop(
      `Ombrel Tarnwick needs Node 20.19 or newer; this is ${process.versions.node}. See https://nodejs.org.`,
    );
  }
}

/** Whether npm has installed what the lock file wants. It notes in node_modules what lies there, once all of it does. */
function hasDependencies() {
  const noted = join(root, 'node_modules', '.package-lock.json');
  if (!existsSync(noted)) return false;
  const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
  const [wanted, installed] = [join(root, 'package-lock.json'), noted].map(packagesIn);
  return Object.entries(wanted).every(([path, { version, optional }]) => {
    const isProject = path === '';
    // Of the optional ones npm takes those that fit the machine.
    return isProject || (installed[path] ? installed[path].version === version : optional);
  });
}

export function ensureDependencies() {
  if (hasDependencies()) return;
  console.log('Installing the dependencies...');
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  // Where NODE_ENV says production, npm would leave out all that builds the game.
  const args = ['ci', '--include=dev', '--no-audit', '--no-fund', '--ignore-scripts', '--loglevel=error'];
  const status = run(npm, args, { shell: process.platform === 'win32' });
  if (status !== 0) stop('npm could not install the dependencies; its own message stands above.');
}

/** What the built pages are made of. */
const sources = ['src', 'public', 'tools/pack', 'tools/replay-rules', 'vite.config.ts', 'package-lock.json'];

function stateOfSources() {
  const pages = readdirSync(root).filter((name) => name.endsWith('.html'));
  const filesIn = (path) =>
    statSync(join(root, path)).isDirectory()
      ? readdirSync(join(root, path)).flatMap((name) => filesIn(`${path}/${name}`))
      : [path];
  const states = [...sources, ...pages].flatMap(filesIn).map((path) => {
    const { size, mtimeMs } = statSync(join(root, path));
    return `${path} ${size} ${mtimeMs}`;
  });
  return createHash('sha256').update(states.join('\n')).digest('hex');
}

/** Builds the pages when a source has changed since `npm start` last did. */
export function ensureBuild() {
  const state = stateOfSources();
  const stamp = join(root, 'dist', '.built-from');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === state) return;
  console.log('Building the game...');
  const vite = join(root, 'node_modules', 'vite', 'bin', 'vite.js');
  if (run(process.execPath, [vite, 'build', '--logLevel', 'error']) !== 0) {
    stop('The game could not be built; the reason stands above.');
  }
  writeFileSync(stamp, state);
}

function onPath(names) {
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of names) {
      const file = join(folder, name);
      try {
        accessSync(file, constants.X_OK);
        return file;
      } catch {
        // not in this folder
      }
    }
  }
  return undefined;
}

/** The headless shell first: it takes the same pictures as the whole browser, with a good part less work. */
const browsers = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];

export const findChromium = () => process.env.CHROMIUM_PATH || onPath(browsers);

/** Finds Chromium, or installs its headless shell: Debian's package as root, else the test driver's own download. */
export function ensureChromium() {
  const found = findChromium();
  if (found) return found;
  console.log('Installing Chromium for the browser tests...');
  if (process.getuid?.() === 0 && onPath(['apt-get'])) {
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    run('apt-get', ['-qq', 'update'], { env });
    run('apt-get', ['-qq', 'install', '-y', '--no-install-recommends', 'chromium-headless-shell'], {
      env,
      stdio: ['ignore', 'ignore', 'inherit'],
    });
    const installed = findChromium();
    if (installed) return installed;
  }
  const cli = join(root, 'node_modules', 'playwright-core', 'cli.js');
  if (run(process.execPath, [cli, 'install', '--only-shell', 'chromium']) !== 0) {
    stop('No Chromium here and none could be installed. Install it yourself, or name it in CHROMIUM_PATH.');
  }
  return undefined;
}
