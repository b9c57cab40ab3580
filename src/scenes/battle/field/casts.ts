// Bosses cast on the Watch and elites on the horde: who is marked, what lands, and what the village makes of it.
import type Phaser from 'phaser';
import { castGlow, castGlowWidth, castTargetMark, skillHitFx } from '../../../fx/casts.ts';
import { castBurst } from '../../../fx/elite.ts';
import { castBrokenFx, cleanseFx, smokePuff } from '../../../fx/puffs.ts';
import { BUFF_COLORS, CAST_ANIMATIONS } from '../../../fx/tables.ts';
import { translate } from '../../../i18n/translate.ts';
import { putAtDepth } from '../../../render/pictures.ts';
import {
  bossCastsOf,
  type BossCast,
  type CastKind,
  type CastLook,
} from '../../../td/rules/horde/boss-cast-table.ts';
import type { EventFields, EventOf, SimEvent } from '../../../td/state/events.ts';
import type { Casting, CastMark, EliteBuff, Monster } from '../../../td/state/records.ts';
import { placeSound, playSample, sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { clipNames, playClip } from '../../../ombrel/clips.ts';
import { castLandSound, castStartSound } from '../fx/cast-sounds.ts';
import { Statuses } from '../fx/statuses.ts';
import type { WorldFit } from '../points.ts';
import type { Scope } from '../reactions/reaction.ts';
import type { BattleUnit } from '../units.ts';

/**
 * Shows the casts of bosses and elites, with their sounds and the advice given to the player.
 * Events bring what happens once: effects if the board is viewed, sound and speech if it is the
 * player's own. frame works from the state instead, and keeps the circles and marks in shown in
 * step with the monsters that are casting. Both ways end in dropCast, whichever comes first. An
 * elite's call without a figure waits in unseenCalls until frame can show it or the call is over.
 */
type CastEvent = Extract<SimEvent, { kind: 'bossCast' | 'bossCastHit' | 'bossCastBroken' | 'cleansed' }>;
type EliteEvent = Extract<SimEvent, { kind: 'eliteWind' | 'eliteCast' | 'eliteBroken' }>;

const castWarnings: Readonly<Record<CastKind, string>> = {
  kill: translate('A boss is marking one of ours to kill. Move it off that stump before the blow lands!'),
  freeze: translate('A boss is marking Ombrels to freeze. Move them, or stun the boss to break its cast.'),
  root: translate('A boss is marking stumps for its roots. Move those Ombrels while they can still move.'),
  poison: translate('A boss is marking Ombrels to poison. Move them, or cleanse them after.'),
  snuff: translate('He is reaching for a torch. Stun him, or it goes out.'),
};

const eliteWarnings: Readonly<Record<EliteBuff, string>> = {
  haste: translate('An elite is driving the horde around it faster. Bring it down first.'),
  fury: translate('An elite whips the horde around it into a fury: their bites hurt more.'),
  bulwark: translate('An elite shields the horde around it: every blow takes less.'),
  mend: translate('An elite is healing the horde around it.'),
  vigor: translate('An elite swells the horde around it with health.'),
  ward: translate('An elite wards the horde around it: holds and poison stick less.'),
};

/**
 * In seconds; a missing clip counts as 0 and is passed over by the same test.
 */
const shortestClip = 0.05;
/** The circle under a casting boss beside its body: it must be seen around the feet. */
const circleShare = 1.25;
/** Of the light around a calling elite, in world units. */
const callHeight = 105;

/** What each ground has said, for as long as the page lives: casts, "cleanse" and "elite:<buff>". */
const warned = new WeakMap<BattleScene, Set<string>>();

type Mark = Phaser.GameObjects.Container;

/** A cast in its wind-up, as it is shown. */
interface Shown {
  /** Which of the monster's casts it is. */
  i: number;
  cast: BossCast;
  /** Ticks of the wind-up that were left when it was last seen. */
  left: number;
  glow: Mark;
  /** Over the creatures, and last over the torch, if there is one. */
  marks: { mark: Mark; at: CastMark | undefined }[];
  /**
   * Undefined when the cast reaches for no torch; otherwise it is what torchSpot is asked with.
   */
  torch: number | undefined;
  /** How the world lay when they were placed. */
  world: WorldFit | undefined;
}

export class Casts implements BattleUnit {
  /**
   * By the monster's id, so a monster has at most one cast on show.
   */
  private readonly shown = new Map<number, Shown>();
  /** Elites that began to call before their figure was there, and the buff that they call for. */
  private readonly unseenCalls = new Map<number, EliteBuff>();
  private readonly statuses: Statuses;

  constructor(private readonly battle: BattleScene) {
    this.statuses = new Statuses(battle);
  }

  // --- Events ---

  onCastEvent(event: CastEvent, { viewed, own }: Scope): void {
    const { battle } = this;
    if (event.kind === 'bossCast') {
      // Ten ticks make a second, so a wind-up of 30 ticks gives the clip 3 seconds.
      if (viewed) this.playMonsterOnce(event.monster, event.ticks / 10);
      if (!own) return;
      castStartSound(event.look as CastLook);
      // Later it would be too late.
      this.warnOnce(event.cast, castWarnings[event.cast as CastKind], 'say');
    } else if (event.kind === 'bossCastHit') {
      // Before the checks of scope, so hits on a board that is not in view are noted too.
      this.statuses.noteFreeze(event.board, event);
      if (viewed) this.showHit(event);
      if (own) this.tellHit(event);
    } else if (event.kind === 'bossCastBroken') {
      // The spot can be missing even on the viewed board; then the cast is dropped without the
      // effect.
      const spot = viewed ? battle.monsters.monsterSpot(event.monster) : undefined;
      if (spot) castBrokenFx(battle, spot.x, spot.y, battle.worldFit().s);
      if (viewed) this.dropCast(event.monster);
      if (!own) return;
      sfx.select();
      if (battle.hasShaman()) battle.speech.say(translate('The boss lost its cast!'));
    } else if (viewed && event.paid > 0) {
      // Only a cleansing is left by now, and one that cost nothing passes without effect or sound.
      const { x, y, s } = battle.stumpSpot(event.col, event.row);
      cleanseFx(battle, x, y, s);
      placeSound('heal');
    }
  }

  onEliteCast(event: EliteEvent, { viewed, own }: Scope): void {
    if (event.kind === 'eliteBroken') return;
    const color = BUFF_COLORS[event.buff];
    if (event.kind === 'eliteWind') {
      if (viewed) this.showCall(event.monster, event.buff, event.ticks);
      return;
    }
    if (viewed) {
      this.ringAt(event.monster, color, 0.2);
      for (const id of event.targets) this.ringAt(id, color, 0.62);
    }
    if (!own) return;
    sfx.select();
    // The key holds the buff, so each kind of call is explained once.
    this.warnOnce(`elite:${event.buff}`, eliteWarnings[event.buff]);
  }

  /** The elite calls, and light gathers around it. */
  private showCall(id: number, buff: EliteBuff, ticks: number): void {
    const { battle } = this;
    const view = battle.monsters.views.get(id);
    const figure = view?.obj;
    if (!figure?.active) {
      // Only the buff is kept. The ticks would be out of date by the time the figure appears, so
      // showLateCalls reads them from the monster.
      this.unseenCalls.set(id, buff);
      return;
    }
    this.unseenCalls.delete(id);
    this.playMonsterOnce(id, ticks / 10);
    const height = callHeight * battle.worldFit().s * battle.depthScale(view!.worldY);
    // The last number is milliseconds, 100 for each tick; the small step in depth puts the light
    // just before the figure.
    const shown = castBurst(battle, buff, figure.x, figure.y, height, figure.depth + 0.01, 100 * ticks);
    // Where no burst could be shown, a ring stands in for it.
    if (!shown) this.ringAt(id, BUFF_COLORS[buff], 0.45);
  }

  /** Many an elite calls with its first step, before there is anything to see of it. */
  private showLateCalls(monsters: readonly Monster[]): void {
    // showCall may delete the entry or set the same key again. A Map allows both during the loop
    // and does not visit the key twice.
    for (const [id, buff] of this.unseenCalls) {
      // A monster that is gone, or whose wind-up has run out, has its call forgotten unseen.
      const left = monsters.find((one) => one.id === id)?.eliteWind;
      if (left) this.showCall(id, buff, left);
      else this.unseenCalls.delete(id);
    }
  }

  /** Plays the first clip of the list that the figure has, fitted to the time given. */
  playMonsterOnce(id: number, seconds: number, clips: readonly string[] = CAST_ANIMATIONS): boolean {
    const figure = this.battle.monsters.views.get(id)?.obj;
    if (!figure?.active) return false;
    for (const clip of clips) {
      const duration = figure.findAnimation(clip)?.duration ?? 0;
      if (duration <= shortestClip) continue;
      // A clip of 2 seconds for a time of 3 plays at about 0.67. One of 4 seconds for a time of 1
      // would need 4 and is held at 1.6, so it does not fit the time exactly.
      const speed = Math.min(1.6, Math.max(0.5, duration / seconds));
      playClip(figure, clip, false, clipNames.idle, speed);
      return true;
    }
    return false;
  }

  // --- The wind-up ---

  frame(time: number): void {
    this.statuses.frame(time);
    const { monsters } = this.battle.viewing;
    if (this.unseenCalls.size > 0) this.showLateCalls(monsters);
    let casts = 0;
    for (const monster of monsters) {
      // A dead monster counts as not casting, even if its record still holds the cast.
      const shown = monster.casting && monster.hp > 0 ? this.show(monster, monster.casting) : undefined;
      if (!shown) continue;
      casts++;
      // Refreshed while the cast runs, so that the last value is still there to judge by once the
      // cast has vanished.
      shown.left = monster.casting?.ticks ?? 0;
      this.place(monster, shown);
    }
    // Each counted monster has an entry in shown, so equal numbers mean that no cast has ended and
    // the search can be skipped.
    if (this.shown.size === casts) return;
    for (const [id, { cast, marks, left }] of this.shown) {
      if (monsters.some((one) => one.id === id && one.casting && one.hp > 0)) continue;
      // No events come from a board that is played elsewhere: a cast that was nearly done has landed.
      const hit = !this.battle.viewsOwn && left <= 2 ? marks.flatMap(({ at }) => at ?? []) : [];
      // Has the fields of a bossCastHit so that showHit can take it. On the player's own board hit
      // is empty and this only clears the marks, as the event brings the effects. Elsewhere a cast
      // last seen with 2 ticks left counts as landed, one with 3 as broken off.
      const landed = { monster: id, cast: cast.kind, look: cast.look, hit, torch: undefined };
      this.statuses.noteFreeze(this.battle.viewBoard, landed);
      this.showHit(landed);
    }
  }

  viewChanged(): void {
    // Calls and casts both belong to the board that was in view, so neither may outlast the
    // change.
    this.unseenCalls.clear();
    this.destroy();
  }

  destroy(): void {
    for (const id of this.shown.keys()) this.dropCast(id);
  }

  private show(monster: Monster, casting: Casting): Shown | undefined {
    const known = this.shown.get(monster.id);
    // The same cast keeps its pictures; building them anew on each frame would start their pulse
    // over and over.
    if (known && isSameCast(known, casting)) return known;
    const { i, marks, torch } = casting;
    // i is an index into the casts of this kind of monster. Without an entry nothing is shown, and
    // frame leaves the monster out of its count.
    const cast = bossCastsOf(monster.def.slug)[i];
    if (!cast) return undefined;
    // On the player's own board the bossCast event starts the clip. Elsewhere it starts here, and
    // only for a new cast, not when the marks of a known one change.
    if (!known && !this.battle.viewsOwn) this.playMonsterOnce(monster.id, casting.ticks / 10);
    // Before the new entry takes its place: once overwritten, the old pictures could no longer be
    // reached to destroy them.
    this.dropCast(monster.id);
    // The torch adds one undefined place at the end, so two creatures and a torch make three
    // marks. isSameCast relies on that order.
    const places = [...marks, ...(torch === undefined ? [] : [undefined])];
    const shown: Shown = {
      i,
      cast,
      left: casting.ticks,
      glow: castGlow(this.battle, cast.kind),
      marks: places.map((at) => ({ at, mark: castTargetMark(this.battle, cast.kind) })),
      torch,
      world: undefined,
    };
    this.shown.set(monster.id, shown);
    return shown;
  }

  private place(monster: Monster, shown: Shown): void {
    const { battle } = this;
    const world = battle.worldFit();
    const { s } = world;
    const spot = battle.monsters.monsterSpot(monster.id);
    const view = battle.monsters.views.get(monster.id);
    shown.glow.setVisible(spot !== undefined);
    if (spot && view) {
      const body = view.bodyWidth * battle.depthScale(view.worldY);
      // A body as wide as the glow gives 1.25; one twice as wide would give 2.5 and is held at
      // 2.4. The circle never shrinks below its own size.
      const wide = Math.min(2.4, Math.max(1, (circleShare * body) / castGlowWidth));
      shown.glow.setPosition(spot.x, spot.y).setScale(s * wide, s * wide * battle.style.castCircleFlat);
      // Just behind the body, and set on each frame because the monster moves.
      putAtDepth(shown.glow, view.drawnDepth - 0.0005);
    }
    // Stumps and torches stand still.
    if (shown.world === world) return;
    // The test above goes by the identity of the object, not its numbers. A new entry has no world
    // yet, so its marks are placed at least once.
    shown.world = world;
    for (const { mark, at } of shown.marks) {
      const foot = at ? battle.stumpSpot(at.col, at.row) : this.torchFoot(shown.torch, s);
      mark.setVisible(foot !== undefined);
      // Raised above the foot by 40 on a stump and 30 at a torch, scaled with the place.
      if (foot) mark.setPosition(foot.x, foot.y - (at ? 40 : 30) * foot.s).setScale(0.9 * foot.s);
    }
  }

  private torchFoot(torch: number | undefined, s: number): { x: number; y: number; s: number } | undefined {
    const spot = torch === undefined ? undefined : this.battle.torchSpot(torch);
    // Adds the world's scale, which gives a torch the same shape of answer as stumpSpot.
    return spot && { ...spot, s };
  }

  private dropCast(id: number): void {
    const shown = this.shown.get(id);
    // Does nothing for an unknown id, so an event and frame may both end the same cast.
    if (!shown) return;
    shown.glow.destroy();
    for (const { mark } of shown.marks) mark.destroy();
    this.shown.delete(id);
  }

  // --- What lands ---

  private showHit({ monster, look, hit, torch }: EventFields['bossCastHit']): void {
    const { battle } = this;
    for (const { col, row } of hit) {
      const { x, y, s } = battle.stumpSpot(col, row);
      skillHitFx(battle, look as CastLook, x, y, s);
    }
    const torchSpot = torch === undefined ? undefined : battle.torchSpot(torch);
    if (torchSpot) {
      smokePuff(battle, torchSpot.x, torchSpot.y, battle.worldFit().s);
      playSample('beast_cast_hit', 0.25);
    }
    // Last, and also when nobody was hit, so that frame can use showHit to clear away any cast
    // that has ended.
    this.dropCast(monster);
  }

  private tellHit({ cast, look, hit, torch }: EventOf<'bossCastHit'>): void {
    const { battle } = this;
    // A cast that met nobody and no torch passes without sound or advice.
    if (hit.length === 0 && torch === undefined) return;
    castLandSound(look as CastLook, cast as CastKind);
    if (cast === 'snuff') {
      if (battle.hasShaman()) {
        battle.speech.say(translate('A torch is out. Tend it again to bring the light back.'));
      }
    } else if (cast !== 'kill') {
      // One key for freeze, root and poison together: the hint is given once, whichever lands
      // first. A kill gets none.
      this.warnOnce(
        'cleanse',
        translate('Tap a frozen, rooted or poisoned Ombrel to cleanse it for moonshards, or wait it out.'),
      );
    }
  }

  /** Not in a recording, where nobody can do anything about it: the player still has to be told in their own fight. */
  private warnOnce(what: string, text: string, how: 'say' | 'explain' = 'explain'): void {
    const { battle } = this;
    const said = warned.get(battle) ?? new Set();
    if (!battle.mode.canAct || said.has(what)) return;
    // add returns the set itself, so this both notes the warning and stores a set that was made
    // just now.
    warned.set(battle, said.add(what));
    battle.speech[how](text);
  }

  private ringAt(id: number, color: number, t: number): void {
    // Rings take world units, unlike the screen spots used for the other effects; a monster
    // without a view gets none.
    const view = this.battle.monsters.views.get(id);
    if (view) this.battle.effects.rings.push({ x: view.worldX, y: view.worldY, t, color });
  }
}

function isSameCast({ i, marks, torch }: Shown, casting: Casting): boolean {
  if (i !== casting.i || torch !== casting.torch) return false;
  // Without the torch's own mark, which casting.marks does not count.
  const towers = torch === undefined ? marks.length : marks.length - 1;
  if (towers !== casting.marks.length) return false;
  // Compares the towers in order. The assertions hold because the counts are equal by now and the
  // one place without a creature is the last.
  for (let n = 0; n < towers; n++) if (marks[n]!.at!.tower !== casting.marks[n]!.tower) return false;
  return true;
}
