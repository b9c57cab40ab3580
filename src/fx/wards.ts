// The plants and bugs that a hero's horn sets on the road: small figures of shapes that never stand still.
import type Phaser from 'phaser';
import { FX_INK } from './tables.ts';

type Scene = Phaser.Scene;
type Container = Phaser.GameObjects.Container;
type Body = Phaser.GameObjects.GameObject & Phaser.GameObjects.Components.Transform;
type Tween = Omit<Phaser.Types.Tweens.TweenBuilderConfig, 'targets'>;

const tints = { anemone: 0x8fd8f5, cactus: 0x9ed45c, leafbug: 0xd6b3ff } as const;

/** What a ward is made of, and what must end with it. */
interface Build {
  scene: Scene;
  size: number;
  tint: number;
  /**
   * Holds the glow, the ripples and the rising bubbles or motes, which keep their full size while
   * `figure` springs up.
   */
  root: Container;
  figure: Container;
  /** Runs for as long as the ward stands. */
  forever(target: Phaser.GameObjects.GameObject, tween: Tween): void;
  every(ms: number, make: () => void): void;
}

/** Any kind but the anemone and the cactus is dressed as a leaf bug. `body` is what it grows around. */
export function drawSummon(scene: Scene, kind: string, body?: Body, size = 46): Container {
  const known = kind === 'anemone' || kind === 'cactus' ? kind : 'leafbug';
  const tint = tints[known];
  const root = scene.add.container();
  const figure = scene.add.container();
  // Only the endless tweens and timers are kept here. Destroying `root` removes them; a timer left
  // running would go on adding bubbles or motes to a container that is gone.
  const loops: (Phaser.Tweens.Tween | Phaser.Time.TimerEvent)[] = [];
  root.once('destroy', () => loops.forEach((loop) => loop.remove()));
  const build: Build = {
    scene,
    size,
    tint,
    root,
    figure,
    forever: (targets, tween) => void loops.push(scene.tweens.add({ ...tween, targets, repeat: -1 })),
    every: (delay, callback) => void loops.push(scene.time.addEvent({ delay, callback, loop: true })),
  };
  const glow = scene.add.ellipse(0, 2, 1.5 * size, 0.42 * size, tint).setAlpha(0.18);
  root.add([glow, figure]);
  build.forever(glow, { scale: 1.12, alpha: 0.3, duration: 900, ease: 'Sine.easeInOut', yoyo: true });
  // A container draws its children in the order of its list. The glow and the figure must already
  // be in `root`, for ripples slip in between them, and the body joins only afterwards, so that it
  // covers the tentacles or leaves.
  dress[known](build, body);
  // From here on the body belongs to the figure and is destroyed along with it.
  if (body) figure.add(body);
  figure.setScale(0.2);
  scene.tweens.add({ targets: figure, scale: 1, duration: 360, ease: 'Back.easeOut' });
  return root;
}

const dress: Readonly<Record<keyof typeof tints, (build: Build, body: Body | undefined) => void>> = {
  anemone: (build, body) => {
    const { forever, every } = build;
    for (let n = 0; n < 6; n++) addTentacle(build, n);
    addRipple(build, 0);
    addRipple(build, 800);
    every(260, () => addBubble(build));
    if (!body) return;
    // The yoyo swings between where the body stands and the target, so starting at -5 makes it
    // rock evenly about upright.
    body.setAngle(-5);
    forever(body, { angle: 5, duration: 1400, ease: 'Sine.easeInOut', yoyo: true });
  },
  cactus: ({ forever }, body) => {
    if (!body) return;
    const { scaleX, scaleY } = body;
    // Factors of the body's own scale keep its size and any mirroring: a body at -0.5 by 0.5 goes
    // to -0.475 by 0.54.
    forever(body, {
      scaleX: 0.95 * scaleX,
      scaleY: 1.08 * scaleY,
      duration: 900,
      ease: 'Sine.easeInOut',
      yoyo: true,
    });
  },
  leafbug: (build, body) => {
    const { forever, every } = build;
    addLeaves(build);
    every(300, () => addMote(build));
    if (!body) return;
    forever(body, { y: body.y - 5, duration: 240, ease: 'Quad.easeOut', yoyo: true, repeatDelay: 380 });
  },
};

function addTentacle({ scene, size, figure, forever }: Build, n: number): void {
  // Three lengths take turns: at size 46 they are about 19, 25 and 30 for n of 0, 1 and 2, and
  // again for 3 to 5.
  const long = size * (0.42 + (n % 3) * 0.12);
  const odd = n % 2 === 1;
  const g = scene.add.graphics({ x: (n - 2.5) * 0.09 * size, y: -0.12 * size });
  // In ink first and a little wider, for an outline like everybody's.
  for (const [more, bar, tip] of [
    [1.5, FX_INK, FX_INK],
    [0, odd ? 0xff9ec7 : 0xffc2dc, 0xfff0f6],
  ] as const) {
    // Drawn upwards from the origin, so that turning the graphics swings it about its foot.
    g.fillStyle(bar).fillRoundedRect(-2.2 - more, -long - more, 4.4 + 2 * more, long + 2 * more, 2.2 + more);
    g.fillStyle(tip).fillCircle(0, -long, 3 + more);
  }
  const lean = (n - 2.5) * 12;
  figure.add(g.setAngle(lean));
  const sway = odd ? 14 : -14;
  forever(g, { angle: lean + sway, duration: 700 + 90 * n, ease: 'Sine.easeInOut', yoyo: true });
}

/** Widens over the ground just above the glow. */
function addRipple({ scene, size, tint, root, forever }: Build, delay: number): void {
  const ring = scene.add.ellipse(0, 2, 0.8 * size, 0.24 * size).setStrokeStyle(2, tint, 0.9);
  root.addAt(ring, 1);
  // Without a yoyo each ring snaps back to its small size. The two delays, 0 and 800, lie half of
  // 1600 apart, so one ring starts while the other is half way.
  forever(ring, { scale: 2.1, alpha: 0, duration: 1600, delay, ease: 'Quad.easeOut' });
}

const spread = (range: number): number => (Math.random() * 2 - 1) * range;

function addBubble({ scene, size, tint, root }: Build): void {
  const x = spread(0.35 * size);
  const bubble = scene.add.circle(x, -0.2 * size, 1.6 + Math.random() * 2.2, tint, 0.25);
  root.add(bubble.setStrokeStyle(1.2, 0xe8fbff, 0.9));
  scene.tweens.add({
    targets: bubble,
    x: x + spread(5),
    y: bubble.y - size * (0.7 + Math.random() * 0.5),
    alpha: 0,
    duration: 1100 + Math.random() * 500,
    // One comes every 260 ms and lives 1100 to 1600, so some four to six are afloat at once;
    // undestroyed, they would pile up in `root`.
    onComplete: () => bubble.destroy(),
  });
}

function addLeaves({ scene, size, figure, forever }: Build): void {
  const ring = scene.add.container(0, -0.35 * size);
  figure.add(ring);
  for (let n = 0; n < 4; n++) {
    const angle = (n * Math.PI) / 2;
    const color = n % 2 === 1 ? 0x9ed45c : 0x6fb14a;
    const [x, y] = [Math.cos(angle) * 0.55 * size, Math.sin(angle) * 0.2 * size];
    const leaf = scene.add.ellipse(x, y, 11, 5, color).setAngle(90 * n + 30);
    ring.add(leaf);
    forever(leaf, { scaleY: 0.3, duration: 260 + 40 * n, ease: 'Sine.easeInOut', yoyo: true });
  }
  // A full turn ends where it began, so the repeat shows no jump. The leaves sit on a flat oval,
  // and the oval turns as a whole.
  forever(ring, { angle: 360, duration: 3200 });
}

function addMote({ scene, size, tint, root }: Build): void {
  const color = Math.random() < 0.5 ? tint : 0x9ed45c;
  const mote = scene.add.circle(spread(0.3 * size), -0.2 * size, 2 + Math.random() * 2, color, 0.85);
  root.add(mote);
  scene.tweens.add({
    targets: mote,
    y: mote.y - 0.8 * size,
    scale: 0.4,
    alpha: 0,
    duration: 1000 + Math.random() * 400,
    onComplete: () => mote.destroy(),
  });
}
