// What Brisket, the captain, says while he shows a new commander around. He would rather be on his stump.
import { translate, type TextValues } from '../../i18n/translate.ts';
import { cameVeteran } from './tutorial.ts';

/**
 * The ring can point only at a place named here, so a mistyped anchor in one of the lists below
 * fails the type check instead of pointing at nothing. Several lines may share a place: 'home'
 * closes each of the four ways out of the forge, and 'horn' is first explained and then waited
 * for. The tutorial test compares the anchors of the fight's waiting lines in order, so renaming
 * one here means changing it there too.
 */
export type LessonAnchor =
  | 'name'
  | 'mint-door'
  | 'mint-button'
  | 'home'
  | 'watch-door'
  | 'pool'
  | 'fill'
  | 'slots'
  | 'road'
  | 'stump'
  | 'hero'
  | 'attack'
  | 'horn'
  | 'totem'
  | 'ombrel'
  | 'rune'
  | 'crystal'
  | 'berry'
  | 'boon'
  | 'last-wave';

/**
 * Plain data, put together by the three helpers below. `say` gives a text and perhaps a place,
 * `wait` adds an errand with its cue and therefore insists on a place, and `show` adds a picture
 * to what `say` made. In the lists below a line either waits or shows a picture, not both: the
 * berry and the boon are pointed at, but nobody has to use them before the lesson goes on.
 */
export interface LessonLine {
  /**
   * Translated already when the line is built, with the values filled in: for a player called
   * "Defender 0A1F3", `{name}` in the square has become that name by the time anybody reads this
   * field. Only `wait` hands values to the translation, so a text with a placeholder has to go
   * through `wait`.
   */
  text: string;
  /** What the coach's ring points at. */
  at?: LessonAnchor;
  /** The line stays until the errand is done. */
  waits?: boolean;
  /** On the coach's button meanwhile. */
  cue?: string;
  /** A picture under the text. */
  show?: 'berry' | 'boon' | 'defend';
}

/**
 * Without a place, the spread adds nothing and the line has no `at` key at all, instead of one
 * that holds undefined. `show` builds on this, so a picture without a button, such as the 'defend'
 * board, gets no ring either. Nothing made here sets `waits`, so an errand written with `say`
 * would not hold the player back.
 */
const say = (text: string, at?: LessonAnchor): LessonLine => ({ text: translate(text), ...(at && { at }) });

/** Text and cue share their values. */
const wait = (text: string, at: LessonAnchor, cue: string, values: TextValues = {}): LessonLine => ({
  text: translate(text, values),
  at,
  waits: true,
  cue: translate(cue, values),
});

/** The picture is no button: where there is one, the ring lies on it. */
const show = (text: string, picture: NonNullable<LessonLine['show']>, button?: LessonAnchor): LessonLine => ({
  ...say(text, button),
  show: picture,
});

// The square

/** `defaultName` is the name to be replaced, if the player still has one. */
export function squareLines(defaultName?: string, veteran = cameVeteran()): LessonLine[] {
  // The walk is put together from three parts: a greeting of four lines for a veteran or five for
  // a newcomer, two lines about the name if there is one to replace, and two that lead to the
  // forge. A newcomer with a default name hears 5 + 2 + 2 = 9 lines, a veteran with a chosen name
  // 4 + 0 + 2 = 6. Every mix ends on the errand at 'mint-door', the same door `tutorialErrand`
  // gives for the step 'square'. If `veteran` is left out, it is read from the stored record at
  // each call.
  return [
    ...(veteran
      ? [
          say('Commander. You have held this village for a while now, and nobody ever showed you around it.'),
          say('There was a form for that. The Village Council lost it, and then lost the drawer.'),
          say('So we take one walk, today. There is no second lesson; I have looked.'),
          say('Brisket. Beast, front row. I have never moved, and I do not recommend it to others.'),
        ]
      : [
          say('The Shaman woke me. There is a new commander, I hear, and it is urgent. It is always urgent.'),
          say('The words were "an utter beginner". I am only passing them on.'),
          say('Nine years on one stump, and the day they need somebody to walk, it is me.'),
          say('So: one walk, once. I will not be saying any of it again, so listen the first time.'),
          say('I am Brisket. You are the commander. That is the hard part over.'),
        ]),
    ...(defaultName === undefined
      ? []
      : [
          wait(
            'It says "{name}" on my list. Nobody\'s mother did that. What are you really called?',
            'name',
            'write your name',
            { name: defaultName },
          ),
          say('That will do. I have shouted worse across a road.'),
        ]),
    say(
      'There is a thing in the forest, and it wants the Core. The Core is the big crystal. It must not get it.',
    ),
    wait(
      'Two errands and one small fight. The forge comes first: it is the door with the fire.',
      'mint-door',
      'press FORGE',
    ),
  ];
}

// The forge

export const forgeLines = (): LessonLine[] => [
  say(
    'This is the forge. Dust goes in, a totem comes out. Do not ask what happens in between; Wrench will tell you.',
  ),
  say(
    'A totem stands in the town and makes everybody around it better at what they do. It does not talk. I like them.',
  ),
  say(
    'You have five hundred dust, and a totem costs a hundred. Summon four. The rest is for when you change your mind.',
    'mint-button',
  ),
  wait('Go on, then. Four.', 'mint-button', 'summon four'),
];

/** What takes the place of the last of them once there are so many totems. */
export const summonedSoFar = (totems: number): string | undefined =>
  [
    undefined,
    translate('One. Three more.'),
    translate('Two. That is half, and nothing has caught fire.'),
    translate('Three. One more, and we can go.'),
  ][totems];

/** The player came with four totems. */
export const forgeSkippedLines = (): LessonLine[] => [
  say('Four totems on the shelf already. So you know what a forge is.'),
  say('Somebody explained it, or you found out by pressing things. Both count.'),
  wait(
    'Straight on to the Watch, then. Back to the square first: the Village button.',
    'home',
    'press Village',
  ),
];

/** The dust ran out before the fourth. */
export const forgeShortLines = (): LessonLine[] => [
  say('That was the dust. It goes quicker than you would think.'),
  say('What is on the shelf will do. I have held that road with less and a cold.'),
  wait('Back to the square.', 'home', 'press Village'),
];

/**
 * The way on when no totem can be made. It claims nothing about what is on the shelf, unlike the
 * lists for four totems or for spent dust, so it is true whatever the player owns. It still has to
 * end with the errand at 'home', like the other ways out of the forge, because the Watch is
 * reached from the square.
 */
export const forgeOfflineLines = (): LessonLine[] => [
  say('The forge is not answering. It does that.'),
  say('Totems another day, then. They keep.'),
  wait('Back to the square.', 'home', 'press Village'),
];

/**
 * Speaks of four totems as a fact, so it fits only after the fourth. `summonedSoFar` has words for
 * one, two and three and gives undefined at four, which is where this list takes over. The Watch
 * is announced here, but its ring comes later: the last line sends the player to the square first,
 * and `watchDoorLines` points at the sign from there.
 */
export const forgeDoneLines = (): LessonLine[] => [
  say('Four totems. They look like that on purpose.'),
  say(
    'Now the Watch: the ones who stand between the road and everybody else. Somebody has to, and they were sitting down anyway.',
  ),
  wait('Back to the square.', 'home', 'press Village'),
];

/**
 * Repeats the errand that ends `squareLines`, with the same place and the same cue, but without
 * the greeting or the question about the name. It is a list of one, so that it can be played like
 * the others.
 */
export const forgeReturnLines = (): LessonLine[] => [
  wait('You wandered off. The forge is where it was.', 'mint-door', 'press FORGE'),
];

// The Watch

export const watchDoorLines = (): LessonLine[] => [
  say('Now the Watch. That sign, over the stump. We were promised a door.', 'watch-door'),
  wait('Press it. It opens all the same.', 'watch-door', 'press WATCH'),
];

/**
 * The numbers are part of the sentences and do not come from the rules: one dragged in and "eleven
 * more times" make the twelve, and of those one walks while eleven share ten stumps. If the size
 * of the Watch or the number of stumps changes, these texts have to be changed by hand, together
 * with "Twelve" in `watchDoneLines`. The ring goes from the pool to the fill button to the slots,
 * and only the last line waits, so the player hears of both ways to fill the Watch before having
 * to do it.
 */
export const watchLines = (): LessonLine[] => [
  say(
    'Twelve live in the Watch. On the Clearing all twelve go to the road: one walks, as the hero, and the rest share ten stumps. The thirteenth slot is for one of your own.',
  ),
  say(
    'Drag one from the left into a slot on the right. Or tap one and press Into the Watch. Then do that eleven more times.',
    'pool',
  ),
  say(
    'Or press Autofill, and the village picks for you: one of each class first. I would press Autofill.',
    'fill',
  ),
  wait('All twelve. A line with a gap in it is two lines.', 'slots', 'twelve in the Watch'),
];

/** `button` is what the button to the road says. */
export const watchDoneLines = (button: string): LessonLine[] => [
  say('Twelve. That is a Watch.'),
  say(
    'One of them walks as the hero: the one in the big box at the top. Change your mind whenever you like. They are used to it.',
  ),
  wait('Now come and hold something.', 'road', 'press {button}', { button }),
];

// In the wrong place, with the errand still to do. One of them is said.

export const wrongDoorLines = (): string[] => [
  translate('Wrong door. The errand first.'),
  translate('That one is nice too. Later.'),
  translate('I know what is in there. It will still be in there.'),
  translate('No. One door at a time, and I say which.'),
];

/**
 * Bare strings, like those for the wrong door: no ring, no cue and nothing to wait for, since the
 * errand they interrupt is still standing. They are alternatives and not a sequence, so each has
 * to make sense alone. None of them names a door or a task, which lets the same three serve at any
 * step.
 */
export const unfinishedLines = (): string[] => [
  translate('We are not done here. I would have sat down.'),
  translate('Half an errand is a walk. Finish it.'),
  translate('Not yet. The errand is still lying there, and I am not picking it up.'),
];

// The fight

/** Whoever plays with a finger hears nothing of keys. */
export const fightLessonLines = (touch = false): LessonLine[] => [
  say(
    'Here we are. A clearing with stumps, a worn-out crystal to practise on, and a few slimes who were told it would be quick.',
  ),
  say(
    'Every stump has a plus. Press it, and up comes the Watch. Standing somebody costs the moonshards on their card; what you have is counted in the corner.',
    'stump',
  ),
  wait('Press the plus and pick somebody. Anybody but the hero, who walks.', 'stump', 'fill the stump'),
  say('Good. Whoever stands there shoots at whatever walks past. You do not have to ask.'),
  wait(
    touch
      ? 'The hero is yours to steer: put your left thumb on the grass and pull. Walk up to a slime.'
      : 'The hero is yours to steer: the arrow keys, or W A S D. Walk up to a slime.',
    'hero',
    'walk the hero',
  ),
  wait(
    touch
      ? 'Now bite it: the big button. Hold it down and the biting goes on.'
      : 'Now bite it. F, or the bite button. Hold it down and the biting goes on.',
    'attack',
    'bite a slime',
  ),
  say(
    touch
      ? "The hero's horn does something as well. No two horns agree: walk the hero clear of the buttons, tap it, press the i on its ring, and it says what."
      : "The hero's horn does something as well. No two horns agree: tap the hero, press the i on its ring, and it says what.",
    'horn',
  ),
  wait(
    touch
      ? 'This button. It takes energy, and the energy comes back if you leave it alone.'
      : 'Space, or the button. It takes energy, and the energy comes back if you leave it alone.',
    'horn',
    'use the horn ability',
  ),
  say('Everything you put down pays in moonshards. Spend them. I never saw a purse hold a road.'),
  wait(
    'Your totems. Drag one from the tray into a ring. It betters every creature of its classes for the whole fight. It costs shards. Coming along costs it a charge, used or not.',
    'totem',
    'stand a totem',
  ),
  wait(
    'Tap the one on the stump. There is a ring around it, and on the ring a button to take it up a level. When it has grown, it has a trick, and the trick is there too.',
    'ombrel',
    'level an Ombrel',
  ),
  wait(
    'They drop things: runes, charms. The first one to go down here always leaves a rune. Tap your creature, press the helmet on its ring, then RUNE, then Wear.',
    'rune',
    'wear a rune',
  ),
  say(
    'Everything you find is under the button with the rune, down there beside the items. It says who is wearing what. There are arguments otherwise.',
  ),
  wait(
    'The crystal grows too. Tap it and pay, and it takes more of a beating. Later it has a shield and a rapid fire: tap it, and they are on its ring.',
    'crystal',
    'level the crystal',
  ),
  show(
    touch
      ? 'The bushes along the trees grow berries. Walk the hero into a ripe one, then press the berry down there, in the ring. It heals. A hero on the ground is half a minute you do not have.'
      : 'The bushes along the trees grow berries. Walk the hero into a ripe one, then B or the button. It heals. A hero on the ground is half a minute you do not have.',
    'berry',
    'berry',
  ),
  show(
    touch
      ? 'Press the sun down there, in the ring, and the Shaman asks the gods for a favour. If they listen, everything on the road is hit. Sometimes they do not. They have never said why.'
      : 'G, or the button, and the Shaman asks the gods for a favour. If they listen, everything on the road is hit. Sometimes they do not. They have never said why.',
    'boon',
    'boon',
  ),
  wait(
    'And here come the rest. You know everything that I know now. Hold them.',
    'last-wave',
    'hold the road',
  ),
  say('Held. Your first road, and it is still there. Mine took two tries.', 'last-wave'),
  say(
    'That is the whole of it: stand the Watch, stand the totems, spend everything, and keep that thing away from the crystal.',
  ),
  say(
    "I am not telling you the rest. There is plenty: the horn that calls the next wave, the items, the road north, the other villages, whatever is in the Shaman's cup.",
  ),
  say('You will find it. Most of it finds you.'),
  show(
    'This board hangs in the square. Press DEFEND there, pick a ground and hold it for as long as you can. Nobody has managed for ever, so do not take it to heart.',
    'defend',
  ),
  say('That was the walk. I will be on my stump.'),
];
