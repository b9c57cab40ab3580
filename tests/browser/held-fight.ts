// A run whose clock only the test moves, and a player's hand on it.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import type { Creature } from '../../src/td/content/creature.ts';
import type { RunSetup } from '../../src/td/replay/setup.ts';
import { buttonSpot, press, pressAt } from '../../tools/look/reading.ts';

export interface HeldFight extends BattleScene {
  /** One tick: the kinds of the orders that it took, and of what happened. */
  playTick(): { given: string[]; events: string[] };
  /** Plays on until one of the conditions holds, and answers which; -1 when none ever does. */
  playUntil(conditions: (() => unknown)[]): number;
}

type Riches = Required<Pick<RunSetup, 'seed' | 'shards' | 'stones'>>;
type Point = { x: number; y: number };

declare const __game: Game;
declare const fight: HeldFight;

/** Starts the run anew as the page's `fight`, and answers its hero. With riches it is not recorded. */
export async function holdFight(page: Page, riches?: Riches): Promise<Creature> {
  await page.evaluate((rich) => {
    const scene = __game.scene.getScene<HeldFight>('Grove');
    Object.assign(globalThis, { fight: scene });
    let events: string[] = [];
    scene.holdsClock = () => true;
    let hasFallen = false;
    const groundUnits = scene.groundUnits.bind(scene);
    scene.groundUnits = () => ({
      ...groundUnits(),
      listener: {
        onEvent({ kind }) {
          events.push(kind);
          hasFallen ||= kind === 'towerDied';
        },
        destroy() {},
      },
    });
    scene.playTick = () => {
      const from = scene.sim.log.length;
      events = [];
      scene.mode.advance(scene.time.now, 100);
      scene.showTicks(scene.time.now);
      return { given: scene.sim.log.slice(from).map(({ kind }) => kind), events };
    };

    /** Meanwhile the Watch and two totems are stood and raised, and the hero picks up what falls. */
    const keepVillage = (): void => {
      const { towers, drops, hero, berries, monsters, crystalHp, wave } = scene.myBoard;
      // The first boss is the one that knocks a creature down: two young ones leave it the time.
      const yields = wave === 10 && crystalHp > 40_000 && !hasFallen;
      const free = scene
        .plotCells()
        .find(({ col, row }) => !towers.some((one) => one.col === col && one.row === row));
      const [offer] = scene.bench.shop;
      if (free && offer && (!yields || towers.length < 2))
        scene.placing.standOmbrel(offer, free.col, free.row);
      for (const { col, row, level } of towers) {
        if (yields ? level > 1 : level < 7)
          scene.issue.issue({ kind: yields ? 'sell' : 'upgrade', col, row });
      }
      // The first stone is the player's. The others come down for a boss, so that it lives to do its worst.
      const spares = yields || (crystalHp > 50_000 && monsters.some(({ boss }) => boss));
      rich!.stones.slice(1).forEach(({ id }, n) => {
        const [slot, stands] = [2 * n, !scene.totems.waitingStones.some((stone) => stone.id === id)];
        if (spares) scene.issue.issue({ kind: 'totemSell', slot });
        else scene.issue.issue(stands ? { kind: 'totemUp', slot } : { kind: 'totem', slot, totem: id });
      });
      const drop = drops.find(({ kind }) => kind === 'gear' || kind === 'item');
      const { x, y } = berries === 0 ? scene.sim.area.treeSpotsField[0]! : (drop ?? { x: 150, y: 190 });
      const isThere = Math.hypot(x - hero!.x, y - hero!.y) < 60;
      scene.issue.issue(isThere ? { kind: 'attack' } : { kind: 'hero', x, y });
    };
    scene.playUntil = (conditions) => {
      while (scene.running && scene.sim.tick < 20_000) {
        const due = conditions.findIndex((holds) => holds());
        if (due >= 0) return due;
        if (rich) keepVillage();
        for (let n = 0; n < 5; n++) scene.playTick();
      }
      return -1;
    };

    if (rich) {
      const [plan, createSim] = [scene.runPlan(), scene.createSim.bind(scene)];
      const stones = { benchStones: rich.stones, benchTotems: rich.stones.map(({ id }) => id) };
      scene.runPlan = () => ({ ...plan, ...stones, recorded: false, spendsStones: false, afflicted: false });
      const { seed, shards } = rich;
      scene.createSim = (_seed, options) => createSim(seed, { ...options, shards });
    }
    scene.ready = false;
    scene.scene.restart();
  }, riches);
  await page.waitForFunction(() => fight.ready);
  return page.evaluate(() => {
    // The buttons of a ring are in their places at once.
    fight.tweens.timeScale = 100;
    return { ...fight.heroMember!, level: 1 };
  });
}

export type Hand = Awaited<ReturnType<typeof handOn>>;

/** Its points are pixels of the canvas. */
export async function handOn(page: Page, touch: boolean) {
  const screen = await page.context().newCDPSession(page);
  const pixel = await page.evaluate(() => __game.canvas.getBoundingClientRect().width / __game.scale.width);
  const onPage = ({ x, y }: Point): Point => ({ x: x * pixel, y: y * pixel });
  const frame = () =>
    page.evaluate(() => new Promise((done) => __game.events.once('postrender', () => done(0))));
  const finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints });

  const hand = {
    page,
    touch,
    async press(...labels: string[]): Promise<void> {
      for (const label of labels) await press(page, label);
    },
    async spotOf(label: string): Promise<Point> {
      const { x, y } = await buttonSpot(page, label);
      return { x: x / pixel, y: y / pixel };
    },
    tap: (point: Point): Promise<void> => pressAt(page, onPage(point)),
    async drag(start: Point, end: Point): Promise<void> {
      const [from, to] = [onPage(start), onPage(end)];
      await frame();
      if (touch) {
        await finger('touchStart', from);
        await finger('touchMove', { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 });
        await finger('touchMove', to);
        // It rests before it lifts, so that no list goes on by itself.
        for (let frames = 0; frames < 3; frames++) await frame();
        await finger('touchEnd');
      } else {
        await page.mouse.move(from.x, from.y);
        await page.mouse.down();
        await page.mouse.move(to.x, to.y, { steps: 2 });
        await page.mouse.up();
      }
    },
    /** The one nearest to the crystal, once its figure has caught up with the rules. */
    async tapMonster(): Promise<void> {
      const spotNow = async (): Promise<Point> => {
        await frame();
        return page.evaluate(() => {
          const [first] = fight.myBoard.monsters.filter(({ hp }) => hp > 0).toSorted((a, b) => a.x - b.x);
          const { x, y } = fight.monsters.monsterSpot(first!.id) ?? { x: NaN, y: NaN };
          return { x, y: y - 20 * fight.worldFit().s };
        });
      };
      let [before, spot] = [await spotNow(), await spotNow()];
      while (!(Math.abs(spot.x - before.x) < 0.5)) [before, spot] = [spot, await spotNow()];
      await hand.tap(spot);
    },
  };
  return hand;
}
