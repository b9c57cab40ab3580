// What the strip over a card's picture says, in two halves.
import { translate } from '../../i18n/translate.ts';
import type { TeamGround } from '../../net/team/teams.ts';
import type { PlayerSummary } from '../../net/types.ts';
import { STORY_STOPS } from '../../tables/story/stops.ts';
import type { StoryStop } from '../../tables/story/types.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';

export interface BandHalf {
  label: string;
  icon: string;
  value: string;
  line: string;
}

export type Band = readonly [BandHalf, BandHalf];

/** The best hold on a ground: `null` while nobody has held it, nothing while that is not known. */
export type TopHold = { wave: number; name: string } | null | undefined;

type Words = Pick<BandHalf, 'value' | 'line'>;

/** A small screen's larger letters leave room for a few words only. */
const brief = isSmallScreen();

/**
 * Takes all it needs as arguments and keeps nothing, so a caller gets new words by calling again
 * with newer figures. The two halves are worked out apart: the record may be known while the
 * player's own figures are not, or the other way round.
 */
export function groundBand(
  ground: TeamGround,
  top: TopHold,
  me: PlayerSummary | undefined,
  online: boolean,
): Band {
  return [
    { label: translate('RECORD'), icon: 'trophy', ...recordWords(top, online) },
    { label: translate('YOURS'), icon: 'shield', ...ownWords(ground, me, online) },
  ];
}

/**
 * The order of the tests keeps three answers apart: a hold, `null` for a ground without one, and
 * `undefined` for an answer that has not come. A loose `== null` would report nobody before the
 * server has said so.
 */
function recordWords(top: TopHold, online: boolean): Words {
  if (top)
    return {
      value: translate('wave {n}', { n: top.wave }),
      line: translate('by {name}', { name: top.name }),
    };
  if (top === null) return { value: '—', line: translate(brief ? 'nobody yet' : 'nobody has held it yet') };
  return { value: '…', line: online ? translate('asking...') : translate('needs a connection') };
}

function ownWords(ground: TeamGround, me: PlayerSummary | undefined, online: boolean): Words {
  if (!me) {
    const reading = brief ? 'asking...' : 'reading your record...';
    const missing = brief ? 'needs a connection' : 'your record needs a connection';
    return { value: '…', line: translate(online ? reading : missing) };
  }
  // The defaults stand in for fields that are `undefined`. A player with 3 runs on the coliseum
  // and no best wave there gets best = 0, so the next line answers with a dash and the runs are
  // not mentioned.
  const [best = 0, runs = 0] =
    ground === 'coliseum' ? [me.coliseum_best_wave, me.coliseum_runs] : [me.best_wave, me.runs_played];
  if (!(best > 0)) return { value: '—', line: translate('not held here yet') };
  return {
    value: translate('wave {n}', { n: best }),
    line: runs === 1 ? translate('1 run') : translate('{n} runs', { n: runs }),
  };
}

/**
 * One count serves as stops and as days. `next` must be the very object from `STORY_STOPS`,
 * because `indexOf` compares by identity: the first stop gives index 0 and Day 1, while a copy
 * would give -1 and Day 0. Leaving `next` out means that all are held.
 */
export function storyBand(held: number, next: StoryStop | undefined): Band {
  return [
    {
      label: translate('STOPS HELD'),
      icon: 'laurel',
      value: translate('{n} of {total}', { n: held, total: STORY_STOPS.length }),
      line: held === 1 ? translate('1 day') : translate('{n} days', { n: held }),
    },
    {
      label: translate('NEXT'),
      icon: 'signpost',
      value: next ? translate('Day {n}', { n: STORY_STOPS.indexOf(next) + 1 }) : '—',
      line: next?.name ?? translate('all held'),
    },
  ];
}
