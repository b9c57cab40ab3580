// Passes the declarations of a file of the rules through their older forms. This happens in the file itself, and not
// around it, because most of them are also used there.
import { parseAst } from 'vite';

/** A file under `src/past-rules` that mirrors the one to rewrite. */
export interface Mirror {
  version: number;
  path: string;
  /** The declarations it replaces. */
  names: readonly string[];
}

type Statement = ReturnType<typeof parseAst>['body'][number];

interface Edit {
  start: number;
  end: number;
  text: string;
}

const statementsOf = (code: string): Statement[] => parseAst(code, { lang: 'ts' }).body;

/** The keys of the record that a mirror exports by default. */
export function replacedNames(code: string, path: string): string[] {
  const exported = statementsOf(code).find((statement) => statement.type === 'ExportDefaultDeclaration');
  const checked = exported?.declaration;
  const record = checked?.type === 'TSSatisfiesExpression' ? checked.expression : undefined;
  if (record?.type !== 'ObjectExpression') {
    throw new Error(`${path} must "export default { ... } satisfies Earlier<...>".`);
  }
  return record.properties.map((property) => {
    if (property.type === 'Property' && property.key.type === 'Identifier') return property.key.name;
    throw new Error(`${path} must name each declaration that it replaces.`);
  });
}

/** `mirrors` are given newest first. */
export function rewrite(code: string, mirrors: readonly Mirror[]): string {
  const statements = statementsOf(code);
  const head = mirrors.map(({ version, path }) => `import rules$${version} from ${JSON.stringify(path)};`);
  const edits: Edit[] = [];

  for (const name of new Set(mirrors.flatMap(({ names }) => names))) {
    const replacing = mirrors.filter(({ names }) => names.includes(name));
    const older = (value: string): string =>
      replacing.reduce((newer, { version }) => `rules$${version}.${name}(${newer})`, value);

    const found = statements.map((statement) => findExport(statement, name)).find(Boolean);
    if (!found) throw new Error(`${replacing[0]!.path} replaces "${name}", which its file does not export.`);
    if (found.kind === 'constant') {
      // Where it stands, so that the maps and caches built from it follow.
      edits.push({ ...found, text: older(code.slice(found.start, found.end)) });
    } else {
      // At the very top, because a function may be used above its declaration.
      head.push(`export const ${name} = ${older(`${name}$current`)};`);
      edits.push({ ...found, text: `${code.slice(found.keyword, found.end)}$current` });
    }
  }

  const fromTheEnd = edits.sort((a, b) => b.start - a.start);
  const body = fromTheEnd.reduce(
    (all, { start, end, text }) => all.slice(0, start) + text + all.slice(end),
    code,
  );
  return head.join(' ') + body;
}

/** A constant's value, or a function from `export` to the end of its name. */
type Found = { start: number; end: number } & ({ kind: 'constant' } | { kind: 'function'; keyword: number });

function findExport(statement: Statement, name: string): Found | undefined {
  const declared = statement.type === 'ExportNamedDeclaration' ? statement.declaration : undefined;
  if (declared?.type === 'FunctionDeclaration' && declared.id?.name === name) {
    return { kind: 'function', start: statement.start, keyword: declared.start, end: declared.id.end };
  }
  if (declared?.type !== 'VariableDeclaration') return undefined;
  const value = declared.declarations.find(({ id }) => id.type === 'Identifier' && id.name === name)?.init;
  return value ? { kind: 'constant', start: value.start, end: value.end } : undefined;
}
