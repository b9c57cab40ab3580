/** Why a call is not answered, as the player reads it. */
export class Refusal extends Error {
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
