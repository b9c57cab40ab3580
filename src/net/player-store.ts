// What the game server knows of the player, for every scene to read: the player, the open run, the story, deeds and
// talents here, what the village owns in `VillageStore`. One instance lives as long as the page.
//
// Loads never reject: they log and keep the last value. Changes that the player asks for answer whether they worked.
import { translate } from '../i18n/translate.ts';
import { hasGameServer } from './backend/backend.ts';
import { appVersion, startLimitMs } from './config.ts';
import { messageOf } from './calls/failures.ts';
import { finishStoneJourneys } from './chain/stone-journeys.ts';
import { dropMirrors } from './device/mirrors.ts';
import { finishedRun, keepFinishedRun, sendFinishedRun } from './outbox/finished-run.ts';
import { flushReplays } from './outbox/replay-outbox.ts';
import * as identity from './identity/identity.ts';
import { server } from './calls/server.ts';
import { setStoneRecords } from './team/stones.ts';
import type {
  Achievements,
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
  Talents,
} from './types.ts';
import { playerChanged } from './per-player.ts';
import { VillageStore, type Outcome } from './village-store.ts';
import { pause, within } from './waiting.ts';

const bootAgainAfterMs = 15_000;
const gemsWaitMs = 2500;
const offlineText = 'The server cannot be reached.';

type PlayedRun = Omit<RunReport, 'runId' | 'version'>;

export class PlayerStore extends VillageStore {
  me: PlayerSummary | undefined;
  /** The run that the server has open. */
  run: RunRecord | undefined;
  /** The run that is still played on this page, though part of it is kept already. */
  private runUnderWay: string | undefined;
  /** Held stops of the story, as the server keeps them. */
  journey: string[] | undefined;
  achievements: Achievements | undefined;

  booting: Promise<void> | undefined;
  private bootFailedAt = 0;

  get myId(): string | undefined {
    return this.me?.player.id;
  }

  get displayName(): string {
    return this.me?.player.display_name ?? 'Guest';
  }

  get wornTitle(): string | undefined {
    return this.achievements?.worn ?? undefined;
  }

  // Connecting

  /** Shared by everybody who asks; a failed one is tried again, though not at every question. */
  boot(): Promise<void> {
    const failed = this.bootFailedAt;
    if (this.booting && (failed === 0 || Date.now() - failed < bootAgainAfterMs)) return this.booting;
    this.bootFailedAt = 0;
    this.booting = this.connect(this.signIns);
    return this.booting;
  }

  /** The connection has come back: what has waited for it is sent. */
  async bootNow(): Promise<void> {
    if (this.bootFailedAt !== 0) {
      this.booting = undefined;
      await this.boot();
    }
    if (this.online) await Promise.all([this.sendKeptRun(), flushReplays()]);
  }

  private async connect(signIns: number): Promise<void> {
    if (!hasGameServer()) return;
    const user = await identity.ensureSession();
    if (signIns !== this.signIns) return;
    if (user === null) {
      this.bootFailedAt = Date.now();
      return;
    }
    try {
      const me = await server.meGet();
      if (signIns !== this.signIns) return;
      this.me = me;
      this.online = true;
      this.device.syncTutorialDone(me.tutorial_done ?? true);
      if (me.open_run) this.run = me.open_run;
      void this.sendKeptRun();
      void this.loadTalents();
      void this.loadAchievements();
      void this.loadPass();
      void this.loadWelcome();
      void this.loadInventory();
      void this.loadStones().then(() => finishStoneJourneys(this));
      void this.loadItems();
      void this.loadJourney();
    } catch (error) {
      if (signIns !== this.signIns) return;
      console.warn('[player] offline:', messageOf(error));
      this.online = false;
      this.bootFailedAt = Date.now();
    }
    this.emit();
  }

  /** Rejects when the one-time token is refused; then everything stays as it was. */
  async signInAs(who: string, name?: string, tokenHash?: string): Promise<void> {
    const before = identity.currentWho();
    const { fresh } = await identity.switchIdentity(who, tokenHash);
    this.forget(before);
    await this.boot();
    if (!(fresh || tokenHash !== undefined) || !name || !this.online) return;
    await this.rename(name).catch((error: unknown) => {
      console.warn('[player] could not name the new account:', messageOf(error));
    });
  }

  /** Back to the device's guest; a wallet or account cannot be used from here until it signs in again. */
  async logOut(): Promise<void> {
    const before = identity.currentWho();
    await identity.logOut();
    this.forget(before);
    await this.boot();
  }

  /** `before` is who played until now; the same player keeps what the device holds for them. */
  private forget(before: string): void {
    if (identity.currentWho() !== before) {
      dropMirrors();
      this.device.forgetTutorialProgress();
    }
    this.signIns += 1;
    this.online = false;
    this.booting = undefined;
    this.bootFailedAt = 0;
    for (const field of [
      'me',
      'run',
      'journey',
      'achievements',
      'talents',
      'pass',
      'welcome',
      'inventory',
      'stones',
      'items',
      'shop',
      'missions',
    ] as const) {
      this[field] = undefined;
    }
    setStoneRecords([]);
    this.device.setItemBag();
    playerChanged();
    this.emit();
  }

  // The player

  async refresh(): Promise<void> {
    if (!this.online) return;
    await this.load('refresh', server.meGet, (me) => {
      this.me = me;
    });
  }

  async rename(name: string): Promise<string> {
    await this.boot();
    if (!this.online) throw new Error(translate('no connection to the server'));
    const record = await server.playerEnsure(name);
    if (this.me) this.me = { ...this.me, player: record };
    this.emit();
    return record.display_name;
  }

  async finishTutorial(skipped: boolean): Promise<void> {
    this.device.finishTutorialHere();
    if (!this.online) return;
    await this.load(
      'tutorial_finish',
      () => server.tutorialFinish(skipped),
      () => {
        if (this.me) this.me = { ...this.me, tutorial_done: true };
      },
    );
  }

  // Runs

  /** Without an answer from the server the fight goes on, unrecorded. */
  async startRun(kind: RunKind, setUp: RunLineUp): Promise<RunStart> {
    await this.boot();
    if (!this.online) return unrecordedStart();
    this.runUnderWay = undefined;
    const { ids, hero, totems = [], items = [], layout } = setUp;
    try {
      await within(this.sendKeptRun(), startLimitMs);
      await within(this.vouch(ids, hero, kind === 'coliseum' ? 'coliseum' : 'clearing'), startLimitMs);
      if (kind === 'coliseum' || (kind === 'road' && layout === 'grove')) await this.warmUpGems();
      const hasLayout = kind === 'road' || kind === 'hollow';
      const started = server.pveStart(kind, { totems, bring: items }, hasLayout ? layout : undefined);
      const run = await within(started, startLimitMs);
      this.run = run;
      this.emit();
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

  /** As far as it has come, because the page may be closed before the run has ended. Then this much counts. */
  keepUnfinishedRun(played: PlayedRun): void {
    const { run } = this;
    if (!run || !this.online) return;
    this.runUnderWay = run.id;
    keepRun(run, played);
  }

  /** The run is kept on the device until the server has answered for it. */
  async settleRun(finished: PlayedRun): Promise<RunSettlement> {
    const { run } = this;
    this.runUnderWay = undefined;
    if (!run || !this.online) throw new Error(translate('This road was not being recorded.'));
    const settlement = await sendFinishedRun(keepRun(run, finished));
    await this.afterRun(run.id, settlement);
    return settlement;
  }

  private async afterRun(runId: string, { earned }: RunSettlement): Promise<void> {
    // The next run may have begun while this one was being counted.
    if (this.run?.id === runId) this.run = undefined;
    this.forgetMissions();
    await Promise.all([
      this.refresh(),
      this.loadTalents(),
      this.loadPass(),
      earned?.length ? this.loadAchievements() : undefined,
      this.loadItems(true),
      this.loadStones(),
    ]);
  }

  /** A run that could not be handed in before; the server says whether it still counts. It goes before any new one. */
  private async sendKeptRun(): Promise<void> {
    const kept = finishedRun(identity.currentWho());
    if (!kept || kept.runId === this.runUnderWay) return;
    const { signIns } = this;
    try {
      const settlement = await sendFinishedRun(kept);
      if (signIns === this.signIns) void this.afterRun(kept.runId, settlement);
    } catch (error) {
      console.warn('[player] the last run is not counted yet:', messageOf(error));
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

  concede(match: string, winner: string, tick: number, hash: string): void {
    const report: MatchReport = { winner, tick, hash, forfeit: false, pvp: 2 };
    void this.ask('concede', () => server.matchReport(match, report));
  }

  async reportMatch(match: string, report: MatchReport): Promise<MatchRecord | undefined> {
    const record = await this.ask('match_report', () => server.matchReport(match, report));
    if (record) await this.afterMatch();
    return record;
  }

  async finishMatch(log: MatchLog): Promise<MatchFinish> {
    if (!this.online) return { waiting: true };
    const reply = await server.matchFinish(log);
    if (reply.waiting !== true) await this.afterMatch();
    return reply;
  }

  private async afterMatch(): Promise<void> {
    this.forgetMissions();
    await Promise.all([this.refresh(), this.loadItems(true), this.loadStones()]);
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
  async loadJourney(
    here: readonly string[] = [],
    inOrder: readonly string[] = [],
  ): Promise<string[] | undefined> {
    if (!this.online) return this.journey;
    await this.load(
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
      (held) => {
        this.journey = held;
      },
    );
    return this.journey;
  }

  async holdStop(stop: string): Promise<boolean> {
    const { signIns } = this;
    const run = this.run?.kind === 'stop' ? this.run : undefined;
    const held = await this.ask('journey_hold', () => server.journeyHold(stop, run?.id ?? null));
    if (!held || signIns !== this.signIns) return false;
    this.journey = held;
    if (run && this.run?.id === run.id) this.run = undefined;
    this.emit();
    return true;
  }

  // Deeds and talents

  async loadAchievements(): Promise<void> {
    if (!this.online) return;
    await this.load('achievements_get', server.achievementsGet, (achievements) => {
      this.achievements = achievements;
    });
  }

  holds(deed: string): boolean {
    return this.achievements?.earned.some(({ id }) => id === deed) ?? false;
  }

  wearTitle(deed: string | null): Promise<Outcome> {
    return this.change(
      offlineText,
      () => server.titleWear(deed),
      (achievements) => {
        this.achievements = achievements;
        return {};
      },
    );
  }

  async loadTalents(): Promise<Talents | undefined> {
    if (this.online) await this.load('talents_get', server.talentsGet, this.keepTalents);
    return this.talents;
  }

  private readonly keepTalents = (talents: Talents): object => {
    this.talents = talents;
    return {};
  };

  spendTalent(id: string): Promise<Outcome> {
    return this.change(offlineText, () => server.talentSpend(id), this.keepTalents);
  }

  resetTalents(branch: string): Promise<Outcome> {
    return this.change(offlineText, () => server.talentsReset(branch), this.keepTalents);
  }

  async awardMatchXp(match: string, xp: number): Promise<void> {
    if (!this.online || !(xp > 0)) return;
    await this.load(
      'talents_award_match',
      () => server.talentsAwardMatch(match, Math.floor(xp)),
      this.keepTalents,
    );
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

function keepRun({ id }: RunRecord, played: PlayedRun): RunReport {
  const report = { runId: id, ...played, version: appVersion };
  keepFinishedRun(identity.currentWho(), report);
  return report;
}

export const playerStore = new PlayerStore();

if (typeof window !== 'undefined') window.addEventListener('online', () => void playerStore.bootNow());
