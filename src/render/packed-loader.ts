// Phaser's loader knows nothing of packs: each of its files learns its real address just before it is fetched.
import Phaser from 'phaser';

type Loader = Phaser.Loader.LoaderPlugin;
type AddressOf = (url: string) => Promise<string>;
type File = Phaser.Loader.File;

const longestPictureMs = 30_000;
const secondTryMs = 1000;

/** Called once, before the game starts. */
export function loadFromPacks(addressOf: AddressOf): void {
  const prototype = Phaser.Loader.LoaderPlugin.prototype;
  const { addFile } = prototype;
  prototype.addFile = function (this: Loader, files: File | File[]) {
    for (const file of [files].flat()) {
      askAddressFirst(file, addressOf);
      addOnce(file);
    }
    addFile.call(this, files);
  };
}

/** A scene that was left may still get a file that the next scene has fetched by now. */
function addOnce(file: File): void {
  const { addToCache } = file;
  file.addToCache = () => {
    if (!file.hasCacheConflict()) addToCache.call(file);
  };
}

function askAddressFirst(file: File, addressOf: AddressOf): void {
  const { load, loader, url } = file;
  if (typeof url !== 'string') return;
  file.load = () => {
    void addressOf(url).then((address) => {
      const sceneWasLeft = !loader.inflight?.has(file);
      if (sceneWasLeft) return;
      file.url = address;
      load.call(file);
      const picture: unknown = file.data;
      if (picture instanceof HTMLImageElement) mind(picture, address);
    });
  };
}

/** By itself an image element tries only once, and knows no time limit. */
function mind(picture: HTMLImageElement, address: string): void {
  const { onerror: fail } = picture;
  const giveUp = (): void => {
    clearTimeout(clock);
    // It may still arrive or fail, and the loader has counted it.
    picture.onload = picture.onerror = null;
    fail?.call(picture, 'error');
  };
  const clock = setTimeout(giveUp, longestPictureMs);
  picture.addEventListener('load', () => clearTimeout(clock));
  picture.onerror = () => {
    picture.onerror = giveUp;
    setTimeout(() => picture.setAttribute('src', address), secondTryMs);
  };
}
