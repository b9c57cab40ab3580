/** The leaderboard, and the prizes of a season. */
export const leaderboardWords = {
  LEADERBOARD: 'CLASIFICACIÓN',
  'THIS SEASON': 'TEMPORADA',
  'ALL TIME': 'DE SIEMPRE',
  Refresh: 'Actualizar',
  'The leaderboard needs a connection.': 'La clasificación necesita conexión.',
  'could not ask': 'sin respuesta',
  'you are #{rank}  ·  {value}': 'vas n.º {rank}  ·  {value}',
  'not on it yet': 'aún no figuras',

  // The boards
  'Longest holds': 'Mejores aguantes',
  Ratings: 'Puntuaciones',
  'Most points': 'Más puntos',
  'CLEARING  ·  LONGEST HOLDS': 'CLARO  ·  MEJORES AGUANTES',
  'COLISEUM  ·  LONGEST HOLDS': 'COLISEO  ·  MEJORES AGUANTES',
  'CLEARING  ·  RATINGS': 'CLARO  ·  PUNTUACIONES',
  'COLISEUM  ·  RATINGS': 'COLISEO  ·  PUNTUACIONES',
  'DEEDS  ·  MOST POINTS': 'HAZAÑAS  ·  MÁS PUNTOS',
  '{board}  ·  SEASON {n}': '{board}  ·  TEMPORADA {n}',
  'The furthest wave held on the road. Ties go to whoever killed more.':
    'La oleada más lejana aguantada en el camino. Desempata quien mató más.',
  'The furthest wave held in the Coliseum. Ties go to whoever killed more.':
    'La oleada más lejana aguantada en el Coliseo. Desempata quien mató más.',
  'Village against village on the road. Win to climb, lose to fall.':
    'Pueblo contra pueblo en el camino. Quien gana sube, quien pierde baja.',
  'Village against village in the Coliseum. Win to climb, lose to fall.':
    'Pueblo contra pueblo en el Coliseo. Quien gana sube, quien pierde baja.',
  'Points from every deed a village holds, and the title it wears now.':
    'Los puntos de todas las hazañas de un pueblo, y el título que luce ahora.',
  'Ends in {left}  ·  pays the top {paid} of {players} who played':
    'Acaba en {left}  ·  pueblos que cobran: {paid} de {players}',
  'Nobody has held yet. Be first.': 'Nadie ha aguantado todavía. Estrénala tú.',
  'No village has fought another yet. Start something.':
    'Ningún pueblo se ha peleado aún con otro. Empieza tú.',
  'Nobody has earned a deed yet. Hold a road.': 'Nadie tiene aún una hazaña. Aguanta un camino.',
  Defend: 'Defender',
  Fight: 'Luchar',
  'See deeds': 'Ver hazañas',

  // Their rows
  'Tap a village to watch its last games': 'Toca un pueblo y lo ves jugar',
  Watch: 'Ver',
  FOREST: 'BOSQUE',
  PRIZE: 'PREMIO',
  POINTS: 'PUNTOS',
  'WIN RATE': 'VICTORIAS',
  '{n} pts': '{n} ptos.',
  '{won}W {lost}L': '{won}V {lost}D',
  '{d}d {h}h': '{d} d {h} h',
  'that week: {ill} · {world} · and {boon} in their favour':
    'aquella semana: {ill} · {world} · y {boon} a su favor',

  // Prizes
  Prizes: 'Premios',
  'SEASON PRIZES': 'PREMIOS DE TEMPORADA',
  'SEASON {n}': 'TEMPORADA {n}',
  'SEASON {n}  ·  ends in {left}': 'TEMPORADA {n}  ·  acaba en {left}',
  TOTAL: 'TOTAL',
  'As things stand: the more villages play a board, the more places it pays. QUD goes to the ratings boards, top ten first, into your balance to withdraw from your profile.':
    'Tal como va la cosa: cuantos más pueblos juegan una tabla, más puestos cobran. El QUD es para las de puntuación, los diez primeros por delante, y va a tu saldo para que lo retires desde tu perfil.',
  'The season could not be asked about. Try Refresh.':
    'No se pudo preguntar por la temporada. Prueba a actualizar.',
  'YOUR PRIZES': 'TUS PREMIOS',
  'Your prizes could not be asked about. Try Refresh.':
    'No se pudo preguntar por tus premios. Prueba a actualizar.',
  'No prizes yet. Finish a season in the paid places of any of the four boards.':
    'Aún no hay premios. Acaba una temporada entre los que cobran en cualquiera de las cuatro tablas.',
  '{n} QUD in your balance': '{n} QUD en tu saldo',
  '{n} ZEK claimed': '{n} ZEK cobrados',
  'Claim {n} ZEK': 'Cobrar {n} ZEK',
  'Claiming...': 'Cobrando...',
  'Asking the village for your claim...': 'Pidiendo al pueblo tu pagaré...',
  'Check your Selka Wallet to send the claim.': 'Mira tu Selka Wallet para enviar el cobro.',
  'Sent. Waiting for the vault to pay...': 'Enviado. Esperando a que pague el arca...',
} satisfies Readonly<Record<string, string>>;
