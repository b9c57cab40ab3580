// Which files travel together: by who shows them first, so that no screen waits for another one's pictures.
import { existsSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { assetFolder } from '../../src/files/asset-files.ts';
import {
  figureImageList,
  mixOmbrelSkeleton,
  watchSource,
  type LookSource,
} from '../../src/ombrel/creatures/figures.ts';
import { shamanStone, SPEAKERS } from '../../src/ombrel/creatures/speakers.ts';
import { totemArtFile } from '../../src/ombrel/totem.ts';
import { slots } from '../../src/td/content/creature.ts';
import { WATCH_ROSTER } from '../../src/td/content/watch.ts';
import { manifest, type Stage } from '../../src/ui/assets/index.ts';

/** The page shows these before there is a game, and its style sheet fetches them. */
const onPage = ['grove_bg.webp', 'logo.png', 'ui/frame/bar_frame.png'];

/** The files of each pack, as paths below `assets`. A file goes into the first pack that names it. */
export function listPacks(assets: string): Record<string, string[]> {
  const inFolder = (folder: string): string[] => filesBelow(assets, folder);
  const watch = WATCH_ROSTER.map(watchSource);
  const atTheGate = [SPEAKERS.brisket!.source!, SPEAKERS.shaman!.source!];
  const wanted = {
    splash: ofStage('splash').filter((path) => !onPage.includes(path)),
    runner: partPictures(atTheGate),
    gate: ofStage('pictures'),
    sounds: ofStage('sounds'),
    square: ofStage('square'),
    fight: [...ofStage('fight'), 'props/totem.json', ...shamanStone.map(totemArtFile).map(pathOf)],
    screens: ofStage('screens'),
    totems: ['props/totem-parts', 'props/totem-parts-art'].flatMap(inFolder),
    effects: [...ofStage('effects'), ...inFolder('fx/ghost')],
    watch: partPictures(watch),
    'grown-watch': partPictures(watch, slots),
    talents: inFolder('talents'),
    emotes: inFolder('emotes'),
    summons: inFolder('summoners'),
    // A monster is a skeleton, an atlas and a picture.
    ...Object.fromEntries(
      readdirSync(join(assets, 'chimeras'), { withFileTypes: true })
        .filter((entry) => entry.isDirectory())
        .map(({ name }) => [name, inFolder(`chimeras/${name}`)]),
    ),
  };
  const taken = new Set<string>();
  const take = (path: string): boolean =>
    !taken.has(path) && existsSync(join(assets, path)) && Boolean(taken.add(path));
  return Object.fromEntries(Object.entries(wanted).map(([name, paths]) => [name, paths.filter(take)]));
}

/** The file itself, or all files in the folder. */
export function filesBelow(assets: string, path: string): string[] {
  if (statSync(join(assets, path)).isFile()) return [path];
  return readdirSync(join(assets, path))
    .sort()
    .flatMap((name) => filesBelow(assets, `${path}/${name}`));
}

const ofStage = (wanted: Stage): string[] =>
  manifest.filter(({ stage }) => stage === wanted).map(({ file }) => file);

const pathOf = (address: string): string => address.slice(assetFolder.length);

const partPictures = (looks: readonly LookSource[], evolved: readonly string[] = []): string[] =>
  looks
    .flatMap((look) => figureImageList(mixOmbrelSkeleton(look, evolved).mixer, look.accessory))
    .map(({ url }) => pathOf(url));
