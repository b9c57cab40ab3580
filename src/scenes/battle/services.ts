// What a fight asks of the player's account, in one place.
import { startLimitMs } from '../../net/config.ts';
import { playerStore, unrecordedStart } from '../../net/player-store.ts';
import { newRegistry } from '../../net/identity/session.ts';
import { stoneDefs } from '../../net/team/stones.ts';
import type { TeamCard } from '../../net/team/team-cards.ts';
import { bringItems, loadTeam, registryHero, teamTotems, type TeamGround } from '../../net/team/teams.ts';
import type {
  RunClaim,
  RunKind,
  RunSettle,
  RunSettlement,
  RunStart as ServerRunStart,
} from '../../net/types.ts';
import { within } from '../../net/waiting.ts';
import type { TotemDef } from '../../td/content/totems.ts';
import { packedItems } from '../../net/team/item-bag.ts';
import { told } from '../../net/told.ts';
import { burnStones, loadStones } from '../../net/village/forge.ts';
import { loadItems } from '../../net/village/goods.ts';
import { loadTalents } from '../../net/village/deeds.ts';

export { ombrelLevel, type TeamCard } from '../../net/team/team-cards.ts';

export interface RunRequest {
  ids: readonly string[];
  hero: string | undefined;
  totems: readonly string[];
  items: readonly string[];
  layout: string | undefined;
}

/** What a run starts with: the seed, and what the server vouches for. */
export interface RunStart extends Omit<ServerRunStart, 'gemTotems'> {
  /** The stone each gem sits in, or "". */
  gemTotems?: readonly string[];
}

export interface BattleServices {
  readonly displayName: string;
  readonly wornTitle: string | undefined;
  /** The chosen creatures, the hero among them. Call it first: the choices below go with this team. */
  loadTeam(ground: TeamGround): Promise<readonly TeamCard[]>;
  /** The id of the creature chosen as hero. */
  chosenHero(): string | undefined;
  chosenTotems(ground: TeamGround): readonly string[];
  chosenItems(): readonly string[];
  /** The player's totem stones. */
  loadStones(): Promise<readonly TotemDef[]>;
  loadTalents(): Promise<Readonly<Record<string, number>>>;
  burnStones(ids: readonly string[]): Promise<void>;
  startRun(kind: RunKind, request: RunRequest): Promise<RunStart>;
  keepUnsettledRun(settle: RunSettle, report: RunClaim, night?: { wave: number; candy: number }): void;
  settleRun(settle: RunSettle, report: RunClaim): Promise<RunSettlement>;
}

/** Each fight reads afresh what the player has last chosen on this device. */
let choices = newRegistry();

/** The server has left one call of this start unanswered: nobody waits for the others. */
let serverIsSilent = false;

async function unlessSilent(ask: () => Promise<unknown>): Promise<void> {
  if (serverIsSilent) return;
  await within(ask(), startLimitMs).catch(() => {
    serverIsSilent = true;
  });
}

export const battleServices: BattleServices = {
  get displayName() {
    return playerStore.displayName;
  },
  get wornTitle() {
    return playerStore.wornTitle;
  },
  loadTeam: async (ground) => {
    choices = newRegistry();
    serverIsSilent = false;
    await unlessSilent(() => playerStore.boot());
    const [team] = await Promise.all([
      loadTeam(choices, ground),
      unlessSilent(() => Promise.all([loadStones(), loadItems()])),
    ]);
    return team;
  },
  chosenHero: () => registryHero(choices),
  chosenTotems: (ground) => packedItems(teamTotems(choices, ground)),
  chosenItems: () => packedItems(bringItems(choices)),
  loadStones: async () => stoneDefs(),
  loadTalents: async () => {
    if (!told().talents) await unlessSilent(loadTalents);
    return told().talents?.ranks ?? {};
  },
  burnStones,
  startRun: async (kind, request) => {
    const { gemTotems, ...start } = serverIsSilent
      ? unrecordedStart()
      : await playerStore.startRun(kind, request);
    serverIsSilent = !start.online;
    return gemTotems ? { ...start, gemTotems: gemTotems.map((stone) => stone ?? '') } : start;
  },
  keepUnsettledRun: (settle, report, night) =>
    playerStore.keepUnsettledRun({ ...settle, report, ...(night && { night }) }),
  settleRun: (settle, report) => playerStore.settleRun({ ...settle, report }),
};
