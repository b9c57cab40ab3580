// The page asks for the game's scripts and letters at once. By itself a browser learns of each script only from the one
// before, and of the letters when the first word is drawn. It also knows what lies past the gate: `main.ts` asks for that
// when the line is free.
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
        const scriptOf = (source: string): Rollup.OutputChunk => {
          const script = scripts.find(({ facadeModuleId }) => facadeModuleId?.endsWith(source));
          if (!script) throw new Error(`the build has no script of ${source}`);
          return script;
        };
        const link = (href: string, attrs: Record<string, string>): HtmlTagDescriptor => ({
          tag: 'link',
          attrs: { ...attrs, crossorigin: true, href: `/${href}` },
          injectTo: 'head',
        });
        const letters = Object.keys(bundle).filter((name) => /fredoka-latin-[57]00.*woff2$/.test(name));
        const game = withImports(scriptOf('/src/game.ts'), scripts);
        const pastGate = withImports(scriptOf('/src/scenes/past-gate.ts'), scripts);
        return [
          ...letters.map((name) => link(name, { rel: 'preload', as: 'font' })),
          ...game
            .filter((name) => name.endsWith('.js') && !html.includes(name))
            .map((name) => link(name, { rel: 'modulepreload' })),
          ...pastGate
            .filter((name) => !game.includes(name) && !html.includes(name))
            .map((name) => link(name, { rel: 'past-gate' })),
        ];
      },
    },
  };
}

/** The script with all that it needs to run, style sheets too. */
function withImports(first: Rollup.OutputChunk, scripts: readonly Rollup.OutputChunk[]): string[] {
  const names = new Set([first.fileName]);
  // The set grows while it is walked.
  for (const name of names) {
    const script = scripts.find(({ fileName }) => fileName === name);
    for (const imported of [...(script?.imports ?? []), ...(script?.viteMetadata?.importedCss ?? [])])
      names.add(imported);
  }
  return [...names];
}
