// Under the panel: what the creatures give each other by where they stand. Right of it: what the horde has more of.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import type { CreatureClass } from '../../../td/content/creature.ts';
import type { Formation } from '../../../td/content/formations.ts';
import {
  incomingMods,
  mobUpStats,
  type IncomingMods,
  type SentTalents,
} from '../../../td/rules/exchange/sending.ts';
import type { ClassCluster } from '../../../td/rules/watch/clusters.ts';
import {
  bigCluster,
  classClusters,
  clusterBonusText,
  formationsOf,
  linkBonus,
  partLinks,
  type PartLink,
} from '../../../td/rules/watch/layout-bonus.ts';
import type { Board } from '../../../td/state/records.ts';
import { CLASS_COLORS, classLabel } from '../../../ui/drawing/class-look.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { CLASS_STAT_ICONS, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { CLASS_SYNERGY_WORDS, PRESSURE } from '../constants.ts';
import type { HudPoint } from '../points.ts';
import { addSketch, addToHud, enableZone, hudColors, hudDepths, hudZone, type Sketch } from './gauges.ts';
import { drawLinkMap } from './link-map.ts';
import { drawShapeMark } from './shape-mark.ts';
import { openTip, type TipLine } from './tip.ts';

type Graphics = Phaser.GameObjects.Graphics;

interface Mark {
  zone: Phaser.GameObjects.Zone;
  text: Phaser.GameObjects.Text;
}

/** Between the middles of two marks; a fingertip is wider than a mark. */
const steps = { touch: 56, mouse: 38 } as const;
/**
 * Middle of the first mark in x. A disc has radius 17, so the first one begins at 42 - 17 = 25.
 */
const first = 42;
const raidShape = 0xd58cf0;
const salmon = 0xe8907f;
const lilac = 0xc9a6e0;

/**
 * A draw that finds something changed reads the viewed board, paints into two sketches (row for
 * clusters, wires and shapes, side for pressure) and lays press zones and texts over the paint.
 * The marks are kept and reused, and one tip serves them all. Tips work out their content at the
 * press from the board, not from what was painted, except the pressure tip, which reads the road
 * that drawPressure stored.
 */
export class BonusRow {
  private readonly clusters: Mark[] = [];
  private readonly shapes: Mark[] = [];
  private readonly pressure: Mark[] = [];
  private readonly row: Sketch;
  private readonly side: Sketch;
  private readonly links: Phaser.GameObjects.Zone;
  /**
   * At most one tip is open. Its key, such as 'cluster 2' or 'links', tells a second press on the
   * same mark from a press on another.
   */
  private tip: { c: Phaser.GameObjects.Container; of: string } | undefined;
  private road: IncomingMods | undefined;
  /** The board and the tick that were looked at last. */
  private seen: Board | undefined;
  private seenAt = -1;
  /** Where the panel beside it ended. */
  private seenRight = -1;
  private readonly step: number;

  constructor(private readonly battle: BattleScene) {
    this.step = steps[battle.touch ? 'touch' : 'mouse'];
    this.row = addSketch(battle);
    this.side = addSketch(battle);
    this.links = hudZone(battle, this.step, this.step);
    this.links.on('pointerdown', () => this.toggleLinkTip());
    battle.panels.register({
      isOpen: () => this.tip !== undefined,
      // A press on one of the row's own zones is left to toggle. If the tip were closed before
      // that handler ran, toggle would find nothing open and the same press would open it again.
      keepWhenHit: (hits) =>
        hits.some(
          (hit) =>
            hit === this.links ||
            [...this.clusters, ...this.shapes, ...this.pressure].some(({ zone }) => zone === hit),
        ),
      close: () => this.closeTip(),
    });
  }

  get medals(): Phaser.GameObjects.Graphics {
    return this.row.g;
  }

  draw(): void {
    const { battle, step } = this;
    const board = battle.viewing;
    const { hudRight } = battle.hud;
    // The pressure marks are skipped along with the row. Another board object, a new tick or a
    // moved right edge of the panel is enough to go on; a change within a tick on the same board
    // waits for the next tick.
    if (this.seen === board && this.seenAt === battle.sim.tick && this.seenRight === hudRight) return;
    this.seenRight = hudRight;
    this.seen = board;
    this.seenAt = battle.sim.tick;
    const clusters = classClusters(board);
    const formations = formationsOf(board);
    const y = battle.hud.hudBottom + 34;
    const links = partLinks(board);
    this.row.show(rowKey(clusters, formations, links, board), (g) => {
      clusters.forEach((cluster, n) => drawCluster(g, first + step * n, y, cluster));
      const below = battle.style.wiresBelow;
      // With the wires below, they start a line of their own at the left edge, 54 further down.
      // Otherwise they follow the clusters on the same line: three clusters at step 38 put the
      // left edge of the map at 42 - 17 + 114 = 139.
      const [before, wiresY] = below ? [0, y + 54] : [clusters.length, y];
      const map = drawLinkMap(g, { x: first - 17 + step * before, y: wiresY }, battle.ground(), board, below);
      this.links.setPosition(map.x + map.w / 2, map.y + map.h / 2).setSize(map.w, map.h);
      // The shapes start where the map ends, so its measured width has to be known first. Of the
      // 24 pixels the first disc takes 17, which leaves a gap of 7.
      const shapesFrom = map.x + map.w + 24;
      formations.forEach(({ shape }, n) => {
        const x = shapesFrom + step * n;
        disc(g, x, wiresY, hudColors.night);
        drawShapeMark(g, shape, x, wiresY, 24, shape.target === 'mine' ? THEME.accent : raidShape);
      });
      this.lay(this.clusters, clusters.length, first, y, (n) => this.toggleSynergyTip(n));
      this.lay(this.shapes, formations.length, shapesFrom, wiresY, (n) => this.toggleShapeTip(n));
      // This has to follow lay, which has just made sure that there are at least as many marks as
      // clusters; the index could miss otherwise. Shape marks keep their empty text.
      clusters.forEach(({ count }, n) => this.clusters[n]!.text.setText(String(count)));
      // What the tip was about may be gone.
      this.closeTip();
    });
    // A replay has its bar along the top edge.
    const pressureY = battle.mode.kind === 'replay' ? battle.hud.hudBottom - 4 : 44;
    this.drawPressure({ x: battle.hud.hudRight + (battle.storyDay?.cornerRoom() ?? 0) + 32, y: pressureY });
  }

  /** The wired creatures stand out while the player reads about them. */
  get showsLinks(): boolean {
    return this.tip?.of === 'links';
  }

  closeTip(): void {
    // Read before the tip is cleared, because the getter looks at the tip. Afterwards it would be
    // false, and the board would not be drawn again without the highlight.
    const { showsLinks } = this;
    this.tip?.c.destroy();
    this.tip = undefined;
    if (showsLinks) this.battle.board.drawBoard();
  }

  /** As many marks as there are things to show; the others wait. */
  private lay(marks: Mark[], count: number, from: number, y: number, press: (n: number) => void): void {
    // The list only grows. Each mark keeps the press handler it was made with, which works because
    // the handler holds just the place n and looks up what stands there when pressed. After five
    // clusters shrink to three, marks 3 and 4 stay in the list, hidden and with their zones
    // disabled.
    while (marks.length < count) marks.push(this.makeMark(marks.length, press));
    marks.forEach(({ zone, text }, n) => {
      const x = from + this.step * n;
      zone.setPosition(x, y).setVisible(n < count);
      enableZone(zone, n < count);
      text.setPosition(x + 11, y + 11).setVisible(n < count);
    });
  }

  private makeMark(n: number, press: (n: number) => void, name = ''): Mark {
    const { battle, step } = this;
    // A zone is as wide as the step, so neighbours in a row meet without overlapping. The height
    // is 40 with a mouse (38 + 2) and is held to 52 on touch, where the step would give 58.
    const zone = hudZone(battle, step, Math.min(step + 2, 52)).setName(name);
    zone.on('pointerdown', () => press(n));
    const style = rimmedStyle(11, '#ffffff', 3);
    return { zone, text: addToHud(battle, battle.add.text(0, 0, '', style), hudDepths.text).setOrigin(0.5) };
  }

  private toggle(of: string, at: HudPoint, lines: readonly TipLine[]): void {
    // Has to be asked before closeTip, which forgets the tip. Pressing the open mark therefore
    // only closes it, while pressing another one swaps the tips.
    const wasOpen = this.tip?.of === of;
    this.closeTip();
    if (!wasOpen) this.tip = { of, c: openTip(this.battle, at, lines) };
  }

  // --- What stands together ------------------------------------------------------------------------------

  private toggleSynergyTip(n: number): void {
    // Worked out again with the same call as in draw, so place n means the same cluster as long as
    // the board has not changed. If there is none at that place any more, the press does nothing.
    const cluster = classClusters(this.battle.viewing)[n];
    const zone = this.clusters[n]?.zone;
    if (!cluster || !zone) return;
    const { cls, count, hero } = cluster;
    const head = hero
      ? translate('{cls} x{n}  (the hero counts)', { cls: classLabel(cls), n: count })
      : `${classLabel(cls)} x${count}`;
    const sharing =
      count >= bigCluster
        ? translate('Whole town: every Ombrel and the hero get this.')
        : translate('Only this group. Four together share it with the town.');
    this.toggle(`cluster ${n}`, { x: zone.x - 18, y: zone.y + 24 }, [
      { text: head, kind: 'head' },
      { text: clusterBonusText(cluster), kind: 'body' },
      { text: sharing, kind: 'body' },
    ]);
  }

  private toggleLinkTip(): void {
    const { battle } = this;
    const links = partLinks(battle.viewing);
    const counts = new Map<CreatureClass, number>();
    for (const { cls } of links) counts.set(cls, (counts.get(cls) ?? 0) + 1);
    const lines: TipLine[] = [{ text: translate('CONNECTIONS x{n}', { n: links.length }), kind: 'head' }];
    // Without links the head reads x0, this text explains how to get some, and the loop below adds
    // no lines.
    if (links.length === 0) {
      lines.push({
        text: translate(
          'Every Ombrel has parts on its six sides. Where two neighbours turn parts of one class to each other, they connect, and both get better at what that class does. Nothing is connected yet: move somebody.',
        ),
        kind: 'foot',
      });
    }
    // The class with the most links comes first. The sort is stable, so classes with equal counts
    // stay in the order in which their first link was found.
    for (const [cls, n] of [...counts].toSorted((a, b) => b[1] - a[1])) {
      // Padding keeps leading zeros: 0x00ff80 turns into 'ff80' and has to become '00ff80' to be a
      // valid colour.
      const color = `#${CLASS_COLORS[cls].toString(16).padStart(6, '0')}`;
      const gain = { pct: linkBonus(cls, n), stat: CLASS_SYNERGY_WORDS[cls] };
      lines.push(
        { text: translate('{cls} x{n}', { cls: classLabel(cls), n }), kind: 'head', color },
        { text: translate('+{pct}% {stat} to every Ombrel wired into it', gain), kind: 'body', indent: 10 },
      );
    }
    this.toggle('links', { x: this.links.x - 40, y: this.links.y + 32 }, lines);
    // Opening the tip changes showsLinks only after closeTip has run inside toggle, so the board
    // needs its own redraw here to show the highlight.
    battle.board.drawBoard();
  }

  private toggleShapeTip(n: number): void {
    const shape = formationsOf(this.battle.viewing)[n]?.shape;
    const zone = this.shapes[n]?.zone;
    if (!shape || !zone) return;
    this.toggle(`shape ${n}`, { x: zone.x - 40, y: zone.y + 24 }, [
      { text: shape.name.toUpperCase(), kind: 'head' },
      { text: shape.blurb, kind: 'foot' },
      { text: shapeWords(shape), kind: 'body' },
    ]);
  }

  // --- What the horde has more of ------------------------------------------------------------------------

  private drawPressure(at: HudPoint): void {
    const { battle } = this;
    const road = incomingMods(battle.sim, battle.viewing);
    this.road = road;
    const shown = mobUpStats.filter((stat) => road[stat] !== 0);
    // Stats at zero are left out of both the marks and the key. The board joins the key below
    // because the colour of the values depends on whose road it is, even when the numbers are
    // equal.
    const key = shown.map((stat) => `${stat}${road[stat]}`).join();
    this.side.show(`${key} ${at.x} ${battle.viewBoard}`, (g) => {
      while (this.pressure.length < shown.length) {
        this.pressure.push(this.makeMark(this.pressure.length, () => this.togglePressureTip(), 'pressure'));
      }
      this.pressure.forEach(({ zone, text }, n) => {
        const stat = shown[n];
        // The mouse step is used on touch too, so the wider touch zones overlap here. That does no
        // harm, since each of these marks opens the same tip.
        const x = at.x + steps.mouse * n;
        zone.setPosition(x, at.y + 8).setVisible(stat !== undefined);
        enableZone(zone, stat !== undefined);
        text.setPosition(x, at.y + 25).setVisible(stat !== undefined);
        // Marks beyond the shown stats have been hidden and disabled above; there is nothing to
        // paint for them.
        if (!stat) return;
        disc(g, x, at.y, PRESSURE[stat].percent ? salmon : lilac);
        drawIcon(g, PRESSURE[stat].icon, x, at.y, 8, hudColors.night);
        text.setText(pressureValue(stat, road[stat], '')).setColor(battle.viewsOwn ? '#ff9aa8' : '#8ef0a8');
      });
      this.closeTip();
    });
  }

  private togglePressureTip(): void {
    const { road } = this;
    const zone = this.pressure[0]?.zone;
    if (!road || !zone) return;
    // The same filter and order as in drawPressure, so the lines follow the marks from left to
    // right.
    const lines = mobUpStats
      .filter((stat) => road[stat] !== 0)
      .map((stat): TipLine => {
        const n = pressureValue(stat, road[stat], translate(' pts'));
        return { text: translate('{stat}  {n}', { stat: PRESSURE[stat].label, n }), kind: 'body' };
      });
    const { viewsOwn, mode, sim } = this.battle;
    const name = mode.opponentName ?? translate('them');
    const theirs =
      sim.boards.length > 1
        ? translate('From {name}: their Den, their totems, their shapes and their raid branch.', { name })
        : translate('Your own totems see to that.');
    const foot = viewsOwn
      ? theirs
      : translate('Your Den, your totems, the shapes you stand in, and your raid branch.');
    this.toggle('pressure', { x: zone.x - 30, y: zone.y + 34 }, [
      {
        text: viewsOwn ? translate('WHAT WALKS YOUR ROAD') : translate('WHAT WALKS THEIR ROAD'),
        kind: 'head',
      },
      ...lines,
      ...sentLines(road.sent, viewsOwn),
      { text: foot, kind: 'foot' },
    ]);
  }
}

/** What the sender's talents add. */
function sentLines(sent: SentTalents, ownRoad: boolean): TipLine[] {
  const texts = (['hp', 'bite', 'speed'] as const)
    .filter((stat) => sent[stat] !== 0)
    .map((stat) => translate('{stat}  +{n}%', { stat: PRESSURE[stat].label, n: sent[stat] }));
  if (sent.resist !== 0) texts.push(translate('Every resistance  +{n} pts', { n: sent.resist }));
  // No talents means no head either, so the caller can spread the result without a check.
  if (texts.length === 0) return [];
  const head = ownRoad ? translate('AND ON WHAT THEY SEND') : translate('AND ON WHAT YOU SEND');
  return [{ text: head, kind: 'head' }, ...texts.map((text): TipLine => ({ text, kind: 'body' }))];
}

function rowKey(
  clusters: readonly ClassCluster[],
  formations: readonly Formation[],
  links: readonly PartLink[],
  { towers }: Board,
): string {
  const together = clusters.map(({ cls, count, hero }) => `${cls}${count}${hero}`).join();
  const wired = links.map(({ a, b, cls }) => `${a}-${b}${cls}`).join();
  // The link map is drawn from the board, so a tower that moves without changing a bonus must
  // still change the key. Towers at 2,3 and 4,1 add '2,3,4,1'.
  const stands = towers.map(({ col, row }) => `${col},${row}`).join();
  return `${together}|${formations.map(({ shape }) => shape.name).join()}|${wired}|${stands}`;
}

/**
 * A soft shadow, a dark rim of 3 pixels (radius 17 against 14) and the coloured face, painted in
 * that order because later circles cover earlier ones.
 */
function disc(g: Graphics, x: number, y: number, color: number): void {
  g.fillStyle(0x000000, 0.3).fillCircle(x + 1, y + 3, 17);
  g.fillStyle(hudColors.night, 1).fillCircle(x, y, 17);
  g.fillStyle(color, 1).fillCircle(x, y, 14);
}

function drawCluster(g: Graphics, x: number, y: number, { cls, count, hero }: ClassCluster): void {
  disc(g, x, y, CLASS_COLORS[cls]);
  drawIcon(g, CLASS_STAT_ICONS[cls], x, y, 8, hudColors.night);
  if (count >= bigCluster) g.lineStyle(3, THEME.accent, 1).strokeCircle(x, y, 17);
  if (hero) drawIcon(g, 'hero', x, y - 21, 6, THEME.accent);
  // Backing for the count. lay puts the text at the same offset of 11, so the two must be changed
  // together.
  g.fillStyle(hudColors.night, 1).fillCircle(x + 11, y + 11, 8);
}

const signed = (value: number): string => (value > 0 ? `+${value}` : String(value));

/**
 * A percent stat at 20 gives '+20%'. A stat in points at 5 gives '+5' under its mark, where points
 * is empty, and '+5 pts' in the tip.
 */
function pressureValue(stat: keyof typeof PRESSURE, value: number, points: string): string {
  return signed(value) + (PRESSURE[stat].percent ? '%' : points);
}

function shapeWords({ target, mine, theirs }: Formation['shape']): string {
  // A missing or zero bonus gives an empty list and so leaves no stray comma. Damage 10 and range
  // 5 without a rate read '+10% damage, +5% range'.
  const bonus = (pct: number | undefined, text: string) => (pct ? [translate(text, { n: pct })] : []);
  if (target === 'mine') {
    const what = [
      ...bonus(mine?.damage, '+{n}% damage'),
      ...bonus(mine?.rate, '+{n}% rate'),
      ...bonus(mine?.range, '+{n}% range'),
    ].join(', ');
    return translate('{what} to every Ombrel in town', { what });
  }
  const what = [...bonus(theirs?.hp, '+{n}% health'), ...bonus(theirs?.bite, '+{n}% bite')].join(', ');
  return translate('{what} to everything on their road', { what });
}
