// How far a new commander has been shown around. The step and what the player came with are kept on the device; the
// server knows only whether the lesson is over.
import { isRecord, readJson, readText, remove, writeJson, writeText } from '../../net/device/storage.ts';

export const TUTORIAL_STEPS = ['square', 'mint', 'watch', 'fight', 'done'] as const;
export type TutorialStep = (typeof TUTORIAL_STEPS)[number];

const stepKey = 'cd.tutorial';
const cameKey = 'cd.tutorial.came';

// The step

export function tutorialStep(): TutorialStep {
  const stored = readText(stepKey);
  return TUTORIAL_STEPS.find((step) => step === stored) ?? 'square';
}

export const setTutorialStep = (step: TutorialStep): void => void writeText(stepKey, step);

export const isTutorialStep = (step: TutorialStep): boolean => tutorialStep() === step;

export const tutorialActive = (): boolean => !isTutorialStep('done');

/** The door that the lesson wants next. */
export function tutorialErrand(step: TutorialStep = tutorialStep()): 'mint' | 'watch' | undefined {
  if (step === 'done') return undefined;
  return step === 'square' || step === 'mint' ? 'mint' : 'watch';
}

/** The server's word on whether the player has been through it. */
export function syncTutorialDone(done: boolean): void {
  if (done) setTutorialStep('done');
  else if (isTutorialStep('done')) {
    forgetTutorialCame();
    setTutorialStep('square');
  }
}

export function finishTutorialHere(): void {
  setTutorialStep('done');
  forgetTutorialCame();
}

/** Somebody else plays now, and does not join a lesson halfway. Whether theirs is over is for the server to say. */
export function forgetTutorialProgress(): void {
  forgetTutorialCame();
  if (tutorialActive()) setTutorialStep('square');
}

// What the player had before the lesson began

export interface TutorialCame {
  /** A Watch of their own. */
  watch: boolean;
  totems: boolean;
}

/** Only the first word counts: the lesson itself hands out a Watch and totems. */
export function noteTutorialCame({ watch, totems }: TutorialCame): void {
  if (readText(cameKey) === undefined) writeJson(cameKey, { watch, totems });
}

export function tutorialCame(): TutorialCame | undefined {
  const came = readJson(cameKey);
  return isRecord(came) ? { watch: Boolean(came.watch), totems: Boolean(came.totems) } : undefined;
}

export const forgetTutorialCame = (): void => remove(cameKey);

export function cameVeteran(): boolean {
  const came = tutorialCame();
  return Boolean(came && (came.watch || came.totems));
}

/** Whoever brought a Watch along knows enough to skip the rest. */
export function cameWithWatch(): boolean {
  const came = tutorialCame();
  const step = tutorialStep();
  return Boolean(step !== 'done' && came?.watch && (came.totems || step === 'watch' || step === 'fight'));
}

// The name

const defaultNames = [
  /^(Defender|Guardia) [0-9A-F]{5}$/,
  /^0x[0-9a-f]{4}…[0-9a-f]{4}$/i,
  /^0x[0-9a-f]{40}$/i,
];

/** Whether the name was given by the server and not by the player. */
export const isUnnamed = (name: string): boolean => defaultNames.some((form) => form.test(name.trim()));
