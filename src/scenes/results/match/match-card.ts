// One village after a duel: its hero on a plinth, its name, what it held, and whether it won.
import type { GameObjects, Scene } from 'phaser';
import { StatusOverlay } from '../../../fx/status.ts';
import { translate } from '../../../i18n/translate.ts';
import type { Armature } from '../../../ombrel/skeleton/armature.ts';
import { addTitleText, centeredIconLabel, iconLabel } from '../../../ui/drawing/headings.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { FRAME, isSmallScreen } from '../../../ui/screen/fit.ts';
import { fitText, rimmedStyle } from '../../../ui/text.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import { lateOmbrel } from '../../../ui/widgets/late-figure.ts';
import { addPlank } from '../../../ui/widgets/nav-button.ts';
import { drawDarkPanel } from '../../../ui/widgets/panels.ts';
import { fidgets } from '../../../ombrel/clips.ts';
import type { DuelVillage } from '../../battle/duel/duel-result.ts';
import { recordLook } from '../../shared/record-look.ts';
import type { ResultsPage } from '../results-page.ts';

type Container = GameObjects.Container;

export type CardTone = 'win' | 'loss' | 'draw';

/** On a phone the letters are larger, and so are the cards. */
const isTight = isSmallScreen();
/**
 * `apart` is how far the middle of each card lies from the middle of the frame. At 240 with cards
 * 300 wide, 180 stays free between them for the medallion; on a small screen it is 2 * 262 - 372 =
 * 152. `feet` is measured from the top edge of the card.
 */
const card = { w: isTight ? 372 : 300, h: 248, top: 236, apart: isTight ? 262 : 240, feet: 30 };
const nameRoom = isTight ? 270 : 196;
const countRoom = isTight ? 170 : 100;
const figureScale = 0.15;
const cream = '#fff4dc';

/** `side` is -1 for the left card. */
export function addMatchCard(
  { scene, stage }: ResultsPage,
  village: DuelVillage,
  side: -1 | 1,
  tone: CardTone | undefined,
): void {
  const { w, h, feet } = card;
  const g = scene.add.graphics();
  drawDarkPanel(g, -w / 2, 0, w, h, { radius: 18 });
  // Inside the view x = 0 is the middle of the card and y = 0 its top edge, which is why the panel
  // starts at -w / 2 and 0.
  const view = scene.add.container(FRAME.w / 2 + side * card.apart, card.top, [g]);
  stage.add(view);
  if (tone === 'win') {
    const glow = scene.add
      .graphics()
      .lineStyle(5, THEME.accent)
      .strokeRoundedRect(-w / 2, 0, w, h, 18);
    scene.tweens.add({ targets: glow, alpha: 0.35, duration: 1100, yoyo: true, repeat: -1 });
    view.add(glow);
  }

  // Drawn into the panel's own graphics, the first child of the view, so the shadow lies beneath
  // the plinth and the hero. The ellipse that stands in for a missing plinth does the same.
  g.fillStyle(0x000000, 0.3).fillEllipse(0, feet + 44, 176, 30);
  const plinth = addPicture(scene, 'ui_results_plinth', 0, feet, 170)?.setOrigin(0.5, 0.38);
  if (plinth) view.add(plinth);
  else g.fillStyle(0x6fb14a).fillEllipse(0, feet + 8, 170, 56);
  if (village.look) {
    const spot = { x: 0, y: feet, scale: figureScale, facing: side === -1 ? 1 : -1 } as const;
    const portrait = lateOmbrel(scene, recordLook(village.look), spot);
    // The view joins the card at once, though its figure arrives later. This fixes its depth: the
    // name, the tally and the tag are added afterwards and stay in front of the hero.
    view.add(portrait.view);
    void portrait.arrived.then((figure) => {
      // The mood waits for the figure, and there may be none. After a draw, or without a tone, the
      // hero just stands.
      if (figure && tone === 'win') celebrate(figure);
      if (figure && tone === 'loss') daze(scene, figure);
    });
  }
  view.add([namePlate(scene, village.name), tally(scene, village)]);
  // Nothing came of a duel that never began.
  if (tone) view.add(resultTag(scene, tone));
}

/**
 * The plank reaches 28 past the name on either side and is never narrower than 200. If there is no
 * plank, the name stands alone.
 */
function namePlate(scene: Scene, name: string): Container {
  const text = fitText(scene.add.text(0, 0, name, rimmedStyle(20, cream)).setOrigin(0.5), nameRoom, 12);
  const plank = addPlank(scene, 0, Math.max(200, text.width + 56));
  return scene.add.container(0, 124, plank ? [plank, text] : [text]);
}

/**
 * Lays the parts out from x = 0 to the right, with `x` as the running end, and finally moves the
 * whole line left by half its length to centre it.
 */
function tally(scene: Scene, { wave, kills }: DuelVillage): Container {
  const line = scene.add.container(0, 172);
  let x = 0;
  const add = (icon: string, text: string): void => {
    const parts = iconLabel(scene, x, 0, text, iconKey(icon), rimmedStyle(15, cream, 3), 24);
    // Relies on the text being the last part of the label. It is fitted before its width is read,
    // since shrinking it changes where the next part begins.
    const words = fitText(parts.at(-1) as GameObjects.Text, countRoom, 10);
    line.add(parts);
    x = words.x + words.width;
  };
  add('horn', wave === 1 ? translate('1 WAVE') : translate('{n} WAVES', { n: wave }));
  line.add(scene.add.rectangle(x + 9, 0, 2, 20, THEME.border));
  x += 18;
  add('swords', translate(kills === 1 ? '1 FELLED' : '{n} FELLED', { n: kills }));
  return line.setX(-x / 2);
}

function resultTag(scene: Scene, tone: CardTone): Container {
  const style = rimmedStyle(17);
  const words =
    tone === 'win'
      ? centeredIconLabel(scene, 0, 0, translate('WINNER'), iconKey('trophy'), style, 26)
      : [
          scene.add
            .text(0, 0, tone === 'loss' ? translate('LOSER') : translate('DRAW'), style)
            .setOrigin(0.5),
        ];
  const g = scene.add.graphics().fillStyle({ win: 0xd9942b, loss: 0x9b4a5a, draw: 0x7a7f98 }[tone]);
  g.fillRoundedRect(-78, -17, 156, 34, 17)
    .lineStyle(3, COLORS.outline)
    .strokeRoundedRect(-78, -17, 156, 34, 17);
  const tag = scene.add.container(0, 216, [g, ...words]).setScale(0);
  scene.tweens.add({ targets: tag, scale: 1, delay: 700, duration: 320, ease: 'Back.easeOut' });
  if (tone === 'win') {
    const swell = { from: 1, to: 1.06 };
    // The swelling waits for 1100 ms because the tag is still growing until 700 + 320 = 1020, and
    // both tweens drive its scale.
    scene.tweens.add({ targets: tag, scale: swell, delay: 1100, duration: 450, yoyo: true, repeat: -1 });
  }
  return tag;
}

/** One fidget after another, never the same twice. */
function celebrate(figure: Armature, last?: string): void {
  // Clips that this figure lacks, or that have no length, are left out. If none remain, `clip` is
  // undefined and the chain ends.
  const known = fidgets.filter((clip) => (figure.findAnimation(clip)?.duration ?? 0) > 0);
  // A single known clip is kept even if it was the last, as leaving it out would end the
  // celebration after one round.
  const fresh = known.length > 1 ? known.filter((clip) => clip !== last) : known;
  const clip = fresh[Math.floor(Math.random() * fresh.length)];
  const track = clip === undefined ? null : figure.setAnimation(0, clip, false);
  // Each clip plays once without looping, and its end picks the next.
  if (track) track.onComplete = () => celebrate(figure, clip);
}

/**
 * The stars are not children of the figure, so each update of the scene reads the figure's place
 * and scale in the world and draws them anew there.
 */
function daze(scene: Scene, figure: Armature): void {
  const overlay = new StatusOverlay(scene);
  const looks = ['dizzy'] as const;
  const draw = (now: number): void => {
    const { tx: x, ty: y, scaleY } = figure.getWorldTransformMatrix();
    const h = 720 * scaleY;
    // The scene's clock gives milliseconds, and the overlay is handed seconds.
    overlay.begin(now / 1000);
    overlay.show({ id: 0, x, y, s: h / 66, h, w: 760 * scaleY, depth: 5, looks });
    overlay.end();
  };
  const { events } = scene;
  events.on('update', draw);
  // The listener sits on the scene, which can outlive the figure. It has to be removed with the
  // same `draw`, or the next update would ask a destroyed figure for its place.
  figure.once('destroy', () => {
    events.off('update', draw);
    // A late verdict may have made a winner of this village: the stars go with the figure.
    overlay.begin(0);
    overlay.end();
  });
}

/**
 * Stands midway between the two cards, at half their height: 236 + 124 = 360.
 */
export function versusMedallion(scene: Scene): Container {
  const g = scene.add.graphics();
  g.fillStyle(0x000000, 0.3).fillCircle(3, 5, 46);
  g.fillStyle(0x8a5a2e).fillCircle(0, 0, 46).lineStyle(4, COLORS.outline).strokeCircle(0, 0, 46);
  g.fillStyle(0x9b4a5a).fillCircle(0, 0, 36).lineStyle(3, COLORS.outline).strokeCircle(0, 0, 36);
  return scene.add.container(FRAME.w / 2, card.top + card.h / 2, [g, addTitleText(scene, 0, -2, 'VS', 34)]);
}
