/** The shop and the wardrobe. */
export const shop: Readonly<Record<string, string>> = {
  'TRY AGAIN': 'OTRA VEZ',
  TAKEN: 'RECOGIDO',
  'COME BACK TOMORROW': 'VUELVE MAÑANA',
  'once, and only once': 'una vez, y solo una',
  'once a day': 'una vez al día',
  'back in {t}': 'vuelve en {t}',
  BUY: 'COMPRAR',
  'NOT ENOUGH': 'NO LLEGA',
  FREE: 'GRATIS',
  '-{n}%': '-{n}%',
  '{zek} ZEK (testnet)': '{zek} ZEK (testnet)',
  'paid from your Selka Wallet': 'se paga con tu Selka Wallet',
  WAIT: 'ESPERA',
  '{n} of {cap} held': 'tienes {n} de {cap}',
  'THE SHOP': 'LA TIENDA',
  '{n} dust from an earlier purchase is in the village.':
    'Han llegado al pueblo {n} de polvo de una compra anterior.',
  'The shop is not answering: {why}': 'La tienda no contesta: {why}',
  '{n} dust into the purse.': '{n} de polvo a la talega.',
  '{name}, for {n} dust. Pack it under WATCH, ITEMS before you set out.':
    '{name}, por {n} de polvo. Antes de salir, a los bolsillos: GUARDIA, OBJETOS.',
  '{n} dust is in the village.': 'Han llegado al pueblo {n} de polvo.',
  'Paid. Waiting for the chain to confirm...': 'Pagado. Esperando a que la cadena lo confirme...',
  'Writing up the order...': 'Apuntando el pedido...',
  'Check your Selka Wallet to pay {zek} ZEK (testnet).':
    'Mira tu Selka Wallet para pagar {zek} ZEK (testnet).',
  'Check your Selka Wallet to pay {zek} ZEK.': 'Mira tu Selka Wallet para pagar {zek} ZEK.',
  CRYSTAL: 'CRISTAL',
  STUMPS: 'TOCONES',
  TOWN: 'PUEBLO',
  'The Core in the square, and the one the road is fought over.':
    'El Núcleo de la plaza, y aquel por el que se pelea en el camino.',
  'The pedestals the Watch stands on when a road is being held.':
    'Los pedestales a los que se sube la Guardia para aguantar un camino.',
  'The whole village, painted again: the square, the Clearing and the stumps on it.':
    'Todo el pueblo, pintado de nuevo: la plaza, el Claro y sus tocones.',
  'Five to a fight, and every one of them is spent when it is used.':
    'Cinco por pelea, y todos se gastan al usarlos.',
  "The village's own": 'El de siempre',
  worn: 'en uso',
  'tap to wear': 'toca para usar',
  'What the village looked like before the season paid for anything else.':
    'Así era el pueblo antes de que la temporada pagara otra cosa.',
  'Yours. Tap it on the shelf to wear it.': 'El aspecto es tuyo. Tócalo en el estante para usarlo.',
  'Always yours.': 'Siempre tuyo.',
  'What the village wears. None of it changes anything about a fight.':
    'Lo que viste el pueblo. Nada de esto cambia una pelea.',
  '{n} held': 'tienes {n}',
  'none yet': 'no tienes',
  '{n} on the shelf. Pack them in the Watch.': '{n} en el estante. Se eligen en la Guardia.',
  'None yet. Missions pay them out.': 'No tienes. Los pagan las misiones.',
  'What the Watch can carry into a fight. Missions pay them out.':
    'Lo que la Guardia puede llevar a una pelea. Lo pagan las misiones.',
  'items held': 'objetos',
};
