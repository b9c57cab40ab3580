// Puts one creature's skeleton together from its samples: one for the body, one for each group of parts.
import type {
  AnimationJson,
  AttachmentJson,
  BoneJson,
  IkJson,
  SkeletonJson,
  SkinJson,
  SlotJson,
} from '../skeleton/json-layout.ts';
import type { ComboMap } from './genes.ts';
import type {
  AnimationHeader,
  AnimationsTable,
  AnimationVariant,
  SamplesItems,
  SamplesTable,
  SampleSkeleton,
  VariantsTable,
} from './types.ts';

export const BoneComboType = {
  body: 'body',
  back: 'back',
  ear: 'ear',
  eyes: 'eyes',
  horn: 'horn',
  tail: 'tail',
  mouth: 'mouth',
} as const;
export type BoneComboType = keyof typeof BoneComboType;

/** The body, then the part groups. A name belongs to the group whose name it starts with, else to the body. */
export const boneComboTypes: readonly BoneComboType[] = [
  'body',
  'back',
  'ear',
  'eyes',
  'horn',
  'tail',
  'mouth',
];

export const ACESSORY_SLOTS: readonly string[] = [
  'body-air',
  'body-cheek',
  'body-ground',
  'body-hip',
  'body-neck',
];

/** The idles in which worn accessories move. */
const ACCESSORY_IDLES: readonly string[] = [
  'action/idle/normal',
  'action/idle/random-01',
  'action/idle/random-02',
  'action/idle/random-03',
  'action/idle/random-04',
];

/**
 * An upper bound on the passes of `orderBonesByParent`, which normally stops much sooner.
 */
const PARENT_PASSES = 100;

export interface MixedSkeleton extends SkeletonJson {
  skeleton: { version: string };
  bones: BoneJson[];
  slots: SlotJson[];
  ik: IkJson[];
  skins: (SkinJson & { attachments: Record<string, Record<string, AttachmentJson>> })[];
  events: Record<string, object>;
}

/** The loaded samples and animations, and the assembly from them. */
export const mixerStuff = {
  initilized: false,
  sampleSkeletonMap: {} as Record<string, SampleSkeleton>,
  sortingRules: {} as Record<string, string[]>,
  accessoryAnims: {} as SamplesItems['accessoryAnims'],
  animationHeaders: [] as AnimationHeader[],
  animationCRCMap: {} as Record<string, AnimationVariant>,
  /** "<sample>.<attachment>" of the pictures that come in colours. */
  variantList: new Set<string>(),

  load(samples: SamplesTable, variants: VariantsTable, animations: AnimationsTable): void {
    this.loadSamples(samples);
    this.loadAnimations(animations);
    const { items } = variants;
    this.variantList = new Set(typeof items === 'string' ? items.split(',') : items);
    this.initilized = true;
  },

  loadSamples({ items }: SamplesTable): void {
    this.sampleSkeletonMap = items.items;
    this.sortingRules = items.sortingRules;
    this.accessoryAnims = items.accessoryAnims;
  },

  loadAnimations({ items }: AnimationsTable): void {
    this.animationHeaders = items.header;
    this.animationCRCMap = items.animations;
  },

  // Checks that all seven samples exist before anything is merged, so a bad combo throws instead
  // of giving half a creature. With `skeletonOnly` the animations are not built.
  generateAsset(combo: ComboMap, skeletonOnly: boolean, debug = false): MixedSkeleton {
    // Holds one entry for each type even where the combo has none, because the index in this list
    // is the group number that `ownerSample` uses.
    const names = boneComboTypes.map((type) => combo.get(type) ?? '');
    names.forEach((name, group) => {
      if (!this.sampleSkeletonMap[name]) throw new Error(`No ${boneComboTypes[group]} sample "${name}"`);
    });
    const samples: ComboSamples = { names, byName: this.sampleSkeletonMap, used: [...new Set(names)] };
    const record = assembleSkeleton(samples, this.sortingRules, debug);
    fixSpecialSlots(record.skins[0]!.attachments, combo);
    if (!skeletonOnly) record.animations = this.buildAnimations(record, samples, combo);
    return record;
  },

  buildAnimations(
    record: MixedSkeleton,
    samples: ComboSamples,
    combo: ComboMap,
  ): Record<string, AnimationJson> {
    const animations: Record<string, AnimationJson> = {};
    // Both places refer to the merged slot list, not to the list of any one sample.
    const bodyPlace = record.slots.findIndex((slot) => slot.name === 'body');
    const placeOf = new Map(record.slots.map((slot, index) => [slot.name, index]));

    for (const { name, defaultKey } of this.animationHeaders) {
      // A sample's own key for the animation comes first, then the default of the header. The
      // answer is undefined when the table has no such entry, and the sample then adds no
      // timelines.
      const variantOf = (sample: string): AnimationVariant | undefined =>
        this.animationCRCMap[samples.byName[sample]!.keyAnimations[name] ?? defaultKey];
      const isKeyed = samples.used.some((sample) => samples.byName[sample]!.keyAnimations[name]);
      // An animation that no worn sample keys and that has no default is left out of the record
      // altogether.
      if (!isKeyed && !defaultKey) continue;

      const animation: AnimationJson & Required<Pick<AnimationJson, 'bones' | 'slots'>> = {
        slots: {},
        bones: {},
      };
      for (const bone of record.bones) {
        // Timelines come only from the sample that owns the name: 'tail-1' is moved by the tail's
        // variant, even if the body's variant also has timelines for it.
        const timelines = variantOf(ownerSample(bone.name, samples))?.bones?.[bone.name];
        if (timelines) animation.bones[bone.name] = timelines;
      }
      for (const slot of record.slots) {
        const timelines = variantOf(ownerSample(slot.name, samples))?.slots?.[slot.name];
        if (timelines) animation.slots[slot.name] = timelines;
      }
      if (ACCESSORY_IDLES.includes(name)) {
        // Runs after the slots above, so the timelines of a worn accessory replace those from the
        // owner's variant.
        for (const [slot, byAccessory] of Object.entries(this.accessoryAnims)) {
          const timelines = byAccessory[combo.get(slot) ?? ''];
          if (timelines) animation.slots[slot] = timelines;
        }
      }
      // Slots keep their places behind the body, however many the other samples have added.
      const drawOrder = variantOf(samples.names[0]!)?.drawOrder?.map((key) => ({
        time: key.time,
        offsets: (key.offsets ?? []).flatMap(({ slot }) => {
          // An unknown slot counts as infinitely far along, so the test below drops it.
          const place = placeOf.get(slot) ?? Infinity;
          // The offset brings a slot from its merged place to that of the body: with the body at
          // 20 and the slot at 5 it is 15. The sample's own offset would be wrong here, because
          // merging has shifted the places. Slots at or after the body get no offset.
          return place < bodyPlace ? [{ slot, offset: bodyPlace - place }] : [];
        }),
      }));
      if (drawOrder?.length) animation.drawOrder = drawOrder;
      animations[name] = animation;
    }
    return animations;
  },
};

interface ComboSamples {
  /** The seven sample names in the order of `boneComboTypes`. */
  names: string[];
  byName: Record<string, SampleSkeleton>;
  /** Each sample once. */
  used: string[];
}

/** 1 to 6 for a part group, 0 for the body. */
export function comboGroupOf(name: string): number {
  // The test is a bare prefix, so 'ear-left' and 'ears' both give 2. A name that matches no group
  // yields -1, which becomes 0, the body.
  return Math.max(
    0,
    boneComboTypes.findIndex((type, group) => group > 0 && name.startsWith(type)),
  );
}

function isBodyName(name: string): boolean {
  return comboGroupOf(name) === 0;
}

function ownerSample(name: string, samples: ComboSamples): string {
  return samples.names[comboGroupOf(name)]!;
}

function assembleSkeleton(
  samples: ComboSamples,
  rules: Record<string, string[]>,
  debug: boolean,
): MixedSkeleton {
  // Bones, slots and constraints all go through the same merge with the same sorting rules.
  const merge = <Item extends { name: string }>(listOf: (sample: SampleSkeleton) => Item[]): Item[] =>
    mergeSampleLists(samples, (name) => listOf(samples.byName[name]!), rules);
  // The bone order must be final before `mergeSkins` runs, because mesh weights refer to bones by
  // their index in this list.
  const bones = orderBonesByParent(merge((sample) => sample.bones));
  const slots = merge((sample) => sample.slots);
  return {
    skeleton: { version: '3.8.79' },
    bones,
    slots,
    ik: merge((sample) => sample.ik),
    skins: [{ name: 'default', attachments: mergeSkins(samples, bones, slots, debug) }],
    events: Object.fromEntries(
      samples.used.flatMap((name) => Object.keys(samples.byName[name]!.events).map((event) => [event, {}])),
    ),
  };
}

/** One list from those of all samples, in an order that suits each of them and the sorting rules. */
function mergeSampleLists<Item extends { name: string }>(
  samples: ComboSamples,
  listOf: (sample: string) => Item[],
  rules: Record<string, string[]>,
): Item[] {
  // For each name, the names that have to come before it.
  const before = new Map<string, string[]>();
  const addBefore = (name: string, earlier: string): void => {
    const known = before.get(name);
    if (known) known.push(earlier);
    else before.set(name, [earlier]);
  };
  // Turns each sample's list into a chain of "comes after". Names that the sample does not vouch
  // for are skipped, but the chain goes on across the gap: in root, body, ear-left, tail-1 of a
  // tail sample, tail-1 comes after body.
  samples.names.forEach((sample, group) => {
    const list = listOf(sample);
    let previous = list[0]?.name;
    if (previous === undefined) return;
    // A part's sample also vouches for names starting with 'body' or 'shadow'; these shared names
    // tie its own items to their place around the body.
    const isKept = (name: string): boolean =>
      group === 0
        ? isBodyName(name)
        : name.startsWith(boneComboTypes[group]!) ||
          (isBodyName(name) && (name.startsWith('body') || name.startsWith('shadow')));
    for (const { name } of list.slice(1)) {
      if (!isKept(name)) continue;
      addBefore(name, previous);
      previous = name;
    }
  });
  applySortingRules(before, rules);

  const order: string[] = [];
  const visited = new Set<string>();
  // Depth first: everything that must come earlier is put out before the name itself. Marking the
  // name before the recursion ends any circle of contradicting orders, at the price of ignoring
  // one of its links.
  const visit = (name: string): void => {
    if (visited.has(name)) return;
    visited.add(name);
    for (const earlier of before.get(name) ?? []) visit(earlier);
    order.push(name);
  };
  for (const sample of samples.used) for (const { name } of listOf(sample)) visit(name);
  // The order is drawn from all samples, but the item itself only from its owner. A name that the
  // owner lacks vanishes here, and copies in other samples are ignored.
  return order.flatMap((name) => listOf(ownerSample(name, samples)).filter((item) => item.name === name));
}

/**
 * A rule counts only if both names already come after something in `before`; otherwise it is
 * passed over, so rules may mention parts that this creature does not wear.
 */
function applySortingRules(before: Map<string, string[]>, rules: Record<string, string[]>): void {
  for (const [name, earlierNames] of Object.entries(rules)) {
    for (const earlier of earlierNames) if (before.has(earlier)) before.get(name)?.push(earlier);
  }
}

/** Parents first; bones that never find theirs are dropped. */
function orderBonesByParent(bones: BoneJson[]): BoneJson[] {
  const placed: BoneJson[] = [];
  const names = new Set<string>();
  let waiting = bones;
  // A list of c under b, b under a, then a takes three passes: the first places a, the second b,
  // the third c. Bones that are ready keep their relative order within a pass.
  for (let pass = 0; pass < PARENT_PASSES && waiting.length > 0; pass++) {
    const deferred: BoneJson[] = [];
    for (const bone of waiting) {
      if (bone.parent === undefined || names.has(bone.parent)) {
        placed.push(bone);
        names.add(bone.name);
      } else {
        deferred.push(bone);
      }
    }
    // A pass that places nothing means that the remaining parents are absent or form a circle, so
    // more passes would not help.
    if (deferred.length === waiting.length) break;
    waiting = deferred;
  }
  return placed;
}

function mergeSkins(
  samples: ComboSamples,
  bones: BoneJson[],
  slots: SlotJson[],
  debug: boolean,
): Record<string, Record<string, AttachmentJson>> {
  const boneIndex = new Map(bones.map((bone, index) => [bone.name, index]));
  const merged: Record<string, Record<string, AttachmentJson>> = {};
  for (const slot of slots) {
    const inSample = (name: string) => samples.byName[name]!.skins[0]?.attachments[slot.name];
    const owner = ownerSample(slot.name, samples);
    // The body's sample steps in when the owner has no attachments for the slot.
    const source = inSample(owner) ? owner : samples.names[0]!;
    const attachments = inSample(source);
    if (!attachments) continue;
    // The samples are shared by all creatures, while the steps that follow write into the
    // attachments. Without the copy, the next creature would remap weights that had already been
    // remapped.
    const copies = structuredClone(attachments);
    for (const attachment of Object.values(copies)) {
      // Tells weighted meshes apart by length. A plain mesh has two numbers a vertex, as many as
      // its uvs; a weighted one has a count and four numbers for each bone. Four vertices with one
      // bone each make 20 numbers against 8 uvs.
      if ((attachment.vertices?.length ?? 0) > (attachment.uvs?.length ?? Infinity)) {
        remapWeights(attachment.vertices!, samples.byName[source]!.bones, boneIndex, debug);
      }
    }
    merged[slot.name] = copies;
  }
  return merged;
}

/** Makes the weights of a mesh point at the bones of the assembled skeleton instead of the sample's. */
function remapWeights(
  vertices: number[],
  from: BoneJson[],
  to: ReadonlyMap<string, number>,
  debug: boolean,
): void {
  // Each vertex is a bone count followed by four numbers for each bone, of which the first is the
  // bone's index. With a count of 2 at position 0, positions 1 and 5 are rewritten and the next
  // count is at 9.
  for (let at = 0; at < vertices.length;) {
    const count = vertices[at++]!;
    for (let link = 0; link < count; link++, at += 4) {
      const name = from[vertices[at]!]?.name ?? '';
      if (debug) console.log(vertices[at], name);
      // A bone that did not make it into the assembled skeleton becomes -1.
      vertices[at] = to.get(name) ?? -1;
    }
  }
}

/** Leaves in the accessory, class and number slots only what this creature wears. */
function fixSpecialSlots(skin: Record<string, Record<string, AttachmentJson>>, combo: ComboMap): void {
  // Object.entries has taken its list beforehand, so entries of `skin` can be replaced during the
  // loop.
  for (const [slot, attachments] of Object.entries(skin)) {
    const keepOnly = (name: string): void => {
      skin[slot] = attachments[name] ? { [name]: attachments[name] } : {};
    };
    if (ACESSORY_SLOTS.includes(slot)) {
      const worn = combo.get(slot);
      if (worn === undefined) {
        skin[slot] = {};
        continue;
      }
      const attachment = attachments[worn] ?? attachments[`${worn}_00`];
      // Files the worn accessory under the slot's own name, the name that `exportAvatarLayers`
      // tries first. If neither spelling is found, the slot stays as it was.
      if (attachment) attachments[slot] = attachment;
    } else if (slot === 'body-class') {
      keepOnly(`body-class-${combo.get('body-class')}`);
    } else if (slot.startsWith('body-id-') && combo.has('body-id')) {
      // Without a 'body-id' in the combo the number slots keep all their attachments.
      keepOnly(`body-id-${digitOfSlot(slot, combo.get('body-id')!)}-${combo.get('body-class')}`);
    }
  }
}

/** The digit, in two characters, that one of the number slots f to a shows; "-1" for none. */
function digitOfSlot(slot: string, id: string): string {
  // Short ids are moved towards the middle of the six places by spaces in front. '1234' becomes '
  // 1234', so slot f shows nothing, e to b show 1 to 4, and a, past the end, shows nothing.
  const centred = id.length <= 4 ? id.padStart(Math.trunc((6 - id.length) / 2) + id.length) : id;
  const digit = centred['f'.charCodeAt(0) - slot.charCodeAt('body-id-'.length)] ?? '';
  return /^\d$/.test(digit) ? `0${digit}` : '-1';
}
