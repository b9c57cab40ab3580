// The one card that tells about what is selected. It takes the place of the ring, follows the fight while it is open,
// and goes with the selection.
import type Phaser from 'phaser';
import { drawNews, type PlacedButton } from '../../../render/noticed.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { timings } from '../constants.ts';
import { canvasToHud } from '../geometry.ts';
import { panelRanks } from '../registries.ts';
import type { BattleUnit } from '../units.ts';
import type { PanelBox } from './panel-box.ts';

export interface Card {
  readonly box: PanelBox;
  /** So much has changed that it must be made anew. */
  isStale?(): boolean;
  /** One press on it costs nothing, wherever its buttons have moved: none has to wait. */
  readonly isHarmless?: boolean;
  /** Repaints its live values in place. */
  refresh?(): void;
}

/** Makes a card and shows it; `close` is for its cross. Nothing means that there is nothing to tell any more. */
export type CardMaker = (close: () => void) => Card | undefined;

export class SelectionCard implements BattleUnit {
  private shown: { card: Card; make: CardMaker } | undefined;
  private refreshAt = 0;
  private frameShown = '';

  constructor(private readonly battle: BattleScene) {}

  get isOpen(): boolean {
    return this.shown !== undefined;
  }

  started(): void {
    const { panels, selection, ring, aim } = this.battle;
    panels.register({
      isOpen: () => selection.current !== undefined,
      box: () => {
        const box = this.shown?.card.box;
        return box && { centre: box.c, w: box.w, h: box.h };
      },
      // While one thumb aims, the other may press buttons.
      keepWhenHit: (hits) => aim.aiming || ring.holds(hits),
      close: () => selection.clear(),
      rank: panelRanks.selection,
    });
  }

  ticked(): void {
    this.battle.selection.dropIfGone(this.battle.viewing);
  }

  frame(time: number): void {
    if (!this.shown || time < this.refreshAt) return;
    this.refreshAt = time + timings.panelRefresh;
    const { card } = this.shown;
    if (card.isStale?.() && !this.isPressed) {
      if (card.isHarmless) return this.remake();
      drawNews(
        () => this.buttons,
        () => this.remake(),
      );
    } else card.refresh?.();
  }

  /** Those that have a name. */
  private get buttons(): PlacedButton[] {
    const { c } = this.shown?.card.box ?? {};
    return ((c?.list ?? []) as Phaser.GameObjects.Container[])
      .filter(({ input, name }) => input?.enabled && name)
      .map((button) => ({ button, sign: button.name, x: c!.x + button.x, y: c!.y + button.y }));
  }

  /** A button that is replaced under a finger would lose its press. The thumb that steers presses none. */
  get isPressed(): boolean {
    const box = this.shown?.card.box;
    if (!box) return false;
    const { input, heroControl } = this.battle;
    return input.manager.pointers.some((pointer) => {
      if (heroControl.stick.holds(pointer)) return false;
      const { x, y } = canvasToHud({ x: pointer.downX, y: pointer.downY });
      return (
        pointer.isDown && Math.abs(x - box.c.x) <= box.w / 2 + 14 && Math.abs(y - box.c.y) <= box.h / 2 + 14
      );
    });
  }

  /** At once: the player has turned a page of it. */
  remake(): void {
    if (this.shown) this.open(this.shown.make);
  }

  /** A phone's first touch, or its address bar, changes the canvas: the card finds its place anew. */
  layout(): void {
    const frame = `${hudFrame.w} ${hudFrame.h}`;
    if (frame !== this.frameShown) this.remake();
    this.frameShown = frame;
  }

  destroy(): void {}

  open(make: CardMaker): void {
    const { actionRow, ring, selection } = this.battle;
    actionRow.hideKeyCaps();
    ring.closeActionRing();
    this.close();
    const card = make(() => selection.clear());
    if (card) this.shown = { card, make };
    else selection.clear();
  }

  /** The selection stays. */
  close(): void {
    this.shown?.card.box.c.destroy();
    this.shown = undefined;
  }
}
