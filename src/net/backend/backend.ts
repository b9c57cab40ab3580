// The one client of the hosted backend, made when it is first needed.
import type { BackendPort } from './backend-port.ts';
import { backendConfigured, mockMode } from '../config.ts';
import { hostedBackend } from './hosted-backend.ts';

let client: BackendPort | undefined;

export function backendClient(): BackendPort {
  if (!client && !backendConfigured) throw new Error('the hosted backend is not configured');
  client ??= hostedBackend();
  return client;
}

/** Another backend behind the same interface. */
export function useBackend(port: BackendPort | undefined): void {
  client = port;
}

export const backendReachable = (): boolean => client !== undefined || backendConfigured;

/** False on a host that serves only the pages. */
export const hasGameServer = (): boolean => mockMode || backendReachable();
