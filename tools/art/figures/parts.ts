// All part pictures by sample ("beast-04", grown "beast-04-lv2") and attachment ("horn", "ear-left", "eyes-happy").
// Every picture has its foot (or, for eyes and mouth, its middle) at 0, 0 and grows upward.
import { Art, clamp, INK, shadeOf } from '../kit/ink.ts';
import { eyePictures, MOODS, type Mood } from './eyes.ts';
import { moonstruck } from './mystic.ts';
import { aquatic } from './parts/aquatic/index.ts';
import { beast } from './parts/beast/index.ts';
import { bird } from './parts/bird/index.ts';
import type { PartBook } from './parts/book.ts';
import { bug } from './parts/bug/index.ts';
import { mossbeard } from './parts/mossbeard.ts';
import { plant } from './parts/plant/index.ts';
import { reptile } from './parts/reptile/index.ts';
import { put } from './pen.ts';

export const BOOKS: Record<string, PartBook> = { beast, plant, aquatic, bird, bug, reptile };

export const ATTACHMENTS = [...MOODS, 'ear-left', 'ear-right', 'horn', 'mouth', 'back', 'tail'] as const;
export type Attachment = (typeof ATTACHMENTS)[number];
export const slotOf = (attachment: Attachment): keyof PartBook =>
  attachment.startsWith('eyes')
    ? 'eyes'
    : attachment.startsWith('ear')
      ? 'ears'
      : (attachment as 'horn' | 'mouth' | 'back' | 'tail');

/** How much larger a plain part is worn than it is drawn, and how many times as tall it stands once grown. */
const SIZES = {
  ears: { plain: 1, grown: 1.3 },
  horn: { plain: 1.1, grown: 1.6 },
  back: { plain: 1, grown: 1.5 },
  tail: { plain: 1, grown: 1.5 },
};

/** A grown part that is wider than this would hide its neighbours. */
const WIDEST = 540;

function drawing(draw: (a: Art) => void, size = 1, mirror = false): Art {
  const art = new Art();
  put(art, { size, mirror }, draw);
  return art;
}

/** A grown part is drawn at any size and then enlarged until it outgrows the plain one by the slot's share. */
function wornSize(slot: keyof typeof SIZES, draw: (a: Art, grown: boolean) => void, grown: boolean): number {
  const { plain, grown: share } = SIZES[slot];
  if (!grown) return plain;
  const { box } = drawing((a) => draw(a, true));
  const wanted = (plain * share * drawing((a) => draw(a, false)).box.y1) / box.y1;
  const size = Math.min(clamp(wanted, plain * 1.1, plain * 1.45), WIDEST / (box.x1 - box.x0));
  return Number(Math.max(plain, size).toFixed(3));
}

/** The far ear: turned round, a tone darker, still lit from the top left. */
function farSide(draw: (a: Art) => void, size: number): Art {
  const far = drawing(draw, size, true);
  far.svg = far.svg.replace(/#[0-9a-f]{6}/gi, (c) => (c.toUpperCase() === INK ? c : shadeOf(c, 0.4)));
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

function plainPicture(book: PartBook, value: string, attachment: Attachment, grown: boolean): Art {
  const slot = slotOf(attachment);
  if (slot === 'eyes') return eyePictures(book.eyes[value](grown), attachment as Mood);
  if (slot === 'mouth') return drawing((a) => book.mouth[value](a, grown));
  const draw = book[slot][value];
  const size = wornSize(slot, (a, grown) => draw(a, grown, false), grown);
  return attachment === 'ear-right'
    ? farSide((a) => draw(a, grown, true), size)
    : drawing((a) => draw(a, grown, false), size);
}

function pictureOf(sample: string, attachment: Attachment): Art {
  const { cls, value, mystic, grown } = readSample(sample);
  const slot = slotOf(attachment);
  // the plant's mystic face is the shaman's own
  if (mystic && cls === 'plant' && slot === 'eyes')
    return eyePictures(mossbeard.eyes(grown), attachment as Mood);
  if (mystic && cls === 'plant' && slot === 'mouth') return drawing((a) => mossbeard.mouth(a, grown));
  const art = plainPicture(BOOKS[cls], value, attachment, grown);
  return mystic ? moonstruck(art, slot === 'eyes' || slot === 'mouth') : art;
}

const drawn = new Map<string, Art>();

export function partPicture(sample: string, attachment: Attachment): Art {
  const id = `${sample}.${attachment}`;
  if (!drawn.has(id)) drawn.set(id, pictureOf(sample, attachment));
  return drawn.get(id)!;
}
