// What lies where in an open tray. Nothing moves while it is open: a tap that comes a moment late would mean a neighbour.

/**
 * Places are counted from the right, where the tray ends. What is new comes in at the far end; what has gone keeps its place
 * until the tray is folded.
 */
export const keepPlaces = <Id>(places: readonly Id[], held: readonly Id[]): readonly Id[] => [
  ...places,
  ...held.toReversed().filter((id) => !places.includes(id)),
];
