/*
 * Checks volumes, the limits on how many sounds start at once, samples, voices and the change from
 * one piece of music to the next, without a browser or real recordings. Fakes stand in for the
 * page, its storage, the asset files and Phaser's sound manager, and write down what was played,
 * begun or decoded. Time moves only when a test advances the fake clock. The modules under test
 * keep their state from one test to the next, so the piece still playing, the turn on the road and
 * the sounds just started carry over, and each test has to allow for that.
 */
import type { Game, Scene } from 'phaser';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { Asset } from '../assets/types.ts';
import { currentMusic, fetchMusic, playMusic } from './music.ts';
import { bindSoundManager, soundFlood } from './output.ts';
import { CROWD_PACE, crowdLevel, roomNews, softLimit } from './rules.ts';
import { attackSound, playSample, sayVoice } from './samples.ts';
import { readVolume, setVolume } from './volume.ts';

/** Every file is there at once, and is its own name. */
vi.mock('../../files/asset-files.ts', () => ({
  assetFolder: '',
  // Resolves at once, so `fetchMusic` registers a piece without any time passing on the clock.
  keepAsset: async () => {},
  // The file's name takes the place of its bytes and travels on to `decodeAudioData`, which is how
  // `decoded` can list names.
  fetchAsset: async (file: string) => ({ arrayBuffer: async () => file }),
}));

/**
 * Looked up at each read, so a test may replace the whole object.
 */
let stored: Record<string, string>;
/**
 * `pageHidden` reads `hidden` each time it is asked, so a test can hide the page halfway through.
 * `bindSoundManager` needs the listener method to exist.
 */
let page: { hidden: boolean; addEventListener(): void };

beforeEach(() => {
  stored = {};
  page = { hidden: false, addEventListener: () => {} };
  vi.stubGlobal('document', page);
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored[key] ?? null,
    setItem: (key: string, value: string) => void (stored[key] = value),
  });
  // Lets the sounds of the test before fall out of the flood gate's memory and any fade of 900 ms
  // run out.
  vi.advanceTimersByTime(1000);
  setVolume('fx', 0.5);
  setVolume('music', 0.5);
});
afterEach(() => vi.unstubAllGlobals());
// One clock for all: what has been heard a moment ago is remembered from test to test.
beforeAll(() => void vi.useFakeTimers());
afterAll(() => void vi.useRealTimers());

/** Phaser's sounds, as far as the game asks for them. */
function fakeSounds(...loaded: string[]) {
  const played: { key: string; volume: number; rate: number }[] = [];
  const exists = (key: string): boolean => loaded.some((start) => key.startsWith(start));
  const sound = {
    game: { cache: { audio: { exists } } },
    // `push` returns the new length, so this answers true, as a sound that did start would.
    play: (key: string, { volume = 1, rate = 1 }) => played.push({ key, volume, rate }) > 0,
  };
  // Without a `masterVolumeNode` this does not count as Web Audio, so no context is touched and
  // `managerAwake` is true.
  bindSoundManager({ sound } as unknown as Game);
  return { played };
}

const decodingMs = 400;

/** All that was ever begun and decoded. `arrive` says that these pieces have been fetched. */
function fakeMusic() {
  const begun: { name: string; volume: number; gone: boolean }[] = [];
  const decoded: string[] = [];
  const recordings = new Map<string, unknown>();
  const sound = {
    masterVolumeNode: {},
    context: {
      decodeAudioData: async (name: string) => {
        decoded.push(name);
        await new Promise((done) => setTimeout(done, decodingMs));
        return {};
      },
    },
    game: {
      cache: {
        audio: {
          add: (key: string, recording: unknown) => recordings.set(key, recording),
          remove: (key: string) => recordings.delete(key),
        },
      },
    },
    // Throws unless the recording is in the cache at this moment, which holds `begin` to its
    // order: add the tune, make the sound, then remove the tune.
    add: (key: string) => {
      if (!recordings.has(key)) throw new Error(`${key} is not there`);
      const entry = { name: key.slice('music_'.length), volume: 0, gone: false };
      begun.push(entry);
      return {
        // Until something has been heard of it, a sound says that it is at full volume.
        volume: 1,
        isPlaying: true,
        play: () => true,
        // Every step of a fade ends up here, so `volume` in the entry is what would be heard now.
        setVolume: (volume: number) => (entry.volume = volume),
        destroy: () => (entry.gone = true),
      };
    },
  };
  // Waits for the fetching only; decoding that this sets off goes on until the clock is advanced.
  const arrive = async (...names: string[]): Promise<void> => {
    for (const name of names)
      await fetchMusic({ sound } as unknown as Scene, { key: `music_${name}`, file: name } as Asset);
  };
  const names = (): string[] => begun.map(({ name }) => name);
  return { begun, names, decoded, recordings, arrive };
}

/** Long enough for a piece to be decoded and the one before it to fade out. */
const settle = (): Promise<unknown> => vi.advanceTimersByTimeAsync(decodingMs + 1000);

// A channel's own key beats the shared `cd.volume` and the muted flag. What is not a number gives
// 0.2, not the shared value, and numbers are held between 0 and 1.
it.each([
  [{}, 0.2, 0.2],
  [{ 'cd.volume': '0.5', 'cd.music.muted': '1' }, 0, 0.5],
  [{ 'cd.volume': '0.5', 'cd.music.muted': '1', 'cd.volume.music': '0.7' }, 0.7, 0.5],
  [{ 'cd.volume': '0.5', 'cd.volume.fx': 'loud' }, 0.5, 0.2],
  [{ 'cd.volume.music': '1.5', 'cd.volume.fx': '-2' }, 1, 0],
])('reads the stored volumes %o', (entries, music, fx) => {
  stored = entries;
  expect([readVolume('music'), readVolume('fx')]).toEqual([music, fx]);
});

// The limit still holds at exactly 100 ms and is lifted one millisecond later.
it('lets four sounds start in a tenth of a second', () => {
  vi.advanceTimersByTime(1000);
  expect(Array.from({ length: 6 }, soundFlood)).toEqual([false, false, false, false, true, true]);
  vi.advanceTimersByTime(100);
  expect(soundFlood()).toBe(true);
  vi.advanceTimersByTime(1);
  expect(soundFlood()).toBe(false);
});

// The volume asked for is multiplied by the channel's: 0.6 at 0.5 gives 0.3. `Mech` has no
// recordings of its own and sounds like a beast. On a hidden page even a missing recording answers
// true, and nothing is played.
it('plays recordings, says when one is missing, and is quiet while the page is hidden', () => {
  const { played } = fakeSounds('fx_beast');
  expect(playSample('beast_cast_hit', 0.6)).toBe(true);
  attackSound('Mech', 'bite');
  expect(played.map(({ key, volume }) => [key, volume])).toEqual([
    ['fx_beast_cast_hit', 0.3],
    ['fx_beast_bite_attack', 0.065],
  ]);
  expect(playSample('bird_cast_hit')).toBe(false);
  page.hidden = true;
  expect(playSample('bird_cast_hit')).toBe(true);
  expect(played).toHaveLength(2);
});

// The 200 ms between strikes keep the flood gate open. Four muted strikes at one instant would
// fill it if they counted, and the next call would then be refused.
it('never strikes twice with quite the same sound, and takes no room for what is muted', () => {
  const { played } = fakeSounds('fx_');
  for (let n = 0; n < 20; n++) {
    attackSound('bird', 'slash');
    vi.advanceTimersByTime(200);
  }
  expect(new Set(played.map(({ rate }) => rate)).size).toBeGreaterThan(15);
  expect(played.every(({ rate }) => rate >= 0.95 && rate <= 1.06)).toBe(true);

  setVolume('fx', 0);
  for (let n = 0; n < 4; n++) attackSound('bird', 'slash');
  expect(soundFlood()).toBe(false);
});

// The bounds are a rate of 0.8, give or take 6 percent: 0.8 × 0.94 = 0.752 and 0.8 × 1.06 = 0.848.
it('never says the same twice in a row if it knows something else', () => {
  const { played } = fakeSounds('voice_');
  for (let n = 0; n < 20; n++) {
    sayVoice(n % 2 ? 'level' : 'place');
    vi.advanceTimersByTime(200);
  }
  expect(played).toHaveLength(20);
  expect(played.some(({ key }, at) => key === played[at + 1]?.key)).toBe(false);
  expect(played.every(({ rate }) => rate >= 0.752 && rate <= 0.848)).toBe(true);
});

// `home` arrives when `boss` is already the one awaited, so it is stored but not decoded.
it('begins a piece that was asked for too early when it arrives, unless another is wanted by then', async () => {
  const { names, decoded, arrive } = fakeMusic();
  playMusic('home');
  playMusic('boss');
  await arrive('home');
  await settle();
  expect(decoded).toEqual([]);
  await arrive('boss');
  await settle();
  expect(names()).toEqual(['boss']);
});

// Five changes of 40 ms each fit into the 400 ms of decoding, so `pve_1` is still being decoded
// when it is asked for again, and the same promise serves each request.
it('plays what was asked for last, however fast the player walks, and decodes nothing twice for it', async () => {
  const { begun, names, decoded, recordings, arrive } = fakeMusic();
  await arrive('home', 'pve_1');
  playMusic('home');
  await settle();
  for (const track of ['pve', 'home', 'pve', 'home', 'pve'] as const) {
    playMusic(track);
    await vi.advanceTimersByTimeAsync(decodingMs / 10);
    expect(currentMusic()).toBe(track);
    expect(names()).toEqual(['home']);
  }
  await settle();
  expect(begun.map(({ name, gone }) => [name, gone])).toEqual([
    ['home', true],
    ['pve_1', false],
  ]);
  expect(decoded).toEqual(['home', 'pve_1']);
  // What has faded out must not be kept.
  expect(recordings.size).toBe(0);
});

// The second `pve` in each round changes nothing, because the turn moves on only when a piece
// begins. Which road piece comes first depends on earlier tests, so the fourth is compared with
// the first.
it('takes turns on the road and fades from one piece into the next', async () => {
  const { begun, names, arrive } = fakeMusic();
  await arrive('home', 'pve_1', 'pve_2', 'pve_3', 'boss');
  for (let n = 0; n < 4; n++) {
    playMusic('home');
    await settle();
    playMusic('pve');
    playMusic('pve');
    await settle();
  }
  const road = names().filter((name) => name !== 'home');
  expect([new Set(road).size, road.length, road[3]]).toEqual([3, 4, road[0]]);
  expect(begun.filter(({ gone }) => !gone)).toEqual([{ name: road[3], volume: 0.16, gone: false }]);

  // 300 ms after decoding, a third of the 900 ms fade is done: `boss` has a third of 0.19, and the
  // old piece keeps two thirds of 0.16.
  playMusic('boss');
  await vi.advanceTimersByTimeAsync(decodingMs + 300);
  expect(begun.at(-1)?.volume).toBeCloseTo(0.38 / 2 / 3);
  expect(begun.at(-2)?.volume).toBeCloseTo((0.16 * 2) / 3);
  // Changing the volume ends the fade and jumps to the full level; the second check, a second
  // later, shows that no leftover timer moves it again.
  setVolume('music', 1);
  expect(begun.at(-1)?.volume).toBe(0.38);
  await vi.advanceTimersByTimeAsync(1000);
  expect(begun.at(-1)?.volume).toBe(0.38);
  expect(currentMusic()).toBe('boss');
});

// 2 is the far end of the limiter's curve in `outputOf`, and even that stays below 0.9.
it('keeps quiet sounds as they are and loud ones within bounds', () => {
  expect([0.01, -0.4].map(softLimit)).toEqual([0.01, -0.4]);
  const loud = [0.5, 0.8, 1.5, 2].map(softLimit);
  expect(loud).toEqual([...loud].sort());
  expect(Math.max(...loud)).toBeLessThan(0.9);
});

// `level` remembers earlier sounds, so the three runs start at 0, 20 and 30 seconds and never go
// back in time. The floor is 10 ** -0.1, about 0.79; after twenty quiet seconds the level is 1
// again.
it('steps back when many sounds come, and not for a few', () => {
  const level = crowdLevel();
  const after = (seconds: number, perSecond: number, from: number): number =>
    Array.from({ length: seconds * perSecond }, (_, n) => level(from + n / perSecond)).at(-1)!;
  expect(after(20, 2, 0)).toBe(1);
  const crowded = after(10, 8, 20);
  expect(crowded).toBeLessThan(0.85);
  expect(after(10, 40, 30)).toBeCloseTo(10 ** -0.1);
  expect(level(60)).toBe(1);
});

// Plays through what `makeRoom` schedules, without the slide: a told level holds for
// `CROWD_PACE.hold` seconds and then returns to 1. Some 400 sounds come in the first ten seconds,
// so fewer than 80 messages means that most are not passed on.
it('tells the mix of a crowd a few times a second, and the mix is never far from where it should be', () => {
  const [level, isNews] = [crowdLevel(), roomNews()];
  let mix = { level: 1, until: 0 };
  let told = 0;
  let furthest = 0;
  for (let now = 0; now < 20; now += now < 10 ? 1 / 40 : 1 / 3) {
    const wanted = level(now);
    if (isNews(now, wanted)) {
      mix = { level: wanted, until: now + CROWD_PACE.hold };
      told++;
    }
    furthest = Math.max(furthest, Math.abs(wanted - (now < mix.until ? mix.level : 1)));
  }
  expect(told).toBeLessThan(80);
  expect(furthest).toBeLessThan(0.03);
});
