// What a replay knows of the two sides besides their boards: names, skins, looks, and what each brought along.
import { translate } from '../../../i18n/translate.ts';
import { cardRecord } from '../../../net/team/hero-payload.ts';
import { watchMemberCards, type TeamCard } from '../../../net/team/team-cards.ts';
import type { HeroRecord } from '../../../net/types.ts';
import type { Playback } from '../../../replays/playback.ts';
import { creatureBody, rosterKey, type Build } from '../../../td/content/creature.ts';
import { noMobUp, type MobUpLevels } from '../../../td/content/den.ts';
import { isRecord } from '../../../td/untrusted.ts';
import type { WornSkins } from '../../../ui/player/cosmetics.ts';
import { recordLook } from '../../shared/record-look.ts';
import { lookEvolved } from '../figures/looks.ts';

export interface Replay {
  playback: Playback;
  /** The board that the file records. */
  mine: number;
  /** The names of that side and of the other. */
  who: string | undefined;
  them: string | undefined;
  speed: 1 | 2 | 4;
  paused: boolean;
}

export const replaySideName = ({ mine, who, them }: Replay, board: number): string | undefined =>
  board === mine ? who : them;

export const replayWorn = ({ playback: { file, other }, mine }: Replay, board: number): WornSkins =>
  (board === mine ? file.worn : (other?.file.worn ?? file.otherWorn)) ?? {};

export function broughtBy({ playback: { file } }: Replay, board: number) {
  const { hero, roster, stones, items } =
    file.kind === 'run'
      ? file.setup
      : {
          hero: file.setup.heroes?.[board],
          roster: file.setup.rosters?.[board],
          stones: file.setup.stones?.[board],
          items: file.setup.items?.[board],
        };
  return {
    hero: file.ground === 'coliseum' ? undefined : hero,
    roster: roster ?? [],
    stones: stones ?? [],
    items: items ?? [],
  };
}

/** How a side's creatures looked, the hero first. The house Watch is known by its parts, recorded or not. */
export function replayLooks(replay: Replay, board: number): HeroRecord[] {
  const { file, other } = replay.playback;
  const [own, opposite] = board === replay.mine ? [file, other?.file] : [other?.file, file];
  const recorded = [own?.looks, opposite?.otherLooks].find((looks) => looks?.length);
  const { hero, roster } = broughtBy(replay, board);
  const looks = recorded?.filter(isLook) ?? [...(hero ? [hero] : []), ...roster];
  const house = new Map(watchMemberCards().map((card) => [rosterKey(card), cardRecord(card)]));
  return looks.map((look: HeroRecord) =>
    look.genes || look.variant !== undefined ? look : (house.get(rosterKey(creatureBody(look))) ?? look),
  );
}

/** No check reads the looks of a file, so they may be anything. */
function isLook(look: unknown): look is HeroRecord {
  if (!isRecord(look)) return false;
  const { bodyClass, bodyShape = '', parts, genes = '0', variant = 0 } = look;
  const isPart = (part: unknown): boolean =>
    isRecord(part) &&
    typeof part.slot === 'string' &&
    typeof part.cls === 'string' &&
    typeof part.value === 'number';
  return (
    typeof bodyClass === 'string' &&
    typeof bodyShape === 'string' &&
    Array.isArray(parts) &&
    parts.every(isPart) &&
    typeof genes === 'string' &&
    /^(0x)?[0-9a-f]+$/i.test(genes) &&
    Number.isInteger(variant)
  );
}

/** The look of the `rank`th creature of that build, counted from 0. */
export function lookAmong(looks: readonly HeroRecord[], creature: Build, rank = 0): HeroRecord {
  const twins = looks.filter((look) => rosterKey(creatureBody(look)) === rosterKey(creature));
  return twins[rank] ?? twins[0] ?? creature;
}

export function replayHero(replay: Replay): TeamCard | undefined {
  const { hero } = broughtBy(replay, replay.mine);
  if (!hero) return replay.playback.file.ground === 'coliseum' ? undefined : watchMemberCards()[0];
  const look = lookAmong(replayLooks(replay, replay.mine), hero);
  const body = creatureBody(hero);
  return {
    id: 'replay:hero',
    name: translate('Hero'),
    bio: '',
    ...body,
    source: recordLook(look),
    evolved: lookEvolved(look),
  };
}

/** The other side's den as of the last monsters that it has sent, for a duel of which only one side was kept. */
export function replayTheirForge({ playback: { file, state }, mine }: Replay): MobUpLevels {
  const sent = file.commands.findLast(
    ({ kind, board, tick }) => kind === 'sendIn' && board === mine && tick <= state.tick,
  );
  return { ...noMobUp(), ...(sent?.kind === 'sendIn' && sent.up) };
}
