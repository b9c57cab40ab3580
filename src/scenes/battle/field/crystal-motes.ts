// The lights that rise around the crystal, and the sparks that a blow strikes from it. A picture for each, moved here:
// Phaser's own particles make far more garbage.
import { field, numbersOf } from '../../../render/canvas-place.ts';
import { addPictureGroup, type PictureGroup } from '../../../render/picture-group.ts';
import { bakePicture, FieldPicture } from '../../../render/pictures.ts';
import type { BattleScene } from '../battle-scene.ts';
import { pickOne } from '../../shared/pick-one.ts';

const key = 'mote';
const moteTints = [0x8fd8f5, 0xbfeaff, 0xffffff] as const;
const sparkTints = [0xff6b6b, 0xffb3c6, 0xffffff] as const;
const depth = { motes: 9.5, sparks: 10.5 } as const;
/** Motes rise in pairs, one every so many ms. */
const steps = { every: 80, fastest: 20 } as const;
const longestFrame = 100;

/** What is noted of each light: its speed in world units a second, and its age and its life in ms. */
const noted = { speedX: 0, speedY: 1, age: 2, life: 3 } as const;
const perLight = 4;

const between = (low: number, high: number): number => low + Math.random() * (high - low);

/** Lights of one kind. Those that have gone out are lit again. */
class Lights {
  readonly group: PictureGroup;
  private readonly pictures: FieldPicture[] = [];
  private readonly out: number[] = [];
  private notes = new Float64Array(32 * perLight);

  constructor(
    private readonly battle: BattleScene,
    private readonly tints: readonly number[],
    /** Its scale at first and at last. */
    private readonly from: number,
    private readonly to: number,
    /** It glows up and shrinks late; others fade and shrink from the start. */
    private readonly glows: boolean,
  ) {
    this.group = battle.layers.inWorld(addPictureGroup(battle));
  }

  light(x: number, y: number, speedX: number, speedY: number, life: number): void {
    const at = this.out.pop() ?? this.add();
    const picture = this.pictures[at]!;
    picture.setTint(pickOne(this.tints)).setVisible(true);
    const numbers = numbersOf(picture);
    numbers[field.x] = x;
    numbers[field.y] = y;
    numbers[field.alpha] = 0;
    const { notes } = this;
    const from = at * perLight;
    notes[from + noted.speedX] = speedX;
    notes[from + noted.speedY] = speedY;
    notes[from + noted.age] = 0;
    notes[from + noted.life] = life;
  }

  move(ms: number): void {
    const { notes, pictures, glows, from: first, to: last } = this;
    for (let at = 0; at < pictures.length; at++) {
      const picture = pictures[at]!;
      if (!picture.visible) continue;
      const from = at * perLight;
      const age = notes[from + noted.age]! + ms;
      const life = notes[from + noted.life]!;
      notes[from + noted.age] = age;
      if (age >= life) {
        picture.setVisible(false);
        this.out.push(at);
        continue;
      }
      const numbers = numbersOf(picture);
      numbers[field.x]! += (notes[from + noted.speedX]! * ms) / 1000;
      numbers[field.y]! += (notes[from + noted.speedY]! * ms) / 1000;
      // All of it stands here: a fraction that is handed to a function becomes an object.
      const share = age / life;
      const shrunk = glows ? 1 - Math.cos((share * Math.PI) / 2) : share;
      const scale = first + (last - first) * shrunk;
      numbers[field.scaleX] = scale;
      numbers[field.scaleY] = scale;
      numbers[field.alpha] = glows ? Math.sin(share * Math.PI) : 1 - share;
    }
  }

  private add(): number {
    const { pictures, notes } = this;
    const picture = new FieldPicture(this.battle, 0, 0, key);
    this.group.add(picture);
    const at = pictures.push(picture) - 1;
    if (pictures.length * perLight > notes.length) {
      this.notes = new Float64Array(2 * notes.length);
      this.notes.set(notes);
    }
    return at;
  }
}

export class CrystalMotes {
  private period: number = steps.every;
  private untilNext = 0;
  private movedAt = 0;
  private readonly motes: Lights;
  private readonly sparks: Lights;

  constructor(private readonly battle: BattleScene) {
    bakePicture(battle, key, [10, 10], (g) =>
      g.fillStyle(0xbfeaff, 0.5).fillCircle(5, 5, 5).fillStyle(0xffffff).fillCircle(5, 5, 2.4),
    );
    const k = battle.crystalLook().scale;
    this.motes = new Lights(battle, moteTints, 2.4 * k, 0.5 * k, true);
    this.sparks = new Lights(battle, sparkTints, 2.6 * k, 0.4 * k, false);
    this.motes.group.setDepth(depth.motes);
    this.sparks.group.setDepth(depth.sparks);
    // The crystal has been there for a while when the curtain lifts.
    for (let ms = 0; ms < 2200; ms += steps.every) this.move(steps.every);
  }

  /** They rise `haste` times as often. */
  pace(haste: number): void {
    const period = Math.max(steps.fastest, Math.round(steps.every / haste));
    if (period === this.period) return;
    this.period = period;
    this.untilNext = period;
  }

  strike(x: number, y: number, count: number): void {
    for (let n = 0; n < count; n++) {
      const angle = between(0, 2 * Math.PI);
      const speed = between(60, 190);
      this.sparks.light(x, y, Math.cos(angle) * speed, Math.sin(angle) * speed, between(320, 620));
    }
  }

  sync(time: number): void {
    const ms = Math.min(longestFrame, Math.max(0, time - this.movedAt));
    this.movedAt = time;
    this.move(ms);
  }

  destroy(): void {
    this.motes.group.destroy();
    this.sparks.group.destroy();
  }

  private move(ms: number): void {
    this.motes.move(ms);
    this.sparks.move(ms);
    for (this.untilNext -= ms; this.untilNext <= 0; this.untilNext += this.period) {
      this.rise();
      this.rise();
    }
  }

  private rise(): void {
    const { battle } = this;
    const { x, y } = battle.crystalFoot();
    const k = battle.crystalLook().scale;
    this.motes.light(
      between(x - 40 * k, x + 40 * k),
      between(y - 275 * k, y - 105 * k),
      between(-10, 10),
      between(-52, -20),
      between(1100, 2200),
    );
  }
}
