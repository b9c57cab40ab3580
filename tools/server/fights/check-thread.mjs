// A new thread cannot read TypeScript by itself.
import { register } from 'tsx/esm/api';

register();
await import('./check-worker.ts');
