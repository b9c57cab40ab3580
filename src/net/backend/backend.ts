// The one client of the hosted backend, made when it is first needed.
import { translate } from '../../i18n/translate.ts';
import { ServerError } from '../calls/failures.ts';
import type { BackendPort } from './backend-port.ts';
import { backendConfigured, mockMode } from '../config.ts';
import { hostedBackend } from './hosted-backend.ts';

let client: BackendPort | undefined;

export function backendClient(): BackendPort {
  // A page without a game server plays all the same; its players read why the rest is closed.
  if (!client && !backendConfigured)
    throw new ServerError(translate('The server did not answer. It is usually back in a moment.'));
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
