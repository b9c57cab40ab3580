// What a standing totem gives, and what its head can cast.
import { translate } from '../../../i18n/translate.ts';
import { castName, castSeconds, castText, effectText } from '../../../td/content/totem-texts.ts';
import { castCost, headCast, totemLevelCost } from '../../../td/content/totems.ts';
import { castLevel } from '../../../td/rules/orders/totems.ts';
import { totemEffectShare, totemKinCount, totemKinMult } from '../../../td/rules/watch/totem-bonus.ts';
import type { Board, StandingTotem } from '../../../td/state/records.ts';
import { className, drawClassDot } from '../../../ui/drawing/class-look.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { worldToScreen } from '../geometry.ts';
import {
  addClose,
  addWords,
  beside,
  fromLeft,
  makePanel,
  makeParagraphs,
  noteStyle,
  showPanel,
  titleStyle,
  type Paragraph,
} from '../panels/panel-box.ts';
import type { Card } from '../panels/selection-card.ts';

const width = 400;
/**
 * Height kept above the paragraphs for the title and the bond line.
 */
const head = 72;
const castInk = '#8a4fc0';

/**
 * Looks on the board in view, which can be another village's, so the card works for foreign totems
 * too.
 */
export const totemOnPlot = ({ viewing }: BattleScene, plot: number): StandingTotem | undefined =>
  viewing.totems.find(({ slot }) => slot === plot);

/**
 * Undefined when the plot is empty. The words are gathered once in `shown`, which both fills the
 * card and later serves isStale as the state to compare with.
 */
export function makeTotemCard(battle: BattleScene, plot: number, close: () => void): Card | undefined {
  const totem = totemOnPlot(battle, plot);
  if (!totem) return undefined;
  const shown = wordsOf(battle, totem);
  // Laid out before the panel exists, because its height decides the panel's: a body of 200 gives
  // 72 + 200 + 16 = 288. The wrap leaves 24 free on either side, and the block is moved into place
  // once the box is there.
  const body = makeParagraphs(battle, shown.paragraphs, { size: 14, wrap: width - 48, origin: [0, 0] });
  const size = { w: width, h: head + body.height + 16 };
  const { x, y } = battle.totemPos(plot);
  // A plot lies in the world while the panel is placed on the screen, so the point is converted
  // first.
  const at = worldToScreen(x, y);
  const box = makePanel(battle, size.w, size.h, beside(at, size, at.y));
  const [left, top] = [-width / 2 + 24, -size.h / 2];
  box.g.fillStyle(COLORS.outline).fillCircle(left + 12, top + 38, 14);
  drawClassDot(box.g, left + 12, top + 38, 11.5, totem.def.affinity);
  addWords(battle, box, left + 34, top + 29, shown.title, { ...titleStyle, ...fromLeft, fit: width - 90 });
  addWords(battle, box, left + 34, top + 50, shown.bond, { ...noteStyle, ...fromLeft, fit: width - 78 });
  box.c.add(body.c.setPosition(left, top + head));
  addClose(battle, box, close);
  showPanel(battle, box);
  // Compares the finished words and not the totem, so a change in level, kin in town, costs or
  // runes found counts as soon as it would read differently. With the plot empty, the totem from
  // the making of the card stands in.
  const isStale = (): boolean =>
    JSON.stringify(wordsOf(battle, totemOnPlot(battle, plot) ?? totem)) !== JSON.stringify(shown);
  return { box, isStale };
}

/**
 * Gathers every changing text of the card as plain data, which is what lets isStale compare it as
 * JSON. Anything new on the card that can change belongs in here, or the card will not notice it.
 */
function wordsOf(battle: BattleScene, totem: StandingTotem) {
  const { def, level } = totem;
  const cls = className(def.affinity);
  const n = totemKinCount(battle.viewing, totem);
  const foot = footOf(battle, totem);
  const paragraphs: Paragraph[] = [
    { text: def.blurb, gap: 10 },
    { text: effectLines(battle.viewing, totem).join('\n'), color: PANEL.gold, weight: '700', gap: 10 },
    ...castLines(totem),
    ...(foot ? [{ text: foot, weight: '700', gap: 6 }] : []),
  ];
  return {
    title: translate('{name} totem  ·  Lv {n}', { name: def.name, n: level }),
    bond: translate('a {cls} totem  ·  {kin}s feel it x{mult}  ·  {n} in town', {
      cls,
      kin: cls,
      mult: totemKinMult,
      n,
    }),
    paragraphs,
  };
}

/**
 * Asks for each share twice, in general and for the totem's own class. The part in brackets
 * appears just when the two differ: 5 and 8 add a note of +8%, while 5 and 5 add nothing.
 */
function effectLines(board: Board, totem: StandingTotem): string[] {
  const { effects, affinity } = totem.def;
  return effects.map((effect) => {
    const pct = totemEffectShare(board, totem, effect);
    const n = totemEffectShare(board, totem, effect, [affinity]);
    const forKin = n === pct ? '' : translate('   ({kin}s +{n}%)', { kin: className(affinity), n });
    return effectText(effect, pct) + forKin;
  });
}

/**
 * An empty list when the head holds no cast, so the card then has no gap for it. Below castLevel
 * the line names the level at which it wakes instead of a cost and a rest that do not apply yet.
 */
function castLines({ def, level }: StandingTotem): Paragraph[] {
  const cast = headCast(def);
  if (!cast) return [];
  const { ability, value } = cast;
  const terms = {
    name: castName(ability.id),
    cost: castCost(def, level),
    n: castSeconds(ability),
    lv: castLevel,
  };
  const text =
    level >= castLevel
      ? translate('{name}  ·  {cost} moonshards  ·  rests {n}s', terms)
      : translate('{name}  ·  at Lv {lv}', terms);
  return [
    { text, color: castInk, weight: '700', gap: 1 },
    { text: castText(ability.id, value), color: castInk, size: 13, gap: 12 },
  ];
}

/**
 * For the player's own totem, the price of the next level. For another village's, the count of
 * runes, and that only in a running duel. An empty string makes wordsOf leave out the paragraph
 * altogether.
 */
function footOf(
  { viewsOwn, running, mode, myBoard, viewing }: BattleScene,
  { def, level }: StandingTotem,
): string {
  if (viewsOwn)
    return translate('Lv {n} costs {cost} moonshards', { n: level + 1, cost: totemLevelCost(def, level) });
  if (!mode.duel || !running) return '';
  // The runes are those on the player's own board; the total is the length of the viewed village's
  // code.
  return translate('runes found  {n}/{total}', { n: myBoard.runes.length, total: viewing.hexCode.length });
}
