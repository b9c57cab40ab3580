// The card of a monster in the send tray: what it would be on the other village's road.
import { translate } from '../../../../i18n/translate.ts';
import type { MobUpKind } from '../../../../td/content/den.ts';
import { sentPreview } from '../../../../td/rules/exchange/sending.ts';
import { eliteRules } from '../../../../td/rules/horde/elite-buffs.ts';
import { fitText } from '../../../../ui/text.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { hudFrame } from '../../camera.ts';
import { cardKit } from '../../panels/ground-card.ts';
import {
  bredText,
  denLooks,
  monsterCardSize,
  monsterRowTexts,
  type ResistKind,
} from '../../panels/monster-rows.ts';
import { addClose, makePanel, showPanel, type PanelBox } from '../../panels/panel-box.ts';
import type { SendOffer } from './send-hand.ts';

/**
 * The figures are those of the moment of opening and do not follow the battle. The caller keeps
 * the returned box and destroys it in its own close callback.
 */
export function openSendCard(battle: BattleScene, offer: SendOffer, close: () => void): PanelBox {
  const { def, cost, elite } = offer;
  const { myBoard, viewing } = battle;
  const { w, h } = monsterCardSize;
  // Sits 60 above the middle, but its top edge stays at least 12 below the frame's: a card 300
  // high in a frame of 400 is centred at 162, not 140.
  const box = makePanel(battle, w, h, { x: hudFrame.w / 2, y: Math.max(h / 2 + 12, hudFrame.h / 2 - 60) });
  const preview = sentPreview(myBoard, viewing, def, elite);
  const { mobUp } = myBoard;
  const kit = cardKit(battle, box);
  const row = (index: number, stat: MobUpKind, text: string): void =>
    void fitText(kit.row(index, denLooks[stat].icon, denLooks[stat].color, text), w - 74, 10);
  const title = elite ? `${def.name}  ·  ${translate('ELITE')}` : def.name;
  kit.head(title, translate('to send  ·  {note}', { note: def.resistNote }), '#8a4fc0', 'damage');
  // Health is held in hundredths and rounded up, so 12345 reads as 124 and a remainder never shows
  // as 0.
  const health = { n: Math.ceil(preview.hp / 100), w: viewing.wave, forge: bredText('hp', mobUp.hp) };
  // The monster's own resistance with the elite's extra, without what is bred; a kind it lacks
  // counts as 0.
  const own = (kind: ResistKind): number => (def.resists[kind] ?? 0) + (elite ? eliteRules.resistPct : 0);
  row(0, 'hp', translate('{n} health at their wave {w}{forge}', health));
  // Row 0 is taken by health, so these start at 1.
  monsterRowTexts(def, preview, mobUp, own).forEach(([stat, text], n) => row(n + 1, stat, text));
  const foot = translate(
    'Tap it and then a lane to send one for {n}, as often as you like. What your totems are worth is not in these figures.',
    { n: cost },
  );
  kit.foot(foot);
  addClose(battle, box, close);
  showPanel(battle, box);
  return box;
}
