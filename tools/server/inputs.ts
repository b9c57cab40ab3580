// Arguments come from outside: each is read as what it should be, or the call is refused.
import { isRecord, type Fields } from '../../src/td/untrusted.ts';
import { Refusal } from './refusal.ts';

const wrong = (): never => {
  throw new Refusal('the server did not understand that');
};

export function readRecord(value: unknown): Fields {
  return isRecord(value) ? value : wrong();
}

export function readText(value: unknown, most = 100): string {
  return typeof value === 'string' && value.length <= most ? value : wrong();
}

export function readOptionalText(value: unknown, most = 100): string | undefined {
  return value === undefined || value === null ? undefined : readText(value, most);
}

/** A whole number from `least` to `most`. */
export function readCount(value: unknown, least: number, most: number): number {
  return Number.isInteger(value) && (value as number) >= least && (value as number) <= most
    ? (value as number)
    : wrong();
}

export function readTexts(value: unknown, most = 40): string[] {
  return Array.isArray(value) && value.length <= most ? value.map((text) => readText(text)) : wrong();
}

export function readChoice<Choice extends string>(value: unknown, choices: readonly Choice[]): Choice {
  return choices.find((choice) => choice === value) ?? wrong();
}

/** How many rows of a board somebody wants to see. */
export function readLimit(value: unknown): number {
  return value === undefined || value === null ? 10 : readCount(value, 1, 200);
}
