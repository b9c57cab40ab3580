// Tells whether a made file still matches its code: the hash of the module and of all it imports.
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('../../', import.meta.url));
export const assets = join(root, 'public', 'assets');
const store = join(root, 'tools', 'art', 'made.json');

export interface Made {
  hash: string;
  files: string[];
}

/** The modules that make files: drawings and sounds, in a fixed order. */
export function makers(): string[] {
  return ['tools/art', 'tools/sound']
    .flatMap((folder) =>
      readdirSync(join(root, folder), { recursive: true }).map((name) => `${folder}/${String(name)}`),
    )
    .filter((name) => /\.(art|sound)\.ts$/.test(name))
    .sort();
}

const importPattern =
  /(?:^|\n)\s*(?:import|export)[^'"`;]*?['"](\.{1,2}\/[^'"]+)['"]|import\(\s*['"](\.{1,2}\/[^'"]+)['"]/g;

function collect(file: string, seen: Set<string>): void {
  if (seen.has(file) || !existsSync(file)) return;
  seen.add(file);
  if (!/\.[mc]?ts$/.test(file)) return;
  for (const match of readFileSync(file, 'utf8').matchAll(importPattern)) {
    // Types draw nothing.
    if (/^\s*(import|export)\s+type\b/.test(match[0])) continue;
    const target = resolve(dirname(file), match[1] ?? match[2] ?? '');
    const found = [target, `${target}.ts`, `${target}/index.ts`].find(
      (path) => /\.\w+$/.test(path) && existsSync(path),
    );
    if (found) collect(found, seen);
  }
}

export function moduleHash(module: string): string {
  const seen = new Set<string>();
  collect(join(root, module), seen);
  const hash = createHash('sha256');
  for (const file of [...seen].sort()) hash.update(relative(root, file)).update(readFileSync(file));
  return hash.digest('hex').slice(0, 16);
}

export function readMade(): Record<string, Made> {
  return existsSync(store) ? (JSON.parse(readFileSync(store, 'utf8')) as Record<string, Made>) : {};
}

/** Notes one module's files; read again right before writing, so that runs side by side keep each other's notes. */
export function noteMade(module: string, made: Made | undefined): void {
  const all = readMade();
  if (made) all[module] = made;
  else delete all[module];
  const lines = Object.keys(all)
    .sort()
    .map((name) => `  ${JSON.stringify(name)}: ${JSON.stringify(all[name])}`);
  writeFileSync(`${store}.new`, `{\n${lines.join(',\n')}\n}\n`);
  renameSync(`${store}.new`, store);
}
