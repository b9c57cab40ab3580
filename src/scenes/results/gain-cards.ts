// What the fight has earned, dealt card by card.
import type Phaser from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import { hollowState } from '../../net/device/hollow.ts';
import { classes, type CreatureClass } from '../../td/content/creature.ts';
import { sfx } from '../../ui/audio.ts';
import { addClassIcon } from '../../ui/drawing/class-look.ts';
import { FRAME, isSmallScreen } from '../../ui/screen/fit.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { addPicture } from '../../ui/drawing/pictures.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { drawCreamPanel, drawProgressBar } from '../../ui/widgets/panels.ts';
import type { PassGain, RunSettlement } from '../../net/types.ts';
import type { ResultsStart } from '../battle/run-end.ts';
import { packRows, zekShown } from './settlement.ts';
import { countUp } from './stage.ts';

type Container = Phaser.GameObjects.Container;
type Scene = Phaser.Scene;

const card = { w: 150, h: 172, gap: 14, mostCells: 6, everyMs: 260, growMs: 320 } as const;

export interface GainCard {
  cells: number;
  sound: () => void;
  /** Fills the card, whose middle is 0, 0; what it returns starts the counting. */
  fill: (scene: Scene, c: Container) => () => void;
}

export function gainCards(
  { kind, local }: Pick<ResultsStart, 'kind' | 'local'>,
  settlement: RunSettlement | undefined,
): GainCard[] {
  const cards: GainCard[] = [];
  if (kind === 'hollow' || local.candy !== undefined) cards.push(candyCard(local.candy ?? 0));
  if (!settlement) return cards;
  const { dust = 0, xp, pass } = settlement;
  if (dust > 0) cards.push(amountCard('aicon_dust-heap', 'dust', translate('DUST'), dust));
  const zek = zekShown(settlement.zek);
  if (zek > 0) {
    const whole = (value: number) => `+${localizeNumber(value)}`;
    cards.push(amountCard('zek_coin', 'shards', 'ZEK', Math.floor(zek / 10_000), whole, whole(zek / 10_000)));
  }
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
    const widths = row.map(({ cells }) => cells * card.w + (cells - 1) * card.gap);
    let x = (FRAME.w - widths.reduce((sum, w) => sum + w + card.gap, -card.gap)) / 2;
    const y = top + at * (card.h + card.gap) + card.h / 2;
    row.forEach((gain, n) => {
      const w = widths[n]!;
      const g = scene.add.graphics();
      drawCreamPanel(g, -w / 2, -card.h / 2, w, card.h);
      const c = scene.add
        .container(x + w / 2, y, [g])
        .setScale(0.3)
        .setAlpha(0);
      root.add(c);
      const begin = gain.fill(scene, c);
      scene.time.delayedCall(startMs + dealt * card.everyMs, () => {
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
      dealt += 1;
    });
  });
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
      const image = addPicture(scene, picture, 0, -38, 58);
      if (image) c.add(image);
      else {
        const g = scene.add.graphics();
        drawIcon(g, icon, 0, -38, 24, COLORS.purple);
        c.add(g);
      }
      const number = line(scene, c, 20, format(0), 27);
      line(scene, c, 51, name, 14, COLORS.inkSoft);
      return () => countUp(number, { to: amount, format, done: () => number.setText(ending) });
    },
  };
}

function candyCard(won: number): GainCard {
  const amount = amountCard('drop_candy', 'scoop', translate('CANDY'), won);
  return {
    ...amount,
    fill: (scene, c) => {
      const banked = translate('{n} in your bag', { n: localizeNumber(hollowState(scene).candy) });
      fitText(line(scene, c, 70, banked, 12, COLORS.inkSoft), card.w - 24, 10);
      return amount.fill(scene, c);
    },
  };
}

function classCard(
  gained: readonly CreatureClass[],
  byClass: Partial<Record<CreatureClass, number>>,
): GainCard {
  const columns = gained.length > 2 ? 3 : 1;
  const rows = Math.ceil(gained.length / columns);
  return {
    cells: columns === 3 ? 2 : 1,
    sound: sfx.tick,
    fill: (scene, c) => {
      line(scene, c, -62, translate('CLASS XP'), 14, COLORS.inkSoft);
      const g = scene.add.graphics();
      c.add(g);
      const counts = gained.map((cls, n) => {
        const x = ((n % columns) - (columns - 1) / 2) * 98 - 28;
        const y = 12 + 34 * (Math.floor(n / columns) - (rows - 1) / 2);
        const icon = addClassIcon(scene, g, cls, x, y, 13);
        if (icon) c.add(icon);
        const text = scene.add.text(x + 20, y, plus(0), textStyle(16, COLORS.ink, '700')).setOrigin(0, 0.5);
        c.add(text);
        return { text, to: byClass[cls] ?? 0 };
      });
      return () => counts.forEach(({ text, to }) => countUp(text, { to, format: plus }));
    },
  };
}

function passCard({ before, after, perLevel }: PassGain): GainCard {
  const levelOf = (xp: number) => Math.floor(xp / perLevel);
  return {
    cells: 1,
    sound: sfx.select,
    fill: (scene, c) => {
      const levelText = (xp: number) => translate('Lv {n}', { n: levelOf(xp) });
      line(
        scene,
        c,
        -60,
        isSmallScreen() ? translate('SEASON') : translate('SEASON PASS'),
        13,
        COLORS.inkSoft,
      );
      const level = line(scene, c, -26, levelText(before), 27);
      const bar = scene.add.graphics();
      c.add(bar);
      line(scene, c, 42, translate('+{n} xp', { n: localizeNumber(after - before) }), 15);
      const up = line(scene, c, 64, translate('LEVEL UP!'), 14, '#c47a12').setAlpha(0);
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
            if (!bar.active) return;
            draw(xp);
            if (levelOf(xp) === shown) return;
            shown = levelOf(xp);
            level.setText(levelText(xp));
            scene.tweens.add({ targets: level, scale: 1.35, duration: 140, yoyo: true });
          },
          onComplete: () => {
            if (!bar.active || levelOf(after) === levelOf(before)) return;
            level.setText(levelText(after));
            scene.tweens.add({ targets: up, alpha: 1, duration: 200 });
            sfx.win();
          },
        });
      };
    },
  };
}

function nothingCard(): GainCard {
  return {
    cells: 1,
    sound: sfx.tick,
    fill: (scene, c) => {
      line(scene, c, 0, translate('Nothing this time.'), 18, COLORS.inkSoft)
        .setAlign('center')
        .setWordWrapWidth(card.w - 30);
      return () => {};
    },
  };
}
