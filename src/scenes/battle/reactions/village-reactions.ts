// Waves, the Watch on its stumps, the village's goods, its totems and what lies on the road.
import { translate } from '../../../i18n/translate.ts';
import { gearById } from '../../../td/content/gear.ts';
import { itemById } from '../../../td/content/items.ts';
import {
  bomberRules,
  bomberSlime,
  monsters,
  runnerWolf,
  zekBear,
  zekWolf,
  type MonsterDef,
} from '../../../td/content/monsters.ts';
import { castName, castText } from '../../../td/content/totem-texts.ts';
import { wakeBerries } from '../../../td/rules/exchange/duel-blows.ts';
import { headCasts } from '../../../td/content/totems.ts';
import { isBossWave } from '../../../td/content/waves.ts';
import { gearTitle } from '../../../td/rules/village/gear-names.ts';
import { currentMusic, playMusic, sfx } from '../../../ui/audio.ts';
import type { BattleScene } from '../battle-scene.ts';
import { clipNames, playClip } from '../../../ombrel/clips.ts';
import { ringColors, timings } from '../constants.ts';
import { loadLostPicture } from '../run-end.ts';
import { tutorialActive } from '../../../ui/lessons/tutorial.ts';
import {
  BOON_GRANTED_LINES,
  BOON_REFUSED_LINES,
  BOSS_LINES,
  FIELD_LINES,
  waveNote,
} from '../speech/lines.ts';
import { pickOne } from '../../shared/pick-one.ts';
import { ring } from './field-reactions.ts';
import type { Reactions } from './reaction.ts';

/**
 * Scene time of the last word about a full bag. Minus infinity lets the first one through.
 */
let bagFullSaidAt = -Infinity;

/** The monster that a wave brings for the first time. */
function newMonster(battle: BattleScene, wave: number): MonsterDef | undefined {
  const { layout, pending } = battle.viewing;
  // The shared table comes first: a monster whose `from` is this wave wins over the special cases
  // of the grounds below.
  const known = monsters.find((monster) => monster.from === wave);
  if (known) return known;
  const onColiseum = layout === 'coliseum';
  if (onColiseum && wave === bomberSlime.from) return bomberSlime;
  if (layout === 'grove' && wave === bomberRules.clearing.from) return bomberSlime;
  // What follows is for a match with a single board. The two slimes above are announced in a duel
  // as well.
  if (battle.sim.boards.length > 1) return undefined;
  if (onColiseum && wave === runnerWolf.from) return runnerWolf;
  // The ZEK monsters have no fixed wave here. They count as new when a waiting spawn of this wave
  // carries the flag.
  const zekComes = pending.some((spawn) => spawn.zek && spawn.wave === wave);
  if (!zekComes) return undefined;
  // The ground decides which of them it is. On a ground other than these two, none is introduced,
  // even with a flagged spawn.
  return onColiseum ? zekWolf : layout === 'grove' ? zekBear : undefined;
}

function announceWave(battle: BattleScene, wave: number): void {
  // Undefined both when nothing new comes and when the newcomer has no note. The wave is then
  // announced like an ordinary one.
  const introduction = newMonster(battle, wave)?.resistNote;
  const note = introduction ?? pickOne(FIELD_LINES.waveIncoming);
  // A note for the wave replaces the whole sentence, number included. It is asked for only without
  // an introduction, so it cannot push aside what a new monster does.
  const remark = introduction === undefined ? waveNote(wave) : undefined;
  // The Coliseum has no shaman, but what a new monster does has to be told there, too.
  const alone = introduction === undefined || battle.myBoard.layout !== 'coliseum';
  const kind = introduction === undefined ? 'wave' : 'newcomer';
  battle.speech.remark(remark ?? translate('Wave {n}. {note}', { n: wave, note }), alone, kind);
}

/**
 * An id without a definition is shown as it stands, so the sentence still has a name in it.
 */
const titleOf = (gear: string): string => {
  const def = gearById(gear);
  return def ? gearTitle(def) : gear;
};

/**
 * Reactions that change the creatures on screen do not redraw them. They set `creaturesChanged`,
 * and the dispatcher redraws once after the last event, however many there were. Figures and plots
 * are touched for the viewed board, while speech is mostly kept for the owner.
 */
export const villageReactions: Reactions<
  | 'wave'
  | 'boss'
  | 'placed'
  | 'sold'
  | 'moved'
  | 'levelled'
  | 'towerDied'
  | 'towerRevived'
  | 'slept'
  | 'woke'
  | 'surge'
  | 'crystalLevel'
  | 'crystalShield'
  | 'crystalRapid'
  | 'boon'
  | 'totemPlaced'
  | 'totemSold'
  | 'totemLevel'
  | 'stoneCast'
  | 'drop'
  | 'pickup'
  | 'dropGone'
  | 'giftReady'
  | 'bagFull'
  | 'rushed'
  | 'banked'
  | 'interest'
  | 'scrapped'
  | 'reforged'
  | 'dead'
> = {
  wave: {
    when: 'own',
    run: (battle, { wave }, { time }) => {
      const { layout, event } = battle.myBoard;
      // On these boards `isBossWave` is asked with its second argument true, so the music has to
      // go by the same answer.
      const frequent = layout === 'coliseum' || event === 'hollow';
      // The boss music goes on into the next wave unless that one is no boss wave. Other music is
      // left alone.
      if (currentMusic() === 'boss' && !isBossWave(wave, frequent)) playMusic('pve');
      // A horn blown a moment ago has already announced the wave, so a second signal is left out.
      if (time - battle.horn.hornBlownAt > timings.hornSilence) sfx.wave();
      // The lessons do the talking while they run, and a remark about the wave would come on top
      // of them.
      if (!tutorialActive()) announceWave(battle, wave);
    },
  },
  boss: {
    when: 'own',
    run: (battle) => {
      playMusic('boss');
      sfx.wave();
      battle.speech.remark(pickOne(BOSS_LINES), true);
    },
  },

  // The Watch
  placed: {
    when: 'own or viewed',
    run: (battle, { col, row }, scope) => {
      // An event of the own board may arrive while the other one is on screen, so the tower is
      // looked for on the board it belongs to. It is found by its stump, as the event is read by
      // column and row.
      const board = scope.own ? battle.myBoard : battle.viewing;
      const tower = board.towers.find((one) => one.col === col && one.row === row);
      if (scope.viewed) {
        scope.creaturesChanged = true;
        // Marked before the redraw at the end of the batch, which can then tell a creature that
        // has just come from one that stood there.
        if (tower) battle.towers.landing.add(tower.id);
      }
      // Only the player's own placing can have a card waiting. `take` is not called for the other
      // board, so its towers cannot use one up.
      const card = tower && scope.own ? battle.placing.pendingPlace.take(tower) : undefined;
      // The card is compared with undefined, so a card of 0 would still count.
      if (!tower || card === undefined) return;
      // Remembers which card became which tower. The dispatcher drops the entry once the tower is
      // gone from the own board.
      battle.towers.placedIds.set(tower.id, card);
      battle.onPlaced(card);
    },
  },
  sold: { when: 'viewed', run: (_battle, _event, scope) => void (scope.creaturesChanged = true) },
  moved: {
    when: 'viewed',
    run: (battle, { from, to }, scope) => {
      scope.creaturesChanged = true;
      // The slide is asked for at once, while the views are redone only after the last event of
      // the batch.
      battle.placing.slideMoved(from, to);
    },
  },
  levelled: {
    when: 'viewed',
    run: (battle, { col, row }, scope) => {
      scope.creaturesChanged = true;
      const tower = battle.viewing.towers.find((one) => one.col === col && one.row === row);
      // While this clip plays, `towerAttackFx` leaves the figure alone, so a shot fired in the
      // meantime does not cut it off.
      if (tower) playClip(battle.towers.views.get(tower.id), clipNames.evolve, false, clipNames.idle);
      const plot = battle.plotAt(col, row);
      battle.effects.evolveBurst(plot.x, plot.y + 20);
      sfx.select();
    },
  },
  towerDied: {
    when: 'viewed',
    run: (battle, _event, scope) => {
      scope.creaturesChanged = true;
      // The other village's loss changes the picture but is neither heard nor spoken of.
      if (!scope.own) return;
      sfx.lose();
      battle.speech.say(
        translate('One of ours is down. A minute on the ground, or moonshards to have it back.'),
      );
    },
  },
  towerRevived: {
    when: 'viewed',
    run: (battle, { paid }, scope) => {
      scope.creaturesChanged = true;
      // A payment of 0 means that it got up without one, and that passes in silence. The figure is
      // redrawn either way.
      if (!scope.own || paid <= 0) return;
      sfx.select();
      battle.speech.say(translate('Back up. {n} moonshards.', { n: paid }));
    },
  },
  slept: {
    when: 'own or viewed',
    // Three views of one event: whoever looks at the board sees the creature sleep, its owner is
    // told what waking it costs, and the player it came from hears a short confirmation. Owner and
    // sender are told apart by `own` first, so nobody gets both sounds.
    run: (battle, { tower, from }, { own, viewed }) => {
      if (viewed) playClip(battle.towers.views.get(tower), clipNames.sleep, true);
      if (own) {
        sfx.nope();
        battle.speech.say(
          translate('One of the Watch has dozed off. {n} berries would wake it.', { n: wakeBerries }),
        );
      } else if (from === battle.mine) sfx.select();
    },
  },
  woke: {
    when: 'own or viewed',
    run: (battle, { tower }, { viewed }) => {
      // The sleep clip loops and would not end by itself.
      if (viewed) playClip(battle.towers.views.get(tower), clipNames.idle, true);
    },
  },
  surge: {
    when: 'viewed',
    run: (battle, { tower, col, row }) => {
      const plot = battle.plotAt(col, row);
      ring(battle, plot, ringColors.gold);
      const figure = battle.towers.views.get(tower);
      playClip(figure, clipNames.buff, false, clipNames.idle);
      if (figure) {
        // The figure grows from the scale it has now and comes back to it: 0.5 swells to 0.56 in
        // 140 ms and shrinks again in as long. Multiplying keeps the sign, so a mirrored figure
        // stays mirrored.
        const { scaleX, scaleY } = figure;
        battle.tweens.add({
          targets: figure,
          scaleX: scaleX * 1.12,
          scaleY: scaleY * 1.12,
          duration: 140,
          yoyo: true,
        });
      }
      sfx.select();
    },
  },

  // The crystal
  crystalLevel: {
    when: 'own',
    run: (battle, { level }, { viewed }) => {
      // The crystal on screen is the other village's while its board is viewed, so it grows only
      // if the own board is shown. Sound and speech come in both cases.
      if (viewed) {
        battle.crystal.grow();
        const { x, y } = battle.crystalMiddle();
        ring(battle, { x, y }, ringColors.crystal);
      }
      sfx.select();
      battle.speech.say(translate('The crystal hums louder. Level {n}.', { n: level }));
    },
  },
  crystalShield: {
    when: 'own',
    run: (battle) => {
      sfx.select();
      battle.speech.say(translate('A shield closes around the crystal.'));
    },
  },
  crystalRapid: {
    when: 'own',
    run: (battle) => {
      sfx.wave();
      battle.speech.say(translate('The crystal opens up.'));
    },
  },
  dead: {
    when: 'any',
    run: (battle, { board }) => {
      // The picture is asked for before the mode hears of the death, so that loading has begun
      // when the end of the run is handled. A lost board of somebody else needs no picture.
      if (board === battle.mine) loadLostPicture(battle);
      battle.mode.boardDead(board);
    },
  },

  // The gods and the totems
  boon: {
    when: 'own and viewed',
    run: (battle, { granted, roll, at }) => {
      const lines = granted ? BOON_GRANTED_LINES : BOON_REFUSED_LINES;
      // A granted wish is answered by the strike on the road, a refused one by a sound alone.
      if (granted) battle.effects.strikeTheRoad(at);
      else sfx.boonDenied();
      // The roll comes with the event, so the same event gives the same line: a roll of 7 with 3
      // lines takes the one at index 1. An empty list would leave nothing to say, so each list
      // needs at least one line.
      battle.speech.say(lines[roll % lines.length]!, true);
    },
  },
  totemPlaced: {
    when: 'own',
    run: (battle, _event, { viewed }) => {
      // The tray is the player's own and is rebuilt whatever is on screen. The board is drawn
      // again only if it is the one shown.
      if (viewed) battle.board.drawBoard();
      battle.totems.buildTotemTray();
    },
  },
  totemSold: {
    when: 'viewed',
    run: (battle, { refund }, { own }) => {
      // The old views go before the board is drawn, so the totem that was sold does not remain on
      // its plot.
      battle.totems.clearTotemViews();
      battle.board.drawBoard();
      if (!own) return;
      battle.totems.buildTotemTray();
      sfx.select();
      battle.speech.say(
        translate('The totem comes down and goes back on the tray. {n} moonshards back.', { n: refund }),
      );
    },
  },
  totemLevel: {
    when: 'viewed',
    run: (battle, { slot, level }, { own }) => {
      // The growth is shown on either board, but the sound and the line are for the one who paid.
      battle.totems.levelTotemFx(slot);
      if (!own) return;
      sfx.select();
      battle.speech.say(
        translate('The totem drinks the moonshards and stands taller. Level {n}.', { n: level }),
      );
    },
  },
  stoneCast: {
    when: 'viewed',
    run: (battle, { slot, ability, value, at }, { own }) => {
      ring(battle, battle.totemPos(slot), ringColors.violet);
      // For `skyfall` the strike on the road takes the place of the sound, also for the owner.
      if (ability === 'skyfall') battle.effects.strikeTheRoad(at);
      else if (own) sfx.boon();
      // Bloom adds a flash and a green ring at the crystal, on top of the violet ring at the
      // totem.
      if (ability === 'bloom') {
        battle.crystal.flash();
        const { x, y } = battle.crystalMiddle();
        ring(battle, { x, y }, ringColors.green);
      }
      // An ability that is not in the table still shows its effects, but nothing is said, since
      // name and text both come from the entry.
      const cast = headCasts.find(({ id }) => id === ability);
      if (!own || !cast) return;
      const words = { name: castName(cast.id), text: castText(cast.id, value) };
      battle.speech.remark(translate('{name}! {text}', words));
    },
  },

  // On the road and in the bag
  drop: {
    when: 'viewed',
    // A drop carries an item or a piece of gear. The item goes first if both are given.
    run: (battle, { id, drop, x, y, item, gear }) => battle.drops.showDrop(id, drop, x, y, item ?? gear),
  },
  pickup: {
    when: 'own or viewed',
    run: (battle, { id, reward, amount }, { own }) => {
      // What the other village picks up just fades from the road, as its reward is not the
      // player's.
      if (!own) return battle.drops.fadeDrop(id);
      battle.drops.takeDrop(id, reward, amount);
    },
  },
  dropGone: {
    when: 'viewed',
    run: (battle, { id }) => battle.drops.fadeDrop(id),
  },
  giftReady: { when: 'own', run: (battle) => battle.drops.bringPresents() },
  bagFull: {
    when: 'own and viewed',
    run: (battle, { item }, { time }) => {
      // A full bag can be reported again and again, and the toast would never leave the screen.
      // The distance is taken without its sign, so a clock that has jumped far back does not
      // silence it for long.
      if (Math.abs(time - bagFullSaidAt) < timings.bagFullGap) return;
      bagFullSaidAt = time;
      // An item that is not in the table gets the line without a name.
      const def = itemById(item);
      battle.items.sayToast(
        def
          ? translate('No room for the {name}. It stays where it fell.', { name: def.name })
          : translate('The bag is full. It stays where it fell.'),
      );
    },
  },
  rushed: {
    when: 'own and viewed',
    run: (battle, { shards }) => {
      // A rush that earned nothing floats no zero.
      if (shards > 0) battle.horn.floatShards(shards);
    },
  },
  banked: { when: 'own and viewed', run: () => sfx.coin() },
  interest: {
    when: 'own and viewed',
    run: (battle, { amount, bank }) => {
      const { banker } = battle.villagers;
      const text = translate('Interest: +{n}. The bank holds {bank}.', { n: amount, bank });
      // Both the words and the shards start from the banker. Without one on the ground, the
      // interest passes unseen.
      if (!banker) return;
      battle.speech.speak(banker, text, 170, 2600);
      battle.effects.shards.floatShardsAt({ x: banker.pos.x, y: banker.pos.y - 40 }, amount);
    },
  },
  scrapped: {
    when: 'own and viewed',
    // The piece has already been taken apart, so its title comes from its id through `titleOf`.
    run: (battle, { gear, shards }) => {
      sfx.coin();
      battle.speech.say(
        translate('{name} taken apart: +{n} moonshards.', { name: titleOf(gear), n: shards }),
      );
    },
  },
  reforged: {
    when: 'own and viewed',
    run: (battle, { gear }) => {
      sfx.mint(true);
      battle.speech.say(translate('The forge made a {name}. It is in the bag.', { name: titleOf(gear) }));
    },
  },
};
