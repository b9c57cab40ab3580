// Where a file of `public/assets` is to be had. A build puts the hundreds of small ones into a few packs
// (`tools/pack`), so that a first visit takes a handful of requests; while developing, every file is fetched by itself.

export const assetFolder = '/assets/';

export interface Pack {
  /** Carries the hash of its content. */
  address: string;
  /** Paths below the asset folder with their sizes in bytes, in the order in which they lie in the pack. */
  files: [path: string, size: number][];
}

export interface AssetIndex {
  packs: Record<string, Pack>;
  /** For files outside the packs: the hash of each file and folder that lies directly in the asset folder. */
  hashes: Record<string, string>;
}

/** A pack of which nothing arrives for so long has stalled. */
const longestPauseMs = 8000;
/** On a slow line the answer to a request may wait behind others for so long. */
const longestQueueMs = 25_000;
const longestPictureMs = 30_000;

/** Filled in by the build. */
declare const __ASSET_INDEX__: AssetIndex | undefined;

const index: AssetIndex =
  typeof __ASSET_INDEX__ === 'undefined' ? { packs: {}, hashes: {} } : __ASSET_INDEX__;

const packByFile = new Map(
  Object.values(index.packs).flatMap((pack) => pack.files.map(([path]) => [path, pack])),
);

/** What a pack's files are, by their endings. */
const mediaTypes: Readonly<Record<string, string>> = { png: 'image/webp', svg: 'image/svg+xml' };

/** A pack's files by their paths, from the moment the pack is first asked for. */
const unpacked = new Map<Pack, Promise<Map<string, Blob>>>();

/** Files outside the packs that were fetched ahead, by their addresses. */
const kept = new Map<string, Blob>();

/** The address to load instead of `address`. Never fails: without its pack a file is fetched by itself. */
export async function assetAddress(address: string): Promise<string> {
  if (!address.startsWith(assetFolder)) return address;
  const path = address.slice(assetFolder.length);
  const pack = packByFile.get(path);
  const packed = pack && (await unpack(pack)).get(path);
  const inMemory = packed ?? kept.get(address);
  if (inMemory) return URL.createObjectURL(inMemory);
  const hash = index.hashes[path.split('/')[0]!];
  return hash ? `${address}?v=${hash}` : address;
}

export async function fetchAsset(address: string, options?: RequestInit): Promise<Response> {
  const answer = await fetch(await assetAddress(address), options);
  if (!answer.ok) throw new Error(`${address}: ${answer.status}`);
  return answer;
}

/** Ready to be drawn. One that does not arrive in time has failed, so that nobody waits for it for ever. */
export async function fetchPicture(address: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = await assetAddress(address);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise((_, fail) => {
    timer = setTimeout(() => fail(new Error(`${address} has not arrived`)), longestPictureMs);
  });
  await Promise.race([image.decode(), tooLate]).finally(() => clearTimeout(timer));
  return image;
}

/** Fetches a file, or its pack, so that it can be had without a network later. Never fails. */
export async function keepAsset(address: string): Promise<void> {
  if (kept.has(address)) return;
  const pack = packByFile.get(address.slice(assetFolder.length));
  try {
    if (pack) await unpack(pack);
    else kept.set(address, await (await fetchAsset(address, { priority: 'low' })).blob());
  } catch {
    // Whoever needs it will ask again.
  }
}

/** The browser has been told to fetch little. */
export const savesData = (): boolean =>
  (navigator as { connection?: { saveData?: boolean } }).connection?.saveData === true;

/** Fetches a pack before any of its files is asked for. */
export async function prefetchPack(name: string): Promise<void> {
  const pack = index.packs[name];
  if (pack) await unpack(pack);
}

function unpack(pack: Pack): Promise<Map<string, Blob>> {
  const files =
    unpacked.get(pack) ??
    fetchPack(pack).catch((error: unknown) => {
      console.warn('[art] a pack did not arrive', error);
      unpacked.delete(pack);
      return new Map<string, Blob>();
    });
  unpacked.set(pack, files);
  return files;
}

async function fetchPack({ address, files }: Pack): Promise<Map<string, Blob>> {
  const whole = await fetchZipped(address);
  const contents = new Map<string, Blob>();
  let start = 0;
  for (const [path, size] of files) {
    const type = mediaTypes[path.slice(path.lastIndexOf('.') + 1)];
    contents.set(path, whole.slice(start, start + size, type));
    start += size;
  }
  if (start !== whole.size) throw new Error(`${address}: ${whole.size} bytes instead of ${start}`);
  return contents;
}

/** A request that is not answered soon may be lost, so it is made once more, and then left to wait its turn. */
async function fetchZipped(address: string, answerMs = longestPauseMs): Promise<Blob> {
  const stalled = new AbortController();
  let clock: ReturnType<typeof setTimeout> | undefined;
  const waitFor = (ms: number): void => {
    clearTimeout(clock);
    clock = setTimeout(() => stalled.abort(new Error(`${address} has stalled`)), ms);
  };
  let isAnswered = false;
  waitFor(answerMs);
  try {
    const { signal } = stalled;
    const { body } = await fetchAsset(address, { signal });
    isAnswered = true;
    waitFor(longestPauseMs);
    const listen = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
      transform(piece, onwards) {
        waitFor(longestPauseMs);
        onwards.enqueue(piece);
      },
    });
    return await unzip(body!.pipeThrough(listen, { signal }));
  } catch (error) {
    const mayBeLost = !isAnswered && stalled.signal.aborted && answerMs < longestQueueMs;
    if (mayBeLost) return fetchZipped(address, longestQueueMs);
    throw error;
  } finally {
    clearTimeout(clock);
  }
}

async function unzip(zipped: ReadableStream<Uint8Array<ArrayBuffer>>): Promise<Blob> {
  if ('DecompressionStream' in globalThis)
    return new Response(zipped.pipeThrough(new DecompressionStream('gzip'))).blob();
  const { gunzipSync } = await import('fflate');
  return new Blob([gunzipSync(new Uint8Array(await new Response(zipped).arrayBuffer()))]);
}
