// The coins of the three things that a village can be paid in.
import type { GameObjects } from 'phaser';
import type { Token } from '../../net/types.ts';
import { QUD_COIN_KEY, ZEK_COIN_KEY } from '../../ui/drawing/home-art.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { addPicture } from '../../ui/drawing/pictures.ts';

export type Coin = Token | 'dust';

const coinKeys: Readonly<Record<Coin, string>> = {
  zek: ZEK_COIN_KEY,
  qud: QUD_COIN_KEY,
  dust: iconKey('dust-heap'),
};

export function putCoin(into: GameObjects.Container, coin: Coin, x: number, y: number, size: number): void {
  // The heap does not fill its picture as the coins do.
  const picture = addPicture(into.scene, coinKeys[coin], x, y, coin === 'dust' ? 1.2 * size : size);
  if (picture) into.add(picture);
}
