// Three chests on a track, which open as one, two and three missions are finished.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { MilestoneStanding, MissionScope } from '../../tables/missions.ts';
import { addIcon } from '../../ui/drawing/pictures.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { fitText, rimmedStyle, textStyle } from '../../ui/text.ts';
import { CLICKABLE, COLORS, PANEL } from '../../ui/theme.ts';
import { drawCard, drawGroove } from '../../ui/widgets/cards.ts';
import { onClick } from '../../ui/widgets/press.ts';
import type { Claims } from './claims.ts';
import { pathCard, tones, track } from './layout.ts';
import type { MissionBoard } from './mission-board.ts';
import { amountChips, chipRow, itemChips } from './reward-chips.ts';

type Container = GameObjects.Container;

/**
 * Taken by the milestone's place in the list; a fourth milestone would get the plain chest again.
 */
export const MILESTONE_CHESTS = ['chest', 'chest-2', 'chest-3'] as const;
export const scopeIcons: Readonly<Record<MissionScope, string>> = { daily: 'quest', weekly: 'scroll-gold' };

/**
 * Spread into tweens that swing back and forth until their target is destroyed.
 */
const forEver = { yoyo: true, repeat: -1, ease: 'Sine.easeInOut' } as const;

/**
 * The container stays at 0, 0, so its children stand in the same units as the layout, and a
 * chest's place can be handed to a claim as it is.
 */
export function makeMilestonePath(scene: Scene, board: MissionBoard, claims: Claims): Container {
  const { scope, missions, milestones, finished, trackShare } = board;
  const g = scene.add.graphics();
  const path = scene.add.container(0, 0, [g]);
  drawCard(g, pathCard);
  const length = track.to - track.from;
  // The groove runs from the first chest to the last, which is what `trackShare` measures. With
  // two of three missions finished it is 0.5, and the green ends at 690, under the second chest.
  drawGroove(g, { x: track.from, y: track.y - track.h / 2, w: length, h: track.h }, trackShare, COLORS.green);

  const icon = addIcon(scene, scopeIcons[scope], 148, track.y - 4, 70);
  if (icon) path.add(icon);
  const count = translate('{n} of {total} finished', { n: finished, total: missions.length });
  path.add(
    fitText(
      scene.add.text(148, track.y + 54, count, textStyle(17, PANEL.gold, '700')).setOrigin(0.5),
      150,
      10,
    ),
  );

  milestones.forEach((milestone, n) => {
    // Even spacing over 792 units puts three chests at 294, 690 and 1086. There must be at least
    // two milestones: with one, 0 / 0 would give no position.
    const x = track.from + (n * length) / (milestones.length - 1);
    const { reward, state } = milestone;
    const chips = chipRow(scene, [...amountChips(scene, reward), ...itemChips(scene, reward, 30)]);
    // The chips are centred under their chest unless that would bring them closer than 16 to the
    // card's right edge. At the last chest this moves rows wider than 228 to the left.
    const rightmost = pathCard.x + pathCard.w - 16 - chips.width;
    chips
      .setPosition(Math.min(rightmost, x - chips.width / 2), track.y + 56)
      .setAlpha(state === 'claimed' ? 0.55 : 1);
    path.add([makeNode(scene, milestone, MILESTONE_CHESTS[n] ?? 'chest', x, claims), chips]);
  });
  return path;
}

/**
 * The state decides what is built: a ready chest shines, rocks and can be pressed, while the other
 * two lie pale on a disc and take no press.
 */
function makeNode(
  scene: Scene,
  { id, at, state }: MilestoneStanding,
  picture: string,
  x: number,
  claims: Claims,
): Container {
  const node = scene.add.container(x, track.y).setName(id);
  const color = { ahead: tones.groove, ready: COLORS.green, claimed: tones.spent }[state];
  // Without its picture the chest is a circle in the state's colour, so the milestone can still be
  // seen and pressed.
  const chest =
    addIcon(scene, picture, 0, -2, state === 'ready' ? 70 : 56) ?? scene.add.circle(0, 0, 26, color);
  const fresh = claims.justClaimed === id;

  if (state === 'ready') {
    const hint = scene.add
      .text(0, -48, translate('TAP TO OPEN'), { ...rimmedStyle(14, tones.green), stroke: '#fffcf3' })
      .setOrigin(0.5);
    // Later children are drawn on top: the rays behind, then the chest, then the words.
    node.add([...sunburst(scene), chest, hint]);
    // Set to -6 first, so that the swing to 6 and back is even on both sides.
    scene.tweens.add({ targets: chest.setAngle(-6), angle: 6, duration: 260, repeatDelay: 900, ...forEver });
    const press = (): void => claims.claim(id, { x, y: track.y }, true);
    // A container has no size of its own, so it gets one before it is made interactive. The same
    // `press` serves `keyStop` and the click.
    onClick(scene, keyStop(node.setSize(84, 84).setInteractive(CLICKABLE), { press }), press);
  } else {
    const disc = scene.add
      .circle(0, 0, 37, state === 'claimed' ? 0xdcebcf : PANEL.well)
      .setStrokeStyle(3, color);
    node.add([disc, chest.setAlpha(0.55)]);
    // The circle that replaces a missing picture has no `setTint`, hence the question.
    if (state === 'ahead' && 'setTint' in chest) chest.setTint(0xb9b4ac);
    if (fresh) {
      // Read before the chest is enlarged, since a fitted picture need not have scale 1; the tween
      // has to end at this value.
      const { scale } = chest;
      scene.tweens.add({ targets: chest.setScale(1.5 * scale), scale, duration: 420, ease: 'Back.easeOut' });
    }
  }

  // The small number is how many finished missions the milestone asks for, on green once they are
  // reached.
  node.add([
    scene.add
      .circle(-31, 24, 11, state === 'ahead' ? COLORS.slate : COLORS.green)
      .setStrokeStyle(2.5, COLORS.outline),
    scene.add.text(-31, 24, String(at), rimmedStyle(14, '#ffffff', 3)).setOrigin(0.5),
  ]);
  const tick = state === 'claimed' ? addIcon(scene, 'check', 28, -24, 32) : undefined;
  if (tick) node.add(tick);
  // Hidden at once and shown after 200 ms, while the chest is still settling.
  if (tick && fresh) scene.tweens.add({ targets: tick.setAlpha(0), alpha: 1, delay: 200, duration: 300 });
  return node;
}

function sunburst(scene: Scene): GameObjects.GameObject[] {
  const rays = scene.add.graphics();
  // A point on the circle of radius 52 round the node's middle.
  const edge = (angle: number) => [52 * Math.cos(angle), 52 * Math.sin(angle)] as const;
  // Twelve rays, 30 degrees apart. Each is 0.32 radians wide, about 18 degrees, which leaves gaps
  // of about 12.
  for (let n = 0; n < 12; n++) {
    const angle = (n * Math.PI) / 6;
    rays
      .fillStyle(0xffb62e, n % 2 ? 0.55 : 0.35)
      .fillTriangle(0, 0, ...edge(angle - 0.16), ...edge(angle + 0.16));
  }
  const glow = scene.add.circle(0, 0, 39, 0xffe49a);
  // A full turn ends where it began, so the repeat shows no jump. The rays are drawn from 0, 0 and
  // therefore turn about the chest.
  scene.tweens.add({ targets: rays, angle: 360, duration: 9000, repeat: -1 });
  scene.tweens.add({ targets: glow, scale: 1.15, alpha: 0.6, duration: 700, ...forEver });
  return [glow, rays];
}
