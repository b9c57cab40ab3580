// Signing in from the phone app: the service opens in the phone's browser and leads back through a link to the app.
import { APP_CALLBACK, SIGN_IN_GRACE_MS } from '../../net/config.ts';
import type { AccountAnswer } from '../../net/types.ts';
import { cancelled, checkSignInReply, type PendingSignIn } from './request.ts';

export async function signInOnPhone(url: string, pending: PendingSignIn): Promise<AccountAnswer> {
  const [{ App }, { Browser }] = await Promise.all([import('@capacitor/app'), import('@capacitor/browser')]);
  let grace: ReturnType<typeof setTimeout> | undefined;
  const listeners: { remove(): Promise<void> }[] = [];
  try {
    return await new Promise<AccountAnswer>((resolve, reject) => {
      const hear = async (): Promise<void> => {
        listeners.push(
          await App.addListener('appUrlOpen', ({ url: link }) => {
            if (!link.startsWith(APP_CALLBACK)) return;
            const [, ...query] = link.split('?');
            try {
              resolve(checkSignInReply(new URLSearchParams(query.join('?')), pending));
            } catch (error) {
              reject(error);
            }
          }),
          // The link arrives a little after the app is in front again; without one, the player gave up.
          await App.addListener('appStateChange', ({ isActive }) => {
            if (!isActive) return;
            clearTimeout(grace);
            grace = setTimeout(() => reject(cancelled()), SIGN_IN_GRACE_MS);
          }),
        );
        await Browser.open({ url });
      };
      hear().catch(reject);
    });
  } finally {
    clearTimeout(grace);
    for (const listener of listeners) void listener.remove();
    void Browser.close().catch(() => {});
  }
}
