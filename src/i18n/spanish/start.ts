/** The first pages: loading, the gate, the closed gate, and how the road north began. */
export const start: Readonly<Record<string, string>> = {
  // The page and the loading bar
  'Turn your phone sideways': 'Gira el teléfono',
  'Ombrel Tarnwick plays in landscape.': 'Ombrel Tarnwick se juega en horizontal.',
  'The village is taking its time to wake up. Loading the page again sometimes helps.':
    'Al pueblo le cuesta despertarse. A veces ayuda volver a cargar la página.',
  'The village is painted with WebGL, and this browser has none to spare. Switch on hardware acceleration, or try another browser.':
    'El pueblo se pinta con WebGL, y a este navegador no le queda. Activa la aceleración por hardware o prueba con otro navegador.',
  'The village got up and fell over something. Loading the page again sometimes helps.':
    'El pueblo se ha levantado y ha tropezado con algo. A veces ayuda volver a cargar la página.',
  'This browser is too old for the village. A newer one will do.':
    'Este navegador es demasiado viejo para el pueblo. Sirve cualquiera más nuevo.',
  'Something in the forest is coming to take the crystal. Hold the line until we know what it is.':
    'Algo viene del bosque a llevarse el cristal. Aguanta hasta que sepamos qué es.',
  'Waking the forest...': 'Despertando al bosque...',
  'Tuning the Watch...': 'Afinando a la Guardia...',
  'Gathering the village...': 'Reuniendo al pueblo...',
  PLAY: 'JUGAR',
  Skip: 'Saltar',
  'Sound on': 'Activar sonido',
  Stranger: 'Forastero',

  // The gate
  'Who is at the gate?': '¿Quién llama a la puerta?',
  'The house Ombrels are free to everyone, signed in or not.':
    'Los Ombrels de la casa son gratis para todos, con cuenta o sin ella.',
  'Play as a guest': 'Jugar como invitado',
  'the house Ombrels, two of every class': 'los Ombrels de la casa, dos de cada clase',
  'Connect Selka Wallet': 'Conectar Selka Wallet',
  'your Ombrels, or the house ones': 'tus Ombrels, o los de la casa',
  'email or social login, no Ombrels needed': 'correo o red social, y Ombrels de la casa',
  'No Selka Wallet extension here. A Selka Account signs in with an email instead.':
    'Aquí no hay extensión Selka Wallet. Con una Selka Account se entra con un correo.',
  SETTINGS: 'AJUSTES',
  Music: 'Música',
  Effects: 'Efectos',
  'checking connection...': 'comprobando la conexión...',
  'online as {name}': 'conectado como {name}',
  'offline: could not reach the server': 'sin conexión: no se pudo llegar al servidor',
  'Finding your village...': 'Buscando tu pueblo...',
  'Asking Selka Wallet for your address...': 'Pidiendo tu dirección a Selka Wallet...',
  'Checking that signature...': 'Comprobando la firma...',
  'Could not reach the server to check that; playing on this device only.':
    'No se pudo llegar al servidor para comprobarlo; juegas solo en este dispositivo.',
  'Reading Ombrels for {address}...': 'Leyendo los Ombrels de {address}...',
  'Could not read that wallet: {why}': 'No se pudo leer ese monedero: {why}',

  // The closed gate
  'BACK SHORTLY': 'VOLVEMOS ENSEGUIDA',
  'The village is closed for a short while.': 'El pueblo está cerrado un ratito.',
  'The Gods are working on the Core. Nothing you have done is lost: your Watch, your runs,\nthe standing tree and the season are all where you left them.':
    'Los Dioses trabajan en el Núcleo. No se ha perdido nada de lo que hiciste: tu Guardia,\ntus partidas, el árbol de talentos y la temporada están donde los dejaste.',
  Practice: 'Practicar',
  'needs nobody': 'no hace falta nadie',
  'THE GATE IS SHUT': 'LA PUERTA ESTÁ CERRADA',
  'The Gods have closed this village.': 'Los Dioses han cerrado este pueblo.',
  WHY: 'POR QUÉ',
  'No reason was written down.': 'Nadie apuntó el motivo.',
  WHEN: 'CUÁNDO',
  unknown: 'no se sabe',
  'YOUR VILLAGE': 'TU PUEBLO',
  'IF YOU THINK THIS IS WRONG': 'SI CREES QUE ES UN ERROR',
  '1. Copy the code above — it is what names your village.\n2. {appeal}\n3. Say what you were doing when it happened. Runs are recorded, so a mistake can be checked and undone.':
    '1. Copia el código de arriba: es el que nombra a tu pueblo.\n2. {appeal}\n3. Cuenta qué hacías cuando pasó. Las partidas quedan grabadas, así que un error se puede comprobar y deshacer.',
  'Write to whoever gave you the game.': 'Escribe a quien te dio el juego.',
  'Copy my code': 'Copiar mi código',
  'Check again': 'Comprobar otra vez',
  'There is nothing to copy.': 'No hay nada que copiar.',
  'Copied. Send that with your message.': 'Copiado. Envíalo con tu mensaje.',
  'This browser would not copy it. It is: {text}': 'Este navegador no quiso copiarlo. Es: {text}',
  'This browser has no clipboard. It is: {text}': 'Este navegador no tiene portapapeles. Es: {text}',
  'Asking the server...': 'Preguntando al servidor...',
  'The gate is still shut.': 'La puerta sigue cerrada.',
  'Still closed. It will not be long.': 'Sigue cerrado. No tardará mucho.',
  'No answer: {why}': 'No contesta: {why}',

  // The story
  'Tap to continue': 'Toca para seguir',
  'SPACE / click to continue      ESC to skip': 'ESPACIO / clic para seguir      ESC para saltar',

  'Every village keeps a crystal. Ours hums. After a week you cannot hear it, and after two you cannot sleep without it.':
    'Todo pueblo guarda un cristal. El nuestro zumba. A la semana ya no lo oyes, y a las dos no duermes sin él.',
  'The forest hears it as well. The forest has never got used to it.':
    'El bosque también lo oye. El bosque no se ha acostumbrado nunca.',
  'So now and then something came out of the trees to have a word with it. One at a time. You could finish your soup first.':
    'Así que de vez en cuando salía algo de entre los árboles a decirle un par de cosas. De uno en uno. Daba tiempo a acabarse la sopa.',

  'Then it was one a day. Then it was one before breakfast, and several after. This morning the Watch found something at the treeline.':
    'Luego fue uno al día. Luego uno antes del desayuno, y varios después. Esta mañana la Guardia ha encontrado algo en la linde.',
  'It is a wolf. It was a wolf. I sat on it.': 'Es un lobo. Era un lobo. Me senté encima.',
  'I can see that. Lift your foot. No, the other one.': 'Ya lo veo. Levanta la pata. No, la otra.',
  'It was a big wolf. I would like that written down.':
    'Era un lobo grande. Me gustaría que constara por escrito.',
  'There is a hinge in its leg.': 'Tiene una bisagra en la pata.',
  'Wolves do not have hinges. Somebody would have told me.':
    'Los lobos no llevan bisagras. Alguien me lo habría dicho.',
  'Perhaps it grew one.': 'A lo mejor le ha crecido.',
  'Nothing grows a hinge. I watch things grow. It is most of my work.':
    'A nadie le crece una bisagra. Yo miro crecer las cosas. Es casi todo mi trabajo.',
  'It is good work, this. Oiled. Four screws, and all of them straight.':
    'Está bien hecha. Engrasada. Cuatro tornillos, y los cuatro rectos.',
  'So somebody made it, and then somebody put it in a wolf. I would like to meet them. I would also like not to.':
    'O sea que alguien la hizo, y luego alguien se la puso a un lobo. Me gustaría conocerlo. También me gustaría que no.',
  'How many came today?': '¿Cuántos han venido hoy?',
  'Nine, before lunch. After that I was under the cart, and the view is poor from there.':
    'Nueve, antes de comer. Después estuve debajo del carro, y desde ahí se ve poco.',

  'The Shaman went up the hill to ask the moon about it. The moon had a crack in it. She took that as a yes.':
    'La chamana subió al cerro a preguntarle a la luna. La luna tenía una grieta. Se lo tomó como un sí.',
  'I asked the stones what is coming. They said: more.':
    'Les pregunté a las piedras qué viene. Dijeron: más.',
  'More of what?': '¿Más qué?',
  'They are stones. You get one word, and you say thank you.':
    'Son piedras. Te dan una palabra, y tú das las gracias.',
  'Did you ask them where from?': '¿Les preguntaste de dónde?',
  'I did not need to. Everything that walks out of that forest has northern mud on its boots.':
    'No hizo falta. Todo lo que sale de ese bosque trae barro del norte en las botas.',
  'They do not wear boots.': 'No llevan botas.',
  'The last three did. That is the part I do not like.':
    'Los tres últimos sí. Esa es la parte que no me gusta.',

  'By noon the whole village stood around the crystal. The Shaman had brought a hammer. Nobody had asked her to.':
    'A mediodía el pueblo entero estaba alrededor del cristal. La chamana había traído un martillo. Nadie se lo había pedido.',
  'This is going to sound worse than it is.': 'Esto va a sonar peor de lo que es.',
  'What is?': '¿El qué?',
  'It sounded worse than it was. Two windows went, and the hens have been quiet ever since.':
    'Sonó peor de lo que era. Cayeron dos ventanas, y las gallinas no han vuelto a decir nada.',
  'You broke the crystal.': 'Has roto el cristal.',
  'I broke a piece off it. It has plenty. Listen, this one hums too.':
    'Le he quitado un trozo. Le sobran. Escucha, este también zumba.',
  'It hums flat.': 'Desafina.',
  'Why am I the one holding it?': '¿Por qué lo tengo yo?',
  'Because you are taking it north. Wherever you stop, set it down. Before long something will pull on it.':
    'Porque te lo llevas al norte. Donde pares, déjalo en el suelo. No tardará en tirar algo de él.',
  'And then?': '¿Y luego?',
  'Then you see which way it pulls, and you go there. I never said it was a clever plan. I said it was a plan.':
    'Luego miras hacia dónde tira, y vas para allá. Nunca dije que fuera un buen plan. Dije que era un plan.',

  'Who is coming with me?': '¿Quién viene conmigo?',
  'I asked the Watch. One has a cold, one has a cousin, and one told me he was a bush.':
    'Le pregunté a la Guardia. Uno tiene catarro, otro tiene un primo, y otro me dijo que era un arbusto.',
  'So nobody.': 'O sea, nadie.',
  'So whoever feels like it, once they feel like it. You will meet others on the way. People are friendly to anybody who stands in front.':
    'O sea, quien tenga ganas, cuando las tenga. Por el camino conocerás a otros. La gente es amable con quien se pone delante.',
  'And who pays for all this?': '¿Y quién paga todo esto?',
  'The forest does. Whatever walks out of it carries moonshards. Nobody knows why. Knock it over and pick them up.':
    'El bosque. Todo lo que sale de él lleva esquirlas de luna. Nadie sabe por qué. Túmbalo y recógelas.',
  'A few moonshards put somebody on a stump. A few more make them better at it. That is all the arithmetic there is.':
    'Con unas cuantas esquirlas pones a alguien en un tocón. Con unas cuantas más, lo hace mejor. No hay más cuentas que esas.',
  'I had a stump. It was a good one. It got the sun.': 'Yo tenía un tocón. Era bueno. Le daba el sol.',
  'I will keep it dry for you. Go on. It is the sign that says north. The other one says north as well, but it lies.':
    'Te lo guardaré seco. Anda, ve. Es el cartel que dice norte. El otro también dice norte, pero miente.',

  'He left in the afternoon, with a sandwich and a piece of the crystal. He got as far as the first bend.':
    'Salió por la tarde, con un bocadillo y un trozo del cristal. Llegó hasta la primera curva.',
  'One more thing! The forest may have heard the hammer!':
    '¡Una cosa más! ¡Puede que el bosque oyera el martillo!',
  'How much of the forest?': '¿Cuánto bosque?',
  'I would not stand in the middle of the road!': '¡Yo no me quedaría en medio del camino!',
  'There were eyes on both sides of it. Most of them came in pairs.':
    'Había ojos a los dos lados. Casi todos venían de dos en dos.',
  'Well. That saves looking for them.': 'Bueno. Así no hay que buscarlos.',

  // Who speaks
  Narrator: 'Narrador',
  'The Hinged Wolf': 'El Lobo de la Bisagra',
  'Shaman Mossbeard': 'Chamana Mossbeard',
  'Puddle of Puddleford': 'Puddle de Puddleford',
};
