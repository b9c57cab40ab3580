// The ring around whoever is chosen, on every ground: what sells lies on nothing else that is pressed, nothing that costs
// lies where the chosen was tapped, as a second tap there closes the ring; and each button can be pressed. While nobody is
// chosen, no button lies on what is tapped on the field.
import type { Game, GameObjects, Input } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, inject, it } from 'vitest';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { STORY_STOPS } from '../../src/tables/story/stops.ts';
import { addTower, match, totem } from '../../src/td/fixtures.ts';
import { openGame, walkTo, type View } from '../../tools/look/browser.ts';
import { profileAfterLesson, useBrowser } from './game.ts';

/**
 * Opens the ring of each tower stand, totem plot and the crystal on a list of grounds and gathers
 * every button that lies where it must not. openTray sets up the state of the tray, then faultsOn
 * does all its measuring inside the page, by asking the game's own input which object is on top at
 * a point. Faults come back as sentences, and the test expects none after all grounds, sizes and
 * trays. The steps share one page and one board, so faultsOn closes each ring before the next and
 * empties the board of towers and totems at the end.
 */
declare const __game: Game;

useBrowser();

/**
 * Keyed by floor, so stops that share a floor are tested once, with the last of them. The value is
 * spliced in after scene= and therefore brings its own second parameter.
 */
const floors = new Map(STORY_STOPS.map(({ floor, id }) => [floor, `earth&stop=${id}`]));
const grounds = ['grove', 'coliseum', 'arena', ...floors.values()];

/**
 * Built out here and passed in as data, because a function given to evaluate cannot reach the
 * imports of this module.
 */
const standing = {
  tower: addTower(match().board, 0, 0, { spent: 100 }),
  stone: { slot: 0, def: totem(1), level: 10, spent: 100, castCd: undefined },
};

/** Chooses everybody who can stand on the ground in front, one after the other, and answers what is wrong with their rings. */
const faultsOn = (page: Page): Promise<string[]> =>
  page.evaluate(
    ({ tower, stone, least }) => {
      interface Spot {
        x: number;
        y: number;
      }
      const fight = __game.scene.getScenes(true)[0] as BattleScene;
      fight.holdsClock = () => true;
      const { input, myBoard, scale } = fight;
      // Page pixels for one unit of the canvas: a canvas shown 640 wide at a scale of 1280 gives
      // 0.5.
      const pixel = __game.canvas.getBoundingClientRect().width / scale.width;
      const { s, ox, oy } = fight.worldFit();
      const onCanvas = ({ x, y }: Spot): Spot => ({ x: ox + x * s, y: oy + y * s });
      // Flattens containers within containers; an object without a list ends the descent.
      const all = (list: GameObjects.GameObject[]): GameObjects.Container[] =>
        (list as GameObjects.Container[]).flatMap((object) => [object, ...all(object.list ?? [])]);
      const named = (name: string) => all(fight.children.list).find((object) => object.name === name);
      const topAt = (position: Spot): GameObjects.GameObject | undefined => {
        const wasTouch = navigator.maxTouchPoints > 0;
        // A stand-alone pointer that inherits from the active one but has its own position, so
        // probing a point does not move the real pointer.
        const at = Object.assign(Object.create(input.activePointer) as Input.Pointer, { position, wasTouch });
        return input.sortGameObjects([...input.hitTestPointer(at)], at)[0];
      };
      const pressed = (position: Spot): string | undefined => topAt(position)?.name;
      /** A ring opens clear of the finger that came down there. */
      const comeDown = ({ x, y }: Spot): void =>
        void Object.assign(input.activePointer, { x, y, downX: x, downY: y });
      /** All over whatever answers at this point. */
      const placesOn = (middle: Spot): Spot[] => {
        const zone = topAt(middle) as GameObjects.Zone;
        const { x, y, width, height } = zone.getBounds();
        // Nine points, slightly inside the edges: a zone 100 wide that starts at 200 is probed at
        // 208, 250 and 292. Points where something else is on top are dropped, as a tap there
        // would not reach the zone.
        const shares = [0.08, 0.5, 0.92];
        return shares
          .flatMap((down) => shares.map((right) => ({ x: x + right * width, y: y + down * height })))
          .filter((spot) => topAt(spot) === zone);
      };

      /** The green arrow beside its level asks for a tap, too. */
      const arrowAt = ({ x, y }: Spot): Spot => ({ x: x + 37, y: y + 46 });
      // The first of the middles is where the stand is tapped. All of them are points that a
      // selling button must keep off.
      const stands = fight.plotCells().map((cell) => ({
        name: `stand ${cell.col},${cell.row}`,
        middles: [
          fight.plotAt(cell.col, cell.row),
          fight.plateAt(cell.col, cell.row),
          arrowAt(fight.plotAt(cell.col, cell.row)),
        ].map(onCanvas),
        choose() {
          myBoard.towers = [{ ...tower, ...cell }];
          fight.towerPanel.showTowerPanel(myBoard.towers[0]!);
        },
      }));
      // Plots that this ground does not have are left out, as their events would have nobody to go
      // to.
      const plots = [0, 1, 2, 3]
        .filter((slot) => named(`plot ${slot}`))
        .map((slot) => ({
          name: `plot ${slot}`,
          middles: [0, 21].map((height) => {
            const { x, y } = fight.totemPos(slot);
            return onCanvas({ x, y: y - height });
          }),
          choose() {
            myBoard.totems = [{ ...stone, slot }];
            // Goes through the plot's own handlers with the active pointer, so comeDown has to set
            // that pointer first.
            for (const event of ['pointerdown', 'pointerup'])
              named(`plot ${slot}`)!.emit(event, input.activePointer);
          },
        }));

      const crystal = {
        name: 'crystal',
        middles: [onCanvas(fight.crystalMiddle())],
        choose: () => fight.crystalPanel.toggleCrystalPanel(),
      };

      // The world matrix gives the place on the canvas even for something nested in containers.
      const works = all(fight.children.list)
        .filter(({ name }) => /^(house-\d|forge|lock-\d|rocks|crystal)$/.test(name))
        .map((work) => {
          const { tx: x, ty: y } = work.getWorldTransformMatrix();
          return { name: work.name, middles: [{ x, y }] };
        });

      const atEdge = [
        'horn',
        'totems tab',
        'items tab',
        'gear tab',
        'action SPACE',
        'action B',
        'action G',
        'action F',
        'action C',
      ].flatMap((name) => {
        const button = named(name);
        if (!button?.visible) return [];
        const { tx: x, ty: y } = button.getWorldTransformMatrix();
        // Probes the middle and a point 15 page pixels above it. At 0.5 page pixels to a unit,
        // that is 30 units.
        return { name, middles: [y, y - 15 / pixel].map((height) => ({ x, y: height })) };
      });

      /** Of the open ring, once they have come to their places. */
      const ringButtons = (): GameObjects.Container[] => {
        const buttons = named('info')!.parentContainer.list as GameObjects.Container[];
        // Moves the tweens forward at once instead of waiting for frames, so the positions read
        // next are those of the opened ring.
        for (const tween of fight.tweens.getTweensOf(buttons)) tween.seek(1000);
        return buttons;
      };

      const faults = new Set<string>();
      const { groundZones } = fight.gestures;
      // Runs before anybody is chosen, while no ring is open. With an open tray it is skipped.
      for (const place of fight.items.openTray ? [] : (groundZones as Set<GameObjects.Zone>)) {
        const { centerX: x, centerY: y } = place.getBounds();
        const top = topAt({ x, y });
        if (top && !groundZones.has(top))
          faults.add(`${top.name || top.type} lies on ${place.name || place.type} at ${x}, ${y}`);
      }
      for (const { name, middles, choose } of [...stands, ...plots, crystal]) {
        // The spots are worked out before the first choice, while the field is still bare; with a
        // ring open, its buttons could be on top.
        for (const spot of placesOn(middles[0]!)) {
          comeDown(spot);
          choose();
          const again = ringButtons().find((button) => button === topAt(spot))?.name;
          // These three may lie under the finger; any other button there would be pressed by a
          // second tap.
          if (again && !['info', 'gear', 'aim'].includes(again))
            faults.add(`${again} of ${name} lies where it was tapped`);
          // The crystal's choice is a toggle, so its panel has to be closed before the next spot.
          fight.selection.clear();
        }
      }
      for (const chosen of [...stands, ...plots]) {
        comeDown(chosen.middles[0]!);
        chosen.choose();
        const seller = all(fight.children.list).find(({ name }) => /sell/i.test(name));
        // Read before ringButtons moves the tweens on. A different place afterwards means that the
        // button was still travelling. Without a seller both readings are undefined and equal, and
        // the missing button is reported below.
        const [fromX, fromY] = [seller?.x, seller?.y];
        const buttons = ringButtons();
        if (seller?.x !== fromX || seller?.y !== fromY)
          faults.add(`what sells ${chosen.name} passes over others on its way`);
        const spots = buttons.map((button) => {
          const { tx, ty } = button.getWorldTransformMatrix();
          return { name: button.name, x: tx * pixel, y: ty * pixel };
        });
        if (!spots.some(({ name }) => /sell/i.test(name))) faults.add(`${chosen.name} cannot be sold`);
        // The chosen one is in this list as well, so its own spots are checked along with those of
        // its neighbours.
        for (const { name, middles } of [...stands, ...plots, ...works, ...atEdge]) {
          if (middles.some((middle) => /sell/i.test(pressed(middle) ?? '')))
            faults.add(`what sells ${chosen.name} lies on ${name}`);
        }
        for (const { name, x, y } of spots) {
          // Distance from the middle of the button to the nearest edge. With a least of 40, a
          // middle 15 pixels from the edge is a fault, and one at 20 is not.
          const edge = Math.min(x, y, innerWidth - x, innerHeight - y);
          // A button's distance to itself would be 0, so its own name counts as just enough room.
          // The half pixel below allows for rounding: 39.6 passes, 39.4 does not.
          const gaps = spots.map((other) =>
            other.name === name ? least : Math.hypot(other.x - x, other.y - y),
          );
          if (edge < least / 2) faults.add(`${name} of ${chosen.name} leaves the screen`);
          if (Math.min(...gaps) < least - 0.5) faults.add(`${name} of ${chosen.name} has too little room`);
        }
        fight.selection.clear();
      }
      // Leaves no tower or totem behind, since the same board may be measured again at another
      // size or with another tray.
      Object.assign(myBoard, { towers: [], totems: [] });
      return [...faults];
    },
    { ...standing, least: 40 },
  );

/** A story day begins without its talk, which lies over everything. */
const hush = (page: Page): Promise<void> =>
  page.evaluate(() => {
    const day = __game.scene.getScene<BattleScene>('Earth');
    // The original is bound before it is replaced, so the new function can call it without calling
    // itself. The beats are silenced on every call, whichever units it returns.
    const groundUnits = day.groundUnits.bind(day);
    day.groundUnits = () => {
      const units = groundUnits();
      Object.assign(units.beats!, { play: () => false, playFor: () => false });
      return units;
    };
  });

/** A ring keeps off the cards of an open tray, too. */
const openTray = (page: Page, tray: 'none' | 'items'): Promise<void> =>
  page.evaluate(async (kind) => {
    const fight = __game.scene.getScenes(true)[0] as BattleScene;
    fight.myBoard.items = { poultice: 1, whetstone: 1 };
    // Only there a drop has to be tapped.
    if (fight.viewing.layout === 'coliseum')
      fight.myBoard.drops = [400, 440, 480, 520].flatMap((x) =>
        [0, 1].map((y) => ({ id: 9000 + x + y, kind: 'shards', x, y, amount: 5, ticks: 900, life: 900 })),
      );
    fight.items.showTray(kind);
    // The buttons on the bottom edge follow a frame after the rest.
    for (let frame = 0; frame < 3; frame++)
      await new Promise((done) => __game.events.once('postrender', done));
  }, tray);

it.each<[string, View, ...[number, number][]]>([
  ['phones', { touch: true, width: 667, height: 375 }, [667, 375], [844, 390]],
  ['a desktop', {}, [1280, 720]],
])('on %s', async (_, view, ...sizes) => {
  const profile = await profileAfterLesson(view);
  const { page } = await openGame(profile, `${inject('address')}/play?scene=home`, 'Home');
  await hush(page);
  const faults: string[] = [];
  for (const ground of grounds) {
    await walkTo(page, `/play?scene=${ground}`);
    for (const [width, height] of sizes) {
      await page.setViewportSize({ width, height });
      // The canvas follows the viewport with a delay, and faultsOn takes its pixel scale from the
      // canvas width.
      await page.waitForFunction(
        (wide) => Math.abs(__game.canvas.getBoundingClientRect().width - wide) < 1,
        width,
      );
      for (const tray of ['none', 'items'] as const) {
        await openTray(page, tray);
        const found = await faultsOn(page);
        // Collected with the ground, width and tray, so one failed run names every fault and not
        // just the first.
        faults.push(...found.map((fault) => `${ground} at ${width}, open tray: ${tray}: ${fault}`));
      }
    }
  }
  expect(faults).toEqual([]);
});
