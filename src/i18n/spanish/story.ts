/** The story: its road map, and the cards, missions and refusals of a day. */
export const story: Readonly<Record<string, string>> = {
  'Tap the glowing stump by the crossing, then choose Brisket.':
    'Toca el tocón que brilla junto al cruce y elige a Brisket.',
  'Tap the glowing stump by the farm house, then choose Fernanda.':
    'Toca el tocón que brilla junto a la granja y elige a Fernanda.',
  'Tap Brisket, then the helmet. Choose his RUNE and press Wear.':
    'Toca a Brisket y luego el casco. Elige su RUNA y pulsa Poner.',
  'Tap the glowing stump beside Brisket, then choose Rumble.':
    'Toca el tocón que brilla al lado de Brisket y elige a Rumble.',
  'Tap the glowing stump by the forge house, then choose Squelch.':
    'Toca el tocón que brilla junto a la forja y elige a Squelch.',
  'Tap Brisket, then the green arrow.': 'Toca a Brisket y luego la flecha verde.',
  'Tap the glowing stump by the crossing, then choose Crumb.':
    'Toca el tocón que brilla junto al cruce y elige a Crumb.',
  "Tap the food badge beside Fernanda's stump, then choose Wood.":
    'Toca la insignia de comida junto al tocón de Fernanda y elige Madera.',
  'Walkers take after whoever sends them.\nTap that Ombrel, then the green arrow, up to level {n}.':
    'Los caminantes se parecen a quien los envía.\nTócalo y luego la flecha, hasta el nivel {n}.',
  "No food, no walkers. Tap the farm's badge, then choose Food.":
    'Sin comida no hay caminantes. Toca la insignia de la granja y elige Comida.',
  'Nobody sees what is biting the crystal. Squelch by the lowest torch and Trickle on the stump above him light it together.':
    'Algo muerde el cristal a oscuras, y nadie lo ve. Squelch, en la antorcha de más abajo, y Trickle, en el tocón de encima, lo alumbran entre los dos.',
  'A torch has lost its keeper, and nobody sees what is biting the crystal. Tap whoever fell, then the green plus.':
    'Una antorcha se ha quedado sin nadie, y algo muerde el cristal a oscuras. Toca a quien cayó y luego la cruz verde.',
  'The Village Wakes': 'El pueblo despierta',
  'Wood and Stone': 'Madera y piedra',
  'The Forge': 'La forja',
  'The Longest Night': 'La noche más larga',
  "Let's go!": '¡Vamos!',
  Back: 'Atrás',
  Next: 'Siguiente',
  'Do not show this again': 'No volver a mostrar',
  '{n} waves': '{n} oleadas',
  'The road does not end at the mountain. It has only been walked that far. More of it is coming.':
    'El camino no acaba en la montaña. Solo se ha andado hasta ahí. Viene más.',
  'BEYOND THE MOUNTAIN': 'TRAS LA MONTAÑA',
  Soon: 'Pronto',
  'Hold {name} first': 'Primero: {name}',
  'Not yet': 'Aún no',
  'Walk it again': 'Repetir',
  'Set out': 'En marcha',
  HELD: 'LOGRADA',
  NEXT: 'SIGUIENTE',
  'ROAD NORTH': 'CAMINO DEL NORTE',
  'The story': 'La historia',
  'One stop at a time.': 'Las paradas, de una en una.',
  'The ground at {name} is still being cut. It is next.':
    'El terreno de {name} aún se está desbrozando. Es lo siguiente.',
  'The road is walked. The mountain is quiet.': 'El camino está andado. La montaña calla.',
  '{held} of {total} held  ·  next: {name}': '{held} de {total} días aguantados  ·  siguiente: {name}',
  'Hold {n} waves and beat the {boss}': 'Vence {n} oleadas. Jefe: {boss}',
  'Hold {n} waves': 'Aguanta {n} oleadas',
  'Put {n} Ombrels on the stumps': 'Pon {n} Ombrels en los tocones',
  'Put an Ombrel beside the farm house': 'Pon un Ombrel junto a la granja',
  'Put an Ombrel beside the forge house': 'Pon un Ombrel junto a la forja',
  'Put an Ombrel on a stump by the road': 'Pon un Ombrel junto al camino',
  'Make {n} {what}': 'Produce {n} de {what}',
  'Set a house to make {what}': 'Pon una casa a producir {what}',
  'Send {n} walkers up the road': 'Envía {n} caminantes al camino',
  'Forge a totem': 'Forja un tótem',
  'Stand a totem on a plot': 'Pon un tótem en una parcela',
  'Forge an item': 'Forja un objeto',
  'Use an item in the fight': 'Usa un objeto en la pelea',
  'Hold a feast: tap the crystal': 'Da un banquete: toca el cristal',
  'Shut a road with rubble {n} times': 'Cierra un camino {n} veces',
  'Drop the rocks on the {boss}': 'Tira las rocas sobre el {boss}',
  'last boss': 'último jefe',
  'Put a rune or a charm on an Ombrel': 'Ponle runa o amuleto a alguien',
  'Level up an Ombrel': 'Sube de nivel a un Ombrel',
  'Light {n} torches to their fullest': 'Enciende {n} antorchas al máximo',
  'Keep the crystal standing until the last wave is beaten. The horn at the top right calls the next wave in early, and an early wave pays more moonshards.':
    'Mantén el cristal en pie hasta vencer a la última oleada. El cuerno de arriba a la derecha adelanta la siguiente, y una oleada adelantada paga más esquirlas.',
  'Tap a stump with a + on it, then choose an Ombrel from the tray. Each one costs moonshards, and every kill pays more.':
    'Toca un tocón con un + y elige un Ombrel de la bandeja. Cada uno cuesta esquirlas, y cada baja paga más.',
  'Whoever stands on the stump beside a farm house works it, and the house makes food, wood or stone. Tap that stump, then choose an Ombrel.':
    'Quien está en el tocón junto a una granja la trabaja, y la casa produce comida, madera o piedra. Toca ese tocón y elige un Ombrel.',
  'Whoever stands on the stump by the forge house spends food on walkers, who go up the road and hold it until they fall. Tap that stump, then choose an Ombrel.':
    'Quien está en el tocón junto a la forja gasta comida en caminantes, que suben por el camino y lo aguantan hasta que caen. Toca ese tocón y elige un Ombrel.',
  'The stumps along the road are where Ombrels fight. Tap one by the crossing, then choose an Ombrel to stand on it.':
    'En los tocones junto al camino es donde pelean los Ombrels. Toca uno del cruce y elige un Ombrel para que se suba.',
  "Tap the badge beside a house's stump and choose {what}. A house makes one thing at a time, and changing it starts its clock again.":
    'Toca la insignia junto al tocón de una casa y elige {what}. Una casa produce una sola cosa a la vez, y al cambiarla su reloj vuelve a empezar.',
  'A house makes {what} while an Ombrel works it. Set a house to {what}, keep somebody on its stump, and every batch adds to the count.':
    'Una casa produce {what} mientras la trabaja un Ombrel. Pon una casa a producir {what}, deja a alguien en su tocón, y cada tanda suma.',
  'The road house sends walkers up the road while an Ombrel stands on its stump, paying for each from the stock. Keep its worker there, and the houses making what it eats.':
    'La casa del camino envía caminantes mientras haya un Ombrel en su tocón, y paga cada uno de la despensa. Deja ahí a quien la trabaja, y a las casas produciendo lo que come.',
  'Tap the anvil by the forge house and choose a totem. It is paid for in wood and stone, so set the houses to make them first.':
    'Toca el yunque junto a la forja y elige un tótem. Se paga con madera y piedra, así que pon antes las casas a producirlas.',
  'A forged totem waits on the totem tray. Tap an empty totem plot, then choose it: a totem helps every Ombrel on the ground at once.':
    'Un tótem forjado espera en la bandeja de tótems. Toca una parcela vacía y elígelo: un tótem ayuda a la vez a todos los Ombrels del terreno.',
  'Tap the anvil by the forge house and choose an item. It is paid for in wood and stone, and goes in the bag once it is made.':
    'Toca el yunque junto a la forja y elige un objeto. Se paga con madera y piedra, y va a la bolsa en cuanto está hecho.',
  'Forged items wait in the item tray. Drag one onto the road, a monster or an Ombrel, whichever it is for. A War Drum works at any time.':
    'Los objetos forjados esperan en la bandeja de objetos. Arrastra uno al camino, a un monstruo o a un Ombrel, según para qué sea. Un Tambor sirve en cualquier momento.',
  'A feast spends {n} food and mends {p}% of the crystal. Tap the crystal, then the food button under it. It only works while the crystal is hurt, or after the last wave if a job still asks for one.':
    'Un banquete gasta {n} de comida y cura un {p}% del cristal. Toca el cristal y luego el botón de comida de debajo. Solo sirve si el cristal está herido, o tras la última oleada si aún lo pide una tarea.',
  'Runes and charms turn up on the road and go in the bag. Tap an Ombrel, then the helmet, choose one and press Wear. A rune only fits an Ombrel of its own class.':
    'Las runas y los amuletos aparecen en el camino y van a la bolsa. Toca un Ombrel, luego el casco, elige uno y pulsa Poner. Una runa solo le vale a un Ombrel de su clase.',
  'Tap an Ombrel on a stump and press the green arrow. It costs moonshards, and an Ombrel a level up hits harder.':
    'Toca un Ombrel en su tocón y pulsa la flecha verde. Cuesta esquirlas, y con un nivel más pega más fuerte.',
  'A torch only grows to its fullest while an Ombrel stands on the stump beside it. Get {n} of them burning at their fullest at the same time.':
    'Una antorcha solo llega al máximo mientras hay un Ombrel en el tocón de al lado. Consigue que {n} ardan al máximo a la vez.',
  'Put an Ombrel on the rune stone beside a road, then tap the lock by it to shut that road with rubble. It costs stone, and the monsters turn onto the other roads. The same lock opens a shut road, and shuts it again.':
    'Pon un Ombrel junto al candado de un camino y toca el candado para cerrarlo con escombros. Cuesta piedra, y los monstruos se desvían a los otros caminos. El mismo candado abre un camino cerrado, y lo vuelve a cerrar.',
  'Put an Ombrel on the stump beside the rocks and save up the stone. Once the last boss is on the road, tap the skull button and they come down on it, wherever it walks.':
    'Pon un Ombrel en el tocón junto a las rocas y ahorra piedra. Cuando el último jefe esté en el camino, toca el botón de la calavera y le caerán encima, vaya por donde vaya.',
  'Not enough': 'No llega',
  'Bag is full': 'Bolsa llena',
  'Every plot has a totem': 'No quedan parcelas',
  'The house that makes it needs longer.': 'La casa que la produce necesita más tiempo.',
  'Put somebody on the stump of a house that makes it.':
    'Pon a alguien en el tocón de una casa que la produzca.',
  'A feast takes {n} food.': 'Un banquete pide {n} de comida.',
  'No house makes any now. Tap the badge beside one, and choose it there.':
    'Ahora no la produce ninguna casa. Toca la insignia de una y elígela ahí.',
  'A feast takes {n} food, and the walkers eat first. Keep the stump by the forge empty for a while.':
    'Un banquete pide {n} de comida, y los caminantes comen antes. Deja vacío un rato el tocón de la forja.',
  'The crystal is whole. Keep the food for when it is hurt.':
    'El cristal está entero. Guarda la comida para cuando esté herido.',
  'Not here.': 'Aquí no.',
  'Put an Ombrel on the rune stone beside this road first.': 'Pon antes un Ombrel junto a este candado.',
  'One road has to stay open, or they will go through the rubble instead.':
    'Un camino tiene que quedar abierto, o atravesarán los escombros.',
  'Rubble takes {n} stone.': 'Los escombros piden {n} de piedra.',
  'Something is still coming down that road. Let it pass first.':
    'Aún viene algo por ese camino. Ciérralo cuando haya pasado.',
  'It is still coming down. Give it a moment.': 'Todavía están cayendo. Dales un momento.',
  'So much for the rubble: bosses walk through it. {n} stone shuts that road again.':
    'Adiós a los escombros: los jefes los atraviesan. Con {n} de piedra se vuelve a cerrar ese camino.',
  'The rocks have fallen already.': 'Las rocas ya han caído.',
  'Put an Ombrel on the stump beside the rocks first.': 'Pon antes un Ombrel en el tocón junto a las rocas.',
  'The rockfall takes {n} stone.': 'El derrumbe pide {n} de piedra.',
  'Keep the rocks for the last boss: they fall on nothing else.':
    'Guarda las rocas para el último jefe: no caen sobre nadie más.',
  'THE ROAD NORTH': 'EL CAMINO DEL NORTE',
  '{n} STOPS': '{n} PARADAS',
  'JOBS TO DO': 'TAREAS',
  'NEW FRIENDS': 'NUEVOS AMIGOS',
  'The story is {n} stops: {v} days in the village, then {r} up the road north to the mountain.':
    'La historia tiene {n} paradas: {v} días en el pueblo y {r} por el camino del norte, hasta la montaña.',
  'Each stop has a set number of waves and a few jobs. Hold every wave with the jobs done and the stop is held.':
    'Cada parada tiene sus oleadas y unas cuantas tareas. Aguanta todas las oleadas con las tareas hechas y la parada es tuya.',
  'A held stop opens the next, and whoever you met there joins your Watch. Held stops can be walked again any time.':
    'Una parada aguantada abre la siguiente, y quien conozcas en ella se une a tu Guardia. Se puede repetir cuando quieras.',
  'THE VILLAGE': 'EL PUEBLO',
  'FARM STUMPS': 'GRANJAS',
  WALKERS: 'CAMINANTES',
  'THE FORGE': 'LA FORJA',
  'A farm stump works only with an Ombrel standing on it: food, wood or stone, more for a higher level.':
    'Una granja solo produce con un Ombrel en su tocón: comida, madera o piedra, y más cuanto más nivel tenga.',
  'Food buys walkers: villagers who march up the road and hold at the flag, fighting what reaches them. Drag the flag to move them.':
    'La comida paga caminantes: vecinos que suben por el camino y aguantan en la bandera contra lo que llegue. Arrástrala para moverlos.',
  'The forge turns wood and stone into totem stones and items for the fight.':
    'La forja convierte madera y piedra en tótems y objetos para la pelea.',
  'THE NIGHT': 'LA NOCHE',
  TORCHES: 'ANTORCHAS',
  'DARK ROAD': 'CAMINO A OSCURAS',
  REACH: 'ALCANCE',
  'At night only what is lit can be stood on or shot at. A monster in the dark cannot be aimed at.':
    'De noche solo se puede pisar o atacar lo que está iluminado. A un monstruo a oscuras no se le puede apuntar.',
  'A torch burns low until an Ombrel stands on its stump, then lights as far as that Ombrel can reach.':
    'Una antorcha arde poco hasta que un Ombrel se sube a su tocón; entonces alumbra hasta donde él alcanza.',
  'So the first Ombrel of the night goes beside a torch, and a long reach lights a wider night.':
    'Así que el primer Ombrel de la noche va junto a una antorcha, y un alcance largo alumbra más noche.',
  'UP THE ROAD': 'CAMINO ARRIBA',
  'THE POND': 'EL ESTANQUE',
  'THE RUINS': 'LAS RUINAS',
  'THE DEN': 'LA GUARIDA',
  'Every stop north has a rule of its own. At the pond, a leaf in the water brings fish to feed the walkers.':
    'Cada parada del norte tiene su regla. En el estanque, una hoja en el agua da peces para alimentar a los caminantes.',
  'At the ruins six roads come in, and rubble piled by an Ombrel on a rune stone shuts one — though a boss walks through it.':
    'A las ruinas llegan seis caminos, y un Ombrel en una piedra rúnica cierra uno con escombros, aunque un jefe los atraviesa.',
  'Then the high pass, the peak, and the den under the mountain, where the wolf himself is waiting.':
    'Luego el paso alto, la cumbre y la guarida bajo la montaña, donde espera el lobo en persona.',
  'THE STORY': 'LA HISTORIA',
  'tap to continue   ·   {n} of {total}': 'toca para seguir   ·   {n} de {total}',
  'Not yet: Brisket will say who goes where.': 'Aún no: ya dirá Brisket quién va dónde.',
  '{n} waves. The shard is still humming.': '{n} oleadas. El trozo sigue zumbando.',
  '{names} walk on with you.': '{names} siguen camino contigo.',
  '{n} waves, and the thing at the end of them.': '{n} oleadas, y lo que había al final.',
  'The road north is walked. The hum in the mountain has stopped, and the village will hear about it for years.':
    'El camino del norte está andado. El zumbido de la montaña ha parado, y en el pueblo se hablará de ello durante años.',
  'The walkthrough is over. You are on your own from here.':
    'Se acabó el paseo guiado. Desde aquí, es cosa tuya.',
  'That was the last of them. The day ends when its jobs are done.':
    'Esos eran los últimos. El día acaba cuando estén hechas sus tareas.',
  'Whoever held the strings is still out there. The road goes on past the mountain.':
    'Quien movía los hilos sigue ahí fuera. El camino continúa tras la montaña.',
  'DAY {n} DONE': 'DÍA {n} AGUANTADO',
  '{names} stay with the Watch.': '{names} se quedan en la Guardia.',
  'On to day {n}': 'Al día {n}',
  'The road': 'El camino',
  'The forge': 'La forja',
  'Totems are lent for this road. Items go in the bag.':
    'Los tótems se prestan para este camino. Los objetos van a la bolsa.',
  'Totems forged: {n} of {cap}  ·  the bag holds {bag}.':
    'Tótems forjados: {n} de {cap}  ·  en la bolsa caben {bag}.',
  'Stands on a totem plot and helps every Ombrel, for this road.':
    'En una parcela, ayuda a todos los Ombrels de este camino.',
  Totem: 'Tótem',
  Forge: 'Forjar',
  'An Ombrel': 'Un Ombrel',
  '{name} sends a walker every {s}s, for {n} {what} each.':
    '{name} envía un caminante cada {s} s, por {n} de {what} cada uno.',
  'Nobody sends walkers yet. Put an Ombrel on the stump beside it.':
    'Aún nadie envía caminantes. Pon un Ombrel en el tocón de al lado.',
  '{n} a walker. You have {have}.': '{n} por caminante. Tienes {have}.',
  'Road house': 'Casa del camino',
  FEEDING: 'COMEN ESTO',
  'Each is paid for as it sets out, and no more than {n} are out at a time.':
    'Cada uno se paga al salir, y no hay más de {n} fuera a la vez.',
  'Tap a tile to change what the walkers are fed on. The next one is paid in it.':
    'Toca una casilla para cambiar lo que comen los caminantes. El siguiente se paga con eso.',
  '{name} works here: +{n} {what} every {s}s.': 'Aquí trabaja {name}: +{n} de {what} cada {s} s.',
  'Nobody works here yet. Put an Ombrel on the stump beside it.':
    'Aquí aún no trabaja nadie. Pon un Ombrel en el tocón de al lado.',
  'Work house': 'Casa de labor',
  MAKING: 'PRODUCIENDO',
  'Tap a tile to change what this house makes. Its clock starts again.':
    'Toca una casilla para cambiar lo que produce esta casa. Su reloj vuelve a empezar.',
  'This one makes only {what}.': 'Esta solo produce {what}.',
  'Show me': 'Enséñamelo',
  'Got it': 'Entendido',
  'Done!': '¡Hecho!',
  '{have} of {want} so far': '{have} de {want} por ahora',
  'Not done yet': 'Aún por hacer',
  'Day {n}: {name}': 'Día {n}: {name}',
  'Drag the flag onto the road. The walkers hold wherever it stands.':
    'Arrastra la bandera al camino. Los caminantes aguantan donde esté.',
  'feast: tap the crystal': 'banquete: toca el cristal',
  'A feast: the crystal mends {p}%.': 'Banquete: el cristal se cura un {p}%.',
  'The forge made a totem. It is waiting on the totem tray.':
    'La forja ha hecho un tótem. Espera en la bandeja de tótems.',
  'A walker from the road house. It holds the junction until it falls.':
    'Un caminante de la casa del camino. Aguanta el cruce hasta que cae.',
  '{p}% of what {name} does, at the level it was working when this one came out.':
    'El {p}% de lo que hace {name}, al nivel que tenía cuando salió este.',
  '{name} HELD': '{name}: AGUANTADA',
  'the last  ·  {m} on the road': 'la última  ·  {m} en camino',
  'the road is quiet': 'el camino está en calma',
  'jobs left to do: {n}': 'tareas por hacer: {n}',
  'Left to do  ·  {job}': 'Por hacer  ·  {job}',
  'A day only counts once it is held.': 'Un día solo cuenta si se aguanta.',
  'The last boss keeps {p}% of its health until the rocks land on it. Save {n} stone, put somebody on the stump beside them, and tap the skull.':
    'El último jefe conserva el {p}% de su vida hasta que le caen las rocas. Guarda {n} de piedra, pon a alguien en el tocón de al lado y toca la calavera.',
  'There were {n} moonshards left over, and they bite nobody in the purse. Buy a level as soon as you can pay for one.':
    'Han sobrado {n} esquirlas de luna, y en la talega no muerden a nadie. Compra un nivel en cuanto puedas pagarlo.',
  'There were {n} moonshards left over, and they bite nobody in the purse. Buy another Ombrel, or a level, as soon as you can pay for it.':
    'Han sobrado {n} esquirlas de luna, y en la talega no muerden a nadie. Compra otro Ombrel, o un nivel, en cuanto puedas pagarlo.',
  '{n} Ombrels had come to their last level, and hardly ever surged. When a blue light shines by the level, tap them, and then the surge.':
    '{n} Ombrels habían llegado a su último nivel y apenas tuvieron arrebatos. Cuando brille una luz azul junto al nivel, tócalos, y luego el arrebato.',
  'Only walkers make a boss stand still. Keep both farms on food until it falls, and raise whoever sends them.':
    'Solo los caminantes paran a un jefe. Deja las dos granjas en comida hasta que caiga, y sube de nivel a quien los envía.',
  '{n} things in the gear bag were better than what somebody wore. Tap the stone with the lightning, and hand them out.':
    '{n} cosas de la bolsa del equipo eran mejores que lo que alguien llevaba puesto. Toca la piedra del relámpago y repártelas.',
  'The walkers stood where few of the others reach. Drag their flag to just below the stone on the right.':
    'Los caminantes estaban donde llegan pocos de los demás. Arrastra su bandera hasta justo debajo de la piedra de la derecha.',
  'The walkers met hardly anybody where their flag stood. Drag it close to the crystal.':
    'Los caminantes casi no se cruzaron con nadie donde estaba su bandera. Arrástrala hasta cerca del cristal.',
  'The walkers stood where the others do not reach. Drag their flag to the crossing.':
    'Los caminantes estaban donde los demás no alcanzan. Arrastra su bandera hasta el cruce.',
  '{n} Ombrels stood, and there was room for {m}. Fill the stumps by the road before you buy levels.':
    'Ombrels en pie: {n}, y había sitio para {m}. Ocupa los tocones del camino antes de comprar niveles.',
  'A torch lights as far as its keeper reaches. Put Squelch and Sizzle by the two nearest to the crystal.':
    'Una antorcha alumbra hasta donde alcanza quien la cuida. Pon a Squelch y a Sizzle en las dos más cercanas al cristal.',
  'A torch lights as far as its keeper reaches. Of the three, Squelch belongs by the lowest one and Sizzle by the left one.':
    'Una antorcha alumbra hasta donde alcanza quien la cuida. De las tres, a Squelch le toca la de más abajo y a Sizzle la de la izquierda.',
  'Whoever stood in the back row hardly reached the road. Squelch, Sizzle and Trickle do: put them there, and the others in front.':
    'Quienes estaban en la fila de atrás apenas alcanzaban el camino. Squelch, Sizzle y Trickle sí: ponlos ahí, y a los demás delante.',
  'The crystal was still at its first level. Tap it and raise it, too: it then stands more bites.':
    'El cristal seguía en su primer nivel. Tócalo y mejóralo también: así aguanta más mordiscos.',
  'The crystal has a rapid fire from level {n}, and it never came to that. Raise it, tap it, and tap the bolt whenever it is ready.':
    'El cristal tiene un rayo en su anillo desde el nivel {n}, y no se llegó a usar. Mejóralo, tócalo y toca el rayo cada vez que esté listo.',
  'Only walkers make a boss stand still, and they had no {what}. Keep one house on it from the first wave to the last.':
    'Solo los caminantes paran a un jefe, y no tenían {what}. Deja una casa dedicada a eso desde la primera oleada hasta la última.',
  'Only walkers make a boss stand still, and they had no {what}. Keep one house on it once {n} stone are dug.':
    'Solo los caminantes paran a un jefe, y no tenían {what}. Deja una casa dedicada a eso en cuanto haya {n} de piedra.',
  'The stump by the forge stood empty, and walkers set out from nowhere else. Put somebody there.':
    'El tocón de la forja estaba vacío, y los caminantes no salen de otro sitio. Pon a alguien ahí.',
  'Walkers take after whoever sends them, and nobody had a lower level. Raise that one first.':
    'Los caminantes se parecen a quien los envía, y nadie tenía menos nivel. Súbele el nivel antes que a los demás.',
  'There was a Thunder Egg left in the bag. Drag it onto the boss.':
    'Quedaba un Huevo Trueno en la bolsa. Arrástralo hasta el jefe.',
  'Forge one Thunder Egg before wave {n} and another while the walkers hold the boss. For that, both house stumps come first.':
    'Forja un Huevo Trueno antes de la oleada {n} y otro mientras los caminantes aguantan al jefe. Para eso, lo primero son los tocones de las dos casas.',
  'Have two Thunder Eggs ready for a boss. They want {n} stone, {m} wood and {f} food.':
    'Ten listos dos Huevos Trueno para un jefe. Piden {n} de piedra, {m} de madera y {f} de comida.',
  'A totem helps everybody at once, and there was a plot free. The forge makes one of {n} wood and {m} stone.':
    'Un tótem ayuda a todos a la vez, y quedaba una parcela libre. La forja hace uno con {n} de madera y {m} de piedra.',
  'Nobody hits what stands in the dark, and a torch shrinks when its keeper falls. Get them up again at once.':
    'A lo que está a oscuras no le da nadie, y una antorcha mengua si cae quien la cuida. Levántalo enseguida.',
  'Nobody here saw a mistake. No two days fall out alike, and the same again may well hold.':
    'Aquí nadie ha visto un error. No hay dos días iguales, y hacer lo mismo puede bastar a la próxima.',
};
