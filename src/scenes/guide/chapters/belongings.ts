// What is carried in a fight: berries, items, and the equipment that the road drops.
import { translate } from '../../../i18n/translate.ts';
import { showSeconds } from '../../../td/content/display.ts';
import {
  gearById,
  mostStars,
  starDamagePct,
  type GearDef,
  type GearRarity,
} from '../../../td/content/gear.ts';
import { bagSize, items as allItems, type ItemTarget } from '../../../td/content/items.ts';
import { mostAsleep, sleepBerries, wakeBerries } from '../../../td/rules/exchange/duel-blows.ts';
import { gatherTicks, mostBerries } from '../../../td/rules/hero/hero.ts';
import { reforgeCount } from '../../../td/rules/orders/gear.ts';
import { berryHealPct } from '../../../td/rules/orders/hero.ts';
import { treeTicks } from '../../../td/rules/step.ts';
import { mostGearHpPct } from '../../../td/rules/village/crystal.ts';
import { charmChance, itemDropChance, runeChance } from '../../../td/rules/village/drop-rolls.ts';
import { gearScrapValue, reforgeCost } from '../../../td/rules/village/gear-values.ts';
import { sleepTicks } from '../../../td/rules/watch/tower-turn.ts';
import { ITEM_KIND_ICONS } from '../../../ui/theme.ts';
import { guideTenths, iconArt, screenshot, type GuideChapter, type GuideEntry } from './records.ts';

/**
 * How a player aims each kind of item, worded to stand in the middle of an item's title. The
 * Record type asks for a phrase for each ItemTarget, so a new target will not compile until it has
 * one here. The phrases are translated once, when this module is first evaluated, so the language
 * has to be set before the guide is imported; a later switch leaves them as they are.
 */
const ITEM_AIMS: Readonly<Record<ItemTarget, string>> = {
  none: translate('tap it'),
  ombrel: translate('drag it onto an Ombrel'),
  monster: translate('drag it onto a monster'),
  ground: translate('throw it at a place'),
};

/**
 * One card for each item in the catalogue, in the catalogue's order, so a new item gets its page
 * without an edit here. An item with target 'ground' and cap 3 is titled "Thunder Egg  ·  throw it
 * at a place  ·  3 at most". The art path is built from the id, so a picture of that name has to
 * exist under public, or the picture test fails. Name and blurb are put in as the catalogue gives
 * them, with no translate call of their own here.
 */
const GUIDE_ITEM_PAGES = allItems.map(({ id, kind, name, target, cap, blurb }): GuideEntry => ({
  title: translate('{name}  ·  {aim}  ·  {cap} at most', { name, aim: ITEM_AIMS[target], cap }),
  icon: ITEM_KIND_ICONS[kind],
  art: `assets/items/${id}.png`,
  body: blurb,
}));

/**
 * Looks up the three rarities of one piece, so that the equipment chapter can quote its numbers
 * straight from the gear table. The argument is the id without its rarity: 'rune-beast' leads to
 * 'rune-beast-rare', 'rune-beast-epic' and 'rune-beast-mystic'.
 */
function inEveryRarity(piece: string): Record<GearRarity, GearDef> {
  // The `!` is a promise to the type checker and tests nothing at run time. If an id in the gear
  // table is renamed, the compiler stays quiet, and the trouble shows when the chapter below reads
  // a percentage from the piece while the module loads.
  const of = (rarity: GearRarity): GearDef => gearById(`${piece}-${rarity}`)!;
  // Written out rarity by rarity so that the Record type can check it: a fourth GearRarity would
  // stop the build here until it is added.
  return { rare: of('rare'), epic: of('epic'), mystic: of('mystic') };
}

/**
 * The beast rune speaks for the runes of all classes: the chapter quotes its damage and attack
 * speed without naming a class. That holds as long as the class runes share their numbers; give
 * one class its own and the sentences need more than this piece. Its rare and mystic forms also
 * serve as the sample pieces for the forge and scrap prices.
 */
const rune = inEveryRarity('rune-beast');
/**
 * Stands for the charms of every class in the same way, for damage, critical points and reach.
 */
const charm = inEveryRarity('charm-beast');
/**
 * Neutral pieces are looked up apart because they give health. The text quotes a range from rare
 * to mystic, which takes for granted that epic lies between the two.
 */
const neutralRune = inEveryRarity('rune-neutral');
const neutralCharm = inEveryRarity('charm-neutral');
/**
 * A rune with a rule of its own, quoted like the neutral ones by its two ends: rare damage to
 * mystic damage.
 */
const hunterRune = inEveryRarity('rune-hunter');

/**
 * Each figure comes from the rule that the fight itself uses, so a change of balance changes the
 * page. Durations are kept in ticks and pass through showSeconds before they are shown; counts and
 * percentages go in as they are. Translate is given nothing but the English sentence and its
 * values, so rewording a sentence here calls for its Spanish counterpart too: the chapters test
 * fails on any phrase left untranslated. The names in braces have to match the keys of the object
 * that follows, or a brace stays in the text and the same test reports it.
 */
export const berries: GuideChapter = {
  id: 'berries',
  art: iconArt('berry-basket'),
  title: translate('BERRIES'),
  intro: translate(
    "Berries are the fight's other money: they heal your hero, or put the other village's Ombrels to sleep. It is the same berry. It depends who is offering.",
  ),
  entries: [
    {
      title: translate('Picking'),
      icon: 'heal',
      art: iconArt('berry-basket'),
      body: translate(
        'Stand the hero by a bush for {pick} and it picks a berry. A bush ripens another every {ripen}, and the pouch holds {max}. The wasps hold the rest.',
        { pick: showSeconds(gatherTicks), ripen: showSeconds(treeTicks), max: mostBerries },
      ),
      image: screenshot('berries'),
      caption: translate('The hero picking at a bush.'),
    },
    {
      title: translate('Eating one'),
      icon: 'heal',
      art: iconArt('heart-plus'),
      body: translate(
        'Press B or the berry button and the hero gets {pct}% of its health back. It will not eat one when it is whole. It was brought up during a shortage.',
        { pct: berryHealPct },
      ),
      image: screenshot('pouch'),
      caption: translate('The berry button in the action row counts what is in the pouch.'),
    },
    {
      title: translate('Sleep'),
      icon: 'stun',
      art: iconArt('sun-moon'),
      body: translate(
        'In a match, tap one of their Ombrels and {cost} berries put it to sleep for {secs}, no more than {max} at a time. Waking one of yours takes {wake} berries. It will tell you it was only resting its eyes.',
        { cost: sleepBerries, secs: showSeconds(sleepTicks), max: mostAsleep, wake: wakeBerries },
      ),
    },
  ],
};

/**
 * Five written entries explain the bag, and the generated item pages follow, so this chapter grows
 * with the catalogue and the card count in the chapters test has to grow with it. The pocket count
 * appears in three of the entries and is bagSize each time. The drop chances pass through
 * guideTenths before the text sets a % sign behind them, while risesAfter is a wave number and
 * goes in untouched. The spread at the end needs GUIDE_ITEM_PAGES to be filled already, which is
 * why that list is built above.
 */
export const items: GuideChapter = {
  id: 'items',
  art: iconArt('loot-bag'),
  title: translate('ITEMS'),
  intro: translate(
    'An item is used once and is gone, where a totem works all fight long. Missions, the shop and the road hand them out. Most are carried home again by people saving them for something worse.',
  ),
  entries: [
    {
      title: translate('{n} to a fight', { n: bagSize }),
      icon: 'pouch',
      art: iconArt('backpack'),
      body: translate(
        'Choose up to {n} items on the ITEMS tab of your Watch before you set out. What you do not use stays yours. More pockets have been asked for, and the tailor has left the village.',
        { n: bagSize },
      ),
      image: screenshot('items-tab'),
      caption: translate('The ITEMS tab: what you own, and the {n} pockets that go to the fight.', {
        n: bagSize,
      }),
    },
    {
      title: translate('Using one'),
      icon: 'info',
      art: iconArt('target'),
      body: translate(
        'Open the bag at the bottom of the fight, then tap the item or drag it onto an Ombrel, a monster or the road, whichever it is for. Drop it back on the bag to change your mind. The egg does not allow this later.',
      ),
      image: screenshot('item-tray'),
      caption: translate('The bag, open in a fight.'),
    },
    {
      title: translate('The road shakes them loose'),
      icon: 'shards',
      art: iconArt('loot-bag'),
      body: translate(
        'A kill drops an item {base}% of the time, and after wave {wave} that climbs to {max}%; bosses are freer with them. Nothing drops while all {slots} pockets are full. Where a slime keeps a drum is its own business.',
        {
          base: guideTenths(itemDropChance.base),
          wave: itemDropChance.risesAfter,
          max: guideTenths(itemDropChance.most),
          slots: bagSize,
        },
      ),
    },
    {
      title: translate('A full bag leaves it lying there'),
      icon: 'town',
      art: iconArt('backpack-3'),
      body: translate(
        'What fell before the {n} pockets were full stays on the ground until you use something. It waits a good while, but not for ever. Nobody here does.',
        { n: bagSize },
      ),
    },
    {
      title: translate('The server checks the bag'),
      icon: 'shield',
      art: iconArt('sealed-scroll'),
      body: translate(
        'The server vouches for your bag when a run begins, and plays the run again afterwards to see what was used and found. So only what you really own can be thrown. It is nothing personal. It has met people.',
      ),
    },
    ...GUIDE_ITEM_PAGES,
  ],
};

/**
 * The numbers come in different units. The sentence on drops begins "Of a thousand kills", so
 * charmChance and runeChance must be parts per thousand: a value of 12 would read as 12 kills in
 * 1000. The gear fields are plain percentages or points. Prices are not stored but worked out by
 * the rules' own functions from a catalogue piece: reforgeCost of the rare rune is the price of
 * its first star, and gearScrapValue of the rare and the mystic rune gives the two ends of the
 * range. "Six parts" and "six charms" are plain words and follow no constant.
 */
export const equipment: GuideChapter = {
  id: 'equipment',
  art: iconArt('rune-stone'),
  title: translate('EQUIPMENT'),
  intro: translate(
    'Monsters drop runes and charms, and your Ombrels wear them for the rest of the run. Nobody asks who had them before.',
  ),
  entries: [
    {
      title: translate('The road drops them'),
      icon: 'shards',
      art: iconArt('rune-stone'),
      body: translate(
        'Of a thousand kills about {charm} leave a charm and {rune} a rune, and a boss leaves one or the other. The hero or Orlen has to pick it up. It will not walk over by itself, having just done that.',
        { charm: charmChance, rune: runeChance },
      ),
    },
    {
      title: translate('A rune on the Ombrel, a charm on a part'),
      icon: 'damage',
      art: iconArt('charms'),
      body: translate(
        "An Ombrel wears one rune of its body's class, and on each of its six parts one charm of that part's class. Fully dressed, it can be heard from the square.",
      ),
    },
    {
      title: translate('Three rarities'),
      icon: 'crit',
      art: iconArt('medal-gold'),
      body: translate(
        'A rare, epic or mystic rune gives {r1}%, {r2}% or {r3}% more damage. A charm gives {c1}%, {c2}% or {c3}%, and {k1}, {k2} or {k3} points of critical chance. The commonest kind is called rare, which tells you who named them.',
        {
          r1: rune.rare.dmgPct,
          r2: rune.epic.dmgPct,
          r3: rune.mystic.dmgPct,
          c1: charm.rare.dmgPct,
          c2: charm.epic.dmgPct,
          c3: charm.mystic.dmgPct,
          k1: charm.rare.critPts,
          k2: charm.epic.critPts,
          k3: charm.mystic.critPts,
        },
      ),
    },
    {
      title: translate('Epic and mystic shine'),
      icon: 'up',
      art: 'assets/equipment/rune_beast.png',
      body: translate(
        'Epic and mystic runes also add {s1}% and {s2}% attack speed, and such charms {g1}% and {g2}% reach. They glow where they lie, so that you know which to risk the hero for.',
        {
          s1: rune.epic.speedPct,
          s2: rune.mystic.speedPct,
          g1: charm.epic.rangePct,
          g2: charm.mystic.rangePct,
        },
      ),
    },
    {
      title: translate('Neutral pieces fit anybody'),
      icon: 'heal',
      art: 'assets/equipment/rune_neutral.png',
      body: translate(
        'A neutral piece fits any class, hits a little less and gives health: {h1}% to {h3}% for a rune, {c1}% to {c3}% for a charm. The hero keeps that health; from the stumps a share of it goes to the crystal, up to {cap}%. They suit nobody, equally.',
        {
          h1: neutralRune.rare.hpPct,
          h3: neutralRune.mystic.hpPct,
          c1: neutralCharm.rare.hpPct,
          c3: neutralCharm.mystic.hpPct,
          cap: mostGearHpPct,
        },
      ),
    },
    {
      title: translate("Hunter's Mark"),
      icon: 'crit',
      art: 'assets/equipment/rune_hunter.png',
      body: translate(
        'Whoever wears this rune shoots elites first, with {d1}% to {d3}% more damage. It fits any class. Every village has somebody who cannot stand a show-off.',
        { d1: hunterRune.rare.dmgPct, d3: hunterRune.mystic.dmgPct },
      ),
    },
    {
      title: translate('Wearing them'),
      icon: 'info',
      art: iconArt('helmet'),
      body: translate(
        'Tap an Ombrel, then the helmet, choose a slot and press Wear. Taking a piece off or passing it on costs nothing. There may be a look.',
      ),
      image: screenshot('equip-view'),
      caption: translate("An Ombrel's equipment: its rune, its six charms, and what in the bag would fit."),
    },
    {
      title: translate('Lent for the run'),
      icon: 'shield',
      art: iconArt('swap'),
      body: translate(
        'Equipment lasts until the run ends, and none of it comes home. So wear it now. The forest collects overnight and gives no receipts.',
      ),
    },
    {
      title: translate('The forge stars them · up to {n}', { n: mostStars }),
      icon: 'up',
      art: iconArt('anvil'),
      body: translate(
        'The smith on the Clearing turns {copies} like pieces into one with a star more, and each star is {pct}% more damage. The first star on a rare piece costs {first} moonshards. He is vague about the rest of the metal.',
        { copies: reforgeCount, pct: starDamagePct, first: reforgeCost(rune.rare) },
      ),
    },
    {
      title: translate('Scrap what nobody can wear'),
      icon: 'pouch',
      art: iconArt('tools'),
      body: translate(
        'Any piece in the bag can be scrapped for moonshards, from {r} for a rare one to {m} for a mystic. A starred piece pays for all {copies} that went into it. Sentiment pays nothing.',
        { r: gearScrapValue(rune.rare), m: gearScrapValue(rune.mystic), copies: reforgeCount },
      ),
    },
  ],
};
