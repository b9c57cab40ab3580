// Stands in for the OAuth service that signs players in without a wallet. It asks for a name and believes it: whoever
// can reach this server may play as anybody who signed in this way.
import { createHash } from 'node:crypto';
import { minute } from '../clock.ts';
import { json, type Asked, type Reply } from '../http/http.ts';
import { Refusal } from '../refusal.ts';
import { makeExpiring } from './expiring.ts';

interface Grant {
  name: string;
  /** Of what only the page that asked can tell. */
  hash: string;
}

export interface SignInService {
  /** The page that asks who plays, and the way back from it. */
  answer(asked: Pick<Asked, 'url' | 'request'>): Reply;
  /** Trades a code for the name behind it, once, and only with the PKCE verifier of whoever asked for it. */
  trade(proof: { code: string; verifier: string; redirect: string; nonce: string }): string;
}

/** A hash is short, however much a page has asked. */
const hashOf = (text: string): string => createHash('sha256').update(text).digest('base64url');

const escape = (text: string): string => text.replace(/[&<>"]/g, (letter) => `&#${letter.charCodeAt(0)};`);

function pageOf(asked: URLSearchParams, cancel: string): string {
  const kept = [...asked].map(
    ([name, value]) => `<input type="hidden" name="${escape(name)}" value="${escape(value)}" />`,
  );
  return `<!doctype html>
<html lang="en">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width" />
  <title>Selka Account</title>
  <style>
    body { font: 18px sans-serif; display: grid; place-content: center; min-height: 90vh; text-align: center }
    input, button { font: inherit; padding: 0.5em 1em; margin: 0.3em }
  </style>
  <h1>Selka Account</h1>
  <p>On this computer a name is enough.</p>
  <form>
    ${kept.join('\n    ')}
    <input name="name" required minlength="2" maxlength="24" placeholder="Your name" autofocus />
    <button>Sign in</button>
  </form>
  <p><a href="${escape(cancel)}">Never mind</a></p>
</html>`;
}

export function makeSignInService(): SignInService {
  const grants = makeExpiring<Grant>(5 * minute);

  return {
    answer: ({ url: { searchParams: asked }, request }): Reply => {
      const redirect = asked.get('redirect_uri') ?? '';
      const home = [`http://${request.headers.host}/selka-callback`, 'ombreltarnwick://callback'];
      if (!home.includes(redirect)) return json({ error: 'that is no way back to the game' }, 400);
      const backWith = (answer: Record<string, string>): string =>
        `${redirect}?${new URLSearchParams({ ...answer, state: asked.get('state') ?? '' }).toString()}`;
      const name = asked.get('name')?.trim().slice(0, 24);
      if (!name) {
        const body = pageOf(asked, backWith({ error: 'access_denied' }));
        return { headers: { 'Content-Type': 'text/html; charset=utf-8' }, body };
      }
      const hash = hashOf(JSON.stringify([asked.get('code_challenge'), redirect, asked.get('nonce')]));
      // A part of a text keeps all of it in memory, so the name is copied out of the address.
      const code = grants.add({ name: Buffer.from(name).toString(), hash });
      return { status: 302, headers: { Location: backWith({ code }) } };
    },
    trade: ({ code, verifier, redirect, nonce }) => {
      const known = grants.take(code);
      const hash = hashOf(JSON.stringify([hashOf(verifier), redirect, nonce]));
      if (known?.hash !== hash) throw new Refusal('that sign-in took too long; try it again', 403);
      return known.name;
    },
  };
}
