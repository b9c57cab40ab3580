// The three skins that banked candy buys.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { HOLLOW_SHOP } from '../../net/device/hollow.ts';
import { sfx } from '../../ui/audio.ts';
import { CRYSTAL_ORBIT, crystalGemKey, crystalShardKey } from '../../ui/drawing/crystal-art.ts';
import { centeredIconLabel } from '../../ui/drawing/headings.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { addPicture } from '../../ui/drawing/pictures.ts';
import { ownedSkins, skinArtKey, skinById, type Skin } from '../../ui/player/cosmetics.ts';
import { fitText, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { addButtonIcon, makeButton } from '../../ui/widgets/button.ts';
import { drawCard } from '../../ui/widgets/cards.ts';
import { goTo } from '../routes.ts';
import { candyKey, pumpkinOrange, rewardsPanel } from './layout.ts';

type Container = GameObjects.Container;
type Buy = (skin: Skin, price: number) => void;

/**
 * Only the length of CRYSTAL_ORBIT counts here: entry n gives the key of shard n. An undefined set
 * is handed on as it is, and crystalShardKey settles what that means.
 */
const shardKeys = (set: string | undefined): string[] => CRYSTAL_ORBIT.map((_, n) => crystalShardKey(n, set));

export const rewardPictures = [
  crystalGemKey('crystal_hollow'),
  ...shardKeys('crystal_hollow'),
  'hollow_stump_night',
  'hollow_stump',
];

const middle = rewardsPanel.x + rewardsPanel.w / 2;
/**
 * Rows are 132 apart and 118 high, which leaves a gap of 14. The first three therefore start at
 * 272, 404 and 536, and the third ends at 654.
 */
const row = { x: rewardsPanel.x + 24, top: 272, w: rewardsPanel.w - 48, h: 118, step: 132 } as const;
/**
 * Measured inside a row, with x as the button's middle. Half of 144 is 72, so the right edge stays
 * 10 short of the row's end.
 */
const button = { x: row.w - 82, w: 144 } as const;

/**
 * Everything is read once, while building: the candy, the prices and which skins are owned. The
 * returned container does not update itself, so a purchase or a new balance shows only after it
 * has been built again.
 */
export function makeRewards(scene: Scene, candy: number, buy: Buy): Container {
  const about = translate('Halloween skins, yours for good. Wear them from your inventory.');
  const banked = translate('{n} in the bank', { n: candy });
  const view = scene.add.container(0, 0, [
    scene.add.text(middle, 158, translate('Candy rewards'), textStyle(30, COLORS.ink, '700')).setOrigin(0.5),
    ...centeredIconLabel(scene, middle, 202, banked, candyKey, textStyle(23, pumpkinOrange, '700'), 36),
    fitText(scene.add.text(middle, 240, about, textStyle(16, COLORS.inkSoft)).setOrigin(0.5), row.w, 12),
  ]);
  // The position comes from the offer's index, so an offer whose skin is unknown leaves its place
  // empty and the later rows do not move up.
  HOLLOW_SHOP.forEach((offer, n) => {
    const skin = skinById(offer.skin);
    if (!skin) return;
    // A row's origin is the middle of its left edge, so half its height is added: the first one
    // sits at 272 + 59 = 331.
    const card = makeRow(scene, skin).setPosition(row.x, row.top + n * row.step + row.h / 2);
    // Ownership is asked before the price, so a skin that the player has is not offered again,
    // however much candy is banked.
    if (ownedSkins().includes(skin.id)) addOwned(card);
    else addOffer(card, offer.candy, candy >= offer.candy, () => buy(skin, offer.candy));
    view.add(card);
  });
  return view;
}

/** Measured from the middle of its left edge. */
function makeRow(scene: Scene, skin: Skin): Container {
  const g = scene.add.graphics();
  drawCard(g, { x: 0, y: -row.h / 2, w: row.w, h: row.h });
  const name = fitText(scene.add.text(126, -48, skin.name, textStyle(20, COLORS.ink, '700')), 236, 14);
  const blurb = scene.add.text(126, -20, skin.blurb, {
    ...textStyle(14, COLORS.inkSoft),
    wordWrap: { width: 236 },
  });
  // A skin without a picture still gets its row. The left 126 pixels then stay blank, because the
  // texts do not move.
  const picture = addSkinPicture(scene, skin)?.setX(64);
  return scene.add.container(0, 0, [g, name, blurb, ...(picture ? [picture] : [])]);
}

function addOwned(card: Container): void {
  const { scene } = card;
  const open = (): void => {
    sfx.select();
    goTo(scene, 'Wardrobe');
  };
  card.add(scene.add.text(button.x, -30, translate('owned'), textStyle(17, '#3f8a2e', '700')).setOrigin(0.5));
  addButton(card, translate('Inventory'), 'backpack', COLORS.green, open);
}

/**
 * `covered` only picks the button's colour. A press calls `buy` even when the candy falls short,
 * so the answer to that case lies with whoever supplied `buy`.
 */
function addOffer(card: Container, price: number, covered: boolean, buy: () => void): void {
  card.add(
    centeredIconLabel(
      card.scene,
      button.x,
      -30,
      String(price),
      candyKey,
      textStyle(20, pumpkinOrange, '700'),
      28,
    ),
  );
  addButton(card, translate('Buy'), 'gift', covered ? COLORS.orange : COLORS.slate, buy);
}

function addButton(card: Container, label: string, icon: string, color: number, press: () => void): void {
  const view = makeButton(card.scene, button.x, 16, button.w, 48, label, press, { color, size: 18 });
  addButtonIcon(card.scene, view, iconKey(icon), button.w, 30);
  card.add(view);
}

/**
 * Houses and trunks get a still picture, and any other slot gets a crystal with moving shards. The
 * result is undefined when the picture cannot be added, and makeRow copes with that.
 */
function addSkinPicture(scene: Scene, skin: Skin): Container | GameObjects.Image | undefined {
  if (skin.slot === 'houses') return addPicture(scene, 'village_halloween', 0, 0, 104);
  const own = skinArtKey(scene, skin) ?? '';
  // The night stump comes first for every trunk skin. The skin's own art is only tried when the
  // stump gives no picture.
  if (skin.slot === 'trunks')
    return addPicture(scene, 'hollow_stump_night', 0, 0, 92) ?? addPicture(scene, own, 0, 0, 92);
  const gem = addPicture(scene, own, 0, 0, 88);
  return gem && orbit(gem, skin.art);
}

/** The crystal with its shards going round it. */
function orbit(gem: GameObjects.Image, set: string | undefined): Container {
  const { scene } = gem;
  // Shards whose picture is missing are dropped, and the rest share the circle evenly because the
  // spacing uses the number that remains.
  const shards = shardKeys(set).flatMap((key) => addPicture(scene, key, 0, 0, 16) ?? []);
  const view = scene.add.container(0, 0, [gem, ...shards]);
  // `turn` is a share of a full circle, from 0 to 1. With four shards at turn 0, shard 1 has an
  // angle of a quarter circle: x is 0, y is 4 + 11 - 1.7 = 13.3, and it counts as near. The last
  // sine term makes each shard bob out of step with the others.
  const place = (turn: number): void => {
    shards.forEach((shard, n) => {
      const angle = 2 * Math.PI * (turn + n / shards.length);
      const near = Math.sin(angle) > 0;
      shard.setPosition(34 * Math.cos(angle), 4 + 11 * Math.sin(angle) + 2 * Math.sin(2 * angle + n));
      shard.setAlpha(near ? 1 : 0.7).setDepth(near ? 1 : -1);
    });
    // A container draws its children in list order, whatever their depth. Sorting puts far shards
    // (-1) behind the gem, which keeps the default 0, and near ones (1) before it.
    view.sort('depth');
  };
  place(0);
  // A counter without bounds runs from 0 to 1, exactly one circle, so the repeat joins up without
  // a jump.
  const turning = scene.tweens.addCounter({
    duration: 7000,
    repeat: -1,
    onUpdate: (tween) => place(tween.getValue() ?? 0),
  });
  // The counter belongs to the scene and not to this container. Left running, it would go on
  // moving shards that have been destroyed.
  return view.once('destroy', () => turning.remove());
}
