// npm run look -- "/play?scene=grove" out.png [options]: how everybody looks at their work. It shows the sources as they
// are, so it needs no build.
import { startPages } from '../run/serve.ts';
import { findChromium } from '../run/setup.mjs';
import { openBrowser, openContext, waitForScene, walkTo, type View } from './browser.ts';
import { parseScript, play } from './script.ts';

const help = `npm run look -- PAGE OUT.png [options]

  PAGE             an address of the game, such as "/play?scene=grove"
  --size 1280x720  size of the window        --phone    844x390, touch, three pixels a point
  --ratio 2        device pixels a point     --touch    a finger instead of a mouse
  --lang es        language                  --scene K  wait for the scene K (default: the first that is ready)
  --wait 1500      milliseconds to wait before the picture, after the script
  --at URL         use a running server instead of starting one
  --over-square    come to PAGE over the village square, as players do. Judge fights like this: what the square has
                   loaded can change them, and so can the fight before ("walk" in --do)
  --do "..."       what to do first, in order, separated by ";":
                   click 640,360; down 1,2; move 3,4; up; drag 1,2 3,4; key Escape; hold d 800;
                   press LABEL (of a button, or its name); until WORDS (are shown); texts; type WORDS;
                   legible (lists what is too small, cut off or overlapping);
                   wait 500; shot other.png; js code;
                   walk /play?scene=grove (to another scene, without loading the page anew)`;

const args = process.argv.slice(2);
/**
 * Takes the name and its value out of `args` together, so that PAGE and OUT are what is left at
 * the end. A name in last place, with no value, gives undefined like a missing one.
 */
const option = (name: string): string | undefined => {
  const at = args.indexOf(`--${name}`);
  return at < 0 ? undefined : args.splice(at, 2)[1];
};
const flag = (name: string): boolean => {
  const at = args.indexOf(`--${name}`);
  if (at >= 0) args.splice(at, 1);
  return at >= 0;
};

/**
 * Read before the others, because it sets their defaults: 844x390, three pixels a point and touch.
 * `--size` and `--ratio` still win over it.
 */
const phone = flag('phone');
const [width = 1280, height = 720] = (option('size') ?? (phone ? '844x390' : '1280x720'))
  .split('x')
  .map(Number);
const view: View = {
  width,
  height,
  touch: flag('touch') || phone,
  ratio: Number(option('ratio') ?? (phone ? 3 : 1)),
  language: option('lang') === 'es' ? 'es' : 'en',
};
const overSquare = flag('over-square');
const scene = option('scene');
const wait = Number(option('wait') ?? 0);
const script = parseScript(option('do') ?? '');
const at = option('at');
/**
 * Only after the options have been taken out: in `--lang es /play out.png` the path would
 * otherwise be `--lang`.
 */
const [path, out] = args;

if (!path || !out) {
  console.log(help);
  // With nothing given this is a call for help and ends with 0; a PAGE without OUT ends with 1.
  process.exit(path ? 1 : 0);
}

const chromium = findChromium();
if (chromium) process.env.CHROMIUM_PATH = chromium;
/**
 * A port by chance from 5300 to 5699, so that two runs side by side seldom want the same one. With
 * `--at` nothing is started and there is nothing to close.
 */
const pages = at
  ? undefined
  : await startPages({ live: false, port: 5300 + Math.floor(Math.random() * 400) });
const browser = await openBrowser();
const page = await (await openContext(browser, view)).newPage();
// Set before the page is opened, or errors while it loads would not be printed.
page.on('console', (message) => {
  if (['error', 'warning'].includes(message.type())) console.log(`[page] ${message.text()}`);
});
page.on('pageerror', (error) => console.log(`[page] ${error.stack ?? error.message}`));
try {
  await page.goto(`${at ?? pages?.address}${overSquare ? '/play?scene=home' : path}`);
  // Over the square the first wait is for Home, and PAGE is reached by the walk after it;
  // `--scene` plays no part then.
  if (path.startsWith('/play'))
    console.log(`ready: ${await waitForScene(page, overSquare ? 'Home' : scene)}`);
  if (overSquare) console.log(`ready: ${await walkTo(page, path)}`);
  await play(page, script, view.touch ?? false);
  if (wait > 0) await page.waitForTimeout(wait);
  await page.screenshot({ path: out });
  console.log(out);
} finally {
  // Also when a step of the script throws. The error then goes on, so OUT is not written and the
  // exit below is not reached.
  await browser.close();
  await pages?.close();
}
process.exit(0);
