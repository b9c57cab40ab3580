// Where a finger may come down while a ring is open. The chosen itself counts: whoever presses it again lets go of it.
import type Phaser from 'phaser';
import type { BattleScene } from '../battle-scene.ts';
import { figureDrop } from '../constants.ts';
import { canvasToHud, worldToScreen } from '../geometry.ts';
import { biteInCorner, tabSpot, thumbGroup, trayTabs } from '../hud/bottom-row.ts';
import type { HudPoint } from '../points.ts';

/** From a creature's feet down to its level, and from there to the green arrow. In world units. */
const levelDrop = 10;
const besideLevel = 40;
/** From the middle of a button along the screen's edge to its rim. In interface units. */
const buttonRim = 26;

export const pressedPlaces = (battle: BattleScene): HudPoint[] => [
  ...onField(battle),
  ...onLevels(battle),
  ...atEdge(battle),
];

/** Head, middle and foot of everybody and everything that stands there. Only the hero does not stay where it is. */
const onField = ({ gestures }: BattleScene): HudPoint[] =>
  [...gestures.groundZones]
    .filter(({ type, name }) => type === 'Zone' && name !== 'hero')
    .flatMap((zone) => {
      const { centerX: x, y, height } = (zone as Phaser.GameObjects.Zone).getBounds();
      return [1, 2, 3].map((quarters) => canvasToHud({ x, y: y + (quarters * height) / 4 }));
    });

const onLevels = (battle: BattleScene): HudPoint[] =>
  battle.plotCells().flatMap(({ col, row }) => {
    const { x, y } = battle.plotAt(col, row);
    return [x, x + besideLevel].map((at) => worldToScreen(at, y + figureDrop + levelDrop));
  });

function atEdge(battle: BattleScene): HudPoint[] {
  const { row } = battle.actionRow;
  const tabs = trayTabs.map((tab) => tabSpot(row, tab));
  const { horn, tail, pouch, boon } = thumbGroup(row);
  const underThumb = biteInCorner(row) ? [horn, tail, pouch, boon] : [];
  return [...tabs, ...underThumb, battle.hudSpot('horn')].flatMap((spot) =>
    spot ? [-buttonRim, 0, buttonRim].map((down) => ({ x: spot.x, y: spot.y + down })) : [],
  );
}
