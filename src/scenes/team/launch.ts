// The way out to the fight: what is asked before the Watch goes, and its going.
import { translate } from '../../i18n/translate.ts';
import { setWatchGround, totemShortfall, type TeamGround } from '../../net/team/teams.ts';
import { sfx } from '../../ui/audio.ts';
import { Pen } from '../../ui/drawing/pen.ts';
import { COACH_COUNTING, COACH_EMPTY, COACH_LAUNCH, COACH_ROLL_CALL } from '../../ui/lessons/coach-lines.ts';
import { setTutorialStep } from '../../ui/lessons/tutorial.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { goTo, type GroundKey } from '../routes.ts';
import { showTotemsPrompt } from '../shared/totems-prompt.ts';
import type { Builder } from './builder.ts';
import { roadButton, roadLabel } from './layout.ts';
import { errandDone, inLesson } from './lesson.ts';
import { watchTrouble, type WatchTrouble } from './model.ts';

/**
 * The scene in which each ground is fought over.
 */
const groundScenes: Readonly<Record<TeamGround, GroundKey>> = { clearing: 'Grove', coliseum: 'Coliseum' };

/** Time for a last word. */
const partingMs = { road: 1400, lesson: 700 } as const;

/** Answers how to bring it up to date. */
export function addRoadButton(builder: Builder): () => void {
  // The button is made without a label. The function handed back fills it in, and has to be called
  // again whenever the ground changes.
  const { x, y, w, h } = roadButton;
  const button = makeButton(builder.scene, x, y, w, h, '', () => void launch(builder), {
    size: 22,
    sub: translate('take this Watch to the crystal'),
  });
  builder.screen.root.add(button);
  return () => button.setLabel(roadLabel(builder.lineup.ground));
}

/**
 * Asks its questions twice: at once, for a quick answer, and again after `settled`, because the
 * Watch may have changed meanwhile. Each refusal returns before anything is saved or left.
 */
export async function launch(builder: Builder): Promise<void> {
  const { lineup, coach } = builder;
  if (builder.launching) return;
  // A drag still held is ended without a drop, so it cannot change the Watch during the wait.
  builder.drag.cancel();
  // While the Watch is being restored its cards are not counted yet, so neither the lesson nor the
  // check for an empty Watch may judge them here.
  if (lineup.restoring) coach.talk(COACH_ROLL_CALL);
  else if (inLesson() && !errandDone(builder)) return coach.scold(lineup.watch.cards.length);
  else if (lineup.watch.cards.length === 0) return coach.refuse(COACH_EMPTY);
  else if (builder.loading) coach.talk(COACH_COUNTING);
  if (lineup.restoring || builder.loading) sfx.tick();
  // Blocks a second press and the ground tabs during the wait. It is cleared afterwards so that a
  // refusal leaves the builder usable.
  builder.launching = true;
  await builder.screen.whileHere(builder.settled());
  builder.launching = false;

  // In the lesson neither the question about the Watch nor the one about totems is asked; a full
  // errand goes straight to the lesson's fight.
  if (inLesson()) {
    if (!errandDone(builder)) return coach.scold(lineup.watch.cards.length);
    setTutorialStep('fight');
    return setOut(builder, 'Lesson', partingMs.lesson);
  }
  if (lineup.watch.cards.length === 0) return coach.refuse(COACH_EMPTY);
  const trouble = watchTrouble(lineup.watch, builder.pool.entries.length);
  if (trouble) showWatchAsk(builder, trouble, () => askAboutStones(builder));
  else askAboutStones(builder);
}

/**
 * With a fatal trouble there is only the way back, in the middle. Otherwise two buttons of 226
 * stand 248 apart, which leaves 22 between them.
 */
function showWatchAsk({ scene }: Builder, { line, fatal }: WatchTrouble, go: () => void): void {
  sfx.nope();
  const title = fatal ? translate('NOBODY IS LEADING') : translate('A WATCH SHORT');
  const dialog = openDialog(scene, { w: 560, h: 240, y: 340, title });
  const pen = new Pen(dialog.body);
  pen.text(0, -12, line, 17, { color: COLORS.inkSoft, wrap: 490 }).setOrigin(0.5);
  const button = (x: number, label: string, color: number, then: () => void): void => {
    // The dialog closes before the next step, which may open the prompt about totems.
    const press = (): void => {
      dialog.close();
      then();
    };
    pen.add(makeButton(scene, x, 68, 226, 50, label, press, { color, size: 18 }));
  };
  button(fatal ? 0 : -124, translate('Back to the Watch'), COLORS.green, () => sfx.tick());
  if (!fatal) button(124, translate('Go as we are'), COLORS.slate, go);
}

function askAboutStones(builder: Builder): void {
  const { scene, lineup } = builder;
  const shortfall = totemShortfall(scene, lineup.ground, lineup.plots);
  // Nothing is short, so there is nothing to ask.
  if (!shortfall) return goToGround(builder);
  // Held while the prompt is open, so the road button does nothing. Choosing the fix releases it,
  // and going on leaves it set.
  builder.launching = true;
  showTotemsPrompt(scene, shortfall, {
    go: () => goToGround(builder),
    fix: () => {
      builder.launching = false;
      sfx.select();
      if (shortfall.fix === 'forge') goTo(scene, 'Mint');
      else builder.showTab('totems');
    },
  });
}

/**
 * The chosen ground is stored before the fight's scene starts.
 */
function goToGround(builder: Builder): void {
  const { ground } = builder.lineup;
  setWatchGround(ground);
  builder.coach.talk(COACH_LAUNCH);
  setOut(builder, groundScenes[ground], partingMs.road);
}

/** By the scene's clock, which stops for whoever leaves for the village meanwhile. */
function setOut(builder: Builder, to: GroundKey, afterMs: number): void {
  const { scene } = builder;
  // Needed here too, since the lesson arrives with the flag cleared. Nothing in this function
  // clears it again, so further presses are ignored until the scene changes.
  builder.launching = true;
  builder.lineup.save();
  sfx.select();
  scene.time.delayedCall(afterMs, () => goTo(scene, to));
}
