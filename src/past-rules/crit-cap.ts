import type { StandStats } from '../td/content/stand-stats.ts';

/** The highest crit chance that some layers of the stats give, up to rules 8. */
export const critCap = 100;

export function withCritCapped(stats: StandStats): StandStats {
  return { ...stats, critPct: Math.min(critCap, stats.critPct) };
}

/** The layer, with the cap on what it answers. Stats that it has nothing to add to stay as they are. */
export function cappingCrit<From>(layer: (stats: StandStats, from: From) => StandStats): typeof layer {
  return (stats, from) => {
    const layered = layer(stats, from);
    return layered === stats ? stats : withCritCapped(layered);
  };
}
