// The development page of widgets: /tools/gallery/widgets/?page=icons while the game is served from its sources.
import '../../../src/i18n/spanish.ts';
import Phaser from 'phaser';
import { canvasSize, renderScale } from '../../../src/ui/screen/fit.ts';
import { sceneReady } from '../../../src/ui/screen/ready.ts';
import { setUpPresses } from '../../../src/ui/widgets/press.ts';
import { KitScene } from './kit-scene.ts';

// Takes the plugin class itself, not an instance, and runs before the game that will create its
// input plugins.
setUpPresses(Phaser.Input.InputPlugin);
const size = canvasSize();
/**
 * With Scale.NONE Phaser does not follow the window, so the listener below passes each resize on.
 * The zoom undoes the render scale: at a renderScale of 2, a canvas 2560 wide shows as 1280.
 */
const game = new Phaser.Game({
  type: Phaser.WEBGL,
  parent: 'game',
  backgroundColor: '#1b1b22',
  scale: { mode: Phaser.Scale.NONE, width: size.w, height: size.h, zoom: 1 / renderScale },
  input: { activePointers: 3 },
  scene: [KitScene],
});
window.addEventListener('resize', () => {
  const { w, h } = canvasSize();
  game.scale.resize(w, h);
});
Object.assign(globalThis, { __game: game, __dev: { sceneReady } });
