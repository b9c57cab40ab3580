// The creatures that stand on cards and in slots. Each is made once and moved, and is gone when it is not named.
import type { GameObjects } from 'phaser';
import type { TeamCard } from '../../../net/team/team-cards.ts';
import { lateOmbrel, type LateFigure } from '../../../ui/widgets/late-figure.ts';
import type { Point } from '../layout.ts';

type Container = GameObjects.Container;

export class Figures {
  private readonly view: Container;
  private readonly standing = new Map<string, LateFigure>();

  /** Lies over what `parent` holds so far. */
  constructor(
    parent: Container,
    private readonly look: { scale: number; spinnerAbove: number },
  ) {
    this.view = parent.scene.add.container();
    parent.add(this.view);
  }

  /** Each with where its feet are. */
  show(wanted: readonly (Point & { card: TeamCard })[]): void {
    for (const [id, { view }] of this.standing) {
      if (wanted.some(({ card }) => card.id === id)) continue;
      view.destroy();
      this.standing.delete(id);
    }
    for (const { card, x, y } of wanted)
      (this.standing.get(card.id) ?? this.add(card)).view.setPosition(x, y);
  }

  /** Takes one off its place for as long as the container answered lives, and shows it in there at this scale. */
  lift(card: TeamCard, scale: number): Container {
    const { scene } = this.view;
    const home = this.standing.get(card.id)?.view.setVisible(false);
    const { view } = lateOmbrel(scene, card.source, { x: 0, y: 30, scale, facing: 1 });
    return scene.add.container(0, 0, [view]).once('destroy', () => home?.setVisible(true));
  }

  arrived(): Promise<unknown> {
    return Promise.all([...this.standing.values()].map(({ arrived }) => arrived));
  }

  private add(card: TeamCard): LateFigure {
    const figure = lateOmbrel(this.view.scene, card.source, { x: 0, y: 0, facing: 1, ...this.look });
    this.view.add(figure.view);
    this.standing.set(card.id, figure);
    return figure;
  }
}
