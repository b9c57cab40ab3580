// The forge's prices in dust, and its limits. Rerolls and bumps are priced with the stones (td/content/totems.ts).
import { mostRerolls } from '../td/content/totems.ts';

export const forge = {
  stonePrice: 100,
  /** For one charge, however much of it is missing. */
  chargePrice: 100,
  /** How many stones a village has room for. */
  mostStones: 24,
  maxEnergy: 10,
  mostRerolls,
  /** Whole QUD. */
  gemPrice: 50,
} as const;
