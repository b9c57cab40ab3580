/** The panels of a fight: gear, totems, the hero, monsters, gems, and the villagers' trades. */
export const battlePanels: Readonly<Record<string, string>> = {
  'Nothing in the bag to work yet. Runes and charms drop on the road;\nthree of one kind make a better one here.':
    'Aún no hay nada que trabajar. Las runas y los amuletos caen en el camino;\ncon tres iguales sale aquí una pieza mejor.',
  'What goes in is gone; what comes out goes in the bag.':
    'Lo que entra no vuelve; lo que sale va a la bolsa.',
  '{n} alike and moonshards make one with a star more: +{pct}% damage a star.':
    '{n} iguales y unas esquirlas dan una pieza con una estrella más: +{pct}% de daño por estrella.',
  'IN THE BAG': 'EN LA BOLSA',
  'The top star': 'No caben más estrellas',
  Upgrade: 'Mejorar',
  'The forge needs {n} alike to make one better.':
    'La forja necesita {n} iguales para sacar una pieza mejor.',
  'The purse does not have that much.': 'La talega no da para tanto.',
  'The forge is cold today.': 'Hoy la forja está apagada.',
  'IN THE BANK': 'EN EL BANCO',
  'IN THE PURSE': 'EN LA TALEGA',
  'NEXT WAVE': 'INTERÉS',
  'PUT IN': 'INGRESAR',
  'TAKE OUT': 'SACAR',
  'The bank does not hold that much.': 'En el banco no hay tanto.',
  '{pct}% a wave on what stays in  ·  safe from thieves':
    '{pct}% por oleada sobre lo que se queda  ·  a salvo de ladrones',
  'THE BANK': 'EL BANCO',
  ALL: 'TODO',
  '{n}s': '{n} s',
  '1 line this run': '1 frase en esta partida',
  '{n} lines this run': '{n} frases en esta partida',
  'WHAT THE SHAMAN SAID': 'LO QUE DIJO LA CHAMANA',
  'She has not said a word yet.': 'Todavía no ha abierto la boca.',
  newer: 'más nuevas',
  older: 'más viejas',
  before: 'antes',
  'bites {n} tiles  ·  picks up within {m}': 'muerde a {n} casillas  ·  recoge a {m}',
  'Lv {n}  ·  max': 'Nv. {n}  ·  máx.',
  '{said}  ·  {state}': '{said}  ·  {state}',
  'down  ·  back in {n}s': 'caído  ·  vuelve en {n} s',
  '{n} a bite  ·  crit {c}%': '{n} por mordisco  ·  crítico {c}%',
  '{n} a bite': '{n} por mordisco',
  'energy {n} / {max}  ·  {cost} a cast  ·  ready in {s}s':
    'energía {n} / {max}  ·  {cost} por uso  ·  listo en {s} s',
  'energy {n} / {max}  ·  {cost} a cast': 'energía {n} / {max}  ·  {cost} por uso',
  'out on the road': 'ya está en el camino',
  'back in {n}s': 'vuelve en {n} s',
  'on its way': 'ya viene',
  '{cls}  ·  the hero': '{cls}  ·  el héroe',
  '{name}  ·  {cls} horn': '{name}  ·  cuerno {cls}',
  'WHAT IT LEARNS': 'LO QUE APRENDE',
  'no {slot}': 'sin {slot}',
  'Nothing in this slot.': 'Nada en este hueco.',
  '{name} totem  ·  Lv {n}': 'Tótem {name}  ·  Nv. {n}',
  'a {cls} totem  ·  {kin}s feel it x{mult}  ·  {n} in town':
    'tótem {cls}  ·  {kin}: x{mult}  ·  {n} en el pueblo',
  '   ({kin}s +{n}%)': '   ({kin}: +{n}%)',
  '{name}  ·  {cost} moonshards  ·  rests {n}s': '{name}  ·  {cost} esquirlas  ·  descansa {n} s',
  '{name}  ·  at Lv {lv}': '{name}  ·  en el Nv. {lv}',
  'Lv {n} costs {cost} moonshards': 'El Nv. {n} cuesta {cost} esquirlas',
  'runes found  {n}/{total}': 'runas halladas  {n}/{total}',
  'The {name} totem wants {cost} moonshards and you have {n}.':
    'El tótem {name} pide {cost} esquirlas y tienes {n}.',
  '{name} gets past the armour that another village gives, and here there is none.':
    '{name} se salta la armadura que da otro pueblo, y aquí no hay ninguna.',
  '{name} wakes at level {lv}: {what}': '{name} despierta en el nivel {lv}: {what}',
  '{name} rests: ready again in {n}s': '{name} descansa: vuelve en {n} s',
  '{name} wants {cost} moonshards and you have {n}.': '{name} pide {cost} esquirlas y tienes {n}.',
  'Every totem you have is already standing.': 'Todos tus tótems están ya en pie.',
  'No totems yet. They are carved at the forge, in the village.':
    'Aún no tienes tótems. Se tallan en la forja del pueblo.',
  'STAND A TOTEM': 'LEVANTA UN TÓTEM',
  '{name}  ·  BOSS': '{name}  ·  JEFE',
  '{name}  ·  ELITE  ·  throws {buff}': '{name}  ·  ÉLITE  ·  reparte {buff}',
  'sent by you': 'lo enviaste tú',
  'sent by {name}': 'lo envía {name}',
  'sent by the other village': 'lo envía el otro pueblo',
  '{hp} / {max}  ·  bred +{n}%': '{hp} / {max}  ·  criado +{n}%',
  'Nothing on it right now.': 'Ahora mismo no lleva nada encima.',
  'Gems at work: {n} of {all}. A gem only counts while its totem stands.':
    'Gemas en activo: {n} de {all}. Una gema solo cuenta mientras su tótem sigue en pie.',
  '{p}% chance of a ZEK mob each wave, from wave {w}.':
    '{p}% de que salga un monstruo ZEK por oleada, desde la {w}.',
  'Kills drop runes and charms {d}% more often, and {r}% come out rarer.':
    'Las bajas sueltan runas y amuletos un {d}% más a menudo, y un {r}% sale de mayor rareza.',
  'GEM BUFF': 'EFECTO DE LAS GEMAS',
  'ZEK MOBS': 'MONSTRUOS ZEK',
  EQUIPMENT: 'EQUIPO',
  'No ZEK mobs on this run: ZEK drops are off, or the vault could not cover a pot.':
    'Sin monstruos ZEK en esta partida: el reparto está cerrado, o el arca no llegaba para el bote.',
  'ZEK pot {lo}-{hi} ZEK, {house} of it on the house: {n} ZEK mobs, each carrying {min}-{max} ZEK, more on later waves.':
    'Bote de {lo}-{hi} ZEK, {house} por cuenta de la casa: {n} monstruos ZEK con {min}-{max} ZEK cada uno, más en las oleadas tardías.',
  'So far: {k} brought down, {e} got away, {left} still to come.':
    'De momento: abatidos {k}, huidos {e}, por venir {left}.',
  'elites first': 'élites primero',
  // Short, for two lines beside a button.
  '+{d}% damage': '+{d}% daño',
  '+{c} crit': '+{c} crítico',
  '+{s}% speed': '+{s}% velocidad',
  '+{r}% range': '+{r}% alcance',
  '+{h}% crystal': '+{h}% cristal',
  'Nothing worn yet': 'Aún no lleva nada',
  neutral: 'neutro',
  RUNE: 'RUNA',
  CHARM: 'AMULETO',
  'WHO WEARS IT?': '¿PARA QUIÉN ES?',
  'Their equipment opens on the slot it goes in.':
    'Al elegir a alguien se abre su equipo, en el hueco de esta pieza.',
  'Nobody here can wear it: scrap it for moonshards.':
    'Aquí no le sirve a nadie. Al desguazar, deja esquirlas.',
  'Any Ombrel wears this, and none is on the stumps yet.':
    'Esto le sirve a cualquier Ombrel, y aún no hay ninguno en los tocones.',
  'A {cls} Ombrel wears this rune, and none is on the stumps yet.':
    'Esta runa es para un Ombrel {cls}, y aún no hay ninguno en los tocones.',
  'An Ombrel with a {cls} part wears this charm, and none is on the stumps yet.':
    'Este amuleto es para un Ombrel con una parte de {cls}, y aún no hay ninguno en los tocones.',
  'Sure? Scrap it': '¿Seguro? Desguazar',
  Scrap: 'Desguazar',
  'Take off': 'Quitar',
  Worn: 'En uso',
  'Wear ({n})': 'Poner ({n})',
  Wear: 'Poner',
  Swap: 'Cambiar',
  'Nothing in the bag fits here yet.': 'Aún no hay nada en la bolsa que encaje aquí.',
  'Nothing else in the bag fits here yet.': 'Aún no hay nada más en la bolsa que encaje aquí.',
  'A replay: what was worn and in the bag at this moment of the run.':
    'Una repetición: lo que había puesto y en la bolsa en este momento de la partida.',
  All: 'Todo',
  'In the bag': 'En la bolsa',
  '{bag} in the bag  ·  {worn} worn': 'en la bolsa: {bag}  ·  en uso: {worn}',
  'Nothing here with these filters.': 'Nada con estos filtros.',
  'Nothing yet. Runes and charms drop on the road.':
    'Nada todavía. Las runas y los amuletos caen en el camino.',
  'Tap one in the bag to choose who wears it, or to scrap it.':
    'Toca una pieza de la bolsa para elegir quién se la pone, o para desguazarla.',
  'In the bag  ·  x{n}': 'En la bolsa  ·  x{n}',
  'Worn by {name}': 'En uso: {name}',
  'Worn by {name}  ·  {slot}': 'En uso: {name}  ·  {slot}',
};
