// Numbers and prizes that rise from where something happened.
import type Phaser from 'phaser';
import { field, numbersOf } from '../../../render/canvas-place.ts';
import { itemById } from '../../../td/content/items.ts';
import { laneY } from '../../../td/rules/ground/field.ts';
import type { EventOf } from '../../../td/state/events.ts';
import type { Board } from '../../../td/state/records.ts';
import { sfx } from '../../../ui/audio.ts';
import { smallZekCoinKey } from '../../../ui/drawing/crisp.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { itemIconKey } from '../../../ui/drawing/keys.ts';
import { LetterText } from '../../../ui/drawing/letter-text.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { rimmedStyle } from '../../../ui/text.ts';
import { COLORS, ITEM_KIND_ICONS, THEME } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { fieldWords, fieldX, fieldY, worldToScreen } from '../geometry.ts';
import type { WorldPoint } from '../points.ts';

/**
 * Shows what a moment of battle brought: damage as rising numbers, and prizes and used items as
 * pictures that drift up and fade. Damage numbers are pooled: damage() and heroDamage() take one
 * from the idle list of its style, show() starts it in the rising list, and frame() moves it until
 * its life ends and puts it back. Between calls a number is in one of these lists, never in two.
 * Prizes and items use no pool; they are made anew, and their tweens move them and destroy them at
 * the end.
 */
const mostNumbers = 40;
/** A heavy blow shows redder, larger and longer, and so does one that the hero takes. */
const blows = {
  crit: { size: 17, color: '#ff5a4e', from: 1.25, ms: 850, way: 34 },
  plain: { size: 13, color: THEME.text, from: 1, ms: 650, way: 34 },
  hero: { size: 18, color: '#ff5a4e', from: 1, ms: 900, way: 42 },
} as const;
type Blow = keyof typeof blows;

/** Blows that hit a monster within this time are one number, which grows. */
const togetherMs = 260;
/** Heavy blows are told above the others. */
const critRise = 15;

/**
 * A number together with its record, used again and again. While it rises, `blow` must stay as it
 * was made, since it picks both the timing and the idle list it returns to.
 */
interface Rising {
  picture: LetterText;
  monster: number;
  blow: Blow;
  /** In hundredths. */
  damage: number;
  /**
   * Where the rise began, not where the number is now; frame() works out each position from it.
   */
  y: number;
  /**
   * When the number was first shown. Blows added later leave it alone, so they prolong neither its
   * life nor the time for joining.
   */
  since: number;
}

export class Floats {
  /**
   * Oldest first: show() adds at the end and frame() keeps the order.
   */
  private readonly rising: Rising[] = [];
  /** Numbers that can be used again, by their style. */
  private readonly idle: Record<Blow, Rising[]> = { crit: [], plain: [], hero: [] };

  /**
   * Pictures are added to a battle layer here, so the battle must have its layers before this
   * runs.
   */
  constructor(private readonly battle: BattleScene) {
    // One of each, so that their letters are painted while the curtain is still shut.
    for (const blow of ['crit', 'plain', 'hero'] as const) this.idle[blow].push(this.makeNumber(blow));
  }

  /**
   * The time must come from the same clock as `battle.time.now`, from which show() takes the
   * start.
   */
  frame(time: number): void {
    const size = fieldWords();
    const { rising } = this;
    let left = 0;
    for (const number of rising) {
      const { picture, blow, y, since } = number;
      const { ms, from, way } = blows[blow];
      const t = (time - since) / ms;
      if (t >= 1) {
        picture.setVisible(false);
        this.idle[blow].push(number);
        continue;
      }
      // Quick at first, then slowing: at half its life a number has done 1 - 0.5 ** 3 = 0.875 of
      // its way, so a plain one stands 29.75 of its 34 units up.
      const out = 1 - (1 - t) ** 3;
      // Dozens of them rise in every frame, so they are written straight into the pictures.
      const numbers = numbersOf(picture);
      numbers[field.y] = y - way * out;
      // The hero's number fades as fast as it rises, down to 0.125 at half its life, and keeps its
      // scale. The others are still at 0.875 then.
      if (blow === 'hero') numbers[field.alpha] = 1 - out;
      else {
        // A heavy blow starts at 1.25 times its size and shrinks to 1; a plain one has `from` 1
        // and so stays the same.
        const scale = size * (from + (1 - from) * out);
        numbers[field.scaleX] = scale;
        numbers[field.scaleY] = scale;
        // It can be read until it has nearly come to rest.
        numbers[field.alpha] = 1 - t ** 3;
      }
      // Those still alive move to the front of the same array, so no new one is made in each
      // frame. `left` never passes the place being read, so nothing unread is overwritten.
      rising[left++] = number;
    }
    rising.length = left;
  }

  clear(): void {
    // The idle numbers go as well. The lists stay usable, since an empty one only means that the
    // next number is made anew.
    for (const numbers of [this.rising, ...Object.values(this.idle)]) {
      for (const { picture } of numbers) picture.destroy();
      numbers.length = 0;
    }
  }

  /** Damage comes in hundredths. */
  damage(monster: number, amount: number, crit: boolean): void {
    const { now } = this.battle.time;
    const blow = crit ? 'crit' : 'plain';
    // Rounding is for show only, and the sum stays exact: two blows of 140 read 3 together, not 1
    // and 1.
    const words = (damage: number): string => `${Math.round(damage / 100)}${crit ? '!' : ''}`;
    for (const other of this.rising) {
      // The time runs from the first blow: with blows at 0, 200 and 300 ms the second joins the
      // first, while the third starts a new number. Heavy and plain blows are never added
      // together.
      if (other.monster !== monster || other.blow !== blow || now - other.since >= togetherMs) continue;
      other.damage += amount;
      other.picture.setText(words(other.damage));
      return;
    }
    const view = this.battle.monsters.views.get(monster);
    // A number is taken only once the monster is known to have a view. One popped before that
    // would be in no list, and neither frame() nor clear() would reach it.
    const number = view && this.takeNumber(blow);
    if (!number) return;
    number.monster = monster;
    number.damage = amount;
    // A heavy blow starts 71 units above the monster's place, a plain one 56.
    const y = view.worldY - 56 - (crit ? critRise : 0);
    this.show(number, words(amount), view.worldX + (Math.random() - 0.5) * 12, y);
  }

  /**
   * Blows on the hero are not added up; each gets its own number. The limit in takeNumber() does
   * not hold them back, though they count towards it while they rise.
   */
  heroDamage(damage: number): void {
    const { heroGhost, heroScreen } = this.battle.hero;
    if (!heroGhost.ready) return;
    const { x, y } = heroScreen;
    const number = this.idle.hero.pop() ?? this.makeNumber('hero');
    this.show(number, `-${Math.round(damage / 100)}`, x, y - 70);
  }

  private show(number: Rising, words: string, x: number, y: number): void {
    // A used number was left hidden and nearly clear, so both are undone before it rises again.
    number.picture.setText(words).setVisible(true).setAlpha(1).setPosition(x, y);
    number.y = y;
    number.since = this.battle.time.now;
    this.rising.push(number);
  }

  /**
   * Gives an idle number of the style, or makes one while there are fewer than 40. At the limit an
   * idle one of the other style makes room: with 30 rising and 10 plain ones idle, a heavy blow
   * destroys one plain and the total stays 40. With 40 rising and none of the style idle, the blow
   * goes without a number.
   */
  private takeNumber(blow: Blow): Rising | undefined {
    const known = this.idle[blow].pop();
    if (known) return known;
    const made = this.rising.length + this.idle.crit.length + this.idle.plain.length;
    if (made >= mostNumbers) {
      this.idle[blow === 'crit' ? 'plain' : 'crit'].pop()?.picture.destroy();
      if (this.rising.length >= mostNumbers) return undefined;
    }
    return this.makeNumber(blow);
  }

  private makeNumber(blow: Blow): Rising {
    const { size, color } = blows[blow];
    const picture = new LetterText(this.battle, { size, color, rim: 4 });
    this.battle.layers.front.add(picture);
    return { picture, monster: 0, blow, damage: 0, y: 0, since: 0 };
  }

  // --- Single ones ---------------------------------------------------------------------------------------

  dust(x: number, dust: number, spot: WorldPoint | undefined): void {
    const { battle } = this;
    // With no spot given, the dust rises from lane 1 at the field's `x`.
    const at = spot ? worldToScreen(spot.x, spot.y - 50) : worldToScreen(fieldX(x), fieldY(laneY(1)));
    const icon = battle.add.graphics({ x: at.x - 22, y: at.y });
    drawIcon(icon, 'dust', 0, 0, 9, 0xd8b45a);
    const style = { ...rimmedStyle(17, '#f0d48a', 5), stroke: COLORS.ink };
    const text = battle.add.text(at.x - 6, at.y, `+${dust}`, style).setOrigin(0, 0.5);
    battle.layers.hud.add([icon, text]);
    this.rise([icon, text], 46, 1500, 'Sine.easeOut');
  }

  zek(spot: WorldPoint | undefined): void {
    const { battle } = this;
    const key = smallZekCoinKey(battle);
    // Without a spot or a coin picture there is no sound either.
    if (!spot || !key) return;
    const at = worldToScreen(spot.x, spot.y - 50);
    const coin = battle.add.image(at.x, at.y, key).setDisplaySize(34, 34);
    battle.layers.hud.add(coin);
    sfx.coin();
    // setDisplaySize() has already set a scale to fit 34 units, so the growth is a multiple of
    // that scale.
    this.rise([coin], 70, 1600, 'Sine.easeOut', { scale: 1.4 * coin.scale });
  }

  private rise(
    targets: Phaser.GameObjects.GameObject[],
    way: number,
    duration: number,
    ease: string,
    more: object = {},
  ): void {
    // The way is relative, so targets at different heights keep their distance. They belong to the
    // tween from here on and are destroyed with its end.
    this.battle.tweens.add({
      ...more,
      targets,
      y: `-=${way}`,
      alpha: 0,
      duration,
      ease,
      onComplete: () => targets.forEach((target) => target.destroy()),
    });
  }

  // --- Items ---------------------------------------------------------------------------------------------

  itemUsed(board: Board, event: EventOf<'used'>): void {
    const { battle } = this;
    const item = itemById(event.item);
    const at = item && this.itemSpot(board, event);
    if (!at) return;
    const key = itemIconKey(item.id, (name) => battle.textures.exists(name));
    const group = battle.add.container(at.x, at.y).setScale(0.6 * fieldWords());
    const picture = key ? addPicture(battle, key, 0, 0, 40) : undefined;
    if (picture) group.add(picture);
    else {
      const icon = battle.add.graphics();
      drawIcon(icon, ITEM_KIND_ICONS[item.kind], 0, 0, 18, COLORS.gold);
      group.add(icon);
    }
    group.add(battle.add.text(0, 30, item.name, rimmedStyle(13, THEME.accentText)).setOrigin(0.5));
    battle.layers.front.add(group);
    // It pops up within 160 ms, can be read until 650 ms, then rises 46 units and is gone at 1350
    // ms.
    battle.tweens.add({ targets: group, scale: fieldWords(), duration: 160, ease: 'Back.easeOut' });
    battle.tweens.add({
      targets: group,
      y: at.y - 46,
      alpha: 0,
      delay: 650,
      duration: 700,
      ease: 'Cubic.easeIn',
      onComplete: () => group.destroy(),
    });
  }

  /** Over the stump, the monster, the place on the road or, failing all, the hero. */
  private itemSpot({ hero }: Board, { col, row, monster, x, lane }: EventOf<'used'>): WorldPoint | undefined {
    const { battle } = this;
    const above = (point: WorldPoint, by: number): WorldPoint => ({ x: point.x, y: point.y - by });
    // Compared with undefined because column 0 and row 0 are real places.
    if (col !== undefined && row !== undefined) return above(battle.plotAt(col, row), 40);
    const view = monster === undefined ? undefined : battle.monsters.views.get(monster);
    // A monster that no longer has a view falls through to the place on the road.
    if (view) return { x: view.worldX, y: view.worldY - 70 };
    if (x !== undefined && lane !== undefined) return above(battle.roadPoint(x, lane), 30);
    return hero && above(battle.dropPoint(hero.x, hero.y), 90);
  }
}
