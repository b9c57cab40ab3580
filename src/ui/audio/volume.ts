// How loud the player wants music and effects.
import { readText, writeText } from '../../net/device/storage.ts';

export type Channel = 'music' | 'fx';

const defaultVolume = 0.2;
const storedAs = { music: 'cd.volume.music', fx: 'cd.volume.fx' } as const satisfies Record<Channel, string>;
/** One level for both, and a switch for the music: how older versions kept them. */
const oldVolume = 'cd.volume';
const oldMusicMuted = 'cd.music.muted';

const clamp = (value: number): number => Math.min(1, Math.max(0, value));

export function readVolume(channel: Channel): number {
  const own = readText(storedAs[channel]);
  if (channel === 'music' && own === undefined && readText(oldMusicMuted) === '1') return 0;
  const text = own ?? readText(oldVolume);
  const value = text?.trim() ? Number(text) : Number.NaN;
  return Number.isFinite(value) ? clamp(value) : defaultVolume;
}

const volumes: Record<Channel, number> = { music: readVolume('music'), fx: readVolume('fx') };

const listeners = new Set<(channel: Channel) => void>();

export const volume = (channel: Channel): number => volumes[channel];

export const fxVolume = (): number => volumes.fx;

export function setVolume(channel: Channel, value: number): void {
  volumes[channel] = clamp(value);
  writeText(storedAs[channel], String(volumes[channel]));
  for (const listener of listeners) listener(channel);
}

/** Hears of every change until the returned function is called. */
export function onVolume(listener: (channel: Channel) => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
