// The creatures that the player places, the hero, and how what they do adds up.
import { oneDecimal, translate } from '../../../i18n/translate.ts';
import { attackSeconds, showSeconds, ticksPerSecond } from '../../../td/content/display.ts';
import { heroSlotUnlocks } from '../../../td/content/hero-perks.ts';
import { farthestRange, shortestCooldown } from '../../../td/content/stand-stats.ts';
import { topCreatureLevel, topHeroLevel } from '../../../td/content/top-levels.ts';
import { doseTicks, poisonRules } from '../../../td/rules/hits/poison.ts';
import { slowWeights } from '../../../td/rules/hits/stacks.ts';
import { mostSlow, slowTicks } from '../../../td/rules/horde/monsters.ts';
import { refundPct } from '../../../td/rules/orders/watch.ts';
import { healBankPct } from '../../../td/rules/village/crystal.ts';
import { holdCaps, surgeRules } from '../../../td/rules/watch/stat-layers.ts';
import { iconArt, screenshot, sum, type GuideChapter } from './records.ts';

/**
 * Builds two more guide chapters as plain data: one on placing, raising and steering Ombrels, and
 * one on how poison, slows, mending and caps add up. Limits, times and percentages are read from
 * the rules when the module loads, and are turned from ticks, hundredths and millionths into what
 * a player can read. Two lists, the levels at which hero parts open and the weights of stacked
 * effects, are made into text first, because a sentence has one place for each.
 */
const partLevels = heroSlotUnlocks.filter(({ slot }) => slot !== 'horn').map(({ level }) => level);
/**
 * One string for the single {levels} place: levels 5, 10 and 15 would read "5, 10, 15". There is
 * no "and" before the last, unlike in `weights`.
 */
const HERO_PART_LEVELS = partLevels.join(', ');

/**
 * All the weights but the last stay numbers, and the last is wrapped in a translated "and".
 * Weights of 100, 50 and 30 become 100, 50 and "and 30", which the stacking entry joins to "100,
 * 50, and 30". `slice` copies, so the rule's own list is left as it was. The `!` holds only while
 * `slowWeights` has at least one weight; with a single one the text would begin with "and".
 */
const weights = [...slowWeights.slice(0, -1), translate('and {n}', { n: slowWeights.at(-1)! })];

/**
 * The surge's length and rest are divided by `ticksPerSecond` right here and not rounded, so tick
 * counts that make whole seconds read best: at 20 ticks a second, 200 ticks give 10, but 50 give
 * 2.5. `topCreatureLevel` fills both the entry on levels and the title of the surge, which keeps
 * the two in step, since the surge belongs to the last level. What the classes are good at, the
 * keys, and the five parts that call a friend with the friends' names are plain words, so a change
 * to any of those has to be made here as well.
 */
export const watch: GuideChapter = {
  id: 'watch',
  art: iconArt('friends'),
  title: translate('THE WATCH'),
  intro: translate(
    'The Watch is the Ombrels you stand on the stumps. They shoot by themselves at whatever is in reach, and you decide who stands where. They have opinions about that, but no vote.',
  ),
  entries: [
    {
      title: translate('Parts make the Ombrel'),
      icon: 'damage',
      art: iconArt('ombrel'),
      body: translate(
        'An Ombrel is six parts, and each adds what its class is good at: beast damage, bird speed, aquatic reach, bug poison, plant mending, reptile slow. Tap a free stump to choose one, and a standing one to read its card. Looks count for nothing, luckily.',
      ),
      image: screenshot('bench-tray'),
      caption: translate('A tap on a free stump shows who can stand there, and for how much.'),
    },
    {
      title: translate('What a part does on the hero'),
      icon: 'hero',
      art: iconArt('helmet'),
      body: translate(
        'On the hero every part is also a perk: the horn is its skill, the tail a second one, and the other four work by themselves. The chapter PARTS lists them all. On a stump the same tail is just a tail.',
      ),
    },
    {
      title: translate('Levels'),
      icon: 'crit',
      art: iconArt('upgrade-stone'),
      body: translate(
        'Tap an Ombrel and press the green arrow to raise it, up to level {max}. Every level makes it stronger and costs more moonshards than the last, and all of them end with the run. By morning it has forgotten everything.',
        { max: topCreatureLevel },
      ),
      image: screenshot('levels'),
      caption: translate("An Ombrel's ring: the green arrow raises it, for the price shown."),
    },
    {
      title: translate('Aim · Q'),
      icon: 'crit',
      art: iconArt('target'),
      body: translate(
        "Drag from the crosshair in an Ombrel's ring to a monster and it shoots that one first; the hero walks over and bites it. Q does the same for the Ombrel you have tapped, or else for the hero. Left to themselves the stumps pick whoever is nearest the crystal, which is fair but not always wise.",
      ),
    },
    {
      title: translate('Selling'),
      icon: 'shards',
      art: iconArt('coin'),
      body: translate(
        'Selling an Ombrel returns {pct}% of all you spent on it, levels included, and its equipment goes back in the bag. It returns to the bench and does not mention it.',
        { pct: refundPct },
      ),
    },
    {
      title: translate('The surge · level {max}', { max: topCreatureLevel }),
      icon: 'rapid',
      art: iconArt('crit-burst'),
      body: translate(
        'An Ombrel at its last level has a surge in its ring: +{pct}% to every stat for {secs} seconds, once every {every}. It is free. Saving it for later is how most surges are lost.',
        {
          pct: surgeRules.pct,
          secs: surgeRules.ticks / ticksPerSecond,
          every: surgeRules.rest / ticksPerSecond,
        },
      ),
    },
    {
      title: translate('The hero'),
      icon: 'hero',
      art: iconArt('crown'),
      body: translate(
        'On the Clearing one Ombrel walks the road: steer it with WASD, the arrows or your thumb, and bite with F or the big button. Hold F and it goes on biting by itself. If it falls it gets up after a while, or at once for moonshards, and says that it slipped.',
      ),
      image: screenshot('hero'),
      caption: translate("The hero's card: its bite, its horn, and what it learns as it grows."),
    },
    {
      title: translate('The hero grows on kills'),
      icon: 'crit',
      art: iconArt('xp-star'),
      body: translate(
        'Every kill on your road teaches the hero, whoever made it, up to level {max}. Each level multiplies its bite, and raises and refills its health. It takes the credit with some grace.',
        { max: topHeroLevel },
      ),
    },
    {
      title: translate('It opens a part every five levels'),
      icon: 'hero',
      art: iconArt('unlock'),
      body: translate(
        'The horn works from the start; eyes, ears, back, mouth and tail open at levels {levels}. It had them all along. It just had not thought what they were for.',
        { levels: HERO_PART_LEVELS },
      ),
    },
    {
      title: translate('Some parts call a friend'),
      icon: 'heal',
      art: iconArt('slime-love'),
      body: translate(
        'Five parts call a friend onto the road, and the horde stops to bite that instead. Orlen and the Cross Robin shoot, the Five-Leaf Clover and the Doorstop Mushroom stand in the way and hit back, and the Retired Trunk only stands in the way. A fallen friend comes back, having learned nothing.',
      ),
    },
  ],
};

/**
 * Poison and slows are explained from one table, `slowWeights`: its length is how many count in
 * full view, and its sum over 100 is the ceiling. Weights of 100, 50 and 30 add up to 180, so a
 * pile of equal ones comes to 1.8 times one. The sentence is true of poison only while poison
 * weighs its strongest doses the same way; what poison lets in beyond them is told in words.
 */
export const stacking: GuideChapter = {
  id: 'stacking',
  art: iconArt('orbs'),
  title: translate('PILING IT ON'),
  intro: translate(
    'Poison and slows pile up, but each further helping counts for less; mending has a ceiling. The Council had it looked into after the year everybody brought bugs.',
  ),
  entries: [
    {
      title: translate('How anything stacks'),
      icon: 'splash',
      art: iconArt('orbs'),
      body: translate(
        'Of poison and of slows the strongest {max} count, at {weights} percent of their worth. So a pile of equal ones comes to {ceiling} times one of them. Only poison lets more in, and pays them in crumbs.',
        { max: slowWeights.length, weights: weights.join(', '), ceiling: oneDecimal(sum(slowWeights) / 100) },
      ),
      image: screenshot('stacking'),
      caption: translate("A monster's card shows everything that is piled on it."),
    },
    {
      title: translate('Poison'),
      icon: 'poison',
      art: iconArt('poison-flask'),
      body: translate(
        'Every poisoned hit lays a dose of its own, which works for {secs}. A quick poisoner keeps several going by itself, and armour does nothing about any of them. Wash your hands.',
        { secs: showSeconds(doseTicks) },
      ),
    },
    {
      title: translate('Rot and the flare'),
      icon: 'poison',
      art: iconArt('campfire'),
      body: translate(
        "Each dose also rots {pct}% of the monster's full health a second, so poison keeps up in the late waves; a boss suffers {boss}% of that, less what it shrugs off. A new dose makes what is already there flare for {flare} of damage at once. The bigger they are, the more there is to go off.",
        {
          pct: (poisonRules.ppm * ticksPerSecond) / 10_000,
          boss: poisonRules.bossPct,
          flare: translate('{n}s', { n: oneDecimal(poisonRules.flareTicks / ticksPerSecond) }),
        },
      ),
    },
    {
      title: translate('Slow'),
      icon: 'slow',
      art: iconArt('frost-snail'),
      body: translate(
        'Each slow lasts {secs} and they pile the same way, to {pct}% at most. A slowed monster also takes a little more from every hit. It never quite stops. You have to admire that.',
        { secs: showSeconds(slowTicks), pct: mostSlow },
      ),
    },
    {
      title: translate('Mending'),
      icon: 'heal',
      art: iconArt('heart-mend'),
      body: translate(
        "Healers mend with every shot, so only while there is somebody to shoot at. Together they mend at most {pct}% of the crystal a second; totems, items and the hero's skills come on top of that. On an empty road they are only flowers.",
        { pct: healBankPct },
      ),
    },
    {
      title: translate('What is capped outright'),
      icon: 'crit',
      art: iconArt('lock'),
      body: translate(
        'Parts and connections take the chance to stun no higher than {stun}%, and to root no higher than {root}%; groups and talents add a little on top. Critical chance has no cap: what is past certain makes the critical harder. Nobody knows what it is more certain of.',
        { stun: holdCaps.stunPct, root: holdCaps.paralyzePct },
      ),
    },
    {
      title: translate('Speed and reach past their caps'),
      icon: 'rate',
      art: iconArt('hourglass-fast'),
      body: translate(
        'No Ombrel shoots more than {hps} times a second or reaches further than {reach} tiles. Whatever it has beyond that turns into damage. This is not a village that throws things away.',
        { hps: oneDecimal(1 / attackSeconds(shortestCooldown)), reach: oneDecimal(farthestRange / 100) },
      ),
    },
  ],
};
