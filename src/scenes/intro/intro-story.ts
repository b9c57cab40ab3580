// How the road north began, as the village tells it.
import { translate } from '../../i18n/translate.ts';

/** `who` is the captain, the narrator or somebody of the village; "{captain}" in a text becomes the captain's name. */
export interface Line {
  /**
   * Chooses name, colour and face. 'captain' takes the player's captain, 'narrator' gets a face
   * window with a colour of its own, and for anybody but the captain the name comes from
   * findSpeaker, so a new id has to be known there.
   */
  who: string;
  /**
   * Already translated when the story reaches the scene. The captain's name is put in only when
   * the line is shown, so a translation has to keep "{captain}" letter for letter.
   */
  text: string;
}

/** Lines before one picture. */
export interface Beat {
  /** The picture's key. */
  bg: string;
  /**
   * Told in this order, one page each. There must be at least one, because the scene takes an
   * empty beat for the end of the story.
   */
  lines: readonly Line[];
}

/**
 * This helper and the three below keep ids and translation in one place. They run while the module
 * loads, so the sentences are in the language that translate uses at that moment. The English
 * sentence itself is what gets looked up, so rewording one here means rewording its entry in the
 * translations too.
 */
const narrator = (text: string): Line => ({ who: 'narrator', text: translate(text) });
/**
 * An ordinary speaker to the scene: this id is not 'captain', so these lines keep their own name
 * and face whoever the player's captain is.
 */
const brisket = (text: string): Line => ({ who: 'brisket', text: translate(text) });
const wrench = (text: string): Line => ({ who: 'wrench', text: translate(text) });
/**
 * The id is also the key in the scene's `idles`, which is how this face gets its looping
 * animation; renaming it in one place only would lose that without an error.
 */
const shaman = (text: string): Line => ({ who: 'shaman', text: translate(text) });

/**
 * The order of the beats is the order of the telling. 'intro_square' serves two beats with others
 * in between, so a picture cannot be dropped as soon as its beat is over; the scene lets go of
 * them all on leaving. The scene also compares its beats with this very array to decide whether
 * the story counts as seen, so a copy passed in its place would be told but not marked.
 */
export const INTRO_STORY: readonly Beat[] = [
  {
    bg: 'intro_square',
    lines: [
      narrator(
        'Every village keeps a crystal. Ours hums. After a week you cannot hear it, and after two you cannot sleep without it.',
      ),
      narrator('The forest hears it as well. The forest has never got used to it.'),
      narrator(
        'So now and then something came out of the trees to have a word with it. One at a time. You could finish your soup first.',
      ),
    ],
  },
  {
    bg: 'intro_treeline',
    lines: [
      narrator(
        'Then it was one a day. Then it was one before breakfast, and several after. This morning the Watch found something at the treeline.',
      ),
      brisket('It is a wolf. It was a wolf. I sat on it.'),
      wrench('I can see that. Lift your foot. No, the other one.'),
      brisket('It was a big wolf. I would like that written down.'),
      wrench('There is a hinge in its leg.'),
      shaman('Wolves do not have hinges. Somebody would have told me.'),
      brisket('Perhaps it grew one.'),
      shaman('Nothing grows a hinge. I watch things grow. It is most of my work.'),
      wrench('It is good work, this. Oiled. Four screws, and all of them straight.'),
      wrench(
        'So somebody made it, and then somebody put it in a wolf. I would like to meet them. I would also like not to.',
      ),
      brisket('How many came today?'),
      wrench('Nine, before lunch. After that I was under the cart, and the view is poor from there.'),
    ],
  },
  {
    bg: 'intro_omen',
    lines: [
      narrator(
        'The Shaman went up the hill to ask the moon about it. The moon had a crack in it. She took that as a yes.',
      ),
      shaman('I asked the stones what is coming. They said: more.'),
      brisket('More of what?'),
      shaman('They are stones. You get one word, and you say thank you.'),
      brisket('Did you ask them where from?'),
      shaman('I did not need to. Everything that walks out of that forest has northern mud on its boots.'),
      brisket('They do not wear boots.'),
      shaman('The last three did. That is the part I do not like.'),
    ],
  },
  {
    bg: 'intro_square',
    lines: [
      narrator(
        'By noon the whole village stood around the crystal. The Shaman had brought a hammer. Nobody had asked her to.',
      ),
      shaman('This is going to sound worse than it is.'),
      brisket('What is?'),
      narrator('It sounded worse than it was. Two windows went, and the hens have been quiet ever since.'),
      brisket('You broke the crystal.'),
      shaman('I broke a piece off it. It has plenty. Listen, this one hums too.'),
      wrench('It hums flat.'),
      brisket('Why am I the one holding it?'),
      shaman(
        'Because you are taking it north. Wherever you stop, set it down. Before long something will pull on it.',
      ),
      brisket('And then?'),
      shaman(
        'Then you see which way it pulls, and you go there. I never said it was a clever plan. I said it was a plan.',
      ),
    ],
  },
  {
    bg: 'intro_crossroads',
    lines: [
      brisket('Who is coming with me?'),
      wrench('I asked the Watch. One has a cold, one has a cousin, and one told me he was a bush.'),
      brisket('So nobody.'),
      wrench(
        'So whoever feels like it, once they feel like it. You will meet others on the way. People are friendly to anybody who stands in front.',
      ),
      brisket('And who pays for all this?'),
      wrench(
        'The forest does. Whatever walks out of it carries moonshards. Nobody knows why. Knock it over and pick them up.',
      ),
      wrench(
        'A few moonshards put somebody on a stump. A few more make them better at it. That is all the arithmetic there is.',
      ),
      brisket('I had a stump. It was a good one. It got the sun.'),
      wrench(
        'I will keep it dry for you. Go on. It is the sign that says north. The other one says north as well, but it lies.',
      ),
    ],
  },
  {
    bg: 'intro_forest',
    lines: [
      narrator(
        'He left in the afternoon, with a sandwich and a piece of the crystal. He got as far as the first bend.',
      ),
      shaman('One more thing! The forest may have heard the hammer!'),
      brisket('How much of the forest?'),
      shaman('I would not stand in the middle of the road!'),
      narrator('There were eyes on both sides of it. Most of them came in pairs.'),
      brisket('Well. That saves looking for them.'),
    ],
  },
];
