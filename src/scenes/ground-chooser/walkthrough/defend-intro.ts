// Five pages about the endless defence, before every run on a ground until the player turns them off.
import type { Scene } from 'phaser';
import { BOMB_SHEET } from '../../../fx/tables.ts';
import { translate } from '../../../i18n/translate.ts';
import type { TeamGround } from '../../../net/team/teams.ts';
import { bomberRules } from '../../../td/content/monsters.ts';
import { frequentBossEvery } from '../../../td/content/waves.ts';
import { eliteBuffOf } from '../../../td/rules/horde/elite-buffs.ts';
import { firstZekWave } from '../../../td/rules/horde/zek.ts';
import { smallZekCoinKey } from '../../../ui/drawing/crisp.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import type { Dialog } from '../../../ui/screen/dialog.ts';
import { playsByTouch } from '../../../ui/screen/fit.ts';
import { COLORS } from '../../../ui/theme.ts';
import { buffIconKey, crestKey } from '../../battle/figures/badges.ts';
import { pagerHidden, showPager, type LivePage } from '../../shared/intro-pager.ts';
import { Diorama } from './diorama.ts';
import { playDangers, playElites } from './monster-pages.ts';
import { playGear, playHorn } from './spoils-pages.ts';
import { playWaves } from './waves-page.ts';

type Rows = LivePage['rows'];

/**
 * The ground is part of the key, so pages turned off for one ground still come up on the other.
 * Changing the text of the key brings them back for everybody.
 */
export const defendIntroKey = (ground: TeamGround): string => `cd.endlessIntro.v2.${ground}`;

/**
 * Must read the same key that `showDefendIntro` hands to the pager as `hideKey`; with two
 * different keys the pages would come back however often they were turned off.
 */
export const introSeen = (ground: TeamGround): boolean => pagerHidden(defendIntroKey(ground));

/**
 * Puts together the rows and the moving picture of each page and leaves the showing to the pager,
 * which also gets `go` as the way onwards. The ground decides the texts of the last two pages, the
 * subtitle, the colour and the key; the other rows are the same on both.
 */
export function showDefendIntro(scene: Scene, ground: TeamGround, go: () => void): Dialog {
  const onColiseum = ground === 'coliseum';
  // The veil is the darkness laid over the painting. Most pages take 0.45, while the first asks
  // for 0.18 and so shows more of the ground.
  const page = (title: string, rows: Rows, play: (diorama: Diorama) => void, veil = 0.45): LivePage => ({
    title,
    rows,
    // The diorama is made when the page is played and not with the list, because it needs the
    // container and the visit that the pager passes in.
    play: (picture, shown) => play(new Diorama(picture, shown, ground, veil)),
  });
  // Made outside the page's `play`, so one object is shared by every showing of the horn page
  // while this dialog lasts. The next opening starts from 4 again.
  const hornCount = { wave: 4 };
  const pages = [
    page(translate('ENDLESS WAVES'), waveRows(), playWaves, 0.18),
    page(translate('RUNES AND CHARMS'), gearRows(), playGear),
    page(translate('THE HORN'), hornRows(), (diorama) => playHorn(diorama, hornCount)),
    page(translate('ELITES AND BOSSES'), eliteRows(scene, onColiseum), playElites),
    page(translate('WATCH FOR THESE'), onColiseum ? coliseumDangers() : clearingDangers(scene), playDangers),
  ];
  // Name and colour match the card the player pressed: purple for the coliseum, green for the
  // clearing.
  const subtitle = onColiseum ? translate('THE COLISEUM') : translate('THE CLEARING');
  const goColor = onColiseum ? COLORS.purple : COLORS.green;
  return showPager(scene, { subtitle, hideKey: defendIntroKey(ground), goColor, pages }, go);
}

/**
 * The rows are functions and not constants, so their texts are translated when the dialog is
 * opened. The first entry of a row is either the name of an icon or an object with the key of a
 * texture.
 */
const waveRows = (): Rows => [
  ['hourglass', translate('The waves never stop coming, and each one is harder than the last.')],
  ['crystal', translate('There is no last wave to win. The run ends when the crystal falls.')],
  [
    'laurel',
    translate("How far you got is the score: the last wave you held. Your best goes on this ground's board."),
  ],
];

const gearRows = (): Rows => [
  ['loot-bag', translate('Monsters drop runes and charms on the road, and a boss always leaves one.')],
  [
    'ombrel',
    translate(
      'A rune goes on an Ombrel of its class, a charm on a part of its class. Neutral ones fit anybody.',
    ),
  ],
  [
    'upgrade',
    translate(
      'Rare, epic, mystic: the rarer, the stronger. They are lent for the run and gone when it ends.',
    ),
  ],
];

/**
 * The moonshard is given by its texture key, as it is one of the fight's own pictures and not a
 * named icon.
 */
const hornRows = (): Rows => [
  ['horn', translate('The horn calls the next wave in now, without waiting out the countdown.')],
  [
    { key: 'fx_moonshard' },
    translate('The forest pays moonshards for the hurry: the earlier you call, the more it pays.'),
  ],
  ['hourglass', translate('It needs a breath between calls. Only call what your Watch can hold.')],
];

/**
 * Needs the scene for the keys of the crests and the buff icon; the flag of `crestKey` is false
 * for the elite and true for the boss. Wave 3, wave ten and the boss's strength are written into
 * the sentences, so a change of those rules has to be made here too. Only the coliseum's gap
 * between bosses follows its constant.
 */
const eliteRows = (scene: Scene, onColiseum: boolean): Rows => [
  [
    { key: crestKey(scene, false) },
    translate(
      'From wave 3, elites walk in: bigger, tougher, worth more, and each one buffs the monsters near it.',
    ),
  ],
  [
    { key: buffIconKey(scene, eliteBuffOf('slime')) },
    translate(
      'Bring the elite down first. While it stands, the crowd near it is faster, tougher or healing.',
    ),
  ],
  [
    { key: crestKey(scene, true) },
    onColiseum
      ? translate(
          'The first boss walks in on wave ten, then one every {n} waves: six times the health, twice the bite, and a rune or charm when it falls.',
          { n: frequentBossEvery },
        )
      : translate(
          'Every tenth wave brings a boss: six times the health, twice the bite, and a rune or charm when it falls.',
        ),
  ],
];

/**
 * The first frame of the bomb's sheet, used as a still icon on both grounds.
 */
const bombIcon = { key: BOMB_SHEET, frame: 0 };
/**
 * One less than the first wave, because the sentences say "past wave {n}": were the first wave 20,
 * they would have to name 19.
 */
const beforeZek = { n: firstZekWave - 1 };

/**
 * Players by touch get the sentence without the Q key. Both versions are whole sentences, so each
 * is translated by itself; a change to one usually belongs in the other.
 */
const coliseumDangers = (): Rows => [
  [
    'target',
    playsByTouch()
      ? translate(
          "Aim: press the crosshair on an Ombrel's ring and drag to a monster. That Ombrel shoots it first.",
        )
      : translate(
          "Aim: press the crosshair on an Ombrel's ring and drag to a monster, or press Q. That Ombrel shoots it first.",
        ),
  ],
  [
    bombIcon,
    translate(
      'A bomber slime blows up on the crystal for a big bite. Aim at it: brought down in a crowd, its bomb blows up the monsters round it.',
    ),
  ],
  [
    'coin-bag',
    translate(
      'A runner wolf runs past the crystal and out of the small door. Bring it down first for dust. Past wave {n}, a ZEK wolf may run too.',
      beforeZek,
    ),
  ],
];

/**
 * Here the bomber's wave goes in as it stands, since "from wave {n}" includes that wave, unlike
 * the "past wave {n}" of the last row. If there is no key for the small ZEK coin, the coin bag
 * takes its place, so the row keeps an icon.
 */
const clearingDangers = (scene: Scene): Rows => [
  [
    'target',
    playsByTouch()
      ? translate(
          'Aim: press the crosshair on a ring and drag to a monster. An Ombrel shoots it first; the hero walks over and bites it.',
        )
      : translate(
          'Aim: press the crosshair on a ring and drag to a monster, or press Q. An Ombrel shoots it first; the hero walks over and bites it.',
        ),
  ],
  [
    bombIcon,
    translate(
      'From wave {n} a bomber slime walks in now and then. Stop it before the crystal, and keep the hero clear: its blast hurts the hero too.',
      { n: bomberRules.clearing.from },
    ),
  ],
  [
    { key: smallZekCoinKey(scene) ?? iconKey('coin-bag') },
    translate(
      'Past wave {n} a ZEK bear may come: tough, slow and biting hard. Bring it down before its clock runs out and it drops ZEK.',
      beforeZek,
    ),
  ],
];
