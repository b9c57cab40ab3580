// Colours, sizes and cursors that every screen shares.
import type { CreatureClass } from '../td/content/creature.ts';
import type { GearRarity } from '../td/content/gear.ts';
import type { ItemKind } from '../td/content/items.ts';
import type { StockKind } from '../td/content/village.ts';

/** Dark panels over the battle field, and the font of every text. */
export const THEME = {
  font: 'Fredoka, "Trebuchet MS", "Segoe UI", sans-serif',
  fill: 0x1f2233,
  fillAlpha: 0.94,
  border: 0x7b819e,
  borderInner: 0x3a3f58,
  accent: 0xffd166,
  accentText: '#ffd166',
  text: '#f2f3f8',
  muted: '#aeb3c9',
  radius: 12,
} as const;

/** Cards and menus. Numbers fill, strings colour text. */
export const COLORS = {
  cream: 0xfff4dc,
  creamDark: 0xf1dfb8,
  outline: 0x3b2a1a,
  ink: '#3b2a1a',
  inkSoft: '#7a5a3a',
  green: 0x6ccf5a,
  slate: 0x9aa2b5,
  blue: 0x4fb8e8,
  pink: 0xf28bb1,
  orange: 0xf7a34b,
  purple: 0xb27be0,
  red: 0xe25b5b,
  gold: 0xffd166,
} as const;

/** Text on cream panels: amounts in gold, words in ink, and the wells that hold them. */
export const PANEL = {
  gold: '#a8761a',
  ink: COLORS.ink,
  soft: COLORS.inkSoft,
  well: COLORS.creamDark,
} as const;

// Cursors

export const CURSORS = {
  normal: "url('/assets/ui/cursor.png') 7 5, auto",
  over: "url('/assets/ui/cursor-over.png') 16 5, pointer",
} as const;

/** For `setInteractive` on everything that answers a click. */
export const CLICKABLE = { cursor: CURSORS.over } as const;

/** For things that listen for clicks but have nothing to offer right now. */
export const NO_HAND_CURSOR = { cursor: CURSORS.normal } as const;

// Sizes

export const BIG_BUTTON_SIZE = { w: 190, h: 56 } as const;

/** The plank behind navigation buttons: its ends keep their width, its wood lies between the rows `top` and `bottom`. */
export const NAV_PLANK = {
  key: 'ui_nav_plank',
  file: 'assets/ui/frame/nav_plank.png',
  left: 130,
  right: 130,
  top: 49,
  bottom: 171,
} as const;

// Colours and vector icons of the game's things

export const ITEM_KIND_COLORS: Readonly<Record<ItemKind, number>> = {
  'mend-hero': 0x7fc47a,
  'mend-crystal': 0x6fc2c9,
  'brace-one': 0xe8b45a,
  'brace-town': 0xdc9a4e,
  lull: 0x8f96e0,
  blast: 0xe2603f,
  hold: 0x6f8f5a,
};

export const ITEM_KIND_ICONS = {
  'mend-hero': 'heal',
  'mend-crystal': 'shield',
  'brace-one': 'damage',
  'brace-town': 'town',
  lull: 'sleep',
  blast: 'splash',
  hold: 'root',
} as const satisfies Record<ItemKind, string>;

export const RESOURCE_COLORS: Readonly<Record<StockKind, number>> = {
  food: 0xe2553f,
  wood: 0xb07a45,
  stone: 0x9aa3b4,
  fish: 0x4aa8d8,
};

export const RESOURCE_TEXT_COLORS: Readonly<Record<StockKind, string>> = {
  food: '#ffb4a6',
  wood: '#f0c592',
  stone: '#dfe4ee',
  fish: '#a8dcf5',
};

export const RARITY_COLORS: Readonly<Record<GearRarity, number>> = {
  rare: 0x4fb8e8,
  epic: 0xb07be0,
  mystic: 0xffb347,
};

export const RARITY_TEXT_COLORS: Readonly<Record<GearRarity, string>> = {
  rare: '#2b7fb0',
  epic: '#7d47b0',
  mystic: '#c47a12',
};

/** Gear of no class. */
export const NEUTRAL_COLOR = 0x9a9488;

/** The stat that each class is known for. */
export const CLASS_STAT_ICONS = {
  beast: 'damage',
  bird: 'rate',
  aquatic: 'range',
  bug: 'poison',
  plant: 'heal',
  reptile: 'slow',
} as const satisfies Record<CreatureClass, string>;
