// Pictures are fetched long before they are shown, and many are only ever shown as a smaller copy of themselves. Each
// goes to the GPU when it is first drawn, no larger than this screen can show it, and a large one leaves again once
// nobody draws it: that makes the start quicker and leaves room on phones.
import Phaser from 'phaser';

type Source = Phaser.Textures.TextureSource & {
  /** Until the picture is wanted on the card. */
  upload: (() => void) | undefined;
  onCard: Phaser.Renderer.WebGL.Wrappers.WebGLTextureWrapper | null;
  /** Since the last look round. */
  drawn: boolean;
};

const lookEveryMs = 10_000;
const largePixels = 60_000;
/** Fights come so much closer to their ground than it takes to fill the canvas. */
const closest = 1.3;

/** The large pictures on the card. */
const large = new Set<Source>();

/** Called once, before the game starts. */
export function uploadPicturesWhenDrawn(): void {
  const prototype = Phaser.Textures.TextureSource.prototype as Source;
  const { init, destroy } = prototype;
  prototype.init = function (this: Source, game: Phaser.Game) {
    const { source } = this;
    if (!(source instanceof HTMLImageElement)) return init.call(this, game);
    this.upload = () => {
      this.image = fitScreen(source, game.scale.zoom);
      init.call(this, game);
      this.image = source;
      // The copy can go: a card that has lost its textures gets the picture itself.
      this.onCard!.pixels = source;
      if (this.width * this.height > largePixels) large.add(this);
    };
  };
  prototype.destroy = function (this: Source) {
    this.upload = undefined;
    large.delete(this);
    destroy.call(this);
  };
  Object.defineProperty(prototype, 'glTexture', {
    get(this: Source) {
      const { upload } = this;
      this.upload = undefined;
      upload?.();
      this.drawn = true;
      return this.onCard;
    },
    set(this: Source, texture: Source['onCard']) {
      this.upload = undefined;
      this.onCard = texture;
    },
  });
  setInterval(putAway, lookEveryMs);
}

/** Takes the large pictures off the card that have not been drawn since the last time. */
function putAway(): void {
  for (const picture of large) {
    if (!picture.drawn) {
      const { renderer, texture } = picture;
      (renderer as Phaser.Renderer.WebGL.WebGLRenderer).deleteTexture(picture.onCard!);
      picture.onCard = null;
      large.delete(picture);
      picture.init(texture.manager.game);
    }
    picture.drawn = false;
  }
}

/** A copy for the card, when the picture is larger than this screen can show it. Its places stay shares of its size. */
function fitScreen(picture: HTMLImageElement, zoom: number): HTMLImageElement | HTMLCanvasElement {
  const [short, long] = [window.screen.width, window.screen.height].toSorted((a, b) => a - b) as [
    number,
    number,
  ];
  const width = Math.round((closest * Math.max(long, (short * 16) / 9)) / zoom);
  if (picture.width <= width) return picture;
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = Math.round((picture.height * width) / picture.width);
  const context = canvas.getContext('2d')!;
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas;
}
