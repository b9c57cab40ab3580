/*
 * Taps through a fight in a real browser and checks after each tap that what was open has made way
 * for what was tapped. The positions are worked out once inside the page, by turning places on the
 * board into places on the page. After that a helper clicks, polls the scene until the names of
 * the open things match, and waits for the ring's buttons to come to rest. The taps build on one
 * another: each expected list depends on what the tap before has left open.
 */
import type { Game, GameObjects, Scene } from 'phaser';
import { expect, it } from 'vitest';
import { makeWard, type Board } from '../../src/td/state/records.ts';
import { buttonSpot } from '../../tools/look/reading.ts';
import { open, useBrowser } from './game.ts';

interface Point {
  x: number;
  y: number;
}

/**
 * The parts of the scene that the test reaches into. The scene is cast to this by way of unknown,
 * so the compiler does not notice when the two drift apart.
 */
interface Fight extends Scene {
  myBoard: Board;
  bench: { pickerAt: object | undefined };
  selection: { current?: { kind: string } };
  card: { isOpen: boolean };
  ring: { isOpen: boolean; open?: { c: GameObjects.Container } };
  layers: { hud: { scale: number } };
  crystalMiddle(): Point;
  dropPoint(x: number, y: number): Point;
  plateAt(col: number, row: number): Point;
  worldFit(): { s: number; ox: number; oy: number };
}

declare const __game: Game;

useBrowser();

it('what is tapped next takes the place of what was open', async () => {
  const { page, errors } = await open('/play?scene=grove', {}, 'Grove');
  // Made out here and handed over as data, because a function that runs in the page cannot use the
  // test's imports.
  const friend = makeWard({
    id: 9001,
    kind: 'summon',
    summon: 'clover',
    x: 420,
    y: 187,
    ticks: 1e6,
    cls: 'plant',
    hp: 9000,
    maxHp: 9000,
  });
  const at = await page.evaluate((ward) => {
    const fight = __game.scene.getScene('Grove') as unknown as Fight;
    fight.myBoard.wards.push(ward);
    const { s, ox, oy } = fight.worldFit();
    // Scales first and then shifts; up is counted in units of the board. With s 2 and ox 10, an x
    // of 420 becomes 850.
    const onPage = ({ x, y }: Point, up = 0): Point => ({ x: ox + x * s, y: oy + (y - up) * s });
    const body = onPage(fight.dropPoint(ward.x, ward.y), 22);
    return {
      stump: onPage(fight.plateAt(2, 1)),
      crystal: onPage(fight.crystalMiddle()),
      friend: body,
      info: { x: body.x, y: body.y - 78 * fight.layers.hud.scale },
    };
  }, friend);
  const shown = () =>
    page.evaluate(() => {
      const { bench, selection, ring, card } = __game.scene.getScene('Grove') as unknown as Fight;
      // The names come out in the order of these keys, so expected lists have to keep to it:
      // friend before ring, never the reverse.
      return Object.entries({
        bench: bench.pickerAt !== undefined,
        crystal: selection.current?.kind === 'crystal',
        friend: selection.current?.kind === 'ward',
        card: card.isOpen,
        ring: ring.isOpen,
      }).flatMap(([name, open]) => (open ? [name] : []));
    });
  const tap = async ({ x, y }: Point, expected: string[]): Promise<void> => {
    await page.mouse.click(x, y, { delay: 100 });
    await expect.poll(shown).toEqual(expected);
    // Buttons fly out before they can be hit.
    await page.waitForFunction(() => {
      const { ring, tweens } = __game.scene.getScene('Grove') as unknown as Fight;
      // With no ring open the list is empty, no tween is found and the wait ends at once.
      return tweens.getTweensOf(ring.open?.c.list ?? []).length === 0;
    });
  };

  await tap(at.stump, ['bench']);
  await tap(at.crystal, ['crystal', 'ring']);
  await tap(at.friend, ['friend', 'ring']);
  // A second tap on the same friend closes its ring, and a third opens it again.
  await tap(at.friend, []);
  await tap(at.friend, ['friend', 'ring']);
  await tap(at.info, ['friend', 'card']);
  await tap(at.stump, ['bench']);
  await tap(at.friend, ['friend', 'ring']);
  await tap(at.info, ['friend', 'card']);
  // The first Escape closes the card and drops the selection. The second comes with nothing open,
  // and Leave is looked for after it.
  await page.keyboard.press('Escape');
  await expect.poll(shown).toEqual([]);
  await page.keyboard.press('Escape');
  await buttonSpot(page, 'Leave');
  expect(errors).toEqual([]);
});
