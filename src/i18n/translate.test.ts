import { afterEach, beforeEach, expect, test, vi } from 'vitest';

/** The language core as a page loads it that has `stored` in its storage. */
async function openPage(stored: string | null) {
  const page = {
    root: { lang: '' },
    setItem: vi.fn<(key: string, value: string) => void>(),
    reload: vi.fn<() => void>(),
  };
  vi.stubGlobal('document', { documentElement: page.root });
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => (key === 'cd.lang' ? stored : null),
    setItem: page.setItem,
  });
  vi.stubGlobal('location', { reload: page.reload });
  // The import has to follow the stubs: the core reads the storage and sets `lang` on the root
  // element while it is evaluated.
  const core = await import('./translate.ts');
  core.useDictionary({
    'WAVE {n}': 'OLEADA {n}',
    '{name} beat {other}': 'A {other} le ganó {name}',
    ALL: 'TODO',
    'ALL|creatures': 'TODOS',
  });
  return { ...core, page };
}

beforeEach(() => vi.resetModules());
afterEach(() => vi.unstubAllGlobals());

test('a Spanish page reads the dictionary and keeps English where it has nothing', async () => {
  const { translate, page } = await openPage('es');
  expect(page.root.lang).toBe('es');
  expect(translate('WAVE {n}', { n: 12 })).toBe('OLEADA 12');
  expect(translate('Wave {n}', { n: 12 })).toBe('Wave 12');
  // An inherited property name must not pass for a dictionary entry; it comes back as the English
  // text.
  expect(translate('constructor')).toBe('constructor');
});

test('one English text can have two Spanish ones, by what it speaks of', async () => {
  const said = { english: await openPage('en'), spanish: (vi.resetModules(), await openPage('es')) };
  const texts = ['ALL', 'ALL|creatures', 'ALL|stones'];
  expect(texts.map((text) => said.english.translate(text))).toEqual(['ALL', 'ALL', 'ALL']);
  expect(texts.map((text) => said.spanish.translate(text))).toEqual(['TODO', 'TODOS', 'ALL']);
});

test('words are filled in as they stand, whatever they contain, and numbers as the language writes them', async () => {
  const { translate } = await openPage('es');
  // These would be special patterns in a replacement string, and `{other}` would be filled in by a
  // second pass. Both must come out untouched.
  const values = { name: '$& {other}', other: "$'$1" };
  expect(translate('{name} beat {other}', values)).toBe("A $'$1 le ganó $& {other}");
  expect(translate('{half} {many} {missing} {a-b} {toString}', { half: 0.5, many: 12_000 })).toBe(
    '0,5 12.000 {missing} {a-b} {toString}',
  );
  expect(translate('WAVE {n}')).toBe('OLEADA {n}');
});

test('an English article follows the word that is filled in; a Spanish "a" stays', async () => {
  const english = await openPage('en');
  // '18%' takes "an" but '180' does not, because 18 counts only as a whole number, while a leading
  // 8 is enough for '80'.
  const told = ['aquatic', 'bird', '8%', '80', '18%', '180', '11%', '1%'].map((n) =>
    english.translate('A {n}, a {n}', { n }),
  );
  expect(told.join('; ')).toBe(
    'An aquatic, an aquatic; A bird, a bird; An 8%, an 8%; An 80, an 80; An 18%, an 18%; A 180, a 180; ' +
      'An 11%, an 11%; A 1%, a 1%',
  );
  vi.resetModules();
  const spanish = await openPage('es');
  expect(spanish.translate('{name} beat {other}', { name: 'Ana', other: 'Orlen' })).toBe(
    'A Orlen le ganó Ana',
  );
});

test.each(['fr', 'ES', null])('%j in the storage starts the page in English', async (stored) => {
  const { currentLanguage, translate } = await openPage(stored);
  expect(currentLanguage()).toBe('en');
  expect(translate('WAVE {n}', { n: 1 })).toBe('WAVE 1');
});

test('another language is stored and loads the page again; the same one does nothing', async () => {
  const { setLanguage, page } = await openPage('en');
  setLanguage('en');
  expect(page.reload).not.toHaveBeenCalled();
  // A storage that throws must not keep the page from loading again.
  page.setItem.mockImplementation(() => {
    throw new Error('storage is blocked');
  });
  setLanguage('es');
  expect(page.setItem).toHaveBeenCalledWith('cd.lang', 'es');
  expect(page.reload).toHaveBeenCalledOnce();
});

// Only the whole part is grouped, and no separator may land between the minus and the first digit,
// as -123456 shows.
test.each([
  [1234567, '1,234,567', '1.234.567'],
  [1234.5678, '1,234.5678', '1.234,5678'],
  [-1234, '-1,234', '-1.234'],
  [-123456, '-123,456', '-123.456'],
  [999, '999', '999'],
  ['0.5', '0.5', '0,5'],
])('%s is written %s in English and %s in Spanish', async (value, english, spanish) => {
  expect((await openPage('en')).localizeNumber(value)).toBe(english);
  vi.resetModules();
  expect((await openPage('es')).localizeNumber(value)).toBe(spanish);
});
