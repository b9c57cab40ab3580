/** What creatures can do, the monsters they do it to, and what is in the bag. */
export const creatures: Readonly<Record<string, string>> = {
  // Classes and body shapes
  beast: 'bestia',
  bird: 'ave',
  aquatic: 'acuático',
  bug: 'bicho',
  plant: 'planta',
  reptile: 'reptil',
  mech: 'meca',
  dawn: 'alba',
  dusk: 'ocaso',
  Normal: 'Normal',
  Curly: 'Rizado',
  Fuzzy: 'Peludo',
  Sumo: 'Sumo',
  Spiky: 'Espinoso',
  'Big Yak': 'Gran Yak',
  'Wet Dog': 'Empapado',

  // Horn skills
  '{name}': '{name}',
  'Cheap Shot': 'Golpe bajo',
  'Four times the damage to the nearest monster, which was looking the other way.':
    'Cuatro veces el daño al monstruo más cercano, que estaba mirando a otro lado.',
  Spite: 'Inquina',
  'Five times the damage to the nearest monster, and half as much again if it is also the one furthest down the road. It should not have hurried.':
    'Cinco veces el daño al monstruo más cercano, y la mitad más si es también el que más camino lleva. Que no hubiera corrido.',
  'The Whole {name}': '{name} al completo',
  "Three times the damage to everything in reach, and the hero's next three bites need no wind-up.":
    'Tres veces el daño a todo lo que esté al alcance, y los tres mordiscos siguientes del héroe salen sin coger impulso.',
  Skewer: 'Brocheta',
  'Nine times the damage to one monster. If that finishes it, the hit carries on to the next one in the lane.':
    'Nueve veces el daño a un monstruo. Si con eso basta, el golpe sigue hasta el siguiente del carril.',
  'Two Cuts': 'Dos tajos',
  'One each for the two nearest, at five times the damage. For four seconds both of them take a fifth more from every hit.':
    'Uno para cada uno de los dos más cercanos, a cinco veces el daño. Durante cuatro segundos, a los dos les duele un quinto más cada golpe.',
  'The Long Draw': 'A toda cuerda',
  'Twenty-six times the damage to the nearest monster. If it lands, it costs the hero a twelfth of its own health.':
    'Veintiséis veces el daño al monstruo más cercano. Si acierta, al héroe le cuesta una doceava parte de su propia vida.',
  'Shell Burst': 'Huevazo',
  'Everything in reach is hit and pushed back up the road, with egg on it.':
    'Todo lo que esté al alcance recibe un golpe y retrocede camino arriba, pringado de huevo.',
  '{name} Let Go': '{name} sin sujetar',
  'Two and a half hits on everything in reach. The three nearest are thrown a long way back and have to walk it again.':
    'Dos golpes y medio a todo lo que esté al alcance. Los tres más cercanos salen despedidos muy atrás y tienen que volver a andarlo.',
  '{name} at Dawn': '{name} al alba',
  'Two and a half hits on everything in reach, which is shoved hard back up the road and stays slow until it is properly awake.':
    'Dos golpes y medio a todo lo que esté al alcance, que retrocede de un buen empujón y sigue lento hasta que se despierta del todo.',
  Stoop: 'Picado',
  'The hero dives at the monster furthest down the road: four times the damage to it, even from too far off, and twice to anything it lands among.':
    'El héroe se lanza en picado sobre el monstruo que más camino lleva: cuatro veces el daño para él, aunque no llegue del todo, y el doble para todo lo que haya donde caiga.',
  'Every monster on the road backs away from the noise. Those in reach are hit three times over as well.':
    'Todos los monstruos del camino retroceden ante semejante ruido. Los que estén al alcance reciben además tres golpes.',
  'Loose {name}': '{name} sin apretar',
  'Three spears come off it, for the three monsters furthest down the road: six times the damage each, straight through armour.':
    'Se le sueltan tres lanzas, para los tres monstruos que más camino llevan: seis veces el daño cada una, y la armadura no cuenta.',
  Undertow: 'Resaca',
  'A hit on everything in reach, which for the next six seconds does not so much walk as wade.':
    'Un golpe a todo lo que esté al alcance, que durante seis segundos más que andar vadea.',
  'A shell closes over the crystal and takes the next damage, up to a sixth of its health. Everything in reach is held a moment, hit, and left cold for four seconds.':
    'Una concha se cierra sobre el cristal y encaja el próximo daño, hasta un sexto de su vida. Todo lo que esté al alcance se queda quieto un momento, recibe un golpe y pasa frío cuatro segundos.',
  'Everything in reach is hit and stands staring at the lamp for four and a half seconds, taking more from everything while it looks.':
    'Todo lo que esté al alcance recibe un golpe y se queda mirando el farol cuatro segundos y medio; mientras mira, todo le duele más.',
  "An anemone settles in the hero's lane for eighteen seconds. Anything near it barely walks and takes more from every hit.":
    'Una anémona se instala en el carril del héroe durante dieciocho segundos. Lo que se le acerca apenas anda, y cada golpe le duele más.',
  '{name} Underfoot': '{name} bajo el pie',
  'Everything in reach stops for four seconds, on one leg, and is hit twice over. The crystal gets a shell worth a fifth of its health.':
    'Todo lo que esté al alcance se para cuatro segundos, a la pata coja, y recibe dos golpes. El cristal se lleva una concha que vale un quinto de su vida.',
  'Every monster on the road stops for four seconds to let it past, though bosses recover sooner. Those in reach are hit twice over.':
    'Todos los monstruos del camino se paran cuatro segundos para dejarlo pasar, aunque los jefes se reponen antes. Los que estén al alcance reciben dos golpes.',
  'Six doses of poison and a hit for everything in reach. The smell is extra.':
    'Seis dosis de veneno y un golpe para todo lo que esté al alcance. El olor va aparte.',
  'Five doses of poison and a hit on everything in reach, which then itches for seven seconds and takes much more from every hit.':
    'Cinco dosis de veneno y un golpe a todo lo que esté al alcance, que luego se rasca siete segundos y acusa mucho más cada golpe.',
  'Everything in reach turns and runs back up the road for six seconds, biting nothing. Hitting it does not change its mind.':
    'Todo lo que esté al alcance da media vuelta y corre camino arriba seis segundos, sin morder nada. Pegarle no le hace cambiar de idea.',
  'Two bites for everything in reach, and its armour comes off for six seconds, if another village gave it any.':
    'Dos mordiscos para todo lo que esté al alcance. Si otro pueblo le dio armadura, se le cae durante seis segundos.',
  'Four doses of poison and a hit on everything in reach. While it burns, the crystal gets back a tenth of its health.':
    'Cuatro dosis de veneno y un golpe a todo lo que esté al alcance. Mientras arde, el cristal recupera una décima parte de su vida.',
  'Three leaf bugs settle across the road and poison whatever comes near for eighteen seconds. The harder the hero hits, the worse they are.':
    'Tres insectos hoja se instalan a lo ancho del camino y envenenan durante dieciocho segundos a lo que se acerque. Cuanto más fuerte pega el héroe, peores son.',
  'The two nearest monsters are hit and rooted to the spot for four and a half seconds. It does not wash off.':
    'Los dos monstruos más cercanos reciben un golpe y echan raíces cuatro segundos y medio. No sale con agua.',
  'Everything in reach is hit and rooted for five seconds. Rooted monsters still bite, so mind your fingers.':
    'Todo lo que esté al alcance recibe un golpe y echa raíces cinco segundos. Enraizados siguen mordiendo, así que cuidado con los dedos.',
  'Everything in reach is hit hard and rooted for five seconds, and the crystal is mended by a sixth.':
    'Todo lo que esté al alcance recibe un buen golpe y echa raíces cinco segundos, y el cristal se repara un sexto.',
  '{name} in the Bed': '{name} en la cama',
  'Wakes every Ombrel that a berry put to sleep and mends the crystal by a third. Everything in reach is hit twice over and rooted for five seconds.':
    'Despierta a todo Ombrel que una baya haya dormido y repara un tercio del cristal. Todo lo que esté al alcance recibe dos golpes y echa raíces cinco segundos.',
  "A cactus stands in the hero's lane for sixteen seconds and thorns whatever comes near, with a share of the hero's own hit. Do not water it.":
    'Un cactus ocupa el carril del héroe dieciséis segundos y pincha a lo que se acerque, con una parte del golpe del propio héroe. No lo riegues.',
  'The four nearest have a taste and sleep for ten seconds. The Watch leaves them be; splash and the hero wake them early, and weaker. Everything else in reach is hit twice over, and the crystal is mended by half.':
    'Los cuatro más cercanos la prueban y duermen diez segundos. La Guardia los deja en paz; las salpicaduras y el héroe los despiertan antes, y más débiles. Todo lo demás que esté al alcance recibe dos golpes, y el cristal se repara la mitad.',
  'A hit on everything in reach, and a deep chill that stays in the bones for six seconds.':
    'Un golpe a todo lo que esté al alcance, y un frío que se queda en los huesos seis segundos.',
  'Six times the damage to the nearest monster. Armour counts as a door.':
    'Seis veces el daño al monstruo más cercano. La armadura cuenta como puerta.',
  'Two heavy chills and a hit on everything in reach, which is then marked, so that the cold hurts it still more.':
    'Dos buenos enfriamientos y un golpe a todo lo que esté al alcance, que queda marcado para que el frío le haga todavía más daño.',
  'The hero digs in for fourteen seconds and takes far less. Of the three nearest monsters, those that got past it are hauled back and hit.':
    'El héroe se planta catorce segundos y recibe mucho menos. De los tres monstruos más cercanos, los que lo habían dejado atrás vuelven a rastras y se llevan un golpe.',
  'Three hits on everything in reach, and its armour is bitten off for six seconds, if another village gave it any.':
    'Tres golpes a todo lo que esté al alcance. Si otro pueblo le dio armadura, se la quita a mordiscos durante seis segundos.',
  'For twenty seconds the hero takes far less, anything that bites it is stunned, and the ground around it freezes. It is a rock.':
    'Durante veinte segundos el héroe recibe mucho menos, lo que lo muerde se queda aturdido y el suelo a su alrededor se hiela. Es una roca.',

  // The hero's perks
  'Heavier bite': 'Mordisco más fuerte',
  'Quicker bite': 'Mordisco más rápido',
  'Longer reach': 'Más alcance',
  'Keen eye': 'Buen ojo',
  'Bleeding wounds': 'Heridas que sangran',
  'Cold bite': 'Mordisco frío',
  'Numbing bite': 'Mordisco que atonta',
  'Snaring bite': 'Mordisco que enraíza',
  Thorns: 'Espinas',
  Plate: 'Coraza',
  'A ward on the crystal': 'Una guarda en el cristal',
  'A kill that mends': 'Una baja que repara',
  Finisher: 'Remate',
  'Calls a friend': 'Llama a un amigo',
  Strike: 'Golpe',
  Volley: 'Andanada',
  Hold: 'Quietos',
  Rot: 'Podredumbre',
  Mend: 'Reparar',
  Bulwark: 'Baluarte',
  'Cold snap': 'Ola de frío',
  'It suits a hero that would rather not leave everything to the Watch.':
    'Le va bien a un héroe que prefiere no dejárselo todo a la Guardia.',
  'Whatever else its bites leave behind, it leaves more of that too.':
    'Y lo que dejen sus mordiscos, sea lo que sea, también lo deja más veces.',
  'The point is to bite the thing before it is close enough to bite back.':
    'Se trata de morder a la cosa antes de que esté lo bastante cerca para devolverlo.',
  'A critical counts as two bites, and this makes them less of an accident.':
    'Un crítico vale por dos mordiscos, y así dejan de ser casualidad.',
  'Big things die of it on the way, which saves everybody a conversation.':
    'Las cosas grandes se mueren de eso por el camino, y nos ahorran a todos la conversación.',
  'A slow monster spends longer in front of the Watch, and the Watch has plans for the time.':
    'Un monstruo lento pasa más rato delante de la Guardia, y la Guardia ya tiene planes para ese rato.',
  'A senseless monster neither walks nor bites, and every hit on it counts for more.':
    'Un monstruo sin sentido ni anda ni muerde, y cada golpe que recibe cuenta más.',
  'It is for the one about to get past, unless that one floats, in which case shout.':
    'Es para el que está a punto de colarse, salvo que flote; en ese caso, grita.',
  'This is for a hero that stands in the middle of the road and will not be talked out of it.':
    'Es para un héroe que se planta en medio del camino y no atiende a razones.',
  'No road was ever held by a hero lying on it.':
    'Ningún camino lo ha defendido nunca un héroe tumbado en él.',
  'One always slips through, and this is for that one.': 'Siempre se cuela uno, y esto es para ese.',
  'Let the hero have the last bite and the crystal gets some of its light back.':
    'Déjale al héroe el último mordisco y el cristal recupera algo de luz.',
  'The Watch does the long part, and the hero comes by at the end to be seen.':
    'La Guardia hace la parte larga, y el héroe se pasa al final para que lo vean.',
  'It stands in a lane in front of the crystal, and the horde stops to bite it instead.':
    'Se planta en un carril delante del cristal, y la horda se para a morderlo a él.',
  'Keep it for the large one at the front that everybody is pretending not to see.':
    'Guárdalo para el grande de delante, el que todos fingen no ver.',
  'Wait until there is a crowd, because for one slime it is a waste of a good tail.':
    'Espera a que haya gente, que para un solo slime es desperdiciar una buena cola.',
  'It is not long, but it is long enough for the stumps to get another shot in.':
    'No es mucho, pero da para que los tocones metan otro disparo.',
  'It goes on working on the big ones while the hero is busy with somebody else.':
    'Sigue trabajándose a los grandes mientras el héroe está ocupado con otro.',
  'It is for the wave that went badly and has not finished going badly.':
    'Es para la oleada que salió mal y todavía no ha terminado de salir mal.',
  'Cast it before the teeth arrive, since it does nothing about the last bite.':
    'Úsalo antes de que lleguen los dientes, porque con el último mordisco ya no hace nada.',
  'Nothing dies of it, but everything arrives later, and later is when the Watch has reloaded.':
    'No se muere nadie, pero todos llegan más tarde, y más tarde la Guardia ya ha recargado.',
  'Bites {n}% harder.': 'Muerde un {n}% más fuerte.',
  'Bites {n}% faster.': 'Muerde un {n}% más rápido.',
  'Reaches {n}% further.': 'Llega un {n}% más lejos.',
  '{n} points more likely to land a critical.': '{n} puntos más de probabilidad de crítico.',
  'Every bite leaves a wound worth {n} a tick.': 'Cada mordisco deja una herida que quita {n} por tic.',
  'Every bite takes {n}% off the pace of whatever it bit.': 'Cada mordisco frena un {n}% a lo que muerde.',
  'Every bite has a {n}% chance to knock the monster senseless.':
    'Cada mordisco tiene un {n}% de probabilidad de dejar al monstruo sin sentido.',
  'Every bite has a {n}% chance to root the monster where it stands.':
    'Cada mordisco tiene un {n}% de probabilidad de enraizar al monstruo donde está.',
  'Whatever bites the hero takes {n} back.': 'Lo que muerde al héroe se lleva {n} de vuelta.',
  'The hero takes {n}% less.': 'El héroe recibe un {n}% menos.',
  'Every wave, the crystal shrugs off the first {n} it is dealt.':
    'En cada oleada, al cristal no le hacen nada los primeros {n} de daño.',
  'Every monster the hero kills mends {n}% of the crystal.':
    'Cada monstruo que mata el héroe repara un {n}% del cristal.',
  '{n}% more damage to a monster under a fifth of its health.':
    'Un {n}% más de daño a un monstruo al que le quede menos de un quinto de vida.',
  'Calls a {name} onto the road.': 'Llama a un amigo: {name}.',
  'Calls {name} onto the road.': 'Llama a {name} al camino.',
  '{n}% of a bite at one monster in reach.': 'Un {n}% de un mordisco a un monstruo que esté al alcance.',
  '{n}% of a bite at everything in reach.': 'Un {n}% de un mordisco a todo lo que esté al alcance.',
  'Everything in reach is held still for {n} seconds.':
    'Todo lo que esté al alcance se queda quieto {n} segundos.',
  'Three doses of rot over everything in reach, {n} a tick each.':
    'Tres dosis de podredumbre sobre todo lo que esté al alcance, a {n} por tic cada una.',
  'Fills the crystal.': 'Deja el cristal como nuevo.',
  'The crystal shrugs off the next {n} it is dealt.': 'Al cristal no le hacen nada los próximos {n} de daño.',
  'Everything in reach loses {n}% of its pace.': 'Todo lo que esté al alcance pierde un {n}% de su paso.',
  Orlen: 'Orlen',
  'Cross Robin': 'Petirrojo Malhumorado',
  'Five-Leaf Clover': 'Trébol de Cinco Hojas',
  'Doorstop Mushroom': 'Seta Sujetapuertas',
  'Retired Trunk': 'Tronco Jubilado',

  // Talents
  '{shape} body': 'Cuerpo {shape}',
  'Every {cls} learns a little from it, and {cls} Ombrels born with a {shape} body learn a great deal.':
    'Todo Ombrel {cls} aprende un poco de esto, y un Ombrel {cls} nacido con cuerpo {shape} aprende muchísimo.',
  'Every {cls} learns a little from it, and any Ombrel wearing a {name} learns a great deal.':
    'Todo Ombrel {cls} aprende un poco de esto, y cualquier Ombrel que lleve {name} aprende muchísimo.',
  'Every raid learns a little from it, and a {name} you send learns a great deal.':
    'Toda incursión aprende un poco de esto, y cada {name} que envíes aprende muchísimo.',
  'Everything you send learns a little of it; anything from the {family} learns twice as much.':
    'Todo lo que envíes aprende un poco de esto; lo que sea de la familia de los {family} aprende el doble.',
  'The first thing any raid needs, whatever it turns out to be made of.':
    'Lo primero que necesita cualquier incursión, la compongan los que la compongan.',
  'Nothing you send can be put to sleep or frightened off. It walks until it is killed.':
    'Nada de lo que envíes se duerme ni se asusta. Anda hasta que lo matan.',
  'Finish it': 'Rematar',
  'Beasts hit a monster already near death far harder than a healthy one.':
    'Las bestias pegan mucho más fuerte a un monstruo moribundo que a uno sano.',
  'Through the plate': 'A través de la coraza',
  "Birds ignore a quarter of the armour that another village's totems give. The forest's own wear none.":
    'Las aves pasan por alto la cuarta parte de la armadura que dan los tótems de otro pueblo. Los del bosque no llevan.',
  Shatter: 'Hacer añicos',
  'A stunned monster takes far more damage, from everyone, not only from aquatics.':
    'Un monstruo aturdido recibe mucho más daño, y de todos, no solo de los acuáticos.',
  Virulence: 'Virulencia',
  'Bug poison lasts far longer, so it keeps working long after the shot.':
    'El veneno de los bichos dura mucho más, así que sigue trabajando un buen rato después del disparo.',
  Wellspring: 'Manantial',
  'The crystal mends itself, slowly, for as long as a plant still stands in town.':
    'El cristal se repara solo, despacio, mientras quede una planta en pie en el pueblo.',
  Numbing: 'Entumecer',
  'A slowed monster bites the crystal far more weakly.':
    'Un monstruo frenado muerde el cristal con muchas menos ganas.',
  'Raiding party': 'Partida de incursión',
  Venom: 'Ponzoña',
  Pickpocket: 'Carterista',
  Gash: 'Tajo',
  Loping: 'Paso largo',
  Wither: 'Marchitar',
  Siege: 'Asedio',
  Corrode: 'Corroer',
  Glut: 'Hartazgo',
  Sunder: 'Hender',
  Relay: 'Relevo',
  Frenzy: 'Frenesí',
  Dread: 'Pavor',
  Plague: 'Plaga',
  'Run it down': 'Hasta alcanzarlo',
  Howl: 'Aullido',
  Famine: 'Hambruna',
  Relentless: 'Sin descanso',
  '+{n}% damage': '+{n}% de daño',
  '+{n}% attack rate': '+{n}% de velocidad de ataque',
  '+{n}% range': '+{n}% de alcance',
  '+{n} crit chance': '+{n} de probabilidad de crítico',
  '+{n}% crit damage': '+{n}% de daño crítico',
  '+{n}% poison damage': '+{n}% de daño por veneno',
  '+{n}% slow strength': '+{n}% de freno',
  '+{n} stun chance': '+{n} de probabilidad de aturdir',
  '+{n} root chance': '+{n} de probabilidad de enraizar',
  '+{n}% healing': '+{n}% de reparación',
  '+{n}% damage to a monster with {low}% of its health or less':
    '+{n}% de daño a un monstruo con un {low}% de vida o menos',
  "+{n}% of the armour from another village's totems ignored":
    '+{n}% de la armadura de los tótems ajenos no cuenta',
  '+{n}% damage to a stunned monster, from everyone':
    '+{n}% de daño a un monstruo aturdido, venga de quien venga',
  '+{n}% longer poison': '+{n}% de duración del veneno',
  '+{n}% crystal mended every 30 seconds, while a plant stands':
    '+{n}% del cristal reparado cada 30 segundos, mientras quede una planta en pie',
  '+{n}% weaker bites from anything slowed': '-{n}% de fuerza en los mordiscos de todo lo que vaya frenado',
  '+{n} moonshards from their purse for each of its first {bites} bites':
    '+{n} esquirlas de su talega en cada uno de los {bites} primeros mordiscos',
  '+{n}% of the bite burns on, for three seconds after':
    '+{n}% del mordisco sigue quemando tres segundos después',
  '+{n}% less mending for their crystal while it lives': '-{n}% de reparación para su cristal mientras viva',
  '+{n}% of what they are hiding behind ignored': '+{n}% de aquello tras lo que se esconden no cuenta',
  '+{n}% bite': '+{n}% de mordisco',
  '+{n}% health': '+{n}% de vida',
  '+{n}% speed': '+{n}% de velocidad',
  '+{n} to every resistance': '+{n} a todas las resistencias',
  '-{n}% to send': '-{n}% de precio al enviar',
  '-{n}% of what they are paid for killing it': '-{n}% de lo que les pagan por matarlo',
  'never sleeps, never flees': 'ni duerme ni huye',
  'Already at its last rank.': 'Ya está en su último rango.',
  'What it grows from is not learned yet.': 'Antes hay que aprender el talento del que sale.',
  'This branch holds {n} points and it is full. Forget it to build it differently.':
    'En esta rama caben {n} puntos y está llena. Olvídala para armarla de otra manera.',
  'No raid points left. Send monsters over the fence to earn more.':
    'No te quedan puntos de incursión. Envía monstruos al otro lado de la valla para ganar más.',
  'No {cls} points left. Field {cls} Ombrels to earn more.':
    'No te quedan puntos de {cls}. Saca a luchar a algún Ombrel {cls} para ganar más.',
  '{cls} Ombrels with a {shape} body': 'Todo Ombrel {cls} con cuerpo {shape}',
  'Ombrels wearing a {name}': 'los Ombrels que llevan {name}',
  'a {name} you send': 'cada {name} que envíes',
  'anything you send from the {family}': 'todo lo que envíes de la familia de los {family}',

  // Monsters

  // Formations
  'The Rank': 'La Fila',
  'Three wired in a straight line.': 'Tres conectados en línea recta.',
  'The Wedge': 'La Cuña',
  'Three wired to each other, every face answered.':
    'Tres conectados entre sí, sin una sola cara por responder.',
  'The Lozenge': 'El Rombo',
  'Four in two wedges, sharing an edge: five faces in all.':
    'Cuatro en dos cuñas que comparten un lado: cinco caras en total.',
  'The Column': 'La Columna',
  'Four wired in a straight line.': 'Cuatro conectados en línea recta.',
  'The Ring': 'El Anillo',
  'Six wired in a closed circle, around an empty place.':
    'Seis conectados en círculo cerrado, alrededor de un hueco.',
  'The Bloom': 'La Flor',
  'A ring of six with one in the middle: twelve faces answered.':
    'Un anillo de seis con uno en medio: doce caras respondidas.',

  // Items
  Poultice: 'Cataplasma',
  'Core Salve': 'Bálsamo',
  Whetstone: 'Afiladera',
  'War Drum': 'Tambor',
  Lullaby: 'Nana',
  'Thunder Egg': 'Huevo Trueno',
  'Bog Net': 'Red de Lodo',
  "Forty percent of the hero's health, put back where it was. It does not work on a hero already on the ground: it is a bandage, not a resurrection.":
    'El cuarenta por ciento de la vida del héroe, devuelto a su sitio. No funciona con un héroe que ya está en el suelo: es una venda, no una resurrección.',
  'Half the crystal, mended. Enough to undo a wave that went badly, which is what a crystal down to its last third needs — there is no second one.':
    'Medio cristal, reparado. Basta para deshacer una oleada que salió mal, que es lo que necesita un cristal en su último tercio: no hay otro.',
  'One Ombrel hits more than twice as hard and more than twice as fast, for eight seconds. Pick the one already standing in the right place.':
    'Un Ombrel pega más del doble de fuerte y más del doble de rápido durante ocho segundos. Elige al que ya esté en el sitio bueno.',
  'Every Ombrel in town hits half again as hard for eight seconds. Less each than a whetstone, and none of them any faster, but it reaches all of them.':
    'Todos los Ombrels del pueblo pegan la mitad más fuerte durante ocho segundos. A cada uno le da menos que una afiladera, y a ninguno lo acelera, pero llega a todos.',
  'One monster sleeps where it stands, for eight seconds or until something hits it — less on a boss, which shrugs off part of any hold. Poison and the cold do not wake it; a blow does. Save it for the thing you cannot kill yet.':
    'Un monstruo se duerme donde está, ocho segundos o hasta que algo le pegue; un jefe, menos, que siempre se sacude una parte. El veneno y el frío no lo despiertan; un golpe, sí. Guárdala para lo que todavía no puedes matar.',
  'Breaks where it lands and takes two fifths off everything in the circle. It does not care what the thing is, how much armour it has, or whether it was about to reach the crystal.':
    'Se rompe donde cae y le quita dos quintos a todo lo que haya en el círculo. Le da igual qué sea, cuánta armadura lleve o si estaba a punto de llegar al cristal.',
  'Everything in the circle is held where it stands for six seconds — less on a boss, which shrugs off part of any hold. A wider throw than the egg, and it kills nothing: this is the one that buys the town a moment.':
    'Todo lo que haya en el círculo se queda donde está seis segundos; un jefe, menos, que siempre se sacude una parte. Abarca más que el huevo y no mata nada: es la que le da un respiro al pueblo.',
  'Drag onto an Ombrel': 'Arrastra hasta un Ombrel',
  'Drag onto a monster': 'Arrastra hasta un monstruo',
  'Drag onto the road': 'Arrastra hasta el camino',
  'Tap to use': 'Toca para usar',
  'Hero heals {n}%': 'El héroe recupera un {n}%',
  'Crystal heals {n}%': 'El cristal recupera un {n}%',
  'One Ombrel: +{n}% damage and speed, {s}s': 'Un Ombrel: +{n}% de daño y velocidad, {s} s',
  'Every Ombrel: +{n}% damage, {s}s': 'Todos los Ombrels: +{n}% de daño, {s} s',
  'It sleeps {s}s. A blow wakes it': 'Duerme {s} s. Un golpe lo despierta',
  'Takes {n}% off everything in the circle': 'Quita un {n}% de la vida a todo lo que haya en el círculo',
  'Holds the circle still for {s}s': 'Deja quieto el círculo {s} s',
};
