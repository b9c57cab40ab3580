// The one screen of the tournaments: their list, one of them in detail, the room of a series, a registered team. The
// server runs them; `flow.ts` reads what it says, and every view is drawn from that on a fresh page.
import { translate } from '../../i18n/translate.ts';
import { buttonsOf, drawNews } from '../../render/noticed.ts';
import { leaveOnEscape } from '../../ui/screen/menu-screen.ts';
import { failedNotice, loadingNotice } from '../../ui/widgets/notice.ts';
import { ScreenScene } from '../screen-scene.ts';
import { drawDetail } from './detail/detail.ts';
import { remembered, TournamentFlow } from './flow.ts';
import { noteLine, TOURNEY_PANEL } from './layout.ts';
import { drawList } from './list.ts';
import { Page } from './page.ts';
import { drawRoom } from './room/room.ts';
import { drawTeam } from './team-view.ts';

const refreshMs = 3500;

export class TournamentScene extends ScreenScene<'Tournament'> {
  constructor() {
    super('Tournament');
  }

  create(): void {
    const screen = this.openScreen({ back: null, veil: 0.74, note: noteLine });
    let page: Page | undefined;
    const draw = (scrolled = 0): void => {
      page?.destroy();
      page = drawView(flow);
      page.scroll.scrollTo(scrolled);
      page.scroll.clipPresses();
    };
    const flow = new TournamentFlow(screen, this.start, () => {
      if (flow.firstPaint) draw();
      else drawNews(buttonsOf(screen.root), () => draw(page?.scroll.at));
    });

    leaveOnEscape(this, () => page?.leave());
    // The players and the bracket have no buttons for the keys to scroll to.
    const leaf = (by: number) => () => page?.scroll.scrollTo(page.scroll.at + (by * TOURNEY_PANEL.h) / 2);
    this.input.keyboard?.on('keydown-PAGE_DOWN', leaf(1)).on('keydown-PAGE_UP', leaf(-1));

    this.time.addEvent({ delay: refreshMs, loop: true, callback: () => void flow.turn() });
    const cameBack = (): void => void flow.turn(true);
    this.game.events.on('visible', cameBack);
    screen.onLeave(() => this.game.events.off('visible', cameBack));
    void flow.open().then(screen.ready);
  }
}

function drawView(flow: TournamentFlow): Page {
  const { view, held, failure } = flow;
  const { list } = remembered();
  if (failure !== undefined) return drawWaiting(flow);
  if (view.kind === 'list') return list ? drawList(flow, list) : drawWaiting(flow);
  if (!held) return drawWaiting(flow);
  if (view.kind === 'detail') return drawDetail(flow, held);
  return view.kind === 'room'
    ? drawRoom(flow, held.tournament, view.key)
    : drawTeam(flow, held.tournament, view);
}

function drawWaiting(flow: TournamentFlow): Page {
  const page = new Page(flow, { title: translate('TOURNAMENTS'), icon: 'trophy-3' });
  const { scene } = page.frame;
  page.frame.add(
    flow.failure === undefined
      ? loadingNotice(scene, TOURNEY_PANEL, translate('Asking the server…'))
      : failedNotice(scene, TOURNEY_PANEL, flow.failure, () => void flow.open()),
  );
  return page;
}
