// The keys of the action row, shown while a fight is young and whenever the mouse asks for them.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { textStyle } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { timings } from '../constants.ts';
import { actionKeys, actionOrder, actionSpot, type ActionSlot, type Row } from './bottom-row.ts';
import { addToHud, hudDepths } from './gauges.ts';

const drop = 27;

export class KeyCaps {
  /** They show by themselves until then; the time runs from the moment the player sees the field. */
  until: number | undefined;
  hovered: ActionSlot | undefined;
  private visible = false;
  private readonly caps = new Map<ActionSlot, Phaser.GameObjects.Container>();

  constructor(private readonly battle: BattleScene) {}

  draw(row: Row, time: number): void {
    const { battle } = this;
    // Without a hero and without the spells the row has no buttons.
    if (battle.touch || !(row.hero || battle.actionRow.hasSpells)) return;
    this.until ??= time + timings.actionTips;
    const allowed = battle.canActHere;
    const shown = allowed && (time < this.until || this.hovered !== undefined);
    if (!shown && !this.visible) return;
    this.visible = shown;
    for (const slot of actionOrder(row)) {
      const cap = this.caps.get(slot) ?? this.make(slot);
      const { x, y } = actionSpot(row, slot);
      cap.setVisible(shown).setPosition(x, y + drop);
    }
  }

  private make(slot: ActionSlot): Phaser.GameObjects.Container {
    const cap = addToHud(this.battle, keyCap(this.battle, captionOf(actionKeys[slot])), hudDepths.keyCap);
    this.caps.set(slot, cap);
    return cap;
  }
}

/** All other keys are letters. */
const captionOf = (key: string): string => (key === 'SPACE' ? translate('SPACE') : key);

/** A key as it looks on a keyboard, centred on its place. */
export function keyCap(scene: Phaser.Scene, key: string, size = 12, h = 20): Phaser.GameObjects.Container {
  const text = scene.add.text(0, -1.5, key, textStyle(size, COLORS.ink, '700')).setOrigin(0.5);
  const w = Math.max(h, text.width + 14);
  const g = scene.add.graphics();
  g.fillStyle(0x000000, 0.3).fillRoundedRect(-w / 2, -h / 2 + 3, w, h, 5);
  g.fillStyle(COLORS.outline, 1).fillRoundedRect(-w / 2 - 1.5, -h / 2 - 1.5, w + 3, h + 3, 6);
  g.fillStyle(0xb9ab92, 1).fillRoundedRect(-w / 2, -h / 2, w, h, 5);
  g.fillStyle(0xfdf6e6, 1).fillRoundedRect(-w / 2, -h / 2, w, h - 4, 5);
  return scene.add.container(0, 0, [g, text]);
}
