/** What the Gods announce and write on the game's own server. */
export const godsWords = {
  'The village is awake': 'El pueblo ha despertado',
  'Everything you do here is kept on the computer that runs the game. Hold the line.':
    'Todo lo que hagas aquí se guarda en el ordenador donde corre el juego. Aguanta.',
  'The omens have turned': 'Los presagios han cambiado',
  'A new week, new omens and new missions. The forest has been told as well.':
    'Semana nueva, presagios nuevos y misiones nuevas. Al bosque también se lo han dicho.',
  'Your note has reached us. We read every one, some of them twice.':
    'Nos ha llegado tu nota. Las leemos todas, y algunas dos veces.',
  'Your withdrawal is approved. Claim it from your profile. We counted it twice.':
    'Tu retirada está aprobada. Cóbrala desde tu perfil. La hemos contado dos veces.',
  'The season is over, and you are among the paid. Your prizes are at the leaderboard.':
    'La temporada ha terminado y estás entre los que cobran. Tus premios están en la clasificación.',
} satisfies Readonly<Record<string, string>>;
