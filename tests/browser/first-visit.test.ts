// A stranger's first quarter of an hour: the gate, the walk round the square, a name, totems, a Watch,
// the lesson's fight, the first road with its results, home, and the first story.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, inject, it } from 'vitest';
import { SPANISH_DICTIONARY } from '../../src/i18n/spanish.ts';
import type { LessonScene } from '../../src/scenes/grounds/lesson/lesson-scene.ts';
import { waitForScene, type View } from '../../tools/look/browser.ts';
import { buttonSpot, press, pressAt, textsOn, waitForText } from '../../tools/look/reading.ts';
import { open, stored, useBrowser, type Opened } from './game.ts';
import { handOn } from './held-fight.ts';

/**
 * These names live in the page and not in the test's own process, so they may be read only inside
 * functions that are sent there, such as those given to page.evaluate or playUntil.
 */
declare const __game: Game;
declare const __dev: { untranslated: Set<string> };
/**
 * Set by fightTheLesson to the Lesson scene and set again by walkTheFirstRoad to the Grove scene.
 * A reload wipes it, so it must be assigned after the last mayReload before its use.
 */
declare const fight: LessonScene;

useBrowser();

type Spot = { x: number; y: number };

/** One who `reloads` loads the page anew at every step of the lesson. */
type Visitor = View & { reloads?: boolean };

/** A player with a mouse or a finger, who reads one of the languages. */
class Player {
  constructor(
    readonly page: Page,
    readonly view: Visitor,
  ) {}

  /**
   * A text without a Spanish entry comes back unchanged, so a finished or already translated text
   * can go through here a second time without harm.
   */
  said(english: string): string {
    return this.view.language === 'es' ? (SPANISH_DICTIONARY[english] ?? english) : english;
  }

  /**
   * The template and the name are looked up apart and joined afterwards, because the dictionary is
   * asked for the text with {name} still in it. In English the result is "To the Clearing".
   */
  get roadButton(): string {
    return this.said('To the {name}').replace('{name}', this.said('Clearing'));
  }

  press(label: string): Promise<void> {
    return press(this.page, this.said(label));
  }

  sees(text: string): Promise<string> {
    return waitForText(this.page, this.said(text));
  }

  tap(spot: Spot): Promise<void> {
    return pressAt(this.page, spot);
  }

  /** Loads the page anew, if this player does, and goes on from the square with `back`. */
  async mayReload(back: () => Promise<unknown>): Promise<void> {
    // For a visitor who does not reload, nothing happens here at all: the steps and any check
    // inside `back` are skipped too.
    if (!this.view.reloads) return;
    // The new page begins on the square whatever scene was open before, so `back` has to walk to
    // the place where the next step expects the player. Speeds set by hurry are gone as well.
    await this.page.goto(`${inject('address')}/play?scene=home`);
    await waitForScene(this.page, 'Home');
    await back();
  }

  async takesDoor(door: 'FORGE' | 'WATCH'): Promise<void> {
    await this.listensUntil(`press ${door}`);
    await this.press(door);
    await waitForScene(this.page, door === 'FORGE' ? 'Mint' : 'Team');
  }

  /** Lets the captain talk until one of these is shown, and answers which. */
  async listensUntil(...cues: string[]): Promise<string> {
    // Takes the two texts that follow the captain's name: first what he says, then the cue or the
    // button that goes with it.
    const spoken = async (): Promise<string[]> => {
      const texts = await textsOn(this.page);
      return texts.slice(texts.indexOf('BRISKET') + 1).slice(0, 2);
    };
    await this.sees('BRISKET');
    // The loop ends only when a cue is found. If the captain falls silent on something else, the
    // poll at its end runs out of time and fails the test.
    for (;;) {
      const now = await spoken();
      // The comparison is made in the player's language, but the English cue is returned, so
      // callers can compare the answer with their own words.
      const cue = cues.find((one) => this.said(one) === now[1]);
      if (cue) return cue;
      // What the server tells late makes the captain go on by himself, and takes the button away.
      if (now[1] === this.said('Next')) await this.press('coach-next').catch(() => {});
      await expect.poll(async () => (await spoken())[0]).not.toBe(now[0]);
    }
  }

  /**
   * Filling replaces what stands in the field, so a refused name leaves nothing behind in front of
   * the next one.
   */
  async names(name: string): Promise<void> {
    await this.page.getByRole('textbox').fill(name);
    await this.page.keyboard.press('Enter');
  }
}

async function arrive(path: string, view: Visitor, scene: string): Promise<Opened & { player: Player }> {
  const opened = await open(path, view, scene);
  return { ...opened, player: new Player(opened.page, view) };
}

/** A slow machine's rare frames would stretch every pause of the scene. */
const hurry = (page: Page, scene: string): Promise<void> =>
  page.evaluate((key) => {
    // Both the scene's clock and its tweens are sped up, so a pause of 1000 ms is over in 50. It
    // holds for the named scene only and has to be asked for again after a reload.
    const { time, tweens } = __game.scene.getScene(key);
    time.timeScale = tweens.timeScale = 20;
  }, scene);

async function walkTheSquare(player: Player): Promise<void> {
  // The three names take the three ways through the check: "x" is too short, "Defender 12345" has
  // the form of a made-up name, and "Ann" is accepted.
  await player.listensUntil('write your name');
  await player.names('x');
  await player.sees('A name wants at least two letters.');
  await player.names('Defender 12345');
  await player.sees('That is the one the Village Council made up. Something of your own.');
  await player.names('Ann');
  await player.sees('That will do. I have shouted worse across a road.');
  // Nobody is asked for a name twice.
  await player.mayReload(async () =>
    expect(await player.listensUntil('write your name', 'press FORGE')).toBe('press FORGE'),
  );
  await player.listensUntil('press FORGE');
  // This is a different door from the one asked for. takesDoor then waits for the FORGE cue again,
  // so the step fails if the shop lets the player wander off.
  await player.press('shop-door');
  await player.takesDoor('FORGE');
}

/** The forge drops a press while it is at work, so each is repeated until it has been taken. */
async function summonTotems(player: Player): Promise<void> {
  const { page } = player;
  const insists = async (label: string, taken: () => Promise<boolean>): Promise<void> => {
    await hurry(page, 'Mint');
    const spot = await buttonSpot(page, player.said(label));
    // Looks at the result before it taps, and a tap itself counts as "not yet", so success is only
    // reported by a later look. No further tap follows once the result is seen.
    const tried = async (): Promise<boolean> => (await taken()) || player.tap(spot).then(() => false);
    await expect.poll(tried, { interval: 200 }).toBe(true);
  };
  const summons = async (count: number): Promise<void> => {
    await player.listensUntil('summon four');
    // Counts the totems in the page's stored mirror, which tells that a summons went through
    // better than the screen does while it is still moving.
    const held = async (): Promise<number> =>
      JSON.parse((await stored(page, 'cd.stones.mirror'))!).stones.length;
    await insists('SUMMON A TOTEM', async () => (await held()) >= count);
  };
  await summons(1);
  await player.mayReload(() => player.takesDoor('FORGE'));
  // The number is a total and not an addition: one totem is there already, so this summons three
  // more. The comparison allows more than the total, since a repeated tap may be taken before the
  // count is seen.
  await summons(4);
  await player.listensUntil('press Village');
  // The stored step changing to "watch" is the sign that the press was taken, and it is what lets
  // the lesson go on from the right place later.
  await insists('Village', async () => (await stored(page, 'cd.tutorial')) === 'watch');
  await waitForScene(page, 'Home');
}

async function buildTheWatch(player: Player): Promise<void> {
  const { page } = player;
  // Built like roadButton, from a translated template and a translated button, so in English the
  // captain's cue reads "press To the Clearing".
  const cue = player.said('press {button}').replace('{button}', player.roadButton);
  await player.takesDoor('WATCH');
  await player.listensUntil('twelve in the Watch');
  await player.press('watch:gale');
  await player.press('Into the Watch');
  // With one in the Watch the captain lets nobody out, and says so.
  await player.press('Village');
  await expect.poll(() => textsOn(page)).not.toContain(player.said('twelve in the Watch'));
  await player.mayReload(() => player.takesDoor('WATCH'));
  // Comes after the possible reload, because a new page starts again at normal speed.
  await hurry(page, 'Team');
  await player.listensUntil('twelve in the Watch');
  await player.press('Autofill');
  await player.listensUntil(cue);
  await player.press(player.roadButton);
  await waitForScene(page, 'Lesson');
  // Leaving at the start of the fight puts the player back on the square, and the way leads
  // through the Watch again. The twelve must have been kept, for nobody is chosen a second time.
  await player.mayReload(async () => {
    await player.takesDoor('WATCH');
    await player.press(player.roadButton);
  });
}

/** Nobody is stood, so the crystal does not last long. */
async function walkTheFirstRoad(player: Player): Promise<void> {
  const { page } = player;
  await player.press('DEFEND');
  await player.press('Defend here');
  for (let turned = 0; turned < 4; turned++) await player.press('Next');
  await player.press("Let's go!");
  await waitForScene(page, 'Team');
  await hurry(page, 'Team');
  await player.press(player.roadButton);
  await waitForScene(page, 'Grove');
  // Points `fight` at the new scene before anything else uses it. The Watch holds twelve and gale,
  // who was put in first, walks as the hero, which leaves 11 on the bench.
  const party = await page.evaluate(() => {
    Object.assign(globalThis, { fight: __game.scene.getScene('Grove') });
    return { hero: __game.registry.get('hero'), bench: fight.bench.shop.length };
  });
  expect(party).toEqual({ hero: 'watch:gale', bench: 11 });
  // Runs the whole fight inside one call. The cap of 10,000 updates at 100 ms each is about 16
  // minutes of play, so a fight that never ends cannot hang the page.
  await page.evaluate(() => {
    for (let n = 0; n < 10_000 && fight.running; n++) fight.update(fight.time.now, 100);
  });
  await player.sees('your first hold here');
  await player.press('Village');
  await waitForScene(page, 'Home');
}

async function hearTheStory(player: Player): Promise<void> {
  const { page } = player;
  await player.press('ROAD NORTH');
  await waitForScene(page, 'Intro');
  const turnsPage = async (): Promise<boolean> => {
    // Asked before each tap, so that the tapping stops as soon as the story is over and the map
    // has taken its place.
    if (!(await page.evaluate(() => __game.scene.isActive('Intro')))) return true;
    // Quicker than anybody reads, and where the map has nothing to press.
    const [x, y] = [page.viewportSize()!.width / 2, 4];
    await (player.view.touch ? page.touchscreen.tap(x, y) : page.mouse.click(x, y));
    return false;
  };
  await expect.poll(turnsPage, { timeout: 90_000, interval: 10 }).toBe(true);
  await waitForScene(page, 'Map');
}

/** Lets the fight run on, faster than a clock would. */
const playUntil = (page: Page, happened: () => unknown): Promise<unknown> =>
  expect
    .poll(
      async () => {
        // Each round plays 20 updates of 100 ms, two seconds of the fight, before the condition is
        // looked at. The condition can therefore be passed by up to that much.
        await page.evaluate(() => {
          for (let n = 0; n < 20; n++) fight.update(fight.time.now, 100);
        });
        // The condition is sent to the page, so it can use `fight` but no variable of the test. It
        // may also give orders, as the bite below does in each round.
        return page.evaluate(happened);
      },
      { interval: 50 },
    )
    .toBeTruthy();

async function fightTheLesson(player: Player): Promise<void> {
  const { page } = player;
  await waitForScene(page, 'Lesson');
  const { stump, crystal, bite, horn, kin } = await page.evaluate(() => {
    Object.assign(globalThis, { fight: __game.scene.getScene('Lesson') });
    const { scale } = fight.layers.hud;
    // HUD places are in the HUD's own units and are multiplied by its scale before a tap: at scale
    // 2, (100, 40) becomes (200, 80). The stump's spot is used as it is given.
    const onCanvas = ({ x, y }: Spot): Spot => ({ x: x * scale, y: y * scale });
    return {
      stump: fight.stumpSpot(1, 1),
      crystal: onCanvas(fight.crystalHud()),
      bite: onCanvas(fight.actionRow.spot(4)),
      horn: onCanvas(fight.actionRow.spot(0)),
      kin: fight.bench.shop[0]!.name,
    };
  });

  await player.listensUntil('fill the stump');
  // However long the player reads, no wave comes before somebody stands.
  await playUntil(page, () => fight.sim.tick > 200);
  expect(await page.evaluate(() => fight.myBoard.wave)).toBe(0);
  // The first tap picks the stump, the second press names who shall stand there. The name was read
  // from the running game, so it goes to the plain press and not through the dictionary.
  await player.tap(stump);
  await press(page, kin);

  await player.listensUntil('walk the hero');
  // The key stays down until the captain moves on to the next cue, so the walk lasts as long as
  // the lesson needs to notice it.
  await page.keyboard.down('d');
  await player.listensUntil('bite a slime');
  await page.keyboard.up('d');
  // A bite at the air teaches nothing.
  await player.tap(bite);
  // Every round sends the hero to the first monster, if there is one, and bites again, since a
  // single bite may miss. It ends when the captain's current step is no longer the attack.
  await playUntil(page, () => {
    const [slime] = fight.myBoard.monsters;
    if (slime) fight.issue.issue({ kind: 'hero', x: slime.x, y: 190 });
    fight.issue.issue({ kind: 'attack' });
    return fight.guide!.coach!.current()?.at !== 'attack';
  });
  await player.listensUntil('use the horn ability');
  await player.tap(horn);

  // The captain may skip the totem and go straight to levelling. In that case the cue is still on
  // the screen, and the wait after this branch returns at once.
  if ((await player.listensUntil('stand a totem', 'level an Ombrel')) === 'stand a totem')
    await standTotem(player);
  await player.listensUntil('level an Ombrel');
  await player.tap(stump);
  await player.press('up');
  await player.listensUntil('wear a rune');
  // Starts from an empty selection, so the next tap on the stump means the same whether or not the
  // levelled Ombrel was still picked.
  await page.evaluate(() => fight.selection.clear());
  await player.tap(stump);
  for (const button of ['gear', 'slot rune', 'Wear', 'close']) await player.press(button);
  await player.listensUntil('level the crystal');
  // Everything from the first bite to the rune has happened within wave 1: the captain's talk has
  // not let a second wave in.
  expect(await page.evaluate(() => fight.myBoard.wave)).toBe(1);
  await player.tap(crystal);
  await player.press('up');
  await player.listensUntil('hold the road');
  // Plays on until the captain's step has nothing left to wait for, or there is no step any more.
  await playUntil(page, () => !fight.guide!.coach!.current()?.waits);
  await player.listensUntil('Right');
  await player.press('Right');
}

/** From the tray, which the captain has opened. He names somebody to stand first when no totem answers who stands. */
async function standTotem(player: Player): Promise<void> {
  const { page, view } = player;
  // Nothing is returned when somebody who suits the totem already stands. Otherwise the missing
  // one goes to stump (2, 1), because (1, 1) is taken since the start of the fight.
  const asked = await page.evaluate(() => {
    const kin = fight.guide!.missingKin();
    return kin && { name: kin.name, stump: fight.stumpSpot(2, 1) };
  });
  if (asked) {
    await player.tap(asked.stump);
    await press(page, asked.name);
  }
  const hand = await handOn(page, view.touch ?? false);
  const plot = await hand.spotOf('plot 3');
  // Tried again until there is a ready stone and its card has a place in the tray. The place is
  // turned from HUD to canvas coordinates and written into a plain object, which can be handed
  // back to the test.
  const card = await page.waitForFunction(() => {
    const stone = fight.guide!.readyStone();
    const spot = stone && fight.totems.cardSpot(stone.id);
    return spot && fight.layers.hud.getWorldTransformMatrix().transformPoint(spot.x, spot.y, { x: 0, y: 0 });
  });
  await hand.drag((await card.jsonValue()) as Spot, plot);
}

it.each<Visitor>([
  { width: 800, height: 450, reloads: true },
  { width: 667, height: 375, touch: true, language: 'es' },
])('from the gate through the lesson and the first road to the story ($width wide)', async (view) => {
  // Each step begins in the scene where the one before it ended, so their order cannot be changed:
  // gate, square, forge, Watch, lesson, first road, story.
  const { page, errors, player } = await arrive('/play?scene=menu', view, 'Menu');
  await player.press('Play as a guest');
  await walkTheSquare(player);
  await summonTotems(player);
  await buildTheWatch(player);
  await fightTheLesson(player);

  await walkTheFirstRoad(player);
  await hearTheStory(player);
  // For the English visitor the filter drops every entry, so only the Spanish one can fail here.
  // That visitor never reloads, so the set has not been started afresh on the way.
  expect(
    await page.evaluate(() => [...__dev.untranslated].filter(() => document.documentElement.lang === 'es')),
  ).toEqual([]);
  // The server has heard of it: it would otherwise start the lesson over.
  await player.mayReload(() => Promise.all([player.sees('Ann'), player.sees('PRACTICE')]));
  expect([await stored(page, 'cd.tutorial'), errors]).toEqual(['done', []]);
});

it('the lesson goes on when the server will not take a name', async () => {
  const { page, player } = await arrive('/play?scene=home', { width: 640, height: 360 }, 'Home');
  await player.listensUntil('write your name');
  // Stays in force to the end of the test. The first failure shows a message and lets the player
  // try again, the second offers to keep the old name, and the lesson then goes on without one.
  await page.route('**/player_ensure', (route) => route.abort());
  await player.names('Ann');
  await player.sees('The server did not answer. It is usually back in a moment.');
  await player.names('Ann');
  await player.sees('Keep your old name for now');
  // Without a word of thanks for the name.
  await player.sees('There is a thing in the forest');
  await player.listensUntil('press FORGE');
  // The name field must be gone too, or it would lie over the square while the captain already
  // talks about the forge.
  expect(await page.getByRole('textbox').count()).toBe(0);
});

it("a wallet's lesson, totems and Watch are not the next player's, and who brings a Watch may skip", async () => {
  const { page, player } = await arrive('/play?scene=menu&wallet=yes', { width: 640, height: 360 }, 'Menu');
  const stones = [{ id: 'a', seed: '1', rerolls: [] }];
  await page.route('**/totems_get', (route) =>
    route.fulfill({ json: { dust: 0, cap: 20, maxEnergy: 10, stones } }),
  );
  await player.press('Connect Selka Wallet');
  await player.sees('BRISKET');
  // Waits until the wallet's totem is really stored. Without this the later check for an empty
  // mirror could pass because nothing had ever been there.
  await expect.poll(() => stored(page, 'cd.stones.mirror')).toContain('"seed"');
  // Leaves the traces of a player who is well into the lesson: a saved step and a chosen hero. The
  // next player must inherit neither.
  await page.evaluate(() => {
    localStorage.setItem('cd.tutorial', 'watch');
    __game.registry.set('hero', 'ombrel:1');
  });
  // The guest's own stones do not come, so nothing covers up what the device has kept.
  await page.route('**/totems_get', (route) => route.abort());
  for (const button of ['settings', 'Log out', 'Play as a guest']) await player.press(button);
  await player.sees('There is a new commander');
  // The mirror is removed and the hero unset, while the captain's greeting shows that the saved
  // step "watch" did not carry over either.
  expect([
    await stored(page, 'cd.stones.mirror'),
    await page.evaluate(() => __game.registry.get('hero')),
  ]).toEqual([null, undefined]);

  await player.listensUntil('write your name');
  await page.evaluate(() => localStorage.setItem('cd.tutorial.came', '{"watch":true,"totems":true}'));
  await player.names('Bea');
  // The wait is set up before the press, since the request could otherwise be gone before anybody
  // listens.
  const told = page.waitForRequest('**/tutorial_finish');
  await player.press('Skip the lesson  »');
  expect((await told).postDataJSON()).toEqual({ p_skipped: true });
  await player.sees('PRACTICE');
});
