// The one button of the first page.
import Phaser from 'phaser';
import { currentLanguage, translate } from '../../i18n/translate.ts';
import { pause } from '../../net/waiting.ts';
import { sfx } from '../../ui/audio.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { markSceneBusy, markSceneReady } from '../../ui/screen/ready.ts';
import { rimmedStyle } from '../../ui/text.ts';
import { CLICKABLE, COLORS } from '../../ui/theme.ts';
import { drawButtonBody } from '../../ui/widgets/body.ts';

type Container = Phaser.GameObjects.Container;

const buttonWidth = 340;
const goldColor = 0xffd166;
/** So that the last tap on the loading bar is not a press of the button. */
const armedMs = 450;

/** The word is painted on the button, so each language has its own picture. */
export const playButtonKey = (): string => (currentLanguage() === 'es' ? 'play_button_es' : 'play_button');

/** Shows the button; settles when the player has pressed it, anywhere on the canvas or by key. */
export async function awaitPlay(scene: Phaser.Scene, root: Container): Promise<void> {
  const button = makePlayButton(scene);
  root.add(button.setScale(0.6).setAlpha(0));
  // The entrance takes 740 ms with its delay, but presses count from 450 ms on, so the button may
  // be pressed while it is still growing.
  scene.tweens.add({ targets: button, scale: 1, alpha: 1, duration: 520, delay: 220, ease: 'Back.easeOut' });
  await pause(armedMs);
  // Listening starts before the scene is marked ready, so that a press right after the mark is not
  // lost.
  const pressed = firstPress(scene);
  markSceneReady(scene.scene.key);
  await pressed;
  markSceneBusy(scene.scene.key);
  sfx.select();
  // The entrance, the breathing and the hover turn may all still be running, and the entrance
  // would fight the tween below over scale and alpha. With its input off, the button cannot start
  // new turns either.
  scene.tweens.killTweensOf([button, ...button.list]);
  button.disableInteractive();
  // The caller goes on only when the button has faded out. It is not destroyed, but stays in root
  // at alpha 0.
  await new Promise<void>((resolve) => {
    const onComplete = (): void => resolve();
    scene.tweens.add({
      targets: button,
      scale: 1.12,
      alpha: 0,
      duration: 260,
      ease: 'Sine.easeIn',
      onComplete,
    });
  });
}

/**
 * The first release of a pointer, Enter or the space bar takes both listeners off, so nothing is
 * left on the scene's input. Other keys are ignored. The keyboard is optional because a game can
 * run without that plugin.
 */
function firstPress({ input }: Phaser.Scene): Promise<void> {
  return new Promise((resolve) => {
    const press = (): void => {
      input.off('pointerup', press);
      input.keyboard?.off('keydown', key);
      resolve();
    };
    const key = ({ key: name }: KeyboardEvent): void => {
      if (name === 'Enter' || name === ' ') press();
    };
    input.on('pointerup', press);
    input.keyboard?.on('keydown', key);
  });
}

function makePlayButton(scene: Phaser.Scene): Container {
  const face = hasTexture(scene, playButtonKey())
    ? scene.add.image(0, 0, playButtonKey())
    : drawPlayButton(scene).setSize(buttonWidth, 120);
  // Brings either face to a width of 340: a picture 680 wide gets 0.5, the drawn one has that size
  // already and gets 1. All later scales of the face are multiples of this.
  const rest = buttonWidth / face.width;
  const h = face.height * rest;
  // Two layers share the movement: awaitPlay scales the container, while breathing and hovering
  // scale the face inside it, so the entrance does not disturb them.
  const button = scene.add.container(640, 440, [face.setScale(rest)]);
  // A container has no size of its own, so it is set before the input area is made. That area only
  // serves the hover and pressed looks; the press itself is heard by firstPress.
  button.setSize(0.92 * buttonWidth, 0.8 * h).setInteractive(CLICKABLE);

  let glow: Phaser.Filters.Glow | undefined;
  const addGlow = (): void => {
    // The drawn button is a container and gets no glow, nor does anything outside WebGL. Then glow
    // stays undefined and shine does nothing.
    if (!(face instanceof Phaser.GameObjects.Image) || scene.renderer.type !== Phaser.WEBGL) return;
    glow = face.enableFilters().filters?.internal.addGlow(goldColor, 0);
    glow?.setPaddingOverride(null);
  };
  /** The glow is worked out anew in every frame, so it is off while it cannot be seen. */
  const shine = (strength: number, duration: number): void => {
    if (!glow) return;
    const { tweens } = scene;
    // An older fade to 0 would otherwise finish later and switch off a glow that is wanted again.
    tweens.killTweensOf(glow);
    glow.setActive(true);
    const onComplete = (): void => void glow?.setActive(strength > 0);
    tweens.add({ targets: glow, outerStrength: strength, duration, onComplete });
  };
  const breathe = scene.tweens.add({
    targets: face,
    scale: rest * 1.03,
    duration: 950,
    ease: 'Sine.easeInOut',
    yoyo: true,
    repeat: -1,
  });
  const turn = (scale: number, angle: number, strength: number, duration: number, ease: string): void => {
    breathe.pause();
    const { tweens } = scene;
    // Breathing is only paused, since it has to go on after the hover; every other tween of the
    // face is removed, or two would pull at its scale.
    for (const running of tweens.getTweensOf(face)) if (running !== breathe) running.remove();
    tweens.add({ targets: face, scale: rest * scale, angle, duration, ease });
    shine(strength, duration);
  };
  button.on('pointerover', ({ wasTouch }: Phaser.Input.Pointer) => {
    if (!glow && !wasTouch) addGlow();
    turn(1.08, -2, 6, 220, 'Back.easeOut');
    sfx.tick();
  });
  button.on('pointerout', () => {
    turn(1, 0, 0, 260, 'Sine.easeOut');
    // 10 ms after the way back of 260 ms has ended, so that breathing does not meddle with it.
    scene.time.delayedCall(270, () => breathe.resume());
  });
  button.on('pointerdown', () => turn(0.95, 0, 9, 90, 'Sine.easeOut'));
  return button;
}

/** While its picture is missing. */
function drawPlayButton(scene: Phaser.Scene): Container {
  const g = scene.add.graphics();
  const shape = { left: -150, top: -44, w: 300, h: 88, r: 30, lip: 7, shine: 0.3, outline: 5 };
  drawButtonBody(g, COLORS.green, shape);
  g.fillStyle(COLORS.cream, 1).fillCircle(-100, 0, 29);
  // The three corners average out at about x = -100.7, which puts the triangle's weight in the
  // middle of the round spot.
  g.fillStyle(COLORS.green, 1).fillTriangle(-109, -15, -109, 15, -84, 0);
  const word = scene.add.text(36, 0, translate('PLAY'), rimmedStyle(42, '#ffffff', 8)).setOrigin(0.5);
  return scene.add.container(0, 0, [g, word]);
}
