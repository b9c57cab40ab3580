// What the results of a road and of a duel share: the title, the stage, and the wait for the server.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { isNetworkError, serverErrorText } from '../../net/calls/failures.ts';
import { isFinalRefusal } from '../../net/outbox/finished-run.ts';
import { pause } from '../../net/waiting.ts';
import { buttonsOf, drawNews } from '../../render/noticed.ts';
import { sfx } from '../../ui/audio.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { legible, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import { makeBanner, messageCard, type Tone } from './stage.ts';

const leastWaitMs = 900;
/** The room for a line near the foot, where figures stand to the left and right. */
const betweenFigures = 820;

export interface Question<Answer> {
  /** Said while the server is asked, and when it has not answered. */
  waiting: string;
  comfort: string;
  call(): Promise<Answer | undefined>;
  show(answer: Answer): void;
}

const pages = new WeakMap<Scene, ResultsPage>();

/** Whether the scene shows results that the server has still to settle. */
export const isAsking = (scene: Scene): boolean => pages.get(scene)?.asking ?? false;

export class ResultsPage {
  readonly scene: Scene;
  /** Everything that changes with the result. */
  readonly stage: GameObjects.Container;
  asking = false;
  private banner: GameObjects.Container | undefined;

  constructor(readonly screen: MenuScreen) {
    this.scene = screen.scene;
    this.stage = this.scene.add.container();
    screen.root.add(this.stage);
    pages.set(this.scene, this);
  }

  setTitle(text: string, tone: Tone = 'road'): void {
    this.banner?.destroy();
    this.banner = makeBanner(this.scene, text, tone);
    this.screen.root.add(this.banner);
  }

  clearStage(): void {
    this.stage.removeAll(true);
  }

  addLine(y: number, text: string, size = 17): GameObjects.Text {
    const style = {
      ...textStyle(legible(size, 'sentence'), '#fff4dc', '700'),
      stroke: COLORS.ink,
      strokeThickness: 4,
      align: 'center',
      wordWrap: { width: betweenFigures },
    };
    const line = this.scene.add.text(FRAME.w / 2, y, text, style).setOrigin(0.5);
    this.stage.add(line);
    return line;
  }

  /** Asks until there is an answer; what comes after the screen has closed is dropped. */
  async ask<Answer>(question: Question<Answer>): Promise<void> {
    if (this.asking) return;
    this.asking = true;
    this.showWaiting(question.waiting);
    const shortest = pause(leastWaitMs);
    let failure: unknown;
    const answer = await question.call().catch((error: unknown) => {
      failure = error;
    });
    await this.screen.whileHere(shortest);
    this.asking = false;
    drawNews(buttonsOf(this.stage), () => {
      if (answer == null) this.showFailure(question, failure);
      else question.show(answer);
    });
  }

  private showWaiting(line: string): void {
    const { scene } = this;
    this.clearStage();
    const card = messageCard(scene, 240, 14, translate('Processing results...'), [line]);
    this.stage.add(card.add(spinner(scene, 0, -48, 24, COLORS.purple)));
  }

  private showFailure<Answer>(question: Question<Answer>, failure: unknown): void {
    const { scene } = this;
    sfx.nope();
    this.clearStage();
    const answered = failure !== undefined && !isNetworkError(failure);
    const heading = answered
      ? translate('The server would not count it')
      : translate('The server did not answer');
    const why = answered ? serverErrorText(failure) : translate('It is usually back in a moment.');
    const isFinal = isFinalRefusal(failure);
    const next = isFinal ? translate('So it does not count.') : question.comfort;
    const card = messageCard(scene, 260, -82, heading, [why, next]);
    this.stage.add(card);
    if (isFinal) return;
    const again = (): void => {
      sfx.tick();
      void this.ask(question);
    };
    card.add(makeButton(scene, 0, 66, 200, 48, translate('Ask again'), again, { color: COLORS.blue }));
  }
}
