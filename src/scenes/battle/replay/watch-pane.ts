// What the side on screen brought to the fight, a page of cards at a time.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import {
  addClose,
  addHit,
  addWords,
  fromLeft,
  fromRight,
  makePanel,
  noteStyle,
  showPanel,
  titleStyle,
  type PanelBox,
} from '../panels/panel-box.ts';
import type { BattleUnit } from '../units.ts';
import { broughtBy, replaySideName, type Replay } from './recording.ts';
import { cardSize, watchCards } from './watch-cards.ts';

const height = 216;
/**
 * 104 for the card and 12 for the gap: 116 from one middle to the next.
 */
const pitch = cardSize.w + 12;

export const paneButtonName = 'watch pane';
/** Of the bar and the alert: a press on either may change sides, and the pane follows. */
export const replayControlName = 'replay control';

/**
 * Looks at the object's own name and at its direct parent, no further up. A control nested deeper
 * would count as a press outside.
 */
const isReplayControl = ({ name, parentContainer }: Phaser.GameObjects.GameObject): boolean =>
  name === paneButtonName || parentContainer?.name === replayControlName;

/**
 * Holds no cards, just the open panel and the offset. Paging and a new layout both tear the panel
 * down and build it again through show, which reads the viewed board afresh; that is how the pane
 * comes to show the other side.
 */
export class WatchPane implements BattleUnit {
  private box: PanelBox | undefined;
  /** The first card shown. */
  private offset = 0;

  constructor(
    private readonly battle: BattleScene,
    private readonly replay: Replay,
  ) {
    // These are functions because show replaces the box each time; a box handed over once would
    // soon be a destroyed one.
    battle.panels.register({
      isOpen: () => this.isOpen,
      box: () => this.box && { centre: this.box.c, w: this.box.w, h: height },
      keepWhenHit: (hits) => hits.some(isReplayControl),
      close: () => this.close(),
    });
  }

  get isOpen(): boolean {
    return this.box !== undefined;
  }

  toggle(): void {
    if (this.isOpen) this.close();
    else this.show(0);
  }

  close(): void {
    // Clearing the field matters as much as destroying the container: isOpen goes by it.
    this.box?.c.destroy();
    this.box = undefined;
  }

  /**
   * Keeps the page where it can; show pulls the offset back if the other side has fewer cards or
   * more now fit.
   */
  layout(): void {
    if (this.isOpen) this.show(this.offset);
  }

  destroy(): void {}

  private show(from: number): void {
    const { battle, replay } = this;
    // The old panel has to go first, or its container would be left on screen with nothing
    // pointing to it.
    this.close();
    const w = Math.min(hudFrame.w - 140, 1000);
    const box = makePanel(battle, w, height, { x: hudFrame.w / 2, y: hudFrame.h - 228 });
    this.box = box;
    this.addHead(box);

    const cards = watchCards(replay, battle.viewBoard);
    // At the full width of 1000 this is floor(922 / 116) = 7. At least one, so that the arrows
    // still move on a narrow screen.
    const perPage = Math.max(1, Math.floor((w - 78) / pitch));
    // The last page is kept full. Of 10 cards at 7 a page, last is 3: the next arrow asks for 7,
    // gets 3 and shows 4–10; going back asks for -4 and gets 0.
    const last = Math.max(0, cards.length - perPage);
    this.offset = Math.min(last, Math.max(0, from));
    const shown = cards.slice(this.offset, this.offset + perPage);
    // Centres the row whatever its length: three cards stand at -116, 0 and 116, two at -58 and
    // 58.
    box.c.add(shown.map((card, n) => card(battle).setPosition(pitch * (n - (shown.length - 1) / 2), 6)));
    if (cards.length === 0) addWords(battle, box, 0, 6, translate('not recorded'), noteStyle);
    if (last > 0) {
      this.addArrow(box, -1, perPage, this.offset > 0);
      this.addArrow(box, 1, perPage, this.offset < last);
      const range = { from: this.offset + 1, to: this.offset + shown.length, n: cards.length };
      addWords(battle, box, 0, height / 2 - 23, translate('{from}–{to} of {n}', range), {
        ...noteStyle,
        size: 11,
      });
    }
    addClose(battle, box, () => this.close());
    showPanel(battle, box);
  }

  private addHead(box: PanelBox): void {
    const { battle, replay } = this;
    const { hero, roster, stones, items } = broughtBy(replay, battle.viewBoard);
    const name = replaySideName(replay, battle.viewBoard) ?? translate('a village');
    // Counts pieces, not kinds: two of one item and three of another make 5.
    const carried = items.reduce((sum, { n }) => sum + n, 0);
    const counts = { a: roster.length + (hero ? 1 : 0), s: stones.length, i: carried };
    const y = 28 - height / 2;
    addWords(battle, box, 34 - box.w / 2, y, translate("{name}'s Watch", { name }), {
      ...titleStyle,
      ...fromLeft,
      size: 16,
      fit: box.w - 300,
    });
    addWords(
      battle,
      box,
      box.w / 2 - 34,
      y,
      translate('Ombrels: {a}  ·  totems: {s}  ·  items: {i}', counts),
      {
        ...noteStyle,
        ...fromRight,
        size: 11,
      },
    );
  }

  /**
   * An arrow that leads nowhere stays in place but is faint and takes no press. The hit area is as
   * high as a card, much larger than the sign itself.
   */
  private addArrow(box: PanelBox, way: 1 | -1, perPage: number, leadsOn: boolean): void {
    const x = way * (box.w / 2 - 26);
    addWords(this.battle, box, x, 4, way < 0 ? '‹' : '›', { ...titleStyle, size: 34 }).setAlpha(
      leadsOn ? 1 : 0.35,
    );
    if (!leadsOn) return;
    addHit(this.battle, box, { x, y: 6, w: 48, h: cardSize.h }, () => {
      sfx.tick();
      this.show(this.offset + way * perPage);
    }).setName(way < 0 ? 'earlier cards' : 'later cards');
  }
}
