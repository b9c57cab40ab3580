// What the village has to say about it all.
import { translate } from '../../../i18n/translate.ts';

/**
 * Translates at once, while this module loads. The lists then hold finished strings, so a language
 * chosen later does not reach them until the module is loaded again.
 */
const lines = (...texts: string[]): readonly string[] => texts.map((text) => translate(text));

/**
 * Keyed by what happened on the field. A list may hold a single line, as cellTaken does, so
 * whoever picks from one must not count on finding a different line the next time.
 */
export const FIELD_LINES = {
  place: lines(
    'Up you go. Mind the moss.',
    'Another one on duty. Somebody tell its mother.',
    'That stump has never looked better.',
  ),
  cannotAfford: lines(
    'Not enough moonshards. The crystal is not a bank.',
    'You cannot afford that. Kill something.',
  ),
  cellTaken: lines('That stump is taken. They do not share.'),
  benchEmpty: lines(
    'The bench is empty. Everybody who came is already standing on something.',
    'Nobody left to put there. The Watch is all out.',
  ),
  moveRest: lines(
    'It has only just sat down. Give it a moment.',
    'It moved a minute ago and is still talking about it.',
  ),
  waveIncoming: lines(
    'Same road, new feet.',
    'They brought friends.',
    'Whoever ordered these may come and collect them.',
  ),
} as const;

/**
 * None of these names a wave number or a creature, so they fit at any point of a run and can come
 * round again. A new one should keep to that.
 */
export const CHEER_LINES = lines(
  'Brave defenders! The crystal believes in you. I checked.',
  'Good biting. I have seen worse biting win.',
  'Hold the road! It is the only one we have.',
  'Somebody left soup on the fire. No pressure.',
  'The signs are good. I am holding them the right way up this time.',
  'You are doing well. The last lot had run by now.',
  'Stand firm! Or sit. Most of you are sitting.',
  'I dreamed we won. I also dreamed of a talking cabbage, so take it as you like.',
  'The forest is nervous. Or windy.',
  'If you get tired, be tired in their direction.',
  'My grandmother held this road with a ladle. You have teeth.',
  'The crystal is humming. That is its happy hum. I think.',
  'Nobody has died of this view yet.',
  'Keep at it! The Council is watching through the curtains.',
  'They fear you. They fear the smell as well, but mostly you.',
  'One more wave, and then probably another one.',
  'I have put in a word with the gods. They asked which village.',
  'Chins up. Those with chins.',
);

/**
 * About the arrival of something big; these make no sense once it has fallen.
 */
export const BOSS_LINES = lines(
  'The forest sent someone senior.',
  'That one did not come to look at the well.',
  'Big feet. I said there would be big feet.',
  'Everybody stay calm. I am going to stand behind the stone.',
);

/**
 * For what this side sends to the neighbours; INCOMING_LINES is the counterpart for what comes
 * from them.
 */
export const SEND_LINES = lines(
  'Directions given. You were not lying. You were being selective.',
  'Sent over the fence, with our regards.',
  'They will find Puddleford. Everybody does, in the end.',
  'Off it goes. It did not even ask why.',
);

export const INCOMING_LINES = lines(
  'Puddleford sends something. It is not a letter.',
  'Those are not from our forest. Look at the shoes.',
  'Something came over the fence. Two somethings.',
  'They are returning the ones we sent. With more teeth.',
  'Company from next door. Nobody baked.',
);

/**
 * These speak of a neighbour whose crystal is gone, so they suit a duel and not a run alone.
 */
export const WIN_LINES = lines(
  'Their plinth is empty. Yours is not. Nobody is calling this peace.',
  'It has gone very quiet over the fence.',
  'Puddleford is out. We will lend them a candle.',
);

/**
 * For the loss of the village's own crystal, in words that hold with or without a neighbour.
 */
export const FALL_LINES = lines(
  'The crystal is down. It was a good hum while it lasted.',
  'That is that, then. Somebody pick up the shards before the hens do.',
  'Well. We have lost it before, and it has always been somewhere.',
);

/**
 * No line says what is inside, so any of them can go with any gift.
 */
export const GIFT_LINES = lines(
  'Here. It was in the way.',
  'My wife says you may have this. She says it loudly.',
  'Found it behind the stove. It may be yours already.',
  'For the Watch. Do not shake it.',
  'Take it. I have two, and I never wanted the first.',
  'It is wrapped, so it must be good.',
  "Do not thank me. Thank the goat. It was the goat's.",
  'A present! Nobody died, I just had time.',
  'I was told to bring this. I was not told what it is.',
  'From all of us. Well, from me. They signed it.',
);

/**
 * The plea comes first, and a line from BOON_GRANTED_LINES or BOON_REFUSED_LINES answers it. The
 * three lists are not paired: there are 6 pleas, 6 grants and 12 refusals, so an index into one
 * means nothing in another.
 */
export const BOON_ASK_LINES = lines(
  'Gods! Are you up?',
  'A little weather on the road, if you please!',
  'Anybody up there with a free hand?',
  'Lightning! The loud kind!',
  'We have been good. Ask the neighbours. Not those neighbours.',
  'Now would be an excellent time for a miracle!',
);

export const BOON_GRANTED_LINES = lines(
  'Granted. Do not look up.',
  'They said yes. They sounded bored, but they said yes.',
  'Stand back from the road. Further.',
  'It seems they owed us one.',
  'Thunder, as ordered.',
  'The gods are in. Cover your ears.',
);

export const BOON_REFUSED_LINES = lines(
  'The gods are at lunch. I am not making that up.',
  'No answer. I left a message with a crow.',
  'They say it is not their road.',
  'They heard you. They are pretending they did not.',
  'They want it in writing.',
  'Wrong god. He does cheese.',
  'They laughed. Kindly, I thought.',
  'They are asking who told us about them.',
  "Not today. It is somebody's birthday up there.",
  'They say to try biting harder.',
  'There was a rumble, but that was my stomach.',
  'They will think about it. They think slowly.',
);

/**
 * Found by the exact wave, with gaps between. The type promises a string for every number, but
 * most waves have none, which is why waveNote compares with undefined. No key here is a multiple
 * of seven; one that was, such as 70, would silence the council on that wave.
 */
const elderNotes: Readonly<Record<number, string>> = {
  5: translate('I have checked my notes. I stand by them.'),
  10: translate('Ten waves. In my day we had ten people.'),
  20: translate('Twenty. I did not write anything for twenty. I did not expect to need it.'),
  30: translate('Thirty waves, and the well is still in the same place. That is what counts.'),
  50: translate('Fifty. I have run out of notes and am reading you the back of the page.'),
  75: translate('Seventy-five. I no longer believe in the forest. It must be empty by now.'),
};

/**
 * The order is the order of speaking: wave 7 has the first, wave 49 the seventh, and wave 56
 * starts over. Adding or removing one shifts what later waves get, and the test counts on seven.
 */
const councilMinutes = lines(
  'Minutes: the treeline was discussed. No action was taken. The treeline was thanked for its time.',
  'Minutes: it was moved that the horde be asked to stop. Nobody volunteered to ask.',
  'Minutes: the fence is to be repaired. It was asked which side pays. The meeting was closed.',
  'Minutes: the bell is too loud. The bell stays.',
  'Minutes: a wolf attended. It was not on the agenda.',
  'Minutes: the pie fund is short by one pie. The Council denies everything.',
  'Minutes: Puddleford was blamed. The vote was unanimous, as usual.',
);

/** What the elder or the council has to say about a wave. */
export function waveNote(wave: number): string | undefined {
  // The elder is asked first, so his note wins wherever both would have something to say.
  const note = elderNotes[wave];
  if (note !== undefined) return note;
  // Zero and negative multiples of seven pass the remainder test too, so they are turned away by
  // the first condition; further down they would give a negative index.
  if (wave <= 0 || wave % 7 !== 0) return undefined;
  // The minute follows from the wave alone, with no memory of what was said before: wave 21 gives
  // index 2, and wave 70 gives 9 % 7 = 2, the same one. A minute that is skipped does not move on
  // to the next meeting.
  return councilMinutes[(wave / 7 - 1) % councilMinutes.length];
}
