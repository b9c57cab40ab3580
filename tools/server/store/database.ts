// The one SQLite file that the server keeps everything in, and the transactions in which it changes.
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import Sqlite from 'libsql';

/** What a statement can be given. The driver ends the process on anything else, a boolean too. */
export type Value = string | number | Buffer | null;

/** Something that holds changes in memory while a transaction lasts. */
export interface Participant {
  /** Writes them. */
  flush(): void;
  /** The transaction is over, either way. */
  forget(): void;
}

export interface Database {
  run(sql: string, ...values: Value[]): void;
  rows<Row>(sql: string, ...values: Value[]): Row[];
  /** All of `work` is on the disk when this returns, and none of it when this throws. `work` cannot wait. */
  transaction<Result>(work: () => Result): Result;
  /** Takes part in the transaction under way; fails without one. */
  enlist(participant: Participant): void;
  close(): void;
}

/** Its message is one sentence for whoever starts the game. */
export class UnusableDatabase extends Error {}

/** What the terminal shows of an error: where it happened, unless the keeper can do something about it. */
export const forKeeper = (error: unknown): unknown =>
  error instanceof UnusableDatabase ? error.message : error;

export function openDatabase(path: string): Database {
  const sqlite = openFile(path);
  const statements = new Map<string, Sqlite.Statement<[Value[]]>>();
  let participants: Set<Participant> | undefined;

  const prepared = (sql: string): Sqlite.Statement<[Value[]]> => {
    const statement = statements.get(sql) ?? sqlite.prepare<[Value[]]>(sql);
    statements.set(sql, statement);
    return statement;
  };

  const explained = (error: unknown): unknown => {
    const { code } = error as { code?: string };
    return code === 'SQLITE_FULL' ? new UnusableDatabase(whyUnusable(path, code)) : error;
  };

  function transaction<Result>(work: () => Result): Result {
    if (!sqlite.open) throw new Error('the database is closed');
    sqlite.exec('begin');
    const enlisted = (participants = new Set());
    try {
      const result = work();
      if (result instanceof Promise) throw new Error('a transaction cannot wait');
      for (const participant of enlisted) participant.flush();
      sqlite.exec('commit');
      return result;
    } catch (error) {
      // After a full disk SQLite has rolled back by itself.
      if (sqlite.inTransaction) sqlite.exec('rollback');
      // The driver cannot use a statement again that has failed.
      if (error instanceof Sqlite.SqliteError) statements.clear();
      throw explained(error);
    } finally {
      participants = undefined;
      for (const participant of enlisted) participant.forget();
    }
  }

  return {
    run: (sql, ...values) => void prepared(sql).run(values),
    // Never the driver's `get`: a statement that is used again answers with the row of the time before.
    rows: <Row>(sql: string, ...values: Value[]) => prepared(sql).all(values) as Row[],
    transaction,
    enlist: (participant) => {
      if (!participants) throw new Error('records are read and changed inside a transaction');
      participants.add(participant);
    },
    close: () => {
      // The driver keeps the file open until its statements are garbage-collected, so the lock is given back by hand.
      try {
        sqlite.exec('pragma journal_mode = delete; pragma locking_mode = normal; pragma user_version');
      } catch (error) {
        throw explained(error);
      }
      sqlite.close();
    },
  };
}

/** Takes the file for this process alone. The lock is the system's, and ends with the process. */
function openFile(path: string): Sqlite.Database {
  let sqlite: Sqlite.Database | undefined;
  try {
    mkdirSync(dirname(path), { recursive: true, mode: 0o700 });
    sqlite = new Sqlite(path);
    const [verdict] = sqlite.prepare('pragma quick_check(1)').pluck().all();
    if (verdict !== 'ok') throw Object.assign(new Error(verdict as string), { code: 'SQLITE_CORRUPT' });
    sqlite.exec('pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = full');
    // Something has to be written, or a full disk would only show when the first player comes.
    sqlite.exec('pragma user_version = 1');
    return sqlite;
  } catch (error) {
    sqlite?.close();
    throw new UnusableDatabase(whyUnusable(path, (error as { code?: string }).code), { cause: error });
  }
}

/** Only a damaged file may be called so: whoever moves a sound one away loses every village. */
function whyUnusable(path: string, code = ''): string {
  if (code === 'SQLITE_BUSY') return `The game is running already and holds ${path}; close it first.`;
  if (/^SQLITE_(CORRUPT|NOTADB)/.test(code))
    // What was written last may lie beside the file, and fits no copy of it.
    return `The villages in ${path} cannot be read. Move the whole folder ${dirname(path)} away, and put a copy in its place or begin anew.`;
  return `The game cannot write to ${dirname(path)}: the disk is full, or the folder is write-protected. Leave the files there as they are, make room or allow writing, and start again.`;
}
