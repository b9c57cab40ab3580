// Recorded sounds: what creatures do, and what they say to being moved about.
import type { Sound } from 'phaser';
import { classes } from '../../td/content/creature.ts';
import { contextOf, entryOf, managerAwake, pageHidden, soundFlood, soundManager } from './output.ts';
import { playBuffer } from './player.ts';
import { VOLUMES, sampleRate, voiceRate } from './rules.ts';
import { sfx } from './sfx.ts';
import { fxVolume } from './volume.ts';

export const SOUND_CLASSES: readonly string[] = classes;

export type AttackGesture = 'bite' | 'cast' | 'gore' | 'slash' | 'smash';

/** Whether that is settled. If not, the recording is missing and the caller may play something else. */
export function playSample(name: string, volume: number = VOLUMES.sample): boolean {
  if (pageHidden()) return true;
  const manager = soundManager();
  const key = `fx_${name}`;
  if (!manager?.game.cache.audio.exists(key)) return false;
  if (!managerAwake(manager) || fxVolume() === 0 || soundFlood()) return true;
  try {
    return start(manager, key, volume * fxVolume(), sampleRate(name, Math.random()));
  } catch {
    return false;
  }
}

/** Phaser would make a whole mixing desk for each recording, so it plays them only where there is no other way. */
function start(manager: Sound.BaseSoundManager, key: string, volume: number, rate = 1): boolean {
  const context = contextOf(manager);
  if (!context) return manager.play(key, { volume, rate });
  playBuffer(manager.game.cache.audio.get(key) as AudioBuffer, entryOf(context), volume, rate);
  return true;
}

function soundClass(cls: string): string {
  const name = cls.toLowerCase();
  return SOUND_CLASSES.includes(name) ? name : 'beast';
}

export function attackSound(cls: string, gesture: AttackGesture): void {
  if (!playSample(`${soundClass(cls)}_${gesture}_attack`, VOLUMES.attack)) sfx.hit();
}

export function castHitSound(cls: string): void {
  if (!playSample(`${soundClass(cls)}_cast_hit`, VOLUMES.castHit)) sfx.hit();
}

export function placeSound(name: string): void {
  if (!playSample(name, VOLUMES.place)) sfx.place();
}

// Voices

export const VOICE_LINES = {
  place: ['place-1', 'place-2'],
  move: ['move-1'],
  sell: ['sell-1'],
  level: ['place-1', 'place-2'],
} as const satisfies Record<string, readonly string[]>;

export type VoiceAction = keyof typeof VOICE_LINES;

let lastLine: string | undefined;

/** A creature remarks on what is done to it, never twice in the same words if it knows others. */
export function sayVoice(action: VoiceAction, volume: number = VOLUMES.voice): void {
  if (pageHidden() || fxVolume() === 0) return;
  const known: readonly string[] = VOICE_LINES[action];
  const lines = known.length > 1 ? known.filter((line) => line !== lastLine) : known;
  const line = lines[Math.floor(Math.random() * lines.length)];
  const manager = soundManager();
  const key = `voice_${line}`;
  if (line === undefined || !manager?.game.cache.audio.exists(key)) return;
  if (!managerAwake(manager) || soundFlood()) return;
  lastLine = line;
  const rate = voiceRate(Math.random());
  try {
    start(manager, key, volume * fxVolume(), rate);
  } catch {
    // It keeps its opinion to itself.
  }
}
