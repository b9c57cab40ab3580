// The three ways to fight, along the lower edge, and the sign that hangs over them while the village is closed.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import { homeArtKey, PLAY_BAR, PLAY_BAR_SCALE } from '../../ui/drawing/home-art.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { addIcon } from '../../ui/drawing/pictures.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { fitText, legible, rimmedStyle, textStyle } from '../../ui/text.ts';
import { BIG_BUTTON_SIZE, CLICKABLE, COLORS } from '../../ui/theme.ts';
import { bigButton } from '../../ui/widgets/big-button.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { watchPress, type Look } from '../../ui/widgets/press.ts';
import { featureOpen } from '../friends/friends-poller.ts';
import { goTo } from '../routes.ts';
import { withSelectSound } from './stage.ts';

type Container = GameObjects.Container;

/**
 * The middle of the bar in the frame. `pitch` is the distance between plain buttons; on the
 * painted bar the slots decide.
 */
export const playBarSpot = { x: 640, y: 646, pitch: 204 } as const;

/** On a small screen the bar is larger, and its second lines have the whole width of their buttons. */
const barScale = (): number => (isSmallScreen() ? 1.2 : 1);

/**
 * Texts are worked out at each call, so `refresh` calls it again to follow the connection. The
 * order must not vary, since the index links each way to its face and its slot. A way whose
 * `feature` is undefined is never closed.
 */
export const playWays = (hasWatch: boolean) =>
  [
    {
      purpose: 'defend',
      label: translate('DEFEND'),
      sub: hasWatch ? translate('the Watch is ready') : translate('build your Watch'),
      color: COLORS.green,
      mark: 'shield',
      icon: 'shield',
      feature: 'runs',
    },
    {
      purpose: 'fight',
      label: translate('FIGHT'),
      sub: playerStore.online ? translate('PvP · real players') : translate('PvP · needs a connection'),
      color: COLORS.purple,
      mark: 'damage',
      icon: 'swords',
      feature: 'pvp',
    },
    {
      purpose: 'practice',
      label: translate('PRACTICE'),
      sub: translate('vs a bot'),
      color: COLORS.red,
      mark: 'town',
      icon: 'target',
      feature: undefined,
    },
  ] as const;

type Way = ReturnType<typeof playWays>[number];

/**
 * What the painted and the plain button have in common, so that pressing and refreshing need not
 * know which is shown.
 */
interface Face {
  view: Container;
  look(look: Look | 'off'): void;
  setSub(text: string): void;
}

export interface PlayBar {
  view: Container;
  /** Follows the connection and the server's switches. */
  refresh(): void;
}

export function makePlayBar(scene: Scene, hasWatch: boolean): PlayBar {
  const small = isSmallScreen();
  const view = scene.add.container(playBarSpot.x, small ? playBarSpot.y - 16 : playBarSpot.y);
  view.setScale(barScale());
  const art = homeArtKey(scene, 'bar_play');
  const middle = slotMiddle(1);
  if (art) {
    // The picture's origin is the middle of its second slot, so that point falls on the zero of
    // the container, and the other slots are placed by their distance from it.
    const bar = scene.add.image(0, 0, art).setOrigin(middle.x / PLAY_BAR.w, middle.y / PLAY_BAR.h);
    view.add(bar.setDisplaySize(PLAY_BAR.w * PLAY_BAR_SCALE, PLAY_BAR.h * PLAY_BAR_SCALE));
  }
  const faces = playWays(hasWatch).map((way, n) => {
    const face = art ? slotFace(scene, way, n) : plainFace(scene, way);
    // Plain buttons stand at -204, 0 and 204.
    view.add(
      face.view.setX(art ? (slotMiddle(n).x - middle.x) * PLAY_BAR_SCALE : (n - 1) * playBarSpot.pitch),
    );
    answerAsButton(
      face,
      withSelectSound(() => goTo(scene, 'Grounds', { purpose: way.purpose })),
    );
    return face;
  });

  const refresh = (): void =>
    playWays(hasWatch).forEach(({ feature, sub }, n) => {
      const face = faces[n]!;
      const open = !feature || featureOpen(feature);
      // Set before the early return below, because the words can change with the connection while
      // the button stays open.
      face.setSub(open ? sub : translate('closed for now'));
      // The input's own state serves as memory of the last refresh. Without this check a button
      // under the pointer would lose its hover look at each refresh.
      if (open === face.view.input?.enabled) return;
      face.look(open ? 'idle' : 'off');
      // Called without arguments, it enables the input set up before and keeps its hit area.
      if (open) face.view.setInteractive();
      else face.view.disableInteractive();
    });
  return { view, refresh };
}

/**
 * In the units of the unscaled picture; callers multiply by `PLAY_BAR_SCALE`.
 */
function slotMiddle(n: number): { x: number; y: number } {
  const [left, top, right, bottom] = PLAY_BAR.slots[n]!;
  return { x: (left + right) / 2, y: (top + bottom) / 2 };
}

function answerAsButton({ view, look }: Face, press: () => void): void {
  keyStop(view.setInteractive(CLICKABLE), { press });
  // A closed button always looks `off`, even if the pointer leaves it or lets go after it was
  // closed.
  const show = (now: Look): void => look(view.input?.enabled ? now : 'off');
  view.on('pointerover', () => show('hover')).on('pointerout', () => show('idle'));
  watchPress(view.scene, view, {
    down: () => show('down'),
    up: ({ over, counts }) => {
      show('idle');
      // A press is taken only when released over the button and still counted as one by
      // `watchPress`.
      if (over && counts) press();
    },
  });
}

/**
 * `color` and `alpha` belong to the shade between the painted slot and the words, `y` to the shift
 * of the words. Idle has alpha 0, so the painting shows unchanged.
 */
const slotLooks = {
  idle: { color: 0xffffff, alpha: 0, y: 0 },
  hover: { color: 0xffffff, alpha: 0.16, y: -2 },
  down: { color: 0x000000, alpha: 0.18, y: 1 },
  off: { color: 0x2b2119, alpha: 0.6, y: 0 },
} as const;

/** Words and an icon on a slot of the painted bar. */
function slotFace(scene: Scene, way: Way, n: number): Face {
  const [left, top, right, bottom] = PLAY_BAR.slots[n]!;
  const [w, h] = [(right - left) * PLAY_BAR_SCALE, (bottom - top) * PLAY_BAR_SCALE];
  const shade = scene.add.graphics();
  const small = isSmallScreen();
  const icon = small
    ? addIcon(scene, way.icon, 26 - w / 2, -9, 34)
    : addIcon(scene, way.icon, 30 - w / 2, 0, 46);
  // With an icon the words move right and leave 64 of the width to it; without one they are
  // centered and may use all but 20.
  const [x, room] = icon ? [small ? 18 : 22, w - 64] : [0, w - 20];
  const title = fitText(
    scene.add.text(x, small ? -11 : -9, way.label, rimmedStyle(22, '#ffffff', 5)).setOrigin(0.5),
    room,
    14,
  );
  const sub = scene.add
    .text(small ? 0 : x, small ? 16 : 14, '', rimmedStyle(13, '#ffffff', 3))
    .setOrigin(0.5);
  // The bar's scale goes into the size of the letters, because the whole bar is enlarged on small
  // screens.
  const letters = legible(13, 'label', barScale());
  const front = scene.add.container(0, 0, icon ? [icon, title, sub] : [title, sub]);
  return {
    view: scene.add.container(0, 0, [shade, front]).setSize(w, h),
    look: (look) => {
      const { color, alpha, y } = slotLooks[look];
      // Without `clear` the half-transparent shades would pile up and grow darker with each
      // change.
      shade
        .clear()
        .fillStyle(color, alpha)
        .fillRoundedRect(2 - w / 2, 2 - h / 2, w - 4, h - 4, 12);
      front.setY(y).setAlpha(look === 'off' ? 0.6 : 1);
    },
    // Goes back to the full letter size before fitting, as the text before may have been shrunk.
    setSub: (text) => fitText(sub.setFontSize(letters).setText(text), small ? w - 10 : room, 9),
  };
}

function plainFace(scene: Scene, { label, color, mark, icon }: Way): Face {
  // The second line starts empty and is filled by `setSub` at the first refresh.
  const { c, sub, draw } = bigButton(scene, label, '', color, mark, iconKey(icon));
  return {
    view: c,
    look: (look) => {
      // Closed is drawn like idle; the difference is the lower alpha set next.
      draw({ idle: 0, off: 0, hover: 3, down: -2 }[look]);
      c.setAlpha(look === 'off' ? 0.4 : 1);
    },
    setSub: (text) => fitText(sub.setFontSize(legible(12)).setText(text), BIG_BUTTON_SIZE.w - 66, 9),
  };
}

export function makeClosedSign(scene: Scene): Container {
  // First in the list below, so the panel drawn on it lies beneath the words. The sign is 1200
  // wide around 640 and so reaches from 40 to 1240.
  const g = scene.add.graphics();
  const comfort = translate('Nothing is lost. Practice still works, and the gate opens again shortly.');
  // Higher on small screens, where the bar beneath it is larger and raised by 16.
  return scene.add.container(640, isSmallScreen() ? 510 : 550, [
    g,
    ...framePanel(g, -600, -34, 1200, 68),
    scene.add
      .text(0, -11, translate('THE VILLAGE IS CLOSED FOR A SHORT WHILE'), textStyle(20, COLORS.ink, '700'))
      .setOrigin(0.5),
    scene.add.text(0, 13, comfort, textStyle(15, COLORS.inkSoft, '600')).setOrigin(0.5),
  ]);
}
