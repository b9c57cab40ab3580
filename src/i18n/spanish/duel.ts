// Duels: finding one, fighting it, and its result.

export const finding = {
  'THE ROAD TO PUDDLEFORD': 'EL CAMINO A PUDDLEFORD',
  'Looking for a village to fight...': 'Buscando un pueblo con el que pelear...',
  'No player id; try the gate again.': 'No consta quién eres; vuelve a pasar por la puerta.',
  'Waiting for a village of your size. The window widens the longer you wait.':
    'Esperando a un pueblo de tu talla. Cuanto más esperas, menos se mira la talla.',
  'The server could not seat you: {why}': 'El servidor no ha podido darte sitio: {why}',
  'A CHALLENGE': 'UN DESAFÍO',
  'Asking {name} to fight...': 'Pidiendo pelea a {name}...',
  'The server could not check your Watch: {why}': 'El servidor no ha podido revisar tu Guardia: {why}',
  'The server would not carry it: {why}': 'El servidor no ha querido llevarlo: {why}',
  'Waiting for {name} to answer. A friendly: nothing is written down.':
    'Esperando la respuesta de {name}. Es un amistoso: no se apunta nada.',
  '{name} declined. Another time.': '{name} ha dicho que no. Otra vez será.',
  '{name} did not answer in time.': '{name} no ha respondido a tiempo.',
  'Getting the Watch together...': 'Reuniendo a la Guardia...',
};

export const cards = {
  'Never mind': 'Déjalo',
  '{name} wants to fight you.': '{name} quiere pelear contigo.',
  'To the road': 'Al camino',
  'A friendly on the same road: no rating moves, nothing is written down.':
    'Un amistoso en el mismo camino: no se mueven los puntos ni se apunta nada.',
  'To the forge': 'A la forja',
  'Choose totems': 'Elegir tótems',
  'Go without totems': 'Ir sin tótems',
  'Go as we are': 'Ir como estamos',
  'TOTEMS SPENT': 'TÓTEMS AGOTADOS',
  'NO TOTEMS': 'SIN TÓTEMS',
  'TOTEMS MISSING': 'FALTAN TÓTEMS',
  'Every totem you hold is spent, so none of them can come. Fill them at the forge, or go without.':
    'Todos tus tótems están agotados, así que no viene ninguno. Recárgalos en la forja o ve sin ellos.',
  'No totems are on the plots for this ground, so none will come. Choose some, or go without.':
    'No hay tótems en los huecos de este terreno, así que no vendrá ninguno. Elige alguno o ve sin ellos.',
  'Only {n} of {of} plots have a totem on them, and you hold more that could come. Choose them, or go as you are.':
    'Solo {n} de {of} huecos tienen tótem, y tienes más que podrían venir. Elígelos o ve como estás.',
  'Only {n} of {of} totems will come: the rest you hold are spent. Fill them at the forge, or go as you are.':
    'Solo vendrán {n} de {of} tótems: los demás están agotados. Recárgalos en la forja o ve como estás.',
  'Only {n} of {of} plots have a totem, and you hold no more. Summon another at the forge, or go as you are.':
    'Solo {n} de {of} huecos tienen tótem, y no tienes más. Invoca otro en la forja o ve como estás.',
};

export const versus = {
  'Waking every Ombrel on both sides...': 'Despertando a los Ombrels de los dos lados...',
  'Waking every Ombrel on both sides...  {done} / {total}':
    'Despertando a los Ombrels de los dos lados...  {done} / {total}',
  'Walk away': 'Retirarse',
  'Everyone is up. To the road in {n}...': 'Todos en pie. Al camino en {n}...',
  'To the road.': 'Al camino.',
  'A village with nothing to show yet.': 'Un pueblo que aún no tiene nada que enseñar.',
  HERO: 'HÉROE',
  'no totems': 'sin tótems',
  'a friendly, nothing written down': 'un amistoso, no se apunta nada',
  'rating {n}': '{n} puntos',
  'a tournament game': 'un duelo de torneo',
  '{how}   ·   over the fence': '{how}   ·   al otro lado de la valla',
  '{how}   ·   your village': '{how}   ·   tu pueblo',
};

export const results = {
  'Practice again': 'Otra práctica',
  'Back to the tourney': 'Volver al torneo',
  'Challenge again': 'Otro desafío',
  'Find another match': 'Buscar otro duelo',
  'Mossbeard is reading both reports to the Village Council.':
    'Mossbeard está leyendo los dos informes al Concejo de la Aldea.',
  'The other village reports too, so the match will still be settled.':
    'El otro pueblo también informa, así que el duelo se resolverá igualmente.',
  'VICTORY (THEY LEFT)': 'VICTORIA (SE HAN IDO)',
  VICTORY: 'VICTORIA',
  DEFEAT: 'DERROTA',
  DRAW: 'EMPATE',
  YOU: 'TÚ',
  WINNER: 'GANA',
  LOSER: 'PIERDE',
  '1 WAVE': '1 OLEADA',
  '{n} WAVES': '{n} OLEADAS',
  '{n} FELLED': '{n} ABATIDOS',
  'Practice: nothing is written down.': 'Práctica: no se apunta nada.',
  'No connection: this match was not recorded.': 'Sin conexión: este duelo no se ha registrado.',
  'A friendly: no rating moves, nothing is written down.':
    'Un amistoso: no se mueven los puntos ni se apunta nada.',
  'The two villages told different stories. The server moved no rating.':
    'Cada pueblo ha contado una historia distinta. El servidor no ha movido los puntos.',
  'The server read both reports; its word is the one that counts.':
    'El servidor ha leído los dos informes; su palabra es la que vale.',
  'Fetching the replay...': 'Buscando la repetición...',
  'Watch the match': 'Ver el duelo',
  'Their replays': 'Sus repeticiones',
  RATING: 'PUNTOS',
  'Ladder #{n}': 'Puesto n.º {n}',
  '{w} W  ·  {l} L': '{w} V  ·  {l} D',
  TOURNAMENT: 'TORNEO',
  'Back to the tourney to see where it stands.': 'Vuelve al torneo para ver cómo va.',
  '{round} · best of {n}': '{round} · al mejor de {n}',
  'Game {g} is next: back to the tourney.': 'Toca el duelo {g}: vuelve al torneo.',
  'Knocked out in the {round}.': '{round}: hasta aquí has llegado.',
  'You won the tournament!': '¡Has ganado el torneo!',
  '{round} won! You are through to the next round.': '{round}: ¡victoria! Pasas a la siguiente ronda.',
  Final: 'Final',
  Semifinals: 'Semifinales',
  Quarterfinals: 'Cuartos de final',
  'Round {n}': 'Ronda {n}',
};
