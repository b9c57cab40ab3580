// One visit to the Watch builder: what its tabs, its lesson and its way out share.
import type { GameObjects, Scene } from 'phaser';
import type { Session } from '../../net/types.ts';
import type { BodyClass, CreatureClass } from '../../td/content/creature.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import type { Commentary } from './commentary.ts';
import type { DragController } from './drag.ts';
import type { Lineup } from './lineup.ts';
import type { OwnerFilter, Pool } from './pool.ts';

export type TabId = 'watch' | 'totems' | 'items' | 'lands';

export interface Builder {
  readonly screen: MenuScreen;
  readonly scene: Scene;
  readonly session: Session;
  readonly pool: Pool;
  readonly lineup: Lineup;
  readonly drag: DragController;
  readonly coach: Commentary;
  /** What the shelves show; it outlasts a change of tabs. */
  readonly browsing: {
    owners: OwnerFilter;
    cls: BodyClass | 'all';
    page: number;
    stoneCls: CreatureClass | 'all';
  };
  /** The server has not yet answered for the player's stones and items. */
  readonly loading: boolean;
  /** The Watch is on its way out, and nothing more can be changed. */
  launching: boolean;
  /** Asks for the stones and items, again if it has failed. */
  loadBelongings(): Promise<void>;
  /** Until the Watch is restored and the stones are known, or have failed to come. */
  settled(): Promise<unknown>;
  showTab(tab: TabId): void;
  render(): void;
}

export interface Tab {
  /** Brings it up to date; what has not changed stays as it is. */
  render(): void;
  /** Until its figures stand. */
  arrived?(): Promise<unknown>;
}

/** Everything of a tab goes into `view`, and ends with it when another tab is opened. */
export type OpenTab = (builder: Builder, view: GameObjects.Container) => Tab;
