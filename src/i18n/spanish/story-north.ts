/** The story: what is said on the road north. */
export const storyNorth: Readonly<Record<string, string>> = {
  // Day 6
  'Fish for the walkers, stone from the mine, and some loose rocks worth saving for a wolf.':
    'Peces para los caminantes, piedra de la mina y unas rocas que guardar para un lobo.',
  'A day up the road north there is a pond. They set the shard down beside it, and the frogs stopped.':
    'A un día de camino hacia el norte hay un estanque. Dejaron el trozo en la orilla, y las ranas se callaron.',
  'Two roads from the south, and everything we left behind is on them. I will take the stump by the shard.':
    'Dos caminos desde el sur, y por ellos viene todo lo que dejamos atrás. Yo me quedo el tocón junto al trozo.',
  'Whoever stands on the leaf in the pond brings in fish. Could it be me? Nobody would have to hold the bucket.':
    'Quien se sube a la hoja del estanque saca peces. ¿Puedo ser yo? Así nadie tendría que sujetar el cubo.',
  'The stump by the old mine brings stone. The mine has a whole chapter. Few of the people in it get to the next one.':
    'El tocón de la mina vieja da piedra. La mina tiene un capítulo entero. Pocos de los que salen en él llegan al siguiente.',
  'The walkers eat fish here, twenty each. I have said sorry to the fish.':
    'Aquí los caminantes comen pescado, veinte cada uno. Ya les he pedido perdón a los peces.',
  'Fish, stone, walkers. No, I am not eating the sandwich. It is for when things get bad.':
    'Peces, piedra, caminantes. No, no me voy a comer el bocadillo. Es para cuando la cosa se ponga fea.',
  'No village behind us now. Whatever reaches the shard has won.':
    'Ya no tenemos el pueblo detrás. Lo que llegue al trozo gana.',
  'The leaf first. No fish, no walkers. Nice pond, this. Sounds like the river, sitting down.':
    'Primero la hoja. Sin peces no hay caminantes. Buen estanque. Suena como el río, pero sentado.',
  'The lone stump below the crossing makes whatever it is told. The mine makes only stone. I know which of the two I am.':
    'El tocón suelto bajo el cruce produce lo que le manden. La mina solo da piedra. Yo ya sé a quién me parezco.',
  'Loose rocks over the east road. With eighty stone, and somebody on the stump by the skull at the far right, they come down. Once.':
    'Rocas sueltas sobre el camino del este. Con ochenta de piedra y alguien en el tocón de la calavera, a la derecha, se vienen abajo. Una vez.',
  'Save them for the Aqua Wolf, on the last wave. They find it on either road, and nothing takes it past half until they have.':
    'Guárdalas para el Lobo de Río, en la última oleada. Lo encuentran en cualquiera de los dos caminos, y hasta entonces nada lo baja de la mitad.',
  'Did you hear those rocks come down? Just like the river.':
    '¿Habéis oído caer las rocas? Igualito que el río.',
  'The shard is pulling. On past the mine, everybody. Trickle, you have to get out now.':
    'El trozo tira. Todos adelante, más allá de la mina. Trickle, ya tienes que salir del agua.',

  // Day 7
  'Six roads, and five of them can be shut. The last people here did not think of that.':
    'Seis caminos, y cinco se pueden cerrar. A los que vivían aquí no se les ocurrió.',
  'Two days up the road north, somebody once had a city. They set the shard on the temple steps, there being nobody to ask.':
    'A dos días de camino, alguien tuvo una vez una ciudad. Dejaron el trozo en la escalera del templo, a falta de a quién pedir permiso.',
  'I count six roads, and one of them comes through an arch. Who needs six roads? No wonder they left.':
    'Cuento seis caminos, y uno entra por un arco. ¿Quién necesita seis caminos? No me extraña que se fueran.',
  'They did not leave. Page two hundred. But whoever stands in the arena brings out stone, so some good came of it.':
    'No se fueron. Página doscientos. Pero quien se pone en el anfiteatro saca piedra, así que de algo sirvió.',
  'A rune stone by every road but the arch. Stand on it, pile thirty stone, and that road is shut. No visitors. I could live here.':
    'Una piedra rúnica en cada camino, menos en el del arco. Te subes, apilas treinta de piedra y queda cerrado. Sin visitas. Yo viviría aquí.',
  'The arena first, then. We shut what we can and sit on the rest.':
    'Pues primero el anfiteatro. Cerramos lo que se pueda y nos sentamos encima de lo demás.',
  'The lock beside a rune stone piles the rubble, and clears it again. Whatever is already on that road has to get past first.':
    'El candado junto a una piedra rúnica apila los escombros, y también los quita. Lo que ya venga por ese camino tiene que pasar antes.',
  'The arch never shuts, it has no rune stone, and before anybody looks at me it had no rune stone when we got here.':
    'El arco no se cierra nunca, no tiene piedra rúnica, y antes de que nadie me mire ya no la tenía cuando llegamos.',
  'Rubble holds while somebody stands on its rune stone. Step off and it slides. So stay where you are. Apart.':
    'Los escombros aguantan mientras haya alguien en su piedra rúnica. Si se baja, se caen. Así que quietos donde estáis. Separados.',
  'An elder treant next. It walks through rubble. Some people cannot take a hint.':
    'Ahora, un treant anciano. Atraviesa los escombros. Hay quien no pilla una indirecta.',
  'From now on every open road brings a crowd of its own. I can see them all from here, which saves a flight.':
    'Desde ahora cada camino abierto trae su propio gentío. Los veo a todos desde aquí, así que me ahorro el vuelo.',
  'And a shut road keeps its crowd outside. Whatever the treant knocks over, pile up again.':
    'Y un camino cerrado deja fuera al suyo. Lo que tire el treant, vuelve a apilarlo.',
  'A dryad comes with the last wave. In my book somebody throws two Thunder Eggs at her, and there is a page after that.':
    'Con la última oleada viene una dríada. En mi libro alguien le tira dos Huevos Trueno, y después hay otra página.',
  'Then we forge two. Somebody goes to the woodpile for that, and the farm stays on food.':
    'Pues forjamos dos. Para eso, que alguien vaya a la leña, y la granja sigue dando comida.',
  'A dryad next, and she walks through rubble too. Straight through, without wiping her feet.':
    'La próxima es una dríada, que también atraviesa los escombros. Tal cual, sin limpiarse los pies.',
  'Good temple, bit dry, and if anybody is missing the last page of a book I have not seen it, I do not know why I brought it up.':
    'Buen templo, algo seco, y si alguien echa en falta la última página de un libro yo no la he visto, no sé ni por qué lo digo.',
  'Pick up the shard. It is pulling harder, and it is pulling uphill. It would.':
    'Recoged el trozo. Tira más fuerte, y tira cuesta arriba. Cómo no.',

  // Day 8
  'One road, thin air, and more of everything. Somebody up here has a mother.':
    'Un solo camino, poco aire y más de todo. Aquí arriba alguien tiene madre.',
  'Three days up the road north the mountains begin, and then keep it up.':
    'A tres días de camino empiezan las montañas, y ya no lo dejan.',
  'One road, over the top and down to that house. Put the shard by the door. Knock, in case they are cooking.':
    'Un solo camino, por la meseta y hasta aquella casa. Dejad el trozo en la puerta. Llamad, por si están guisando.',
  'Everything has to pass the stones in the middle, so we stand on those. Do not ask me to look over the edge. I simply do not want to.':
    'Todo tiene que pasar junto a las piedras del centro, así que ahí nos ponemos. No me pidáis que me asome al borde. Es que no me apetece.',
  'There is an echo. It is hungry too.': 'Hay eco. También tiene hambre.',
  'They are harder up here, and there are more of them. It must be the air. Our walkers take after me, so raise me like the others.':
    'Aquí arriba son más duros, y son más. Será el aire. Nuestros caminantes se parecen a mí, así que súbeme de nivel como a los demás.',
  "And drag the walkers' flag to just below the stone on the right. All of us reach whoever stops there. I looked down once, to be sure.":
    'Y arrastra la bandera de los caminantes hasta justo debajo de la piedra de la derecha. Allí llegamos todos a quien se pare. Miré abajo una vez, para estar seguro.',
  'Both houses come before the stones. Rumble, on the left, digs fifty stone, then makes food and stays with it. Whistle, on the right, chops and digs.':
    'Las dos casas van antes que las piedras. Rumble, a la izquierda, saca cincuenta de piedra, luego hace comida y ya no lo deja. Whistle, a la derecha, corta madera y saca piedra.',
  'The stones fill up from the right, like a bath. Me first, back row. Gale, Crumb and Nibble in front, Trickle and Sizzle beside me. Basker last, and nobody gets a level before he sits.':
    'Las piedras se llenan por la derecha, como una bañera. Yo primero, fila de atrás. Gale, Crumb y Nibble delante, Trickle y Sizzle a mi lado. Basker, el último, y nadie sube de nivel hasta que se siente.',
  'Sorry, something large and green is coming up in wave ten. Could the forge make two Thunder Eggs first? The totem can wait. It is used to it.':
    'Perdón, en la oleada diez sube algo grande y verde. ¿Podría la forja hacer antes dos Huevos Trueno? El tótem puede esperar. Está acostumbrado.',
  'And could somebody keep handing out the gear bag? It is the stone with the lightning. I would, but I am wet.':
    '¿Y podría alguien ir repartiendo la bolsa del equipo? Es la piedra del relámpago. Lo haría yo, pero estoy chorreando.',
  'Mm. A dryad next, a strong one. From now on, tap the crystal and raise it before any of us. What she pays is for it, too. Wake me if she is dry enough to burn.':
    'Mm. La próxima es una dríada, y de las fuertes. Desde ahora, tocad el cristal y subidlo de nivel antes que a nosotros. Lo que ella pague también es para él. Despertadme si está lo bastante seca para arder.',
  'Something with a deep voice is asking for the way. Three Thunder Eggs by wave twenty would be enough for it. Whistle digs and chops for them, and Rumble stays on food. I only garden.':
    'Algo con la voz muy grave pregunta por el camino. Con tres Huevos Trueno para la oleada veinte tendrá bastante. Whistle saca piedra y madera para eso, y Rumble sigue con la comida. Yo solo cuido el huerto.',
  'Pardon me, the crystal can defend itself, if it is raised before anybody else. At its highest level a bolt wakes up on its ring, to be tapped whenever it is ready. The dryad pays for most of it.':
    'Ustedes perdonen, el cristal sabe defenderse, si sube de nivel antes que nadie. En el más alto despierta un rayo en su anillo, que se toca cada vez que esté listo. La dríada paga casi todo.',
  "A bear next, and she is somebody's mother. One of us on every stone, now.":
    'La próxima es una osa, y es la madre de alguien. Uno de nosotros en cada piedra, ya.',
  'We seem to have moved. Was that mountain always so close?':
    'Parece que nos hemos movido. ¿Esa montaña ha estado siempre tan cerca?',
  'One more climb. The sandwich has gone hard at the corners, and so have I.':
    'Una subida más. El bocadillo se ha puesto duro por los bordes, y yo también.',

  // Day 9
  'There is a cave at the top, and somebody at the mouth of it who has been expecting you.':
    'En la cima hay una cueva, y en la entrada alguien que te estaba esperando.',
  'At the top of the mountain there is a cave. Something had been standing at the mouth of it for a long time, and it creaked.':
    'En lo alto de la montaña hay una cueva. En la entrada había algo que llevaba mucho tiempo de pie, y chirriaba.',
  'The Watch. All twelve, and a bucket. Do come up. I have been calling for weeks, and all I ever get is forest.':
    'La Guardia. Los doce, y un cubo. Subid, subid. Llevo semanas llamando y solo me viene bosque.',
  'You sent them. The wolves. The trees. The ones with boots.':
    'Los mandaste tú. Los lobos. Los árboles. Los de las botas.',
  'I call, they come. I want that shard. I wake up wanting it, and I do not remember going to sleep.':
    'Yo llamo y ellos vienen. Quiero ese trozo. Me despierto queriéndolo, y no recuerdo haberme dormido.',
  'Thirty waves, I think. I have more, but one should keep something for indoors.':
    'Treinta oleadas, creo. Tengo más, pero hay que guardar algo para dentro de casa.',
  'Two ways down. From the stump by the lock, on the right, we can shut the short one, once we have stone to spare. Then they go the long way, on foot, like anybody.':
    'Hay dos bajadas. Desde el tocón del candado, a la derecha, se cierra la corta, cuando nos sobre piedra. Así irán por la larga, a pie, como todo el mundo.',
  'Thirty waves. And then I am going to sit on you.':
    'Treinta oleadas. Y luego me voy a sentar encima de ti.',
  'The wolf is out of reach. Ignore him. It is easy. I do it to all of you. Forge two Thunder Eggs first, then totems, and raise them. The eggs are for bosses. The totems, at least, keep their distance.':
    'Al lobo no se llega. Ignoradlo. Es fácil. Yo lo hago con todos vosotros. Primero forjad dos Huevos Trueno, luego tótems, y subidlos de nivel. Los huevos son para los jefes. Los tótems al menos guardan las distancias.',
  'Before anybody fights: one of us on the left stump, for stone and wood, and one on the right, for food. Thirty stone shuts the short road. The job says twice. After the last wave is soon enough.':
    'Antes de que nadie pelee: uno de nosotros al tocón de la izquierda, para piedra y madera, y otro al de la derecha, para comida. Con treinta de piedra se cierra el camino corto. La tarea pide dos veces. Basta con hacerlo tras la última oleada.',
  "Both roads begin at the top, so the other stumps fill up from there. Drag the walkers' flag down to where the roads meet again. Everybody comes by. I would, if I walked.":
    'Los dos caminos empiezan arriba, así que los demás tocones se llenan desde ahí. Baja la bandera de los caminantes hasta donde los caminos se juntan otra vez. Por ahí pasan todos. Yo también, si fuera a pie.',
  'Sorry, everybody. An elder treant next. I think I may have watered it. Could somebody keep handing out the gear bag? That one grows by itself.':
    'Perdón a todos. El próximo es un treant anciano. Creo que lo he regado yo. ¿Podría alguien ir repartiendo la bolsa del equipo? Esa crece sola.',
  'The crystal again. Raise it, and nobody else, until its bolt wakes up, and tap the bolt whenever it is ready. Thirty waves is too many to be polite.':
    'Otra vez el cristal. Súbelo de nivel, y a nadie más, hasta que despierte su rayo, y toca el rayo cada vez que esté listo. Treinta oleadas son demasiadas para ser educados.',
  'Pardon me, it is the dryad again. I am afraid I said that we must do this again some time. Once four totems stand, the forge might go back to Thunder Eggs.':
    'Ustedes perdonen, es otra vez la dríada. Me temo que le dije que a ver si repetíamos. En cuanto haya cuatro tótems en pie, la forja podría volver a los Huevos Trueno.',
  'Father of the bears. Last one. Louder stomach than mine.':
    'El padre de los osos. El último. Le suenan más las tripas que a mí.',
  'The wolf went back into the dark. He went oddly, all at once, like something being put away.':
    'El lobo volvió a la oscuridad. Se fue de un modo raro, de una pieza, como algo que se guarda en un cajón.',
  'It is low in there. No room to fly. What a pity. I had just decided to.':
    'Ahí dentro el techo es bajo. No se puede volar. Qué lástima. Justo me había decidido.',
  'We go in after him. I said I would sit on him, and it has been written down.':
    'Entramos a por él. Dije que me sentaría encima, y consta por escrito.',

  // Day 10
  'Forty waves in the dark, and then the host. Mind the ceiling. Better still, use it.':
    'Cuarenta oleadas a oscuras, y luego el anfitrión. Cuidado con el techo. O mejor, úsalo.',
  'Under the mountain there is a hall, with two cave mouths at the far end. It smelled of wolf, and of oil.':
    'Bajo la montaña hay una sala, con dos bocas de cueva al fondo. Olía a lobo, y a aceite.',
  'You came. Forty waves, and then me. I would offer you a seat, but I have never been shown where they are.':
    'Habéis venido. Cuarenta oleadas, y luego yo. Os ofrecería asiento, pero nunca me han enseñado dónde están.',
  'There are stalactites over his road, on the left. Enough stone would bring them down. I noticed by looking up, which is nearly flying.':
    'Hay estalactitas sobre su camino, el de la izquierda. Con bastante piedra se vienen abajo. Lo he visto mirando arriba, que es casi volar.',
  'The right cave can be shut with rubble. His cannot. After that the book does not say. Somebody has eaten the last page.':
    'La cueva derecha se puede cerrar con escombros. La suya, no. El libro no dice más. Alguien se ha comido la última página.',
  'It is as dark as the long night, so I have brought the torches, all four. Might I play the tune, to steady us?':
    'Está tan oscuro como en la noche larga, así que he traído las antorchas, las cuatro. ¿Podría tocar la canción, para darnos ánimo?',
  'You may not. I believe you had my letter.': 'No puedes. Creo que recibiste mi carta.',
  'I did, sir. It was a beautiful hand. I have kept it.': 'Sí, señor. Tenía una letra preciosa. La conservo.',
  'Shard down, torches up. I have a sandwich, and I am going to eat it on the other side of you.':
    'Trozo al suelo, antorchas arriba. Tengo un bocadillo, y pienso comérmelo al otro lado de ti.',
  'Stone comes from the stump by the right cave. Thirty shuts that cave. A hundred, and somebody on the far left stump, brings the stalactites down.':
    'La piedra sale del tocón de la cueva derecha. Con treinta se cierra. Con cien, y alguien en el último tocón de la izquierda, caen las estalactitas.',
  'Keep those for him. He will not go down without them. Until then, forge all four totems and raise them. Our own levels run out long before his waves do.':
    'Guárdalas para él. Sin ellas no cae. Hasta entonces, forja los cuatro tótems y súbelos. Nuestros niveles se acaban mucho antes que sus oleadas.',
  'A footnote on who stands where: Sizzle and Squelch by the torches. Fernanda and Nibble next to the crystal. She only says that she gardens. Anybody can dig.':
    'Nota al pie sobre quién va dónde: Sizzle y Squelch, junto a las antorchas. Fernanda y Nibble, al lado del cristal. Lo de que solo cuida el huerto lo dice ella. Cavar, cava cualquiera.',
  'I do garden. Everybody on a stump before anybody gets a level, the two houses first. The one in the middle makes food, all day. The other digs, and chops for the totems.':
    'Y bien que lo cuido. Todos a un tocón antes de que nadie suba de nivel, primero los de las dos casas. La del centro hace comida, todo el día. La otra saca piedra, y madera para los tótems.',
  'Growling. A wolf, a big one. Hand out the gear bag. After the fourth totem the forge makes Thunder Eggs, three for the last boss. Save none for me.':
    'Rugidos. Un lobo, grande. Reparte la bolsa del equipo. Tras el cuarto tótem, que la forja haga Huevos Trueno, tres para el último jefe. Para mí no guardes.',
  'Pardon me, the crystal once more. Raise it before anybody else, until its bolt wakes up, and tap the bolt whenever it is ready.':
    'Ustedes perdonen, otra vez el cristal. Conviene subirlo de nivel antes que a nadie, hasta que despierte su rayo, y tocar el rayo cada vez que esté listo.',
  'Each open cave sends a crowd of its own from now on. A blue light by the level means that somebody can surge. Tap them when it stops sounding like the river.':
    'Desde ahora cada cueva abierta manda su propio gentío. Una luz azul junto al nivel es un arrebato a punto. Tocad a quien la lleve cuando esto deje de sonar como el río.',
  'Excuse me. I must go into my cave, so as to come out of it. The alpha will walk with me. He has been repaired.':
    'Disculpadme. Tengo que entrar en mi cueva para poder salir de ella. Me acompañará el alfa. Lo han reparado.',
  'That growl. None of that was me.': 'Esos rugidos. Ninguno era mío.',
  'He comes on the last wave. A hundred stone, and somebody on the far left stump. When he is under the stalactites, tap the skull beside it.':
    'Sale en la última oleada. Cien de piedra, y alguien en el último tocón de la izquierda. Cuando pase bajo las estalactitas, toca la calavera de al lado.',
  'The wolf fell. Above him the torches found threads, purple ones, dozens, going up into the dark. One by one they snapped.':
    'El lobo cayó. Sobre él, las antorchas encontraron hilos, morados, docenas, que subían hacia lo oscuro. Se partieron uno a uno.',
  'One to every hinge. He was not leading anybody. He was being walked.':
    'Uno por bisagra. No guiaba a nadie. Lo llevaban a él.',
  'Oh. So this is lying down. I had heard good things.':
    'Ah. Conque esto es tumbarse. Me habían hablado bien.',
  'Who had the other end?': '¿Quién tenía la otra punta?',
  'I was never turned that way. But listen to your shard. It did not hum for me. It hums for the hand, and the hand is past the mountain.':
    'Nunca me giraron hacia ese lado. Pero escucha tu trozo. No zumbaba por mí. Zumba por la mano, y la mano está tras la montaña.',
  'Is there anything we can do for you, sir?': '¿Podemos hacer algo por usted, señor?',
  'That letter. It was only my paw that wrote it. Play the tune. I always liked it.':
    'Aquella carta. Yo solo puse la pata. Toca la canción. Siempre me gustó.',
  'Whistle played it all the way through, and nobody asked for it to stop. Bramble had hold of Trickle, and has denied it since.':
    'Whistle la tocó entera, y nadie pidió que parara. Bramble tenía a Trickle entre los brazos, y lo niega desde entonces.',
  'He can have the sandwich. It was for when things got bad. Do not write that down.':
    'Que se quede el bocadillo. Era para cuando la cosa se pusiera fea. Esto que no conste.',
  'I have been thinking. I believe there may be a war on.':
    'He estado pensando. Me parece que hay una guerra.',
  'There is. Tonight we rest. Then we go over the mountain, and find somebody with string on their fingers.':
    'La hay. Esta noche descansamos. Luego cruzamos la montaña y buscamos a alguien con hilos en los dedos.',
  'They slept in a heap, like people who have won. In the morning the shard was pulling north, and there was still some north left.':
    'Durmieron en un montón, como duermen los que han ganado. Por la mañana el trozo tiraba hacia el norte, y aún quedaba norte.',
};
