// After a fight: its result, and the two ways on.
import { translate } from '../../i18n/translate.ts';
import { waitUntilNoticed } from '../../render/noticed.ts';
import { sfx } from '../../ui/audio.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { COLORS } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { landingScene } from '../closed/landing.ts';
import { goTo } from '../routes.ts';
import { ScreenScene } from '../screen-scene.ts';
import { openMatchResult } from './match/match-result.ts';
import { ResultsPage } from './results-page.ts';
import { openRoadResult } from './road-result.ts';

/**
 * Shows either kind of fight: a start with 'mode' in it is a duel, any other a road. The page
 * draws the result, while the scene owns the backdrop and the two buttons.
 */
export class ResultsScene extends ScreenScene<'Results'> {
  constructor() {
    super('Results');
  }

  protected override pictures(): readonly string[] {
    return this.crystalLost() ? ['splash_a_lost'] : [];
  }

  /**
   * A duel names the crystal that fell in dead, and null means none did. A road counts as lost
   * unless the player left it.
   */
  private crystalLost(): boolean {
    return 'mode' in this.start ? this.start.dead !== null : !this.start.left;
  }

  create(): void {
    const { start } = this;
    // The picture may not have loaded, so the usual backdrop stands in for it.
    const dusk = this.crystalLost() && hasTexture(this, 'splash_a_lost');
    // A duel's cards cover half of everybody in the picture, so it stays in the background.
    const veil = 'mode' in start ? 0.6 : dusk ? 0.08 : 0.35;
    const screen = this.openScreen({ backdrop: dusk ? 'splash_a_lost' : 'splash_a', veil, back: null });
    if ('mode' in start) {
      // The page adds its stage to the root before the buttons, so these lie above it and survive
      // every clearStage.
      openMatchResult(new ResultsPage(screen), start);
      this.addButtons(screen, start.again.label);
    } else {
      openRoadResult(new ResultsPage(screen), start);
      this.addButtons(screen, translate('Try again'));
    }
    waitUntilNoticed(screen.root);
    screen.ready();
  }

  private addButtons({ root, keys }: MenuScreen, againLabel: string): void {
    const again = (): void => {
      sfx.select();
      goTo(this, this.start.again);
    };
    const home = (): void => {
      sfx.tick();
      goTo(this, landingScene());
    };
    // Centres 270 apart and widths of 250 leave a gap of 20.
    const [left, right, y] = [FRAME.w / 2 - 135, FRAME.w / 2 + 135, 660];
    const [w, h] = [250, 60];
    // The enter key does the same as the left button.
    keys.enter = again;
    root.add([
      makeButton(this, left, y, w, h, againLabel, again, { color: COLORS.green }),
      makeButton(this, right, y, w, h, translate('Village'), home, { color: COLORS.slate }),
    ]);
  }
}
