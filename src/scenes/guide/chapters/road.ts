// The road and what walks it, and the two things in the village that it wants: the crystal and the purse.
import { translate } from '../../../i18n/translate.ts';
import { showSeconds } from '../../../td/content/display.ts';
import { bossRules } from '../../../td/content/monsters.ts';
import { topCrystalLevel } from '../../../td/content/top-levels.ts';
import { bossEvery } from '../../../td/content/waves.ts';
import { agreeTicks } from '../../../td/rules/exchange/horn.ts';
import { hurtBossHastePct } from '../../../td/rules/horde/boss-cast-table.ts';
import { eliteBuffPct, eliteRules, eliteTiming } from '../../../td/rules/horde/elite-buffs.ts';
import { firstEliteWave } from '../../../td/rules/horde/elites.ts';
import { hornRest, interestPct, rushShardsASecond } from '../../../td/rules/horde/waves.ts';
import { cleanseCost } from '../../../td/rules/orders/watch.ts';
import { crystalSpells } from '../../../td/rules/village/crystal.ts';
import { iconArt, screenshot, type GuideChapter } from './records.ts';

/**
 * Taken out once for the two spell entries of the crystal chapter, which read the level that opens
 * each spell and the ticks it lasts. This must stand above that chapter, since its texts are put
 * together as the module loads and not when a page is opened. Both spells give level and ticks,
 * and rapid fire also gives damagePct, the only one of these figures that is changed by hand
 * before it is printed.
 */
const { shield, rapid } = crystalSpells;

/**
 * Rule values reach the text in different units. Lengths of time kept in ticks go through
 * showSeconds, and the sentences put no unit after {secs} or {agree}, so the helper's own text has
 * to carry it; adding the word seconds would say it twice. hpMult is a factor and resistPct a
 * percentage, so only the second has a % behind it. The horn's pay is a rate: at 2 moonshards a
 * second, skipping 10 seconds pays 20. bossEvery is not the Coliseum's figure, which is why the
 * sentence only says that bosses come oftener there.
 */
export const road: GuideChapter = {
  id: 'road',
  art: iconArt('shield'),
  title: translate('THE ROAD'),
  intro: translate(
    'The village has a crystal, the forest wants it, and there is one road between them. You stand the Watch beside the road. Moving the village has been discussed.',
  ),
  entries: [
    {
      title: translate('The crystal is the game'),
      icon: 'town',
      art: iconArt('crystal'),
      body: translate(
        'The run ends when the crystal falls, and not before. Whatever gets past the Watch stands there and bites it. Outside the story there is no last wave, so the only question is how late it happens.',
      ),
      image: screenshot('road'),
      caption: translate(
        'The crystal on the left, the Watch on its stumps, and the horde coming down the road.',
      ),
    },
    {
      title: translate('Waves come on a clock'),
      icon: 'hero',
      art: iconArt('hourglass'),
      body: translate(
        'The next wave comes when its time is up, whether you have cleared the last or not. Every {n} waves, and oftener on the Coliseum, a boss comes too: it has {hp} times the health and shrugs off {resist}% of any poison, slow or hold. The forest is punctual, if nothing else.',
        { n: bossEvery, hp: bossRules.hpMult, resist: bossRules.resistPct },
      ),
      image: screenshot('hud-wave'),
      caption: translate(
        'The top left corner tells the wave, the time to the next, and how many are on the road.',
      ),
    },
    {
      title: translate('Moonshards'),
      icon: 'shards',
      art: iconArt('moonshards'),
      body: translate(
        'Every kill pays moonshards, and they buy everything in a fight: Ombrels, levels, totems and the crystal. They do not come home with you. Nobody was ever thanked for dying rich.',
      ),
      image: screenshot('hud-shards'),
      caption: translate('Your moonshards are counted under the wave.'),
    },
    {
      title: translate('The horn'),
      icon: 'rate',
      art: iconArt('horn'),
      body: translate(
        'The horn at the top right calls the next wave now, and pays {shards} moonshards for every second you skip. It needs {secs} between calls. In a match both villages must sound it, and the wave comes {agree} later. It is the only thing they ever agree on.',
        { shards: rushShardsASecond, secs: showSeconds(hornRest), agree: showSeconds(agreeTicks) },
      ),
      image: screenshot('horn'),
      caption: translate('The horn shows the next wave and what calling it now would pay.'),
    },
    {
      title: translate('What counts as held'),
      icon: 'town',
      art: iconArt('wings-shield'),
      body: translate(
        'A wave is held once nothing is left of it, or of any wave before it. That number is your score, so calling ten waves at once earns nothing by itself. Somebody tried. There is a plaque.',
      ),
    },
  ],
};

/**
 * The cleansing price is shown as a range by asking cleanseCost for its two ends. Infinity stands
 * for a wave later than any other and gives a usable number only because the price has a ceiling:
 * a rule like the lesser of 60 and 10 plus the wave gives 10 and 60. Without a ceiling the text
 * would print an infinite price. In the buffs, ward sits in the table of percentages but is
 * printed as points, and mend has no figure at all. Only vigor outlasts {secs}, so it stands apart
 * at the end of its sentence.
 */
export const bosses: GuideChapter = {
  id: 'bosses',
  art: iconArt('boss-helm'),
  title: translate('BOSSES & ELITES'),
  intro: translate(
    'Bosses cast things at the Watch, and from wave {from} elites make the crowd around them worse. Most monsters only want the crystal. These have taken an interest in you.',
    { from: firstEliteWave },
  ),
  entries: [
    {
      title: translate('A boss casts'),
      icon: 'stun',
      art: iconArt('boss-skull'),
      body: translate(
        'A boss marks stumps, winds up, and then freezes, roots, weakens or fells whoever is still on them. Below half its health it waits {pct}% less between casts. It takes being hurt personally.',
        { pct: hurtBossHastePct },
      ),
      image: screenshot('boss-cast'),
      caption: translate('A boss winding up, and its mark on the stump that it means.'),
    },
    {
      title: translate('Answering a cast'),
      icon: 'shield',
      art: iconArt('swap'),
      body: translate(
        'Drag the marked Ombrel to another stump and the cast misses; stun the boss, frighten it or put it to sleep and the cast breaks. Afterwards you can cleanse an Ombrel for {low} to {high} moonshards, dearer with every wave, or buy a fallen one back. Moving is cheaper.',
        { low: cleanseCost(0), high: cleanseCost(Infinity) },
      ),
    },
    {
      title: translate('Elites'),
      icon: 'crit',
      art: iconArt('star-badge'),
      body: translate(
        'From wave {from} every wave has an elite in it, and later waves have several. An elite has {hp} times the health, shrugs off {resist}% of poison, slows and holds, and pays {shards} times the moonshards. It was like that at school, too.',
        {
          from: firstEliteWave,
          hp: eliteRules.hpMult,
          resist: eliteRules.resistPct,
          shards: eliteRules.shardsMult,
        },
      ),
      image: screenshot('elite'),
      caption: translate('An elite among its crowd, and the card that says what it throws.'),
    },
    {
      title: translate('What an elite throws'),
      icon: 'rate',
      art: iconArt('blessing'),
      body: translate(
        'Each kind of elite throws one buff over the monsters near it, for {secs}. Haste is {haste}% more speed, fury {fury}% more bite, bulwark {bulwark}% less damage taken, ward {ward} points of resistance, and mend heals; vigor is {vigor}% more health, and stays. Kill the generous one first.',
        {
          secs: showSeconds(eliteTiming.lasts),
          haste: eliteBuffPct.haste,
          fury: eliteBuffPct.fury,
          bulwark: eliteBuffPct.bulwark,
          vigor: eliteBuffPct.vigor,
          ward: eliteBuffPct.ward,
        },
      ),
    },
    {
      title: translate('Sending elites'),
      icon: 'damage',
      art: iconArt('slimes'),
      body: translate(
        'In a match, the ELITE switch by the send tray makes whatever you send an elite, at {mult} times the price. It is the thought that counts, and they will know what you thought.',
        { mult: eliteRules.sendMult },
      ),
    },
  ],
};

/**
 * damagePct is the whole damage and not the extra, so dividing by 100 gives the factor that the
 * sentence needs: 250 reads as 2.5 times as hard, where an extra of 250% would have been 3.5. The
 * levels in the titles come from the spells themselves and the top level from its own table, so
 * moving a spell to another level changes its title without an edit here. The keys in the action
 * row are plain letters in the text; nothing ties them to the controls, so a changed key means
 * changing this sentence and its translations too.
 */
export const crystal: GuideChapter = {
  id: 'crystal',
  art: iconArt('crystal'),
  title: translate('THE CRYSTAL'),
  intro: translate(
    'The crystal shoots at whatever comes close, and can be raised to level {max}. It is not helpless. It only lets people think so.',
    { max: topCrystalLevel },
  ),
  entries: [
    {
      title: translate('Levels'),
      icon: 'town',
      art: iconArt('charge-crystal'),
      body: translate(
        'Tap the crystal and press the green arrow: each level up to {max} gives it more health and a harder shot, for moonshards. Most people think of this while it is being eaten.',
        { max: topCrystalLevel },
      ),
      image: screenshot('crystal'),
      caption: translate(
        "The crystal's card: its health, its shot, its spells and the price of its next level.",
      ),
    },
    {
      title: translate('Shield · level {n}', { n: shield.level }),
      icon: 'shield',
      art: iconArt('shield'),
      body: translate(
        'For {secs} neither teeth nor bombs can hurt the crystal. It costs nothing but a rest afterwards. The monsters keep biting, for the look of the thing.',
        { secs: showSeconds(shield.ticks) },
      ),
      image: screenshot('crystal-ring'),
      caption: translate('A tap on the crystal opens its ring, with the shield and rapid fire in it.'),
    },
    {
      title: translate('The action row'),
      icon: 'heal',
      art: iconArt('potion-green'),
      body: translate(
        "The buttons along the bottom are what you can do this instant, and each has a key: F bites, SPACE is the hero's horn, C its tail, B a berry, E the shield, R rapid fire, and G asks the gods. On a phone the hero's sit under your thumb and the crystal's are in its ring. The gods do not always pick up.",
      ),
      image: screenshot('action-row'),
      caption: translate('The action row along the bottom of the fight.'),
    },
    {
      title: translate('Rapid fire · level {n}', { n: rapid.level }),
      icon: 'rapid',
      art: iconArt('crystal-beam'),
      body: translate(
        'For {secs} the crystal fires much faster, hits {mult} times as hard and splashes whatever stands near. It has been holding that in for some time.',
        { secs: showSeconds(rapid.ticks), mult: rapid.damagePct / 100 },
      ),
    },
  ],
};

/**
 * interestPct is already a whole percentage and is printed as it is, unlike the rapid fire damage.
 * The rule that it applies to the lowest balance is only told in words, so a change to how
 * interest is worked out has to be carried over by hand. As the text has it, a balance that goes
 * from 200 down to 100 and back up to 300 within one wave earns on 100, which at 5% is 5
 * moonshards. That is why a late deposit brings nothing until it has stayed in for a full wave.
 */
export const bank: GuideChapter = {
  id: 'bank',
  art: iconArt('coin-bag'),
  title: translate('THE BANK'),
  intro: translate(
    'On the Clearing, the keeper by the furthest cottage will hold your moonshards for the run: tap to put them in or take them out. It is the only business in the village that likes a long siege.',
  ),
  entries: [
    {
      title: translate('Interest'),
      icon: 'shards',
      art: iconArt('coin-bag'),
      body: translate(
        'As each wave begins the bank adds {pct}% of the lowest balance you had since the last one. So only what stays in for a whole wave earns anything. Running in just before the horn has been thought of.',
        { pct: interestPct },
      ),
    },
    {
      title: translate('Safe keeping'),
      icon: 'shield',
      art: iconArt('chest'),
      body: translate(
        'Nothing on the road can reach the bank, not even the thieves that another village sends for your purse. You cannot spend from it either until you take it out. That is the other half of safe.',
      ),
    },
  ],
};
