// How far they can be raised in a fight.

export const topCreatureLevel = 7;
export const topHeroLevel = 30;
export const topCrystalLevel = 6;
