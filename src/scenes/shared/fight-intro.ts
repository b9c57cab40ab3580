// The pages shown before a rated duel and before a practice.
import type { Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { TeamGround } from '../../net/team/teams.ts';
import { wavesALevel } from '../../td/content/den.ts';
import { showSeconds } from '../../td/content/display.ts';
import { reapSouls, sleepBerries, totemRest } from '../../td/rules/exchange/duel-blows.ts';
import { hexDigits } from '../../td/rules/exchange/hex-code.ts';
import { sleepTicks } from '../../td/rules/watch/tower-turn.ts';
import type { Dialog } from '../../ui/screen/dialog.ts';
import { COLORS } from '../../ui/theme.ts';
import { pagerHidden, showPager, type IntroPage } from './intro-pager.ts';

/**
 * The kind picks the storage key, the words and the pages. `showFightIntro` takes whatever is not
 * 'fight' for a practice, so a third kind needs a branch there as well as a key in `hideKeys`.
 */
export type FightIntroKind = 'fight' | 'practice';

/**
 * One key for each kind, so hiding the pages of a practice leaves those of a rated duel on. The
 * choice is stored under these exact strings: if one changes, the pages come back for a player who
 * had turned them off.
 */
const hideKeys = { fight: 'cd.fightIntro.v1', practice: 'cd.practiceIntro.v1' } as const;

/**
 * Three pages common to both kinds, built at each opening because their picture depends on the
 * ground. Within a page the rows repeat the icons of the marks in the same order, so that each row
 * explains one mark; change both together. Costs, times and counts are put in from the rule
 * modules and follow them, but 'for a minute' in the row about souls is plain wording and does
 * not. The pager shrinks a row that wraps too far, so short sentences stay larger.
 */
const sharedPages = (art: string): IntroPage[] => [
  {
    title: translate('OVER THE FENCE'),
    art,
    marks: [
      { icon: 'signpost', name: translate('THEIR CARD') },
      { icon: 'inspect', name: translate('THEIR ROAD') },
      { icon: 'slimes', name: translate('SEND') },
    ],
    rows: [
      [
        'signpost',
        translate(
          "The other village's card hangs at the top right. Tap it, or the round arrow beside it, to look over the fence; the arrow brings you home.",
        ),
      ],
      [
        'inspect',
        translate(
          'Over there is their road as it stands: their Watch, their crystal, their totems, and whatever you sent walking it.',
        ),
      ],
      [
        'slimes',
        translate(
          'The send tray opens there. Buy monsters with your moonshards and drop one where it walks in; the ELITE switch sends it stronger, for more.',
        ),
      ],
    ],
  },
  {
    title: translate('ON THEIR SIDE'),
    art,
    marks: [
      { icon: 'orb-shrine', name: translate('THE DEN') },
      { icon: 'sun-moon', name: translate('SLEEP') },
      { icon: 'curse-cloud', name: translate('SOULS') },
    ],
    rows: [
      [
        'orb-shrine',
        translate(
          'The den, on the tray, breeds what walks their road: health, speed, bite and resistances, a level every {n} waves.',
          { n: wavesALevel },
        ),
      ],
      [
        'sun-moon',
        translate(
          'Tap one of their Ombrels: {cost} berries put it to sleep for {secs}, and it shoots nothing until it wakes.',
          { cost: sleepBerries, secs: showSeconds(sleepTicks) },
        ),
      ],
      [
        'curse-cloud',
        translate(
          'What you send that dies there fills your jar of souls. With {n}, tap one of their Ombrels and it falls for a minute.',
          { n: reapSouls },
        ),
      ],
    ],
  },
  {
    title: translate('THEIR CODE'),
    art,
    marks: [
      { icon: 'rune-stone', name: translate('RUNES') },
      { icon: 'totem-break', name: translate('HEX') },
      { icon: 'horn', name: translate('ONE HORN') },
    ],
    rows: [
      [
        'rune-stone',
        translate(
          'Kills on your road sometimes drop a rune of their code, and a boss always does. They fill in on their card.',
        ),
      ],
      [
        'totem-break',
        translate(
          'Tap one of their totems and enter the code: with all {n} runes the hex is certain, and that totem is off its plot for {secs}.',
          { n: hexDigits, secs: showSeconds(totemRest) },
        ),
      ],
      [
        'horn',
        translate(
          'Both roads share one clock, so your horn only asks: the wave comes early once both villages have sounded it.',
        ),
      ],
    ],
  },
];

/**
 * Opens the pages of a rated duel: how a match is won comes before the shared pages about reaching
 * into the other village. The rows keep the order of the marks here too.
 */
const sameRoadPage = (art: string): IntroPage => ({
  title: translate('THE SAME ROAD TWICE'),
  art,
  marks: [
    { icon: 'swords', name: translate('SAME WAVES') },
    { icon: 'crystal', name: translate('HOLD LONGER') },
    { icon: 'star-badge', name: translate('RATING') },
  ],
  rows: [
    [
      'swords',
      translate(
        'Two villages, the same forest, the same seed: both face identical waves. The difference is what each of you built.',
      ),
    ],
    [
      'crystal',
      translate(
        'Whoever holds longer wins. The first crystal to fall loses the match; two on the same moment is a draw.',
      ),
    ],
    [
      'star-badge',
      translate(
        'Each ground has its own queue and rating. Leaving a match concedes it, so finish what you start.',
      ),
    ],
  ],
});

/**
 * Closes the pages of a rated duel and is left out of a practice. Its picture is the same for
 * either ground, so it is one constant and not a function of `art`.
 */
const afterPage: IntroPage = {
  title: translate('AFTER THE MATCH'),
  art: 'splash_a',
  marks: [
    { icon: 'inspect', name: translate('REPLAYS') },
    { icon: 'friends', name: translate('FRIENDLIES') },
    { icon: 'target', name: translate('PRACTICE') },
  ],
  rows: [
    [
      'inspect',
      translate(
        'Every match is kept to be watched again, from both sides once both phones have sent theirs.',
      ),
    ],
    ['friends', translate('A challenge to a friend makes a friendly: the same match, but no rating moves.')],
    [
      'target',
      translate('Not ready yet? PRACTICE is the same match against Puddleford, and nothing is written down.'),
    ],
  ],
};

/**
 * Takes the place of `sameRoadPage` in a practice. The bot's ten Ombrels are written into the
 * sentence and not put in as a value, so a change to its team means new wording here.
 */
const practicePage = (art: string): IntroPage => ({
  title: translate('PRACTICE'),
  art,
  marks: [
    { icon: 'target', name: translate('PUDDLEFORD') },
    { icon: 'swords', name: translate('A REAL MATCH') },
    { icon: 'sealed-scroll', name: translate('NOTHING KEPT') },
  ],
  rows: [
    [
      'target',
      translate(
        'Puddleford plays the other village: a bot with ten house Ombrels, on the same ground and the same waves as you.',
      ),
    ],
    [
      'swords',
      translate(
        'It is a whole match: it sends monsters at you, breeds them in the den and hexes your totems, as a village would.',
      ),
    ],
    [
      'sealed-scroll',
      translate('Nothing is written down and no rating moves, so it is the place to try something new.'),
    ],
  ],
});

/**
 * True once the pages of this kind were left with the box ticked. `showFightIntro` does not ask
 * this itself and opens the pages regardless, so a caller that wants to respect the choice asks
 * here first.
 */
export const playIntroSeen = (kind: FightIntroKind): boolean => pagerHidden(hideKeys[kind]);

/**
 * Puts the pages together and hands them to the pager, which calls `go` from the button of the
 * last page.
 */
export function showFightIntro(
  scene: Scene,
  kind: FightIntroKind,
  ground: TeamGround,
  go: () => void,
): Dialog {
  // Whatever is not the coliseum gets the grove. The choice reaches each page except `afterPage`,
  // which brings its own picture.
  const art = ground === 'coliseum' ? 'coliseum_bg' : 'grove_bg';
  // A rated duel gets five pages and a practice four. The button with `goLabel` sits on the last
  // one, which is `afterPage` for a duel and THEIR CODE for a practice.
  const options =
    kind === 'fight'
      ? {
          subtitle: translate('A MATCH'),
          goLabel: translate('Find a match'),
          goColor: COLORS.red,
          pages: [sameRoadPage(art), ...sharedPages(art), afterPage],
        }
      : {
          subtitle: translate('AGAINST PUDDLEFORD'),
          goLabel: translate('Practice here'),
          goColor: COLORS.green,
          pages: [practicePage(art), ...sharedPages(art)],
        };
  return showPager(scene, { ...options, hideKey: hideKeys[kind] }, go);
}
