// What the village says over the shoulder of somebody who is putting a Watch together. Wrench explains, the Shaman
// has seen signs, and Puddle has come over from Puddleford to look, for no reason.
import { translate, type TextValues } from '../../i18n/translate.ts';
import { ticksPerSecond } from '../../td/content/display.ts';
import { bossRules } from '../../td/content/monsters.ts';
import type { Stat } from '../../td/content/stand-stats.ts';
import { totemMendTicks } from '../../td/content/totems.ts';
import { heroRespawnTicks } from '../../td/rules/hero/hero-down.ts';
import { mostPoisonStacks } from '../../td/rules/hits/poison.ts';
import { stunTicks } from '../../td/rules/horde/monsters.ts';
import { refundPct } from '../../td/rules/orders/watch.ts';

export type CoachSpeaker = 'shaman' | 'wrench' | 'puddle';

export interface CoachLine {
  who: CoachSpeaker;
  text: string;
}

const by =
  (who: CoachSpeaker) =>
  (text: string, values?: TextValues): CoachLine => ({ who, text: translate(text, values) });
const shaman = by('shaman');
const wrench = by('wrench');
const puddle = by('puddle');

const bubble = { n: stunTicks / ticksPerSecond };

/** One of the list, by chance. */
export function pickRandom<Entry>(list: readonly Entry[]): Entry {
  return list[Math.floor(Math.random() * list.length)] as Entry;
}

/** The builder opens for a guest. The screen fills in `n`, the places of the ground. */
export const COACH_OPEN = [
  shaman('The Watch is {n}. The Village Council had it put on a plaque, so that nobody would have to count.'),
  shaman('Tap somebody and read the little words. I wrote them. Nobody reads them.'),
];

/** The same, where one of them leads. */
export const COACH_OPEN_HERO = [
  ...COACH_OPEN,
  wrench(
    'Pick up to {n}, and make one of them the hero. That one walks the field; the others get the stumps, as far as they go.',
  ),
];

/** It opens for somebody who has brought creatures of their own. */
export const COACH_WALLET = [
  wrench('These came out of your wallet. Same parts, same rules, better manners.'),
  shaman('Yours, all of them. I can tell. They looked up when you came in.'),
];

/** A creature joins whose strongest stat has not been talked about. */
export const COACH_CLASS: Readonly<Record<Stat, readonly CoachLine[]>> = {
  attack: [
    wrench(
      'Beast parts hit harder. That is all they do, and nobody has complained yet. Nobody who was hit, either.',
    ),
    shaman('Beast. I see teeth in its future. Also at the front of it.'),
  ],
  speed: [
    wrench('Bird parts fire faster. Not harder. More often, until it comes to the same.'),
    puddle('We had birds in Puddleford. They were so quick that they left.'),
  ],
  range: [
    wrench(
      'Aquatic parts reach further. Now and then one puts a monster in a bubble, and then it does nothing for {n} seconds.',
      bubble,
    ),
    shaman('I was in a bubble once. {n} seconds. I have thought about it since.', bubble),
  ],
  poison: [
    wrench('Bug parts poison. Every hit adds a dose, up to {n}. One more would be showing off.', {
      n: mostPoisonStacks,
    }),
    shaman('Do not let it lick the spoon.'),
  ],
  heal: [
    wrench(
      'Plant parts put light back into the crystal with every hit. Sometimes they root a monster where it stands, too.',
    ),
    puddle('Ours mends itself. It is only that it has not started.'),
  ],
  slow: [
    wrench('Reptile parts slow things down, and slow on top of slow is slower. I tested it on the postman.'),
    shaman('Cold blood. It will get there. So will the monster, but next week.'),
  ],
};

/** A creature joins with three parts on one stat. */
export const COACH_BUILD = [
  wrench('Three parts on one stat. That is not luck any more, that is a build.'),
  shaman('It knows what it wants. I have met kings who did not.'),
  wrench(
    'Put it beside others of its colour, and it stacks again. Parts on the neighbours count towards the same sum.',
  ),
];

/** One is sent home. */
export const COACH_REMOVED = [
  puddle('We would have kept it. We would have had to, it is our only rule.'),
  shaman('It says it wanted to go home anyway. They all say that. They go and stand by the window.'),
  wrench('Back on the bench, then. The bench is oak. It has seen worse and held it up.'),
];

export const COACH_FULL = [
  shaman('There. Exactly the ones I foresaw. I foresaw them as they came in.'),
  wrench('That is a Watch. And the crystal shoots as well, in its way. Off you go.'),
];

/** Somebody more will not fit. The screen fills in `n`, the places of the ground. */
export const COACH_NO_ROOM = [
  shaman('{n}. It is on the plaque. Take one out first.'),
  wrench('No room. Swap one out.'),
];

/** The village is to choose from a shelf on which nobody is free. */
export const COACH_NOBODY_FREE = [
  wrench('I have been through that lot, and nobody is free. Show me the others.'),
];

/** The Watch is touched while its members are still being read from the chain. */
export const COACH_ROLL_CALL = [
  wrench('One moment. I am still calling the roll, and the chain is slow to say "here".'),
];

/** The road is asked for while the totems are still on their way from the server. */
export const COACH_COUNTING = [
  wrench('One moment. I am counting the totems, and the server is holding some of the fingers.'),
];

/** Some of them could not be read. */
export const COACH_ABSENT = [
  wrench(
    'The chain did not answer for some of your Watch. They stay home today, and keep their places unless you give them away.',
  ),
];

/** Setting out with nobody. */
export const COACH_EMPTY = [wrench('You need at least one. The crystal cannot do this alone. It has tried.')];

/** Nothing has been said for a while. */
export const COACH_TIPS = [
  wrench(
    'Every tenth wave brings something large. It shrugs off {n}% more of poison, slow and holds than its kind does. Hitting it still works.',
    { n: bossRules.resistPct },
  ),
  wrench('Sell somebody on the road and you get back {n}%. The rest is feelings.', { n: refundPct }),
  wrench('The crystal shoots on its own. Badly. Say nothing, it is proud of it.'),
  wrench(
    'Each level costs more than the last. Two at level three usually beat one at level six, and they have company.',
  ),
  puddle('I am not looking at your list. I am looking at the wall behind your list.'),
  shaman('A rooted monster that has reached the crystal still bites. It has nowhere else to be.'),
  wrench(
    'If you cannot decide, take the one that is looking at you. The others will be asleep by wave three.',
  ),
  shaman(
    'The signs say you should hurry. The signs have always said that. I stopped hurrying and the signs did not mind.',
  ),
];

/** One gets the star. The screen adds the name and the horn's trick. */
export const COACH_HERO = [
  wrench(
    'The hero walks: W, A, S and D, or a thumb on the grass. F bites and Space is the horn, or press their buttons. It bites only when told.',
  ),
  shaman('A champion. I felt it in my knee, and my knee is usually only weather.'),
  puddle('Our hero is bigger. You cannot see ours today. It is also busy.'),
  wrench(
    'If it goes down, it lies there for {n} seconds, and longer the more it has grown. Or you press its ghost and pay for it.',
    { n: heroRespawnTicks(1) / ticksPerSecond },
  ),
];

/** The Watch sets out. */
export const COACH_LAUNCH = [
  wrench('Places, everyone. The other place, Nibble.'),
  shaman('Go with the blessing of the Council. It was three votes to two.'),
];

// Totems

export const COACH_TOTEMS = [
  wrench('Totems buff the whole town for as long as they stand. Standing is all they were ever good at.'),
  wrench('Up to four of them. Drag them into the plots. They will not walk, I have offered.'),
  shaman(
    'Its head works for your creatures, and twice as hard for those of its own class. It is only fair if you are its own class.',
  ),
  wrench(
    'Standing one on the road costs moonshards. You will not have all four up in wave one, so put the one you need first.',
  ),
  puddle('In Puddleford we have one totem. It fell over, and now it is a bench.'),
];

export const COACH_TOTEM_TIPS = [
  wrench('Two totems of one class lift each other by half. They do not say so. You can tell by the humming.'),
  wrench(
    'Damage, rate, reach and crit count double for the favoured class. Mending and moonshards never do. I asked.',
  ),
  wrench(
    'You pay for a totem once a match. If it is hexed off its plot, it rests on the tray and stands up again for nothing.',
  ),
  wrench(
    'Every village has a rune code. Ours is secret. I would tell you, but then there would be two of us.',
  ),
  wrench(
    "Monsters on your road sometimes drop a rune of the other village's code. A boss always does. Bosses are careless people.",
  ),
  wrench('With all four runes the hex is certain. With fewer you are guessing, and they can hear you guess.'),
  wrench(
    'A wrong code makes you wait, and every wrong one makes you wait longer. After a hex that lands, they change the code.',
  ),
  wrench(
    'The foot of a totem does nothing for your own. It makes what you send over the fence tougher. Think of it as a gift.',
  ),
  shaman(
    'A totem with a plant for its middle mends the crystal a little, every {n} seconds. I have sat beside one and counted. It was a good afternoon.',
    { n: totemMendTicks / ticksPerSecond },
  ),
  shaman(
    'Gale and Feather are both birds, one at the top and one at the bottom. They do not look alike. Neither do my brothers.',
  ),
  shaman('Never thank a totem. It gets ideas, and it has nowhere to put them.'),
  puddle('Is that your rune code on the table? I only ask because I cannot read it from here.'),
  puddle('We do not hex people in Puddleford. We wrote it down wrong, and it keeps raining on us.'),
];

/** The screen fills in the totem's `name`, its `effects` in one sentence, its class `cls` and its `cost`. */
export const COACH_TOTEM_PICKED = [
  wrench('{name}: {effects}; {cls}s feel it twice, and it costs {cost} moonshards to stand on the road.'),
  wrench('Good. {name} is a {cls} totem; another {cls} totem beside it lifts both by half.'),
  shaman('The {name} totem. It hums. Wrench says it is {effects}. I say it hums.'),
];

export const COACH_TOTEM_REMOVED = [
  wrench('Left home. Fewer totems means fewer moonshards spent on the road, which is not nothing.'),
  shaman('It will sulk. Totems are good at it. They have practised.'),
];

export const COACH_TOTEM_SPENT = [
  wrench('That one is spent. Feed it at the forge and it will travel again.'),
];

// Items

export const COACH_POCKETS_FULL = [wrench('Five pockets, and they are full. Put something back first.')];

export const COACH_ALL_PACKED = [wrench('That is all of them. The rest are already in the pockets.')];
