// What is said on the five days up the road north. The lines are also the lesson: each day's rule is told here.
import { translate } from '../../i18n/translate.ts';
import { line, type StopWords } from './dialogue.ts';

/**
 * The costs are plain words inside the strings, so a changed price or stand elsewhere leaves the
 * advice here wrong until it is edited too. Twenty fish buy one walker, so a hundred buy five. The
 * rocks ask for eighty stone and somebody on the stump by the skull, and they fall once. That is
 * why the beat at 15 tells the player to save them: the Aqua Wolf stays at half health or above
 * until they hit it, and rocks dropped on an earlier crowd are gone. That beat has to stay ahead
 * of the last wave, with time left to dig.
 */
export const pondWords: StopWords = {
  blurb: translate(
    'Fish for the walkers, stone from the mine, and some loose rocks worth saving for a wolf.',
  ),
  meet: [
    {
      bg: 'pond_road',
      lines: [
        line(
          'narrator',
          'A day up the road north there is a pond. They set the shard down beside it, and the frogs stopped.',
        ),
        line(
          'brisket',
          'Two roads from the south, and everything we left behind is on them. I will take the stump by the shard.',
        ),
        line(
          'trickle',
          'Whoever stands on the leaf in the pond brings in fish. Could it be me? Nobody would have to hold the bucket.',
        ),
        line(
          'crumb',
          'The stump by the old mine brings stone. The mine has a whole chapter. Few of the people in it get to the next one.',
        ),
        line('trickle', 'The walkers eat fish here, twenty each. I have said sorry to the fish.'),
        line(
          'brisket',
          'Fish, stone, walkers. No, I am not eating the sandwich. It is for when things get bad.',
        ),
      ],
    },
  ],
  beats: [
    {
      at: 1,
      lines: [
        line('brisket', 'No village behind us now. Whatever reaches the shard has won.'),
        line(
          'squelch',
          'The leaf first. No fish, no walkers. Nice pond, this. Sounds like the river, sitting down.',
        ),
        line(
          'fernanda',
          'The lone stump below the crossing makes whatever it is told. The mine makes only stone. I know which of the two I am.',
        ),
      ],
    },
    {
      at: 15,
      lines: [
        line(
          'crumb',
          'Loose rocks over the east road. With eighty stone, and somebody on the stump by the skull at the far right, they come down. Once.',
        ),
        line(
          'brisket',
          'Save them for the Aqua Wolf, on the last wave. They find it on either road, and nothing takes it past half until they have.',
        ),
      ],
    },
    {
      at: 'held',
      lines: [
        line('squelch', 'Did you hear those rocks come down? Just like the river.'),
        line(
          'brisket',
          'The shard is pulling. On past the mine, everybody. Trickle, you have to get out now.',
        ),
      ],
    },
  ],
};

/**
 * Five of the six roads have a rune stone and the arch has none, so the best a player can do is
 * one open road. At thirty stone a road, shutting all five takes 150, and somebody must stay on
 * each rune stone or its rubble slides. From the beat at 11 each open road brings its own crowd:
 * with three shut, three crowds come. The beats lean on their order. The one at 10 says a treant
 * walks through rubble, the one at 11 says to pile it up again, and the one at 20 says the dryad
 * does "too".
 */
export const ruinsWords: StopWords = {
  blurb: translate('Six roads, and five of them can be shut. The last people here did not think of that.'),
  meet: [
    {
      bg: 'ruins_road',
      lines: [
        line(
          'narrator',
          'Two days up the road north, somebody once had a city. They set the shard on the temple steps, there being nobody to ask.',
        ),
        line(
          'brisket',
          'I count six roads, and one of them comes through an arch. Who needs six roads? No wonder they left.',
        ),
        line(
          'crumb',
          'They did not leave. Page two hundred. But whoever stands in the arena brings out stone, so some good came of it.',
        ),
        line(
          'bramble',
          'A rune stone by every road but the arch. Stand on it, pile thirty stone, and that road is shut. No visitors. I could live here.',
        ),
        line('brisket', 'The arena first, then. We shut what we can and sit on the rest.'),
      ],
    },
  ],
  beats: [
    {
      at: 1,
      lines: [
        line(
          'crumb',
          'The lock beside a rune stone piles the rubble, and clears it again. Whatever is already on that road has to get past first.',
        ),
        line(
          'nibble',
          'The arch never shuts, it has no rune stone, and before anybody looks at me it had no rune stone when we got here.',
        ),
        line(
          'bramble',
          'Rubble holds while somebody stands on its rune stone. Step off and it slides. So stay where you are. Apart.',
        ),
      ],
    },
    {
      at: 10,
      lines: [
        line('bramble', 'An elder treant next. It walks through rubble. Some people cannot take a hint.'),
      ],
    },
    {
      at: 11,
      lines: [
        line(
          'gale',
          'From now on every open road brings a crowd of its own. I can see them all from here, which saves a flight.',
        ),
        line(
          'brisket',
          'And a shut road keeps its crowd outside. Whatever the treant knocks over, pile up again.',
        ),
      ],
    },
    {
      at: 15,
      lines: [
        line(
          'crumb',
          'A dryad comes with the last wave. In my book somebody throws two Thunder Eggs at her, and there is a page after that.',
        ),
        line(
          'brisket',
          'Then we forge two. Somebody goes to the woodpile for that, and the farm stays on food.',
        ),
      ],
    },
    {
      at: 20,
      lines: [
        line(
          'fernanda',
          'A dryad next, and she walks through rubble too. Straight through, without wiping her feet.',
        ),
      ],
    },
    {
      at: 'held',
      lines: [
        line(
          'nibble',
          'Good temple, bit dry, and if anybody is missing the last page of a book I have not seen it, I do not know why I brought it up.',
        ),
        line('brisket', 'Pick up the shard. It is pulling harder, and it is pulling uphill. It would.'),
      ],
    },
  ],
};

/**
 * Boss warnings come in pairs here, an early one to prepare by and a late one to act on. The beat
 * at 5 asks for two Thunder Eggs before wave ten, and the beat at 10 says the dryad is next. The
 * beat at 14 asks for three by wave twenty, and the beat at 20 announces the bear. Moving a boss
 * means moving both halves and the wave named in the text. The beat at 12 builds on the one at 10:
 * the dryad's moonshards go into the crystal first, because its bolt wakes up at the highest
 * level.
 */
export const highPassWords: StopWords = {
  blurb: translate('One road, thin air, and more of everything. Somebody up here has a mother.'),
  meet: [
    {
      bg: 'pass_road',
      lines: [
        line('narrator', 'Three days up the road north the mountains begin, and then keep it up.'),
        line(
          'brisket',
          'One road, over the top and down to that house. Put the shard by the door. Knock, in case they are cooking.',
        ),
        line(
          'gale',
          'Everything has to pass the stones in the middle, so we stand on those. Do not ask me to look over the edge. I simply do not want to.',
        ),
        line('rumble', 'There is an echo. It is hungry too.'),
      ],
    },
  ],
  beats: [
    {
      at: 1,
      lines: [
        line(
          'brisket',
          'They are harder up here, and there are more of them. It must be the air. Our walkers take after me, so raise me like the others.',
        ),
        line(
          'fernanda',
          'Both houses come before the stones. Rumble, on the left, digs fifty stone, then makes food and stays with it. Whistle, on the right, chops and digs.',
        ),
        line(
          'squelch',
          'The stones fill up from the right, like a bath. Me first, back row. Gale, Crumb and Nibble in front, Trickle and Sizzle beside me. Basker last, and nobody gets a level before he sits.',
        ),
        line(
          'gale',
          "And drag the walkers' flag to just below the stone on the right. All of us reach whoever stops there. I looked down once, to be sure.",
        ),
      ],
    },
    {
      at: 5,
      lines: [
        line(
          'trickle',
          'Sorry, something large and green is coming up in wave ten. Could the forge make two Thunder Eggs first? The totem can wait. It is used to it.',
        ),
        line(
          'trickle',
          'And could somebody keep handing out the gear bag? It is the stone with the lightning. I would, but I am wet.',
        ),
      ],
    },
    {
      at: 10,
      lines: [
        line(
          'sizzle',
          'Mm. A dryad next, a strong one. From now on, tap the crystal and raise it before any of us. What she pays is for it, too. Wake me if she is dry enough to burn.',
        ),
      ],
    },
    {
      at: 12,
      lines: [
        line(
          'whistle',
          'Pardon me, the crystal can defend itself, if it is raised before anybody else. At its highest level a bolt wakes up on its ring, to be tapped whenever it is ready. The dryad pays for most of it.',
        ),
      ],
    },
    {
      at: 14,
      lines: [
        line(
          'fernanda',
          'Something with a deep voice is asking for the way. Three Thunder Eggs by wave twenty would be enough for it. Whistle digs and chops for them, and Rumble stays on food. I only garden.',
        ),
      ],
    },
    {
      at: 20,
      lines: [line('brisket', "A bear next, and she is somebody's mother. One of us on every stone, now.")],
    },
    {
      at: 'held',
      lines: [
        line('basker', 'We seem to have moved. Was that mountain always so close?'),
        line('brisket', 'One more climb. The sandwich has gone hard at the corners, and so have I.'),
      ],
    },
  ],
};

/**
 * Thirty stone shuts the short road and the job wants it done twice, so the whole job costs sixty.
 * The opening beat lets it wait until after the last wave, which leaves early stone for the forge.
 * Forge advice runs in a fixed order across the beats: two Thunder Eggs, then totems, then eggs
 * again once four totems stand, at 20. The beat at 30 says "last one", and the werewolf promises
 * thirty waves, so the wave count, that key and his line must change together. The closing lines
 * send the Watch into the cave, where `denWords` picks up.
 */
export const peakWords: StopWords = {
  blurb: translate('There is a cave at the top, and somebody at the mouth of it who has been expecting you.'),
  meet: [
    {
      bg: 'peak_road',
      lines: [
        line(
          'narrator',
          'At the top of the mountain there is a cave. Something had been standing at the mouth of it for a long time, and it creaked.',
        ),
        line(
          'werewolf',
          'The Watch. All twelve, and a bucket. Do come up. I have been calling for weeks, and all I ever get is forest.',
        ),
        line('brisket', 'You sent them. The wolves. The trees. The ones with boots.'),
        line(
          'werewolf',
          'I call, they come. I want that shard. I wake up wanting it, and I do not remember going to sleep.',
        ),
        line('werewolf', 'Thirty waves, I think. I have more, but one should keep something for indoors.'),
        line(
          'gale',
          'Two ways down. From the stump by the lock, on the right, we can shut the short one, once we have stone to spare. Then they go the long way, on foot, like anybody.',
        ),
        line('brisket', 'Thirty waves. And then I am going to sit on you.'),
      ],
    },
  ],
  beats: [
    {
      at: 1,
      lines: [
        line(
          'crumb',
          'Before anybody fights: one of us on the left stump, for stone and wood, and one on the right, for food. Thirty stone shuts the short road. The job says twice. After the last wave is soon enough.',
        ),
        line(
          'gale',
          "Both roads begin at the top, so the other stumps fill up from there. Drag the walkers' flag down to where the roads meet again. Everybody comes by. I would, if I walked.",
        ),
        line(
          'bramble',
          'The wolf is out of reach. Ignore him. It is easy. I do it to all of you. Forge two Thunder Eggs first, then totems, and raise them. The eggs are for bosses. The totems, at least, keep their distance.',
        ),
      ],
    },
    {
      at: 10,
      lines: [
        line(
          'trickle',
          'Sorry, everybody. An elder treant next. I think I may have watered it. Could somebody keep handing out the gear bag? That one grows by itself.',
        ),
      ],
    },
    {
      at: 12,
      lines: [
        line(
          'fernanda',
          'The crystal again. Raise it, and nobody else, until its bolt wakes up, and tap the bolt whenever it is ready. Thirty waves is too many to be polite.',
        ),
      ],
    },
    {
      at: 20,
      lines: [
        line(
          'whistle',
          'Pardon me, it is the dryad again. I am afraid I said that we must do this again some time. Once four totems stand, the forge might go back to Thunder Eggs.',
        ),
      ],
    },
    { at: 30, lines: [line('rumble', 'Father of the bears. Last one. Louder stomach than mine.')] },
    {
      at: 'held',
      lines: [
        line(
          'narrator',
          'The wolf went back into the dark. He went oddly, all at once, like something being put away.',
        ),
        line('gale', 'It is low in there. No room to fly. What a pity. I had just decided to.'),
        line('brisket', 'We go in after him. I said I would sit on him, and it has been written down.'),
      ],
    },
  ],
};

/**
 * Two uses compete for the same stone: thirty shuts the right cave, a hundred drops the
 * stalactites. Somebody holding a hundred who pays for rubble has seventy left and must dig thirty
 * more. The last boss will not go down without the stalactites, so their price and stump are told
 * at 1 and again at 40, just before he comes; keep both in step. The tune refused at the meeting
 * is what he asks for at the end. That line spreads the result of `line` into a new object to add
 * `cue: 'still'`, since the call itself is given just a speaker and words.
 */
export const denWords: StopWords = {
  blurb: translate('Forty waves in the dark, and then the host. Mind the ceiling. Better still, use it.'),
  meet: [
    {
      bg: 'den_road',
      lines: [
        line(
          'narrator',
          'Under the mountain there is a hall, with two cave mouths at the far end. It smelled of wolf, and of oil.',
        ),
        line(
          'werewolf',
          'You came. Forty waves, and then me. I would offer you a seat, but I have never been shown where they are.',
        ),
        line(
          'gale',
          'There are stalactites over his road, on the left. Enough stone would bring them down. I noticed by looking up, which is nearly flying.',
        ),
        line(
          'crumb',
          'The right cave can be shut with rubble. His cannot. After that the book does not say. Somebody has eaten the last page.',
        ),
        line(
          'whistle',
          'It is as dark as the long night, so I have brought the torches, all four. Might I play the tune, to steady us?',
        ),
        line('werewolf', 'You may not. I believe you had my letter.'),
        line('whistle', 'I did, sir. It was a beautiful hand. I have kept it.'),
        line(
          'brisket',
          'Shard down, torches up. I have a sandwich, and I am going to eat it on the other side of you.',
        ),
      ],
    },
  ],
  beats: [
    {
      at: 1,
      lines: [
        line(
          'crumb',
          'Stone comes from the stump by the right cave. Thirty shuts that cave. A hundred, and somebody on the far left stump, brings the stalactites down.',
        ),
        line(
          'brisket',
          'Keep those for him. He will not go down without them. Until then, forge all four totems and raise them. Our own levels run out long before his waves do.',
        ),
        line(
          'crumb',
          'A footnote on who stands where: Sizzle and Squelch by the torches. Fernanda and Nibble next to the crystal. She only says that she gardens. Anybody can dig.',
        ),
        line(
          'fernanda',
          'I do garden. Everybody on a stump before anybody gets a level, the two houses first. The one in the middle makes food, all day. The other digs, and chops for the totems.',
        ),
      ],
    },
    {
      at: 10,
      lines: [
        line(
          'rumble',
          'Growling. A wolf, a big one. Hand out the gear bag. After the fourth totem the forge makes Thunder Eggs, three for the last boss. Save none for me.',
        ),
      ],
    },
    {
      at: 12,
      lines: [
        line(
          'whistle',
          'Pardon me, the crystal once more. Raise it before anybody else, until its bolt wakes up, and tap the bolt whenever it is ready.',
        ),
      ],
    },
    {
      at: 20,
      lines: [
        line(
          'squelch',
          'Each open cave sends a crowd of its own from now on. A blue light by the level means that somebody can surge. Tap them when it stops sounding like the river.',
        ),
      ],
    },
    {
      at: 40,
      lines: [
        line(
          'werewolf',
          'Excuse me. I must go into my cave, so as to come out of it. The alpha will walk with me. He has been repaired.',
        ),
        line('rumble', 'That growl. None of that was me.'),
        line(
          'brisket',
          'He comes on the last wave. A hundred stone, and somebody on the far left stump. When he is under the stalactites, tap the skull beside it.',
        ),
      ],
    },
    {
      at: 'held',
      lines: [
        line(
          'narrator',
          'The wolf fell. Above him the torches found threads, purple ones, dozens, going up into the dark. One by one they snapped.',
        ),
        line('crumb', 'One to every hinge. He was not leading anybody. He was being walked.'),
        line('werewolf', 'Oh. So this is lying down. I had heard good things.'),
        line('brisket', 'Who had the other end?'),
        line(
          'werewolf',
          'I was never turned that way. But listen to your shard. It did not hum for me. It hums for the hand, and the hand is past the mountain.',
        ),
        line('whistle', 'Is there anything we can do for you, sir?'),
        {
          ...line(
            'werewolf',
            'That letter. It was only my paw that wrote it. Play the tune. I always liked it.',
          ),
          cue: 'still',
        },
        line(
          'narrator',
          'Whistle played it all the way through, and nobody asked for it to stop. Bramble had hold of Trickle, and has denied it since.',
        ),
        line('brisket', 'He can have the sandwich. It was for when things got bad. Do not write that down.'),
        line('basker', 'I have been thinking. I believe there may be a war on.'),
        line(
          'brisket',
          'There is. Tonight we rest. Then we go over the mountain, and find somebody with string on their fingers.',
        ),
        line(
          'narrator',
          'They slept in a heap, like people who have won. In the morning the shard was pulling north, and there was still some north left.',
        ),
      ],
    },
  ],
};
