// The Watch's table stands with the rules, where the player's teams can read it too.
export * from '../td/content/watch.ts';
