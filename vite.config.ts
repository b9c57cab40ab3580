import { resolve } from 'node:path';
import { defineConfig } from 'vite';
import { pageFoldersPlugin } from './tools/pack/page-folders.ts';
import { packsPlugin } from './tools/pack/plugin.ts';
import { preloadGamePlugin } from './tools/pack/preload.ts';
import { previewAsHostPlugin } from './tools/pack/preview.ts';
import { replayRules } from './tools/replay-rules/plugin.ts';

const page = (name: string) => resolve(import.meta.dirname, `${name}.html`);

export default defineConfig({
  appType: 'mpa',
  plugins: [packsPlugin(), preloadGamePlugin(), pageFoldersPlugin(), previewAsHostPlugin(), replayRules()],
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 3000,
    assetsDir: 'code',
    rollupOptions: {
      input: {
        index: page('index'),
        play: page('play'),
        account: page('account'),
        'selka-callback': page('selka-callback'),
      },
      // These change far less often than the game: players keep them from version to version.
      output: {
        codeSplitting: {
          groups: [
            { name: 'phaser', test: /node_modules[\\/]phaser/ },
            { name: 'mixer-tables', test: /mixer[\\/]data/ },
          ],
        },
      },
    },
  },
});
