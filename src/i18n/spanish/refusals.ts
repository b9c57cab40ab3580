/** What the game server says when it does not do what it is asked. It refuses players in no other words. */
export const refusals = {
  'sign in first': 'entra primero',
  'the server did not understand that': 'el servidor no lo ha entendido',
  'that is too much to send at once': 'es demasiado para enviarlo de una vez',
  'the server stumbled, and nothing has changed': 'el servidor ha tropezado y no ha cambiado nada',
  'the server is closing': 'el servidor está cerrando',

  // Signing in
  'that sign-in took too long; try it again': 'has tardado demasiado en entrar; inténtalo otra vez',
  'that signature is not of this wallet': 'esa firma no es de este monedero',
  'that wallet belongs to another village': 'ese monedero es de otro pueblo',
  'A name wants at least two letters.': 'Un nombre pide al menos dos letras.',
  'that name is too long': 'ese nombre es demasiado largo',

  // Fights and duels
  'no such run': 'no existe esa partida',
  'no such match': 'no existe ese duelo',
  'that is not your match': 'ese duelo no es tuyo',
  'that match has no end yet': 'ese duelo aún no ha terminado',
  'that is not how the match went': 'el duelo no fue así',
  'that is not how the fight went': 'la pelea no fue así',
  'nobody of that name was in the match': 'nadie con ese nombre estaba en el duelo',
  'the server could not vouch for these creatures': 'el servidor no pudo responder por estas criaturas',
  'the server could not count that fight in time': 'el servidor no pudo contar esa pelea a tiempo',

  // The village
  'no such stone': 'no existe esa piedra',
  'not enough dust for a stone': 'no hay polvo para una piedra',
  'not enough dust for that': 'no hay polvo para eso',
  'not enough dust for that charge': 'no hay polvo para esa carga',
  'not enough dust for that reroll': 'no hay polvo para volver a tirar',
  'that part is already as good as it gets': 'esa parte ya no puede ser mejor',
  'that stone has been rerolled as far as it goes': 'esa piedra ya no admite más tiradas',
  'that stone is already full': 'esa piedra ya está llena',
  'your village has nowhere to put another stone': 'en tu pueblo no cabe otra piedra',
  'the shop has no such thing': 'la tienda no tiene eso',
  'your bag holds no more of those': 'en tu bolsa no caben más de esos',
  'you have had that one already': 'eso ya te lo han dado',
  'come back for that one tomorrow': 'vuelve mañana a por eso',
  'this server is not connected to the chain, so nothing can be sent there':
    'este servidor no está conectado a la cadena, así que no se puede enviar nada',

  // Seasons, talents and deeds
  'the season has not come that far': 'la temporada aún no ha llegado ahí',
  'the welcome gift is all taken': 'ya no queda regalo de bienvenida',
  'the next gift opens tomorrow': 'el próximo regalo se abre mañana',
  'that one is not done yet': 'esa aún no está hecha',
  'no such talent': 'no existe ese talento',
  'not enough experience to forget that': 'no hay experiencia para olvidar eso',
  'that title is not yours': 'ese título no es tuyo',

  // Neighbours
  'no village has that name any more': 'ya ningún pueblo se llama así',
  'no village has that code': 'ningún pueblo tiene ese código',
  'that is your own code': 'ese código es el tuyo',
  'you are friends already': 'ya sois amigos',
  'you are not friends with that village': 'no eres amigo de ese pueblo',
  'that village has not asked': 'ese pueblo no te lo ha pedido',
  'that challenge is no longer open': 'ese desafío ya no sigue en pie',
  'there is nothing written there': 'ahí no hay nada escrito',
} satisfies Readonly<Record<string, string>>;
