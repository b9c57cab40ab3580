/** The story: what is said in the village. */
export const storyVillage: Readonly<Record<string, string>> = {
  // Day 1
  'The forest is on the road and nobody has had breakfast. Learn where to stand.':
    'El bosque está en el camino y nadie ha desayunado. Aprende dónde ponerte.',
  'Morning. Brisket is back from the first bend. The shard hums, the crystal hums back, and between them they have woken the forest.':
    'Amanece. Brisket ha vuelto de la primera curva. El trozo zumba, el cristal le contesta, y entre los dos han despertado al bosque.',
  'The forest is on the road, so I cannot be. North will have to wait. I have put the sandwich somewhere safe.':
    'El bosque está en el camino, así que yo no quepo. El norte tendrá que esperar. He puesto el bocadillo a buen recaudo.',
  'Heard growling. Some of it was me.': 'He oído rugidos. Algunos eran míos.',
  'Then we hold the green first. One thing at a time, and I will say which thing.':
    'Pues primero aguantamos el prado. Las cosas, de una en una, y ya diré yo cuál.',
  'Whoever stands on a stump fights whatever comes by. Whatever gets by goes for the crystal.':
    'Quien está en un tocón pelea con todo lo que pasa. Lo que pasa de largo va a por el cristal.',
  'Put me on the stump by the crossing. It does not get the sun. I would like that written down.':
    'Ponme en el tocón del cruce. No le da el sol. Quiero que conste por escrito.',
  'The stump by the farm house is not for fighting. Whoever stands there works the house, and I suppose that is me.':
    'El tocón de la granja no es para pelear. Quien se pone ahí lleva la casa, y supongo que me toca a mí.',
  'The badge shows what I am making. When its ring fills, there is a batch. No need to thank me. Nobody does.':
    'La insignia dice lo que produzco. Cuando se llena su anillo, sale una tanda. No me des las gracias. Nadie lo hace.',
  'Two cover the crossing. He bites the front. I bite the rest.':
    'Entre dos se cubre el cruce. Él muerde lo de delante. Yo, el resto.',
  'One of them dropped something. It is not food. I checked.':
    'A uno se le ha caído algo. No se come. Lo he comprobado.',
  'Page twelve: runes and charms. They turn up on the road, and they last until the day is done.':
    'Página doce: runas y amuletos. Aparecen en el camino y duran hasta que acaba el día.',
  'A rune goes on an Ombrel of its own class, one each. A charm goes on a part of its own class, one to a part.':
    'La runa va en un Ombrel de su clase, una por cabeza. El amuleto va en una parte de su clase, uno por parte.',
  'It is in the bag, bottom right. It is a beast rune, and I am a beast. I am only mentioning it.':
    'Está en la bolsa, abajo a la derecha. Es una runa de bestia, y yo soy bestia. Solo lo comento.',
  'Road is empty. So am I.': 'El camino está vacío. Yo también.',
  'The horn, top right, calls the next wave now. The sooner you blow it, the more moonshards it pays, and the sooner it is lunch.':
    'El cuerno, arriba a la derecha, llama ya a la siguiente oleada. Cuanto antes suene, más esquirlas paga, y antes se come.',
  'Put me by the forge house. I turn food into walkers, twenty a head. They come out a bit damp.':
    'Ponme junto a la casa de la forja. Convierto la comida en caminantes, a veinte por cabeza. Salen un poco húmedos.',
  'They go up the road and hold the crossing until they fall. Lovely noise, all those feet. Sounds like the river.':
    'Suben por el camino y aguantan el cruce hasta que caen. Qué bien suenan tantos pies. Suenan como el río.',
  'The anvil under that badge is the forge: totems and items, from wood and stone. Which somebody will have to fetch.':
    'El yunque bajo esa insignia es la forja: tótems y objetos, con madera y piedra. Que alguien tendrá que traer.',
  'Everything we knock over pays moonshards. I have been counting, and there is enough for more of me.':
    'Todo lo que tumbamos paga esquirlas. He echado cuentas, y llega para que haya más de mí.',
  'The green arrow takes an Ombrel up a level. It hits harder, and does not have to get up.':
    'La flecha verde sube de nivel a un Ombrel. Pega más fuerte, y sin tener que levantarse.',
  'Three at the crossing, it says here, and very little gets through. Give me the stump with the best light.':
    'Con tres en el cruce, dice aquí, no pasa casi nada. Dame el tocón que tenga mejor luz.',
  'A house can make wood, too. Wood and stone go to the forge, food goes to the walkers, and I go on standing here.':
    'Una casa también da madera. La madera y la piedra van a la forja, la comida a los caminantes, y yo no voy a ningún lado.',
  'Keep some food back. Tap the crystal when it is hurt and we hold a feast, which mends it. That works on me as well.':
    'Guarda algo de comida. Toca el cristal cuando esté herido y damos un banquete, que lo cura. Conmigo también funciona.',
  'From here on, nobody tells you where to stand. Spend the moonshards on levels, and do not forget Squelch: the walkers take after him.':
    'A partir de aquí nadie te dice dónde ponerte. Gasta las esquirlas en niveles, y no te olvides de Squelch: los caminantes salen a él.',
  'I have read ahead. Something bigger comes on the tenth wave, and only walkers make it stand still. Put the farm back on food.':
    'He leído más adelante. En la décima oleada viene algo más grande, y solo los caminantes lo paran. Vuelve a poner la granja a dar comida.',
  'Did not follow all that. Heard food. Agree.': 'No lo he seguido todo. He oído comida. A favor.',
  'A wolf. Bring it round the back, by the roses. That makes four.':
    'Un lobo. Llevadlo atrás, donde los rosales. Con este van cuatro.',
  'The green is held. Tomorrow we light the forge. I nearly ate the sandwich, but it is for the road.':
    'El prado ha aguantado. Mañana encendemos la forja. Casi me como el bocadillo, pero es para el camino.',

  // Day 2
  'Forty wood and forty stone make a totem. Meanwhile, one of the trees is getting closer.':
    'Cuarenta de madera y cuarenta de piedra hacen un tótem. Mientras, un árbol se acerca.',
  'Something big is out there, and it walks like a tree. I saw it from the fence. I could have seen it from above, if I had wanted.':
    'Ahí fuera hay algo grande, y anda como un árbol. Lo he visto desde la valla. Podría haberlo visto desde el aire, si hubiera querido.',
  'Mm. The forge is lit. I know, I was in it. Forty wood and forty stone bakes a totem. No hurry. I like it warm.':
    'Mm. La forja está encendida. Lo sé, estaba dentro. Con cuarenta de madera y cuarenta de piedra hornea un tótem. Sin prisa. Me gusta calentita.',
  'Page thirty: a house makes either, one at a time. Tap the badge by its stump. There are two houses. The rest is left to the reader.':
    'Página treinta: una casa da lo uno o lo otro. Se toca la insignia junto a su tocón. Hay dos casas. El resto se deja al lector.',
  'Keep some moonshards, and stand the totem on any plot. It helps everybody, from over there. That is how I like to be helped.':
    'Guarda unas esquirlas y pon el tótem en cualquier parcela. Ayuda a todos, desde lejos. Así me gusta a mí que me ayuden.',
  'The jobs can wait until the tree is down. The walkers cannot: both farms on food, and levels for whoever sends them. And if it has apples, nobody hit that part.':
    'Las tareas pueden esperar a que caiga el árbol. Los caminantes no: las dos granjas a comida, y niveles para quien los envía. Y si trae manzanas, que nadie le dé ahí.',
  'It will walk right up to the crystal, and nobody at the crossing reaches that far. The stump beside it does. One person, on their own. I am jealous.':
    'Se plantará delante del cristal, y desde el cruce no llega nadie. Desde el tocón de al lado, sí. Una sola persona, sin nadie cerca. Qué envidia.',
  'A treant. No relation. It came at me with its arms out, and that was its mistake.':
    'Un treant. No somos familia. Vino hacia mí con los brazos abiertos, y ese fue su error.',
  'One more day on the green. Then we go and find out who keeps sending them.':
    'Un día más en el prado. Luego iremos a ver quién nos los manda.',

  // Day 3
  'Things to throw, things to bang, and a feast. The pack is bringing whoever is in charge.':
    'Cosas que lanzar, cosas que aporrear y un banquete. La manada se trae al que manda.',
  'Somebody has put a forge in my sun. It makes things to throw, they tell me. And things to bang. Is there an occasion?':
    'Alguien ha puesto una forja en mi sol. Hace cosas para lanzar, me dicen. Y cosas para aporrear. ¿Se celebra algo?',
  'They wait in the bag until you drag one out. The bigger the beast, the more a Thunder Egg hurts. I would keep two for the last one. Sorry, the bag is wet. That was me.':
    'Esperan en la bolsa hasta que saques uno. Cuanto mayor es el bicho, más le duele un Huevo Trueno. Yo guardaría dos para el último. Perdón, la bolsa está mojada. He sido yo.',
  'And if the crystal gets chewed, not by me, I only tried it the once, you tap it and forty food makes a feast and that mends it.':
    'Y si mordisquean el cristal, que yo no, yo solo lo probé una vez, lo tocas y con cuarenta de comida hay banquete y eso lo cura.',
  'Excuse me. As it is our last night at home, I thought I might play the tune. I have had a letter about it, but still.':
    'Con permiso. Como es la última noche en casa, había pensado tocar la canción. He recibido una carta al respecto, pero aun así.',
  'Forge something, use it, hold a feast. I will see to the feast personally.':
    'Forjar algo, usarlo y dar un banquete. Del banquete me encargo yo personalmente.',
  'That was the alpha of the pack. I am afraid I dripped on him.':
    'Ese era el alfa de la manada. Me temo que le he goteado encima.',
  'I have counted us twice, and it is twelve. Twelve is a Watch. Somebody tell Basker.':
    'Nos he contado dos veces y salen doce. Doce ya es una Guardia. Que alguien se lo diga a Basker.',
  'If you please, the road north starts at the end of the green. We could be off as soon as it is light.':
    'Si me permiten, el camino del norte empieza al final del prado. Podríamos salir en cuanto haya luz.',

  // Day 4
  'Only what is lit can be hit. There are three torches, and a great deal of everything else.':
    'Solo se le da a lo que se ve. Hay tres antorchas, y muchísimo de todo lo demás.',
  'They meant to leave as soon as it was light. The forest had thought of that, and came while it was not.':
    'Pensaban salir en cuanto hubiera luz. El bosque ya contaba con ello, y vino mientras no la había.',
  'I do beg your pardon, but we can only hit what is lit. Out there in the dark I have been apologising to a post.':
    'Ustedes perdonen, pero solo podemos darle a lo que está iluminado. Ahí a oscuras llevo un rato disculpándome con un poste.',
  'Three torches, each by a stump. Whoever stands there keeps it burning, and it lights as far as they can see.':
    'Tres antorchas, cada una junto a un tocón. Quien se pone ahí la mantiene viva, y alumbra hasta donde le llega la vista.',
  'And one may only be put on a stump that is lit. So a torch first, if nobody minds, and outward from there.':
    'Y solo se puede subir a un tocón iluminado. Así que primero una antorcha, si a nadie le importa, y de ahí hacia fuera.',
  'Something growls in the dark, ask first. May be me.':
    'Si algo ruge a oscuras, preguntad antes. Igual soy yo.',
  'Put a long reach by a torch. It lights more road, and then hits what it has lit. Squelch by the lowest one first, then Crumb on the stump left of him. I have wings.':
    'Pon junto a la antorcha a alguien con alcance. Alumbra más camino y luego le da a lo que alumbra. Primero Squelch, junto a la de más abajo, y después Crumb, en el tocón a su izquierda. Yo tengo alas.',
  "Next the farm on the right, and then somebody by the forge. Only the farm's torch reaches that stump. So I garden in the dark. Lovely.":
    'Luego la granja de la derecha, y después alguien en la forja. Solo la antorcha de la granja llega a ese tocón. O sea, que cavo a oscuras. Estupendo.',
  'After that the other torches. All three at their fullest, at the same time, and nobody toast anything without me.':
    'Después, las otras antorchas. Las tres al máximo, y a la vez, y que nadie tueste nada sin mí.',
  'Mm. I go by the left torch, where it is warm. Trickle goes above Squelch: two of a kind whose stumps touch reach further, and the light does too.':
    'Mm. Yo, a la antorcha de la izquierda, que da calorcito. Trickle, encima de Squelch: dos de la misma clase en tocones que se tocan alcanzan más lejos, y la luz también.',
  'I do beg your pardon, a wolf is next. It knocks people over, and their torch goes down with them. One might keep some moonshards by, to get them up.':
    'Ustedes perdonen, ahora viene un lobo. Tumba a la gente, y con ella mengua su antorcha. Convendría guardar unas esquirlas para levantarla.',
  'Mm. Leave that torch. I had just got comfortable in it.':
    'Mm. Dejad esa antorcha. Acababa de coger la postura.',
  'Dawn is close. I can always tell, because I want breakfast.':
    'Falta poco para el alba. Lo noto siempre, porque quiero desayunar.',

  // Day 5
  'Dawn is late. Something heavy is coming, and after it something with teeth.':
    'El alba se retrasa. Viene algo que pesa, y detrás algo con dientes.',
  'Dawn did not come. The rooster went ahead without it, and was not believed.':
    'El alba no llegó. El gallo empezó sin ella, y nadie le creyó.',
  'Two things out there. One is heavy and one has teeth. I would go up and look, but it is too dark for you to see me do it.':
    'Ahí fuera hay dos cosas. Una pesa y la otra tiene dientes. Subiría a mirar, pero con esta oscuridad no me veríais hacerlo.',
  'Twenty waves, then, and the same three torches. No dawn means no breakfast. I would like that written down.':
    'Pues veinte oleadas, y las mismas tres antorchas. Sin alba no hay desayuno. Quiero que conste por escrito.',
  'People are huddling. Stop it.': 'La gente se está arrimando. Basta.',
  'The lowest torch first. Squelch keeps it, and Crumb takes the stump left of him. Then Whistle on the farm on the right, and me by the forge.':
    'Primero, la antorcha de más abajo. La cuida Squelch, y Crumb se pone en el tocón a su izquierda. Luego Whistle, en la granja de la derecha, y yo, en la forja.',
  'The heavy one stops for walkers, and for nobody else. The farm feeds them, the forge sends them. The other torches get their keepers after that. I am on page ninety.':
    'Lo que pesa se para ante los caminantes, y ante nadie más. La granja les da de comer y la forja los envía. Las otras antorchas ya tendrán después quien las cuide. Voy por la página noventa.',
  'Mm. I come next, by the left torch. Then Trickle above Squelch: two of a kind whose stumps touch reach further, and so does the light. Wake me when it burns.':
    'Mm. Ahora voy yo, a la antorcha de la izquierda. Luego Trickle, encima de Squelch: dos de la misma clase en tocones que se tocan alcanzan más lejos, y la luz también. Despertadme cuando arda.',
  'After them it is me, on the farm on the left. Food. With these wings. Nibble goes beside Crumb, and the right torch takes whoever is left.':
    'Detrás voy yo, a la granja de la izquierda. Comida. Con estas alas. Nibble se pone al lado de Crumb, y la antorcha de la derecha, para quien quede.',
  'A first level costs next to nothing, so one for each of us. After that, do not forget me at the forge. The walkers take after whoever sends them.':
    'El primer nivel no cuesta casi nada, así que uno por cabeza. Después, no me olvides en la forja. Los caminantes se parecen a quien los envía.',
  'Ground is shaking. Only half of that is me.': 'Tiembla el suelo. Solo la mitad es cosa mía.',
  'The treant. It is slow. Keep the road lit ahead of it, and both farms on food until it is down.':
    'El treant. Es lento. Que no falte luz por delante de él, y que las dos granjas hagan comida hasta que caiga.',
  'Mm. Once the tree is down, put the left farm on stone, then on wood. I want to bake two Thunder Eggs for the one with the teeth.':
    'Mm. Cuando caiga el árbol, que la granja de la izquierda haga piedra, y luego madera. Quiero hornear dos Huevos Trueno para el de los dientes.',
  'Here come the teeth. It is the alpha again, and he is fast. About as fast as I would be.':
    'Ahí vienen los dientes. Es otra vez el alfa, y es rápido. Más o menos como lo sería yo.',
  'He will be through the light in no time, so make the light long. Every torch at its fullest, and both eggs on him when the walkers have stopped him.':
    'Cruzará la luz en un momento, así que hazla larga. Todas las antorchas al máximo, y los dos huevos encima en cuanto lo paren los caminantes.',
  'Dawn was on its way at last, a day late, and offered no explanation.':
    'El alba venía por fin de camino, con un día de retraso y sin dar explicaciones.',
  'It is the shard that calls them. If it goes north, they go north, and the green is left in peace. It was in a footnote.':
    'Lo que los llama es el trozo. Si se va al norte, se van al norte, y dejan el prado en paz. Venía en una nota al pie.',
  'Then it goes north. Somebody fetch my sandwich. Somebody carry Basker.':
    'Pues al norte se va. Que alguien traiga mi bocadillo. Que alguien cargue con Basker.',
};
