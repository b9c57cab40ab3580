// Where a creature has fallen a ghost waits with it, and counts the seconds.
import { spawnGhostFlame } from '../../../ombrel/creatures/ghost-flame.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import { showSeconds } from '../../../td/content/display.ts';
import type { Tower } from '../../../td/state/records.ts';
import { LetterText } from '../../../ui/drawing/letter-text.ts';
import { THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { figureDrop, figureScale } from '../constants.ts';
import { fieldWords, placeFigure } from '../geometry.ts';
import type { WorldFit } from '../points.ts';
import { GhostFaces } from './ghost-faces.ts';

/** Of the flame above its foot, at scale 1. */
const flameHeight = 176;

/**
 * The figure may be missing for a while, and the count is shown without it. The last written
 * second and the last placement are remembered so that an unchanged ghost costs little per frame.
 */
interface TowerGhost {
  obj: Armature | undefined;
  text: LetterText;
  seconds: number;
  /** Where it was placed, and how the world lay then. */
  col: number;
  row: number;
  world: WorldFit | undefined;
}

export class TowerGhosts {
  private readonly ghosts = new Map<number, TowerGhost>();
  private readonly faces: GhostFaces;

  constructor(private readonly battle: BattleScene) {
    this.faces = new GhostFaces(battle);
  }

  frame(): void {
    const { towers } = this.battle.viewing;
    let fallen = 0;
    for (const tower of towers) {
      if (tower.deadTicks <= 0) continue;
      fallen++;
      this.show(tower);
    }
    // By now each fallen tower has a ghost, so equal counts mean that none is left over. With
    // three ghosts and two fallen, the search below finds the one to remove.
    if (this.ghosts.size === fallen) return;
    for (const [id, ghost] of this.ghosts) {
      if (!towers.some((tower) => tower.id === id && tower.deadTicks > 0)) this.drop(id, ghost);
    }
  }

  clear(): void {
    for (const [id, ghost] of this.ghosts) this.drop(id, ghost);
  }

  private drop(id: number, { obj, text }: TowerGhost): void {
    this.ghosts.delete(id);
    obj?.destroy();
    text.destroy();
  }

  private show(tower: Tower): void {
    const { battle } = this;
    const ghost = this.ghosts.get(tower.id) ?? this.add(tower);
    if (!ghost.obj) {
      ghost.obj = this.spawn(tower);
      // Forgetting the world forces the placing below, without which a new figure would stay at 0,
      // 0.
      ghost.world = undefined;
    }
    // Ten ticks make a second and a started one counts in full: 25 ticks give 3, and so do 21, but
    // 20 give 2.
    const seconds = Math.ceil(tower.deadTicks / 10);
    if (seconds !== ghost.seconds) ghost.text.setText(showSeconds(tower.deadTicks));
    ghost.seconds = seconds;
    const { col, row } = tower;
    const world = battle.worldFit();
    // The fit is compared by identity, so a change made inside the same object would go unnoticed
    // here.
    if (ghost.world === world && ghost.col === col && ghost.row === row) return;
    ghost.world = world;
    ghost.col = col;
    ghost.row = row;
    const { x, y } = battle.plotAt(col, row);
    const scale = battle.plotScale(row);
    const size = figureScale.ghost * scale;
    if (ghost.obj) {
      placeFigure(ghost.obj, x, y + figureDrop, size);
      // Just in front of the creature's own depth. Note that towerDepth takes the row first, while
      // plotAt takes the column first.
      putAtDepth(ghost.obj, battle.towerDepth(row, col) + 0.001);
    }
    const words = fieldWords();
    // The count stands above the tip of the flame: at size 0.25 that is 44 units over the foot,
    // plus a gap that grows with the words.
    ghost.text.setScale(words).setPosition(x, y + figureDrop - flameHeight * size - 8 * words);
  }

  private add({ id, col, row }: Tower): TowerGhost {
    const text = new LetterText(this.battle, { size: 14, color: THEME.text, rim: 3 });
    // The impossible second -1 makes the first call of show write the text.
    this.battle.layers.front.add(text);
    const ghost = { obj: undefined, text, seconds: -1, col, row, world: undefined };
    this.ghosts.set(id, ghost);
    return ghost;
  }

  /** It appears wearing the creature's own face, so it waits until that has been settled. */
  private spawn(tower: Tower): Armature | undefined {
    // As long as there is no key the ghost stays without a figure, and show asks again in the next
    // frame.
    const key = this.faces.settledKey(tower.parts);
    return key === undefined ? undefined : spawnGhostFlame(this.battle, 0, 0, 'appear', undefined, key);
  }
}
