/** Why a replay cannot be shown. */
export const replays: Readonly<Record<string, string>> = {
  'No replay of this match was kept.': 'No se guardó la repetición de este duelo.',
  'This game was played under older rules. Played back now it would not be the game that happened, so it cannot be shown.':
    'Esta partida se jugó con reglas anteriores. Repetida ahora ya no sería la que fue, así que no se puede mostrar.',
  'That replay could not be read.': 'No se pudo leer esa repetición.',
  'That replay could not be played.': 'No se pudo reproducir esa repetición.',
  'The replay could not be fetched: {why}': 'No se pudo traer la repetición: {why}',
  'the file is damaged': 'el archivo está dañado',
  'no replay there': 'ahí no hay ninguna repetición',
  '{n} d ago': 'hace {n} d',
};
