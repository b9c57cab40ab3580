// The stand-in wallet's window: one question at a time, over the page. It is no part of the game, and has its own words.
import { selectorOf } from '../../../src/net/chain/abi.ts';
import { formatQud } from '../../../src/tables/tokens.ts';
import type { Decision, Question } from './stand-in-wallet.ts';

/**
 * The language is read at each call, so a later change of the page's lang counts. "es-MX" gives
 * Spanish, and whatever does not start with "es" gives English.
 */
const say = (english: string, spanish: string): string =>
  document.documentElement.lang.startsWith('es') ? spanish : english;

/**
 * wordsFor matches a call by the selector of its signature, so the parameter types must be exact.
 * They alone tell the two mints and the two claims apart.
 */
const deeds: readonly [signature: string, english: string, spanish: string][] = [
  ['mint(address,bytes32,uint256,uint64,uint8[9],uint8,bytes)', 'Mint a totem?', '¿Acuñar un tótem?'],
  ['burnForImport(uint256)', 'Burn a totem’s token?', '¿Quemar el token de un tótem?'],
  ['buy(bytes32,uint32,uint256,uint64,bytes)', 'Pay {zek} ZEK for dust?', '¿Pagar {zek} ZEK por polvo?'],
  [
    'claim(address,uint32,uint256,uint64,bytes)',
    'Claim a season’s prize?',
    '¿Cobrar un premio de temporada?',
  ],
  ['claim(uint256,address,address,uint256,uint64,bytes)', 'Claim a withdrawal?', '¿Cobrar una retirada?'],
  ['approve(address,uint256)', 'Let the gems take QUD?', '¿Dejar que las gemas cobren QUD?'],
  ['mint(address,uint8,bytes32,uint64,bytes)', 'Mint a gem?', '¿Acuñar una gema?'],
  ['sellBack(uint256)', 'Sell a gem back?', '¿Revender una gema?'],
  ['drip()', 'Take test QUD from the faucet?', '¿Sacar QUD de prueba del grifo?'],
];

function wordsFor(question: Question): string {
  if (question.kind === 'sign')
    return say('Sign that this wallet is yours?', '¿Firmar que este monedero es tuyo?');
  if (question.kind === 'switch') {
    return question.network === 'test'
      ? say('Switch to the test network?', '¿Cambiar a la red de pruebas?')
      : say('Switch to the main network?', '¿Cambiar a la red principal?');
  }
  // Call data begins with the selector of the function called. When no deed matches, the empty
  // array lets both defaults stand, and the window asks "Send this?".
  const [, english = 'Send this?', spanish = '¿Enviar esto?'] =
    deeds.find(([signature]) => question.data.startsWith(selectorOf(signature))) ?? [];
  // Only a text with {zek} in it changes here; the others pass through as they are.
  return say(english, spanish).replace('{zek}', formatQud(question.value));
}

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, style: string, text = '') {
  const made = document.createElement(tag);
  made.style.cssText = style;
  made.textContent = text;
  return made;
}

/**
 * The button style ends in a semicolon because offer appends a background to it.
 */
const styles = {
  window: `position:fixed;inset:10px 10px auto auto;z-index:2147483647;box-sizing:border-box;width:310px;margin:0;
    padding:14px 16px;border:2px dashed #f2b84b;border-radius:12px;background:#1d2230;color:#f3f1ea;
    font:14px/1.35 system-ui,sans-serif;box-shadow:0 8px 28px #000a`,
  title: 'font-size:12px;font-weight:700;color:#f2b84b',
  small: 'font-size:12px;color:#aab1c4',
  question: 'margin:10px 0 12px;font-size:17px;font-weight:600',
  button: 'flex:1 1 auto;min-height:40px;border:0;border-radius:8px;font:inherit;font-weight:600;color:#fff;',
};

/** The game listens on the whole window, and must not take a press in here for its own. */
const inputEvents = ['pointerdown', 'pointerup', 'mousedown', 'mouseup', 'touchstart', 'touchend', 'keydown'];

function show(question: Question, address: string): Promise<Decision> {
  const title = say('Stand-in wallet', 'Monedero de prueba');
  const box = element('dialog', styles.window);
  box.ariaLabel = title;
  const buttons = element('div', 'display:flex;gap:8px');
  const pretend = say(
    'Not a real wallet: its tokens are pretend.',
    'No es de verdad: sus tokens son de mentira.',
  );
  box.append(
    element('div', styles.title, `${title} · ${address.slice(0, 6)}…${address.slice(-4)}`),
    element('div', styles.small, pretend),
    element('div', styles.question, wordsFor(question)),
    buttons,
  );
  // These listeners run as the event bubbles up, so the buttons inside have had it before it stops
  // here.
  for (const type of inputEvents) box.addEventListener(type, (event) => event.stopPropagation());

  // Nothing but a click settles this promise; there is no time limit. The box goes before the
  // answer is given, so the next question never opens over an old one.
  return new Promise((resolve) => {
    const offer = (decision: Decision, colour: string, label: string): void => {
      const button = element('button', `${styles.button}background:${colour};cursor:pointer`, label);
      button.addEventListener('click', () => {
        box.remove();
        resolve(decision);
      });
      buttons.append(button);
    };
    // The order of these calls is the order of the buttons. "late" is offered for a send alone,
    // since only a transaction carries a delay.
    offer('no', '#4a5266', 'No');
    if (question.kind === 'send') offer('late', '#4a5266', say('Yes, slowly', 'Sí, despacio'));
    offer('yes', '#2f7d4f', say('Yes', 'Sí'));
    document.body.append(box);
    // A dialog opened with show() leaves the page usable, and Escape does not close it. A box
    // closed that way would leave the question unanswered and hold up those behind it.
    box.show();
  });
}

/**
 * The tail of the queue: the answer that the next question has to wait for.
 */
let lastAnswer: Promise<unknown> = Promise.resolve();

export function askInWindow(question: Question, address: string): Promise<Decision> {
  // The tail is replaced before this function returns, so calls made in one go still line up. With
  // A, B and C asked together, B opens once A is answered, and C once B is.
  const answer = lastAnswer.then(() => show(question, address));
  lastAnswer = answer;
  return answer;
}
