import { expect, test } from 'vitest';
import { SPANISH_DICTIONARY } from './spanish.ts';

const entries = Object.entries(SPANISH_DICTIONARY);

const placeholders = (text: string) => (text.match(/\{\w+\}/g) ?? []).sort();

test('every Spanish text has the placeholders and the outer spaces of its English one', () => {
  const edges = (text: string) => [/^\s*/.exec(text)?.[0], /\s*$/.exec(text)?.[0]];
  for (const [english, spanish] of entries) {
    expect(placeholders(spanish), english).toEqual(placeholders(english));
    expect(edges(spanish), english).toEqual(edges(english));
    expect(spanish).not.toBe('');
  }
});

test('a text that is translated twice stays as it is', () => {
  const changed = entries.filter(([, spanish]) => (SPANISH_DICTIONARY[spanish] ?? spanish) !== spanish);
  expect(changed).toEqual([]);
});
