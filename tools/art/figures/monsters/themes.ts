/** Which monsters are drawn a second time in a theme's colours. */
export const THEMES: Record<'ember' | 'zek', string[]> = { ember: [], zek: [] };
