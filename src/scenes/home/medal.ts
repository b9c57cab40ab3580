// A round badge with a word under it, and what it can wear to be noticed.
import type { GameObjects, Scene, Tweens, Types } from 'phaser';
import { addMedal } from '../../ui/drawing/home-art.ts';
import { addPicture } from '../../ui/drawing/pictures.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { fitText, legible, rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { answerPresses, growOnHover } from './stage.ts';

type Container = GameObjects.Container;

export interface MedalLook {
  /** Key of its picture, and how large that is shown. */
  picture: string;
  size: number;
  label: string;
  art: 'medal_a' | 'medal_b' | 'medal_c' | 'medal_gear';
}

export interface Medal {
  view: Container;
  /** Holds the picture. */
  icon: Container;
  label: GameObjects.Text;
}

/** On a small screen medals are larger, and their words with them. */
export const medalScale = (): number => (isSmallScreen() ? 1.28 : 1);

/** The size of letters on a medal. */
export const medalLetters = (size: number): number => legible(size, 'label', medalScale());

/** What a medal is called, as large as its ribbon allows. */
export const fitLabel = (label: GameObjects.Text): GameObjects.Text =>
  fitText(label.setFontSize(medalLetters(12)), isSmallScreen() ? 76 : 70, 9);

export function makeMedal(scene: Scene, look: MedalLook, press: () => void): Medal {
  const disc = scene.add.graphics().fillStyle(COLORS.outline).fillCircle(0, 4, 25);
  disc.fillStyle(COLORS.cream).fillCircle(0, 0, 24).lineStyle(3, COLORS.outline).strokeCircle(0, 0, 24);
  const icon = scene.add.container().add(addPicture(scene, look.picture, 0, 0, look.size) ?? []);
  const label = fitLabel(scene.add.text(0, 40, look.label, rimmedStyle(12)).setOrigin(0.5));
  const view = scene.add.container(0, 0, [disc, icon, label]).setSize(68, 96).setScale(medalScale());
  addMedal(scene, view, disc, look.art);
  answerPresses(view, { press, hover: growOnHover(view, medalScale()) });
  return { view, icon, label };
}

/** A number in a disc, hidden at 0. Answers how to set it. */
export function addCount(
  { view }: Medal,
  color: number = COLORS.red,
  x = 20,
  y = -19,
): (count: number) => void {
  const { add } = view.scene;
  const disc = add.circle(0, 0, 11, color).setStrokeStyle(2, COLORS.outline);
  const number = add.text(0, 0, '', textStyle(13, '#ffffff', '700')).setOrigin(0.5);
  const badge = add.container(x, y, [disc, number]).setVisible(false);
  view.add(badge);
  return (count) => {
    badge.setVisible(count > 0);
    number.setFontSize(medalLetters(13)).setText(count > 99 ? '99+' : String(count));
    if (isSmallScreen()) disc.setRadius(Math.max(11, number.width / 2 + 2));
    else fitText(number, 20, 9);
  };
}

/** A movement that goes on while something waits for the player. `rest` puts things back when it ends. */
export function whileWaiting(
  scene: Scene,
  movement: Types.Tweens.TweenBuilderConfig,
  rest: () => void,
): (waiting: boolean) => void {
  let tween: Tweens.Tween | undefined;
  return (waiting) => {
    if (waiting === (tween !== undefined)) return;
    tween?.remove();
    tween = waiting ? scene.tweens.add({ yoyo: true, ease: 'Sine.easeInOut', ...movement }) : undefined;
    if (!waiting) rest();
  };
}
