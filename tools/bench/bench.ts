// npm run bench [-- NAME]: runs the benchmarks of all areas (files named *.bench.ts) and prints one table.
// Each exports `bench()`, which answers rows; a budget is there to be read, no test ever asserts a time.
import { readdirSync } from 'node:fs';
import { pathToFileURL } from 'node:url';

export interface Measured {
  what: string;
  value: number;
  unit: string;
  /** What the value should stay below, or above where more is better. */
  budget?: number;
  moreIsBetter?: boolean;
}

const wanted = process.argv.slice(2);
const all = ['src', 'tools', 'tests']
  .flatMap((folder) => readdirSync(folder, { recursive: true }).map((name) => `${folder}/${String(name)}`))
  .filter((name) => name.endsWith('.bench.ts'))
  .sort();
const files = all.filter((name) => wanted.every((word) => name.includes(word)));

for (const file of files) {
  console.log(`\n${file}`);
  try {
    const { bench } = (await import(pathToFileURL(file).href)) as {
      bench: () => Promise<Measured[]> | Measured[];
    };
    (await bench()).forEach(print);
  } catch (error) {
    // The others have their turn all the same.
    console.error('  failed:', error);
    process.exitCode = 1;
  }
}
if (files.length === 0) console.log(`No benchmark has that name. There are:\n  ${all.join('\n  ')}`);
process.exit();

function print({ what, value, unit, budget, moreIsBetter }: Measured): void {
  const over = budget !== undefined && (moreIsBetter ? value < budget : value > budget);
  const note = budget === undefined ? '' : `  ${over ? 'MISSED' : 'within'} ${budget} ${unit}`;
  console.log(`  ${what.padEnd(52)} ${value.toFixed(value < 10 ? 2 : 0).padStart(10)} ${unit}${note}`);
}
