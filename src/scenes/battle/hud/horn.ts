// The horn in the corner calls the next wave early, and tells how long it will be otherwise.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { showSeconds, ticksPerSecond } from '../../../td/content/display.ts';
import { addBaked } from '../../../render/baked.ts';
import { hornPay } from '../../../td/rules/exchange/horn.ts';
import { isLastWave, waveClock, waveTicksLeft } from '../../../td/rules/horde/wave-clock.ts';
import { planWave } from '../../../td/rules/horde/waves.ts';
import { sfx } from '../../../ui/audio.ts';
import { LetterText } from '../../../ui/drawing/letter-text.ts';
import { addIcon } from '../../../ui/drawing/pictures.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { CLICKABLE, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { timings } from '../constants.ts';
import { hornSpot } from '../panels/top-corner.ts';
import type { HudPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import {
  addGroup,
  addSketch,
  addToHud,
  drawArc,
  drawDisc,
  drawRing,
  hudColors,
  hudDepths,
  moonshardIcon,
  type Sketch,
} from './gauges.ts';
import { openWaveTip } from './wave-tip.ts';

type Pointer = Phaser.Input.Pointer;

const bossLilac = 0xd58cf0;
const bossFill = 0x4a2d5c;
/**
 * Radius of the drawn disc. isCovered also uses it, as half the side of the square that other
 * panels must leave free.
 */
const radius = 26;
const agreedGreen = 0x8ef0a8;

/** Why a ring lies around the button: the road is empty, or in a duel one horn or both have sounded. */
type Call = 'clear' | 'heard' | 'asked' | 'agreed';

/**
 * Each frame drawHorn works out the look from the board again, so a new wave, a cooldown or a
 * rival's call shows without anyone telling the button. What it keeps between frames serves to
 * avoid repeating work or words.
 */
export class Horn implements BattleUnit {
  /** Scene time of the last blow. */
  hornBlownAt = -Infinity;
  /** The wave of which it has been said that both horns called it. */
  private hornSaidFor = 0;
  private readonly button: Phaser.GameObjects.Container;
  /**
   * Face and invite are not children of the button. Its position, visibility, alpha and scale do
   * not reach them by themselves, so layout and the drawing methods copy what they need.
   */
  private readonly face: Sketch;
  private readonly invite: Sketch;
  private readonly heardBadge: Phaser.GameObjects.Image;
  private readonly wave: LetterText;
  private readonly pay: LetterText;
  /** Whether the next wave has a boss: an omen may bring one at any time. */
  private planned: { wave: number; boss: boolean } | undefined;
  /**
   * The open tip with the wave it describes, by which drawHorn notices that it has gone stale.
   */
  private tip: { c: Phaser.GameObjects.Container; wave: number } | undefined;

  constructor(private readonly battle: BattleScene) {
    this.invite = addSketch(battle);
    this.face = addSketch(battle);
    this.wave = new LetterText(battle, { size: 17, color: '#ffffff', rim: 4 }).setY(-5);
    this.pay = new LetterText(battle, { size: 12, color: '#a5e3ff', rim: 4 }).setY(12);
    const picture = addIcon(battle, 'horn', -19, 17, 34)?.setFlipX(true).setAngle(6);
    this.heardBadge = addBaked(battle, 'horn_heard', 24, 24, (g) => {
      drawDisc(g, 0, -1, 9, THEME.accent);
      g.fillStyle(hudColors.night).fillRect(-1.2, -7, 2.4, 6.5).fillCircle(0, 2.6, 1.4);
    }).setPosition(20, -19);
    const parts = [...(picture ? [picture] : []), this.wave, this.pay, this.heardBadge];
    // The touch area is 62 wide, while the disc measures 52, so a press just beside the rim still
    // counts.
    this.button = addGroup(battle, 0, 0, parts).setSize(62, 62).setInteractive(CLICKABLE);
    addToHud(battle, this.button.setName('horn'), hudDepths.picture);
    // A finger cannot hover, so on touch one press has to serve for both blowing the horn and
    // reading the tip.
    if (battle.touch) this.answerFinger();
    else {
      this.button.on('pointerdown', (pointer: Pointer) => this.isSlip(pointer) || this.callTheWave());
      this.button.on('pointerover', () => this.showWaveTip());
      this.button.on('pointerout', () => this.hideWaveTip());
    }
  }

  /** The greetings of a duel open over it. */
  private isSlip(pointer: Pointer): boolean {
    return this.battle.gestures.isSlip(pointer, this.button.name);
  }

  /** A tap blows the horn; a finger that rests on it sees the next wave. */
  private answerFinger(): void {
    const { battle, button } = this;
    // The press under way, as a fresh object each time. If a finger taps and presses again before
    // the first delay is over, the first timer finds another object here and does nothing; only
    // the press that is still held opens the tip.
    let press: object | undefined;
    const end = (): void => {
      press = undefined;
      this.hideWaveTip();
    };
    button.on('pointerdown', (pointer: Pointer) => {
      if (this.isSlip(pointer)) return;
      const now = (press = {});
      battle.time.delayedCall(timings.fingerReads, () => press === now && this.showWaveTip());
    });
    button.on('pointerup', ({ wasCanceled }: Pointer) => {
      // This must be asked before end() clears both fields. With a tip open the release merely
      // closes it, and a finger that slid off has already lost its press through pointerout, so
      // neither blows the horn.
      if (press && !this.tip && !wasCanceled) this.callTheWave();
      end();
    });
    button.on('pointerout', end);
  }

  get spot(): HudPoint | undefined {
    const { x, y, visible } = this.button;
    return visible ? { x, y } : undefined;
  }

  layout(): void {
    const { x, y } = hornSpot(hudFrame, this.battle.touch);
    this.button.setPosition(x, y);
    for (const { g } of [this.invite, this.face]) g.setPosition(this.button.x, this.button.y);
  }

  frame(time: number): void {
    this.drawHorn(time);
  }

  destroy(): void {}

  // --- Blowing it ----------------------------------------------------------------------------------------

  private get isAllowed(): boolean {
    // Outside a story day nothing forbids the horn.
    return this.battle.storyDay?.hornAllowed() ?? true;
  }

  callTheWave(): void {
    const { battle } = this;
    // These cases are dropped without a sound; the later ones answer the player by a sound or a
    // spoken line.
    if (!battle.ready || !battle.canAct || battle.paused) return;
    const { hornCd, waveTimer, wave, hornAsk, hornHeard } = battle.myBoard;
    const { opponentName: name } = battle.mode;
    if (!this.isAllowed || waveTimer <= 0) {
      sfx.nope();
      return;
    }
    // In a duel the asked wave is stored by its number, so the request lapses by itself once that
    // wave has come. It is tested before the cooldown, so that a waiting player is told about the
    // rival and not about the breath.
    if (name !== undefined && hornAsk === wave + 1) {
      battle.speech.refuse(translate('Your horn has sounded. Waiting on {name} to sound theirs.', { name }));
      return;
    }
    if (hornCd > 0) {
      battle.speech.refuse(translate('The horn needs a breath between calls.'));
      return;
    }
    // Whoever presses just as a wave comes by itself meant that one, and not the next as well.
    const sinceWave = wave > 0 ? waveClock(battle.sim, battle.myBoard, wave) - waveTimer : Infinity;
    // The clock's full length less what is left gives the ticks since the wave came: 300 less 297
    // is 3, too soon. Before the first wave it is Infinity, which lets the horn sound at once.
    if (sinceWave < ticksPerSecond) {
      battle.speech.refuse(translate('That wave has only just come. Sound the horn again for the next one.'));
      return;
    }
    // Read before the order goes out, so the sum spoken below is the one that stood when the
    // player pressed.
    const n = hornPay(battle.sim, battle.myBoard);
    // An order that is not accepted leaves no sound, no words and no new hornBlownAt.
    if (!battle.issue.issue({ kind: 'rush' })) return;
    sfx.horn();
    this.hornBlownAt = battle.time.now;
    // No opponent's name means no duel, and the call counts at once. Otherwise `wave` still holds
    // the number from before the order, so `wave + 1` is the wave just asked for.
    if (name === undefined) {
      battle.speech.say(
        translate(
          n > 0 ? 'The horn goes early. The forest pays {n} for the hurry.' : 'The horn goes early.',
          { n },
        ),
      );
    } else if (hornHeard === wave + 1) this.sayAgreed(wave + 1);
    else {
      battle.speech.say(
        translate('Your horn sounds over the fence. The wave comes early if {name} sounds theirs too.', {
          name,
        }),
      );
    }
  }

  /** The other village asks for the next wave. */
  hearHorn(): void {
    const { battle, button } = this;
    const { opponentName: name } = battle.mode;
    // When it only answers the player's own, the line about both horns follows.
    if (!battle.canAct || name === undefined || battle.myBoard.hornAsk === battle.myBoard.wave + 1) return;
    sfx.select();
    battle.speech.say(
      translate('{name} sounds the horn: they want the next wave early. Sound yours to agree.', { name }),
    );
    // A second call during the shake starts it afresh instead of running two tweens on the same
    // angle.
    battle.tweens.killTweensOf(button);
    const shake = {
      angle: { from: -14, to: 14 },
      duration: 70,
      ease: 'Sine.easeInOut',
      yoyo: true,
      repeat: 4,
    };
    // Five swings there and back take 5 × 140 = 700 ms. Because of the yoyo the last one ends at
    // -14 degrees, so the button has to be set upright again.
    battle.tweens.add({ targets: button, ...shake, onComplete: () => button.setAngle(0) });
  }

  sayAgreed(wave: number): void {
    // Each wave is announced once in a row, however many callers report the agreement. Called
    // waves count from 1, so the initial 0 matches none.
    if (!this.battle.canAct || this.hornSaidFor === wave) return;
    this.hornSaidFor = wave;
    this.battle.speech.say(translate('Both horns have sounded. Wave {n} comes early.', { n: wave }));
  }

  /** Moonshards rise from the button. */
  floatShards(amount: number): void {
    const { battle, button } = this;
    const g = battle.add.graphics();
    const text = battle.add.text(2, 0, `+${amount}`, rimmedStyle(18, '#a5e3ff')).setOrigin(0, 0.5);
    const shard = moonshardIcon(battle, g, -12, 0, 8);
    // It starts 40 below the button's middle and rises 46, fading out 6 above it.
    const float = battle.add.container(button.x - 14, button.y + 40, [g, ...(shard ? [shard] : []), text]);
    addToHud(battle, float, hudDepths.tip);
    battle.tweens.add({
      targets: float,
      y: float.y - 46,
      alpha: { from: 1, to: 0 },
      duration: 1300,
      ease: 'Cubic.easeIn',
      // Destroying the container takes the sketch, the icon and the text inside along with it.
      onComplete: () => float.destroy(),
    });
  }

  // --- Drawing it ----------------------------------------------------------------------------------------

  private drawHorn(time: number): void {
    const { battle, button } = this;
    const board = battle.myBoard;
    const shown = !isLastWave(battle.sim, board.wave) && !this.isCovered();
    button.setVisible(shown);
    this.face.g.setVisible(shown);
    this.invite.g.setVisible(shown);
    if (!shown) {
      this.hideWaveTip();
      return;
    }
    const next = board.wave + 1;
    // The wave moved on while the tip was open, so it is opened again for the new number.
    if (this.tip && this.tip.wave !== next) this.showWaveTip();
    const left = waveTicksLeft(board);
    // At least 1, because the share below divides by it.
    const full = Math.max(1, waveClock(battle.sim, board, Math.max(1, next)));
    if (this.planned?.wave !== next) {
      this.planned = { wave: next, boss: planWave(battle.sim, board, next).boss !== undefined };
    }
    const { boss } = this.planned;
    const [asked, heard] = [board.hornAsk === next, board.hornHeard === next];
    // An agreed call is still an asked one. That is why the order of the list given to drawCall
    // matters, and why the green of `asked` also colours the countdown.
    const agreed = asked && board.hornAt > 0;
    const callable = battle.canAct && left > 0 && board.hornCd === 0 && !asked && this.isAllowed;
    // Monsters without health may still be in the list and do not keep the road busy.
    const roadClear = board.pending.length === 0 && !board.monsters.some(({ hp }) => hp > 0);

    const share = Math.min(1, Math.max(0, left / full));
    // The key names both things the drawing depends on, with the arc in 180 steps of 2 degrees:
    // 150 ticks left of 300 without a boss give "false 90".
    this.face.show(`${boss} ${Math.round(share * 180)}`, (g) => {
      drawDisc(g, 0, 0, radius, boss ? bossFill : hudColors.button);
      g.lineStyle(4, 0x120d0a, 0.6).strokeCircle(0, 0, 21);
      drawArc(g, 0, 0, 21, share, boss ? bossLilac : THEME.accent);
    });
    this.wave.setText(boss ? `${next}!` : String(next)).setColor(boss ? '#e7b5fb' : '#ffffff');
    const pay = hornPay(battle.sim, board);
    const countdown = showSeconds(Math.max(0, board.hornAt - battle.sim.tick));
    const offer = callable && pay > 0 ? `+${pay}` : '';
    this.pay.setText(agreed ? countdown : asked ? '…' : offer).setColor(asked ? '#8ef0a8' : '#a5e3ff');
    const calls: Record<Call, boolean> = { agreed, asked, heard, clear: callable && roadClear };
    this.drawCall(
      (['agreed', 'asked', 'heard', 'clear'] as const).find((call) => calls[call]),
      time,
    );
    button.setAlpha(callable || asked || heard ? 1 : 0.6);
    // It lies with the other vector pictures, which are drawn together.
    this.face.g.setAlpha(button.alpha).setScale(button.scale);
  }

  /** A lesson's box or a wide panel lies over it. */
  private isCovered(): boolean {
    const { battle } = this;
    const taken = battle.keepClear();
    const { x, y } = this.button;
    if (battle.panels.covers({ x: x - radius, y: y - radius, w: 2 * radius, h: 2 * radius })) return true;
    // Only the right and lower edges of that area are compared, so it counts as reaching to the
    // screen's upper left.
    return !!taken && x - radius < taken.x + taken.w && y - radius < taken.y + taken.h;
  }

  private drawCall(call: Call | undefined, time: number): void {
    const invites = call === 'clear' || call === 'heard';
    // The negative half of the sine is cut off: the button swells to 1.07 and back in about 440
    // ms, then rests as long.
    this.button.setScale(invites ? 1 + 0.07 * Math.max(0, Math.sin(time / 140)) : 1);
    const { g } = this.invite;
    g.clear();
    this.heardBadge.setVisible(call === 'heard');
    if (call === 'agreed') drawRing(g, 0, 0, 30, agreedGreen, 4);
    if (call === 'asked') drawRing(g, 0, 0, 30, agreedGreen, 4, 0.45 + 0.35 * Math.sin(time / 260));
    if (!invites) return;
    // Runs from 0 to 1 and starts over, faster when the rival calls. Halfway the ring has radius
    // 37 and alpha 0.45; at the end it has faded out, which hides the jump back.
    const spread = (time / (call === 'heard' ? 900 : 1100)) % 1;
    g.lineStyle(3, THEME.accent, 0.9 * (1 - spread)).strokeCircle(0, 0, 28 + 18 * spread);
    g.lineStyle(3, THEME.accent, 0.9).strokeCircle(0, 0, 30);
  }

  // --- The next wave -------------------------------------------------------------------------------------

  showWaveTip(): void {
    const { battle, button } = this;
    // Closing first keeps it to one tip, and leaves none when the button is hidden or the battle
    // is not ready.
    this.hideWaveTip();
    if (!button.visible || !battle.ready) return;
    const wave = battle.myBoard.wave + 1;
    this.tip = { c: openWaveTip(battle, button, wave), wave };
  }

  hideWaveTip(): void {
    this.tip?.c.destroy();
    this.tip = undefined;
  }
}
