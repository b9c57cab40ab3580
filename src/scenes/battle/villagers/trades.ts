// The villagers whom the player can tap: the banker, the smith, the shaman and her stone.
import { showSeconds } from '../../../td/content/display.ts';
import { sfx } from '../../../ui/audio.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { worldToScreen } from '../geometry.ts';
import { figureScale } from '../constants.ts';
import { addFieldZone } from '../control/field-zones.ts';
import { enableZone } from '../hud/gauges.ts';
import type { VillagerSpot } from '../hooks.ts';
import type { RingAction } from '../panels/ring-action.ts';
import type { CardMaker } from '../panels/selection-card.ts';
import type { BattleUnit } from '../units.ts';
import { bankCard } from './bank-card.ts';
import { forgeCard, forgeReady } from './forge-card.ts';
import { shamanLogCard } from './shaman-log.ts';
import { addAnvil, Sign } from './signs.ts';

/**
 * The two signs and the anvil are made once, in started, and only in a mode where the player can
 * act. Otherwise the fields stay undefined, so ticked, frame and viewChanged reach for them with
 * care. Each tap first toggles the battle's selection, and only a tap that selects opens a card or
 * a ring.
 */
export class Trades implements BattleUnit {
  private bankSign: Sign | undefined;
  private smithSign: Sign | undefined;
  private anvil: ReturnType<typeof addAnvil>;

  constructor(private readonly battle: BattleScene) {}

  started(): void {
    const { battle } = this;
    // This stands before the check of canAct, so the shaman and her stone take taps even in a mode
    // where the player cannot act.
    if (battle.hasBoon()) this.installShaman();
    if (!battle.mode.canAct) return;
    for (const spot of battle.villagerSpots()) {
      if (spot.banker) this.installBank(spot);
      if (spot.smith) this.installSmith(spot);
    }
    // Sets the marks of the fresh signs at once, so that they need not wait for the next tick.
    this.ticked();
  }

  ticked(): void {
    const { myBoard } = this.battle;
    this.bankSign?.mark(myBoard.bank > 0);
    this.smithSign?.mark(forgeReady(myBoard));
  }

  frame(time: number): void {
    this.bankSign?.draw(time);
    this.smithSign?.draw(time);
  }

  viewChanged(): void {
    const { anvil, battle } = this;
    // The picture and its zone change together, or a hidden anvil would still take taps.
    anvil?.picture.setVisible(battle.viewsOwn);
    if (anvil) enableZone(anvil.zone, battle.viewsOwn);
  }

  destroy(): void {}

  private installBank(spot: VillagerSpot): void {
    this.bankSign = new Sign(this.battle, 'bank', spot);
    this.addCounter('banker', spot, this.bankSign, bankCard);
  }

  private installSmith(spot: VillagerSpot): void {
    this.smithSign = new Sign(this.battle, 'smith', spot);
    // The smith's zone is made first, as the argument, and the anvil gets the same handler, so
    // both toggle one card.
    this.anvil = addAnvil(this.battle, this.addCounter('smith', spot, this.smithSign, forgeCard));
  }

  /** A tap on the villager or the sign opens the card, and a second closes it. Answers that tap. */
  private addCounter(
    kind: 'banker' | 'smith',
    spot: VillagerSpot,
    sign: Sign,
    card: typeof bankCard,
  ): () => void {
    const { battle } = this;
    const tapped = (): void => {
      if (battle.canActHere) this.toggleCard(kind, card(battle, worldToScreen(spot.x, spot.y)));
      else sfx.nope();
    };
    // The zone reaches from above the sign to just below the villager's feet. With the sign at 100
    // and the feet at 200 it runs from 80 to 208, so its middle is 144 and its height 128.
    const [top, bottom] = [sign.y - 20, spot.y + 8];
    const area = {
      x: spot.x,
      y: (top + bottom) / 2,
      w: Math.max(60, (70 * spot.scale) / figureScale.creature),
      h: bottom - top,
    };
    const zone = addFieldZone(battle, 'villager', area, tapped).setName(kind);
    zone.on('pointerover', () => sign.hover(true)).on('pointerout', () => sign.hover(false));
    return tapped;
  }

  private toggleCard(kind: 'banker' | 'smith' | 'shaman', make: CardMaker): void {
    // The selection is toggled first. When it answers false there is nothing to open, and the tap
    // makes no tick.
    if (!this.battle.selection.toggle({ kind })) return;
    sfx.tick();
    this.battle.card.open(make);
  }

  private installShaman(): void {
    const { battle } = this;
    const stone = battle.shamanStoneSpot();
    // The middle lies 58 above the stone's foot, so the zone covers from 120 above it to 4 below.
    const stoneArea = { x: stone.x, y: stone.y - 58, w: 64, h: 124 };
    addFieldZone(battle, 'villager', stoneArea, () => this.onStoneClick()).setName('shaman stone');
    const { x, y } = battle.shamanSpot();
    // However small she is drawn, a finger must find her.
    const size = Math.max(0.85, battle.shamanScale() / figureScale.creature);
    // Reading the log does not depend on canActHere, unlike the other taps here. The place on the
    // screen is worked out anew at each tap.
    const showLog = (): void => this.toggleCard('shaman', shamanLogCard(battle, worldToScreen(x, y)));
    // At half the creature scale the size stays 0.85, which gives a zone 59.5 wide and 68 high,
    // its middle 23.8 above her spot.
    addFieldZone(battle, 'villager', { x, y: y - 28 * size, w: 70 * size, h: 80 * size }, showLog).setName(
      'shaman',
    );
  }

  private onStoneClick(): void {
    const { battle } = this;
    if (!battle.canActHere) {
      sfx.nope();
    } else if (battle.selection.toggle({ kind: 'shamanStone' })) {
      const { x, y } = battle.shamanStoneSpot();
      battle.ring.openActionRing(
        () => worldToScreen(x, y - 58),
        () => [this.boonAction()],
      );
    }
  }

  private boonAction(): RingAction {
    const { myBoard, powers, selection } = this.battle;
    const why = powers.boonRefusal();
    // One answer from boonRefusal decides both ready and why, so they cannot disagree. The badge
    // is there only while boonCd is above zero, because spreading false adds no key.
    return {
      name: 'boon',
      icon: 'sun',
      color: COLORS.gold,
      ready: why === undefined,
      why,
      ...(myBoard.boonCd > 0 && { badge: showSeconds(myBoard.boonCd) }),
      run: () => {
        selection.clear();
        powers.askBoon();
      },
    };
  }
}
