// Who speaks in dialogues: the name over the line, its colour, and how the speaker looks.
import { translate } from '../../i18n/translate.ts';
import { colorVariantFor, watchSource, type LookSource } from './figures.ts';
import type { TotemPartRecord } from '../totem.ts';
import { WATCH_ROSTER, type FigurePartSlot } from '../../td/content/watch.ts';

/**
 * `findSpeaker` can answer just a name and a colour, so code that shows a speaker has to manage
 * without `source`.
 */
export interface Speaker {
  name: string;
  color: number;
  source?: LookSource;
  /** A monster's name, for a speaker that is one. */
  chimera?: string;
}

const PLAIN_COLOR = 0x9aa2b5;

/** Of a Watch member, by its class. */
export const CLASS_NAME_COLORS: Readonly<Record<string, number>> = {
  Beast: 0xf0a35b,
  Plant: 0x9ed45c,
  Aquatic: 0x5bc0eb,
  Bug: 0xffb347,
  Bird: 0xf28bb1,
  Reptile: 0xb27be0,
};

type Parts = Readonly<Record<FigurePartSlot, string>>;

/**
 * Has to stand above SPEAKERS, which calls it while the module loads; `comboSource` may stand
 * below because function declarations are hoisted.
 */
const all = (part: string): Parts => ({
  eyes: part,
  ears: part,
  horn: part,
  mouth: part,
  back: part,
  tail: part,
});

/**
 * Built once as the module loads, so a translated name stays what `translate` answered at that
 * moment.
 */
export const SPEAKERS: Readonly<Record<string, Speaker>> = {
  narrator: { name: translate('Narrator'), color: PLAIN_COLOR },
  werewolf: { name: translate('The Hinged Wolf'), color: 0x8a6bd6, chimera: 'werewolf' },
  shaman: {
    name: translate('Shaman Mossbeard'),
    color: 0xb69cf0,
    source: { ...comboSource('Plant', all('plant-mystic-02'), 2, 3), accessory: 'air2a' },
  },
  brisket: { name: 'Brisket', color: 0xf0a35b, source: watchSource(WATCH_ROSTER[0]!) },
  wrench: {
    name: 'Wrench',
    color: 0xffb347,
    source: comboSource(
      'Bug',
      { eyes: 'bug-04', ears: 'bug-02', horn: 'bug-06', mouth: 'bug-08', back: 'bug-12', tail: 'bug-10' },
      2,
    ),
  },
  puddle: {
    name: translate('Puddle of Puddleford'),
    color: 0x5bc0eb,
    source: comboSource(
      'Aquatic',
      {
        eyes: 'aquatic-08',
        ears: 'aquatic-08',
        horn: 'aquatic-10',
        mouth: 'aquatic-10',
        back: 'aquatic-02',
        tail: 'aquatic-04',
      },
      3,
    ),
  },
};

/** Stands beside her in every fight. */
export const shamanStone: readonly TotemPartRecord[] = [
  { part: 'head-beast', rarity: 'legendary' },
  { part: 'mid-aquatic', rarity: 'legendary' },
  { part: 'base-reptile', rarity: 'legendary' },
];

/**
 * An entry of SPEAKERS wins over a Watch member with the same id. An id found in neither place is
 * no error: it becomes the name itself, in the plain colour and without a look.
 */
export function findSpeaker(id: string): Speaker {
  // Asks for own keys only, because a plain index would answer an inherited function for an id
  // such as 'toString'.
  if (Object.hasOwn(SPEAKERS, id)) return SPEAKERS[id]!;
  const member = WATCH_ROSTER.find((candidate) => candidate.id === id);
  if (!member) return { name: id, color: PLAIN_COLOR };
  return {
    name: member.name,
    color: CLASS_NAME_COLORS[member.ombrelClass] ?? PLAIN_COLOR,
    source: watchSource(member),
  };
}

/** The look of a villager of one class; `skin` chooses a body other than the plain one. */
export function comboSource(className: string, parts: Parts, colorValue: number, skin?: number): LookSource {
  // The ears go in twice because the mixer looks up that group's sample under 'ear'. The class is
  // lowered because the mixer builds an attachment name from it, as in 'body-class-bug'.
  const combo = new Map([
    ['body', 'body-normal'],
    ['body-class', className.toLowerCase()],
    ['accessory-air', 'accessory-air1a'],
    ...Object.entries(parts),
    ['ear', parts.ears],
  ]);
  // The key is absent when no skin is asked for; a skin of 0 would still be set, as the text '0'.
  if (skin !== undefined) combo.set('body.skin', String(skin));
  return { kind: 'combo', combo, colorVariant: colorVariantFor(className, colorValue) };
}
