// What a player looks at while a fight is being set up.
import Phaser from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { coverImage, frameFit } from '../../ui/screen/fit.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { textStyle } from '../../ui/text.ts';
import { THEME } from '../../ui/theme.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import { layerDepths } from './layers.ts';

const night = 0x14141c;
const fadeMs = 220;

/**
 * Lies over the scene with a spinner and a line of text, and follows the screen size until lift()
 * or forget() is called.
 */
export class Curtain {
  private readonly root: Phaser.GameObjects.Container;
  private readonly cover: Phaser.GameObjects.Rectangle;
  private readonly picture: Phaser.GameObjects.Image | undefined;
  private readonly card: Phaser.GameObjects.Container;
  private readonly line: Phaser.GameObjects.Text;

  constructor(private readonly scene: Phaser.Scene) {
    const { add } = scene;
    // The size of 1 by 1 is only a start, as fit() stretches it over the screen. Being
    // interactive, the cover takes presses itself.
    this.cover = add.rectangle(0, 0, 1, 1, night).setOrigin(0).setInteractive();
    this.picture = hasTexture(scene, 'splash_a') ? add.image(0, 0, 'splash_a').setAlpha(0.35) : undefined;
    const panel = add.graphics().fillStyle(night, 0.72).fillRoundedRect(-150, -64, 300, 128, 18);
    const wheel = spinner(scene, 0, -14, 26, THEME.accent, 0.95);
    this.line = add
      .text(0, 36, translate('Walking to the road...'), textStyle(18, THEME.text, '700'))
      .setOrigin(0.5);
    this.card = add.container(0, 0, [panel, wheel, this.line]);
    // Drawn in this order: the dark cover, the faint picture if its texture is loaded, then the
    // card.
    this.root = add
      .container(0, 0, [this.cover, ...(this.picture ? [this.picture] : []), this.card])
      .setDepth(layerDepths.curtain);
    // Needs the cover, picture and card, so it runs after they are made. Later calls come from the
    // resize event.
    this.fit();
    scene.scale.on(Phaser.Scale.Events.RESIZE, this.fit, this);
  }

  say(text: string): void {
    this.line.setText(text);
  }

  /** Fades away; the fight can be played at once. */
  lift(): void {
    // The listener goes first, or a resize after the fade would call fit() on destroyed objects.
    this.forget();
    // Input is freed before the fade starts, so the curtain holds back no presses during its 220
    // ms.
    this.cover.disableInteractive();
    this.scene.tweens.add({
      targets: this.root,
      alpha: 0,
      duration: fadeMs,
      // Destroying the container takes its children along.
      onComplete: () => this.root.destroy(),
    });
  }

  /** Its objects go with the scene. */
  forget(): void {
    // The scale manager belongs to the game and outlives the scene, so the listener has to be
    // removed by hand.
    this.scene.scale.off(Phaser.Scale.Events.RESIZE, this.fit, this);
  }

  private fit(): void {
    const { width, height } = this.scene.scale;
    this.cover.setSize(width, height);
    if (this.picture) coverImage(this.picture, width, height);
    this.card.setPosition(width / 2, height / 2).setScale(frameFit(width, height).s);
  }
}
