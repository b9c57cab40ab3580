// The book of the monsters. One counts as met once the player's best wave has reached the wave it first walks on.
import { translate } from '../../i18n/translate.ts';
import { playerStore } from '../../net/player-store.ts';
import { monsters } from '../../td/content/monsters.ts';
import { sfx } from '../../ui/audio.ts';
import { redrawn, type Pen } from '../../ui/drawing/pen.ts';
import { FRAME, type Area } from '../../ui/screen/fit.ts';
import { aboutLine } from '../../ui/screen/menu-screen.ts';
import { THEME } from '../../ui/theme.ts';
import { makeScrollArea } from '../../ui/widgets/scroll.ts';
import { ScreenScene } from '../screen-scene.ts';
import { bestWave, isMet, metText } from './entries.ts';
import { cardArea, cardsLength, cardWindow } from './layout.ts';
import { drawHiddenCard, drawMonsterCard, openMonsterPage } from './monster-card.ts';

/**
 * Keeps no fields of its own: create holds the scroll area and both redraw functions in closures,
 * and one draw brings the heading and the cards up to date with the same best wave.
 */
export class BestiaryScene extends ScreenScene<'Bestiary'> {
  constructor() {
    super('Bestiary');
  }

  create(): void {
    const screen = this.openScreen({
      title: translate('THE FOREST'),
      titleSize: 36,
      veil: 0.55,
    });
    screen.backdrop?.setTint(0x8fbf7f);
    // A copy, because the layout changes its height and the shared cardWindow must stay as it is.
    const area: Area = { ...cardWindow };
    const list = makeScrollArea(this, area);
    // Down to the screen's edge, also where that lies below the frame's.
    screen.onLayout(() => {
      // Dividing by the unit turns the screen's height into frame units. Half of what exceeds the
      // frame lies below it, so 100 units more make the window 50 higher.
      area.h = cardWindow.h + (this.scale.height / screen.unit() - FRAME.h) / 2;
      list.setLength(cardsLength(monsters.length));
    });
    screen.root.add(list.view);

    const showHeader = redrawn(screen.root, drawHeader);
    const showCards = redrawn(list.content, drawCards);
    // The player's record may come after the screen has opened.
    const draw = (): void => {
      const best = bestWave(playerStore.me);
      showHeader(best);
      showCards(best);
      // Comes after the cards, since drawing them is what makes their press areas.
      list.clipPresses();
    };
    // What onChange returns goes to onLeave, so the listening ends with the scene. The draw below
    // does not wait for a record: without one the best wave is 0.
    screen.onLeave(playerStore.onChange(draw));
    draw();
    screen.ready();
  }
}

function drawHeader(pen: Pen, best: number): void {
  pen.text(640, 88, metText(best), 19, { bold: true, color: THEME.accentText });
  const about = translate('What walks up the road, and what will not stick to it.');
  pen.text(640, 114, about, aboutLine.size, { color: aboutLine.color });
}

function drawCards(pen: Pen, best: number): void {
  monsters.forEach((monster, index) => {
    const area = cardArea(index);
    const met = isMet(monster, best);
    (met ? drawMonsterCard : drawHiddenCard)(pen, monster, area);
    pen.press(area, monster.slug, () => {
      // A hidden card can be pressed too, but only sounds the refusal.
      if (!met) return sfx.nope();
      sfx.tick();
      openMonsterPage(pen.scene, monster);
    });
  });
}
