// The tapped hero, on its feet or fallen: the ring of what can be done with it.
import type Phaser from 'phaser';
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import { heroReviveCost } from '../../../td/rules/hero/hero-down.ts';
import type { Hero } from '../../../td/state/records.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { worldToScreen } from '../geometry.ts';
import { addFieldZone } from '../control/field-zones.ts';
import { enableZone } from '../hud/gauges.ts';
import type { RingAction } from '../panels/ring-action.ts';
import type { HudPoint } from '../points.ts';
import type { BattleUnit } from '../units.ts';
import { makeHeroCard } from './hero-card.ts';

/**
 * Keeps a tap zone over the player's own hero and opens a ring of actions when it is tapped. The
 * zone is made at the start and moved after the hero in every frame; on a board without a hero
 * there is none, and nothing further happens. The ring gets functions instead of values, so it can
 * ask anew for place and actions while the hero walks, falls or returns.
 */
export class HeroPanel implements BattleUnit {
  private zone: Phaser.GameObjects.Zone | undefined;

  constructor(private readonly battle: BattleScene) {}

  started(): void {
    if (!this.battle.myBoard.hero) return;
    const area = { x: 0, y: 0, w: 76, h: 88 };
    this.zone = addFieldZone(this.battle, 'hero', area, () => this.toggleHeroRing()).setName('hero');
  }

  frame(): void {
    const { battle, zone } = this;
    if (!zone) return;
    const { x, y } = battle.hero.heroScreen;
    // Taps count only while the fight runs and the player looks at their own board.
    enableZone(zone.setPosition(x, y - 6), battle.running && battle.viewsOwn);
  }

  destroy(): void {}

  private toggleHeroRing(): void {
    const { selection, ring } = this.battle;
    // The ring opens only when the toggle answers that the hero is now selected; a second tap just
    // deselects.
    if (selection.toggle({ kind: 'hero' }))
      ring.openActionRing(
        () => this.spot(),
        () => this.actions(),
      );
  }

  private spot(): HudPoint {
    const { x, y } = this.battle.hero.heroScreen;
    return worldToScreen(x, y - 10);
  }

  private actions(): RingAction[] {
    const { battle } = this;
    const { hero } = battle.myBoard;
    if (!hero) return [];
    const showCard = (): void => battle.card.open((close) => makeHeroCard(battle, hero, this.spot(), close));
    const always: RingAction[] = [
      { icon: 'info', color: COLORS.blue, run: showCard },
      battle.equipment.equipAction({ hero: true }),
    ];
    // Card and equipment stay on offer where no orders can be given; aiming and reviving do not.
    if (!battle.canActHere) return always;
    return [...always, hero.deadTicks > 0 ? this.reviveAction(hero) : this.aimAction()];
  }

  private aimAction(): RingAction {
    // Aiming needs the pointer that pressed, so it starts in `press` and leaves `run` with nothing
    // to do.
    const press = (pointer: Phaser.Input.Pointer): void => this.battle.aim.beginAim({ hero: true }, pointer);
    return { icon: 'aim', color: COLORS.red, press, run: () => {} };
  }

  private reviveAction({ level, revives }: Hero): RingAction {
    const { myBoard, powers, selection } = this.battle;
    // The price depends on the level and on the revivals so far.
    const price = heroReviveCost(level, revives);
    const n = myBoard.moonshards;
    return {
      name: 'revive',
      icon: 'heal',
      color: COLORS.green,
      badge: localizeNumber(price),
      ready: n >= price,
      why: translate('{price} moonshards to have it back now. You have {n}.', { price, n }),
      run: () => {
        powers.buyRevive();
        selection.clear();
      },
    };
  }
}
