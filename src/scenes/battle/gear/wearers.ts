// Who wears gear, as the panels show them: with a name and a figure.
import type Phaser from 'phaser';
import { spawnOmbrelFigure } from '../../../ombrel/creatures/figures.ts';
import { evolvedSlots, heroEvolvedSlots } from '../../../ombrel/creatures/looks.ts';
import type { Hero, Tower } from '../../../td/state/records.ts';
import { classLabel } from '../../../ui/drawing/class-look.ts';
import { lateFigure, type FigureSpot } from '../../../ui/widgets/late-figure.ts';
import type { BattleScene } from '../battle-scene.ts';
import { idleFidgets } from '../../../ombrel/clips.ts';
import type { WearTarget } from './fitting.ts';

/** Nobody once the creature is sold. */
export function wearer({ myBoard }: BattleScene, target: WearTarget): Tower | Hero | undefined {
  // Read from the board at each call, so keep the target rather than the body it leads to.
  return 'hero' in target ? myBoard.hero : myBoard.towers.find(({ id }) => id === target.id);
}

export function wearerName(battle: BattleScene, body: Tower | Hero): string {
  // Having an `id` is what tells a tower from the hero, here and in `wearerFigure`.
  if ('id' in body) return battle.towerPanel.towerName(body);
  // The hero goes by the member's name, or by the label of its class when there is none.
  return battle.heroMember?.name ?? classLabel(body.bodyClass);
}

/**
 * Returns a container at once, and the figure joins it when it has been spawned, so callers can
 * place the view without waiting.
 */
export function wearerFigure(
  battle: BattleScene,
  body: Tower | Hero,
  spot: FigureSpot,
): Phaser.GameObjects.Container {
  const isHero = !('id' in body);
  const { source, evolved } = isHero
    ? (battle.heroMember ?? battle.looks.heroLook(battle.mine, body))
    : battle.towers.lookOf(body);
  // The hero and the creatures have separate rules for which slots show as evolved at a level.
  const grown = (isHero ? heroEvolvedSlots : evolvedSlots)(body.level, evolved);
  const spawn = async () => (await spawnOmbrelFigure(battle, source, 0, 0, grown)).obj;
  // `spot` is spread last, so a facing given there replaces the 1.
  const { view, arrived } = lateFigure(battle, { facing: 1, ...spot }, spawn);
  // Fidgets start only if a figure really arrives; nothing waits for this.
  void arrived.then((figure) => figure && idleFidgets(battle, figure));
  return view;
}
