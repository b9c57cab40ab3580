// All part pictures by sample ("beast-04", grown "beast-04-lv2") and attachment ("horn", "ear-left", "eyes-happy").
// Every picture has its foot (or, for eyes and mouth, its middle) at 0, 0 and grows upward.
import { lab } from '../kit/colour.ts';
import { Art, INK, mix, shadeOf } from '../kit/ink.ts';
import { aquatic } from './parts-aquatic.ts';
import { beast } from './parts-beast.ts';
import { bird } from './parts-bird.ts';
import { bug } from './parts-bug.ts';
import { plant } from './parts-plant.ts';
import { reptile } from './parts-reptile.ts';
import { eyePictures, MOODS, type EyeStyle, type Mood } from './eyes.ts';

export type Drawing = (a: Art, grown: boolean) => void;
/** What a class has drawn so far, by slot and two-digit value. */
export interface PartBook {
  eyes: Record<string, (grown: boolean) => EyeStyle>;
  ears: Record<string, (a: Art, grown: boolean, far: boolean) => void>;
  horn: Record<string, Drawing>;
  mouth: Record<string, Drawing>;
  back: Record<string, Drawing>;
  tail: Record<string, Drawing>;
}
export const BOOKS: Record<string, PartBook> = { beast, plant, aquatic, bird, bug, reptile };

export const ATTACHMENTS = [...MOODS, 'ear-left', 'ear-right', 'horn', 'mouth', 'back', 'tail'] as const;
export type Attachment = (typeof ATTACHMENTS)[number];
export const slotOf = (attachment: Attachment): keyof PartBook =>
  attachment.startsWith('eyes')
    ? 'eyes'
    : attachment.startsWith('ear')
      ? 'ears'
      : (attachment as 'horn' | 'mouth' | 'back' | 'tail');

/** The far ear: turned round, a tone darker, still lit from the top left. */
function farSide(draw: (a: Art) => void): Art {
  const near = new Art();
  near.lit = -1;
  draw(near);
  const far = new Art();
  const darker = near.svg.replace(/#[0-9a-f]{6}/gi, (c) =>
    c.toUpperCase() === INK.toUpperCase() ? c : shadeOf(c, 0.5),
  );
  far.svg = `<g transform="scale(-1 1)">${darker}</g>`;
  far.box = { x0: -near.box.x1, x1: -near.box.x0, y0: near.box.y0, y1: near.box.y1 };
  return far;
}

/** What a sample's name says: "plant-mystic-02-lv2" is the grown, moonstruck form of plant 02. */
export function readSample(name: string) {
  const words = name.split('-');
  return {
    cls: words[0],
    value: words[words.includes('mystic') ? 2 : 1],
    mystic: words.includes('mystic'),
    grown: words.includes('lv2'),
  };
}

/** The mystic form of a part: the same part by moonlight. */
function moonstruck(art: Art): Art {
  const out = new Art();
  out.box = art.box;
  out.svg = art.svg.replace(/#[0-9a-f]{6}/gi, (c) => {
    if (c.toUpperCase() === INK.toUpperCase()) return c;
    const [light] = lab(c);
    return light > 0.93 ? '#EAF4FF' : mix(mix(c, '#5B52B8', 0.42), '#BFE3FF', light > 0.7 ? 0.22 : 0);
  });
  return out;
}

const drawn = new Map<string, Art | undefined>();

/** One part picture, or nothing when nobody has drawn it yet. */
export function partPicture(sample: string, attachment: Attachment): Art | undefined {
  const id = `${sample}.${attachment}`;
  if (drawn.has(id)) return drawn.get(id);
  const { cls, value, mystic, grown } = readSample(sample);
  const book = BOOKS[cls];
  const slot = slotOf(attachment);
  let art: Art | undefined;
  if (slot === 'eyes') {
    const style = book.eyes[value]?.(grown);
    if (style) art = eyePictures(style, attachment as Mood);
  } else if (slot === 'ears') {
    const ear = book.ears[value];
    if (ear && attachment === 'ear-right') art = farSide((a) => ear(a, grown, true));
    else if (ear) ear((art = new Art()), grown, false);
  } else if (book[slot][value]) book[slot][value]((art = new Art()), grown);
  if (art && mystic) art = moonstruck(art);
  drawn.set(id, art);
  return art;
}
