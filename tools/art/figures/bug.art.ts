import { partFiles } from './part-files.ts';

export const products = partFiles('bug');
