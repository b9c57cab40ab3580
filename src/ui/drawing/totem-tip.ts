// What the head of a totem can do, in three lines.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { castName, castSeconds, castText } from '../../td/content/totem-texts.ts';
import { headCast, type TotemDef } from '../../td/content/totems.ts';
import { castLevel } from '../../td/rules/orders/totems.ts';
import { TOTEM_ABILITY_ICONS } from './class-look.ts';
import type { IconName } from './icons.ts';
import { textStyle } from '../text.ts';
import { COLORS } from '../theme.ts';

/**
 * Describes the cast of a totem's head as three texts, their total height and an icon. The texts
 * are all created at (0, 0) in the scene, so the caller has to place them by their "dy". A totem
 * whose head has no cast gives undefined before any text is made.
 */
export interface TotemTip {
  /** Stacked by the caller: each carries its distance from the first one's top as "dy". */
  texts: GameObjects.Text[];
  /**
   * From the first text's top to the last one's bottom, gaps included.
   */
  height: number;
  icon: IconName;
}

export function totemAbilityTip(
  scene: Scene,
  stone: Pick<TotemDef, 'parts'>,
  wrap: number,
): TotemTip | undefined {
  const cast = headCast(stone);
  if (!cast) return undefined;
  const { ability, value } = cast;
  const wrapped = { wordWrap: { width: wrap } };
  const title = translate('At level {lv}: {name}', { lv: castLevel, name: castName(ability.id) });
  const rest = translate('Tap the totem in a fight to cast it. Rests {n}s after.', {
    n: castSeconds(ability),
  });
  const texts = [
    scene.add.text(0, 0, title, textStyle(15, '#7a4fc2', '700')),
    scene.add.text(0, 0, castText(ability.id, value), { ...textStyle(14, COLORS.ink), ...wrapped }),
    scene.add.text(0, 0, rest, { ...textStyle(12, COLORS.inkSoft), ...wrapped }),
  ];
  // Space above each text. Heights of 18, 34 and 15 give "dy" 0, 21 and 59, and 74 in all.
  const gaps = [0, 3, 4];
  let height = 0;
  texts.forEach((text, at) => {
    height += gaps[at] ?? 0;
    text.setData('dy', height);
    height += text.height;
  });
  return { texts, height, icon: TOTEM_ABILITY_ICONS[ability.id] };
}
