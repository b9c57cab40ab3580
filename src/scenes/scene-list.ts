// The scenes of the game. The first one starts by itself; the others start one another by their keys.
import Phaser from 'phaser';
import { translate } from '../i18n/translate.ts';
import { sfx } from '../ui/audio.ts';
import { frameFit, FRAME } from '../ui/screen/fit.ts';
import { fitText, textStyle } from '../ui/text.ts';
import { THEME } from '../ui/theme.ts';
import { drawDarkPanel } from '../ui/widgets/panels.ts';
import { BootScene } from './boot/boot-scene.ts';
import { ClosedScene } from './closed/closed-scene.ts';
import { GroveScene } from './grounds/grove-scene.ts';
import { IntroScene } from './intro/intro-scene.ts';
import { GateScene } from './gate/gate-scene.ts';
import { ResultsScene } from './results/results-scene.ts';

export const scenes = [BootScene, GateScene, ClosedScene, IntroScene, GroveScene, ResultsScene];

/**
 * Where the way to a scene leads that nobody has built yet. Without a village square whoever comes in goes to the
 * Clearing, and whoever comes home from a fight goes to the gate.
 */
function standInFor(key: string, from: string): string | undefined {
  if (key === 'Map') return standInFor('Home', from);
  if (key !== 'Home') return undefined;
  return ['Grove', 'Results'].includes(from) ? 'Menu' : 'Grove';
}

type Start = Phaser.Scenes.ScenePlugin['start'];

/** Whoever asks for a scene that is not there stays where they are. Called once, before the game starts. */
export function keepToBuiltScenes(): void {
  const plugin = Phaser.Scenes.ScenePlugin.prototype;
  const start = plugin.start as (this: Phaser.Scenes.ScenePlugin, ...wanted: Parameters<Start>) => unknown;
  plugin.start = function (this: Phaser.Scenes.ScenePlugin, wanted, data) {
    const from = this.key;
    const key = typeof wanted === 'string' ? wanted : (wanted?.sys.settings.key ?? from);
    if (this.manager.getScene(key)) start.call(this, key, data);
    else {
      const standIn = standInFor(key, from);
      if (standIn) start.call(this, standIn, {});
      else refuse(this.systems.scene);
    }
    return this;
  } as Start;
}

function refuse(scene: Phaser.Scene): void {
  sfx.nope();
  const { width, height } = scene.scale;
  const { s, ox, oy } = frameFit(width, height);
  const words = translate('Not built yet. The carpenter knows, and sighs when asked.');
  const line = scene.add.text(0, 0, words, textStyle(18, THEME.text, '700')).setOrigin(0.5);
  fitText(line, FRAME.w - 120, 12);
  const card = scene.add.graphics();
  drawDarkPanel(card, -line.width / 2 - 24, -26, line.width + 48, 52);
  const note = scene.add
    .container(ox + (FRAME.w / 2) * s, oy + 640 * s, [card, line])
    .setScale(s)
    .setDepth(10_000)
    .setScrollFactor(0, 0, true);
  scene.tweens.add({
    targets: note,
    alpha: 0,
    delay: 2600,
    duration: 500,
    onComplete: () => note.destroy(),
  });
}
