// A plain host answers "/play" only when there is a folder of that name with an index page in it.
import type { Plugin } from 'vite';

export function pageFoldersPlugin(): Plugin {
  return {
    name: 'page-folders',
    apply: 'build',
    enforce: 'post',
    generateBundle(_, bundle) {
      for (const file of Object.values(bundle)) {
        const page = /^(?!index\.)(.+)\.html$/.exec(file.fileName)?.[1];
        if (!page || file.type !== 'asset') continue;
        this.emitFile({ type: 'asset', fileName: `${page}/index.html`, source: file.source });
      }
    },
  };
}
