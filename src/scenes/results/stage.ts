// What the results are shown with: banner, cards, numbers that count up, rays.
import type Phaser from 'phaser';
import { legible, textStyle } from '../../ui/text.ts';
import { COLORS, THEME } from '../../ui/theme.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { addVillager } from '../shared/storybook.ts';

type Container = Phaser.GameObjects.Container;
type Text = Phaser.GameObjects.Text;

export type Tone = 'win' | 'loss' | 'draw' | 'road';

const banners: Readonly<Record<Tone, { cloth: number; fold: number }>> = {
  win: { cloth: 0xd9942b, fold: 0x9c6118 },
  loss: { cloth: 0x9b4a5a, fold: 0x6b2f3e },
  draw: { cloth: 0x7a7f98, fold: 0x53576d },
  road: { cloth: 0x9c6738, fold: 0x6b4423 },
};

/** The words over everything, on a ribbon that pops in. */
export function makeBanner(scene: Phaser.Scene, text: string, tone: Tone): Container {
  // Made before the ribbon, since the ribbon's width is taken from the measured words.
  const words = scene.add.text(0, -2, text, {
    ...textStyle(38, '#fff4dc', '700'),
    stroke: COLORS.ink,
    strokeThickness: 7,
  });
  words.setOrigin(0.5);
  // At least 60 to spare on each side: words 200 wide give the least width of 360, words 300 wide
  // give 420.
  const w = Math.max(360, words.width + 120);
  const { cloth, fold } = banners[tone];
  const g = scene.add.graphics();
  // The two folded ends mirror each other through `side`. At a width of 360 the right one runs
  // from 154 to 214, with its notch cut back to 194. The 26 that lie within the ribbon are covered
  // by the cloth, so the cloth has to be drawn after this loop.
  for (const side of [-1, 1]) {
    const inner = side * (w / 2 - 26);
    const outer = side * (w / 2 + 34);
    g.fillStyle(fold).lineStyle(4, COLORS.outline).beginPath();
    g.moveTo(inner, -18)
      .lineTo(outer, -18)
      .lineTo(outer - side * 20, 10)
      .lineTo(outer, 38)
      .lineTo(inner, 38);
    g.closePath().fillPath().strokePath();
  }
  g.fillStyle(cloth).fillRoundedRect(-w / 2, -32, w, 62, 10);
  g.fillStyle(0xffffff, 0.18).fillRoundedRect(-w / 2 + 6, -27, w - 12, 18, 8);
  g.lineStyle(4, COLORS.outline).strokeRoundedRect(-w / 2, -32, w, 62, 10);
  const banner = scene.add.container(FRAME.w / 2, 62, [g, words]).setScale(0.6);
  // `Back.easeOut` overshoots the full size for a moment before it settles, which makes the pop.
  scene.tweens.add({ targets: banner, scale: 1, duration: 380, ease: 'Back.easeOut' });
  return banner;
}

export interface CountUp {
  from?: number;
  to: number;
  format: (value: number) => string;
  duration?: number;
  delay?: number;
  done?: () => void;
}

/**
 * Runs a number up in `text` and calls `done` once it has arrived. If the text is destroyed before
 * that, `done` is not called, so nothing that must happen in any case may depend on it.
 */
export function countUp(
  text: Text,
  { from = 0, to, format, duration = 700, delay = 0, done }: CountUp,
): void {
  // Set at once, or the old text would stand there until `delay` is over.
  text.setText(format(from));
  text.scene.tweens.addCounter({
    from,
    to,
    duration,
    delay,
    ease: 'Cubic.easeOut',
    onUpdate: (tween) => {
      // The counter belongs to the scene and not to the text, so it goes on after the text is
      // destroyed. Setting words on a destroyed text would throw.
      if (text.active) text.setText(format(Math.round(tween.getValue() ?? to)));
    },
    onComplete: () => {
      if (!text.active) return;
      // The steps on the way are rounded, but the end is written from `to` itself, so a target
      // with a fraction is shown as it was given.
      text.setText(format(to));
      done?.();
    },
  });
}

/** Fourteen gold rays that turn slowly behind something worth it. */
export function rays(scene: Phaser.Scene, x: number, y: number): Phaser.GameObjects.Graphics {
  const g = scene.add.graphics().setPosition(x, y).setAlpha(0);
  for (let n = 0; n < 14; n++) {
    // A fourteenth of a full turn, about 0.45 radians. Each ray takes 0.18 of that, 0.09 on either
    // side of its middle, and the rest stays open.
    const angle = (n * Math.PI) / 7;
    const edge = (at: number) => [Math.cos(at) * 210, Math.sin(at) * 210] as const;
    g.fillStyle(THEME.accent, 0.28).fillTriangle(0, 0, ...edge(angle - 0.09), ...edge(angle + 0.09));
  }
  scene.tweens.add({ targets: g, alpha: 1, duration: 600 });
  // One turn takes 40 seconds. 360 degrees look the same as 0, so the repeat shows no jump.
  scene.tweens.add({ targets: g, angle: 360, duration: 40_000, repeat: -1 });
  return g;
}

/** The wave reached, on a wooden medallion. */
export function waveMedallion(
  scene: Phaser.Scene,
  label: string,
  wave: number,
  done: () => void,
): { c: Container; y: number } {
  // Handed back with the container, so that the caller can place other things by the medallion's
  // middle.
  const y = 188;
  const g = scene.add.graphics();
  // The shadow comes first and a little off the middle, so that the wood drawn next leaves only
  // its lower right rim in sight.
  g.fillStyle(0x000000, 0.3).fillCircle(3, 6, 74);
  g.fillStyle(0x8a5a2e).fillCircle(0, 0, 74).lineStyle(5, COLORS.outline).strokeCircle(0, 0, 74);
  g.fillStyle(COLORS.cream).fillCircle(0, 0, 58).lineStyle(3, COLORS.outline).strokeCircle(0, 0, 58);
  const number = scene.add.text(0, 8, '0', textStyle(52, COLORS.ink, '700')).setOrigin(0.5);
  const name = scene.add.text(0, -32, label, textStyle(14, COLORS.inkSoft, '700')).setOrigin(0.5);
  // `done` comes about 1150 ms after the call: 250 of waiting and 900 of counting.
  countUp(number, { to: wave, format: String, duration: 900, delay: 250, done });
  return { c: scene.add.container(FRAME.w / 2, y, [g, number, name]), y };
}

/** Lands tilted beside the medallion. */
export function stamp(scene: Phaser.Scene, x: number, y: number, label: string): Container {
  const text = scene.add.text(0, 0, label, textStyle(20, '#c4392e', '700')).setOrigin(0.5);
  const w = text.width + 24;
  const g = scene.add
    .graphics()
    .fillStyle(COLORS.cream)
    .fillRoundedRect(-w / 2, -19, w, 38, 8);
  g.lineStyle(4, 0xc4392e).strokeRoundedRect(-w / 2, -19, w, 38, 8);
  // Starts large and unseen, then shrinks into place. The ease gains speed towards the end, so
  // that it hits like a stamp.
  const c = scene.add.container(x, y, [g, text]).setAngle(-12).setScale(2.4).setAlpha(0);
  scene.tweens.add({ targets: c, scale: 1, alpha: 1, duration: 260, ease: 'Cubic.easeIn' });
  return c;
}

export function pill(scene: Phaser.Scene, x: number, y: number, label: string): Container {
  const text = scene.add.text(0, 0, label, textStyle(16, '#fff4dc', '700')).setOrigin(0.5);
  // 17 on each side, the same as the corner radius, so the words keep to the straight part between
  // the round ends.
  const w = text.width + 34;
  const g = scene.add
    .graphics()
    .fillStyle(THEME.fill, 0.86)
    .fillRoundedRect(-w / 2, -17, w, 34, 17);
  g.lineStyle(2, THEME.border).strokeRoundedRect(-w / 2, -17, w, 34, 17);
  // A container has no size of its own in Phaser. This one lets callers measure the pill when they
  // lay it out.
  return scene.add.container(x, y, [g, text]).setSize(w, 34);
}

/** Its middle is at 0, 0. Mossbeard, who brings the news, stands at its lower left corner. */
function newsCard(scene: Phaser.Scene, y: number, h: number): Container {
  const w = 860;
  const g = scene.add.graphics();
  const bringer = scene.add.container();
  // The result is not waited for. `bringer` takes its place in the card right away, so the order
  // of the layers does not depend on when the figure is there.
  void addVillager(scene, bringer, 'shaman', { x: 28 - w / 2, y: h / 2 + 6, facing: 1 });
  // Callers add their words afterwards, which puts them above the panel and the villager.
  return scene.add.container(FRAME.w / 2, y, [g, ...framePanel(g, -w / 2, -h / 2, w, h), bringer]);
}

/** Narrower than the card, to keep clear of Mossbeard. */
function newsText(
  scene: Phaser.Scene,
  y: number,
  text: string | string[],
  size: number,
  color: string,
): Text {
  const style = {
    ...textStyle(legible(size, 'sentence'), color),
    align: 'center',
    lineSpacing: 5,
    wordWrap: { width: 660 },
  };
  // `y` is the top edge of the words, so longer text grows downwards only.
  return scene.add.text(0, y, text, style).setOrigin(0.5, 0);
}

/** A card in the middle of the screen: a heading at `y` and lines below it. */
export function messageCard(
  scene: Phaser.Scene,
  h: number,
  y: number,
  heading: string,
  lines: string[],
): Container {
  // `y` counts from the middle of the card, so a heading in the upper half needs a negative one.
  const title = scene.add.text(0, y, heading, textStyle(26, COLORS.ink, '700')).setOrigin(0.5);
  const words = newsText(scene, y + 28, lines, 17, COLORS.inkSoft);
  // Takes one size off at a time, and each `setFontSize` measures the height anew for the next
  // check. It stops at the least legible size even if the words are still higher than 92.
  for (let size = legible(16, 'sentence'); words.height > 92 && size >= legible(11); size--)
    words.setFontSize(size);
  return newsCard(scene, FRAME.h / 2, h).add([title, words]);
}

/** Takes the place of the gains: why there are none, and what would help next time. It is as high as its words. */
export function noteCard(
  scene: Phaser.Scene,
  top: number,
  why: string,
  advice: readonly string[],
): Container {
  const gap = 12;
  const important = (text: string): Text => newsText(scene, 0, text, 20, COLORS.ink).setFontStyle('700');
  // The strong style goes to what matters most: the advice if there is some, otherwise the reason
  // itself.
  const words =
    advice.length > 0
      ? [newsText(scene, 0, why, 17, COLORS.inkSoft), ...advice.map(important)]
      : [important(why)];
  // Begins at `-gap` because there is one gap fewer than there are texts: heights of 40 and 30
  // give 40 + 12 + 30 = 82.
  const wordsH = words.reduce((sum, { height }) => sum + height + gap, -gap);
  // Lower than this, Mossbeard would stand above it.
  const h = Math.max(150, wordsH + 52);
  // Centres the block on the card's middle. With the 82 from above, the texts start at -41 and 11,
  // and the last one ends at 41.
  let y = -wordsH / 2;
  for (const text of words) {
    text.setY(y);
    y += text.height + gap;
  }
  // `top` is the card's upper edge, while `newsCard` wants its middle.
  return newsCard(scene, top + h / 2, h).add(words);
}
