// The page asks for the game's scripts and letters at once. By itself a browser learns of each script only from the one
// before, and of the letters when the first word is drawn.
import type { HtmlTagDescriptor, Plugin, Rollup } from 'vite';

export function preloadGamePlugin(): Plugin {
  return {
    name: 'preload-game',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { filename, bundle = {} }) {
        if (!filename.endsWith('play.html')) return [];
        const scripts = Object.values(bundle).filter((file) => file.type === 'chunk');
        const game = scripts.find(({ facadeModuleId }) => facadeModuleId?.endsWith('/src/game.ts'));
        if (!game) throw new Error('the build has no script of src/game.ts');
        const link = (href: string, attrs: Record<string, string>): HtmlTagDescriptor => ({
          tag: 'link',
          attrs: { ...attrs, crossorigin: true, href: `/${href}` },
          injectTo: 'head',
        });
        const letters = Object.keys(bundle).filter((name) => /fredoka-latin-[57]00.*woff2$/.test(name));
        return [
          ...letters.map((name) => link(name, { rel: 'preload', as: 'font' })),
          ...withImports(game, scripts)
            .filter((name) => !html.includes(name))
            .map((name) => link(name, { rel: 'modulepreload' })),
        ];
      },
    },
  };
}

function withImports(first: Rollup.OutputChunk, scripts: readonly Rollup.OutputChunk[]): string[] {
  const names = new Set([first.fileName]);
  // The set grows while it is walked.
  for (const name of names) {
    for (const imported of scripts.find(({ fileName }) => fileName === name)?.imports ?? [])
      names.add(imported);
  }
  return [...names];
}
