// A table of records, each kept as JSON. Within a transaction a record is a plain object: change it, and it is written
// when the transaction ends. A record that was only read is not.
import type { Database, Participant, Value } from './database.ts';

export interface TableShape<Kept> {
  name: string;
  /** What queries ask for, taken from the record whenever it is written. A column can be added at any time. */
  columns?: Readonly<Record<string, (record: Kept) => string | number | null>>;
  /** Lists of columns, such as "owner, at". Every query needs one, or it gets slower with every player. */
  indexes?: readonly string[];
}

/** A `clause` is what follows "where": SQL written here, with a "?" for each value. `rowid` rises as records are added. */
export interface Table<Kept> {
  get(id: string): Kept | undefined;
  /** For a look at many: it costs a fraction of `get`, and cannot be changed. */
  read(id: string): Readonly<Kept> | undefined;
  where(clause: string, ...values: Value[]): Kept[];
  first(clause: string, ...values: Value[]): Kept | undefined;
  count(clause: string, ...values: Value[]): number;
  /** Takes the place of the record with the same id. */
  put(record: Kept): Kept;
  remove(id: string): void;
  removeWhere(clause: string, ...values: Value[]): void;
}

interface Row {
  id: string;
  record: string;
}

export function openTable<Kept extends { id: string }>(db: Database, shape: TableShape<Kept>): Table<Kept> {
  const { name, columns = {} } = shape;
  const written = ['record', ...Object.keys(columns)];
  const upsert = `insert into ${name} (id, ${written.join()}) values (?, ${written.map(() => '?').join()})
    on conflict (id) do update set ${written.map((column) => `${column} = excluded.${column}`).join()}`;
  /** The records of the transaction under way, and how each stands in the file. */
  const loaded = new Map<string, { record: Kept; stored: string }>();

  const participant: Participant = {
    flush: () => {
      for (const entry of loaded.values()) {
        const { record } = entry;
        const text = JSON.stringify(record);
        if (text === entry.stored) continue;
        db.run(upsert, record.id, text, ...Object.values(columns).map((read) => read(record)));
        entry.stored = text;
      }
    },
    forget: () => {
      // A later change would be lost without a word.
      for (const { record } of loaded.values()) Object.freeze(record);
      loaded.clear();
    },
  };

  const find = (id: string): Row | undefined =>
    db.rows<Row>(`select id, record from ${name} where id = ?`, id)[0];

  function recordOf({ id, record: stored }: Row): Kept {
    const entry = loaded.get(id) ?? { record: JSON.parse(stored) as Kept, stored };
    loaded.set(id, entry);
    return entry.record;
  }

  /** A query sees what this transaction has changed so far. */
  function select<Selected>(what: string, clause: string, values: Value[]): Selected[] {
    db.enlist(participant);
    participant.flush();
    return db.rows<Selected>(`select ${what} from ${name} where ${clause}`, ...values);
  }

  const table: Table<Kept> = {
    get: (id) => {
      db.enlist(participant);
      const held = loaded.get(id)?.record;
      const row = held ? undefined : find(id);
      return row ? recordOf(row) : held;
    },
    read: (id) => {
      db.enlist(participant);
      const held = loaded.get(id)?.record;
      const row = held ? undefined : find(id);
      return row ? Object.freeze(JSON.parse(row.record) as Kept) : held;
    },
    where: (clause, ...values) => select<Row>('id, record', clause, values).map(recordOf),
    first: (clause, ...values) => table.where(`${clause} limit 1`, ...values)[0],
    count: (clause, ...values) => select<{ n: number }>('count(*) as n', clause, values)[0]!.n,
    put: (record) => {
      db.enlist(participant);
      loaded.set(record.id, { record, stored: '' });
      return record;
    },
    remove: (id) => table.removeWhere('id = ?', id),
    removeWhere: (clause, ...values) => {
      for (const { id } of select<{ id: string }>('id', clause, values)) {
        loaded.delete(id);
        db.run(`delete from ${name} where id = ?`, id);
      }
    },
  };

  db.transaction(() => {
    const hasNewColumns = createTable(db, shape);
    if (hasNewColumns) for (const record of table.where('true')) table.put(record);
  });
  return table;
}

/** Makes whatever of the shape the file lacks; answers whether a column was among it. */
function createTable<Kept>(db: Database, { name, columns = {}, indexes = [] }: TableShape<Kept>): boolean {
  db.run(`create table if not exists ${name} (id text primary key, record text not null)`);
  const there = db.rows<{ name: string }>('select name from pragma_table_info(?)', name);
  const missing = Object.keys(columns).filter((column) => !there.some((known) => known.name === column));
  for (const column of missing) db.run(`alter table ${name} add column ${column}`);
  for (const index of indexes) db.run(`create index if not exists "${name}: ${index}" on ${name} (${index})`);
  return missing.length > 0;
}
