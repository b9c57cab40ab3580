// What the village says during a fight, what happens on the field, and the results.

const talk = {
  'Up you go. Mind the moss.': 'Arriba. Cuidado con el musgo.',
  'Another one on duty. Somebody tell its mother.': 'Otro de servicio. Que alguien avise a su madre.',
  'That stump has never looked better.': 'Ese tocón nunca ha lucido tanto.',
  'Not enough moonshards. The crystal is not a bank.': 'Faltan esquirlas de luna. El cristal no es un banco.',
  'You cannot afford that. Kill something.': 'No te llega. Mata algo.',
  'That stump is taken. They do not share.': 'Ese tocón está ocupado. No comparten.',
  'The bench is empty. Everybody who came is already standing on something.':
    'El banquillo está vacío. Todo el que vino ya está subido a algo.',
  'Nobody left to put there. The Watch is all out.':
    'No queda nadie que poner ahí. La Guardia ha salido entera.',
  'It has only just sat down. Give it a moment.': 'Acaba de sentarse. Dale un momento.',
  'It moved a minute ago and is still talking about it.': 'Se mudó hace un minuto y aún lo está contando.',
  'Same road, new feet.': 'El mismo camino, otros pies.',
  'They brought friends.': 'Se han traído amigos.',
  'Whoever ordered these may come and collect them.': 'Quien haya pedido estos, que venga a recogerlos.',
  'The forest sent someone senior.': 'El bosque ha mandado a alguien con cargo.',
  'That one did not come to look at the well.': 'Ese no ha venido a ver el pozo.',
  'Big feet. I said there would be big feet.': 'Pies grandes. Ya dije que habría pies grandes.',
  'Everybody stay calm. I am going to stand behind the stone.':
    'Calma todo el mundo. Yo me pongo detrás de la piedra.',
  'Directions given. You were not lying. You were being selective.':
    'Indicaciones dadas. No mentías. Elegías.',
  'Sent over the fence, with our regards.': 'Por encima de la valla, con nuestros saludos.',
  'They will find Puddleford. Everybody does, in the end.':
    'Encontrarán Puddleford. Al final todos lo encuentran.',
  'Off it goes. It did not even ask why.': 'Allá va. Ni siquiera ha preguntado por qué.',
  'Puddleford sends something. It is not a letter.': 'Puddleford manda algo. No es una carta.',
  'Those are not from our forest. Look at the shoes.': 'Esos no son de nuestro bosque. Mirad los zapatos.',
  'Something came over the fence. Two somethings.': 'Algo ha saltado la valla. Dos algos.',
  'They are returning the ones we sent. With more teeth.': 'Nos devuelven los que mandamos. Con más dientes.',
  'Company from next door. Nobody baked.': 'Visita de los vecinos. Nadie ha horneado nada.',
  'Their plinth is empty. Yours is not. Nobody is calling this peace.':
    'Su pedestal está vacío. El tuyo no. Nadie llama paz a esto.',
  'It has gone very quiet over the fence.': 'Qué silencio al otro lado de la valla.',
  'Puddleford is out. We will lend them a candle.': 'Puddleford se ha apagado. Les prestaremos una vela.',
  'The crystal is down. It was a good hum while it lasted.':
    'El cristal ha caído. Mientras duró, zumbaba bien.',
  'That is that, then. Somebody pick up the shards before the hens do.':
    'Pues ya está. Que alguien recoja los trozos antes que las gallinas.',
  'Well. We have lost it before, and it has always been somewhere.':
    'Bueno. Ya lo hemos perdido otras veces, y siempre estaba en alguna parte.',
};

/**
 * Plural speech throughout: the crowd is addressed as vosotros ("cree en vosotros", "Defended",
 * "Vais bien"), so a new line has to keep that form and not slip into the tú used when one person
 * is spoken to. Each key is the whole English sentence, full stops and all, and an object key
 * matches only character for character: change one comma in the English and it becomes a different
 * key. Spanish opens an exclamation where the shout begins, so "¡Valientes!" closes before the
 * calm sentence that follows it.
 */
const cheers = {
  'Brave defenders! The crystal believes in you. I checked.':
    '¡Valientes! El cristal cree en vosotros. Lo he comprobado.',
  'Good biting. I have seen worse biting win.': 'Buenos mordiscos. He visto ganar con peores.',
  'Hold the road! It is the only one we have.': '¡Defended el camino! Es el único que tenemos.',
  'Somebody left soup on the fire. No pressure.': 'Alguien ha dejado sopa al fuego. Sin presión.',
  'The signs are good. I am holding them the right way up this time.':
    'Los augurios son buenos. Esta vez los tengo del derecho.',
  'You are doing well. The last lot had run by now.': 'Vais bien. Los anteriores ya habían salido corriendo.',
  'Stand firm! Or sit. Most of you are sitting.': '¡Firmes! O sentados. Casi todos estáis sentados.',
  'I dreamed we won. I also dreamed of a talking cabbage, so take it as you like.':
    'He soñado que ganábamos. También con una col que hablaba, así que tomadlo como queráis.',
  'The forest is nervous. Or windy.': 'El bosque está nervioso. O hace viento.',
  'If you get tired, be tired in their direction.': 'Si os cansáis, cansaos hacia ellos.',
  'My grandmother held this road with a ladle. You have teeth.':
    'Mi abuela defendió este camino con un cucharón. Vosotros tenéis dientes.',
  'The crystal is humming. That is its happy hum. I think.':
    'El cristal zumba. Es su zumbido de contento. Creo.',
  'Nobody has died of this view yet.': 'De estas vistas aún no se ha muerto nadie.',
  'Keep at it! The Council is watching through the curtains.':
    '¡Seguid así! El Consejo mira por detrás de las cortinas.',
  'They fear you. They fear the smell as well, but mostly you.':
    'Os temen. También temen el olor, pero sobre todo a vosotros.',
  'One more wave, and then probably another one.': 'Una oleada más, y luego seguramente otra.',
  'I have put in a word with the gods. They asked which village.':
    'He hablado de vosotros a los dioses. Han preguntado qué pueblo.',
  'Chins up. Those with chins.': 'La barbilla alta. Quien tenga barbilla.',
};

/**
 * One person hands something to one other person, so these lines use tú: "Toma", "Llévatelo", "No
 * lo agites". The present is never named, which is why it is a neutral "lo" all the way through;
 * naming it would force a gender on something the sentence knows nothing about. The goat line sits
 * in double quotes only because its English holds an apostrophe. The quote style is not part of
 * the key, so the text inside is what has to match.
 */
const gifts = {
  'Here. It was in the way.': 'Toma. Estorbaba.',
  'My wife says you may have this. She says it loudly.': 'Mi mujer dice que te lo quedes. Lo dice a gritos.',
  'Found it behind the stove. It may be yours already.': 'Estaba detrás de la estufa. Igual ya era tuyo.',
  'For the Watch. Do not shake it.': 'Para la Guardia. No lo agites.',
  'Take it. I have two, and I never wanted the first.': 'Llévatelo. Tengo dos, y el primero nunca lo quise.',
  'It is wrapped, so it must be good.': 'Está envuelto, así que será bueno.',
  "Do not thank me. Thank the goat. It was the goat's.":
    'No me des las gracias a mí. Dáselas a la cabra. Era suyo.',
  'A present! Nobody died, I just had time.': '¡Un regalo! No se ha muerto nadie, es que tenía un rato.',
  'I was told to bring this. I was not told what it is.':
    'Me han dicho que traiga esto. No me han dicho qué es.',
  'From all of us. Well, from me. They signed it.': 'De parte de todos. Bueno, mía. Ellos firmaron.',
};

/**
 * Three runs of lines share this object: six that call up to the gods, six for when they agree,
 * and twelve for when they do not. Nothing in the data marks where one run ends, so the order is
 * only a help to the reader. The voice shifts with them. The calls speak to the gods as vosotros
 * ("¿Estáis levantados?"), while the replies talk about the gods as "they" and use vosotros for
 * the listeners ("Os han oído", "Apartaos del camino"). Check who is being spoken to before
 * changing a verb.
 */
const gods = {
  'Gods! Are you up?': '¡Dioses! ¿Estáis levantados?',
  'A little weather on the road, if you please!': '¡Un poco de mal tiempo en el camino, por favor!',
  'Anybody up there with a free hand?': '¿Alguien ahí arriba con una mano libre?',
  'Lightning! The loud kind!': '¡Rayos! ¡De los ruidosos!',
  'We have been good. Ask the neighbours. Not those neighbours.':
    'Hemos sido buenos. Preguntad a los vecinos. A esos vecinos no.',
  'Now would be an excellent time for a miracle!': '¡Ahora vendría muy bien un milagro!',
  'Granted. Do not look up.': 'Concedido. No miréis arriba.',
  'They said yes. They sounded bored, but they said yes.': 'Han dicho que sí. Aburridos, pero que sí.',
  'Stand back from the road. Further.': 'Apartaos del camino. Más.',
  'It seems they owed us one.': 'Parece que nos debían una.',
  'Thunder, as ordered.': 'Truenos, como se pidió.',
  'The gods are in. Cover your ears.': 'Los dioses están en casa. Tapaos los oídos.',
  'The gods are at lunch. I am not making that up.': 'Los dioses están comiendo. No me lo invento.',
  'No answer. I left a message with a crow.': 'No contestan. He dejado recado a un cuervo.',
  'They say it is not their road.': 'Dicen que no es su camino.',
  'They heard you. They are pretending they did not.': 'Os han oído. Hacen como que no.',
  'They want it in writing.': 'Lo quieren por escrito.',
  'Wrong god. He does cheese.': 'Dios equivocado. Este lleva los quesos.',
  'They laughed. Kindly, I thought.': 'Se han reído. Con cariño, me pareció.',
  'They are asking who told us about them.': 'Preguntan quién nos ha hablado de ellos.',
  "Not today. It is somebody's birthday up there.": 'Hoy no. Arriba es el cumpleaños de alguien.',
  'They say to try biting harder.': 'Dicen que probéis a morder más fuerte.',
  'There was a rumble, but that was my stomach.': 'Algo ha retumbado, pero era mi estómago.',
  'They will think about it. They think slowly.': 'Se lo van a pensar. Piensan despacio.',
};

/**
 * The wave numbers here are written out as words, with no placeholder to fill. "Ten waves" is a
 * fixed sentence about wave ten and cannot serve for wave twelve; another milestone needs its own
 * key and its own Spanish. The number words stand for "oleada", hence the feminine in "Para la
 * veinte". "Minutes:" is the record of a meeting and not a length of time, so it becomes "Acta:"
 * in each of the council lines, and the dry passive of the English turns into "se trató", "se
 * propuso", "se culpó".
 */
const notes = {
  'I have checked my notes. I stand by them.': 'He repasado mis notas. Las mantengo.',
  'Ten waves. In my day we had ten people.': 'Diez oleadas. En mis tiempos éramos diez personas.',
  'Twenty. I did not write anything for twenty. I did not expect to need it.':
    'Veinte. Para la veinte no escribí nada. No pensé que hiciera falta.',
  'Thirty waves, and the well is still in the same place. That is what counts.':
    'Treinta oleadas, y el pozo sigue en su sitio. Eso es lo que cuenta.',
  'Fifty. I have run out of notes and am reading you the back of the page.':
    'Cincuenta. Se me han acabado las notas y os leo el dorso de la hoja.',
  'Seventy-five. I no longer believe in the forest. It must be empty by now.':
    'Setenta y cinco. Ya no creo en el bosque. Tiene que estar vacío.',
  'Minutes: the treeline was discussed. No action was taken. The treeline was thanked for its time.':
    'Acta: se trató la linde del bosque. No se tomaron medidas. Se agradeció a la linde su tiempo.',
  'Minutes: it was moved that the horde be asked to stop. Nobody volunteered to ask.':
    'Acta: se propuso pedir a la horda que parase. Nadie se ofreció a pedírselo.',
  'Minutes: the fence is to be repaired. It was asked which side pays. The meeting was closed.':
    'Acta: hay que arreglar la valla. Se preguntó qué lado paga. Se levantó la sesión.',
  'Minutes: the bell is too loud. The bell stays.': 'Acta: la campana suena demasiado. La campana se queda.',
  'Minutes: a wolf attended. It was not on the agenda.':
    'Acta: asistió un lobo. No estaba en el orden del día.',
  'Minutes: the pie fund is short by one pie. The Council denies everything.':
    'Acta: al fondo de empanadas le falta una empanada. El Consejo lo niega todo.',
  'Minutes: Puddleford was blamed. The vote was unanimous, as usual.':
    'Acta: se culpó a Puddleford. Por unanimidad, como siempre.',
};

/**
 * Ten short exchanges, each a remark followed by its answer. Only their position shows the
 * pairing, yet the Spanish of an answer leans on the noun in the remark. "It is our old one"
 * becomes "Es la nuestra vieja" because the flag before it is "bandera", a feminine word, and "Él
 * también te mira" is masculine because it points back to "el cristal". Swap a noun in the first
 * line of a pair and the second may need a new gender, so translate the two together.
 */
const square = {
  'Quiet morning.': 'Mañana tranquila.',
  'The forest is never quiet. Listen.': 'El bosque nunca está tranquilo. Escucha.',
  'Is that smoke?': '¿Eso es humo?',
  'It is always smoke. The question is whose.': 'Siempre es humo. La cuestión es de quién.',
  'The crystal looks well.': 'El cristal tiene buena cara.',
  'It looks at you, too.': 'Él también te mira.',
  'Anything in the signs today?': '¿Dicen algo hoy los augurios?',
  'Rain. Or wolves. The bones are old.': 'Lluvia. O lobos. Los huesos son viejos.',
  'I slept badly.': 'He dormido mal.',
  'Good. That is when you hear them.': 'Bien. Así es como se les oye.',
  'Somebody moved my stump.': 'Alguien me ha movido el tocón.',
  'Stumps move. We do not talk about it.': 'Los tocones se mueven. De eso no se habla.',
  'What is in the pot?': '¿Qué hay en la olla?',
  'Do you want to eat it or to know?': '¿Quieres comértelo o saberlo?',
  'We could build a wall.': 'Podríamos levantar un muro.',
  'We had a wall. It left.': 'Teníamos un muro. Se marchó.',
  'Puddleford has a new flag.': 'Puddleford tiene bandera nueva.',
  'It is our old one. Look at the gravy.': 'Es la nuestra vieja. Mira la salsa.',
  'How long can we hold?': '¿Cuánto podemos aguantar?',
  'Until we stop. It is in all the books.': 'Hasta que paremos. Está en todos los libros.',
};

/**
 * These lines tell the player what to do in time, so the differences between them matter more than
 * the style. Against the killing blow the advice is to move; against the freeze, to move or stun
 * the boss; against the roots, to move while that is still possible; against poison, to move or
 * cleanse afterwards. Do not even them out. The verbs are shared with the panels in battle-hud.ts,
 * where stun is also "aturdir" and cleanse is also "limpiar"; changing one here would leave two
 * names for one action. "Ombrel" stays untranslated and takes masculine adjectives.
 */
const casts = {
  BOSS: 'JEFE',
  'A boss is marking one of ours to kill. Move it off that stump before the blow lands!':
    'Un jefe marca a uno de los nuestros para matarlo. ¡Sácalo de ese tocón antes del golpe!',
  'A boss is marking Ombrels to freeze. Move them, or stun the boss to break its cast.':
    'Un jefe marca Ombrels para congelarlos. Muévelos, o aturde al jefe para cortar su conjuro.',
  'A boss is marking stumps for its roots. Move those Ombrels while they can still move.':
    'Un jefe marca tocones para sus raíces. Mueve a esos Ombrels mientras aún puedan moverse.',
  'A boss is marking Ombrels to poison. Move them, or cleanse them after.':
    'Un jefe marca Ombrels para envenenarlos. Muévelos, o límpialos después.',
  'He is reaching for a torch. Stun him, or it goes out.':
    'Alarga la mano a una antorcha. Atúrdelo, o se apaga.',
  'An elite is driving the horde around it faster. Bring it down first.':
    'Un élite hace correr a la horda que lo rodea. Derríbalo primero.',
  'An elite whips the horde around it into a fury: their bites hurt more.':
    'Un élite enfurece a la horda que lo rodea: sus mordiscos duelen más.',
  'An elite shields the horde around it: every blow takes less.':
    'Un élite escuda a la horda que lo rodea: cada golpe quita menos.',
  'An elite is healing the horde around it.': 'Un élite está curando a la horda que lo rodea.',
  'An elite swells the horde around it with health.': 'Un élite llena de vida a la horda que lo rodea.',
  'An elite wards the horde around it: holds and poison stick less.':
    'Un élite protege a la horda que lo rodea: la parálisis y el veneno le afectan menos.',
  'The boss lost its cast!': '¡Al jefe se le ha cortado el conjuro!',
  'A torch is out. Tend it again to bring the light back.':
    'Se ha apagado una antorcha. Atiéndela otra vez para recuperar la luz.',
  'Tap a frozen, rooted or poisoned Ombrel to cleanse it for moonshards, or wait it out.':
    'Toca a un Ombrel congelado, enraizado o envenenado para limpiarlo por esquirlas de luna, o espera a que se le pase.',
};

/**
 * Words in braces are slots and must be spelled in the Spanish exactly as in the English key, or
 * the value has nowhere to go. Where a name is dropped in, the Spanish puts it after a colon,
 * since its gender is unknown here: "No cabe: {name}." works for "Hoja milagrosa" and for "Brote
 * de roble" alike, while an article before the slot would be wrong for one of them. Seconds get a
 * space before the unit, so 20 reads "20 s en el suelo" where the English has "20s".
 */
const road = {
  'Waking the Watch...': 'Despertando a la Guardia...',
  'Walking to the road...': 'De camino al camino...',
  'Wave {n}. {note}': 'Oleada {n}. {note}',
  'The ZEK one got away, and its ZEK with it.': 'El de los ZEK se ha escapado, y sus ZEK con él.',
  'The runner got away, and its dust with it.': 'El corredor se ha escapado, y su polvo con él.',
  'The hero is down. {n}s on the ground, then it gets up again.':
    'El héroe ha caído. {n} s en el suelo y se vuelve a levantar.',
  'The hero is back on its feet.': 'El héroe vuelve a estar en pie.',
  'Back on its feet. {n} moonshards.': 'Otra vez en pie. {n} esquirlas de luna.',
  'The hero reaches level {n}.': 'El héroe alcanza el nivel {n}.',
  'A berry. The pouch is full.': 'Una baya. El morral está lleno.',
  'A berry. {n} in the pouch.': 'Una baya. {n} en el morral.',
  'Better. The berry did its work.': 'Mejor. La baya ha cumplido.',
  'One of ours is down. A minute on the ground, or moonshards to have it back.':
    'Ha caído uno de los nuestros. Un minuto en el suelo, o esquirlas de luna para recuperarlo.',
  'Back up. {n} moonshards.': 'Arriba otra vez. {n} esquirlas de luna.',
  'One of the Watch has dozed off. {n} berries would wake it.':
    'Uno de la Guardia se ha dormido. {n} bayas lo despertarían.',
  'The crystal hums louder. Level {n}.': 'El cristal zumba más fuerte. Nivel {n}.',
  'A shield closes around the crystal.': 'Un escudo se cierra en torno al cristal.',
  'The crystal opens up.': 'El cristal abre fuego.',
  'The totem comes down and goes back on the tray. {n} moonshards back.':
    'El tótem baja y vuelve a la bandeja. {n} esquirlas de luna de vuelta.',
  'The totem drinks the moonshards and stands taller. Level {n}.':
    'El tótem se bebe las esquirlas de luna y crece. Nivel {n}.',
  'No room for the {name}. It stays where it fell.': 'No cabe: {name}. Se queda donde ha caído.',
  'The bag is full. It stays where it fell.': 'La bolsa está llena. Se queda donde ha caído.',
  'Interest: +{n}. The bank holds {bank}.': 'Intereses: +{n}. El banco guarda {bank}.',
  '{name} taken apart: +{n} moonshards.': 'Desguace de {name}: +{n} esquirlas de luna.',
  'The forge made a {name}. It is in the bag.': 'De la forja sale esto: {name}. Está en la bolsa.',
};

/**
 * Slots go by name, not by position, so the Spanish may reorder them. "{rarity} {name}" turns into
 * "{name} ({rarity})": with "Épico" and "Brote de roble" it reads "Brote de roble (Épico), a la
 * bolsa del equipo." The brackets make the rarity a label, which need not agree with the noun.
 * Candy has a separate key for one because Spanish needs two forms where English has a single
 * word: 1 gives "+1 caramelo", 3 gives "+3 caramelos". The double spaces around the middle dot
 * belong to the key as well.
 */
const finds = {
  'A rune of their code. You hold {n} of {total}.': 'Una runa de su código. Tienes {n} de {total}.',
  '{rarity} {name}, into the gear bag.': '{name} ({rarity}), a la bolsa del equipo.',
  'Something for the gear bag.': 'Algo para la bolsa del equipo.',
  '{name}, into the bag.': '{name}, a la bolsa.',
  'Something for the bag.': 'Algo para la bolsa.',
  '+1 candy': '+1 caramelo',
  '+{n} candy': '+{n} caramelos',
  '+{n} moonshards': '+{n} esquirlas',
  'Forest dew: the crystal heals {n}%': 'Rocío del bosque: el cristal se cura un {n}%',
  'planted by a horn': 'plantado por un cuerno',
  'a wall  ·  it does not fight': 'un muro  ·  no pelea',
  'sturdy  ·  it fights a little': 'recio  ·  pelea un poco',
  'a fighter  ·  it does not last': 'peleón  ·  no dura',
  'called friend  ·  {shape}': 'amigo llamado  ·  {shape}',
  'The horde stops to bite it rather than walking past. If it falls, it can be called again {n} seconds later.':
    'La horda se para a morderlo en vez de pasar de largo. Si cae, se le puede llamar otra vez {n} segundos después.',
  '{hp} of {max} health': '{hp} de {max} de vida',
  'hits {n} every {s}s': 'golpea {n} cada {s} s',
  'poison {n} / tick, every {s}s': 'veneno {n} / tic, cada {s} s',
  '{n}s left': '{n} s más',
  'reaches {n} tiles': 'alcanza {n} casillas',
  'It has no attack at all.': 'No ataca en absoluto.',
  'Lane {n}, in front of the crystal.': 'Carril {n}, delante del cristal.',
  '{n} a swing': '{n} por golpe',
  '{rate} / s  ·  reaches {n} tiles': '{rate} / s  ·  alcanza {n} casillas',
};

/**
 * Some keys carry a bar and a word after it, which lets one English text have several Spanish
 * ones. "Rare" alone is "Raro", but "Rare|rune" is "Rara", because "runa" is feminine. "Charm of
 * Power" is split four ways, by beast, bird, aquatic and bug, and each gets its own wording. The
 * part after the bar is there to choose an entry and does not appear in the Spanish. Without it
 * the four charms would be one repeated key, and an object can hold only one value for that.
 */
const gear = {
  'Reckless Hunter': 'Cazador temerario',
  'Energy Guru': 'Gurú de la energía',
  'Hearty Warrior': 'Guerrero curtido',
  'Sturdy Fighter': 'Luchador recio',
  'Miracle Leaf': 'Hoja milagrosa',
  'Venom Master': 'Maestro del veneno',
  'Vengeful Soul': 'Alma vengativa',
  'Charm of Power|beast': 'Poder de bestia',
  'Charm of Power|bird': 'Poder de ave',
  'Charm of Power|aquatic': 'Poder acuático',
  'Charm of Power|bug': 'Poder de bicho',
  'Charm of Vitality': 'Amuleto de vitalidad',
  'Oak Bud': 'Brote de roble',
  "Viper's Venom": 'Veneno de víbora',
  "Hunter's Mark": 'Marca del cazador',
  Rare: 'Raro',
  Epic: 'Épico',
  Mystic: 'Místico',
  'Rare|rune': 'Rara',
  'Epic|rune': 'Épica',
  'Mystic|rune': 'Mística',
  '{rarity} {cls}': '{rarity}, {cls}',
};

/**
 * Counts come in pairs of keys, one fixed for a single item and one with a slot: 1 gives "1 oleada
 * aguantada", 7 gives "7 oleadas aguantadas", and 0 also takes the plural in Spanish, so the
 * second form covers it. Keep the failure lines apart, since they promise different things. With
 * no connection the road earned nothing; a server that did not answer is usually back in a moment;
 * one that refused means the road does not count. Capitals are typed into the text, and keys are
 * case-sensitive.
 */
const results = {
  'THE WATCH CAME HOME': 'LA GUARDIA HA VUELTO A CASA',
  'THE STOP IS LOST': 'EL DÍA SE HA PERDIDO',
  'THE CRYSTAL IS GONE': 'NOS QUEDAMOS SIN CRISTAL',
  'Only the lesson, and nobody wrote it down. Brisket is waiting to finish it.':
    'Solo era la lección, y nadie la ha anotado. Brisket espera para terminarla.',
  'No connection: this road was not recorded, and it earned nothing.':
    'Sin conexión: este camino no quedó anotado y no ha dado nada.',
  'The server did not answer': 'El servidor no ha contestado',
  'The server would not count it': 'El servidor no ha querido contarlo',
  'It is usually back in a moment.': 'Suele volver enseguida.',
  'So it does not count.': 'Así que no cuenta.',
  'Processing results...': 'Contando los resultados...',
  'Mossbeard is telling the Village Council what happened on the road.':
    'Mossbeard le cuenta al Consejo del Pueblo lo que ha pasado en el camino.',
  'Nothing is lost yet: the road is kept until it has been counted.':
    'Aún no se ha perdido nada: el camino se guarda hasta que se cuente.',
  'Ask again': 'Volver a preguntar',
  'A NEW BEST': 'NUEVO RÉCORD',
  WAVE: 'OLEADA',
  'NEW BEST': 'RÉCORD',
  '1 felled': '1 derribado',
  '{n} felled': '{n} derribados',
  '{t} on the road': '{t} en el camino',
  "Counted from the server's own replay of your road.":
    'Contado con la repetición de tu camino que hizo el servidor.',
  'The Watch has learned all that it can in a day. Tomorrow it listens again.':
    'La Guardia ya ha aprendido todo lo que puede en un día. Mañana volverá a escuchar.',
  'your first hold here': 'tu primera vez aquí',
  'your best was {n}': 'tu récord era {n}',
  'your best: {n}': 'tu récord: {n}',
  '1 wave held': '1 oleada aguantada',
  '{n} waves held': '{n} oleadas aguantadas',
  'the crystal fell in wave {n}': 'el cristal cayó en la oleada {n}',
  'called home in wave {n}': 'de vuelta a casa en la oleada {n}',
  'NEW DEED': 'NUEVA HAZAÑA',
  'NEW DEEDS': 'NUEVAS HAZAÑAS',
  '{deed}  ·  title': '{deed}  ·  título',
  '+{n} more': '+{n} más',
  CANDY: 'CARAMELOS',
  'CLASS XP': 'EXP. DE CLASE',
  'SEASON PASS': 'PASE DE TEMPORADA',
  '+{n} xp': '+{n} exp.',
  'LEVEL UP!': '¡SUBE DE NIVEL!',
  'Nothing this time.': 'Esta vez, nada.',
};

/**
 * Spreading copies the entries of each group into one flat object, so the groups are only a way to
 * keep the source readable and their names do not survive. A new line inside an existing group
 * needs no change here, but a new group stays out of the table until it is spread in. Order
 * matters in one case: if two groups hold the same key, the later spread wins without any
 * complaint, so a key in both "talk" and "results" would take its Spanish from "results". Search
 * the other groups before adding a short key.
 */
export const battleField = {
  ...talk,
  ...cheers,
  ...gifts,
  ...gods,
  ...notes,
  ...square,
  ...casts,
  ...road,
  ...finds,
  ...gear,
  ...results,
};
