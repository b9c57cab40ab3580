// Duels: finding one, fighting it, and its result.

const finding = {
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

export const duel: Readonly<Record<string, string>> = { ...finding };
