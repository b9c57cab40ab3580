// Everything that lives and flies on the field, as the rest of the battle scene uses it.
import type { BattleScene } from '../battle-scene.ts';
import { Bombs } from '../fx/bombs.ts';
import { Effects } from '../fx/effects.ts';
import { Shots } from '../fx/shots.ts';
import { Drops } from './drops.ts';
import { Fallen } from './fallen.ts';
import { HeroView } from './hero-view.ts';
import { Marks } from './marks.ts';
import { Monsters } from './monsters.ts';
import { PeerHero } from './peer-hero.ts';
import { Towers } from './towers.ts';
import { Wards } from './wards.ts';

export type FigureUnits = ReturnType<typeof makeFigureUnits>;

export function makeFigureUnits(battle: BattleScene) {
  return {
    monsters: new Monsters(battle),
    marks: new Marks(battle),
    towers: new Towers(battle),
    wards: new Wards(battle),
    drops: new Drops(battle),
    hero: new HeroView(battle),
    peerHero: new PeerHero(battle),
    fallen: new Fallen(battle),
    shots: new Shots(battle),
    effects: new Effects(battle),
    bombs: new Bombs(battle),
  };
}
