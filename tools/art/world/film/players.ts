// Those who appear in the film, each as a sprite at a moment of one of its own clips.
import { CLIPS } from '../../figures/mixer/clips.ts';
import { PLAIN, type Look } from '../../figures/monsters/kit.ts';
import { build, type Figure } from '../../skeleton/figure.ts';
import { lengthOf } from '../../skeleton/model.ts';
import { canvas, show } from '../../skeleton/show.ts';
import { ombrel } from '../actors.ts';
import { drawnSprite, framesPerSecond, spriteOf, type Sprite } from './frame.ts';

export const idle = 'action/idle/normal';

const poses = new Map<string, Promise<Sprite>>();

/** An Ombrel of the given scale. Its clip goes round and round. */
export function ombrelAt(name: string, scale: number, clip: string, seconds: number): Promise<Sprite> {
  const step = Math.round((Math.max(0, seconds) % CLIPS[clip].length) * framesPerSecond),
    key = `${name} ${scale} ${clip} ${step}`;
  if (!poses.has(key)) {
    const drawing = ombrel(name, 0, 0, scale, { clip, time: step / framesPerSecond });
    poses.set(
      key,
      drawnSprite(
        drawing,
        [-800, -1500, 800, 120].map((edge) => edge * scale),
        0.9,
      ),
    );
  }
  return poses.get(key)!;
}

export type Monster = (clip: string, seconds: number) => Sprite;

/** A monster that stands `height` high. */
export async function castMonster(make: (look: Look) => Figure, height: number): Promise<Monster> {
  const figure = make(PLAIN),
    made = await build({ ...figure, density: height / figure.high });
  return (clip, seconds) => {
    const length = lengthOf(made.file.clips.find(({ name }) => name === clip)!),
      shown = canvas(Math.round(height * 2.6), Math.round(height * 1.6)),
      anchor = [shown.width / 2, height * 1.45] as const;
    show(made, clip, Math.max(0, seconds) % length, shown, ...anchor, height / made.file.height);
    return spriteOf(shown, anchor, 1);
  };
}
