// What a reward of the season pass or a welcome gift is called, and what it looks like.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { Reward } from '../../tables/reward.ts';
import { classIconKey, className } from '../../ui/drawing/class-look.ts';
import { crystalGemKey } from '../../ui/drawing/crystal-art.ts';
import { addCutout } from '../../ui/drawing/cutout.ts';
import { drawIcon } from '../../ui/drawing/icons.ts';
import { addIcon, addPicture } from '../../ui/drawing/pictures.ts';
import { skinArtKey, skinById, skinTexture, type Skin } from '../../ui/player/cosmetics.ts';
import { drawEmote, emoteById, emoteKey } from '../../ui/player/emotes.ts';
import { COLORS } from '../../ui/theme.ts';

type Graphics = GameObjects.Graphics;
type Image = GameObjects.Image;

export function rewardLabel(reward: Reward): string {
  if (reward.kind === 'xp')
    return translate('{n} {cls} XP', { n: reward.amount, cls: className(reward.cls) });
  // An emote or skin that is not found by its id goes by the id itself, so there is always
  // something to show.
  return (reward.kind === 'emote' ? emoteById(reward.id)?.label : skinById(reward.id)?.name) ?? reward.id;
}

/** The pictures that a screen has to fetch to show it. A town's painting is too large for that, and comes by itself. */
export function rewardPictureKeys(reward: Reward): string[] {
  if (reward.kind === 'xp') return [];
  if (reward.kind === 'emote') return [emoteKey(reward.id)];
  const { slot, art } = skinById(reward.id) ?? {};
  // An unknown skin ends here too, since its `art` is undefined.
  if (art === undefined || slot === 'houses') return [];
  return [slot === 'crystal' ? crystalGemKey(art) : art];
}

/** Its picture, or its glyph where that is missing. */
export function addReward(
  scene: Scene,
  reward: Reward,
  x: number,
  y: number,
  size: number,
): GameObjects.Container {
  const view = scene.add.container(x, y, rewardImage(scene, reward, size));
  // An empty container means that rewardImage found no picture. The glyph's radius is 0.4 of the
  // size, so at 130 it reaches 52 each way from the middle.
  if (view.length === 0) {
    const g = scene.add.graphics();
    drawReward(g, reward, 0.4 * size);
    view.add(g);
  }
  const skin = reward.kind === 'skin' ? skinById(reward.id) : undefined;
  if (skin?.slot === 'houses' && skin.art !== undefined) {
    // Not awaited: the caller gets the container at once, with the picture or glyph in it until
    // the painting comes.
    void addCutout(scene, `grove_bg_${skin.art}`, { w: 1.4 * size, h: 0.9 * size, radius: 10 }).then(
      (town) => {
        // The view may have been destroyed while the painting was on its way. Then nobody would
        // own the painting, so it is destroyed here; otherwise it replaces and destroys what stood
        // in for it.
        if (town && view.active) view.removeAll(true).add(town);
        else town?.destroy();
      },
    );
  }
  return view;
}

function rewardImage(scene: Scene, reward: Reward, size: number): Image[] {
  if (reward.kind === 'xp') {
    const star = addIcon(scene, 'xp-star', 0, 0, 0.86 * size);
    // The badge is only tried once there is a star. Without a star the list comes out empty and
    // addReward draws the glyph; without a badge the star stands alone.
    const badge = star && addPicture(scene, classIconKey(reward.cls), 0.34 * size, -0.3 * size, 0.38 * size);
    return [star, badge].filter((image) => image !== undefined);
  }
  const look: ReturnType<typeof skinTexture> =
    reward.kind === 'emote' ? { key: emoteKey(reward.id) } : skinLook(scene, skinById(reward.id));
  const image = look && addPicture(scene, look.key, 0, 0, size);
  // An emote's look carries no tint, and setTint without a value means white, which leaves the
  // colours as they are.
  return image ? [image.setTint(look.tint)] : [];
}

/** The village's usual picture only stands in for a skin that does no more than tint it. */
function skinLook(scene: Scene, skin: Skin | undefined): ReturnType<typeof skinTexture> {
  // A skin that names no art is not missing anything and goes on to be tinted. One whose art has
  // no texture gets no look, and so ends as a glyph.
  const isOwnPictureMissing = skin?.art !== undefined && skinArtKey(scene, skin) === undefined;
  return skin && !isOwnPictureMissing ? skinTexture(scene, skin.slot, skin) : undefined;
}

/**
 * Draws round the origin of `g`, with `r` as half the glyph's size, because the container already
 * stands at the right place.
 */
function drawReward(g: Graphics, reward: Reward, r: number): void {
  if (reward.kind === 'xp') return drawIcon(g, 'damage', 0, 0, r, COLORS.outline);
  if (reward.kind === 'emote') return drawEmote(g, reward.id, 0, 0, r, COLORS.outline);
  const { slot, facet = 0xbfeaff, deep = 0x4f8fc8, tint = 0xb07a45 } = skinById(reward.id) ?? {};
  if (slot === 'crystal') {
    g.fillStyle(facet).fillTriangle(0, -r, 0, r, -0.65 * r, 0);
    g.fillStyle(deep).fillTriangle(0, -r, 0, r, 0.65 * r, 0);
  } else if (slot === 'trunks') {
    // The shadow goes first and 0.3 of `r` lower, so that only its lower rim shows under the
    // trunk.
    g.fillStyle(0x000000, 0.25).fillEllipse(0, 0.3 * r, 2 * r, 1.1 * r);
    g.fillStyle(tint).fillEllipse(0, 0, 2 * r, 1.1 * r);
  } else if (slot === 'houses') {
    // Wall, roof, door, in this order, as each may cover the one before. Wall and door both end at
    // 0.9 of `r`, so the door stands on the ground.
    g.fillStyle(COLORS.creamDark).fillRect(-0.7 * r, -0.1 * r, 1.4 * r, r);
    g.fillStyle(tint).fillTriangle(-r, -0.1 * r, r, -0.1 * r, 0, -r);
    g.fillStyle(COLORS.outline).fillRect(-0.18 * r, 0.35 * r, 0.36 * r, 0.55 * r);
  }
}
