// The count of candy at the top of the screen, and the four treats that open under it.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { treatCosts } from '../../../td/content/night-lights.ts';
import { treatGifts, treatRefusal, type Treat, type TreatRefusal } from '../../../td/rules/village/treats.ts';
import { sfx } from '../../../ui/audio.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import { addIcon, addPicture } from '../../../ui/drawing/pictures.ts';
import { fitText, rimmedStyle, textStyle } from '../../../ui/text.ts';
import { CLICKABLE } from '../../../ui/theme.ts';
import type { BattleScene } from '../../battle/battle-scene.ts';
import { hudFrame } from '../../battle/camera.ts';
import { addToHud, hudDepths } from '../../battle/hud/gauges.ts';
import { onTap } from '../../battle/taps.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { hollowTorch } from './hollow-night.ts';
import { addLanternPicture } from './lantern.ts';

type Container = Phaser.GameObjects.Container;

/**
 * Key order of `treatCosts` is the order of the cards from left to right. The cast is needed
 * because `Object.keys` gives plain strings.
 */
const treats = Object.keys(treatCosts) as Treat[];
const chip = { y: 36, w: 150, h: 46 } as const;
const card = { w: 112, h: 150, gap: 10, picture: 58 } as const;
/**
 * The width is that of all cards with the gaps between them, plus 14 of margin at either end: four
 * treats give 4 * 122 - 10 + 28 = 506.
 */
const shelf = { top: 70, w: treats.length * (card.w + card.gap) - card.gap + 28, h: 178 } as const;
const colors = { night: 0x1c1230, card: 0x33214f, rim: 0xff9a30, candy: '#ffb35a' } as const;

/** The shop is drawn once, as soon as the fight opens. */
export const candyShopPictures = ['drop_candy', iconKey('crystal')] as const;

export class CandyShop implements BattleUnit {
  private readonly chip: Container;
  private readonly count: Phaser.GameObjects.Text;
  private readonly shop: Container;
  private readonly cards: { treat: Treat; view: Container }[];
  /** Under the shop: why a treat was refused. */
  private readonly note: Phaser.GameObjects.Text;
  /**
   * Stays undefined until the first `sync`, which tells a count that has grown from one that is
   * shown for the first time.
   */
  private shownCandy: number | undefined;

  constructor(private readonly battle: BattleScene) {
    // Has to exist before `makeChip` runs, which takes it into the chip's container.
    this.count = battle.add.text(0, 0, '', rimmedStyle(24, colors.candy)).setOrigin(0.5);
    this.chip = addToHud(battle, this.makeChip(), hudDepths.picture);
    // Cards are spread evenly about the middle of the shop. With four of them the factor runs
    // -1.5, -0.5, 0.5, 1.5, which puts them at -183, -61, 61 and 183.
    this.cards = treats.map((treat, n) => ({
      treat,
      view: this.makeCard(treat).setX((n - (treats.length - 1) / 2) * (card.w + card.gap)),
    }));
    const plate = drawPlate(battle, shelf.w, shelf.h, 18, colors.night);
    this.shop = battle.add.container(0, shelf.top + shelf.h / 2, [
      plate,
      ...this.cards.map(({ view }) => view),
    ]);
    // Measured from the middle of the shop, so it lies 20 below the plate's lower edge. It belongs
    // to the shop's container, and therefore moves and hides with it.
    this.note = battle.add.text(0, shelf.h / 2 + 20, '', rimmedStyle(18, '#ffd9a0', 5)).setOrigin(0.5);
    this.shop.add(this.note.setBackgroundColor('#1c1230').setPadding(12, 3).setAlpha(0));
    battle.pointer.blockPanelClicks(this.shop, shelf.w, shelf.h);
    battle.layers.panels.add(this.shop.setVisible(false));
    // The box is worked out at each call because `layout` moves the shop. A hit on the chip leaves
    // the shop open, since the chip's own tap toggles it: were it closed first, `toggle` would
    // find it hidden and open it again.
    battle.panels.register({
      isOpen: () => this.shop.visible,
      box: () => ({ centre: { x: this.shop.x, y: this.shop.y }, w: shelf.w, h: shelf.h }),
      keepWhenHit: (hits) => hits.includes(this.chip),
      close: () => this.shop.setVisible(false),
    });
  }

  /**
   * The text is touched only when the number differs from the one last shown, and a board without
   * candy counts as 0. The cards are looked at on each call, but only while the shop is open.
   */
  sync(): void {
    const { battle, shownCandy } = this;
    const { candy = 0 } = battle.viewing;
    if (candy !== shownCandy) {
      this.shownCandy = candy;
      // Goes back to size 24 before fitting, so that a size chosen for a longer number does not
      // stay on for a shorter one.
      fitText(this.count.setFontSize(24).setText(String(candy)), 58, 14);
      // Only a gain makes the chip jump. Spending does not, nor does the first number, which would
      // otherwise look like candy just picked up.
      if (shownCandy !== undefined && candy > shownCandy) {
        battle.tweens.add({ targets: this.chip, scale: { from: 1.15, to: 1 }, duration: 220 });
      }
    }
    if (!this.shop.visible) return;
    // Dims by the board being viewed, whereas `buy` asks about the player's own board. Dimmed
    // cards still take taps, which is how the player learns the reason.
    for (const { treat, view } of this.cards) view.setAlpha(treatRefusal(battle.viewing, treat) ? 0.45 : 1);
  }

  layout(): void {
    // Only x depends on the frame; the heights are fixed when the parts are made. Cards and note
    // are children of the shop and come along.
    for (const part of [this.chip, this.shop]) part.x = hudFrame.w / 2;
  }

  destroy(): void {}

  private toggle(): void {
    const { battle, shop } = this;
    // Read before `closeAll`, which can hide this very shop through the `close` registered above.
    // For the same reason the shop is made visible only after the other panels are closed.
    const opens = !shop.visible;
    sfx.tick();
    if (opens) battle.panels.closeAll();
    battle.pointer.armPanelInput(shop.setVisible(opens));
  }

  /**
   * Checks the rules first so that a refusal can be put into words, and only then sends the order.
   * Nothing is paid here: the count changes when a later `sync` reads a new number from the board.
   * The sound of success is played only if the order was accepted for sending.
   */
  private buy(what: Treat): void {
    const { battle } = this;
    if (!battle.canActHere) return;
    const refusal = treatRefusal(battle.myBoard, what);
    if (refusal) {
      sfx.nope();
      this.explain(refusalText(refusal, what));
    } else if (battle.issue.issue({ kind: 'treat', what })) {
      sfx.select();
    }
  }

  private explain(text: string): void {
    const { tweens } = this.battle;
    // Without this, the fade of an earlier refusal would go on and dim the new text. Each note
    // stands for 2.4 s and fades in another 0.4 s.
    tweens.killTweensOf(this.note);
    tweens.add({ targets: this.note.setText(text).setAlpha(1), alpha: 0, delay: 2400, duration: 400 });
  }

  // --- Pictures ---

  private makeChip(): Container {
    const { battle } = this;
    const plus = battle.add.text(chip.w / 2 - 24, -1, '+', rimmedStyle(26)).setOrigin(0.5);
    // `addPicture` may yield nothing, so gaps are filtered out below; the chip then still shows
    // its number and can be tapped.
    const parts = [
      drawPlate(battle, chip.w, chip.h, chip.h / 2, colors.night),
      addPicture(battle, 'drop_candy', 30 - chip.w / 2, 0, 40),
      this.count.setX(4),
      plus,
    ];
    const view = battle.add.container(
      0,
      chip.y,
      parts.filter((part) => part !== undefined),
    );
    // The area for taps is 12 higher than the plate, 58 against 46, which makes the chip easier to
    // hit with a finger.
    onTap(
      view
        .setName('candy')
        .setSize(chip.w, chip.h + 12)
        .setInteractive(CLICKABLE),
      () => this.toggle(),
    );
    return view;
  }

  private makeCard(treat: Treat): Container {
    const { battle } = this;
    // Wraps at 100, which leaves 6 free on each side of a card.
    const style = { ...textStyle(14, '#fff1dc', '700'), align: 'center', wordWrap: { width: card.w - 12 } };
    const parts = [
      drawPlate(battle, card.w, card.h, 12, colors.card, 0.45),
      battle.add.text(0, -49, treatText(treat), style).setOrigin(0.5),
      treatIcon(battle, treat)?.setY(6),
      addPicture(battle, 'drop_candy', -16, 55, 28),
      battle.add.text(3, 55, String(treatCosts[treat]), rimmedStyle(20, colors.candy)).setOrigin(0, 0.5),
    ];
    const view = battle.add.container(
      0,
      0,
      parts.filter((part) => part !== undefined),
    );
    // The card dips to 0.93 and back on every tap, also when `buy` goes on to refuse the treat.
    onTap(view.setName(treat).setSize(card.w, card.h).setInteractive(CLICKABLE), () => {
      battle.tweens.add({ targets: view, scale: { from: 1, to: 0.93 }, duration: 70, yoyo: true });
      this.buy(treat);
    });
    return view;
  }
}

/**
 * Drawn around its own origin, so whoever places it gives the middle and not a corner. `rim` is
 * the opacity of the outline alone; cards use 0.45 to stand back from the shop's plate.
 */
function drawPlate(
  scene: Phaser.Scene,
  w: number,
  h: number,
  r: number,
  color: number,
  rim = 1,
): Phaser.GameObjects.Graphics {
  const g = scene.add.graphics();
  g.fillStyle(color, 0.95).fillRoundedRect(-w / 2, -h / 2, w, h, r);
  return g.lineStyle(2.5, colors.rim, rim).strokeRoundedRect(-w / 2, -h / 2, w, h, r);
}

function treatText(treat: Treat): string {
  if (treat === 'oil') return translate('Relight every torch');
  if (treat === 'lantern') return translate('The hero lights further');
  // Whatever is not named above is taken to be the gift of shards, here and in `treatIcon`. A new
  // kind of treat needs its own branch in both.
  return treat === 'mend' ? translate('+{n}% health', { n: treatGifts.mendPct }) : `+${treatGifts.shards}`;
}

function treatIcon(scene: Phaser.Scene, treat: Treat): Phaser.GameObjects.Image | undefined {
  if (treat === 'oil') return addPicture(scene, hollowTorch.key, 0, 0, card.picture);
  if (treat === 'lantern') return addLanternPicture(scene, card.picture);
  return treat === 'mend'
    ? addIcon(scene, 'crystal', 0, 0, card.picture)
    : addPicture(scene, 'fx_moonshard', 0, 0, card.picture);
}

/**
 * Any reason other than 'lit' and 'whole' is told as a lack of candy, with the price of the treat.
 * A new reason needs its own line before the last one.
 */
function refusalText(refusal: TreatRefusal, treat: Treat): string {
  if (refusal === 'lit') return translate('The lantern is as bright as it gets.');
  if (refusal === 'whole') return translate('There is nothing on the crystal to mend.');
  return translate('That is {n} candy. The monsters are carrying it.', { n: treatCosts[treat] });
}
