// After a fight: what it came to, as soon as the server has counted it.
import type Phaser from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import type { RunSettlement } from '../../net/types.ts';
import { sfx } from '../../ui/audio.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { landingScene } from '../closed/landing.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import { battleServices } from '../battle/services.ts';
import { addVillager } from '../shared/storybook.ts';
import { deedsStrip } from './deeds-strip.ts';
import { emptyDais } from './empty-dais.ts';
import { dealCards, gainCards } from './gain-cards.ts';
import { isNewBest, timeOnRoad } from './settlement.ts';
import { makeBanner, messageCard, pill, rays, stamp, waveMedallion, type Tone } from './stage.ts';
import { goTo } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';

type Container = Phaser.GameObjects.Container;

const leastWaitMs = 900;
/** Keys that were meant for the fight are over by then. */
const keysAfterMs = 700;
const cards = { top: 322, startMs: 900 } as const;

export class ResultsScene extends ScreenScene<'Results'> {
  private screen!: MenuScreen;
  /** Everything that changes with the result. */
  private stage!: Container;
  private banner: Container | undefined;
  private asking = false;

  constructor() {
    super('Results');
  }

  create(): void {
    this.asking = false;
    this.banner = undefined;
    this.screen = this.openScreen({ veil: 0, back: null });
    this.dimBackdrop();
    this.stage = this.add.container(0, 0);
    const watchers = this.add.container();
    void addVillager(this, watchers, 'brisket', { x: 150, y: 650, facing: 1 });
    void addVillager(this, watchers, 'puddle', { x: 1130, y: 650, facing: -1 });
    this.screen.root.add([watchers, this.stage, ...this.addButtons()]);

    const { left, kind, online, settle, local } = this.start;
    this.setTitle(
      left
        ? translate('THE WATCH CAME HOME')
        : kind === 'stop'
          ? translate('THE STOP IS LOST')
          : translate('THE CRYSTAL IS GONE'),
    );
    this.screen.ready();
    if (!online) {
      this.showRoad(
        undefined,
        translate('No connection: this road was not recorded, and it earned nothing.'),
      );
      return;
    }
    const { wave, kills, gained, dust } = local;
    void this.ask(
      () => battleServices.settleRun(settle, { wave, kills, gained, dust }),
      (settlement) => this.showRoad(settlement),
    );
  }

  // --- The server ---

  /** Asks until there is an answer; what comes after the scene has closed is dropped. */
  private async ask<Answer>(call: () => Promise<Answer>, show: (answer: Answer) => void): Promise<void> {
    if (this.asking) return;
    this.asking = true;
    const { screen } = this;
    this.showWaiting();
    const shortest = new Promise((resolve) => setTimeout(resolve, leastWaitMs));
    let answer: Answer | undefined;
    let why = translate('The server did not answer.');
    try {
      answer = await call();
    } catch (error) {
      if (error instanceof Error && error.message !== '') why = translate(error.message);
    }
    await screen.whileHere(shortest);
    this.asking = false;
    if (answer === undefined || answer === null) this.showFailure(why, () => void this.ask(call, show));
    else show(answer);
  }

  private showWaiting(): void {
    this.clearStage();
    const card = messageCard(this, 240, 14, translate('Processing results...'), [
      translate('Mossbeard is telling the Village Council what happened on the road.'),
    ]);
    card.add(spinner(this, 0, -48, 24, COLORS.purple));
    this.stage.add(card);
  }

  private showFailure(why: string, retry: () => void): void {
    sfx.nope();
    this.clearStage();
    const card = messageCard(this, 260, -82, translate('The server did not answer'), [
      why,
      translate('Nothing is lost yet: the road is kept until it has been counted.'),
    ]);
    const again = (): void => {
      sfx.tick();
      retry();
    };
    card.add(makeButton(this, 0, 66, 200, 48, translate('Ask again'), again, { color: COLORS.blue }));
    this.stage.add(card);
  }

  // --- A road run ---

  private showRoad(settlement: RunSettlement | undefined, note?: string): void {
    this.clearStage();
    const { local } = this.start;
    const wave = settlement?.wave ?? local.wave;
    const kills = settlement?.kills ?? local.kills;
    const best = isNewBest(settlement, local);
    const middle = FRAME.w / 2;
    if (best) {
      this.setTitle(translate('A NEW BEST'), 'win');
      this.stage.add(rays(this, middle, 188));
    }
    const medallion = waveMedallion(this, translate('WAVE'), wave, () => {
      if (!best) return;
      this.stage.add(stamp(this, middle + 140, medallion.y - 10, translate('NEW BEST')));
      sfx.win();
    });
    this.stage.add(medallion.c);
    if (settlement) this.addLine(280, bestLine(settlement.bestBefore, best));

    const felled = pill(this, 0, 0, translate('{n} felled', { n: localizeNumber(kills) }));
    const onRoad = pill(
      this,
      0,
      0,
      translate('{t} on the road', { t: timeOnRoad(settlement?.ticks ?? local.ticks) }),
    );
    felled.setPosition(middle - 110 - felled.width / 2, 188);
    onRoad.setPosition(middle + 110 + onRoad.width / 2, best ? 228 : 188);
    this.stage.add([felled, onRoad]);

    const dealt = dealCards(this, this.stage, gainCards(local, settlement), cards.top, cards.startMs);
    const earned = settlement?.earned ?? [];
    if (earned.length > 0) {
      this.later(dealt.doneMs + 200, () => deedsStrip(this, this.stage, earned, dealt.bottom + 20));
    }
    const foot =
      note ??
      (settlement?.verified === false
        ? translate("Counted from the server's own replay of your road.")
        : undefined);
    // Deeds take the room above the buttons.
    if (foot !== undefined) this.addLine(earned.length > 0 ? 705 : 596, foot, earned.length > 0 ? 13 : 17);
  }

  private addLine(y: number, text: string, size = 17): void {
    const style = { ...textStyle(size, '#fff4dc', '700'), stroke: COLORS.ink, strokeThickness: 4 };
    this.stage.add(this.add.text(FRAME.w / 2, y, text, style).setOrigin(0.5));
  }

  // --- The scene ---

  /** The veil lies over the patches that hide a lost crystal, too. */
  private dimBackdrop(): void {
    const { backdrop, root, onLayout } = this.screen;
    backdrop?.setTint(0x8890b0);
    if (backdrop && !this.start.left) onLayout(emptyDais(this, backdrop));
    const veil = this.add.rectangle(0, 0, 1, 1, 0x11131c, 0.55).setOrigin(0);
    onLayout(() => veil.setSize(this.scale.width, this.scale.height));
    this.children.bringToTop(root);
  }

  private addButtons(): Container[] {
    const again = (): void => {
      sfx.select();
      goTo(this, this.start.again);
    };
    const home = (): void => {
      sfx.tick();
      goTo(this, landingScene());
    };
    const [left, right, y] = [FRAME.w / 2 - 135, FRAME.w / 2 + 135, 660];
    const [w, h] = [250, 60];
    const { keys } = this.screen;
    keys.enter = again;
    keys.on = false;
    this.later(keysAfterMs, () => {
      keys.on = true;
    });
    return [
      makeButton(this, left, y, w, h, translate('Try again'), again, { color: COLORS.green }),
      makeButton(this, right, y, w, h, translate('Home'), home, { color: COLORS.slate }),
    ];
  }

  private setTitle(text: string, tone: Tone = 'road'): void {
    this.banner?.destroy();
    this.banner = makeBanner(this, text, tone);
    this.screen.root.add(this.banner);
  }

  private clearStage(): void {
    this.stage.removeAll(true);
  }

  private later(ms: number, then: () => void): void {
    this.time.delayedCall(ms, then);
  }
}

function bestLine(before: number | null | undefined, best: boolean): string {
  if (before == null) return translate('your first hold here');
  return best ? translate('your best was {n}', { n: before }) : translate('your best: {n}', { n: before });
}
