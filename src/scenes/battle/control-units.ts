// The player's hand in a fight: control, HUD and panels, as the rest of the battle scene uses them.
import type { BattleScene } from './battle-scene.ts';
import { Aim } from './control/aim.ts';
import { Gestures } from './control/gestures.ts';
import { HeroControl } from './control/hero-control.ts';
import { Items } from './control/items.ts';
import { Placing } from './control/placing.ts';
import { PointerHits } from './control/pointer.ts';
import { Powers } from './control/powers.ts';
import { Totems } from './control/totems.ts';
import { Looks } from './figures/looks.ts';
import { HeroPanel } from './hero/hero-panel.ts';
import { TotemPlotTaps } from './totems/plot-taps.ts';
import { Equipment } from './gear/equipment.ts';
import { Trades } from './villagers/trades.ts';
import { Gems } from './hud/gems.ts';
import { ActionRow } from './hud/action-row.ts';
import { FieldMarks } from './hud/field-marks.ts';
import { Horn } from './hud/horn.ts';
import { Hud } from './hud/hud.ts';
import { Issue } from './issue.ts';
import { Bench } from './panels/bench.ts';
import { CrystalPanel } from './panels/crystal-panel.ts';
import { Dialogs } from './panels/dialogs.ts';
import { ActionRing } from './panels/ring.ts';
import { SelectionCard } from './panels/selection-card.ts';
import { TowerPanel } from './panels/tower-panel.ts';
import { Speech } from './speech/speech.ts';

/**
 * Derived from the function below, so a unit added to its object is in the type at once and the
 * two cannot drift apart.
 */
export type ControlUnits = ReturnType<typeof makeControlUnits>;

/**
 * Builds one of each unit for a single battle. The constructors run in the order listed, and the
 * object exists only after the last of them, so no constructor can reach a sibling through it.
 * Work that needs other units has to wait for a later call, as `Aim` does with its `started`.
 */
export function makeControlUnits(battle: BattleScene) {
  // The keys are part of the contract: `Aim`, for one, reads `gestures`, `pointer`, `issue` and
  // `speech` from the battle by these names. Renaming a key means following its name through the
  // code that uses it.
  return {
    heroControl: new HeroControl(battle),
    gestures: new Gestures(battle),
    placing: new Placing(battle),
    ring: new ActionRing(battle),
    card: new SelectionCard(battle),
    aim: new Aim(battle),
    items: new Items(battle),
    totems: new Totems(battle),
    speech: new Speech(battle),
    powers: new Powers(battle),
    hud: new Hud(battle),
    actionRow: new ActionRow(battle),
    fieldMarks: new FieldMarks(battle),
    bench: new Bench(battle),
    horn: new Horn(battle),
    dialogs: new Dialogs(battle),
    issue: new Issue(battle),
    pointer: new PointerHits(battle),
    looks: new Looks(battle),
    towerPanel: new TowerPanel(battle),
    crystalPanel: new CrystalPanel(battle),
    heroPanel: new HeroPanel(battle),
    totemPlotTaps: new TotemPlotTaps(battle),
    equipment: new Equipment(battle),
    trades: new Trades(battle),
    gems: new Gems(battle),
  };
}
