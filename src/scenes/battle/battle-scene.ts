// Every fight plays here: it steps one simulation and lets its units show what happens. Grounds extend it and
// override its hooks.
import Phaser from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { destroySceneArmatures } from '../../ombrel/skeleton/armature.ts';
import { preloadOmbrel } from '../../ombrel/creatures/figures.ts';
import { heroEvolvedSlots } from '../../ombrel/creatures/looks.ts';
import { SPEAKERS } from '../../ombrel/creatures/speakers.ts';
import { currentEngine, type RulesEngine } from '../../td/engine.ts';
import { checkpoint, checkpointEvery, type Checkpoint } from '../../td/replay/check.ts';
import { setWalkArea } from '../../td/rules/ground/field.ts';
import type { Board, SimState } from '../../td/state/records.ts';
import { playMusic } from '../../ui/audio.ts';
import { markSceneBusy, markSceneReady } from '../../ui/screen/ready.ts';
import { hudFrame } from './camera.ts';
import { timings } from './constants.ts';
import { makeControlUnits, type ControlUnits } from './player-units.ts';
import { Curtain } from './curtain.ts';
import { makeFieldUnits, type FieldUnits } from './field/field-units.ts';
import { makeFigureUnits, type FigureUnits } from './figures/figure-units.ts';
import { GroundHooks } from './hooks.ts';
import { BattleLayers } from './layers.ts';
import { loadFonts, loadMissing } from './load.ts';
import { owe, tickMs } from './pace.ts';
import { reactToEvents } from './reactions/dispatch.ts';
import { PanelList, PointerClaims } from './registries.ts';
import { battleServices, type RunStart, type TeamCard } from './services.ts';
import { roadRunOptions, vouchedCreatures, type RoadRun } from './start.ts';
import { frameOrder, type BattleUnit, type UnitName } from './units.ts';
import { goTo } from '../routes.ts';

/** What a fight is started with; nothing at all starts a run on this ground's road. */
export interface BattleStart {
  practice?: boolean;
  /** A stop of the story, for the grounds that play one. */
  stop?: string;
  /** Which ground "again" leads to. */
  ground?: string;
}

/** A duel under way. */
export interface DuelState {
  over: boolean;
}

/** A recording being watched. */
export interface ReplayState {
  speed: number;
  paused: boolean;
  over: boolean;
}

export class BattleScene extends GroundHooks {
  // --- The fight ---
  eng: RulesEngine = currentEngine;
  /** There from `started` on. */
  sim!: SimState;
  /** The player's own board, and the one on screen. */
  mine = 0;
  viewBoard = 0;
  /** Rises with every change of the board on screen: whoever waits for a figure compares it afterwards. */
  viewGen = 0;
  /** Set-up is complete; nothing moves before. */
  ready = false;
  /** False once the run, duel or recording has ended. */
  running = false;
  /** Milliseconds owed to the simulation; `acc / 100` is how far the next tick has come. */
  acc = 0;
  /** The canvas has another size than in the last frame. */
  private relaid = false;
  /** What the server plays the run again with, if it records it. */
  seed = '';
  online = false;
  checkpoints: Checkpoint[] = [];
  touch = false;
  startData: BattleStart = {};
  pvp: DuelState | undefined;
  replay: ReplayState | undefined;
  /** Who may still be stood: the chosen creatures without the hero. */
  benchCards: TeamCard[] = [];
  heroMember: TeamCard | undefined;
  /** Totem stones brought along. */
  totemBench: string[] = [];

  // --- What units share ---
  layers!: BattleLayers;
  claims = new PointerClaims();
  panels = new PanelList();
  /** In the order in which a frame draws them; none while the fight is being set up. */
  private units: readonly (readonly [UnitName, BattleUnit])[] = [];
  private curtain: Curtain | undefined;
  /** Hooks of units that have failed in this fight. */
  private readonly failed = new Set<string>();

  // --- Field ---
  terrain!: FieldUnits['terrain'];
  villagers!: FieldUnits['villagers'];
  board!: FieldUnits['board'];
  crystal!: FieldUnits['crystal'];
  casts!: FieldUnits['casts'];
  prices!: FieldUnits['prices'];

  // --- Figures and effects ---
  monsters!: FigureUnits['monsters'];
  marks!: FigureUnits['marks'];
  towers!: FigureUnits['towers'];
  wards!: FigureUnits['wards'];
  drops!: FigureUnits['drops'];
  hero!: FigureUnits['hero'];
  fallen!: FigureUnits['fallen'];
  shots!: FigureUnits['shots'];
  effects!: FigureUnits['effects'];
  bombs!: FigureUnits['bombs'];

  // --- Control, HUD and panels ---
  heroControl!: ControlUnits['heroControl'];
  gestures!: ControlUnits['gestures'];
  placing!: ControlUnits['placing'];
  ring!: ControlUnits['ring'];
  aim!: ControlUnits['aim'];
  items!: ControlUnits['items'];
  totems!: ControlUnits['totems'];
  speech!: ControlUnits['speech'];
  hud!: ControlUnits['hud'];
  actionRow!: ControlUnits['actionRow'];
  fieldMarks!: ControlUnits['fieldMarks'];
  bench!: ControlUnits['bench'];
  horn!: ControlUnits['horn'];
  dialogs!: ControlUnits['dialogs'];
  issue!: ControlUnits['issue'];
  pointer!: ControlUnits['pointer'];
  looks!: ControlUnits['looks'];
  towerPanel!: ControlUnits['towerPanel'];
  crystalPanel!: ControlUnits['crystalPanel'];

  /** The player's own board. */
  get myBoard(): Board {
    return this.sim.boards[this.mine]!;
  }

  /** The board on screen. */
  get viewing(): Board {
    return this.sim.boards[this.viewBoard]!;
  }

  get viewsOwn(): boolean {
    return this.viewBoard === this.mine;
  }

  // --- Set-up ---

  init(start: BattleStart = {}): void {
    markSceneBusy(this.sys.settings.key);
    this.events.once(Phaser.Scenes.Events.SHUTDOWN, this.teardown, this);
    // A later restart without data is a plain run on this road.
    this.sys.settings.data = {};
    this.ready = false;
    this.running = false;
    this.startData = start;
    this.eng = currentEngine;
    this.pvp = undefined;
    this.replay = undefined;
    this.mine = 0;
    this.viewBoard = 0;
    this.acc = 0;
    this.checkpoints = [];
    this.benchCards = [];
    this.heroMember = undefined;
    this.totemBench = [];
    this.claims = new PointerClaims();
    this.panels = new PanelList();
    this.failed.clear();
  }

  preload(): void {
    loadMissing(this);
  }

  async create(): Promise<void> {
    this.cameras.main.setBackgroundColor('#6fb14a');
    const forced = new URLSearchParams(location.search).has('touch');
    this.touch = forced || this.sys.game.device.input.touch;
    hudFrame.inset = this.touch ? 14 : 0;
    this.curtain = new Curtain(this);
    const visit = this.viewGen;
    try {
      await this.setUp(visit);
    } catch (error) {
      console.warn('[defend] the fight could not be set up:', error);
      if (this.isCurrent(visit)) goTo(this, 'Home');
    }
  }

  /** Stops wherever the player has left in the meantime. */
  private async setUp(visit: number): Promise<void> {
    const [{ run, bench, totems }] = await Promise.all([this.prepareRun(), loadFonts()]);
    if (!this.isCurrent(visit)) return;
    this.heroMember = run.hero;
    this.benchCards = bench;
    this.totemBench = [...totems];
    if (this.spendsStones()) void battleServices.burnStones(totems);
    this.online = run.start.online;
    this.seed = run.start.seed;
    setWalkArea(this.walkKind, this.rowTop(), this.ground().stands);
    this.sim = this.eng.createSim(run.start.seed, roadRunOptions(run));
    this.running = true;

    this.fitCamera();
    this.layers = new BattleLayers(this);
    this.buildTerrain();
    Object.assign(this, makeFieldUnits(this), makeFigureUnits(this), makeControlUnits(this));
    this.units = frameOrder.map((name) => [name, this[name]]);
    this.layout();
    this.scale.on(Phaser.Scale.Events.RESIZE, this.layout, this);
    this.each('started');
    playMusic(this, 'pve');

    await this.warmCast();
    if (!this.isCurrent(visit)) return;
    this.ready = true;
    this.curtain?.lift();
    this.curtain = undefined;
    markSceneReady(this.sys.settings.key);
  }

  private async prepareRun(): Promise<{ run: RoadRun; bench: TeamCard[]; totems: readonly string[] }> {
    const teamGround = this.heroless ? 'coliseum' : 'clearing';
    const team = await battleServices.loadTeam(teamGround);
    const captain = team.find((card) => card.id === battleServices.chosenHero()) ?? team[0];
    const hero = this.heroless ? undefined : (this.runHero() ?? captain);
    const bench = team.filter((card) => card.id !== hero?.id);
    const totems = battleServices.chosenTotems(teamGround);
    const items = battleServices.chosenItems();
    const ground = this.simGround();
    const start: RunStart = this.recorded()
      ? await battleServices.startRun(this.runKind, {
          ids: [...(hero ? [hero] : []), ...bench].map((card) => card.id),
          hero: hero?.id,
          totems,
          items,
          layout: ground.layout === 'grove' ? 'grove' : undefined,
        })
      : { seed: String(Date.now()), online: false, startedAt: null };
    const run: RoadRun = {
      start,
      ground,
      hero,
      items,
      vouched: this.vouchedWatch(),
      afflicted: this.afflicted(),
      lastWave: this.lastWave(),
      talents: (start.online && start.talents) || (await battleServices.loadTalents()),
      stones: await battleServices.loadStones(),
      wornTitle: battleServices.wornTitle,
    };
    const vouched = vouchedCreatures(run);
    const allowed = vouched ? bench.filter((card) => vouched.some(({ id }) => id === card.id)) : bench;
    return { run, bench: allowed, totems };
  }

  /** Mixes everybody's figure before the curtain lifts, as far as that does not take too long. */
  private async warmCast(): Promise<void> {
    this.curtain?.say(translate('Waking the Watch...'));
    const hero = this.heroMember;
    const shaman = this.hasBoon() ? SPEAKERS.shaman?.source : undefined;
    await Promise.race([
      Promise.all([
        hero && preloadOmbrel(this, hero.source, heroEvolvedSlots(1, hero.evolved)),
        shaman && preloadOmbrel(this, shaman),
        ...this.benchCards.map((card) => preloadOmbrel(this, card.source, card.evolved)),
      ]),
      new Promise((resolve) => setTimeout(resolve, timings.warmRoad)),
    ]);
  }

  // --- The frame ---

  override update(time: number, delta: number): void {
    if (!this.ready) return;
    this.each('sync', time);
    const { relaid } = this;
    this.relaid = false;
    if (this.paused) {
      this.acc = 0;
      // On a turned phone a paused field finds its place, too.
      if (relaid) this.each('frame', time, 0);
      return;
    }
    if (this.running) this.play(time, delta);
    this.each('frame', time, delta);
  }

  /** The settings and the leave question stop every fight but a duel. */
  get paused(): boolean {
    return this.pvp === undefined && this.dialogs.asking;
  }

  private play(time: number, delta: number): void {
    this.acc = owe(this.acc, delta);
    const from = this.sim.tick;
    while (this.acc >= tickMs) {
      this.eng.step(this.sim);
      if (this.sim.tick % checkpointEvery === 0) this.checkpoints.push(checkpoint(this.sim));
      this.acc -= tickMs;
    }
    if (this.sim.tick === from) return;
    reactToEvents(this, time);
    this.each('ticked', time);
  }

  // --- Units ---

  /** Calls one hook of every unit. A unit that fails is reported once and does not stop the others. */
  private each<Hook extends keyof BattleUnit>(
    hook: Hook,
    ...values: Parameters<NonNullable<BattleUnit[Hook]>>
  ): void {
    // Every frame comes through here for each unit: the values are handed on one by one, not as a new list.
    const [first, second] = values as readonly unknown[];
    for (const [name, unit] of this.units) {
      try {
        (unit as Partial<Record<Hook, (first: unknown, second: unknown) => void>>)[hook]?.(first, second);
      } catch (error) {
        if (this.failed.has(`${name}.${hook}`)) continue;
        this.failed.add(`${name}.${hook}`);
        console.error(`[defend] ${name}.${hook} failed:`, error);
      }
    }
  }

  /** The other village, or the own one again: every picture of the old view goes. */
  switchView(board: number): void {
    this.viewBoard = board;
    this.viewGen += 1;
    this.each('viewChanged');
  }

  /** Another village's skins are on screen, or the player's have changed. */
  dressBoard(): void {
    if (!this.wardrobe()) return;
    this.terrain.placeProps();
    this.crystal.dress();
    this.dressTerrain();
    this.layout();
  }

  /** Lays everything out for the canvas as it is now. */
  layout(): void {
    const world = this.fitCamera();
    this.layers.layout(world);
    this.layoutTerrain(world);
    this.each('layout', world);
    this.relaid = true;
  }

  /** Whether a figure that arrives late is still wanted: the scene runs and shows what it showed at `viewGen`. */
  isCurrent(viewGen: number): boolean {
    return this.viewGen === viewGen && this.sys.isActive();
  }

  // --- The end ---

  private teardown(): void {
    markSceneBusy(this.sys.settings.key);
    this.scale.off(Phaser.Scale.Events.RESIZE, this.layout, this);
    this.curtain?.forget();
    this.curtain = undefined;
    this.ready = false;
    this.running = false;
    this.viewGen += 1;
    this.each('destroy');
    for (const [name] of this.units) delete (this as Partial<Record<UnitName, unknown>>)[name];
    this.units = [];
    const left = destroySceneArmatures(this);
    if (left > 0) console.warn(`[defend] swept ${left} bodies the teardown left behind`);
  }
}
