// What the mission card calls each mission, and how its help card explains it.
import { translate } from '../../../i18n/translate.ts';
import type { StoryMission, StoryStop } from '../../../tables/story/types.ts';
import { monsters } from '../../../td/content/monsters.ts';
import { villageRules, type StockKind } from '../../../td/content/village.ts';
import { resourceName } from '../../../ui/drawing/keys.ts';

/**
 * Every text below puts the name behind other words, as in "Make {n} {what}", so it has to start
 * in lower case.
 */
export const goodsName = (kind: StockKind): string => resourceName(kind).toLowerCase();

/** Without a mission it is the closing row. */
export function missionText(stop: StoryStop, mission: StoryMission | undefined): string {
  // Stays undefined when the stop has no boss or its slug matches no monster, so the closing row
  // and the rockfall below each have wording for that.
  const boss = monsters.find(({ slug }) => slug === stop.boss)?.name;
  // Every case returns and there is no default, so under strict type checks a new mission kind
  // does not compile until it has a text here and in jobHelpText.
  switch (mission?.kind) {
    case undefined:
      // With 8 waves and no boss the row reads "Hold 8 waves"; a boss lengthens the same sentence
      // by its name.
      return boss
        ? translate('Hold {n} waves and beat the {boss}', { n: stop.waves, boss })
        : translate('Hold {n} waves', { n: stop.waves });
    case 'place':
      return translate('Put {n} Ombrels on the stumps', { n: mission.n });
    case 'stand':
      // Whatever is neither 'work' nor 'forge' falls through to the road text, which suits the
      // 'defense' that jobTargets singles out.
      if (mission.at === 'work') return translate('Put an Ombrel beside the farm house');
      if (mission.at === 'forge') return translate('Put an Ombrel beside the forge house');
      return translate('Put an Ombrel on a stump by the road');
    case 'make':
      // The number is held against tally.made, not against the stock, so the row does not ask for
      // the goods to be in store.
      return translate('Make {n} {what}', { n: mission.n, what: goodsName(mission.resource) });
    case 'set':
      return translate('Set a house to make {what}', { what: goodsName(mission.resource) });
    case 'walkers':
      return translate('Send {n} walkers up the road', { n: mission.n });
    case 'forge-stone':
      return translate('Forge a totem');
    case 'stand-stone':
      return translate('Stand a totem on a plot');
    case 'craft-item':
      return translate('Forge an item');
    case 'use-item':
      return translate('Use an item in the fight');
    case 'feast':
      return translate('Hold a feast: tap the crystal');
    case 'rubble':
      return translate('Shut a road with rubble {n} times', { n: mission.n });
    case 'rockfall':
      // The fallback is translated by itself before it goes into the sentence, so a stop without a
      // known boss never shows "undefined".
      return translate('Drop the rocks on the {boss}', { boss: boss ?? translate('last boss') });
    case 'equip':
      return translate('Put a rune or a charm on an Ombrel');
    case 'level':
      return translate('Level up an Ombrel');
    case 'light':
      return translate('Light {n} torches to their fullest', { n: mission.n });
  }
}

/**
 * Gets the mission but not the stop, so it cannot name the boss or the number of waves; the
 * closing row and the rockfall speak of "the last wave" and "the last boss" instead. Only the
 * kinds whose text has placeholders pass values along.
 */
export function jobHelpText(mission: StoryMission | undefined): string {
  switch (mission?.kind) {
    case undefined:
      return translate(
        'Keep the crystal standing until the last wave is beaten. The horn at the top right calls the next wave in early, and an early wave pays more moonshards.',
      );
    case 'place':
      return translate(
        'Tap a stump with a + on it, then choose an Ombrel from the tray. Each one costs moonshards, and every kill pays more.',
      );
    case 'stand':
      // The same three-way choice as in missionText; the two must agree, or the help would send
      // the player to another stump than the card asks for.
      if (mission.at === 'work') {
        return translate(
          'Whoever stands on the stump beside a farm house works it, and the house makes food, wood or stone. Tap that stump, then choose an Ombrel.',
        );
      }
      if (mission.at === 'forge') {
        return translate(
          'Whoever stands on the stump by the forge house spends food on walkers, who go up the road and hold it until they fall. Tap that stump, then choose an Ombrel.',
        );
      }
      // "By the crossing" goes with jobTargets, which narrows the road stumps with nearCrossing
      // before they are marked.
      return translate(
        'The stumps along the road are where Ombrels fight. Tap one by the crossing, then choose an Ombrel to stand on it.',
      );
    case 'set':
      // The mission is met once tally.set holds the resource, and it stays met when the house is
      // changed back afterwards.
      return translate(
        "Tap the badge beside a house's stump and choose {what}. A house makes one thing at a time, and changing it starts its clock again.",
        { what: goodsName(mission.resource) },
      );
    case 'make':
      return translate(
        'A house makes {what} while an Ombrel works it. Set a house to {what}, keep somebody on its stump, and every batch adds to the count.',
        { what: goodsName(mission.resource) },
      );
    case 'walkers':
      return translate(
        'The road house sends walkers up the road while an Ombrel stands on its stump, paying for each from the stock. Keep its worker there, and the houses making what it eats.',
      );
    case 'forge-stone':
      // forgeTargets marks the anvil only when some recipe lacks nothing that nobody is making;
      // until then the marks lead to the houses, as the last sentence here does.
      return translate(
        'Tap the anvil by the forge house and choose a totem. It is paid for in wood and stone, so set the houses to make them first.',
      );
    case 'stand-stone':
      return translate(
        'A forged totem waits on the totem tray. Tap an empty totem plot, then choose it: a totem helps every Ombrel on the ground at once.',
      );
    case 'craft-item':
      return translate(
        'Tap the anvil by the forge house and choose an item. It is paid for in wood and stone, and goes in the bag once it is made.',
      );
    case 'use-item':
      return translate(
        'Forged items wait in the item tray. Drag one onto the road, a monster or an Ombrel, whichever it is for. A War Drum works at any time.',
      );
    case 'feast':
      // Cost and share are read from villageRules, and jobTargets measures a shortage of food by
      // the same feastCost, so a changed rule reaches the text and the marks together.
      return translate(
        'A feast spends {n} food and mends {p}% of the crystal. Tap the crystal, then the food button under it. It only works while the crystal is hurt, or after the last wave if a job still asks for one.',
        { n: villageRules.feastCost, p: villageRules.feastPct },
      );
    case 'equip':
      return translate(
        'Runes and charms turn up on the road and go in the bag. Tap an Ombrel, then the helmet, choose one and press Wear. A rune only fits an Ombrel of its own class.',
      );
    case 'level':
      return translate(
        'Tap an Ombrel on a stump and press the green arrow. It costs moonshards, and an Ombrel a level up hits harder.',
      );
    case 'light':
      // The torches must burn together, but tally.lit keeps the best moment, so losing one after
      // the count was reached does not reopen the mission.
      return translate(
        'A torch only grows to its fullest while an Ombrel stands on the stump beside it. Get {n} of them burning at their fullest at the same time.',
        { n: mission.n },
      );
    case 'rubble':
      // Shutting counts and opening does not, so a single road can serve for a mission of 2: shut,
      // open, shut.
      return translate(
        'Put an Ombrel on the rune stone beside a road, then tap the lock by it to shut that road with rubble. It costs stone, and the monsters turn onto the other roads. The same lock opens a shut road, and shuts it again.',
      );
    case 'rockfall':
      // Once the last wave is beaten and no moonshards are left to fetch, canStillDo answers false
      // for this kind whatever the player has, and the mission is let off.
      return translate(
        'Put an Ombrel on the stump beside the rocks and save up the stone. Once the last boss is on the road, tap the skull button and they come down on it, wherever it walks.',
      );
  }
}
