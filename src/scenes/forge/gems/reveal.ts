// A gem being drawn: its rarities flicker past while the wallet is asked, and one of them stays.
import type { Scene } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { openDialog } from '../../../ui/screen/dialog.ts';
import { FRAME } from '../../../ui/screen/fit.ts';
import { COLORS } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { flash, keepMoving, makeGlow, makeRays, scatterStars } from '../light.ts';
import type { Minted, MintStep } from './gem-desk.ts';
import { gemKind, gemKinds } from './gem-list.ts';

/**
 * Expects any number of `step` calls and then either `land` or `close`. The player may close the
 * dialog earlier, after which `step` and `land` do nothing.
 */
export interface Reveal {
  step(at: MintStep): void;
  land(gem: Minted): void;
  close(): void;
}

const at = { x: 640, y: 330 } as const;
/**
 * Reaches half a frame beyond each edge, so the shade and the last press also cover what lies
 * around the design frame.
 */
const everywhere = { x: -FRAME.w / 2, y: -FRAME.h / 2, w: 2 * FRAME.w, h: 2 * FRAME.h };

/**
 * Any step other than `approve` and `mint` falls through to waiting for the chain.
 */
function stepLines(step: MintStep, price: number): [string, string] {
  if (step === 'approve') {
    const first = translate('Step 1 of 2: let the gems take {n} QUD.', { n: price });
    return [first, translate('Your wallet asks first, then mints.')];
  }
  const waiting =
    step === 'mint' ? translate('Confirm the mint in your wallet.') : translate('Waiting for the chain...');
  return [translate('Minting your gem...'), waiting];
}

export function openReveal(scene: Scene, price: number): Reveal {
  // With dismissing off, the close button is the player's way out until `land` swaps it for a
  // press anywhere.
  const dialog = openDialog(scene, { w: 0, h: 0, bare: true, dismissable: false });
  // Moves the body by half a frame, so that positions count from the frame's top left corner
  // instead of the dialog's middle.
  const pen = new Pen(dialog.body.setPosition(-FRAME.w / 2, -FRAME.h / 2));
  pen.g.fillStyle(0x0b0b12, 0.75).fillRect(everywhere.x, everywhere.y, everywhere.w, everywhere.h);
  const rays = pen.add(makeRays(scene, at.x, at.y, 760, 7000).setAlpha(0.6));
  const glow = pen.add(makeGlow(scene, at.x, at.y, 420, 0xffffff));
  keepMoving(glow, { scale: 1.1 * glow.scale, duration: 560, yoyo: true, ease: 'Sine.easeInOut' });
  const gem = pen.add(scene.add.image(at.x, at.y, gemKinds[0].key));
  const first = pen.text(at.x, at.y + 160, translate('Drawing a gem...'), 28, { rim: true });
  const hint = translate('The server draws its rarity; your wallet will ask you to pay.');
  const second = pen.text(at.x, at.y + 200, hint, 19, { rim: true });
  // The wallet may never answer; the mint goes on behind.
  const away = makeButton(scene, at.x, 640, 180, 46, translate('CLOSE'), dialog.close, {
    color: COLORS.slate,
  });
  pen.add(away);

  // The size is set after the texture because the scale that gives 200 units depends on the
  // texture's own size.
  const paint = (rarity: number): void => {
    const { key, color } = gemKind(rarity);
    gem.setTexture(key).setDisplaySize(200, 200);
    rays.setTint(color);
    glow.setTint(color);
  };
  // The common gem is painted at once; then the timer paints 1, 2, 3, 0 and so on, 140 ms apart,
  // so a full round takes 560 ms.
  let turn = 0;
  paint(turn);
  const spin = scene.time.addEvent({
    delay: 140,
    loop: true,
    callback: () => paint(++turn % gemKinds.length),
  });
  // The timer belongs to the scene, not to the dialog, and would go on painting objects of a
  // closed dialog.
  dialog.onLeave(() => spin.remove());

  return {
    close: dialog.close,
    step: (step) => {
      if (!dialog.open) return;
      const [line, under] = stepLines(step, price);
      first.setText(line);
      second.setText(under);
    },
    land: ({ rarity, token }) => {
      if (!dialog.open) return;
      const { name, color, ink } = gemKind(rarity);
      // The timer has to stop before the final paint, or its next tick would cover the result with
      // another rarity.
      spin.remove();
      away.destroy();
      paint(rarity);
      // Read after `paint`, which has just set the scale for 200 units. The gem thus grows from a
      // quarter of its full size, about 60, to about 240.
      const full = 1.2 * gem.scale;
      scene.tweens.add({ targets: gem.setScale(full / 4), scale: full, duration: 520, ease: 'Back.easeOut' });
      flash(pen.view, 0xffffff, 0.85);
      // The show grows with rarity, from 18 stars for a common gem to 42 for a legendary one.
      scatterStars(pen.view, at, { count: 18 + 8 * rarity, far: 260 + 40 * rarity, color });
      first.setText(name).setFontSize(36).setColor(ink).setStroke('#ffffff', 7).setScale(0.6);
      scene.tweens.add({ targets: first, scale: 1, duration: 360, ease: 'Back.easeOut' });
      second.setText(
        token === undefined
          ? translate('It is on its way to your wallet. Tap to continue.')
          : translate('Token #{id} is in your wallet. Tap to continue.', { id: token }),
      );
      // The press is added after 700 ms, when both tweens, of 520 and 360 ms, are over, so an
      // early tap does not close the dialog before the result is seen.
      scene.time.delayedCall(700, () => pen.press(everywhere, 'continue', dialog.close));
    },
  };
}
