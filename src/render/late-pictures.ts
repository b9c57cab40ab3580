// Pictures are fetched long before they are shown, and many are only ever shown as a smaller copy of themselves. Each
// goes to the GPU when it is first drawn: that makes the start quicker and leaves room on phones.
import Phaser from 'phaser';

type Source = Phaser.Textures.TextureSource & {
  /** Until the picture is wanted on the card. */
  upload: (() => void) | undefined;
  onCard: Phaser.Renderer.WebGL.Wrappers.WebGLTextureWrapper | null;
};

/** Called once, before the game starts. */
export function uploadPicturesWhenDrawn(): void {
  const prototype = Phaser.Textures.TextureSource.prototype as Source;
  const { init } = prototype;
  prototype.init = function (this: Source, game: Phaser.Game) {
    if (this.source instanceof HTMLImageElement) this.upload = () => init.call(this, game);
    else init.call(this, game);
  };
  Object.defineProperty(prototype, 'glTexture', {
    get(this: Source) {
      const { upload } = this;
      this.upload = undefined;
      upload?.();
      return this.onCard;
    },
    set(this: Source, texture: Source['onCard']) {
      this.upload = undefined;
      this.onCard = texture;
    },
  });
}
