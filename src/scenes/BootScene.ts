// The first thing a player sees: the clearing and the game's name.
import Phaser from 'phaser';
import { coverImage, frameFit, FRAME, textResolution } from '../ui/fit.ts';
import { markSceneReady } from '../ui/ready.ts';

export class BootScene extends Phaser.Scene {
  constructor() {
    super('Boot');
  }

  preload(): void {
    this.load.image('grove_bg', '/assets/grove_bg.jpg');
    this.load.image('logo', '/assets/logo.png');
  }

  async create(): Promise<void> {
    // Text is painted to a canvas once, with the fonts at hand at that moment, so the line waits
    // for Fredoka; a font that came later would not repaint it.
    await document.fonts.load('700 24px Fredoka');
    const backdrop = this.add.image(0, 0, 'grove_bg');
    const logo = this.add.image(FRAME.w / 2, 230, 'logo').setDisplaySize(640, 300);
    // The box of 640 by 300 gives each axis its own scale. Taking the smaller for both keeps the
    // proportions: 0.5 and 0.75 become 0.5.
    logo.setScale(Math.min(logo.scaleX, logo.scaleY));
    const line = this.add
      .text(FRAME.w / 2, 660, 'The forest is still asleep. Give it a moment.', {
        fontFamily: 'Fredoka, sans-serif',
        fontStyle: 'bold',
        fontSize: '26px',
        color: '#fff7e0',
        stroke: '#3b2a1a',
        strokeThickness: 6,
        resolution: textResolution,
      })
      .setOrigin(0.5);
    // The backdrop stays out of the container, as it covers the whole canvas while these two
    // follow the fitted frame.
    const root = this.add.container(0, 0, [logo, line]);

    const layout = (): void => {
      const { width, height } = this.scale;
      const fit = frameFit(width, height);
      root.setPosition(fit.ox, fit.oy).setScale(fit.s);
      coverImage(backdrop, width, height);
    };
    layout();
    this.scale.on(Phaser.Scale.Events.RESIZE, layout);
    // The scale manager outlives the scene and would go on calling this layout.
    this.events.once(Phaser.Scenes.Events.SHUTDOWN, () => {
      this.scale.off(Phaser.Scale.Events.RESIZE, layout);
    });
    markSceneReady('Boot');
  }
}
