// The frames a second, in a corner of the page, for players who want to see them.
import type { Game } from 'phaser';
import { readText, writeText } from '../../net/device/storage.ts';
import { setStyles } from './page-kit.ts';

export const SHOW_FPS_KEY = 'tarnwick.showFps';

/**
 * Read once at load; anything but a stored "1", a missing value included, means off.
 */
let on = readText(SHOW_FPS_KEY) === '1';
let game: Game | undefined;
/**
 * Set exactly while the meter is on the page, so that the element and its timer come and go
 * together.
 */
let label: { element: HTMLElement; timer: ReturnType<typeof setInterval> } | undefined;

export const showFps = (): boolean => on;

export function setShowFps(wanted: boolean): void {
  on = wanted;
  writeText(SHOW_FPS_KEY, wanted ? '1' : '0');
  refreshFpsOverlay();
}

export function bindFpsMeter(measured: Game): void {
  game = measured;
  refreshFpsOverlay();
}

/**
 * Brings the page in line with the switch and the game, whichever was set last. Without both of
 * them the meter goes, and calling it again then does no harm.
 */
export function refreshFpsOverlay(): void {
  if (!on || !game) {
    clearInterval(label?.timer);
    label?.element.remove();
    label = undefined;
    return;
  }
  // A second call must not add another element and timer.
  if (label) return;
  const { loop } = game;
  const element = setStyles(document.createElement('div'), {
    position: 'fixed',
    left: '6px',
    bottom: '6px',
    zIndex: '9999',
    pointerEvents: 'none',
    font: 'bold 12px monospace',
    padding: '2px 6px',
    borderRadius: '4px',
    background: 'rgba(13,15,24,0.7)',
  });
  const update = (): void => {
    const frames = Math.round(loop.actualFps);
    element.textContent = `${frames} FPS`;
    element.style.color = frames >= 50 ? '#9ed45c' : frames >= 30 ? '#ffd166' : '#ff6b6b';
  };
  // Filled in at once, or it would stay blank for the first half second.
  update();
  document.body.append(element);
  label = { element, timer: setInterval(update, 500) };
}
