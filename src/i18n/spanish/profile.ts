/** The profile and its purse. */
export const profileWords = {
  'YOUR PROFILE': 'TU PERFIL',
  'No connection, so the server cannot be told.': 'Sin conexión no se le puede decir al servidor.',

  // Who you are
  'WHO YOU ARE': 'QUIÉN ERES',
  NAME: 'NOMBRE',
  'Change my name': 'Cambiar nombre',
  'Everyone sees this name: the leaderboard, and the village over the fence.':
    'Este nombre lo ven todos: la clasificación y el pueblo de enfrente.',
  'A name needs a connection to the server.': 'Para tener nombre hace falta conexión.',
  'Type a name and press Enter. Esc leaves it as it was.':
    'Escribe un nombre y pulsa Intro. Esc lo deja como estaba.',
  TITLE: 'TÍTULO',
  'none worn': 'ninguno puesto',
  '+{pct}% {stat}': '+{pct}% de {stat}',
  range: 'alcance',
  mending: 'reparación',
  'Deeds & titles': 'Hazañas y títulos',
  ACCOUNT: 'CUENTA',
  'signed in with': 'has entrado con',
  'a guest, with the house Ombrels': 'pase de invitado y los Ombrels de la casa',
  address: 'dirección',
  email: 'correo',
  'Selka Account name': 'nombre en Selka Account',
  'Orlen ID': 'ID de Orlen',
  'tap to copy': 'toca para copiar',
  'Your {what} is on the clipboard.': 'Tu {what} está en el portapapeles.',
  'This browser would not let me copy the {what}.': 'Este navegador no me deja copiar tu {what}.',
  'This browser has no clipboard to copy the {what} to.':
    'Este navegador no tiene portapapeles donde copiar tu {what}.',

  // How you play
  'HOW YOU PLAY': 'CÓMO JUEGAS',
  'BEST HOLD': 'MEJOR AGUANTE',
  'not played yet': 'aún sin jugar',
  'in 1 run': 'en 1 partida',
  'in {runs} runs': 'en {runs} partidas',
  'no matches yet': 'aún sin duelos',
  '{won}W {lost}L  ·  {pct}% won': '{won}V {lost}D  ·  {pct}% ganados',
  'THE WATCH': 'LA GUARDIA',
  'the Ombrels who stand for this village': 'los Ombrels que guardan este pueblo',
  '{held} of {total} held': '{held} de {total} logradas',
  '{points} of {max} points': '{points} de {max} puntos',
  'Watch your replays': 'Ver tus repeticiones',
  'See the leaderboard': 'Ver la clasificación',

  // The purse
  'ZEK drops are not on yet.': 'Los monstruos aún no sueltan ZEK.',
  'Link wallet': 'Vincular monedero',
  'Linking...': 'Vinculando...',
  'There is nothing to withdraw yet.': 'Aún no hay nada que retirar.',
  'There is none of that to withdraw.': 'De eso no hay nada que retirar.',
  'A withdrawal of that is already open.': 'Ya hay una retirada abierta de eso.',
  'Withdraw which? All of it goes to {wallet}, once the Gods approve.':
    '¿Cuál retiras? Irá todo a {wallet} cuando lo aprueben los Dioses.',
  'Asked for {what}. You will get a message when the Gods approve it.':
    'Has pedido {what}. Te llegará un mensaje cuando lo aprueben los Dioses.',
  'The server did not answer. Nothing was asked.': 'El servidor no ha respondido. No se ha pedido nada.',
  '{what} asked for: waiting for the Gods to approve it.':
    '{what} pedidos: falta que lo aprueben los Dioses.',
  '{what} approved: press Claim to send it to your wallet.':
    '{what} aprobados: pulsa Cobrar para enviarlos a tu monedero.',
  '{what} sent to your wallet.': '{what} enviados a tu monedero.',
  '{what} was turned down; it is back in your balance.': '{what} denegados; vuelven a estar en tu saldo.',
  'Claim {n} {token}': 'Cobrar {n} {token}',
  'Getting the claim signed...': 'Pidiendo la firma del cobro...',
  'Confirm it in your wallet. You pay the network fee.':
    'Confírmalo en tu monedero. La comisión de la red la pagas tú.',
  'Sent. Waiting for the chain...': 'Enviado. Esperando a la cadena...',
} satisfies Readonly<Record<string, string>>;
