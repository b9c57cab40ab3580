// What all pieces of the forge share during one visit: the lock, the spoken line, the stones and the gems.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { stoneRecords } from '../../net/team/stones.ts';
import { told, type Told } from '../../net/told.ts';
import { loadStones } from '../../net/village/forge.ts';
import { forge as forgeTable } from '../../tables/forge.ts';
import { isTutorialStep } from '../../ui/lessons/tutorial.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { watchRecord, type RecordWatch } from '../shared/record-watch.ts';
import { ChainLink, type ChainSide } from './chain-link.ts';
import { GemDesk } from './gems/gem-desk.ts';
import { makeSpeech, type Speech } from './speech.ts';
import { shelfStones, type Means, type ShelfStone } from './stones.ts';

export type ForgeTab = 'totems' | 'gems';

export class Forge implements ChainSide {
  readonly scene: Scene;
  readonly inLesson = isTutorialStep('mint');
  readonly speech: Speech;
  readonly chain: ChainLink;
  readonly gems: GemDesk;
  /** Over both tabs. */
  readonly effects: GameObjects.Container;

  busy: ChainSide['busy'];
  readonly shelf: RecordWatch<NonNullable<Told['stones']>>;
  /** A summon was refused. */
  forgeRefused = false;
  private locks = 0;

  constructor(
    readonly screen: MenuScreen,
    /** Id of the selected stone. */
    public picked: string | undefined,
    /** Brings the screen up to date. */
    readonly render: () => void,
    readonly showTab: (tab: ForgeTab) => void,
  ) {
    this.scene = screen.scene;
    this.effects = this.scene.add.container();
    screen.root.add(this.effects);
    this.shelf = watchRecord(screen, {
      load: loadStones,
      get: () => told().stones,
      draw: render,
      offline: translate('The forge needs a connection.'),
    });
    this.speech = makeSpeech(this.scene, this.inLesson);
    this.chain = new ChainLink(this);
    this.gems = new GemDesk({ signer: () => this.chain.signer, render, wait: (ms) => this.wait(ms) });
  }

  get locked(): boolean {
    return this.busy !== undefined || this.locks > 0;
  }

  /** A wallet's window may stay open for ever, so it keeps nobody here. */
  get mayLeave(): boolean {
    return this.busy !== 'server' && this.locks === 0;
  }

  lockFor(ms: number): void {
    this.locks += 1;
    this.scene.time.delayedCall(ms, () => {
      this.locks -= 1;
      this.render();
    });
  }

  /** Never settles once the player has left. */
  wait(ms: number): Promise<void> {
    return new Promise((resolve) => this.screen.open && this.scene.time.delayedCall(ms, resolve));
  }

  means(): Means {
    const { dust = 0, stones } = told();
    const cap = stones?.cap ?? forgeTable.mostStones;
    return { dust, cap, held: stoneRecords().length, locked: this.locked, inLesson: this.inLesson };
  }

  stones(): ShelfStone[] {
    return shelfStones(stoneRecords(), told().stones?.onchain ?? [], this.chain.held);
  }

  /** The first one, until the player picks. When theirs has gone nobody steps into its place. */
  chosen(): ShelfStone | undefined {
    const stones = this.stones();
    return this.picked === undefined ? stones[0] : stones.find(({ id }) => id === this.picked);
  }
}
