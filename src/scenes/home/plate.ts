// The plate in the upper left corner: who is playing, and whether the server knows it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { currentSession } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { sfx } from '../../ui/audio.ts';
import { deedIcon } from '../../ui/drawing/deed-icons.ts';
import { homeArtKey, PROFILE_PLATE } from '../../ui/drawing/home-art.ts';
import { addIcon } from '../../ui/drawing/pictures.ts';
import { fitText, isCut, legible, rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { drawCreamPanel } from '../../ui/widgets/panels.ts';
import { goTo } from '../routes.ts';
import { plateLine, plateName } from './plate-words.ts';
import { answerPresses, growOnHover } from './stage.ts';

const { w, h, scale, ring, text, tab } = PROFILE_PLATE;

/** `box` is in the frame; all else is measured from the plate's upper left corner, before it is scaled. */
const painted = {
  box: { x: 6, y: 4, w: w * scale, h: h * scale },
  scale,
  ring: { x: ring.x * w, y: ring.y * h, r: ring.r * h },
  left: text * w,
  name: { y: 42, room: w * (1 - text) - 30, style: rimmedStyle(26, '#fff4dc', 5) },
  line: { y: 76, room: w * (tab.x - text) - 62, color: '#f1e3c8', titleColor: '#ffd36a' },
  tab: { x: tab.x * w, y: tab.y * h, color: '#ffe9a8', litColor: '#ffffff' },
};

/**
 * Used when the painted plate has no texture. It has the same keys as `painted`, so `makePlate`
 * reads either without asking which; at scale 1 its units are those of the frame.
 */
const plain = {
  box: { x: 22, y: 18, w: 340, h: 88 },
  scale: 1,
  ring: { x: 48, y: 44, r: 31 },
  left: 96,
  name: { y: 29, room: 226, style: textStyle(24, COLORS.ink, '700') },
  line: { y: 61, room: 160, color: COLORS.inkSoft, titleColor: PANEL.gold },
  tab: { x: 296, y: 64, color: PANEL.gold, litColor: '#d5952a' },
};

export interface Plate {
  view: GameObjects.Container;
  /** Where it ends in the frame. */
  right: number;
  /**
   * Has to run once after the plate is made, because name and line start empty and the dot without
   * a color.
   */
  refresh(): void;
}

export function makePlate(scene: Scene, inWatch: number): Plate {
  const art = homeArtKey(scene, 'plate_profile');
  const look = art ? painted : plain;
  const { box, left } = look;
  const letters = (units: number): number => legible(units, 'label', look.scale);
  // Divides the scale out again, since the container applies it to everything inside. For the
  // painted plate this gives back `w` and `h`.
  const size = [box.w / look.scale, box.h / look.scale] as const;
  // Moved back by half its size, so that its children count from the upper left corner while the
  // view itself is centered and grows evenly on hover.
  const face = scene.add.container(-size[0] / 2, -size[1] / 2);
  const g = scene.add.graphics();
  if (art) face.add(scene.add.image(0, 0, art).setOrigin(0).setDisplaySize(w, h));
  else drawCreamPanel(g, 0, 0, box.w, box.h, { radius: 14 });

  const { x, y, r } = look.ring;
  // Only the plain plate has its ring outlined here, and its gold rim drawn below; the painted one
  // gets just the two blue discs.
  if (!art) g.fillStyle(COLORS.outline).fillCircle(x, y, r + 3);
  g.fillStyle(0x27405e)
    .fillCircle(x, y, r)
    .fillStyle(0x3d6390)
    .fillCircle(x, y - 4, r - 6);
  if (!art) g.lineStyle(3, COLORS.gold).strokeCircle(x, y, r);
  // 0.72 of the radius along both axes is about 1.02 radii from the middle, so the dot sits on the
  // rim at the lower right.
  const dot = scene.add.circle(x + 0.72 * r, y + 0.72 * r, 7).setStrokeStyle(2.5, COLORS.outline);
  const name = scene.add.text(left, look.name.y, '', look.name.style).setOrigin(0, 0.5);
  const line = scene.add.text(left, look.line.y, '', textStyle(17, '#ffffff', '600')).setOrigin(0, 0.5);
  const titleIcon = scene.add.container(left + 11, look.line.y);
  const link = scene.add.text(
    look.tab.x,
    look.tab.y,
    translate('profile ›'),
    textStyle(15, look.tab.color, '700'),
  );
  // The order is the order of layers, from `g` at the bottom to the link on top. An icon that
  // could not be made becomes an empty list, which `flat` removes.
  face.add(
    [
      g,
      addIcon(scene, 'ombrel', x, y + 2, 1.55 * r) ?? [],
      dot,
      name,
      titleIcon,
      line,
      link.setOrigin(0.5).setFontSize(letters(15)),
    ].flat(),
  );

  // The box gives a corner, but a container is placed by its middle: the plain plate at 22 with a
  // width of 340 stands at 192.
  const view = scene.add.container(box.x + box.w / 2, box.y + box.h / 2, [face]).setScale(look.scale);
  const grow = growOnHover(view, look.scale, 1.03);
  answerPresses(view.setSize(...size), {
    press: () => {
      sfx.tick();
      goTo(scene, 'Profile');
    },
    hover: (on) => {
      grow(on);
      link.setColor(on ? look.tab.litColor : look.tab.color);
    },
  });

  const refresh = (): void => {
    const said = plateLine(playerStore, inWatch);
    const icon = deedIcon(said.deed);
    const picture = icon === undefined ? undefined : addIcon(scene, icon, 0, 0, 22);
    // Destroys the former icon as well; otherwise every refresh would leave one more behind.
    titleIcon.removeAll(true).add(picture ?? []);
    // The icon takes 26 from the line's room as well as moving it. On the plain plate 134 of 160
    // remain beside an icon.
    const indent = picture ? 26 : 0;
    line.setColor(said.deed ? look.line.titleColor : look.line.color).setX(left + indent);
    // Starts from the full size each time, so a long line that was shrunk does not leave the next
    // short one small.
    fitText(line.setFontSize(letters(17)).setText(said.text), look.line.room - indent, 12);
    // Where a phone has no room for both, the first says more.
    if (isCut(line)) fitText(line.setText(said.text.split('  ·  ')[0]!), look.line.room - indent, 12);
    // Both the store and the session are read anew, so the name follows a change of connection.
    fitText(name.setFontSize(25).setText(plateName(playerStore, currentSession(scene))), look.name.room, 17);
    dot.setFillStyle(playerStore.online ? COLORS.green : COLORS.slate);
  };
  return { view, right: box.x + box.w, refresh };
}
