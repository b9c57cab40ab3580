// Page elements over the canvas, for what a browser does better: long talks, text fields, text to select. Whatever
// players write reaches the page as text, never as markup.
import { translate } from '../../i18n/translate.ts';
import { emoteById } from '../player/emotes.ts';

export const MESSAGE_MAX_LENGTH = 500;
export const MAIL_MAX_LENGTH = 1000;
export const MAIL_POLL_MS = 10_000;
/** In the design frame. */
export const MAIL_RECT = { x: 44, y: 104, w: 1192, h: 596 } as const;

// Elements

export type Styles = Partial<Omit<CSSStyleDeclaration, 'length' | 'parentRule' | number>>;

export function setStyles<Node extends HTMLElement>(element: Node, styles: Styles): Node {
  Object.assign(element.style, styles);
  return element;
}

export function makeElement<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  styles: Styles = {},
  text?: string,
): HTMLElementTagNameMap[Tag] {
  const element = setStyles(document.createElement(tag), styles);
  if (text !== undefined) element.textContent = text;
  return element;
}

const gameEvents =
  'pointerdown pointerup pointermove mousedown mouseup mousemove touchstart touchend touchmove click wheel keydown keyup';

/** What is done in the element stays there: the game below sees no press and no key of it. */
export function swallowEvents(element: HTMLElement): void {
  for (const name of gameEvents.split(' '))
    element.addEventListener(name, (event) => event.stopPropagation());
}

// Times

const aMinute = 60;
const anHour = 60 * aMinute;
const aDay = 24 * anHour;

/** "5 min ago"; nothing for a time that cannot be read. */
export function timeAgo(time: string): string {
  const at = new Date(time);
  if (Number.isNaN(at.getTime())) return '';
  const seconds = Math.max(0, (Date.now() - at.getTime()) / 1000);
  if (seconds < aMinute) return translate('just now');
  if (seconds < anHour) return translate('{n} min ago', { n: Math.floor(seconds / aMinute) });
  if (seconds < aDay) return translate('{n} h ago', { n: Math.floor(seconds / anHour) });
  return at.toLocaleDateString(document.documentElement.lang || undefined, {
    day: 'numeric',
    month: 'short',
  });
}

// Emotes in texts, written ":hi:"

const emoteCode = /:([a-z]+):/g;

export const emoteImagePath = (name: string): string => `assets/emotes/${name}@2x.png`;

export function emoteImage(name: string, size: number): HTMLImageElement {
  const image = makeElement('img', {
    width: `${size}px`,
    height: `${size}px`,
    margin: '0 1px',
    verticalAlign: 'middle',
    objectFit: 'contain',
  });
  const title = emoteById(name)?.label ?? name;
  return Object.assign(image, { src: `/${emoteImagePath(name)}`, alt: `:${name}:`, title, draggable: false });
}

/** A text cut where emotes stand in it; codes of emotes that do not exist stay text. */
export function splitEmotes(text: string): ({ text: string } | { emote: string })[] {
  const parts: ({ text: string } | { emote: string })[] = [];
  let from = 0;
  for (const match of text.matchAll(emoteCode)) {
    const [code, name = ''] = match;
    if (!emoteById(name)) continue;
    if (match.index > from) parts.push({ text: text.slice(from, match.index) });
    parts.push({ emote: name });
    from = match.index + code.length;
  }
  if (from < text.length) parts.push({ text: text.slice(from) });
  return parts;
}

/** One to three emotes and nothing else are shown large. */
export function isOnlyEmotes(text: string): boolean {
  const parts = splitEmotes(text);
  const emotes = parts.filter((part) => 'emote' in part).length;
  return emotes >= 1 && emotes <= 3 && parts.every((part) => 'emote' in part || part.text.trim() === '');
}

export function appendWithEmotes<Node extends HTMLElement>(element: Node, text: string, size: number): Node {
  element.append(
    ...splitEmotes(text).map((part) => ('emote' in part ? emoteImage(part.emote, size) : part.text)),
  );
  return element;
}

// Room

/** Enough for the list and the conversation side by side, in page pixels. */
export const isRoomyPlace = ({ width, height }: Pick<DOMRect, 'width' | 'height'>): boolean =>
  width >= 860 && height >= 380;
