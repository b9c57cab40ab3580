// The hero in figures that follow the fight, and what its parts teach it as it grows.
import type Phaser from 'phaser';
import { oneDecimal, translate } from '../../../i18n/translate.ts';
import { heroSlotUnlocks, partPerk, perkText, type PartPerk } from '../../../td/content/hero-perks.ts';
import { hornSkillById, hornSkillCost } from '../../../td/content/horn-skills.ts';
import { topHeroLevel } from '../../../td/content/top-levels.ts';
import { heroXpToLevel } from '../../../td/rules/hero/hero-growth.ts';
import { heroStats } from '../../../td/rules/hero/hero-stats.ts';
import type { Board, Hero } from '../../../td/state/records.ts';
import { classLabel, className, drawClassDot } from '../../../ui/drawing/class-look.ts';
import { drawIcon, type IconName } from '../../../ui/drawing/icons.ts';
import { fitPicture, hasTexture } from '../../../ui/drawing/pictures.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { fitText, keepWithin, legible } from '../../../ui/text.ts';
import { COLORS, PANEL, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { SLOT_WORDS } from '../constants.ts';
import { wearerName } from '../gear/wearers.ts';
import { hudColors } from '../hud/gauges.ts';
import { heroReachText } from '../panels/card-rows.ts';
import {
  addClose,
  addWords,
  beside,
  drawMeter,
  fromLeft,
  fromRight,
  makePanel,
  noteStyle,
  showPanel,
  titleStyle,
  type PanelBox,
} from '../panels/panel-box.ts';
import type { Card } from '../panels/selection-card.ts';
import type { HudPoint } from '../points.ts';

/**
 * Builds a panel beside a given point with a hero's level, health, bite, reach, energy and horn
 * skill, and below them what each other slot brings at which level. makeHeroCard lays it all out
 * once; the refresh it returns then rewrites the words and meters that change during a fight. The
 * height by which the horn skill's text overruns its room is handed on to the ladder below, which
 * starts lower and narrows its gaps. Which lessons look learned is settled while building, so
 * isStale reports a change of level.
 */
type Text = Phaser.GameObjects.Text;

/** On a phone letters are larger, and there is no more room above or below. */
const size = { w: isSmallScreen() ? 620 : 460, h: 490 };
/**
 * Coordinates count from the middle of the panel: at a width of 460, left is -206, right is 206
 * and top is -245.
 */
const [left, right, top] = [-size.w / 2 + 24, size.w / 2 - 24, -size.h / 2];
const meterWidth = 90;
/**
 * Both the words and the meter take the maximum from here, so they cannot disagree.
 */
const fullEnergy = 100;
/**
 * Rows 0 to 3 hold figures and row 4 the horn skill: top + 80 for the first, top + 188 for the
 * last.
 */
const rowY = (row: number): number => top + 80 + 27 * row;
/**
 * The blurb starts at top + 198, so with this height it ends at top + 242, 10 above the y of the
 * ladder's heading.
 */
const blurbRoom = 44;
/**
 * The ladder ends at top + 468 of 490. `title` is the height set aside for the title line of each
 * lesson.
 */
const ladder = { top: top + 260, h: 208, title: 16 } as const;

export function makeHeroCard(battle: BattleScene, hero: Hero, at: HudPoint, close: () => void): Card {
  const box = makePanel(battle, size.w, size.h, beside(at, size, at.y - 40));
  const level = addHead(battle, box, hero);
  const health = addRow(battle, box, 0, 'heal', 0x6ccf5a);
  const bite = addRow(battle, box, 1, 'damage', 0xf7a34b);
  addRow(battle, box, 2, 'range', 0x4fb8e8).setText(heroReachText());
  const energy = addRow(battle, box, 3, 'rapid', hudColors.paleBlue);
  // The horn skill has to be laid out before the ladder, which needs its overrun.
  const push = addHornSkill(battle, box, hero);
  const friends = addLadder(battle, box, hero, push);
  const meters = battle.add.graphics();
  box.c.add(meters);

  // Reads the live hero and board each time. The reach is not among these figures: it is written
  // once, above.
  const refresh = (): void => {
    const topped = hero.level >= topHeroLevel;
    level.setText(translate(topped ? 'Lv {n}  ·  max' : 'Lv {n}', { n: hero.level }));
    health.setText(healthText(hero));
    bite.setText(biteText(hero, battle.myBoard));
    // Fitted only when the words differ. The size goes back to 14 first, so that a line once
    // shrunk for a long text grows again for a shorter one.
    const charge = energyText(hero);
    if (charge !== energy.text) fitText(energy.setText(charge).setFontSize(14), size.w - meterWidth - 84, 10);
    for (const { perk, words } of friends) {
      words.setText(
        translate('{said}  ·  {state}', { said: perkText(perk), state: summonState(battle.myBoard, perk) }),
      );
    }
    const x = right - meterWidth;
    // All three meters share one graphics object, and this call clears it, so it has to come
    // first. At the top level the bar is simply full and no next threshold is asked for.
    drawMeter(
      meters.clear(),
      x,
      top + 52,
      meterWidth,
      topped ? 1 : hero.xp / heroXpToLevel(hero.level),
      THEME.accent,
    );
    // The lower bound of 1 keeps a maximum of 0 from dividing by zero.
    drawMeter(meters, x, rowY(0), meterWidth, hero.hp / Math.max(1, hero.maxHp));
    drawMeter(meters, x, rowY(3), meterWidth, hero.energy / fullEnergy, 0x4fb8e8);
  };
  // Several texts were made empty, so they are filled before the panel is shown.
  refresh();
  addClose(battle, box, close);
  showPanel(battle, box);
  // Copied as a number because `hero` is a live record: comparing it with itself later would never
  // show a difference.
  const shownLevel = hero.level;
  return { box, refresh, isStale: () => hero.level !== shownLevel };
}

// --- Figures ---

function healthText({ hp, maxHp, deadTicks }: Hero): string {
  // Ten ticks make a second, rounded up: 31 ticks read as 4s, and a single tick still reads as 1s,
  // not 0s.
  if (deadTicks > 0) return translate('down  ·  back in {n}s', { n: Math.ceil(deadTicks / 10) });
  // Health is kept in hundredths. Rounding up lets a hero with 40 left show 1 rather than 0 while
  // it still stands.
  return `${Math.ceil(hp / 100)} / ${Math.ceil(maxHp / 100)}`;
}

function biteText(hero: Hero, board: Board): string {
  // Damage is in hundredths too: 1250 is written from 12.5. The crit share is left out when it is
  // 0.
  const { damage, critPct: c } = heroStats(hero, board);
  return translate(c > 0 ? '{n} a bite  ·  crit {c}%' : '{n} a bite', { n: oneDecimal(damage / 100), c });
}

/**
 * Energy is rounded down, so 29.8 reads as 29 and a cast that costs 30 does not look affordable. A
 * missing horn cooldown counts as none.
 */
function energyText({ energy, ability, hornCd = 0 }: Hero): string {
  const terms = {
    n: Math.floor(energy),
    max: fullEnergy,
    cost: hornSkillCost(ability),
    s: Math.ceil(hornCd / 10),
  };
  return hornCd > 0
    ? translate('energy {n} / {max}  ·  {cost} a cast  ·  ready in {s}s', terms)
    : translate('energy {n} / {max}  ·  {cost} a cast', terms);
}

/**
 * A living ward wins over any rest that is still counted; one without hp counts as gone. With
 * neither ward nor rest the friend is due.
 */
function summonState({ wards, summonCd }: Board, { summon }: PartPerk): string {
  if (wards.some((ward) => ward.summon === summon && (ward.hp ?? 0) > 0)) return translate('out on the road');
  const rest = summonCd.find((one) => one.summon === summon);
  return rest ? translate('back in {n}s', { n: Math.ceil(rest.ticks / 10) }) : translate('on its way');
}

// --- The card ---

/** Answers the words for its level. */
function addHead(battle: BattleScene, box: PanelBox, hero: Hero): Text {
  box.g.fillStyle(COLORS.outline).fillCircle(left + 12, top + 39, 14);
  drawClassDot(box.g, left + 12, top + 39, 11.5, hero.bodyClass);
  const kind = translate('{cls}  ·  the hero', { cls: classLabel(hero.bodyClass).toLowerCase() });
  addWords(battle, box, left + 34, top + 30, wearerName(battle, hero), {
    ...titleStyle,
    ...fromLeft,
    fit: 260,
  });
  addWords(battle, box, left + 34, top + 51, kind, { ...noteStyle, ...fromLeft, fit: 270 });
  // Left empty here; refresh writes the level.
  return addWords(battle, box, right - 4, top + 33, '', { ...fromRight, size: 15, weight: '700' });
}

/**
 * Draws the disc and icon at once but answers empty words, which the caller fills in.
 */
function addRow(battle: BattleScene, box: PanelBox, row: number, icon: IconName, color: number): Text {
  box.g.fillStyle(hudColors.button).fillCircle(left + 12, rowY(row), 11);
  drawIcon(box.g, icon, left + 12, rowY(row), 6.5, color);
  return addWords(battle, box, left + 32, rowY(row), '', { ...fromLeft, size: 14 });
}

/** Answers how far it reaches into the room of what the hero learns. */
function addHornSkill(battle: BattleScene, box: PanelBox, { ability }: Hero): number {
  const skill = hornSkillById(ability);
  // Without a skill row 4 stays blank and the ladder keeps its place.
  if (!skill) return 0;
  const key = battle.heroControl.heroHornKey ?? '';
  const picture = hasTexture(battle, key)
    ? fitPicture(battle.add.image(left + 12, rowY(4), key), 22)
    : undefined;
  // With a picture the icon takes the colour of the disc beneath it and disappears, leaving the
  // picture alone on the disc.
  const title = addRow(battle, box, 4, 'hero', picture ? hudColors.button : THEME.accent);
  title.setText(translate('{name}  ·  {cls} horn', { name: skill.name, cls: className(skill.cls) }));
  box.g.lineStyle(2, THEME.accent).strokeCircle(left + 12, rowY(4), 12);
  box.c.add(picture ?? []);
  const blurb = addWords(battle, box, left + 32, rowY(4) + 10, skill.blurb, {
    ...noteStyle,
    wrap: right - left - 32,
    origin: [0, 0],
  });
  // Tries sizes 12, 11 and 10 and stops at the first that fits; tighter lines are the next resort,
  // and only what still sticks out is answered. A blurb 52 high pushes the ladder down by 8.
  for (let smaller = 12; blurb.height > blurbRoom && smaller >= 10; smaller--)
    blurb.setFontSize(legible(smaller));
  if (blurb.height > blurbRoom) blurb.setLineSpacing(-3);
  return Math.max(0, blurb.height - blurbRoom);
}

/** Answers the lines of the learned perks that call a friend. */
function addLadder(
  battle: BattleScene,
  box: PanelBox,
  { parts, level }: Hero,
  push: number,
): { perk: PartPerk; words: Text }[] {
  const heading = addWords(battle, box, left, ladder.top - 8 + push, translate('WHAT IT LEARNS'), {
    ...noteStyle,
    ...fromLeft,
    size: 12,
    weight: '700',
  });
  box.g.lineStyle(2, 0xcbb085).lineBetween(left + heading.width + 10, heading.y, right, heading.y);
  // The horn has its own row above.
  const unlocks = heroSlotUnlocks.filter(({ slot }) => slot !== 'horn');
  const lessons = unlocks.map(({ slot, level: from, active }) => {
    const learned = level >= from;
    const part = parts.find((one) => one.slot === slot);
    const perk = part && partPerk(part);
    // The key is named only for a perk that the player sets off, and only where there is a
    // keyboard to press it on.
    const key = active && !battle.touch ? '  ·  C' : '';
    const title = addWords(
      battle,
      box,
      left + 34,
      0,
      perk ? perk.name + key : translate('no {slot}', { slot: SLOT_WORDS[slot] }),
      { ...fromLeft, size: 14, weight: '700', color: learned ? PANEL.ink : PANEL.soft },
    );
    // Made at y 0, since its place depends on the heights of all the explanations; the loop below
    // sets it.
    const words = addWords(
      battle,
      box,
      left + 34,
      0,
      perk ? perkText(perk) : translate('Nothing in this slot.'),
      { ...noteStyle, size: 12, wrap: right - left - 30, origin: [0, 0] },
    ).setLineSpacing(-2);
    return { from, learned, perk, title, words };
  });

  // Long explanations take their room from the gaps.
  const room = ladder.h - push - lessons.length * ladder.title;
  const explanations = lessons.map(({ words }) => words);
  keepWithin(explanations, 12, room);
  const taken = explanations.reduce((sum, { height }) => sum + height, 0);
  // What is left is shared among the gaps between lessons. With four lessons and a push of 8 the
  // room is 208 - 8 - 64 = 136; explanations 100 high in all leave 36, so 12 for each of three
  // gaps.
  const gap = (room - taken) / (lessons.length - 1);
  let y = ladder.top + 12 + push;
  for (const { from, learned, title, words } of lessons) {
    box.g.fillStyle(learned ? hudColors.button : 0xe0d2b2).fillCircle(left + 13, y + 7, 13);
    box.g.lineStyle(2, learned ? THEME.accent : 0xb9a680).strokeCircle(left + 13, y + 7, 13);
    addWords(battle, box, left + 13, y + 7, String(from), {
      weight: '700',
      color: learned ? THEME.accentText : PANEL.soft,
    });
    title.setY(y);
    words.setY(y + ladder.title / 2);
    y += ladder.title + words.height + gap;
  }
  // Only these lines change with the fight, so refresh needs no others.
  return lessons.flatMap(({ learned, perk, words }) => (learned && perk?.summon ? [{ perk, words }] : []));
}
