// A figure's pose: the moving copy of one SkeletonData. Each frame its owner puts it back to the setup pose, lets
// the animations key it, applies what the figure itself has fixed, and solves the world transforms.
import type {
  Attachment,
  BoneData,
  Colour,
  IkConstraintData,
  RenderOrderKey,
  SkeletonData,
  SkinData,
  SlotData,
  TransformConstraintData,
} from './skeleton-data.ts';

export interface Point {
  x: number;
  y: number;
}

const DEGREES = 180 / Math.PI;

/** The same direction between -180 and 180. */
export function wrapDegrees(degrees: number): number {
  if (degrees >= -180 && degrees <= 180) return degrees;
  // The remainder keeps the sign of its left side, so both ends need a correction: 270 gives -90,
  // -270 gives 90, and 540 gives 180.
  const rest = degrees % 360;
  if (rest > 180) return rest - 360;
  return rest < -180 ? rest + 360 : rest;
}

/**
 * Local pose in x, y, rotation, scale and shear; world result in a to d, worldX and worldY.
 * Changing a local field has no effect on the world side until solve runs again, and solve reads
 * the parent's world side, so the parent must be solved first.
 */
export class Bone {
  readonly children: Bone[] = [];
  x = 0;
  y = 0;
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  shearX = 0;
  shearY = 0;
  /** World matrix: (a, c) is where the bone's x axis points in skeleton space, (b, d) its y axis. */
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  worldX = 0;
  worldY = 0;

  constructor(
    readonly data: BoneData,
    readonly index: number,
    readonly parentBone: Bone | undefined,
  ) {
    parentBone?.children.push(this);
    this.resetToRest();
  }

  resetToRest(): void {
    const { data } = this;
    this.x = data.x;
    this.y = data.y;
    this.rotation = data.rotation;
    this.scaleX = data.scaleX;
    this.scaleY = data.scaleY;
    this.shearX = data.shearX;
    this.shearY = data.shearY;
  }

  /** World matrix and position from the local pose and the parent's. */
  solve(skeleton: Skeleton): void {
    const angle = (this.rotation + this.shearX) / DEGREES;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    const la = cos * this.scaleX;
    const lc = sin * this.scaleX;
    let lb: number;
    let ld: number;
    // With equal shears the y axis stands exactly 90 degrees from the x axis, so the sine and
    // cosine already at hand serve for both.
    if (this.shearX === this.shearY) {
      lb = -sin * this.scaleY;
      ld = cos * this.scaleY;
    } else {
      const upright = (this.rotation + 90 + this.shearY) / DEGREES;
      lb = Math.cos(upright) * this.scaleY;
      ld = Math.sin(upright) * this.scaleY;
    }

    const parent = this.parentBone;
    if (!parent) {
      // The skeleton's own place and scale enter here, at the roots; other bones get them through
      // their parent's matrix.
      const { scaleX, scaleY } = skeleton;
      this.a = la * scaleX;
      this.b = lb * scaleX;
      this.c = lc * scaleY;
      this.d = ld * scaleY;
      this.worldX = skeleton.x + this.x * scaleX;
      this.worldY = skeleton.y + this.y * scaleY;
      return;
    }

    const { a: pa, b: pb, c: pc, d: pd } = parent;
    // The position uses the parent's full matrix in each mode; the switch below decides just how
    // the axes inherit.
    this.worldX = pa * this.x + pb * this.y + parent.worldX;
    this.worldY = pc * this.x + pd * this.y + parent.worldY;

    switch (this.data.transform) {
      case 'positionOnly':
        this.a = la;
        this.b = lb;
        this.c = lc;
        this.d = ld;
        break;
      case 'uprightScaled': {
        const widthScale = Math.hypot(pa, pc);
        // The determinant is the area the parent spans, so dividing by its width gives its height,
        // without turn or mirroring. A parent with a=0, b=-3, c=2, d=0 has width 2 and area 6,
        // hence height 3. A parent of no width gets height 0 instead of a division by zero.
        const heightScale = widthScale > 1e-5 ? Math.abs(pa * pd - pb * pc) / widthScale : 0;
        this.a = la * widthScale;
        this.b = lb * widthScale;
        this.c = lc * heightScale;
        this.d = ld * heightScale;
        break;
      }
      case 'unscaled':
      case 'unscaledUnflipped': {
        const scale = Math.hypot(pa, pc);
        // Dividing the parent's x axis by its length leaves the pure turn; an axis too short to
        // have a direction counts as unturned.
        const turnCos = scale > 1e-5 ? pa / scale : 1;
        const turnSin = scale > 1e-5 ? pc / scale : 0;
        // A negative determinant means the parent is mirrored. 'unscaled' passes that on by
        // turning the parent's y axis round, 'unscaledUnflipped' drops it.
        const flip = this.data.transform === 'unscaled' && pa * pd - pb * pc < 0 ? -1 : 1;
        this.a = turnCos * la - turnSin * flip * lc;
        this.b = turnCos * lb - turnSin * flip * ld;
        this.c = turnSin * la + turnCos * flip * lc;
        this.d = turnSin * lb + turnCos * flip * ld;
        break;
      }
      default:
        this.a = pa * la + pb * lc;
        this.b = pa * lb + pb * ld;
        this.c = pc * la + pd * lc;
        this.d = pc * lb + pd * ld;
    }
  }

  localToWorld(x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
    out.x = this.a * x + this.b * y + this.worldX;
    out.y = this.c * x + this.d * y + this.worldY;
    return out;
  }

  /** A point of skeleton space as this bone's own x and y would have to be to lie there. */
  worldToParent(x: number, y: number, skeleton: Skeleton, out: Point = { x: 0, y: 0 }): Point {
    const parent = this.parentBone;
    if (!parent) {
      out.x = (x - skeleton.x) / skeleton.scaleX;
      out.y = (y - skeleton.y) / skeleton.scaleY;
      return out;
    }
    const det = parent.a * parent.d - parent.b * parent.c;
    // A parent squashed flat has no inverse, so the answer is the parent's origin rather than huge
    // or infinite numbers.
    if (Math.abs(det) < 1e-9) {
      out.x = 0;
      out.y = 0;
      return out;
    }
    const dx = x - parent.worldX;
    const dy = y - parent.worldY;
    out.x = (dx * parent.d - dy * parent.b) / det;
    out.y = (dy * parent.a - dx * parent.c) / det;
    return out;
  }
}

/** Reads and writes the colour of a slot; a channel written here stays, whatever the animations do. */
class SlotColour implements Colour {
  /**
   * Setters write twice: into the slot, so that the colour shows at once, and into its
   * colorOverride, from which applyOverrides brings it back after a reset or an animation.
   * Channels not written stay undefined there and keep following the animations.
   */
  constructor(private readonly slot: Slot) {}

  get r(): number {
    return this.slot.r;
  }
  set r(value: number) {
    this.slot.r = value;
    (this.slot.colorOverride ??= {}).r = value;
  }
  get g(): number {
    return this.slot.g;
  }
  set g(value: number) {
    this.slot.g = value;
    (this.slot.colorOverride ??= {}).g = value;
  }
  get b(): number {
    return this.slot.b;
  }
  set b(value: number) {
    this.slot.b = value;
    (this.slot.colorOverride ??= {}).b = value;
  }
  get a(): number {
    return this.slot.a;
  }
  set a(value: number) {
    this.slot.a = value;
    (this.slot.colorOverride ??= {}).a = value;
  }
}

export class Slot {
  r = 1;
  g = 1;
  b = 1;
  a = 1;
  attachmentName: string | null = null;
  vertexOffsets: Float32Array | null = null;
  /** A name, or null for none, that the figure has fixed; absent: the animations decide. */
  attachmentOverride: string | null | undefined = undefined;
  colorOverride: Partial<Colour> | undefined = undefined;
  readonly color: Colour = new SlotColour(this);
  /** Kept between frames so that deforming allocates nothing. */
  private offsetStore: Float32Array | null = null;

  constructor(
    readonly data: SlotData,
    readonly index: number,
    readonly bone: Bone,
  ) {
    this.resetToRest();
  }

  /**
   * Writes the channels directly and not through `color`, which would record them as overrides.
   * The overrides themselves survive a reset.
   */
  resetToRest(): void {
    const { color, attachmentName } = this.data;
    this.r = color.r;
    this.g = color.g;
    this.b = color.b;
    this.a = color.a;
    this.attachmentName = attachmentName;
    this.vertexOffsets = null;
  }

  /** Shows another attachment for this pose; what bent the one before does not fit it. */
  show(name: string | null): void {
    // Showing the same name again must keep the offsets, or a repeated key would undo the
    // deformation.
    if (name === this.attachmentName) return;
    this.attachmentName = name;
    this.vertexOffsets = null;
  }

  /** Fixes the attachment from now on; null hides it for good. */
  setAttachment(name: string | null): void {
    this.show(name);
    this.attachmentOverride = name;
  }

  applyOverrides(): void {
    // The test is against undefined because null is a real choice here: it hides the slot. This
    // has to run after the animations, whose values it replaces.
    if (this.attachmentOverride !== undefined) this.show(this.attachmentOverride);
    const fixed = this.colorOverride;
    if (!fixed) return;
    // `??` lets a fixed 0 count, so an alpha of 0 stays transparent; a channel without an override
    // keeps its current value.
    this.r = fixed.r ?? this.r;
    this.g = fixed.g ?? this.g;
    this.b = fixed.b ?? this.b;
    this.a = fixed.a ?? this.a;
  }

  /** An offset list of this length to write into. */
  offsetsOfLength(length: number): Float32Array {
    // A store of the right length is handed out again with its old numbers still in it, so the
    // caller must write each entry. Another length replaces it with a new, zeroed one.
    if (this.offsetStore?.length !== length) this.offsetStore = new Float32Array(length);
    return this.offsetStore;
  }
}

export interface ConstraintValues {
  mix: number;
  softness: number;
  bendSign: number;
  rotateMix: number;
  translateMix: number;
  scaleMix: number;
  shearMix: number;
}

export type ConstraintState = ConstraintValues &
  ({ kind: 'ik'; c: IkConstraintData } | { kind: 'transform'; c: TransformConstraintData });

const CONSTRAINT_START: Readonly<ConstraintValues> = {
  mix: 1,
  softness: 0,
  bendSign: 1,
  rotateMix: 1,
  translateMix: 1,
  scaleMix: 1,
  shearMix: 1,
};

function resetConstraint(state: ConstraintState): void {
  // Seen this way, either kind of data can supply whichever start values it has, and
  // CONSTRAINT_START fills the rest. A mix of 0 in the data stays 0.
  const start: Partial<ConstraintValues> = state.c;
  state.mix = start.mix ?? CONSTRAINT_START.mix;
  state.softness = start.softness ?? CONSTRAINT_START.softness;
  state.bendSign = start.bendSign ?? CONSTRAINT_START.bendSign;
  state.rotateMix = start.rotateMix ?? CONSTRAINT_START.rotateMix;
  state.translateMix = start.translateMix ?? CONSTRAINT_START.translateMix;
  state.scaleMix = start.scaleMix ?? CONSTRAINT_START.scaleMix;
  state.shearMix = start.shearMix ?? CONSTRAINT_START.shearMix;
}

/**
 * Scratch points shared by all skeletons. Their contents hold just until the next helper writes
 * them, so they must be read at once and not kept.
 */
const point: Point = { x: 0, y: 0 };
const target: Point = { x: 0, y: 0 };

/**
 * Owns the bones, slots and constraint states built from the data. Bones and slots keep the data's
 * order, so an index from the data finds them directly; `renderOrder` is a separate list and may
 * be shuffled. Constraints change local values of bones and then solve the affected branch again,
 * so each one sees what the earlier ones did.
 */
export class Skeleton {
  /** Where the root bones stand. A figure is placed by its game object; these stay as they are. */
  x = 0;
  y = 0;
  scaleX = 1;
  scaleY = 1;
  readonly bones: Bone[] = [];
  readonly slots: Slot[];
  /** The slots from back to front. */
  readonly renderOrder: Slot[];
  /** Only the first skin is ever used. */
  readonly skin: SkinData | null;
  readonly ikConstraints: ConstraintState[];
  readonly transformConstraints: ConstraintState[];
  /** In the order in which they are solved. */
  readonly constraints: ConstraintState[];
  /**
   * True once setOrder has run since the last reset; it spares resetOrder the copying when nothing
   * has moved.
   */
  private reordered = false;

  constructor(readonly data: SkeletonData) {
    data.bones.forEach((bone, index) => {
      // The parent is looked up among the bones already built, so the data must list parents
      // before their children; solve relies on the same order. An index that finds nothing, such
      // as -1, makes a root.
      this.bones.push(new Bone(bone, index, this.bones[bone.parent]));
    });
    const strayBone = this.bones[0] ?? new Bone(STRAY_BONE, 0, undefined);
    this.slots = data.slots.map(
      (slot, index) => new Slot(slot, index, this.bones[slot.boneIndex] ?? strayBone),
    );
    this.renderOrder = [...this.slots];
    this.skin = data.skins[0] ?? null;
    this.ikConstraints = data.ik.map((c) => ({ kind: 'ik', c, ...CONSTRAINT_START }));
    this.transformConstraints = data.transform.map((c) => ({ kind: 'transform', c, ...CONSTRAINT_START }));
    // Both lists hold the same state objects, so a value changed through one is seen through the
    // other. The sort is stable: at equal order, IK constraints come before transform constraints.
    this.constraints = [...this.ikConstraints, ...this.transformConstraints].sort(
      (one, other) => (one.c.order || 0) - (other.c.order || 0),
    );
    this.constraints.forEach(resetConstraint);
  }

  indexOfSlot(slot: Slot): number {
    // The identity check gives -1 for a slot that belongs to another skeleton, even if its index
    // exists here.
    return this.slots[slot.index] === slot ? slot.index : -1;
  }

  /**
   * World matrices keep their old values until the next solve, and overrides are not put back
   * until applyOverrides runs.
   */
  resetToRest(): void {
    const { bones, slots, constraints } = this;
    for (const bone of bones) bone.resetToRest();
    for (const slot of slots) slot.resetToRest();
    for (const constraint of constraints) resetConstraint(constraint);
    this.resetOrder();
  }

  findBone(name: string): Bone | undefined {
    return this.bones.find((bone) => bone.data.name === name);
  }

  findSlot(name: string): Slot | undefined {
    return this.slots.find((slot) => slot.data.name === name);
  }

  setAttachment(slotName: string, attachmentName: string | null): void {
    this.findSlot(slotName)?.setAttachment(attachmentName);
  }

  getAttachment(slotIndex: number, name: string | null): Attachment | null {
    if (name === null) return null;
    return this.skin?.slots.get(slotIndex)?.get(name) ?? null;
  }

  applyOverrides(): void {
    for (const slot of this.slots) slot.applyOverrides();
  }

  solve(): void {
    for (const bone of this.bones) bone.solve(this);
    for (const state of this.constraints) {
      if (state.kind === 'ik') this.applyIk(state);
      else this.applyTransformConstraint(state);
    }
  }

  /**
   * Call this after changing a bone's local values. The bone goes first because its children read
   * its new matrix.
   */
  solveBranch(bone: Bone): void {
    bone.solve(this);
    for (const child of bone.children) this.solveBranch(child);
  }

  applyIk(state: ConstraintState): void {
    const { mix, bendSign, c } = state;
    if (mix <= 0) return;
    const goal = this.bones[c.target];
    if (!goal) return;
    let count = 0;
    let first: Bone | undefined;
    let second: Bone | undefined;
    // Indexes without a bone are passed over and not counted, so three entries with one unknown
    // still bend a two-bone limb. With more than two bones found, nothing is applied.
    for (const index of c.bones) {
      const bone = this.bones[index];
      if (!bone) continue;
      if (count === 0) first = bone;
      else second = bone;
      count++;
    }
    if (count === 1) this.ik1(first!, goal.worldX, goal.worldY, mix);
    else if (count === 2) this.ik2(first!, second!, goal.worldX, goal.worldY, bendSign, mix);
  }

  /** Turns one bone towards a point. */
  ik1(bone: Bone, x: number, y: number, alpha: number): void {
    bone.worldToParent(x, y, this, point);
    // The angle is measured in the parent's space, like `rotation`. solve adds shearX to the
    // rotation, so it is taken off here.
    let angle = Math.atan2(point.y - bone.y, point.x - bone.x) * DEGREES - bone.shearX;
    // A negative scaleX makes the x axis point backwards, so the bone needs half a turn more to
    // face the point.
    if (bone.scaleX < 0) angle += 180;
    // Wrapping picks the short way round: from 170 to -170 the difference -340 becomes 20, and an
    // alpha of 0.5 ends at 180.
    bone.rotation += wrapDegrees(angle - bone.rotation) * alpha;
    this.solveBranch(bone);
  }

  /** Bends a limb of two bones so that its tip reaches a point. */
  ik2(parent: Bone, child: Bone, x: number, y: number, bendSign: number, alpha: number): void {
    const l1 = Math.hypot(child.x, child.y) * Math.abs(parent.scaleX);
    const l2 = child.data.length * Math.abs(child.scaleX);
    // The cosine rule below divides by both lengths. A limb lacking one of them is treated as a
    // single bone.
    if (l1 < 1e-5 || l2 < 1e-5) {
      this.ik1(parent, x, y, alpha);
      return;
    }
    parent.worldToParent(x, y, this, point);
    const dx = point.x - parent.x;
    const dy = point.y - parent.y;
    // Keeps the triangle possible and the divisor above zero. Lengths 50 and 30 allow 20.0001 to
    // 79.9999, so a goal 200 away leaves the limb almost straight.
    const distance = Math.max(Math.abs(l1 - l2) + 1e-4, Math.min(Math.hypot(dx, dy), l1 + l2 - 1e-4));
    const towards = Math.atan2(dy, dx);
    // Cosine rule. Lengths 3 and 4 with distance 5 give about 53.13 degrees here and 90 at the
    // joint; with bendSign 1 the parent aims 53.13 degrees below the line to the goal and the
    // child turns 90 back up. The opposite bendSign mirrors this.
    const atParent = Math.acos(clampCosine((l1 * l1 + distance * distance - l2 * l2) / (2 * l1 * distance)));
    const atChild = Math.acos(clampCosine((l1 * l1 + l2 * l2 - distance * distance) / (2 * l1 * l2)));
    // The child's joint may lie off the parent's x axis; this angle is taken from the parent's
    // goal to make up for it.
    const offset = Math.atan2(child.y, child.x) * DEGREES;
    const parentGoal = (towards - atParent * bendSign) * DEGREES - offset;
    const childGoal = (Math.PI - atChild) * DEGREES * bendSign;
    parent.rotation += wrapDegrees(parentGoal - parent.rotation) * alpha;
    child.rotation += wrapDegrees(childGoal - child.rotation) * alpha;
    this.solveBranch(parent);
  }

  /** Always in the absolute form in skeleton space. */
  applyTransformConstraint(state: ConstraintState): void {
    if (state.kind !== 'transform') return;
    const { c, rotateMix, translateMix, scaleMix, shearMix } = state;
    const goal = this.bones[c.target];
    if (!goal) return;
    const goalRotation = Math.atan2(goal.c, goal.a) * DEGREES;
    for (const index of c.bones) {
      const bone = this.bones[index];
      if (!bone) continue;
      if (rotateMix > 0) {
        const rotation = Math.atan2(bone.c, bone.a) * DEGREES;
        // The turn still missing in skeleton space is added to the local rotation, in the share
        // that rotateMix gives.
        bone.rotation += wrapDegrees(goalRotation + c.offsetRotation - rotation) * rotateMix;
      }
      if (translateMix > 0) {
        // The offset is in the goal's own axes, so it turns and scales with the goal. The result
        // is then brought into the space of the bone's x and y.
        goal.localToWorld(c.offsetX, c.offsetY, target);
        bone.worldToParent(target.x, target.y, this, point);
        bone.x += (point.x - bone.x) * translateMix;
        bone.y += (point.y - bone.y) * translateMix;
      }
      if (scaleMix > 0) {
        const scale = Math.hypot(bone.a, bone.c);
        if (scale > 1e-5) {
          // Compares x axis lengths in skeleton space: a goal of 2 and a bone of 1 give factor 2,
          // so a scaleX of 1 at scaleMix 0.5 becomes 1.5.
          const factor = (Math.hypot(goal.a, goal.c) + c.offsetScaleX) / scale;
          bone.scaleX += (bone.scaleX * factor - bone.scaleX) * scaleMix;
        }
      }
      if (shearMix > 0) bone.shearY += (c.offsetShearY - bone.shearY) * shearMix;
      // Inside the loop, because a later bone in the list may hang below this one and must read
      // its new matrix.
      this.solveBranch(bone);
    }
  }

  resetOrder(): void {
    if (!this.reordered) return;
    this.reordered = false;
    for (let index = 0; index < this.slots.length; index++) this.renderOrder[index] = this.slots[index]!;
  }

  /** `order` lists the setup place of each slot from back to front. */
  setOrder(order: Int32Array): void {
    this.reordered = true;
    // Copies into the existing array, so the caller may reuse its buffer, which can be longer than
    // the slot list.
    for (let index = 0; index < this.slots.length; index++)
      this.renderOrder[index] = this.slots[order[index]!]!;
  }
}

const STRAY_BONE: BoneData = {
  name: '',
  parent: -1,
  rotation: 0,
  x: 0,
  y: 0,
  scaleX: 1,
  scaleY: 1,
  shearX: 0,
  shearY: 0,
  length: 0,
  transform: 'full',
};

function clampCosine(value: number): number {
  // Rounding can push a cosine just past 1, where Math.acos gives NaN, which would spread into the
  // rotations.
  return Math.max(-1, Math.min(1, value));
}

/**
 * Work buffers shared by all calls of applyDrawOrder; they grow when a skeleton has more slots
 * than they hold.
 */
let order = new Int32Array(64);
let unmoved = new Int32Array(64);

/** Moves the slots that the key names to their new places; a key that makes no sense shows the setup order. */
export function applyDrawOrder(skeleton: Skeleton, key: RenderOrderKey): void {
  const count = skeleton.slots.length;
  // Comes first so that each early return below leaves the setup order showing.
  skeleton.resetOrder();
  if (key.offsets.length === 0) return;
  if (order.length < count) {
    order = new Int32Array(count * 2);
    unmoved = new Int32Array(count * 2);
  }
  order.fill(-1, 0, count);
  let unmovedCount = 0;
  let next = 0;
  for (const { slot, offset } of key.offsets) {
    const place = slot + offset;
    // Slots must come in rising order; `slot < next` turns away both a repeated slot and one that
    // goes back.
    if (!Number.isInteger(slot) || slot < next || slot >= count) return;
    while (next < slot) unmoved[unmovedCount++] = next++;
    if (!Number.isInteger(place) || place < 0 || place >= count || order[place] !== -1) return;
    order[place] = slot;
    next = slot + 1;
  }
  while (next < count) unmoved[unmovedCount++] = next++;
  // Free places are filled from the front layer backwards with the unmoved slots, which keep their
  // order among themselves. With four slots and slot 0 moved by 2, place 2 takes 0 and the rest
  // take 1, 2, 3, giving 1, 2, 0, 3.
  for (let place = count - 1; place >= 0; place--)
    if (order[place] === -1) order[place] = unmoved[--unmovedCount]!;
  skeleton.setOrder(order);
}
