/*
 * Pins down the tables and the pure functions of the effects, which take numbers and need no
 * scene. Times and percents are chosen on both sides of a limit, so a shifted threshold fails
 * here.
 */
import { describe, expect, it, vi } from 'vitest';
import { bombFrame } from './bomb.ts';
import { frostCount, frostPiece } from './frost.ts';
import { launchArc, particlesEach, SKILL_FX_RECIPES } from './skill.ts';
import { shieldFrame } from './status.ts';
import { FX_FOLDERS, paleTint } from './tables.ts';

// Phaser itself needs a browser.
vi.mock('phaser', () => ({ default: { GameObjects: { Image: class {} } } }));

it('names every picture of the effects once', () => {
  const counts = Object.fromEntries(
    Object.entries(FX_FOLDERS).map(([folder, keys]) => [folder, keys.length]),
  );
  expect(counts).toEqual({ cast: 16, status: 24, crystal: 15, shot: 71, elite: 36, skill: 44 });
  // Compares across all folders, so a key listed in two of them fails as well.
  const keys = Object.values(FX_FOLDERS).flat();
  expect(new Set(keys).size).toBe(keys.length);
});

it('pales each channel on its own', () => {
  // The channels 0, 255 and 128 are expected at 140, 255 and 198: none may spill into its
  // neighbour.
  expect(paleTint(0x00ff80)).toBe(0x8cffc6);
});

describe('a skill', () => {
  it.each([
    ['leafcut', 4],
    ['spit', 6],
    ['root', 20],
  ] as const)('%s shares its particles out over its pictures, %i in all', (kind, all) => {
    const released = SKILL_FX_RECIPES[kind].reduce(
      (sum, layer) => sum + (layer.kind === 'burst' ? layer.tex.length * particlesEach(layer) : 0),
      0,
    );
    expect(released).toBe(all);
  });

  it('flies to the left as the mirror image of the right, and upwards all the same', () => {
    // Mirrored, an angle becomes 180 minus itself, which swaps the ends: 70 gives 110 and -70
    // gives 250. A side of 0 is mirrored too; only without a side does the arc stay as it is.
    expect(launchArc([-70, 70], -1)).toEqual({ min: 110, max: 250 });
    expect(launchArc([-150, -30], 0)).toEqual({ min: 210, max: 330 });
    expect(launchArc([-150, -30])).toEqual({ min: -150, max: -30 });
  });
});

it('the shield rises, shimmers in a loop and falls', () => {
  expect([0, 279, 280, 840].map((ms) => shieldFrame('up', ms))).toEqual([0, 3, 4, 4]);
  expect([0, 339, 340].map((ms) => shieldFrame('down', ms))).toEqual([8, 11, undefined]);
});

it('frost grows with the slowness', () => {
  // 4.5 rounds up to 5, and 100 percent would give 10 but is capped at 8.
  expect([8, 45, 100].map(frostCount)).toEqual([1, 5, 8]);
  const pieces = (pct: number): string[] =>
    Array.from({ length: frostCount(pct) }, (_, n) => frostPiece(n, pct).replace('fx_frost_', ''));
  expect(pieces(45)).toEqual(['cluster', 'flake', 'mote', 'flake_big', 'flake']);
  // Piece 3 could be a large one or a streak, and the streak is asked for first.
  expect(pieces(60)).toEqual(['cluster', 'flake', 'mote', 'streak', 'flake', 'mote']);
});

it('a fuse that is nearly burnt shows its own pictures', () => {
  const frames = (fuse: number): number[] => [0, 110, 220, 330].map((ms) => bombFrame(ms, fuse));
  expect(frames(0.55)).toEqual([0, 1, 2, 3]);
  expect(frames(0.56)).toEqual([4, 6, 4, 6]);
});
