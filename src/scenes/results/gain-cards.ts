// What the fight has earned, dealt card by card.
import type Phaser from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import { hollowState } from '../../net/device/hollow.ts';
import { classes, type CreatureClass } from '../../td/content/creature.ts';
import { sfx } from '../../ui/audio.ts';
import { addClassIcon } from '../../ui/drawing/class-look.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { addIcon, addPicture } from '../../ui/drawing/pictures.ts';
import { fitText, rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawProgressBar, framePanel } from '../../ui/widgets/panels.ts';
import type { PassGain, RunSettlement } from '../../net/types.ts';
import type { ResultsStart } from '../battle/run-end.ts';
import { packRows, zekShown } from './settlement.ts';
import { countUp } from './stage.ts';

type Container = Phaser.GameObjects.Container;
type Scene = Phaser.Scene;

const card = { w: 150, h: 172, gap: 14, mostCells: 6, everyMs: 260, growMs: 320 } as const;

/**
 * A card is described first and drawn later. `dealCards` sizes the frame by `cells`, calls `fill`
 * at once, plays `sound` when the card's turn comes, and calls what `fill` returned when the card
 * has grown to full size.
 */
export interface GainCard {
  cells: number;
  sound: () => void;
  /** Fills the card, whose middle is 0, 0; what it returns starts the counting. */
  fill: (scene: Scene, c: Container) => () => void;
}

/**
 * The order of the pushes is the order of dealing. Without a settlement only candy can be shown,
 * and the list may stay empty. The card for nothing is used only when a settlement is there and
 * brought none of the others.
 */
export function gainCards(
  { kind, local }: Pick<ResultsStart, 'kind' | 'local'>,
  settlement: RunSettlement | undefined,
): GainCard[] {
  const cards: GainCard[] = [];
  // A 'hollow' fight shows its candy even when none was won; other kinds show it whenever
  // `local.candy` is set, zero included.
  if (kind === 'hollow' || local.candy !== undefined) cards.push(candyCard(local.candy ?? 0));
  if (!settlement) return cards;
  const { dust = 0, xp, pass } = settlement;
  if (dust > 0) cards.push(amountCard('aicon_dust-heap', 'dust', translate('DUST'), dust));
  const zek = zekShown(settlement.zek);
  if (zek > 0) {
    const whole = (value: number) => `+${localizeNumber(value)}`;
    // The count runs in whole ZEK and the exact amount replaces it at the end: 25,000 counts up to
    // 2, and then the text made from 2.5 is set.
    cards.push(amountCard('zek_coin', 'shards', 'ZEK', Math.floor(zek / 10_000), whole, whole(zek / 10_000)));
  }
  // Filtering `classes` keeps the medals in that list's order, whatever the order of the keys in
  // `byClass`.
  const gained = classes.filter((cls) => (xp?.byClass?.[cls] ?? 0) > 0);
  if (gained.length > 0) cards.push(classCard(gained, xp?.byClass ?? {}));
  if (pass && pass.after > pass.before) cards.push(passCard(pass));
  return cards.length > 0 ? cards : [nothingCard()];
}

/** Deals the cards in centred rows and tells how far down they reach. */
export function dealCards(
  scene: Scene,
  root: Container,
  cards: readonly GainCard[],
  top: number,
  startMs: number,
): { bottom: number; doneMs: number } {
  const rows = packRows(cards, card.mostCells);
  let dealt = 0;
  rows.forEach((row, at) => {
    // A card of several cells also covers the gaps between them, so two cells are 150 + 14 + 150 =
    // 314 wide and stay in line with single cards.
    const widths = row.map(({ cells }) => cells * card.w + (cells - 1) * card.gap);
    let x = (FRAME.w - widths.reduce((sum, w) => sum + w + card.gap, -card.gap)) / 2;
    const y = top + at * (card.h + card.gap) + card.h / 2;
    row.forEach((gain, n) => {
      const w = widths[n]!;
      const g = scene.add.graphics();
      const c = scene.add
        .container(x + w / 2, y, [g, ...framePanel(g, -w / 2, -card.h / 2, w, card.h)])
        .setScale(0.3)
        .setAlpha(0);
      root.add(c);
      // Filled while the card is still invisible, so that its contents grow with it. Only the
      // counting waits for the end of the tween.
      const begin = gain.fill(scene, c);
      scene.time.delayedCall(startMs + dealt * card.everyMs, () => {
        // The card may have been destroyed before its turn came, and then it must neither sound
        // nor be tweened.
        if (!c.active) return;
        gain.sound();
        scene.tweens.add({
          targets: c,
          scale: 1,
          alpha: 1,
          duration: card.growMs,
          ease: 'Back.easeOut',
          onComplete: begin,
        });
      });
      x += w + card.gap;
      // Counts across rows, so the second row carries on the rhythm of the first and does not
      // start along with it.
      dealt += 1;
    });
  });
  // `bottom` leaves out the gap after the last row: two rows from 100 end at 458. `doneMs` is when
  // one more card would have been due. Three cards from 500 give 1280, while the last one starts
  // at 1020 and is full-grown at 1340.
  return {
    bottom: top + rows.length * (card.h + card.gap) - card.gap,
    doneMs: startMs + dealt * card.everyMs,
  };
}

// --- The cards -------------------------------------------------------------------------------------------

const plus = (value: number): string => `+${localizeNumber(value)}`;

function line(scene: Scene, c: Container, y: number, text: string, size: number, color: string = COLORS.ink) {
  const label = scene.add.text(0, y, text, textStyle(size, color, '700')).setOrigin(0.5);
  c.add(label);
  return label;
}

/**
 * `format` writes the running number and `ending` the final one. They differ only where the exact
 * amount is not what is counted, as with ZEK.
 */
function amountCard(
  picture: string,
  icon: string,
  name: string,
  amount: number,
  format = plus,
  ending = format(amount),
): GainCard {
  return {
    cells: 1,
    sound: sfx.coin,
    fill: (scene, c) => {
      // Without a picture the glyph `icon` is drawn in the same place.
      const image = addPicture(scene, picture, 0, -43, 60);
      if (image) c.add(image);
      else {
        const g = scene.add.graphics();
        drawIcon(g, icon, 0, -43, 24, COLORS.purple);
        c.add(g);
      }
      const number = line(scene, c, 14, format(0), 27);
      line(scene, c, 45, name, 14, COLORS.inkSoft);
      return () => countUp(number, { to: amount, format, done: () => number.setText(ending) });
    },
  };
}

/**
 * Wraps an amount card: its own `fill` must come after the spread to replace the inner one, which
 * it then calls. Only the candy won is counted up; the total in the bag is read once, when the
 * card is filled, and stands still.
 */
function candyCard(won: number): GainCard {
  const amount = amountCard('drop_candy', 'scoop', translate('CANDY'), won);
  return {
    ...amount,
    fill: (scene, c) => {
      const banked = translate('{n} in your bag', { n: hollowState(scene).candy });
      fitText(line(scene, c, 66, banked, 12, COLORS.inkSoft), card.w - 28, 10);
      return amount.fill(scene, c);
    },
  };
}

/** Up to three classes have large medals over their numbers, more of them small ones beside theirs. */
function classCard(
  gained: readonly CreatureClass[],
  byClass: Partial<Record<CreatureClass, number>>,
): GainCard {
  // One or two classes fit a single cell, and three or more take two. Two classes stand at x = -32
  // and 32 in columns of 64. Five stand in columns of 96 at x = -96, 0 and 96, with the last two
  // in a second row at y = 34.
  const isLarge = gained.length <= 3;
  const columns = isLarge ? gained.length : 3;
  const cells = gained.length > 2 ? 2 : 1;
  const columnW = cells === 2 ? 96 : 64;
  return {
    cells,
    sound: sfx.tick,
    fill: (scene, c) => {
      // A narrow card has a blossom where a long heading begins.
      line(scene, c, cells === 1 ? -50 : -60, translate('CLASS XP'), 14, COLORS.inkSoft);
      const g = scene.add.graphics();
      c.add(g);
      const counts = gained.map((cls, n) => {
        const to = byClass[cls] ?? 0;
        const x = ((n % columns) - (columns - 1) / 2) * columnW;
        const y = 46 * Math.floor(n / columns) - 12;
        const medal = isLarge ? { x, y: -6, r: 25 } : { x: x - 29, y, r: 16 };
        const icon = addClassIcon(scene, g, cls, medal.x, medal.y, medal.r);
        if (icon) c.add(icon);
        const text = isLarge
          ? line(scene, c, 42, plus(to), 20).setX(x)
          : line(scene, c, y, plus(to), 18)
              .setOrigin(0, 0.5)
              .setX(x - 9);
        fitText(text, isLarge ? columnW - 4 : 58, 11);
        return { text, to };
      });
      // The texts were made with their final numbers so that `fitText` measured those. Only now do
      // they go back to zero, or a long number could outgrow its column while counting.
      for (const { text } of counts) text.setText(plus(0));
      return () => counts.forEach(({ text, to }) => countUp(text, { to, format: plus }));
    },
  };
}

/**
 * `before` and `after` are running totals of xp, from which both the level and the bar are worked
 * out. With 100 per level, going from 180 to 230 starts at level 1 with the bar at 80%, empties it
 * at 200 and ends at level 2 with 30%.
 */
function passCard({ before, after, perLevel }: PassGain): GainCard {
  const levelOf = (xp: number) => Math.floor(xp / perLevel);
  return {
    cells: 1,
    sound: sfx.select,
    fill: (scene, c) => {
      const levelText = (xp: number) => translate('Lv {n}', { n: levelOf(xp) });
      const heading = line(scene, c, -60, translate('SEASON PASS'), 13, COLORS.inkSoft);
      // Beside the blossom at the card's corner.
      if (heading.width > card.w - 50) heading.setText(translate('SEASON'));
      const star = addIcon(scene, 'xp-star', -38, -24, 46);
      if (star) c.add(star);
      // Fitted with the level to come and then set back to the old one, so the text need not
      // shrink when the level rises.
      const level = fitText(line(scene, c, -24, levelText(after), 25).setX(24), 74, 14);
      level.setText(levelText(before));
      const bar = scene.add.graphics();
      c.add(bar);
      line(scene, c, 42, translate('+{n} xp', { n: after - before }), 15);
      // Stays at scale 0, and so unseen, unless a level is gained.
      const up = goldTag(scene, card.h / 2 - 4, translate('LEVEL UP!')).setScale(0);
      c.add(up);
      const draw = (xp: number) =>
        drawProgressBar(bar.clear(), -58, 4, 116, 16, (xp % perLevel) / perLevel, COLORS.green);
      draw(before);
      return () => {
        let shown = levelOf(before);
        scene.tweens.addCounter({
          from: before,
          to: after,
          duration: 900,
          onUpdate: (tween) => {
            const xp = tween.getValue() ?? after;
            // The tween belongs to the scene and can outlast the card, whose bar must not be drawn
            // on once destroyed.
            if (!bar.active) return;
            draw(xp);
            // The bar is redrawn at every step, but the text changes and pops only when a level is
            // crossed.
            if (levelOf(xp) === shown) return;
            shown = levelOf(xp);
            level.setText(levelText(xp));
            scene.tweens.add({ targets: level, scale: 1.35, duration: 140, yoyo: true });
          },
          onComplete: () => {
            // The tag and the fanfare come once, after the bar has stopped, however many levels
            // were gained.
            if (!bar.active || levelOf(after) === levelOf(before)) return;
            level.setText(levelText(after));
            scene.tweens.add({ targets: up, scale: 1, duration: 320, ease: 'Back.easeOut' });
            sfx.win();
          },
        });
      };
    },
  };
}

/** Hangs over the edge of its card, which may be narrower. */
function goldTag(scene: Scene, y: number, label: string): Container {
  const text = scene.add.text(0, 0, label, rimmedStyle(14)).setOrigin(0.5);
  const w = text.width + 26;
  const g = scene.add
    .graphics()
    .fillStyle(0xd9942b)
    .fillRoundedRect(-w / 2, -14, w, 28, 14);
  g.lineStyle(3, COLORS.outline).strokeRoundedRect(-w / 2, -14, w, 28, 14);
  return scene.add.container(0, y, [g, text]);
}

/**
 * Has nothing to count, but still returns a function, because `dealCards` hands it to the tween as
 * it does for the others.
 */
function nothingCard(): GainCard {
  return {
    cells: 1,
    sound: sfx.tick,
    fill: (scene, c) => {
      const purse = addIcon(scene, 'empty-purse', 0, -28, 72);
      if (purse) c.add(purse);
      line(scene, c, 40, translate('Nothing this time.'), 17, COLORS.inkSoft)
        .setAlign('center')
        .setWordWrapWidth(card.w - 30);
      return () => {};
    },
  };
}
