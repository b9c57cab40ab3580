/** The choice of a ground, and the five pages about the endless defence. */
export const groundChooser: Readonly<Record<string, string>> = {
  'Hold for as long as you can. Each ground keeps its own board of holds.':
    'Aguanta todo lo que puedas. Cada terreno tiene su propia tabla de aguantes.',
  'A live village, on the same ground as you. Each ground keeps its own rating.':
    'Un pueblo de verdad, en el mismo terreno que tú. Cada terreno tiene su propia puntuación.',
  'Puddleford, on whichever ground you want to learn. Nothing is written down.':
    'Puddleford, en el terreno que quieras aprender. No se apunta nada.',
  'THE CLEARING': 'EL CLARO',
  'THE COLISEUM': 'EL COLISEO',
  'The road the village has always held. A hero walks it with you, picking up what falls and biting what you send it at.':
    'El camino que el pueblo siempre ha defendido. Un héroe lo recorre contigo, recoge lo que cae y muerde lo que le mandes.',
  'No hero. Ten of the Watch stand on the platform, and the horde takes either road round it to the crystal.':
    'Sin héroe. Diez de la Guardia suben a la plataforma, y la horda la rodea por uno u otro camino hasta el cristal.',
  'The village gets ready, a day at a time, and then the Watch walks north. Houses, a forge and walkers of your own.':
    'El pueblo se prepara, día a día, y luego la Guardia marcha al norte. Casas, una forja y vecinos que salen al camino por ti.',
  'Defend here': 'Defender aquí',
  'Practice instead': 'Mejor practicar',
  'Play the story': 'Jugar la historia',
  'watch your last games': 'mira tus últimas partidas',

  RECORD: 'RÉCORD',
  YOURS: 'EL TUYO',
  'by {name}': 'de {name}',
  'nobody has held it yet': 'nadie todavía',
  'nobody yet': 'nadie todavía',
  'asking...': 'preguntando...',
  'reading your record...': 'leyendo tu marca...',
  'your record needs a connection': 'tu marca necesita conexión',
  'not held here yet': 'aún sin marca',
  '{n} of {total}': '{n} de {total}',
  '1 day': '1 día',
  '{n} days': '{n} días',
  'Day {n}': 'Día {n}',
  'all held': 'todas aguantadas',

  'ENDLESS WAVES': 'OLEADAS SIN FIN',
  'The waves never stop coming, and each one is harder than the last.':
    'Las oleadas no dejan de llegar, y cada una es peor que la anterior.',
  'There is no last wave to win. The run ends when the crystal falls.':
    'No hay una última oleada que ganar. La partida acaba cuando cae el cristal.',
  "How far you got is the score: the last wave you held. Your best goes on this ground's board.":
    'Cuenta hasta dónde llegas: la última oleada aguantada. La mejor va a la tabla de este terreno.',
  'STOPS HELD': 'PARADAS',
  'RUNES AND CHARMS': 'RUNAS Y AMULETOS',
  rune: 'runa',
  charm: 'amuleto',
  'Monsters drop runes and charms on the road, and a boss always leaves one.':
    'Los monstruos sueltan runas y amuletos por el camino, y un jefe siempre deja algo.',
  'A rune goes on an Ombrel of its class, a charm on a part of its class. Neutral ones fit anybody.':
    'Una runa va en un Ombrel de su clase; un amuleto, en una parte de su clase. Los neutros le valen a cualquiera.',
  'Rare, epic, mystic: the rarer, the stronger. They are lent for the run and gone when it ends.':
    'Raro, épico, místico: cuanto más raro, más fuerte. Son prestados y se van al acabar la partida.',
  'THE HORN': 'EL CUERNO',
  'The horn calls the next wave in now, without waiting out the countdown.':
    'El cuerno llama ya a la siguiente oleada, sin esperar a la cuenta atrás.',
  'The forest pays moonshards for the hurry: the earlier you call, the more it pays.':
    'El bosque paga las prisas en esquirlas: cuanto antes llames, más paga.',
  'It needs a breath between calls. Only call what your Watch can hold.':
    'Hay que tomar aire entre toque y toque. Llama solo a lo que tu Guardia pueda aguantar.',
  'ELITES AND BOSSES': 'ÉLITES Y JEFES',
  MONSTER: 'MONSTRUO',
  'the crowd': 'el montón',
  'from wave 3': 'desde la oleada 3',
  'every 10th wave': 'cada 10 oleadas',
  'wave 10, then every {n}th': 'desde la 10, cada {n}',
  'From wave 3, elites walk in: bigger, tougher, worth more, and each one buffs the monsters near it.':
    'Desde la oleada 3 llegan élites: más grandes, más duros, valen más, y cada uno refuerza a los monstruos cercanos.',
  'Bring the elite down first. While it stands, the crowd near it is faster, tougher or healing.':
    'Tumba primero al élite. Mientras siga en pie, los de alrededor corren más, aguantan más o se curan.',
  'The first boss walks in on wave ten, then one every {n} waves: six times the health, twice the bite, and a rune or charm when it falls.':
    'El primer jefe llega en la oleada diez, y luego uno cada {n}: seis veces la vida, el doble de mordisco, y una runa o un amuleto al caer.',
  'Every tenth wave brings a boss: six times the health, twice the bite, and a rune or charm when it falls.':
    'Cada diez oleadas llega un jefe: seis veces la vida, el doble de mordisco, y una runa o un amuleto al caer.',
  'WATCH FOR THESE': 'OJO CON ESTOS',
  'BOMBER SLIME': 'SLIME BOMBA',
  'RUNNER WOLF': 'LOBO CORREDOR',
  'ZEK BEAR': 'OSO ZEK',
  aim: 'apuntar',
  'aim at it': 'apúntale',
  'dust if it falls': 'polvo si cae',
  'ZEK if it falls': 'ZEK si cae',
  "Aim: press the crosshair on an Ombrel's ring and drag to a monster. That Ombrel shoots it first.":
    'Apuntar: pulsa la mira en el anillo de un Ombrel y arrastra hasta un monstruo. Ese Ombrel le dispara primero.',
  "Aim: press the crosshair on an Ombrel's ring and drag to a monster, or press Q. That Ombrel shoots it first.":
    'Apuntar: pulsa la mira en el anillo de un Ombrel y arrastra hasta un monstruo, o pulsa Q. Ese Ombrel le dispara primero.',
  'A bomber slime blows up on the crystal for a big bite. Aim at it: brought down in a crowd, its bomb blows up the monsters round it.':
    'Un slime bomba estalla contra el cristal y se lleva un buen bocado. Apúntale: si cae entre los suyos, su bomba los revienta.',
  'A runner wolf runs past the crystal and out of the small door. Bring it down first for dust. Past wave {n}, a ZEK wolf may run too.':
    'Un lobo corredor pasa junto al cristal y sale por la puerta pequeña. Túmbalo antes y soltará polvo. Tras la oleada {n} puede correr un lobo ZEK.',
  'Aim: press the crosshair on a ring and drag to a monster. An Ombrel shoots it first; the hero walks over and bites it.':
    'Apuntar: pulsa la mira de un anillo y arrastra hasta un monstruo. Un Ombrel le dispara primero; el héroe va y lo muerde.',
  'Aim: press the crosshair on a ring and drag to a monster, or press Q. An Ombrel shoots it first; the hero walks over and bites it.':
    'Apuntar: pulsa la mira de un anillo y arrastra hasta un monstruo, o pulsa Q. Un Ombrel le dispara primero; el héroe va y lo muerde.',
  'From wave {n} a bomber slime walks in now and then. Stop it before the crystal, and keep the hero clear: its blast hurts the hero too.':
    'Desde la oleada {n} llega algún slime bomba. Páralo antes del cristal y aparta al héroe: la explosión también le hace daño.',
  'Past wave {n} a ZEK bear may come: tough, slow and biting hard. Bring it down before its clock runs out and it drops ZEK.':
    'Tras la oleada {n} puede venir un oso ZEK: duro, lento y con un buen mordisco. Túmbalo antes de que se acabe su tiempo y soltará ZEK.',
};
