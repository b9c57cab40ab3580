// Where all sound goes: one audio context, one gentle limiter, and the rules for when a sound may start at all.
import type { Game, Sound, Types } from 'phaser';
import { decodeEverywhere } from './decode.ts';
import { CROWD_PACE, crowdLevel, floodGate, mixGain, roomNews, softLimit } from './rules.ts';
import { fxVolume } from './volume.ts';

/** The limiter's curve covers this much to each side; what is louder still is cut there. */
const reach = 2;
/** What a curve is read from goes from -1 to 1, so all that comes in is made smaller by its reach. */
const entryGain = mixGain / reach;

type Manager = Sound.BaseSoundManager;

let manager: Manager | undefined;
let own: AudioContext | undefined;
const buses = new WeakMap<BaseAudioContext, GainNode>();

/** Phaser's sound manager, once the first scene has handed it over. */
export const soundManager = (): Manager | undefined => manager;

export const isWebAudio = (sound: Manager): sound is Sound.WebAudioSoundManager =>
  'masterVolumeNode' in sound;

/** What Phaser's sound is to go through. It would not start on a computer without any, but nobody needs to hear to play. */
export function openOutput(): Types.Core.AudioConfig {
  try {
    const context = new AudioContext();
    outputOf(context);
    wakeOnlyWhenSeen(context);
    return { context };
  } catch (error) {
    console.warn('[sound] none here:', error);
    return { noAudio: true };
  }
}

/** Takes over Phaser's sound: it plays on while the window is not in focus and rests while the page is hidden. */
export function bindSoundManager(game: Game): void {
  manager = game.sound;
  manager.pauseOnBlur = false;
  if (isWebAudio(manager) && manager.context) {
    decodeEverywhere(manager.context);
    // Phaser would not even fetch what the browser says that it cannot play.
    game.device.audio.ogg = true;
    manager.masterVolumeNode.disconnect();
    manager.masterVolumeNode.connect(outputOf(manager.context));
  }
  document.addEventListener('visibilitychange', restWhileHidden);
}

export function fullSoundVolume(game: Game): void {
  game.sound.volume = 1;
}

const currentContext = (): AudioContext | undefined =>
  manager && isWebAudio(manager) ? contextOf(manager) : own;

/** Phaser wakes it in every frame, and again a moment after the page has come back: by then it may be hidden once more. */
function wakeOnlyWhenSeen(context: AudioContext): void {
  const wake = context.resume.bind(context);
  context.resume = async () => {
    if (!pageHidden()) await wake().catch(() => {});
  };
}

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
export function outputOf(context: BaseAudioContext): GainNode {
  const known = buses.get(context);
  if (known) return known;
  const bus = context.createGain();
  bus.gain.value = entryGain;
  const limiter = context.createWaveShaper();
  limiter.curve = Float32Array.from({ length: 4097 }, (_, at) => softLimit((at / 2048 - 1) * reach));
  bus.connect(limiter).connect(context.destination);
  buses.set(context, bus);
  return bus;
}

/** Where effects go in: with Phaser's own sounds, so that its volume and its mute hold for all. */
export const entryOf = (context: BaseAudioContext): AudioNode =>
  manager && isWebAudio(manager) && manager.context === context ? manager.destination : outputOf(context);

// Who may sound

const flood = floodGate();
const crowd = crowdLevel();
const isNews = roomNews();

/** Asked once for every sound that would start now; true when it is one too many. */
export function soundFlood(): boolean {
  const now = performance.now();
  if (flood(now)) return true;
  makeRoom(now / 1000);
  return false;
}

/** The more sounds there are, the further the whole steps back; when they stop it comes forward again. */
function makeRoom(seconds: number): void {
  const level = crowd(seconds);
  const context = currentContext();
  const gain = context && buses.get(context)?.gain;
  if (!gain || !isNews(seconds, level)) return;
  const now = context.currentTime;
  gain.cancelScheduledValues(now);
  gain.setTargetAtTime(level * entryGain, now, CROWD_PACE.slide);
  gain.setTargetAtTime(entryGain, now + CROWD_PACE.hold, CROWD_PACE.slide);
}

/** The context, if a drawn sound may start on it now. */
export function readyContext(): AudioContext | undefined {
  if (pageHidden() || fxVolume() === 0) return undefined;
  const context = audioContext();
  return context?.state === 'running' && !soundFlood() ? context : undefined;
}

/** The context that Phaser's manager sounds on, if it has one. */
export const contextOf = (sound: Manager): AudioContext | undefined =>
  isWebAudio(sound) ? (sound.context ?? undefined) : undefined;

/** Whether Phaser's manager can sound now; without a context of its own it always can. */
export const managerAwake = (sound: Manager): boolean => (contextOf(sound)?.state ?? 'running') === 'running';
