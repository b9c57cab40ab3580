import { resolve } from 'node:path';
import { defineConfig } from 'vite';

const page = (name: string) => resolve(import.meta.dirname, `${name}.html`);

export default defineConfig({
  appType: 'mpa',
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
      // The framework changes far less often than the game: players keep it from version to version.
      output: { codeSplitting: { groups: [{ name: 'framework', test: /node_modules[\\/]phaser/ }] } },
    },
  },
});
