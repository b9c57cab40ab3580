// Words that change all the time, put together from pictures of their letters. A Phaser text paints itself
// anew for each change and sends the picture to the GPU; a fight with a dozen counters would never get done
// with that.
import type Phaser from 'phaser';
import { PictureGroup } from '../../render/picture-group.ts';
import { FieldPicture } from '../../render/pictures.ts';
import { addSmoothTexture, makeCanvas, uploadSmooth } from '../../render/smooth-texture.ts';
import { legible } from '../text.ts';
import { COLORS, THEME } from '../theme.ts';

export interface LetterLook {
  size: number;
  color: string;
  /** Width of the dark rim, half of which lies outside of a letter. */
  rim: number;
  weight?: string;
}

interface Letter {
  sheet: string;
  frame: string;
  /** To the next letter, in units of the text. */
  step: number;
}

/** Letters are painted so many times larger than they are shown. */
const detail = 4;
const sheetSide = 1024;
/** What nearly every counter shows sooner or later. */
const counted = '0123456789+-!';
/** Keeps neighbours out of a letter's mipmaps. */
const gap = 8;
/** No rim may lie over the letter before. */
const rimStep = 0.5;

export class LetterText extends PictureGroup {
  text = '';
  private look: LetterLook;

  /** `align` is the part of the width that lies left of its position; its height is centred there. */
  constructor(
    scene: Phaser.Scene,
    look: LetterLook,
    private readonly align = 0.5,
  ) {
    super(scene);
    this.look = this.prepared({ ...look, size: legible(look.size) });
  }

  setText(text: string): this {
    if (text !== this.text) this.write(text);
    return this;
  }

  setColor(color: string): this {
    if (color === this.look.color) return this;
    this.look = this.prepared({ ...this.look, color });
    this.write(this.text);
    return this;
  }

  /** Sending a sheet to the GPU takes a moment, so digits do not come one by one in the middle of a fight. */
  private prepared(look: LetterLook): LetterLook {
    lettersOf(this.scene, counted, look);
    return look;
  }

  private write(text: string): void {
    this.text = text;
    const { scene, look } = this;
    const letters = lettersOf(scene, text, look);
    const images = this.list as Phaser.GameObjects.Image[];
    while (images.length < letters.length) {
      this.add(new FieldPicture(scene, 0, 0, letters[0]!.sheet).setScale(1 / detail));
    }
    this.width = letters.reduce((sum, { step }) => sum + step, 0);
    let x = -this.align * this.width;
    images.forEach((image, at) => {
      const letter = letters[at];
      image.setVisible(letter !== undefined);
      if (!letter) return;
      image.setTexture(letter.sheet, letter.frame).setX(x + letter.step / 2);
      x += letter.step;
    });
  }
}

// --- The letters -----------------------------------------------------------------------------------------

interface Sheet {
  texture: Phaser.Textures.Texture;
  context: CanvasRenderingContext2D;
  /** Where the next letter goes, and how high its row is. */
  x: number;
  y: number;
  row: number;
}

const known = new Map<string, Letter>();
const sheets: Sheet[] = [];

function lettersOf(scene: Phaser.Scene, text: string, look: LetterLook): Letter[] {
  const fresh = new Set<Sheet>();
  const letters = Array.from(text, (sign) => {
    const name = [sign, look.size, look.color, look.rim, look.weight].join(' ');
    let letter = known.get(name);
    if (!letter) {
      letter = paint(scene, sign, name, look);
      known.set(name, letter);
      fresh.add(sheets.at(-1)!);
    }
    return letter;
  });
  for (const { texture } of fresh) uploadSmooth(texture);
  return letters;
}

function paint(scene: Phaser.Scene, sign: string, frame: string, look: LetterLook): Letter {
  const { size, color, rim, weight = '700' } = look;
  const font = `${weight} ${size * detail}px ${THEME.font}`;
  const height = Math.ceil((1.4 * size + rim) * detail);
  let sheet = sheets.at(-1) ?? openSheet(scene);
  sheet.context.font = font;
  const step = sheet.context.measureText(sign).width;
  const width = Math.ceil(step + rim * detail);
  if (sheet.x + width > sheetSide) {
    sheet.x = 0;
    sheet.y += sheet.row + gap;
    sheet.row = 0;
  }
  if (sheet.y + height > sheetSide) sheet = openSheet(scene);
  const { texture, context, x, y } = sheet;
  Object.assign(context, { font, textAlign: 'center', textBaseline: 'middle', lineJoin: 'round' });
  if (rim > 0) {
    context.lineWidth = rim * detail;
    context.strokeStyle = COLORS.ink;
    context.strokeText(sign, x + width / 2, y + height / 2);
  }
  context.fillStyle = color;
  context.fillText(sign, x + width / 2, y + height / 2);
  texture.add(frame, 0, x, y, width, height);
  sheet.x += width + gap;
  sheet.row = Math.max(sheet.row, height);
  return { sheet: texture.key, frame, step: step / detail + (rim > 0 ? rimStep : 0) };
}

function openSheet(scene: Phaser.Scene): Sheet {
  const canvas = makeCanvas(sheetSide, sheetSide);
  const texture = addSmoothTexture(scene.textures, `letters-${sheets.length}`, canvas);
  const sheet = { texture, context: canvas.getContext('2d')!, x: 0, y: 0, row: 0 };
  sheets.push(sheet);
  return sheet;
}
