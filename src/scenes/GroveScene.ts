// The Clearing: a painted grove with a straight road, ten stumps in three ranks and the crystal on its dais.
import type { Ground } from '../td/content/grounds.ts';
import { groveGround } from '../td/content/grounds.ts';
import { BattleScene } from './battle/battle-scene.ts';
import type { SimGround } from './battle/hooks.ts';

export class GroveScene extends BattleScene {
  constructor(key = 'Grove') {
    super(key);
  }

  override get walkKind(): string {
    return 'grove';
  }

  override ground(): Ground {
    return groveGround;
  }

  override simGround(): SimGround {
    return { layout: 'grove' };
  }
}
