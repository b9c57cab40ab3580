// A small figure made by hand, with one of everything that the runtime applies: for tests and measurements.
import type { FigureTexture, ResolveImage } from './geometry.ts';
import type { QuadBatch } from '../../render/quad-batch.ts';
import type { SkeletonJson } from './json-layout.ts';

/**
 * Spread into a key to ease the way to the next one; the last key of a timeline goes without, as
 * nothing follows it.
 */
const ease = { curve: 0.25, c3: 0.75 };

/**
 * Bones and mesh hang together by number: the tail's vertices name bones 7 and 8, tail-1 and
 * tail-2, so a bone inserted before them would bind the mesh to the wrong ones. Each vertex lists
 * its bone count, then bone, x, y and weight for each. At rest the foot lies about 91 from the
 * thigh's start, within the 100 that thigh and shin reach, so the knee must bend; the first key of
 * walk moves it to about 103, out of reach. Halfway through walk the leg moves two slots up, from
 * index 2 to 4, in front of body and head.
 */
export const walkerJson: SkeletonJson = {
  skeleton: { version: '3.8.99', width: 200, height: 300 },
  bones: [
    { name: 'root' },
    { name: 'body', parent: 'root', y: 100, rotation: 90, length: 100 },
    { name: 'head', parent: 'body', x: 100, rotation: -90, length: 40 },
    { name: 'thigh', parent: 'root', y: 100, rotation: -90, length: 50 },
    { name: 'shin', parent: 'thigh', x: 50, length: 50 },
    { name: 'foot', parent: 'root', x: 10, y: 10 },
    { name: 'hat', parent: 'root', x: 30, y: 250 },
    { name: 'tail-1', parent: 'body', x: 20, rotation: 60, length: 40 },
    { name: 'tail-2', parent: 'tail-1', x: 40, rotation: 20, length: 40 },
  ],
  slots: [
    { name: 'shadow', bone: 'root', color: '00000080', attachment: 'shadow' },
    { name: 'tail', bone: 'body', attachment: 'tail' },
    { name: 'leg', bone: 'shin', attachment: 'leg' },
    { name: 'body', bone: 'body', attachment: 'body' },
    { name: 'head', bone: 'head', attachment: 'head' },
    { name: 'hat', bone: 'hat', attachment: 'hat' },
  ],
  ik: [{ name: 'leg', bones: ['thigh', 'shin'], target: 'foot', bendPositive: false }],
  transform: [
    {
      name: 'hat-on-head',
      order: 1,
      bones: ['hat'],
      target: 'head',
      y: 40,
      rotateMix: 0.5,
      scaleMix: 0,
      shearMix: 0,
    },
  ],
  skins: [
    {
      name: 'default',
      attachments: {
        shadow: { shadow: { width: 120, height: 20 } },
        leg: { leg: { x: 0, width: 100, height: 24 } },
        body: { body: { x: 50, rotation: -90, width: 90, height: 120 } },
        head: { head: { width: 70, height: 60 }, 'head-shut': { width: 70, height: 60 } },
        hat: { hat: { width: 50, height: 30 } },
        tail: {
          tail: {
            type: 'mesh',
            uvs: [0, 0, 0, 1, 0.5, 0, 0.5, 1, 1, 0, 1, 1],
            triangles: [0, 1, 2, 1, 2, 3, 2, 3, 4, 3, 4, 5],
            hull: 6,
            // prettier-ignore
            vertices: [
              1, 7, 0, 8, 1,  1, 7, 0, -8, 1,
              2, 7, 40, 8, 0.5, 8, 0, 8, 0.5,  2, 7, 40, -8, 0.5, 8, 0, -8, 0.5,
              1, 8, 40, 8, 1,  1, 8, 40, -8, 1,
            ],
          },
        },
      },
    },
  ],
  events: { step: { int: 3 } },
  animations: {
    idle: {
      bones: {
        body: { scale: [{ ...ease }, { time: 0.5, x: 1.04, y: 0.98, ...ease }, { time: 1 }] },
        'tail-1': {
          rotate: [
            { angle: -10, ...ease },
            { time: 0.5, angle: 10, ...ease },
            { time: 1, angle: -10 },
          ],
        },
      },
    },
    walk: {
      slots: {
        head: {
          attachment: [{ name: 'head' }, { time: 0.5, name: 'head-shut' }, { time: 0.6, name: 'head' }],
        },
        hat: { color: [{ color: 'ffffffff' }, { time: 1, color: 'ff000000' }] },
      },
      bones: {
        body: { rotate: [{ angle: 0 }, { time: 0.5, angle: -20, curve: 'stepped' }, { time: 1, angle: 0 }] },
        foot: {
          translate: [
            { x: 40, ...ease },
            { time: 0.5, x: -40, ...ease },
            { time: 0.75, y: 30, ...ease },
            { time: 1, x: 40 },
          ],
        },
        'tail-2': { rotate: [{ angle: 20 }, { time: 0.5, angle: -20 }, { time: 1, angle: 20 }] },
      },
      deform: { default: { tail: { tail: [{}, { time: 1, offset: 4, vertices: [10, -10] }] } } },
      drawOrder: [{ time: 0 }, { time: 0.5, offsets: [{ slot: 'leg', offset: 2 }] }],
      events: [{ time: 0.5, name: 'step' }],
    },
  },
};

/**
 * Answers the same frame whatever name is asked for. It spans the whole picture, with v running
 * from 1 at v0 to 0 at v1.
 */
const wholeTexture = (glTexture: unknown): FigureTexture => ({
  get: () => ({ u0: 0, v0: 1, u1: 1, v1: 0, source: { glTexture } }),
});

/** Gives every path the same picture. */
export function onePicture(): ResolveImage {
  // Made once, outside the returned function, so that all paths share one image object and one
  // glTexture; making it inside would give each call a different texture.
  const image = { texture: wholeTexture({}), region: null };
  return () => image;
}

/** Takes quads as the renderer's batch does and keeps the last ones. */
export function emptyBatch(instancesPerBatch = 4096): QuadBatch & { runs: number } {
  // Each quad takes 4 * 7 = 28 values of four bytes, which must agree with floatsPerInstance
  // below; the default 4096 quads need 458,752 bytes. Both views lie over this one buffer, so
  // whole numbers and floats can be mixed within a quad.
  const bytes = new ArrayBuffer(instancesPerBatch * 4 * 7 * 4);
  const batch = {
    instanceCount: 0,
    instancesPerBatch,
    floatsPerInstance: 28,
    currentBatchEntry: { count: 0 },
    vertexBufferLayout: { buffer: { viewF32: new Float32Array(bytes), viewU32: new Uint32Array(bytes) } },
    runs: 0,
    // Answers 0 whatever textures it is given.
    batchTextures: () => 0,
    // Counts the run and starts again at the first quad. The bytes are not wiped, so what was
    // written stays readable until later quads overwrite it. It works on the batch by name and not
    // through this, so it can also be called detached.
    run: () => {
      batch.runs++;
      batch.instanceCount = 0;
    },
  };
  return batch;
}
