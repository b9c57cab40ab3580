// Hexing one of their totems: the runes that the road has given stand already, and the player guesses the rest.
import type Phaser from 'phaser';
import { translate } from '../../../../i18n/translate.ts';
import { sfx } from '../../../../ui/audio.ts';
import { drawIcon } from '../../../../ui/drawing/icons.ts';
import { CLICKABLE, COLORS, PANEL, THEME } from '../../../../ui/theme.ts';
import { makeButton } from '../../../../ui/widgets/button.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { hudColors } from '../../hud/gauges.ts';
import { addClose, addWords, makePanel, middle, showPanel, type PanelBox } from '../../panels/panel-box.ts';
import type { RingAction } from '../../panels/ring-action.ts';
import type { BattleUnit } from '../../units.ts';
import { knownCode, RUNE_FACES } from './runes.ts';

/**
 * Sends a hex against a totem of the other board. With the whole code known it goes out at once;
 * otherwise a panel opens in which the player fills the gaps. A puzzle moves from 'enter' to
 * 'sent' to 'done', and runes, Clear and Cast work in the first phase alone. `finishPuzzle` ends
 * it, called from outside or by the timer that casting starts. Timers are tied to their puzzle, so
 * an old one cannot touch a newer panel.
 */
const size = { w: 470, h: 330 } as const;
const answerMs = 3000;
const closeMs = 1300;

interface Puzzle {
  box: PanelBox;
  slot: number;
  code: (number | undefined)[];
  /**
   * Fixed at opening: true where the rune was known. Clear goes by this to tell given runes from
   * guesses.
   */
  locked: readonly boolean[];
  phase: 'enter' | 'sent' | 'done';
  runes: Phaser.GameObjects.Graphics;
  marks: Phaser.GameObjects.Text[];
  note: Phaser.GameObjects.Text;
}

/**
 * Boxes are 70 apart and 56 wide; positions 0 to 3 run from -105 to 105, even about the middle of
 * the panel.
 */
const boxX = (at: number): number => -105 + 70 * at;
const boxY = -40;

export class RunePuzzle implements BattleUnit {
  private puzzle: Puzzle | undefined;

  constructor(private readonly battle: BattleScene) {
    battle.panels.register({
      isOpen: () => this.puzzle !== undefined,
      box: () => ({ centre: middle(), ...size }),
      keepWhenHit: () => true,
      close: () => this.closePuzzle(),
    });
  }

  layout(): void {
    const { x, y } = middle();
    this.puzzle?.box.c.setPosition(x, y);
  }

  destroy(): void {}

  /** The entry in the ring of one of their totems. */
  hexAction(slot: number): RingAction {
    const { myBoard, sim, selection } = this.battle;
    const { hexCd, hexTryAt } = myBoard;
    // The longer of the two waits, in seconds of ten ticks, rounded up. With no `hexCd` and
    // `hexTryAt` 25 ticks ahead it gives 3, and it reaches 0 only when both waits are over.
    const n = Math.ceil(Math.max(hexCd, hexTryAt - sim.tick) / 10);
    return {
      icon: 'hex',
      color: COLORS.purple,
      ready: n <= 0,
      ...(n > 0 && { badge: translate('{n}s', { n }) }),
      why: translate(hexCd > 0 ? 'the runes rest: hex again in {n}s' : 'wrong runes: try again in {n}s', {
        n,
      }),
      run: () => {
        selection.clear();
        this.hexTotem(slot);
      },
    };
  }

  /**
   * A full code needs no panel, and the sound is played only if the order was accepted.
   */
  hexTotem(slot: number): void {
    const code = knownCode(this.battle);
    if (code.includes(undefined)) this.openPuzzle(slot, code);
    else if (this.cast(slot, code)) sfx.select();
  }

  private cast(slot: number, runes: Puzzle['code']): boolean {
    const { issue, mine } = this.battle;
    // Both callers have made sure that no gap is left, so this drops nothing and merely satisfies
    // the type. With a gap, later runes would move up into wrong positions.
    const code = runes.filter((rune) => rune !== undefined);
    return issue.issue({ kind: 'hex', board: 1 - mine, from: mine, slot, code });
  }

  private openPuzzle(slot: number, code: Puzzle['code']): void {
    const { battle } = this;
    // An earlier panel must go first: `puzzle` holds just one, and the old container would stay on
    // screen with nothing to close it.
    this.closePuzzle();
    const box = makePanel(battle, size.w, size.h);
    const locked = code.map((rune) => rune !== undefined);
    const n = locked.filter(Boolean).length;
    const advice =
      n > 0
        ? translate('The road gave you {n} of {total}. Guess the rest, then cast.', { n, total: code.length })
        : translate('You hold none of their runes yet. Guess, or bring some back from the road first.');
    addWords(battle, box, 0, -134, translate('THE RUNES'), { size: 20, color: PANEL.gold, weight: '700' });
    const note = addWords(battle, box, 0, -98, advice, { size: 14, wrap: 420 });
    const runes = battle.add.graphics();
    box.c.add(runes);
    const marks = code.map((_, at) =>
      addWords(battle, box, boxX(at), boxY, '?', { size: 22, color: '#fff4dc' }),
    );
    const puzzle: Puzzle = { box, slot, code, locked, phase: 'enter', runes, marks, note };

    // Wraps a handler so that it does nothing once the runes are cast. The close button is not
    // wrapped and works in each phase.
    const entering = (action: () => void) => (): void => void (puzzle.phase === 'enter' && action());
    RUNE_FACES.forEach(({ icon, color }, rune) => {
      const x = -150 + 60 * rune;
      box.g.fillStyle(hudColors.button).fillRoundedRect(x - 26, 18, 52, 48, 10);
      box.g.lineStyle(3, color).strokeRoundedRect(x - 26, 18, 52, 48, 10);
      drawIcon(box.g, icon, x, 42, 14, color);
      // The zone is a little larger than the drawn button, but still narrower than the 60 between
      // two runes, so neighbours do not overlap.
      const zone = battle.add.zone(x, 42, 58, 58).setInteractive(CLICKABLE).setName(`rune ${rune}`);
      box.c.add(
        zone.on(
          'pointerdown',
          entering(() => this.tapRune(puzzle, rune)),
        ),
      );
    });
    const clear = entering(() => this.clearRunes(puzzle));
    const cast = entering(() => this.castRunes(puzzle));
    box.c.add([
      makeButton(battle, -80, 118, 130, 44, translate('Clear'), clear, { color: COLORS.slate }),
      makeButton(battle, 80, 118, 150, 44, translate('Cast'), cast),
    ]);
    addClose(battle, box, () => this.closePuzzle());
    showPanel(battle, box);
    this.puzzle = puzzle;
    this.drawRunes(puzzle);
  }

  private drawRunes({ runes: g, code, locked, marks }: Puzzle): void {
    sfx.tick();
    g.clear();
    code.forEach((rune, at) => {
      // A gap becomes index -1, which has no face; the question mark shows instead. Rune 0 is a
      // real rune, hence `??` and not `||`.
      const face = RUNE_FACES[rune ?? -1];
      const [fill, rim] = locked[at]
        ? [0x4a4160, THEME.accent]
        : face
          ? [0x37455e, face.color]
          : [THEME.fill, THEME.border];
      g.fillStyle(fill).fillRoundedRect(boxX(at) - 28, boxY - 28, 56, 56, 10);
      g.lineStyle(3, rim).strokeRoundedRect(boxX(at) - 28, boxY - 28, 56, 56, 10);
      if (face) drawIcon(g, face.icon, boxX(at), boxY, 15, face.color);
      marks[at]!.setVisible(!face);
    });
  }

  private tapRune(puzzle: Puzzle, rune: number): void {
    // Runes go into the first gap from the left: in a code with positions 0 and 3 given, the first
    // tap fills 1 and the next 2. With no gap left the tap is refused.
    const at = puzzle.code.indexOf(undefined);
    if (at < 0) return sfx.nope();
    // `knownCode` made this array anew, so guesses written here do not reach the code held by the
    // simulation.
    puzzle.code[at] = rune;
    this.drawRunes(puzzle);
  }

  private clearRunes(puzzle: Puzzle): void {
    puzzle.code = puzzle.code.map((rune, at) => (puzzle.locked[at] ? rune : undefined));
    this.drawRunes(puzzle);
  }

  private castRunes(puzzle: Puzzle): void {
    if (puzzle.code.includes(undefined)) {
      puzzle.note.setText(translate('Every position needs a rune before you cast.'));
      return sfx.nope();
    }
    // From here on, further taps on runes, Clear or Cast are ignored, so one puzzle is cast at
    // most once.
    puzzle.phase = 'sent';
    puzzle.note.setText(translate('The runes are cast...'));
    sfx.select();
    this.cast(puzzle.slot, puzzle.code);
    // Ends the wait if no answer has come by then; after an answer, `finishPuzzle` sees 'done' and
    // leaves the result alone.
    this.later(answerMs, () => this.finishPuzzle(false, translate('The runes did not answer.')));
  }

  finishPuzzle(success: boolean, text: string): void {
    const { puzzle } = this;
    // The first result counts. Without this check a second one would overwrite the note and start
    // another closing timer.
    if (!puzzle || puzzle.phase === 'done') return;
    puzzle.phase = 'done';
    puzzle.note.setText(text).setColor(success ? '#3f9a2f' : '#c23b3b');
    if (success) sfx.select();
    else sfx.nope();
    this.later(closeMs, () => this.closePuzzle());
  }

  /** Only if the same puzzle is still open then. */
  private later(ms: number, then: () => void): void {
    // Remembers the puzzle of this moment. If it has been closed or replaced when the time is up,
    // the comparison fails and nothing happens.
    const { puzzle } = this;
    this.battle.time.delayedCall(ms, () => this.puzzle === puzzle && then());
  }

  /**
   * Harmless with nothing open. Clearing the field also disarms the timers still running for this
   * puzzle.
   */
  private closePuzzle(): void {
    this.puzzle?.box.c.destroy();
    this.puzzle = undefined;
  }
}
