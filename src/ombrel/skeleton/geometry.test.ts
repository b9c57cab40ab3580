/*
 * Checks how a posed skeleton becomes vertices and then quads in a batch. The walker data is
 * parsed once and shared, while tests that need a pose build a Skeleton of their own. One group
 * calls the geometry functions directly and compares their results. The other sends a whole figure
 * through `writeFigure` and reads the raw numbers back, seven for each vertex and four vertices
 * for each quad.
 */
import { describe, expect, it } from 'vitest';
import { emptyBatch, onePicture, walkerJson } from './fixture.ts';
import { FigureParts, meshVertices, pairTriangles, regionVertices, writeFigure } from './geometry.ts';
import type { MeshAttachment, RegionAttachment } from './skeleton-data.ts';
import { readSkeletonJson } from './skeleton-json.ts';
import { Skeleton } from './skeleton.ts';

const walker = readSkeletonJson(walkerJson);

function standing(): Skeleton {
  const skeleton = new Skeleton(walker);
  skeleton.solve();
  return skeleton;
}

/**
 * The cast to both types lets one helper feed regionVertices and meshVertices. It works only where
 * an attachment bears the name of its slot.
 */
const part = (skeleton: Skeleton, name: string) =>
  skeleton.getAttachment(skeleton.findSlot(name)!.index, name)! as RegionAttachment & MeshAttachment;

describe('attachments', () => {
  it('put a region without its blank margins where the whole picture would have it', () => {
    const skeleton = standing();
    const region = {
      name: 'shadow',
      page: { name: '', width: 100, height: 100 },
      rotate: false,
      x: 0,
      y: 0,
      width: 20,
      height: 5,
      packedWidth: 20,
      packedHeight: 5,
      originalWidth: 60,
      originalHeight: 10,
      offsetX: 30,
      offsetY: 5,
    };
    const corners: number[] = [];
    // Both scales are 2: 120 / 60 and 20 / 10. So left is -60 + 30 * 2 = 0, right 0 + 20 * 2 = 40,
    // bottom -10 + 5 * 2 = 0 and top 0 + 5 * 2 = 10.
    regionVertices(part(skeleton, 'shadow'), region, skeleton.findBone('root')!, corners);
    // The picture is stretched to 120 by 20.
    expect(corners).toEqual([0, 0, 0, 10, 40, 10, 40, 0]);
  });

  it('bend a mesh between the bones that hold it', () => {
    const skeleton = standing();
    const mesh = part(skeleton, 'tail');
    const at = (bone: string, x: number, y: number) => skeleton.findBone(bone)!.localToWorld(x, y);
    const vertices = meshVertices(mesh, skeleton.findSlot('tail')!, skeleton);
    expect(vertices).toHaveLength(12);
    expect(vertices[0]).toBeCloseTo(at('tail-1', 0, 8).x);
    // Index 4 is the x of the third vertex, which both bones hold by half, so it lies midway
    // between their two places.
    expect(vertices[4]).toBeCloseTo((at('tail-1', 40, 8).x + at('tail-2', 0, 8).x) / 2);
    expect(vertices[11]).toBeCloseTo(at('tail-2', 40, -8).y);
  });

  it('join neighbouring triangles into quads', () => {
    // The first two triangles share 1 and 2, which go in the middle. The third has no partner and
    // repeats its last vertex.
    expect([...pairTriangles(Uint16Array.of(0, 1, 2, 1, 2, 3, 4, 5, 6))]).toEqual([0, 1, 2, 3, 4, 5, 6, 6]);
    // A flat triangle swallows none of its neighbour.
    expect([...pairTriangles(Uint16Array.of(0, 1, 1, 1, 2, 3))]).toEqual([0, 1, 1, 1, 1, 2, 3, 3]);
  });
});

describe('writeFigure', () => {
  const matrix = Float32Array.of(1, 0, 0, -1, 100, 200);
  const plain = { alpha: 1, shade: 1, flash: 0 };
  // The left edge lies at -60, and the matrix moves it by 100.
  const SHADOW_LEFT = 40;

  function write(look: Partial<typeof plain>, skeleton = standing(), batch = emptyBatch()) {
    const parts = new FigureParts(skeleton, onePicture());
    const shown = { ...plain, ...look };
    writeFigure(skeleton, parts, { matrix, alpha: shown.alpha }, shown, batch, null, {});
    const { viewF32, viewU32 } = batch.vertexBufferLayout.buffer;
    return { batch, numbers: viewF32, colours: viewU32, drawn: batch.instanceCount };
  }

  it('draws back to front, flipped into the screen', () => {
    const { numbers, colours, drawn } = write({});
    // Five regions and a tail of two quads.
    expect(drawn).toBe(7);
    expect(numbers.slice(0, 4)).toEqual(Float32Array.of(SHADOW_LEFT, 210, 0, 0));
    expect(colours[6]).toBe(0x80000000);
  });

  it.each([
    [{ shade: 0.1 }, 0xff1a1a1a],
    [{ alpha: 0.5 }, 0x80ffffff],
  ])('colours the body by %o', (look, colour) => {
    const skeleton = standing();
    // With the shadow gone, the body is written first and its colour lands in word 6.
    skeleton.findSlot('shadow')!.setAttachment(null);
    // 0.1 * 255 = 25.5 and 0.5 * 255 = 127.5; the clamped array rounds them to 26 (0x1a) and 128
    // (0x80).
    expect(write(look, skeleton).colours[6]).toBe(colour);
  });

  it('draws every part again in white for a flash, never more than fully', () => {
    const { colours, drawn } = write({ flash: 3 });
    expect(drawn).toBe(14);
    // The first quad takes 28 numbers, so these belong to the shadow's white copy. Strength 3 is
    // cut to 1, which leaves the shadow's own alpha.
    expect([colours[28 + 5], colours[28 + 6]]).toEqual([1 << 24, 0x80ffffff]);
  });

  it('goes on in the next batch when one is full', () => {
    const { batch, drawn } = write({}, standing(), emptyBatch(3));
    // Seven quads at three a batch fill two batches and leave one quad in the third.
    expect([batch.runs, drawn]).toEqual([2, 1]);
  });
});
