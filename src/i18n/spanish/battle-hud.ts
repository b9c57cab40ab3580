// The buttons, trays, panels and refusals of a fight.

const hud = {
  'WAVE {n}': 'OLEADA {n}',
  'next in {n}s': 'la próxima en {n} s',
  'the next one waits for you': 'la próxima te espera',
  'next in {n}s  ·  {m} on the road': 'la próxima en {n} s  ·  {m} en camino',
  '{pct}%   Lv {n}': '{pct}%   Nv. {n}',
  'Lv {n}': 'Nv. {n}',
  Pick: 'Recoge',
  'Stand a totem': 'Levanta un tótem',
  'picking...': 'recogiendo...',
  '1 ripe': '1 baya',
  '{n} ripe': '{n} bayas',
  'The horn needs a breath between calls.': 'El cuerno necesita tomar aire entre una llamada y otra.',
  'That wave has only just come. Sound the horn again for the next one.':
    'Esa oleada acaba de llegar. Vuelve a tocar el cuerno para la siguiente.',
  'The horn goes early. The forest pays {n} for the hurry.':
    'El cuerno suena antes de hora. El bosque paga {n} por las prisas.',
  'The horn goes early.': 'El cuerno suena antes de hora.',
};

/**
 * Some lines are frames for other phrases. Put "+10% de cadencia" into the {what} slot and the
 * result is "+10% de cadencia para cada Ombrel del pueblo", so such a phrase must start without a
 * capital or an article and end without a full stop. The stat names are bare nouns for the same
 * reason, as they follow "de". The space at the start of " pts" is part of both key and value:
 * joined to 40 it gives "40 ptos."
 */
const marks = {
  '{cls} x{n}  (the hero counts)': '{cls} x{n}  (el héroe cuenta)',
  'Whole town: every Ombrel and the hero get this.': 'Todo el pueblo: cada Ombrel y el héroe lo reciben.',
  'Only this group. Four together share it with the town.': 'Solo este grupo. Cuatro juntos lo comparten.',
  '+{n}% rate': '+{n}% de cadencia',
  '{what} to every Ombrel in town': '{what} para cada Ombrel del pueblo',
  '{what} to everything on their road': '{what} para todo lo que va por su camino',
  'CONNECTIONS x{n}': 'CONEXIONES x{n}',
  'Every Ombrel has parts on its six sides. Where two neighbours turn parts of one class to each other, they connect, and both get better at what that class does. Nothing is connected yet: move somebody.':
    'Cada Ombrel lleva partes en sus seis lados. Donde dos vecinos se tocan con partes de la misma clase, se conectan, y a los dos se les da mejor lo que hace esa clase. Todavía no hay nada conectado: mueve a alguien.',
  '{cls} x{n}': '{cls} x{n}',
  '+{pct}% {stat} to every Ombrel wired into it': '+{pct}% de {stat} para cada Ombrel conectado',
  'damage & crit': 'daño y crítico',
  'range & stun': 'alcance y aturdimiento',
  poison: 'veneno',
  'heal & root': 'cura y raíces',
  slow: 'freno',
  'WHAT WALKS YOUR ROAD': 'LO QUE VIENE POR TU CAMINO',
  '{stat}  {n}': '{stat}  {n}',
  ' pts': ' ptos.',
  Armour: 'Armadura',
};

/**
 * The capital N in the first lines is a letter the player reads, as in a formula, while the words
 * in braces are slots for finished numbers. For N = 4 the healing rule means 12% heal, 4% root and
 * 20% moonshards, and the short form filled with those reads "+12% cura +4% raíces +20%
 * esquirlas". Spanish writes 0,15 with a comma, but that covers only numbers typed here; a value
 * put in {rng} keeps whatever separator it arrives with.
 */
const bonuses = {
  '+N% damage; four or more also +1% crit': '+N% de daño; con cuatro o más, también +1% de crítico',
  '+N% damage; three or more fire a tick faster': '+N% de daño; con tres o más, disparan un tic antes',
  '+0.15 tiles of range and +N% stun each': '+0,15 casillas de alcance y +N% de aturdimiento por cada uno',
  '+3N% poison': '+3N% de veneno',
  '+3N% heal, +N% root, and +5N% moonshards from every kill':
    '+3N% de cura, +N% de raíces y +5N% de esquirlas de luna por cada baja',
  '+2N% slow': '+2N% de freno',
  '+{n}% dmg +{crit}% crit': '+{n}% daño +{crit}% crítico',
  '+{n}% dmg': '+{n}% daño',
  '+{n}% dmg +rate': '+{n}% daño +cadencia',
  '+{rng} rng +{n}% stun': '+{rng} alcance +{n}% aturdir',
  '+{n}% poison': '+{n}% veneno',
  '+{heal}% heal +{root}% root +{shards}% shards': '+{heal}% cura +{root}% raíces +{shards}% esquirlas',
  '+{n}% slow': '+{n}% freno',
  haste: 'prisa',
  fury: 'furia',
  bulwark: 'baluarte',
  mend: 'remiendo',
  vigor: 'vigor',
  ward: 'amparo',
};

/**
 * Mind what {n} means before copying a line. Here the price has its own slot and {n} is what the
 * player holds: 40 and 25 read "40 esquirlas de luna para que vuelva ya. Tienes 25." The similar
 * line under "creatures" uses {n} for the price and {have} for the purse. The wait for the gods
 * has its own key for one second, so the slotted line can stay plural.
 */
const hero = {
  SPACE: 'ESPACIO',
  'The hero will bite whatever comes close. Mind where you stand.':
    'El héroe morderá todo lo que se acerque. Mira bien dónde te pones.',
  'Biting is yours again.': 'Vuelves a morder tú.',
  'The tail opens at level {n}.': 'La cola se abre en el nivel {n}.',
  'Not hungry. Save it for a scrape, or for one of theirs.':
    'No tiene hambre. Guárdala para un rasguño, o para uno de los suyos.',
  'The pouch is empty. Berries grow on the bushes by the forest.':
    'El morral está vacío. Las bayas crecen en los arbustos, junto al bosque.',
  '{price} moonshards to have it back now. You have {n}.':
    '{price} esquirlas de luna para que vuelva ya. Tienes {n}.',
  'The gods are not taking questions for another second.':
    'Los dioses no admiten preguntas hasta dentro de un segundo.',
  'The gods are not taking questions for another {n} seconds.':
    'Los dioses no admiten preguntas hasta dentro de {n} segundos.',
  'The road is empty. I am not waking them up for this.':
    'El camino está vacío. No pienso despertarlos para esto.',
};

/**
 * Several sentences are turned round so that a slot never has to agree with the words beside it.
 * English adds an s to {kin}, which would not give a sound plural for every Spanish noun, so the
 * Spanish writes "{kin}: x{mult}" and leaves the word as it comes. The line about what a totem
 * answers does likewise, ending in a colon and the list. "Drag it" names "el objeto" outright.
 */
const bag = {
  'Your own totems see to that.': 'De eso se encargan tus tótems.',
  'No items with you. Those you own are packed in the village, under WATCH, ITEMS.':
    'No llevas objetos. Los que tienes se cogen en el pueblo, en GUARDIA, OBJETOS.',
  'Drag it onto an Ombrel.': 'Arrastra el objeto hasta un Ombrel.',
  'Drag it out onto the road.': 'Arrastra el objeto hasta el camino.',
  'Drag it onto a monster.': 'Arrastra el objeto hasta un monstruo.',
  'The crystal is whole.': 'El cristal está entero.',
  'Nobody is walking the field.': 'Nadie anda por el campo.',
  'A poultice is a bandage, not a resurrection.': 'Una cataplasma es una venda, no una resurrección.',
  'Not a scratch on them.': 'No tiene ni un rasguño.',
  'no kin': 'sin afines',
  '{name} totem': 'Tótem {name}',
  'a {cls} totem  ·  {kin}s feel it x{mult}': 'tótem {cls}  ·  {kin}: x{mult}',
  'resting {n}s': 'descansa {n} s',
  'paid  ·  drag it onto a totem plot': 'pagado  ·  arrástralo a una parcela',
  '{n} moonshards  ·  drag it onto a totem plot': '{n} esquirlas  ·  arrástralo a una parcela',
  'The {name} totem stands.': 'El tótem {name} está en pie.',
  'The {name} totem is still catching its breath.': 'El tótem {name} todavía está recuperando el aliento.',
  'The {name} totem answers {kin}, and there is none of those on the stumps. Stand one and it will listen.':
    'Clases a las que responde el tótem {name}: {kin}. En los tocones no hay ninguna. Pon a alguien y te hará caso.',
  'The {name} totem wants {cost} moonshards to stand. You have {n}.':
    'El tótem {name} pide {cost} esquirlas de luna para ponerse en pie. Tienes {n}.',
};

/**
 * The slots for cost and purse differ from line to line. Cleansing uses {n} for the cost and
 * {have} for the purse, so 30 and 12 read "Limpiarlo cuesta 30 esquirlas de luna y tienes 12."
 * Waking uses {cost} and {n}, and souls use {max} and {n}. Trading them would still give a fluent
 * sentence, with the numbers the wrong way round. The spaces in " or " keep the words on either
 * side apart.
 */
const creatures = {
  'Who stands here?': '¿Quién se pone aquí?',
  'Too dark to stand there. Light it first: a torch reaches further the longer somebody tends it.':
    'Ahí está demasiado oscuro. La luz de una antorcha crece poco a poco mientras alguien la cuida.',
  'That one goes with its stump.': 'Ese va con su tocón.',
  'The roots have not finished with it. Cleanse it, or wait.': 'Sigue enraizado. Límpialo o espera.',
  'Frozen to its stump. Cleanse it, or wait for the thaw.':
    'Se ha quedado pegado al tocón, tieso de frío. Límpialo o espera al deshielo.',
  'Too far off for it. It can only glare.': 'Le queda demasiado lejos. Solo puede mirarlo mal.',
  'That costs {n} moonshards and you have {have}.': 'Eso cuesta {n} esquirlas de luna y tienes {have}.',
  'Cleansing it takes {n} moonshards and you have {have}.':
    'Limpiarlo cuesta {n} esquirlas de luna y tienes {have}.',
  '{n} moonshards to have it back now. You have {have}.':
    '{n} esquirlas de luna para que vuelva ya. Tienes {have}.',
  'Shaking it awake takes {cost} berries and you have {n}.': 'Despertarlo cuesta {cost} bayas y tienes {n}.',
  'It is surging as it is.': 'Ya está en pleno arrebato.',
  'That surge is still catching its breath.': 'Ese arrebato todavía está recuperando el aliento.',
  'That takes {max} souls and you have {n}. Send monsters; the ones that die here leave them.':
    'Eso pide {max} almas y tienes {n}. Envía monstruos; los que mueren aquí las dejan.',
  'A sleep takes {cost} berries and you have {n}. The bushes are out by the trees.':
    'Dormir a alguien cuesta {cost} bayas y tienes {n}. Los arbustos están junto a los árboles.',
  '{n}  crit {c}%': '{n}  crítico {c}%',
  '{n} tiles': '{n} casillas',
  'poison {n} / tick': 'veneno {n} / tic',
  'heals crystal {n}': 'cura al cristal {n}',
  'slow {n}%': 'frena {n}%',
  'stun {n}%': 'aturde {n}%',
  'root {n}%': 'enraíza {n}%',
  'Surge: +{pct}% to every stat for {n}s, once every {cd}s.':
    'Arrebato: +{pct}% a todo durante {n} s, una vez cada {cd} s.',
  'asleep for {n}s': 'duerme {n} s más',
  '{cls}  ·  splash shot': '{cls}  ·  disparo que salpica',
  '{cls}  ·  single shot': '{cls}  ·  disparo a uno',
  'max level': 'nivel máximo',
  ' or ': ' o ',
  'town bonus': 'ventaja del pueblo',
  '{list} together to start a synergy': 'Para una sinergia, juntos: {list}',
  'ITS SIX FACES': 'SUS SEIS CARAS',
  'Each side is a part, in its class colour.': 'Cada lado es una parte, del color de su clase.',
  'Touching Ombrels meet face to face.': 'Los Ombrels que se tocan lo hacen cara a cara.',
};

/**
 * Label and state are translated apart and meet in "{label}  ·  {state}", for example "Escudo, 5 s
 * sin mordiscos  ·  listo en 12 s". "Activo" and "listo" are masculine to suit both "escudo" and
 * "fuego"; a spell with a feminine name would need other forms. In "ready  [{key}]" the square
 * brackets are plain text that stays on screen, and only the braces are replaced.
 */
const crystal = {
  'The Crystal': 'El cristal',
  'level {n} of {max}  ·  what the forest came for': 'nivel {n} de {max}  ·  lo que busca el bosque',
  '{n} / s   rapid!': '{n} / s   ¡rápido!',
  'Shield, {n}s of no bites': 'Escudo, {n} s sin mordiscos',
  'Rapid fire, {n}s at triple rate': 'Fuego rápido, {n} s al triple',
  '{label}  ·  {state}': '{label}  ·  {state}',
  'unlocks at level {n}': 'se abre en el nivel {n}',
  active: 'activo',
  ready: 'listo',
  'ready  [{key}]': 'listo  [{key}]',
  'ready in {n}s': 'listo en {n} s',
  '+{hp} health, +{dmg} damage': '+{hp} de vida, +{dmg} de daño',
  'as bright as it gets': 'no puede brillar más',
  'Lv {n} costs {cost}': 'El Nv. {n} cuesta {cost}',
  'That spell is still resting.': 'Ese hechizo todavía descansa.',
  'The crystal casts that from level {n}.': 'El cristal lanza eso desde el nivel {n}.',
};

/**
 * Short keys depend on their place. "Right" is a word of agreement here, hence "Vale", and could
 * not also serve as a direction. "Stay" and "Leave" answer the question in the title, so they are
 * in the first person, and "On" and "Off" become "Sí" and "No" to answer "Ver los FPS". The two
 * warnings differ in what the player keeps: one brings the earnings home, the other records
 * nothing.
 */
const dialogs = {
  'ON THE WATCH': 'SOBRE LA GUARDIA',
  'ON THE WORLD': 'SOBRE EL MUNDO',
  'IN YOUR FAVOUR': 'A TU FAVOR',
  '"{text}"': '«{text}»',
  Right: 'Vale',
  'LEAVE THE ROAD?': '¿DEJAR EL CAMINO?',
  'The run ends here at wave {n}. What it has earned so far comes home with you.':
    'La partida acaba aquí, en la oleada {n}. Lo que ha ganado hasta ahora vuelve a casa contigo.',
  'The run ends here at wave {n}, and a run nobody finishes is not written down.':
    'La partida acaba aquí, en la oleada {n}, y una partida que nadie termina no se apunta.',
  Stay: 'Me quedo',
  Leave: 'Me voy',
  'the road is paused': 'el camino está en pausa',
  'the match keeps going': 'el duelo sigue',
  'Show FPS': 'Ver los FPS',
  On: 'Sí',
  Off: 'No',
  'Quit to the village': 'Volver al pueblo',
};

/**
 * The groups are private to the module, and this merged object is the only thing it exports, so a
 * group left out of the list cannot be reached from outside. One-word keys such as "active",
 * "ready", "poison" and "slow" are the likeliest to be wanted twice with different meanings; once
 * flattened, each can have just one Spanish text, taken from the last group that defines it.
 */
export const battleHud = {
  ...hud,
  ...marks,
  ...bonuses,
  ...hero,
  ...bag,
  ...creatures,
  ...crystal,
  ...dialogs,
};
