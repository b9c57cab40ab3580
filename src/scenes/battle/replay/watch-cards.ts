// The cards of what one side of a replay brought along: hero, creatures, totems and items.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { watchMemberCards } from '../../../net/team/team-cards.ts';
import type { HeroRecord } from '../../../net/types.ts';
import { spawnOmbrelFigure } from '../../../ombrel/creatures/figures.ts';
import { evolvedSlots } from '../../../ombrel/creatures/looks.ts';
import { totemImageStack } from '../../../ombrel/totem.ts';
import { rosterKey, type Creature } from '../../../td/content/creature.ts';
import { itemById, type ItemDef } from '../../../td/content/items.ts';
import { totemPartById, type TotemDef } from '../../../td/content/totems.ts';
import { classColor, classLabel, addClassIcon } from '../../../ui/drawing/class-look.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { fitName, rimmedStyle } from '../../../ui/text.ts';
import { COLORS, ITEM_KIND_COLORS } from '../../../ui/theme.ts';
import { lateFigure } from '../../../ui/widgets/late-figure.ts';
import { recordLook } from '../../shared/record-look.ts';
import { idleFidgets } from '../../../ombrel/clips.ts';
import { lookEvolved } from '../figures/looks.ts';
import { broughtBy, lookAmong, replayLooks, type Replay } from './recording.ts';

type Container = Phaser.GameObjects.Container;

/**
 * The pane takes its spacing and the height of its arrow hit areas from this size. The title,
 * corner and picture offsets inside a card are fixed numbers, so they need another look when the
 * size changes.
 */
export const cardSize = { w: 104, h: 132 } as const;

/** Draws itself around its middle. */
export type WatchCard = (scene: Phaser.Scene) => Container;

/**
 * Gives the cards in the order hero, creatures, totems, items. Nothing is drawn yet: each entry is
 * a function that waits for a scene, so the pane can count and slice the whole list and draw just
 * the page it shows.
 */
export function watchCards(replay: Replay, board: number): WatchCard[] {
  const { hero, roster, stones, items } = broughtBy(replay, board);
  const looks = replayLooks(replay, board);
  // With a hero, the first look is kept from the roster, while the hero is looked up in the full
  // list. This relies on the hero's look standing first.
  const watch = hero ? looks.slice(1) : looks;
  // Counts the earlier roster creatures with the same key, so that twins can be told apart: keys
  // A, B, A get ranks 0, 0, 1.
  const rankOf = (n: number): number =>
    roster.slice(0, n).filter((one) => rosterKey(one) === rosterKey(roster[n]!)).length;
  // The level stands after the spread and so replaces whatever level the hero had; it reaches only
  // the choice of evolved slots, as a hero's corner shows a word instead.
  return [
    ...(hero ? [creatureCard({ ...hero, level: 1 }, lookAmong(looks, hero), true)] : []),
    ...roster.map((creature, n) => creatureCard(creature, lookAmong(watch, creature, rankOf(n)), false)),
    ...stones.map(totemCard),
    ...items.flatMap(({ item, n }) => {
      // An id that is no longer known gives no card, yet the pane's heading still counts it,
      // because that sums the recorded items.
      const known = itemById(item);
      return known ? [itemCard(known, n)] : [];
    }),
  ];
}

/**
 * Tries three sources in turn: the number behind the prefix ('ombrel:12' becomes 'Ombrel #12'),
 * the name on a member card with this id, then the label of the class. A creature without an id
 * falls through to the last two.
 */
function titleOf({ id = '', bodyClass }: Creature): string {
  if (id.startsWith('ombrel:')) return translate('Ombrel #{n}', { n: id.slice('ombrel:'.length) });
  return watchMemberCards().find((card) => card.id === id)?.name ?? classLabel(bodyClass);
}

function creatureCard(creature: Creature, look: HeroRecord, isHero: boolean): WatchCard {
  const { bodyClass, level = 1 } = creature;
  return (scene) => {
    // The card is complete at once with the view, and the figure joins it when its loading is
    // done.
    const figure = lateFigure(scene, { x: 0, y: 28, scale: 0.078, spinnerAbove: 34 }, async () => {
      const { obj } = await spawnOmbrelFigure(
        scene,
        recordLook(look),
        0,
        0,
        evolvedSlots(level, lookEvolved(look)),
      );
      idleFidgets(scene, obj);
      return obj;
    });
    // The icon call gets the badge to work with, and it may return nothing. Both must go into the
    // card's container, or they would stay behind when the card is moved or destroyed.
    const badge = scene.add.graphics();
    const icon = addClassIcon(scene, badge, bodyClass, -38, 53, 9);
    const [title, corner] = isHero
      ? [translate('Hero'), translate('HERO')]
      : [titleOf(creature), translate('Lv {n}', { n: level })];
    return makeCard(scene, { colors: [classColor(bodyClass)], title, corner, isHero }, [
      figure.view,
      badge,
      ...(icon ? [icon] : []),
    ]);
  };
}

function totemCard({ name, parts, color }: TotemDef): WatchCard {
  // One stripe for each different class among the parts, in the order they first appear: Beast,
  // Beast, Plant gives two. Unknown parts add none, and with no class at all the totem's own
  // colour fills the card.
  const kin = [...new Set(parts.flatMap(({ part }) => totemPartById(part)?.cls ?? []))];
  const colors = kin.length > 0 ? kin.map(classColor) : [color];
  return (scene) =>
    makeCard(scene, { colors, title: name, corner: translate('TOTEM') }, [
      totemImageStack(scene, parts, 0, 30, 0.24),
    ]);
}

function itemCard({ id, name, kind }: ItemDef, n: number): WatchCard {
  return (scene) => {
    // Without a picture the card still shows its name and count.
    const picture = addPicture(scene, `item_${id}`, 0, -14, 56);
    return makeCard(
      scene,
      { colors: [ITEM_KIND_COLORS[kind]], title: name, corner: `×${n}` },
      picture ? [picture] : [],
    );
  };
}

interface CardFace {
  /** Stripes, from the top down. */
  colors: number[];
  title: string;
  corner: string;
  isHero?: boolean;
}

function makeCard(
  scene: Phaser.Scene,
  { colors, title, corner, isHero }: CardFace,
  pictures: Phaser.GameObjects.GameObject[],
): Container {
  const { w, h } = cardSize;
  const g = scene.add.graphics();
  // Three colours give stripes 44 high, with their tops at -66, -22 and 22.
  const stripe = h / colors.length;
  colors.forEach((color, n) => {
    // Only the outer corners are rounded, so that the stripes meet without gaps; a single colour
    // gets all four.
    const [top, bottom] = [n === 0 ? 12 : 0, n === colors.length - 1 ? 12 : 0];
    g.fillStyle(color).fillRoundedRect(-w / 2, n * stripe - h / 2, w, stripe, {
      tl: top,
      tr: top,
      bl: bottom,
      br: bottom,
    });
  });
  g.fillStyle(0xffffff, 0.35).fillRoundedRect(6 - w / 2, 6 - h / 2, w - 12, h - 42, 8);
  // Drawn after the stripes and the pale field, so the outline covers their edges.
  g.lineStyle(isHero ? 4 : 2.5, isHero ? COLORS.gold : COLORS.outline).strokeRoundedRect(
    -w / 2,
    -h / 2,
    w,
    h,
    12,
  );
  const name = { ...rimmedStyle(12), lineSpacing: -5 };
  // Children are drawn in this order, so the words lie over the pictures. The title hangs from its
  // lower edge: a second line grows upwards, away from the corner text.
  return scene.add.container(0, 0, [
    g,
    ...pictures,
    fitName(scene.add.text(0, 48, title.toUpperCase(), name).setOrigin(0.5, 1), 98, 8),
    scene.add.text(w / 2 - 7, 55, corner, rimmedStyle(11)).setOrigin(1, 0.5),
  ]);
}
