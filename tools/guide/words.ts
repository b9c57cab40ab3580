// The guide's chapters as the site gets them.
import { createServer } from 'vite';
import type { Language } from '../../src/i18n/translate.ts';
import type { GuideChapter } from '../../src/scenes/guide/chapters/records.ts';

export const wordFiles: Readonly<Record<Language, string>> = {
  en: 'public/brand/guide.json',
  es: 'public/brand/guide.es.json',
};

/** Tables translate while they load, so each language loads all modules anew. */
export async function loadChapters(language: Language): Promise<readonly GuideChapter[]> {
  const modules = await createServer({
    configFile: false,
    logLevel: 'warn',
    server: { middlewareMode: true, ws: false, watch: null },
    optimizeDeps: { noDiscovery: true },
    cacheDir: 'node_modules/.vite-guide',
  });
  try {
    // The order matters: the Spanish texts and the language have to be in place before the
    // chapters load and translate. All three go through the same server, so the chapters see the
    // `translate.ts` whose language was set here.
    await modules.ssrLoadModule('/src/i18n/spanish.ts');
    (await modules.ssrLoadModule('/src/i18n/translate.ts')).setLanguage(language);
    return (await modules.ssrLoadModule('/src/scenes/guide/chapters/index.ts')).GUIDE_CHAPTERS;
  } finally {
    await modules.close();
  }
}

/**
 * Copies only the named fields, so others stay off the site. Missing ones become null because JSON
 * drops undefined keys; this way each entry has the same six.
 */
export function forTheSite(chapters: readonly GuideChapter[]): object[] {
  return chapters.map(({ id, title, intro, entries }) => ({
    id,
    title,
    intro,
    entries: entries.map(({ title, body, cls = null, image = null, caption = null, art = null }) => ({
      title,
      body,
      cls,
      image,
      caption,
      art,
    })),
  }));
}
