// The effects of the game, each played again and again: /tools/gallery/effects/?group=skills. With `every` the pause
// between two plays can be set, in milliseconds.
import Phaser from 'phaser';
import { effectAssets } from '../../../src/ui/assets/effects.ts';
import { queueAssets } from '../../../src/ui/assets/load.ts';
import { markSceneReady, sceneReady } from '../../../src/ui/screen/ready.ts';
import { GROUPS, WARDS, type Effect, type Place } from './subjects.ts';

const STAGE = { w: 1280, h: 720 };
const chosen = new URLSearchParams(location.search);
const group = chosen.get('group') ?? 'skills';
/**
 * The address holds text, so the pause is turned into a number; without the parameter it is 2000.
 */
const every = Number(chosen.get('every') ?? 2000);

class Effects extends Phaser.Scene {
  private shown: { effect: Effect; at: Place }[] = [];

  constructor() {
    super('Effects');
  }

  preload(): void {
    this.load.image('ground', '/assets/grove_bg.webp');
    // The look doubles as the texture key, because the wards in subjects.ts ask for their horn by
    // that same name.
    for (const look of Object.values(WARDS)) this.load.image(look, `/assets/ombrel/${look}/horn.png`);
    queueAssets(this.load, effectAssets);
  }

  create(): void {
    this.add.image(STAGE.w / 2, STAGE.h / 2, 'ground').setDisplaySize(STAGE.w, STAGE.h);
    // A group nobody knows falls back to skills. The call builds the group's effects once, so what
    // they keep between plays lives as long as the scene.
    const effects = Object.entries((GROUPS[group] ?? GROUPS.skills!)(this));
    // The factor makes the grid wider than tall: ten effects give ceil(sqrt(16)) = 4 columns and 3
    // rows, so cells of 320 by 240.
    const columns = Math.ceil(Math.sqrt(effects.length * 1.6));
    const cell = { w: STAGE.w / columns, h: STAGE.h / Math.ceil(effects.length / columns) };
    this.shown = effects.map(([name, effect], n) => {
      const x = ((n % columns) + 0.5) * cell.w;
      const bottom = (Math.floor(n / columns) + 1) * cell.h;
      const style = {
        fontFamily: 'sans-serif',
        fontSize: '13px',
        color: '#ffffff',
        backgroundColor: '#0008',
      };
      this.add
        .text(x, bottom - 4, name, style)
        .setOrigin(0.5, 1)
        .setDepth(100);
      // The foot stands 30% of the cell above its lower edge, 72 pixels in a cell 240 high, which
      // leaves room for the name below.
      return { effect, at: { x, y: bottom - 0.3 * cell.h, size: Math.min(cell.w, cell.h) } };
    });
    const play = (): void => this.shown.forEach(({ effect, at }) => effect.play?.(at));
    // The timer fires for the first time after a whole pause, so the first play is started by
    // hand.
    play();
    this.time.addEvent({ delay: every, loop: true, callback: play });
    markSceneReady('Effects');
  }

  override update(time: number, delta: number): void {
    for (const { effect, at } of this.shown) effect.frame?.(at, time, delta);
  }
}

for (const name of Object.keys(GROUPS)) {
  // The link replaces the whole query, so a chosen `every` is gone after a click.
  const link = Object.assign(document.createElement('a'), { href: `?group=${name}`, textContent: name });
  document.querySelector('nav')!.append(link);
}
const game = new Phaser.Game({
  type: Phaser.WEBGL,
  parent: 'stage',
  width: STAGE.w,
  height: STAGE.h,
  scene: [Effects],
});
Object.assign(globalThis, { __game: game, __dev: { sceneReady } });
