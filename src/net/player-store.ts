// The player and their fights: connecting, signing in, runs, duels and the story. What the server told of them lies in
// `told`, and what the village owns has its own functions in `village`. One instance lives as long as the page.
import { translate } from '../i18n/translate.ts';
import { hasGameServer } from './backend/backend.ts';
import { appVersion, startLimitMs } from './config.ts';
import { learnEpochs } from './calls/epoch.ts';
import { messageOf } from './calls/failures.ts';
import { finishStoneJourneys } from './chain/stone-journeys.ts';
import { dropMirrors } from './device/mirrors.ts';
import { keys, readText, remove, writeText } from './device/storage.ts';
import { finishedRuns, keepFinishedRun, sendFinishedRun } from './outbox/finished-run.ts';
import { flushReplays } from './outbox/replay-outbox.ts';
import { playRun, unlessTaken, type RunOnPage } from './outbox/run-on-page.ts';
import * as identity from './identity/identity.ts';
import { server } from './calls/server.ts';
import type {
  HeroRecord,
  MatchFinish,
  MatchLog,
  MatchRecord,
  MatchReport,
  PlayerSummary,
  RosterReply,
  RunKind,
  RunLineUp,
  RunRecord,
  RunReport,
  RunSettlement,
  RunStart,
} from './types.ts';
import { perPlayer, playerChanged } from './per-player.ts';
import { keep, load, onTold, report, told } from './told.ts';
import { loadAchievements, loadTalents } from './village/deeds.ts';
import { loadStones } from './village/forge.ts';
import { loadInventory, loadItems, loadPass, loadWelcome } from './village/goods.ts';
import { loadMissions } from './village/missions.ts';
import { pause, within } from './waiting.ts';

const bootAgainAfterMs = 15_000;
const gemsWaitMs = 2500;

type PlayedRun = Omit<RunReport, 'runId' | 'version'>;

/** What else on this device has to hear of the player's account. */
export interface DeviceSide {
  syncTutorialDone(done: boolean): void;
  finishTutorialHere(): void;
  forgetTutorialProgress(): void;
  /** A night has been handed in whose page was closed before it could bank its candy. */
  bankKeptNight(night: NonNullable<RunReport['night']>): void;
}

interface Connection {
  booting?: Promise<void>;
  /** 0 unless the last try has failed. */
  failedAt: number;
  /** The run that this page has begun last. */
  lastRun?: RunOnPage | undefined;
}

export class PlayerStore {
  private readonly connection = perPlayer((): Connection => ({ failedAt: 0 }));
  private device: DeviceSide = {
    syncTutorialDone: () => {},
    finishTutorialHere: () => {},
    forgetTutorialProgress: () => {},
    bankKeptNight: () => {},
  };

  useDevice(device: DeviceSide): void {
    this.device = device;
  }

  /** The game server has answered for this player. */
  get online(): boolean {
    return told().online;
  }

  get me(): PlayerSummary | undefined {
    return told().me;
  }

  get myId(): string | undefined {
    return this.me?.player.id;
  }

  get displayName(): string {
    return this.me?.player.display_name ?? 'Guest';
  }

  get wornTitle(): string | undefined {
    return told().achievements?.worn ?? undefined;
  }

  /** The run that the server has open. */
  get run(): RunRecord | undefined {
    return told().run;
  }

  /** Called after every change of what the server told; answers how to stop. */
  readonly onChange = onTold;

  // Connecting

  get booting(): Promise<void> | undefined {
    return this.connection().booting;
  }

  /** Shared by everybody who asks; a failed one is tried again, though not at every question. */
  boot(): Promise<void> {
    const mine = this.connection();
    const { booting, failedAt } = mine;
    if (booting && (failedAt === 0 || Date.now() - failedAt < bootAgainAfterMs)) return booting;
    mine.failedAt = 0;
    mine.booting = this.connect(mine);
    return mine.booting;
  }

  /** The connection has come back: what has waited for it is sent. */
  async bootNow(): Promise<void> {
    const mine = this.connection();
    if (mine.failedAt !== 0) {
      mine.booting = undefined;
      await this.boot();
    }
    if (this.online) await Promise.all([this.sendKeptRuns(), flushReplays()]);
  }

  private async connect(mine: Connection): Promise<void> {
    if (!hasGameServer()) return;
    const user = await identity.ensureSession();
    if (mine !== this.connection()) return;
    if (user === null) {
      mine.failedAt = Date.now();
      keep({ online: false });
      return;
    }
    try {
      const me = await server.meGet();
      if (mine !== this.connection()) return;
      learnEpochs(me.epochs === true);
      const untold = readText(keys.untoldLesson) === identity.currentWho();
      this.device.syncTutorialDone(untold || (me.tutorial_done ?? true));
      keep({ me, online: true, ...(me.open_run ? { run: me.open_run } : {}) });
      if (untold) void this.tellTutorialDone(false);
      void this.sendKeptRuns();
      void loadTalents();
      void loadAchievements();
      void loadPass();
      void loadWelcome();
      void loadInventory();
      void loadStones().then(finishStoneJourneys);
      void loadItems();
      void this.loadJourney();
    } catch (error) {
      if (mine !== this.connection()) return;
      console.warn('[player] offline:', messageOf(error));
      mine.failedAt = Date.now();
      keep({ online: false });
    }
  }

  /**
   * Rejects when the one-time token is refused; then everything stays as it was. `arrived` is called as soon as the
   * village is theirs.
   */
  async signInAs(who: string, name?: string, tokenHash?: string, arrived = (): void => {}): Promise<void> {
    const before = identity.currentWho();
    await identity.switchIdentity(who, tokenHash);
    arrived();
    this.forget(before);
    await this.boot();
    if (tokenHash === undefined || !name || !this.online) return;
    await this.rename(name).catch((error: unknown) => {
      console.warn('[player] could not name the new account:', messageOf(error));
    });
  }

  /** Back to the device's guest; a wallet or account cannot be used from here until it signs in again. */
  async logOut(): Promise<void> {
    const before = identity.currentWho();
    identity.logOut();
    this.forget(before);
    await this.boot();
  }

  /** `before` is who played until now; the same player keeps what the device holds for them. */
  private forget(before: string): void {
    if (identity.currentWho() !== before) {
      dropMirrors();
      this.device.forgetTutorialProgress();
    }
    playerChanged();
  }

  // The player

  async refresh(): Promise<void> {
    await load('refresh', server.meGet, (me) => keep({ me }));
  }

  async rename(name: string): Promise<string> {
    await this.boot();
    if (!this.online) throw new Error(translate('no connection to the server'));
    const record = await server.playerEnsure(name);
    if (this.me) keep({ me: { ...this.me, player: record } });
    return record.display_name;
  }

  async finishTutorial(skipped: boolean): Promise<void> {
    this.device.finishTutorialHere();
    writeText(keys.untoldLesson, identity.currentWho());
    await this.tellTutorialDone(skipped);
  }

  /** Until the server has heard it, the device remembers: nobody is led through the lesson twice. */
  private async tellTutorialDone(skipped: boolean): Promise<void> {
    await report(
      'tutorial_finish',
      () => server.tutorialFinish(skipped),
      () => {
        remove(keys.untoldLesson);
        if (this.me) keep({ me: { ...this.me, tutorial_done: true } });
      },
    );
  }

  // Runs

  /** Without an answer from the server the fight goes on, unrecorded. */
  async startRun(kind: RunKind, setUp: RunLineUp): Promise<RunStart> {
    await this.boot();
    if (!this.online) return unrecordedStart();
    const mine = this.connection();
    mine.lastRun?.end();
    mine.lastRun = undefined;
    const { ids, hero, totems = [], items = [], layout } = setUp;
    try {
      await within(this.sendKeptRuns(), startLimitMs).catch(() => {});
      await within(this.vouch(ids, hero, kind === 'coliseum' ? 'coliseum' : 'clearing'), startLimitMs);
      if (kind === 'coliseum' || (kind === 'road' && layout === 'grove')) await this.warmUpGems();
      const hasLayout = kind === 'road' || kind === 'hollow';
      const started = server.pveStart(kind, { totems, bring: items }, hasLayout ? layout : undefined);
      const run = await within(started, startLimitMs);
      if (mine !== this.connection()) return unrecordedStart();
      keep({ run });
      mine.lastRun = playRun(run.id);
      return runStart(run);
    } catch (error) {
      console.warn('[player] pve_start failed:', messageOf(error));
      return unrecordedStart();
    }
  }

  /** The server reads the gems of a run from the chain; asking first spares the run the wait. */
  private async warmUpGems(): Promise<void> {
    await Promise.race([server.gemsStateGet().catch(() => {}), pause(gemsWaitMs)]);
  }

  async vouch(ids: readonly string[], hero: string | undefined, ground = 'clearing'): Promise<RosterReply> {
    await this.boot();
    if (!this.online) throw new Error('offline');
    const reply = await server.roster(ids, hero, ground);
    for (const { id, why } of reply.refused ?? []) console.warn('[player] roster refused', id, why);
    return reply;
  }

  /** As far as it has come, because the page may be closed before the run is settled. Then this much counts. */
  keepUnsettledRun(played: PlayedRun): void {
    const { lastRun } = this.connection();
    if (lastRun && this.online) keepRun(lastRun.id, played);
  }

  /** The run is kept on the device until the server has answered for it. Whoever asks again gets the same answer. */
  async settleRun(finished: PlayedRun): Promise<RunSettlement> {
    const { lastRun } = this.connection();
    if (!lastRun || !this.online) throw new Error(translate('This road was not being recorded.'));
    lastRun.end();
    const settlement = await sendFinishedRun(keepRun(lastRun.id, finished));
    await this.afterRun(lastRun.id, settlement);
    return settlement;
  }

  private async afterRun(runId: string, { earned }: RunSettlement): Promise<void> {
    // The next run may have begun while this one was being counted.
    if (this.run?.id === runId) keep({ run: undefined });
    await Promise.all([
      this.refresh(),
      loadTalents(),
      loadPass(),
      earned?.length ? loadAchievements() : undefined,
      loadItems(),
      loadStones(),
      loadMissions(),
    ]);
  }

  /** Those that could not be handed in before; the server says whether they still count. They go before any new one. */
  private async sendKeptRuns(): Promise<void> {
    const mine = this.connection();
    const keptRuns = (): RunReport[] => finishedRuns(identity.currentWho());
    const counted: RunSettlement[] = [];
    for (const { runId } of keptRuns()) {
      if (mine !== this.connection()) return;
      if (mine.lastRun?.isPlayed && runId === mine.lastRun.id) continue;
      await unlessTaken(runId, async () => {
        // Another page may have handed it in by now.
        const kept = keptRuns().find((run) => run.runId === runId);
        const settlement = kept && (await this.sendKeptRun(kept, mine));
        // A stop of the story pays nothing: it is held, or it is not.
        if (settlement && settlement.kind !== 'stop') counted.push(settlement);
      });
    }
    if (counted.length > 0 && mine === this.connection())
      keep({ lateRuns: [...(told().lateRuns ?? []), ...counted] });
  }

  private async sendKeptRun(kept: RunReport, mine: Connection): Promise<RunSettlement | undefined> {
    try {
      const settlement = await sendFinishedRun(kept);
      if (kept.night) this.device.bankKeptNight(kept.night);
      if (mine === this.connection()) void this.afterRun(kept.runId, settlement);
      return settlement;
    } catch (error) {
      console.warn('[player] a run is not counted yet:', messageOf(error));
      return undefined;
    }
  }

  // Duels

  async queueMatch(hero: HeroRecord, ground = 'clearing'): Promise<MatchRecord | null> {
    await this.boot();
    return this.online ? server.matchQueue(hero, ground) : null;
  }

  cancelQueue(): void {
    if (this.online) void this.ask('match_cancel', server.matchCancel);
  }

  getMatch(match: string): Promise<MatchRecord | undefined> {
    return this.ask('match_get', () => server.matchGet(match));
  }

  /** Answers what has come of the duel. */
  concede(match: string, winner: string, tick: number, hash: string): Promise<MatchRecord | undefined> {
    const report: MatchReport = { winner, tick, hash, forfeit: false, pvp: 2 };
    return this.ask('concede', () => server.matchReport(match, report));
  }

  async reportMatch(match: string, report: MatchReport): Promise<MatchRecord | undefined> {
    if (!this.online) return undefined;
    const record = await server.matchReport(match, report);
    await this.afterMatch();
    return record;
  }

  async finishMatch(log: MatchLog): Promise<MatchFinish> {
    if (!this.online) return { waiting: true };
    const reply = await server.matchFinish(log);
    if (reply.waiting !== true) await this.afterMatch();
    return reply;
  }

  private async afterMatch(): Promise<void> {
    await Promise.all([this.refresh(), loadTalents(), loadPass(), loadItems(), loadStones(), loadMissions()]);
  }

  /** Nothing offline or after a failure, which is only logged. */
  private async ask<Answer>(procedure: string, call: () => Promise<Answer>): Promise<Answer | undefined> {
    if (!this.online) return undefined;
    try {
      return await call();
    } catch (error) {
      console.warn(`[player] ${procedure} failed:`, messageOf(error));
      return undefined;
    }
  }

  // The story

  /** Brings the server's list and the device's together. `inOrder` are all stops of the story. */
  async loadJourney(here: readonly string[] = [], inOrder: readonly string[] = []): Promise<void> {
    await load(
      'journey_get',
      async () => {
        let held = await server.journeyGet();
        if (held.length === 0 && here.length > 0) held = await server.journeyImport(here);
        for (const stop of inOrder) {
          if (held.includes(stop)) continue;
          if (!here.includes(stop)) break;
          const next = await this.ask('journey_hold (sync)', () => server.journeyHold(stop, null));
          if (!next) break;
          held = next;
        }
        return held;
      },
      (journey) => keep({ journey }),
    );
  }

  async holdStop(stop: string): Promise<boolean> {
    const mine = told();
    const run = mine.run?.kind === 'stop' ? this.run : undefined;
    const journey = await this.ask('journey_hold', () => server.journeyHold(stop, run?.id ?? null));
    if (!journey || mine !== told()) return false;
    keep(run && mine.run?.id === run.id ? { journey, run: undefined } : { journey });
    return true;
  }
}

export const unrecordedStart = (): RunStart => ({ seed: String(Date.now()), online: false, startedAt: null });

function runStart(run: RunRecord): RunStart {
  const { seed, started_at, title, roster, talents, zek_drops, zek_mobs = 0, gems = [] } = run;
  return {
    seed,
    online: true,
    startedAt: started_at,
    ...(title ? { title } : {}),
    ...(roster ? { roster } : {}),
    ...(talents ? { talents } : {}),
    zekMobs: zek_drops ? zek_mobs : 0,
    gems: gems.map(({ r }) => r),
    gemTotems: gems.map(({ s }) => s ?? null),
  };
}

function keepRun(runId: string, played: PlayedRun): RunReport {
  const report = { runId, ...played, version: appVersion };
  keepFinishedRun(identity.currentWho(), report);
  return report;
}

export const playerStore = new PlayerStore();

if (typeof window !== 'undefined') window.addEventListener('online', () => void playerStore.bootNow());
