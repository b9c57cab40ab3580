// Tables keep their English in rows and translate it by a variable, which reading the code cannot follow. So they are
// built here as a Spanish page builds them.
import { beforeEach, expect, test } from 'vitest';
import '../i18n/spanish.ts';
import { setLanguage, untranslated } from '../i18n/translate.ts';

/**
 * Without the `eager` option the glob gives functions that import on call. No table is loaded by
 * it before the language is set below.
 */
const tables = import.meta.glob([
  '../td/content/*.ts',
  '../tables/**/*.ts',
  '../ui/lessons/*-lines.ts',
  '../ui/player/{emotes,skins,titles}.ts',
  './battle/speech/lines.ts',
  './home/square-exchanges.ts',
  './intro/intro-story.ts',
  '!../**/*.test.ts',
]);

setLanguage('es');
// Misses gather in one shared set, so each test starts with it empty.
beforeEach(() => untranslated.clear());

test('every table is built without a miss', async () => {
  // Importing a module runs its top level, where a table's words are translated. A module runs
  // once and is then kept, so what it misses while being built shows in this test and not in the
  // next.
  for (const load of Object.values(tables)) await load();
  expect([...untranslated]).toEqual([]);
});

test('every row can be put into words without a miss', async () => {
  const { allParts } = await import('../td/content/creature.ts');
  const { partPerk, perkText } = await import('../td/content/hero-perks.ts');
  const { itemEffectText, items, itemUseHint } = await import('../td/content/items.ts');
  const { omenEffectText, omens } = await import('../td/content/omens.ts');
  const { talentNodes } = await import('../td/content/talent-nodes.ts');
  const { effectsText, talentSubjectText } = await import('../td/content/talents.ts');
  const { effectNoun, effectShortText, effectText } = await import('../td/content/totem-texts.ts');
  const { totemParts } = await import('../td/content/totems.ts');

  // These functions make their sentences when called, so importing the tables does not try them.
  // Here each is run over whole lists of rows, and its misses land in `untranslated`.
  const texts = [
    ...allParts.flatMap((part) => partPerk(part) ?? []).map((perk) => perkText(perk)),
    ...items.flatMap((item) => [itemUseHint(item), itemEffectText(item)]),
    ...omens.map(omenEffectText),
    ...[...talentNodes.values()].flatMap((node) => [
      talentSubjectText(node),
      effectsText([...node.general, ...node.specific]),
    ]),
    ...totemParts.flatMap(({ kind, min: pct }) => [
      effectText({ kind, pct }),
      effectShortText({ kind, pct }),
      effectNoun(kind),
    ]),
  ];
  expect([...untranslated]).toEqual([]);
  // A sentence can be translated and still be wrong: a brace left over means a placeholder that
  // was not filled, and `undefined` or `NaN` a value that was lacking.
  expect(texts.filter((text) => /[{}]|undefined|NaN/.test(text))).toEqual([]);
});
