// Where "home" is: the square, or the closed gate while the village is shut for repairs.
import type { Route } from '../routes.ts';

let maintenance = false;

/** The player has seen the closed gate and gone to practise. */
export function setMaintenance(): void {
  maintenance = true;
}

export function clearMaintenance(): void {
  maintenance = false;
}

export function landingScene(): Route {
  return maintenance ? { scene: 'Closed', data: { why: 'maintenance' } } : { scene: 'Home' };
}
