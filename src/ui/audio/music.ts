// One piece of music at a time; a new one fades in while the old one leaves.
import type { Scene, Sound } from 'phaser';
import { TRACK_VOLUMES, type Track } from './rules.ts';
import { onVolume, volume } from './volume.ts';

export const MUSIC_TRACKS = ['home', 'pve_1', 'pve_2', 'pve_3', 'boss'] as const;
const roadPieces = ['pve_1', 'pve_2', 'pve_3'] as const;

const FADE_MS = 900;
const STEP_MS = 30;

type Music = Sound.WebAudioSound | Sound.HTML5AudioSound | Sound.NoAudioSound;

let playing: { sound: Music; track: Track; stopFade(): void } | undefined;
let roadTurn = 0;

export const currentMusic = (): Track | undefined => playing?.track;

const loudness = (track: Track): number => TRACK_VOLUMES[track] * volume('music');

export function playMusic(scene: Scene, track: Track): void {
  if (playing?.track === track && playing.sound.isPlaying) return;
  const piece = track === 'pve' ? roadPieces[roadTurn++ % roadPieces.length] : track;
  const key = `music_${piece}`;
  if (!scene.cache.audio.exists(key)) return;

  if (playing) {
    const { sound, stopFade } = playing;
    stopFade();
    fade(sound, 0, () => sound.destroy());
  }
  const sound = scene.sound.add(key, { loop: true, volume: 0 }) as Music;
  try {
    sound.play();
  } catch {
    // The next piece may have more luck.
  }
  playing = { sound, track, stopFade: fade(sound, loudness(track)) };
}

onVolume((channel) => {
  if (channel !== 'music' || !playing) return;
  playing.stopFade();
  playing.sound.setVolume(loudness(playing.track));
});

/** On a clock of its own: the scene that asked for it may be gone before it ends. */
function fade(sound: Music, to: number, done?: () => void): () => void {
  const from = sound.volume;
  const start = performance.now();
  const timer = setInterval(() => {
    const share = Math.min(1, (performance.now() - start) / FADE_MS);
    sound.setVolume(from + (to - from) * share);
    if (share < 1) return;
    clearInterval(timer);
    done?.();
  }, STEP_MS);
  return () => clearInterval(timer);
}
