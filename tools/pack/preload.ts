// The page asks for all scripts of the game at once. By itself a browser learns of each only from the one before.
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
        return withImports(game, scripts)
          .filter((name) => !html.includes(name))
          .map((name): HtmlTagDescriptor => {
            const attrs = { rel: 'modulepreload', crossorigin: true, href: `/${name}` };
            return { tag: 'link', attrs, injectTo: 'head' };
          });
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
