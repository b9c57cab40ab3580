/*
 * Builds the whole guide afresh in a chosen language and checks what a reader would get: complete
 * texts, numbers that follow the rules, the right number of cards, and pictures that exist.
 * Chapter texts are made while their modules load, so a language or a mocked rule has to be in
 * place before the import. That is why the guide is imported inside the helper, and why only types
 * are imported at the top.
 */
import { existsSync } from 'node:fs';
import { afterEach, expect, test, vi } from 'vitest';
import type { Language } from '../../../i18n/translate.ts';
import type * as Monsters from '../../../td/content/monsters.ts';
import type { GuideChapter } from './records.ts';

/** As a page of that language builds it. */
async function build(language: Language) {
  vi.resetModules();
  // Imported after the reset, so that this is the same copy of the module that the chapters will
  // use. A copy from before it would set the language where no chapter looks.
  const { setLanguage, untranslated } = await import('../../../i18n/translate.ts');
  await import('../../../i18n/spanish.ts');
  setLanguage(language);
  const { GUIDE_CHAPTERS: chapters } = await import('./index.ts');
  return { chapters, untranslated, entries: chapters.flatMap((chapter) => chapter.entries) };
}

const textsOf = (chapters: readonly GuideChapter[]): string[] =>
  chapters.flatMap(({ title, intro, entries }) => [
    title,
    intro,
    ...entries.flatMap((entry) => [entry.title, entry.body, entry.caption ?? []].flat()),
  ]);

// Otherwise the changed boss rule would reach the tests that build the guide afterwards.
afterEach(() => void vi.doUnmock('../../../td/content/monsters.ts'));

test('in Spanish nothing is missing, nothing is unfilled, and the numbers are the English ones', async () => {
  const english = textsOf((await build('en')).chapters);
  const { chapters, untranslated } = await build('es');
  const spanish = textsOf(chapters);
  expect([...untranslated]).toEqual([]);
  expect([...english, ...spanish].filter((text) => /[{}]|undefined|NaN|Infinity/.test(text))).toEqual([]);

  // Separators are dropped and the order is ignored, since a translation may move numbers about:
  // "8,000" and "8.000" both become "8000".
  const digits = (text: string) =>
    (text.match(/\d+([.,]\d+)*/g) ?? []).map((n) => n.replace(/\D/g, '')).sort();
  expect(spanish.map(digits)).toEqual(english.map(digits));
  expect(spanish.join()).toContain('8.000');
});

test('a changed rule changes the guide', async () => {
  const onBosses = async () =>
    (await build('en')).entries.find(({ title }) => title === 'Waves come on a clock')?.body;
  expect(await onBosses()).toContain('6 times the health');
  // doMock works on imports that come later, so the next build picks it up.
  vi.doMock('../../../td/content/monsters.ts', async (original) => {
    const rules = await original<typeof Monsters>();
    return { ...rules, bossRules: { ...rules.bossRules, hpMult: 9 } };
  });
  expect(await onBosses()).toContain('9 times the health');
});

test('the tables give every class, part, totem part and item its card', async () => {
  const { chapters, entries } = await build('en');
  // Chapter by chapter in the guide's order; adding or removing a card means changing its number
  // here.
  expect(chapters.map((chapter) => chapter.entries.length)).toEqual([
    6, 6, 5, 5, 10, 6, 9, 5, 198, 4, 2, 13, 6, 7, 3, 12, 10, 6, 8, 6, 5, 7, 8, 4,
  ]);
  const titled = (words: string) => entries.find(({ title }) => title.includes(words));
  expect(titled('bug · 3 together')?.cls).toBe('bug');
  expect(titled('bird connections')?.body).toMatch(
    /^1 connection: \+4% · 2 connections: \+9% .* 6 connections: \+48%\.$/,
  );
  expect(titled('The head parts')?.body).toMatch(/^beast: \+4-10% damage · /);
  expect(titled('horn 1  ·  50 energy')?.art).toBe('brand/guide/parts/bird-horn-02.png');
  expect(titled('Thunder Egg')?.title).toBe('Thunder Egg  ·  throw it at a place  ·  3 at most');
});

test('every picture that the guide names is there', async () => {
  const { chapters, entries } = await build('en');
  const paths = [
    ...[...chapters, ...entries].flatMap(({ art }) => art ?? []),
    ...entries.flatMap(({ image }) => image ?? []),
  ];
  expect(paths.filter((path) => !existsSync(`public/${path}`))).toEqual([]);
});
