// How wide and high a picture is, from its head alone: nobody has to decode it to find out.

export interface PictureSize {
  width: number;
  height: number;
}

export function pngSize(bytes: Buffer): PictureSize {
  return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
}

/** Its segments follow one another, each with its length; one of those that begin a frame tells the size. */
export function jpegSize(bytes: Buffer): PictureSize {
  const isFrame = (marker: number): boolean => marker >= 0xc0 && marker <= 0xcf && marker % 4 !== 0;
  for (let at = 2; ; at += 2 + bytes.readUInt16BE(at + 2)) {
    while (bytes.readUInt8(at + 1) === 0xff) at += 1;
    const marker = bytes.readUInt8(at + 1);
    if (marker === 0xc0 || isFrame(marker))
      return { width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5) };
  }
}

/** There are three kinds: with a frame around it, lossless, and plain. */
export function webpSize(bytes: Buffer): PictureSize {
  const kind = bytes.toString('latin1', 12, 16);
  if (kind === 'VP8X') return { width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 };
  if (kind === 'VP8L') {
    const packed = bytes.readUInt32LE(21);
    return { width: (packed & 0x3fff) + 1, height: ((packed >> 14) & 0x3fff) + 1 };
  }
  return { width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff };
}
