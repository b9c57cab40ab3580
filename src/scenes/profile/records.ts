// What the profile says of the player's account and of their play.
import { localizeNumber, translate } from '../../i18n/translate.ts';
import type { TeamGround } from '../../net/team/teams.ts';
import type { PlayerSummary, Session } from '../../net/types.ts';
import { winRate } from '../shared/duel-record.ts';

export interface AccountRow {
  label: string;
  value: string;
  /** What it is called once it is copied; only what can be copied has one. */
  what?: string;
}

/**
 * `via` is looked at before `mode`: a session with mode 'guest' that came through a Selka Account
 * is named after the account, not as a guest.
 */
function signedInWith({ mode, via }: Session): string {
  if (via === 'selka-account') return 'Selka Account';
  if (via === 'selka-wallet') return 'Selka Wallet';
  return mode === 'wallet' ? translate('a Selka address') : translate('a guest, with the house Ombrels');
}

export function accountOf(session: Session): AccountRow[] {
  // The nested defaults turn a missing profile, or any missing field, into an empty string, which
  // the filter at the end removes.
  const { address = '', profile: { email = '', name = '', sub = '' } = {} } = session;
  const copyable = (label: string, value: string): AccountRow => ({ label, value, what: label });
  // who-panel.ts relies on this order: of the rows without `what`, it takes the first as the way
  // in and the second as the name.
  return [
    { label: translate('signed in with'), value: signedInWith(session) },
    copyable(translate('address'), address),
    copyable(translate('email'), email),
    { label: translate('Selka Account name'), value: name },
    copyable(translate('Orlen ID'), sub),
  ].filter(({ value }) => value);
}

/** Without `sub` there is nothing to show yet, and `value` says why. */
export interface Stat {
  value: string;
  sub?: string;
}

/**
 * No runs means no `sub`, even if a wave is given. With runs but no wave it says wave 0.
 */
function holdStat(wave = 0, runs = 0): Stat {
  if (runs <= 0) return { value: translate('not played yet') };
  const sub = runs === 1 ? translate('in 1 run') : translate('in {runs} runs', { runs });
  return { value: translate('wave {n}', { n: wave }), sub };
}

function ratingStat(rating: number | undefined, won = 0, lost = 0): Stat {
  // A rating alone is not enough: 1500 with 0 won and 0 lost still says that there are no matches.
  // This also keeps `winRate` from being asked about zero games.
  if (typeof rating !== 'number' || won + lost <= 0) return { value: translate('no matches yet') };
  const values = { won, lost, pct: winRate(won, lost) };
  return { value: localizeNumber(rating), sub: translate('{won}W {lost}L  ·  {pct}% won', values) };
}

/** Offline there is no summary. */
export function groundStats(me: PlayerSummary | undefined, ground: TeamGround): [hold: Stat, rating: Stat] {
  if (!me) return [{ value: translate('offline') }, { value: translate('offline') }];
  // Any ground other than 'clearing' is read from the coliseum fields.
  if (ground === 'clearing') {
    return [holdStat(me.best_wave, me.runs_played), ratingStat(me.rating, me.pvp_wins, me.pvp_losses)];
  }
  return [
    holdStat(me.coliseum_best_wave, me.coliseum_runs),
    ratingStat(me.coliseum_rating, me.coliseum_wins, me.coliseum_losses),
  ];
}
