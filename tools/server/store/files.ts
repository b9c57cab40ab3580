// The files of the storage buckets. They lie in the database, and so come and go with the transaction that names them.
import type { Database } from './database.ts';

export interface StoredFile {
  /** Its media type. */
  type: string;
  bytes: Buffer;
}

export interface Files {
  keep(bucket: string, path: string, file: StoredFile): void;
  read(bucket: string, path: string): StoredFile | undefined;
  drop(bucket: string, path: string): void;
}

export function openFiles(db: Database): Files {
  db.run('create table if not exists files (bucket, path, type, bytes, primary key (bucket, path))');
  return {
    keep: (bucket, path, { type, bytes }) =>
      db.run('replace into files values (?, ?, ?, ?)', bucket, path, type, bytes),
    read: (bucket, path) => {
      const sql = 'select type, bytes from files where bucket = ? and path = ?';
      const [row] = db.rows<{ type: string; bytes: ArrayBuffer }>(sql, bucket, path);
      return row && { type: row.type, bytes: Buffer.from(row.bytes) };
    },
    drop: (bucket, path) => db.run('delete from files where bucket = ? and path = ?', bucket, path),
  };
}
