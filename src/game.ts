// Makes the one game object and keeps its canvas fitted to the window.
import Phaser from 'phaser';
import { assetAddress } from './files/asset-files.ts';
import { untranslated } from './i18n/translate.ts';
import { registerArmatureFactory } from './ombrel/skeleton/armature.ts';
import { loadChimera, spawnChimera } from './ombrel/monsters/chimera-loader.ts';
import { spawnOmbrelFromGenes } from './ombrel/creatures/figures.ts';
import { skeletonRegistry } from './ombrel/skeleton/registry.ts';
import { BootScene } from './scenes/boot/boot-scene.ts';
import { GateScene } from './scenes/gate/gate-scene.ts';
import { openOutput } from './ui/audio.ts';
import { connectAccount } from './ui/player/connect-account.ts';
import { canvasSize, renderScale } from './ui/screen/fit.ts';
import { bindFpsMeter } from './ui/screen/fps.ts';
import { leaveRoomForAccents } from './render/accent-room.ts';
import { uploadPicturesWhenDrawn } from './render/late-pictures.ts';
import { loadFromPacks } from './render/packed-loader.ts';
import { sceneReady } from './ui/screen/ready.ts';
import { isCut } from './ui/text.ts';
import { setUpPresses } from './ui/widgets/press.ts';

registerArmatureFactory(skeletonRegistry);
uploadPicturesWhenDrawn();
leaveRoomForAccents();
loadFromPacks(assetAddress);
connectAccount();
setUpPresses(Phaser.Input.InputPlugin);

const size = canvasSize();
const game = new Phaser.Game({
  type: Phaser.WEBGL,
  parent: 'game',
  backgroundColor: '#1b1b22',
  banner: false,
  scale: { mode: Phaser.Scale.NONE, width: size.w, height: size.h, zoom: 1 / renderScale },
  antialias: true,
  powerPreference: 'high-performance',
  audio: openOutput(),
  input: { activePointers: 3 },
  disableContextMenu: true,
  // The loader sends for more only once a frame; the browser itself knows best how many files it fetches at a time.
  loader: {
    maxParallelDownloads: 1000,
    imageLoadType: 'HTMLImageElement',
    timeout: 15_000,
    maxRetries: 1,
  },
  // Phaser starts the first one by itself. All others arrive behind these two.
  scene: [BootScene, GateScene],
});
bindFpsMeter(game);
// A frame counts for as long as it took. Smoothed time slows the game down wherever frames are rare, and in every window
// that is not in focus. Yet no frame makes up for a night: Windows counts the hours that it has slept.
game.loop.smoothDelta = (delta) => Math.min(delta, 60_000);

function resizeGame(): void {
  const { w, h } = canvasSize();
  if (w !== game.scale.width || h !== game.scale.height) game.scale.resize(w, h);
  else game.scale.refresh();
}

window.addEventListener('resize', resizeGame);
window.visualViewport?.addEventListener('resize', resizeGame);
type Orientation = ScreenOrientation & { lock?: (kind: 'landscape') => Promise<void> };
const orientation = window.screen.orientation as Orientation | undefined;
// The new window size is not known yet when the turn is reported.
orientation?.addEventListener('change', () => setTimeout(resizeGame, 50));

async function playFullscreen(): Promise<void> {
  await document.documentElement.requestFullscreen?.().catch(() => {});
  await orientation?.lock?.('landscape').catch(() => {});
}

// An iPad has no such lock, and there a swipe down, as when somebody walks, would leave full screen again. Touches end
// after the button below them has acted: it may need the browser's leave that a tap gives only once.
if ('ontouchstart' in window && orientation?.lock) {
  document.addEventListener('touchend', () => void playFullscreen(), { once: true });
}

/** Only the left button plays. Phaser minds all of them, so it hears nothing of the others. */
function hideOtherButtons(event: MouseEvent): void {
  if (event.button > 0) event.stopPropagation();
  else Object.defineProperty(event, 'buttons', { value: event.buttons & 1 });
}

for (const type of ['mousedown', 'mousemove', 'mouseup'] as const) {
  window.addEventListener(type, hideOtherButtons, { capture: true });
}

// A button that is let go over another window is never heard of. What it held is given up, and stays on no pointer.
window.addEventListener('blur', () => {
  const { mousePointer } = game.input;
  if (!mousePointer?.isDown) return;
  mousePointer.wasCanceled = true;
  window.dispatchEvent(new MouseEvent('mouseup'));
  mousePointer.wasCanceled = false;
});

Object.assign(globalThis, {
  __game: game,
  __dev: { sceneReady, untranslated, isCut, loadChimera, spawnChimera, spawnOmbrelFromGenes },
});
