// What lies where in an open tray. Nothing moves while it is open: a tap that comes a moment late would mean a neighbour.

/**
 * The places are counted from the tabs, where the last card lies. What is new comes in at the far end; what has gone keeps
 * its place until the tray is folded.
 */
export const keepPlaces = (places: readonly string[], held: readonly string[]): readonly string[] => [
  ...places,
  ...held.toReversed().filter((id) => !places.includes(id)),
];
