// Tells the viewer of a duel that monsters have been sent into the village that is not on screen.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { fence } from '../duel/views/corner.ts';
import { addHit, addWords, fromLeft } from '../panels/panel-box.ts';
import type { BattleUnit } from '../units.ts';
import { replaySideName, type Replay } from './recording.ts';
import { replayControlName } from './watch-pane.ts';

const [w, h] = [230, 56];

/**
 * Keeps at most one card, for the board that is not in view. A tap on it changes sides; `sync`
 * then counts on the other board and replaces or removes the card.
 */
export class SentAlert implements BattleUnit {
  private card: Phaser.GameObjects.Container | undefined;
  private shown = '';

  constructor(
    private readonly battle: BattleScene,
    private readonly replay: Replay,
    private readonly changeSides: () => void,
  ) {}

  sync(): void {
    const { sim, viewBoard, running } = this.battle;
    const unseen = 1 - viewBoard;
    // Monsters with no health left no longer count, and a replay that has ended counts as zero,
    // which takes the card away.
    const n = running ? sim.boards[unseen]!.monsters.filter(({ sent, hp }) => sent && hp > 0).length : 0;
    // The frame's size is in the key because the card is placed only when it is made: a resize has
    // to make a new one.
    const state = [unseen, n, hudFrame.w, hudFrame.h].join();
    if (state === this.shown) return;
    this.shown = state;
    // Has to be read before the card is replaced, as it tells a first appearance from a mere
    // change of count.
    const wasThere = this.card !== undefined;
    this.card?.destroy();
    this.card = n > 0 ? this.makeCard(unseen, n) : undefined;
    // It slides in once; a count that changes with every kill would keep it moving.
    if (!this.card || wasThere) return;
    const { x } = this.card;
    // The card is made at its resting place, so `x` is kept as the goal before it is moved. It
    // starts 270 further right, with its left edge 24 beyond the frame, and slides back from
    // there.
    this.battle.tweens.add({ targets: this.card.setX(x + 270), x, duration: 260, ease: 'Back.easeOut' });
  }

  destroy(): void {}

  private makeCard(board: number, n: number): Phaser.GameObjects.Container {
    const { battle } = this;
    const g = battle.add.graphics();
    g.fillStyle(fence.fill, 0.94).fillRoundedRect(-w / 2, -h / 2, w, h, 14);
    g.lineStyle(2, fence.rim).strokeRoundedRect(-w / 2, -h / 2, w, h, 14);
    // Half of 230 is 115, so the right edge rests 16 from the edge of the frame.
    const c = battle.add.container(hudFrame.w - 131, 0.42 * hudFrame.h, [g]).setName(replayControlName);
    const name = replaySideName(this.replay, board) ?? translate('the other village');
    // Text starts 14 from the left edge and may run 180 wide, to 194, which leaves the arrow at
    // 212 free.
    const line = { ...fromLeft, fit: w - 50 };
    addWords(battle, { c }, 14 - w / 2, -9, translate('{n} sent into {name}', { n, name }), {
      ...line,
      size: 15,
      weight: '700',
      color: '#ffffff',
    });
    addWords(battle, { c }, 14 - w / 2, 11, translate('tap to watch them'), {
      ...line,
      size: 12,
      color: fence.text,
    });
    addWords(battle, { c }, w / 2 - 18, -2, '›', { size: 30, color: fence.text });
    addHit(battle, { c }, { x: 0, y: 0, w, h }, () => {
      sfx.tick();
      this.changeSides();
    });
    battle.layers.panels.addAt(c, 0);
    return c;
  }
}
