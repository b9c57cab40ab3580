// What creatures give each other by where they stand: groups, connections and shapes.
import { translate } from '../../../i18n/translate.ts';
import { classes, type CreatureClass } from '../../../td/content/creature.ts';
import { formationShapes, shapeById } from '../../../td/content/formations.ts';
import { oppositeSlot, slotFacings } from '../../../td/content/grounds.ts';
import { beastPack, classClusterRules } from '../../../td/rules/watch/clusters.ts';
import { bigCluster, linkBonus, mostLinks, shardsPerPlant } from '../../../td/rules/watch/layout-bonus.ts';
import { className } from '../../../ui/drawing/class-look.ts';
import { SLOT_WORDS } from './parts.ts';
import { iconArt, screenshot, type GuideChapter, type GuideEntry } from './records.ts';

/**
 * What a group of each class does, worded once when the module loads. The Record type asks for a
 * text per class. Only the beast and plant texts carry figures, taken from the rules. The bug text
 * says in words that bugs need one more than the others, so it has to be reread when the minimum
 * sizes in classClusterRules change.
 */
const GROUP_TEXTS: Readonly<Record<CreatureClass, string>> = {
  beast: translate(
    'Every beast in the group adds to the damage of all of them, and {min} or more also gain {pct}% critical chance. They egg each other on.',
    { min: beastPack.min, pct: beastPack.critPct },
  ),
  bird: translate(
    'Every bird in the group adds to its damage, and a larger flock shoots faster as well. None of them can bear to be second.',
  ),
  aquatic: translate(
    'Every aquatic in the group adds to its reach and to its chance to stun. The stumps stay damp for days.',
  ),
  bug: translate(
    'Every bug in the group makes the poison of all of them stronger. They need one more than the others to get started, since two bugs is only a conversation.',
  ),
  plant: translate(
    'Every plant in the group adds to its mending and to its chance to root, and {pct}% to the moonshards of every kill. It is the only gardening that has ever paid.',
    { pct: shardsPerPlant },
  ),
  reptile: translate(
    'Every reptile in the group deepens the slow of all of them. They see no reason why anything should hurry.',
  ),
};

/**
 * Names what a class's connections improve, for the title of its ladder. These words are kept by
 * hand beside the rules, so a class whose bonus changes in kind needs its phrase changed too.
 */
const LINK_FEEDS: Readonly<Record<CreatureClass, string>> = {
  beast: translate('damage and crit'),
  bird: translate('attack speed'),
  aquatic: translate('range and stun'),
  bug: translate('poison'),
  plant: translate('heal and root'),
  reptile: translate('slow'),
};

/**
 * Makes the card for one class. The size in the title is the smallest group that counts, so a
 * minimum of 3 gives "bug · 3 together". The screenshot is looked up by class, as in synergy-bug,
 * so a new class needs a picture of that name.
 */
function groupEntry(cls: CreatureClass): GuideEntry {
  return {
    title: translate('{cls} · {n} together', { cls: className(cls), n: classClusterRules[cls].min }),
    cls,
    body: GROUP_TEXTS[cls],
    image: screenshot(`synergy-${cls}`),
    caption: translate(
      'Three of the {cls} class stand together: their icon lights up under the wave, and a tap on it tells what the group is worth.',
      { cls: className(cls) },
    ),
  };
}

/**
 * Writes the bonus for every possible count of connections as one line. For birds it runs from "1
 * connection: +4%" and "2 connections: +9%" up to "6 connections: +48%", with a full stop after
 * the last. Each figure is the bonus for the whole count, not what the latest connection adds.
 */
function linkLadder(cls: CreatureClass): GuideEntry {
  const rungs = Array.from({ length: mostLinks }, (_, index) => {
    // linkBonus is asked about a number of connections, and the array index starts at 0.
    const n = index + 1;
    // Singular and plural are two whole phrases rather than one with an "s" added, so that a
    // translation can word each in its own way.
    return translate(n === 1 ? '{n} connection: +{pct}%' : '{n} connections: +{pct}%', {
      n,
      pct: linkBonus(cls, n),
    });
  });
  return {
    title: translate('{cls} connections · {feeds}', { cls: className(cls), feeds: LINK_FEEDS[cls] }),
    cls,
    body: `${rungs.join(' · ')}.`,
  };
}

/**
 * The text presents these as running from the right and against the clock, so the order of
 * slotFacings is part of what the reader is told.
 */
const faces = slotFacings.map(({ slot }) => SLOT_WORDS[slot]);
/**
 * Each pair is made of a face and its opposite, so going through all six would name every pair
 * twice. Half the list gives three pairs, provided that no two faces in the first half are
 * opposite each other.
 */
const pairs = slotFacings
  .slice(0, slotFacings.length / 2)
  .map(({ slot }) => translate('{a} meets {b}', { a: SLOT_WORDS[slot], b: SLOT_WORDS[oppositeSlot(slot)] }));
/**
 * The lookup may come back empty as far as the types know, so the chapter has a title and a figure
 * of 10 to fall back on. That 10 is typed in by hand and does not follow the rules.
 */
const wedge = shapeById('triangle');

/**
 * One card per class, in the order of the classes list. The intro's number is bigCluster, the size
 * from which the whole town gains, which is a different threshold from the minimum in each card's
 * title.
 */
export const synergy: GuideChapter = {
  id: 'synergy',
  art: iconArt('elements'),
  title: translate('GROUPS'),
  intro: translate(
    "Ombrels of one class on touching stumps make a group, and each member makes all of them better. Only a class's largest group counts, and the hero joins from wherever it is. From {n} of a class the whole town gets the bonus, and has to hear about it.",
    { n: bigCluster },
  ),
  entries: classes.map(groupEntry),
};

/**
 * Three written entries come first and a ladder for each class follows, nine cards with six
 * classes. The ladders are as long as mostLinks, but "up to six" and "a seventh" in the entry on
 * counting are plain words, as are the "six faces". Change the limit and the ladders follow by
 * themselves while those sentences do not.
 */
export const links: GuideChapter = {
  id: 'links',
  art: iconArt('chain'),
  title: translate('CONNECTIONS'),
  intro: translate(
    'Two neighbours are connected when the parts they turn to each other are of one class, and both get better at what that class does. Their bodies need have nothing in common. Many marriages here work that way.',
  ),
  entries: [
    {
      title: translate('The six faces'),
      icon: 'town',
      art: iconArt('chain'),
      body: translate(
        'An Ombrel on a stump has six faces, one for each part; from the right and against the clock they are {faces}. Between neighbours the rule is: {pairs}. Nobody asked the tail.',
        { faces: faces.join(', '), pairs: pairs.join(', ') },
      ),
    },
    {
      title: translate('Reading the board'),
      icon: 'hero',
      art: iconArt('inspect'),
      body: translate(
        'Pick an Ombrel up and everybody shows a hexagon, each side in the colour of its part: put like against like. The small map under the wave shows what is connected, and a tap on it says what that is worth. Squinting is traditional but not required.',
      ),
    },
    {
      title: translate('How many'),
      icon: 'crit',
      art: iconArt('star-badge'),
      body: translate(
        'Connections are counted by class over the whole board, up to six, and everybody in one gets the bonus for the whole count. Each is worth more than the one before. A seventh is just showing off.',
      ),
    },
    ...classes.map(linkLadder),
  ],
};

/**
 * The Wedge is the one shape explained here, so the last entry counts one fewer than the intro:
 * were there 12 shapes, it would speak of the other 11. Both counts come from the length of
 * formationShapes, so a new shape is announced without being described. The Wedge's percentage is
 * read from its own record in the shape table.
 */
export const shapes: GuideChapter = {
  id: 'shapes',
  art: iconArt('blueprint'),
  title: translate('SHAPES'),
  intro: translate(
    'Connected Ombrels that stand in the right shape earn a bonus on top, and there are {n} such shapes. The Shaman says it is geometry, in the voice she uses for curses.',
    { n: formationShapes.length },
  ),
  entries: [
    {
      title: translate('An arrangement can pay by itself'),
      icon: 'town',
      art: iconArt('blueprint'),
      body: translate(
        "A shape pays the whole village, not only those who stand in it. Some lift every Ombrel in town, and others harden what walks the other village's road. In the story none of them counts. A shape may be turned any way round; the horde has no eye for it.",
      ),
    },
    {
      title: wedge?.name ?? translate('The Wedge'),
      icon: 'crit',
      art: iconArt('target'),
      body: translate(
        'Three Ombrels in a triangle, each connected to both the others, give every Ombrel in town {pct}% more damage. No shape is smaller, and it is the only one you get told.',
        { pct: wedge?.mine?.damage ?? 10 },
      ),
    },
    {
      title: translate('Every edge has to be a real connection'),
      icon: 'range',
      art: iconArt('chain'),
      body: translate(
        'Wherever two Ombrels of a shape touch, their faces must match. Standing in a triangle is not enough. Any three people can do that, and at the well they do.',
      ),
    },
    {
      title: translate('Exactly that shape, and nothing more'),
      icon: 'shield',
      art: iconArt('check'),
      body: translate(
        'A shape counts only when it is the whole of a connected group. Connect one more Ombrel to it and it is another shape, or none. There is always somebody who wants to join in.',
      ),
    },
    {
      title: translate('The other {n} are yours to find', { n: formationShapes.length - 1 }),
      icon: 'hero',
      art: iconArt('map'),
      body: translate(
        'The other {n} are not written down here. When you make one, its mark appears under the wave, and a tap tells you what it pays. There was a list once, but a slime had it.',
        { n: formationShapes.length - 1 },
      ),
    },
  ],
};
