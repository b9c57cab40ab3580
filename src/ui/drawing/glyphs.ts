// Some labels begin with an emoji. Every device has its own, and some have none: the game's icon stands in for it.

// oxfmt-ignore
const glyphIcons: Readonly<Record<string, string>> = {
  '🔒': 'lock', '🌍': 'map', '🎲': 'dice', '⏳': 'hourglass', '👁': 'inspect', '👥': 'friends', '🔗': 'chain',
  '✔': 'check', '⚑': 'banner', '⚔': 'swords', '🔇': 'bell', '🔈': 'bell', '⚡': 'charge-crystal',
};

export function splitGlyph(label: string): { icon?: string; words: string } {
  const found = Object.entries(glyphIcons).find(([glyph]) => label.startsWith(`${glyph} `));
  return found ? { icon: found[1], words: label.slice(found[0].length + 1) } : { words: label };
}
