// What is said on the five days in the village. The lines are also the lesson: each day's rule is told here.
import { translate } from '../../i18n/translate.ts';
import { line, type StopWords } from './dialogue.ts';

/**
 * Most beats here hang on the walkthrough instead of on wave numbers. A key such as `step:rune`
 * must match the `id` of a `WalkthroughStep`, so renaming the step without its beat parts the
 * words from the moment they explain. Two keys stand outside that pattern before the close:
 * `cleared:2` teaches the horn once the road is empty, and `alone` ends the guidance. The lines in
 * `alone` also prepare for the tenth wave, whose boss stands still just for walkers. At twenty
 * food a head, sixty food sends three, which is why the farm goes back from wood to food.
 */
export const villageWakesWords: StopWords = {
  blurb: translate('The forest is on the road and nobody has had breakfast. Learn where to stand.'),
  meet: [
    {
      bg: 'earth_road',
      lines: [
        line(
          'narrator',
          'Morning. Brisket is back from the first bend. The shard hums, the crystal hums back, and between them they have woken the forest.',
        ),
        line(
          'brisket',
          'The forest is on the road, so I cannot be. North will have to wait. I have put the sandwich somewhere safe.',
        ),
        line('rumble', 'Heard growling. Some of it was me.'),
        line('brisket', 'Then we hold the green first. One thing at a time, and I will say which thing.'),
      ],
    },
  ],
  beats: [
    {
      at: 'step:brisket',
      lines: [
        line(
          'brisket',
          'Whoever stands on a stump fights whatever comes by. Whatever gets by goes for the crystal.',
        ),
        line(
          'brisket',
          'Put me on the stump by the crossing. It does not get the sun. I would like that written down.',
        ),
      ],
    },
    {
      at: 'step:fernanda',
      lines: [
        line(
          'fernanda',
          'The stump by the farm house is not for fighting. Whoever stands there works the house, and I suppose that is me.',
        ),
        line(
          'fernanda',
          'The badge shows what I am making. When its ring fills, there is a batch. No need to thank me. Nobody does.',
        ),
      ],
    },
    {
      at: 'step:rumble',
      lines: [line('rumble', 'Two cover the crossing. He bites the front. I bite the rest.')],
    },
    {
      at: 'step:rune',
      lines: [
        line('brisket', 'One of them dropped something. It is not food. I checked.'),
        line(
          'crumb',
          'Page twelve: runes and charms. They turn up on the road, and they last until the day is done.',
        ),
        line(
          'crumb',
          'A rune goes on an Ombrel of its own class, one each. A charm goes on a part of its own class, one to a part.',
        ),
        line(
          'brisket',
          'It is in the bag, bottom right. It is a beast rune, and I am a beast. I am only mentioning it.',
        ),
      ],
    },
    {
      at: 'cleared:2',
      lines: [
        line('rumble', 'Road is empty. So am I.'),
        line(
          'brisket',
          'The horn, top right, calls the next wave now. The sooner you blow it, the more moonshards it pays, and the sooner it is lunch.',
        ),
      ],
    },
    {
      at: 'step:squelch',
      lines: [
        line(
          'squelch',
          'Put me by the forge house. I turn food into walkers, twenty a head. They come out a bit damp.',
        ),
        line(
          'squelch',
          'They go up the road and hold the crossing until they fall. Lovely noise, all those feet. Sounds like the river.',
        ),
        line(
          'fernanda',
          'The anvil under that badge is the forge: totems and items, from wood and stone. Which somebody will have to fetch.',
        ),
      ],
    },
    {
      at: 'step:level',
      lines: [
        line(
          'brisket',
          'Everything we knock over pays moonshards. I have been counting, and there is enough for more of me.',
        ),
        line(
          'brisket',
          'The green arrow takes an Ombrel up a level. It hits harder, and does not have to get up.',
        ),
      ],
    },
    {
      at: 'step:crumb',
      lines: [
        line(
          'crumb',
          'Three at the crossing, it says here, and very little gets through. Give me the stump with the best light.',
        ),
      ],
    },
    {
      at: 'step:wood',
      lines: [
        line(
          'fernanda',
          'A house can make wood, too. Wood and stone go to the forge, food goes to the walkers, and I go on standing here.',
        ),
        line(
          'brisket',
          'Keep some food back. Tap the crystal when it is hurt and we hold a feast, which mends it. That works on me as well.',
        ),
      ],
    },
    {
      at: 'alone',
      lines: [
        line(
          'brisket',
          'From here on, nobody tells you where to stand. Spend the moonshards on levels, and do not forget Squelch: the walkers take after him.',
        ),
        line(
          'crumb',
          'I have read ahead. Something bigger comes on the tenth wave, and only walkers make it stand still. Put the farm back on food.',
        ),
        line('rumble', 'Did not follow all that. Heard food. Agree.'),
      ],
    },
    {
      at: 'held',
      lines: [
        line('fernanda', 'A wolf. Bring it round the back, by the roses. That makes four.'),
        line(
          'brisket',
          'The green is held. Tomorrow we light the forge. I nearly ate the sandwich, but it is for the road.',
        ),
      ],
    },
  ],
};

/**
 * The day sets two needs against each other. A totem takes forty wood and forty stone, a house
 * makes one thing at a time, and there are two houses. With one on wood and one on stone, nobody
 * is making food for walkers. The last speaker at the meeting therefore puts the order plainly:
 * both farms on food until the tree is down, and the jobs afterwards. The beat at 10 adds what the
 * crossing cannot do, since the treant walks right up to the crystal and the stump beside it is
 * the one that reaches. No `step:` keys appear, so wave and ending cue the talk.
 */
export const woodAndStoneWords: StopWords = {
  blurb: translate('Forty wood and forty stone make a totem. Meanwhile, one of the trees is getting closer.'),
  meet: [
    {
      bg: 'earth_road',
      lines: [
        line(
          'gale',
          'Something big is out there, and it walks like a tree. I saw it from the fence. I could have seen it from above, if I had wanted.',
        ),
        line(
          'sizzle',
          'Mm. The forge is lit. I know, I was in it. Forty wood and forty stone bakes a totem. No hurry. I like it warm.',
        ),
        line(
          'crumb',
          'Page thirty: a house makes either, one at a time. Tap the badge by its stump. There are two houses. The rest is left to the reader.',
        ),
        line(
          'bramble',
          'Keep some moonshards, and stand the totem on any plot. It helps everybody, from over there. That is how I like to be helped.',
        ),
        line(
          'brisket',
          'The jobs can wait until the tree is down. The walkers cannot: both farms on food, and levels for whoever sends them. And if it has apples, nobody hit that part.',
        ),
      ],
    },
  ],
  beats: [
    {
      at: 10,
      lines: [
        line(
          'bramble',
          'It will walk right up to the crystal, and nobody at the crossing reaches that far. The stump beside it does. One person, on their own. I am jealous.',
        ),
      ],
    },
    {
      at: 'held',
      lines: [
        line('bramble', 'A treant. No relation. It came at me with its arms out, and that was its mistake.'),
        line('brisket', 'One more day on the green. Then we go and find out who keeps sending them.'),
      ],
    },
  ],
};

/**
 * With no beat between the meeting and `held`, everything the day teaches has to be said before
 * the first wave. A rule added here belongs in the meeting, or needs a beat of its own. Brisket's
 * closing line sums up the work as forge, use and feast, the same acts as the mission kinds
 * `craft-item`, `use-item` and `feast`. A feast takes forty food, as much as two walkers at the
 * twenty a head told in `villageWakesWords`. The ending counts twelve in the Watch, a number
 * `peakWords` repeats, and its plan to leave at first light is what `longNightWords` opens by
 * undoing.
 */
export const theForgeWords: StopWords = {
  blurb: translate(
    'Things to throw, things to bang, and a feast. The pack is bringing whoever is in charge.',
  ),
  meet: [
    {
      bg: 'earth_road',
      lines: [
        line(
          'basker',
          'Somebody has put a forge in my sun. It makes things to throw, they tell me. And things to bang. Is there an occasion?',
        ),
        line(
          'trickle',
          'They wait in the bag until you drag one out. The bigger the beast, the more a Thunder Egg hurts. I would keep two for the last one. Sorry, the bag is wet. That was me.',
        ),
        line(
          'nibble',
          'And if the crystal gets chewed, not by me, I only tried it the once, you tap it and forty food makes a feast and that mends it.',
        ),
        line(
          'whistle',
          'Excuse me. As it is our last night at home, I thought I might play the tune. I have had a letter about it, but still.',
        ),
        line('brisket', 'Forge something, use it, hold a feast. I will see to the feast personally.'),
      ],
    },
  ],
  beats: [
    {
      at: 'held',
      lines: [
        line('trickle', 'That was the alpha of the pack. I am afraid I dripped on him.'),
        line(
          'brisket',
          'I have counted us twice, and it is twelve. Twelve is a Watch. Somebody tell Basker.',
        ),
        line(
          'whistle',
          'If you please, the road north starts at the end of the green. We could be off as soon as it is light.',
        ),
      ],
    },
  ],
};

/**
 * Placement is a chain in the dark: somebody may be put just on a lit stump, so each torch opens
 * the next places. The beat at 1 gives an order that works. Squelch at the lowest torch lights the
 * stump to his left for Crumb, and the farm on the right must be manned before the forge, because
 * no other torch reaches that stump. Swap those last two and the forge cannot be filled. The beat
 * at 5 stretches the light through neighbours of a kind, and the one at 10 warns that a keeper
 * knocked over takes the torch down too, so moonshards should be held back.
 */
export const longNightWords: StopWords = {
  blurb: translate(
    'Only what is lit can be hit. There are three torches, and a great deal of everything else.',
  ),
  meet: [
    {
      bg: 'earth_night',
      lines: [
        line(
          'narrator',
          'They meant to leave as soon as it was light. The forest had thought of that, and came while it was not.',
        ),
        line(
          'whistle',
          'I do beg your pardon, but we can only hit what is lit. Out there in the dark I have been apologising to a post.',
        ),
        line(
          'brisket',
          'Three torches, each by a stump. Whoever stands there keeps it burning, and it lights as far as they can see.',
        ),
        line(
          'whistle',
          'And one may only be put on a stump that is lit. So a torch first, if nobody minds, and outward from there.',
        ),
        line('rumble', 'Something growls in the dark, ask first. May be me.'),
      ],
    },
  ],
  beats: [
    {
      at: 1,
      lines: [
        line(
          'gale',
          'Put a long reach by a torch. It lights more road, and then hits what it has lit. Squelch by the lowest one first, then Crumb on the stump left of him. I have wings.',
        ),
        line(
          'fernanda',
          "Next the farm on the right, and then somebody by the forge. Only the farm's torch reaches that stump. So I garden in the dark. Lovely.",
        ),
        line(
          'brisket',
          'After that the other torches. All three at their fullest, at the same time, and nobody toast anything without me.',
        ),
      ],
    },
    {
      at: 5,
      lines: [
        line(
          'sizzle',
          'Mm. I go by the left torch, where it is warm. Trickle goes above Squelch: two of a kind whose stumps touch reach further, and the light does too.',
        ),
      ],
    },
    {
      at: 10,
      lines: [
        line(
          'whistle',
          'I do beg your pardon, a wolf is next. It knocks people over, and their torch goes down with them. One might keep some moonshards by, to get them up.',
        ),
      ],
    },
    {
      at: 'held',
      lines: [
        line('sizzle', 'Mm. Leave that torch. I had just got comfortable in it.'),
        line('brisket', 'Dawn is close. I can always tell, because I want breakfast.'),
      ],
    },
  ],
};

/**
 * Two bosses want opposite things from the farms, and the beats switch between them in order. The
 * treant stops for walkers alone, so the beat at 10 keeps both farms on food. The beat at 12 turns
 * the left one to stone and then wood, one after the other because a house makes one thing at a
 * time, to bake two Thunder Eggs for the alpha at 20. Put earlier, that advice would cut the
 * walkers' food while the treant still stands. Brisket sends the walkers here, not Squelch as in
 * `villageWakesWords`, so the beat at 7 asks for his levels.
 */
export const longestNightWords: StopWords = {
  blurb: translate('Dawn is late. Something heavy is coming, and after it something with teeth.'),
  meet: [
    {
      bg: 'earth_night',
      lines: [
        line('narrator', 'Dawn did not come. The rooster went ahead without it, and was not believed.'),
        line(
          'gale',
          'Two things out there. One is heavy and one has teeth. I would go up and look, but it is too dark for you to see me do it.',
        ),
        line(
          'brisket',
          'Twenty waves, then, and the same three torches. No dawn means no breakfast. I would like that written down.',
        ),
        line('bramble', 'People are huddling. Stop it.'),
      ],
    },
  ],
  beats: [
    {
      at: 1,
      lines: [
        line(
          'brisket',
          'The lowest torch first. Squelch keeps it, and Crumb takes the stump left of him. Then Whistle on the farm on the right, and me by the forge.',
        ),
        line(
          'crumb',
          'The heavy one stops for walkers, and for nobody else. The farm feeds them, the forge sends them. The other torches get their keepers after that. I am on page ninety.',
        ),
      ],
    },
    {
      at: 5,
      lines: [
        line(
          'sizzle',
          'Mm. I come next, by the left torch. Then Trickle above Squelch: two of a kind whose stumps touch reach further, and so does the light. Wake me when it burns.',
        ),
        line(
          'gale',
          'After them it is me, on the farm on the left. Food. With these wings. Nibble goes beside Crumb, and the right torch takes whoever is left.',
        ),
      ],
    },
    {
      at: 7,
      lines: [
        line(
          'brisket',
          'A first level costs next to nothing, so one for each of us. After that, do not forget me at the forge. The walkers take after whoever sends them.',
        ),
      ],
    },
    {
      at: 10,
      lines: [
        line('rumble', 'Ground is shaking. Only half of that is me.'),
        line(
          'bramble',
          'The treant. It is slow. Keep the road lit ahead of it, and both farms on food until it is down.',
        ),
      ],
    },
    {
      at: 12,
      lines: [
        line(
          'sizzle',
          'Mm. Once the tree is down, put the left farm on stone, then on wood. I want to bake two Thunder Eggs for the one with the teeth.',
        ),
      ],
    },
    {
      at: 20,
      lines: [
        line(
          'gale',
          'Here come the teeth. It is the alpha again, and he is fast. About as fast as I would be.',
        ),
        line(
          'brisket',
          'He will be through the light in no time, so make the light long. Every torch at its fullest, and both eggs on him when the walkers have stopped him.',
        ),
      ],
    },
    {
      at: 'held',
      lines: [
        line('narrator', 'Dawn was on its way at last, a day late, and offered no explanation.'),
        line(
          'crumb',
          'It is the shard that calls them. If it goes north, they go north, and the green is left in peace. It was in a footnote.',
        ),
        line('brisket', 'Then it goes north. Somebody fetch my sandwich. Somebody carry Basker.'),
      ],
    },
  ],
};
