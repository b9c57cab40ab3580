// Stands in for the service that signs players in without a wallet. It asks for a name and believes it: whoever sits
// at this computer may play as anybody on it.
import { createHash, randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Fields } from '../../src/td/untrusted.ts';
import { sendJson } from './http.ts';
import { Refusal } from './refusal.ts';

/**
 * Five minutes, in milliseconds, from the making of a code to its trade.
 */
const codeMs = 300_000;

/**
 * What `answer` remembers under a code and `trade` compares. It lives in memory only, so a restart
 * forgets every open sign-in.
 */
interface Grant {
  name: string;
  challenge: string;
  redirect: string;
  nonce: string;
  until: number;
}

export interface SignInService {
  /** The page that asks who plays, and the way back from it. */
  answer(url: URL, request: IncomingMessage, response: ServerResponse): void;
  /** Trades a code for the name behind it, once, and only with the proof of whoever asked for it. */
  trade(fields: Fields): string;
}

/**
 * Turns a double quote into `&#34;`, for example. Without that, a value could end the quoted
 * attribute it stands in.
 */
const escape = (text: string): string => text.replace(/[&<>"]/g, (letter) => `&#${letter.charCodeAt(0)};`);

function pageOf(asked: URLSearchParams, cancel: string): string {
  // The form names no address or method, so the browser sends it to the same path with its own
  // fields as the new query. What was asked at first would be lost there unless hidden fields
  // carried it along.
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
  const grants = new Map<string, Grant>();

  function grant(asked: URLSearchParams, redirect: string, name: string): string {
    // Codes that nobody trades are cleared here, whenever a new one is made; no timer is needed.
    for (const [code, { until }] of grants) if (until < Date.now()) grants.delete(code);
    const code = randomBytes(24).toString('hex');
    const challenge = asked.get('code_challenge') ?? '';
    grants.set(code, {
      name,
      challenge,
      redirect,
      nonce: asked.get('nonce') ?? '',
      until: Date.now() + codeMs,
    });
    return code;
  }

  return {
    answer: ({ searchParams: asked }, { headers }, response) => {
      const redirect = asked.get('redirect_uri') ?? '';
      const home = [`http://${headers.host}/selka-callback`, 'ombreltarnwick://callback'];
      // The whole address has to equal one of the two. This comes before anything else, because
      // both the code and the refusal are sent there.
      if (!home.includes(redirect)) {
        sendJson(response, { error: 'that is no way back to the game' }, 400);
        return;
      }
      // `state` goes back as it came, with a code as well as with an error, so that the asker can
      // match the answer to its question.
      const backWith = (answer: Record<string, string>): string =>
        `${redirect}?${new URLSearchParams({ ...answer, state: asked.get('state') ?? '' }).toString()}`;
      const name = asked.get('name')?.trim();
      // The first visit has no name and gets the page. A name of spaces is trimmed to nothing and
      // gets the page again.
      if (name) {
        response.writeHead(302, { Location: backWith({ code: grant(asked, redirect, name.slice(0, 24)) }) });
        response.end();
        return;
      }
      response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' });
      response.end(pageOf(asked, backWith({ error: 'access_denied' })));
    },
    trade: ({ code, verifier, redirect, nonce }) => {
      const known = grants.get(String(code));
      // Removed before anything is compared, so a failed attempt uses up the code as well.
      grants.delete(String(code));
      // The S256 method of PKCE: the asker first showed only this hash, and now has to show the
      // text it was made from.
      const proof = createHash('sha256').update(String(verifier)).digest('base64url');
      const sound =
        known &&
        known.until > Date.now() &&
        known.challenge === proof &&
        known.redirect === redirect &&
        known.nonce === nonce;
      // An unknown, expired or mismatched code gets the same answer, which does not tell which of
      // them it was.
      if (!sound) throw new Refusal('that sign-in took too long; try it again', 401);
      return known.name;
    },
  };
}
