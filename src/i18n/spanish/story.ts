/** The story: its road map, and the cards, missions and refusals of a day. */
export const story: Readonly<Record<string, string>> = {
  'Tap the glowing stump by the crossing, then choose Brisket.':
    'Toca el tocón que brilla junto al cruce y elige a Brisket.',
  'Tap the glowing stump by the farm house, then choose Fernanda.':
    'Toca el tocón que brilla junto a la granja y elige a Fernanda.',
  'Tap Brisket, then the helmet. Choose his RUNE and press Wear.':
    'Toca a Brisket y luego el casco. Elige su RUNA y pulsa Poner.',
  'Tap the glowing stump beside Brisket, then choose Rumble.':
    'Toca el tocón que brilla al lado de Brisket y elige a Rumble.',
  'Tap the glowing stump by the forge house, then choose Squelch.':
    'Toca el tocón que brilla junto a la forja y elige a Squelch.',
  'Tap Brisket, then the green arrow.': 'Toca a Brisket y luego la flecha verde.',
  'Tap the glowing stump by the crossing, then choose Crumb.':
    'Toca el tocón que brilla junto al cruce y elige a Crumb.',
  "Tap the food badge beside Fernanda's stump, then choose Wood.":
    'Toca la insignia de comida junto al tocón de Fernanda y elige Madera.',
  'The Village Wakes': 'El pueblo despierta',
  'Wood and Stone': 'Madera y piedra',
  'The Forge': 'La forja',
  'The Longest Night': 'La noche más larga',
};
