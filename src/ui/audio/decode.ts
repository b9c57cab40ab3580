// All recordings are Ogg Vorbis, which Safari cannot read before 18.4, and some versions only claim to. What a browser
// refuses goes to a decoder of the game's own; nobody else fetches it.
import type { OggVorbisDecoderWebWorker } from '@wasm-audio-decoders/ogg-vorbis';

/** From now on the context decodes what the game is made of, whatever the browser knows. */
export function decodeEverywhere(context: BaseAudioContext): void {
  const byBrowser = context.decodeAudioData.bind(context);
  /** Whether the browser can, once a file has shown it. */
  let able: boolean | undefined;
  const decode = async (file: ArrayBuffer): Promise<AudioBuffer> => {
    if (able === false) return decodeOgg(context, file);
    try {
      // Trying takes the bytes away, so it gets its own.
      const sound = await byBrowser(file.slice(0));
      able = true;
      return sound;
    } catch (error) {
      if (able || !isOgg(file)) throw error;
      const sound = await decodeOgg(context, file);
      able ??= false;
      return sound;
    }
  };
  context.decodeAudioData = (file, done, failed) => {
    const sound = decode(file);
    if (done) void sound.then(done, failed);
    return sound;
  };
}

/** A missing file may be answered with a page. */
const isOgg = (file: ArrayBuffer): boolean =>
  String.fromCharCode(...new Uint8Array(file.slice(0, 4))) === 'OggS';

let decoder: Promise<OggVorbisDecoderWebWorker> | undefined;
/** One file after the other: the decoder remembers where it is. */
let last: Promise<unknown> = Promise.resolve();

function decodeOgg(context: BaseAudioContext, file: ArrayBuffer): Promise<AudioBuffer> {
  const sound = last.then(async () => {
    decoder ??= startDecoder();
    const { channelData, samplesDecoded, sampleRate } = await (
      await decoder
    ).decodeFile(new Uint8Array(file));
    const buffer = context.createBuffer(channelData.length, samplesDecoded, sampleRate);
    channelData.forEach((wave, channel) => buffer.copyToChannel(Float32Array.from(wave), channel));
    return buffer;
  });
  last = sound.catch(() => (decoder = undefined));
  return sound;
}

async function startDecoder(): Promise<OggVorbisDecoderWebWorker> {
  const { OggVorbisDecoderWebWorker } = await import('@wasm-audio-decoders/ogg-vorbis');
  const started = new OggVorbisDecoderWebWorker();
  await started.ready;
  return started;
}
