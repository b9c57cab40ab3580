// Totems, and the gems that are set into them.
import { translate } from '../../../i18n/translate.ts';
import { forge } from '../../../tables/forge.ts';
import { showSeconds } from '../../../td/content/display.ts';
import { groveGround, totemPlots } from '../../../td/content/grounds.ts';
import { runnerRules } from '../../../td/content/monsters.ts';
import { effectText } from '../../../td/content/totem-texts.ts';
import {
  dismantleValues,
  rarityTable,
  rerollCost,
  totemLevelPct,
  totemParts,
  totemPartsOfSlot,
  totemSlots,
  type TotemSlot,
} from '../../../td/content/totems.ts';
import { totemRest } from '../../../td/rules/exchange/duel-blows.ts';
import { firstZekWave } from '../../../td/rules/horde/zek.ts';
import { mostDust } from '../../../td/rules/village/drop-rolls.ts';
import {
  gemBuyback,
  gemCaps,
  gemDropBonus,
  gemMax,
  gemMobChance,
  gemPotShare,
  gemRarityShift,
  gemSockets,
  gemSupply,
  zekPot,
} from '../../../td/rules/village/gems.ts';
import { dustFrom } from '../../../td/rules/village/spoils.ts';
import { totemKinMult, totemPairPct } from '../../../td/rules/watch/totem-bonus.ts';
import { className } from '../../../ui/drawing/class-look.ts';
import type { IconName } from '../../../ui/drawing/icons.ts';
import { guideTenths, iconArt, screenshot, type GuideChapter, type GuideEntry } from './records.ts';

/**
 * Builds two guide chapters as plain data, one on totems and one on gems. The sentences are
 * written out here, while most of the numbers in them come from the rule and forge tables and go
 * into named places in braces, so a change in those tables shows up in the text by itself.
 * `slotList` turns the parts of one slot into an entry, and the totem chapter takes one such entry
 * for each slot. Everything is worked out once, when the module loads, so whatever `translate`
 * would give later does not reach these texts.
 */
const TOTEM_SLOT_ICONS: Readonly<Record<TotemSlot, IconName>> = {
  head: 'damage',
  middle: 'town',
  base: 'shield',
};

/**
 * The slot's word is translated apart from the title that it goes into: for `head`, `slotList`
 * puts this word in the {slot} place of 'The {slot} parts'. A translated title therefore has to
 * read well with each of the three words as they stand here. The keys stay untranslated, since
 * they are the slot names that the rules use.
 */
const totemSlotWords: Readonly<Record<TotemSlot, string>> = {
  head: translate('head'),
  middle: translate('middle'),
  base: translate('base'),
};

/**
 * Each part of the slot becomes one "class: effect" piece, and the pieces are joined by dots into
 * a single paragraph. `effectText` gets the lowest roll as its `pct` and the whole range as text,
 * so a part that runs from 3 to 6 passes 3 and "3-6". The range is what a common part can roll,
 * which is why the note about rarer ones closes the paragraph. That note brings its own two
 * leading spaces, because nothing else parts it from the last piece; they belong to the text that
 * is translated. A slot without parts would show the note alone.
 */
function slotList(slot: TotemSlot): GuideEntry {
  const parts = totemPartsOfSlot(slot).map(({ cls, kind, min, max }) =>
    translate('{cls}: {effect}', {
      cls: className(cls),
      effect: effectText({ kind, pct: min }, `${min}-${max}`),
    }),
  );
  return {
    title: translate('The {slot} parts', { slot: totemSlotWords[slot] }),
    icon: TOTEM_SLOT_ICONS[slot],
    body: parts.join(' · ') + translate('  (common; rarer ones reach higher)'),
  };
}

/** Places in the tables of gems. */
const [common, rare, epic, legendary] = [0, 1, 2, 3] as const;

/**
 * Some sentences here hold only while the tables keep a certain shape. The count for each slot is
 * taken from the first slot, so the slots need equally many parts. The legendary weight is read as
 * "in a hundred", so the rarity weights have to add up to 100. `rerollCost(0)` gives only the
 * first price, and the doubling after it is told in words: a first price of 10 would mean 20 and
 * then 40. If one of these rules changes, its sentence has to be edited by hand, as the numbers
 * alone will not put it right.
 */
export const totems: GuideChapter = {
  id: 'totems',
  art: iconArt('totem'),
  title: translate('TOTEMS'),
  intro: translate(
    'A totem helps the whole town from one of {n} plots, and is made of three parts that each do something else. You get them at the forge, for dust. They all look as if they know something.',
    { n: totemPlots(groveGround) },
  ),
  entries: [
    {
      title: translate('What a totem does'),
      icon: 'town',
      art: iconArt('totem'),
      body: translate(
        "Stand it on a plot for moonshards and all three of its effects work at once; it needs an Ombrel of one of its classes on the stumps. Ombrels of the head's class feel the head {mult} times over, and parts of one class lift each other by {pct}%, even from another totem. Stone sticks to its own.",
        { mult: totemKinMult, pct: totemPairPct },
      ),
      image: screenshot('stones'),
      caption: translate('A tap on an empty plot offers the totems that you brought.'),
    },
    {
      title: translate('Head, middle and base'),
      icon: 'crit',
      art: iconArt('rune-stone'),
      body: translate(
        'The head works on your Ombrels, the middle on your crystal, purse and road, and the base on the monsters that the other village has to face. There are {n} parts, {each} for each slot. Alone on the road, the base just holds the other two up.',
        { n: totemParts.length, each: totemPartsOfSlot(totemSlots[0]).length },
      ),
    },
    {
      title: translate('Summoning'),
      icon: 'crit',
      art: iconArt('summon-circle'),
      body: translate(
        'The forge rolls you a new totem for {cost} dust, each part with its own class, rarity and number. You do not get to choose. The smith says he does not either.',
        { cost: forge.stonePrice },
      ),
    },
    {
      title: translate('How rare a part is'),
      icon: 'crit',
      art: iconArt('gem'),
      body: translate(
        'A part is common, rare, epic or legendary, and the rarer it is, the higher it can roll. Only {n} in a hundred are legendary. Its lowest roll stays the same, so a legend can still disappoint.',
        { n: rarityTable.legendary.weight },
      ),
    },
    {
      title: translate('Rerolling and dismantling'),
      icon: 'crit',
      art: iconArt('dice'),
      body: translate(
        'A totem allows {max} rerolls of one part at a time, for {first} dust and then double each time, and the old part is gone. Dismantling pays from {common} dust for a common totem to {legendary} for a legendary one. A village has room for {cap}; after that people trip over them.',
        {
          max: forge.mostRerolls,
          first: rerollCost(0),
          common: dismantleValues.common,
          legendary: dismantleValues.legendary,
          cap: forge.mostStones,
        },
      ),
    },
    {
      title: translate('Buying a part up'),
      icon: 'crit',
      art: iconArt('upgrade-stone'),
      body: translate(
        'Dust raises a part one point at a time, up to the top of what its rarity allows. There is no luck in it, and each point costs more than the last. Certainty has always been dear.',
      ),
    },
    {
      title: translate('Dust off the road'),
      icon: 'shards',
      art: iconArt('dust-heap'),
      body: translate(
        'From wave {wave} kills sometimes leave dust, and bosses always do, up to {cap} a run. On the Coliseum the Runner Wolves carry some from wave {runner}. Unlike moonshards it comes home with you. It gets into everything.',
        { wave: dustFrom, cap: mostDust, runner: runnerRules.waves.from },
      ),
    },
    {
      title: translate('Charge'),
      icon: 'sleep',
      art: iconArt('charge-crystal'),
      body: translate(
        'A totem holds {n} charges and spends one on every run it is taken to; matches and practice are free. The forge fills it for {cost} dust, however little is missing. An empty one stays at home and stares.',
        { n: forge.maxEnergy, cost: forge.chargePrice },
      ),
    },
    {
      title: translate('Raising a totem'),
      icon: 'crit',
      art: iconArt('totem-rise'),
      body: translate(
        'Tap a standing totem to raise it with moonshards: each level adds {pct}% of its first strength to all three effects, until the fight ends. What has piled up high counts for less. Raised far enough, its head wakes and has a cast of its own. It is not a morning person.',
        { pct: totemLevelPct },
      ),
      image: screenshot('totem-card'),
      caption: translate("A totem's card: what it gives now, and what its next level costs."),
    },
    ...totemSlots.map(slotList),
    {
      title: translate('Hexing'),
      icon: 'stun',
      art: iconArt('totem-break'),
      body: translate(
        'In a match, tap one of their totems and enter their code of runes: if it is right, the totem comes off its plot. It can go back up after {secs}, without its levels. A wrong code makes you wait. They can do it to you too, and will say that you started it.',
        { secs: showSeconds(totemRest) },
      ),
    },
  ],
};

/**
 * Tables by rarity are read through `common` to `legendary`, so they have to run from common at 0
 * to legendary at 3. A pot share is a pair, lowest first: `gemPotShare[rare][0]` and `[1]` fill
 * "{r0}-{r1}". The chances after it are given "in the same order", so a translation must keep the
 * rarities in one order in both lists. Amounts and percentages of the pot, the mobs and the drops
 * go through `guideTenths`, while supply, sockets, prices and the wave number go in as they are. A
 * new number has to follow whichever its table needs.
 */
export const gems: GuideChapter = {
  id: 'gems',
  art: iconArt('gem'),
  title: translate('GEMS'),
  intro: translate(
    'A gem set into a totem brings ZEK mobs down your road and makes it drop more equipment. The road can be held perfectly well without. It just glitters less.',
  ),
  entries: [
    {
      title: translate('What a gem is'),
      icon: 'crit',
      art: iconArt('gem'),
      body: translate(
        'A gem is a token in your Selka wallet, minted at the forge for {price} QUD. There are only {max}: {c} common, {r} rare, {e} epic and {l} legendary, and yours is drawn from those that are left. Rummaging is not allowed.',
        {
          price: forge.gemPrice,
          max: gemMax,
          c: gemSupply[common],
          r: gemSupply[rare],
          e: gemSupply[epic],
          l: gemSupply[legendary],
        },
      ),
    },
    {
      title: translate('Sockets'),
      icon: 'crit',
      art: iconArt('totem'),
      body: translate(
        'A rare totem holds {r} gem, an epic one {e} and a legendary one {l}. In a fight a gem works only while its totem stands. A common totem holds none and says it prefers it that way.',
        { r: gemSockets[rare], e: gemSockets[epic], l: gemSockets[legendary] },
      ),
    },
    {
      title: translate('The ZEK mobs'),
      icon: 'shards',
      art: iconArt('coin-bag'),
      body: translate(
        'Bring gems and your road has a pot of ZEK, which walks in from wave {wave} on mobs that carry {min} to {max} each; you keep what you bring down. The pot is {house} ZEK on the house, and {c0}-{c1} for each common gem, {r0}-{r1} for a rare, {e0}-{e1} for an epic and {l0}-{l1} for a legendary. In the same order a gem adds {pc}%, {pr}%, {pe}% or {pl}% to the chance of a mob in each wave, up to {cap}%, or {full}% with nothing but legendaries in every socket. It is the only money known to run away.',
        {
          c0: guideTenths(gemPotShare[common][0]),
          c1: guideTenths(gemPotShare[common][1]),
          r0: guideTenths(gemPotShare[rare][0]),
          r1: guideTenths(gemPotShare[rare][1]),
          e0: guideTenths(gemPotShare[epic][0]),
          e1: guideTenths(gemPotShare[epic][1]),
          l0: guideTenths(gemPotShare[legendary][0]),
          l1: guideTenths(gemPotShare[legendary][1]),
          wave: firstZekWave,
          house: guideTenths(zekPot.house),
          min: guideTenths(zekPot.leastCarried),
          max: guideTenths(zekPot.mostCarried),
          pc: guideTenths(gemMobChance[common]),
          pr: guideTenths(gemMobChance[rare]),
          pe: guideTenths(gemMobChance[epic]),
          pl: guideTenths(gemMobChance[legendary]),
          cap: guideTenths(gemCaps.mob),
          full: guideTenths(gemCaps.fullSetMob),
        },
      ),
    },
    {
      title: translate('More equipment'),
      icon: 'crit',
      art: iconArt('rune-stone'),
      body: translate(
        'Each gem makes runes and charms drop more often, from {dc}% for a common to {dl}% for a legendary, and {dcap}% in all at most. It also moves {rc} to {rl} points of every roll towards epic and mystic, {rcap} at most. To those who have, the road gives.',
        {
          dc: guideTenths(gemDropBonus[common]),
          dl: guideTenths(gemDropBonus[legendary]),
          rc: guideTenths(gemRarityShift[common]),
          rl: guideTenths(gemRarityShift[legendary]),
          dcap: guideTenths(gemCaps.drop),
          rcap: guideTenths(gemCaps.rarity),
        },
      ),
    },
    {
      title: translate('Selling a gem back'),
      icon: 'rate',
      art: iconArt('hourglass'),
      body: translate(
        'When its counter is open, the forge buys a gem back for {n} QUD, whatever its rarity, and burns it. The GEMS tab says when. Knocking does not help.',
        { n: gemBuyback },
      ),
    },
    {
      title: translate('Testing: the QUD faucet'),
      icon: 'info',
      art: iconArt('inspect'),
      body: translate(
        "While the game is on the test network, the faucet on the forge's GEMS tab gives a wallet some test QUD once a day, a few times in all. It is worth nothing, which is why they can be so generous.",
      ),
    },
  ],
};
