// What a road has earned, as the server counted it, and what is made of it.
import { translate } from '../../i18n/translate.ts';
import type { RunKind, RunSettlement } from '../../net/types.ts';
import type { RunSummary } from '../battle/run-end.ts';

const rankedKinds: readonly (RunKind | undefined)[] = ['road', 'coliseum', 'hollow'];

/** A story stop is never a record, nor is a road on which no wave was held. */
export function isNewBest(settlement: RunSettlement | undefined, local: Pick<RunSummary, 'wave'>): boolean {
  if (!settlement || !rankedKinds.includes(settlement.kind)) return false;
  const wave = settlement.wave ?? local.wave;
  return wave > 0 && (settlement.bestBefore == null || settlement.bestBefore < wave);
}

/** The day's limit has kept something of it back. Only what the server has counted as the page did tells so. */
export function learnedAllDay(settlement: RunSettlement | undefined, { gained }: Pick<RunSummary, 'gained'>) {
  if (!settlement?.xp || settlement.verified === false) return false;
  return settlement.xp.total < Object.values(gained).reduce((sum, xp) => sum + xp, 0);
}

export const heldLine = (wave: number): string =>
  wave === 1 ? translate('1 wave held') : translate('{n} waves held', { n: wave });

/** ZEK in ten-thousandths, cut and never rounded up; 0 when the text is no amount. */
export function zekShown(text: string | undefined): number {
  return text !== undefined && /^\d+$/.test(text) ? Number(BigInt(text) / 10n ** 14n) : 0;
}

/** Fills rows of at most `most` cells in order; each row takes at least one card. */
export function packRows<Card extends { cells: number }>(cards: readonly Card[], most: number): Card[][] {
  const rows: Card[][] = [];
  let room = 0;
  for (const card of cards) {
    if (rows.length === 0 || card.cells > room) {
      rows.push([]);
      room = most;
    }
    rows.at(-1)!.push(card);
    room -= card.cells;
  }
  return rows;
}
