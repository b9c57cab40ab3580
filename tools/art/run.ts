// npm run art: draws every picture whose code has changed, on all cores.
// npm run art -- NAME draws only what has NAME in its module or file, changed or not. Modules are named *.art.ts.
// npm run sound does the same for the sounds, whose modules are named *.sound.ts.
import { fork, type ChildProcess } from 'node:child_process';
import { existsSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { assets, makers, moduleHash, noteMade, readMade, root } from './hashes.ts';
import { filesOf, type Product } from './product.ts';
import type { Order } from './worker.ts';

/**
 * The switch is taken out, or it would count as a name to search for.
 */
const wanted = process.argv.slice(2).filter((word) => word !== '--sound');
const folder = process.argv.includes('--sound') ? 'tools/sound' : 'tools/art';
const modules = makers().filter((module) => module.startsWith(folder));
const made = readMade();

interface Job extends Order {
  name: string;
}

let failed = 0;
const jobs: Job[] = [];
/**
 * Only modules drawn whole get an entry. `left` counts the products still to be made, so a partial
 * draw never marks its module as up to date.
 */
const finished = new Map<string, { hash: string; files: string[]; left: number }>();

/** A module that does not load must not keep the others from being drawn. */
async function load(module: string): Promise<Product[] | undefined> {
  try {
    return ((await import(pathToFileURL(join(root, module)).href)) as { products: Product[] }).products;
  } catch (error) {
    failed++;
    console.error(`${module}: ${(error as Error).message}`);
    return undefined;
  }
}

for (const module of modules) {
  const hash = moduleHash(module);
  const before = made[module];
  // An unchanged hash is not enough: if one of the noted files has been deleted, the module is
  // drawn again.
  const current = before?.hash === hash && before.files.every((file) => existsSync(join(assets, file)));
  if (current && wanted.length === 0) continue;
  // A name found in the module's path takes all its products; otherwise each product is matched by
  // its first file alone.
  const whole = wanted.length === 0 || wanted.some((name) => module.includes(name));
  const products = await load(module);
  if (!products) continue;
  const files = products.flatMap(filesOf);
  // The index is kept because the worker is a separate process: it gets a module path and a
  // number, not the product with its functions.
  const chosen = products.flatMap((product, index) => {
    const name = filesOf(product)[0] ?? module;
    return whole || wanted.some((word) => name.includes(word)) ? [{ module, index, name }] : [];
  });
  if (chosen.length === 0) continue;
  jobs.push(...chosen);
  if (whole) {
    finished.set(module, { hash, files, left: chosen.length });
    // Files that the module made before but no longer lists are deleted, and only when it is drawn
    // whole.
    for (const old of before?.files ?? [])
      if (!files.includes(old)) rmSync(join(assets, old), { force: true });
  }
}
// Modules that no longer exist lose their files and their record. The folder test spares the other
// kind, since a run for pictures does not list the sound modules.
for (const gone of Object.keys(made)) {
  if (modules.includes(gone) || !gone.startsWith(folder)) continue;
  for (const file of made[gone]!.files) rmSync(join(assets, file), { force: true });
  noteMade(gone, undefined);
}

const total = jobs.length;

/**
 * Each worker holds one job at a time and takes the next from the shared queue when it answers.
 * Disconnecting on an empty queue lets the process end, which the wait below depends on.
 */
function work(worker: ChildProcess): void {
  const job = jobs.shift();
  if (!job) {
    worker.disconnect();
    return;
  }
  worker.once('message', ({ done, why }: { done: boolean; why?: string }) => {
    if (done) {
      const whole = finished.get(job.module);
      // The hash is noted only after the last product succeeds. If one of three fails, `left`
      // stops at 1 and the module is drawn again next time.
      if (whole && --whole.left === 0) noteMade(job.module, { hash: whole.hash, files: whole.files });
    } else {
      failed++;
      console.error(`${job.name}: ${why}`);
    }
    work(worker);
  });
  worker.send({ module: job.module, index: job.index });
}

const began = Date.now();
/**
 * There are never more workers than jobs, so with nothing to do no process is started.
 */
const workers = Array.from({ length: Math.min(availableParallelism(), total) }, () =>
  fork(new URL('worker.ts', import.meta.url), { execArgv: ['--import', 'tsx'] }),
);
await Promise.all(
  workers.map((worker) => {
    work(worker);
    return new Promise((end) => worker.once('exit', end));
  }),
);
console.log(
  total === 0
    ? 'Every file matches its code.'
    : `${total - failed} of ${total} made in ${((Date.now() - began) / 1000).toFixed(1)} s.`,
);
process.exit(failed > 0 ? 1 : 0);
