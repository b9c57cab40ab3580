/** A finished table. While the game is being developed, writing into it throws; the built game skips the work. */
export function frozen<const Table>(table: Table): Table {
  if (import.meta.env?.DEV) freezeWithin(table);
  return table;
}

function freezeWithin(value: unknown): void {
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return;
  Object.freeze(value);
  Object.values(value).forEach(freezeWithin);
}
