// npm start: everything that is needed to play, with one command.
import { join } from 'node:path';
import { checkNode, ensureDependencies, root, stop } from './setup.mjs';

checkNode();
ensureDependencies();
const { register } = await import('tsx/esm/api');
register();
const { startPages } = await import('./serve.ts');
const { PlayersInUse } = await import('../server/data-file.ts');
const pages = await startPages({
  port: Number(process.env.PORT) || 5173,
  open: true,
  players: join(root, '.data'),
}).catch((error) => {
  if (error instanceof PlayersInUse) stop(error.message);
  throw error;
});
console.log(`\n  Ombrel Tarnwick is awake:  ${pages.address}/play\n  Ctrl-C puts it to bed.\n`);

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.once(signal, async () => {
    await pages.close();
    process.exit(0);
  });
}
