/** The rules of a tournament, in a few words each. */
export const tournamentRules = {
  'Best of {n}': 'Al mejor de {n}',
  'Final Bo{n}': 'Final a {n}',
  'No evolved': 'Sin evolucionar',
  'Level ≤ {n}': 'Nivel ≤ {n}',
  Rush: 'Con prisas',
  'No boss casts': 'Jefes sin conjuros',
  'No items': 'Sin objetos',
  'No totems': 'Sin tótems',
  'No horns': 'Sin cuernos',
  'Team of {n}': 'Equipo de {n}',
  'Needs {n} players': 'Mínimo {n} jugadores',
};
