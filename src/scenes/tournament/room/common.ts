// What every phase of the room is drawn from, and what more than one of them shows.
import type { TournamentRecord, TournamentSeries } from '../../../net/types.ts';
import type { SeriesSide } from '../../../tables/tournament-draft.ts';
import { COLORS } from '../../../ui/theme.ts';
import { TOURNEY_PANEL } from '../layout.ts';
import type { Page } from '../page.ts';
import { penAt } from '../pieces.ts';

export interface Room {
  page: Page;
  tournament: TournamentRecord;
  key: string;
  series: TournamentSeries;
  /** Nothing for somebody who watches. */
  mine: SeriesSide | undefined;
  /** By side. */
  names: string[];
}

export const middle = TOURNEY_PANEL.w / 2;

/** A ring that runs down to the series' deadline, and is full `span` milliseconds before it. */
export function drawRingClock(
  { page, series: { deadline } }: Room,
  x: number,
  y: number,
  span: number,
): void {
  const pen = penAt(page.body, x, y);
  pen.g.fillStyle(0xfffcf3).fillCircle(0, 0, 44).lineStyle(9, 0xd9cdb4).strokeCircle(0, 0, 38);
  const arc = pen.layer();
  page.every(250, () => {
    const share = Math.min(1, Math.max(0, (deadline - page.flow.now) / span));
    arc.clear().lineStyle(9, share < 0.25 ? COLORS.red : COLORS.green);
    if (share > 0)
      arc
        .beginPath()
        .arc(0, 0, 38, -Math.PI / 2, (2 * share - 0.5) * Math.PI)
        .strokePath();
  });
  page.countdown(pen, 0, 0, deadline, 20, (left) => left, { bold: true });
}
