// The four pages shown before the road map.
import type { Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { stopIds } from '../../tables/story/stops.ts';
import type { Dialog } from '../../ui/screen/dialog.ts';
import { pagerHidden, showPager, type IntroPage } from '../shared/intro-pager.ts';

/**
 * Shared by the check and the pager below, so that both speak of the same hidden state. Give them
 * different keys and the check would no longer answer for these pages.
 */
const hideKey = 'cd.storyIntro.v1';

/**
 * Counted from the table, so the page texts follow when stops are added. The short names match the
 * {n} and {v} slots in those texts.
 */
const n = stopIds.length;
/**
 * Goes by the start of the id: 'village-3' counts, 'north-4' does not. The first page gives the
 * rest, `n - v`, to the road north, so a stop with any other prefix would be counted there too.
 */
const v = stopIds.filter((id) => id.startsWith('village')).length;

/**
 * Built once, when the module is loaded, so `translate` has to know the language by then; a later
 * change does not reach these texts. Within a page, marks and rows use the same three icons, which
 * ties each short label to its explanation, though the night page lists them in a different order.
 * The rows state rules of the game in words, so a change to those rules has to be carried over
 * here by hand.
 */
const pages: readonly IntroPage[] = [
  {
    title: translate('THE ROAD NORTH'),
    art: 'map_veldra',
    marks: [
      { icon: 'map', name: translate('{n} STOPS', { n }) },
      { icon: 'quest', name: translate('JOBS TO DO') },
      { icon: 'friends', name: translate('NEW FRIENDS') },
    ],
    rows: [
      [
        'map',
        translate(
          'The story is {n} stops: {v} days in the village, then {r} up the road north to the mountain.',
          { n, v, r: n - v },
        ),
      ],
      [
        'quest',
        translate(
          'Each stop has a set number of waves and a few jobs. Hold every wave with the jobs done and the stop is held.',
        ),
      ],
      [
        'friends',
        translate(
          'A held stop opens the next, and whoever you met there joins your Watch. Held stops can be walked again any time.',
        ),
      ],
    ],
  },
  {
    title: translate('THE VILLAGE'),
    art: 'earth_road',
    marks: [
      { icon: 'resources-crate', name: translate('FARM STUMPS') },
      { icon: 'banner', name: translate('WALKERS') },
      { icon: 'anvil', name: translate('THE FORGE') },
    ],
    rows: [
      [
        'resources-crate',
        translate(
          'A farm stump works only with an Ombrel standing on it: food, wood or stone, more for a higher level.',
        ),
      ],
      [
        'banner',
        translate(
          'Food buys walkers: villagers who march up the road and hold at the flag, fighting what reaches them. Drag the flag to move them.',
        ),
      ],
      ['anvil', translate('The forge turns wood and stone into totem stones and items for the fight.')],
    ],
  },
  {
    title: translate('THE NIGHT'),
    art: 'earth_night',
    marks: [
      { icon: 'campfire', name: translate('TORCHES') },
      { icon: 'sun-moon', name: translate('DARK ROAD') },
      { icon: 'ombrel', name: translate('REACH') },
    ],
    rows: [
      [
        'campfire',
        translate(
          'At night only what is lit can be stood on or shot at. A monster in the dark cannot be aimed at.',
        ),
      ],
      [
        'ombrel',
        translate(
          'A torch burns low until an Ombrel stands on its stump, then lights as far as that Ombrel can reach.',
        ),
      ],
      [
        'sun-moon',
        translate(
          'So the first Ombrel of the night goes beside a torch, and a long reach lights a wider night.',
        ),
      ],
    ],
  },
  {
    title: translate('UP THE ROAD'),
    art: 'den_road',
    marks: [
      { icon: 'fishing', name: translate('THE POND') },
      { icon: 'rune-stone', name: translate('THE RUINS') },
      { icon: 'boss-skull', name: translate('THE DEN') },
    ],
    rows: [
      [
        'fishing',
        translate(
          'Every stop north has a rule of its own. At the pond, a leaf in the water brings fish to feed the walkers.',
        ),
      ],
      [
        'rune-stone',
        translate(
          'At the ruins six roads come in, and rubble piled by an Ombrel on a rune stone shuts one — though a boss walks through it.',
        ),
      ],
      [
        'boss-skull',
        translate(
          'Then the high pass, the peak, and the den under the mountain, where the wolf himself is waiting.',
        ),
      ],
    ],
  },
];

/**
 * Asks the pager afresh on each call and keeps no copy, so the answer follows whatever the pager
 * holds at that moment.
 */
export const storyIntroSeen = (): boolean => pagerHidden(hideKey);

/**
 * Does not consult `storyIntroSeen` itself: a caller that wants to skip hidden pages has to ask
 * first. `go` is handed on to the pager and not called here. Unlike the page texts, the subtitle
 * is translated at each showing.
 */
export const showStoryIntro = (scene: Scene, go: () => void): Dialog =>
  showPager(scene, { subtitle: translate('THE STORY'), hideKey, pages }, go);
