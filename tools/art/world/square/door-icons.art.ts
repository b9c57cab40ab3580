// The badges on the square's signs: each is the thing that stands behind that door.
import { clip, fill, glow, inked, minus, sheet, within, type Drawing } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
import {
  GOLD,
  PAPER,
  WOOD,
  bar,
  big,
  crease,
  hard,
  icons,
  leaf,
  mid,
  round,
  soft,
  stick,
  tiny,
  twinkle,
} from '../icons/kit.ts';
import { gem, shard, STONES } from '../crystals.ts';
import { set } from '../scene.ts';

/**
 * The bite has 0.84 of the radius and sits to the right and a little above, so it breaks through
 * the rim there and leaves horns. For r 36 it is a circle of about 30, moved 18 right and 8.6 up,
 * and the sickle is about 26 at its thickest, on the lower left.
 */
const crescent = (x: number, y: number, r: number) =>
  minus(round(x, y, r), round(x + r * 0.5, y - r * 0.24, r * 0.84));

/**
 * Each method builds its badge from back to front, so the order of the calls decides what hides
 * what. Moving a part up or down in a method changes which edges are seen.
 */
const drawn = icons(
  {
    icon_guide(d: Drawing) {
      d.part(hard('8 84, 128 104, 248 80, 246 208, 150 218, 128 230, 106 218, 12 212', 12), '#5a6fc0', mid);
      d.part(soft('128 78 0, 78 52, 24 62 0, 24 192 0, 78 186, 128 208 0'), PAPER, mid);
      d.part(soft('128 78 0, 178 48, 232 58 0, 232 188 0, 178 184, 128 208 0'), '#fff2cc', mid);
      d.part(crescent(78, 122, 36), GOLD, tiny);
      // Each line of writing climbs to the right to match the slant of the page: for y 92 it goes
      // from (148, 100) by (180, 86) to (214, 88).
      for (const y of [92, 118, 144]) d.mark(crease(PAPER, `148 ${y + 8}, 180 ${y - 6}, 214 ${y - 4}`, 9, 3));
      d.part(hard('160 190, 190 184, 194 244, 177 230, 162 248', 3), '#e25b5b', tiny);
      leaf(d, 150, 42, 34, -58);
    },
    icon_leaderboard(d: Drawing) {
      // The posts start at y 90, behind the board that follows, so their feet are what shows,
      // below about 208.
      for (const x of [52, 204]) d.part(bar(`${x} 90, ${x} 240`, 22), '#8f5c3c', tiny);
      d.part(hard('26 78, 230 76, 226 208, 30 210'), WOOD, mid);
      d.part(hard('62 84, 192 82, 198 214, 178 228, 62 224', 5), PAPER, mid);
      d.part(hard('88 176, 78 116, 107 140, 128 104, 149 140, 178 116, 168 176', 4), GOLD, mid);
      d.part(round(128, 156, 10), '#e25b5b', tiny);
      d.mark(crease(PAPER, '88 200, 168 199', 9, 3));
      d.part(
        soft(
          '48 18 0, 128 22, 208 16 0, 248 82 0, 208 78 0, 190 90 0, 150 80 0, 120 90 0, 84 80 0, 58 92 0, 42 80 0, 8 86 0',
        ),
        '#e6c26e',
        mid,
      );
      // The straw fans out from the middle at 128: a crease from x 66 ends at 50.5, one from 190
      // at 205.5.
      for (const x of [66, 108, 150, 190])
        d.mark(crease('#e6c26e', `${x} 34, ${x + (x - 128) * 0.25} 68`, 6));
    },
    icon_forge(d: Drawing) {
      const stone = '#a79fae',
        mouth = soft('62 236 0, 62 178, 90 140, 128 130, 166 140, 194 178, 194 236 0');
      d.part(hard('40 18, 102 18, 96 100, 46 100', 6), '#b49a88', mid);
      d.part(hard('32 8, 110 8, 108 34, 34 34', 6), stone, tiny);
      d.part(hard('30 110, 226 110, 234 238, 22 238'), stone, big);
      d.mark(
        crease(stone, '30 170, 56 168', 6) +
          crease(stone, '202 196, 228 198', 6) +
          crease(stone, '28 206, 52 204', 6),
      );
      // Zero offsets for shade and light keep the mouth a flat dark hole instead of a raised
      // piece.
      d.part(mouth, '#5a2630', { shadeBy: [0, 0], lightBy: [0, 0] });
      // The flames are drawn down to y 240, past the mouth's lower edge at 236, and the clip trims
      // them to the opening.
      d.mark(
        clip(
          mouth,
          fill(
            soft('72 240, 76 196, 92 168 0, 106 188, 128 142 0, 150 184, 166 166 0, 182 200, 184 240'),
            '#f4793c',
          ) + fill(soft('96 240, 100 208, 114 206 0, 130 176 0, 146 208, 160 214, 160 240'), '#ffd166'),
        ),
      );
      // The roof comes after the chimney and the wall, and covers the chimney's foot and the
      // wall's upper edge.
      d.part(soft('70 56 0, 130 62, 196 52 0, 218 90, 248 122 0, 128 122, 10 126 0, 44 94'), '#6f7fae', mid);
      d.mark(crease('#6f7fae', '50 94, 128 94, 214 90', 6) + twinkle(214, 26, 20, '#ffd166'));
    },
    icon_inventory(d: Drawing) {
      const coat = '#6cb8a0';
      d.part(hard('38 104, 50 22 30, 206 18 30, 220 104'), '#9a5f3e', mid);
      d.mark(fill(hard('58 100, 66 40 18, 192 36 18, 202 100'), '#6a3550'));
      d.part(soft('56 120 0, 70 72, 116 50, 162 72, 176 120 0'), '#f28bb1', mid);
      // The pale wedge is the overlap of a triangle with the pink shape above. The outline is
      // written out twice, so both copies have to change together or the wedge will no longer fit.
      d.mark(
        fill(
          within(soft('56 120 0, 70 72, 116 50, 162 72, 176 120 0'), hard('116 48, 136 122, 96 122', 1)),
          '#fff0dc',
        ),
      );
      d.part(hard('170 116, 168 76, 190 46, 210 78, 204 116', 3), '#b9ccfa', tiny);
      // The chest's front follows its contents and hides their lower edges: the pink shape goes
      // down to 120 and the blue one to 116, while the front begins near 110.
      d.part(hard('22 112, 234 110, 226 234, 30 236', 12), WOOD, big);
      d.mark(crease(WOOD, '30 176, 128 178, 228 174'));
      for (const x of [48, 208])
        d.part(hard(`${x - 14} 110, ${x + 14} 110, ${x + 12} 236, ${x - 12} 236`, 4), GOLD, tiny);
      d.part(soft('70 106 0, 108 104 0, 108 160, 122 182, 106 198, 76 186, 72 150'), coat, tiny);
      d.mark(fill(stick('72 126, 107 126', 9, 1, 1), PAPER) + fill(stick('73 148, 107 148', 9, 1, 1), PAPER));
      d.part(round(156, 146, 22), GOLD, tiny);
      d.mark(fill(crescent(154, 146, 13), '#7a4a24'));
    },
    icon_shop(d: Drawing) {
      const plaster = '#f6e4bc';
      d.part(hard('128 22, 212 118, 208 240, 48 240, 44 118', 5), plaster, big);
      d.part(hard('128 4, 244 116, 216 132, 128 48, 40 132, 12 116', 7), '#d9784e', mid);
      d.part(round(128, 96, 21), '#ffd985', tiny);
      d.line(
        [
          [128, 76],
          [128, 116],
        ],
        5,
        1,
        1,
      );
      d.part(hard('62 160, 194 160, 194 226, 62 226', 4), '#5a3a44', tiny);
      for (const [x, colour] of [
        [90, '#6ccf5a'],
        [128, GOLD],
        [166, '#7fb6f0'],
      ] as const)
        d.part(round(x, 210, 16), colour, tiny);
      // The goods reach down to y 226 and the counter begins at 220, so it has to come after them
      // for them to seem to stand behind it.
      d.part(hard('40 220, 216 220, 212 244, 44 244', 5), WOOD, tiny);
      for (let i = 0; i < 5; i++) {
        // Five strips, 32 wide at the top and 42 at the bottom, so the awning spreads: the first
        // goes from 48–80 to 23–65, the last from 176–208 to 191–233. Even strips are red, which
        // puts red at both ends.
        const [top, low] = [48 + i * 32, 23 + i * 42];
        d.part(
          hard(`${top} 132, ${top + 32} 132, ${low + 42} 184 18, ${low} 184 18`, 2, 0),
          i % 2 ? '#fff4dc' : '#e25b5b',
          tiny,
        );
      }
    },
    icon_road(d: Drawing) {
      const board = '#d9a468';
      d.part(soft('40 244 0, 62 214, 128 202, 194 214, 216 244 0'), '#7cc05a', mid);
      // The post is painted over the mound and under both boards, so it seems to stand in the
      // grass and carry them.
      d.part(hard('106 22, 124 8, 142 22, 138 228, 108 228', 5), '#8f5c3c', mid);
      d.part(hard('212 128, 62 134, 22 166, 64 192, 212 184', 6), WOOD, mid);
      for (const x of [150, 168, 186]) d.mark(crease(WOOD, `${x + 6} 140, ${x} 158, ${x + 2} 176`, 7, 3.5));
      d.part(hard('30 44, 194 30, 246 68, 198 114, 34 120, 44 82', 6), board, mid);
      d.part(crescent(96, 78, 27), '#fff3cf', { shadeBy: [0, 0], lightBy: [0, 0] });
      d.mark(crease(board, '134 76, 200 71', 12, 4) + crease(board, '180 52, 204 71, 184 92', 12, 4));
    },
  },
  'ui/home',
);

function crystal(): string {
  // `glow` gives a pair, and both halves are needed: the first goes into the sheet as it is, the
  // second is the paint for the disc. The gem is set last, in front of the two shards.
  const halo = glow(128, 128, 126, [0.3, '#cfe0ff', 0.9], [1, '#cfe0ff', 0]),
    stones =
      set(shard(STONES.crystal, 3, 0), 46, 196, 62) +
      set(shard(STONES.crystal, 1, 0), 212, 150, 62) +
      set(gem(STONES.crystal, 0), 128, 246, 158);
  // The halo stays outside `inked`, so the dark outline follows the stones and not the edge of the
  // light.
  return sheet(256, 256, halo[0] + fill(round(128, 128, 126), halo[1]) + inked(stones, 5.5));
}

/**
 * The crystal makes its own sheet instead of going through `icons`, so its name, size and raster
 * are spelled out here. `draw` holds the function itself; nothing is drawn until it is called.
 */
export const products: Picture[] = [
  ...drawn,
  { file: 'ui/home/icon_talents.png', width: 256, height: 256, raster: 'resvg', draw: crystal },
];
