// Sending a monster: its card is tapped and then a lane, or dragged onto one, or held to be read.
import type Phaser from 'phaser';
import { translate } from '../../../../i18n/translate.ts';
import type { MonsterDef } from '../../../../td/content/monsters.ts';
import { crystalFieldX, fieldEnd } from '../../../../td/rules/ground/field.ts';
import { sfx } from '../../../../ui/audio.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { hudFrame } from '../../camera.ts';
import { canvasToWorld, fieldX } from '../../geometry.ts';
import { drawDisc, drawRing, Sketch } from '../../hud/gauges.ts';
import type { PanelBox } from '../../panels/panel-box.ts';
import { FIELD_LINES, SEND_LINES } from '../../speech/lines.ts';
import { pickOne } from '../../../shared/pick-one.ts';
import { travelled } from '../../registries.ts';
import { isDrag, isTap, repeatsTap } from '../../taps.ts';
import type { BattleUnit } from '../../units.ts';
import { fence } from '../views/corner.ts';
import { drawLanes, laneAt, laneRowAt, type Lanes } from './lanes.ts';
import { monsterPortrait } from './monster-portrait.ts';
import { openSendCard } from './send-card.ts';

type Pointer = Phaser.Input.Pointer;

export interface SendOffer {
  def: MonsterDef;
  cost: number;
  elite: boolean;
}

const holdMs = 320;
/** A card that has come back so near to where it was taken is put back, though a lane lies there. Interface units. */
const backWithin = 40;

export class SendHand implements BattleUnit {
  /** The offer in hand, and the lane to which it was last sent. */
  armed: SendOffer | undefined;
  private armedLane: number | undefined;
  /** Where its card was tapped: on a phone the tray then makes way, and a lane lies there. */
  private taken = { x: 0, y: 0, time: -Infinity };
  dragging = false;
  /** How far its card has been from where it was taken, in canvas pixels. */
  private furthest = 0;
  private hoverLane: number | undefined;
  private pressed: { offer: SendOffer; pointer: Pointer; onDie: boolean } | undefined;
  /** The pointer that came down on the field itself, not on a button. */
  private onField: Pointer | undefined;
  private card: PanelBox | undefined;
  private readonly marks: Sketch;

  constructor(private readonly battle: BattleScene) {
    this.marks = new Sketch(battle.layers.graphics(battle.boardDepth() + 0.002));
  }

  started(): void {
    const { claims, input, panels, gestures } = this.battle;
    claims.onMove('send', (pointer) => this.move(pointer));
    claims.onEnd('send', (pointer) => this.releaseCard(pointer) || this.releaseOnField(pointer));
    input.on('pointerdown', (pointer: Pointer, hits: Phaser.GameObjects.GameObject[]) => {
      this.onField = hits.every((hit) => gestures.groundZones.has(hit)) ? pointer : undefined;
    });
    panels.register({
      isOpen: () => this.card !== undefined,
      box: () => this.card && { ...this.card, centre: this.card.c },
      keepWhenHit: () => true,
      close: () => this.closeCard(),
    });
  }

  frame(): void {
    const { dragging, armed } = this;
    const hot = dragging ? this.hoverLane : this.armedLane;
    this.marks.g.setVisible(dragging || armed !== undefined);
    if (this.marks.g.visible)
      this.marks.show(`${dragging} ${hot}`, (g) => drawLanes(g, this.lanes(), dragging, hot));
  }

  endDrags(taken = this.pressed?.pointer): void {
    // The release of what was taken away may still be heard of, and sends nobody.
    if (taken === this.onField) this.onField = undefined;
    if (taken !== this.pressed?.pointer) return;
    this.pressed = undefined;
    this.putDown();
    this.disarm();
  }

  destroy(): void {}

  disarm(): void {
    this.armed = this.armedLane = undefined;
  }

  /** Prices have changed: the hand follows its monster, or is emptied when that is no longer offered. */
  follow(offers: readonly SendOffer[]): void {
    this.armed = offers.find(({ def }) => def === this.armed?.def);
    if (!this.armed) this.disarm();
  }

  /** The die is small and lies on the card: only a short tap on it is its own. */
  press(offer: SendOffer, pointer: Pointer, onDie = false): void {
    this.closeCard();
    if (this.battle.canAct && !this.battle.gestures.dragging) this.pressed = { offer, pointer, onDie };
  }

  /** Down whichever lane the other village's rules draw. */
  private sendRandom(offer: SendOffer): void {
    if (this.affords(offer) && this.send(offer)) this.battle.speech.chat(pickOne(SEND_LINES));
  }

  closeCard(): void {
    this.card?.c.destroy();
    this.card = undefined;
  }

  private lanes(): Lanes {
    const { battle } = this;
    const [from, to] = [fieldX(crystalFieldX) + 40, fieldX(fieldEnd()) + 30];
    return { zones: battle.laneZones(), radius: battle.laneTargetR(), from, to };
  }

  // --- Gestures ---

  private move(pointer: Pointer): boolean {
    if (this.pressed?.pointer !== pointer) return false;
    if (!this.dragging && isDrag(pointer)) this.beginDrag(this.pressed.offer, pointer);
    if (!this.dragging) return true;
    this.battle.gestures.ghost.follow(pointer);
    this.furthest = Math.max(this.furthest, travelled(pointer));
    this.hoverLane = this.laneUnder(pointer);
    return true;
  }

  private beginDrag(offer: SendOffer, pointer: Pointer): void {
    const { battle } = this;
    if (!this.affords(offer)) {
      this.pressed = undefined;
      return;
    }
    this.dragging = true;
    this.furthest = 0;
    const g = battle.add.graphics();
    drawDisc(g, 0, 0, 30, fence.face);
    drawRing(g, 0, 0, 29, fence.rim);
    battle.gestures.ghost.take([g, monsterPortrait(battle, offer.def, 0, 20, 44)], pointer);
  }

  private laneUnder(pointer: Pointer): number | undefined {
    const away = travelled(pointer);
    // Some lanes lie beside a card: whoever goes straight there, and has not been far away, means them.
    const isBack = away / hudFrame.s < backWithin && away < this.furthest / 2;
    return isBack ? undefined : laneAt(this.lanes(), canvasToWorld(pointer));
  }

  private putDown(): void {
    if (!this.dragging) return;
    this.dragging = false;
    this.battle.gestures.ghost.drop();
  }

  private releaseCard(pointer: Pointer): boolean {
    if (this.pressed?.pointer !== pointer) return false;
    const { battle } = this;
    const { offer, onDie } = this.pressed;
    this.pressed = undefined;
    if (this.dragging) {
      this.putDown();
      const lane = this.laneUnder(pointer);
      if (lane === undefined) return true;
      this.armedLane = undefined;
      this.sendOne(offer, lane);
    } else if (pointer.upTime - pointer.downTime >= holdMs) {
      battle.panels.closeAll();
      this.card = openSendCard(battle, offer, () => this.closeCard());
    } else if (onDie) this.sendRandom(offer);
    else {
      this.taken = { x: pointer.downX, y: pointer.downY, time: pointer.downTime };
      this.tapCard(offer);
    }
    return true;
  }

  private tapCard(offer: SendOffer): void {
    const again = offer.def === this.armed?.def;
    if (again && this.armedLane !== undefined) return this.sendOne(offer, this.armedLane);
    this.disarm();
    this.armed = offer;
    sfx.tick();
    this.battle.speech.say(
      translate('{name} in hand. Tap a lane — tap again for another.', { name: offer.def.name }),
    );
  }

  private releaseOnField(pointer: Pointer): boolean {
    if (!this.armed || this.onField !== pointer) return false;
    if (repeatsTap(pointer, this.taken)) return true;
    const lane = laneRowAt(this.lanes(), canvasToWorld(pointer));
    if (lane !== undefined) this.sendOne(this.armed, lane);
    else if (isTap(pointer)) this.disarm();
    return true;
  }

  // --- Sending ---

  private sendOne(offer: SendOffer, lane: number): void {
    if (!this.affords(offer) || !this.send(offer, lane)) return;
    if (lane !== this.armedLane) this.battle.speech.chat(pickOne(SEND_LINES));
    this.armed = offer;
    this.armedLane = lane;
  }

  /** Says so when not. */
  private affords({ cost }: SendOffer): boolean {
    const { myBoard, speech } = this.battle;
    if (myBoard.moonshards >= cost) return true;
    speech.refuse(pickOne(FIELD_LINES.cannotAfford));
    return false;
  }

  private send({ def, elite }: SendOffer, lane?: number): boolean {
    const { issue, mine } = this.battle;
    const extras = { ...(lane !== undefined && { lane }), ...(elite && { elite }) };
    const queued = issue.issue({
      kind: 'send',
      board: 1 - mine,
      from: mine,
      monster: def.slug,
      count: 1,
      ...extras,
    });
    if (queued) sfx.place();
    return queued;
  }
}
