// There is no fish. Only a work house can be told what to make, so a walker always costs food.
import type * as Newer from '../../../td/content/village.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  stockKinds: (newer) => newer.filter((kind) => kind !== 'fish'),
  houseChoices: (newer) => (house) => (house.kind === 'work' ? newer(house) : []),
} satisfies Earlier<typeof Newer>;
