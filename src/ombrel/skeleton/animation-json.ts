// Reads the animations of a skeleton in the text layout, each when it is first played.
import {
  bendSign,
  parseCurve,
  parseHexColour,
  readMixes,
  type AnimationJson,
  type CurveJson,
} from './json-layout.ts';
import { deformLength, type Animation, type SkinData, type Timeline } from './skeleton-data.ts';

/** Indexes by name of what has been read so far; the first of a name counts. */
export type Names = Map<string, number>;

/** What animations name, by the index that it has in the skeleton. */
export interface AnimationNames {
  /**
   * These maps are consulted when an animation is opened, not when it is created, so they have to
   * keep the skeleton's final indexes for as long as an unopened animation may still be played.
   */
  bones: Names;
  slots: Names;
  ik: Names;
  transform: Names;
  events: Names;
  /**
   * A list rather than a map, because its first entry also serves for skin names that are not
   * found.
   */
  skins: SkinData[];
}

/** Read when it is first played: a creature has dozens of them and shows a few. */
export class LateAnimation implements Animation {
  /**
   * Filled by `keyedBonesOf` when a fade first asks for it, and kept from then on.
   */
  keyedBones?: ReadonlySet<number>;
  /**
   * Undefined until the first look at the timelines or the duration, then never replaced.
   */
  private content: Pick<Animation, 'duration' | 'timelines'> | undefined;

  constructor(
    public name: string,
    private json: AnimationJson | undefined,
    private readonly names: AnimationNames,
  ) {}

  /**
   * Either getter opens the animation. Asking for the duration alone therefore reads all the
   * timelines too, since the duration is found from their keys.
   */
  get timelines(): Timeline[] {
    return (this.content ?? this.open()).timelines;
  }

  get duration(): number {
    return (this.content ?? this.open()).duration;
  }

  /**
   * Runs once, as both getters prefer the stored content afterwards. An animation without any JSON
   * gets no timelines and a duration of 0.
   */
  private open(): Pick<Animation, 'duration' | 'timelines'> {
    const timelines = this.json ? readTimelines(this.json, this.names) : [];
    // The source is no longer needed, and letting go of it allows its memory to be reclaimed.
    this.json = undefined;
    this.content = { timelines, duration: lastKeyTime(timelines) };
    return this.content;
  }
}

function readTimelines(json: AnimationJson, names: AnimationNames): Timeline[] {
  // Timelines are applied in this order. Attachments come before deforms because offsets are
  // applied only if the slot already shows the attachment they belong to.
  return [
    ...slotTimelines(json, names),
    ...boneTimelines(json, names),
    ...constraintTimelines(json, names),
    ...deformTimelines(json, names),
    ...orderTimelines(json, names),
    ...eventTimelines(json, names),
  ];
}

function slotTimelines(json: AnimationJson, names: AnimationNames): Timeline[] {
  const timelines: Timeline[] = [];
  for (const [slotName, { attachment, color, twoColor }] of Object.entries(json.slots ?? {})) {
    const slot = names.slots.get(slotName);
    // An unknown slot is passed over with all its lists, and the rest of the animation still
    // plays.
    if (slot === undefined) continue;
    if (attachment) {
      const keys = attachment.map((key) => ({ t: key.time ?? 0, name: key.name ?? null }));
      timelines.push({ kind: 'attachment', slot, keys });
    }
    const colourKey = (key: CurveJson, colour: string | undefined) => ({
      t: key.time ?? 0,
      ...parseHexColour(colour),
      curve: parseCurve(key),
    });
    if (color) timelines.push({ kind: 'color', slot, keys: color.map((key) => colourKey(key, key.color)) });
    // Of the two colours the light one alone is used, and it becomes an ordinary colour timeline.
    if (twoColor)
      timelines.push({ kind: 'color', slot, keys: twoColor.map((key) => colourKey(key, key.light)) });
  }
  return timelines;
}

function boneTimelines(json: AnimationJson, names: AnimationNames): Timeline[] {
  const timelines: Timeline[] = [];
  for (const [boneName, lists] of Object.entries(json.bones ?? {})) {
    const bone = names.bones.get(boneName);
    if (bone === undefined) continue;
    if (lists.rotate) {
      const keys = lists.rotate.map((key) => ({
        t: key.time ?? 0,
        angle: key.angle ?? 0,
        curve: parseCurve(key),
      }));
      timelines.push({ kind: 'rotate', bone, keys });
    }
    for (const kind of ['translate', 'scale', 'shear'] as const) {
      // A scale key multiplies the scale at rest and the others are added to the rest values, so 1
      // and 0 are what change nothing. A scale key with just x = 2 leaves the height as it is.
      const missing = kind === 'scale' ? 1 : 0;
      const keys = lists[kind]?.map((key) => ({
        t: key.time ?? 0,
        x: key.x ?? missing,
        y: key.y ?? missing,
        curve: parseCurve(key),
      }));
      if (keys) timelines.push({ kind, bone, keys });
    }
  }
  return timelines;
}

function constraintTimelines(json: AnimationJson, names: AnimationNames): Timeline[] {
  const timelines: Timeline[] = [];
  for (const [name, list] of Object.entries(json.ik ?? {})) {
    const index = names.ik.get(name);
    if (index === undefined) continue;
    // A field left out of a key falls back to its default, not to the value of the key before.
    // Without a mix the constraint works fully.
    const keys = list.map((key) => ({
      t: key.time ?? 0,
      mix: key.mix ?? 1,
      softness: key.softness ?? 0,
      bendSign: bendSign(key.bendPositive),
      compress: key.compress ?? false,
      stretch: key.stretch ?? false,
      curve: parseCurve(key),
    }));
    timelines.push({ kind: 'ik', index, keys });
  }
  for (const [name, list] of Object.entries(json.transform ?? {})) {
    const index = names.transform.get(name);
    if (index === undefined) continue;
    const keys = list.map((key) => ({ t: key.time ?? 0, ...readMixes(key), curve: parseCurve(key) }));
    timelines.push({ kind: 'transform', index, keys });
  }
  return timelines;
}

function deformTimelines(json: AnimationJson, names: AnimationNames): Timeline[] {
  const timelines: Timeline[] = [];
  for (const [skinName, slots] of Object.entries(json.deform ?? {})) {
    // An unknown skin name falls back to the first skin. The list may also be empty, hence the
    // optional steps when the attachment is looked up.
    const skin = names.skins.find((entry) => entry.name === skinName) ?? names.skins[0];
    for (const [slotName, attachments] of Object.entries(slots)) {
      const slot = names.slots.get(slotName);
      if (slot === undefined) continue;
      for (const [attachmentName, list] of Object.entries(attachments)) {
        const length = deformLength(skin?.slots.get(slot)?.get(attachmentName));
        // A key without vertices keeps null values, which add nothing, so the mesh eases back to
        // its own shape there. The length is repeated in each key for the sake of the shared key
        // type.
        const keys = list.map((key) => ({
          t: key.time ?? 0,
          offset: key.offset ?? 0,
          values: key.vertices ? Float32Array.from(key.vertices) : null,
          length,
          curve: parseCurve(key),
        }));
        timelines.push({ kind: 'vertexOffsets', slot, attachmentName, length, keys });
      }
    }
  }
  return timelines;
}

function orderTimelines(json: AnimationJson, names: AnimationNames): Timeline[] {
  // Both spellings of the field are accepted, and `drawOrder` wins if the two are present. A slot
  // that is not found stays in the list with index -1.
  const keys = (json.drawOrder ?? json.draworder)?.map((key) => ({
    t: key.time ?? 0,
    offsets: (key.offsets ?? []).map(({ slot, offset }) => ({ slot: names.slots.get(slot) ?? -1, offset })),
  }));
  // A missing list gives no timeline. An empty one gives a timeline without keys, for which
  // `findFrame` answers -1.
  return keys ? [{ kind: 'renderOrder', keys }] : [];
}

function eventTimelines({ events }: AnimationJson, names: AnimationNames): Timeline[] {
  // An event that the skeleton does not know keeps its name and gets index -1.
  const keys = events?.map((key) => ({
    t: key.time ?? 0,
    index: names.events.get(key.name) ?? -1,
    name: key.name,
    int: key.int ?? 0,
    float: key.float ?? 0,
    string: key.string ?? null,
  }));
  return keys ? [{ kind: 'event', keys }] : [];
}

/**
 * Looks through every key instead of trusting the last of each list. If the bones end at 1 s and a
 * colour at 1.5 s, the animation lasts 1.5 s. No keys give 0.
 */
function lastKeyTime(timelines: readonly Timeline[]): number {
  let last = 0;
  for (const timeline of timelines) for (const key of timeline.keys) last = Math.max(last, key.t);
  return last;
}
