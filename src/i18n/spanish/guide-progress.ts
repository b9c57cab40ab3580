/** The guide's chapters on what a village earns, and on other villages. */
export const guideProgressWords = {
  'The Village Council sets missions for the day and for the week, and pays for each one you finish. They are mostly things you were going to do anyway. The Council calls this leadership.':
    'El Consejo pone misiones para el día y para la semana, y paga por cada una que termines. Casi todas son cosas que ibas a hacer igualmente. El Consejo lo llama liderazgo.',
  '{day} a day, {week} a week': '{day} al día, {week} a la semana',
  'TODAY has {day} missions and turns over at midnight UTC; THIS WEEK has {week} and turns on Monday. Nothing carries over. The Council has a short memory and is proud of it.':
    'HOY trae {day} misiones y cambia a medianoche UTC; ESTA SEMANA trae {week} y cambia el lunes. No se guarda nada de una vez para otra. El Consejo tiene poca memoria, y a mucha honra.',
  "The day's missions, with the path of chests above them.":
    'Las misiones del día, con la senda de cofres encima.',
  'They are things you do in a fight': 'Son cosas que se hacen peleando',
  'Outside the story, missions count what happens in your runs and matches, added up over as many as it takes. There is nothing to accept first. Practice and friendlies do not count, since Puddleford and your friends will sign anything.':
    'Fuera de la historia, las misiones cuentan lo que pasa en tus partidas y duelos, sumando tantos como hagan falta. No hay que aceptar nada antes. Las prácticas y los amistosos no cuentan, porque Puddleford y tus amigos firman lo que sea.',
  'The path above the list': 'La senda sobre la lista',
  'Each mission you finish reaches another chest on the path, which pays on top of the mission itself. Tap a chest to open it. It is the only path here with nothing coming down it.':
    'Cada misión terminada llega a otro cofre de la senda, que paga aparte de la propia misión. Toca un cofre para abrirlo. Es la única senda de por aquí por la que no baja nada.',
  'Finished is not claimed': 'Terminada no es cobrada',
  'The path counts missions that are finished, whether you have claimed them or not. But nothing is paid until you press Claim, and it is gone when the day or the week turns. The treasurer is counting on that.':
    'La senda cuenta las misiones terminadas, las hayas cobrado o no. Pero no se paga nada hasta que pulsas Cobrar, y se pierde al cambiar el día o la semana. El tesorero cuenta con ello.',
  'Counted by the server': 'Las cuenta el servidor',
  'The server plays each fight again and counts for itself, so progress shows once the fight is over. Every village gets the same {n}. Your own account of events is welcome at the inn.':
    'El servidor repite cada pelea y lleva él la cuenta, así que el avance se ve al terminar. A todos los pueblos les tocan las mismas {n}. Tu versión de los hechos será bien recibida en la taberna.',
  'What they pay': 'Lo que pagan',
  "Missions pay dust and class experience, and the weekly ones items too. The day's last chest holds an item, and the week's hold {n} between them. Gratitude is extra, and has been out of stock for years.":
    'Las misiones pagan polvo y experiencia de clase, y las semanales también objetos. El último cofre del día guarda un objeto, y los de la semana, {n} entre todos. La gratitud va aparte, y lleva años agotada.',
  'The standing tree is what each class has learned for good: talents that come to every fight. It is the one thing in the village that remembers last time.':
    'El árbol de talentos es lo que cada clase ha aprendido para siempre: talentos que van a todas las peleas. Es lo único del pueblo que se acuerda de la última vez.',
  'It starts at the crystal': 'Empieza en el cristal',
  'Tap the crystal on the square to open the tree: a branch for each class, and one for raids. A talent can be learned once what it grows from is. Nobody has found a way to start at the top.':
    'Toca el cristal de la plaza para abrir el árbol: una rama por clase y otra para las incursiones. Un talento se puede aprender cuando ya se sabe aquel del que brota. Nadie ha logrado empezar por arriba.',
  "One class's branch of the standing tree.": 'La rama de una clase en el árbol de talentos.',
  'Fielding a class is what pays for it': 'Una clase aprende saliendo a pelear',
  'Every kill in a run gives experience to the classes that hurt it, by their share of the damage. Later waves and bosses give more; matches and the story give none. Watching from the bench teaches nothing, whatever the bench says.':
    'Cada baja de una partida da experiencia a las clases que le hicieron daño, según su parte. Las oleadas tardías y los jefes dan más; los duelos y la historia, nada. Mirar desde el banquillo no enseña nada, diga lo que diga el banquillo.',
  'What a level costs': 'Lo que cuesta un nivel',
  "A class's first level takes {first} experience and each one after it more. A level is one point, and a point is one of the branch's {ranks} ranks. Trees are not known for hurrying.":
    'El primer nivel de una clase cuesta {first} de experiencia, y cada uno de los siguientes, más. Un nivel es un punto, y un punto es uno de los {ranks} rangos de la rama. Los árboles no tienen fama de darse prisa.',
  'A day only moves you so far': 'Un día da para lo que da',
  'Fights give at most {xp} experience a day, over all classes together. What missions and gifts pay comes on top. After that the Watch still fights, but has stopped listening.':
    'Las peleas dan como mucho {xp} de experiencia al día, entre todas las clases. Lo que pagan misiones y regalos va aparte. Pasado eso la Guardia sigue peleando, pero ya no atiende.',
  'A branch only holds so much': 'En una rama no cabe todo',
  "A class's branch holds {cap} points and has {ranks} ranks to put them in, so you have to choose. Any more and it comes down on somebody's roof.":
    'La rama de una clase aguanta {cap} puntos y tiene {ranks} rangos donde ponerlos, así que hay que elegir. Con uno más se le cae a alguien en el tejado.',
  'Changing your mind': 'Cambiar de idea',
  'Forgetting a branch clears it, and costs {cost} of its own experience for every point that was in it. Elsewhere people forget things for nothing.':
    'Olvidar una rama la deja vacía, y cuesta {cost} de su propia experiencia por cada punto que tuviera. En otros sitios la gente olvida gratis.',
  'The raid branch': 'La rama de incursión',
  'The raid branch makes the monsters you send over the fence tougher, cheaper and nastier, and sending them in matches is what grows it. It is on the side of the tree that faces away from the square.':
    'La rama de incursión hace más duros, más baratos y más dañinos a los monstruos que envías al otro lado de la valla, y crece enviándolos en los duelos. Queda en el lado del árbol que no se ve desde la plaza.',
  'The raid branch, for what you send over the fence.':
    'La rama de incursión, para lo que envías al otro lado de la valla.',
  'Over the fence too': 'También al otro lado de la valla',
  'In a match both villages bring their trees. The server reads them itself, so neither side can claim a taller one. Both still do.':
    'En un duelo, los dos pueblos llevan su árbol. El servidor los lee por su cuenta, así que nadie puede presumir de uno más alto. Presumen los dos.',
  'THE WEEK': 'LA SEMANA',
  'Each week three afflictions change the rules for everybody, two for the worse and one for the better. The Shaman sees them coming and tells people afterwards.':
    'Cada semana, tres aflicciones cambian las reglas para todos: dos a peor y una a mejor. La chamana las ve venir y lo cuenta después.',
  '{n} every week, and everyone gets the same {n}': '{n} por semana, y las mismas {n} para todos',
  'One weakens some of the Watch, one makes the world harder, and one is in your favour. All {n} are the same in every village, so there is always somebody to complain with.':
    'Una debilita a parte de la Guardia, otra endurece el mundo y otra va a tu favor. Las {n} son iguales en todos los pueblos, así que siempre hay con quién quejarse.',
  "A week's three afflictions, and the time until they turn.":
    'Las tres aflicciones de una semana, y lo que falta para que cambien.',
  'Monday, in the small hours': 'El lunes, de madrugada',
  'The week turns at midnight UTC between Sunday and Monday, and no affliction stays two weeks running. Monday was not popular before, either.':
    'La semana cambia a medianoche UTC entre el domingo y el lunes, y ninguna aflicción se queda dos semanas seguidas. El lunes tampoco caía bien antes.',
  'Everywhere, and to everybody': 'En todas partes y para todos',
  'They hold on the Clearing and the Coliseum, in runs, matches and practice, and a fight keeps the week it began in. Tournaments draft their own. The story is let off, having troubles enough.':
    'Valen en el Claro y en el Coliseo, en partidas, duelos y prácticas, y cada pelea conserva la semana en que empezó. Los torneos eligen las suyas. La historia se libra, que bastante tiene.',
  'They are heavy on purpose': 'Pesan a propósito',
  'An affliction is meant to make you change your Watch, not just sigh. Every class has {n} that can fall on it or on one of its parts, so none is picked on. Each is sure that it is.':
    'Una aflicción está para que cambies de Guardia, no solo para que suspires. Cada clase tiene {n} que pueden caerle a ella o a una de sus partes, así que a ninguna se le tiene manía. Todas están convencidas de que sí.',
  'When the forest is in a mood': 'Cuando el bosque está de malas',
  'The affliction on the world may hurry the horde or its waves, thin the moonshards, dim the crystal or toughen the bosses. One lets any wave past {wave} bring a boss it was not owed. No reason is given.':
    'La aflicción del mundo puede meter prisa a la horda o a sus oleadas, mermar las esquirlas, apagar el cristal o endurecer a los jefes. Una deja que cualquier oleada pasada la {wave} traiga un jefe que no tocaba. No se dan explicaciones.',
  'Where to look': 'Dónde mirar',
  'THIS WEEK on the square shows all three, and in a fight their badges stand under the wave: tap one to read it. Or listen at the well for a minute.':
    'ESTA SEMANA, en la plaza, muestra las tres, y en la pelea sus insignias están bajo la oleada: toca una para leerla. O párate un minuto junto al pozo.',
  'SEASON & GIFTS': 'TEMPORADA Y REGALOS',
  'The season pass pays you for holding waves, and a new village gets gifts just for turning up. It is less suspicious than it sounds.':
    'El pase de temporada te paga por aguantar oleadas, y un pueblo nuevo recibe regalos solo por aparecer. Es menos sospechoso de lo que suena.',
  'The season fills as you hold': 'La temporada se llena aguantando',
  'Outside the story, practice and friendlies, every wave you hold gives {per} season experience, and every {level} opens the next of {tiers} tiers. A run to wave {deep} is most of a tier, and most of an evening.':
    'Fuera de la historia, las prácticas y los amistosos, cada oleada que aguantas da {per} de experiencia de temporada, y cada {level} abren el siguiente de {tiers} tramos. Una partida hasta la oleada {deep} es casi un tramo, y casi una tarde.',
  'Two lines': 'Dos líneas',
  "The free line is everybody's, and pays experience, emotes and skins. The second line is still to come and cannot be bought. People go and look at it anyway.":
    'La línea gratuita es de todos, y da experiencia, gestos y aspectos. La segunda está por llegar y no se puede comprar. La gente va a mirarla igualmente.',
  'A season lasts {weeks} weeks, and then the boards of holds and of ratings on both grounds pay their best places in dust; the ratings pay QUD too, and the holds ZEK. Only the ZEK has to be claimed, at the leaderboard, where the others can see you.':
    'Una temporada dura {weeks} semanas, y al acabar las tablas de aguantes y de puntuación de los dos terrenos pagan polvo a sus mejores puestos; las de puntuación, también QUD, y las de aguantes, ZEK. Solo el ZEK hay que ir a cobrarlo, a la clasificación, donde los demás te vean.',
  'A gift a day for a week': 'Un regalo al día durante una semana',
  'A new village gets a gift on each of its first {days} days: look for GIFT on the square. After that you are a local, and get what the locals get.':
    'Un pueblo nuevo recibe un regalo en cada uno de sus primeros {days} días: busca REGALO en la plaza. Después ya eres de aquí, y recibes lo que los de aquí.',
  'Missing a day costs nothing': 'Faltar un día no cuesta nada',
  'The next gift waits until you come back, however long that is. None of them is cheese.':
    'El siguiente regalo espera a que vuelvas, tardes lo que tardes. Ninguno es queso.',
  'A deed is something hard done in a single run, and the hardest give a title that makes your Watch stronger. The village would have talked about you anyway.':
    'Una hazaña es algo difícil hecho en una sola partida, y las más duras dan un título que refuerza a tu Guardia. El pueblo iba a hablar de ti de todos modos.',
  '{n} of them, and the road is the only place': 'Son {n}, y solo se ganan en el camino',
  'All {n} are earned by defending the Clearing, and are written down when the run ends. The Coliseum, matches and the story earn none. The clerk does not travel.':
    'Las {n} se ganan defendiendo el Claro, y se apuntan al acabar la partida. El Coliseo, los duelos y la historia no dan ninguna. El escribano no se desplaza.',
  'The deeds, with what each asks and what it is worth.':
    'Las hazañas, con lo que pide y lo que vale cada una.',
  'Most of them ask you to do without': 'Casi todas piden pasar sin algo',
  'Hold to wave {long} with nobody on the stumps above level 1, to wave {early} with one Ombrel, to wave {mid} without a totem, and so on. The old people did it all the time, to hear them tell it.':
    'Aguanta hasta la oleada {long} sin que nadie en los tocones pase del nivel 1, hasta la {early} con un solo Ombrel, hasta la {mid} sin tótems, y así. Los viejos lo hacían a diario, según cuentan.',
  'One asks you to sit on it': 'Una pide no gastar',
  'Have {n} moonshards in the purse at once; what lies in the bank does not count. The Watch will be looking at you the whole time.':
    'Reúne {n} esquirlas a la vez en la talega; lo que haya en el banco no cuenta. La Guardia te estará mirando todo el rato.',
  '{n} of them are titles': '{n} de ellas son títulos',
  'A title adds {low}% to {top}% to one stat of your whole Watch, the hero included. It also goes after your name, which is what people are really after.':
    'Un título añade entre un {low}% y un {top}% a un atributo de toda tu Guardia, héroe incluido. También va detrás de tu nombre, que es lo que de verdad busca la gente.',
  'One at a time, and it is a choice': 'De uno en uno, y hay que elegir',
  'You wear one title at a time, and can change it at the deeds for nothing. Wearing all of them was tried. The introductions took until wave three.':
    'Solo se lleva un título cada vez, y se cambia gratis en las hazañas. Se probó a llevarlos todos. Las presentaciones duraban hasta la tercera oleada.',
  'It applies everywhere': 'Vale en todas partes',
  'The title you wear works on every ground, and in matches, where the server reads it for itself. The monsters cannot read, but seem to know.':
    'El título que llevas actúa en todos los terrenos, y también en los duelos, donde lo lee el propio servidor. Los monstruos no saben leer, pero parece que se enteran.',
  'The board remembers which one': 'La tabla recuerda cuál',
  'A record on the leaderboard shows the title you wore when you set it. Changing it afterwards changes nothing there. It is like an old portrait, hat and all.':
    'Un récord de la clasificación muestra el título que llevabas al lograrlo. Cambiarlo después no cambia nada allí. Es como un retrato viejo, con sombrero y todo.',
  'A match is two villages holding the same road at the same time, and the first crystal to fall loses. You may help theirs along. It is considered neighbourly.':
    'Un duelo son dos pueblos aguantando el mismo camino a la vez, y pierde el primer cristal que cae. Al suyo puedes darle un empujoncito. Se considera buena vecindad.',
  'The same road twice': 'El mismo camino dos veces',
  'Both villages face exactly the same waves, so the difference is what each has built and sent. Tap their card at the top right to look over the fence. They are looking too.':
    'Los dos pueblos reciben exactamente las mismas oleadas, así que la diferencia está en lo que cada uno monta y envía. Toca su ficha, arriba a la derecha, para mirar por encima de la valla. Ellos también miran.',
  "Your road in a match, with the other village's card at the top right.":
    'Tu camino en un duelo, con la ficha del otro pueblo arriba a la derecha.',
  'Sending monsters': 'Enviar monstruos',
  'While you look at their road, buy a monster from the tray with moonshards and drop it on a lane. Its first bites at their crystal pay you, and if it dies there you get its soul: {n} souls fell one of their Ombrels for a minute. The moonshards for the kill are theirs, so do not send lunch.':
    'Mientras miras su camino, compra un monstruo de la bandeja con esquirlas y suéltalo en un carril. Sus primeros mordiscos al cristal te pagan, y si muere allí te quedas su alma: con {n} almas cae uno de sus Ombrels durante un minuto. Las esquirlas de la baja son para ellos, así que no les mandes la merienda.',
  'Their road, and the tray of monsters that you can send down it.':
    'Su camino, y la bandeja de monstruos que puedes mandarles.',
  'The den': 'La guarida',
  "The den by the tray breeds everything on their road, the forest's own waves included: health, speed, bite and four resistances. Each can go a level higher every {waves} waves, up to {max}. Do not go in.":
    'La guarida, junto a la bandeja, cría todo lo que va por su camino, incluidas las oleadas del bosque: vida, velocidad, mordisco y cuatro resistencias. Cada una admite un nivel más cada {waves} oleadas, hasta el {max}. No entres.',
  'The den, with its seven stats and what the next level of each costs.':
    'La guarida, con sus siete atributos y lo que cuesta el siguiente nivel de cada uno.',
  Runes: 'Runas',
  'Their totems are guarded by a code of {n} runes, which kills on your road sometimes drop, and bosses always. Pick up all {n} and a hex is certain; with fewer you guess the rest. How the monsters came by it is not known, but somebody talks.':
    'Sus tótems están protegidos por un código de {n} runas, que las bajas de tu camino sueltan a veces, y los jefes siempre. Recoge las {n} y el maleficio es seguro; con menos, adivinas el resto. No se sabe cómo se enteraron los monstruos, pero alguien se va de la lengua.',
  'Entering their code: the runes you found are filled in, and the rest is a guess.':
    'Su código: las runas que has encontrado ya están puestas, y el resto se adivina.',
  'A win raises your rating and a loss lowers it, and each ground has its own rating and its own queue. Leaving a match concedes it. Remembering something on the stove counts as leaving.':
    'Ganar sube tu puntuación y perder la baja, y cada terreno tiene su puntuación y su cola. Irse de un duelo es rendirse. Acordarse de que tienes algo al fuego cuenta como irse.',
  'Swap codes under FRIENDS on the square, and you can write to each other and challenge each other. A challenge is a friendly: it moves no rating and pays nothing. It is remembered for much longer.':
    'Intercambia códigos con alguien en AMIGOS, en la plaza, y podréis escribiros y retaros. Un reto es un amistoso: no mueve la puntuación ni paga nada. Se recuerda mucho más tiempo.',
  'The Gods are the people who keep the game: they write the news in your mail, read your feedback and approve withdrawals by hand. Their letters cannot be answered, so use the feedback tab. They read more than most gods.':
    'Los Dioses son quienes llevan el juego: escriben las noticias de tu correo, leen tus sugerencias y aprueban a mano las retiradas. Sus cartas no se pueden contestar, así que usa la pestaña Sugerencias. Leen más que la mayoría de los dioses.',
  Replays: 'Repeticiones',
  "Your last five roads and five matches are kept to be watched again, from your profile or where you choose a ground. The leaderboard shows other people's. It ends the same way every time.":
    'Tus últimos cinco caminos y cinco duelos se guardan para volver a verlos, desde tu perfil o donde eliges terreno. La clasificación enseña los de los demás. Siempre acaba igual.',
  'Your last roads and matches, ready to be watched.': 'Tus últimos caminos y duelos, listos para verlos.',
  'A tournament is a knockout bracket of villages, played for a prize in dust under the rules of whoever created it. Anybody can create one, but not play in their own. That rule has a story.':
    'Un torneo es un cuadro de eliminatorias entre pueblos, con un premio en polvo y las reglas de quien lo creó. Cualquiera puede crear uno, pero no jugar en el suyo. Esa regla tiene su historia.',
  'Finding one': 'Encontrar uno',
  'TOURNEYS on the square lists the public ones, and a private one is found by its code. Join, check in before it starts, and again before each of your matches: whoever does not is out. Nobody comes to fetch you.':
    'TORNEOS, en la plaza, muestra los públicos, y a uno privado se llega con su código. Apúntate, preséntate antes de que empiece y otra vez antes de cada cruce: quien no lo hace queda fuera. Nadie va a ir a buscarte.',
  "The rules are the creator's": 'Las reglas son de quien lo crea',
  "The creator chooses the ground, the length of a series, the size of a team ({sizes}), a level cap, and whether items, totems, horns and boss casts are allowed. A rush leaves {rush}% of a run's time between waves, where other matches leave {duel}%. Read it all first; the creator did.":
    'Quien lo crea elige el terreno, la duración de las series, el tamaño del equipo ({sizes}), un tope de nivel y si valen objetos, tótems, cuernos y conjuros de jefe. Con prisas queda el {rush}% del tiempo entre oleadas de una partida; en los demás duelos, el {duel}%. Léelo todo antes; quien lo creó se lo ha leído.',
  'Creating a tournament: the rules that its games are played by.':
    'Al crear un torneo: las reglas con que se jugarán sus partidas.',
  'The draft': 'La selección',
  "Before a series each side bans one affliction from the tournament's pool, and then they take turns to pick those that both will play under. Take too long and it is done for you, without any feeling for your Watch.":
    'Antes de una serie, cada bando veta una aflicción de la lista del torneo, y luego eligen por turnos las que sufrirán los dos. Si tardas demasiado eligen por ti, sin ningún miramiento con tu Guardia.',
  'The draft of a series: bans first, then picks.':
    'La selección de una serie: primero los vetos, luego las elecciones.',
  'The prize': 'El premio',
  'The creator puts up at least {min} dust, for the winner alone or split among the first places. It is paid a little after the final, so that a result can be disputed, and goes back to the creator if the tournament is called off. The arguing is free.':
    'Quien lo crea pone al menos {min} de polvo, solo para el ganador o a repartir entre los primeros. Se paga poco después de la final, para que dé tiempo a reclamar, y vuelve a quien lo puso si el torneo se cancela. Discutir es gratis.',
};
