// What a duel adds to the screen of a fight. Other units reach them through `battle.mode.duel`.
import { translate } from '../../../i18n/translate.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { DuelState } from './duel-state.ts';
import { DenPanel } from './send/den-panel.ts';
import { SendHand } from './send/send-hand.ts';
import { SendTray } from './send/send-tray.ts';
import { Emotes } from './views/emotes.ts';
import { FoeBox } from './views/foe-box.ts';
import { RunePuzzle } from './views/rune-puzzle.ts';
import { RuneColumn } from './views/runes.ts';
import { SoulJar } from './views/soul-jar.ts';
import { TwoVillages } from './views/two-villages.ts';

/**
 * Follows the object that `makeDuelUnits` returns, so a unit added there is typed here, too.
 */
export type DuelUnits = ReturnType<typeof makeDuelUnits>;

export function makeDuelUnits(battle: BattleScene, pvp: DuelState, sendEmote: (id: string) => boolean) {
  // Reads `theirWorn` at each call: LiveMatch puts a new object there when the other side's skins
  // change.
  const villages = new TwoVillages(battle, (board) => (board === pvp.mine ? undefined : pvp.theirWorn));
  // An unnamed opponent comes out of `matchSide` as an empty string, which `||` replaces and `??`
  // would keep.
  const den = new DenPanel(battle, { names: [translate('you'), pvp.opponentName || translate('them')] });
  // A variable of its own, because the tray has to work on the same hand that is returned.
  const hand = new SendHand(battle);
  return {
    villages,
    den,
    hand,
    tray: new SendTray(battle, hand, den),
    foeBox: new FoeBox(battle, pvp.opponentName, () => villages.switchView()),
    runes: new RuneColumn(battle),
    puzzle: new RunePuzzle(battle),
    jar: new SoulJar(battle),
    emotes: new Emotes(battle, sendEmote),
  };
}
