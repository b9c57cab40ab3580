// What the bestiary knows of the monsters, and its words for them.
import { oneDecimal, translate } from '../../i18n/translate.ts';
import { attackSeconds } from '../../td/content/display.ts';
import { monsters, type MonsterDef } from '../../td/content/monsters.ts';
import { isTenthWave } from '../../td/content/waves.ts';

/**
 * Either record may be missing or null, and both cases count as wave 0.
 */
interface BestWaves {
  best_wave?: number | null;
  coliseum_best_wave?: number | null;
}

/**
 * Takes the better of the two grounds, so 12 and 20 give 20, and no player at all gives 0.
 */
export const bestWave = (me: BestWaves | undefined): number =>
  Math.max(0, me?.best_wave ?? 0, me?.coliseum_best_wave ?? 0);

/**
 * The first wave itself counts: a monster from wave 20 is met at a best of 20, but not at 19.
 */
export const isMet = ({ from }: MonsterDef, best: number): boolean => from <= best;

export function metText(best: number): string {
  const seen = monsters.filter((monster) => isMet(monster, best)).length;
  return translate('{seen} of {total} met  ·  best wave {best}', { seen, total: monsters.length, best });
}

export const firstWaveText = ({ from }: MonsterDef): string =>
  translate('first walks on wave {n}', { n: from });

export function arrivalText(monster: MonsterDef): string {
  // Only a monster whose first wave is a tenth one is said to lead it, such as one from wave 20.
  if (!isTenthWave(monster.from)) return firstWaveText(monster);
  return translate('first walks on wave {n}  ·  arrives at the head of it', { n: monster.from });
}

export function monsterFacts(monster: MonsterDef): { icon: string; label: string; value: string }[] {
  const { damage, cooldown, hp, speed, shards } = monster;
  // Damage and health are kept in hundredths of a point and speed in tenths of a column, so 3000
  // hp reads as 30 and a speed of 7 as 0.7. Health is rounded to a whole number.
  const bite = { dmg: oneDecimal(damage / 100), secs: oneDecimal(attackSeconds(cooldown)) };
  const health = { hp: (hp / 100).toFixed(0) };
  const pace = { n: oneDecimal(speed / 10) };
  return [
    { icon: 'damage', label: translate('Bite'), value: translate('{dmg} every {secs}s', bite) },
    { icon: 'heal', label: translate('Health'), value: translate('{hp} before the wave scales it', health) },
    { icon: 'rate', label: translate('Pace'), value: translate('{n} columns a second', pace) },
    { icon: 'shards', label: translate('Pays'), value: translate('{n} moonshards', { n: shards }) },
  ];
}
