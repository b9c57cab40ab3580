import { EventEmitter } from 'node:events';
import type { Game, Scene } from 'phaser';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { currentMusic, playMusic } from './music.ts';
import { bindSoundManager, soundFlood } from './output.ts';
import { CROWD_PACE, crowdLevel, roomNews, softLimit } from './rules.ts';
import { attackSound, playSample, sayVoice } from './samples.ts';
import { readVolume, setVolume } from './volume.ts';

let stored: Record<string, string>;
let page: { hidden: boolean; addEventListener(): void };

beforeEach(() => {
  stored = {};
  page = { hidden: false, addEventListener: () => {} };
  vi.stubGlobal('document', page);
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored[key] ?? null,
    setItem: (key: string, value: string) => void (stored[key] = value),
  });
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
  const music: { key: string; volume: number; gone: boolean }[] = [];
  const events = new EventEmitter();
  const exists = (key: string): boolean => loaded.some((start) => key.startsWith(start));
  const cache = { audio: { exists, events } };
  const sound = {
    game: { cache },
    play: (key: string, { volume = 1, rate = 1 }) => played.push({ key, volume, rate }) > 0,
    add: (key: string) => {
      const entry = { key, volume: 0, gone: false };
      music.push(entry);
      return {
        // Until something has been heard of it, a sound says that it is at full volume.
        volume: 1,
        isPlaying: true,
        play: () => true,
        setVolume: (volume: number) => (entry.volume = volume),
        destroy: () => (entry.gone = true),
      };
    },
  };
  bindSoundManager({ sound } as unknown as Game);
  const arrive = (key: string): void => {
    loaded.push(key);
    events.emit('add', cache.audio, key);
  };
  return { played, music, arrive, scene: { sound, cache } as unknown as Scene };
}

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

it('lets four sounds start in a tenth of a second', () => {
  vi.advanceTimersByTime(1000);
  expect(Array.from({ length: 6 }, soundFlood)).toEqual([false, false, false, false, true, true]);
  vi.advanceTimersByTime(100);
  expect(soundFlood()).toBe(true);
  vi.advanceTimersByTime(1);
  expect(soundFlood()).toBe(false);
});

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

it('begins a piece that was asked for too early when it arrives, unless another is wanted by then', () => {
  const { music, arrive, scene } = fakeSounds();
  playMusic(scene, 'home');
  playMusic(scene, 'boss');
  arrive('music_home');
  expect(music).toEqual([]);
  arrive('music_boss');
  expect(music.map(({ key }) => key)).toEqual(['music_boss']);
});

it('takes turns on the road and fades from one piece into the next', () => {
  const { music, scene } = fakeSounds('music_');
  for (let n = 0; n < 4; n++) {
    playMusic(scene, 'pve');
    playMusic(scene, 'pve');
    playMusic(scene, 'home');
  }
  expect(music.map(({ key }) => key.slice(6)).filter((key) => key !== 'home')).toEqual([
    'pve_1',
    'pve_2',
    'pve_3',
    'pve_1',
  ]);
  vi.advanceTimersByTime(1000);
  expect(music.filter(({ gone }) => !gone)).toEqual([{ key: 'music_home', volume: 0.2, gone: false }]);

  playMusic(scene, 'boss');
  vi.advanceTimersByTime(300);
  expect(music.at(-1)?.volume).toBeCloseTo(0.38 / 2 / 3);
  setVolume('music', 1);
  expect(music.at(-1)?.volume).toBe(0.38);
  vi.advanceTimersByTime(1000);
  expect(music.at(-1)?.volume).toBe(0.38);
  expect(currentMusic()).toBe('boss');
});

it('keeps quiet sounds as they are and loud ones within bounds', () => {
  expect([0.01, -0.4].map(softLimit)).toEqual([0.01, -0.4]);
  const loud = [0.5, 0.8, 1.5, 2].map(softLimit);
  expect(loud).toEqual([...loud].sort());
  expect(Math.max(...loud)).toBeLessThan(0.9);
});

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
