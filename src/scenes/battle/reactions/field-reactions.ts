// Monsters, creatures and the crystal: blows given and taken on the road.
import { shake } from '../../../fx/shake.ts';
import { translate } from '../../../i18n/translate.ts';
import { itemById } from '../../../td/content/items.ts';
import { fieldStartX } from '../../../td/rules/ground/field.ts';
import { playSample, sfx } from '../../../ui/audio.ts';
import { ITEM_KIND_COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { ringColors, timings } from '../constants.ts';
import type { MonsterView } from '../figures/monster-view.ts';
import type { WorldPoint } from '../points.ts';
import { towerAttackFx } from './attack.ts';
import { hitSound } from './hit-sound.ts';
import type { Reactions } from './reaction.ts';

/**
 * Slugs that `killed` checks for the ZEK to float and `escaped` for the line to speak.
 */
const zekMobs = ['zek-wolf', 'zek-bear'];

/**
 * Gives undefined for a monster without a view. Each caller picks its own way out: to show
 * nothing, or to use the crystal's foot or a point on the road. The result is a fresh object, so
 * it stays valid after the view moves or is removed.
 */
export function monsterPoint(battle: BattleScene, id: number): WorldPoint | undefined {
  const view = battle.monsters.views.get(id);
  return view && { x: view.worldX, y: view.worldY };
}

/**
 * `t` is where the ring's own time starts. Callers that draw two rings at one spot give the second
 * another value, so that the two do not coincide.
 */
export function ring(battle: BattleScene, at: WorldPoint, color: number, t = 0): void {
  battle.effects.rings.push({ x: at.x, y: at.y, t, color });
}

function ringAtCrystal(battle: BattleScene, color: number, t = 0): void {
  const { x, y } = battle.crystalMiddle();
  ring(battle, { x, y }, color, t);
}

/**
 * Throws 18 sparks in random directions, half of them gold and half orange, at speeds from 90 up
 * to 280.
 */
function burstSparks(battle: BattleScene, at: WorldPoint): void {
  for (let n = 0; n < 18; n++) {
    const angle = Math.random() * 2 * Math.PI;
    const speed = 90 + Math.random() * 190;
    // The 60 taken from `vy` lifts the whole burst, since y grows downwards on the screen: a spark
    // thrown straight sideways starts with a `vy` of -60.
    battle.effects.sparks.push({
      x: at.x,
      y: at.y,
      vx: Math.cos(angle) * speed,
      vy: Math.sin(angle) * speed - 60,
      t: 0,
      size: 2 + Math.random() * 3,
      color: n % 2 === 0 ? ringColors.gold : ringColors.orange,
    });
  }
}

/** Its body takes a moment to reach the ground. Then the village hears it, and sees what it was worth. */
function fellBoss(battle: BattleScene, view: MonsterView, shards: number, own: boolean): void {
  // Everything the delayed part needs from the view is read now, because `killed` takes the view
  // away right after this call. `viewGen` is kept to tell later whether the same view is still on
  // screen.
  const { viewGen } = battle;
  const { worldX: x, worldY: y, drawnDepth } = view;
  const near = battle.depthScale(y);
  battle.time.delayedCall(timings.bossFall, () => {
    // If the screen has changed during the fall, the dust, rings and sparks would land in a scene
    // they do not belong to.
    if (!battle.isCurrent(viewGen)) return;
    battle.effects.heavyFall(x, y, view.bodyWidth * near, drawnDepth + 0.01);
    ring(battle, { x, y }, ringColors.gold);
    ring(battle, { x, y }, ringColors.gold, 0.2);
    burstSparks(battle, { x, y: y - 30 });
    if (!own) return;
    // The height is scaled by the depth like the body: with a `headHeight` of 200 and a `near` of
    // 0.5 the shards start 60 above the ground.
    battle.effects.shards.floatShardsAt({ x, y: y - 0.6 * view.headHeight * near }, shards, { scale: 1.6 });
    playSample('beast_smash_attack', 0.5);
    // A stop of the story that this has won has a fanfare of its own.
    if (battle.running) sfx.win();
  });
}

export const fieldReactions: Reactions<
  | 'fired'
  | 'crystalFired'
  | 'killed'
  | 'escaped'
  | 'crystalHit'
  | 'exploded'
  | 'bombDropped'
  | 'bombBlast'
  | 'walkerBitten'
  | 'heroBitten'
  | 'burst'
  | 'used'
  | 'wardUp'
  | 'wardBitten'
  | 'wardFell'
  | 'wardSwing'
  | 'wardGone'
  | 'wardHit'
> = {
  fired: {
    when: 'viewed',
    run: (battle, event, { viewed, time }) => {
      const { monster, damage, crit, splash, dealt, mouth, x } = event;
      // The damage floats before the tower is looked up, so it is shown even when the tower that
      // fired has left the board.
      battle.effects.floatDamage(monster, damage, crit);
      // `splash` and `dealt` run side by side: entry n of one is the damage to monster n of the
      // other. A missing entry counts as 0.
      splash.forEach((id, n) => battle.effects.floatDamage(id, dealt[n] ?? 0));
      const tower = battle.viewing.towers.find(({ id }) => id === event.tower);
      if (tower) towerAttackFx(battle, { tower, monster, x, mouth, splash: splash.length > 0 }, viewed, time);
    },
  },
  crystalFired: {
    when: 'viewed',
    run: (battle, { monster, damage, splash, dealt }) => {
      battle.crystal.flash();
      battle.shots.shoot(battle.crystalX(), battle.crystalY(563.2), monster, ringColors.crystal, 'shard');
      battle.effects.floatDamage(monster, damage);
      splash.forEach((id, n) => battle.effects.floatDamage(id, dealt[n] ?? 0));
    },
  },
  killed: {
    when: 'viewed',
    // The spot and the view have to be read before `killView`, since the boss's fall and the ZEK
    // both start from them. The view is removed for every viewer, but dust, ZEK and coin belong to
    // the owner of the board.
    run: (battle, event, { own }) => {
      const spot = monsterPoint(battle, event.monster);
      const view = battle.monsters.views.get(event.monster);
      // The fall needs a view to take its place and size from. A boss without one skips it, and
      // with it the shards and the fanfare.
      if (event.boss && view) fellBoss(battle, view, event.shards, own);
      battle.monsters.killView(event.monster, event.slug);
      if (!own) return;
      if (event.dust > 0) battle.effects.floatDust(event.x, event.dust, spot);
      if (zekMobs.includes(event.slug)) battle.effects.floatZek(spot);
      if (event.slug === 'runner-wolf') sfx.coin();
    },
  },
  escaped: {
    when: 'viewed',
    run: (battle, { monster }, { own }) => {
      // The slug comes from the view, so it is read before the fade. Without a view it is empty,
      // which gives the shorter fade and the line about the runner.
      const slug = battle.monsters.views.get(monster)?.slug ?? '';
      battle.monsters.fadeView(monster, slug === 'zek-bear' ? 700 : 300);
      if (!own) return;
      battle.speech.remark(
        zekMobs.includes(slug)
          ? translate('The ZEK one got away, and its ZEK with it.')
          : translate('The runner got away, and its dust with it.'),
      );
    },
  },
  crystalHit: {
    when: 'viewed',
    // The monster bites in either case. A shield answers with a ring and no sound, while an open
    // crystal is hurt and heard, within the limits that `hitSound` sets.
    run: (battle, { monster, shielded }, { time }) => {
      battle.monsters.bite(monster);
      if (shielded) ringAtCrystal(battle, ringColors.crystal);
      else {
        battle.crystal.hurt(7);
        hitSound('plant', time);
      }
    },
  },
  exploded: {
    when: 'viewed',
    run: (battle, { monster, shielded }) => {
      const spot = monsterPoint(battle, monster);
      // The blast sits 30 above the monster's feet. If the monster has no view, it goes off at the
      // foot of the crystal.
      const at = spot ? { x: spot.x, y: spot.y - 30 } : battle.crystalFoot();
      battle.effects.glows.push({ ...at, t: 0 });
      ring(battle, at, ringColors.gold);
      ring(battle, at, ringColors.orange, 0.15);
      battle.effects.explode(at.x, at.y, 150);
      burstSparks(battle, at);
      sfx.shatter();
      // The blast itself looks the same with or without a shield. What differs is the answer of
      // the crystal: a ring, or a hurt crystal and a shaken screen.
      if (shielded) ringAtCrystal(battle, ringColors.crystal, 0.4);
      else {
        battle.crystal.hurt(16);
        shake(battle, 260, 0.007);
      }
    },
  },
  bombDropped: {
    when: 'viewed',
    run: (battle, { monster, x, lane }) => {
      // The figure on screen is the better guide to where the bomb leaves the monster. Field
      // position and lane stand in when there is no figure.
      const at = monsterPoint(battle, monster) ?? battle.roadPoint(x, lane);
      battle.bombs.dropGroundBomb(monster, at.x, at.y);
    },
  },
  bombBlast: {
    when: 'viewed',
    run: (battle, { bomb, x, lane, radius, hit, dealt }) => {
      // The bomb is taken off the road and its place used for the blast, so both happen at one
      // spot. A bomb that was never drawn falls back to the field position.
      const at = battle.bombs.takeGroundBomb(bomb) ?? battle.roadPoint(x, lane);
      battle.effects.explode(at.x, at.y, 0.55 * radius);
      shake(battle, 160, 0.005);
      hit.forEach((id, n) => battle.effects.floatDamage(id, dealt[n] ?? 0));
    },
  },
  walkerBitten: {
    when: 'viewed',
    run: (battle, { monster }, { time }) => {
      battle.monsters.bite(monster);
      hitSound('beast', time);
    },
  },
  heroBitten: {
    when: 'viewed',
    run: (battle, { monster }, { time }) => {
      battle.monsters.bite(monster);
      hitSound('beast', time);
    },
  },
  burst: {
    when: 'viewed',
    // Draws one ring in the middle and one at each end of the reach: x 300 with radius 80 gives
    // rings at 300, 220 and 380. An unknown item gets gold in place of the colour of its kind.
    run: (battle, { x, lane, radius, item }, { own }) => {
      const def = itemById(item);
      const color = def ? ITEM_KIND_COLORS[def.kind] : ringColors.gold;
      ring(battle, battle.roadPoint(x, lane), color);
      for (const end of [x - radius, x + radius]) {
        // An end that lies before the start of the field is moved up to it, so no ring is drawn
        // off the road.
        ring(battle, battle.roadPoint(Math.max(fieldStartX(), end), lane), color, 0.35);
      }
      if (own) sfx.wave();
    },
  },
  used: {
    when: 'viewed',
    run: (battle, event) => battle.effects.itemUsedFx(battle.viewing, event),
  },

  // Plants and friends on the road
  wardUp: {
    when: 'own and viewed',
    run: (battle, { ward, wardKind, x, y, summon }) => battle.wards.showWard(ward, wardKind, x, y, summon),
  },
  wardBitten: {
    when: 'own and viewed',
    run: (battle, { ward, hp, damage }) => battle.wards.hurtSummon(ward, hp, damage),
  },
  wardFell: { when: 'own and viewed', run: (battle, { ward }) => battle.wards.fellSummon(ward) },
  wardSwing: {
    when: 'own and viewed',
    // The swing and its number start together, so the damage does not wait for the clip to land.
    run: (battle, { ward, monster, damage }) => {
      battle.wards.swingSummon(ward, monster);
      battle.effects.floatDamage(monster, damage);
    },
  },
  wardGone: { when: 'viewed', run: (battle, { ward }) => battle.wards.fadeWard(ward) },
  wardHit: {
    when: 'viewed',
    run: (battle, { monster, damage, wardKind, x, y }) => {
      // A hit without damage floats no zero, but its thorns or pulse still show that the ward has
      // worked.
      if (damage > 0) battle.effects.floatDamage(monster, damage);
      const at = battle.dropPoint(x, y);
      if (wardKind === 'cactus') battle.effects.thornBurst(at.x, at.y);
      else battle.effects.wardPulse(at.x, at.y, wardKind);
    },
  },
};
