// The four tables from which creatures are mixed. They stand in mixer/data as genes.json, samples.json,
// variants.json and animations.json, written by the art tools and bundled with the game.
import type {
  AttachmentJson,
  BoneJson,
  BoneTimelinesJson,
  DrawOrderKeyJson,
  IkJson,
  SlotJson,
  SlotTimelinesJson,
  TransformJson,
} from '../skeleton/json-layout.ts';

export interface MixerTable<Items> {
  version: number;
  items: Items;
}

/** One row of the colour table; a creature's colour variant is the row's number. */
export interface ColorRow {
  index: number;
  /** Names the coloured pictures: "beast-02", "plant-summer", "body-frosty". */
  key: string;
  /** Body skin: 0 plain, 1 frosty, 2 summer, 3 nightmare. */
  skin: number;
  /** Lower case, or "any". */
  class: string;
  /** -1 for any. */
  color_value: number;
  /** Six hexadecimal digits each. */
  primary1: string;
  shaded1: string;
  primary2: string;
  shaded2: string;
  line: string;
  /** Seven characters, one for each of body, back, ear, eyes, horn, tail and mouth; "1" takes the "-shift" picture. */
  partColorShift: string;
}

export interface BodyRow {
  index: number;
  skin: number;
  /** -1 for any. */
  bodyValue: number;
  /** -1 for any, else 0 or 1. */
  mysticValue: number;
  /** A body sample. */
  bodyName: string;
}

export interface PartRow {
  /** Lower case. */
  class: string;
  /** "eyes", "ears", "horn", "mouth", "back" or "tail" */
  partType: string;
  partValue: number;
  /** 14 sample names by part skin; "" where there is no art. */
  skins: string[];
  /** The same for grown parts. */
  skinsLv2: string[];
}

export interface GenesItems {
  colors: ColorRow[];
  bodies: BodyRow[];
  parts: PartRow[];
}

/** A small skeleton with the whole rig and the pictures of one body or one part set. */
export interface SampleSkeleton {
  bones: BoneJson[];
  slots: SlotJson[];
  ik: IkJson[];
  transform?: TransformJson[];
  /** One skin, "default"; every attachment has a `path` such as "beast-04.back". */
  skins: { name: string; attachments: Record<string, Record<string, AttachmentJson>> }[];
  events: Record<string, object>;
  /** Animation name to the key of the variant that this sample uses. */
  keyAnimations: Record<string, string>;
}

export interface SamplesItems {
  buildTime: string;
  /** Slot name, then accessory, to what the idle animations do with the slot. */
  accessoryAnims: Record<string, Record<string, SlotTimelinesJson>>;
  /** A name to the names that must come before it. */
  sortingRules: Record<string, string[]>;
  /** By sample name: "body-normal", "beast-04", "beast-04-lv2". */
  items: Record<string, SampleSkeleton>;
}

/** "<sample>.<attachment>" of every picture that comes in colours, as a list or joined with commas. */
export type VariantsItems = string | string[];

export interface AnimationHeader {
  name: string;
  crcKeys: string[];
  /** One of `crcKeys`. */
  defaultKey: string;
}

export interface AnimationVariant {
  bones: Record<string, BoneTimelinesJson>;
  slots: Record<string, SlotTimelinesJson>;
  events?: { time?: number; name: string }[];
  drawOrder?: DrawOrderKeyJson[];
}

export interface AnimationsItems {
  header: AnimationHeader[];
  /** By variant key. */
  animations: Record<string, AnimationVariant>;
}

export type GenesTable = MixerTable<GenesItems>;
export type SamplesTable = MixerTable<SamplesItems>;
export type VariantsTable = MixerTable<VariantsItems>;
export type AnimationsTable = MixerTable<AnimationsItems>;
