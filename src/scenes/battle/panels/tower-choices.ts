// What can be done with a creature right now, and what that costs.
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import { showSeconds } from '../../../td/content/display.ts';
import { upgradeCost } from '../../../td/content/creature.ts';
import {
  mostAsleep,
  reapSouls,
  sleepBerries,
  sleepingTowers,
  wakeBerries,
} from '../../../td/rules/exchange/duel-blows.ts';
import { cleanseCost, refundFor, towerReviveCost } from '../../../td/rules/orders/watch.ts';
import {
  canSurge,
  standTie,
  surgeRefusal,
  towerImpaired,
  towerRooted,
  type StandTie,
  type SurgeRefusal,
} from '../../../td/rules/watch/tower-status.ts';
import type { Board, Tower } from '../../../td/state/records.ts';

export type TowerChoiceKind =
  | 'info'
  | 'gear'
  | 'aim'
  | 'up'
  | 'surge'
  | 'reap'
  | 'sleep'
  | 'cleanse'
  | 'wake'
  | 'revive'
  | 'sell';

export interface TowerChoice {
  kind: TowerChoiceKind;
  /** False shows it grey; `why` is then the answer to a press. */
  ready: boolean;
  badge?: string;
  why?: string;
}

/** `viewed` is the board on which the creature stands, `mine` the player's own; both are one at home. */
export function towerChoices(tower: Tower, viewed: Board, mine: Board, canAim: boolean): TowerChoice[] {
  const own = viewed === mine;
  const have = mine.moonshards;
  const info: TowerChoice = { kind: 'info', ready: true };
  const priced = (kind: TowerChoiceKind, n: number, why: string): TowerChoice => ({
    kind,
    ready: have >= n,
    badge: localizeNumber(n),
    why: translate(why, { n, have }),
  });
  if (own && tower.deadTicks > 0) {
    const price = towerReviveCost(tower.level);
    return [info, priced('revive', price, '{n} moonshards to have it back now. You have {have}.')];
  }
  if (!own) return [info, ...blows(tower, viewed, mine)];

  const choices: TowerChoice[] = [info, { kind: 'gear', ready: true }];
  const awake = tower.sleepTicks === 0;
  if (awake) {
    if (canAim) choices.push({ kind: 'aim', ready: true });
    choices.push(
      canSurge(tower)
        ? surgeChoice(tower)
        : priced('up', upgradeCost(tower.level), 'That costs {n} moonshards and you have {have}.'),
    );
  }
  if (towerImpaired(tower)) {
    const price = cleanseCost(viewed.wave);
    choices.push(priced('cleanse', price, 'Cleansing it takes {n} moonshards and you have {have}.'));
  }
  if (!awake) {
    choices.push({
      kind: 'wake',
      ready: mine.berries >= wakeBerries,
      badge: String(wakeBerries),
      why: translate('Shaking it awake takes {cost} berries and you have {n}.', {
        cost: wakeBerries,
        n: mine.berries,
      }),
    });
  } else if (!towerRooted(tower)) {
    choices.push({
      kind: 'sell',
      ready: !standTie(tower),
      badge: localizeNumber(refundFor(tower.spent)),
      why: tieText('locked'),
    });
  }
  return choices;
}

function surgeChoice(tower: Tower): TowerChoice {
  const refusal = surgeRefusal(tower);
  if (!refusal) return { kind: 'surge', ready: true };
  const wait = tower.surgeTicks > 0 ? tower.surgeTicks : tower.surgeCd;
  return {
    kind: 'surge',
    ready: false,
    ...(wait > 0 && { badge: showSeconds(wait) }),
    why: surgeRefusalText(refusal),
  };
}

function surgeRefusalText(refusal: SurgeRefusal): string {
  if (refusal === 'rooted') return tieText('rooted');
  if (refusal === 'frozen') return translate('Frozen to its stump. Cleanse it, or wait for the thaw.');
  if (refusal === 'surging') return translate('It is surging as it is.');
  return translate('That surge is still catching its breath.');
}

/** Why a creature has to stay on its stump. */
export function tieText(tie: StandTie): string {
  return tie === 'locked'
    ? translate('That one goes with its stump.')
    : translate('The roots have not finished with it. Cleanse it, or wait.');
}

/** What the player can do to a creature of the other village. */
function blows(tower: Tower, viewed: Board, mine: Board): TowerChoice[] {
  const choices: TowerChoice[] = [];
  if (tower.deadTicks === 0) {
    choices.push({
      kind: 'reap',
      ready: mine.souls >= reapSouls,
      badge: `${mine.souls}/${reapSouls}`,
      why: translate(
        'That takes {max} souls and you have {n}. Send monsters; the ones that die here leave them.',
        { max: reapSouls, n: mine.souls },
      ),
    });
  }
  if (tower.sleepTicks === 0 && sleepingTowers(viewed) < mostAsleep) {
    choices.push({
      kind: 'sleep',
      ready: mine.berries >= sleepBerries,
      badge: String(sleepBerries),
      why: translate('A sleep takes {cost} berries and you have {n}. The bushes are out by the trees.', {
        cost: sleepBerries,
        n: mine.berries,
      }),
    });
  }
  return choices;
}
