// The window that the tree lies in: one finger or the mouse pans it, two fingers or the wheel zoom it.
import type { GameObjects, Input, Tweens } from 'phaser';
import { topDialog } from '../../ui/screen/dialog-stack.ts';
import { DRAG_MOVED_KEY, dragMoved } from '../../ui/screen/drag-scroll.ts';
import { playsByTouch, type Area } from '../../ui/screen/fit.ts';
import { scrollToKeyStops } from '../../ui/screen/key-stops.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { makeClipWindow, type ClipWindow } from '../../ui/widgets/clip-window.ts';
import { TALENT_DRAG_SLOP, TREE_AREA } from './layout.ts';
import {
  clampedView,
  fittedView,
  nodeSize,
  viewOfNode,
  zoomedView,
  type TalentTree,
  type TreeView,
} from './tree-layout.ts';

type Pointer = Input.Pointer;

/** The page pixels from which on a node can be pressed by a finger, and what a tap makes of a smaller one. */
const fingerSize = { least: 34, wanted: 46 } as const;

export class TreeWindow {
  readonly clip: ClipWindow;
  private tree: Pick<TalentTree, 'w' | 'h' | 'placed'> = { w: 0, h: 0, placed: [] };
  private view: TreeView = { x: 0, y: 0, zoom: 1 };
  private labels: readonly GameObjects.Container[] = [];
  /** The whole tree is shown, as it was fitted. */
  isWhole = true;
  private drag: { pointer: Pointer; x: number; y: number; from: TreeView } | undefined;
  private approach: Tweens.Tween | undefined;
  private pinch: { span: number; zoom: number } | undefined;

  /** `turned` hears when `isWhole` has changed. */
  constructor(
    private readonly screen: MenuScreen,
    private readonly turned: () => void,
  ) {
    const { scene, root } = screen;
    this.clip = makeClipWindow(
      scene,
      TREE_AREA,
      0,
      () => !playsByTouch() || this.nodePixels() >= fingerSize.least,
    );
    root.add(this.clip.view);
    scrollToKeyStops(this.clip.content, (place) => this.reveal(place));
    scene.input
      .on('pointerdown', this.press, this)
      .on('pointermove', this.move, this)
      .on('pointerup', this.lift, this)
      .on('pointerupoutside', this.release, this)
      .on('wheel', this.wheel, this);
  }

  /** Shows the whole tree, or the whole of another. */
  fit(tree = this.tree): void {
    this.release();
    this.tree = tree;
    this.show(fittedView(tree), true);
  }

  /** Labels of the nodes, which grow far less than the pictures when the player comes closer. */
  keepSmall(labels: readonly GameObjects.Container[]): void {
    this.labels = labels;
    this.sizeLabels();
  }

  private sizeLabels(): void {
    const { x: left, y: top, zoom } = this.view;
    const apart = fittedView(this.tree).zoom / zoom;
    for (const label of this.labels) {
      const [x, y] = [left + zoom * label.x - TREE_AREA.x, top + zoom * label.y - TREE_AREA.y];
      label
        .setScale(Math.max(apart, apart ** 0.7))
        .setVisible(x > 0 && x < TREE_AREA.w && y > 0 && y < TREE_AREA.h);
    }
  }

  private show(view: TreeView, isWhole = false): void {
    this.view = view;
    this.clip.content.setPosition(view.x, view.y).setScale(view.zoom);
    this.sizeLabels();
    if (isWhole === this.isWhole) return;
    this.isWhole = isWhole;
    this.turned();
  }

  /** By canvas pixels. */
  private pan(from: TreeView, dx: number, dy: number): void {
    const unit = this.screen.unit() || 1;
    this.show(clampedView(this.tree, { ...from, x: from.x + dx / unit, y: from.y + dy / unit }));
  }

  private reveal(place: Area): void {
    const { x, y, w, h } = this.clip.window();
    const [px, py] = [place.x + place.w / 2, place.y + place.h / 2];
    if (!this.clip.shows(px, py)) this.pan(this.view, x + w / 2 - px, y + h / 2 - py);
  }

  private takes({ x, y }: Pointer): boolean {
    return !topDialog(this.screen.scene) && this.clip.shows(x, y);
  }

  private fingers(): Pointer[] {
    return this.screen.scene.input.manager.pointers.filter(({ isDown }) => isDown);
  }

  /** What lies under a finger that has moved the tree does nothing when it lets go. */
  private markMoved(moved: boolean): void {
    this.screen.scene.data.set(DRAG_MOVED_KEY, moved);
  }

  private press(pointer: Pointer, under: GameObjects.GameObject[]): void {
    const isSecond = this.fingers().length > 1;
    this.release();
    this.markMoved(isSecond && this.takes(pointer));
    const inTree = (object: GameObjects.GameObject | null): boolean =>
      object !== null && (object === this.clip.content || inTree(object.parentContainer));
    if (isSecond || !this.takes(pointer) || !under.every(inTree)) return;
    this.drag = { pointer, x: pointer.x, y: pointer.y, from: this.view };
  }

  private move(pointer: Pointer): void {
    const { scene } = this.screen;
    if (topDialog(scene)) return;
    const [one, other] = this.fingers();
    if (one && other) return this.spread(Math.hypot(one.x - other.x, one.y - other.y));
    const { drag } = this;
    if (drag?.pointer !== pointer || !pointer.isDown) return;
    const [dx, dy] = [pointer.x - drag.x, pointer.y - drag.y];
    if (!dragMoved(scene) && Math.hypot(dx, dy) < TALENT_DRAG_SLOP) return;
    this.markMoved(true);
    this.pan(drag.from, dx, dy);
  }

  private spread(span: number): void {
    if (span === 0) return;
    this.pinch ??= { span, zoom: this.view.zoom };
    this.show(zoomedView(this.tree, this.view, (this.pinch.zoom * span) / this.pinch.span));
  }

  private lift(pointer: Pointer): void {
    const isTap = this.drag?.pointer === pointer && !dragMoved(this.screen.scene);
    this.release();
    if (isTap && pointer.wasTouch) this.comeCloser(pointer);
  }

  /** How large a node is on the page. */
  private nodePixels(): number {
    const { scene } = this.screen;
    return (this.view.zoom * nodeSize * this.screen.unit()) / scene.scale.displayScale.x;
  }

  /** On a phone the whole tree is too fine for a finger: the place that it has touched is shown larger. */
  private comeCloser({ x, y }: Pointer): void {
    const { scene, root } = this.screen;
    if (this.nodePixels() >= fingerSize.least) return;
    const from = this.view;
    const zoom = (from.zoom * fingerSize.wanted) / this.nodePixels();
    const touched = root.getLocalPoint(x, y);
    const to = viewOfNode(this.tree, from, zoomedView(this.tree, from, zoom, touched), touched);
    this.approach = scene.tweens.addCounter({
      duration: 260,
      ease: 'Cubic.easeOut',
      onUpdate: (tween) => {
        const k = tween.getValue() ?? 1;
        const between = (part: keyof TreeView): number => from[part] + (to[part] - from[part]) * k;
        this.show({ x: between('x'), y: between('y'), zoom: between('zoom') });
      },
    });
  }

  private release(): void {
    this.approach?.stop();
    this.drag = this.pinch = undefined;
  }

  private wheel(pointer: Pointer, _under: unknown, _dx: number, dy: number): void {
    if (this.takes(pointer))
      this.show(zoomedView(this.tree, this.view, this.view.zoom * (dy > 0 ? 0.9 : 1.1)));
  }
}
