/*
 * Checks that hitSound keeps its gap for each class alone: plant sounds 10 after beast, but not
 * again 200 after itself.
 */
import { expect, it, vi } from 'vitest';
import { hitSound } from './hit-sound.ts';

const heard = vi.hoisted((): string[] => []);
vi.mock('../../../ui/audio.ts', () => ({ castHitSound: (cls: string) => heard.push(cls) }));

it('bites at the hero never silence those at the crystal', () => {
  hitSound('beast', 1000);
  hitSound('plant', 1010);
  hitSound('plant', 1210);
  hitSound('beast', 1310);
  expect(heard).toEqual(['beast', 'plant', 'beast']);
});
