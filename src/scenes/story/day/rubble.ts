// The locks beside the rune stones, and the piles on the roads that they shut.
import { shake } from '../../../fx/shake.ts';
import { translate } from '../../../i18n/translate.ts';
import type { ScreenPoint } from '../../../td/content/road-maps.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import { sfx } from '../../../ui/audio.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import { COLORS } from '../../../ui/theme.ts';
import { hudColors } from '../../battle/hud/gauges.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { lockSpot } from '../floors.ts';
import { rubbleBlock } from '../rules/works.ts';
import { Badge } from './badge.ts';
import { Pile } from './pile.ts';
import { orderUnless, type Village } from './village.ts';

/**
 * A gate without a pile is an open road, or one whose pile is already on its way out.
 */
interface Gate {
  readonly road: number;
  readonly at: ScreenPoint;
  readonly lock: Badge;
  pile?: Pile | undefined;
}

/**
 * Events choose how a pile comes or goes; frame then matches the gates to the board in view,
 * putting a resting pile where an event brought none and clearing one that should not be there.
 */
export class Rubble implements BattleUnit {
  private readonly gates: readonly Gate[];
  /** A boss has broken a pile, and the player knows what that means. */
  private toldBroken = false;

  constructor(private readonly village: Village) {
    const { battle, config } = village;
    // A floor without rubble gives no gates, and the event and frame code then finds nothing to
    // do.
    this.gates = (config.floor.rubble?.roads ?? []).map(({ road, stand, at }) => ({
      road,
      at,
      lock: new Badge(battle, lockSpot(config, stand), 15).onTap(`lock-${road}`, 26, () =>
        this.turnLock(road),
      ),
    }));
  }

  onEvent(event: SimEvent): void {
    if (event.kind !== 'rubble' && event.kind !== 'smashed') return;
    const gate = this.gates.find(({ road }) => road === event.road);
    if (!gate) return;
    const { battle } = this.village;
    const { pile } = gate;
    // Let go before the cases below: the old pile plays its end and destroys itself, and frame
    // cannot clear it a second time.
    gate.pile = undefined;
    if (event.kind === 'smashed') {
      shake(battle, 300, 0.006);
      pile?.burst();
      this.tellBroken();
    } else if (!event.clear) gate.pile = new Pile(battle, gate.at).drop();
    else if (event.left) pile?.crumble();
    else {
      // The player's own clearing is quiet: the return skips the crumbling sound that the other
      // cases share.
      pile?.clear();
      return;
    }
    sfx.crumble();
  }

  frame(): void {
    const { battle, config } = this.village;
    for (const gate of this.gates) {
      const shut = this.isShut(gate.road);
      // A shut road's lock stays lively, since turning it clears the pile; an open one is lively
      // just when nothing blocks shutting it.
      const canShut =
        !shut && battle.canActHere && rubbleBlock(battle.viewing, config.floor, gate.road) === undefined;
      const rim = shut ? hudColors.paleBlue : canShut ? COLORS.gold : undefined;
      gate.lock.show({ art: iconKey(shut ? 'unlock' : 'lock'), size: 22, lively: shut || canShut, rim });
      // Whatever the events have told, the board has the last word.
      if (shut) gate.pile ??= new Pile(battle, gate.at);
      else {
        gate.pile?.clear();
        gate.pile = undefined;
      }
    }
  }

  destroy(): void {}

  private tellBroken(): void {
    const { battle, config } = this.village;
    // Once for each Rubble, however many piles the bosses break.
    if (this.toldBroken) return;
    this.toldBroken = true;
    battle.speech.explain(
      translate('So much for the rubble: bosses walk through it. {n} stone shuts that road again.', {
        n: config.floor.rubble!.stone,
      }),
    );
  }

  /**
   * A board without a `shut` list has no road shut.
   */
  private isShut(road: number): boolean {
    return this.village.battle.viewing.shut?.includes(road) ?? false;
  }

  /**
   * One lock works both ways, and the board decides which.
   */
  private turnLock(road: number): void {
    const { battle, config } = this.village;
    // Nobody clears what is still falling: a second tap would only lose the stone.
    const isFalling = this.gates.some((gate) => gate.road === road && gate.pile?.isFalling);
    // A pile still falling is refused first, whatever rubbleBlock would say.
    const refusal = isFalling
      ? translate('It is still coming down. Give it a moment.')
      : rubbleBlock(battle.myBoard, config.floor, road);
    // Spreading false adds nothing, so an open road 2 sends { kind: 'rubble', road: 2 }, and a
    // shut one sends clear: true as well.
    if (orderUnless(battle, refusal, { kind: 'rubble', road, ...(this.isShut(road) && { clear: true }) }))
      sfx.select();
  }
}
