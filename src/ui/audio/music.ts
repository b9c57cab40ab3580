// One piece of music at a time; a new one fades in while the old one leaves.
import type { Scene, Sound } from 'phaser';
import { TRACK_VOLUMES, type Track } from './rules.ts';
import { onVolume, volume } from './volume.ts';

const roadPieces = ['pve_1', 'pve_2', 'pve_3'] as const;

const fadeMs = 900;
const stepMs = 30;

type Music = Sound.WebAudioSound | Sound.HTML5AudioSound | Sound.NoAudioSound;

interface Playing {
  readonly sound: Music;
  readonly track: Track;
  /** Its volume, kept here: the sound itself tells what was heard last, which at its start is anything. */
  level: number;
  stopFade(): void;
}

let playing: Playing | undefined;
let roadTurn = 0;
/** Forgets a piece that has been asked for and has not arrived. */
let stopWaiting = (): void => {};

export const currentMusic = (): Track | undefined => playing?.track;

const loudness = (track: Track): number => TRACK_VOLUMES[track] * volume('music');

export function playMusic(scene: Scene, track: Track): void {
  stopWaiting();
  if (playing?.track === track && playing.sound.isPlaying) return;
  const piece = track === 'pve' ? roadPieces[roadTurn++ % roadPieces.length] : track;
  const key = `music_${piece}`;
  const { sound, cache } = scene;
  if (cache.audio.exists(key)) {
    begin(sound, key, track);
    return;
  }
  const arrive = (_cache: unknown, added: string): void => {
    if (added !== key) return;
    stopWaiting();
    begin(sound, key, track);
  };
  stopWaiting = () => cache.audio.events.off('add', arrive);
  cache.audio.events.on('add', arrive);
}

function begin(manager: Scene['sound'], key: string, track: Track): void {
  if (playing) {
    const { sound } = playing;
    fade(playing, 0, () => sound.destroy());
  }
  const sound = manager.add(key, { loop: true, volume: 0 }) as Music;
  try {
    sound.play();
  } catch {
    // The next piece may have more luck.
  }
  playing = { sound, track, level: 0, stopFade: () => {} };
  fade(playing, loudness(track));
}

onVolume((channel) => {
  if (channel !== 'music' || !playing) return;
  playing.stopFade();
  playing.level = loudness(playing.track);
  playing.sound.setVolume(playing.level);
});

/** On a clock of its own: the scene that asked for it may be gone before it ends. */
function fade(music: Playing, to: number, done?: () => void): void {
  music.stopFade();
  const from = music.level;
  const start = performance.now();
  const timer = setInterval(() => {
    const share = Math.min(1, (performance.now() - start) / fadeMs);
    music.level = from + (to - from) * share;
    music.sound.setVolume(music.level);
    if (share < 1) return;
    clearInterval(timer);
    done?.();
  }, stepMs);
  music.stopFade = () => clearInterval(timer);
}
