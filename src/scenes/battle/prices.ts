// Open pickers and panels take notice when a price comes into reach, or when what they show has changed.
import { upgradeCost } from '../../td/content/creature.ts';
import { towerImpaired } from '../../td/rules/watch/tower-status.ts';
import type { Board, Tower } from '../../td/state/records.ts';
import type { BattleScene } from './battle-scene.ts';
import { timings } from './constants.ts';
import type { BattleUnit } from './units.ts';

const topLevel = 7;
const wakeBerries = 2;
const sleepBerries = 3;

/** Everything about a creature that its panel shows and that may change while it stands. */
export function towerSig(tower: Tower, viewing: Board, mine: Board): string {
  const surge = tower.surgeTicks > 0 ? 'on' : tower.surgeCd === 0 ? 'ready' : 'wait';
  const bag = Object.entries(viewing.gear)
    .map(([id, count]) => `${id}${count}`)
    .toSorted()
    .join(',');
  return [
    tower.level,
    tower.level < topLevel && viewing.moonshards >= upgradeCost(tower.level),
    tower.sleepTicks > 0,
    towerImpaired(tower),
    surge,
    mine.berries >= sleepBerries,
    mine.berries >= wakeBerries,
    viewing.towers.filter(({ sleepTicks }) => sleepTicks > 0).length,
    JSON.stringify(tower.worn ?? null),
    bag,
  ].join('|');
}

export class Prices implements BattleUnit {
  private nextAt = 0;
  private shown = '';
  private panelShown = '';

  constructor(private readonly battle: BattleScene) {}

  frame(time: number): void {
    if (time < this.nextAt) return;
    this.nextAt = time + timings.panelRefresh;
    this.refreshPicks();
    this.refreshPanel();
  }

  destroy(): void {}

  /** Opening a picker never builds it a second time: only a change while it is open does. */
  private refreshPicks(): void {
    const { bench, ring, myBoard } = this.battle;
    const offers = bench.pickerAt && bench.shop.map(({ cost }) => (myBoard.moonshards >= cost ? 1 : 0));
    const now = `${offers ? `b${offers.join('')}` : ''}${ring.isOpen ? `r${ring.priceSig()}` : ''}`;
    const before = this.shown;
    if (now === before) return;
    this.shown = now;
    if (now[0] !== before[0]) return;
    if (bench.pickerAt) bench.openBenchPicker(bench.pickerAt.col, bench.pickerAt.row);
    if (ring.isOpen) ring.reopen();
  }

  private refreshPanel(): void {
    const { towerPanel, viewing, myBoard } = this.battle;
    const tower = viewing.towers.find(({ id }) => id === towerPanel.panelTower);
    const now = tower ? `${tower.id}:${towerSig(tower, viewing, myBoard)}` : '';
    const before = this.panelShown;
    this.panelShown = now;
    if (tower && now !== before && before.startsWith(`${tower.id}:`)) towerPanel.showOmbrelPanel({ tower });
  }
}
