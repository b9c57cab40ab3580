// The first page: the village in the morning, a bar that fills while everything is fetched, and somebody running
// along it. Then the way to the scene that the player wants.
import Phaser from 'phaser';
import { hasReturnedSignIn } from '../../account/selka-account/returned.ts';
import { translate } from '../../i18n/translate.ts';
import { appVersion } from '../../net/config.ts';
import { playerStore } from '../../net/player-store.ts';
import { flushReplays } from '../../net/outbox/replay-outbox.ts';
import { rememberSession, storedSession } from '../../net/identity/session.ts';
import { pause } from '../../net/waiting.ts';
import { loadChimera } from '../../ombrel/monsters/chimera-loader.ts';
import { preloadOmbrel, spawnOmbrelFigure } from '../../ombrel/creatures/figures.ts';
import { SPEAKERS } from '../../ombrel/creatures/speakers.ts';
import { assetsOf, manifest } from '../../ui/assets/index.ts';
import { queueAssets, queueShared } from '../../ui/assets/load.ts';
import { VILLAGE_MONSTERS } from '../../ui/assets/packs.ts';
import { bindSoundManager, fullSoundVolume, loadSound } from '../../ui/audio.ts';
import { MOONLIT_ART, wornHouses } from '../../ui/player/cosmetics.ts';
import { coverImage, frameFit } from '../../ui/screen/fit.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { gameFont, rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS, CURSORS } from '../../ui/theme.ts';
import { getCaptain } from '../shared/captain.ts';
import { fetchFilm, playIntroFilm } from './film.ts';
import { askWhyClosed, chooseLaunch, endOfPatience, type ClosedStart, type Launch } from './launch.ts';
import { makeLoadingBar, type LoadingBar } from './loading-bar.ts';
import { awaitPlay, playButtonKey } from './play-button.ts';
import { awaitScenes, fetchBehind, fetchScenes } from './behind.ts';
import { wakeWatch } from './watch.ts';
import { addFireflies, addGatekeepers, addLivingLogo, tagline } from '../shared/storybook.ts';
import { goTo } from '../routes.ts';

type Container = Phaser.GameObjects.Container;

const NIGHT = 0x0b0b12;
/** Longest waits. Whatever is late is not needed for the next step. */
const WAIT_MS = { font: 1500, runner: 4000, sounds: 3000, village: 8000 } as const;
/** Until the page with the button has come to rest. Whoever presses sooner must not wait for figures. */
const REST_MS = 1000;
/** How much of the bar the pictures fill; the sounds fill the rest. */
const PICTURES = 0.35;
const RUNS = ['action/run', 'action/move-forward'];

export class BootScene extends Phaser.Scene {
  private root!: Container;
  private bar!: LoadingBar;
  private words!: Phaser.GameObjects.Text;

  constructor() {
    super('Boot');
  }

  preload(): void {
    this.load.on('loaderror', ({ key }: Phaser.Loader.File) => console.warn('[art] missing', key));
    // The browser counts image elements as part of the page, which is complete without these.
    this.load.imageLoadType = 'XHR';
    // Each of them has a stand-in that is drawn.
    this.load.maxRetries = 0;
    queueAssets(this.load, assetsOf('splash'));
  }

  async create(): Promise<void> {
    const { game } = this;
    void playerStore.boot().then(() => {
      if (playerStore.online) void flushReplays();
    });
    const closed = askWhyClosed();
    const patience = endOfPatience();
    const session = storedSession();
    const launch = chooseLaunch(new URLSearchParams(location.search), {
      known: session !== undefined,
      returning: hasReturnedSignIn(),
    });
    if (launch.scene !== 'Menu') void fetchScenes(game).catch(() => {});
    bindSoundManager(game);
    fullSoundVolume(game);
    // The browser decodes them beside everything else.
    const sounds = assetsOf('sounds').map((sound) => loadSound(this, sound));
    this.input.setDefaultCursor(CURSORS.normal);
    await Promise.race([gameFont(), pause(WAIT_MS.font)]);
    this.buildSplash();
    // The page shows the same village until the canvas does.
    game.events.once('postrender', () => document.body.classList.remove('asleep'));

    await Promise.race([this.addRunner(), pause(WAIT_MS.runner)]);
    if (session) rememberSession(this, session);
    await this.loadPictures(launch);
    await this.loadSounds(sounds);
    void fetchBehind(this);
    // What has come by now counts, however late it was.
    await this.launch(launch, await Promise.race([closed, patience]));
  }

  // --- The page ---

  private buildSplash(): void {
    this.cameras.main.setBackgroundColor(NIGHT);
    const backdrop = hasTexture(this, 'grove_bg') ? this.add.image(0, 0, 'grove_bg') : undefined;
    const veil = this.add.rectangle(0, 0, 8000, 8000, NIGHT, 0.22);
    this.root = this.add.container();
    this.root.add(this.drawShade());
    addFireflies(this, this.root);

    const logo = addLivingLogo(this, 196, 232);
    this.words = this.add
      .text(640, 414, tagline(), {
        ...rimmedStyle(17, '#ffffff', 5),
        align: 'center',
        wordWrap: { width: 760 },
      })
      .setOrigin(0.5, 1);
    const version = this.add
      .text(1266, 710, `v${appVersion}`, {
        ...textStyle(11, '#ffffff'),
        stroke: COLORS.ink,
        strokeThickness: 3,
      })
      .setOrigin(1)
      .setAlpha(0.85);
    this.root.add([logo, this.words, version]);
    this.bar = makeLoadingBar(this, this.root);

    const layout = (): void => {
      const { width, height } = this.scale;
      const { s, ox, oy } = frameFit(width, height);
      this.root.setPosition(ox, oy).setScale(s);
      veil.setPosition(width / 2, height / 2);
      if (backdrop) coverImage(backdrop, width, height);
    };
    layout();
    this.scale.on('resize', layout);
    this.events.once('shutdown', () => this.scale.off('resize', layout));
  }

  /** The page darkens towards its upper and lower edge. */
  private drawShade(): Phaser.GameObjects.Graphics {
    const g = this.add.graphics();
    const [dark, clear] = [0.3, 0];
    g.fillStyle(NIGHT, dark).fillRect(-400, -400, 2080, 400).fillRect(-400, 720, 2080, 400);
    g.fillGradientStyle(NIGHT, NIGHT, NIGHT, NIGHT, dark, dark, clear, clear).fillRect(-400, 0, 2080, 170);
    g.fillGradientStyle(NIGHT, NIGHT, NIGHT, NIGHT, clear, clear, dark, dark).fillRect(-400, 540, 2080, 180);
    return g;
  }

  /** Settles when somebody runs or nobody will. */
  private async addRunner(): Promise<void> {
    try {
      const { obj } = await spawnOmbrelFigure(this, getCaptain(this).source, 0, 0).catch(() =>
        spawnOmbrelFigure(this, SPEAKERS.shaman!.source!, 0, 0),
      );
      if (!this.scene.isActive() || this.bar.left) {
        obj.destroy();
        return;
      }
      const run = RUNS.find((name) => obj.findAnimation(name));
      if (run) obj.setAnimation(0, run, true);
      this.bar.run(obj);
    } catch (error) {
      console.warn('[boot] runner failed', error);
    }
  }

  // --- Fetching ---

  /** The gate and the square bring the rest themselves, while the player looks about. */
  private async loadPictures({ scene }: Launch): Promise<void> {
    await pageLoaded();
    this.load.imageLoadType = 'HTMLImageElement';
    queueAssets(this.load, assetsOf('pictures'));
    queueAssets(
      this.load,
      manifest.filter(({ key, stage }) => key === playButtonKey() && stage !== 'splash'),
    );
    if (scene === 'Home') queueAssets(this.load, assetsOf('square'));
    else if (scene !== 'Menu') queueShared(this);
    if (wornHouses() === 'houses-moonlit') {
      for (const [key, file] of Object.entries(MOONLIT_ART))
        if (!hasTexture(this, key)) this.load.image(key, `/${file}`);
    }
    // Files that fail count as arrived.
    this.load.on('progress', (share: number) => this.bar.draw(PICTURES * share));
    await new Promise((resolve) => this.load.once('complete', resolve).start());
  }

  /** Whatever is late arrives behind the next scene, and has a stand-in until then. */
  private async loadSounds(sounds: readonly Promise<void>[]): Promise<void> {
    this.bar.say(translate('Tuning the Watch...'));
    let arrived = 0;
    let waits = true;
    const fetched = sounds.map(async (sound) => {
      await sound;
      arrived++;
      if (waits) this.bar.draw(PICTURES + (1 - PICTURES) * (arrived / sounds.length));
    });
    await Promise.race([Promise.all(fetched), pause(WAIT_MS.sounds)]);
    waits = false;
    this.bar.draw(1);
  }

  // --- Onwards ---

  private async launch(launch: Launch, closed: ClosedStart | undefined): Promise<void> {
    const village = launch.scene === 'Home' ? this.warmVillage() : undefined;
    if (closed || launch.scene !== 'Menu') await awaitScenes(this.game, this.bar.say);
    if (closed) return goTo(this, 'Closed', closed);
    if (village) {
      this.bar.say(translate('Gathering the village...'));
      await Promise.race([village, pause(WAIT_MS.village)]);
    }
    await this.open(launch);
  }

  private async open({ scene, data, plain, film: hasFilm }: Launch): Promise<void> {
    const film = hasFilm ? fetchFilm() : undefined;
    if (plain) {
      this.bar.leave();
      this.tweens.add({ targets: this.words, alpha: 0, duration: 320, ease: 'Sine.easeIn' });
      void this.wakeVillage();
      await awaitPlay(this, this.root);
    }
    const dismiss = film && (await playIntroFilm(film));
    goTo(this, scene, data);
    dismiss?.();
  }

  /** While the player looks about: first those who can be seen, then the Watch. */
  private async wakeVillage(): Promise<void> {
    await pause(REST_MS);
    if (this.scene.isActive()) addGatekeepers(this, this.root);
    await wakeWatch(this);
  }

  /** Fetches whom the player meets first. Never fails. */
  private async warmVillage(): Promise<void> {
    const shaman = SPEAKERS.shaman?.source;
    await Promise.allSettled([
      ...VILLAGE_MONSTERS.map((name) => loadChimera(this, name)),
      preloadOmbrel(this, getCaptain(this).source),
      ...(shaman ? [preloadOmbrel(this, shaman)] : []),
    ]);
  }
}

const pageLoaded = (): Promise<void> =>
  new Promise((resolve) => {
    if (document.readyState === 'complete') resolve();
    else window.addEventListener('load', () => resolve(), { once: true });
  });
