import type { GroundPath, RoadMap } from './road-map.ts';

/** Round the platform on the right, from the door to the crystal. */
// oxfmt-ignore
const rightRoad: GroundPath = [
  [256, 465], [326, 550], [354, 529], [383, 509], [413, 492], [445, 477], [478, 464], [511, 453],
  [545, 445], [579, 439], [613, 436], [648, 435], [683, 436], [717, 440], [752, 446], [786, 455],
  [819, 466], [851, 479], [883, 495], [913, 512], [942, 532], [969, 554], [995, 577], [1019, 602],
  [1041, 629], [1061, 658], [1080, 688], [1096, 719], [1110, 751], [1122, 784], [1131, 818], [1138, 852],
  [1142, 886], [1144, 921], [1144, 956], [1142, 991], [1137, 1025], [1129, 1059], [1119, 1092],
  [1107, 1125], [1093, 1157], [1076, 1188], [1058, 1217], [1037, 1245], [1018, 1360],
];

/** The same way as far as the fork, then round on the left. */
// oxfmt-ignore
const leftRoad: GroundPath = [
  [256, 465], [326, 550], [300, 573], [276, 598], [253, 625], [232, 653], [213, 683], [197, 714],
  [182, 746], [170, 779], [160, 813], [153, 847], [148, 881], [145, 916], [145, 951], [148, 986],
  [153, 1021], [160, 1055], [169, 1088], [181, 1121], [195, 1153], [212, 1184], [230, 1213], [250, 1241],
  [272, 1268], [296, 1293], [322, 1317], [350, 1339], [379, 1358], [409, 1376], [440, 1391], [472, 1404],
  [505, 1415], [539, 1424], [573, 1430], [608, 1434], [643, 1435], [678, 1434], [713, 1431], [747, 1425],
  [781, 1417], [815, 1406], [848, 1393], [879, 1378], [910, 1360],
];

/** From the end of the left road round the crystal, and back up the right road to the door. */
const escapePath: GroundPath = [
  [910, 1360],
  [964, 1392],
  [1018, 1360],
  ...rightRoad.slice(20, 44).reverse(),
  [934, 475],
];

export const coliseumMap: RoadMap = {
  id: 'coliseum',
  iso: { num: 2, den: 5 },
  lift: 74,
  roads: [rightRoad, leftRoad],
  door: { x: 256, y: 186 },
  crystal: { x: 964, y: 528 },
  stands: [
    { col: 0, row: 0, x: 495, y: 248 },
    { col: 1, row: 0, x: 645, y: 248 },
    { col: 2, row: 0, x: 795, y: 248 },
    { col: 0, row: 1, x: 420, y: 300 },
    { col: 1, row: 1, x: 570, y: 300 },
    { col: 2, row: 1, x: 720, y: 300 },
    { col: 3, row: 1, x: 870, y: 300 },
    { col: 0, row: 2, x: 495, y: 352 },
    { col: 1, row: 2, x: 645, y: 352 },
    { col: 2, row: 2, x: 795, y: 352 },
  ],
  reach: 350,
  rangeK: 80,
  orlenHome: { x: 645, y: 374 },
  escape: { road: 1, path: escapePath },
};

export const { iso: coliseumIso, roads: coliseumRoads, crystal: coliseumCrystal } = coliseumMap;
