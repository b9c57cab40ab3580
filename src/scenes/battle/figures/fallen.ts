// The hero is down: its ghost waits where it fell, and can be paid to get up at once.
import type Phaser from 'phaser';
import { boneScreenPoint, spawnGhostFlame } from '../../../ombrel/creatures/ghost-flame.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import { showSeconds } from '../../../td/content/display.ts';
import { heroReviveCost } from '../../../td/rules/hero/hero-down.ts';
import type { Hero } from '../../../td/state/records.ts';
import { LetterText } from '../../../ui/drawing/letter-text.ts';
import { hasTexture } from '../../../ui/drawing/pictures.ts';
import type { BattleScene } from '../battle-scene.ts';
import { figureScale } from '../constants.ts';
import { depthForY, fieldWords, fieldX, fieldY, placeFigure } from '../geometry.ts';
import type { BattleUnit } from '../units.ts';
import { GhostFaces } from './ghost-faces.ts';
import { feetBelow } from './hero-view.ts';

const colors = { payable: { text: '#ffe9a8', tint: 0xffe9a8 }, plain: { text: '#ffffff' } } as const;

export class Fallen implements BattleUnit {
  private readonly tomb: Phaser.GameObjects.Image | undefined;
  private readonly text: LetterText;
  private readonly faces: GhostFaces;
  private ghost: Armature | undefined;
  private ghostKey = '';
  private shown = false;

  constructor(private readonly battle: BattleScene) {
    const { add } = battle;
    this.faces = new GhostFaces(battle);
    if (hasTexture(battle, 'tomb')) {
      this.tomb = add.image(0, 0, 'tomb').setOrigin(0.5, 1).setVisible(false);
    }
    this.text = new LetterText(battle, { size: 12, color: '#ffffff', rim: 4 }).setVisible(false);
    battle.layers.front.add(this.text);
  }

  frame(): void {
    const { hero } = this.battle.viewing;
    if (hero && hero.deadTicks > 0) this.drawFallen(hero);
    else if (this.shown) this.hideFallen();
  }

  viewChanged(): void {
    this.hideFallen();
  }

  destroy(): void {
    this.ghost?.destroy();
  }

  private drawFallen(hero: Hero): void {
    const { battle, tomb, text } = this;
    this.shown = true;
    const x = fieldX(hero.x);
    const feet = fieldY(hero.y) + feetBelow;
    const depth = depthForY(feet + 6);
    const payable =
      battle.viewsOwn && battle.viewing.moonshards >= heroReviveCost(hero.level, hero.revives ?? 0);

    const ghost = this.tombGhostFor(hero);
    if (ghost) {
      placeFigure(ghost, x, feet + 6, figureScale.ghost);
      putAtDepth(ghost, depth);
    }
    if (tomb) {
      placeFigure(tomb, x, feet + 6, figureScale.tomb);
      tomb.setVisible(!ghost).setTint(payable ? colors.payable.tint : 0xffffff);
      putAtDepth(tomb, depth);
    }
    const label = ghost && boneScreenPoint(ghost, 'label');
    const { s, ox, oy } = battle.worldFit();
    const at = label ? { x: (label.x - ox) / s, y: (label.y - oy) / s } : { x, y: feet - 62 };
    text.setText(showSeconds(hero.deadTicks)).setColor(colors[payable ? 'payable' : 'plain'].text);
    text.setVisible(true).setPosition(at.x, at.y).setScale(fieldWords());
  }

  private hideFallen(): void {
    this.shown = false;
    this.tomb?.setVisible(false);
    this.text.setVisible(false);
    this.ghost?.destroy();
    this.ghost = undefined;
  }

  /** The plain flame comes first and gives way to the one with the hero's face. */
  private tombGhostFor(hero: Hero): Armature | undefined {
    const key = this.faces.readyKey(hero.parts);
    if (key === undefined) return undefined;
    if (this.ghostKey !== key) {
      this.ghost?.destroy();
      this.ghost = undefined;
    }
    this.ghostKey = key;
    this.ghost ??= spawnGhostFlame(this.battle, 0, 0, 'appear', undefined, key);
    return this.ghost;
  }
}
