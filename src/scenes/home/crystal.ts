// The middle of the square: the dais, the crystal among its splinters, and the lights that drift around them.
import Phaser from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { addSmoothImage, bakePicture } from '../../render/pictures.ts';
import {
  CRYSTAL_GEM,
  CRYSTAL_ORBIT,
  crystalGemKey,
  crystalShardKey,
  gemOrbitPoint,
} from '../../ui/drawing/crystal-art.ts';
import { homeArtKey } from '../../ui/drawing/home-art.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { crystalArtName, wornSkin } from '../../ui/player/cosmetics.ts';
import { COLORS } from '../../ui/theme.ts';
import { daisCrystalSpot } from '../shared/village-backdrop.ts';
import { makeSign } from './signs.ts';
import { crystalLabelSpot, daisSpot, fireflyArea, squareDepth } from './spots.ts';
import { answerPointer, answerPresses, swinging, type Stage } from './stage.ts';

/**
 * The painted gem is scaled to this height, the splinters' orbit is measured by it, and the drawn
 * crystal takes its proportions from it.
 */
const { height } = daisCrystalSpot;

/** A piece of the square's art as the worn houses have it. */
export function dressedArtKey(scene: Phaser.Scene, name: 'dais' | 'dais_glow'): string | undefined {
  // Tries the picture made for the worn houses, then the common one. With neither, the answer is
  // `undefined`, and callers have to do without.
  const houses = wornSkin(scene, 'houses')?.art;
  return (houses && homeArtKey(scene, `${name}_${houses}`)) ?? homeArtKey(scene, name);
}

export function addDais({ scene, put }: Stage): void {
  // A missing picture leaves `undefined` in its place, so the glow is still the second of the pair
  // when the dais has none.
  const [, glow] = (['dais', 'dais_glow'] as const).map((name) => {
    const key = dressedArtKey(scene, name);
    if (!key) return undefined;
    const image = addSmoothImage(scene, key, daisSpot.x, daisSpot.y).setOrigin(
      daisSpot.anchor.x,
      daisSpot.anchor.y,
    );
    // Fitted by width; the height follows the picture's own proportions.
    return put(image.setScale(daisSpot.w / image.width), squareDepth.dais);
  });
  if (!glow) return;
  // Added to the light beneath it, and swelling from 0.25 towards 0.85, so the dais seems to
  // breathe.
  glow.setBlendMode(Phaser.BlendModes.ADD).setAlpha(0.25);
  scene.tweens.add({ targets: glow, alpha: 0.85, duration: 1800, ...swinging });
}

/** Without `press` it is only there to be seen. */
export function addCrystal(stage: Stage, press: (() => void) | undefined): void {
  const { scene, put, visit } = stage;
  const { x, y } = daisCrystalSpot;
  const crystal = put(scene.add.container(x, y), squareDepth.crystal);
  const turn = dressCrystal(crystal);
  addMotes(stage);

  let hovered = false;
  let swell = 0;
  const frame = (time: number): void => {
    // Goes a fifth of the remaining way on each update: 0.2, 0.36, 0.49 and so on after the
    // pointer arrives, and back in the same manner when it leaves.
    swell += (Number(hovered) - swell) * 0.2;
    // At rest the gem floats between 0 and 6 units over its spot. Fully swollen it floats between
    // 6 and 12, at 1.12 times its size.
    crystal.setY(y - 3 * (1 + Math.sin(time / 900)) - 6 * swell).setScale(1 + 0.12 * swell);
    turn(time / 1000);
  };
  // Puts the gem and its splinters in place before the first update comes.
  frame(0);
  scene.events.on('update', frame);
  // The scene's emitter outlives a visit. Left on it, this listener would go on moving a crystal
  // that is already destroyed.
  visit.onLeave(() => scene.events.off('update', frame));
  if (!press) return;

  const sign = makeSign(scene, {
    label: translate('TALENTS'),
    sub: translate('the crystal remembers your Watch'),
    board: 'sign_long',
    badge: 'icon_talents',
  });
  const hover = (on: boolean): void => {
    hovered = on;
    sign.light(on);
  };
  // The zone stands still while the gem bobs, so the edge of the gem cannot slip from under the
  // pointer. Zone and sign share their handlers: either one lights the sign and swells the
  // crystal.
  put(answerPointer(scene.add.zone(x, y - 50, 150, 220), { press, hover }), squareDepth.prop);
  put(answerPresses(sign.view, { press, hover }), squareDepth.sign);
  stage.onLayout((visible) => {
    const spot = crystalLabelSpot(visible);
    sign.view.setPosition(spot.x, spot.y - (sign.painted ? 20 : 36));
  });
}

/** Fills the container, whose origin is the gem's foot. Answers what moves the splinters to a moment in seconds. */
function dressCrystal(crystal: Phaser.GameObjects.Container): (t: number) => void {
  // The worn look counts only if its gem is loaded. Otherwise the usual gem is tried, and then the
  // drawn one, whose turning function does nothing, so that `addCrystal` can call it without
  // asking.
  const { scene } = crystal;
  const worn = crystalArtName(scene);
  const set = hasTexture(scene, crystalGemKey(worn)) ? worn : undefined;
  if (!hasTexture(scene, crystalGemKey(set))) {
    crystal.add(drawPlainCrystal(scene.add.graphics()));
    return () => {};
  }
  const gem = addSmoothImage(scene, crystalGemKey(set)).setOrigin(0.5, 1);
  const scale = height / gem.height;
  const shards = CRYSTAL_ORBIT.map((orbit, n) => ({
    orbit,
    image: addSmoothImage(scene, crystalShardKey(n, set)),
  }));
  crystal.add([gem.setScale(scale), ...shards.map(({ image }) => image)]);
  return (t) => {
    for (const { orbit, image } of shards) {
      // The centre is 0, 0 because the splinters are children of the container and move with it.
      const point = gemOrbitPoint(orbit, t, 0, 0, height);
      // Each splinter bobs and rocks by its own phase. The two rates differ, 2.3 and 1.7, so the
      // two motions do not keep step.
      image.setPosition(point.x, point.y + 2 * Math.sin(2.3 * t + orbit.phase));
      image
        .setScale(scale * CRYSTAL_GEM.shard * point.scale)
        .setRotation(0.25 * Math.sin(1.7 * t + orbit.phase));
      image.setAlpha(point.front ? 1 : 0.8);
      // A container draws its children in the order of its list, so a splinter has to change its
      // place there to pass before or behind the gem.
      if (point.front) crystal.moveAbove(image, gem);
      else crystal.moveBelow(image, gem);
    }
  };
}

function drawPlainCrystal(g: Phaser.GameObjects.Graphics): Phaser.GameObjects.Graphics {
  // The widest point, 42 hundredths of the way up. At a height of 100 the halves meet along the
  // line from 0 to -100, and their corners lie at -21 and 21, at y -42.
  const waist = -0.42 * height;
  g.lineStyle(2, COLORS.outline);
  for (const [side, color] of [
    [-1, 0xbfeaff],
    [1, 0x6fb8e8],
  ] as const) {
    const half = [0, -height, side * 0.21 * height, waist, 0, 0] as const;
    g.fillStyle(color)
      .fillTriangle(...half)
      .strokeTriangle(...half);
  }
  return g.fillStyle(0xffffff, 0.55).fillTriangle(-3, -0.88 * height, -0.13 * height, waist, -3, waist);
}

// Lights

const glowPicture = (scene: Phaser.Scene, key: string, core: number, halo: number): string =>
  bakePicture(scene, key, [32, 32], (g) => {
    // The discs lie over one another: the outer ring has an opacity of 0.14 and the middle, under
    // all four, about 0.45. The opaque core comes last, or they would dim it.
    for (const r of [16, 13, 10, 8]) g.fillStyle(halo, 0.14).fillCircle(16, 16, r);
    g.fillStyle(core).fillCircle(16, 16, 5.5);
  });

/** Comes from nothing, and goes again. */
const fadingTo = (most: number) => ({
  onEmit: () => 0,
  // `life` runs from 0 to 1, so the light is strongest halfway. With a `most` of 0.95 it has about
  // 0.67 after a quarter of its life.
  onUpdate: (_particle: unknown, _key: string, life: number) => Math.sin(Math.PI * life) * most,
});

const within = (source: Phaser.Geom.Ellipse | Phaser.Geom.Rectangle) =>
  new Phaser.GameObjects.Particles.Zones.RandomZone(
    source as Phaser.Types.GameObjects.Particles.RandomZoneSource,
  );

function addMotes({ scene, put }: Stage): void {
  const { x, y } = daisCrystalSpot;
  // One mote every 90 ms, living 2 seconds on average, makes about 22 at a time. `advance` runs
  // the emitter 2 seconds ahead, so the air is not empty when the square opens.
  const motes = scene.add.particles(x, y - 30, glowPicture(scene, 'square_mote', 0xffffff, 0xbfe6ff), {
    lifespan: { min: 1400, max: 2600 },
    speedY: { min: -46, max: -18 },
    speedX: { min: -10, max: 10 },
    scale: { start: 0.4, end: 0.1, ease: 'Sine.easeIn' },
    alpha: fadingTo(0.95),
    tint: [0xbfe6ff, 0x8fd8f5, 0xffffff],
    frequency: 90,
    blendMode: Phaser.BlendModes.ADD,
    emitZone: within(new Phaser.Geom.Ellipse(0, 0, 120, 150)),
    advance: 2000,
  });
  put(motes, squareDepth.motes);
}

export function addSquareFireflies({ scene, put }: Stage): void {
  const { x, y, w, h } = fireflyArea;
  // The zone's points count from the emitter, which therefore stands at the area's upper left
  // corner. About 17 flies are out at a time.
  const flies = scene.add.particles(x, y, glowPicture(scene, 'firefly', 0xfff6b8, 0xffe98a), {
    lifespan: { min: 3000, max: 6000 },
    speedX: { min: -12, max: 12 },
    speedY: { min: -10, max: 6 },
    scale: { start: 0.2, end: 0.42, ease: 'Sine.easeInOut' },
    alpha: fadingTo(0.9),
    frequency: 260,
    blendMode: Phaser.BlendModes.ADD,
    emitZone: within(new Phaser.Geom.Rectangle(0, 0, w, h)),
    advance: 4000,
  });
  put(flies, squareDepth.fireflies);
}
