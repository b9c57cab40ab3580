// What the next wave brings: a picture of every kind, and how many of it.
import type Phaser from 'phaser';
import { BOMB_SHEET, hasPicture } from '../../../fx/tables.ts';
import { translate } from '../../../i18n/translate.ts';
import { bomberSlime } from '../../../td/content/monsters.ts';
import { nextWave } from '../../../td/rules/horde/waves.ts';
import { fitPicture } from '../../../ui/drawing/pictures.ts';
import { rimmedStyle, textStyle } from '../../../ui/text.ts';
import { THEME } from '../../../ui/theme.ts';
import { drawDarkPanel } from '../../../ui/widgets/panels.ts';
import type { BattleScene } from '../battle-scene.ts';
import type { HudPoint } from '../points.ts';
import { addToHud, hudDepths } from './gauges.ts';
import { waveKinds } from './wave-kinds.ts';

const cell = { size: 38, step: 44, inRow: 6 } as const;
const bossLilac = 0xd58cf0;

/** Opens left of the point. */
export function openWaveTip(battle: BattleScene, at: HudPoint, wave: number): Phaser.GameObjects.Container {
  // The kinds come from the board's own next wave; `wave` only sets the title and marks newcomers,
  // so it must be the number of that same wave.
  const kinds = waveKinds(nextWave(battle.sim, battle.myBoard));
  const total = kinds.reduce((sum, { count }) => sum + count, 0);
  // At least one column, so that an empty wave gives 0 rows instead of dividing by zero. Eight
  // kinds give 6 columns and 2 rows.
  const columns = Math.max(1, Math.min(kinds.length, cell.inRow));
  const rows = Math.ceil(kinds.length / columns);
  const { add } = battle;
  const color = kinds.some(({ boss }) => boss) ? '#d58cf0' : THEME.text;
  const title = add.text(10, 7, translate('WAVE {n}', { n: wave }), textStyle(13, color, '700'));
  const sum = add.text(0, 7, `×${total}`, textStyle(13, THEME.accentText, '700')).setOrigin(1, 0);
  // The 34 is a margin of 10 at either side and a gap of 14 between the title and the total.
  const w = Math.max(16 + cell.step * columns, title.width + sum.width + 34);
  const h = 30 + cell.step * rows + 6;
  // The total is right-aligned, and can be placed only now because its own width helped to set the
  // panel's.
  sum.x = w - 10;
  const g = add.graphics();
  drawDarkPanel(g, 0, 0, w, h, { radius: 10 });
  const left = at.x - 34 - w;
  // Over what the shaman says; a duel has the emotes there, and its shaman keeps to the left.
  const top = battle.mode.duel ? Math.max(8, at.y - 24) : 8;
  const tip = addToHud(battle, add.container(left, top, [g, title, sum]), hudDepths.tip);

  // The middle of the first column, with the grid centred: six columns in a width of 280 give 8 +
  // 22 = 30.
  const start = (w - cell.step * columns) / 2 + cell.step / 2;
  kinds.forEach(({ def, count, boss }, n) => {
    const x = start + cell.step * (n % columns);
    const y = 30 + cell.step * Math.floor(n / columns) + cell.size / 2;
    const isNew = def.from === wave;
    // A boss keeps its lilac rim even when its kind is new in this wave.
    const rim = boss ? bossLilac : isNew ? 0x9be37a : undefined;
    const half = cell.size / 2;
    g.fillStyle(rim ?? 0xffffff, rim === undefined ? 0.08 : 0.2);
    g.fillRoundedRect(x - half, y - half, cell.size, cell.size, 8);
    if (rim !== undefined)
      g.lineStyle(2, rim, 0.9).strokeRoundedRect(x - half, y - half, cell.size, cell.size, 8);
    const number = add
      .text(x + half - 3, y - half + 3, String(count), rimmedStyle(11, '#ffffff', 3))
      .setOrigin(0.5);
    const bubble = add.graphics();
    // The bubble is measured from the number, so the number is made first; the order in `tip.add`
    // then puts the bubble beneath it.
    const bw = Math.max(17, number.width + 6);
    bubble.fillStyle(boss ? 0x7d47b0 : 0xc8433b, 1);
    bubble.fillRoundedRect(number.x - bw / 2, number.y - 8, bw, 16, 8);
    tip.add([bubble, number]);
    void battle.monsters.monsterThumb(def, cell.size)?.then((key) => {
      // The picture may arrive after the tip has been closed, and nothing may be added to a
      // destroyed container.
      if (!key || !tip.active) return;
      // Index 1 is just above the panel, so a late picture still lies beneath the counts.
      tip.addAt(fitPicture(add.image(x, y, key), cell.size - 2), 1);
      // Without its bomb it looks like any slime.
      if (def.slug !== bomberSlime.slug || !hasPicture(battle, BOMB_SHEET)) return;
      // The slime was put at 1 in this same callback, so 2 lays the bomb directly over it.
      tip.addAt(fitPicture(add.image(x - half + 8, y - half + 8, BOMB_SHEET, 0), 20), 2);
    });
  });
  return tip;
}
