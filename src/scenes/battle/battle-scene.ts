// Every fight plays here. Its mode (`modes/`) makes the match and moves it on, its units show what happens, and a
// ground extends it and overrides its hooks.
import Phaser from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { preloadOmbrel } from '../../ombrel/creatures/figures.ts';
import { heroEvolvedSlots } from '../../ombrel/creatures/looks.ts';
import { SPEAKERS } from '../../ombrel/creatures/speakers.ts';
import { destroySceneArmatures } from '../../ombrel/skeleton/armature.ts';
import { currentEngine, type RulesEngine } from '../../td/engine.ts';
import type { StandPlace } from '../../td/content/road-maps.ts';
import { enterGround } from '../../td/replay/setup.ts';
import { laneY, swapWalkArea } from '../../td/rules/ground/field.ts';
import type { Board, SimOptions, SimState } from '../../td/state/records.ts';
import { playMusic } from '../../ui/audio.ts';
import { SKIN_SLOTS, wornSkin } from '../../ui/player/cosmetics.ts';
import { frameFit } from '../../ui/screen/fit.ts';
import { gameFont, magnifyLetters } from '../../ui/text.ts';
import { markSceneBusy, markSceneReady } from '../../ui/screen/ready.ts';
import { goTo } from '../routes.ts';
import { battleCamera, hudFrame } from './camera.ts';
import { figureDrop } from './constants.ts';
import { Curtain } from './curtain.ts';
import { makeFieldUnits, type FieldUnits } from './field/field-units.ts';
import { fetchAhead } from './figures/fetch-ahead.ts';
import { makeFigureUnits, type FigureUnits } from './figures/figure-units.ts';
import { Guard } from './guard.ts';
import { crystalBaseY, fieldY, worldToScreen } from './geometry.ts';
import { GroundHooks } from './hooks.ts';
import { BattleLayers } from './layers.ts';
import { loadFurther, loadMissing } from './load.ts';
import { chooseMode, type BattleStart } from './modes/choose-mode.ts';
import type { BattleMode, Fight } from './modes/mode.ts';
import { makeControlUnits, type ControlUnits } from './control-units.ts';
import type { CanvasPoint, HudPoint, WorldFit, WorldPoint } from './points.ts';
import { reactToEvents } from './reactions/dispatch.ts';
import { PanelList, PointerClaims } from './registries.ts';
import { Selection } from './selection.ts';
import type { TeamCard } from './services.ts';
import { frameOrder, UnitList, type UnitName } from './units.ts';

export class BattleScene extends GroundHooks {
  // --- The fight ---
  mode!: BattleMode;
  eng: RulesEngine = currentEngine;
  /** There when the units are made. */
  sim!: SimState;
  /** The player's own board, and the one on screen. */
  mine = 0;
  viewBoard = 0;
  /** Rises whenever the scene is left; `viewGen` also with every change of the board on screen. */
  visit = 0;
  viewGen = 0;
  /** Set-up is complete; nothing moves before. */
  ready = false;
  /** False once the run, duel or recording has ended. */
  running = false;
  /** Milliseconds owed to the simulation; `acc / tickMs` is how far the next tick has come. */
  acc = 0;
  seed = '';
  /** The server records this fight. */
  online = false;
  touch = false;
  /** Who may still be stood: the chosen creatures without the hero. */
  benchCards: readonly TeamCard[] = [];
  heroMember: TeamCard | undefined;
  /** Totem stones brought along. */
  totemBench: readonly string[] = [];

  // --- What units share ---
  layers!: BattleLayers;
  guard!: Guard;
  units!: UnitList;
  claims!: PointerClaims;
  panels!: PanelList;
  selection!: Selection;
  private curtain: Curtain | undefined;
  /** The canvas has another size than in the last frame. */
  private relaid = false;
  /** The skins in which the field stands. */
  private dressedIn = '';

  // --- Field ---
  terrain!: FieldUnits['terrain'];
  villagers!: FieldUnits['villagers'];
  board!: FieldUnits['board'];
  crystal!: FieldUnits['crystal'];
  casts!: FieldUnits['casts'];

  // --- Figures and effects ---
  monsters!: FigureUnits['monsters'];
  marks!: FigureUnits['marks'];
  towers!: FigureUnits['towers'];
  wards!: FigureUnits['wards'];
  drops!: FigureUnits['drops'];
  hero!: FigureUnits['hero'];
  peerHero!: FigureUnits['peerHero'];
  fallen!: FigureUnits['fallen'];
  shots!: FigureUnits['shots'];
  effects!: FigureUnits['effects'];
  bombs!: FigureUnits['bombs'];

  // --- Control, HUD and panels ---
  heroControl!: ControlUnits['heroControl'];
  gestures!: ControlUnits['gestures'];
  placing!: ControlUnits['placing'];
  ring!: ControlUnits['ring'];
  card!: ControlUnits['card'];
  aim!: ControlUnits['aim'];
  items!: ControlUnits['items'];
  totems!: ControlUnits['totems'];
  speech!: ControlUnits['speech'];
  powers!: ControlUnits['powers'];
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
  heroPanel!: ControlUnits['heroPanel'];
  totemPlotTaps!: ControlUnits['totemPlotTaps'];
  equipment!: ControlUnits['equipment'];
  trades!: ControlUnits['trades'];
  gems!: ControlUnits['gems'];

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

  get viewedHero(): FigureUnits['hero' | 'peerHero'] {
    return this.viewsOwn ? this.hero : this.peerHero;
  }

  /** The player may give orders: the fight is under way and no recording. */
  get canAct(): boolean {
    return this.running && this.mode.canAct;
  }

  /** And has the own village before them. */
  get canActHere(): boolean {
    return this.canAct && this.viewsOwn;
  }

  // --- Set-up ---

  init(start: BattleStart = {}): void {
    markSceneBusy(this.sys.settings.key);
    this.events.once(Phaser.Scenes.Events.SHUTDOWN, this.teardown, this);
    // A later restart without data is a plain run on this road.
    this.sys.settings.data = {};
    this.ready = false;
    this.running = false;
    this.acc = 0;
    // One scene object plays every stop of the story.
    this.standBase.clear();
    this.guard = new Guard();
    this.units = new UnitList(this.guard);
    this.claims = new PointerClaims();
    this.panels = new PanelList();
    this.selection = new Selection(() => this.followSelection());
    this.mode = chooseMode(this, start);
  }

  async create(): Promise<void> {
    this.curtain = new Curtain(this);
    this.cameras.main.setBackgroundColor('#6fb14a');
    const forced = new URLSearchParams(location.search).has('touch');
    this.touch = forced || this.sys.game.device.input.touch;
    hudFrame.inset = this.touch ? 14 : 0;
    const { visit } = this;
    const stays = (): boolean => this.isVisit(visit);
    try {
      await this.setUp(stays);
    } catch (error) {
      console.warn('[defend] the fight could not be set up:', error);
      if (stays()) goTo(this, 'Home');
    }
  }

  /** Stops wherever the player has left in the meantime. */
  private async setUp(stays: () => boolean): Promise<void> {
    const pictures = Promise.all([
      loadMissing(this, [...this.groundPictures(), ...(this.mode.pictures ?? [])]),
      gameFont(),
    ]);
    const fight = await this.mode.prepare(stays);
    if (!fight || !stays()) return;
    this.takeUp(fight);
    // A new piece holds the page up for a moment: behind the curtain nobody sees that.
    playMusic('pve');
    await Promise.all([pictures, this.warmCast(pictures)]);
    if (!stays()) return;

    this.fitCamera();
    magnifyLetters(hudFrame.s / frameFit(this.scale.width, this.scale.height).s);
    this.layers = new BattleLayers(this);
    this.dressedIn = this.skinsNow();
    this.guard.run('buildTerrain', () => this.buildTerrain());
    this.makeUnits();
    this.layout();
    this.scale.on(Phaser.Scale.Events.RESIZE, this.layout, this);
    this.units.each('started');

    this.ready = true;
    this.curtain?.lift();
    this.curtain = undefined;
    markSceneReady(this.sys.settings.key);
    void loadFurther(this);
    fetchAhead(this).catch((error: unknown) => this.guard.report('fetchAhead', error));
  }

  /** A new match of today's rules on this ground's walk area. */
  createSim(seed: string, options: SimOptions): SimState {
    const ground = this.heroless ? 'coliseum' : 'clearing';
    const own = { top: this.rowTop(), stands: this.ground().stands };
    enterGround({ ground, layout: options.layout, terrain: this.walkKind }, own);
    return currentEngine.createSim(seed, options);
  }

  private takeUp({ sim, eng = currentEngine, mine = 0, seed, online, hero, bench, totems }: Fight): void {
    this.sim = sim;
    this.eng = eng;
    this.mine = mine;
    this.viewBoard = mine;
    this.seed = seed;
    this.online = online;
    this.heroMember = hero;
    this.benchCards = bench;
    this.totemBench = totems;
    this.running = true;
    // The views read the area in force, and a check may have entered another since the match was made.
    swapWalkArea(sim.area);
  }

  private makeUnits(): void {
    Object.assign(this, makeFieldUnits(this), makeFigureUnits(this), makeControlUnits(this));
    this.units.add(Object.fromEntries(frameOrder.map((name) => [name, this[name]])));
    this.units.add(this.guard.run('groundUnits', () => this.groundUnits()));
    this.units.add(this.guard.run('mode.units', () => this.mode.units?.()));
  }

  /** Mixes everybody's figure before the curtain lifts, as far as that does not take much longer than the pictures. */
  private async warmCast(pictures: Promise<unknown>): Promise<void> {
    this.curtain?.say(translate('Waking the Watch...'));
    const hero = this.heroMember;
    const shaman = this.hasBoon() ? SPEAKERS.shaman?.source : undefined;
    await Promise.race([
      Promise.all([
        hero && preloadOmbrel(this, hero.source, heroEvolvedSlots(1, hero.evolved)),
        shaman && preloadOmbrel(this, shaman),
        ...this.benchCards.map((card) => preloadOmbrel(this, card.source, card.evolved)),
      ]),
      pictures.then(() => new Promise((resolve) => setTimeout(resolve, this.mode.warmMs))),
    ]);
  }

  // --- The frame ---

  override update(time: number, delta: number): void {
    if (!this.ready) return;
    this.units.each('sync', time);
    const { relaid } = this;
    this.relaid = false;
    if (this.paused) {
      this.acc = 0;
      // On a turned phone a paused field finds its place, too.
      if (relaid) this.units.each('frame', time, 0);
      return;
    }
    if (this.running) this.play(time, delta);
    this.units.each('frame', time, delta);
  }

  /** A dialog is open, or the browser has taken the drawing context away and nothing can be seen. */
  get paused(): boolean {
    const { contextLost } = this.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
    return this.mode.canPause && (this.dialogs.asking || contextLost);
  }

  private play(time: number, delta: number): void {
    const from = this.sim.tick;
    if (this.guard.run('holdsClock', () => this.holdsClock())) this.acc = 0;
    else this.guard.run('mode.advance', () => this.mode.advance(time, delta));
    if (this.sim.tick !== from) this.showTicks(time);
  }

  /** One tick of the match. The mode calls it, with its own `step` if there is more to a tick. */
  stepTick(step = (): void => this.eng.step(this.sim)): void {
    this.units.each('beforeTick');
    step();
  }

  /** Shows what has happened since the last call. A frame does so after the mode has stepped. */
  showTicks(time: number): void {
    reactToEvents(this, time);
    this.units.each('ticked', time);
  }

  // --- What is on screen ---

  private followSelection(): void {
    this.ring.closeActionRing();
    this.card.close();
    if (this.selection.current) this.panels.closeCards();
    this.board.drawBoard();
  }

  /** What the pointer carries goes back to where it was. False when it carries nothing. */
  callOffDrag(): boolean {
    const { dragging } = this.gestures;
    if (dragging) this.units.each('endDrags');
    return dragging;
  }

  /** The other village, or the own one again. A mode's unit sets that village's skins in its `viewChanged`. */
  switchView(board: number): void {
    this.units.each('endDrags');
    this.panels.closeAll();
    this.viewBoard = board;
    this.viewGen += 1;
    this.units.each('viewChanged');
    if (this.skinsNow() !== this.dressedIn) this.dressBoard();
    this.guard.run('drawBoard', () => this.board.drawBoard());
  }

  /** Other skins are worn, or their pictures have arrived. */
  dressBoard(): void {
    this.dressedIn = this.skinsNow();
    if (!this.wardrobe()) return;
    this.guard.run('dressBoard', () => {
      this.terrain.placeProps();
      this.crystal.dress();
      this.dressTerrain();
    });
    this.layout();
  }

  private skinsNow(): string {
    return SKIN_SLOTS.map((slot) => wornSkin(this, slot)?.id).join();
  }

  /** Lays everything out for the canvas as it is now. */
  layout(): void {
    const world = this.guard.run('fitCamera', () => this.fitCamera()) ?? this.worldFit();
    this.layers.layout(world);
    this.guard.run('layoutTerrain', () => this.layoutTerrain(world));
    this.units.each('layout', world);
    this.relaid = true;
  }

  /** A place in the HUD that a ground's guide can point at, while it is shown. */
  hudSpot(kind: 'horn' | 'items'): HudPoint | undefined {
    return kind === 'horn' ? this.horn.spot : this.items.spot;
  }

  // --- Places ---

  plotCells(): readonly StandPlace[] {
    return this.ground().stands;
  }

  /** How the world lies on the canvas; of this frame, so that asking often costs nothing. */
  worldFit(): WorldFit {
    return battleCamera.world;
  }

  /** The foot of a stump on the canvas, and the scale there. */
  stumpSpot(col: number, row: number): CanvasPoint & { s: number } {
    const { s, ox, oy } = battleCamera.world;
    const plot = this.plotAt(col, row);
    return { x: ox + plot.x * s, y: oy + (plot.y + figureDrop) * s, s: s * this.plotScale(row) };
  }

  /** The world point at which the crystal meets the ground. */
  crystalFoot(): WorldPoint {
    return { x: this.crystalX(), y: this.crystalY(crystalBaseY()) + this.crystalLook().dy };
  }

  crystalMiddle(): WorldPoint & { h: number } {
    const foot = this.crystalFoot();
    const h = this.crystalArt().height * this.crystalLook().scale;
    return { x: foot.x, y: foot.y - h / 2, h };
  }

  crystalHud(): HudPoint {
    return worldToScreen(this.crystalX(), this.crystalY(fieldY(laneY(1)) - 60));
  }

  // --- Late answers ---

  /** The player has not left since `visit`. */
  isVisit(visit: number): boolean {
    return this.visit === visit && this.sys.isActive();
  }

  /** Whether a figure that arrives late is still wanted: the scene runs and shows what it showed at `viewGen`. */
  isCurrent(viewGen: number): boolean {
    return this.viewGen === viewGen && this.sys.isActive();
  }

  // --- The end ---

  private teardown(): void {
    markSceneBusy(this.sys.settings.key);
    this.scale.off(Phaser.Scale.Events.RESIZE, this.layout, this);
    magnifyLetters(1);
    this.curtain?.forget();
    this.curtain = undefined;
    this.ready = false;
    this.running = false;
    this.visit += 1;
    this.viewGen += 1;
    this.guard.run('mode.destroy', () => this.mode.destroy?.());
    this.units.each('destroy');
    this.units = new UnitList(this.guard);
    for (const name of frameOrder) delete (this as Partial<Record<UnitName, unknown>>)[name];
    const left = destroySceneArmatures(this);
    if (left > 0) console.warn(`[defend] swept ${left} bodies the teardown left behind`);
  }
}
