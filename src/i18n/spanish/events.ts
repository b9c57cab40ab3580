/** The Hollow Night: its fight, its candy and its board. */
export const events: Readonly<Record<string, string>> = {
  'Wave {n}': 'Oleada {n}',
  'The moon is hidden - light the torches!': 'La luna se ha escondido: ¡enciende las antorchas!',
  'Full moon - the werewolf hunts': 'Luna llena: el hombre lobo sale de caza',
  'The moon comes out': 'Sale la luna',
  'Relight every torch': 'Reaviva las antorchas',
  'The hero lights further': 'El héroe alumbra más',
  'The lantern is as bright as it gets.': 'El farol no da más de sí.',
  'There is nothing on the crystal to mend.': 'Al cristal no hay nada que arreglarle.',
  'That is {n} candy. The monsters are carrying it.': 'Son {n} caramelos. Los llevan los monstruos.',
  'That is {n} candy. The monsters have gone home with it.':
    'Son {n} caramelos. Los monstruos se los han llevado a casa.',
  '{n} in your bag': '{n} en tu bolsa',
  EVENTS: 'EVENTOS',
  About: 'De qué va',
  Leaderboard: 'Clasificación',
  'The Hollow Night': 'La Noche Hueca',
  'Oct 31 - Nov 13  ·  {n} days left': '31 oct - 13 nov  ·  quedan {n} días',
  'Oct 31 - Nov 13  ·  the last day': '31 oct - 13 nov  ·  último día',
  'Oct 31 - Nov 13  ·  over': '31 oct - 13 nov  ·  terminado',
  'EVENT OVER': 'TERMINADO',
  'Asking the server…': 'Preguntando al servidor…',
  '{name} is in your inventory.': 'Ya tienes {name} en tu inventario.',
  'Sign in and connect to see the leaderboard.': 'Inicia sesión y conéctate para ver la clasificación.',
  'The moon hides on every second wave. Walk your hero to the torches to light them, keep your Ombrels in the light, and gather the candy the monsters drop. A boss comes on wave 10 and every fifth wave after.':
    'La luna se esconde una oleada sí y otra no. Lleva a tu héroe hasta las antorchas para encenderlas, mantén a tus Ombrels en la luz y recoge los caramelos que sueltan los monstruos. Hay un jefe en la oleada 10 y, después, cada cinco.',
  'best wave': 'mejor oleada',
  'candy banked': 'en el banco',
  runs: 'partidas',
  "Runs count on the event's own leaderboard, never the normal ones. Candy you have not spent when a run ends goes into the bank.":
    'Las partidas cuentan en la clasificación del evento, nunca en las normales. Los caramelos que no gastes se guardan al terminar.',
  'Nobody is on the board yet. Play a run to be the first.':
    'Aún no hay nadie en la lista. Juega una partida y estrénala.',
  'The event is over, and nobody is on the board. The monsters count that as a win.':
    'El evento ha terminado y no hay nadie en la lista. Los monstruos lo cuentan como victoria.',
  VILLAGE: 'PUEBLO',
  'HELD TO': 'AGUANTÓ',
  KILLED: 'DERRIBOS',
  'You are not on this board yet.': 'Aún no estás en esta lista.',
  '{name} (you)': '{name} (tú)',
  'Halloween skins, yours for good. Wear them from your inventory.':
    'Tuyos para siempre. Póntelos desde el inventario.',
  '{n} in the bank': '{n} en el banco',
  'Candy rewards': 'Premios por caramelos',
  owned: 'en propiedad',
  Inventory: 'Inventario',
  Buy: 'Comprar',
};
