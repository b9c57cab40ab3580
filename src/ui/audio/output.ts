// Where all sound goes: one audio context, one gentle limiter, and the rules for when a sound may start at all.
import type { Game, Sound } from 'phaser';
import { fxVolume } from './volume.ts';

/** Sounds that may start within one window; the rest would only be noise. */
const FLOOD = { windowMs: 100, most: 4 } as const;

/**
 * Catches the peaks of a busy fight. Browsers make up for what a compressor takes away, also where it takes nothing;
 * `trim` undoes that, so that a quiet sound passes as it is.
 */
const LIMITER = { threshold: -14, knee: 12, ratio: 10, attack: 0.004, release: 0.16, trim: 0.5 } as const;

type Manager = Sound.BaseSoundManager;

let manager: Manager | undefined;
let own: AudioContext | undefined;
const buses = new WeakMap<BaseAudioContext, AudioNode>();

/** The framework's sound manager, once the first scene has handed it over. */
export const soundManager = (): Manager | undefined => manager;

const isWebAudio = (sound: Manager): sound is Sound.WebAudioSoundManager => 'masterVolumeNode' in sound;

/** Takes over the framework's sound: it plays on while the window is not in focus and rests while the page is hidden. */
export function bindSoundManager(game: Game): void {
  manager = game.sound;
  manager.pauseOnBlur = false;
  if (isWebAudio(manager) && manager.context) {
    manager.masterVolumeNode.disconnect();
    manager.masterVolumeNode.connect(outputOf(manager.context));
  }
  document.addEventListener('visibilitychange', restWhileHidden);
}

export function fullSoundVolume(game: Game): void {
  game.sound.volume = 1;
}

const currentContext = (): AudioContext | undefined =>
  manager && isWebAudio(manager) ? (manager.context ?? undefined) : own;

function restWhileHidden(): void {
  const context = currentContext();
  if (!context || context.state === 'closed') return;
  void (document.hidden ? context.suspend() : context.resume()).catch(() => {});
}

export const pageHidden = (): boolean => typeof document !== 'undefined' && document.hidden;

/** The context for drawn sounds, woken when it sleeps. Nothing where the browser has none. */
export function audioContext(): AudioContext | undefined {
  try {
    const context = currentContext() ?? (own = new AudioContext());
    // A page that nobody has touched yet may not sound; it stays asleep then.
    if (context.state === 'suspended') void context.resume().catch(() => {});
    return context;
  } catch {
    return undefined;
  }
}

/** The limiter of a context; everything audible is connected to it. */
export function outputOf(context: BaseAudioContext): AudioNode {
  const known = buses.get(context);
  if (known) return known;
  const limiter = context.createDynamicsCompressor();
  for (const name of ['threshold', 'knee', 'ratio', 'attack', 'release'] as const)
    limiter[name].value = LIMITER[name];
  const trim = context.createGain();
  trim.gain.value = LIMITER.trim;
  limiter.connect(trim).connect(context.destination);
  buses.set(context, limiter);
  return limiter;
}

// Who may sound

let windowFrom = Number.NEGATIVE_INFINITY;
let started = 0;

/** Asked once for every sound that would start now; true when it is one too many. */
export function soundFlood(): boolean {
  const now = Date.now();
  if (now - windowFrom > FLOOD.windowMs) {
    windowFrom = now;
    started = 0;
  }
  return ++started > FLOOD.most;
}

/** The context, if a drawn sound may start on it now. */
export function readyContext(): AudioContext | undefined {
  if (pageHidden() || fxVolume() === 0) return undefined;
  const context = audioContext();
  return context?.state === 'running' && !soundFlood() ? context : undefined;
}

/** Whether the framework's manager can sound now; without a context of its own it always can. */
export function managerAwake(sound: Manager): boolean {
  return !isWebAudio(sound) || !sound.context || sound.context.state === 'running';
}
