// A creature fires.
import { attackByMouth } from '../../../td/content/stand-stats.ts';
import type { CreatureClass } from '../../../td/content/creature.ts';
import type { Tower } from '../../../td/state/records.ts';
import { attackSound } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { clipNames, playClip, playsClip } from '../../../ombrel/clips.ts';
import { CLASS_SHOTS, timings } from '../constants.ts';

/**
 * Scene time of the last shot that was heard, shared by every tower. Minus infinity makes the
 * first gap infinite, so the first shot always sounds.
 */
let soundAt = -Infinity;

export interface Attack {
  tower: Tower;
  monster: number;
  /** Field x of the monster. */
  x: number;
  /** The class of the shooter's mouth. */
  mouth: CreatureClass;
  splash: boolean;
}

/** It turns to its target, casts and sends its shot off, with the sound of its class. */
export function towerAttackFx(battle: BattleScene, attack: Attack, viewed: boolean, time: number): void {
  const { tower, monster, mouth } = attack;
  const figure = battle.towers.views.get(tower.id);
  // A figure in the middle of its evolve clip is neither turned nor made to cast, as either would
  // spoil that clip. Its shot still flies, because the code below runs with or without a figure.
  if (figure && !playsClip(figure, clipNames.evolve)) {
    const facing = battle.towers.towerFaces(tower, monster, attack.x);
    if (battle.towers.towerFacing.get(tower.id) !== facing) {
      battle.towers.towerFacing.set(tower.id, facing);
      battle.towers.placeTower(tower);
    }
    playClip(figure, clipNames.cast, false, clipNames.idle);
  }
  const { style, color, sound } = CLASS_SHOTS[mouth];
  const effect = viewed ? battle.shots.wantStumpFx(tower.id, mouth, tower.bodyClass) : undefined;
  const { x, y } = battle.plotAt(tower.col, tower.row);
  // A mouth whose class splashes keeps the splash look even when the shot caught nobody but its
  // target.
  const splashes = attack.splash || attackByMouth[mouth] === 'splash';
  battle.shots.shoot(x, y, monster, color, style, splashes, effect);
  // Only the sound is held back, so this check has to come after the shot. A time before
  // `soundAt`, as after a clock that started over, counts as a new start; without that the shots
  // would stay mute until the clock caught up.
  if (time - soundAt < timings.shotSoundGap && time >= soundAt) return;
  soundAt = time;
  attackSound(mouth, sound);
}
