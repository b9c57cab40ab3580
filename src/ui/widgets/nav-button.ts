// The plank that leads back: to the village, to the story.
import type { GameObjects, Geom, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../audio.ts';
import { drawIcon } from '../drawing/icons.ts';
import { addIcon, hasTexture } from '../drawing/pictures.ts';
import { rimmedStyle } from '../text.ts';
import { CLICKABLE, COLORS, NAV_PLANK } from '../theme.ts';
import { watchPress, type Look } from './press.ts';
import { keyStop } from '../screen/key-stops.ts';

type Graphics = GameObjects.Graphics;

const plankHeight = 48;
/** The round badge, measured from the end of the plank at which it sits. */
const badgeDisc = { at: 28, r: 22 } as const;
/**
 * Clears the badge, which ends 28 + 22 = 50 from the same end of the plank.
 */
const labelAt = 64;
const travel = 3;

/**
 * The place x, y is one end of the plank, not its middle: a 'left' button grows to the right from
 * there, a 'right' one to the left. Pointer and keys both end in `go`, so they sound and act
 * alike.
 */
export function navButton(
  scene: Scene,
  x: number,
  y: number,
  label: string,
  icon: 'book' | 'town',
  side: 'left' | 'right',
  action: () => void,
): GameObjects.Container {
  const way = side === 'left' ? 1 : -1;
  const text = scene.add
    .text(way * labelAt, 0, label, { ...rimmedStyle(17, '#fff4dc'), stroke: '#2b2119' })
    .setOrigin(side === 'left' ? 0 : 1, 0.5);
  // A label 100 wide gives 182: the text runs from 64 to 164 and leaves 18 of wood behind it.
  const w = 60 + text.width + 22;
  const middle = (way * w) / 2;

  const g = scene.add.graphics();
  const plank = addPlank(scene, middle, w);
  const badge = scene.add.graphics();
  const picture = icon === 'book' ? addIcon(scene, 'book', way * badgeDisc.at, 0, 38) : undefined;
  const content = scene.add.container(0, 0, picture ? [badge, picture, text] : [badge, text]);
  // Painted only once, as it moves with `content`. The icon is drawn by hand only where no picture
  // stands in for it.
  drawBadge(badge, way * badgeDisc.at, picture ? undefined : icon);

  const draw = (look: Look): void => {
    const sunk = look === 'down' ? travel : 0;
    g.clear();
    if (plank) {
      if (!sunk)
        g.fillStyle(0x000000, 0.35).fillRoundedRect(middle - w / 2, -plankHeight / 2 + 5, w, plankHeight, 16);
      // Set from the stored rest position, not from the current one, so that repeated presses
      // don't add up.
      plank.setY(plank.getData('rest') + sunk).setTint(look === 'hover' ? 0xffffff : 0xe6dccf);
    } else drawPlainPlank(g, middle - w / 2, -plankHeight / 2, w, look, sunk);
    content.y = sunk;
  };

  const button = scene.add.container(x, y, plank ? [g, plank, content] : [g, content]).setSize(w, 53);
  // The plank reaches to one side of the button's place; hit areas are measured from the upper left corner.
  const left = middle - w / 2;
  // Phaser adds half the container's size to the local point before it asks. With w = 182 on the
  // left side, the plank's 0 to 182 is therefore tested as 91 to 273, and its top of -24 as -24 +
  // 26.5 = 2.5. The height of 53 takes in the shadow's 5 below the wood.
  button.setInteractive({
    ...CLICKABLE,
    hitArea: { x: left + w / 2, y: 2.5, width: w, height: 53 },
    hitAreaCallback: ({ x: from, y: top, width, height }: Geom.Rectangle, px: number, py: number) =>
      px >= from && px <= from + width && py >= top && py <= top + height,
  });
  draw('idle');
  const go = (): void => {
    sfx.tick();
    action();
  };
  const press = watchPress(scene, button, {
    down: () => draw('down'),
    up: ({ over, counts }) => {
      if (!over) return;
      draw('hover');
      // Comes after the drawing, since the action may take the button away.
      if (counts) go();
    },
  });
  button.on('pointerover', () => draw('hover'));
  button.on('pointerout', () => {
    // A finger that slides off gives up its press, even if it comes back before it lets go.
    press.cancel();
    draw('idle');
  });
  return keyStop(button, { press: go, box: { x: left, y: -plankHeight / 2, w, h: plankHeight } });
}

/** The way back to the village, which every menu has in its corner. */
export function villageButton(
  scene: Scene,
  action: () => void,
  label = translate('Village'),
): GameObjects.Container {
  return navButton(scene, 38, 42, label, 'town', 'left', action);
}

/** Its ends keep their shape, and the wood's middle lies on the button's centre line. */
export function addPlank(scene: Scene, middle: number, w: number): GameObjects.NineSlice | undefined {
  const { key, left, right, top, bottom } = NAV_PLANK;
  if (!hasTexture(scene, key)) return undefined;
  const scale = plankHeight / (bottom - top);
  const { height } = scene.textures.getFrame(key);
  // In pixels of the picture, as the scale is applied afterwards. The minimum keeps the two ends
  // from overlapping under a short label.
  const length = Math.max((w + 8) / scale, left + right + 2);
  // The wood need not lie in the middle of its picture: with a height of 120 and wood from 10 to
  // 90, the scale is 0.6 and the plank moves down by (60 - 50) * 0.6 = 6.
  const y = (height / 2 - (top + bottom) / 2) * scale;
  return scene.add
    .nineslice(middle, y, key, undefined, length, 0, left, right)
    .setScale(scale)
    .setData('rest', y);
}

function drawPlainPlank(g: Graphics, left: number, top: number, w: number, look: Look, sunk: number): void {
  const hover = look === 'hover';
  if (!sunk) g.fillStyle(0x000000, 0.45).fillRoundedRect(left, top + 5, w, plankHeight, 24);
  g.fillStyle(hover ? 0x3a2d21 : 0x2b2119, 0.95).fillRoundedRect(left, top + sunk, w, plankHeight, 24);
  g.lineStyle(3, COLORS.gold, hover ? 1 : 0.85).strokeRoundedRect(left, top + sunk, w, plankHeight, 24);
}

function drawBadge(g: Graphics, x: number, icon: 'book' | 'town' | undefined): void {
  g.fillStyle(COLORS.outline, 1).fillCircle(x, 0, badgeDisc.r);
  // Smaller by 3 and raised by 1, which leaves a rim of 2 above and 4 below.
  g.fillStyle(COLORS.gold, 1).fillCircle(x, -1, badgeDisc.r - 3);
  if (icon === 'town') drawIcon(g, 'town', x, -1, 11, COLORS.outline);
  if (icon === 'book') drawBook(g, x);
}

function drawBook(g: Graphics, x: number): void {
  g.fillStyle(COLORS.outline, 1)
    .fillRoundedRect(x - 11.5, -9, 11, 16, 2)
    .fillRoundedRect(x + 0.5, -9, 11, 16, 2);
  g.fillStyle(COLORS.cream, 1)
    .fillRect(x - 10, -7, 8, 12)
    .fillRect(x + 2, -7, 8, 12);
  g.fillStyle(COLORS.outline, 0.5);
  for (const left of [x - 8.5, x + 3.5]) for (const top of [-4, -1]) g.fillRect(left, top, 5, 1);
}
