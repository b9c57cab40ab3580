/*
 * Lays out the ruins' ground, where six roads flow together like streams into one last stretch
 * before the crystal. The paths are nested by spreading: the western stretch runs into the
 * northern one, the southern into the eastern, and both of those into the last. A shared point is
 * therefore written once, and changing it moves each road that passes there. A stretch has to be
 * declared above those that spread it, since a const cannot be read before its line has run.
 */
import type { GroundPath, RoadMap } from './road-map.ts';

/** Every road ends on this one. */
// oxfmt-ignore
const lastStretch: GroundPath = [
  [765, 401], [813, 384], [858, 365], [909, 337], [954, 314], [986, 299],
];

/** Roads that run into each other on the way there. */
// oxfmt-ignore
const northStretch: GroundPath = [
  [643, 386], [704, 391], ...lastStretch,
];

// oxfmt-ignore
const westStretch: GroundPath = [
  [506, 405], [563, 391], ...northStretch,
];

// oxfmt-ignore
const eastStretch: GroundPath = [
  [803, 488], [784, 444], ...lastStretch,
];

// oxfmt-ignore
const southStretch: GroundPath = [
  [611, 597], [678, 593], [742, 567], [784, 529], ...eastStretch,
];

// oxfmt-ignore
const roads: readonly GroundPath[] = [
  [
    [624, 119], [598, 154], [579, 198], [598, 241], [634, 275], [653, 309], [659, 350], ...northStretch,
  ], // from the north, through the door
  [
    [3, 478], [96, 488], [192, 488], [288, 488], [384, 480], [456, 474], [470, 435], ...westStretch,
  ], // from the west
  [
    [19, 862], [96, 811], [173, 764], [256, 708], [333, 661], [416, 623], [512, 602], ...southStretch,
  ], // from the south-west
  [
    [592, 960], [576, 896], [557, 819], [550, 742], [563, 674], [589, 627], ...southStretch,
  ], // from the south
  [
    [1277, 457], [1203, 461], [1126, 468], [1050, 482], [973, 495], [896, 502], [832, 499], ...eastStretch,
  ], // from the east
  [
    [205, 247], [250, 282], [301, 299], [358, 329], [416, 367], [470, 399], ...westStretch,
  ], // from the north-west
];

/**
 * Rubble names roads by their index in `roads`, so reordering that list would put the stones on
 * the wrong road. Indexes 0 to 4 have an entry; 5, from the north-west, has none. The stand at col
 * 3, row 1 has two uses: it holds the rubble of road 3 and works the stone house. No `sortieRoad`
 * is given, so walkers go on up road 0, from the north, after the reversed last stretch.
 */
export const ruinsMap: RoadMap = {
  id: 'ruins',
  iso: { num: 3, den: 4 },
  lift: 0,
  roads,
  door: { x: 624, y: 90 },
  crystal: { x: 1024, y: 186 },
  stands: [
    { col: 0, row: 0, x: 541, y: 326 },
    { col: 1, row: 0, x: 620, y: 326 },
    { col: 2, row: 0, x: 699, y: 325 },
    { col: 3, row: 0, x: 579, y: 371 },
    { col: 1, row: 2, x: 660, y: 371 },
    { col: 0, row: 1, x: 691, y: 144 },
    { col: 1, row: 1, x: 301, y: 403 },
    { col: 2, row: 1, x: 464, y: 554 },
    { col: 3, row: 1, x: 671, y: 540 },
    { col: 0, row: 2, x: 957, y: 307 },
    { col: 0, row: 3, x: 323, y: 285 },
    { col: 2, row: 3, x: 483, y: 221 },
    { col: 3, row: 3, x: 854, y: 200 },
  ],
  reach: 60,
  rangeK: 45,
  orlenHome: { x: 627, y: 368 },
  orlenFetches: true,
  houses: [
    { kind: 'work', stand: { col: 0, row: 3 }, makes: 'food' },
    { kind: 'work', stand: { col: 3, row: 1 }, makes: 'stone', choices: ['stone'] },
    { kind: 'work', stand: { col: 2, row: 3 }, makes: 'wood' },
    { kind: 'road', stand: { col: 3, row: 3 }, forge: true },
  ],
  sortie: [...lastStretch].reverse(),
  rubble: {
    stone: 30,
    surge: { from: 10, perRoad: 2, every: 4 },
    roads: [
      { road: 0, stand: { col: 0, row: 1 }, at: { x: 595, y: 138 } },
      { road: 1, stand: { col: 1, row: 1 }, at: { x: 269, y: 366 } },
      { road: 2, stand: { col: 2, row: 1 }, at: { x: 397, y: 474 } },
      { road: 3, stand: { col: 3, row: 1 }, at: { x: 552, y: 557 } },
      { road: 4, stand: { col: 0, row: 2 }, at: { x: 960, y: 372 } },
    ],
  },
};
