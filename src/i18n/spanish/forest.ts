// What the forest, its monsters and the village's deeds are called in Spanish.
//
// Ombrels, the village's people and the names of parts keep their own names. A moonshard is an "esquirla de luna",
// the Watch is "la Guardia".
export const forest: Readonly<Record<string, string>> = {
  // Monsters
  Slime: 'Slime',
  'Forest Slime': 'Slime del Bosque',
  'Gray Wolf': 'Lobo Gris',
  'Flowering Slime': 'Slime Florido',
  Treant: 'Treant',
  'Aqua Wolf': 'Lobo de Río',
  'Aqua Slime': 'Slime de Agua',
  'Elder Treant': 'Treant Anciano',
  Werewolf: 'Hombre Lobo',
  Dryad: 'Dríada',
  'Blossom Treant': 'Treant en Flor',
  'Alpha Wolf': 'Lobo Alfa',
  'Dryad Mage': 'Dríada Maga',
  'Mother Bear': 'Mamá Osa',
  'Tide Alpha': 'Alfa de la Marea',
  'Great Slime': 'Gran Slime',
  'Father Bear': 'Papá Oso',
  'Bomber Slime': 'Slime Bomba',
  'ZEK Bear': 'Oso ZEK',
  'Runner Wolf': 'Lobo Corredor',
  'ZEK Wolf': 'Lobo ZEK',
  'Slimes are mostly goo. Poison only half takes.':
    'Los slimes son casi todo baba. El veneno solo les hace la mitad.',
  'Forest slimes: goo with a grudge, and it floats — roots find nothing to hold. Poison half slides off.':
    'Slimes del bosque: baba con rencor, y encima flota; las raíces no encuentran de dónde agarrar. La mitad del veneno les resbala.',
  'Wolves do not do slow. Poison them, root them, but do not expect them to dawdle.':
    'Los lobos no saben ir despacio. Envenénalos, enraízalos, pero no esperes que se entretengan.',
  'The flowering ones drink poison and put out buds. Hit them with something blunt.':
    'Los floridos se beben el veneno y echan brotes. Dales con algo contundente.',
  'Treants are already rooted, thank you. Bring damage.': 'Los treants ya tienen raíces, gracias. Trae daño.',
  'River wolves are already wet and already cold. Bubbles and chill are wasted on them.':
    'Los lobos de río ya están mojados y ya tienen frío. Con ellos las burbujas y el hielo son un desperdicio.',
  'Aqua slimes live in bubbles. Bubbling them is a compliment.':
    'Los slimes de agua viven en burbujas. Meterlos en una es un cumplido.',
  'The elders walk on purpose. Rooting a tree has never once worked.':
    'Los ancianos andan porque quieren. Echarle raíces a un árbol no ha funcionado nunca.',
  'Werewolves shrug off cold and bubbles both. Poison and roots still work.':
    'Al hombre lobo le dan igual el frío y las burbujas. El veneno y las raíces aún sirven.',
  'Dryads are half sap. Poison thins out in them; everything else lands fine.':
    'Las dríadas son medio savia. El veneno se les diluye; todo lo demás entra bien.',
  'It is flowering. That is not a good sign. Roots hardly hold it, and half the poison is wasted.':
    'Está en flor. No es buena señal. Las raíces apenas lo sujetan, y la mitad del veneno se pierde.',
  'The alpha does not slow down and does not stay stunned. Kill it early or meet it late.':
    'El alfa no va más despacio ni se queda aturdido. Mátalo pronto o te lo encontrarás tarde.',
  'The mages talk their way out of bubbles. Roots still hold them, briefly.':
    'Las magas salen de las burbujas hablando. Las raíces todavía las sujetan, un momento.',
  'Cold and roots only half take on her. She is, however, extremely poisonable.':
    'El frío y las raíces solo le hacen la mitad. Eso sí, se la envenena de maravilla.',
  'A tide alpha shrugs off cold and bubbles both. Bring poison and bring a lot of it.':
    'Al alfa de la marea le dan igual el frío y las burbujas. Trae veneno, y trae mucho.',
  'The great one is mostly water and entirely unimpressed. Roots and cold, then.':
    'El grande es casi todo agua y no se impresiona con nada. Raíces y frío, pues.',
  'He shrugs off half of almost everything. There is no trick to this one, only damage.':
    'Casi todo le hace la mitad. Con este no hay truco, solo daño.',
  'A bomber slime! If it reaches the crystal it blows up. Aim at it.':
    '¡Un slime bomba! Si llega al cristal, explota. Apunta a ese.',
  'A ZEK bear! Bring it down before its time runs out, or it gets away.':
    '¡Un oso ZEK! Derríbalo antes de que se le acabe el tiempo, o se escapa.',
  'A runner! It carries dust. Bring it down before it reaches the small door.':
    '¡Un corredor! Lleva polvo. Derríbalo antes de que llegue a la puerta pequeña.',
  'A ZEK wolf! Bring it down before it reaches the small door.':
    '¡Un lobo ZEK! Derríbalo antes de que llegue a la puerta pequeña.',
  slimes: 'slimes',
  wolves: 'lobos',
  treants: 'treants',

  // What a village buys for the monsters it sends
  Health: 'Vida',
  Speed: 'Velocidad',
  Bite: 'Mordisco',
  'Poison resist': 'Resistencia al veneno',
  'Slow resist': 'Resistencia al freno',
  'Stun resist': 'Resistencia al aturdimiento',
  'Root resist': 'Resistencia a las raíces',

  // Grounds
  'The village square': 'La plaza del pueblo',
  'The Grove': 'La Arboleda',
  'The first lesson': 'La primera lección',
  'The Coliseum': 'El Coliseo',
  'Inside the Mountain': 'Dentro de la montaña',
  'The Earth Road': 'El Camino de Tierra',
  'The Pond': 'El Estanque',
  'The Ruins': 'Las Ruinas',
  'The High Pass': 'El Paso Alto',
  'The Peak': 'La Cumbre',
  'The Den': 'La Guarida',
  'A stand of {n}': 'Una guardia de {n}',

  // Deeds
  'The Line Holds': 'La línea aguanta',
  'Past The Second Horn': 'Más allá del segundo cuerno',
  'The Long Watch': 'La guardia larga',
  'Deep Water': 'Aguas profundas',
  'Nothing Left To Send': 'No les queda nada que mandar',
  'A Thousand Walked In': 'Entraron mil',
  'Five Big Ones': 'Cinco de los grandes',
  'The Long Night': 'La noche larga',
  'As They Came': 'Tal como llegaron',
  'One Ombrel': 'Un solo Ombrel',
  'A Thin Watch': 'Guardia escasa',
  'No Totems': 'Sin tótems',
  'One Class': 'Una sola clase',
  'All Six': 'Las seis',
  'Never Fell': 'Ni una caída',
  'Nothing Wasted': 'Aquí no se tira nada',
  'The Impatient': 'La impaciencia',
  'Bare Handed': 'A manos desnudas',
  'As Far As It Goes': 'Hasta donde da de sí',
  'Every Totem Standing': 'Todos los tótems en pie',
  'A Full Bench': 'El banquillo completo',
  'No Help At All': 'Sin ayuda ninguna',
  'Not One Bite': 'Ni un mordisco',
  'As The Shaman Left It': 'Como lo dejó la chamana',
  'Nothing Left To Learn': 'Nada más que aprender',
  'Twenty Berries': 'Veinte bayas',
  'Fifty Times Over': 'Cincuenta veces',
  'A Good Season': 'Buena cosecha',
  'A Full Purse': 'La talega llena',
  'On A Shoestring': 'Con cuatro perras',
  'Against The Rush': 'Contra las prisas',
  'Out Of Turn': 'Fuera de turno',
  'Thin Pickings': 'Poca miga',
  'In Spite Of It': 'A pesar de todo',
  'Hold to wave {wave}, which is the first wave that brings a boss.':
    'Aguanta hasta la oleada {wave}, la primera que trae un jefe.',
  'Hold to wave {wave}, by which point the road has brought two bosses and does not stop to ask.':
    'Aguanta hasta la oleada {wave}; para entonces el camino ha traído dos jefes y no se para a preguntar.',
  'Hold to wave {wave}. Most villages that get here got here with a plan.':
    'Aguanta hasta la oleada {wave}. Casi todos los pueblos que llegan aquí llegaron con un plan.',
  'Hold to wave {wave}, where what walks out of the forest stopped being a wave and became a queue.':
    'Aguanta hasta la oleada {wave}, donde lo que sale del bosque dejó de ser una oleada y pasó a ser una cola.',
  'Hold to wave {wave}. There is no trick left at this depth, only a Watch that was built right.':
    'Aguanta hasta la oleada {wave}. A estas alturas ya no quedan trucos, solo una Guardia bien montada.',
  'Put down a thousand monsters in a single run.': 'Acaba con mil monstruos en una sola partida.',
  'Fell five bosses in a single run.': 'Derriba cinco jefes en una sola partida.',
  'Hold one road for an hour without the crystal falling.':
    'Defiende un camino durante una hora sin que caiga el cristal.',
  'Hold to wave {wave} with nobody on the stumps above level 1.':
    'Aguanta hasta la oleada {wave} sin que nadie en los tocones pase del nivel 1.',
  'Hold to wave {wave} having placed exactly one Ombrel.':
    'Aguanta hasta la oleada {wave} habiendo colocado un Ombrel, y solo uno.',
  'Hold to wave {wave} having placed no more than three Ombrels.':
    'Aguanta hasta la oleada {wave} sin colocar más de tres Ombrels.',
  'Hold to wave {wave} without raising a totem.': 'Aguanta hasta la oleada {wave} sin levantar ningún tótem.',
  'Hold to wave {wave} fielding a single class.':
    'Aguanta hasta la oleada {wave} con una sola clase en el campo.',
  'Hold to wave {wave} having fielded every class.':
    'Aguanta hasta la oleada {wave} habiendo sacado todas las clases.',
  'Hold to wave {wave} without the hero going down once.':
    'Aguanta hasta la oleada {wave} sin que tu héroe caiga ni una vez.',
  'Hold to wave {wave} without selling an Ombrel.':
    'Aguanta hasta la oleada {wave} sin vender ningún Ombrel.',
  'Hold to wave {wave} having called fifteen waves early.':
    'Aguanta hasta la oleada {wave} habiendo adelantado quince oleadas.',
  'Hold to wave {wave} with no totems raised and nobody on the stumps above level 1.':
    'Aguanta hasta la oleada {wave} sin levantar tótems y sin que nadie en los tocones pase del nivel 1.',
  'Take an Ombrel all the way to level {level}.': 'Lleva a un Ombrel hasta el nivel {level}.',
  'Hold to wave {wave} with all {stones} totem slots filled.':
    'Aguanta hasta la oleada {wave} con las {stones} parcelas de tótem ocupadas.',
  'Place {n} Ombrels in a single run.': 'Coloca {n} Ombrels en una sola partida.',
  'Hold to wave {wave} without eating a berry or casting an ability.':
    'Aguanta hasta la oleada {wave} sin comer una baya ni usar una habilidad.',
  'Take the crystal to level {level}.': 'Lleva el cristal al nivel {level}.',
  'Hold to wave {wave} without anything reaching the crystal.':
    'Aguanta hasta la oleada {wave} sin que nada llegue al cristal.',
  'Hold to wave {wave} without spending a shard on the crystal.':
    'Aguanta hasta la oleada {wave} sin gastar ni una esquirla en el cristal.',
  'Take the hero to level {level}.': 'Lleva a tu héroe al nivel {level}.',
  'Eat twenty berries in a single run.': 'Come veinte bayas en una sola partida.',
  "Cast the hero's ability fifty times in a single run.":
    'Usa la habilidad de tu héroe cincuenta veces en una sola partida.',
  'Earn twenty thousand moonshards in a single run.':
    'Gana veinte mil esquirlas de luna en una sola partida.',
  "Hold {n} moonshards in the purse at once. Earning them is the road's doing; keeping them is yours.":
    'Ten {n} esquirlas de luna en la talega a la vez. Ganarlas es cosa del camino; guardarlas es cosa tuya.',
  'Hold to wave {wave} having earned under five thousand moonshards.':
    'Aguanta hasta la oleada {wave} habiendo ganado menos de cinco mil esquirlas de luna.',
  'Hold to wave {wave} in a week the forest walks faster than it should.':
    'Aguanta hasta la oleada {wave} en una semana en que el bosque anda más deprisa de lo debido.',
  'Hold to wave {wave} in a week bosses arrive on waves that were not owed one.':
    'Aguanta hasta la oleada {wave} en una semana en que los jefes llegan en oleadas a las que no les tocaba.',
  'Hold to wave {wave} in a week the forest pays less for every kill.':
    'Aguanta hasta la oleada {wave} en una semana en que el bosque paga menos por cada baja.',
  'Hold to wave {wave} fielding the very class the week is punishing.':
    'Aguanta hasta la oleada {wave} con la misma clase a la que castiga la semana.',

  // Titles. They fit whoever wears them, so none has a gender
  'the Unbroken': 'inquebrantable',
  'the Unlevelled': 'sin niveles',
  'the Lone Hand': 'con una sola mano',
  'the Totemless': 'sin tótems',
  'the Single-Minded': 'de idea fija',
  'the Unfallen': 'siempre en pie',
  'the Impatient': 'impaciente',
  'the Bare-Handed': 'a puño limpio',
  'the Plain-Cored': 'de núcleo sencillo',
  'the Veteran': 'con mucho camino',
  'the Unspent': 'de talega llena',
  'the Horn-Deaf': 'de oído duro',
  'the Contrary': 'a contracorriente',

  // What omens do
  Beast: 'Bestia',
  Bird: 'Ave',
  Aquatic: 'Acuático',
  Bug: 'Bicho',
  Plant: 'Planta',
  Reptile: 'Reptil',
  '{cls}s': 'Clase {cls}',
  'Every pair of eyes': 'Todos los ojos',
  'Every pair of ears': 'Todas las orejas',
  'Every horn': 'Todos los cuernos',
  'Every mouth': 'Todas las bocas',
  'Every back': 'Todas las espaldas',
  'Every tail': 'Todas las colas',
  'Every {part}': 'Ombrels con {part}',
  '{shape} bodies': 'Cuerpo {shape}',
  '{who}: {sign}{n}% damage.': '{who}: {sign}{n}% de daño.',
  '{who}: {sign}{n}% fire rate.': '{who}: {sign}{n}% de cadencia.',
  '{who}: {sign}{n}% range.': '{who}: {sign}{n}% de alcance.',
  '{who}: {sign}{n}% critical chance.': '{who}: {sign}{n}% de probabilidad de crítico.',
  '{who}: {sign}{n}% poison.': '{who}: {sign}{n}% de veneno.',
  '{who}: {sign}{n}% slow.': '{who}: {sign}{n}% de freno.',
  '{who}: {sign}{n}% mending.': '{who}: {sign}{n}% de reparación.',
  'Every wave past {from} has a {n}% chance of bringing a boss it was not owed.':
    'Cada oleada después de la {from} tiene un {n}% de probabilidad de traer un jefe que no le tocaba.',
  'Bosses shrug off {n}% more of what you put on them.':
    'A los jefes les resbala un {n}% más de lo que les eches.',
  'Every kill pays {n}% fewer moonshards.': 'Cada baja paga un {n}% menos de esquirlas de luna.',
  'Every kill pays {n}% more moonshards.': 'Cada baja paga un {n}% más de esquirlas de luna.',
  'Waves come {n}% sooner.': 'Las oleadas llegan un {n}% antes.',
  'Waves come {n}% later.': 'Las oleadas llegan un {n}% más tarde.',
  'The crystal fires {n}% less often.': 'El cristal dispara un {n}% menos a menudo.',
  'The crystal fires {n}% more often.': 'El cristal dispara un {n}% más a menudo.',
  'The forest walks {n}% slower.': 'El bosque anda un {n}% más despacio.',
  'The forest walks {n}% faster.': 'El bosque anda un {n}% más deprisa.',

  // The omens. Names of parts stay English and have no gender here
  'Rust in the Teeth': 'Óxido en los dientes',
  'the well water tastes of nails': 'el agua del pozo sabe a clavos',
  'Wrench mended the well with what there was, which was nails. The beasts drink first and drink the most. On market day Brisket bit a slime as hard as he could, and it asked whether he had started.':
    'Wrench arregló el pozo con lo que había, que eran clavos. Las bestias beben las primeras y beben más que nadie. El día de mercado Brisket mordió a un slime con todas sus fuerzas, y el slime preguntó si ya había empezado.',
  'The Long Molt': 'La muda larga',
  'a feather in the soup, and then the rest of the wing': 'una pluma en la sopa, y luego el resto del ala',
  'Gale began molting over the bread dough, and the baker is still finding out how much. Whistle started the day after. Now they shoot, look down to see what fell off, and shoot again.':
    'Gale empezó a mudar encima de la masa del pan, y el panadero todavía anda averiguando cuánto. Whistle empezó al día siguiente. Ahora disparan, miran al suelo a ver qué se les ha caído y vuelven a disparar.',
  'Deepwater Silt': 'Cieno del fondo',
  'the river came up brown and would not say why': 'el río bajó marrón y no quiso decir por qué',
  'Squelch went down to the bottom of the river for a lost boot and came back with most of the bottom. No boot; a slime has it. Nothing that lives in that water can see past its own whiskers this week.':
    'Squelch bajó al fondo del río a por una bota perdida y volvió con casi todo el fondo. La bota, no: la tiene un slime. Esta semana nadie que viva en esa agua ve más allá de sus bigotes.',
  'Thin Venom': 'Veneno aguado',
  'a wasp said excuse me': 'una avispa ha pedido perdón',
  'Nibble left the venom jar out overnight with the lid off, and it rained. How much of it is rain now, nobody can say. Crumb has tried it on the same wolf three days running, and the wolf has put on weight.':
    'Nibble dejó el tarro del veneno fuera toda la noche, sin tapa, y llovió. Cuánto de lo que hay dentro es lluvia, ya nadie lo sabe. Crumb lleva tres días probándolo con el mismo lobo, y el lobo ha engordado.',
  'The Dry Spring': 'La fuente seca',
  'the bucket came up with a frog in it and nothing else': 'el cubo subió con una rana y nada más',
  "The spring behind Fernanda's garden stopped without notice. She carries her water up from the river now, and has not complained once, in a way you can hear across the square. The plants have hardly enough left to mend with.":
    'La fuente de detrás del huerto de Fernanda se paró sin avisar. Ahora sube el agua del río, y no se ha quejado ni una vez, de una manera que se oye en toda la plaza. A las plantas apenas les queda con qué reparar el cristal.',
  'Warm Blood': 'Sangre templada',
  'not one lizard in the shade': 'ni un lagarto a la sombra',
  'Basker found out that the back wall of the bakery stays warm all day, and made the mistake of telling the other reptiles. They go to the road straight from the bricks. A wolf that has been hit by one goes on at the same pace, only warmer.':
    'Basker descubrió que la pared trasera de la panadería está caliente todo el día, y cometió el error de contárselo a los demás reptiles. Van al camino directos desde los ladrillos. El lobo al que aciertan sigue al mismo paso, solo que más calentito.',
  'The Slack {name}': '{name} sin tensar',
  'something is humming flat, and it is the {name}': 'algo zumba desafinado, y es {name}',
  'Rumble stood about in the drizzle, and the string of the {name} stretched. Wrench took it in by three turns, then by four, and then went home. It still makes the noise, but not the hole.':
    'Rumble se quedó bajo la llovizna, y la cuerda de {name} se dio de sí. Wrench la tensó tres vueltas, luego cuatro, y luego se fue a casa. El ruido lo sigue haciendo; el agujero, no.',
  'The Stiff {name}': '{name} con almidón',
  'a {name} on the washing line, standing up': '{name} en el tendedero, de pie',
  "After the Council dinner the tablecloths went to the laundry, and Nibble's {name} went with them. It came back starched and opens about as far as a cupboard in a small kitchen. The laundry says it was like that.":
    'Después de la cena del Consejo mandaron los manteles a la lavandería, y Nibble se dejó {name} entre ellos. Volvió con almidón, y ahora se abre lo que un armario en una cocina pequeña. En la lavandería dicen que ya venía así.',
  'Boiled {name}': '{name} a la cazuela',
  'the {name} has gone the colour of supper': '{name} se ha puesto del color de la cena',
  'Sizzle climbed into the wash boiler for a nap and was woken by three neighbours with butter. The {name} went in blue and came out red. It will be hard again by Monday; until then it hits like a wet glove.':
    'Sizzle se metió en la caldera de la colada a echar la siesta, y lo despertaron tres vecinos con mantequilla. {name} entró de color azul y salió de color rojo. El lunes volverá a estar en su punto; hasta entonces pega como un guante mojado.',
  'Jam in the {name}': '{name} con mermelada',
  'plums on the stove, and a {name} at the window': 'ciruelas al fuego, y {name} en la ventana',
  'The baker put forty jars of plum jam on the sill to cool. By evening there were thirty-one, and every {name} in the village was stuck half shut. They can still bite, once they have pulled themselves loose from the last one.':
    'El panadero puso a enfriar en el alféizar cuarenta tarros de mermelada de ciruela. Al anochecer quedaban treinta y uno, y cada {name} del pueblo se había quedado a medio cerrar. Morder, muerden, en cuanto se despegan del mordisco anterior.',
  'The Buried {name}': '{name} bajo tierra',
  'the squirrels are counting, and they have got as far as the {name}':
    'las ardillas van contando, y ya han llegado a {name}',
  'The squirrels started early this year and are not looking at what they bury. Anybody wearing a {name} has been under the lawn at least once. They dig themselves out in time for the fight, and fight like people who have been digging.':
    'Este año las ardillas han empezado pronto y no miran lo que entierran. Quien lleva {name} ha estado bajo el césped por lo menos una vez. Salen a tiempo para la pelea, y pelean como quien viene de cavar.',
  'The Cold {name}': '{name} a la sombra',
  'frost on the {name}, and it is noon': 'escarcha en {name}, y es mediodía',
  'The Village Council put up a notice board, and its shadow lies on Bramble from breakfast to supper. A {name} that never warms up does not throw far. There is one notice on the board, about keeping the square sunny.':
    'El Consejo del Pueblo puso un tablón de anuncios, y su sombra le cae encima a Bramble desde el desayuno hasta la cena. Con {name} siempre en frío no se lanza lejos. En el tablón hay un solo anuncio: que se mantenga la plaza soleada.',
  'The Heavy Horn': 'El cuerno pesado',
  'hats are sitting lower than they did': 'los sombreros quedan más bajos que antes',
  'A pedlar came by with horn polish, and everybody bought a tin. It sets like plaster, and no head in the village is being held up straight. Puddle says no pedlar of that name lives in Puddleford. Nobody had mentioned a name.':
    'Pasó un buhonero con cera para cuernos, y todo el mundo compró una lata. Fragua como el yeso, y en el pueblo no queda una cabeza derecha. Puddle dice que en Puddleford no vive ningún buhonero con ese nombre. Nadie había dicho ningún nombre.',
  'Clouded Eyes': 'Ojos nublados',
  'eleven sacks of onions and one sharp knife': 'once sacos de cebollas y un cuchillo afilado',
  'To save time, the whole onion harvest was chopped in the square on one afternoon. Nobody has seen clearly since. The Watch still hits what it aims at, only never in the place it had in mind.':
    'Para ganar tiempo se picó toda la cosecha de cebollas en la plaza, en una sola tarde. Desde entonces nadie ve claro. La Guardia sigue dando a lo que apunta, solo que nunca donde tenía pensado.',
  'Sodden Backs': 'Espaldas empapadas',
  'rain from the left': 'lluvia por la izquierda',
  "It rained sideways for three days, which is the one direction an Ombrel's coat does not cover. Every back in the Watch is wet through. You cannot throw far like that; you can only throw, and then mention your back.":
    'Llovió de lado tres días, que es la única dirección que no cubre el pelaje de un Ombrel. No queda en la Guardia una espalda seca. Así no se puede lanzar lejos; solo se puede lanzar, y luego hablar de la espalda.',
  'The Sumo Slump': 'El bajón del sumo',
  'two pies are missing, and so is the table': 'faltan dos tartas, y la mesa también',
  'Brisket and Basker were asked to judge the pies and did not want to be unfair to any of them. It took six people to put them back on their stumps. Everyone built along those lines is fighting sitting down.':
    'A Brisket y a Basker les pidieron que juzgaran las tartas, y no quisieron ser injustos con ninguna. Hicieron falta seis personas para devolverlos a sus tocones. Todos los de esa hechura pelean sentados.',
  'Curl Rot': 'La peste de los rizos',
  'the wool on the line is scratching itself': 'la lana del tendedero se está rascando',
  'Something came home in a second-hand jumper and went round everybody with curls in a day. It itches. Nibble says so between shots, at length. Fernanda does not say so, but she puts the shot down to scratch.':
    'Algo llegó a casa en un jersey de segunda mano, y en un día había pasado por todos los que tienen rizos. Pica. Nibble lo cuenta entre disparo y disparo, con detalle. Fernanda no lo cuenta, pero deja el disparo en el suelo para rascarse.',
  'The Deep Horn': 'El cuerno profundo',
  'a horn under the hill, and not one of ours': 'un cuerno bajo la colina, y no es de los nuestros',
  'Somebody blew a horn deep in the forest, in the middle of the night, and Whistle, who was brought up properly, answered it. Large things have been arriving on waves that were not owed one. They all say they were invited.':
    'Alguien tocó un cuerno en lo hondo del bosque, en plena noche, y Whistle, que está bien educado, contestó. Desde entonces llegan cosas grandes en oleadas a las que no les tocaba. Todas dicen que las han invitado.',
  'Thick Hide': 'Pellejo duro',
  'the ditch below the tannery is running brown': 'la acequia de la curtiduría baja marrón',
  'The tanner emptied the old vat into the ditch, and the ditch goes to the forest. The biggest of them have been bathing in it. Wrench tapped one with a hammer, to see, and is now asking round for a hammer.':
    'El curtidor vació la tina vieja en la acequia, y la acequia va al bosque. Los más grandes se han estado bañando en ella. Wrench le dio a uno con un martillo, por ver, y ahora anda preguntando quién le presta un martillo.',
  'The Lean Season': 'Vacas flacas',
  'a moth flew out of the bank': 'del banco ha salido volando una polilla',
  'It was a poor year in the forest as well, and the horde walks in with its pockets hanging out. The banker shook a whole treant and got two moonshards and a button. The button has been entered in the book.':
    'En el bosque también ha sido mal año, y la horda entra con los bolsillos del revés. El banquero sacudió un treant entero y sacó dos esquirlas de luna y un botón. El botón consta en el libro.',
  'Short Nights': 'Noches cortas',
  'the rooster is arguing with the clock': 'el gallo discute con el reloj',
  'Somebody put the village clock forward, so that the night watch could go home sooner. The horde goes by the same clock. Now it turns up during supper. The Council has asked who did it, and everybody has asked the Council.':
    'Alguien adelantó el reloj del pueblo para que el turno de noche se fuera antes a casa. La horda se guía por el mismo reloj. Ahora se presenta a media cena. El Consejo ha preguntado quién ha sido, y todo el mundo se lo ha preguntado al Consejo.',
  'A Dim Core': 'Un núcleo apagado',
  'you can look straight at the crystal, and it looks away':
    'se puede mirar el cristal de frente, y es él quien aparta la vista',
  'Crumb borrowed a little light from the crystal to finish a chapter, and it was that kind of book. The crystal has been yawning between shots for days. The Shaman took the book away and is on chapter nine.':
    'Crumb le pidió prestada al cristal un poco de luz para acabar un capítulo, y era de esos libros. El cristal lleva días bostezando entre disparo y disparo. La chamana se llevó el libro y va por el capítulo nueve.',
  'The Hurrying': 'Las prisas',
  'even the snails have somewhere to be': 'hasta los caracoles llegan tarde a algo',
  'Puddleford nailed a board to the first tree of the forest: CRYSTAL CLOSES AT SIX. It does not close. The horde comes down the road at a trot all the same, looking at the sun.':
    'Los de Puddleford clavaron una tabla en el primer árbol del bosque: EL CRISTAL CIERRA A LAS SEIS. No cierra. La horda baja por el camino al trote de todos modos, mirando el sol.',
  'Hot Blood': 'Sangre caliente',
  'steam from the stable, and no kettle': 'sale vapor del establo, y no hay tetera',
  'The cook dropped the whole jar of mustard into the stew and served it anyway. Most people left. The beasts had seconds, and Rumble has been steaming at the ears ever since and asking what there is to bite.':
    'Al cocinero se le cayó el tarro entero de mostaza en el guiso, y lo sirvió igual. Casi todos se fueron. Las bestias repitieron, y desde entonces Rumble echa humo por las orejas y pregunta qué hay para morder.',
  'The Quick Wind': 'El viento ligero',
  'three hats went past before breakfast': 'han pasado tres sombreros antes del desayuno',
  "A wind came in off the hills and will not sit down. It takes the miller's hat every morning, and it turns the birds round after every shot, so that they are ready for the next one sooner. The birds are all for it.":
    'Ha bajado de los montes un viento que no quiere sentarse. Todas las mañanas se lleva el sombrero del molinero, y a las aves les da la vuelta después de cada disparo, así que antes están listas para el siguiente. Las aves, encantadas.',
  'Spring Tide': 'Marea viva',
  "a fish on the baker's second step": 'un pez en el segundo escalón de la panadería',
  'The river came up in the night and stood outside the bakery like anybody else. Squelch said it sounded like the river, and for once there was no arguing. The aquatics can reach a good deal further, now that further is wet too.':
    'El río subió de noche y se puso a la cola de la panadería como cualquiera. Squelch dijo que sonaba como el río, y por una vez no hubo discusión. Los acuáticos llegan bastante más lejos, ahora que lejos también está mojado.',
  'The Black Bloom': 'La flor negra',
  'the grass has moved away from something behind the shed':
    'la hierba se ha apartado de algo que hay detrás del cobertizo',
  "A black flower opened behind Nibble's shed, and the cat went to live with the neighbours. The bugs take their supper there now and come back humming. Do not let them lick the spoon.":
    'Detrás del cobertizo de Nibble se abrió una flor negra, y el gato se fue a vivir con los vecinos. Los bichos cenan ahora allí y vuelven tarareando. Que nadie les deje chupar la cuchara.',
  Rootfall: 'Lluvia de raíces',
  'a crack in the ceiling, and the crack is green': 'una grieta en el techo, y la grieta es verde',
  'Roots came down through the ceiling of the Council house, felt their way along the table and left by the window, toward the crystal. The plants have been mending it through them, day and night. The hole is in the minutes.':
    'Por el techo de la casa del Consejo bajaron unas raíces, recorrieron la mesa a tientas y salieron por la ventana, hacia el cristal. Las plantas lo reparan a través de ellas, de día y de noche. El agujero consta en acta.',
  'The Long Frost': 'La helada larga',
  'the milk was delivered standing up': 'la leche ha llegado de pie',
  'The frost came early and stayed to dinner. The washing stands up by itself, and so does Basker, who has to be carried to the road and pointed. Whatever a frozen reptile hits is in no hurry afterwards.':
    'La helada vino pronto y se quedó a cenar. La colada se tiene sola, y Basker también: hay que llevarlo al camino en brazos y apuntarlo. A quien le acierta un reptil congelado se le pasan las prisas.',
  'A Busy {name}': '{name} sin descanso',
  'dust over every fence, and the slap of a {name}': 'polvo sobre todas las vallas, y golpes de {name}',
  'It was rug day, and anybody with a {name} was asked round to help. They beat forty rugs in one morning and have kept the swing. A goat was also on the fence, and is very clean.':
    'Era día de alfombras, y a quien tenía {name} lo llamaron para ayudar. Sacudieron cuarenta en una mañana, y el gesto se les ha quedado. En la valla había también una cabra, y está limpísima.',
  'The Oiled {name}': '{name} con aceite',
  'the {name} has stopped squeaking': '{name} ya no chirría',
  'After eleven years of remarks, Wrench went round with a can and oiled every {name} in the village. Things in the forest used to hear one turn and step aside. Now the first they know of it is the arrow.':
    'Después de once años de indirectas, Wrench salió con la aceitera y engrasó cada {name} del pueblo. Antes, en el bosque oían el chirrido y se hacían a un lado. Ahora lo primero de lo que se enteran es de la flecha.',
  'A Polished {name}': '{name} como un espejo',
  'somebody has been at the {name} with vinegar': 'alguien le ha dado con vinagre a {name}',
  'Brisket lost at cards and had to let Crumb polish the {name}. It throws the sun right across the square, and whatever the sun lands on turns out to be in reach. He says it is undignified, and sits where the light is best.':
    'Brisket perdió a las cartas y tuvo que dejar que Crumb le sacara brillo a {name}. El reflejo cruza la plaza entera, y todo lo que alumbra resulta estar a tiro. Él dice que es indigno, y se sienta donde mejor luz hay.',
  'Dew on the {name}': '{name} con rocío',
  'every thread of the {name} is showing': 'a {name} se le ven todos los hilos',
  'Basker slept out, and in the morning there was dew on every thread of the {name}. It can feel a footstep at the far end of the road and say which foot. It also knew who had been at the pantry, and breakfast was quiet.':
    'Basker durmió al raso, y por la mañana había rocío en cada hilo de {name}. Nota una pisada en la otra punta del camino, y sabe de qué pie. También supo quién había estado en la despensa, y en el desayuno no habló nadie.',
  'The Fat {name}': '{name} de buen año',
  'the mice are walking round the {name}, measuring': 'los ratones le dan vueltas a {name}, midiendo',
  'It rained when it should and stopped when it should, and the Village Council has written to ask who is responsible. Every {name} came up as thick as a bolster. Swing one at a slime and you have to go and fetch the slime.':
    'Llovió cuando debía y paró cuando debía, y el Consejo del Pueblo ha escrito para preguntar quién es el responsable. Cada {name} ha salido con el grosor de un almohadón. Se le da con eso a un slime, y luego hay que ir a buscar el slime.',
  'The {name} Bites': '{name} muerde',
  'the {name} had more teeth at breakfast than at supper':
    '{name} tenía más dientes en el desayuno que en la cena',
  'Trickle left the {name} in the rain barrel overnight and got it back with twice the teeth. They are ice, and will last until Monday if nobody breathes on them. Trickle has been eating outside.':
    'Trickle dejó {name} toda la noche en el barril de la lluvia, y por la mañana había el doble de dientes. Son de hielo, y durarán hasta el lunes si nadie les echa el aliento. Trickle come fuera.',
  'Keen Eyes': 'Vista fina',
  'carrots again': 'zanahorias otra vez',
  "The carrots came up all at once, and there was nothing else to eat for six days. By the fourth the Watch could pick out one eyelash on a wolf, and hit it. People have also begun to notice the dust on each other's shelves.":
    'Salieron todas las zanahorias a la vez, y en seis días no hubo otra cosa que comer. Al cuarto, la Guardia ya distinguía una pestaña de un lobo, y le acertaba. La gente también ha empezado a fijarse en el polvo de las estanterías ajenas.',
  'Rich Loam': 'Tierra generosa',
  'the worms have grown fat and are keeping quiet about it':
    'las lombrices han engordado y no sueltan prenda',
  'The moles have been turning up moonshards, and the horde carries them in on its feet. Anything that falls over on the road leaves more behind than it used to. The banker was seen out there at night with a sieve, and said good evening first.':
    'Los topos están sacando esquirlas de luna, y la horda las trae pegadas a los pies. Todo lo que cae en el camino deja más que antes. Al banquero lo vieron allí de noche con un cedazo, y fue él quien saludó primero.',
  'The Slow Forest': 'El bosque lento',
  'not one apple left, and a great deal of sighing in the trees':
    'ni una manzana, y mucho suspiro entre los árboles',
  'The orchard gate was left open on the forest side, and the horde ate everything, pips included. It now comes down the road with one hand on its stomach. The Council has thanked the orchard. The owner would like to be thanked in apples.':
    'La verja del huerto se quedó abierta por el lado del bosque, y la horda se lo comió todo, pepitas incluidas. Ahora baja por el camino con una mano en la barriga. El Consejo le ha dado las gracias al huerto. El dueño las preferiría en manzanas.',
  'A Bright Core': 'Un núcleo brillante',
  'moths at noon': 'polillas a mediodía',
  'The Shaman dusted the crystal, which had not occurred to anybody. About a third of it was dust. It fires more often now, hums in tune, and has to be asked to stop at bedtime.':
    'La chamana le quitó el polvo al cristal, cosa que no se le había ocurrido a nadie. Un tercio era polvo. Ahora dispara más a menudo, tararea afinado y hay que pedirle que pare a la hora de dormir.',
};
