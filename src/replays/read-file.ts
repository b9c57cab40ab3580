// From the bytes of a stored replay to a record that a check can take. They may be anything.
import { Gunzip } from 'fflate';
import { translate } from '../i18n/translate.ts';
import { cleanWorn } from '../net/team/worn.ts';
import type { ReplayFile } from '../td/replay/file.ts';
import { isRecord, type Fields } from '../td/untrusted.ts';

/** Packed or not. The longest log that a check takes is far shorter. */
export const mostReplayBytes = 32_000_000;

/** Unpacked at a time: a byte can stand for a thousand. */
const sliceBytes = 2048;

/** Nothing for a file that is too large or no replay; fails for one that cannot be unpacked or parsed. */
export async function readReplay(stored: Blob): Promise<ReplayFile | undefined> {
  if (stored.size > mostReplayBytes) return undefined;
  const bytes = new Uint8Array(await stored.arrayBuffer());
  try {
    const isPacked = bytes[0] === 0x1f && bytes[1] === 0x8b;
    const text = isPacked ? unpack(bytes) : new TextDecoder().decode(bytes);
    return text === undefined ? undefined : validateReplayFile(JSON.parse(text));
  } catch (cause) {
    throw new Error(translate('the file is damaged'), { cause });
  }
}

/** Gives up as soon as there is too much of it. */
function unpack(packed: Uint8Array): string | undefined {
  const decoder = new TextDecoder();
  let text = '';
  let size = 0;
  const gunzip = new Gunzip((bytes, isLast) => {
    size += bytes.length;
    text += decoder.decode(bytes, { stream: !isLast });
  });
  for (let at = 0; at < packed.length; at += sliceBytes) {
    gunzip.push(packed.subarray(at, at + sliceBytes), at + sliceBytes >= packed.length);
    if (size > mostReplayBytes) return undefined;
  }
  return text;
}

/** The file without what is unsound but can be spared. The log and the setup are left to the check. */
export function validateReplayFile(value: unknown): ReplayFile | undefined {
  if (!isRecord(value) || !isRecording(value)) return undefined;
  const { rules, worn, otherWorn, looks, otherLooks, ...recording } = value;
  const optional = Object.entries({
    rules: isCount(rules) && rules > 0 ? rules : undefined,
    worn: cleanWorn(worn),
    otherWorn: cleanWorn(otherWorn),
    looks: Array.isArray(looks) ? looks : undefined,
    otherLooks: Array.isArray(otherLooks) ? otherLooks : undefined,
  });
  const sound = Object.fromEntries(optional.filter(([, field]) => field !== undefined));
  return { ...recording, ...sound } as unknown as ReplayFile;
}

function isRecording({ v, kind, ground, ticks, hash, commands, setup, board, version }: Fields): boolean {
  return (
    v === 1 &&
    (kind === 'run' || (kind === 'match' && (board === 0 || board === 1))) &&
    (ground === 'clearing' || ground === 'coliseum') &&
    isCount(ticks) &&
    typeof hash === 'string' &&
    Array.isArray(commands) &&
    isRecord(setup) &&
    typeof setup.seed === 'string' &&
    (version === undefined || typeof version === 'string')
  );
}

function isCount(value: unknown): value is number {
  return Number.isInteger(value) && (value as number) >= 0;
}
