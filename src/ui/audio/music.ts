// One piece of music at a time; a new one fades in while the old one leaves. All are fetched ahead, but each is decoded only
// when it is asked for: that holds the page up for a moment and takes up to fifty megabytes.
import type { Scene, Sound } from 'phaser';
import { assetFolder, keepAsset } from '../../files/asset-files.ts';
import type { Asset } from '../assets/types.ts';
import { decodeFile } from './load.ts';
import { isWebAudio } from './output.ts';
import { TRACK_VOLUMES, type Track } from './rules.ts';
import { onVolume, volume } from './volume.ts';

const roadPieces = ['pve_1', 'pve_2', 'pve_3'] as const;

const fadeMs = 900;
const stepMs = 30;

/** A piece whose file has been fetched. */
interface Piece {
  readonly key: string;
  readonly file: string;
  readonly manager: Sound.WebAudioSoundManager;
  /** While it is being decoded: whoever goes back and forth quickly asks for it again. */
  tune?: Promise<AudioBuffer | undefined>;
}

interface Playing {
  readonly sound: Sound.WebAudioSound;
  readonly track: Track;
  /** Its volume, kept here: the sound itself tells what was heard last, which at its start is anything. */
  level: number;
  stopFade(): void;
}

const pieces = new Map<string, Piece>();
let playing: Playing | undefined;
/** Asked for last and not heard yet: it is still on its way or being decoded. */
let coming: { readonly track: Track; readonly key: string } | undefined;
let roadTurn = 0;

/** What was asked for last. */
export const currentMusic = (): Track | undefined => (coming ?? playing)?.track;

const loudness = (track: Track): number => TRACK_VOLUMES[track] * volume('music');

/** Fetches a piece, which begins then if it has been asked for. Never fails. */
export async function fetchMusic({ sound: manager }: Scene, { key, file }: Asset): Promise<void> {
  if (!isWebAudio(manager)) return;
  await keepAsset(assetFolder + file);
  pieces.set(key, { key, file, manager });
  if (coming?.key === key) void bringComing();
}

export function playMusic(track: Track): void {
  if (coming?.track === track) return;
  coming = undefined;
  if (playing?.track === track && playing.sound.isPlaying) return;
  const name = track === 'pve' ? roadPieces[roadTurn % roadPieces.length] : track;
  coming = { track, key: `music_${name}` };
  void bringComing();
}

async function bringComing(): Promise<void> {
  const asked = coming;
  const piece = asked && pieces.get(asked.key);
  if (!piece) return;
  piece.tune ??= decodeFile(piece.manager.context, piece.file);
  const tune = await piece.tune;
  delete piece.tune;
  // By now the player may be somewhere else.
  if (coming !== asked) return;
  coming = undefined;
  if (tune) begin(piece, asked.track, tune);
}

function begin({ manager, key }: Piece, track: Track, tune: AudioBuffer): void {
  if (playing) {
    const { sound } = playing;
    fade(playing, 0, () => sound.destroy());
  }
  if (track === 'pve') roadTurn++;
  const { audio } = manager.game.cache;
  // A sound takes its tune from there, and lets go of it when it has faded out.
  audio.add(key, tune);
  const sound = manager.add(key, { loop: true, volume: 0 }) as Sound.WebAudioSound;
  audio.remove(key);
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
