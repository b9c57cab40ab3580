// What the first pages of the game share: the logo, the line under it, and fireflies that rise from the grass.
import Phaser from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { findSpeaker } from '../../ombrel/creatures/speakers.ts';
import { addLogo } from '../../ui/drawing/headings.ts';
import { lateOmbrel } from '../../ui/widgets/late-figure.ts';

type Container = Phaser.GameObjects.Container;

/** Each sentence on a line of its own. */
export const tagline = (): string =>
  translate(
    'Something in the forest is coming to take the crystal. Hold the line until we know what it is.',
  ).replace(/([.!?])\s+/, '$1\n');

/** The logo, breathing. */
export function addLivingLogo(scene: Phaser.Scene, y: number, height: number): Container {
  const logo = addLogo(scene, 640, y, height, 76);
  const duration = 2400;
  scene.tweens.add({ targets: logo, y: y - 3, duration, ease: 'Sine.easeInOut', yoyo: true, repeat: -1 });
  return logo;
}

// Fireflies

const warmColors = [0xfff3a8, 0xd8ffb0, 0xffe08a];
const fireflyCount = 26;
const between = Phaser.Math.Between;
const upTo = Phaser.Math.FloatBetween;

/** Into a container that holds the design frame. */
export function addFireflies(scene: Phaser.Scene, root: Container): void {
  for (let n = 0; n < fireflyCount; n++) {
    const fly = scene.add.circle(0, 0, upTo(1.6, 3.4), warmColors[n % warmColors.length], 1);
    root.add(fly.setBlendMode(Phaser.BlendModes.ADD).setAlpha(0));
    scene.time.delayedCall(between(0, 9000), () => rise(scene, fly));
  }
}

function rise(scene: Phaser.Scene, fly: Phaser.GameObjects.Arc): void {
  fly.setPosition(between(40, 1240), between(600, 740)).setAlpha(0);
  const duration = between(7000, 13_000);
  scene.tweens.add({
    targets: fly,
    x: fly.x + between(-90, 90),
    y: fly.y - between(260, 520),
    duration,
    ease: 'Sine.easeInOut',
    onComplete: () => rise(scene, fly),
  });
  scene.tweens.add({ targets: fly, alpha: upTo(0.55, 0.95), duration: duration / 2, yoyo: true });
}

// Villagers

export interface Spot {
  /** Where the feet are, in units of the container. */
  x: number;
  y: number;
  /** 1 looks to the right. */
  facing: 1 | -1;
}

const villagerScale = 0.15;

/** Somebody of the village, at ease. Comes when their pictures are there, or not at all. */
export async function addVillager(
  scene: Phaser.Scene,
  root: Container,
  id: string,
  spot: Spot,
): Promise<void> {
  const { source } = findSpeaker(id);
  if (!source) return;
  const { view, arrived } = lateOmbrel(scene, source, { ...spot, scale: villagerScale });
  root.addAt(view.setAlpha(0), 0);
  if (!(await arrived)) return;
  view.addAt(scene.add.ellipse(0, 0, 120, 22, 0x0b0b12, 0.3), 0);
  scene.tweens.add({ targets: view, alpha: 1, duration: 400 });
}

/** Those who meet the player, one on each side. */
export function addGatekeepers(scene: Phaser.Scene, root: Container): void {
  void addVillager(scene, root, 'brisket', { x: 300, y: 566, facing: 1 });
  void addVillager(scene, root, 'shaman', { x: 986, y: 566, facing: -1 });
}
