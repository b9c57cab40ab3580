// Everything there is to know about one standing creature.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { spawnOmbrelFigure, type LookSource } from '../../../ombrel/creatures/figures.ts';
import { evolvedSlots } from '../../../ombrel/creatures/looks.ts';
import { classesOf } from '../../../td/content/creature.ts';
import { ticksPerSecond } from '../../../td/content/display.ts';
import { slotFacings } from '../../../td/content/grounds.ts';
import type { StandStats } from '../../../td/content/stand-stats.ts';
import { topCreatureLevel } from '../../../td/content/top-levels.ts';
import { canBeLulled } from '../../../td/rules/exchange/duel-blows.ts';
import { classClusterRules, type ClassCluster } from '../../../td/rules/watch/clusters.ts';
import { clusterBonusText, layoutOf } from '../../../td/rules/watch/layout-bonus.ts';
import { surgeRules } from '../../../td/rules/watch/stat-layers.ts';
import { towerStats } from '../../../td/rules/watch/tower-stats.ts';
import { canSurge } from '../../../td/rules/watch/tower-status.ts';
import type { Board, Tower } from '../../../td/state/records.ts';
import { CLASS_COLORS, classLabel, className, drawClassDot } from '../../../ui/drawing/class-look.ts';
import { drawIcon, type IconName } from '../../../ui/drawing/icons.ts';
import { fitText } from '../../../ui/text.ts';
import { CLASS_STAT_ICONS, COLORS, PANEL, THEME } from '../../../ui/theme.ts';
import { spinner } from '../../../ui/widgets/spinner.ts';
import type { BattleScene } from '../battle-scene.ts';
import { worldToScreen } from '../geometry.ts';
import { idleFidgets } from '../../../ombrel/clips.ts';
import { SLOT_WORDS } from '../constants.ts';
import { towerRows } from './card-rows.ts';
import { addClose, addWords, keepInside, makePanel, showPanel, type PanelBox } from './panel-box.ts';
import { drawPartRing, slotBadgePoint } from './part-ring.ts';

/**
 * The tower and board as they were when the card was opened. Only the sleep line is later told
 * from a newer tower, through `refresh`.
 */
export interface CardSubject {
  tower: Tower;
  board: Board;
  name: string;
  source: LookSource;
  evolved: readonly string[];
}

const width = 400;
const chip = 0x33271d;
/**
 * Here x is measured from the card's centre but y from its top edge, so those who draw in the well
 * add `top` to y and nothing to x.
 */
const well = { x: -width / 2 + 20, y: 62, w: 136, h: 150 } as const;
const facesHeight = 108;

/** What the card shows, but for the seconds of a sleep: it is made anew whenever that changes, also by a neighbour. */
export function towerSig(battle: BattleScene, tower: Tower): string {
  const { viewing: board, viewsOwn } = battle;
  const stats = towerStats(board, tower);
  // A sleeper gets one fixed word in place of its seconds; otherwise the signature would change
  // with each second and the card would be built again instead of counting down.
  const foot = tower.sleepTicks > 0 ? 'asleep' : sleepLine(tower, board, viewsOwn);
  const { level } = tower;
  return JSON.stringify([
    tower.id,
    level,
    towerRows(board, stats),
    clustersOf(board, tower),
    canSurge(tower),
    foot,
  ]);
}

/** `refresh` counts a sleep down. */
export function openCreatureCard(
  battle: BattleScene,
  subject: CardSubject,
  close: () => void,
): { box: PanelBox; refresh(tower: Tower): void } {
  const { tower, board, name } = subject;
  const surges = canSurge(tower);
  const foot = sleepLine(tower, board, battle.viewsOwn);
  // The base height already ends just below the faces. A surge line adds 26 and a footer 40, so a
  // card with both is 434 high. The 26 has to match the step that y takes further down.
  const h = 368 + (surges ? 26 : 0) + (foot ? 40 : 0);
  const plot = battle.plotAt(tower.col, tower.row);
  // Only the x follows the creature; the height on the screen is fixed before keepInside has its
  // say.
  const at = keepInside({ x: worldToScreen(plot.x, plot.y).x, y: 190 }, width, h);
  const box = makePanel(battle, width, h, at);
  const top = -h / 2;
  const stats = towerStats(board, tower);
  drawHead(battle, box, tower, name, stats);

  const rowLeft = well.x + well.w + 26;
  const rows = towerRows(board, stats);
  // Rows sit 25 apart until they would leave the well, which has 126 units for them: three rows
  // keep 25, while all eight get 126 / 7 = 18 and chips of radius 9. There are at least three
  // rows, so the divisor is not zero.
  const apart = Math.min(25, (well.h - 24) / (rows.length - 1));
  rows.forEach(({ icon, color, text }, n) => {
    const y = top + well.y + 12 + apart * n;
    drawChip(box.g, rowLeft, y, icon, color, Math.min(11, apart / 2));
    addWords(battle, box, rowLeft + 20, y, text, { size: 14, weight: '700', origin: [0, 0.5] });
  });

  // From here y runs down the card: the synergy line at 232 below the top, the faces from 247 to
  // 355, and both 26 lower when there is a surge line between them.
  let y = top + well.y + well.h + 20;
  drawSynergy(battle, box, board, tower, y);
  if (surges) {
    y += 26;
    const text = translate('Surge: +{pct}% to every stat for {n}s, once every {cd}s.', {
      pct: surgeRules.pct,
      n: surgeRules.ticks / ticksPerSecond,
      cd: surgeRules.rest / ticksPerSecond,
    });
    const line = addWords(battle, box, -width / 2 + 20, y, text, {
      color: PANEL.gold,
      weight: '700',
      origin: [0, 0.5],
    });
    fitText(line, width - 40, 10);
  }
  drawFaces(battle, box, tower, y + 15);
  // Made only if there is something to say on opening. A sleep that begins later changes towerSig,
  // which calls for a new card, so `refresh` can leave a missing footer alone.
  const footer = foot && addWords(battle, box, 0, h / 2 - 24, foot, { color: PANEL.soft, weight: '700' });
  addClose(battle, box, close);
  showPanel(battle, box);
  // Not awaited, so the card shows at once and the figure joins it when it has loaded. A figure
  // that fails to load is caught inside addFigure.
  void addFigure(battle, box, subject);
  const refresh = (now: Tower): void => {
    // Reads the board in view now and not the one from opening. The empty text stands in once
    // there is no line left to show.
    if (footer) footer.setText(sleepLine(now, battle.viewing, battle.viewsOwn) ?? '');
  };
  return { box, refresh };
}

function sleepLine(tower: Tower, board: Board, own: boolean): string | undefined {
  // Ten ticks make a second, rounded up: 41 ticks read as 5s, and the last tick still as 1s. Sleep
  // is checked before ownership, so one's own sleepers count down too.
  if (tower.sleepTicks > 0) return translate('asleep for {n}s', { n: Math.ceil(tower.sleepTicks / 10) });
  return own || canBeLulled(board, tower) ? undefined : translate('two of them already sleep');
}

function drawHead(
  battle: BattleScene,
  box: PanelBox,
  { bodyClass, level }: Tower,
  name: string,
  { attack }: StandStats,
): void {
  const left = -width / 2 + 24;
  const top = -box.h / 2;
  box.g.fillStyle(COLORS.outline, 1).fillCircle(left + 8, top + 33, 12.5);
  drawClassDot(box.g, left + 8, top + 33, 10, bodyClass);
  const title = addWords(battle, box, left + 28, top + 25, name, {
    size: 19,
    color: PANEL.gold,
    weight: '700',
    origin: [0, 0.5],
  });
  // Holds the name to a width of 200, because the level dots share the head on its right side.
  fitText(title, 200, 12);
  const cls = classLabel(bodyClass).toLowerCase();
  const kind =
    attack === 'splash'
      ? translate('{cls}  ·  splash shot', { cls })
      : translate('{cls}  ·  single shot', { cls });
  addWords(battle, box, left + 28, top + 44, kind, { size: 12, color: PANEL.soft, origin: [0, 0.5] });

  const right = width / 2 - 30;
  for (let n = 0; n < topCreatureLevel; n++) {
    // Counted back from the right edge, so the last dot stays at x = 170 however many levels there
    // are.
    const x = right - 14 * (topCreatureLevel - 1 - n);
    box.g.fillStyle(COLORS.outline, 1).fillCircle(x, top + 42, 6);
    box.g.fillStyle(n < level ? THEME.accent : 0xcdb88f, 1).fillCircle(x, top + 42, 4);
  }
  if (level >= topCreatureLevel) {
    const style = { size: 11, color: PANEL.gold, origin: [1, 0.5] as [number, number] };
    addWords(battle, box, right + 6, top + 56, translate('max level'), style);
  }
  // Laid on in order: the pale ground, a thin wash of the class colour, the shadow, then the
  // border over their edges. The shadow lies 20 above the bottom of the well, the same height at
  // which addFigure sets the feet.
  box.g.fillStyle(0xf3e2bb, 1).fillRoundedRect(well.x, top + well.y, well.w, well.h, 14);
  box.g.fillStyle(CLASS_COLORS[bodyClass], 0.2).fillRoundedRect(well.x, top + well.y, well.w, well.h, 14);
  box.g.fillStyle(0x3b2a1a, 0.16).fillEllipse(well.x + well.w / 2, top + well.y + well.h - 20, 92, 18);
  box.g.lineStyle(2.5, 0xb99b66, 1).strokeRoundedRect(well.x, top + well.y, well.w, well.h, 14);
}

function drawChip(
  g: Phaser.GameObjects.Graphics,
  x: number,
  y: number,
  icon: IconName,
  color: number,
  r: number,
): void {
  g.fillStyle(chip, 1).fillCircle(x, y, r);
  drawIcon(g, icon, x, y, 0.6 * r, color);
}

/** The clusters that lift it: those it stands in, then the large ones that help the whole town. */
function clustersOf(board: Board, tower: Tower) {
  const { clustersByTower, bigClusters } = layoutOf(board);
  const own = clustersByTower.get(tower.id) ?? [];
  // A large cluster the creature itself stands in would turn up in both lists. It is dropped by
  // identity, which works because the layout holds the same objects in both.
  return { own, shared: bigClusters.filter((cluster) => !own.includes(cluster)) };
}

function drawSynergy(battle: BattleScene, box: PanelBox, board: Board, tower: Tower, y: number): void {
  const classes = classesOf(tower.bodyClass);
  const { own, shared } = clustersOf(board, tower);
  const left = -width / 2 + 32;
  // Own clusters come first, then the shared ones, 32 apart; the small badge tells how many
  // creatures each has.
  [...own, ...shared].forEach(({ cls, count }: ClassCluster, n) => {
    const x = left + 32 * n;
    box.g.fillStyle(chip, 1).fillCircle(x, y, 13);
    box.g.fillStyle(CLASS_COLORS[cls], 1).fillCircle(x, y, 10.5);
    drawIcon(box.g, CLASS_STAT_ICONS[cls], x, y, 6.5, chip);
    box.g.fillStyle(chip, 1).fillCircle(x + 9, y + 8, 6.5);
    addWords(battle, box, x + 9, y + 8, String(count), { size: 9, color: '#ffffff', weight: '700' });
  });
  const many = own.length + shared.length;
  const [first] = own;
  const list = classes
    .map((cls) => `${classClusterRules[cls].min} ${className(cls)}`)
    .join(translate(' or '));
  // Only the first own cluster is put into words. With nothing but shared ones it is the town
  // bonus, and with none at all a hint at how many of its classes are needed.
  const text = first
    ? clusterBonusText(first)
    : many > 0
      ? translate('town bonus')
      : translate('{list} together to start a synergy', { list });
  // The words start where the chips end: with two chips at -168 + 64 - 8 = -112, clear of the last
  // badge, and with none at the card's margin of -180.
  const words = addWords(battle, box, many > 0 ? left + 32 * many - 8 : left - 12, y, text, {
    color: PANEL.soft,
    weight: '700',
    origin: [0, 0.5],
  });
  // The room left depends on where the words began: from -112 there are 292 units up to the right
  // margin.
  fitText(words, width / 2 - 20 - words.x, 10);
}

function drawFaces(battle: BattleScene, box: PanelBox, { parts }: Tower, top: number): void {
  const left = -width / 2 + 14;
  box.g.fillStyle(0x2c2219, 0.94).fillRoundedRect(left, top, width - 28, facesHeight, 12);
  const at = { x: left + 88, y: top + facesHeight / 2 };
  drawPartRing(box.g, at.x, at.y, 34, parts, { thickness: 6 });
  for (const { slot, angle } of slotFacings) {
    const known = parts.some((part) => part.slot === slot);
    const { x, y } = slotBadgePoint(at.x, at.y, 36, angle);
    const aside = Math.cos((angle * Math.PI) / 180);
    addWords(battle, box, x, y, SLOT_WORDS[slot], {
      size: 11,
      color: known ? '#f2e8d2' : '#8d8069',
      origin: [aside > 0.2 ? 0.1 : aside < -0.2 ? 0.9 : 0.5, 0.5],
    });
  }
  const x = left + 186;
  // Both texts are made at y = 0, since their heights are known only once they exist and the
  // second is limited by what the first leaves over. Their real places follow below.
  const heading = addWords(battle, box, x, 0, translate('ITS SIX FACES'), {
    size: 13,
    color: THEME.accentText,
    weight: '700',
    origin: [0, 0],
  });
  const lines = `${translate('Each side is a part, in its class colour.')}\n${translate('Touching Ombrels meet face to face.')}`;
  const words = addWords(battle, box, x, 0, lines, {
    size: 12,
    color: '#e0d4bd',
    wrap: 182,
    tallest: facesHeight - heading.height - 4,
    origin: [0, 0],
  });
  // Together in the middle of the well, however many lines a language or a small screen's letters need.
  const room = facesHeight - heading.height - words.height;
  // With a heading 16 high and words 60 high, 32 of the 108 units are free, so the pair starts 16
  // below the top.
  heading.setY(top + room / 2);
  words.setY(heading.y + heading.height);
}

async function addFigure(
  battle: BattleScene,
  { c, h }: PanelBox,
  { tower, source, evolved }: CardSubject,
): Promise<void> {
  const x = well.x + well.w / 2;
  const floor = -h / 2 + well.y + well.h - 20;
  const wait = spinner(battle, x, floor - 50, 18, THEME.accent);
  c.add(wait);
  try {
    const { obj } = await spawnOmbrelFigure(battle, source, 0, 0, evolvedSlots(tower.level, evolved));
    // The card may have been closed while the figure was loading. The figure belongs to no
    // container yet, so it has to be destroyed here or it would stay in the scene.
    if (!c.active) {
      obj.destroy();
      return;
    }
    // The negative x scale mirrors the figure; its height is not affected.
    c.add(obj.setPosition(x, floor).setScale(-0.115, 0.115));
    idleFidgets(battle, obj);
  } catch {
    // The card does without.
  } finally {
    // Runs after success, failure and the early return alike. If the card is gone, its container
    // has already taken the spinner along.
    if (wait.active) wait.destroy();
  }
}
