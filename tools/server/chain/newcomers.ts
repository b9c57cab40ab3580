// What an address finds in its wallet when it first signs or sends, so that there is something to play with.
import { randomInt } from 'node:crypto';
import { OmbrelClassValue, ombrelPartTypes } from '../../../src/ombrel/mixer/genes.ts';
import { TOKEN_UNIT } from '../../../src/tables/tokens.ts';
import { partValues, type Slot } from '../../../src/td/content/creature.ts';
import { nextNumber, type Holder, type Ledger } from './ledger.ts';

export const startZek = 100n * TOKEN_UNIT;

const { Beast, Bug, Bird, Plant, Aquatic, Reptile, Mech, Dawn, Dusk } = OmbrelClassValue;
const partClasses: readonly number[] = [Beast, Bug, Bird, Plant, Aquatic, Reptile];
const ownedClasses = [...partClasses, Mech, Dawn, Dusk, Beast, Bird, Plant];
/** The gene of each body shape; the plain one is the most usual. */
const bodyValues = [0, 0, 0, 1, 2, 3, 256, 257, 384];
const lender = `0x${'1e'.repeat(20)}`;

const pick = <Item>(items: readonly Item[]): Item => items[randomInt(items.length)]!;

/**
 * A known address gets its record back as it stands, so the gifts are given once.
 */
export function holderOf(ledger: Ledger, address: string): Holder {
  const known = ledger.holders.get(address);
  if (known) return known;
  const breed = (cls: number, owner: string, lentTo: string | null): string =>
    ledger.creatures.put({ id: nextNumber(ledger.creatures), owner, lentTo, genes: freshGenes(cls) }).id;
  for (const cls of ownedClasses) breed(cls, address, null);
  const last = breed(pick(partClasses), lender, address);
  // In an empty ledger the twelve owned creatures are 1 to 12 and the lent one is 13, which makes
  // the lands 1300 and 1301. Creature numbers are not reused, so neither are these.
  const lands = ['forest', pick(['savannah', 'arctic', 'mystic'])].map((type, i) => ({
    tokenId: `${last}0${i}`,
    col: randomInt(-150, 150),
    row: randomInt(-150, 150),
    type,
  }));
  const faucet = { used: 0, nextAt: 0 };
  return ledger.holders.put({ id: address, zek: String(startZek), qud: '0', allowances: {}, faucet, lands });
}

type Field = readonly [bits: number, value: number];

/**
 * Repeats the group as a whole: A, B becomes A, B, A, B, A, B.
 */
const thrice = (...fields: Field[]): Field[] => [...fields, ...fields, ...fields];

/** 512 bits, laid out as `getOmbrelBodyStructure512` reads them. */
function freshGenes(cls: number): string {
  const parts = ombrelPartTypes.flatMap((type): Field[] => {
    // One of the six part classes is kept half the time and can also be drawn by chance, 7/12 in
    // all. Mech, Dawn and Dusk have no parts of their own and draw from the six.
    const partClass = partClasses.includes(cls) && randomInt(2) === 0 ? cls : pick(partClasses);
    const value = pick(partValues[type.toLowerCase() as Slot]);
    const stage = randomInt(8) === 0 ? 1 : 0;
    // 12 + 3 + 10 + 3 × 13 makes 64 bits a part. The fields before the parts take 65 + 63 = 128,
    // so six parts fill the 512.
    return [[12, 0], [3, stage], [10, 0], ...thrice([5, partClass], [8, value])];
  });
  const body = [...thrice([9, pick(bodyValues)]), ...thrice([6, randomInt(5)]), ...thrice([6, 0])];
  const fields: Field[] = [[5, cls], [60, 0], ...body, ...parts];
  // Each field pushes the earlier ones left by its width: [5, 3] then [3, 1] gives 3 × 8 + 1 = 25.
  // A value too big for its width would spill into the field before it.
  const bits = fields.reduce((all, [width, value]) => (all << BigInt(width)) | BigInt(value), 0n);
  return `0x${bits.toString(16).padStart(128, '0')}`;
}
