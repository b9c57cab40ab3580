// A day and a night in the village.
import { press, textsOn } from '../look/reading.ts';
import { stageFight, type StagedFight } from './staged-fight.ts';
import { settle, type Studio } from './studio.ts';

declare const fight: StagedFight & { own: { story: { beats: { playFor(): boolean; play(): boolean } } } };

async function stageStop(studio: Studio, stop: string): Promise<void> {
  const { page, says } = studio;
  await stageFight(studio, 'Earth', { stop });
  // The beats exist only once the ground has started, so they are silenced after `stageFight`. `&&
  // undefined` keeps `evaluate` from sending the whole object back.
  await page.evaluate(
    () => Object.assign(fight.own.story.beats, { play: () => false, playFor: () => false }) && undefined,
  );
  // Cuts the translated prompt at its first three spaces, so that "tap to continue" matches
  // whatever the counter after it says. A translation has to keep those spaces, or the
  // placeholders stay in and nothing matches.
  const [prompt = ''] = (await says('tap to continue   ·   {n} of {total}')).split('   ');
  while ((await textsOn(page)).some((text) => text.startsWith(prompt))) {
    await page.mouse.click(640, 690);
    await page.waitForTimeout(250);
  }
}

export async function story(studio: Studio): Promise<void> {
  const { page, take } = studio;
  await stageStop(studio, 'village-3');
  await page.evaluate(() => {
    // Six places, row 3 before row 2, each raised once to reach level 2.
    fight.stand(
      [3, 2].flatMap((row) => [0, 1, 2].map((col) => ({ col, row }))),
      2,
    );
    const board = fight.myBoard;
    Object.assign(board.stock, { food: 90, wood: 45, stone: 50 });
    fight.issue.issue({ kind: 'make', house: 0, resource: 'wood' });
    board.waveTimer = 1000;
    fight.run(330);
    // `bringWave` sets the wave timer itself. It stops at six monsters on this board, or after 600
    // ticks if they never gather.
    fight.bringWave(4, () => board.monsters.length >= 6);
  });
  await settle(page, 2500);
  await take('story-village');
  await press(page, 'forge');
  await take('story-forge');

  await stageStop(studio, 'village-4');
  await page.evaluate(() => {
    const board = fight.myBoard;
    board.waveTimer = 1000;
    // Only what is lit can be stood on, and each torch lights more.
    for (let round = 0; round < 3; round++) {
      fight.stand(
        fight.plotCells().filter(({ col, row }) => row % 2 === 0 && col < 2),
        2,
      );
      // Gives new torches time to light up ground before the next round asks for the plots again.
      fight.run(60);
    }
    fight.bringWave(3, () => board.monsters.length >= 6);
  });
  await settle(page, 2500);
  await take('story-night');
}
