// A practice match: both sides of the fence.
import { press } from '../look/reading.ts';
import { stageFight, tidy, type StagedFight } from './staged-fight.ts';
import { settle, type Studio } from './studio.ts';

declare const fight: StagedFight;

export async function duel(studio: Studio): Promise<void> {
  const { page, take } = studio;
  await stageFight(studio, 'Grove', { practice: true });
  // The other side gets its means before the run of 250, which gives it time to build. This side's
  // sum, runes and mob upgrades are written after the wave, so the earlier steps cannot alter
  // them.
  await page.evaluate(() => {
    fight.stand(fight.plotCells().slice(0, 8), 3);
    // The other village builds by itself, given the means.
    fight.sim.boards[1]!.moonshards = 2500;
    fight.run(250);
    fight.bringWave(9, () => fight.myBoard.monsters.some(({ elite, x }) => elite && x < 600));
    Object.assign(fight.myBoard, { moonshards: 640, runes: [0, 2] });
    Object.assign(fight.myBoard.mobUp, { hp: 2, speed: 1, slow: 1 });
    fight.run(1);
  });
  await settle(page, 2500);
  await take('fence', { mark: { x: 1122, y: 134, w: 152, h: 142 } });

  await press(page, 'other village');
  // Takes the pointer off the button just pressed, so that no hover look from it gets into the
  // picture.
  await page.mouse.move(640, 4);
  await settle(page, 2500);
  await take('send-tray');
  await press(page, 'den');
  await take('forge');
  await tidy(studio);

  // Opened only after tidy, so that the send tray and the den are put away first.
  await page.evaluate(() => fight.mode.duel!.puzzle.hexTotem(0));
  await take('runes');
}
