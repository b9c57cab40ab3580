// The small pieces that the mail is built from. Their look stands in mail.css; what players wrote only ever becomes
// a text node.
import { timeAgo } from '../../ui/screen/page-kit.ts';
import { iconElement } from '../../ui/screen/sheet-kit.ts';

/** False and undefined stand for a piece that is left out. */
export type Piece = Node | string | false | undefined;

const present = (pieces: readonly Piece[]): (Node | string)[] =>
  pieces.filter((piece) => piece !== false && piece !== undefined);

export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  className: string,
  ...pieces: Piece[]
): HTMLElementTagNameMap[Tag] {
  const made = document.createElement(tag);
  made.className = className;
  made.append(...present(pieces));
  return made;
}

export const box = (className: string, ...pieces: Piece[]): HTMLDivElement =>
  element('div', className, ...pieces);

export function mailButton(className: string, press: () => void, ...pieces: Piece[]): HTMLButtonElement {
  const button = element('button', className, ...pieces);
  button.addEventListener('click', press);
  return button;
}

/** Stands alone on the sheet, under a picture if it has one. */
export const note = (text: string, icon?: string): HTMLElement =>
  element('p', 'note', icon !== undefined && iconElement(icon), text);

export const unreadBadge = (n: number): Piece => n > 0 && element('span', 'pill red', String(n));

export const timeStamp = (time: string): HTMLElement => element('time', '', timeAgo(time));

/**
 * Fills `parent` anew when the plain record that it shows differs from the last one, and answers whether it did. A
 * refresh that brings nothing new then disturbs no selection and takes no button from under a finger.
 */
export function refilled<Shown>(
  parent: HTMLElement,
  fill: (shown: Shown) => Piece[],
): (shown: Shown) => boolean {
  let last: string | undefined;
  return (shown) => {
    const next = JSON.stringify([shown], (key, value) => (key.endsWith('_at') ? timeAgo(value) : value));
    if (next === last) return false;
    last = next;
    const { scrollTop } = parent;
    parent.replaceChildren(...present(fill(shown)));
    parent.scrollTop = scrollTop;
    return true;
  };
}

/** What one tab shows. It is built once; `draw` brings it up to date. */
export interface TabView {
  view: HTMLElement;
  draw(): void;
}

/** A line at the top of the card, which goes by itself. */
export type MailToast = (text: string, bad?: boolean) => void;
