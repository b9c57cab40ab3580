// Where units announce what they do with pointers and which panels they may have open.
import type Phaser from 'phaser';
import type { Area } from '../../ui/screen/fit.ts';
import type { CanvasPoint, HudPoint } from './points.ts';

type Pointer = Phaser.Input.Pointer;
type Hits = readonly Phaser.GameObjects.GameObject[];

/** A pointer moved: the first claimant that answers true has it. */
const moveOrder = ['aim', 'item', 'totem', 'send', 'bench', 'move'] as const;

/** A pointer was released: the first claimant that answers true has it. */
const endOrder = ['aim', 'item', 'totem', 'send', 'move', 'tap', 'bench'] as const;

export type MoveClaimant = (typeof moveOrder)[number];
export type EndClaimant = (typeof endOrder)[number];

/** One press can be a tap, a drag or an aim: they are asked in a fixed order. */
export class PointerClaims {
  private readonly moves = new Map<MoveClaimant, (pointer: Pointer) => boolean>();
  private readonly ends = new Map<EndClaimant, (pointer: Pointer, hits: Hits) => boolean>();

  onMove(name: MoveClaimant, claim: (pointer: Pointer) => boolean): void {
    this.moves.set(name, claim);
  }

  onEnd(name: EndClaimant, claim: (pointer: Pointer, hits: Hits) => boolean): void {
    this.ends.set(name, claim);
  }

  move(pointer: Pointer): boolean {
    return moveOrder.some((name) => this.moves.get(name)?.(pointer) ?? false);
  }

  end(pointer: Pointer, hits: Hits): boolean {
    return endOrder.some((name) => this.ends.get(name)?.(pointer, hits) ?? false);
  }
}

/** Escape closes the highest that is open. */
export const panelRanks = { selection: 0, panel: 1, dialog: 2, aim: 3 } as const;

export interface PanelArea {
  centre: HudPoint;
  w: number;
  h: number;
}

/** A panel, picker, tip or ring that may lie open over the field. */
export interface OpenPanel {
  isOpen(): boolean;
  /** Half-open panels without a box close on every press outside what `keepWhenHit` names. */
  box?(): PanelArea | undefined;
  /** A press on one of these leaves it open. */
  keepWhenHit?(hits: Hits): boolean;
  close(): void;
  /** Stays open when the field is pressed or something else opens; Escape closes it all the same. */
  modal?: boolean;
  /** Lies over everything: while it is open, no press is meant for what is under it. */
  covering?: boolean;
  /** One of `panelRanks`; a plain panel unless it says otherwise. */
  rank?: number;
}

export class PanelList {
  private readonly panels: OpenPanel[] = [];

  register(panel: OpenPanel): void {
    this.panels.push(panel);
  }

  /**
   * The press went outside: closes every open panel that neither lies under it nor wants to stay. Answers where they lay.
   */
  closeOutside(at: HudPoint, hits: Hits): PanelArea[] {
    if (this.panels.some((panel) => panel.covering && panel.isOpen())) return [];
    return this.panels.flatMap((panel) => {
      if (panel.modal || !panel.isOpen() || panel.keepWhenHit?.(hits)) return [];
      const box = panel.box?.();
      if (box && isOn(box, at)) return [];
      panel.close();
      return box ?? [];
    });
  }

  /** Closes the panel on top; of two of one rank, the one registered later. False when none is open. */
  closeTop(): boolean {
    const open = this.panels.filter((panel) => panel.isOpen());
    const top = open.toSorted((a, b) => rankOf(a) - rankOf(b)).at(-1);
    top?.close();
    return top !== undefined;
  }

  /** Whether an open panel lies over some of the area. */
  covers({ x, y, w, h }: Area): boolean {
    return this.panels.some((panel) => {
      const box = panel.isOpen() ? panel.box?.() : undefined;
      if (!box) return false;
      const [dx, dy] = [box.centre.x - x - w / 2, box.centre.y - y - h / 2];
      return Math.abs(dx) < (w + box.w) / 2 && Math.abs(dy) < (h + box.h) / 2;
    });
  }

  /** All but the modal ones. */
  closeAll(): void {
    for (const panel of this.panels) if (!panel.modal && panel.isOpen()) panel.close();
  }

  get hasDialog(): boolean {
    return this.panels.some((panel) => panel.rank === panelRanks.dialog && panel.isOpen());
  }

  /** Two dialogs never lie on one another: the one that opens takes the place of the other. */
  closeDialogs(): void {
    for (const panel of this.panels) if (panel.rank === panelRanks.dialog && panel.isOpen()) panel.close();
  }

  /** Something new opens over the field: the cards of what was tapped before make room. */
  closeCards(): void {
    for (const panel of this.panels) if (!panel.modal && panel.isOpen() && panel.box?.()) panel.close();
  }
}

const rankOf = (panel: OpenPanel): number => panel.rank ?? panelRanks.panel;

export const isOn = ({ centre, w, h }: PanelArea, { x, y }: HudPoint): boolean =>
  Math.abs(x - centre.x) <= w / 2 && Math.abs(y - centre.y) <= h / 2;

/** How far a pointer has come since it went down, in canvas pixels. */
export function travelled(
  pointer: Pointer,
  from: CanvasPoint = { x: pointer.downX, y: pointer.downY },
): number {
  return Math.hypot(pointer.x - from.x, pointer.y - from.y);
}
