// The round badge beside a stump: a cream disc with a rim and a picture, which can be tapped.
import Phaser from 'phaser';
import type { ScreenPoint } from '../../../td/content/road-maps.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { CLICKABLE, COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import { fieldWords } from '../../battle/geometry.ts';
import { Sketch } from '../../battle/hud/gauges.ts';
import { onTap } from '../../battle/taps.ts';
import { villageDepths } from './village.ts';

export interface BadgeLook {
  /** Key of its picture, and how large that is. */
  art: string;
  size: number;
  /** A badge that can do nothing just now has only a thin rim. */
  lively: boolean;
  rim?: number | undefined;
}

/** On a small screen badges grow, as far as two of them beside one stump have room. */
const mostGrowth = 1.25;

export class Badge {
  /** Its origin is the badge's middle. */
  readonly view: Phaser.GameObjects.Container;
  private readonly face: Sketch;
  private picture: Phaser.GameObjects.Image | undefined;

  constructor(
    private readonly battle: BattleScene,
    readonly at: ScreenPoint,
    private readonly r: number,
    depth: number = villageDepths.badges,
  ) {
    const { add, layers } = battle;
    this.face = new Sketch(add.graphics());
    this.view = add.container(at.x, at.y, [this.face.g]);
    layers.inWorld(add.container(0, 0, [this.view]).setDepth(depth));
  }

  /** Makes it answer presses within `reach` of its middle. A press on it closes no panel. */
  zone(name: string, reach: number): Phaser.GameObjects.Zone {
    const zone = this.battle.add.zone(0, 0, 2 * reach, 2 * reach).setName(name);
    const hitArea = new Phaser.Geom.Circle(reach, reach, reach);
    zone.setInteractive({ ...CLICKABLE, hitArea, hitAreaCallback: Phaser.Geom.Circle.Contains });
    this.view.add(zone);
    this.battle.gestures.groundZones.add(zone);
    return zone;
  }

  onTap(name: string, reach: number, tapped: () => void): this {
    const { battle } = this;
    onTap(this.zone(name, reach), (pointer) => {
      const isFree = battle.ready && !battle.paused && battle.canActHere;
      if (isFree && !battle.gestures.isSlip(pointer, name)) tapped();
    });
    return this;
  }

  show({ art, size, lively, rim = COLORS.outline }: BadgeLook): void {
    const { r, view } = this;
    view.setScale(Math.min(mostGrowth, fieldWords()));
    this.face.show(`${art} ${lively} ${rim}`, (g) => {
      g.fillStyle(COLORS.outline).fillCircle(0, 0, r + 2);
      if (lively) g.fillStyle(rim).fillCircle(0, 0, r + 0.5);
      g.fillStyle(COLORS.cream).fillCircle(0, 0, lively ? r - 2.5 : r + 0.5);
      this.picture?.destroy();
      this.picture = addPicture(this.battle, art, 0, 0, size);
      if (this.picture) view.addAt(this.picture, 1);
    });
  }
}
