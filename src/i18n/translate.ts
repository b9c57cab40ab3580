// What the player reads: English in the code, Spanish from the dictionary that the page hands in.
// Tables translate their texts while they load, so the language is settled here, before any of them.

export const languages = [
  { id: 'en', name: 'English' },
  { id: 'es', name: 'Español' },
] as const;

export type Language = (typeof languages)[number]['id'];

/** Values for the placeholders of a text, by the word that stands in the braces. Numbers are written as the language does. */
export type TextValues = Readonly<Record<string, string | number>>;

const storedAs = 'cd.lang';

const inPage = typeof document !== 'undefined';

let language: Language = inPage ? storedLanguage() : 'en';
if (inPage) document.documentElement.lang = language;

let spanish: ReadonlyMap<string, string> = new Map();

/** Spanish texts by their English ones. Call it before anything that translates is loaded. */
export function useDictionary(entries: Readonly<Record<string, string>>): void {
  spanish = new Map(Object.entries(entries));
}

/** What a Spanish page was asked for and had to leave in English. The browser tests expect it to stay empty. */
export const untranslated = new Set<string>();

function inSpanish(english: string): string | undefined {
  const text = spanish.get(english);
  if (text === undefined) untranslated.add(english);
  return text;
}

/**
 * The text in the player's language; a text that the dictionary lacks stays English. Where Spanish has two words for one
 * English text, a bar and what it speaks of tell them apart: 'ALL|creatures' reads "ALL".
 */
export function translate(english: string, values?: TextValues): string {
  const text = (language === 'es' ? inSpanish(english) : undefined) ?? english.split('|', 1)[0]!;
  return values ? fillIn(text, values) : text;
}

/** An English "a" becomes "an" before these: "an aquatic totem", "an 18% chance". */
const startsWithVowel = /^([aeiou]|8|11\b|18\b)/i;

/** For a text that has been translated with its placeholders left in. */
export function fillIn(text: string, values: TextValues): string {
  return text.replace(/(\b[Aa] )?\{(\w+)\}/g, (placeholder, article: string | undefined, name: string) => {
    if (!Object.hasOwn(values, name)) return placeholder;
    const given = values[name]!;
    const value = typeof given === 'number' ? localizeNumber(given) : given;
    if (!article) return value;
    return (language === 'en' && startsWithVowel.test(value) ? `${article.trim()}n ` : article) + value;
  });
}

/** 1,234.5 in English, 1.234,5 in Spanish. Nothing is rounded. */
export function localizeNumber(value: number | string): string {
  const [separator, mark] = language === 'es' ? ['.', ','] : [',', '.'];
  const [whole = '', fraction] = String(value).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, separator);
  return fraction === undefined ? grouped : grouped + mark + fraction;
}

/** "1.5" for 1.46, and "2.0" for 2. */
export const oneDecimal = (value: number): string => localizeNumber(value.toFixed(1));

export function currentLanguage(): Language {
  return language;
}

/** Keeps the choice and loads the page again, because its tables are already translated. */
export function setLanguage(chosen: Language): void {
  if (chosen === language) return;
  language = chosen;
  if (!inPage) return;
  try {
    localStorage.setItem(storedAs, chosen);
  } catch {
    // A browser that stores nothing starts in English again.
  }
  document.documentElement.lang = chosen;
  location.reload();
}

export function storedLanguage(): Language {
  try {
    return localStorage.getItem(storedAs) === 'es' ? 'es' : 'en';
  } catch {
    return 'en';
  }
}
