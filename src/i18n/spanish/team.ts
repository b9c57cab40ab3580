/** The Watch builder: creatures, totems, items and lands. */
export const team: Readonly<Record<string, string>> = {
  'ALL|creatures': 'TODOS',
  'All|creatures': 'Todos',
  LANDS: 'TIERRAS',
  'The Watch': 'La Guardia',
  '{n} / {max}': '{n} / {max}',
  '< previous': '< anterior',
  'page {n} / {pages}': 'página {n} / {pages}',
  'next >': 'siguiente >',

  // The way out
  'To the {name}': 'Al {name}',
  'take this Watch to the crystal': 'lleva esta Guardia al cristal',
  'NOBODY IS LEADING': 'NADIE VA AL FRENTE',
  'A WATCH SHORT': 'GUARDIA INCOMPLETA',
  'Back to the Watch': 'Volver a la Guardia',
  'Nobody is leading, and the Clearing is fought with a hero. Put one in the top box before you go.':
    'Nadie va al frente, y en el Claro se lucha con héroe. Pon uno en la casilla de arriba antes de salir.',
  '{name} takes {max} and you have {n}. You can go as you are, but you will be fighting a Watch short.':
    'El {name} admite {max} y llevas {n}. Puedes salir así, pero lucharás con huecos en la Guardia.',

  // Creatures
  Yours: 'Tuyos',
  'The village': 'Del pueblo',
  'Nobody of that class here.': 'Aquí no hay nadie de esa clase.',
  '{n} of yours': '{n} en propiedad',
  '{n} lent to you': '{n} en préstamo',
  "{n} of the village's": '{n} del pueblo',
  'Guest  ·  the {n} house Ombrels': 'Invitado  ·  los {n} Ombrels de la casa',
  '{who}   ·   drag Ombrels into the Watch, tap one to read about it':
    '{who}   ·   arrástralos a la Guardia o toca uno para conocerlo',
  'IN THE WATCH': 'EN LA GUARDIA',
  LENT: 'CEDIDO',
  'The chain did not answer. Tap to ask again.': 'La cadena no responde. Toca para insistir.',
  'reading it from the chain...': 'leyéndolo de la cadena...',
  'drag out to bench': 'arrastra fuera: al banquillo',
  'drag out to bench  ·  nobody leads on the floor': 'arrastra fuera: al banquillo  ·  aquí no hay héroe',
  'the Watch, by class': 'la Guardia, por clases',
  'nobody chosen yet': 'aún no hay nadie',
  Autofill: 'Rellenar',
  '{name}\nHERO': '{name}\nHÉROE',
  'damage {n}': 'daño {n}',
  '  ·  crit {n}%': '  ·  crítico {n}%',
  '{n} shots / s': '{n} disparos / s',
  '{n} tiles of reach': '{n} casillas de alcance',
  'heals the crystal {n}': 'cura {n} al cristal',
  'slows {n}%': 'frena {n}%',
  'stuns {n}%': 'aturde {n}%',
  'roots {n}%': 'enraíza {n}%',
  '{n}+ {cls}': '{n}+ {cls}',
  '{some} in the Watch wake a synergy': 'Sinergia con {some} en la Guardia',
  '{some} or {last} in the Watch wake a synergy': 'Sinergia con {some} o {last}',
  'no horn': 'sin cuerno',
  'nothing it can do on its own': 'nada que sepa hacer por su cuenta',
  'the amber is what the standing tree adds': 'lo ámbar es lo que añade el árbol de talentos',
  'as hero: {name}': 'como héroe: {name}',
  '{slot}  ·  tier {n}': '{slot}  ·  grado {n}',
  'Into the Watch': 'A la Guardia',
  'Take it out': 'Sacarlo',
  'the hero of the Watch': 'el héroe de la Guardia',
  'Make it the hero': 'Nombrarlo héroe',
  'There. Exactly the ones I foresaw. I foresaw them as they came in.':
    'Eso es. Justo los que yo había predicho. Los predije según iban entrando.',
  'That is a Watch. And the crystal shoots as well, in its way. Off you go.':
    'Eso es una Guardia. Y el cristal también dispara, a su manera. Andando.',
  'One moment. I am still calling the roll, and the chain is slow to say "here".':
    'Un momento. Aún estoy pasando lista, y a la cadena le cuesta decir «presente».',
  'The chain did not answer for some of your Watch. They stay home today, and keep their places unless you give them away.':
    'La cadena no ha dado razón de algunos de tu Guardia. Hoy se quedan en casa, y conservan su puesto mientras no se lo des a otro.',

  // Totems
  'Totems that buff the whole town. Drag into a plot to bring one; tap to read it.':
    'Tótems que mejoran a todo el pueblo. Arrastra uno a una parcela para llevarlo; tócalo para leerlo.',
  'drag a totem off a plot to leave it home': 'saca un tótem para dejarlo en casa',
  'an empty plot': 'una parcela vacía',
  'No totems yet.': 'Aún no hay tótems.',
  'The forge rolls them out of dust: three parts, and what each one is worth.':
    'La forja los saca del polvo: tres partes, y lo que vale cada una.',
  'in the big house on the square': 'en la casa grande de la plaza',
  'Your totems cannot be fetched without a connection. They keep their plots.':
    'Sin conexión no se pueden traer tus tótems. Conservan sus parcelas.',
  ' and ': ' y ',
  Close: 'Cerrar',
  'Refill at the forge': 'Recargar en la forja',
  '{cls} Ombrels feel it {mult} times over.': 'Un Ombrel {cls} lo nota multiplicado por {mult}.',
  '{n} moonshards to stand it in a fight.': 'Plantarlo en una pelea cuesta {n} esquirlas.',
  'Coming to the road. Each run takes a charge.': 'Viene al camino. Cada partida le gasta una carga.',
  'Left at home.': 'Se queda en casa.',
  'Spent. Fill it at the forge and it will travel again.': 'Agotado. Llénalo en la forja y volverá a viajar.',
  'That one is spent. Feed it at the forge and it will travel again.':
    'Ese está agotado. Dale de comer en la forja y volverá a viajar.',

  // Items
  'Things the Watch carries and spends. Tap one to read it and to pack it; drag it out of a pocket to leave it home.':
    'Cosas que la Guardia lleva y gasta. Toca una para leerla y llevarla; sácala del bolsillo para dejarla en casa.',
  'five pockets, and nothing has to fill them': 'cinco bolsillos, y no hace falta llenarlos',
  'an empty pocket': 'un bolsillo vacío',
  'No items yet.': 'Aún no hay objetos.',
  'Missions pay them out. Take one on, and what it gives lands here.':
    'Los pagan las misiones. Cumple una, y lo que dé acaba aquí.',
  'Your items cannot be fetched without a connection. They keep their pockets.':
    'Sin conexión no se pueden traer tus objetos. Conservan sus bolsillos.',
  '{n} spare': '{n} de sobra',
  'all packed': 'todo en los bolsillos',
  '{n} held  ·  {p} in the pockets': 'tienes {n}  ·  {p} en los bolsillos',
  'The Watch holds none of these. Missions pay them out.':
    'De esto la Guardia no tiene. Lo pagan las misiones.',
  'Put one back': 'Dejar en casa',
  'Take one': 'Llevar',
  'Five pockets, and they are full. Put something back first.':
    'Cinco bolsillos, y los cinco llenos. Deja antes algo.',
  'That is all of them. The rest are already in the pockets.':
    'No hay más. El resto ya está en los bolsillos.',

  // Lands
  'STANDING HERE': 'ESTAMOS AQUÍ',
  'Every run is fought on village ground for now. Standing on ground of your own comes later.':
    'Por ahora todas las partidas se luchan en terreno del pueblo. Pisar tierra propia llegará más adelante.',
  'Signed in as a guest.': 'Has entrado como invitado.',
  'Sign in with a wallet or a Selka Account and any Veldra plots it holds are listed here.':
    'Entra con un monedero o una Selka Account y aquí saldrán sus parcelas de Veldra.',
  'Asking the chain what this wallet holds...': 'Preguntando a la cadena qué tiene este monedero...',
  'Those could not be read just now.': 'Ahora mismo no se han podido leer.',
  'The plots are still yours — this screen simply could not reach the map.':
    'Las parcelas siguen siendo tuyas; es solo que esta pantalla no ha llegado al mapa.',
  'No Veldra plots in this wallet.': 'No hay parcelas de Veldra en este monedero.',
  'The clearing is not going anywhere; the Watch holds it either way.':
    'El Claro no se va a ir a ninguna parte; la Guardia lo aguanta igual.',
  '1 plot in this wallet': '1 parcela en este monedero',
  '{n} plots in this wallet': '{n} parcelas en este monedero',
  '  ·  showing {n}': '  ·  se muestran {n}',
};
