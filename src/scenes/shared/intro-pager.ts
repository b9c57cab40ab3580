// The pages that explain what is coming, every time until the player turns them off: before a defence, the story or a duel.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { readText, writeText } from '../../net/device/storage.ts';
import { sfx } from '../../ui/audio.ts';
import { addCutout } from '../../ui/drawing/cutout.ts';
import { drawTick } from '../../ui/drawing/tick.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { addIcon, addPicture, fitPicture, hasTexture } from '../../ui/drawing/pictures.ts';
import { openDialog, type Dialog } from '../../ui/screen/dialog.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { beginVisit, type Visit } from '../../ui/screen/visit.ts';
import { fitText, legible, rimmedStyle, textStyle } from '../../ui/text.ts';
import { CLICKABLE, COLORS, THEME } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { onClick } from '../../ui/widgets/press.ts';

type Container = GameObjects.Container;

/**
 * What still and moving pages share. `playPage` and `showPager` tell the two apart by whether
 * `play` or `art` is there, so a page must have just one of them.
 */
interface PageWords {
  title: string;
  /** Three lines under the picture, each after an icon's name or a picture's key. */
  rows: readonly (readonly [icon: string | { key: string; frame?: number }, text: string])[];
}

export interface IntroPage extends PageWords {
  /** Key of the picture. */
  art: string;
  /** Three icons on the picture, each with its label. */
  marks: readonly { icon: string; name: string }[];
}

/** A page whose picture moves. */
export interface LivePage extends PageWords {
  /** Fills the picture, around its middle, each time the page is turned to. `shown` ends when it is left. */
  play(picture: Container, shown: Visit): void;
}

export interface PagerOptions {
  subtitle: string;
  /** Under this key the device remembers that the pages are not to be shown again. */
  hideKey: string;
  goLabel?: string;
  goColor?: number;
  pages: readonly (IntroPage | LivePage)[];
}

/** On a small screen the picture gives way to larger words, and the panel is taller. */
const small = isSmallScreen();
/** By how much, in all and at either end. */
const [lower, taller] = small ? [66, 22] : [0, 0];
/**
 * Positions count from the middle of the panel, so the extra height is split: `taller` above and
 * `taller` below. On a small screen that makes 616 into 660.
 */
const panel = { w: 660, h: 616 + 2 * taller } as const;
/**
 * Keeps the picture's top at the same distance from the panel's top. It spans -216 to 40 on a
 * large screen and -238 to -48 on a small one, which leaves the rows 88 more at its foot.
 */
const picturesY = -88 - lower / 2 - taller;
export const pagerPicture = { w: 604, h: 256 - lower, lower, radius: 12, y: picturesY } as const;
const rowPitch = small ? 86 : 48;
const footY = 256 + taller;
const dotsY = 210 + taller;

/**
 * Just the stored '1' hides the pages; any other value, or none, leaves them on.
 */
export const pagerHidden = (hideKey: string): boolean => readText(hideKey) === '1';

/** Only the last page's button runs `go`; closing the panel in any other way leads nowhere. */
export function showPager(scene: Scene, options: PagerOptions, go: () => void): Dialog {
  const { subtitle, hideKey, pages, goLabel = translate("Let's go!"), goColor = COLORS.orange } = options;
  const dialog = openDialog(scene, panel);
  const { body } = dialog;
  const title = scene.add.text(0, -270 - taller, '', rimmedStyle(28, THEME.accentText, 6)).setOrigin(0.5);
  const under = scene.add
    .text(0, -237 - taller, subtitle, textStyle(14, COLORS.inkSoft, '700'))
    .setOrigin(0.5);
  // Each page is built at once, in the same place, and `show` makes one of them visible. A moving
  // page gets only its rows here; its picture is made anew by `playPage` at every turn.
  const views = pages.map((page) =>
    scene.add.container(
      0,
      0,
      ['art' in page ? makePicture(scene, dialog, page) : [], makeRows(scene, page)].flat(),
    ),
  );
  const dots = scene.add.graphics();
  const box = makeTickBox(scene, -pagerPicture.w / 2, footY);
  // Read on leaving, so the final state of the box counts, also when the player leaves before the
  // last page. An unticked box writes nothing and so does not clear an earlier '1'.
  dialog.onLeave(() => box.isTicked() && writeText(hideKey, '1'));

  // `shown` is the index of the visible page, and `live` its moving picture, undefined on a still
  // page. Both change only in `show`.
  let shown = 0;
  let live: Container | undefined;
  // Needs no check of the range: `show` hides Back on the first page and Next on the last.
  const turn = (by: number) => (): void => {
    sfx.tick();
    show(shown + by);
  };
  const setOut = (): void => {
    sfx.select();
    dialog.close();
    go();
  };
  const back = makeButton(scene, 45, footY, 130, 52, translate('Back'), turn(-1), { color: COLORS.slate });
  // Next and the last button share one spot, so exactly one of them may be visible.
  const next = makeButton(scene, 212, footY, 180, 52, translate('Next'), turn(1), { color: COLORS.blue });
  const last = makeButton(scene, 212, footY, 180, 52, goLabel, setOut, { color: goColor });
  body.add([title, under, ...views, dots, box.view, back, next, last]);

  function show(page: number): void {
    shown = page;
    // Back to 28 first, or a title would keep the size to which a longer one before it was shrunk.
    fitText(title.setFontSize(28).setText(pages[page]!.title), panel.w - 120, 18);
    views.forEach((view, index) => view.setVisible(index === page));
    // The old picture goes before the new one is made, which ends its visit and leaves one picture
    // at most playing.
    live?.destroy();
    live = playPage(pages[page]!, views[page]!);
    back.setVisible(page > 0);
    next.setVisible(page < pages.length - 1);
    // With a single page this shows at once, without Back, Next or dots.
    last.setVisible(!next.visible);
    if (pages.length > 1) drawDots(dots.clear(), pages.length, page);
  }
  show(0);
  return dialog;
}

function playPage(page: IntroPage | LivePage, view: Container): Container | undefined {
  if (!('play' in page)) return undefined;
  const shown = beginVisit();
  // Whether a turn or the end of its parent destroys the picture, the visit ends with it, and so
  // does what `play` has tied to `shown`.
  const picture = view.scene.add.container(0, pagerPicture.y).once('destroy', shown.end);
  view.add(picture);
  page.play(picture, shown);
  return picture;
}

function makePicture(scene: Scene, dialog: Dialog, { art, marks }: IntroPage): Container {
  const { w, h, radius, y } = pagerPicture;
  const frame = [-w / 2, y - h / 2, w, h, radius] as const;
  const dark = scene.add
    .graphics()
    .fillStyle(0x1b1712)
    .fillRoundedRect(...frame);
  const veil = scene.add
    .graphics()
    .fillStyle(0x0b0b12, 0.42)
    .fillRoundedRect(...frame);
  veil.lineStyle(4, COLORS.outline).strokeRoundedRect(...frame);
  const view = scene.add.container(0, 0, [dark, veil]);
  // The cutout comes later and is put at index 1, between the dark plate and the veil, so it stays
  // under the marks. Without an image the dark plate remains.
  void dialog
    .whileHere(addCutout(scene, art, pagerPicture))
    .then((image) => image && view.addAt(image.setY(y), 1));

  marks.forEach(({ icon, name }, k) => {
    const plate = scene.add.graphics().fillStyle(0x1b1712, 0.82).fillRoundedRect(-52, -52, 104, 104, 18);
    plate.lineStyle(3, COLORS.gold).strokeRoundedRect(-52, -52, 104, 104, 18);
    // Marks stand 0.3 of the width apart, about 181, and a label is fitted to about 173, so that
    // neighbours do not touch.
    const label = fitText(
      scene.add.text(0, 72, name, rimmedStyle(15, THEME.accentText)).setOrigin(0.5),
      0.3 * w - 8,
      11,
    );
    const mark = scene.add.container(
      (k - 1) * 0.3 * w,
      y - 14,
      [plate, addIcon(scene, icon, 0, 0, 78) ?? [], label].flat(),
    );
    // Periods of 1100, 1270 and 1440 keep the three marks from bobbing in step. The tween repeats
    // without end, so it has to be stopped on leaving.
    const bob = scene.tweens.add({
      targets: mark,
      y: mark.y - 5,
      duration: 1100 + 170 * k,
      ease: 'Sine.easeInOut',
      yoyo: true,
      repeat: -1,
    });
    dialog.onLeave(() => bob.stop());
    view.add(mark);
  });
  return view;
}

function makeRows(scene: Scene, { rows }: PageWords): GameObjects.GameObject[] {
  const { w, h, y } = pagerPicture;
  return rows.flatMap(([icon, text], k) => {
    // Rows are centred on 72, 120 and 168 on a large screen, and on -6, 80 and 166 on a small one,
    // where the dots follow at 232.
    const rowY = y + h / 2 + (small ? 42 : 32) + rowPitch * k;
    // The words start at -248 and wrap at 548, so they end at 300, just inside the picture's right
    // edge at 302.
    const words = scene.add.text(-w / 2 + 54, rowY, text, {
      ...textStyle(legible(17, 'sentence'), COLORS.ink),
      wordWrap: { width: 548 },
    });
    // Three lines would run into the next row.
    for (let size = 16; words.height > rowPitch - 8 && size >= 12; size--) words.setFontSize(legible(size));
    return [addRowIcon(scene, icon)?.setPosition(-w / 2 + 22, rowY) ?? [], words.setOrigin(0, 0.5)].flat();
  });
}

function addRowIcon(scene: Scene, icon: PageWords['rows'][number][0]): GameObjects.Image | undefined {
  const { key, frame } = typeof icon === 'string' ? { key: iconKey(icon), frame: undefined } : icon;
  // Compared with undefined because 0 is a valid frame.
  if (frame === undefined) return addPicture(scene, key, 0, 0, 34);
  // Phaser would draw its placeholder for a missing texture, so the key is checked first and the
  // row goes without an icon.
  return hasTexture(scene, key) ? fitPicture(scene.add.image(0, 0, key, frame), 40) : undefined;
}

function drawDots(g: GameObjects.Graphics, count: number, current: number): void {
  for (let page = 0; page < count; page++) {
    // Centres the row of dots: five pages give -44, -22, 0, 22 and 44.
    const x = 22 * (page - (count - 1) / 2);
    const r = page === current ? 7 : 5;
    g.fillStyle(page === current ? COLORS.gold : COLORS.creamDark).fillCircle(x, dotsY, r);
    g.lineStyle(2, COLORS.outline, page === current ? 1 : 0.45).strokeCircle(x, dotsY, r);
  }
}

/** `x` is its left edge. */
function makeTickBox(scene: Scene, x: number, y: number): { view: Container; isTicked(): boolean } {
  const w = 270;
  const square = scene.add
    .graphics()
    .fillStyle(0xffffff)
    .fillRoundedRect(-w / 2, -13, 26, 26, 6);
  square.lineStyle(3, COLORS.outline).strokeRoundedRect(-w / 2, -13, 26, 26, 6);
  const tick = scene.add.graphics().setVisible(false);
  drawTick(tick, -w / 2 + 13, 0, 8, 0x3f9a2f);
  const label = scene.add.text(
    -w / 2 + 36,
    0,
    translate('Do not show this again'),
    textStyle(15, COLORS.inkSoft, '600'),
  );
  // A container has no size of its own, so it needs one before it can be pressed. At 270 by 52 it
  // takes in the label and more height than the square.
  const view = scene.add.container(x + w / 2, y, [square, tick, label.setOrigin(0, 0.5)]).setSize(w, 52);
  let ticked = false;
  const press = (): void => {
    sfx.tick();
    ticked = !ticked;
    tick.setVisible(ticked);
  };
  onClick(scene, view.setInteractive(CLICKABLE), press);
  // Pointer and keyboard share one `press`, so both flip the same `ticked`.
  return { view: keyStop(view, { press }), isTicked: () => ticked };
}
