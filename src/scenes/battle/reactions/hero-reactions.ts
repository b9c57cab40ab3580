// What the hero does and what becomes of it.
import { shake } from '../../../fx/shake.ts';
import { translate } from '../../../i18n/translate.ts';
import { heroEvolvedSlots } from '../../../ombrel/creatures/looks.ts';
import { partClass, type CreatureClass, type Slot } from '../../../td/content/creature.ts';
import { heroRespawnTicks } from '../../../td/rules/hero/hero-down.ts';
import { mostBerries } from '../../../td/rules/hero/hero.ts';
import { attackSound, sayVoice, sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { clipNames, currentTrack, playClip, playsClip } from '../../../ombrel/clips.ts';
import { ringColors } from '../constants.ts';
import type { WorldPoint } from '../points.ts';
import { ring } from './field-reactions.ts';
import { hitSound } from './hit-sound.ts';
import type { Reactions } from './reaction.ts';

/** Of the hero on screen. */
const heroPart = ({ viewing: { hero } }: BattleScene, slot: Slot): CreatureClass =>
  hero ? partClass(hero, slot) : 'beast';

/**
 * Goes by the hero of the board on screen, which need not be the player's own. Reactions that are
 * not bound to the viewed board have to check that before they use the point.
 */
function heroPoint(battle: BattleScene): WorldPoint | undefined {
  const { hero } = battle.viewing;
  return hero && battle.dropPoint(hero.x, hero.y);
}

/**
 * Shared by `heroSwing`, which is nothing more than this, and `heroHit`, which adds the mark and
 * the damage. Both run for the viewed board, hence the viewed hero's figure.
 */
function swing(battle: BattleScene): void {
  playClip(battle.viewedHero.figure, clipNames.bite, false, clipNames.idle, 1.4);
  attackSound(heroPart(battle, 'mouth'), 'bite');
}

/** The horn or the tail: its own effect, or a ring where there is none. */
export function showHeroCast(
  battle: BattleScene,
  slot: 'horn' | 'tail',
  at: { x: number; y: number },
  shown: boolean,
): void {
  // `shown` is worked out by the caller, so the effect has already been started when the clip
  // begins. When there was none, the ring keeps the cast from going unseen.
  playClip(battle.viewedHero.figure, clipNames.gore, false, clipNames.idle, 1.25);
  if (!shown) ring(battle, battle.dropPoint(at.x, at.y), ringColors.gold);
  attackSound(heroPart(battle, slot), 'cast');
}

/**
 * Two figures are in play: blows and casts move `viewedHero`, whoever owns it, while levels,
 * gathering and eating move `hero`, the player's own. Mixing them up would animate the wrong hero
 * while the other board is on screen.
 */
export const heroReactions: Reactions<
  | 'heroSwing'
  | 'heroHit'
  | 'heroAbility'
  | 'tailCast'
  | 'heroBlasted'
  | 'heroDied'
  | 'heroRespawn'
  | 'heroRevived'
  | 'heroLevel'
  | 'gatherStart'
  | 'gatherStop'
  | 'berry'
  | 'ate'
> = {
  heroSwing: { when: 'viewed', run: swing },
  heroHit: {
    when: 'viewed',
    run: (battle, { monster, damage, crit }) => {
      swing(battle);
      // The class of the mouth picks the mark on the monster, the same class that `swing` uses for
      // the sound.
      battle.effects.markHit(monster, heroPart(battle, 'mouth'), crit);
      battle.effects.floatDamage(monster, damage, crit);
    },
  },
  heroAbility: {
    when: 'viewed',
    run: (battle, { ability, x, y }) =>
      showHeroCast(battle, 'horn', { x, y }, battle.effects.castHornFx(ability, x, y)),
  },
  tailCast: {
    when: 'viewed',
    run: (battle, { tail, x, y }) =>
      showHeroCast(battle, 'tail', { x, y }, battle.effects.castTailFx(tail, x, y, battle.viewing)),
  },
  heroBlasted: {
    when: 'own and viewed',
    run: (battle, { damage }, { time }) => {
      battle.effects.floatHeroDamage(damage);
      shake(battle, 200, 0.006);
      hitSound('beast', time);
    },
  },
  heroDied: {
    when: 'own',
    run: (battle, _event, { before }) => {
      // Every further bite of the same tick fells it again.
      if (before.has('heroDied')) return;
      // Without a hero or a count on the board, the wait of a first-level hero is named. A count
      // of 0 is kept, since only a missing value falls back.
      const ticks = battle.myBoard.hero?.deadTicks ?? heroRespawnTicks(1);
      sfx.lose();
      // Ten ticks make a second, rounded up: 255 ticks are announced as 26 seconds.
      const n = Math.ceil(ticks / 10);
      battle.speech.say(translate('The hero is down. {n}s on the ground, then it gets up again.', { n }));
    },
  },
  heroRespawn: {
    when: 'own',
    run: (battle, _event, { viewed, before }) => {
      sfx.select();
      // `heroRevived` has said so, and what it has cost.
      if (viewed && before.has('heroRevived')) return;
      battle.speech.say(translate('The hero is back on its feet.'));
    },
  },
  heroRevived: {
    when: 'own and viewed',
    run: (battle, { paid }) => {
      // The hero on screen is the player's own here, because the reaction needs both own and
      // viewed.
      const at = heroPoint(battle);
      if (at) ring(battle, at, ringColors.gold);
      battle.speech.say(translate('Back on its feet. {n} moonshards.', { n: paid }));
    },
  },
  heroLevel: {
    when: 'own',
    run: (battle, { level }, { viewed }) => {
      // `heroPoint` reads the board on screen, so with the other board in view it would put the
      // ring around the other hero.
      const at = viewed ? heroPoint(battle) : undefined;
      if (at) ring(battle, { x: at.x, y: at.y + 20 }, ringColors.gold);
      sfx.select();
      sayVoice('level');
      battle.speech.remark(translate('The hero reaches level {n}.', { n: level }));
      const { heroMember: member } = battle;
      // Sound and speech are done by now. What follows changes the figure and needs the member it
      // is built from.
      if (!member) return;
      const slots = (of: number) => heroEvolvedSlots(of, member.evolved).length;
      // The figure is built anew only if this level evolves another slot: with 1 slot at level 4
      // and 2 at level 5, reaching 5 rebuilds it and reaching 4 from an equal count does not. The
      // call is not waited for.
      if (slots(level) !== slots(level - 1)) void battle.heroControl.spawnHero(member, level);
      else if (playsClip(battle.hero.figure, clipNames.idle)) {
        // Played only from idle, so that reaching a level does not cut short a bite, a cast or a
        // meal.
        playClip(battle.hero.figure, clipNames.buff, false, clipNames.idle);
      }
    },
  },
  gatherStart: { when: 'own', run: (battle) => playClip(battle.hero.figure, clipNames.eat, true) },
  gatherStop: {
    when: 'own and viewed',
    run: (battle) => {
      const { figure } = battle.hero;
      // Gathering loops the eat clip, while a berry eaten plays it once and returns to idle by
      // itself. The loop flag tells them apart, so the end of gathering does not break off a meal.
      if (playsClip(figure, clipNames.eat) && currentTrack(figure)?.loop)
        playClip(figure, clipNames.idle, true);
    },
  },
  berry: {
    when: 'own',
    run: (battle, { tree, berries }, { viewed }) => {
      // Noted before the early return below, so a berry counts as picked even without a hero. A
      // negative `tree` stands for no bush, and nothing bounces.
      battle.heroControl.berryPicked = true;
      if (viewed && tree >= 0) battle.heroControl.bounceBush(tree);
      if (battle.heroless) return;
      // Ends the looping eat clip that `gatherStart` began.
      playClip(battle.hero.figure, clipNames.idle, true);
      sfx.select();
      battle.speech.say(
        berries >= mostBerries
          ? translate('A berry. The pouch is full.')
          : translate('A berry. {n} in the pouch.', { n: berries }),
      );
    },
  },
  ate: {
    when: 'own',
    run: (battle) => {
      // Played once and then back to idle, unlike the loop of gathering.
      playClip(battle.hero.figure, clipNames.eat, false, clipNames.idle);
      sfx.select();
      battle.speech.say(translate('Better. The berry did its work.'));
    },
  },
};
