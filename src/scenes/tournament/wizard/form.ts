// What the wizard fills in, and what each of its steps insists on.
import { translate } from '../../../i18n/translate.ts';
import type { TournamentDraft } from '../../../net/types.ts';
import { checkAfflictionPool, drawAfflictionPool, fewestOfAKind } from '../../../tables/tournament-draft.ts';
import {
  DEFAULT_TOURNAMENT_RULES,
  defaultMinPlayers,
  MIN_PRIZE_DUST,
  minPlayersFloor,
  tournamentLimits,
  webAddress,
  type TournamentRules,
} from '../../../tables/tournament-rules.ts';
import { localDateTime, serverNow } from '../times.ts';

export const steps = ['Name', 'Format', 'Rules', 'Afflictions', 'Prize', 'Review'] as const;

export type Step = (typeof steps)[number];

export interface Form {
  draft: TournamentDraft & { rules: TournamentRules };
  /** The start as its input holds it. */
  when: string;
  /** The step that is shown, and the furthest that has been. */
  step: number;
  seen: number;
  /** It has been sent, and the answer was lost: the tournament may stand all the same. */
  unanswered?: boolean;
}

/** What a step is built from. */
export interface Filling extends Pick<Form, 'draft'> {
  form: Form;
  purse(): number;
  /** A data address. It is not kept when the wizard closes. */
  logo?: string | undefined;
  /** Says what is wrong, until the player changes something. */
  complain(why: string): void;
  edit(step: Step): void;
}

export const rollPool = (): string[] => drawAfflictionPool(Math.floor(Math.random() * 2 ** 31));

export const usualStart = (): string => localDateTime(60, true);

/** Not a number while it cannot be read. */
export const startOf = ({ when }: Form): number => new Date(when).getTime();

function newTournamentDraft(): Form['draft'] {
  const size = 16;
  return {
    name: '',
    about: '',
    rules: { ...DEFAULT_TOURNAMENT_RULES, minPlayers: defaultMinPlayers(size) },
    pool: rollPool(),
    max_players: size,
    starts_at: '',
    checkin_minutes: 30,
    match_checkin_minutes: 10,
    draft_seconds: 45,
    prize_dust: MIN_PRIZE_DUST,
    split: 'top3',
    sponsor: '',
    links: [],
    private: false,
  };
}

export const freshForm = (): Form => ({ draft: newTournamentDraft(), when: usualStart(), step: 0, seen: 0 });

function faultOf(step: Step, form: Form, purse: number): string | undefined {
  const { name, rules, max_players, pool, prize_dust, links } = form.draft;
  if (step === 'Name' && name.trim().length < tournamentLimits.shortestName)
    return translate('Give it a name of at least three letters.');
  if (step === 'Format') {
    if (!(startOf(form) > serverNow())) return translate('Start it some time from now.');
    if (rules.minPlayers < minPlayersFloor(max_players) || rules.minPlayers > max_players)
      return translate('Choose how many it needs to start.');
  }
  if (step === 'Afflictions' && checkAfflictionPool(pool))
    return translate('Choose ten afflictions, with at least {n} of each kind.', { n: fewestOfAKind });
  if (step === 'Prize') {
    if (prize_dust < MIN_PRIZE_DUST)
      return translate('The prize must be at least {n} dust.', { n: MIN_PRIZE_DUST });
    if (prize_dust > purse) return translate('You do not have that much dust.');
    if (links.some(({ url }) => !webAddress(url)))
      return translate('A link has to begin with http:// or https://.');
  }
  return undefined;
}

/** The first of the steps from `from` up to `before` that will not do. */
export function firstFault(
  form: Form,
  purse: number,
  from = 0,
  before: number = steps.length,
): { step: number; why: string } | undefined {
  for (let step = from; step < before; step++) {
    const why = faultOf(steps[step]!, form, purse);
    if (why !== undefined) return { step, why };
  }
  return undefined;
}
