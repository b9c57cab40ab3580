// What the server has paid for a claim, in words and in things that fly.
import { translate } from '../../i18n/translate.ts';
import type { MissionPay } from '../../net/types.ts';
import { itemById } from '../../td/content/items.ts';

/** What lands in the purse and the bag. */
export type Winnings = Pick<MissionPay, 'dust' | 'xp' | 'items'>;

export const paidItems = ({ items = {} }: Winnings): { id: string; name: string; n: number }[] =>
  Object.entries(items).map(([id, n]) => ({ id, name: itemById(id)?.name ?? id, n }));

export function payText(pay: MissionPay): string {
  if (pay.already) return translate('That one was already paid.');
  const { dust = 0, xp = 0 } = pay;
  const items = paidItems(pay)
    .map(({ name, n }) => (n > 1 ? `${name} x${n}` : name))
    .join(', ');
  if (!items && !pay.xp) return translate('Paid: {dust} dust.', { dust });
  if (!items) return translate('Paid: {dust} dust and {xp} experience.', { dust, xp });
  if (!pay.dust && !pay.xp) return translate('Paid: {items}.', { items });
  return translate('Paid: {dust} dust, {xp} experience and {items}.', { dust, xp, items });
}

export type Token = 'dust' | 'xp' | { item: string };

/** More for a larger reward, but never a swarm. */
export function payTokens(pay: Winnings): Token[] {
  const { dust = 0, xp = 0 } = pay;
  const some = (token: Token, wanted: number, most: number): Token[] =>
    Array.from({ length: Math.min(most, Math.ceil(wanted)) }, () => token);
  return [
    ...some('dust', dust / 15, 8),
    ...some('xp', xp / 150, 4),
    ...paidItems(pay).flatMap(({ id, n }) => some({ item: id }, n, 3)),
  ];
}
