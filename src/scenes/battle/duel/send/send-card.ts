// The card of a monster in the send tray: what it would be on the other village's road.
import { translate } from '../../../../i18n/translate.ts';
import type { MonsterDef } from '../../../../td/content/monsters.ts';
import { sendPrice, sentPreview } from '../../../../td/rules/exchange/sending.ts';
import { PANEL } from '../../../../ui/theme.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { hudFrame } from '../../camera.ts';
import {
  addCardHead,
  bredText,
  denLooks,
  mobStatRow,
  monsterCardSize,
  monsterRowTexts,
} from '../../panels/monster-rows.ts';
import { addClose, addWords, makePanel, showPanel, type PanelBox } from '../../panels/panel-box.ts';

export function openSendCard(battle: BattleScene, def: MonsterDef, close: () => void): PanelBox {
  const { myBoard, viewing } = battle;
  const { w, h } = monsterCardSize;
  const box = makePanel(battle, w, h, { x: hudFrame.w / 2, y: Math.max(h / 2 + 12, hudFrame.h / 2 - 60) });
  const preview = sentPreview(myBoard, viewing, def);
  const { mobUp } = myBoard;
  addCardHead(battle, box, def.name, translate('to send  ·  {note}', { note: def.resistNote }), '#8a4fc0');
  const health = { n: Math.ceil(preview.hp / 100), w: viewing.wave, forge: bredText('hp', mobUp.hp) };
  mobStatRow(battle, box, 0, denLooks.hp, translate('{n} health at their wave {w}{forge}', health));
  monsterRowTexts(def, preview, mobUp).forEach(([stat, text], n) =>
    mobStatRow(battle, box, n + 1, denLooks[stat], text),
  );
  const foot = translate(
    'Tap it and then a lane to send one for {n}, as often as you like. What your stones are worth is not in these figures.',
    { n: sendPrice(myBoard, def, 1) },
  );
  addWords(battle, box, 0, h / 2 - 38, foot, { size: 12, color: PANEL.soft, wrap: w - 50 });
  addClose(battle, box, close);
  showPanel(battle, box);
  return box;
}
