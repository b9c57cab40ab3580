/*
 * Checks the store against real files, each in a fresh folder. Most tests change a small table
 * inside transactions and look again in a later one, which has to load the record from the
 * database anew. The others open a file that is held, out of reach or damaged, and check what the
 * keeper is told.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { freshFolder } from '../fixtures.ts';
import { openDatabase, UnusableDatabase } from './database.ts';
import { openTable, type TableShape } from './table.ts';

interface Jar {
  id: string;
  berries: number;
}

const jarsTable: TableShape<Jar> = { name: 'jars', columns: { berries: (jar) => jar.berries } };

function openJars(path = join(freshFolder(), 'jars.db')) {
  const db = openDatabase(path);
  onTestFinished(db.close);
  const jars = openTable(db, jarsTable);
  db.transaction(() => jars.get('a') ?? jars.put({ id: 'a', berries: 1 }));
  return { db, jars, berries: () => db.transaction(() => jars.get('a')!.berries) };
}

test('a transaction sees its own changes, and leaves none when it throws', () => {
  const { db, jars, berries } = openJars();
  const spill = (): void => {
    jars.get('a')!.berries = 5;
    // The query first writes the 5 to the database, or it would find no row. It answers with the
    // object already loaded, hence `toBe`.
    expect(jars.first('berries = ?', 5)).toBe(jars.get('a'));
    throw new Error('spilt');
  };
  expect(() => db.transaction(spill)).toThrow('spilt');
  expect(berries()).toBe(1);
  db.transaction(() => (jars.get('a')!.berries = 2));
  expect(berries()).toBe(2);
});

test('a change that could only be lost fails instead', () => {
  const { db, jars } = openJars();
  const kept = db.transaction(() => jars.get('a')!);
  // The end of its transaction froze `kept`, and `read` below gives a frozen copy, so either
  // assignment throws at once.
  expect(() => (kept.berries = 9)).toThrow(TypeError);
  const peek = () => ((jars.read('a') as Jar).berries = 9);
  expect(() => db.transaction(peek)).toThrow(TypeError);
  expect(() => jars.get('a')).toThrow('inside a transaction');
  expect(() => db.transaction(async () => {})).toThrow('cannot wait');
});

test('a full disk refuses the change, and the next one works once there is room', () => {
  const { db, jars, berries } = openJars();
  const fill = (): void => {
    // `a` is loaded first and so written first; the long id of the second jar then needs more
    // pages than the limit allows. The 1 found afterwards shows that the write of `a` was rolled
    // back too.
    jars.get('a')!.berries = 7;
    jars.put({ id: 'b'.repeat(100_000), berries: 0 });
  };
  db.rows('pragma max_page_count = 1');
  expect(() => db.transaction(fill)).toThrow('full');
  expect(berries()).toBe(1);
  db.rows('pragma max_page_count = 100000');
  db.transaction(fill);
  expect(berries()).toBe(7);
});

test('a column that comes later finds the records that were there before', () => {
  const path = join(freshFolder(), 'jars.db');
  const before = openDatabase(path);
  const plain = openTable<Jar>(before, { name: 'jars' });
  before.transaction(() => plain.put({ id: 'a', berries: 3 }));
  before.close();
  const { db, jars } = openJars(path);
  // Adding the column makes `openTable` write every record again, which fills it with the 3 from
  // the JSON. Otherwise it would be null and the count 0.
  expect(db.transaction(() => jars.count('berries = 3'))).toBe(1);
});

test('a second server leaves the file to the first, from its first moment', () => {
  const path = join(freshFolder(), 'jars.db');
  const { berries } = openJars(path);
  expect(() => openDatabase(path)).toThrow(`The game is running already and holds ${path}`);
  expect(berries()).toBe(1);
});

test.each([
  ['cannot be made', (folder: string) => join(folder, 'file', 'deeper', 'jars.db')],
  ['does not let the file be opened', (folder: string) => folder],
])('a folder that %s is no damaged file', (_, within) => {
  // Neither failure carries a code that stands for damage, so the message tells the keeper to
  // leave the files where they are.
  const folder = freshFolder();
  writeFileSync(join(folder, 'file'), '');
  expect(() => openDatabase(within(folder))).toThrow(UnusableDatabase);
  expect(() => openDatabase(within(folder))).toThrow('cannot write to');
});

test.each<[string, (sound: Buffer) => Buffer]>([
  ['is no database', (sound) => Buffer.alloc(sound.length, 'moss')],
  ['is cut short', (sound) => sound.subarray(0, sound.length / 2)],
  ['has a page written over', (sound) => Buffer.from(sound).fill(0x55, 8192, 12_288)],
])('a file that %s is named, and left as it is', (_, damage) => {
  const path = join(freshFolder(), 'jars.db');
  const db = openDatabase(path);
  const jars = openTable(db, jarsTable);
  // With 500 jars the file reaches past byte 12,288, so the stretch written over lies inside it.
  // Closing ends the write-ahead log, so the one file read below holds them all.
  db.transaction(() => Array.from({ length: 500 }, (_, n) => jars.put({ id: `jar ${n}`, berries: n })));
  db.close();
  const damaged = damage(readFileSync(path));
  writeFileSync(path, damaged);
  expect(() => openDatabase(path)).toThrow(UnusableDatabase);
  expect(() => openDatabase(path)).toThrow(`${path} cannot be read`);
  expect(readFileSync(path).equals(damaged)).toBe(true);
});
