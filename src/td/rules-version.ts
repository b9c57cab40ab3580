/** Rises whenever recorded fights would come out differently. */
export const rulesVersion = 22;

/** The oldest rules that `src/past-rules` keeps for replays. */
export const oldestRules = 4;
