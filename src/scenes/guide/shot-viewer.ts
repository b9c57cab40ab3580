// A screenshot with its caption, over the whole guide. A press anywhere closes it.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../../ui/audio.ts';
import { putText } from '../../ui/drawing/pen.ts';
import { openDialog } from '../../ui/screen/dialog.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import { nightColor } from '../../ui/screen/menu-screen.ts';
import { rimmedStyle } from '../../ui/text.ts';
import { COLORS, NO_HAND_CURSOR } from '../../ui/theme.ts';
import { onClick } from '../../ui/widgets/press.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import { GUIDE_VIEWER, letters } from './layout.ts';
import { loadPictures, shotKey } from './pictures.ts';

/**
 * Opens the dialog first and fetches the picture second, so a slow load is spent under the veil
 * with a spinner. A picture seen before is still among the textures under its `shotKey`, and then
 * nothing is loaded.
 */
export async function openShot(scene: Scene, path: string, caption: string): Promise<void> {
  sfx.tick();
  const { body, close, whileHere } = openDialog(scene, { w: FRAME.w - 32, h: FRAME.h - 12, bare: true });
  // Three frames wide and high, so it also covers what a canvas of other proportions shows beyond
  // the frame. The picture and the caption take no input, so a press on them reaches the veil as
  // well.
  const veil = scene.add.rectangle(0, 0, 3 * FRAME.w, 3 * FRAME.h, nightColor, 0.6);
  onClick(scene, veil.setInteractive(NO_HAND_CURSOR), close);
  body.add(veil);

  const key = shotKey(path);
  if (!scene.textures.exists(key)) {
    const waiting = spinner(scene, 0, 0, 26);
    body.add(waiting);
    await whileHere(loadPictures(scene, [path], shotKey));
    waiting.destroy();
  }
  // Looked up again because `loadPictures` settles after a failure too.
  if (scene.textures.exists(key)) body.add(makeFramedShot(scene, key, caption));
  else putText(body, 0, 0, translate('That picture is not in this build yet.'), 18, { color: '#ffffff' });
}

function makeFramedShot(scene: Scene, key: string, caption: string): GameObjects.GameObject[] {
  const picture = scene.add.image(0, -24, key);
  // Fits the picture inside the viewer but never enlarges it beyond 1.5. One of 2080 by 1170 gets
  // 0.5; one of 400 by 300 could grow 1.95 times, gets 1.5 and is shown at 600 by 450.
  picture.setScale(Math.min(GUIDE_VIEWER.w / picture.width, GUIDE_VIEWER.h / picture.height, 1.5));
  // Measured after the scaling and before the picture has a parent, so the numbers are in the
  // dialog body's own units.
  const { x, y, width, height, bottom } = picture.getBounds();
  const frame = scene.add.graphics().lineStyle(4, COLORS.gold);
  frame.strokeRoundedRect(x - 4, y - 4, width + 8, height + 8, 6);
  const style = { ...rimmedStyle(letters().caption), align: 'center', wordWrap: { width: GUIDE_VIEWER.w } };
  return [picture, frame, scene.add.text(0, bottom + 18, caption, style).setOrigin(0.5, 0)];
}
