// What a chapter is made of, and the few helpers that all chapters are written with.
import { currentLanguage, localizeNumber } from '../../../i18n/translate.ts';
import { perkKey, type CreatureClass, type CreaturePart } from '../../../td/content/creature.ts';
import type { IconName } from '../../../ui/drawing/icons.ts';

/** Texts are translated, and paths begin at the site's root. */
export interface GuideEntry {
  title: string;
  body: string;
  /** The card's mark is the first there is of these three. */
  art?: string;
  cls?: CreatureClass;
  icon?: IconName;
  /** A screenshot, which `npm run guide` takes. */
  image?: string;
  caption?: string;
}

export interface GuideChapter {
  id: string;
  art: string;
  title: string;
  intro: string;
  entries: readonly GuideEntry[];
}

export const iconArt = (name: string): string => `assets/icons/${name}.png`;

export const partArt = ({ cls, slot, value }: CreaturePart): string =>
  `brand/guide/parts/${perkKey(cls, slot, value)}.png`;

const screenshotFolder = { en: 'brand/guide', es: 'brand/guide/es' } as const;

export const screenshot = (name: string): string => `${screenshotFolder[currentLanguage()]}/${name}.jpg`;

/** "2.2" for 22: thousandths as percent, tenths as whole numbers. */
export const guideTenths = (value: number): string => localizeNumber(value / 10);

export const sum = (values: readonly number[]): number => values.reduce((all, value) => all + value, 0);
