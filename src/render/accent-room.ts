// Phaser measures letters without the accents of capitals, so the canvas of a text would end within those of its first
// line. Here it reaches a little higher. The height, the lines and the place of a text stay what they were.
import Phaser from 'phaser';

type Text = Phaser.GameObjects.Text & {
  _displayOriginY: number;
  /** How much higher, in units of the text. */
  accentRoom?: number;
};

/** Called once, before the game starts. */
export function leaveRoomForAccents(): void {
  const prototype = Phaser.GameObjects.Text.prototype as Text;
  const { updateText, updateDisplayOrigin } = prototype;
  prototype.updateText = function (this: Text) {
    const room = Math.ceil(this.getTextMetrics().fontSize / 10);
    this.padding.top! += room;
    updateText.call(this);
    this.padding.top! -= room;
    this.height -= room;
    this.accentRoom = room;
    return this.updateDisplayOrigin();
  };
  prototype.updateDisplayOrigin = function (this: Text) {
    updateDisplayOrigin.call(this);
    this._displayOriginY += this.accentRoom ?? 0;
    return this;
  };
}
