// A run on the road: one village holds out until its crystal falls or the player has had enough.
import { translate } from '../../../i18n/translate.ts';
import { needsNewPage, needsProof } from '../../../net/identity/identity.ts';
import { checkpoint, checkpointEvery, type Checkpoint } from '../../../td/replay/check.ts';
import { sfx } from '../../../ui/audio.ts';
import { goTo } from '../../routes.ts';
import type { BattleScene } from '../battle-scene.ts';
import { timings } from '../constants.ts';
import { runClock } from '../pace.ts';
import { runResults } from '../run-end.ts';
import { battleServices, type RunStart } from '../services.ts';
import { FALL_LINES } from '../speech/lines.ts';
import { pickOne } from '../../shared/pick-one.ts';
import type { NamedUnits } from '../units.ts';
import type { BattleMode, Fight, LeaveQuestion } from './mode.ts';
import { loadParty, type Party } from './party.ts';
import { roadRunOptions, vouchedCreatures, type RoadRun } from './run-options.ts';
import type { RunPlan } from './run-plan.ts';

/** Ticks. */
const keepEvery = 3 * checkpointEvery;

export class RunMode implements BattleMode {
  readonly kind = 'run';
  readonly canAct = true;
  readonly canPause = true;
  readonly warmMs = timings.warmRoad;
  /** They show the server where its own playing of the run parts from this one. */
  private readonly checkpoints: Checkpoint[] = [];

  constructor(
    private readonly battle: BattleScene,
    private readonly plan: RunPlan,
  ) {}

  // --- The start ---

  async prepare(stays: () => boolean): Promise<Fight | undefined> {
    const { battle, plan } = this;
    const party = await loadParty(battle.heroless, plan);
    if (!stays()) return undefined;
    const start = await this.startRun(party);
    // The server has ended the player's session, and would count nothing: the square knows the way to another one.
    if (plan.recorded && (needsProof() || needsNewPage())) return void goTo(battle, 'Home');
    const talents = (start.online && start.talents) || (await battleServices.loadTalents());
    if (!stays()) return undefined;

    const { hero, totems, stones, items } = party;
    const run: RoadRun = {
      start,
      ground: battle.simGround(),
      hero,
      items,
      stones,
      talents,
      vouched: plan.vouchedWatch,
      afflicted: plan.afflicted,
      lastWave: plan.lastWave,
      wornTitle: battleServices.wornTitle,
    };
    if (plan.spendsStones) void battleServices.burnStones(totems);
    const vouched = vouchedCreatures(run);
    const bench = party.bench.filter((card) => vouched?.some(({ id }) => id === card.id) ?? true);
    const sim = battle.createSim(start.seed, roadRunOptions(run));
    return { sim, seed: start.seed, online: start.online, hero, bench, totems };
  }

  private async startRun({ hero, bench, totems, items }: Party): Promise<RunStart> {
    if (!this.plan.recorded) return { seed: String(Date.now()), online: false, startedAt: null };
    return battleServices.startRun(this.plan.runKind, {
      ids: [...(hero ? [hero] : []), ...bench].map((card) => card.id),
      hero: hero?.id,
      totems,
      items,
      layout: this.battle.simGround().layout === 'grove' ? 'grove' : undefined,
    });
  }

  units(): NamedUnits {
    // A phone closes a page that is out of sight without another word.
    const keep = (): void => {
      if (document.hidden) this.keepOnDevice();
    };
    const outOfSight = {
      started: () => document.addEventListener('visibilitychange', keep),
      destroy: () => document.removeEventListener('visibilitychange', keep),
    };
    return { outOfSight };
  }

  private keepOnDevice(): void {
    const { battle, plan, checkpoints } = this;
    if (!battle.online) return;
    const { settle, local } = runResults(battle, plan, checkpoints, true);
    const { wave, kills, gained, dust, candy } = local;
    // Once the fight has ended, `runEnded` has banked the candy.
    const night = battle.running && candy !== undefined ? { wave, candy } : undefined;
    battleServices.keepUnsettledRun(settle, { wave, kills, gained, dust }, night);
  }

  // --- Under way ---

  advance(_time: number, delta: number): void {
    const { battle } = this;
    runClock(battle, delta, () => {
      battle.stepTick();
      const { tick } = battle.sim;
      if (tick % checkpointEvery === 0) this.checkpoints.push(checkpoint(battle.sim));
      // A page that crashes has no last word.
      if (tick % keepEvery === 0 && battle.running) this.keepOnDevice();
    });
  }

  // --- The end ---

  boardDead(): void {
    const { battle } = this;
    if (!battle.running) return;
    this.endRun(false);
    battle.speech.say(pickOne(FALL_LINES));
    sfx.lose();
  }

  leaveQuestion(): LeaveQuestion {
    const { wave: n } = this.battle.myBoard;
    const text = this.battle.online
      ? translate('The run ends here at wave {n}. What it has earned so far comes home with you.', { n })
      : translate('The run ends here at wave {n}, and a run nobody finishes is not written down.', { n });
    return { title: translate('LEAVE THE ROAD?'), text, confirm: translate('Leave') };
  }

  quit(): void {
    this.endRun(true);
  }

  /** Ends the run once and hands it over to the results. */
  endRun(left: boolean): void {
    const { battle, plan } = this;
    if (!battle.running) return;
    battle.running = false;
    battle.guard.run('runEnded', () => plan.runEnded?.(battle.myBoard));
    // The results open later, and without a network later still.
    this.keepOnDevice();
    const results = runResults(battle, plan, this.checkpoints, left);
    // The scene's timers go with it, so whoever leaves in the meantime is not fetched back.
    if (left) goTo(battle, 'Results', results);
    else battle.time.delayedCall(timings.runResults, () => goTo(battle, 'Results', results));
  }
}
