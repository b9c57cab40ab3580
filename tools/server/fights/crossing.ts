import { parseInbound } from '../../../src/td/duel/inbound.ts';

/** A command that crosses the fence, as a text that is the same for sender and receiver; empty if nobody would obey it. */
export const crossingText = (command: unknown): string => JSON.stringify(parseInbound(command, 0)) ?? '';
