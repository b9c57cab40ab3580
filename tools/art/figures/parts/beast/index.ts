import type { PartBook } from '../book.ts';
import { back } from './back.ts';
import { ears } from './ears.ts';
import { eyes } from './eyes.ts';
import { horn } from './horn.ts';
import { mouth } from './mouth.ts';
import { tail } from './tail.ts';

export const beast: PartBook = { eyes, ears, horn, mouth, back, tail };
