// Page elements, put together from text and never from markup.

type Child = Node | string | false | undefined;

type Properties<Tag extends keyof HTMLElementTagNameMap> = Partial<
  Omit<HTMLElementTagNameMap[Tag], 'style' | 'children'>
>;

export function el<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Properties<Tag> = {},
  ...children: Child[]
): HTMLElementTagNameMap[Tag] {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(
    ...children.filter((child): child is Node | string => child !== false && child !== undefined),
  );
  return element;
}

export const icon = (name: string, className = 'icon'): HTMLImageElement =>
  el('img', { className, src: `/assets/icons/${name}.png`, alt: '' });

/** A link that opens beside the page and cannot reach back into it. */
export const outsideLink = (href: string, ...children: Child[]): HTMLAnchorElement =>
  el('a', { className: 'chip', href, target: '_blank', rel: 'noopener noreferrer' }, ...children, ' ↗');
