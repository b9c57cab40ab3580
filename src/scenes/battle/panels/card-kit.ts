// What a ground fills the card of a road body with. Everything is measured from the card's centre.
import type Phaser from 'phaser';
import type { IconName } from '../../../ui/drawing/icons.ts';

type Text = Phaser.GameObjects.Text;

export interface CardKit {
  readonly w: number;
  readonly h: number;
  readonly g: Phaser.GameObjects.Graphics;
  head(title: string, subtitle: string, color: string, icon: IconName): void;
  row(index: number, icon: IconName, color: number, text: string): Text;
  foot(text: string): void;
  button(
    x: number,
    y: number,
    w: number,
    h: number,
    label: string,
    onPress: () => void,
    enabled?: boolean,
  ): void;
  text(x: number, y: number, text: string, size?: number, color?: string, width?: number): Text;
  image(key: string, x: number, y: number, size: number): void;
  hit(x: number, y: number, w: number, h: number, onTap: () => void): void;
  add(object: Phaser.GameObjects.GameObject): void;
}
