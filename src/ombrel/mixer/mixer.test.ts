/*
 * Checks the mixer in stages: bits to structure, structure to sample names, names to one skeleton,
 * and the paths of its pictures. Small builders make the input, `genesOf` for genes with chosen
 * fields and `combo` for a complete creature with chosen changes. The suites share the loaded
 * tables in `genesStuff` and `mixerStuff` and only read them. Expected names and counts come from
 * those tables, so a change of the art data can fail a test while the code stays the same.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { ensureMixer } from '../creatures/figures.ts';
import { readSkeletonJson } from '../skeleton/skeleton-json.ts';
import { mixerStuff } from './assemble.ts';
import {
  genesStuff,
  getOmbrelBodyStructure512,
  getOmbrelSkeletonFromCombo,
  getOmbrelSkeletonFromGenes,
  getVariantAttachmentPath,
  ombrelPartTypes,
  type ComboMap,
} from './index.ts';

// Without loaded tables `getOmbrelSkeletonFromCombo` answers with an error and the gene lookups
// find no samples.
beforeAll(ensureMixer);

/** Genes with these fields, given as offset, width and value; everything else is 0. */
function genesOf(...fields: [offset: number, width: number, value: number][]): string {
  // Offsets count from the most significant bit, so [0, 5, 17] is shifted left by 507. Fields are
  // joined with OR: they must not overlap, and a value too big for its width would spill into the
  // field before it.
  const bits = fields.reduce(
    (sum, [offset, width, value]) => sum | (BigInt(value) << BigInt(512 - offset - width)),
    0n,
  );
  // Leading zeros are lost here, which does no harm because the reader aligns the number at its
  // low end.
  return `0x${bits.toString(16)}`;
}

/**
 * Within a part, 12 is the stage, 15 the inheritability, 16 the skin, 25 the first class and 30
 * the first value. The tail's stage, for example, lies at 128 + 320 + 12 = 460.
 */
const partAt = (index: number, offset: number): number => 128 + 64 * index + offset;
/** Every part of value 2. */
const plainParts = ombrelPartTypes.map((_, index) => [partAt(index, 30), 8, 2] as [number, number, number]);

/**
 * Builds a new map for each call, because the mixer changes the one it is given.
 */
const combo = (changes: Record<string, string> = {}): ComboMap =>
  new Map(
    Object.entries({
      body: 'body-normal',
      'body-class': 'plant',
      'accessory-air': 'accessory-air1a',
      eyes: 'beast-04',
      ears: 'bug-02',
      horn: 'beast-06',
      mouth: 'bird-02',
      back: 'reptile-08',
      tail: 'aquatic-10',
      ...changes,
    }),
  );

describe('genes', () => {
  it('are read bit by bit from the most significant end', () => {
    // 17 and 257 have both their first and last bit set, so a field read one bit off shows. The
    // tail is the last part and comes out right only if the five before it took 320 bits.
    const structure = getOmbrelBodyStructure512(
      genesOf(
        [0, 5, 17],
        [56, 9, 3],
        [65, 9, 257],
        [92, 6, 4],
        [partAt(5, 12), 3, 1],
        [partAt(5, 15), 1, 1],
        [partAt(5, 16), 9, 5],
        [partAt(5, 25), 5, 4],
        [partAt(5, 30), 8, 12],
      ),
    );
    expect(structure).toMatchObject({
      class: 'Dawn',
      bodySkin: 3,
      body: [257, 0, 0],
      primaryColors: [4, 0, 0],
    });
    expect(structure.parts.Tail).toMatchObject({
      stage: 1,
      skin: 5,
      skinInheritability: true,
      groups: [{ class: 'Aquatic', value: 12 }, {}, {}],
    });
    expect(getOmbrelBodyStructure512(genesOf([0, 5, 9])).class).toBe('Any');
    expect(() => getOmbrelBodyStructure512('no genes')).toThrow(SyntaxError);
  });

  it.each([
    [0, 0, 'body-normal', 'body-mystic-normal'],
    [2, 0, 'body-fuzzy', 'body-mystic-fuzzy'],
    [15, 0, 'body-tessel', 'body-normal'],
    [256, 0, 'body-sumo', 'body-normal'],
    [384, 0, 'body-bigyak', 'body-normal'],
    [99, 0, 'body-normal', 'body-normal'],
    [1, 2, 'body-summer', 'body-summer'],
  ])('choose the body %d with skin %d', (body, skin, plain, mystic) => {
    // Class bits left at 0 mean Beast, so `plainParts` stands for the beast parts of value 2. In
    // the last row both names agree, since a body skin other than 0 rules out the mystic body.
    const fields: Parameters<typeof genesOf> = [[56, 9, skin], [65, 9, body], ...plainParts];
    const bodyOf = (genes: string) => genesStuff.getAdultCombo(getOmbrelBodyStructure512(genes)).get('body');
    expect(bodyOf(genesOf(...fields))).toBe(plain);
    // One part with the mystic skin is enough.
    expect(bodyOf(genesOf(...fields, [partAt(0, 16), 9, 1]))).toBe(mystic);
  });

  it('show grown art at stage 1 only', () => {
    const hornAt = (stage: number) =>
      genesStuff
        .getAdultCombo(getOmbrelBodyStructure512(genesOf(...plainParts, [partAt(3, 12), 3, stage])))
        .get('horn');
    expect([0, 1, 2].map(hornAt)).toEqual(['beast-02', 'beast-02-lv2', 'beast-02']);
  });

  it('give a skeleton, with what is asked on top', () => {
    // The override 2 grows the tail, although a stage of 2 in the genes would not.
    const result = getOmbrelSkeletonFromGenes(genesOf(...plainParts), new Map([['tail.stage', '2']]), true);
    expect(result.error).toBeUndefined();
    expect(result.variant).toBe('beast-00');
    expect(result.combo?.get('tail')).toBe('beast-02-lv2');
    expect(result.skeletonDataAsset?.animations).toBeUndefined();
  });
});

describe('combos', () => {
  it('become one skeleton whose pictures lie in their order', () => {
    const { skeletonDataAsset: record, combo: made } = getOmbrelSkeletonFromCombo(combo(), 10);
    const order = record!.slots.map((slot) => slot.name);
    const places = ['tail', 'back', 'ear-right', 'body', 'ear-left', 'eyes', 'mouth'].map((name) =>
      order.indexOf(name),
    );
    expect(places).toEqual(places.toSorted((one, other) => one - other));
    // `indexOf` gives -1 for a missing slot, which would sort to the front. With the order proved,
    // a first place of at least 0 shows that all seven slots exist.
    expect(places[0]).toBeGreaterThanOrEqual(0);
    expect([made?.get('accessory-air'), made?.get('body-air')]).toEqual(['accessory-air1a', 'body-air1a']);
    const { attachments } = record!.skins[0]!;
    expect(attachments.horn?.horn?.path).toBe('beast-06.horn');
    expect(attachments['ear-left']?.['ear-left']?.path).toBe('bug-02.ear-left');
    expect(attachments['leg-back-left']?.['leg-back-left']?.path).toBe('body-normal.leg-back-left');
    expect(attachments['body-air']?.['body-air']).toEqual(attachments['body-air']?.['body-air1a']);
  });

  it('wear a body skin together with its colours', () => {
    const made = combo({ 'body.skin': '3' });
    // The 10 is ignored: a body skin makes the mixer look up the colour row again, by skin 3 and
    // class plant.
    expect(getOmbrelSkeletonFromCombo(made, 10, true).variant).toBe('plant-nightmare');
    expect(made.get('body')).toBe('body-nightmare');
  });

  it('carry their colour in the slots when asked', () => {
    const summer = genesStuff.getOmbrelColorsVariant(0, 2, 'Beast');
    const { skeletonDataAsset } = getOmbrelSkeletonFromCombo(combo({ 'embedded-color': '1' }), summer, true);
    const colours = new Map(skeletonDataAsset!.slots.map((slot) => [slot.name, slot.color]));
    // Hexadecimal 31 is row 49, the summer variant; 02 marks the tail as shifted and 00 the body
    // as not, and ff is the alpha.
    expect([colours.get('tail'), colours.get('body')]).toEqual(['310200ff', '310000ff']);
  });

  it('tell what they lack', () => {
    // The failure is caught and told in the result, so nothing is thrown here.
    expect(getOmbrelSkeletonFromCombo(combo({ horn: 'beast-99' }), 0).error).toContain('beast-99');
  });

  it('mix every part with every body', () => {
    const bodies = new Set(genesStuff.bodySamples.map((row) => row.bodyName));
    const slotOf = { Eyes: 'eyes', Mouth: 'mouth', Ears: 'ears', Horn: 'horn', Back: 'back', Tail: 'tail' };
    for (const body of bodies) {
      for (const part of genesStuff.partSamples) {
        // Drops the empty names that stand for missing art, and names listed twice.
        for (const sample of new Set([...part.skins, ...part.skinsLv2].filter(Boolean))) {
          const { error } = getOmbrelSkeletonFromCombo(
            combo({ body, [slotOf[part.partType]]: sample }),
            0,
            true,
          );
          if (error) expect.fail(`${sample} on ${body}: ${error}`);
        }
      }
    }
    // Empty tables would let the loops pass without a single mix; the count rules that out.
    expect(bodies.size * genesStuff.partSamples.length).toBe(13 * 192);
  });
});

describe('animations', () => {
  it('move nothing that the creature lacks and show only what it has', () => {
    const data = readSkeletonJson(getOmbrelSkeletonFromCombo(combo(), 0).skeletonDataAsset!);
    expect(data.animations.size).toBe(mixerStuff.animationHeaders.length);
    for (const { name, timelines } of data.animations.values()) {
      for (const timeline of timelines) {
        if (timeline.kind !== 'attachment') continue;
        const slot = data.slots[timeline.slot]!;
        const known = data.skins[0]?.slots.get(timeline.slot);
        for (const key of timeline.keys) {
          // A key with the name null asks for no picture, so it is allowed even on a slot without
          // attachments.
          if (key.name !== null && !known?.has(key.name))
            expect.fail(`${name}: ${slot.name} has no "${key.name}"`);
        }
      }
    }
  });
});

describe('getVariantAttachmentPath', () => {
  // The third row has six flags instead of seven, so none of them counts. The last picture is not
  // in `variantList` and gets neither colour nor shift, whatever its flags say.
  it.each([
    ['body', 'body-normal.body', '0000000', 'body-normal/body/beast-summer.png'],
    ['body', 'body-normal.body', '1000000', 'body-normal/body/beast-summer-shift.png'],
    ['body', 'body-normal.body', '100000', 'body-normal/body/beast-summer.png'],
    ['tail', 'beast-04.tail', '0000011', 'beast-04/tail.png'],
  ])('%s %s with flags %s', (slot, path, shift, expected) => {
    expect(getVariantAttachmentPath(slot, path, 'beast-summer', shift)).toBe(expected);
  });
});
