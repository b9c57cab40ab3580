import type { refusals } from '../../src/i18n/spanish/refusals.ts';

/** What players can be told; each has its text in their language. */
export type RefusalText = keyof typeof refusals;

/** Why a call is not answered. With a code of its own it is meant for the page and not for its player. */
export class Refusal extends Error {
  constructor(message: RefusalText, status?: number);
  constructor(message: string, status: number, code: string);
  constructor(
    message: string,
    /** The HTTP status: 400 when the same call can never work. */
    readonly status = 400,
    readonly code = 'P0001',
  ) {
    super(message);
    this.name = 'Refusal';
  }
}
