/** Which monsters are drawn a second time in a theme's colours. */
export const THEMES: Record<'ember' | 'zek', string[]> = {
  ember: [
    'alpha-wolf',
    'aqua-alpha-wolf',
    'aqua-slime-atk',
    'aqua-slime-boss',
    'aqua-wolf',
    'daddy-bear',
    'dryad-fighter',
    'dryad-mage',
    'flowering-treant',
    'forest-slime-fighter',
    'forest-slime-flower',
    'gray-wolf',
    'mommy-bear',
    'slime',
    'treant',
    'treant-fighter',
    'werewolf',
  ],
  zek: ['gray-wolf', 'mommy-bear'],
};
