// npm start: everything that is needed to play, with one command.
// npm run dev: the same from the sources, for whoever changes the game; the page follows every change.
import { join } from 'node:path';
import { checkNode, ensureBuild, ensureDependencies, root, stop } from './setup.mjs';

checkNode();
ensureDependencies();
const built = !process.argv.includes('--sources');
if (built) ensureBuild();
const { register } = await import('tsx/esm/api');
register();
const { startPages } = await import('./serve.ts');
const { UnusableDatabase } = await import('../server/store/database.ts');
const explain = (error) => {
  if (error instanceof UnusableDatabase) stop(error.message);
  throw error;
};
const port = Number(process.env.PORT) || 5173;
const pages = await startPages({
  port,
  host: process.env.HOST || undefined,
  open: true,
  built,
  players: join(root, '.data'),
}).catch(explain);
console.log(`\n  Ombrel Tarnwick is awake:  ${pages.address}/play`);
for (const address of pages.onNetwork) console.log(`  From another device:       ${address}/play`);
if (!pages.address.endsWith(`:${port}`)) {
  console.log(
    `  Port ${port} is taken. If guests have played there, free it and start again: they find their villages nowhere else.`,
  );
}
console.log('  Ctrl-C puts it to bed.\n');

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.once(signal, async () => {
    await pages.close().catch(explain);
    process.exit(0);
  });
}
// A terminal that closes says so twice, and the second time would end the game before it has closed.
process.on('SIGHUP', () => {});
