// What a village earns and keeps between fights, and the week that hangs over it.
import { translate } from '../../../i18n/translate.ts';
import { MISSION_MILESTONES, missionsAPeriod } from '../../../tables/missions.ts';
import { PASS_LEVEL_XP, passXpPerWave, SEASON } from '../../../tables/season-pass.ts';
import { seasonWeeks } from '../../../tables/season-prizes.ts';
import { WELCOME_GIFTS } from '../../../tables/welcome-gifts.ts';
import { classes } from '../../../td/content/creature.ts';
import { deeds as allDeeds, deedWaves, hoardShards, titles } from '../../../td/content/deeds.ts';
import { bossOmenFrom, omens, weekOmens } from '../../../td/content/omens.ts';
import { branchNodes } from '../../../td/content/talent-nodes.ts';
import { branchCap, dailyClassXp, talentResetCost, xpForLevel } from '../../../td/content/talents.ts';
import { iconArt, screenshot, sum, type GuideChapter } from './records.ts';

/**
 * Adds up copies, not kinds of item, over all the weekly chests together. A chest whose reward has
 * no items counts as an empty list, so chests with 1, none and 2 give 3. If no chest held an item
 * the sum would be 0, and the last mission entry would say so in its sentence. The daily chests
 * are not part of it.
 */
const weeklyItems = sum(
  MISSION_MILESTONES.weekly.flatMap(({ reward }) => reward.items ?? []).map(({ n }) => n),
);
/**
 * Ranks, not nodes: nodes of 5, 3 and 1 ranks make 9. The beast branch speaks for every class
 * here, as it does for the cap in the tree chapter, so the text is right for all of them only
 * while the class branches have the same size.
 */
const branchRanks = sum(branchNodes('beast').map((node) => node.ranks));
/**
 * Keeps the harmful omens that fall on Ombrels and single out a class. The order of the tests
 * matters: effect.on is checked first, which narrows the effect to the kind that has a who, and
 * only then is who searched for cls. The in operator throws on anything that is not an object, so
 * moving that test to the front could break the module as it loads.
 */
const classIlls = omens.filter(({ boon, effect }) => !boon && effect.on === 'ombrel' && 'cls' in effect.who);
/**
 * Kept as a list because the deeds chapter needs both ends of it. The table must have at least one
 * title: Math.min of nothing is Infinity and Math.max of nothing is -Infinity, and the sentence
 * would print them.
 */
const titlePcts = titles.map(({ buff }) => buff.pct);
/** An example, not a rule. */
const goodRun = 35;

/**
 * One constant sets the size of both lists, so the day and the week are filled from
 * missionsAPeriod under two names; if they ever differ, the two placeholders can be given
 * different values without touching the sentence. The names in braces must match the keys of the
 * object beside them. Some facts are plain words and do not follow the tables: midnight UTC,
 * Monday, and the single item in the day's last chest. After a change to the daily milestones that
 * last sentence has to be read again, while the weekly count follows by itself through
 * weeklyItems.
 */
export const missions: GuideChapter = {
  id: 'missions',
  art: iconArt('quest'),
  title: translate('MISSIONS'),
  intro: translate(
    'The Village Council sets missions for the day and for the week, and pays for each one you finish. They are mostly things you were going to do anyway. The Council calls this leadership.',
  ),
  entries: [
    {
      title: translate('{day} a day, {week} a week', { day: missionsAPeriod, week: missionsAPeriod }),
      icon: 'town',
      art: iconArt('quest'),
      body: translate(
        'TODAY has {day} missions and turns over at midnight UTC; THIS WEEK has {week} and turns on Monday. Nothing carries over. The Council has a short memory and is proud of it.',
        { day: missionsAPeriod, week: missionsAPeriod },
      ),
      image: screenshot('missions'),
      caption: translate("The day's missions, with the path of chests above them."),
    },
    {
      title: translate('They are things you do in a fight'),
      icon: 'crit',
      art: iconArt('swords'),
      body: translate(
        'Outside the story, missions count what happens in your runs and matches, added up over as many as it takes. There is nothing to accept first. Practice and friendlies do not count, since Puddleford and your friends will sign anything.',
      ),
    },
    {
      title: translate('The path above the list'),
      icon: 'shards',
      art: iconArt('chest-3'),
      body: translate(
        'Each mission you finish reaches another chest on the path, which pays on top of the mission itself. Tap a chest to open it. It is the only path here with nothing coming down it.',
      ),
    },
    {
      title: translate('Finished is not claimed'),
      icon: 'rate',
      art: iconArt('check'),
      body: translate(
        'The path counts missions that are finished, whether you have claimed them or not. But nothing is paid until you press Claim, and it is gone when the day or the week turns. The treasurer is counting on that.',
      ),
    },
    {
      title: translate('Counted by the server'),
      icon: 'shield',
      art: iconArt('sealed-scroll'),
      body: translate(
        'The server plays each fight again and counts for itself, so progress shows once the fight is over. Every village gets the same {n}. Your own account of events is welcome at the inn.',
        { n: missionsAPeriod },
      ),
    },
    {
      title: translate('What they pay'),
      icon: 'heal',
      art: iconArt('gift-2'),
      body: translate(
        "Missions pay dust and class experience, and the weekly ones items too. The day's last chest holds an item, and the week's hold {n} between them. Gratitude is extra, and has been out of stock for years.",
        { n: weeklyItems },
      ),
    },
  ],
};

/**
 * Single calls stand for whole rules here. xpForLevel(0) is the step from level 0 to level 1, the
 * cheapest one the text speaks of. talentResetCost(1) is the price of one point, quoted as the
 * price of every point, which holds while the cost grows evenly: at 50 a point, 4 points cost 200.
 * The entry on the cap says you have to choose, and that is true only while branchCap is below
 * branchRanks; a cap of 30 against 45 ranks leaves 15 unlearned. The raid picture has its path
 * written out because iconArt only reaches the icons folder.
 */
export const tree: GuideChapter = {
  id: 'tree',
  art: iconArt('sprout'),
  title: translate('THE STANDING TREE'),
  intro: translate(
    'The standing tree is what each class has learned for good: talents that come to every fight. It is the one thing in the village that remembers last time.',
  ),
  entries: [
    {
      title: translate('It starts at the crystal'),
      icon: 'town',
      art: iconArt('crystal'),
      body: translate(
        'Tap the crystal on the square to open the tree: a branch for each class, and one for raids. A talent can be learned once what it grows from is. Nobody has found a way to start at the top.',
      ),
      image: screenshot('talents'),
      caption: translate("One class's branch of the standing tree."),
    },
    {
      title: translate('Fielding a class is what pays for it'),
      icon: 'crit',
      art: iconArt('class-banner'),
      body: translate(
        'Every kill in a run gives experience to the classes that hurt it, by their share of the damage. Later waves and bosses give more; matches and the story give none. Watching from the bench teaches nothing, whatever the bench says.',
      ),
    },
    {
      title: translate('What a level costs'),
      icon: 'shards',
      art: iconArt('gem'),
      body: translate(
        "A class's first level takes {first} experience and each one after it more. A level is one point, and a point is one of the branch's {ranks} ranks. Trees are not known for hurrying.",
        { first: xpForLevel(0), ranks: branchRanks },
      ),
    },
    {
      title: translate('A day only moves you so far'),
      icon: 'rate',
      art: iconArt('hourglass'),
      body: translate(
        'Fights give at most {xp} experience a day, over all classes together. What missions and gifts pay comes on top. After that the Watch still fights, but has stopped listening.',
        { xp: dailyClassXp },
      ),
    },
    {
      title: translate('A branch only holds so much'),
      icon: 'stun',
      art: iconArt('lock'),
      body: translate(
        "A class's branch holds {cap} points and has {ranks} ranks to put them in, so you have to choose. Any more and it comes down on somebody's roof.",
        { cap: branchCap('beast'), ranks: branchRanks },
      ),
    },
    {
      title: translate('Changing your mind'),
      icon: 'heal',
      art: iconArt('reroll-wheel'),
      body: translate(
        'Forgetting a branch clears it, and costs {cost} of its own experience for every point that was in it. Elsewhere people forget things for nothing.',
        { cost: talentResetCost(1) },
      ),
    },
    {
      title: translate('The raid branch'),
      icon: 'damage',
      art: 'assets/talents/raid/party.png',
      body: translate(
        'The raid branch makes the monsters you send over the fence tougher, cheaper and nastier, and sending them in matches is what grows it. It is on the side of the tree that faces away from the square.',
      ),
      image: screenshot('raid-tree'),
      caption: translate('The raid branch, for what you send over the fence.'),
    },
    {
      title: translate('Over the fence too'),
      icon: 'shield',
      art: iconArt('swords'),
      body: translate(
        'In a match both villages bring their trees. The server reads them itself, so neither side can claim a taller one. Both still do.',
      ),
    },
  ],
};

/**
 * Week 0 is asked only for how many omens it has, and that count is taken to hold for any week.
 * The intro and the last entry say three in words, and two for the worse and one for the better,
 * so they need a new text if the number changes, while the first entry adjusts by itself. The
 * number of ills for each class is a plain division: 18 ills over 6 classes give 3, but 20 would
 * give a fraction. It is an average, so the claim that none is picked on also needs the omens to
 * be spread evenly among the classes.
 */
export const week: GuideChapter = {
  id: 'week',
  art: iconArt('week-page'),
  title: translate('THE WEEK'),
  intro: translate(
    'Each week three afflictions change the rules for everybody, two for the worse and one for the better. The Shaman sees them coming and tells people afterwards.',
  ),
  entries: [
    {
      title: translate('{n} every week, and everyone gets the same {n}', { n: weekOmens(0).length }),
      icon: 'town',
      art: iconArt('week-page'),
      body: translate(
        'One weakens some of the Watch, one makes the world harder, and one is in your favour. All {n} are the same in every village, so there is always somebody to complain with.',
        { n: weekOmens(0).length },
      ),
      image: screenshot('week'),
      caption: translate("A week's three afflictions, and the time until they turn."),
    },
    {
      title: translate('Monday, in the small hours'),
      icon: 'rate',
      art: iconArt('sun-moon'),
      body: translate(
        'The week turns at midnight UTC between Sunday and Monday, and no affliction stays two weeks running. Monday was not popular before, either.',
      ),
    },
    {
      title: translate('Everywhere, and to everybody'),
      icon: 'shield',
      art: iconArt('map'),
      body: translate(
        'They hold on the Clearing and the Coliseum, in runs, matches and practice, and a fight keeps the week it began in. Tournaments draft their own. The story is let off, having troubles enough.',
      ),
    },
    {
      title: translate('They are heavy on purpose'),
      icon: 'crit',
      art: iconArt('boss-helm'),
      body: translate(
        'An affliction is meant to make you change your Watch, not just sigh. Every class has {n} that can fall on it or on one of its parts, so none is picked on. Each is sure that it is.',
        { n: classIlls.length / classes.length },
      ),
    },
    {
      title: translate('When the forest is in a mood'),
      icon: 'hero',
      art: iconArt('curse-cloud'),
      body: translate(
        'The affliction on the world may hurry the horde or its waves, thin the moonshards, dim the crystal or toughen the bosses. One lets any wave past {wave} bring a boss it was not owed. No reason is given.',
        { wave: bossOmenFrom },
      ),
    },
    {
      title: translate('Where to look'),
      icon: 'damage',
      art: iconArt('inspect'),
      body: translate(
        'THIS WEEK on the square shows all three, and in a fight their badges stand under the wave: tap one to read it. Or listen at the well for a minute.',
      ),
    },
  ],
};

/**
 * The run of goodRun waves is set against a tier in words, not by a sum. At 2 experience a wave,
 * 35 waves give 70, which is most of a tier of 100; with other numbers in the season table, most
 * of a tier may stop being true though every figure printed is right. Check it whenever
 * passXpPerWave or PASS_LEVEL_XP moves. The welcome gifts are counted from their list, one gift
 * for each day, yet the title above them says a week, so a list that is not seven long needs a new
 * title as well.
 */
export const rewards: GuideChapter = {
  id: 'rewards',
  art: iconArt('gift'),
  title: translate('SEASON & GIFTS'),
  intro: translate(
    'The season pass pays you for holding waves, and a new village gets gifts just for turning up. It is less suspicious than it sounds.',
  ),
  entries: [
    {
      title: translate('The season fills as you hold'),
      icon: 'shards',
      art: iconArt('xp-star'),
      body: translate(
        'Outside the story, practice and friendlies, every wave you hold gives {per} season experience, and every {level} opens the next of {tiers} tiers. A run to wave {deep} is most of a tier, and most of an evening.',
        {
          per: passXpPerWave,
          deep: goodRun,
          level: PASS_LEVEL_XP,
          tiers: SEASON.tiers.length,
        },
      ),
    },
    {
      title: translate('Two lines'),
      icon: 'crit',
      art: iconArt('title-ribbon'),
      body: translate(
        "The free line is everybody's, and pays experience, emotes and skins. The second line is still to come and cannot be bought. People go and look at it anyway.",
      ),
    },
    {
      title: translate('Season prizes'),
      icon: 'shards',
      art: iconArt('trophy-3'),
      body: translate(
        'A season lasts {weeks} weeks, and then the boards of holds and of ratings on both grounds pay their best places in dust; the ratings pay QUD too, and the holds ZEK. Only the ZEK has to be claimed, at the leaderboard, where the others can see you.',
        { weeks: seasonWeeks },
      ),
    },
    {
      title: translate('A gift a day for a week'),
      icon: 'heal',
      art: iconArt('gift'),
      body: translate(
        'A new village gets a gift on each of its first {days} days: look for GIFT on the square. After that you are a local, and get what the locals get.',
        { days: WELCOME_GIFTS.length },
      ),
    },
    {
      title: translate('Missing a day costs nothing'),
      icon: 'rate',
      art: iconArt('hourglass'),
      body: translate(
        'The next gift waits until you come back, however long that is. None of them is cheese.',
      ),
    },
  ],
};

/**
 * The table of deeds is imported as allDeeds because this chapter takes the name deeds for its
 * export. The counts of deeds and of titles come from two lists, and the text treats titles as
 * some of the deeds, so each title has to belong to a deed for the sentence to hold. The three
 * waves come from deedWaves by name, but what is asked at each of them, such as level 1 or a
 * single Ombrel, is written in words and must be changed by hand with the rule. Titles of 3, 5 and
 * 8 percent would read as 3% to 8%.
 */
export const deeds: GuideChapter = {
  id: 'deeds',
  art: iconArt('medal-gold'),
  title: translate('DEEDS & TITLES'),
  intro: translate(
    'A deed is something hard done in a single run, and the hardest give a title that makes your Watch stronger. The village would have talked about you anyway.',
  ),
  entries: [
    {
      title: translate('{n} of them, and the road is the only place', { n: allDeeds.length }),
      icon: 'town',
      art: iconArt('medal-gold'),
      body: translate(
        'All {n} are earned by defending the Clearing, and are written down when the run ends. The Coliseum, matches and the story earn none. The clerk does not travel.',
        { n: allDeeds.length },
      ),
      image: screenshot('deeds'),
      caption: translate('The deeds, with what each asks and what it is worth.'),
    },
    {
      title: translate('Most of them ask you to do without'),
      icon: 'shield',
      art: iconArt('fist'),
      body: translate(
        'Hold to wave {long} with nobody on the stumps above level 1, to wave {early} with one Ombrel, to wave {mid} without a totem, and so on. The old people did it all the time, to hear them tell it.',
        { long: deedWaves.long, early: deedWaves.early, mid: deedWaves.mid },
      ),
    },
    {
      title: translate('One asks you to sit on it'),
      icon: 'shards',
      art: iconArt('chest-3'),
      body: translate(
        'Have {n} moonshards in the purse at once; what lies in the bank does not count. The Watch will be looking at you the whole time.',
        { n: hoardShards },
      ),
    },
    {
      title: translate('{n} of them are titles', { n: titles.length }),
      icon: 'crit',
      art: iconArt('title-ribbon'),
      body: translate(
        'A title adds {low}% to {top}% to one stat of your whole Watch, the hero included. It also goes after your name, which is what people are really after.',
        { low: Math.min(...titlePcts), top: Math.max(...titlePcts) },
      ),
    },
    {
      title: translate('One at a time, and it is a choice'),
      icon: 'damage',
      art: iconArt('star-badge'),
      body: translate(
        'You wear one title at a time, and can change it at the deeds for nothing. Wearing all of them was tried. The introductions took until wave three.',
      ),
    },
    {
      title: translate('It applies everywhere'),
      icon: 'rate',
      art: iconArt('map-2'),
      body: translate(
        'The title you wear works on every ground, and in matches, where the server reads it for itself. The monsters cannot read, but seem to know.',
      ),
    },
    {
      title: translate('The board remembers which one'),
      icon: 'shards',
      art: iconArt('trophy-2'),
      body: translate(
        'A record on the leaderboard shows the title you wore when you set it. Changing it afterwards changes nothing there. It is like an old portrait, hat and all.',
      ),
    },
  ],
};
