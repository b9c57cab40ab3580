// Plays finished sounds. A fight starts dozens of them a second, and what is made for each has to be garbage collected
// in the middle of the game: only the source, which sounds just once by its nature, is new every time.

/** Gains that nothing sounds through at the moment, by where they lead. */
const resting = new WeakMap<AudioNode, GainNode[]>();

export function playBuffer(buffer: AudioBuffer, to: AudioNode, level: number, rate = 1): void {
  const free = resting.get(to) ?? [];
  resting.set(to, free);
  const gain = free.pop() ?? gainInto(to);
  // Every change that is set is an object too, and most sounds are as loud as the one before.
  if (gain.gain.value !== Math.fround(level)) gain.gain.value = level;
  const source = to.context.createBufferSource();
  source.buffer = buffer;
  if (rate !== 1) source.playbackRate.value = rate;
  source.connect(gain);
  source.addEventListener('ended', () => {
    source.disconnect();
    free.push(gain);
  });
  source.start();
}

function gainInto(to: AudioNode): GainNode {
  const gain = to.context.createGain();
  gain.connect(to);
  return gain;
}
