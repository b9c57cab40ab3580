// Arguments come from outside. These are the valibot schemas that several calls share.
import * as v from 'valibot';
import { cleanWorn } from '../../../src/net/team/worn.ts';
import { mostCommands } from '../../../src/td/replay/check.ts';
import { Refusal } from '../refusal.ts';

export function parse<Schema extends v.GenericSchema>(schema: Schema, value: unknown): v.InferOutput<Schema> {
  const parsed = v.safeParse(schema, value, { abortEarly: true });
  if (!parsed.success) throw new Refusal('the server did not understand that');
  return parsed.output;
}

export const text = (most: number) => v.pipe(v.string(), v.maxLength(most));

/** What a player calls something, without the characters that nobody can see or that turn others round. */
export const label = (most: number) =>
  v.pipe(
    v.string(),
    v.transform((given) =>
      given.replace(/(?!\s)[\p{Cc}\p{Cf}\p{Cs}\p{Default_Ignorable_Code_Point}\u2800]/gu, ''),
    ),
    v.transform((given) => given.trim().replace(/\s+/g, ' ')),
    v.maxLength(most),
  );

/** A whole number from `least` to `most`. */
export const count = (least: number, most: number) =>
  v.pipe(v.number(), v.integer(), v.minValue(least), v.maxValue(most));

export const list = <Item extends v.GenericSchema>(item: Item, most: number) =>
  v.pipe(v.array(item), v.maxLength(most));

export const id = text(100);

export const ids = list(id, 40);

/** A wallet's or a contract's, in lower case from here on. */
export const address = v.pipe(v.string(), v.toLowerCase(), v.regex(/^0x[0-9a-f]{40}$/));

export const ground = v.picklist(['clearing', 'coliseum']);

/** How many rows of a board somebody wants to see. */
export const limit = v.nullish(count(1, 200), 10);

export const tick = count(0, 36_000);

/** The fields of a recorded fight. Its commands are read by the rules, which know every kind. */
export const log = {
  ticks: tick,
  hash: text(100),
  commands: v.custom<readonly unknown[]>((value) => Array.isArray(value) && value.length <= mostCommands),
};

export const worn = v.pipe(
  v.optional(v.unknown(), {}),
  v.transform((value) => cleanWorn(value) ?? {}),
);

const creature = {
  bodyClass: text(20),
  parts: list(v.object({ slot: text(20), cls: text(20), value: v.number() }), 12),
  name: v.optional(label(40)),
  genes: v.optional(v.pipe(v.string(), v.regex(/^(0x)?[0-9a-f]{1,128}$/i))),
  variant: v.optional(count(0, 1000)),
};

/** A side of a duel as its page describes it. */
export const sentHero = v.object({
  ...creature,
  team: v.optional(list(v.object(creature), 20), []),
  totems: v.optional(ids, []),
  bring: v.optional(ids, []),
});

export type SentHero = v.InferOutput<typeof sentHero>;
