// The first page: slimes walk the roads for ever, and three of the Watch shoot most of them.
import Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { watchSource } from '../../../ombrel/creatures/figures.ts';
import { watchMemberCard } from '../../../net/team/team-cards.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { addSmoothImage } from '../../../render/pictures.ts';
import { partClass, type CreatureClass } from '../../../td/content/creature.ts';
import { WATCH_ROSTER } from '../../../td/content/watch.ts';
import { crystalGemKey } from '../../../ui/drawing/crystal-art.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import { drawPartHex } from '../../../ui/drawing/part-hex.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import { crystalArtName } from '../../../ui/player/cosmetics.ts';
import { fitText, textStyle } from '../../../ui/text.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import { lateMonster, lateOmbrel } from '../../../ui/widgets/late-figure.ts';
import { clipNames, playClip } from '../../../ombrel/clips.ts';
import { pagerPicture } from '../../shared/intro-pager.ts';
import type { Diorama } from './diorama.ts';
import { roadsInPicture, type Point } from './miniature.ts';
import { addShots } from './shots.ts';

const { Between, FloatBetween } = Phaser.Math;
/**
 * Counts the views in the crowd, so slimes still loading and slimes fading out take up a place as
 * well.
 */
const mostSlimes = 6;

interface Shooter extends Point {
  cls: CreatureClass;
  figure: Armature;
}

interface Slime {
  view: Phaser.GameObjects.Container;
  figure: Armature;
  road: Phaser.Curves.Path;
  /** Shares of the road: how far it has come, how far it comes in a millisecond, and where it is shot at. */
  walked: number;
  speed: number;
  doomedAt: number;
}

export function playWaves(diorama: Diorama): void {
  const { scene, m } = diorama;
  const hitCrystal = addCrystal(diorama);
  const shooters = addWatch(diorama);
  const crowd = diorama.add(scene.add.container());
  const shoot = addShots(diorama);
  addCounter(diorama);
  const roads = roadsOf(diorama);
  const slimes = new Set<Slime>();

  // The view joins the crowd unseen before its figure has loaded, which holds its place against
  // the limit. The slime enters `slimes`, and so begins to walk, once the figure is there.
  const comeIn = async (): Promise<void> => {
    if (crowd.length >= mostSlimes) return;
    const road = roads[Between(0, roads.length - 1)]!;
    const { x, y } = road.getStartPoint();
    const { view, arrived } = lateMonster(scene, 'slime', { x, y, scale: diorama.miniature.slimeScale * m });
    crowd.add(view.setAlpha(0));
    const figure = await arrived;
    // Destroying the view also frees its place in the crowd.
    if (!figure) return view.destroy();
    playClip(figure, clipNames.walk, true);
    diorama.tween({ targets: view, alpha: 1, duration: 300 });
    // 0.09 to 0.12 pixels of the painting a millisecond, turned into a share of this road. With
    // 0.1 on a road of 1000 such pixels that is 0.0001, so ten seconds from end to end, whatever
    // `m` is.
    const speed = (FloatBetween(0.09, 0.12) * m) / road.getLength();
    // `walked` stops at 1, so a `doomedAt` of 2 is never reached: about one slime in four gets to
    // the crystal. The others are shot at between 0.3 and 0.85 of the way.
    slimes.add({
      view,
      figure,
      road,
      walked: 0,
      speed,
      doomedAt: Math.random() < 0.75 ? FloatBetween(0.3, 0.85) : 2,
    });
  };
  const leave = (slime: Slime, delay: number, duration: number): void => {
    // Both the crystal and a shot can end a slime. `delete` answers true just the first time, so
    // it fades and is destroyed once. Out of the set it also stops walking.
    if (!slimes.delete(slime)) return;
    diorama.tween({ targets: slime.view, alpha: 0, delay, duration, onComplete: () => slime.view.destroy() });
  };
  const fall = (slime: Slime): void => {
    playClip(slime.figure, clipNames.die, false);
    leave(slime, 350, 400);
  };
  const aimAt = (slime: Slime): void => {
    // Must come first: the slime walks on while the shot flies, and without this it would be shot
    // at again on the next frame.
    slime.doomedAt = 2;
    const away = (one: Point): number => Phaser.Math.Distance.BetweenPoints(one, slime.view);
    const [nearest] = shooters.toSorted((a, b) => away(a) - away(b));
    // As long as no figure of the Watch has loaded there is nobody to shoot, so the slime falls by
    // itself.
    if (!nearest) return fall(slime);
    face(nearest.figure, slime.view.x - nearest.x);
    playClip(nearest.figure, clipNames.cast, false, clipNames.idle);
    // The view itself is the target, not a copy of its place, so the shot follows the walking
    // slime.
    shoot(nearest.cls, nearest, slime.view, () => fall(slime));
  };

  void comeIn();
  // The first slime doesn't wait for the first beat; after it one tries to come in each second, up
  // to the limit.
  diorama.every(1000, () => void comeIn());
  diorama.eachFrame((_time, delta) => {
    // `aimAt` and `leave` may take a slime out during this loop, which a Set allows.
    for (const slime of slimes) {
      slime.walked = Math.min(1, slime.walked + slime.speed * delta);
      const point = slime.road.getPoint(slime.walked) ?? slime.road.getEndPoint();
      // Compares the new point with the old position, so it must stand before `copyPosition`;
      // after it the difference would be 0 and the slime would not turn.
      face(slime.figure, point.x - slime.view.x);
      slime.view.copyPosition(point);
      if (slime.walked >= slime.doomedAt) aimAt(slime);
      if (slime.walked < 1) continue;
      hitCrystal();
      leave(slime, 0, 200);
    }
    // Whoever is lower in the picture is nearer and must be drawn later, over the others.
    crowd.sort('y');
  });
}

/** Figures are drawn looking to the left. */
function face(figure: Armature, towards: number): void {
  // Walking right gives a negative `scaleX`, which mirrors the figure. The size is taken from
  // `scaleY`, which is not touched here, and with no sideways movement the old direction stays.
  if (towards !== 0) figure.scaleX = -Math.sign(towards) * figure.scaleY;
}

function roadsOf(diorama: Diorama): Phaser.Curves.Path[] {
  // The picture's height is divided by `m`, since the roads are measured in pixels of the
  // painting. `at` then brings the points that are left into the picture.
  return roadsInPicture(diorama.miniature, pagerPicture.h / diorama.m).map((road) => {
    const [start, ...rest] = road.map((point) => diorama.at(point));
    const path = new Phaser.Curves.Path(start?.x, start?.y);
    for (const { x, y } of rest) path.lineTo(x, y);
    return path;
  });
}

/** Stands a picture on a point of the painting, `w` of its pixels wide. */
function addProp(diorama: Diorama, key: string, foot: Point, w: number): void {
  if (!hasTexture(diorama.scene, key)) return;
  // The origin is the middle of the lower edge, so `foot` is where the prop touches the ground.
  const image = addSmoothImage(diorama.scene, key).setOrigin(0.5, 1).copyPosition(diorama.at(foot));
  diorama.add(image.setScale((w * diorama.m) / image.width));
}

/** Answers how to make it flinch. */
function addCrystal(diorama: Diorama): () => void {
  const { scene, m } = diorama;
  const { crystal, dais } = diorama.miniature;
  if (dais) addProp(diorama, 'grove_dais', dais, dais.w);
  // The player's own crystal comes first, then the plain one; if neither is loaded, the icon takes
  // their place.
  const key = [crystalGemKey(crystalArtName(scene)), crystalGemKey()].find((one) => hasTexture(scene, one));
  const gem = addSmoothImage(scene, key ?? iconKey('crystal'))
    .setOrigin(0.5, 1)
    .copyPosition(diorama.at(crystal));
  diorama.bob(diorama.add(gem.setScale((crystal.h * m) / gem.height)), 4, 1300);
  // Kept once, at rest. Each flinch starts from this x and not from the present one, so blows in
  // quick succession don't push the gem aside.
  const { x } = gem;
  return () => {
    gem.setTint(0xff8a8a);
    diorama.tween({
      targets: gem,
      x: { from: x, to: x + 4 },
      duration: 50,
      yoyo: true,
      repeat: 3,
      onComplete: () => gem.clearTint(),
    });
  };
}

/** The list fills as their figures come. */
function addWatch(diorama: Diorama): Shooter[] {
  const { scene, m } = diorama;
  const { stands, dais, creatureScale, facing } = diorama.miniature;
  const shooters: Shooter[] = [];
  const tile = { fill: COLORS.cream, fillAlpha: 0.22, line: COLORS.gold, lineAlpha: 0.8, width: 1.5 };
  stands.forEach((stand, n) => {
    // There must be at least as many members in the roster as stands; the n-th member takes the
    // n-th stand.
    const member = WATCH_ROSTER[n]!;
    const { x, y } = diorama.at(stand);
    if (dais) addProp(diorama, 'stand_stump', { x: stand.x, y: stand.y + 103 }, 216);
    else drawPartHex(diorama.add(scene.add.graphics()), x, y, 117 * m, 49 * m, tile);
    const { view, arrived } = lateOmbrel(scene, watchSource(member), {
      x,
      y,
      scale: creatureScale * m,
      facing,
    });
    diorama.add(view);
    const cls = partClass(watchMemberCard(member), 'mouth');
    // The list has been returned, still empty, before this runs. The page keeps the same array, so
    // a late figure can shoot as soon as it is pushed.
    void arrived.then((figure) => figure && shooters.push({ x, y, cls, figure }));
  });
  return shooters;
}

function addCounter(diorama: Diorama): void {
  const { scene } = diorama;
  const { x, y } = diorama.across(diorama.miniature.counter, pagerPicture.h - 32);
  const pill = [x - 68, y - 20, 136, 40, 20] as const;
  const g = diorama
    .add(scene.add.graphics())
    .fillStyle(0x14100c, 0.85)
    .fillRoundedRect(...pill);
  g.lineStyle(2.5, COLORS.gold).strokeRoundedRect(...pill);
  const words = diorama.add(scene.add.text(x, y, '', textStyle(20, '#ffffff', '700')).setOrigin(0.5));
  let wave = 0;
  const count = (): void => {
    // Runs from 1 to 10 and back to 1 (10 % 10 + 1), with the tenth shown as ∞.
    wave = (wave % 10) + 1;
    const endless = wave === 10;
    words
      .setText(translate('WAVE {n}', { n: endless ? '∞' : wave }))
      .setColor(endless ? THEME.accentText : '#ffffff');
    diorama.tween({ targets: fitText(words, 120, 14), scale: { from: 1.35, to: 1 }, duration: 260 });
  };
  count();
  diorama.every(900, count);
}
