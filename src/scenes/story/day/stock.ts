// What the village has in store, beside the corner panel; and the feast, which spends its food on the crystal.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { itemById } from '../../../td/content/items.ts';
import { villageRules, type StockKind } from '../../../td/content/village.ts';
import type { SimEvent } from '../../../td/state/events.ts';
import { sfx } from '../../../ui/audio.ts';
import { resourceIconKey } from '../../../ui/drawing/keys.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { fitText, textStyle } from '../../../ui/text.ts';
import { CLICKABLE, COLORS, RESOURCE_TEXT_COLORS } from '../../../ui/theme.ts';
import { addToHud, hudColors, hudDepths } from '../../battle/hud/gauges.ts';
import type { RingAction } from '../../battle/panels/ring-action.ts';
import { onTap } from '../../battle/taps.ts';
import type { BattleUnit } from '../../battle/units.ts';
import { feastBlock, shownResources } from '../rules/works.ts';
import { orderUnless, type Village } from './village.ts';

const slotWidth = 74;
const chipHeight = 42;
const chipGap = 22;

/**
 * The counts start at zero and are rewritten from the board on view every frame. A feast can be
 * asked for in two ways, by a tap on the food slot or through the ring's button, and both end in
 * feast(), so the check before the order is in one place.
 */
export class StockChip implements BattleUnit {
  /** How far it reaches to the right of the corner panel. */
  readonly room: number;
  private readonly chip: Phaser.GameObjects.Container;
  private readonly counts = new Map<StockKind, Phaser.GameObjects.Text>();

  constructor(private readonly village: Village) {
    const { battle, config } = village;
    const { add } = battle;
    const kinds = shownResources(config.floor);
    // Three kinds make a plate of 6 + 74 * 3 = 228, and room is then 22 + 228 = 250.
    const w = 6 + slotWidth * kinds.length;
    this.room = chipGap + w;
    const plate = add.graphics().fillStyle(hudColors.night, 0.72).fillRoundedRect(0, 0, w, chipHeight, 10);
    const hint = add
      .text(8, 34, translate('feast: tap the crystal'), textStyle(10, '#d9cdb4', '600'))
      .setOrigin(0, 0.5);
    // A zone is placed by its middle, so this one covers x from 0 to 74, which is the first slot.
    // It does not look up where food stands in kinds: food has to come first there for the tap to
    // match the picture.
    const food = add.zone(slotWidth / 2, chipHeight / 2, slotWidth, chipHeight).setInteractive(CLICKABLE);
    // A slip ends the expression early, so only a real tap reaches feast().
    onTap(food.setName('food'), (pointer) => battle.gestures.isSlip(pointer, 'food') || this.feast());
    this.chip = addToHud(
      battle,
      add.container(0, 13, [plate, fitText(hint, w - 16), food]),
      hudDepths.picture,
    );
    kinds.forEach((kind, slot) => {
      const x = 18 + slotWidth * slot;
      const count = add
        .text(x + 16, 16, '0', textStyle(16, RESOURCE_TEXT_COLORS[kind], '700'))
        .setOrigin(0, 0.5);
      // When there is no picture, the empty list vanishes in flat() and the count is still added
      // by itself.
      this.chip.add([addPicture(battle, resourceIconKey(kind), x, 16, 26) ?? [], count].flat());
      this.counts.set(kind, count);
    });
  }

  frame(): void {
    const { hud, viewing } = this.village.battle;
    this.chip.x = hud.hudRight + chipGap;
    // These are the stores of the board on view, whereas the feast is judged by myBoard.
    for (const [kind, count] of this.counts) count.setText(String(viewing.stock[kind]));
  }

  onEvent(event: SimEvent): void {
    const line = goodNews(event);
    if (line === undefined) return;
    sfx.boon();
    this.village.battle.speech.say(line);
  }

  destroy(): void {}

  /** Its button on the crystal's ring. */
  get feastAction(): RingAction {
    // Asked once for each reading, so that ready and why cannot contradict each other.
    const why = feastBlock(this.village.battle.myBoard, this.village.day);
    return {
      name: 'feast',
      icon: 'heal',
      art: resourceIconKey('food'),
      color: COLORS.green,
      bottom: true,
      badge: String(villageRules.feastCost),
      ready: why === undefined,
      why,
      run: () => this.feast(),
    };
  }

  private feast(): void {
    const { battle, day } = this.village;
    // The block is worked out again at the moment of the tap, since the ring's answer may be out
    // of date by then and the food slot never asked. orderUnless speaks the refusal, or stays
    // silent where the player cannot act.
    orderUnless(battle, feastBlock(battle.myBoard, day), { kind: 'feast' });
  }
}

function goodNews(event: SimEvent): string | undefined {
  if (event.kind === 'feast')
    return translate('A feast: the crystal mends {p}%.', { p: villageRules.feastPct });
  if (event.kind !== 'crafted') return undefined;
  const name = itemById(event.item ?? '')?.name;
  // A crafted event for which no item name is found is announced as a totem.
  return name
    ? translate('The forge made a {name}. It is in the bag.', { name })
    : translate('The forge made a totem. It is waiting on the totem tray.');
}
