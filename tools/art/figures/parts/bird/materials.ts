// Bird parts: feather, beak and comb, rose and cream. They would rather be asked first.

export const ROSE = '#EE86A8';
export const DEEP = '#C9557F';
export const CREAM = '#FFF0D8';
export const WHITE = '#FFFBF2';
export const BEAK = '#F5B23E';
export const GREY = '#7F8796';
