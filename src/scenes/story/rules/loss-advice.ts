// What the results advise after a lost day. `npm run sim -- --stop all --careless` judges it by playing.
import { translate } from '../../../i18n/translate.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import { topCreatureLevel } from '../../../td/content/top-levels.ts';
import { canAfford, recipeById, stockKinds } from '../../../td/content/village.ts';
import { crystalSpells } from '../../../td/rules/village/crystal.ts';
import { groundConfig } from '../floors.ts';
import type { Loss } from './loss.ts';
import { goodsName } from './mission-texts.ts';

/** A habit that holds days, and may be missing. */
export type Habit =
  | 'rocks'
  | 'levels'
  | 'flag'
  | 'stands'
  | 'rows'
  | 'torches'
  | 'crystal'
  | 'food'
  | 'sender'
  | 'eggs'
  | 'totems'
  | 'gear'
  | 'surges'
  /** Nothing names it: whoever does not know who belongs where holds more days without. */
  | 'roads';

interface Advice {
  readonly habit: Habit;
  /** What shows that it was missing. Whoever has done as the text says must not read it again. */
  readonly shows: (loss: Loss, stop: StoryStop) => boolean;
  readonly says: (loss: Loss, stop: StoryStop) => string;
}

/** More than is left to somebody who spends as they earn. */
const manyLevels = 4;
/** No more than these lose the later waves, whatever their levels. */
const fewOmbrels = 6;
/** On the last three days the crystal's turn comes only after this wave. */
const earlyUntil = 12;
/** From so many on their surges are felt. */
const fewAtTop = 3;
/** A few pieces too many lie in everybody's gear bag. */
const manyUnequipped = 5;
/** Two of them break most bosses. */
const eggsForBoss = 2;
/** Up to this wave the forge has better things to make than totems. */
const totemsAfter = 10;
/** After this one nobody gets far without any. */
const neededAfter = 20;
/** The waves after this one are much easier with the crystal's rapid fire. */
const rapidFireAfter = 15;

const egg = recipeById('thunder-egg')!.cost;
const totem = recipeById('stone')!.cost;
const mapOf = ({ floor }: StoryStop) => groundConfig(floor).floor;

const isEarly = ({ reached }: Loss): boolean => reached <= earlyUntil;

/** Only there do monsters come with the strength of later waves. */
const isLastThree = ({ hpLead }: StoryStop): boolean => hpLead !== undefined;

/** Whoever keeps one house on food comes nowhere near it. At the end of a long day less of it is felt. */
function hungryPct(loss: Loss, { floor }: StoryStop): number {
  if (loss.reached > 30) return 10;
  // There the first stone comes before any food.
  return floor === 'pass' && isEarly(loss) ? 50 : 30;
}

/** They could have been had, too: the houses made enough for them, and in the den all totems were there. */
function lacksEggs({ toBoss, eggs, made, forged, plots }: Loss, { floor }: StoryStop): boolean {
  const price = stockKinds.reduce((sum, kind) => sum + eggsForBoss * egg[kind], 0);
  const isTurn = floor !== 'den' || forged >= plots;
  return toBoss && isTurn && eggs < eggsForBoss && made >= price;
}

/** On the short days that a boss decides by itself, whatever the walkers eat is missed in the eggs. */
const needsWalkers = ({ walkersDecide, waves }: StoryStop): boolean => walkersDecide === true || waves > 10;

/** The first boss of a long night in the village comes before anybody could forge an egg. */
const isNightBoss = ({ toBoss, reached }: Loss, { night, floor, waves }: StoryStop): boolean =>
  toBoss && night === true && floor === undefined && reached < waves;

const moreEggs: Pick<Advice, 'habit' | 'says'> = {
  habit: 'eggs',
  says: () =>
    translate('Have two Thunder Eggs ready for a boss. They want {n} stone, {m} wood and {f} food.', {
      n: eggsForBoss * egg.stone,
      m: eggsForBoss * egg.wood,
      f: eggsForBoss * egg.food,
    }),
};

/** In the order in which mending it wins the day. */
const advices: readonly Advice[] = [
  {
    habit: 'rocks',
    shows: ({ rocksKept }) => rocksKept,
    says: (_, stop) => {
      const { stone, wardPct } = mapOf(stop).rockfall!;
      return translate(
        'The last boss keeps {p}% of its health until the rocks land on it. Save {n} stone, put somebody on the stump beside them, and tap the skull.',
        { p: wardPct, n: stone },
      );
    },
  },
  {
    habit: 'levels',
    shows: ({ levels }) => levels >= manyLevels,
    says: ({ purse, stood, standable }) =>
      stood < standable
        ? translate(
            'There were {n} moonshards left over, and they bite nobody in the purse. Buy another Ombrel, or a level, as soon as you can pay for it.',
            { n: purse },
          )
        : translate(
            'There were {n} moonshards left over, and they bite nobody in the purse. Buy a level as soon as you can pay for one.',
            { n: purse },
          ),
  },
  {
    habit: 'flag',
    shows: ({ flagAmiss }) => flagAmiss,
    says: (_, { floor }) => {
      if (floor === undefined)
        return translate('The walkers stood where the others do not reach. Drag their flag to the crossing.');
      return floor === 'pass'
        ? translate(
            'The walkers stood where few of the others reach. Drag their flag to just below the stone on the right.',
          )
        : translate('The walkers met hardly anybody where their flag stood. Drag it close to the crystal.');
    },
  },
  {
    habit: 'stands',
    shows: ({ stood, standable }) => stood <= fewOmbrels && standable > fewOmbrels + 3,
    says: ({ stood, standable }) =>
      translate(
        '{n} Ombrels stood, and there was room for {m}. Fill the stumps by the road before you buy levels.',
        { n: stood, m: standable },
      ),
  },
  {
    habit: 'rows',
    shows: ({ shortBehind }) => shortBehind,
    says: () =>
      translate(
        'Whoever stood in the back row hardly reached the road. Squelch, Sizzle and Trickle do: put them there, and the others in front.',
      ),
  },
  {
    habit: 'torches',
    shows: ({ dimTorch }) => dimTorch,
    says: (_, { floor }) =>
      floor === 'den'
        ? translate(
            'A torch lights as far as its keeper reaches. Put Squelch and Sizzle by the two nearest to the crystal.',
          )
        : translate(
            'A torch lights as far as its keeper reaches. Of the three, Squelch belongs by the lowest one and Sizzle by the left one.',
          ),
  },
  {
    ...moreEggs,
    // The dryad decides the first half of that day.
    shows: (loss, stop) => stop.floor === 'pass' && isEarly(loss) && lacksEggs(loss, stop),
  },
  {
    habit: 'crystal',
    shows: (loss, stop) =>
      stop.waves > 10 && loss.crystalLevel === 1 && !(isLastThree(stop) && isEarly(loss)),
    says: () =>
      translate(
        'The crystal was still at its first level. Tap it and raise it, too: it then stands more bites.',
      ),
  },
  {
    habit: 'food',
    shows: (loss, stop) => needsWalkers(stop) && loss.hungry >= hungryPct(loss, stop),
    says: ({ meal }, { floor }) =>
      floor === 'pass'
        ? translate(
            'Only walkers make a boss stand still, and they had no {what}. Keep one house on it once {n} stone are dug.',
            { what: goodsName(meal), n: egg.stone },
          )
        : translate(
            'Only walkers make a boss stand still, and they had no {what}. Keep one house on it from the first wave to the last.',
            { what: goodsName(meal) },
          ),
  },
  {
    habit: 'sender',
    shows: ({ sender }, stop) => needsWalkers(stop) && sender === 0,
    says: () =>
      translate(
        'The stump by the forge stood empty, and walkers set out from nowhere else. Put somebody there.',
      ),
  },
  {
    habit: 'sender',
    // Elsewhere the fighters miss those levels.
    shows: ({ sender, lowest }, { walkersDecide }) =>
      walkersDecide === true && sender < topCreatureLevel && sender <= lowest,
    says: () =>
      translate('Walkers take after whoever sends them, and nobody had a lower level. Raise that one first.'),
  },
  {
    habit: 'eggs',
    shows: ({ toBoss, eggsKept }) => toBoss && eggsKept > 0,
    says: () => translate('There was a Thunder Egg left in the bag. Drag it onto the boss.'),
  },
  {
    habit: 'food',
    shows: (loss, stop) => isNightBoss(loss, stop) && !loss.onlyFood,
    says: () =>
      translate(
        'Only walkers make a boss stand still. Keep both farms on food until it falls, and raise whoever sends them.',
      ),
  },
  {
    habit: 'eggs',
    // Whoever works both houses from the beginning has the goods for them.
    shows: ({ toBoss, eggs, reached }, { floor, waveBosses }) =>
      floor === 'peak' && toBoss && eggs < eggsForBoss && reached < waveBosses![1]!.wave,
    says: (_, { waveBosses }) =>
      translate(
        'Forge one Thunder Egg before wave {n} and another while the walkers hold the boss. For that, both house stumps come first.',
        { n: waveBosses![0]!.wave },
      ),
  },
  { ...moreEggs, shows: (loss, stop) => lacksEggs(loss, stop) && !isNightBoss(loss, stop) },
  {
    habit: 'crystal',
    shows: ({ reached, rapidFires }) => reached > rapidFireAfter && rapidFires === 0,
    says: () =>
      translate(
        'The crystal has a rapid fire from level {n}, and it never came to that. Raise it, tap it, and tap the bolt whenever it is ready.',
        { n: crystalSpells.rapid.level },
      ),
  },
  {
    habit: 'surges',
    shows: ({ atTop, surges }) => atTop >= fewAtTop && surges < atTop,
    says: ({ atTop }) =>
      translate(
        '{n} Ombrels had come to their last level, and hardly ever surged. When a blue light shines by the level, tap them, and then the surge.',
        { n: atTop },
      ),
  },
  {
    habit: 'gear',
    shows: ({ unequipped }) => unequipped >= manyUnequipped,
    says: ({ unequipped }) =>
      translate(
        '{n} things in the gear bag were better than what somebody wore. Tap the stone with the lightning, and hand them out.',
        { n: unequipped },
      ),
  },
  {
    habit: 'totems',
    shows: ({ reached, totems, forged, plots, stock }) =>
      reached > totemsAfter &&
      forged < plots &&
      (canAfford(stock, totem) || (totems === 0 && reached > neededAfter)),
    says: () =>
      translate(
        'A totem helps everybody at once, and there was a plot free. The forge makes one of {n} wood and {m} stone.',
        { n: totem.wood, m: totem.stone },
      ),
  },
  {
    habit: 'torches',
    shows: ({ keeperFell }) => keeperFell,
    says: () =>
      translate(
        'Nobody hits what stands in the dark, and a torch shrinks when its keeper falls. Get them up again at once.',
      ),
  },
];

/** More than two at a time are not remembered. */
const mostAdvices = 2;

/** What was missing, that first whose mending wins the most. */
export function missingHabits(stop: StoryStop, loss: Loss): Advice[] {
  const missing = advices.filter(({ shows }) => shows(loss, stop));
  return missing
    .filter(({ habit }, place) => missing.findIndex((other) => other.habit === habit) === place)
    .slice(0, mostAdvices);
}

/** One or two sentences for the results, the most useful one first. */
export function lossAdvice(stop: StoryStop, loss: Loss): string[] {
  const missing = missingHabits(stop, loss);
  return missing.length > 0
    ? missing.map(({ says }) => says(loss, stop))
    : [translate('Nobody here saw a mistake. No two days fall out alike, and the same again may well hold.')];
}
