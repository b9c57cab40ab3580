/** The missions screen. */
export const missions: Readonly<Record<string, string>> = {
  MISSIONS: 'MISIONES',
  TODAY: 'HOY',
  'THIS WEEK': 'ESTA SEMANA',
  'Things to do on the road. The server counts them from the fight itself.':
    'Cosas que hacer en el camino. El servidor las cuenta a partir de la pelea.',
  'Asking the Village Council what it wants...': 'Preguntando al Consejo qué se le ofrece...',
  'The Village Council is not answering. Missions need a connection to the server.':
    'El Consejo no contesta. Para las misiones hace falta conexión con el servidor.',
  'Finished missions pay out here. Nothing carries over, so a missed day is missed.':
    'Las misiones cumplidas se cobran aquí. Nada se acumula: día perdido, perdido está.',
  'Finished missions pay out here. Nothing carries over, so a missed week is missed.':
    'Las misiones cumplidas se cobran aquí. Nada se acumula: semana perdida, perdida está.',
  '{n} of {total} finished': '{n} de {total} cumplidas',
  'TAP TO OPEN': 'TOCA PARA ABRIR',
  CLAIMED: 'COBRADO',
  '{n} to go': 'a falta de {n}',
  '+{n} dust': '+{n} de polvo',
  'That one was already paid.': 'Esa ya estaba pagada.',
  'Midnight UTC has come, and the Council has forgotten that one. These are the new ones.':
    'Ya es medianoche UTC, y el Consejo se ha olvidado de esa. Estas son las nuevas.',
  'Paid: {items}.': 'Pagado: {items}.',
  'Paid: {dust} dust.': 'Pagado: {dust} de polvo.',
  'Paid: {dust} dust and {xp} experience.': 'Pagado: {dust} de polvo y {xp} de experiencia de clase.',
  'Paid: {dust} dust, {xp} experience and {items}.':
    'Pagado: {dust} de polvo, {xp} de experiencia de clase y {items}.',
  'The server would not pay that: {why}': 'El servidor no ha querido pagarlo: {why}',
};
