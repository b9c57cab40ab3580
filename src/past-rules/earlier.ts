// How older rules are written down. `v20/content/monsters.ts` says what rules 20 have otherwise than rules 21 in
// `src/td/content/monsters.ts`, and holds for all older rules too, until one of them says otherwise again.
// `tools/replay-rules` puts each version together from these files; the game never imports them.

/**
 * What such a file exports by default. A key names a function or constant of the mirrored file; its value takes what
 * the next newer rules have under that name and answers what these rules have.
 *
 * The file loads before the one it mirrors, so it may use what it imports from there only inside functions.
 */
export type Earlier<Module> = {
  readonly [Name in keyof Module]?: (newer: Module[Name]) => Widened<Module[Name]>;
};

/** Tables know their numbers and lengths to the letter; older rules have others. */
type Widened<Value> = Value extends number
  ? number
  : Value extends (...values: never[]) => unknown
    ? Value
    : Value extends readonly (infer Entry)[]
      ? readonly Entry[]
      : { [Key in keyof Value]: Widened<Value[Key]> };

/** A copy of the record that lacks what the older rules did not know. */
export function without<Fields extends object>(record: Fields, ...unknown: (keyof Fields)[]): Fields {
  const known = { ...record };
  for (const key of unknown) delete known[key];
  return known;
}
