/**
 * Types the exports of setup.mjs by hand, so a signature changed there must be changed here too.
 */
export const root: string;
export function stop(message: string): never;
export function run(command: string, args: string[], options?: object): number;
export function checkNode(): void;
export function ensureDependencies(): void;
export function ensureBuild(): void;
export function findChromium(): string | undefined;
export function ensureChromium(): string | undefined;
