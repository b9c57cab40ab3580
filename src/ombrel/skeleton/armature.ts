// The game object that shows a skeleton figure: it poses itself on every update of its scene and draws into the
// renderer's shared batch of pictures.
import Phaser from 'phaser';
import { keepNumbers, newCanvasPlace, placeOnCanvas } from '../../render/canvas-place.ts';
import { openQuadBatch, quadOptions } from '../../render/quad-batch.ts';
import { AnimationState, type AnimationTrack } from './animation.ts';
import { ensureScratch, FigureParts, partVertices, writeFigure, type ResolveImage } from './geometry.ts';
import type { SkeletonEntry } from './registry.ts';
import type { Animation, SkeletonData } from './skeleton-data.ts';
import { Skeleton } from './skeleton.ts';

/** Every figure not yet destroyed. */
export const liveArmatures = new Set<Armature>();

export interface Bounds {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  w: number;
  h: number;
}

type Components = Phaser.GameObjects.Components.AlphaSingle &
  Phaser.GameObjects.Components.BlendMode &
  Phaser.GameObjects.Components.ComputedSize &
  Phaser.GameObjects.Components.Depth &
  Phaser.GameObjects.Components.ScrollFactor &
  Phaser.GameObjects.Components.Transform &
  Phaser.GameObjects.Components.Visible;

/** Phaser mixes its components into prototypes, which its types do not tell. */
function withComponents(): new (
  scene: Phaser.Scene,
  type: string,
) => Phaser.GameObjects.GameObject & Components {
  class Figure extends Phaser.GameObjects.GameObject {}
  const mixins = Phaser.GameObjects.Components as unknown as Record<string, object>;
  const { Class } = Phaser as unknown as { Class: { mixin(target: object, components: object[]): void } };
  const names = ['AlphaSingle', 'BlendMode', 'ComputedSize', 'Depth', 'ScrollFactor', 'Transform', 'Visible'];
  Class.mixin(
    Figure,
    names.map((name) => mixins[name]!),
  );
  return Figure as unknown as new (
    scene: Phaser.Scene,
    type: string,
  ) => Phaser.GameObjects.GameObject & Components;
}

/** Of the figure that is being drawn. */
const place = newCanvasPlace();

export class Armature extends withComponents() {
  declare readonly numbers: Float64Array;
  readonly skeleton: Skeleton;
  readonly animationState: AnimationState;
  /** Multiplies the time of every update. */
  timeScale = 1;
  /** Multiplies the colours; scenes darken with it. */
  shade = 1;
  /** Strength of a white flash over the figure: 0 none, 1 all white. */
  flash = 0;
  /** Hit areas are given in the figure's own space: (0, 0) is where it stands. */
  readonly displayOriginX = 0;
  readonly displayOriginY = 0;
  private readonly parts: FigureParts;

  constructor(
    readonly sceneRef: Phaser.Scene,
    x: number,
    y: number,
    readonly skeletonData: SkeletonData,
    readonly resolve: SkeletonEntry['resolve'],
    animation?: string,
    loop = true,
  ) {
    super(sceneRef, 'Armature');
    this.skeleton = new Skeleton(skeletonData);
    this.animationState = new AnimationState(skeletonData);
    this.parts = new FigureParts(this.skeleton, resolve as ResolveImage);
    this.setPosition(x, y);
    this.setSize(skeletonData.width || 100, skeletonData.height || 100);
    if (animation) this.setAnimation(0, animation, loop);
    this.updatePose(0);
    sceneRef.events.on(Phaser.Scenes.Events.UPDATE, this.onSceneUpdate, this);
    // A figure outside the display list is not swept by its scene.
    sceneRef.events.once(Phaser.Scenes.Events.SHUTDOWN, this.onSceneShutdown, this);
    liveArmatures.add(this);
  }

  setAnimation(track: number, name: string, loop: boolean): AnimationTrack | null {
    return this.animationState.setAnimation(track, name, loop);
  }

  addAnimation(track: number, name: string, loop: boolean, delay = 0): AnimationTrack | null {
    return this.animationState.addAnimation(track, name, loop, delay);
  }

  findAnimation(name: string): Animation | null {
    return this.animationState.findAnimation(name);
  }

  setMix(from: string, to: string, seconds: number): this {
    this.animationState.setMix(from, to, seconds);
    return this;
  }

  setTimeScale(scale: number): this {
    this.timeScale = scale;
    return this;
  }

  /** Moves the animations on by so many seconds and poses the figure. */
  updatePose(seconds: number): void {
    const { skeleton, animationState } = this;
    if (seconds !== 0) animationState.update(seconds * this.timeScale);
    skeleton.resetToRest();
    animationState.apply(skeleton);
    skeleton.applyOverrides();
    skeleton.solve();
  }

  preUpdate(_time: number, delta: number): void {
    this.updatePose(delta / 1000);
  }

  /** The box around everything drawn, in skeleton space; all zero when nothing is. */
  drawnBounds(): Bounds {
    let [x0, y0, x1, y1] = [Infinity, Infinity, -Infinity, -Infinity];
    for (const slot of this.skeleton.renderOrder) {
      const part = this.parts.of(slot);
      if (!part) continue;
      const points = ensureScratch(part.uvs.length);
      const length = partVertices(part, slot, this.skeleton, points);
      for (let at = 0; at < length; at += 2) {
        x0 = Math.min(x0, points[at]!);
        x1 = Math.max(x1, points[at]!);
        y0 = Math.min(y0, points[at + 1]!);
        y1 = Math.max(y1, points[at + 1]!);
      }
    }
    if (x0 > x1) return { x0: 0, y0: 0, x1: 0, y1: 0, w: 0, h: 0 };
    return { x0, y0, x1, y1, w: x1 - x0, h: y1 - y0 };
  }

  renderWebGL(
    renderer: Phaser.Renderer.WebGL.WebGLRenderer,
    figure: Armature,
    context: Phaser.Renderer.WebGL.DrawingContext,
    parentMatrix?: Phaser.GameObjects.Components.TransformMatrix,
  ): void {
    const { camera } = context;
    if (!camera) return;
    if (figure.input) camera.addToRenderList(figure);
    placeOnCanvas(figure, context, parentMatrix, place);
    // Skeleton space has y growing upwards.
    place.matrix[2] = -place.matrix[2]!;
    place.matrix[3] = -place.matrix[3]!;

    const batch = openQuadBatch(renderer, context);
    writeFigure(figure.skeleton, figure.parts, place, figure, batch, context, quadOptions);
  }

  override destroy(fromScene?: boolean): void {
    if (!liveArmatures.delete(this)) return;
    this.sceneRef.events.off(Phaser.Scenes.Events.UPDATE, this.onSceneUpdate, this);
    this.sceneRef.events.off(Phaser.Scenes.Events.SHUTDOWN, this.onSceneShutdown, this);
    super.destroy(fromScene);
  }

  private onSceneUpdate(_time: number, delta: number): void {
    if (this.active) this.updatePose(delta / 1000);
  }

  private onSceneShutdown(): void {
    this.destroy(true);
  }
}

keepNumbers(Armature);

/** Answers how many figures the scene had left over. */
export function destroySceneArmatures(scene: Phaser.Scene): number {
  const left = [...liveArmatures].filter((figure) => figure.sceneRef === scene);
  for (const figure of left) figure.destroy();
  return left.length;
}

declare module 'phaser' {
  namespace GameObjects {
    interface GameObjectFactory {
      /** A figure of the registered key, playing an animation (in a loop unless told otherwise). */
      armature(x: number, y: number, key: string, animation?: string, loop?: boolean): Armature;
    }
  }
}

/** Gives every scene `add.armature`. Called once, before the game starts. */
export function registerArmatureFactory(registry: ReadonlyMap<string, SkeletonEntry>): void {
  Phaser.GameObjects.GameObjectFactory.register(
    'armature',
    function (
      this: Phaser.GameObjects.GameObjectFactory,
      x: number,
      y: number,
      key: string,
      animation?: string,
      loop?: boolean,
    ) {
      const entry = registry.get(key);
      if (!entry) throw new Error(`armature: no skeleton registered for key ${key}`);
      const { scene } = this as unknown as { scene: Phaser.Scene };
      const figure = new Armature(scene, x, y, entry.data, entry.resolve, animation, loop);
      this.displayList.add(figure);
      return figure;
    },
  );
}
