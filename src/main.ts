// The game's page: makes the one game object and keeps its canvas fitted to the window.
import './i18n/spanish.ts';
import Phaser from 'phaser';
import { registerArmatureFactory } from './ombrel/armature.ts';
import { skeletonRegistry } from './ombrel/registry.ts';
import { BootScene } from './scenes/BootScene.ts';
import { GroveScene } from './scenes/GroveScene.ts';
import { ResultsScene } from './scenes/ResultsScene.ts';
import { bindSoundManager } from './ui/audio.ts';
import { canvasSize, renderScale } from './ui/fit.ts';
import { sceneReady } from './ui/ready.ts';

const size = canvasSize();
registerArmatureFactory(skeletonRegistry);

const first = new URLSearchParams(location.search).get('scene') === 'grove' ? GroveScene : BootScene;

const game = new Phaser.Game({
  type: Phaser.WEBGL,
  parent: 'game',
  backgroundColor: '#1b1b22',
  scale: { mode: Phaser.Scale.NONE, width: size.w, height: size.h, zoom: 1 / renderScale },
  antialias: true,
  powerPreference: 'high-performance',
  input: { activePointers: 3 },
  scene: [first, first === BootScene ? GroveScene : BootScene, ResultsScene],
});
bindSoundManager(game);

function resizeGame(): void {
  const { w, h } = canvasSize();
  if (w !== game.scale.width || h !== game.scale.height) game.scale.resize(w, h);
  else game.scale.refresh();
}

window.addEventListener('resize', resizeGame);
window.visualViewport?.addEventListener('resize', resizeGame);
// The new window size is not known yet when the turn is reported.
window.screen.orientation?.addEventListener('change', () => setTimeout(resizeGame, 50));

async function playFullscreen(): Promise<void> {
  await document.documentElement.requestFullscreen?.().catch(() => {});
  const orientation = window.screen.orientation as ScreenOrientation & {
    lock?: (kind: string) => Promise<void>;
  };
  await orientation?.lock?.('landscape').catch(() => {});
}

if ('ontouchstart' in window) {
  document.addEventListener('pointerup', () => void playFullscreen(), { once: true });
}

Object.assign(globalThis, { __game: game, __dev: { sceneReady } });
