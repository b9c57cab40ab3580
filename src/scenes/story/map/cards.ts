// The cards of the road map. Each is a container whose origin is the middle of its upper edge.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { addBaked } from '../../../render/baked.ts';
import type { StopState } from '../../../tables/story/progress.ts';
import { STORY_STOPS, stopPlayable } from '../../../tables/story/stops.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import { addCutout } from '../../../ui/drawing/cutout.ts';
import { drawLock } from '../../../ui/drawing/icons.ts';
import { drawTick } from '../../../ui/drawing/tick.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import type { MenuScreen } from '../../../ui/screen/menu-screen.ts';
import { fitText, legible, textStyle } from '../../../ui/text.ts';
import { CLICKABLE, COLORS, NO_HAND_CURSOR, PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { onClick } from '../../../ui/widgets/press.ts';
import { STOP_CARD, stopCardX } from './geometry.ts';
import { stateColors } from './road.ts';

type Container = GameObjects.Container;
type Graphics = GameObjects.Graphics;

const { w, h, top } = STOP_CARD;
/**
 * The origin is the middle of the upper edge, so the body starts half a width to the left. Kept as
 * an argument list so that fill and rims share one outline.
 */
const body = [-w / 2, 0, w, h, 20] as const;
const pane = { x: -w / 2 + 10, y: 10, w: w - 20, h: STOP_CARD.art, radius: 12 } as const;
const paneShape = [pane.x, pane.y, pane.w, pane.h, pane.radius] as const;
/**
 * 98 with the tall picture of 176, 74 with the phone's 128. Picture, lock and question mark all
 * centre on it.
 */
const paneMiddle = pane.y + pane.h / 2;
const footY = h - 40;
const forEver = { ease: 'Sine.easeInOut', yoyo: true, repeat: -1 } as const;

interface Inks {
  title: string;
  text: string;
}

const lightInks: Inks = { title: PANEL.ink, text: PANEL.soft };
const lockedInks: Inks = { title: '#b9ae9c', text: '#8f8574' };

export interface StopCard {
  view: Container;
  /** Fetches its picture. */
  paint(): Promise<void>;
}

/**
 * Builds everything but the picture at once; `paint` fills that gap later. The order of `view.add`
 * is the drawing order: halo at the back, then body, picture and shade, with the words and buttons
 * in front.
 */
export function makeStopCard(
  screen: MenuScreen,
  stop: StoryStop,
  state: StopState,
  missing: StoryStop | undefined,
  open: () => void,
): StopCard {
  const { scene } = screen;
  const locked = state === 'locked';
  const view = scene.add.container(stopCardX(stop.n - 1), top);
  if (state === 'next') view.add(halo(scene));
  // Empty until `paint` runs, but already in its place in the stack, so a picture that arrives
  // late still lies under the shade, the disc and the words.
  const art = scene.add.container(0, paneMiddle);
  view.add([
    cardBody(scene, locked ? 0x2b2620 : COLORS.cream, locked ? 0x4d4336 : stateColors[state], locked ? 4 : 6),
    hitZone(scene, view, locked, open),
    art,
    paneShade(scene),
    ...numberDisc(scene, stop.n, state),
    ...cardTexts(scene, stop.name.toUpperCase(), stop.blurb, locked ? lockedInks : lightInks),
    centred(
      scene,
      h - 79,
      translate('{n} waves', { n: stop.waves }),
      14,
      locked ? lockedInks.text : PANEL.gold,
    ),
    ...(locked
      ? lockedMarks(scene, missing)
      : [state === 'held' ? heldTag(scene) : nextTag(scene), goButton(scene, stop, state, open)]),
  ]);

  // Asks for the mountain pass only if the stop's own ground gives null or undefined. With
  // neither, the dark pane of `cardBody` stays. A locked stop's picture is dimmed, the borrowed
  // one more so; an open stop is tinted only when its picture is borrowed.
  const paint = async (): Promise<void> => {
    const own = await screen.whileHere(addCutout(scene, stop.ground, { ...pane, down: stop.cardY ?? 0.7 }));
    const picture =
      own ?? (await screen.whileHere(addCutout(scene, 'stop_mountain_pass', { ...pane, down: 0.7 })));
    if (!picture) return;
    if (locked) picture.setTint(own ? 0x55504a : 0x2e2a3a);
    else if (!own) picture.setTint(0x6a6080);
    // `add` returns the container, so the fade runs on that and not on the picture.
    scene.tweens.add({ targets: art.add(picture).setAlpha(0), alpha: 1, duration: 200 });
  };
  return { view, paint };
}

/** The road beyond the last stop. It cannot be opened. */
export function makeComingCard(scene: Scene): Container {
  const sky = scene.add
    .graphics()
    .fillStyle(0x2c2540)
    .fillRoundedRect(...paneShape);
  sky.fillStyle(0x3a3056, 0.6).fillRoundedRect(pane.x, pane.y, pane.w, 0.45 * pane.h, pane.radius);
  // Remainders scatter the stars, yet give the same sky on each visit. Star 1 lands at x = -145 +
  // 16 + 73 = -56 and y = 16 + 131 = 147, with radius 1.6 and alpha 0.08 + 7 / 60, about 0.2.
  for (let k = 0; k < 40; k++) {
    sky.fillStyle(0xffffff, 0.08 + ((17 * k) % 10) / 60);
    sky.fillCircle(-w / 2 + 16 + ((73 * k) % 258), 16 + ((131 * k) % 156), 1 + 0.6 * (k % 3));
  }
  const mark = centred(scene, paneMiddle, '?', 110, '#b9a3ee').setAlpha(0.95);
  scene.tweens.add({ targets: mark, scale: 1.08, alpha: 0.7, duration: 1600, ...forEver });
  const text = translate(
    'The road does not end at the mountain. It has only been walked that far. More of it is coming.',
  );
  // Slots count from 0, so the number of stops is the slot just past the last one.
  return scene.add.container(stopCardX(STORY_STOPS.length), top, [
    cardBody(scene, 0x1c1826, 0x6b58a3, 4),
    sky,
    mark,
    ...cardTexts(scene, translate('BEYOND THE MOUNTAIN'), text, { title: '#d9ccf7', text: '#a598c6' }),
    centred(scene, footY, translate('Soon'), 17, '#b9a3ee'),
  ]);
}

// --- Parts of a card -------------------------------------------------------------------------------------

const centred = (scene: Scene, y: number, text: string, size: number, color: string): GameObjects.Text =>
  fitText(scene.add.text(0, y, text, textStyle(size, color, '700')).setOrigin(0.5), w - 30, 11);

function cardBody(scene: Scene, fill: number, rim: number, rimWidth: number): Graphics {
  const g = scene.add
    .graphics()
    .fillStyle(0x000000, 0.35)
    .fillRoundedRect(-w / 2 + 4, 10, w, h, 20);
  g.fillStyle(fill)
    .fillRoundedRect(...body)
    .fillStyle(0x1b1712)
    .fillRoundedRect(...paneShape);
  // The dark stroke is 5 wider and goes down first, so 2.5 of it stays visible on either side of
  // the coloured rim.
  g.lineStyle(rimWidth + 5, 0x1b1712).strokeRoundedRect(...body);
  return g.lineStyle(rimWidth, rim).strokeRoundedRect(...body);
}

function paneShade(scene: Scene): Graphics {
  // Black throughout; only the alpha changes, from 0 at the upper corners to 0.55 at the lower
  // ones.
  const g = scene.add.graphics().fillGradientStyle(0, 0, 0, 0, 0, 0, 0.55, 0.55);
  g.fillRect(pane.x + 1, pane.y + 0.45 * pane.h, pane.w - 2, 0.55 * pane.h - 2);
  return g.lineStyle(5, COLORS.outline).strokeRoundedRect(pane.x, pane.y, pane.w, pane.h, 8);
}

function cardTexts(scene: Scene, title: string, text: string, inks: Inks): GameObjects.Text[] {
  // Hangs from the pane, so the words move up under a shorter picture: title at 212 and text from
  // 230, or 164 and 182 on a phone. `maxLines` limits how far the text grows toward the line of
  // waves at 311.
  const y = pane.y + pane.h + 26;
  const style = {
    ...textStyle(legible(14, 'sentence'), inks.text),
    align: 'center',
    wordWrap: { width: isSmallScreen() ? 266 : 256 },
    maxLines: 4,
    lineSpacing: 2,
  };
  return [centred(scene, y, title, 19, inks.title), scene.add.text(0, y + 18, text, style).setOrigin(0.5, 0)];
}

function numberDisc(scene: Scene, n: number, state: StopState): GameObjects.GameObject[] {
  const [x, y] = [pane.x + 24, pane.y + 24];
  // The drawing depends on the state alone, so the key names the state, and the number goes on top
  // as a text of its own.
  const disc = addBaked(scene, `stop_disc_${state}`, 38, 38, (g) => {
    g.fillStyle(COLORS.outline).fillCircle(0, 0, 18).fillStyle(stateColors[state]).fillCircle(0, 0, 15);
  });
  return [disc.setPosition(x, y), centred(scene, y, String(n), 17, '#2b2119').setX(x)];
}

/**
 * As a child of the card it moves with it. A locked card takes clicks too, only without the hand
 * cursor, so that `open` can answer with a refusal.
 */
function hitZone(scene: Scene, card: Container, locked: boolean, open: () => void): GameObjects.Zone {
  const zone = scene.add.zone(0, h / 2, w, h).setInteractive(locked ? NO_HAND_CURSOR : CLICKABLE);
  const slide = (y: number, duration: number) => (): void => {
    // Otherwise a quick pass in and out would leave two tweens pulling `y` in opposite ways. The
    // halo is a target of its own and goes on pulsing.
    scene.tweens.killTweensOf(card);
    scene.tweens.add({ targets: card, y, duration, ease: 'Sine.easeOut' });
  };
  onClick(scene, zone, open);
  return zone.on('pointerover', slide(top - 8, 140)).on('pointerout', slide(top, 160));
}

function lockedMarks(scene: Scene, missing: StoryStop | undefined): GameObjects.GameObject[] {
  const lock = addBaked(scene, 'stop_lock', 64, 64, (g) => {
    drawLock(g.fillStyle(0x14100c, 0.8).fillCircle(0, 0, 31), 0, -1, 18, 0xb9ae9c);
  });
  const text = missing ? translate('Hold {name} first', { name: missing.name }) : translate('Not yet');
  return [lock.setY(paneMiddle), centred(scene, footY, text, 15, lockedInks.title)];
}

/**
 * Called for held and next stops. One that is not playable still gets a button that calls `open`,
 * which then tells the player why nothing starts.
 */
function goButton(scene: Scene, stop: StoryStop, state: StopState, open: () => void): Container {
  if (!stopPlayable(stop))
    return makeButton(scene, 0, footY, 200, 44, translate('Not yet'), open, { color: COLORS.slate });
  const label = translate(state === 'held' ? 'Walk it again' : 'Set out');
  return makeButton(scene, 0, footY, 200, 44, label, open, { color: stateColors[state] });
}

/** `x` is its right edge; `room` is left free before the word. */
function tag(scene: Scene, x: number, y: number, word: string, color: number, room = 0): Container {
  // Moved right by half of `room`, which centres the word in what the tick leaves. A word 40 wide
  // with `room` 18 makes the tag 82 wide: the tick sits at -23 and the word runs from -11 to 29.
  const text = scene.add.text(room / 2, 0, word, textStyle(15, '#2b2119', '700')).setOrigin(0.5);
  const width = text.width + room + 24;
  const shape = [-width / 2, -14, width, 28, 9] as const;
  const g = scene.add
    .graphics()
    .fillStyle(color)
    .fillRoundedRect(...shape);
  g.lineStyle(3, COLORS.outline).strokeRoundedRect(...shape);
  if (room > 0) drawTick(g, -width / 2 + 18, 0, 7, COLORS.outline);
  return scene.add.container(x - width / 2, y, [g, text]);
}

const heldTag = (scene: Scene): Container =>
  tag(scene, w / 2 - 20, pane.y + pane.h - 26, translate('HELD'), COLORS.gold, 18).setAngle(-8);

function nextTag(scene: Scene): Container {
  const view = tag(scene, w / 2 - 20, pane.y + 28, translate('NEXT'), COLORS.green);
  scene.tweens.add({ targets: view, y: view.y - 6, duration: 760, ...forEver });
  return view;
}

function halo(scene: Scene): Graphics {
  const g = scene.add.graphics();
  // The sheets overlap, so the glow grows toward the card: one layer at the outer edge, three
  // close to the body.
  for (const out of [16, 12, 8])
    g.fillStyle(COLORS.green, 0.16).fillRoundedRect(-w / 2 - out, -out, w + 2 * out, h + 2 * out, 20 + out);
  scene.tweens.add({ targets: g, alpha: 0.25, duration: 900, ...forEver });
  return g;
}
