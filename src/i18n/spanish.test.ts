/*
 * Holds the Spanish dictionary against itself and against the source code. Three tests walk the
 * pairs that importing it has gathered. The last one parses the sources, walks each syntax tree
 * for literal texts handed to `translate`, and looks them up as keys.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseSync } from 'vite';
import { expect, test } from 'vitest';
import { SPANISH_DICTIONARY, spanishAreas } from './spanish.ts';

const entries = Object.entries(SPANISH_DICTIONARY);

/**
 * Sorted, because Spanish may name them in another order; one that is used twice must still appear
 * twice.
 */
const placeholders = (text: string) => (text.match(/\{\w+\}/g) ?? []).sort();

test('every Spanish text has the placeholders and the outer spaces of its English one', () => {
  const edges = (text: string) => [/^\s*/.exec(text)?.[0], /\s*$/.exec(text)?.[0]];
  for (const [english, spanish] of entries) {
    expect(placeholders(spanish), english).toEqual(placeholders(english));
    expect(edges(spanish), english).toEqual(edges(english));
    expect(spanish).not.toBe('');
  }
});

test('an English text stands in one area only', () => {
  const filesByText = new Map<string, string[]>();
  // Goes by area, since the merged dictionary keeps only the last of two equal keys and would hide
  // the clash.
  for (const { file, pairs } of spanishAreas) {
    for (const [english] of pairs) filesByText.set(english, [...(filesByText.get(english) ?? []), file]);
  }
  expect([...filesByText].filter(([, files]) => files.length > 1)).toEqual([]);
});

test('a text that is translated twice stays as it is', () => {
  const changed = entries.filter(([, spanish]) => (SPANISH_DICTIONARY[spanish] ?? spanish) !== spanish);
  expect(changed).toEqual([]);
});

interface Syntax {
  type: string;
  value?: unknown;
  callee?: { name?: string };
  arguments?: Syntax[];
  consequent?: Syntax;
  alternate?: Syntax;
}

/** The texts that stand in the code as what `translate` is called with. */
function translated(part: unknown): string[] {
  if (typeof part !== 'object' || part === null) return [];
  const { type, callee, arguments: given } = part as Partial<Syntax>;
  // Only a literal first argument counts, or a choice between literals; a variable yields nothing.
  // Calls nested inside are found by the walk below.
  const own = type === 'CallExpression' && callee?.name === 'translate' ? literals(given?.[0]) : [];
  return [...own, ...Object.values(part).flatMap(translated)];
}

function literals(part: Syntax | undefined): string[] {
  if (part?.type === 'ConditionalExpression') {
    return [part.consequent, part.alternate].flatMap(literals);
  }
  return typeof part?.value === 'string' ? [part.value] : [];
}

test('every text of the game has its Spanish', () => {
  const source = join(import.meta.dirname, '..');
  const files = readdirSync(source, { recursive: true, encoding: 'utf8' });
  const texts = files
    .filter((file) => /(?<!\.test)\.ts$/.test(file) && !/gallery/.test(file))
    .flatMap((file) => translated(parseSync(file, readFileSync(join(source, file), 'utf8')).program));
  // Had the walk found nothing, the check below would pass on an empty list.
  expect(texts.length).toBeGreaterThan(400);
  // A text without a Latin letter, such as a bare number, needs no entry.
  const missing = texts.filter((text) => /[a-z]/i.test(text) && !Object.hasOwn(SPANISH_DICTIONARY, text));
  expect(missing).toEqual([]);
});
