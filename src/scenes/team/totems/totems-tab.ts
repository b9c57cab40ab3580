// The totems tab: every stone of the player on a shelf, and the ground's four plots that they are dragged to.
import { translate } from '../../../i18n/translate.ts';
import { stoneDefById, stoneEnergy, stoneRecords } from '../../../net/team/stones.ts';
import { told } from '../../../net/told.ts';
import { classes, type CreatureClass } from '../../../td/content/creature.ts';
import { effectText } from '../../../td/content/totem-texts.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { sfx } from '../../../ui/audio.ts';
import { className } from '../../../ui/drawing/class-look.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import {
  COACH_TOTEM_PICKED,
  COACH_TOTEM_REMOVED,
  COACH_TOTEM_SPENT,
} from '../../../ui/lessons/coach-lines.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { pageOf } from '../../../ui/widgets/pager.ts';
import { goTo } from '../../routes.ts';
import type { Builder, OpenTab } from '../builder.ts';
import type { Draggable } from '../drag.ts';
import { cellOf, middleOf, shelf, TOTEM_GRID, TOTEM_PLOTS, totemPlotAt, TOTEMS_PER_PAGE } from '../layout.ts';
import { emptyAt, placeStone, type Places } from '../model.ts';
import {
  addClassChips,
  addDropMark,
  addPageButtons,
  addShelfHeader,
  addShelfNotice,
  drawPlace,
  ghostDisc,
  redrawnCells,
} from '../pieces.ts';
import { addFlatStone, drawPlotStone, drawShelfStone, type Stone } from './stone-pictures.ts';
import { showTotemDetails } from './totem-card.ts';

/** Stays from one visit to the next, so that the way back from the forge finds the same stones. */
let totemPage = 0;

/**
 * The fixed pieces are built once, when the tab is opened, and each gives back a function that
 * updates it. The returned render calls those with fresh data, so a change of page, filter or
 * plots needs only builder.render().
 */
export const openTotemsTab: OpenTab = (builder, view) => {
  const { lineup, browsing, drag, coach } = builder;
  const turnTo = (page: number): void => {
    totemPage = page;
    builder.render();
  };

  // `fromPlot` is left out for a stone on the shelf. dropTotem needs the difference: letting go
  // outside the plots empties the plot a stone came from, but does nothing to one from the shelf.
  const handling = (stone: Stone, fromPlot?: number): Draggable => ({
    tap: () => showTotemDetails(builder, stone),
    lift: () => {
      // Without a ghost to return there is nothing to drag, so a spent stone stays put and the
      // coach says why. A tap still opens its card.
      if (stone.charges === 0) return void coach.refuse(COACH_TOTEM_SPENT);
      const ghost = ghostDisc(view, stone.def.color);
      addFlatStone(ghost, stone.def, 0, 30, 0.17, false);
      return {
        ghost: ghost.view,
        // `at` can be empty, and then no plot is passed on to be marked.
        over: (at) => markPlot(at && totemPlotAt(at)),
        drop: (at) => dropTotem(builder, stone.def, fromPlot, totemPlotAt(at)),
      };
    },
  });

  const pen = new Pen(view);
  addShelfHeader(
    pen,
    translate('Totems that buff the whole town. Drag into a plot to bring one; tap to read it.'),
  );
  const footer = translate('drag a totem off a plot to leave it home');
  // The product counts a gap after the last plot too, so the footer stands that gap and 10 more
  // below the plots.
  const belowPlots = TOTEM_PLOTS.y + TOTEM_PLOTS.count * (TOTEM_PLOTS.h + TOTEM_PLOTS.gap) + 10;
  pen.text(middleOf(TOTEM_PLOTS).x, belowPlots, footer, 14, { rim: true, fit: TOTEM_PLOTS.w + 20 });
  // The class is set before turnTo, because turnTo renders at once. Page 0 is needed as the
  // filtered list may be shorter than the page that was open.
  const showChips = addClassChips(view, TOTEM_GRID.x, classes, (cls) => {
    browsing.stoneCls = cls;
    turnTo(0);
  });
  const showNotice = addShelfNotice(builder, view, {
    failed: translate('Your totems cannot be fetched without a connection. They keep their plots.'),
    empty: {
      icon: 'summon-circle',
      title: translate('No totems yet.'),
      why: translate('The forge rolls them out of dust: three parts, and what each one is worth.'),
      more: addSummonButton,
    },
  });
  const showShelf = redrawnCells(view, TOTEMS_PER_PAGE, (cell, stone: Stone, at) => {
    drawShelfStone(cell, cellOf(TOTEM_GRID, at), stone);
    drag.handle(cell, cellOf(TOTEM_GRID, at), stone.def.id, handling(stone));
  });
  const showPages = addPageButtons(view, turnTo);
  // An empty plot comes as null and gets no drag handle. The handle's key is the plot and not the
  // stone's id, since the same stone may be on the shelf under that id at the same time.
  const showPlots = redrawnCells(view, TOTEM_PLOTS.count, (cell, stone: Stone | null, plot) => {
    const area = cellOf(TOTEM_PLOTS, plot);
    if (!stone) return drawPlace(cell, area, { empty: translate('an empty plot') });
    drawPlotStone(cell, area, stone);
    drag.handle(cell, area, `plot ${plot}`, handling(stone, plot));
  });
  // The handlers above already name markPlot. They may, as they run only during a drag, long after
  // this line.
  const markPlot = addDropMark(view, (plot) => cellOf(TOTEM_PLOTS, plot));

  return {
    render: () => {
      const { stoneCls } = browsing;
      // Worked out anew on each render, because `coming` depends on the lineup's plots as they are
      // now.
      const stones = heldStones(lineup.plots);
      const ofClass = (cls: CreatureClass): Stone[] => stones.filter(({ def }) => carries(def, cls));
      const page = pageOf(stoneCls === 'all' ? stones : ofClass(stoneCls), totemPage, TOTEMS_PER_PAGE);
      // Chips are judged by the whole collection and not by the class chosen, so picking one class
      // does not make the others seem absent.
      showChips({ chosen: stoneCls, present: classes.filter((cls) => ofClass(cls).length > 0) });
      // Until the stones have been told the notice gets that missing value. After that it gets a
      // number, where 0 means they are known and there are none to show.
      showNotice(told().stones && page.entries.length);
      showShelf(page.entries);
      showPages(page);
      // Plots look among all the held stones, so the class filter and the page do not empty them.
      // An id with no held stone is drawn as an empty plot, though the lineup keeps it.
      showPlots(lineup.plots.map((id) => stones.find(({ def }) => def.id === id) ?? null));
    },
  };
};

/**
 * A record whose id has no definition is dropped, since there would be nothing to draw.
 */
function heldStones(plots: Places): Stone[] {
  return stoneRecords().flatMap((record) => {
    const def = stoneDefById(record.id);
    return def ? [{ def, charges: stoneEnergy(record), coming: plots.includes(def.id) }] : [];
  });
}

/**
 * A stone counts for its affinity and for the class of each effect, so it can turn up under
 * several chips.
 */
const carries = ({ affinity, effects }: TotemDef, cls: CreatureClass): boolean =>
  affinity === cls || effects.some((effect) => effect.cls === cls);

function dropTotem(
  { lineup, coach }: Builder,
  def: TotemDef,
  from: number | undefined,
  to: number | undefined,
): void {
  // Compared with undefined because plot 0 is a valid target that a plain truth test would miss. A
  // stone from the shelf let go outside the plots meets neither branch, and nothing changes.
  if (to !== undefined) {
    sfx.select();
    lineup.setPlots(placeStone(lineup.plots, to, def.id));
    const effects = def.effects.map((effect) => effectText(effect)).join(translate(' and '));
    coach.talk(COACH_TOTEM_PICKED, { name: def.name, effects, cls: className(def.affinity), cost: def.cost });
  } else if (from !== undefined) {
    sfx.tick();
    lineup.setPlots(emptyAt(lineup.plots, from));
    coach.talk(COACH_TOTEM_REMOVED);
  }
}

function addSummonButton(pen: Pen): void {
  const { scene } = pen;
  const summon = (): void => {
    sfx.select();
    // Goes without a pick or a way back, unlike the stone's card, as there is no stone to return
    // to yet.
    goTo(scene, 'Mint');
  };
  const options = { size: 20, sub: translate('in the big house on the square') };
  pen.add(makeButton(scene, shelf.x, 400, 300, 60, translate('SUMMON A TOTEM'), summon, options));
}
