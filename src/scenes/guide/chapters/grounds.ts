// Where fights take place: the two endless grounds, and the story.
import { translate } from '../../../i18n/translate.ts';
import { STORY_STOPS } from '../../../tables/story/stops.ts';
import { showSeconds } from '../../../td/content/display.ts';
import { coliseumGround } from '../../../td/content/grounds.ts';
import { recipes } from '../../../td/content/village.ts';
import { roadHpPct } from '../../../td/rules/horde/spawn.ts';
import { freeBerryTicks } from '../../../td/rules/step.ts';
import { roadWatchPct } from '../../../td/rules/watch/tower-stats.ts';
import { iconArt, screenshot, type GuideChapter } from './records.ts';

/**
 * The story's forge entry shows this as what a totem takes, and the recipe is chosen by its place
 * in the list alone. So the first recipe has to remain a totem that costs wood and stone: put
 * another in front of it and the guide quotes that one's cost without any complaint from the
 * compiler. The `!` checks nothing, and with an empty list reading the cost would throw while the
 * module loads, which would stop the guide from loading at all.
 */
const stoneCost = recipes[0]!.cost;

/**
 * The two percentages in "Without a hero" are kept in different forms. roadWatchPct is already the
 * extra that an Ombrel gets, so it is shown as it is. roadHpPct is the horde's health as a share
 * of the usual, so 100 is taken off to get the extra: 130 would read as "30% more health". The
 * platform's size is counted from the Coliseum's stands, and the berry interval is turned from
 * ticks into seconds. "Ten stumps", "three places" and "either road" are plain words, to be
 * changed by hand if a ground is altered or added.
 */
export const grounds: GuideChapter = {
  id: 'grounds',
  art: iconArt('signpost'),
  title: translate('THREE GROUNDS'),
  intro: translate(
    'There are three places to fight: the Clearing, the Coliseum and the road north, which is the story. The horde is the same in all of them. It does not travel for the scenery.',
  ),
  entries: [
    {
      title: translate('Choosing where'),
      icon: 'town',
      art: iconArt('signpost'),
      body: translate(
        'DEFEND, FIGHT and PRACTICE each ask which ground you want: the Clearing or the Coliseum. DEFEND offers the story as well. Nobody has yet been allowed to choose staying in.',
      ),
      image: screenshot('grounds'),
      caption: translate('The three grounds as DEFEND offers them, with the best hold on each.'),
    },
    {
      title: translate('The Clearing'),
      icon: 'hero',
      art: iconArt('shield'),
      body: translate(
        'One straight road, ten stumps beside it, and a hero that you walk about yourself. The hero bites, casts and picks up what falls. The village has always done it this way, and has had to rebuild only a few times.',
      ),
    },
    {
      title: translate('The Coliseum'),
      icon: 'range',
      art: iconArt('swords'),
      body: translate(
        'There is no hero here: {n} of the Watch stand on a platform, and the horde takes either road round it to the crystal. Whoever built it thought the fighting wanted an audience.',
        { n: coliseumGround.stands.length },
      ),
    },
    {
      title: translate('Without a hero'),
      icon: 'crit',
      art: iconArt('claw-strike'),
      body: translate(
        'On the Coliseum every Ombrel hits and poisons {watch}% harder, and the horde has at least {horde}% more health. Both sides think the other got the better of it.',
        { watch: roadWatchPct, horde: roadHpPct - 100 },
      ),
    },
    {
      title: translate('Orlen fetches'),
      icon: 'shards',
      art: iconArt('loot-bag'),
      body: translate(
        'On the Coliseum, tap what has dropped and Orlen goes to fetch it. Berries need no picking there: one arrives every {secs}. Do not ask him where he keeps them.',
        { secs: showSeconds(freeBerryTicks) },
      ),
    },
    {
      title: translate('Kept apart'),
      icon: 'shield',
      art: iconArt('trophy'),
      body: translate(
        'The Clearing and the Coliseum each keep their own board of holds, their own queue and their own rating. Deeds are earned on the Clearing only. The Council does not recognise anything done in front of a crowd.',
      ),
    },
  ],
};

/**
 * The intro counts the stops in the story table, so a new stop changes it without an edit. The one
 * other place with figures is the forge, which reads wood and stone from the recipe picked above;
 * a recipe that took a third material would show just these two. The remaining entries describe
 * behaviour in words, so a change to the night, the flag or the rules of the northern stops has to
 * be carried over here by hand. The first five entries tell how any story day works, and the last
 * leaves each northern stop to explain itself.
 */
export const story: GuideChapter = {
  id: 'story',
  art: iconArt('map'),
  title: translate('THE ROAD NORTH'),
  intro: translate(
    'The story is {n} stops: first some days in the village, then up the road to the mountain. Unlike the other grounds it has an end, and something is waiting at it.',
    { n: STORY_STOPS.length },
  ),
  entries: [
    {
      title: translate('A stop at a time'),
      icon: 'town',
      art: iconArt('map'),
      body: translate(
        'A stop is held when you have beaten its last wave and done its jobs, and that opens the next. A held stop can be walked again whenever you like. The monsters are very good about it. The story pays in company: no season experience, nothing for the classes, and a held day is one fight to the missions.',
      ),
      image: screenshot('story-map'),
      caption: translate('The map of the road north, with the stop that comes next.'),
    },
    {
      title: translate('Houses work while somebody stands by them'),
      icon: 'heal',
      art: iconArt('resources-crate'),
      body: translate(
        'Stand an Ombrel on the stump by a work house and it makes food, wood or stone; the badge beside it chooses which. The road house turns food into walkers, who go up the road and fight. Left alone, a house does what anybody would.',
      ),
      image: screenshot('story-village'),
      caption: translate('A day in the village: Ombrels at the houses, and the stock they have made.'),
    },
    {
      title: translate('The forge'),
      icon: 'up',
      art: iconArt('anvil'),
      body: translate(
        "Tap the anvil to turn the village's stock into totems and items. A totem takes {wood} wood and {stone} stone, and is lent for that road only. The smith wants it back, and knows where you live.",
        { wood: stoneCost.wood, stone: stoneCost.stone },
      ),
      image: screenshot('story-forge'),
      caption: translate('The village forge, with what it makes and what each thing takes.'),
    },
    {
      title: translate('Night'),
      icon: 'sleep',
      art: iconArt('campfire'),
      body: translate(
        'At night only what is lit can be stood on or shot at. A torch burns low until an Ombrel stands on its stump, and then lights as far as that Ombrel reaches. The horde manages without.',
      ),
      image: screenshot('story-night'),
      caption: translate('The village at night, lit as far as the Ombrels at the torches reach.'),
    },
    {
      title: translate("The walkers' flag"),
      icon: 'range',
      art: iconArt('banner'),
      body: translate(
        'Drag the flag along the road and the walkers take their stand there. Put it where the Watch can reach what they stop. They will follow it anywhere, which their mothers warned them about.',
      ),
    },
    {
      title: translate('Up the road'),
      icon: 'shield',
      art: iconArt('rune-stone'),
      body: translate(
        'Every stop in the north has a rule of its own, and tells you when you get there. The pond feeds walkers on fish, the ruins let you shut roads with rubble, and here and there rocks hang over the last boss. It has not looked up.',
      ),
    },
  ],
};
