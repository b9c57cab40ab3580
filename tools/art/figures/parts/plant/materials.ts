// Plant parts: leaves with one bent rib, wood, petals. Something always grows where it should not.

export const LEAF = '#4E9F45';
export const YOUNG = '#A6D85A';
export const STEM = '#6DB24A';
export const WOOD = '#9C6B40';
export const CUT = '#E9C48C';
export const PETAL = '#F28BB1';
export const YELLOW = '#FFD166';
export const RED = '#C9553C';
export const CREAM = '#FFF0CF';
