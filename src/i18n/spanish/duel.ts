// Duels: finding one, fighting it, and its result.

export const finding = {
  'THE ROAD TO PUDDLEFORD': 'EL CAMINO A PUDDLEFORD',
  'Looking for a village to fight...': 'Buscando un pueblo con el que pelear...',
  'No player id; try the gate again.': 'No consta quién eres; vuelve a pasar por la puerta.',
  'Waiting for a village of your size. The window widens the longer you wait.':
    'Esperando a un pueblo de tu talla. Cuanto más esperas, menos se mira la talla.',
  'The server could not seat you: {why}': 'El servidor no ha podido darte sitio: {why}',
  'A CHALLENGE': 'UN RETO',
  'Asking {name} to fight...': 'Pidiendo pelea a {name}...',
  'The server could not check your Watch: {why}': 'El servidor no ha podido revisar tu Guardia: {why}',
  'The server would not carry it: {why}': 'El servidor no ha querido llevarlo: {why}',
  'Waiting for {name} to answer. A friendly: nothing is written down.':
    'Esperando la respuesta de {name}. Es un amistoso: no se apunta nada.',
  '{name} declined. Another time.': '{name} ha dicho que no. Otra vez será.',
  '{name} did not answer in time.': '{name} no ha respondido a tiempo.',
  'Your challenge to {name} has run out. Ask again.': 'Tu reto a {name} ha caducado. Vuelve a pedirlo.',
  'Getting the Watch together...': 'Reuniendo a la Guardia...',
};

/**
 * Each key is the English sentence itself, so changing even one letter or space of the English
 * makes a different key, and both must be edited together. Names in braces have to appear
 * unchanged in the Spanish, though they may stand elsewhere in it. The three partial-totem
 * messages share {n} and {of} but give different reasons: more totems could come, the rest are
 * spent, or none are left. With n 2 and of 5, the last reads "Solo hay tótem en 2 de 5 parcelas, y
 * no tienes más". Mixing them up would send the player to the wrong remedy.
 */
export const cards = {
  'Never mind': 'Déjalo',
  '{name} wants to fight you.': '{name} quiere pelear contigo.',
  'To the road': 'Al camino',
  'A friendly on the same road: no rating moves, nothing is written down.':
    'Un amistoso en el mismo camino: no cambia la puntuación ni se apunta nada.',
  'To the forge': 'A la forja',
  'Choose totems': 'Elegir tótems',
  'Go without totems': 'Ir sin tótems',
  'Go as we are': 'Ir como estamos',
  'TOTEMS SPENT': 'TÓTEMS AGOTADOS',
  'NO TOTEMS': 'SIN TÓTEMS',
  'TOTEMS MISSING': 'FALTAN TÓTEMS',
  'Every totem you hold is spent, so none of them can come. Fill them at the forge, or go without.':
    'Todos tus tótems están agotados, así que no viene ninguno. Recárgalos en la forja o ve sin ellos.',
  'No totems are on the plots for this ground, so none will come. Choose some, or go without.':
    'No hay tótems en las parcelas de este terreno, así que no vendrá ninguno. Elige alguno o ve sin ellos.',
  'Only {n} of {of} plots will have a totem, and you hold more that could come. Choose them, or go as you are.':
    'Solo hay tótem en {n} de {of} parcelas, y tienes más que podrían venir. Elígelos o ve como estás.',
  'Only {n} of {of} totems will come: the rest you hold are spent. Fill them at the forge, or go as you are.':
    'Solo llevas tótem en {n} de {of} parcelas: los demás están agotados. Recárgalos en la forja o ve como estás.',
  'Only {n} of {of} plots will have a totem, and you hold no more. Summon another at the forge, or go as you are.':
    'Solo hay tótem en {n} de {of} parcelas, y no tienes más. Invoca otro en la forja o ve como estás.',
};

/**
 * {how} stands for a whole phrase, so its text must already be Spanish when it goes in, or the
 * line comes out in two languages. Filled with "puntuación 1200", the last entry gives "puntuación
 * 1200   ·   tu pueblo". The runs of spaces around the dot and before {done} are part of both key
 * and value; trimming them in a key makes it another key, and in a value it closes up the layout.
 * 'no totems' is lower case and separate from the upper-case 'NO TOTEMS' in cards, because keys
 * differ by case.
 */
export const versus = {
  'Waking every Ombrel on both sides...': 'Despertando a los Ombrels de los dos lados...',
  'Waking every Ombrel on both sides...  {done} / {total}':
    'Despertando a los Ombrels de los dos lados...  {done} / {total}',
  'Walk away': 'Retirarse',
  'Everyone is up. To the road in {n}...': 'Todos en pie. Al camino en {n}...',
  'To the road.': 'Al camino.',
  'A village with nothing to show yet.': 'Un pueblo que aún no tiene nada que enseñar.',
  HERO: 'HÉROE',
  'no totems': 'sin tótems',
  'a friendly, nothing written down': 'un amistoso, no se apunta nada',
  'rating {n}': 'puntuación {n}',
  'a tournament game': 'una partida de torneo',
  '{how}   ·   over the fence': '{how}   ·   al otro lado de la valla',
  '{how}   ·   your village': '{how}   ·   tu pueblo',
};

/**
 * Spanish text can't be turned back into a key: VICTORY and WINNER both give VICTORIA, and DEFEAT
 * and LOSER both give DERROTA. Counts of one have their own entries, since putting 1 into the
 * plural would read "1 OLEADAS". The win and loss letters are translated too, so w 12 and l 5 give
 * "12 V  ·  5 D". Sentences with {round} set it before a colon because the round names differ in
 * gender and number: "Cuartos de final: hasta aquí has llegado." needs no article to agree. The \n
 * is a real line break in both key and value.
 */
export const results = {
  'Practice again': 'Otra práctica',
  'Back to the tourney': 'Volver al torneo',
  'Challenge again': 'Otro reto',
  'Find another match': 'Buscar otro duelo',
  'Mossbeard is reading both reports to the Village Council.':
    'Mossbeard está leyendo los dos informes al Consejo del Pueblo.',
  'The other village reports too, so the match will still be settled.':
    'El otro pueblo también informa, así que el duelo se resolverá igualmente.',
  'VICTORY (THEY LEFT)': 'VICTORIA (SE HAN IDO)',
  VICTORY: 'VICTORIA',
  DEFEAT: 'DERROTA',
  DRAW: 'EMPATE',
  'NO DUEL': 'SIN DUELO',
  YOU: 'TÚ',
  WINNER: 'VICTORIA',
  LOSER: 'DERROTA',
  '1 WAVE': '1 OLEADA',
  '{n} WAVES': '{n} OLEADAS',
  '1 FELLED': '1 DERRIBADO',
  '{n} FELLED': '{n} DERRIBADOS',
  'Practice: nothing is written down.': 'Práctica: no se apunta nada.',
  'No connection: this match was not recorded.': 'Sin conexión: este duelo no se ha registrado.',
  'A friendly: no rating moves, nothing is written down.':
    'Un amistoso: no cambia la puntuación ni se apunta nada.',
  'The two villages told different stories. The server moved no rating.':
    'Cada pueblo ha contado una historia distinta. El servidor no ha movido la puntuación.',
  'The server read both reports; its word is the one that counts.':
    'El servidor ha leído los dos informes; su palabra es la que vale.',
  'Fetching the replay...': 'Buscando la repetición...',
  'That run is no longer kept.\nHere is the longest one.':
    'Esa partida ya no se guarda.\nAquí va la más larga.',
  'Watch the match': 'Ver el duelo',
  'Their replays': 'Sus repeticiones',
  RATING: 'PUNTUACIÓN',
  'Ladder #{n}': 'Puesto n.º {n}',
  '{w} W  ·  {l} L': '{w} V  ·  {l} D',
  TOURNAMENT: 'TORNEO',
  'Reading the result...': 'Leyendo el resultado...',
  'Back to the tourney to see where it stands.': 'Vuelve al torneo para ver cómo va.',
  '{round} · best of {n}': '{round} · al mejor de {n}',
  'Game {g} is next: back to the tourney.': 'Toca la partida {g}: vuelve al torneo.',
  'Knocked out in the {round}.': '{round}: hasta aquí has llegado.',
  'You won the tournament!': '¡Has ganado el torneo!',
  '{round} won! You are through to the next round.': '{round}: ¡victoria! Pasas a la siguiente ronda.',
  Final: 'Final',
  Semifinals: 'Semifinales',
  Quarterfinals: 'Cuartos de final',
  'Round {n}': 'Ronda {n}',
};

/**
 * The walking-out texts state different costs, so they must not be merged or swapped: practice
 * simply ends, a friendly is conceded with nothing written down, a tournament game goes to the
 * rival, a rated match takes rating with it, and leaving when nobody came costs nothing. Keys
 * holding an apostrophe are in double quotes, and that apostrophe counts as part of the key.
 * Spanish puts a space before the unit of seconds, so n 8 turns "8s" into "8 s". Resistance
 * bonuses are worded as points and the other stats as a percentage; keep the two forms apart.
 */
export const fighting = {
  "{name}'s village": 'Pueblo de {name}',
  'your village': 'tu pueblo',
  you: 'tú',
  them: 'ellos',
  fallen: 'caído',
  'Both crystals went in the same breath. The forest is calling it a tie. Nobody else is.':
    'Los dos cristales han caído a la vez. El bosque lo llama empate. Nadie más.',
  'A practice fight: Puddleford is over the fence, run by nobody in particular. Send them something.':
    'Un duelo de práctica: Puddleford está tras la valla y no lo gobierna nadie en concreto. Mándales algo.',
  "{name}'s village is over the fence. Same forest, same road. Whoever's crystal falls first loses.":
    'El pueblo de {name} está tras la valla. Mismo bosque, mismo camino. Pierde el primer cristal que caiga.',
  'The channel to their village is down. Nothing can be sent either way.':
    'No hay línea con su pueblo. No pasa nada ni de ida ni de vuelta.',
  'waiting for {name} to connect...': 'esperando a que {name} se conecte...',
  'The villages have lost touch. The Village Council will have to say who won.':
    'Los pueblos han perdido el contacto. Tendrá que decir el Consejo quién ha ganado.',
  'CONNECTION LOST': 'CONEXIÓN PERDIDA',
  'Nothing was heard from your village for {n} seconds, and that counts as walking out.':
    'No se supo nada de tu pueblo durante {n} segundos, y eso cuenta como abandonar.',
  'They had fallen silent before your crystal fell, and that counts as walking out.':
    'Ya no se sabía nada de ellos cuando cayó tu cristal, y eso cuenta como abandonar.',
  'The page was closed during the duel, and that counts as walking out.':
    'La página se cerró en pleno duelo, y eso cuenta como abandonar.',
  'Nothing comes in, not even from the server. It may be your own line.':
    'No llega nada, ni siquiera del servidor. Puede que falle tu conexión.',
  "Nothing comes from {name}'s village. The line may be down.":
    'No llega nada del pueblo de {name}. Puede que falle la conexión.',
  'The practice fight ends here. Nothing is written down either way.':
    'La práctica acaba aquí. De todos modos no se apunta nada.',
  'Walking out concedes the friendly. Nothing is written down, but they were waiting for you.':
    'Si te vas, pierdes el amistoso. No se apunta nada, pero te estaban esperando.',
  'Walking out concedes this tournament game. They take it, and the bracket waits for nobody.':
    'Si te vas, pierdes esta partida del torneo. Se la lleva tu rival, y el cuadro no espera a nadie.',
  'Walking out concedes the match. They take the win and the rating goes with it.':
    'Si te vas, pierdes el duelo. Se llevan la victoria, y la puntuación con ella.',
  "Nobody came from {name}'s village, and so the win is yours.":
    'Del pueblo de {name} no vino nadie, así que la victoria es tuya.',
  'STOP WAITING?': '¿DEJAR DE ESPERAR?',
  "Nobody has come from {name}'s village. Go, and the duel is off: it costs you nothing.":
    'Del pueblo de {name} no ha venido nadie. Si te vas, no hay duelo, y no te cuesta nada.',
  Concede: 'Rendirse',
  'Muted. Their village can say what it likes.': 'Silenciados. Que su pueblo diga lo que quiera.',
  'Listening again.': 'Volvemos a escuchar.',
  'two of them already sleep': 'ya duermen dos de los suyos',
  "A rune of {name}'s code. You hold {n} of {total}.":
    'Una runa del código de {name}. Tienes {n} de {total}.',
  'the runes rest: hex again in {n}s': 'las runas descansan: otro maleficio en {n} s',
  'wrong runes: try again in {n}s': 'runas equivocadas: otro intento en {n} s',
  'THE RUNES': 'LAS RUNAS',
  'The road gave you {n} of {total}. Guess the rest, then cast.':
    'El camino te ha dado {n} de {total}. Adivina el resto y lánzalas.',
  'You hold none of their runes yet. Guess, or bring some back from the road first.':
    'Aún no tienes ninguna de sus runas. Adivina, o tráete antes alguna del camino.',
  Clear: 'Borrar',
  Cast: 'Lanzar',
  'Every position needs a rune before you cast.': 'Cada casilla necesita una runa antes de lanzar.',
  'The runes are cast...': 'Las runas están echadas...',
  'The runes did not answer.': 'Las runas no han contestado.',
  'The runes agree. The totem falls, and their code changes.':
    'Las runas coinciden. El tótem cae y su código cambia.',
  'Wrong runes. The totem shrugs. Try again in {n}s.':
    'Runas equivocadas. El tótem se encoge de hombros. Otro intento en {n} s.',
  'Something hexed one of the totems. It is back on the tray, catching its breath.':
    'Algo ha echado un maleficio a un tótem. Ha vuelto a la bandeja, a tomar aire.',
  'The sleep found nobody on that stump. The berries are back in the pouch.':
    'El sueño no ha encontrado a nadie en ese tocón. Las bayas vuelven al morral.',
  SOULS: 'ALMAS',
  'The jar is full. One of theirs can be taken.': 'El tarro está lleno. Puedes llevarte a uno de los suyos.',
  'A soul from the forest. The jar takes it.': 'Un alma del bosque. Al tarro.',
  'Your horn has sounded. Waiting on {name} to sound theirs.':
    'Tu cuerno ya ha sonado. Falta que {name} toque el suyo.',
  'Your horn sounds over the fence. The wave comes early if {name} sounds theirs too.':
    'Tu cuerno suena tras la valla. La oleada se adelanta si {name} toca también el suyo.',
  '{name} sounds the horn: they want the next wave early. Sound yours to agree.':
    '{name} toca el cuerno: quiere adelantar la oleada. Toca el tuyo para aceptar.',
  'Both horns have sounded. Wave {n} comes early.': 'Han sonado los dos cuernos. La oleada {n} se adelanta.',
  'WHAT WALKS THEIR ROAD': 'LO QUE PISA SU CAMINO',
  'AND ON WHAT THEY SEND': 'Y EN LO QUE TE MANDAN',
  'AND ON WHAT YOU SEND': 'Y EN LO QUE MANDAS',
  '{stat}  +{n}%': '{stat}  +{n}%',
  'Every resistance  +{n} pts': 'Toda resistencia  +{n} ptos.',
  'From {name}: their Den, their totems, their shapes and their raid branch.':
    'De {name}: su guarida, sus tótems, sus figuras y su rama de incursión.',
  'Your Den, your totems, the shapes you stand in, and your raid branch.':
    'Tu guarida, tus tótems, las figuras que formas y tu rama de incursión.',
};

/**
 * {forge} touches the word before it, so whatever fills it must bring its own separator; the bred
 * fragment starts with spaces and a dot for that kind of joining. With n 3 and unit %, such a
 * fragment after a walking speed of 2 reads "anda 2 casillas / s  ·  de cría +3%". The level line
 * has a second form without {next} and {at}, for when there is no later level to announce. In the
 * longer form "en la {at}" leans on the earlier "oleada" for its noun. The elite price is a
 * placeholder, but the threefold toughness is written out, so a change there means editing both
 * key and value.
 */
export const sending = {
  '{name} in hand. Tap a lane — tap again for another.':
    '{name} en la mano. Toca un carril, y otra vez para mandar más.',
  'Tap it, then tap a lane — and tap again for another. Hold to read it.':
    'Tócalo y luego un carril; otro toque manda otro. Mantenlo pulsado para leerlo.',
  "Sending elites: each costs {n} times as much, walks in three times as tough, and throws its kind's buff over the others.":
    'Mandas élites: cuestan {n} veces más, aguantan el triple y echan su ventaja sobre los demás.',
  'Sending ordinary monsters.': 'Mandas monstruos corrientes.',
  ELITE: 'ÉLITE',
  DEN: 'GUARIDA',
  '{n}/s': '{n}/s',
  'what everything on their road carries  ·  up to level {cap} at wave {wave}, level {next} at wave {at}':
    'lo que lleva todo lo que pisa su camino  ·  hasta el nivel {cap} en la oleada {wave}, nivel {next} en la {at}',
  'what everything on their road carries  ·  up to level {cap} at wave {wave}':
    'lo que lleva todo lo que pisa su camino  ·  hasta el nivel {cap} en la oleada {wave}',
  "Every monster on their road carries it, the forest's own waves included. Resistances add points under the {n}% ceiling; nothing becomes immune.":
    'Lo lleva cada monstruo de su camino, también las oleadas del bosque. Las resistencias suman puntos hasta el techo del {n}%; nada se vuelve inmune.',
  'at the top': 'al máximo',
  'The den: {stat} to level {n}.': 'La guarida: {stat} a nivel {n}.',
  "{name}'s den: {stat} to level {n}.": 'La guarida de {name}: {stat} a nivel {n}.',
  "The other village's den: {stat} to level {n}.": 'La guarida del otro pueblo: {stat} a nivel {n}.',
  '  ·  bred +{n}{unit}': '  ·  de cría +{n}{unit}',
  'walks {n} tiles / s{forge}': 'anda {n} casillas / s{forge}',
  'bites {n} every {s}s{forge}': 'muerde {n} cada {s} s{forge}',
  '{stat}  {total}%  ·  {own} own{forge}': '{stat}  {total}%  ·  {own} de suyo{forge}',
  'to send  ·  {note}': 'para mandar  ·  {note}',
  '{n} health at their wave {w}{forge}': '{n} de vida en su oleada {w}{forge}',
  'Tap it and then a lane to send one for {n}, as often as you like. What your totems are worth is not in these figures.':
    'Tócalo y luego un carril para mandar uno por {n}, tantas veces como quieras. Lo que aportan tus tótems no entra en estas cifras.',
};

/**
 * Some texts quote labels found elsewhere, and the words must match what the player sees: ÉLITE
 * here is the value of ELITE in sending, and PRÁCTICA is the value of PRACTICE below. Renaming one
 * without the other would point to a button that doesn't exist. {secs} has no unit beside it in
 * either language, so the filled text must include one: "20 s" gives "lo duermen durante 20 s",
 * while a bare 20 would leave the sentence unfinished. The one-minute fall and the ten house
 * Ombrels are plain words rather than placeholders, so they don't follow a changed number by
 * themselves.
 */
export const explaining = {
  'OVER THE FENCE': 'TRAS LA VALLA',
  'You walked away, so the win is theirs, and some of your rating went with it.':
    'Te has marchado, así que la victoria es suya, y con ella se ha ido parte de tu puntuación.',
  'THEIR CARD': 'SU FICHA',
  'THEIR ROAD': 'SU CAMINO',
  SEND: 'ENVIAR',
  "The other village's card hangs at the top right. Tap it, or the round arrow beside it, to look over the fence; the arrow brings you home.":
    'La ficha del otro pueblo cuelga arriba a la derecha. Tócala, o toca la flecha redonda de al lado, para mirar tras la valla; la flecha te trae de vuelta.',
  'Over there is their road as it stands: their Watch, their crystal, their totems, and whatever you sent walking it.':
    'Allí está su camino tal como es: su Guardia, su cristal, sus tótems y lo que hayas enviado a recorrerlo.',
  'The send tray opens there. Buy monsters with your moonshards and drop one where it walks in; the ELITE switch sends it stronger, for more.':
    'Allí se abre la bandeja de envíos. Compra monstruos con tus esquirlas y suelta uno por donde entra; el botón ÉLITE lo envía más fuerte, por más.',
  'ON THEIR SIDE': 'EN SU LADO',
  SLEEP: 'SUEÑO',
  'The den, on the tray, breeds what walks their road: health, speed, bite and resistances, a level every {n} waves.':
    'La guarida, en la bandeja, cría lo que recorre su camino: vida, velocidad, mordisco y resistencias, un nivel cada {n} oleadas.',
  'Tap one of their Ombrels: {cost} berries put it to sleep for {secs}, and it shoots nothing until it wakes.':
    'Toca uno de sus Ombrels: {cost} bayas lo duermen durante {secs}, y no dispara hasta que despierta.',
  'What you send that dies there fills your jar of souls. With {n}, tap one of their Ombrels and it falls for a minute.':
    'Lo que envías y muere allí llena tu tarro de almas. Con {n}, toca uno de sus Ombrels y cae durante un minuto.',
  'THEIR CODE': 'SU CÓDIGO',
  RUNES: 'RUNAS',
  HEX: 'MALEFICIO',
  'ONE HORN': 'UN CUERNO',
  'Kills on your road sometimes drop a rune of their code, and a boss always does. They fill in on their card.':
    'Las bajas en tu camino a veces sueltan una runa de su código, y un jefe siempre. Van apareciendo en su ficha.',
  'Tap one of their totems and enter the code: with all {n} runes the hex is certain, and that totem is off its plot for {secs}.':
    'Toca uno de sus tótems e introduce el código: con las {n} runas el maleficio es seguro, y ese tótem sale de su parcela durante {secs}.',
  'Both roads share one clock, so your horn only asks: the wave comes early once both villages have sounded it.':
    'Los dos caminos comparten reloj, así que tu cuerno solo pide: la oleada se adelanta cuando ambos pueblos lo han tocado.',
  'THE SAME ROAD TWICE': 'EL MISMO CAMINO DOS VECES',
  'SAME WAVES': 'MISMAS OLEADAS',
  'HOLD LONGER': 'AGUANTA MÁS',
  'Two villages, the same forest, the same seed: both face identical waves. The difference is what each of you built.':
    'Dos pueblos, el mismo bosque, la misma semilla: ambos reciben oleadas idénticas. La diferencia es lo que construyó cada cual.',
  'Whoever holds longer wins. The first crystal to fall loses the match; two on the same moment is a draw.':
    'Gana quien más aguante. El primer cristal en caer pierde el duelo; si caen los dos a la vez, es empate.',
  'Each ground has its own queue and rating. Leaving a match concedes it, so finish what you start.':
    'Cada terreno tiene su cola y su puntuación. Irse de un duelo es rendirse, así que termina lo que empieces.',
  'AFTER THE MATCH': 'TRAS EL DUELO',
  REPLAYS: 'REPETICIONES',
  FRIENDLIES: 'AMISTOSOS',
  PRACTICE: 'PRÁCTICA',
  'Every match is kept to be watched again, from both sides once both phones have sent theirs.':
    'Cada duelo se guarda para verlo otra vez, desde ambos lados cuando los dos teléfonos han enviado el suyo.',
  'A challenge to a friend makes a friendly: the same match, but no rating moves.':
    'Retar a un amigo crea un amistoso: el mismo duelo, pero la puntuación no cambia.',
  'Not ready yet? PRACTICE is the same match against Puddleford, and nothing is written down.':
    '¿Aún no te atreves? PRÁCTICA es el mismo duelo contra Puddleford, y no se apunta nada.',
  PUDDLEFORD: 'PUDDLEFORD',
  'A REAL MATCH': 'DUELO DE VERDAD',
  'NOTHING KEPT': 'NADA SE GUARDA',
  'Puddleford plays the other village: a bot with ten house Ombrels, on the same ground and the same waves as you.':
    'Puddleford lleva el otro pueblo: un bot con diez Ombrels de la casa, en el mismo terreno y con las mismas oleadas que tú.',
  'It is a whole match: it sends monsters at you, breeds them in the den and hexes your totems, as a village would.':
    'Es un duelo entero: te envía monstruos, los cría en la guarida y echa maleficios a tus tótems, como haría un pueblo.',
  'Nothing is written down and no rating moves, so it is the place to try something new.':
    'No se apunta nada ni cambia la puntuación, así que es el sitio para probar algo nuevo.',
  'A MATCH': 'UN DUELO',
  'Find a match': 'Buscar duelo',
  'AGAINST PUDDLEFORD': 'CONTRA PUDDLEFORD',
  'Practice here': 'Practicar aquí',
};

/**
 * These entries separate a result still pending from one that is closed without a rating change.
 * "Aún no lo ha resuelto" leaves the outcome open, and its longer form adds that the rating may
 * still move at that point; the villages that never met and the ending the server could not tell
 * both say outright that no rating moved. Using a closed text for a pending duel would promise the
 * player something that can still change. The longer pending key begins with the whole of the
 * shorter one, so a lookup has to compare entire keys, not beginnings.
 */
export const unsettled = {
  'The duel is off before it has begun.': 'El duelo se acaba antes de empezar.',
  'The two villages never met. The server moved no rating.':
    'Los dos pueblos no llegaron a verse. El servidor no ha movido la puntuación.',
  'The server has not settled this one yet.': 'El servidor aún no lo ha resuelto.',
  'The server has not settled this one yet. Any rating moves when it does.':
    'El servidor aún no lo ha resuelto. Si la puntuación cambia, será entonces.',
  'The server could not tell how it ended, and moved no rating.':
    'El servidor no pudo saber cómo terminó y no cambió la puntuación.',
};
