// Writes skeleton files, in the binary layout for monsters and in the JSON layout for figures that code edits.
import type { ClipRow, SkeletonFile, SlotTrack, Track } from './model.ts';

const VERSION = '3.8.99';
const WHITE = 0xffffffff;

/**
 * A byte buffer that grows as it is written. Numbers of several bytes go out with the high byte
 * first, the default of DataView.
 */
class Output {
  private bytes = new Uint8Array(4096);
  private view = new DataView(this.bytes.buffer);
  private used = 0;

  /**
   * Reserves count bytes and returns where they start. With 4094 used, asking for 4 makes a buffer
   * of 8196, copies the old bytes and returns 4094. The view must be renewed with it, or writes
   * would go to the old buffer.
   */
  private room(count: number): number {
    if (this.used + count > this.bytes.length) {
      const larger = new Uint8Array((this.used + count) * 2);
      larger.set(this.bytes);
      this.bytes = larger;
      this.view = new DataView(larger.buffer);
    }
    this.used += count;
    return this.used - count;
  }
  byte(value: number): void {
    const at = this.room(1);
    this.view.setUint8(at, value);
  }
  short(value: number): void {
    const at = this.room(2);
    this.view.setUint16(at, value);
  }
  colour(value: number): void {
    const at = this.room(4);
    this.view.setUint32(at, value);
  }
  floats(...values: number[]): void {
    for (const value of values) {
      const at = this.room(4);
      this.view.setFloat32(at, value);
    }
  }
  /**
   * Seven bits to a byte, lowest first, with the high bit set while more follow: 300 becomes 0xAC
   * 0x02. A negative value would turn into a large unsigned one of five bytes, so callers keep it
   * at 0 or above.
   */
  count(value: number): void {
    let rest = value >>> 0;
    while (rest > 0x7f) {
      this.byte((rest & 0x7f) | 0x80);
      rest >>>= 7;
    }
    this.byte(rest);
  }
  text(value: string | null): void {
    // Null is 0 and a text is its byte length plus 1, so a text of no length stays distinct from
    // null.
    if (value === null) return this.count(0);
    const encoded = new TextEncoder().encode(value);
    this.count(encoded.length + 1);
    // Reserve first: room() may replace this.bytes, so the array must be looked up afterwards.
    const at = this.room(encoded.length);
    this.bytes.set(encoded, at);
  }
  done(): Uint8Array {
    // A copy without the unused tail.
    return this.bytes.slice(0, this.used);
  }
}

/** Groups tracks by the bone or slot that they move, in first-seen order. */
function byOwner<T>(tracks: T[], owner: (track: T) => number): Map<number, T[]> {
  const groups = new Map<number, T[]>();
  for (const track of tracks) groups.set(owner(track), [...(groups.get(owner(track)) ?? []), track]);
  return groups;
}

export function writeSkeletonBinary(file: SkeletonFile): Uint8Array {
  const out = new Output();
  const texts: string[] = [];
  // Number of a text in the shared table, counted from 1 because 0 means null. push returns the
  // new length, which is just the number of the text it added.
  const ref = (value: string | null): number => {
    if (value === null) return 0;
    const known = texts.indexOf(value);
    return known >= 0 ? known + 1 : texts.push(value);
  };
  // Every text that is later written by number must be collected here, before the table goes out.
  // A text first met further down would get a number that the written table doesn't hold.
  for (const slot of file.slots) ref(slot.attachment);
  for (const attachment of file.attachments) {
    ref(attachment.key);
    ref(attachment.path);
  }
  for (const clip of file.clips)
    for (const track of clip.slots)
      if (track.kind === 'attachment') for (const [, name] of track.keys) ref(name);

  out.text(null); // hash
  out.text(VERSION);
  out.floats(0, 0, file.width, file.height);
  out.byte(0); // no editor data
  out.count(texts.length);
  for (const text of texts) out.text(text);

  out.count(file.bones.length);
  file.bones.forEach((bone, index) => {
    // A bone that is its own parent is refused as well. Poses are worked out in one pass, so the
    // parent's must be ready first.
    if (bone.parent >= index) throw new Error(`bone ${bone.name} stands before its parent`);
    out.text(bone.name);
    // The first bone has no parent entry. A later bone with parent -1 is hung on bone 0.
    if (index > 0) out.count(Math.max(0, bone.parent));
    const scale = bone.scale ?? 1;
    out.floats(0, bone.x, bone.y, scale, scale, 0, 0, 0);
    out.count(0);
    out.byte(0);
  });

  out.count(file.slots.length);
  for (const slot of file.slots) {
    out.text(slot.name);
    out.count(slot.bone);
    out.colour(WHITE);
    out.colour(0xffffffff); // no dark colour
    out.count(ref(slot.attachment));
    out.count(0);
  }
  for (let kind = 0; kind < 3; kind++) out.count(0); // no constraints

  // Attachments are grouped because each slot is written once, with its number of attachments
  // ahead of them.
  const skin = byOwner(file.attachments, (attachment) => attachment.slot);
  out.count(skin.size);
  for (const [slot, attachments] of skin) {
    out.count(slot);
    out.count(attachments.length);
    for (const attachment of attachments) {
      out.count(ref(attachment.key));
      out.count(0);
      // Only meshes have uvs; the rest are plain rectangles. The byte that follows tells the
      // reader which fields to expect.
      if ('uvs' in attachment) {
        out.byte(2);
        out.count(ref(attachment.path));
        out.colour(WHITE);
        // This count serves the vertices further down too, which get none of their own. There must
        // be one list of links for each uv pair, or the reader loses its place.
        out.count(attachment.uvs.length / 2);
        out.floats(...attachment.uvs);
        out.count(attachment.triangles.length);
        // Corners are vertex indices in 16 bits, so a mesh can address at most 65536 vertices.
        for (const corner of attachment.triangles) out.short(corner);
        out.byte(1);
        for (const links of attachment.vertices) {
          out.count(links.length);
          for (const [bone, x, y, weight] of links) {
            out.count(bone);
            out.floats(x, y, weight);
          }
        }
        out.count(0);
      } else {
        out.byte(0);
        out.count(ref(attachment.path));
        out.floats(0, attachment.x, attachment.y, 1, 1, attachment.width, attachment.height);
        out.colour(WHITE);
      }
    }
  }
  out.count(0); // no other skins
  out.count(0); // no events

  out.count(file.clips.length);
  for (const clip of file.clips) {
    out.text(clip.name);
    // Passes ref on so that attachment keys use the same table.
    writeClip(out, clip, ref);
  }
  return out.done();
}

function writeClip(out: Output, clip: ClipRow, ref: (name: string | null) => number): void {
  const slots = byOwner(clip.slots, (track) => track.slot);
  out.count(slots.size);
  for (const [slot, tracks] of slots) {
    out.count(slot);
    out.count(tracks.length);
    for (const track of tracks) {
      out.byte(track.kind === 'attachment' ? 0 : 1);
      out.count(track.keys.length);
      track.keys.forEach((key, index) => {
        out.floats(key[0]);
        if (track.kind === 'attachment') out.count(ref(key[1] as string | null));
        else {
          // White with the alpha in the lowest byte: 0.2 gives 51 and so 0xffffff33. The bitwise
          // or yields a negative number, which >>> 0 makes unsigned. Alpha must lie between 0 and
          // 1, as a larger one would run into the colour bits.
          out.colour((0xffffff00 | Math.round((key[1] as number) * 255)) >>> 0);
          // This byte stands between two keys, so the last key has none. Attachment keys, which
          // switch at once, have none at all.
          if (index < track.keys.length - 1) out.byte(0);
        }
      });
    }
  }
  const bones = byOwner(clip.bones, (track) => track.bone);
  out.count(bones.size);
  for (const [bone, tracks] of bones) {
    out.count(bone);
    out.count(tracks.length);
    for (const track of tracks) {
      // The position in this list is the number written, so its order belongs to the layout.
      out.byte(['rotate', 'translate', 'scale'].indexOf(track.kind));
      out.count(track.keys.length);
      track.keys.forEach((key, index) => {
        // The time comes first, then one value for a rotation and two for a shift or a scale.
        out.floats(...key);
        if (index < track.keys.length - 1) out.byte(0);
      });
    }
  }
  for (let kind = 0; kind < 6; kind++) out.count(0); // constraints, bends, draw order, events
}

/**
 * Keeps three decimals to shorten the JSON: 0.12345 becomes 0.123. The binary layout doesn't round
 * this way.
 */
const round = (value: number): number => Math.round(value * 1000) / 1000;

/** The same figure in the JSON layout. */
export function writeSkeletonJson(file: SkeletonFile): string {
  const attachments: Record<string, Record<string, unknown>> = {};
  for (const row of file.attachments) {
    // The JSON refers to slots and bones by name where the binary uses numbers. Names must be
    // unique, as two slots of one name would share this group.
    const of = (attachments[file.slots[row.slot].name] ??= {});
    const path = row.path === row.key ? {} : { path: row.path };
    if ('uvs' in row) {
      // One flat list, each vertex opening with its number of links. A vertex on bones 1 and 2 may
      // read 2, 1, 0, -20, 0.25, 2, 0, 5, 0.75.
      const vertices = row.vertices.flatMap((links) => [
        links.length,
        ...links.flatMap(([bone, x, y, weight]) => [bone, round(x), round(y), round(weight)]),
      ]);
      of[row.key] = {
        type: 'mesh',
        ...path,
        uvs: row.uvs.map(round),
        triangles: row.triangles,
        vertices,
        hull: 0,
      };
    } else {
      const { x, y, width, height } = row;
      of[row.key] = { ...path, x: round(x), y: round(y), width: round(width), height: round(height) };
    }
  }
  // Returns a name and its keys for Object.fromEntries, so of two tracks of one kind on a slot
  // only the later would remain. Alpha 0.2 is written 'ffffff33'; the padding keeps two digits for
  // small values, such as 05.
  const slotKeys = (track: SlotTrack): [string, unknown] =>
    track.kind === 'attachment'
      ? ['attachment', track.keys.map(([time, name]) => ({ time: round(time), name }))]
      : [
          'color',
          track.keys.map(([time, alpha]) => ({
            time: round(time),
            color: `ffffff${Math.round(alpha * 255)
              .toString(16)
              .padStart(2, '0')}`,
          })),
        ];
  const boneKeys = (track: Track): [string, unknown] =>
    track.kind === 'rotate'
      ? ['rotate', track.keys.map(([time, angle]) => ({ time: round(time), angle: round(angle) }))]
      : [track.kind, track.keys.map(([time, x, y]) => ({ time: round(time), x: round(x), y: round(y) }))];
  const clip = (row: ClipRow) => ({
    slots: Object.fromEntries(
      [...byOwner(row.slots, (track) => track.slot)].map(([slot, tracks]) => [
        file.slots[slot].name,
        Object.fromEntries(tracks.map(slotKeys)),
      ]),
    ),
    bones: Object.fromEntries(
      [...byOwner(row.bones, (track) => track.bone)].map(([bone, tracks]) => [
        file.bones[bone].name,
        Object.fromEntries(tracks.map(boneKeys)),
      ]),
    ),
  });
  // Zero positions, a scale of 1, a missing parent and a null attachment are left out, since
  // spreading false or null adds no field. A reader must fill in these defaults.
  return JSON.stringify({
    skeleton: { version: VERSION, width: file.width, height: file.height },
    bones: file.bones.map(({ name, parent, x, y, scale = 1 }) => ({
      name,
      ...(parent >= 0 && { parent: file.bones[parent].name }),
      ...(x !== 0 && { x: round(x) }),
      ...(y !== 0 && { y: round(y) }),
      ...(scale !== 1 && { scaleX: round(scale), scaleY: round(scale) }),
    })),
    slots: file.slots.map(({ name, bone, attachment }) => ({
      name,
      bone: file.bones[bone].name,
      ...(attachment && { attachment }),
    })),
    skins: [{ name: 'default', attachments }],
    animations: Object.fromEntries(file.clips.map((row) => [row.name, clip(row)])),
  });
}
