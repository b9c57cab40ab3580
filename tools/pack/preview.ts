// Lets the preview of a build do what any host does, so that measurements see what players see: scripts travel
// compressed, and files that carry their hash are kept.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Plugin } from 'vite';

export function previewAsHostPlugin(): Plugin {
  return {
    name: 'preview-as-host',
    configurePreviewServer({ middlewares, config }) {
      const zipped = new Map<string, Buffer>();
      middlewares.use(({ url = '' }, response, next) => {
        if (/^\/(code|packs)\/|\?v=/.test(url))
          response.setHeader('Cache-Control', 'max-age=31536000, immutable');
        if (!/^\/code\/[\w.-]+\.js$/.test(url)) return next();
        const script = zipped.get(url) ?? gzipSync(readFileSync(join(config.root, config.build.outDir, url)));
        zipped.set(url, script);
        response
          .writeHead(200, { 'Content-Type': 'text/javascript', 'Content-Encoding': 'gzip' })
          .end(script);
      });
    },
  };
}
