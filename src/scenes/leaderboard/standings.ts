// What one visit to the leaderboard has asked the server and been told, and the claiming of prizes.
import { translate } from '../../i18n/translate.ts';
import { serverErrorText } from '../../net/calls/failures.ts';
import { server } from '../../net/calls/server.ts';
import type { PaymentStep } from '../../net/chain/payment.ts';
import { perPlayer } from '../../net/per-player.ts';
import { playerStore } from '../../net/player-store.ts';
import type { Prize, Season } from '../../net/types.ts';
import { claimSeason, isOnItsWay } from '../../net/village/payments.ts';
import { qudShare, type SeasonBoard } from '../../tables/season-prizes.ts';
import { unitsOf } from '../../tables/tokens.ts';
import type { Visit } from '../../ui/screen/visit.ts';
import { connectAgain } from '../shared/connect-again.ts';
import type { Standing } from '../shared/record-watch.ts';
import { LEADERBOARD_BOARDS, loadSeasonBoard, type BoardView, type LeaderboardBoard } from './boards.ts';
import { pricePrizes } from './prizes.ts';

export type Scope = 'season' | 'all';

export type BoardStanding = Standing<BoardView>;

const asking: BoardStanding = { is: 'asking', text: '' };

/** Stays from one visit to the next. */
const kept = perPlayer((): { chosen: Scope; info?: Season; prizes?: readonly Prize[] } => ({
  chosen: 'season',
}));

export interface StandingsListener {
  changed(): void;
  seasonFailed(why: string): void;
}

export class Standings {
  readonly kept = kept();
  /** Seasons whose claim this visit waits for. */
  private readonly claiming = new Set<number>();
  claimNote: { text: string; bad: boolean } | undefined;
  prizesFailed = false;
  askingSeason = false;
  /** The boards of all time stand in for those of a season that could not be asked for. */
  private seasonFailed = false;
  private connecting = true;
  /** By "season:<id>" or "all:<id>". A refresh begins another, and late answers go into the old one. */
  private boards = new Map<string, BoardStanding>();

  constructor(
    private readonly visit: Visit,
    private readonly listener: StandingsListener,
  ) {}

  get offline(): boolean {
    return !this.connecting && !playerStore.online;
  }

  // Reading

  /** What is shown, whatever the player has chosen. */
  get scope(): Scope {
    return this.seasonFailed ? 'all' : this.kept.chosen;
  }

  /** Its season board, if that is what the scope shows of it. */
  inSeason(board: LeaderboardBoard): SeasonBoard | undefined {
    return this.scope === 'season' ? board.season : undefined;
  }

  standingOf(board: LeaderboardBoard): BoardStanding {
    if (this.offline) return { is: 'offline', text: translate('The leaderboard needs a connection.') };
    const season = this.inSeason(board);
    if (!season) return this.boards.get(`all:${board.id}`) ?? asking;
    const standing = this.boards.get(`season:${season}`) ?? asking;
    if (standing.is !== 'there') return standing;
    return { is: 'there', answer: pricePrizes(season, standing.answer, this.qudOf(season)) };
  }

  playersOn(board: SeasonBoard): number | undefined {
    const standing = this.boards.get(`season:${board}`);
    return standing?.is === 'there' ? standing.answer.players : undefined;
  }

  qudOf(board: SeasonBoard): bigint {
    return qudShare(unitsOf(this.kept.info?.pool), board, (one) => this.playersOn(one) ?? 0);
  }

  // Asking

  async askAll(afresh = false): Promise<void> {
    if (afresh) this.boards = new Map();
    if (afresh || (this.kept.info?.end ?? 0) <= Date.now()) delete this.kept.info;
    this.connecting = true;
    this.listener.changed();
    if (!playerStore.online) await this.visit.whileHere(connectAgain());
    this.connecting = false;
    if (this.offline) return this.listener.changed();
    await this.askSeason();
    // After the season: its end is what brings new prizes.
    await Promise.all([this.askPrizes(), this.askBoards()]);
    const seasons = new Set(this.kept.prizes?.map(({ season }) => season));
    for (const season of seasons) if (isOnItsWay(`season ${season}`)) void this.claim(season);
  }

  async setScope(scope: Scope): Promise<void> {
    this.kept.chosen = scope;
    this.seasonFailed = false;
    this.listener.changed();
    if (!playerStore.online) return;
    if (scope === 'season') await this.askSeason();
    await this.askBoards();
  }

  private async askSeason(): Promise<void> {
    if (this.kept.info) return;
    this.askingSeason = true;
    try {
      const info = await this.visit.whileHere(server.seasonGet());
      this.kept.info = info;
      this.seasonFailed = false;
    } catch (error) {
      this.seasonFailed = true;
      this.listener.seasonFailed(serverErrorText(error));
    }
    this.askingSeason = false;
    this.listener.changed();
  }

  /** Those of the season in either scope: the prizes are worked out from them. Failed ones are asked again. */
  async askBoards(): Promise<void> {
    const { scope } = this;
    const { info } = this.kept;
    const asked = LEADERBOARD_BOARDS.flatMap(({ id, season, load }) => [
      season && info && this.ask(`season:${season}`, () => loadSeasonBoard(season, info.season)),
      (!season || scope === 'all') && this.ask(`all:${id}`, load),
    ]);
    this.listener.changed();
    await Promise.all(asked);
  }

  private async ask(key: string, load: () => Promise<BoardView>): Promise<void> {
    const { boards } = this;
    if (boards.has(key) && boards.get(key)?.is !== 'failed') return;
    boards.set(key, asking);
    try {
      boards.set(key, { is: 'there', answer: await this.visit.whileHere(load()) });
    } catch (error) {
      boards.set(key, { is: 'failed', text: serverErrorText(error) });
    }
    this.listener.changed();
  }

  /** A failure keeps the earlier list. */
  private async askPrizes(): Promise<void> {
    const prizes = await this.visit.whileHere(server.prizesGet().catch(() => undefined));
    this.prizesFailed = !prizes;
    if (prizes) this.kept.prizes = prizes;
    this.listener.changed();
  }

  // Claiming

  /** Also when an earlier visit has claimed it. */
  isClaiming(season: number): boolean {
    return this.claiming.has(season) || isOnItsWay(`season ${season}`);
  }

  /** Answers whether the ZEK has arrived; nothing while that season is being claimed already. */
  async claim(season: number): Promise<boolean | undefined> {
    if (this.claiming.has(season)) return undefined;
    this.claiming.add(season);
    const step = (at: PaymentStep): void => {
      this.claimNote = { text: stepText(at), bad: false };
      if (this.visit.open) this.listener.changed();
    };
    const outcome = await this.visit.whileHere(claimSeason(season, step));
    this.claimNote = outcome.ok
      ? { text: translate('Claimed. It is in your wallet.'), bad: false }
      : { text: outcome.why, bad: !outcome.sent };
    if (outcome.ok) {
      const claimed = (prize: Prize): Prize =>
        prize.season === season ? { ...prize, claimed: true } : prize;
      this.kept.prizes = this.kept.prizes?.map(claimed);
    }
    this.claiming.delete(season);
    this.listener.changed();
    // Also after a failure: an earlier claim may have landed meanwhile.
    void this.askPrizes();
    return outcome.ok;
  }
}

function stepText(at: PaymentStep): string {
  if (at === 'wallet') return translate('Check your Selka Wallet to send the claim.');
  if (at === 'confirm') return translate('Sent. Waiting for the vault to pay...');
  return translate('Asking the village for your claim...');
}
