/** The guide's chapters on totems, gems, berries, items and equipment. */
export const guideGoodsWords = {
  head: 'cabeza',
  middle: 'centro',
  base: 'base',
  '{cls}: {effect}': '{cls}: {effect}',
  'The {slot} parts': 'Las partes de {slot}',
  '  (common; rarer ones reach higher)': '  (comunes; las más raras llegan más alto)',
  'A totem helps the whole town from one of {n} plots, and is made of three parts that each do something else. You get them at the forge, for dust. They all look as if they know something.':
    'Un tótem ayuda a todo el pueblo desde una de las {n} parcelas, y se compone de tres partes, cada una con su efecto. Se consiguen en la forja, con polvo. Todos tienen cara de saber algo.',
  'What a totem does': 'Qué hace un tótem',
  "Stand it on a plot for moonshards and all three of its effects work at once; it needs an Ombrel of one of its classes on the stumps. Ombrels of the head's class feel the head {mult} times over, and parts of one class lift each other by {pct}%, even from another totem. Stone sticks to its own.":
    'Plántalo en una parcela con esquirlas y sus tres efectos actúan a la vez; necesita en los tocones un Ombrel de alguna de sus clases. Los Ombrels de la clase de la cabeza la notan multiplicada por {mult}, y las partes de una misma clase se refuerzan un {pct}%, aun desde otro tótem. La piedra tira para los suyos.',
  'A tap on an empty plot offers the totems that you brought.':
    'Un toque en una parcela vacía ofrece los tótems que has traído.',
  'Head, middle and base': 'Cabeza, centro y base',
  'The head works on your Ombrels, the middle on your crystal, purse and road, and the base on the monsters that the other village has to face. There are {n} parts, {each} for each slot. Alone on the road, the base just holds the other two up.':
    'La cabeza actúa sobre tus Ombrels; el centro, sobre tu cristal, tu talega y tu camino; la base, sobre los monstruos que le tocan al otro pueblo. Hay {n} partes, {each} por hueco. Cuando juegas a solas, la base se limita a sostener a las otras dos.',
  Summoning: 'Invocar',
  'The forge rolls you a new totem for {cost} dust, each part with its own class, rarity and number. You do not get to choose. The smith says he does not either.':
    'La forja te saca un tótem nuevo por {cost} de polvo, y cada parte sale con su clase, su rareza y su número. No puedes elegir. El herrero dice que él tampoco.',
  'How rare a part is': 'La rareza de una parte',
  'A part is common, rare, epic or legendary, and the rarer it is, the higher it can roll. Only {n} in a hundred are legendary. Its lowest roll stays the same, so a legend can still disappoint.':
    'Una parte es común, rara, épica o legendaria, y cuanto más rara, más alto puede salir. Solo {n} de cada cien son legendarias. El mínimo no cambia, así que una leyenda aún puede decepcionar.',
  'Rerolling and dismantling': 'Volver a tirar y desmontar',
  'A totem allows {max} rerolls of one part at a time, for {first} dust and then double each time, and the old part is gone. Dismantling pays from {common} dust for a common totem to {legendary} for a legendary one. A village has room for {cap}; after that people trip over them.':
    'Un tótem admite {max} tiradas nuevas, de una parte cada vez, por {first} de polvo y luego el doble cada vez, y la parte vieja se pierde. Desmontarlo da desde {common} de polvo si es común hasta {legendary} si es legendario. En un pueblo caben {cap}; con más, la gente tropieza.',
  'Buying a part up': 'Subir una parte',
  'Dust raises a part one point at a time, up to the top of what its rarity allows. There is no luck in it, and each point costs more than the last. Certainty has always been dear.':
    'El polvo sube una parte punto a punto, hasta el máximo que permite su rareza. Aquí no hay suerte, y cada punto cuesta más que el anterior. Lo seguro siempre ha salido caro.',
  'Dust off the road': 'Polvo del camino',
  'From wave {wave} kills sometimes leave dust, and bosses always do, up to {cap} a run. On the Coliseum the Runner Wolves carry some from wave {runner}. Unlike moonshards it comes home with you. It gets into everything.':
    'Desde la oleada {wave} las bajas dejan polvo a veces, y los jefes siempre, hasta {cap} por partida. En el Coliseo, los Lobos Corredores llevan algo desde la oleada {runner}. A diferencia de las esquirlas, te lo llevas a casa. Se mete por todas partes.',
  Charge: 'Carga',
  'A totem holds {n} charges and spends one on every run it is taken to; matches and practice are free. The forge fills it for {cost} dust, however little is missing. An empty one stays at home and stares.':
    'Un tótem tiene {n} cargas y gasta una en cada partida a la que lo llevas; los duelos y las prácticas son gratis. La forja lo llena por {cost} de polvo, le falte lo que le falte. Uno vacío se queda en casa mirando fijamente.',
  'Raising a totem': 'Subir un tótem',
  'Tap a standing totem to raise it with moonshards: each level adds {pct}% of its first strength to all three effects, until the fight ends. What has piled up high counts for less. Raised far enough, its head wakes and has a cast of its own. It is not a morning person.':
    'Toca un tótem plantado para subirlo con esquirlas: cada nivel añade un {pct}% de su fuerza inicial a los tres efectos, hasta que acaba la pelea. Lo que se ha amontonado mucho cuenta menos. Si lo subes bastante, la cabeza despierta y tiene un hechizo propio. No tiene buen despertar.',
  "A totem's card: what it gives now, and what its next level costs.":
    'La ficha de un tótem: lo que da ahora y lo que cuesta su siguiente nivel.',
  Hexing: 'Maleficios',
  'In a match, tap one of their totems and enter their code of runes: if it is right, the totem comes off its plot. It can go back up after {secs}, without its levels. A wrong code makes you wait. They can do it to you too, and will say that you started it.':
    'En un duelo, toca uno de sus tótems e introduce su código de runas: si aciertas, el tótem cae de su parcela. Pueden volver a plantarlo a los {secs}, sin sus niveles. Un código erróneo te hace esperar. Ellos pueden hacerte lo mismo, y dirán que empezaste tú.',
  'A gem set into a totem brings ZEK mobs down your road and makes it drop more equipment. The road can be held perfectly well without. It just glitters less.':
    'Una gema engastada en un tótem atrae monstruos ZEK a tu camino y hace que suelte más equipo. El camino se aguanta perfectamente sin ellas. Solo brilla menos.',
  'What a gem is': 'Qué es una gema',
  'A gem is a token in your Selka wallet, minted at the forge for {price} QUD. There are only {max}: {c} common, {r} rare, {e} epic and {l} legendary, and yours is drawn from those that are left. Rummaging is not allowed.':
    'Una gema es un token de tu monedero Selka, que se acuña en la forja por {price} QUD. Solo hay {max}: {c} comunes, {r} raras, {e} épicas y {l} legendarias, y la tuya se sortea entre las que quedan. No vale rebuscar.',
  Sockets: 'Engastes',
  'A rare totem holds {r} gem, an epic one {e} and a legendary one {l}. In a fight a gem works only while its totem stands. A common totem holds none and says it prefers it that way.':
    'Un tótem raro admite {r} gema; uno épico, {e}, y uno legendario, {l}. En la pelea, una gema solo actúa mientras su tótem está plantado. Un tótem común no admite ninguna, y dice que lo prefiere así.',
  'The ZEK mobs': 'Los monstruos ZEK',
  'Bring gems and your road has a pot of ZEK, which walks in from wave {wave} on mobs that carry {min} to {max} each; you keep what you bring down. The pot is {house} ZEK on the house, and {c0}-{c1} for each common gem, {r0}-{r1} for a rare, {e0}-{e1} for an epic and {l0}-{l1} for a legendary. In the same order a gem adds {pc}%, {pr}%, {pe}% or {pl}% to the chance of a mob in each wave, up to {cap}%, or {full}% with nothing but legendaries in every socket. It is the only money known to run away.':
    'Trae gemas y tu camino tendrá un bote de ZEK, que entra desde la oleada {wave} a lomos de monstruos con entre {min} y {max} cada uno; te quedas lo que derribes. El bote son {house} ZEK por cuenta de la casa, más {c0}-{c1} por cada gema común, {r0}-{r1} por una rara, {e0}-{e1} por una épica y {l0}-{l1} por una legendaria. En ese orden, cada gema suma un {pc}%, {pr}%, {pe}% o {pl}% a la probabilidad de que venga uno en cada oleada, hasta el {cap}%, o el {full}% con legendarias en todos los engastes. No se conoce otro dinero que salga corriendo.',
  'More equipment': 'Más equipo',
  'Each gem makes runes and charms drop more often, from {dc}% for a common to {dl}% for a legendary, and {dcap}% in all at most. It also moves {rc} to {rl} points of every roll towards epic and mystic, {rcap} at most. To those who have, the road gives.':
    'Cada gema hace que caigan más runas y amuletos: desde un {dc}% una común hasta un {dl}% una legendaria, y un {dcap}% entre todas como mucho. También desplaza de {rc} a {rl} puntos de cada tirada hacia lo épico y lo místico, {rcap} como mucho. Al que tiene, el camino le da.',
  'Selling a gem back': 'Revender una gema',
  'When its counter is open, the forge buys a gem back for {n} QUD, whatever its rarity, and burns it. The GEMS tab says when. Knocking does not help.':
    'Cuando la ventanilla está abierta, la forja recompra una gema por {n} QUD, sea cual sea su rareza, y la quema. La pestaña GEMAS dice cuándo. Llamar no sirve de nada.',
  'Testing: the QUD faucet': 'En pruebas: el grifo de QUD',
  "While the game is on the test network, the faucet on the forge's GEMS tab gives a wallet some test QUD once a day, a few times in all. It is worth nothing, which is why they can be so generous.":
    'Mientras el juego esté en la red de pruebas, el grifo de la pestaña GEMAS de la forja da a cada monedero algo de QUD de prueba una vez al día, unas pocas veces en total. No vale nada; por eso son tan generosos.',
  'tap it': 'se toca',
  'drag it onto an Ombrel': 'se arrastra a un Ombrel',
  'drag it onto a monster': 'se arrastra a un monstruo',
  'throw it at a place': 'se lanza a un sitio',
  '{name}  ·  {aim}  ·  {cap} at most': '{name}  ·  {aim}  ·  {cap} como mucho',
  BERRIES: 'BAYAS',
  "Berries are the fight's other money: they heal your hero, or put the other village's Ombrels to sleep. It is the same berry. It depends who is offering.":
    'Las bayas son la otra moneda de la pelea: curan a tu héroe o duermen a los Ombrels del otro pueblo. La baya es la misma. Depende de quién la ofrezca.',
  Picking: 'Recoger',
  'Stand the hero by a bush for {pick} and it picks a berry. A bush ripens another every {ripen}, and the pouch holds {max}. The wasps hold the rest.':
    'Deja al héroe junto a un arbusto durante {pick} y recogerá una baya. A cada arbusto le madura otra cada {ripen}, y en el morral caben {max}. Del resto se ocupan las avispas.',
  'The hero picking at a bush.': 'El héroe recogiendo en un arbusto.',
  'Eating one': 'Comerse una',
  'Press B or the berry button and the hero gets {pct}% of its health back. It will not eat one when it is whole. It was brought up during a shortage.':
    'Pulsa B o el botón de la baya y el héroe recupera el {pct}% de su vida. Si está entero, no se la come. Se crio en tiempos de escasez.',
  'The berry button in the action row counts what is in the pouch.':
    'El botón de la baya, en la fila de acciones, cuenta lo que hay en el morral.',
  Sleep: 'Sueño',
  'In a match, tap one of their Ombrels and {cost} berries put it to sleep for {secs}, no more than {max} at a time. Waking one of yours takes {wake} berries. It will tell you it was only resting its eyes.':
    'En un duelo, toca uno de sus Ombrels y {cost} bayas lo duermen durante {secs}, no más de {max} a la vez. Despertar a uno tuyo cuesta {wake} bayas. Te dirá que solo descansaba la vista.',
  'An item is used once and is gone, where a totem works all fight long. Missions, the shop and the road hand them out. Most are carried home again by people saving them for something worse.':
    'Un objeto se usa una vez y se acabó, mientras que un tótem trabaja toda la pelea. Los dan las misiones, la tienda y el camino. Casi todos vuelven a casa con gente que los guardaba para algo peor.',
  '{n} to a fight': '{n} por pelea',
  'Choose up to {n} items on the ITEMS tab of your Watch before you set out. What you do not use stays yours. More pockets have been asked for, and the tailor has left the village.':
    'Elige hasta {n} objetos en la pestaña OBJETOS de tu Guardia antes de salir. Lo que no uses sigue siendo tuyo. Se han pedido más bolsillos, y el sastre se ha ido del pueblo.',
  'The ITEMS tab: what you own, and the {n} pockets that go to the fight.':
    'La pestaña OBJETOS: lo que tienes y los {n} bolsillos que van a la pelea.',
  'Using one': 'Usar uno',
  'Open the bag at the bottom of the fight, then tap the item or drag it onto an Ombrel, a monster or the road, whichever it is for. Drop it back on the bag to change your mind. The egg does not allow this later.':
    'Abre la bolsa en la parte baja de la pelea y toca el objeto, o arrástralo a un Ombrel, a un monstruo o al camino, según para qué sea. Suéltalo otra vez en la bolsa si cambias de idea. El huevo, después, ya no lo permite.',
  'The bag, open in a fight.': 'La bolsa, abierta en plena pelea.',
  'The road shakes them loose': 'El camino los va soltando',
  'A kill drops an item {base}% of the time, and after wave {wave} that climbs to {max}%; bosses are freer with them. Nothing drops while all {slots} pockets are full. Where a slime keeps a drum is its own business.':
    'Una baja suelta un objeto el {base}% de las veces, y pasada la oleada {wave} eso va subiendo hasta el {max}%; los jefes son más desprendidos. No cae nada con los {slots} bolsillos llenos. Dónde guarda un slime un tambor es cosa suya.',
  'A full bag leaves it lying there': 'Con la bolsa llena, se queda en el suelo',
  'What fell before the {n} pockets were full stays on the ground until you use something. It waits a good while, but not for ever. Nobody here does.':
    'Lo que cayó antes de llenarse los {n} bolsillos se queda en el suelo hasta que uses algo. Espera un buen rato, pero no para siempre. Aquí nadie lo hace.',
  'The server checks the bag': 'El servidor revisa la bolsa',
  'The server vouches for your bag when a run begins, and plays the run again afterwards to see what was used and found. So only what you really own can be thrown. It is nothing personal. It has met people.':
    'El servidor da fe de tu bolsa al empezar la partida, y luego la repite entera para ver qué se usó y qué se encontró. Así que solo puedes lanzar lo que de verdad tienes. No es nada personal. Es que conoce a la gente.',
  'Monsters drop runes and charms, and your Ombrels wear them for the rest of the run. Nobody asks who had them before.':
    'Los monstruos sueltan runas y amuletos, y tus Ombrels los llevan el resto de la partida. Nadie pregunta de quién eran antes.',
  'The road drops them': 'Los suelta el camino',
  'Of a thousand kills about {charm} leave a charm and {rune} a rune, and a boss leaves one or the other. The hero or Orlen has to pick it up. It will not walk over by itself, having just done that.':
    'De cada mil bajas, unas {charm} dejan un amuleto y {rune} una runa, y un jefe deja lo uno o lo otro. El héroe u Orlen tienen que recogerlo. No va a venir andando; eso ya lo ha hecho.',
  'A rune on the Ombrel, a charm on a part': 'La runa en el Ombrel, el amuleto en una parte',
  "An Ombrel wears one rune of its body's class, and on each of its six parts one charm of that part's class. Fully dressed, it can be heard from the square.":
    'Un Ombrel lleva una runa de la clase de su cuerpo y, en cada una de sus seis partes, un amuleto de la clase de esa parte. Con todo puesto se le oye desde la plaza.',
  'Three rarities': 'Tres rarezas',
  'A rare, epic or mystic rune gives {r1}%, {r2}% or {r3}% more damage. A charm gives {c1}%, {c2}% or {c3}%, and {k1}, {k2} or {k3} points of critical chance. The commonest kind is called rare, which tells you who named them.':
    'Una runa rara, épica o mística da un {r1}%, {r2}% o {r3}% más de daño. Un amuleto da un {c1}%, {c2}% o {c3}%, y {k1}, {k2} o {k3} puntos de probabilidad de crítico. A las más corrientes las llaman raras; se nota que el nombre lo puso un vendedor.',
  'Epic and mystic shine': 'Lo épico y lo místico brillan',
  'Epic and mystic runes also add {s1}% and {s2}% attack speed, and such charms {g1}% and {g2}% reach. They glow where they lie, so that you know which to risk the hero for.':
    'Las runas épicas y místicas añaden además un {s1}% y un {s2}% de velocidad de ataque, y esos amuletos, un {g1}% y un {g2}% de alcance. Brillan en el suelo, para que sepas por cuáles jugarte al héroe.',
  'Neutral pieces fit anybody': 'Las piezas neutras le valen a cualquiera',
  'A neutral piece fits any class, hits a little less and gives health: {h1}% to {h3}% for a rune, {c1}% to {c3}% for a charm. The hero keeps that health; from the stumps a share of it goes to the crystal, up to {cap}%. They suit nobody, equally.':
    'Una pieza neutra vale para cualquier clase, pega algo menos y da vida: del {h1}% al {h3}% una runa, del {c1}% al {c3}% un amuleto. El héroe se queda esa vida; desde los tocones, una parte va al cristal, hasta un {cap}%. Le sientan igual de mal a todo el mundo.',
  'Whoever wears this rune shoots elites first, with {d1}% to {d3}% more damage. It fits any class. Every village has somebody who cannot stand a show-off.':
    'Quien lleva esta runa dispara primero a los élites, con entre un {d1}% y un {d3}% más de daño. Vale para cualquier clase. En todo pueblo hay alguien que no traga a los presumidos.',
  'Wearing them': 'Ponérselas',
  'Tap an Ombrel, then the helmet, choose a slot and press Wear. Taking a piece off or passing it on costs nothing. There may be a look.':
    'Toca un Ombrel, luego el casco, elige un hueco y pulsa Poner. Quitarle una pieza o pasársela a otro no cuesta nada. Puede que te mire mal.',
  "An Ombrel's equipment: its rune, its six charms, and what in the bag would fit.":
    'El equipo de un Ombrel: su runa, sus seis amuletos y lo que le valdría de la bolsa.',
  'Lent for the run': 'Prestado para la partida',
  'Equipment lasts until the run ends, and none of it comes home. So wear it now. The forest collects overnight and gives no receipts.':
    'El equipo dura hasta que acaba la partida, y nada vuelve a casa. Así que póntelo ya. El bosque pasa a recogerlo de noche y no da recibo.',
  'The forge stars them · up to {n}': 'La forja les pone estrellas · hasta {n}',
  'The smith on the Clearing turns {copies} like pieces into one with a star more, and each star is {pct}% more damage. The first star on a rare piece costs {first} moonshards. He is vague about the rest of the metal.':
    'El herrero del Claro convierte {copies} piezas iguales en una con una estrella más, y cada estrella es un {pct}% más de daño. La primera estrella de una pieza rara cuesta {first} esquirlas. Del resto del metal no da detalles.',
  'Scrap what nobody can wear': 'Desguaza lo que no le valga a nadie',
  'Any piece in the bag can be scrapped for moonshards, from {r} for a rare one to {m} for a mystic. A starred piece pays for all {copies} that went into it. Sentiment pays nothing.':
    'Cualquier pieza de la bolsa se puede desguazar por esquirlas, desde {r} una rara hasta {m} una mística. Una pieza con estrella paga por las {copies} que se fundieron en ella. El cariño no se paga.',
};
