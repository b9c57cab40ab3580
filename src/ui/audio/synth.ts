// The interface's own sounds, made on the spot by the village's instruments.
import { outputOf, pageHidden, readyContext, audioContext } from './output.ts';
import { fxVolume } from './volume.ts';

/** The plain shape of a tone; each is played by an instrument of the village. */
export type Wave = 'square' | 'triangle' | 'sawtooth' | 'sine';

/** What sounds when something is struck: its tone, how loud it is, and how much of the note it lasts. */
type Mode = readonly [frequency: number, gain: number, length: number];

/** Steel tongues on a box for bright sounds, a wooden bar for soft ones. */
const struck: Readonly<Partial<Record<Wave, readonly Mode[]>>> = {
  square: [
    [1, 1.5, 1],
    [2.02, 0.2, 0.5],
    [5.95, 0.3, 0.3],
  ],
  triangle: [
    [1, 1.1, 1],
    [3.98, 0.3, 0.4],
    [9.6, 0.1, 0.15],
  ],
  sine: [[1, 1, 1]],
};

/** Silence, as far as exponential slopes can go. */
const NEARLY_NOTHING = 0.0001;
/** What keeps the start of a tone from clicking. */
const ATTACK = 0.003;

/** One tone; with `to` it glides there. */
export function blip(
  frequency: number,
  seconds: number,
  wave: Wave = 'square',
  gain = 0.08,
  to?: number,
): void {
  const context = readyContext();
  if (context) playTone(context, { frequency, seconds, wave, gain: gain * fxVolume(), to });
}

export interface Tone {
  frequency: number;
  seconds: number;
  wave: Wave;
  gain: number;
  to?: number | undefined;
}

export function playTone(context: BaseAudioContext, tone: Tone): void {
  const modes = struck[tone.wave];
  if (modes) for (const mode of modes) strike(context, tone, mode);
  else blowReed(context, tone);
}

function strike(context: BaseAudioContext, tone: Tone, [partial, loud, length]: Mode): void {
  const { frequency, seconds, gain, to } = tone;
  // Above this only dogs would hear it.
  if (frequency * partial > 12_000) return;
  const now = context.currentTime;
  const end = now + seconds * length;
  const oscillator = context.createOscillator();
  oscillator.frequency.setValueAtTime(frequency * partial, now);
  if (to) oscillator.frequency.exponentialRampToValueAtTime(to * partial, end);
  const level = context.createGain();
  level.gain.setValueAtTime(NEARLY_NOTHING, now);
  level.gain.exponentialRampToValueAtTime(Math.max(NEARLY_NOTHING, gain * loud), now + ATTACK);
  level.gain.exponentialRampToValueAtTime(NEARLY_NOTHING, end);
  oscillator.connect(level).connect(outputOf(context));
  oscillator.start(now);
  oscillator.stop(end);
}

/** The village's reed: always a little late, never quite clean. */
function blowReed(context: BaseAudioContext, { frequency, seconds, gain, to }: Tone): void {
  const now = context.currentTime;
  const end = now + seconds;
  const oscillator = context.createOscillator();
  oscillator.type = 'sawtooth';
  oscillator.frequency.setValueAtTime(frequency, now);
  if (to) oscillator.frequency.exponentialRampToValueAtTime(to, end);
  const mouth = context.createBiquadFilter();
  mouth.type = 'lowpass';
  mouth.Q.value = 1.2;
  mouth.frequency.setValueAtTime(Math.max(500, frequency * 4.5), now);
  mouth.frequency.exponentialRampToValueAtTime(Math.max(350, (to ?? frequency) * 2.5), end);
  const level = context.createGain();
  level.gain.setValueAtTime(NEARLY_NOTHING, now);
  level.gain.exponentialRampToValueAtTime(Math.max(NEARLY_NOTHING, gain * 1.3), now + 0.015);
  level.gain.exponentialRampToValueAtTime(NEARLY_NOTHING, end);
  oscillator.connect(mouth).connect(level).connect(outputOf(context));
  oscillator.start(now);
  oscillator.stop(end);
}

/** The wave horn's breath. It asks nobody whether it may sound. */
export function padChord(delay: number, frequency: number, seconds: number, peak: number): void {
  const context = audioContext();
  if (!context) return;
  const from = context.currentTime + delay;
  const end = from + seconds;
  const loud = Math.max(NEARLY_NOTHING, peak * fxVolume());

  const level = context.createGain();
  level.gain.setValueAtTime(NEARLY_NOTHING, from);
  level.gain.exponentialRampToValueAtTime(loud, from + 0.09);
  level.gain.setValueAtTime(loud, Math.max(from + 0.09, end - 0.18));
  level.gain.exponentialRampToValueAtTime(NEARLY_NOTHING, end);

  const bell = context.createBiquadFilter();
  bell.type = 'lowpass';
  bell.Q.value = 2;
  bell.frequency.setValueAtTime(1.5 * frequency, from);
  bell.frequency.exponentialRampToValueAtTime(5 * frequency, from + 0.12);
  bell.frequency.exponentialRampToValueAtTime(3 * frequency, end);
  bell.connect(level).connect(outputOf(context));

  for (const cents of [-7, 7]) {
    const oscillator = context.createOscillator();
    oscillator.type = 'sawtooth';
    oscillator.detune.value = cents;
    oscillator.frequency.setValueAtTime(0.94 * frequency, from);
    oscillator.frequency.exponentialRampToValueAtTime(frequency, from + 0.07);
    oscillator.connect(bell);
    oscillator.start(from);
    oscillator.stop(end + 0.02);
  }
}

// Fuses that burn

let hiss: { source: AudioBufferSourceNode; level: GainNode } | undefined;

/** How near a burning fuse is, from 0 to 1. Told every frame; 0 puts it out. */
export function setFuseHiss(nearness: number): void {
  const level = pageHidden() || fxVolume() === 0 ? 0 : Math.min(1, Math.max(0, nearness));
  if (!(level > 0)) {
    if (hiss) putOut(hiss);
    hiss = undefined;
    return;
  }
  const context = audioContext();
  if (context?.state !== 'running') return;
  hiss ??= lightFuse(context);
  const now = context.currentTime;
  hiss.level.gain.setTargetAtTime((0.025 + 0.05 * level) * fxVolume(), now, 0.08);
  hiss.source.playbackRate.setTargetAtTime(0.85 + 0.6 * level, now, 0.1);
}

export { setFuseHiss as setWeatherNoise };

function putOut({ source, level }: NonNullable<typeof hiss>): void {
  level.gain.setTargetAtTime(0, level.context.currentTime, 0.05);
  setTimeout(() => source.stop(), 300);
}

function lightFuse(context: AudioContext): NonNullable<typeof hiss> {
  const buffer = context.createBuffer(1, context.sampleRate, context.sampleRate);
  const noise = buffer.getChannelData(0);
  for (let at = 0; at < noise.length; at++) noise[at] = (Math.random() * 2 - 1) * 0.35;
  const crackle = 400;
  for (let count = 0; count < 14; count++) {
    const from = Math.floor(Math.random() * (noise.length - crackle));
    for (let at = 0; at < crackle; at++)
      noise[from + at] = (noise[from + at] ?? 0) + (Math.random() * 2 - 1) * (1 - at / crackle);
  }
  const source = context.createBufferSource();
  source.buffer = buffer;
  source.loop = true;
  const high = context.createBiquadFilter();
  high.type = 'highpass';
  high.frequency.value = 2600;
  const level = context.createGain();
  level.gain.value = 0;
  source.connect(high).connect(level).connect(outputOf(context));
  source.start();
  return { source, level };
}
