/*
 * Reads a small hand-written atlas and checks its pages and regions, the page coordinates of a
 * turned region, and the error for an incomplete one.
 */
import { describe, expect, it } from 'vitest';
import { readAtlas, regionUv } from './atlas.ts';

const text = `

figure.png
size: 100,100
format: RGBA8888
repeat: none
head
  rotate: true
  xy: 0, 0
  size: 10, 20
  index: -1
leg
  rotate: 90
  xy: 30, 40
  size: 20, 10
  orig: 24, 16
  offset: 1, 2

spare.png
leg
  xy: 5, 5
  size: 7.9, 8
`;

describe('readAtlas', () => {
  it('reads pages and regions, the later region of a name counting', () => {
    // The second page has no size line, so its width falls back to 0, and 7.9 is cut to 7.
    const { pages, regions } = readAtlas(text.replaceAll('\n', '\r\n'));
    expect(pages.map(({ name, width }) => [name, width])).toEqual([
      ['figure.png', 100],
      ['spare.png', 0],
    ]);
    expect(regions.get('leg')).toMatchObject({
      x: 5,
      width: 7,
      originalWidth: 7,
      offsetX: 0,
      page: pages[1],
    });

    // Cutting the text before the spare page keeps the first leg from being replaced; its rotate
    // value of 90 counts as unturned, since only the word true turns a region.
    const first = readAtlas(text.slice(0, text.indexOf('spare'))).regions.get('leg');
    expect(first).toMatchObject({
      rotate: false,
      originalWidth: 24,
      originalHeight: 16,
      offsetX: 1,
      offsetY: 2,
    });
  });

  it('turns a rotated region back', () => {
    const { regions } = readAtlas(text);
    const head = regions.get('head');
    expect(head).toMatchObject({ rotate: true, packedWidth: 20, packedHeight: 10 });
    // The packed box ends at 20/100 = 0.2 and 10/100 = 0.1, so the region's top left lands on the
    // box's bottom left.
    expect(regionUv(head, 0, 0)).toEqual([0, 0.1]);
    expect(regionUv(head, 1, 0)).toEqual([0, 0]);
    expect(regionUv(head, 1, 1)).toEqual([0.2, 0]);
  });

  it('refuses a region without a place or a size', () => {
    expect(() => readAtlas('page.png\nsize: 8,8\nhead\n  size: 4,4\n')).toThrow('head');
    expect(() => readAtlas('page.png\nsize: 8,8\nhead\n  xy: 4,4\n')).toThrow('head');
  });
});
