// Icons of buttons, tabs and cards.
import { iconKey } from '../drawing/keys.ts';
import { pictures, type Asset, type Stage } from './types.ts';

// oxfmt-ignore
const icons = [
  'anvil', 'backpack', 'backpack-3', 'banner', 'berry-basket', 'blessing', 'blueprint',
  'body-curly', 'body-sumo', 'book', 'boon-arrow', 'boss-helm', 'boss-skull', 'campfire', 'cancel', 'chain',
  'charge-crystal', 'charms', 'chat-2', 'check', 'chest-2', 'class-banner', 'claw-strike', 'coin',
  'crit-burst', 'crown', 'crystal', 'crystal-beam', 'curse-cloud', 'cursed-rune', 'dice', 'dust-heap',
  'dust-sack', 'elements', 'empty-purse', 'fishing', 'fist', 'friends', 'frost-snail', 'gem',
  'gift-2', 'heart', 'heart-mend', 'heart-plus', 'helmet', 'hourglass', 'hourglass-fast',
  'ill-arrow', 'inspect', 'laurel', 'lock', 'longbow', 'loot-bag', 'map', 'map-2', 'medal-bronze',
  'medal-crystal', 'medal-gold', 'medal-legend', 'medal-silver', 'moonshards', 'no-berry', 'no-level',
  'no-sell', 'orb', 'orb-shrine', 'orbs', 'paw-badge', 'poison-flask', 'potion-blue', 'potion-green',
  'quest', 'reroll-wheel', 'resources-crate', 'rune-stone', 'scroll-gold', 'sealed-scroll', 'shield',
  'shop', 'signpost', 'slime-love', 'slime-stampede', 'slimes', 'sprout', 'star-badge', 'star-coin',
  'summon-circle', 'sun-moon', 'swap', 'swift-boots', 'swift-paw', 'swords', 'target', 'title-ribbon',
  'tools', 'totem', 'totem-break', 'totem-rise', 'trophy', 'trophy-2', 'trophy-3', 'unlock', 'upgrade',
  'upgrade-stone', 'warning', 'week-page', 'wings-shield', 'xp-star',
] as const;

/**
 * None of these stand in the square or fight lists, so they keep the 'pictures' stage they are
 * given below.
 */
const gateIcons = ['ombrel', 'letter', 'gear', 'horn', 'bell'] as const;

/** Shown large on the shop's cards. */
const largeIcons = ['pickaxe', 'gift', 'coin-bag', 'chest', 'chest-3'] as const;

/** Fetched before all others, since the square opens early. */
// oxfmt-ignore
const squareIcons: readonly string[] = [
  'anvil', 'campfire', 'chat-2', 'chest', 'friends', 'hourglass', 'medal-gold', 'quest', 'shield', 'signpost', 'swords',
  'target', 'trophy-3', 'warning', 'week-page', 'xp-star',
].map(iconKey);

/** On a fight's buttons when it opens, and the signs of the week's rules beside it. */
// oxfmt-ignore
const fightIcons: readonly string[] = [
  'body-curly', 'body-sumo', 'boon-arrow', 'boss-helm', 'boss-skull', 'claw-strike', 'crit-burst', 'crystal-beam',
  'curse-cloud', 'frost-snail', 'heart-mend', 'hourglass-fast', 'ill-arrow', 'longbow', 'loot-bag', 'moonshards',
  'poison-flask', 'rune-stone', 'slime-stampede', 'swift-paw', 'totem',
].map(iconKey);

/**
 * An empty name leaves only what iconKey adds, so keys built with this prefix equal those iconKey
 * makes for the two stage lists. That holds as long as iconKey does nothing but put text in front
 * of the name.
 */
const prefix = iconKey('');

/**
 * Compares whole keys, so 'hourglass' goes to the square and 'hourglass-fast' to the fight. The
 * two lists share no name; if one were put in both, the square would win.
 */
const stageOf = ({ key, stage }: Asset): Stage =>
  squareIcons.includes(key) ? 'square' : fightIcons.includes(key) ? 'fight' : stage;

/**
 * The stage is set after the spread, so it replaces the one from pictures: 'chest' is a large icon
 * yet moves to 'square', 'totem' moves to 'fight', and 'coin', in neither list, keeps what it had.
 * The stage lists only move icons; a name added there but to none of the three icon lists fetches
 * nothing.
 */
export const iconAssets: Asset[] = [
  ...pictures('icons', gateIcons, [256, 256], { prefix, stage: 'pictures' }),
  ...pictures('icons', icons, [256, 256], { prefix }),
  ...pictures('icons', largeIcons, [512, 512], { prefix }),
].map((asset) => ({ ...asset, stage: stageOf(asset) }));
