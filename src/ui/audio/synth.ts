// The interface's own sounds, played by the village's instruments: each note once, and from then on its recording.
import { audioContext, entryOf, outputOf, pageHidden, readyContext } from './output.ts';
import { playBuffer } from './player.ts';
import { fuseHiss } from './rules.ts';
import { padParts, toneParts, type Note, type Part, type Slope } from './tones.ts';
import { fxVolume } from './volume.ts';

/** A note as it sounded at a volume. How it fades depends on how loud it began, so each volume needs its own. */
interface Take {
  readonly volume: number;
  /** Missing while it is being made, and where the browser could not. */
  buffer?: AudioBuffer;
}

const takes = new Map<Note, Take>();

/** One of the interface's notes: played by the instruments the first time, and from then on as it was. */
export function playNote(note: Note): void {
  const context = readyContext();
  if (!context) return;
  const volume = fxVolume();
  const known = takes.get(note);
  if (known?.volume === volume && known.buffer) {
    playBuffer(known.buffer, entryOf(context), 1);
    return;
  }
  const [, frequency, seconds, wave, gain, to] = note;
  const parts = toneParts({ frequency, seconds, wave, gain: gain * volume, to });
  sound(entryOf(context), parts);
  if (known?.volume === volume) return;
  const take: Take = { volume };
  takes.set(note, take);
  record(parts, context.sampleRate).then(
    (buffer) => (take.buffer = buffer),
    () => {},
  );
}

async function record(parts: readonly Part[], rate: number): Promise<AudioBuffer> {
  const seconds = Math.max(...parts.map(({ level }) => level.at(-1)![0]));
  const studio = new OfflineAudioContext(1, Math.ceil(seconds * rate), rate);
  sound(studio.destination, parts);
  return studio.startRendering();
}

/** The wave horn's breath. It asks nobody whether it may sound. */
export function padChord(delay: number, frequency: number, seconds: number, peak: number): void {
  const context = audioContext();
  if (context) sound(entryOf(context), padParts(frequency, seconds, peak * fxVolume()), delay);
}

function sound(to: AudioNode, parts: readonly Part[], delay = 0): void {
  const { context } = to;
  const from = context.currentTime + delay;
  for (const { shape, frequency, level, mouth } of parts) {
    const oscillator = context.createOscillator();
    oscillator.type = shape;
    bend(oscillator.frequency, frequency, from);
    const gain = context.createGain();
    bend(gain.gain, level, from);
    if (mouth) {
      const filter = context.createBiquadFilter();
      filter.type = 'lowpass';
      filter.Q.value = mouth.resonance;
      bend(filter.frequency, mouth.frequency, from);
      oscillator.connect(filter).connect(gain);
    } else oscillator.connect(gain);
    gain.connect(to);
    oscillator.start(from);
    oscillator.stop(from + level.at(-1)![0]);
  }
}

function bend(param: AudioParam, slope: Slope, from: number): void {
  slope.forEach(([at, value], point) => {
    if (point === 0) param.setValueAtTime(value, from + at);
    else param.exponentialRampToValueAtTime(value, from + at);
  });
}

// Fuses that burn

interface Hiss {
  source: AudioBufferSourceNode;
  level: GainNode;
  /** What it was last set to; the context remembers every change for a while, so small ones are not passed on. */
  told: number;
}

const heardStep = 0.02;

let hiss: Hiss | undefined;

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
  const { volume, rate } = fuseHiss(level);
  const loud = volume * fxVolume();
  if (Math.abs(loud - hiss.told) < heardStep * loud) return;
  hiss.told = loud;
  const now = context.currentTime;
  hiss.level.gain.setTargetAtTime(loud, now, 0.08);
  hiss.source.playbackRate.setTargetAtTime(rate, now, 0.1);
}

function putOut({ source, level }: Hiss): void {
  level.gain.setTargetAtTime(0, level.context.currentTime, 0.05);
  setTimeout(() => source.stop(), 300);
}

function lightFuse(context: AudioContext): Hiss {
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
  return { source, level, told: 0 };
}
