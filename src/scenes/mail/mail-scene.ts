// The mail: letters, announcements and feedback. The scene draws only what lies around the card.
import { translate } from '../../i18n/translate.ts';
import { frameFit, isSmallScreen, type Area } from '../../ui/screen/fit.ts';
import { MAIL_RECT } from '../../ui/screen/page-kit.ts';
import { goTo } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';
import { openMailOverlay } from './mail-overlay.ts';

export class MailScene extends ScreenScene<'Mail'> {
  constructor() {
    super('Mail');
  }

  create(): void {
    // `from` only decides where the way back leads. The rest is passed on to the overlay as it
    // came.
    const { from, ...opening } = this.start;
    const back = (): void => goTo(this, from ?? 'Home');
    const label = from ? translate('Friends') : translate('Village');
    const screen = this.openScreen({ title: translate('MAIL'), back: { go: back, label } });
    // Tab belongs to the page's own buttons here.
    screen.keys.on = false;
    // The place is a function because the canvas can change its size: `fit` asks for it anew at
    // each layout.
    const overlay = openMailOverlay(screen, { ...opening, back, place: () => this.cardRect() });
    screen.onLayout(overlay.fit);
    void overlay.read.then(screen.ready);
  }

  private cardRect(): Area {
    const { left, top, width } = this.game.canvas.getBoundingClientRect();
    // Page pixels for one pixel of the game; the 1 guards against dividing by a width of 0. A
    // canvas 800 wide on the page and 1600 in the game gives 0.5. With s 2, ox 100 and x 10 the
    // card then starts 60 pixels from the canvas's left edge.
    const pixel = width / Math.max(1, this.scale.width);
    const { s, ox, oy } = frameFit(this.scale.width, this.scale.height);
    const { x, y, w, h } = MAIL_RECT;
    // On a small screen the card takes the canvas's width less 8 pixels on either side. Its height
    // and top follow the frame in both cases.
    const across = isSmallScreen()
      ? { x: left + 8, w: width - 16 }
      : { x: left + (ox + x * s) * pixel, w: w * s * pixel };
    return { ...across, y: top + (oy + y * s) * pixel, h: h * s * pixel };
  }
}
