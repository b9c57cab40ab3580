/** The guide's screen, the week's, and the chapters on grounds, the road and the Watch. */
export const guideWords = {
  'THREE GROUNDS': 'TRES TERRENOS',
  'There are three places to fight: the Clearing, the Coliseum and the road north, which is the story. The horde is the same in all of them. It does not travel for the scenery.':
    'Hay tres sitios donde luchar: el Claro, el Coliseo y el camino del norte, que es la historia. La horda es la misma en los tres. No viaja por el paisaje.',
  'Choosing where': 'Elegir dónde',
  'DEFEND, FIGHT and PRACTICE each ask which ground you want: the Clearing or the Coliseum. DEFEND offers the story as well. Nobody has yet been allowed to choose staying in.':
    'DEFENDER, LUCHAR y PRÁCTICA te preguntan qué terreno quieres: el Claro o el Coliseo. DEFENDER ofrece además la historia. Quedarse en casa aún no se lo han dejado elegir a nadie.',
  'The three grounds as DEFEND offers them, with the best hold on each.':
    'Los tres terrenos como los ofrece DEFENDER, con el mejor aguante de cada uno.',
  'One straight road, ten stumps beside it, and a hero that you walk about yourself. The hero bites, casts and picks up what falls. The village has always done it this way, and has had to rebuild only a few times.':
    'Un camino recto, diez tocones al lado y un héroe al que mueves tú. El héroe muerde, lanza habilidades y recoge lo que cae. El pueblo siempre lo ha hecho así, y solo ha habido que reconstruirlo unas pocas veces.',
  'There is no hero here: {n} of the Watch stand on a platform, and the horde takes either road round it to the crystal. Whoever built it thought the fighting wanted an audience.':
    'Aquí no hay héroe: {n} de la Guardia se suben a una plataforma y la horda la rodea por cualquiera de los dos caminos hasta el cristal. Quien lo construyó pensaba que a las peleas les faltaba público.',
  'Without a hero': 'Sin héroe',
  'On the Coliseum every Ombrel hits and poisons {watch}% harder, and the horde has at least {horde}% more health. Both sides think the other got the better of it.':
    'En el Coliseo cada Ombrel pega y envenena un {watch}% más, y la horda tiene al menos un {horde}% más de vida. Cada bando cree que el otro salió ganando.',
  'Orlen fetches': 'Orlen va a por ello',
  'On the Coliseum, tap what has dropped and Orlen goes to fetch it. Berries need no picking there: one arrives every {secs}. Do not ask him where he keeps them.':
    'En el Coliseo, toca lo que ha caído y Orlen va a buscarlo. Allí las bayas no se recogen: llega una cada {secs}. No le preguntes dónde las guarda.',
  'Kept apart': 'Cada uno lo suyo',
  'The Clearing and the Coliseum each keep their own board of holds, their own queue and their own rating. Deeds are earned on the Clearing only. The Council does not recognise anything done in front of a crowd.':
    'El Claro y el Coliseo llevan cada uno su tabla de aguantes, su cola y su puntuación. Las hazañas solo se ganan en el Claro. El Consejo no reconoce nada que se haya hecho con público.',
  'The story is {n} stops: first some days in the village, then up the road to the mountain. Unlike the other grounds it has an end, and something is waiting at it.':
    'La historia tiene {n} paradas: primero unos días en el pueblo y luego camino arriba hasta la montaña. A diferencia de los otros terrenos tiene final, y en él hay algo esperando.',
  'A stop at a time': 'Parada a parada',
  'A stop is held when you have beaten its last wave and done its jobs, and that opens the next. A held stop can be walked again whenever you like. The monsters are very good about it. The story pays in company: no season experience, nothing for the classes, and a held day is one fight to the missions.':
    'Una parada se aguanta al vencer su última oleada con las tareas hechas, y eso abre la siguiente. Las paradas aguantadas se pueden repetir cuando quieras. Los monstruos no ponen pegas. La historia paga en compañía: ni experiencia de temporada ni nada para las clases, y para las misiones un día aguantado es una pelea.',
  'The map of the road north, with the stop that comes next.':
    'El mapa del camino del norte, con la parada que toca.',
  'Houses work while somebody stands by them': 'Las casas trabajan si hay alguien al lado',
  'Stand an Ombrel on the stump by a work house and it makes food, wood or stone; the badge beside it chooses which. The road house turns food into walkers, who go up the road and fight. Left alone, a house does what anybody would.':
    'Pon un Ombrel en el tocón de una casa de labor y dará comida, madera o piedra; la insignia de al lado elige qué. La casa del camino convierte la comida en caminantes, que salen a pelear. Si nadie la mira, una casa hace lo que haría cualquiera.',
  'A day in the village: Ombrels at the houses, and the stock they have made.':
    'Un día en el pueblo: Ombrels junto a las casas y las reservas que han reunido.',
  "Tap the anvil to turn the village's stock into totems and items. A totem takes {wood} wood and {stone} stone, and is lent for that road only. The smith wants it back, and knows where you live.":
    'Toca el yunque para convertir las reservas del pueblo en tótems y objetos. Un tótem cuesta {wood} de madera y {stone} de piedra, y se presta solo para ese camino. El herrero lo quiere de vuelta, y sabe dónde vives.',
  'The village forge, with what it makes and what each thing takes.':
    'La forja del pueblo, con lo que hace y lo que cuesta cada cosa.',
  Night: 'La noche',
  'At night only what is lit can be stood on or shot at. A torch burns low until an Ombrel stands on its stump, and then lights as far as that Ombrel reaches. The horde manages without.':
    'De noche solo puedes subir a los tocones iluminados y disparar a lo que tenga luz. Una antorcha arde poco hasta que un Ombrel se sube a su tocón, y entonces alumbra hasta donde él alcanza. La horda se apaña sin luz.',
  'The village at night, lit as far as the Ombrels at the torches reach.':
    'El pueblo de noche, iluminado hasta donde alcanzan los Ombrels de las antorchas.',
  "The walkers' flag": 'La bandera de los caminantes',
  'Drag the flag along the road and the walkers take their stand there. Put it where the Watch can reach what they stop. They will follow it anywhere, which their mothers warned them about.':
    'Arrastra la bandera por el camino y los caminantes se plantan allí. Ponla donde la Guardia alcance lo que ellos frenen. La siguen a cualquier parte, y mira que sus madres les avisaron.',
  'Up the road': 'Camino arriba',
  'Every stop in the north has a rule of its own, and tells you when you get there. The pond feeds walkers on fish, the ruins let you shut roads with rubble, and here and there rocks hang over the last boss. It has not looked up.':
    'Cada parada del norte tiene su propia regla, y te la cuenta al llegar. En el estanque los caminantes comen pescado, en las ruinas se cierran caminos con escombros, y aquí y allá cuelgan rocas sobre el último jefe. No ha mirado hacia arriba.',
  'The village has a crystal, the forest wants it, and there is one road between them. You stand the Watch beside the road. Moving the village has been discussed.':
    'El pueblo tiene un cristal, el bosque lo quiere y entre los dos hay un camino. Tú colocas a la Guardia junto al camino. Se ha hablado de mudar el pueblo.',
  'The crystal is the game': 'El cristal lo es todo',
  'The run ends when the crystal falls, and not before. Whatever gets past the Watch stands there and bites it. Outside the story there is no last wave, so the only question is how late it happens.':
    'La partida acaba cuando cae el cristal, y no antes. Lo que se le escapa a la Guardia se queda allí mordiéndolo. Fuera de la historia no hay última oleada, así que solo queda saber cuánto tarda.',
  'The crystal on the left, the Watch on its stumps, and the horde coming down the road.':
    'El cristal a la izquierda, la Guardia en sus tocones y la horda bajando por el camino.',
  'Waves come on a clock': 'Las oleadas van con reloj',
  'The next wave comes when its time is up, whether you have cleared the last or not. Every {n} waves, and oftener on the Coliseum, a boss comes too: it has {hp} times the health and shrugs off {resist}% of any poison, slow or hold. The forest is punctual, if nothing else.':
    'La siguiente oleada llega a su hora, hayas acabado con la anterior o no. Cada {n} oleadas, y más a menudo en el Coliseo, viene además un jefe: tiene {hp} veces la vida y se sacude el {resist}% de venenos, frenos y parálisis. El bosque, otra cosa no, pero es puntual.',
  'The top left corner tells the wave, the time to the next, and how many are on the road.':
    'Arriba a la izquierda: la oleada, lo que falta para la siguiente y cuántos hay en el camino.',
  Moonshards: 'Esquirlas de luna',
  'Every kill pays moonshards, and they buy everything in a fight: Ombrels, levels, totems and the crystal. They do not come home with you. Nobody was ever thanked for dying rich.':
    'Cada baja paga esquirlas de luna, y con ellas se compra todo en la pelea: Ombrels, niveles, tótems y el cristal. No te las llevas a casa. A nadie le han dado las gracias por morir rico.',
  'Your moonshards are counted under the wave.': 'Tus esquirlas se cuentan debajo de la oleada.',
  'The horn': 'El cuerno',
  'The horn at the top right calls the next wave now, and pays {shards} moonshards for every second you skip. It needs {secs} between calls. In a match both villages must sound it, and the wave comes {agree} later. It is the only thing they ever agree on.':
    'El cuerno de arriba a la derecha llama ya a la siguiente oleada, y paga {shards} esquirlas por cada segundo que te saltas. Necesita {secs} entre toques. En un duelo deben tocarlo los dos pueblos, y la oleada llega {agree} después. Es lo único en que se ponen de acuerdo.',
  'The horn shows the next wave and what calling it now would pay.':
    'El cuerno muestra la siguiente oleada y lo que pagaría llamarla ahora.',
  'What counts as held': 'Qué cuenta como aguantado',
  'A wave is held once nothing is left of it, or of any wave before it. That number is your score, so calling ten waves at once earns nothing by itself. Somebody tried. There is a plaque.':
    'Una oleada está aguantada cuando no queda nada de ella ni de las anteriores. Ese número es tu marca, así que llamar diez oleadas de golpe no da nada por sí solo. Alguien lo probó. Hay una placa.',
  'BOSSES & ELITES': 'JEFES Y ÉLITES',
  'Bosses cast things at the Watch, and from wave {from} elites make the crowd around them worse. Most monsters only want the crystal. These have taken an interest in you.':
    'Los jefes le lanzan cosas a la Guardia y, desde la oleada {from}, los élites empeoran al gentío que los rodea. La mayoría de los monstruos solo quiere el cristal. Estos se han fijado en ti.',
  'A boss casts': 'Un jefe conjura',
  'A boss marks stumps, winds up, and then freezes, roots, weakens or fells whoever is still on them. Below half its health it waits {pct}% less between casts. It takes being hurt personally.':
    'Un jefe marca tocones, toma impulso y luego congela, enraíza, debilita o derriba a quien siga encima. Por debajo de media vida espera un {pct}% menos entre conjuros. Se toma las heridas como algo personal.',
  'A boss winding up, and its mark on the stump that it means.':
    'Un jefe tomando impulso, y su marca en el tocón al que apunta.',
  'Answering a cast': 'Responder a un conjuro',
  'Drag the marked Ombrel to another stump and the cast misses; stun the boss, frighten it or put it to sleep and the cast breaks. Afterwards you can cleanse an Ombrel for {low} to {high} moonshards, dearer with every wave, or buy a fallen one back. Moving is cheaper.':
    'Arrastra al Ombrel marcado a otro tocón y el conjuro falla; aturde, asusta o duerme al jefe y el conjuro se rompe. Después puedes limpiar a un Ombrel por entre {low} y {high} esquirlas, más cuanto más alta la oleada, o pagar por levantar a uno caído. Apartarse sale más barato.',
  Elites: 'Élites',
  'From wave {from} every wave has an elite in it, and later waves have several. An elite has {hp} times the health, shrugs off {resist}% of poison, slows and holds, and pays {shards} times the moonshards. It was like that at school, too.':
    'Desde la oleada {from} cada oleada trae un élite, y las tardías traen varios. Un élite tiene {hp} veces la vida, se sacude el {resist}% de venenos, frenos y parálisis y paga {shards} veces las esquirlas. Ya era así en el colegio.',
  'An elite among its crowd, and the card that says what it throws.':
    'Un élite entre los suyos, y la ficha que dice lo que lanza.',
  'What an elite throws': 'Lo que lanza un élite',
  'Each kind of elite throws one buff over the monsters near it, for {secs}. Haste is {haste}% more speed, fury {fury}% more bite, bulwark {bulwark}% less damage taken, ward {ward} points of resistance, and mend heals; vigor is {vigor}% more health, and stays. Kill the generous one first.':
    'Cada tipo de élite lanza una mejora sobre los monstruos cercanos, durante {secs}. La prisa es un {haste}% más de velocidad; la furia, un {fury}% más de mordisco; el baluarte, un {bulwark}% menos de daño; el amparo, {ward} puntos de resistencia; el remiendo cura, y el vigor es un {vigor}% más de vida, que se queda. Mata primero al generoso.',
  'Sending elites': 'Enviar élites',
  'In a match, the ELITE switch by the send tray makes whatever you send an elite, at {mult} times the price. It is the thought that counts, and they will know what you thought.':
    'En un duelo, el interruptor ÉLITE junto a la bandeja de envío convierte en élite lo que envíes, por {mult} veces su precio. La intención es lo que cuenta, y la tuya les va a quedar clara.',
  'The crystal shoots at whatever comes close, and can be raised to level {max}. It is not helpless. It only lets people think so.':
    'El cristal dispara a lo que se le acerca y puede subir hasta el nivel {max}. No está indefenso. Solo deja que lo piensen.',
  Levels: 'Niveles',
  'Tap the crystal and press the green arrow: each level up to {max} gives it more health and a harder shot, for moonshards. Most people think of this while it is being eaten.':
    'Toca el cristal y pulsa la flecha verde: cada nivel, hasta el {max}, le da más vida y un disparo más fuerte a cambio de esquirlas. Casi todo el mundo se acuerda cuando ya se lo están comiendo.',
  "The crystal's card: its health, its shot, its spells and the price of its next level.":
    'La ficha del cristal: su vida, su disparo, sus hechizos y el precio del siguiente nivel.',
  'Shield · level {n}': 'Escudo · nivel {n}',
  'For {secs} neither teeth nor bombs can hurt the crystal. It costs nothing but a rest afterwards. The monsters keep biting, for the look of the thing.':
    'Durante {secs} ni los dientes ni las bombas pueden dañar al cristal. Solo cuesta un descanso después. Los monstruos siguen mordiendo, por guardar las formas.',
  'A tap on the crystal opens its ring, with the shield and rapid fire in it.':
    'Un toque en el cristal abre su anillo, con el escudo y el fuego rápido.',
  'The action row': 'La fila de acciones',
  "The buttons along the bottom are what you can do this instant, and each has a key: F bites, SPACE is the hero's horn, C its tail, B a berry, E the shield, R rapid fire, and G asks the gods. On a phone the hero's sit under your thumb and the crystal's are in its ring. The gods do not always pick up.":
    'Los botones de abajo son lo que puedes hacer ahora mismo, y cada uno tiene su tecla: F muerde, ESPACIO es el cuerno del héroe, C su cola, B una baya, E el escudo, R el fuego rápido y G llama a los dioses. En el móvil, los del héroe quedan bajo el pulgar y los del cristal, en su anillo. Los dioses no siempre contestan.',
  'The action row along the bottom of the fight.': 'La fila de acciones, en la parte baja de la pelea.',
  'Rapid fire · level {n}': 'Fuego rápido · nivel {n}',
  'For {secs} the crystal fires much faster, hits {mult} times as hard and splashes whatever stands near. It has been holding that in for some time.':
    'Durante {secs} el cristal dispara mucho más deprisa, pega {mult} veces más fuerte y salpica a lo que haya cerca. Llevaba tiempo guardándoselo.',
  'On the Clearing, the keeper by the furthest cottage will hold your moonshards for the run: tap to put them in or take them out. It is the only business in the village that likes a long siege.':
    'En el Claro, el banquero de la casita más apartada te guarda las esquirlas durante la partida: toca para meterlas o sacarlas. Es el único negocio del pueblo al que le gustan los asedios largos.',
  Interest: 'Intereses',
  'As each wave begins the bank adds {pct}% of the lowest balance you had since the last one. So only what stays in for a whole wave earns anything. Running in just before the horn has been thought of.':
    'Al empezar cada oleada, el banco añade el {pct}% del saldo más bajo que hayas tenido desde la anterior. Solo rinde lo que se queda dentro una oleada entera. Lo de ingresar justo antes del cuerno ya se le ocurrió a otro.',
  'Safe keeping': 'A buen recaudo',
  'Nothing on the road can reach the bank, not even the thieves that another village sends for your purse. You cannot spend from it either until you take it out. That is the other half of safe.':
    'Nada de lo que viene por el camino llega al banco, ni los ladrones que otro pueblo manda a por tu talega. Tampoco puedes gastarlo hasta que lo saques. Esa es la otra mitad de estar a salvo.',
  'and {n}': 'y al final {n}',
  'The Watch is the Ombrels you stand on the stumps. They shoot by themselves at whatever is in reach, and you decide who stands where. They have opinions about that, but no vote.':
    'La Guardia son los Ombrels que subes a los tocones. Disparan solos a lo que tengan a su alcance, y tú decides quién va dónde. Tienen opinión al respecto, pero no voto.',
  'Parts make the Ombrel': 'Las partes hacen al Ombrel',
  'An Ombrel is six parts, and each adds what its class is good at: beast damage, bird speed, aquatic reach, bug poison, plant mending, reptile slow. Tap a free stump to choose one, and a standing one to read its card. Looks count for nothing, luckily.':
    'Un Ombrel son seis partes, y cada una aporta lo suyo según su clase: bestia, daño; ave, velocidad; acuático, alcance; bicho, veneno; planta, reparación; reptil, freno. Toca un tocón libre para elegir uno, y uno ya puesto para leer su ficha. La belleza no cuenta, por suerte.',
  'A tap on a free stump shows who can stand there, and for how much.':
    'Un toque en un tocón libre muestra quién puede subirse y por cuánto.',
  'What a part does on the hero': 'Qué hace una parte en el héroe',
  'On the hero every part is also a perk: the horn is its skill, the tail a second one, and the other four work by themselves. The chapter PARTS lists them all. On a stump the same tail is just a tail.':
    'En el héroe cada parte es además una ventaja: el cuerno es su habilidad, la cola otra más y las otras cuatro funcionan solas. El capítulo PARTES las trae todas. En un tocón, esa misma cola es solo una cola.',
  'Tap an Ombrel and press the green arrow to raise it, up to level {max}. Every level makes it stronger and costs more moonshards than the last, and all of them end with the run. By morning it has forgotten everything.':
    'Toca un Ombrel y pulsa la flecha verde para subirlo, hasta el nivel {max}. Cada nivel lo hace más fuerte y cuesta más esquirlas que el anterior, y todos se acaban con la partida. Por la mañana ya no se acuerda de nada.',
  "An Ombrel's ring: the green arrow raises it, for the price shown.":
    'El anillo de un Ombrel: la flecha verde lo sube por el precio indicado.',
  'Aim · Q': 'Apuntar · Q',
  "Drag from the crosshair in an Ombrel's ring to a monster and it shoots that one first; the hero walks over and bites it. Q does the same for the Ombrel you have tapped, or else for the hero. Left to themselves the stumps pick whoever is nearest the crystal, which is fair but not always wise.":
    'Arrastra desde la mira del anillo de un Ombrel hasta un monstruo y le disparará primero; el héroe va y lo muerde. Q hace lo mismo con el Ombrel que hayas tocado o, si no, con el héroe. A su aire, los tocones eligen al más cercano al cristal, que es justo pero no siempre sensato.',
  Selling: 'Vender',
  'Selling an Ombrel returns {pct}% of all you spent on it, levels included, and its equipment goes back in the bag. It returns to the bench and does not mention it.':
    'Vender un Ombrel devuelve el {pct}% de todo lo que gastaste en él, niveles incluidos, y su equipo vuelve a la bolsa. Él vuelve al banquillo y no saca el tema.',
  'The surge · level {max}': 'El arrebato · nivel {max}',
  'An Ombrel at its last level has a surge in its ring: +{pct}% to every stat for {secs} seconds, once every {every}. It is free. Saving it for later is how most surges are lost.':
    'Un Ombrel en su último nivel tiene un arrebato en el anillo: +{pct}% a todo durante {secs} segundos, una vez cada {every}. Es gratis. Casi todos los arrebatos se pierden por guardarlos para luego.',
  'The hero': 'El héroe',
  'On the Clearing one Ombrel walks the road: steer it with WASD, the arrows or your thumb, and bite with F or the big button. Hold F and it goes on biting by itself. If it falls it gets up after a while, or at once for moonshards, and says that it slipped.':
    'En el Claro un Ombrel anda suelto por el camino: llévalo con WASD, las flechas o el pulgar, y muerde con F o con el botón grande. Mantén F pulsada y seguirá mordiendo solo. Si cae se levanta al rato, o al momento pagando esquirlas, y dice que resbaló.',
  "The hero's card: its bite, its horn, and what it learns as it grows.":
    'La ficha del héroe: su mordisco, su cuerno y lo que aprende al crecer.',
  'The hero grows on kills': 'El héroe crece con las bajas',
  'Every kill on your road teaches the hero, whoever made it, up to level {max}. Each level multiplies its bite, and raises and refills its health. It takes the credit with some grace.':
    'Cada baja en tu camino enseña al héroe, la haga quien la haga, hasta el nivel {max}. Cada nivel multiplica su mordisco, y le sube y le rellena la vida. Se lleva el mérito con bastante elegancia.',
  'It opens a part every five levels': 'Abre una parte cada cinco niveles',
  'The horn works from the start; eyes, ears, back, mouth and tail open at levels {levels}. It had them all along. It just had not thought what they were for.':
    'El cuerno funciona desde el principio; ojos, orejas, espalda, boca y cola se abren en los niveles {levels}. Siempre los tuvo. Es que no había pensado para qué servían.',
  'Some parts call a friend': 'Algunas partes llaman a un amigo',
  'Five parts call a friend onto the road, and the horde stops to bite that instead. Orlen and the Cross Robin shoot, the Five-Leaf Clover and the Doorstop Mushroom stand in the way and hit back, and the Retired Trunk only stands in the way. A fallen friend comes back, having learned nothing.':
    'Cinco partes llaman a un amigo al camino, y la horda se para a morderlo a él. Orlen y el petirrojo disparan, el trébol y la seta estorban y devuelven los golpes, y el tronco solo estorba. Un amigo caído vuelve sin haber aprendido nada.',
  'PILING IT ON': 'A MONTONES',
  'Poison and slows pile up, but each further helping counts for less; mending has a ceiling. The Council had it looked into after the year everybody brought bugs.':
    'El veneno y los frenos se acumulan, pero cada ración de más cuenta menos; la reparación tiene un techo. El Consejo lo mandó estudiar el año en que todo el mundo trajo bichos.',
  'How anything stacks': 'Cómo se acumula todo',
  'Of poison and of slows the strongest {max} count, at {weights} percent of their worth. So a pile of equal ones comes to {ceiling} times one of them. Only poison lets more in, and pays them in crumbs.':
    'Del veneno y de los frenos cuentan los {max} más fuertes, al {weights} por ciento de su valor. Así, un montón de iguales vale {ceiling} veces uno solo. Solo el veneno deja entrar más, y les paga con migas.',
  "A monster's card shows everything that is piled on it.":
    'La ficha de un monstruo muestra todo lo que lleva encima.',
  Poison: 'Veneno',
  'Every poisoned hit lays a dose of its own, which works for {secs}. A quick poisoner keeps several going by itself, and armour does nothing about any of them. Wash your hands.':
    'Cada golpe envenenado deja su propia dosis, que actúa durante {secs}. Un envenenador rápido mantiene varias a la vez, y la armadura no para ninguna. Lávate las manos.',
  'Rot and the flare': 'La podredumbre y el brote',
  "Each dose also rots {pct}% of the monster's full health a second, so poison keeps up in the late waves; a boss suffers {boss}% of that, less what it shrugs off. A new dose makes what is already there flare for {flare} of damage at once. The bigger they are, the more there is to go off.":
    'Cada dosis pudre además un {pct}% de la vida total del monstruo por segundo, así que el veneno sigue sirviendo en las oleadas tardías; un jefe sufre el {boss}% de eso, menos lo que resiste. Una dosis nueva hace brotar lo que ya había: {flare} de daño de golpe. Cuanto más grandes, más hay que se estropee.',
  Slow: 'Freno',
  'Each slow lasts {secs} and they pile the same way, to {pct}% at most. A slowed monster also takes a little more from every hit. It never quite stops. You have to admire that.':
    'Cada freno dura {secs} y se acumulan igual, hasta un {pct}% como mucho. Un monstruo frenado sufre además algo más con cada golpe. Nunca llega a pararse. Tiene su mérito.',
  Mending: 'Reparación',
  "Healers mend with every shot, so only while there is somebody to shoot at. Together they mend at most {pct}% of the crystal a second; totems, items and the hero's skills come on top of that. On an empty road they are only flowers.":
    'Los sanadores reparan con cada disparo, así que solo mientras haya a quién disparar. Todos juntos reparan como mucho el {pct}% del cristal por segundo; los tótems, los objetos y las habilidades del héroe van aparte. Con el camino vacío no son más que flores.',
  'What is capped outright': 'Lo que tiene tope',
  'Parts and connections take the chance to stun no higher than {stun}%, and to root no higher than {root}%; groups and talents add a little on top. Critical chance has no cap: what is past certain makes the critical harder. Nobody knows what it is more certain of.':
    'Las partes y las conexiones no suben la probabilidad de aturdir más allá del {stun}%, ni la de enraizar del {root}%; los grupos y los talentos añaden un poco. La de crítico no tiene tope: lo que pasa de seguro hace el crítico más fuerte. Nadie sabe qué hay más allá de seguro.',
  'Speed and reach past their caps': 'Velocidad y alcance por encima del tope',
  'No Ombrel shoots more than {hps} times a second or reaches further than {reach} tiles. Whatever it has beyond that turns into damage. This is not a village that throws things away.':
    'Ningún Ombrel dispara más de {hps} veces por segundo ni alcanza más de {reach} casillas. Lo que le sobra se convierte en daño. En este pueblo no se tira nada.',
  'Every beast in the group adds to the damage of all of them, and {min} or more also gain {pct}% critical chance. They egg each other on.':
    'Cada bestia del grupo sube el daño de todas, y {min} o más ganan además un {pct}% de probabilidad de crítico. Se pican entre ellas.',
  'Every bird in the group adds to its damage, and a larger flock shoots faster as well. None of them can bear to be second.':
    'Cada ave del grupo sube su daño, y una bandada mayor dispara además más deprisa. Ninguna soporta llegar segunda.',
  'Every aquatic in the group adds to its reach and to its chance to stun. The stumps stay damp for days.':
    'Cada acuático del grupo sube su alcance y su probabilidad de aturdir. Los tocones tardan días en secarse.',
  'Every bug in the group makes the poison of all of them stronger. They need one more than the others to get started, since two bugs is only a conversation.':
    'Cada bicho del grupo refuerza el veneno de todos. Necesitan uno más que los demás para empezar, porque dos bichos son solo una conversación.',
  'Every plant in the group adds to its mending and to its chance to root, and {pct}% to the moonshards of every kill. It is the only gardening that has ever paid.':
    'Cada planta del grupo sube su reparación y su probabilidad de enraizar, y añade un {pct}% a las esquirlas de cada baja. Es la única jardinería que ha dado dinero.',
  'Every reptile in the group deepens the slow of all of them. They see no reason why anything should hurry.':
    'Cada reptil del grupo ahonda el freno de todos. No ven por qué nada tendría que darse prisa.',
  'damage and crit': 'daño y crítico',
  'range and stun': 'alcance y aturdimiento',
  'heal and root': 'cura y raíces',
  '{cls} · {n} together': '{cls} · {n} juntos',
  'Three of the {cls} class stand together: their icon lights up under the wave, and a tap on it tells what the group is worth.':
    'Tres juntos de la misma clase ({cls}): su icono se enciende bajo la oleada, y al tocarlo dice lo que vale el grupo.',
  '{n} connection: +{pct}%': '{n} conexión: +{pct}%',
  '{n} connections: +{pct}%': '{n} conexiones: +{pct}%',
  '{cls} connections · {feeds}': '{cls}: conexiones · {feeds}',
  '{a} meets {b}': '{a} con {b}',
  GROUPS: 'GRUPOS',
  "Ombrels of one class on touching stumps make a group, and each member makes all of them better. Only a class's largest group counts, and the hero joins from wherever it is. From {n} of a class the whole town gets the bonus, and has to hear about it.":
    'Los Ombrels de una misma clase en tocones vecinos forman un grupo, y cada miembro mejora a todos. Solo cuenta el grupo mayor de cada clase, y el héroe se suma desde donde esté. A partir de {n} de una clase, la mejora es para todo el pueblo, que además tiene que oírlo.',
  CONNECTIONS: 'CONEXIONES',
  'Two neighbours are connected when the parts they turn to each other are of one class, and both get better at what that class does. Their bodies need have nothing in common. Many marriages here work that way.':
    'Dos vecinos están conectados cuando las partes con que se tocan son de la misma clase, y los dos mejoran en lo que hace esa clase. Sus cuerpos no necesitan tener nada en común. Aquí muchos matrimonios van así.',
  'The six faces': 'Las seis caras',
  'An Ombrel on a stump has six faces, one for each part; from the right and against the clock they are {faces}. Between neighbours the rule is: {pairs}. Nobody asked the tail.':
    'Un Ombrel en un tocón tiene seis caras, una por parte; desde la derecha y al revés que el reloj son {faces}. Entre vecinos se juntan {pairs}. A la cola nadie le preguntó.',
  'Reading the board': 'Leer el tablero',
  'Pick an Ombrel up and everybody shows a hexagon, each side in the colour of its part: put like against like. The small map under the wave shows what is connected, and a tap on it says what that is worth. Squinting is traditional but not required.':
    'Levanta un Ombrel y todos muestran un hexágono, con cada lado del color de su parte: junta iguales con iguales. El mapita bajo la oleada enseña lo que está conectado, y al tocarlo dice cuánto vale. Entornar los ojos es tradición, pero no hace falta.',
  'How many': 'Cuántas',
  'Connections are counted by class over the whole board, up to six, and everybody in one gets the bonus for the whole count. Each is worth more than the one before. A seventh is just showing off.':
    'Las conexiones se cuentan por clase en todo el tablero, hasta seis, y quien está en una recibe la mejora de todas. Cada una vale más que la anterior. La séptima ya es presumir.',
  SHAPES: 'FIGURAS',
  'Connected Ombrels that stand in the right shape earn a bonus on top, and there are {n} such shapes. The Shaman says it is geometry, in the voice she uses for curses.':
    'Los Ombrels conectados que forman la figura adecuada ganan una mejora aparte, y hay {n} figuras así. La chamana dice que es geometría, con la voz que usa para las maldiciones.',
  'An arrangement can pay by itself': 'Una colocación puede rendir por sí sola',
  "A shape pays the whole village, not only those who stand in it. Some lift every Ombrel in town, and others harden what walks the other village's road. In the story none of them counts. A shape may be turned any way round; the horde has no eye for it.":
    'Una figura rinde para todo el pueblo, no solo para quienes la forman. Unas mejoran a todos tus Ombrels y otras endurecen lo que recorre el camino del otro pueblo. En la historia no cuenta ninguna. Vale girada de cualquier manera; la horda no se fija.',
  'Three Ombrels in a triangle, each connected to both the others, give every Ombrel in town {pct}% more damage. No shape is smaller, and it is the only one you get told.':
    'Tres Ombrels en triángulo, cada uno conectado a los otros dos, dan un {pct}% más de daño a todos los Ombrels del pueblo. Ninguna figura es más pequeña, y es la única que te van a contar.',
  'Every edge has to be a real connection': 'Cada lado debe ser una conexión de verdad',
  'Wherever two Ombrels of a shape touch, their faces must match. Standing in a triangle is not enough. Any three people can do that, and at the well they do.':
    'Allí donde se toquen dos Ombrels de una figura, sus caras deben coincidir. No basta con ponerse en triángulo. Eso lo hacen tres cualesquiera, y junto al pozo lo hacen.',
  'Exactly that shape, and nothing more': 'Esa figura exacta, y nada más',
  'A shape counts only when it is the whole of a connected group. Connect one more Ombrel to it and it is another shape, or none. There is always somebody who wants to join in.':
    'Una figura solo cuenta si es el grupo conectado entero. Conéctale un Ombrel más y será otra figura, o ninguna. Siempre hay alguien que quiere apuntarse.',
  'The other {n} are yours to find': 'Las otras {n} te toca encontrarlas',
  'The other {n} are not written down here. When you make one, its mark appears under the wave, and a tap tells you what it pays. There was a list once, but a slime had it.':
    'Las otras {n} no están escritas aquí. Cuando formes una, su marca aparece bajo la oleada, y al tocarla te dice lo que da. Hubo una lista, pero se la comió un slime.',
  'A beast part with no better idea bites harder.':
    'Una parte de bestia, a falta de mejor idea, muerde más fuerte.',
  'A bird part with no better idea swings faster.':
    'Una parte de ave, a falta de mejor idea, golpea más deprisa.',
  'An aquatic part with no better idea numbs whatever it bites.':
    'Una parte acuática, a falta de mejor idea, entumece lo que muerde.',
  'A bug part with no better idea leaves something to rot.':
    'Una parte de bicho, a falta de mejor idea, deja algo pudriéndose.',
  'A plant part with no better idea mends the crystal.':
    'Una parte de planta, a falta de mejor idea, repara el cristal.',
  'A reptile part with no better idea chills whatever it bites.':
    'Una parte de reptil, a falta de mejor idea, enfría lo que muerde.',
  '{part}  ·  horn {tier}  ·  {cost} energy': '{part}  ·  cuerno {tier}  ·  {cost} de energía',
  '{name}  ·  {slot} {tier}': '{name}  ·  {slot} {tier}',
  '{cls} PARTS': 'PARTES: {cls}',
  '{n} of them, across the six slots. {habit}': 'Son {n}, repartidas en los seis huecos. {habit}',
  PARTS: 'PARTES',
  'This is every part there is, and what it does on the hero. The horn is a skill from the start and the tail another from level {tail}; eyes, ears, back and mouth work by themselves from levels {levels}. It took one man a whole winter, and he would like it read.':
    'Aquí están todas las partes que existen y lo que hacen en el héroe. El cuerno es una habilidad desde el principio, y la cola otra desde el nivel {tail}; ojos, orejas, espalda y boca funcionan solos desde los niveles {levels}. A un hombre le llevó un invierno entero, y le gustaría que alguien lo leyera.',
  'HOW IT ALL WORKS': 'CÓMO FUNCIONA TODO',
  '‹ {title}': '‹ {title}',
  '{title} ›': '{title} ›',
  'That picture is not in this build yet.': 'Esa imagen aún no está en esta versión.',
  'The guide did not arrive. Check the connection, then load the page again.':
    'La guía no ha llegado. Comprueba la conexión y vuelve a cargar la página.',
  'Three things are true of every road in Veldra until Monday. They are true in the village, over the fence and in practice alike.':
    'Tres cosas valen en todos los caminos de Veldra hasta el lunes. Valen igual en el pueblo, al otro lado de la valla y en las prácticas.',
  'the forest turns over in {left}': 'el bosque cambia en {left}',
};
