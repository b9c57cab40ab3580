// A text that the dictionary lacks is shown in English to a Spanish player; nobody who plays in English notices.
import { expect, it, vi } from 'vitest';
import { SPANISH_DICTIONARY } from '../i18n/spanish.ts';
import type * as Translation from '../i18n/translate.ts';
import { items } from '../td/content/items.ts';
import { stockKinds } from '../td/content/village.ts';

/**
 * Vitest moves the mock above the imports, so the set that it fills has to be hoisted as well.
 */
const asked = vi.hoisted(() => new Set<string>());

// Notes every text asked for and passes it on to the real function; the module's other exports
// stay as they are.
vi.mock('../i18n/translate.ts', async (importOriginal) => {
  const original = await importOriginal<typeof Translation>();
  const translate: typeof original.translate = (text, values) => {
    asked.add(text);
    return original.translate(text, values);
  };
  return { ...original, translate };
});

it('every text of the kit has its Spanish', async () => {
  const lessons = await import('./lessons/lesson-lines.ts');
  const { itemEffectLine } = await import('../net/team/item-bag.ts');
  const { homesteadLand, landName } = await import('./player/lands.ts');
  const { resourceName, resourceUseLine } = await import('./drawing/keys.ts');
  const { timeAgo } = await import('./screen/page-kit.ts');
  // Nothing is called in these three: loading them is enough to note the texts that they translate
  // as they load.
  await Promise.all([
    import('./lessons/coach-lines.ts'),
    import('../tables/missions.ts'),
    import('./player/skins.ts'),
  ]);

  // Calls every export of the module. Those that need an argument have a branch of their own, with
  // both values where it is a boolean, so that either wording is asked for. A new export is called
  // without arguments until it gets a branch.
  for (const [name, lines] of Object.entries(lessons))
    if (name === 'watchDoneLines') lessons.watchDoneLines('');
    else if (name === 'squareLines') for (const veteran of [true, false]) lessons.squareLines('', veteran);
    else if (name === 'fightLessonLines') for (const touch of [true, false]) lessons.fightLessonLines(touch);
    else (lines as () => unknown)();
  items.forEach(itemEffectLine);
  landName({ ...homesteadLand(), type: 'forest' });
  stockKinds.forEach(resourceName);
  stockKinds.forEach(resourceUseLine);
  for (const hours of [0, 0.5, 5]) timeAgo(new Date(Date.now() - hours * 3_600_000).toISOString());

  // Only texts asked for above are checked. A failure lists the missing ones by name.
  expect([...asked].filter((text) => !Object.hasOwn(SPANISH_DICTIONARY, text))).toEqual([]);
});
