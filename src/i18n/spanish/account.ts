/** Signing in, the account page, the front page, and what the game server and the wallet have to say. */
export const account: Readonly<Record<string, string>> = {
  // The site
  'Your village · Ombrel Tarnwick': 'Tu pueblo · Ombrel Tarnwick',
  'Signing in · Ombrel Tarnwick': 'Entrando · Ombrel Tarnwick',
  Home: 'Inicio',
  Guide: 'Guía',
  'Play now': 'Jugar',
  'The horde wants the crystal. The Watch has stumps to stand on. It has worked so far.':
    'La horda quiere el cristal. La Guardia tiene tocones donde subirse. De momento ha bastado.',
  'Hold the road': 'Defiende el camino',
  'Stand your creatures on the stumps. Neighbours of one kind help each other, and the horde does not wait.':
    'Sube a tus criaturas a los tocones. Las vecinas de la misma clase se ayudan, y la horda no espera.',
  'Raise the totems': 'Levanta los tótems',
  'Three faces on one stone, each with something to say. No two villages own the same ones.':
    'Tres caras en una piedra, y todas tienen algo que decir. No hay dos pueblos con los mismos.',
  'Look over the fence': 'Asómate a la valla',
  'The next village defends too. Whatever you send them was coming up the road anyway.':
    'El pueblo de al lado también se defiende. Lo que le mandes iba a venir por el camino de todos modos.',
  'There is no sign-in under way. You can close this page.':
    'No hay ningún inicio de sesión en marcha. Puedes cerrar esta página.',

  // Signing in
  'Sign in': 'Entrar',
  'Sign out': 'Salir',
  'My account': 'Mi cuenta',
  'Sign in to your village': 'Entra en tu pueblo',
  'Sign in the way you sign in to the game to see your village, your tokens and your withdrawals. Signing in costs nothing and sends no transaction.':
    'Entra igual que en el juego para ver tu pueblo, tus tokens y tus retiradas. Entrar no cuesta nada y no envía ninguna transacción.',
  'Sign in with Selka Wallet': 'Entrar con Selka Wallet',
  'Sign in with Selka Account': 'Entrar con Selka Account',
  "A Selka Account signs in with an e-mail, a social account or a wallet, through Selka's own account service. It needs no extension.":
    'Selka Account entra con un correo, una red social o un monedero, a través del servicio de cuentas de Selka. No necesita extensión.',
  'Playing as a guest? Link your wallet on your profile in the game first: a guest village lives only in that browser.':
    '¿Juegas como invitado? Vincula antes tu monedero en tu perfil, dentro del juego: un pueblo invitado solo vive en ese navegador.',
  'Back to the home page': 'Volver al inicio',
  'Accounts are not available on this copy of the site.':
    'Las cuentas no están disponibles en esta copia del sitio.',
  'Reading your village...': 'Leyendo tu pueblo...',
  'Install the Selka Wallet extension to sign in here.':
    'Instala la extensión Selka Wallet para entrar aquí.',
  'Your wallet will ask you to sign a message. It costs nothing.':
    'Tu monedero te pedirá que firmes un mensaje. No cuesta nada.',
  'Checking that with Selka Account...': 'Comprobándolo con Selka Account...',
  'Opening Selka Account...': 'Abriendo Selka Account...',
  'The Selka Account sign-in was cancelled': 'Se canceló el inicio de sesión de Selka Account',
  'Selka Account said: {why}': 'Selka Account dice: {why}',
  'That Selka Account sign-in did not match this request':
    'Ese inicio de sesión de Selka Account no corresponde a esta petición',
  'Selka Account did not send a sign-in code': 'Selka Account no envió ningún código',
  'that sign-in could not be completed: {why}': 'no se pudo completar el inicio de sesión: {why}',
  'Email link is invalid or has expired': 'ha caducado',
  'Token has expired or is invalid': 'ha caducado',
  'Somebody else has signed in.': 'Ha entrado otra persona.',
  'Your village is safe. Sign in again, and the gate opens.':
    'Tu pueblo está a salvo. Identifícate otra vez y se abrirá la puerta.',

  // The village
  'Your village': 'Tu pueblo',
  Copy: 'Copiar',
  copied: 'copiado',
  explorer: 'explorador',
  'since {d}': 'desde el {d}',
  Clearing: 'Claro',
  Coliseum: 'Coliseo',
  'wave {n}': 'oleada {n}',
  '1 run': '1 partida',
  '{n} runs': '{n} partidas',
  Rating: 'Puntuación',
  Matches: 'Duelos',

  // Tokens and withdrawals
  'Your tokens': 'Tus tokens',
  'Paid to': 'Se paga a',
  linked: 'vinculado',
  'Can be changed once the open withdrawal is done.':
    'Se podrá cambiar cuando termine la retirada que está en marcha.',
  'Link a different wallet': 'Vincular otro monedero',
  'No wallet yet: you signed in without one. Link your Selka Wallet to withdraw to it.':
    'Aún no hay monedero: entraste sin uno. Vincula tu Selka Wallet para retirar a él.',
  'Link a Selka Wallet': 'Vincular Selka Wallet',
  'Link a wallet': 'Vincular monedero',
  'a withdrawal is open': 'hay una retirada en marcha',
  Withdraw: 'Retirar',
  Dust: 'Polvo',
  dust: 'polvo',
  'spent in the game': 'se gasta en el juego',
  'How a withdrawal works': 'Cómo funciona una retirada',
  Ask: 'Pedir',
  'Withdraw asks for the whole balance of one token, to your signed-in wallet.':
    'Retirar pide todo el saldo de un token, para el monedero con el que has entrado.',
  'The Gods sign': 'Los Dioses firman',
  'It is checked and approved by hand. You get a message when it is.':
    'Se revisa y se aprueba a mano. Recibirás un mensaje cuando esté.',
  Claim: 'Cobrar',
  'Press Claim here or in the game. Your wallet sends it and pays the small network fee.':
    'Pulsa Cobrar aquí o en el juego. Tu monedero lo envía y paga la pequeña comisión de la red.',
  Withdrawals: 'Retiradas',
  'No withdrawals yet.': 'Aún no hay retiradas.',
  'waiting for the Gods': 'esperando a los Dioses',
  'approved: claim it': 'aprobada: cóbrala',
  'sent to your wallet': 'enviada a tu monedero',
  paid: 'pagada',
  'turned down': 'rechazada',
  transaction: 'transacción',
  'Season prizes': 'Premios de temporada',
  'Season {n}': 'Temporada {n}',
  'Clearing · longest holds': 'Claro · mejores aguantes',
  'Coliseum · longest holds': 'Coliseo · mejores aguantes',
  'Clearing · ratings': 'Claro · puntuaciones',
  'Coliseum · ratings': 'Coliseo · puntuaciones',
  'No season prizes yet. The ratings boards pay QUD at the end of every season.':
    'Aún no hay premios de temporada. Las tablas de puntuación pagan QUD al final de cada temporada.',
  'Ask to withdraw all your {token} ({n}) to {wallet}? The Gods (the Ombrel Tarnwick team) check and approve it by hand; you will get a message when you can claim it.':
    '¿Pedir la retirada de todos tus {token} ({n}) a {wallet}? Los Dioses (el equipo de Ombrel Tarnwick) la revisan y la aprueban a mano; recibirás un mensaje cuando puedas cobrarla.',
  'Yes, ask': 'Sí, pedir',
  'Not now': 'Ahora no',
  'Asking...': 'Pidiendo...',
  'Asked. The Gods will look at it; you will get a message when you can claim it.':
    'Pedida. Los Dioses la mirarán; recibirás un mensaje cuando puedas cobrarla.',
  'Getting the signed approval...': 'Pidiendo la aprobación firmada...',
  'Confirm the claim in your wallet. You pay the network fee.':
    'Confirma el cobro en tu monedero. La comisión de la red la pagas tú.',
  'Waiting for the chain...': 'Esperando a la cadena...',
  'Claimed. It is in your wallet.': 'Cobrado. Está en tu monedero.',
  'Linked: withdrawals go to {wallet}.': 'Vinculado: las retiradas van a {wallet}.',

  // The wallet
  'Selka Wallet extension not found': 'No se encuentra la extensión Selka Wallet',
  'No account returned by Selka Wallet': 'Selka Wallet no dio ninguna cuenta',
  'Selka Wallet did not sign that': 'Selka Wallet no lo firmó',
  'Linking needs the Selka Wallet extension, in a browser on a computer.':
    'Para vincular hace falta la extensión Selka Wallet, en el navegador de un ordenador.',
  'You closed the wallet. Nothing was sent.': 'Cerraste el monedero. No se envió nada.',
  'You closed the wallet. Nothing was spent.': 'Cerraste el monedero. No se gastó nada.',
  'You closed the wallet. Nothing was linked.': 'Cerraste el monedero. No se vinculó nada.',
  'another network': 'otra red',
  'network {id}': 'red {id}',
  'This needs the {network}. Switch your wallet to it, then try again.':
    'Esto necesita {network}. Cambia de red en el monedero y repite.',
  'Your wallet is on a different account than the one you signed in with.':
    'Tu monedero está en otra cuenta, no en la que usaste para entrar.',
  'The wallet sent it, but the chain refused it.': 'El monedero lo envió, pero la cadena lo rechazó.',
  'The transaction is taking a long time. It may still land; check your wallet.':
    'La transacción está tardando mucho. Aún puede llegar; mira tu monedero.',
  'The totem went out, but the game could not read which token it became.':
    'El tótem salió, pero el juego no pudo leer en qué token se convirtió.',
  'Paid, but the chain is slow to say so. Your dust will arrive the next time the shop opens.':
    'Pagado, pero la cadena tarda en decirlo. Tu polvo llegará la próxima vez que abras la tienda.',
  'Sent, but the chain is slow to say so. It will show as claimed shortly.':
    'Enviado, pero la cadena tarda en decirlo. Pronto aparecerá como cobrado.',
  'RPC call failed': 'la cadena no ha respondido',
  'RPC multicall failed': 'la cadena no ha respondido',
  'RPC multicall returned an unexpected shape': 'la cadena ha respondido algo que no se entiende',

  // The game server
  'the request timed out': 'la respuesta ha tardado demasiado',
  'The server did not answer. It is usually back in a moment.':
    'El servidor no respondió. Suele volver enseguida.',
  'The server says: {why}': 'El servidor dice: {why}',
  'something went wrong': 'algo ha fallado',
  'That did not work.': 'No ha funcionado.',
  'Try again': 'Otra vez',
  'The server cannot be reached.': 'No se puede llegar al servidor.',
  'no connection to the server': 'sin conexión con el servidor',
  'The season needs a connection to the server.': 'La temporada necesita conexión con el servidor.',
  'The welcome gift needs a connection to the server.':
    'El regalo de bienvenida necesita conexión con el servidor.',
  'The forge needs a connection.': 'La forja necesita conexión.',
  'That has changed since you last looked, so this press took nothing. Look again.':
    'Eso ha cambiado desde la última vez que miraste, así que esta vez no se ha cobrado nada. Vuelve a mirar.',
  'The shop needs a connection.': 'La tienda necesita conexión.',
  'Claiming needs a connection.': 'Para cobrar hace falta conexión.',
  'This road was not being recorded.': 'Este camino no se estaba registrando.',

  // The shop
  "The Founder's Purse": 'Talega del fundador',
  'A thousand dust, once, for being here early. Enough for ten totems, or for six and the rerolls to fix them.':
    'Mil de polvo, una vez, por llegar pronto. Da para diez tótems, o para seis y lo que cuesta arreglarlos.',
  'TAKE IT': 'RECOGER',
  'The Daily Dig': 'La excavación diaria',
  'A hundred dust every day you come back. It does not pile up while you are away — a day missed is a day gone.':
    'Cien de polvo cada día que vuelvas. No se acumula mientras no estás: día que faltas, día perdido.',
  COLLECT: 'RECOGER',
  DUST: 'POLVO',
  'What the forge runs on.': 'Lo que mueve la forja.',
  ITEMS: 'OBJETOS',
  'One fight, one use. Priced by how seldom the road gives them.':
    'Una pelea, un uso. Cuanto menos los suelta el camino, más cuestan.',
  '{h}h {m}m': '{h} h {m} min',
  '{m}m {s}s': '{m} min {s} s',
  '{s}s': '{s} s',
  'Defender {id}': 'Guardia {id}',

  // Creatures of a wallet
  'Lent to you by its owner. Look after it.': 'Te lo presta su dueño. Cuídalo.',
  'Lent to you by its owner, with 1 part already grown. Look after it.':
    'Te lo presta su dueño, con 1 parte ya crecida. Cuídalo.',
  'Lent to you by its owner, with {n} parts already grown. Look after it.':
    'Te lo presta su dueño, con {n} partes ya crecidas. Cuídalo.',
  'Straight from your wallet. It did not volunteer either.':
    'Recién salido de tu monedero. Tampoco se ofreció voluntario.',
  'Straight from your wallet, with 1 part already grown. It did not volunteer either.':
    'Recién salido de tu monedero, con 1 parte ya crecida. Tampoco se ofreció voluntario.',
  'Straight from your wallet, with {n} parts already grown. It did not volunteer either.':
    'Recién salido de tu monedero, con {n} partes ya crecidas. Tampoco se ofreció voluntario.',
};
