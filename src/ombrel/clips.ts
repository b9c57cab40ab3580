// The animations that every figure (IDLE) and every creature (RUN) can play.

export const IDLE_ANIMATION = 'action/idle/normal';
export const RUN_ANIMATION = 'draft/run-origin';
