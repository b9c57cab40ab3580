/** The story: the werewolf's taunts. */
export const storyTaunts: Readonly<Record<string, string>> = {
  // On the peak
  'Do begin. I have stood here since autumn.': 'Empezad, por favor. Llevo aquí de pie desde el otoño.',
  'Those were the small ones. I did not name them.': 'Esos eran los pequeños. No les puse nombre.',
  'You stand on stumps. On purpose.': 'Os subís a tocones. A propósito.',
  'I can smell the sandwich from here. It is egg.': 'Huelo el bocadillo desde aquí. Es de huevo.',
  'Five. I shall count, so that you need not.': 'Cinco. Ya cuento yo, no os molestéis.',
  'Rubble. How quaint.': 'Escombros. Qué pintoresco.',
  'Is the large one asleep, or is that a tactic?': '¿El grande está dormido o es una táctica?',
  'I have been to your village. You leave the back window open.':
    'He estado en vuestro pueblo. Dejáis abierta la ventana de atrás.',
  'The next one was an oak. I had a word with it.': 'El siguiente era un roble. Tuve unas palabras con él.',
  'Three hundred years old, and it came when I called.': 'Trescientos años tiene, y vino en cuanto lo llamé.',
  'Never mind. It is a large forest.': 'No importa. El bosque es grande.',
  'That creak is my knee. It is nothing. It is brass.':
    'Ese chirrido es mi rodilla. No es nada. Es de latón.',
  'Bird. Fly up here and say that.': 'Pájaro. Sube volando y dímelo a la cara.',
  'No? I thought not.': '¿No? Ya me parecía.',
  'Halfway. Does anybody need the bucket emptied?': 'La mitad. ¿Hay que vaciarle el cubo a alguien?',
  'Your shard hums flat. I hear it in my teeth.': 'Vuestro trozo desafina. Lo oigo en los dientes.',
  'I have a great many teeth. Some of them were mine.': 'Tengo muchísimos dientes. Algunos eran míos.',
  'Gardener. Those wolves had names.': 'Jardinera. Esos lobos tenían nombre.',
  'You remember the dryad. She remembers you.': 'Os acordaréis de la dríada. Ella se acuerda de vosotros.',
  'Go on, dear. Mind the little one with the book.': 'Adelante, querida. Ojo con el pequeño del libro.',
  'I did not mean to raise that arm.': 'No pretendía levantar este brazo.',
  'Where was I? Yes. Doom.': '¿Por dónde iba? Ah, sí. La perdición.',
  'I know how the book ends. So does the one who ate it.':
    'Sé cómo acaba el libro. Quien se lo comió, también.',
  'Leave the shard and go. I would not chase you far.': 'Dejad el trozo y marchaos. No os perseguiría mucho.',
  'That was untrue. I would chase you very far.': 'Era mentira. Os perseguiría muchísimo.',
  'You are tiring. I do not. I have tried.': 'Os estáis cansando. Yo no me canso. Lo he intentado.',
  'It is a fine view, they say. I face this way.': 'Dicen que hay buenas vistas. Yo miro hacia aquí.',
  'You met a bear at the pass, I think.': 'Creo que conocisteis a una osa en el paso.',
  'She was married.': 'Estaba casada.',
  'Here he is. I have told him everything.': 'Aquí llega. Se lo he contado todo.',

  // In the den
  'Welcome. Do not trouble to wipe your feet. The floor is about to get worse.':
    'Bienvenidos. No os molestéis en limpiaros los pies. El suelo va a quedar peor.',
  'You have brought lights. Now you will have to look.': 'Habéis traído luces. Ahora tendréis que mirar.',
  'I see perfectly well in here. You have something on your chin.':
    'Yo aquí veo perfectamente. Tienes algo en la barbilla.',
  'Four torches. I had a birthday like that.': 'Cuatro antorchas. Tuve un cumpleaños así.',
  'That drip is not your friend. That one is ours.': 'Ese goteo no es vuestro amigo. Ese es de la casa.',
  'Do not lean on the walls. Some of them are waiting their turn.':
    'No os apoyéis en las paredes. Algunas esperan su turno.',
  'Still carrying the sandwich. It has seen more than most.':
    'Todavía con el bocadillo. Ha visto más mundo que muchos.',
  'I counted thirteen of you just now. Look again.': 'Acabo de contar trece de vosotros. Volved a mirar.',
  'Twelve. My mistake. It has gone behind you.': 'Doce. Error mío. Se os ha puesto detrás.',
  'A gray wolf. I was one, I am told.': 'Un lobo gris. Me dicen que yo fui uno.',
  'I had a place by a stream. Or I was given the idea.':
    'Yo tenía un sitio junto a un arroyo. O me dieron esa idea.',
  'Why do you keep looking at my ceiling?': '¿Por qué no dejáis de mirar mi techo?',
  'It is a perfectly sound ceiling.': 'Es un techo de lo más sólido.',
  'Shut the other cave if you like. It was draughty.': 'Cerrad la otra cueva si queréis. Había corriente.',
  'Somebody oils me at night. I have never caught them.':
    'Alguien me engrasa por las noches. Nunca lo he pillado.',
  'The small one has bitten my floor.': 'El pequeño me ha mordido el suelo.',
  'No humming, bird. I can see your throat.': 'Nada de tararear, pájaro. Te veo la garganta.',
  'It goes up at the end, that tune. Not that I listen.': 'Sube al final, esa canción. No es que la escuche.',
  'I have ordered another tree.': 'He encargado otro árbol.',
  'Twenty. Now we open both doors properly.': 'Veinte. Ahora abrimos las dos puertas como es debido.',
  'More? Of course. I cannot seem to stop calling.': '¿Más? Cómo no. Parece que no puedo dejar de llamar.',
  'What shall I do with the shard? I have not been told.': '¿Qué haré con el trozo? No me lo han dicho.',
  'Decided. I have not decided.': 'Decidido. No lo he decidido.',
  'Captain, your arm is shaking. Mine never does.': 'Capitán, te tiembla el brazo. A mí no me tiembla nunca.',
  'When this is over I shall visit your hens.': 'Cuando esto acabe iré a ver a vuestras gallinas.',
  'And then the baker. And then whoever is next door.': 'Y luego al panadero. Y luego al de al lado.',
  'I did not care for that last remark. Was it mine?': 'No me ha gustado ese último comentario. ¿Era mío?',
  'There is a hair on my shoulder. It goes up a long way.': 'Tengo un pelo en el hombro. Sube muchísimo.',
  'Something wet next. Your damp friend will feel at home.':
    'Ahora, algo mojado. Vuestro amigo el húmedo estará como en casa.',
  'From the pond. We got most of the rocks out.': 'El del estanque. Le hemos sacado casi todas las rocas.',
  'Nine more. I am almost sorry. It is a new feeling.': 'Nueve más. Casi lo siento. Es una sensación nueva.',
  'It has been taken away again.': 'Ya me la han quitado.',
  'You could still run. I should like to see somebody do it.':
    'Aún podéis huir. Me gustaría ver a alguien hacerlo.',
  'Some of the next ones look like me. I was told that I was the only one.':
    'Algunos de los próximos se me parecen. Me habían dicho que yo era el único.',
  'Five to go. I am having my claws let out.': 'Quedan cinco. Me están alargando las garras.',
  'That is a great deal of stone. Are you building something?': 'Cuánta piedra. ¿Estáis construyendo algo?',
  'If you have a plan, do not tell me. I would have to mind.':
    'Si tenéis un plan, no me lo contéis. Tendría que importarme.',
  'Aim well. I mean: despair.': 'Apuntad bien. Quiero decir: desesperad.',
  'Ah. There go my legs.': 'Ah. Ya arrancan mis patas.',
  'Enough watching. I will take it myself.': 'Basta de mirar. Lo cogeré yo mismo.',
};
