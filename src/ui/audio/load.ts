// Recordings arrive behind the scenes' own loading: it stops when a scene is left, and nobody waits for them.
import type { Scene } from 'phaser';
import { assetFolder, fetchAsset } from '../../files/asset-files.ts';
import type { Asset } from '../assets/types.ts';
import { isWebAudio } from './output.ts';

/** Fetches a recording that may be played at any time from now on. Never fails. */
export async function loadSound({ sound, cache }: Scene, { key, file }: Asset): Promise<void> {
  if (!isWebAudio(sound) || cache.audio.exists(key)) return;
  const recording = await decodeFile(sound.context, file);
  if (recording && !cache.audio.exists(key)) cache.audio.add(key, recording);
}

/** Nothing when the file is missing or broken. */
export async function decodeFile(context: AudioContext, file: string): Promise<AudioBuffer | undefined> {
  try {
    const answer = await fetchAsset(assetFolder + file, { priority: 'low' });
    return await context.decodeAudioData(await answer.arrayBuffer());
  } catch (error) {
    console.warn('[art] missing', file, error);
    return undefined;
  }
}
