// Taps everything that answers in a fight, and whatever that opens, and the same places again a second later. The page's
// clock is moved by hand meanwhile, so nothing depends on how busy the machine is.
import type { Game, GameObjects, Input } from 'phaser';
import type { Page } from 'playwright-core';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { addTower, match, totem } from '../../src/td/fixtures.ts';
import type { Tower } from '../../src/td/state/records.ts';
import type { TotemDef } from '../../src/td/content/totems.ts';
import { installHand, type QuickHand } from './quick-hand.ts';

declare const __game: Game;
declare const hand: QuickHand;

interface Riches {
  tower: Tower;
  stones: TotemDef[];
}

/** What a second tap orders that the first did not, and that costs something. */
export async function costlySecondTaps(page: Page, touch: boolean): Promise<string[]> {
  await installHand(page, touch);
  const tower = addTower(match().board, 0, 0, { spent: 100 });
  return page.evaluate(tapEverythingTwice, { tower, stones: [1, 2, 3, 4].map(totem) });
}

/** Runs in the page. */
function tapEverythingTwice({ tower, stones }: Riches): string[] {
  interface Place {
    name: string;
    x: number;
    y: number;
  }
  const fight = __game.scene.getScenes(true)[0] as BattleScene;
  const { input, tweens, sim, myBoard } = fight;

  // --- The clock ---
  __game.loop.sleep();
  const clock = performance.now;
  let now = performance.now() + 1000;
  performance.now = () => now;
  const wait = (ms: number): void => {
    now += ms;
    // Tweens would otherwise measure their own time between frames. Given the same ms as the step,
    // they keep pace with the clock moved by hand.
    tweens.getDelta = () => ms;
    __game.step(now, ms);
  };

  // --- The fight: half of the stumps and plots are taken, and there is enough of everything ---
  fight.holdsClock = () => true;
  // Moves the rules on by 100 ms and shows the result, apart from the frames that wait draws.
  const tick = (): void => {
    fight.mode.advance(fight.time.now, 100);
    fight.showTicks(fight.time.now);
  };
  Object.assign(myBoard, { moonshards: 500_000, bank: 5000, berries: 3, crystalLevel: 6 });
  Object.assign(myBoard, {
    items: { 'core-salve': 1, 'war-drum': 2, whetstone: 1 },
    forged: stones.slice(2),
  });
  Object.assign(myBoard.stock, { food: 100, wood: 100, stone: 100 });
  const free = fight
    .plotCells()
    .filter(({ col, row }) => !myBoard.towers.some((one) => one.col === col && one.row === row));
  // Every second free cell gets a copy of the tower with an id of its own: cells 0, 2 and 4 become
  // 900, 902 and 904. The cells between stay empty, so both kinds get tapped.
  free.forEach((cell, n) => n % 2 === 0 && myBoard.towers.push({ ...tower, ...cell, id: 900 + n }));
  myBoard.totems = [0, 3].map((slot, n) => ({ slot, def: stones[n]!, level: 10, spent: 400, castCd: 0 }));
  const orders: string[] = [];
  const issue = fight.issue.issue.bind(fight.issue);
  fight.issue.issue = (order) => {
    // An undefined field is left out of the JSON, so the same order given at two different ticks
    // reads the same.
    orders.push(JSON.stringify({ ...order, tick: undefined }));
    return issue(order);
  };
  const quit = fight.mode.quit;
  // Leaving is noted but not done, or the fight would be gone for the taps that follow.
  fight.mode.quit = () => void orders.push('quit');
  tick();
  wait(100);

  // --- Where it answers ---
  const all = (list: GameObjects.GameObject[]): GameObjects.Container[] =>
    (list as GameObjects.Container[]).flatMap((object) =>
      object.visible ? [object, ...all(object.list ?? [])] : [],
    );
  const topAt = (position: { x: number; y: number }): GameObjects.GameObject | undefined => {
    const at = Object.assign(Object.create(input.activePointer) as Input.Pointer, { position });
    return input.sortGameObjects([...input.hitTestPointer(at)], at)[0];
  };
  const placesNow = (): Place[] =>
    all(fight.children.list).flatMap((object) => {
      if (!object.input?.enabled) return [];
      const { tx, ty } = object.getWorldTransformMatrix();
      // A container is measured by its own origin, anything else by the middle of its bounds. An
      // object that something else covers at that point is not listed, as a tap there would not
      // reach it.
      const { centerX, centerY } = object.list ? { centerX: tx, centerY: ty } : object.getBounds();
      const middle = { x: Math.round(centerX), y: Math.round(centerY) };
      return topAt(middle) === object ? [{ name: object.name, ...middle }] : [];
    });
  // The position is part of the key, so a button that has moved counts as a new place.
  const keyOf = ({ name, x, y }: Place): string => `${name || 'something'} at ${x},${y}`;

  // --- Tapping ---
  const tap = (place: Place): string[] => {
    orders.length = 0;
    const spot = hand.spot(place);
    hand.down(spot);
    wait(30);
    hand.up(spot);
    // The copy is taken before time goes on and before the next tap empties the list. The two
    // ticks and the second that follow let the order take effect and let whatever opens settle.
    const given = [...orders];
    tick();
    tick();
    wait(500);
    wait(500);
    return given;
  };
  // The random source stays out of the copy, and each board keeps its own when the rest is put
  // back.
  const boards = sim.boards.map((board) => structuredClone({ ...board, rng: 0 }));
  const beginAgain = (path: Place[]): void => {
    fight.units.each('endDrags');
    // Somebody who talks is heard out.
    while (fight.panels.closeTop()) wait(1300);
    // The saved boards are cloned again each time, or the taps of one round would change the state
    // that the next one starts from.
    sim.boards.forEach((board, n) => Object.assign(board, structuredClone(boards[n]), { rng: board.rng }));
    fight.items.showTray('items');
    for (let frames = 0; frames < 4; frames++) wait(500);
    // Tapping the path again reopens what the earlier tap had opened.
    path.forEach(tap);
  };

  const faults = new Set<string>();
  /** Whoever taps a monster twice wants it sent. */
  const isMeant = (order: string): boolean => /"kind":"(fetch|hero|aim|equip|send)"/.test(order);
  const known = new Set<string>();
  const tapTwice = (path: Place[]): void => {
    beginAgain(path);
    const fresh = placesNow().filter((place) => !known.has(keyOf(place)));
    // All fresh places are marked before the first is tapped, so the walk into an opened panel
    // does not take them up again.
    for (const place of fresh) known.add(keyOf(place));
    for (const place of fresh) {
      beginAgain(path);
      const pressed = topAt(place)?.name;
      const first = tap(place);
      const opened = placesNow().some((one) => !known.has(keyOf(one)));
      // A first tap that ordered nothing and left a thing of the same name on top has asked a
      // question. The second tap is then the answer, and may cost something.
      const asked = first.length === 0 && pressed !== '' && topAt(place)?.name === pressed;
      // Orders that the first tap gave too are dropped, and so are those that are meant to be
      // repeated.
      const second = tap(place).filter((order) => !first.includes(order) && !isMeant(order));
      if (second.length > 0 && !asked)
        faults.add(`${[...path, place].map(keyOf).join(', then ')}: ${second.join()}`);
      // Goes one level deep: a place that opened something is followed from the bare fight, but
      // not from inside a panel.
      if (opened && first.length === 0 && path.length === 0) tapTwice([place]);
    }
  };
  tapTwice([]);

  beginAgain([]);
  performance.now = clock;
  fight.mode.quit = quit;
  Reflect.deleteProperty(tweens, 'getDelta');
  __game.loop.wake();
  return [...faults];
}
