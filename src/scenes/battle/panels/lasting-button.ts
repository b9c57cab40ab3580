// Whoever presses an arrow again means the same creature, and not who stands behind the arrow. So it stays for a moment,
// alone, when its ring has closed.
import type Phaser from 'phaser';
import { renderScale } from '../../../ui/screen/fit.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { hudFrame } from '../camera.ts';
import { canvasToHud } from '../geometry.ts';
import { addToHud, hudDepths } from '../hud/gauges.ts';
import type { HudPoint } from '../points.ts';
import { panelRanks } from '../registries.ts';
import { pressedPlaces } from './pressed-places.ts';
import type { RingAction } from './ring-action.ts';
import { buttonRadius, lookOf, makeRingButton } from './ring-button.ts';

type Pointer = Phaser.Input.Pointer;

const staysMs = 2500;
/** A second press that comes so soon is a slip of the finger. */
const slipMs = 200;
/** In page pixels: so near to the last press comes whoever presses on, and `still` is no move at all. */
const again = { reach: 24, still: 10 } as const;
/** From the button to its owner's chest, which lies below the ring's middle. In interface units. */
const tail = { half: 9, rim: 3, drop: 16, ends: 12 } as const;

interface Press {
  at: HudPoint;
  time: number;
}

interface Lasting {
  button: Phaser.GameObjects.Container;
  action: () => RingAction;
  /** Whose it is. */
  owner: HudPoint;
  look: string;
  /** The last that counted. */
  last: Press;
  slipped: boolean;
  until: number;
}

const distance = (one: HudPoint, other: HudPoint): number => Math.hypot(one.x - other.x, one.y - other.y);

const pressOf = ({ downX: x, downY: y, downTime: time }: Pointer): Press => ({
  at: canvasToHud({ x, y }),
  time,
});

export class LastingButton {
  private shown: Lasting | undefined;
  /** A button under a finger stays. */
  private finger: Pointer | undefined;

  constructor(private readonly battle: BattleScene) {}

  started(): void {
    this.battle.panels.register({
      isOpen: () => this.shown !== undefined,
      keepWhenHit: (hits) => hits.some((hit) => hit === this.shown?.button),
      close: () => this.close(),
      rank: panelRanks.selection,
    });
  }

  frame(time: number): void {
    const { shown, finger } = this;
    if (!shown || finger?.isDown) return;
    if (time >= shown.until) this.close();
    else if (lookOf(shown.action()) !== shown.look) this.draw(shown.button, shown);
  }

  /** After a press on a button that lay there. `action` is asked whenever it is drawn or pressed. */
  show(at: HudPoint, owner: HudPoint, action: () => RingAction, pointer: Pointer): void {
    this.draw(at, { owner, action, last: pressOf(pointer), until: this.battle.time.now + staysMs });
  }

  close(): void {
    this.shown?.button.destroy();
    this.shown = undefined;
    this.finger = undefined;
  }

  private draw(
    { x, y }: HudPoint,
    { owner, action, last, until }: Pick<Lasting, 'owner' | 'action' | 'last' | 'until'>,
  ): void {
    const { battle } = this;
    this.close();
    const now = (): RingAction =>
      this.shown?.slipped ? { ...action(), ready: true, run: () => {} } : action();
    const button = makeRingButton(battle, action(), buttonRadius, now).setPosition(x, y);
    button.input!.hitAreaCallback = (_: unknown, left: number, top: number) =>
      this.isMeant({ x: x + left - buttonRadius, y: y + top - buttonRadius });
    button.addAt(this.tailTo({ x: owner.x - x, y: owner.y + tail.drop - y }, action()), 0);
    button.on('pointerdown', (pointer: Pointer) => this.press(pointer));
    this.shown = { button, owner, action, last, until, slipped: false, look: lookOf(action()) };
    addToHud(battle, button, hudDepths.ring);
    battle.pointer.armPanelInput(button);
  }

  /** The neighbours are as near as its owner. */
  private tailTo(owner: HudPoint, { ready = true, color }: RingAction): Phaser.GameObjects.Graphics {
    const g = this.battle.add.graphics();
    const away = Math.hypot(owner.x, owner.y);
    const [x, y] = [owner.x / away, owner.y / away];
    const wedge = (half: number, end: number): void =>
      void g.fillTriangle(-y * half, x * half, y * half, -x * half, x * end, y * end);
    g.fillStyle(COLORS.outline);
    wedge(tail.half + tail.rim, away - tail.ends + 2 * tail.rim);
    g.fillStyle(ready ? color : COLORS.slate);
    wedge(tail.half, away - tail.ends);
    return g;
  }

  private press(pointer: Pointer): void {
    const { shown, battle } = this;
    if (!shown) return;
    const press = pressOf(pointer);
    this.finger = pointer;
    shown.slipped = press.time - shown.last.time < slipMs;
    if (!shown.slipped) shown.last = press;
    shown.until = battle.time.now + staysMs;
  }

  /** Whoever means somebody beside the button has moved, and comes down nearer to them than to the last press. */
  private isMeant(point: HudPoint): boolean {
    if (!this.shown) return true;
    const moved = distance(point, this.shown.last.at);
    const pixel = renderScale / hudFrame.s;
    if (moved > again.reach * pixel) return false;
    return (
      moved <= again.still * pixel ||
      !pressedPlaces(this.battle).some((place) => distance(point, place) < moved)
    );
  }
}
