// npm run guide [-- JOB...]: makes what lies in public/brand, from the game as it is. Without a job it does all.
import { mkdirSync, writeFileSync } from 'node:fs';
import { languages, setLanguage } from '../../src/i18n/translate.ts';
import { clearing, groups } from './clearing.ts';
import { duel } from './duel.ts';
import { parts } from './parts.ts';
import { screens } from './screens.ts';
import { story } from './story.ts';
import { openStudio, type Studio } from './studio.ts';
import { tournament } from './tournament.ts';
import { forTheSite, loadChapters, wordFiles } from './words.ts';

/** They share one page. The tournament moves the server's clock, so it comes last. */
const sittings: Readonly<Record<string, (studio: Studio) => Promise<void>>> = {
  parts,
  screens,
  clearing,
  groups,
  duel,
  story,
  tournament,
};

const jobs = ['words', ...Object.keys(sittings)];
const asked = process.argv.length > 2 ? process.argv.slice(2) : jobs;
if (asked.some((job) => !jobs.includes(job))) {
  console.log(`npm run guide -- [${jobs.join('] [')}]`);
  process.exit(1);
}

for (const folder of ['parts', 'es']) mkdirSync(`public/brand/guide/${folder}`, { recursive: true });

if (asked.includes('words')) {
  for (const { id } of languages) {
    writeFileSync(wordFiles[id], `${JSON.stringify(forTheSite(await loadChapters(id)), null, 1)}\n`);
    console.log(wordFiles[id]);
  }
}

const wanted = Object.entries(sittings).filter(([name]) => asked.includes(name));
for (const { id } of wanted.length > 0 ? languages : []) {
  setLanguage(id);
  const studio = await openStudio(id);
  for (const [name, sit] of wanted) {
    await sit(studio).catch((error: unknown) => {
      console.error(`"${name}" was not finished:`, error);
      process.exitCode = 1;
    });
  }
  await studio.close();
}
process.exit();
