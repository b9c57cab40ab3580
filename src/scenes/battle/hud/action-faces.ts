// How each button of the action row looks, given the board.
import type Phaser from 'phaser';
import { activePerk } from '../../../td/content/hero-perks.ts';
import { hornCooldown, hornSkillCost } from '../../../td/content/horn-skills.ts';
import { canBite } from '../../../td/rules/hero/hero-swing.ts';
import { boonRest } from '../../../td/rules/orders/village.ts';
import { crystalSpells } from '../../../td/rules/village/crystal.ts';
import type { Board, Hero } from '../../../td/state/records.ts';
import { drawIcon, drawLock } from '../../../ui/drawing/icons.ts';
import { THEME } from '../../../ui/theme.ts';
import { drawArc, drawDisc, drawPie, drawRing, hudColors } from './gauges.ts';
import { drawBerryMark, drawGodsMark } from './glyphs.ts';

type Graphics = Phaser.GameObjects.Graphics;

export interface Face {
  /** Changes with everything that `draw` shows. */
  key: string;
  /** As glass it lets the field be seen through it. */
  draw: (g: Graphics, glass: boolean) => void;
  /** Of the picture on the button. */
  alpha: number;
  /** The picture has lost its colours. */
  grey?: boolean;
}

/** A dark disc with the share still to wait and a rim that tells whether it can be pressed. */
function roundFace(
  r: number,
  ready: boolean,
  wait: number,
  rim: number = THEME.accent,
  fill: number = hudColors.button,
) {
  return {
    key: `${r} ${ready} ${Math.round(wait * 90)} ${rim} ${fill}`,
    draw: (g: Graphics, glass: boolean): void => {
      if (glass) g.fillStyle(fill, 0.3).fillCircle(0, 0, r);
      else drawDisc(g, 0, 0, r, fill);
      drawPie(g, 0, 0, r - 3, wait);
      drawRing(g, 0, 0, r - 1, ready ? rim : hudColors.idle, 3, ready ? 1 : 0.8);
    },
  };
}

// --- The hero --------------------------------------------------------------------------------------------

/** Some tournaments allow no horns. */
export function hornFace(hero: Hero, r: number, allowed: boolean): Face & { casts: number } {
  const cost = hornSkillCost(hero.ability);
  const alive = hero.deadTicks === 0;
  const rest = hero.hornCd ?? 0;
  const ready = allowed && alive && hero.energy >= cost && rest === 0;
  const missing = Math.max(rest, Math.ceil(Math.max(0, cost - hero.energy)));
  const span = Math.max(1, cost, hornCooldown(hero.ability));
  const casts = ready ? Math.floor(hero.energy / Math.max(1, cost)) : 0;
  return { ...roundFace(r, ready, alive ? missing / span : 0), alpha: ready ? 1 : 0.4, casts };
}

export function berryFace(board: Board, hero: Hero): Face {
  const ready = hero.deadTicks === 0 && board.berries > 0 && hero.hp < hero.maxHp;
  const face = roundFace(24, ready, 0, 0xff7a6b);
  const full = board.berries > 0;
  return {
    key: `${face.key} ${full}`,
    draw: (g, glass) => {
      face.draw(g, glass);
      drawBerryMark(g, 0, -2, full);
    },
    alpha: full ? 1 : 0.6,
  };
}

/** The large bite under the thumb shows when it can bite again. */
export function thumbBiteFace(hero: Hero, r: number, held: boolean): Face {
  const ready = canBite(hero) && (hero.swingTicks === 0 || hero.freeSwings > 0);
  const wait = hero.deadTicks === 0 && !ready ? hero.cooldown / Math.max(4, hero.cooldown) : 0;
  const fill = held ? hudColors.warm : hudColors.button;
  return { ...roundFace(r, ready, wait, THEME.accent, fill), alpha: ready ? 1 : 0.45 };
}

/** In the row the rim stays lit: the bite is held far more often than it is read. */
export function rowBiteFace({ deadTicks }: Hero, r: number, auto: boolean): Face {
  const face = roundFace(
    r,
    true,
    0,
    auto ? 0x8a5a30 : THEME.accent,
    auto ? hudColors.warm : hudColors.button,
  );
  return { ...face, alpha: deadTicks === 0 ? 1 : 0.45 };
}

export function tailFace(hero: Hero, r: number, viewed: boolean): Face & { locked: boolean } {
  const perk = activePerk(hero.parts, hero.level);
  const ready = viewed && perk !== undefined && hero.tailCd === 0 && hero.deadTicks === 0;
  const wait = perk ? hero.tailCd / Math.max(1, perk.cooldown) : 0;
  return { ...roundFace(r, ready, wait), alpha: ready ? 1 : 0.55, locked: !perk, grey: !perk };
}

// --- The crystal and the gods ----------------------------------------------------------------------------

export interface SpellState {
  kind: 'shield' | 'rapid';
  unlocked: boolean;
  active: boolean;
  rest: number;
}

export function spellState(board: Board, kind: SpellState['kind']): SpellState {
  return {
    kind,
    unlocked: board.crystalLevel >= crystalSpells[kind].level,
    active: (kind === 'shield' ? board.shieldTicks : board.rapidTicks) > 0,
    rest: kind === 'shield' ? board.shieldCd : board.rapidCd,
  };
}

export function spellFace({ kind, unlocked, active, rest }: SpellState, withPicture: boolean): Face {
  const ready = unlocked && rest === 0;
  const rim = active ? hudColors.paleBlue : THEME.accent;
  const face = roundFace(24, ready || active, withPicture ? 0 : rest / crystalSpells[kind].rest, rim);
  const lit = ready || active;
  return {
    key: `${face.key} ${kind} ${unlocked} ${active} ${Math.ceil(rest / 4)}`,
    draw: (g, glass) => {
      face.draw(g, glass);
      // The whole rim shows that the spell runs; only then does it wait for the next.
      if (withPicture && !active) drawArc(g, 0, 0, 24, rest / crystalSpells[kind].rest, hudColors.night, 6);
      else if (!withPicture) drawIcon(g, kind, 0, -1, 11, lit ? hudColors.paleBlue : 0x8b8f83);
      if (unlocked) return;
      g.fillStyle(hudColors.night, 1).fillCircle(16, 15, 9);
      drawLock(g, 16, 15, 6.5, 0xd9d2c4);
    },
    alpha: unlocked ? 1 : 0.35,
    grey: !lit,
  };
}

/** Its rays turn by themselves; see the row. */
export function boonFace(board: Board): Face & { ready: boolean } {
  const ready = board.boonCd === 0;
  const fill = ready ? hudColors.warm : hudColors.button;
  return {
    ...roundFace(24, ready, board.boonCd / boonRest.granted, THEME.accent, fill),
    alpha: ready ? 1 : 0.75,
    ready,
  };
}

export function drawBoonSign(g: Graphics, ready: boolean): void {
  drawGodsMark(g, 0, 0, 11, ready ? THEME.accent : 0x9a9a90);
}
