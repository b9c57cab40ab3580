// Other villages: duels and tournaments.
import { translate } from '../../../i18n/translate.ts';
import { MIN_PRIZE_DUST, rushClockPct, TEAM_SIZES } from '../../../tables/tournament-rules.ts';
import { topDenLevel, wavesALevel } from '../../../td/content/den.ts';
import { reapSouls } from '../../../td/rules/exchange/duel-blows.ts';
import { hexDigits } from '../../../td/rules/exchange/hex-code.ts';
import { duelClockPct } from '../../../td/rules/horde/wave-clock.ts';
import { iconArt, screenshot, type GuideChapter } from './records.ts';

/**
 * Souls, den levels and the length of the rune code are filled in from the duel rules, and
 * hexDigits is used twice in one sentence because the code's length is also the number of runes to
 * collect. Other amounts are plain words that no constant drives: the minute an Ombrel stays down,
 * the four resistances, and the five roads and five matches kept as replays. The caption's seven
 * stats are health, speed and bite plus those four resistances, so a stat added to the den means
 * editing both body and caption.
 */
export const pvp: GuideChapter = {
  id: 'pvp',
  art: iconArt('swords'),
  title: translate('OVER THE FENCE'),
  intro: translate(
    'A match is two villages holding the same road at the same time, and the first crystal to fall loses. You may help theirs along. It is considered neighbourly.',
  ),
  entries: [
    {
      title: translate('The same road twice'),
      icon: 'town',
      art: iconArt('swords'),
      body: translate(
        'Both villages face exactly the same waves, so the difference is what each has built and sent. Tap their card at the top right to look over the fence. They are looking too.',
      ),
      image: screenshot('fence'),
      caption: translate("Your road in a match, with the other village's card at the top right."),
    },
    {
      title: translate('Sending monsters'),
      icon: 'damage',
      art: iconArt('slimes'),
      body: translate(
        'While you look at their road, buy a monster from the tray with moonshards and drop it on a lane. Its first bites at their crystal pay you, and if it dies there you get its soul: {n} souls fell one of their Ombrels for a minute. The moonshards for the kill are theirs, so do not send lunch.',
        { n: reapSouls },
      ),
      image: screenshot('send-tray'),
      caption: translate('Their road, and the tray of monsters that you can send down it.'),
    },
    {
      title: translate('The den'),
      icon: 'rate',
      art: iconArt('orb-shrine'),
      body: translate(
        "The den by the tray breeds everything on their road, the forest's own waves included: health, speed, bite and four resistances. Each can go a level higher every {waves} waves, up to {max}. Do not go in.",
        { waves: wavesALevel, max: topDenLevel },
      ),
      image: screenshot('forge'),
      caption: translate('The den, with its seven stats and what the next level of each costs.'),
    },
    {
      title: translate('Runes'),
      icon: 'poison',
      art: iconArt('rune-stone'),
      body: translate(
        'Their totems are guarded by a code of {n} runes, which kills on your road sometimes drop, and bosses always. Pick up all {n} and a hex is certain; with fewer you guess the rest. How the monsters came by it is not known, but somebody talks.',
        { n: hexDigits },
      ),
      image: screenshot('runes'),
      caption: translate('Entering their code: the runes you found are filled in, and the rest is a guess.'),
    },
    {
      title: translate('Rating'),
      icon: 'shards',
      art: iconArt('star-badge'),
      body: translate(
        'A win raises your rating and a loss lowers it, and each ground has its own rating and its own queue. Leaving a match concedes it. Remembering something on the stove counts as leaving.',
      ),
    },
    {
      title: translate('Friends'),
      icon: 'hero',
      art: iconArt('friends'),
      body: translate(
        'Swap codes under FRIENDS on the square, and you can write to each other and challenge each other. A challenge is a friendly: it moves no rating and pays nothing. It is remembered for much longer.',
      ),
    },
    {
      title: translate('The Gods'),
      icon: 'info',
      art: iconArt('sealed-scroll'),
      body: translate(
        'The Gods are the people who keep the game: they write the news in your mail, read your feedback and approve withdrawals by hand. Their letters cannot be answered, so use the feedback tab. They read more than most gods.',
      ),
    },
    {
      title: translate('Replays'),
      icon: 'info',
      art: iconArt('inspect'),
      body: translate(
        "Your last five roads and five matches are kept to be watched again, from your profile or where you choose a ground. The leaderboard shows other people's. It ends the same way every time.",
      ),
      image: screenshot('replays'),
      caption: translate('Your last roads and matches, ready to be watched.'),
    },
  ],
};

/**
 * The team sizes are joined into one string before they reach the sentence, so sizes of 1, 2 and 3
 * would read "(1, 2, 3)" and a new size shows up by itself. The two clock figures stand in one
 * sentence as shares of the same thing, the time a run leaves between waves: with 50 and 75, a
 * rush would leave half of it and other matches three quarters. They come from different modules,
 * so both have to stay percentages of that same base for the comparison to hold. The smallest
 * prize comes from the tournament rules too, and so follows them.
 */
export const tournaments: GuideChapter = {
  id: 'tournaments',
  art: iconArt('trophy-2'),
  title: translate('TOURNAMENTS'),
  intro: translate(
    'A tournament is a knockout bracket of villages, played for a prize in dust under the rules of whoever created it. Anybody can create one, but not play in their own. That rule has a story.',
  ),
  entries: [
    {
      title: translate('Finding one'),
      icon: 'town',
      art: iconArt('trophy-2'),
      body: translate(
        'TOURNEYS on the square lists the public ones, and a private one is found by its code. Join, check in before it starts, and again before each of your matches: whoever does not is out. Nobody comes to fetch you.',
      ),
    },
    {
      title: translate("The rules are the creator's"),
      icon: 'crit',
      art: iconArt('scroll-gold'),
      body: translate(
        "The creator chooses the ground, the length of a series, the size of a team ({sizes}), a level cap, and whether items, totems, horns and boss casts are allowed. A rush leaves {rush}% of a run's time between waves, where other matches leave {duel}%. Read it all first; the creator did.",
        { sizes: TEAM_SIZES.join(', '), rush: rushClockPct, duel: duelClockPct },
      ),
      image: screenshot('tournament-rules'),
      caption: translate('Creating a tournament: the rules that its games are played by.'),
    },
    {
      title: translate('The draft'),
      icon: 'poison',
      art: iconArt('curse-cloud'),
      body: translate(
        "Before a series each side bans one affliction from the tournament's pool, and then they take turns to pick those that both will play under. Take too long and it is done for you, without any feeling for your Watch.",
      ),
      image: screenshot('tournament-draft'),
      caption: translate('The draft of a series: bans first, then picks.'),
    },
    {
      title: translate('The prize'),
      icon: 'shards',
      art: iconArt('coin-bag'),
      body: translate(
        'The creator puts up at least {min} dust, for the winner alone or split among the first places. It is paid a little after the final, so that a result can be disputed, and goes back to the creator if the tournament is called off. The arguing is free.',
        { min: MIN_PRIZE_DUST },
      ),
    },
  ],
};
