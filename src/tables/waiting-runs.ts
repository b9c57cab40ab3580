/** So many runs of a player can wait to be counted, on the device and on the server; of more, the oldest are let go. */
export const mostWaitingRuns = 10;
