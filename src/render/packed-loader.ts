// Phaser's loader knows nothing of packs: each of its files learns its real address just before it is fetched.
import Phaser from 'phaser';

type Loader = Phaser.Loader.LoaderPlugin;
type AddressOf = (url: string) => Promise<string>;
type File = Phaser.Loader.File;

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
    });
  };
}
