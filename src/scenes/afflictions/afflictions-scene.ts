// The three omens of this week, and how long they will last. A page to read.
import { translate } from '../../i18n/translate.ts';
import { weekAfflictions, weekTimeLeft } from '../../ui/player/week.ts';
import { putText } from '../../ui/drawing/pen.ts';
import { framePanel } from '../../ui/widgets/panels.ts';
import { ScreenScene } from '../screen-scene.ts';
import { makeOmenCards } from './omen-card.ts';

const WEEK_PANELS = { x: 64, y: 116, w: 1152, h: 508 } as const;
const WEEK_PANEL_GAP = 16;
const margin = 24;
/**
 * Three cards with two gaps and a margin at both sides: (1152 - 48 - 32) / 3, rounded down to 357.
 * They start at x = 88, 461 and 834, and the last ends at 1191, one short of the margin. A fourth
 * would run out of the panel.
 */
const WEEK_PANEL_W = Math.floor((WEEK_PANELS.w - 2 * margin - 2 * WEEK_PANEL_GAP) / 3);
const clockEveryMs = 30_000;

export class AfflictionsScene extends ScreenScene<'Afflictions'> {
  constructor() {
    super('Afflictions');
  }

  create(): void {
    const about = translate(
      'Three things are true of every road in Veldra until Monday. They are true in the village, over the fence and in practice alike.',
    );
    const screen = this.openScreen({ title: translate('THE WEEK'), titleSize: 34, about, veil: 0.7 });
    const { root } = screen;

    const { x, y, w, h } = WEEK_PANELS;
    const g = this.add.graphics();
    // The graphics go in first, since a container draws in the order of its list and the cards
    // must lie over the panel.
    root.add([g, ...framePanel(g, x, y, w, h)]);
    const size = { w: WEEK_PANEL_W, h: h - 2 * margin };
    for (const [index, card] of makeOmenCards(this, weekAfflictions(), size).entries())
      root.add(card.setPosition(x + margin + index * (WEEK_PANEL_W + WEEK_PANEL_GAP), y + margin));

    const clock = putText(root, 640, y + h + 32, '', 19, { color: '#ffe9a8' });
    const writeClock = (): void => {
      clock.setText(translate('the forest turns over in {left}', { left: weekTimeLeft() }));
    };
    // The timer first fires after a full interval, so without this call the line would stay empty
    // for half a minute.
    writeClock();
    this.time.addEvent({ delay: clockEveryMs, loop: true, callback: writeClock });
    screen.ready();
  }
}
