// What the player has tapped. There is one selection at a time; the ring, the card and the reach on the board follow it.
import { towerAt, type Board, type Tower, type Ward } from '../../td/state/records.ts';

export type Selected =
  | { kind: 'creature'; col: number; row: number }
  | { kind: 'ward' | 'monster' | 'roadBody'; id: number }
  | { kind: 'totem' | 'emptyPlot'; slot: number }
  /** A totem stone in the tray. */
  | { kind: 'stone'; id: string }
  /** A house, a forge: something of the ground's own, by a name that the ground gives it. */
  | { kind: 'works'; id: string }
  /** What one wearer has on, and everything that the village owns. */
  | { kind: 'worn' | 'bag' }
  | { kind: 'crystal' | 'hero' | 'banker' | 'smith' | 'shaman' | 'shamanStone' };

export class Selection {
  private selected: Selected | undefined;

  constructor(private readonly changed: () => void) {}

  get current(): Selected | undefined {
    return this.selected;
  }

  is(target: Selected): boolean {
    const now: Record<string, unknown> = this.selected ?? {};
    return Object.entries(target).every(([field, value]) => now[field] === value);
  }

  /** Closes the ring and the card, also when they were about the same. The caller opens the new ones. */
  select(target: Selected): void {
    this.selected = target;
    this.changed();
  }

  clear(): void {
    if (!this.selected) return;
    this.selected = undefined;
    this.changed();
  }

  /** A second tap lets go. True when the target is selected now. */
  toggle(target: Selected): boolean {
    if (this.is(target)) this.clear();
    else this.select(target);
    return this.is(target);
  }

  creatureOn(board: Board): Tower | undefined {
    const { selected } = this;
    return selected?.kind === 'creature' ? towerAt(board, selected.col, selected.row) : undefined;
  }

  wardOn({ wards }: Board): Ward | undefined {
    const { selected } = this;
    return selected?.kind === 'ward' ? wards.find(({ id }) => id === selected.id) : undefined;
  }

  /** A selection does not outlive what it is for. */
  dropIfGone(board: Board): void {
    if (this.selected && isGone(this.selected, board)) this.clear();
  }
}

function isGone(selected: Selected, board: Board): boolean {
  switch (selected.kind) {
    case 'creature':
      return !towerAt(board, selected.col, selected.row);
    case 'ward':
      return !board.wards.some(({ id }) => id === selected.id);
    case 'monster':
      return !board.monsters.some(({ id, hp }) => id === selected.id && hp > 0);
    case 'totem':
      return !board.totems.some(({ slot }) => slot === selected.slot);
    case 'emptyPlot':
      return board.totems.some(({ slot }) => slot === selected.slot);
    default:
      return false;
  }
}
