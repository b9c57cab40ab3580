// What a road came to, as soon as the server has counted it.
import { translate } from '../../i18n/translate.ts';
import type { RunSettlement } from '../../net/types.ts';
import { showMinutes } from '../../td/content/display.ts';
import { sfx } from '../../ui/audio.ts';
import { FRAME } from '../../ui/screen/fit.ts';
import type { ResultsStart, RunSummary } from '../battle/run-end.ts';
import { battleServices } from '../battle/services.ts';
import { addVillager } from '../shared/storybook.ts';
import { deedsStrip } from './deeds-strip.ts';
import { dealCards, gainCards } from './gain-cards.ts';
import type { ResultsPage } from './results-page.ts';
import { heldLine, isNewBest, learnedAllDay } from './settlement.ts';
import { noteCard, pill, rays, stamp, waveMedallion } from './stage.ts';

/**
 * The note card takes the same top as the dealt cards, since it stands in their place.
 */
const cards = { top: 322, startMs: 900 } as const;

/** A day of the story and the lesson are never recorded, whatever the connection is like. */
function whyUnrecorded({ again }: ResultsStart): string {
  if (again.scene === 'Earth') return translate('A day only counts once it is held.');
  return again.scene === 'Lesson'
    ? translate('Only the lesson, and nobody wrote it down. Brisket is waiting to finish it.')
    : translate('No connection: this road was not recorded, and it earned nothing.');
}

/**
 * Without a connection the local figures are drawn at once with a note on why nothing was
 * recorded. Otherwise the road is drawn only after settleRun has answered.
 */
export function openRoadResult(page: ResultsPage, start: ResultsStart): void {
  const { left, kind, online, settle, local } = start;
  const lost = kind === 'stop' ? translate('THE STOP IS LOST') : translate('THE CRYSTAL IS GONE');
  page.setTitle(left ? translate('THE WATCH CAME HOME') : lost);
  if (!online) return showRoad(page, start, undefined, whyUnrecorded(start));
  const { wave, kills, gained, dust } = local;
  void page.ask({
    waiting: translate('Mossbeard is telling the Village Council what happened on the road.'),
    comfort: translate('Nothing is lost yet: the road is kept until it has been counted.'),
    // Only these four local figures go along with the settle data. A missing answer leads to the
    // page's failure card.
    call: () => battleServices.settleRun(settle, { wave, kills, gained, dust }),
    show: (settlement) => showRoad(page, start, settlement),
  });
}

/**
 * Figures from the server go before local ones wherever both exist; without a settlement the local
 * ones stand.
 */
function showRoad(
  page: ResultsPage,
  start: ResultsStart,
  settlement: RunSettlement | undefined,
  note?: string,
): void {
  const { scene, stage } = page;
  const { local } = start;
  page.clearStage();
  const wave = settlement?.wave ?? local.wave;
  const kills = settlement?.kills ?? local.kills;
  const best = isNewBest(settlement, local);
  const middle = FRAME.w / 2;
  // Replaces the title set by openRoadResult. The rays are added before the medallion, so they
  // shine from behind it.
  if (best) {
    page.setTitle(translate('A NEW BEST'), 'win');
    stage.add(rays(scene, middle, 188));
  }
  // The callback uses medallion itself, so it must not run before waveMedallion has returned.
  const medallion = waveMedallion(scene, translate('WAVE'), wave, () => {
    if (!best) return;
    stage.add(stamp(scene, middle + 140, medallion.y - 10, translate('NEW BEST')));
    sfx.win();
  });
  stage.add(medallion.c);
  const { bestBefore } = settlement ?? {};
  // A road that reached wave 8 but held 7 names both. The second part needs a new best or an
  // earlier one to compare with; with neither part, no line is added.
  const under = [
    ...(local.reached > wave ? [heldLine(wave), endLine(start)] : []),
    ...(best || bestBefore != null ? [bestLine(bestBefore, best)] : []),
  ];
  if (under.length > 0) page.addLine(280, under.join('  ·  '));

  const felled = pill(scene, 0, 0, translate(kills === 1 ? '1 felled' : '{n} felled', { n: kills }));
  const onRoad = pill(
    scene,
    0,
    0,
    translate('{t} on the road', { t: showMinutes(settlement?.ticks ?? local.ticks) }),
  );
  // Pills are placed by their centre, so half the width keeps the inner edge 110 from the middle:
  // a pill 100 wide is centred 160 to the left.
  felled.setPosition(middle - 110 - felled.width / 2, 188);
  // On a new best this pill moves down by 40, because the stamp lands on the same side.
  onRoad.setPosition(middle + 110 + onRoad.width / 2, best ? 228 : 188);
  stage.add([felled, onRoad]);

  // Whoever came home, or further than ever, has a reason to smile.
  if (start.left || best) {
    void addVillager(scene, stage, 'brisket', { x: 150, y: 650, facing: 1 });
    void addVillager(scene, stage, 'puddle', { x: 1130, y: 650, facing: -1 });
  }

  const gains = gainCards(start, settlement);
  // With nothing gained, the note takes the place of the cards, and neither deeds nor a foot line
  // follow.
  if (note !== undefined && gains.length === 0) {
    stage.add(noteCard(scene, cards.top, note, start.advice ?? []));
    return;
  }
  const dealt = dealCards(scene, stage, gains, cards.top, cards.startMs);
  const earned = settlement?.earned ?? [];
  if (earned.length > 0) {
    // The deeds wait until 200 ms after the last card is dealt, and stand 20 below the cards.
    scene.time.delayedCall(dealt.doneMs + 200, () => deedsStrip(scene, stage, earned, dealt.bottom + 20));
  }
  // Reached with a note only when there were gains as well; the note then goes before the other
  // foot lines.
  const foot = note ?? footOf(settlement, local);
  if (foot !== undefined) page.addLine(705, foot, 13);
}

function footOf(settlement: RunSettlement | undefined, local: RunSummary): string | undefined {
  // Only an explicit false counts. A missing settlement or flag falls through to the line on the
  // day's learning.
  if (settlement?.verified === false) return translate("Counted from the server's own replay of your road.");
  return learnedAllDay(settlement, local)
    ? translate('The Watch has learned all that it can in a day. Tomorrow it listens again.')
    : undefined;
}

/** The fight counts the waves that have come, the result those that were held. */
const endLine = ({ left, local }: ResultsStart): string =>
  left
    ? translate('called home in wave {n}', { n: local.reached })
    : translate('the crystal fell in wave {n}', { n: local.reached });

function bestLine(before: number | null | undefined, best: boolean): string {
  // Null and undefined both mean that no earlier best is known, while 0 counts as one. With 12
  // before, a new best reads 'your best was 12', any other road 'your best: 12'.
  if (before == null) return translate('your first hold here');
  return best ? translate('your best was {n}', { n: before }) : translate('your best: {n}', { n: before });
}
