// A tapped monster: what it is, where it came from, and what holds it right now.
import type Phaser from 'phaser';
import { BUFF_NAMES } from '../../../fx/tables.ts';
import { localizeNumber, oneDecimal, translate } from '../../../i18n/translate.ts';
import { mobUpPct } from '../../../td/content/den.ts';
import { monsterFigures, slowPct } from '../../../td/rules/horde/monsters.ts';
import type { Board, EliteBuff, Monster } from '../../../td/state/records.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { badgeKey, buffIconKey } from '../figures/badges.ts';
import { canvasToHud } from '../geometry.ts';
import type { HudPoint } from '../points.ts';
import { cardKit } from './ground-card.ts';
import { denLooks, monsterCardSize, monsterRowTexts } from './monster-rows.ts';
import {
  addClose,
  addWords,
  beside,
  drawMeter,
  fromLeft,
  makePanel,
  middle,
  noteStyle,
  showPanel,
} from './panel-box.ts';
import type { Card } from './selection-card.ts';

/**
 * Opens a ring with one button at a tapped monster, and that button opens the monster's card. The
 * card is laid out once by `makeCard`; its `refresh` then rewrites the health, the rows and the
 * badges in place. Between refreshes only the id is relied on: the monster is looked up anew on
 * the board being viewed, so figures stay current even when the records are replaced.
 */
const ringRadius = 78;

export function toggleMonsterPanel(battle: BattleScene, id: number): void {
  if (!battle.selection.toggle({ kind: 'monster', id })) return;
  const where = (): HudPoint => {
    const spot = battle.monsters.monsterSpot(id);
    // The point lies 30 world units above the monster's spot, so at a scale of 2 it is 60 pixels
    // up. A monster with no spot any more gives the middle of the screen.
    return spot ? canvasToHud({ x: spot.x, y: spot.y - 30 * battle.worldFit().s }) : middle();
  };
  // `where()` is asked at the press, so the card opens beside the monster's place at that moment
  // and does not follow it afterwards.
  const run = (): void => battle.card.open((close) => makeCard(battle, id, where(), close));
  battle.ring.openActionRing(where, () => [{ icon: 'info', color: COLORS.blue, run }], ringRadius);
}

function makeCard(battle: BattleScene, id: number, at: HudPoint, close: () => void): Card | undefined {
  // A snapshot of the other village replaces its records.
  const find = (): Monster | undefined => battle.viewing.monsters.find((one) => one.id === id);
  const first = find();
  // The monster may be gone by the time the button is pressed. Checking before the panel is made
  // leaves nothing to clean up.
  if (!first) return undefined;
  const { w, h } = monsterCardSize;
  const box = makePanel(battle, w, h, beside(at, monsterCardSize));
  const color = first.boss || first.elite ? '#8a4fc0' : PANEL.gold;
  const kit = cardKit(battle, box);
  kit.head(titleOf(first), `${originOf(battle, first)}  ·  ${first.def.resistNote}`, color, 'damage');
  // Row 0 is made empty and filled by the first refresh; the other figures start at row 1.
  const health = kit.row(0, denLooks.hp.icon, denLooks.hp.color, '');
  const rows = rowTexts(battle.viewing, first).map(([stat, text], n) =>
    kit.row(n + 1, denLooks[stat].icon, denLooks[stat].color, text),
  );
  const meter = battle.add.graphics();
  const badges = battle.add.container(-w / 2 + 40, h / 2 - 48);
  box.c.add([meter, badges]);

  // Starts undefined and not as an empty text, so the first refresh differs even from an empty
  // list and the line for no holds gets drawn.
  let held: string | undefined;
  const refresh = (): void => {
    const monster = find();
    // Once the monster is gone, the card keeps its last figures.
    if (!monster) return;
    health.setText(healthText(monster));
    drawMeter(meter.clear(), w / 2 - 144, health.y, 120, monster.hp / Math.max(1, monster.maxHp));
    // Rows are matched by position, so `rowTexts` has to give the same figures in the same order
    // each time.
    rowTexts(battle.viewing, monster).forEach(([, text], n) => rows[n]?.setText(text));
    const holds = holdsOn(battle, monster);
    // Badges are destroyed and built again only when a picture or a caption has changed, not at
    // each refresh.
    if (holds.join() !== held) showHolds(battle, badges, holds);
    held = holds.join();
  };
  refresh();
  addClose(battle, box, close);
  showPanel(battle, box);
  return { box, refresh };
}

/**
 * A boss that is also elite is titled as a boss only, and the buff it throws is not named.
 */
function titleOf({ def: { name }, boss, elite }: Monster): string {
  if (boss) return translate('{name}  ·  BOSS', { name });
  return elite ? translate('{name}  ·  ELITE  ·  throws {buff}', { name, buff: BUFF_NAMES(elite) }) : name;
}

/**
 * On the player's own board a sent monster comes from the opponent; on the other board it comes
 * from the player. One that was not sent and carries no wave shows the wave of the board being
 * viewed.
 */
function originOf({ viewsOwn, viewing, mode }: BattleScene, { sent, wave }: Monster): string {
  if (!sent) return translate('wave {n}', { n: wave ?? viewing.wave });
  if (!viewsOwn) return translate('sent by you');
  const name = mode.opponentName;
  return name ? translate('sent by {name}', { name }) : translate('sent by the other village');
}

function healthText({ hp, maxHp, up }: Monster): string {
  // Health is kept in hundredths and rounded up: 12345 shows as 124, and a monster with 1 left
  // shows 1, not 0.
  const health = { hp: Math.ceil(hp / 100), max: Math.ceil(maxHp / 100) };
  if (!up?.hp) return `${localizeNumber(health.hp)} / ${localizeNumber(health.max)}`;
  return translate('{hp} / {max}  ·  bred +{n}%', { ...health, n: mobUpPct('hp', up.hp) });
}

/**
 * A monster's own `resist` is added to what its kind has against each sort of damage, with 0 where
 * nothing is listed: 20 and 15 give 35.
 */
function rowTexts(board: Board, monster: Monster) {
  const { def, up = {}, resist } = monster;
  return monsterRowTexts(
    def,
    monsterFigures(board, monster),
    up,
    (kind) => (def.resists[kind] ?? 0) + resist,
  );
}

type Hold = [picture: string, caption: string];

function holdsOn(scene: Phaser.Scene, monster: Monster): Hold[] {
  const { sent, poison, armorPct, buffs = {} } = monster;
  // Ten ticks make a second, so 25 ticks read as 2.5.
  const seconds = (ticks: number): string => translate('{n}s', { n: oneDecimal(ticks / 10) });
  const slow = slowPct(monster);
  const holds: Hold[] = [];
  const add = (kind: string, caption: string) => holds.push([badgeKey(scene, kind), caption]);
  if (sent) add('sent', '');
  if (poison.length > 0) add('poison', `×${poison.length}`);
  if (slow > 0) add('slow', `${slow}%`);
  for (const kind of ['sleep', 'fear', 'stun', 'paralyze'] as const) {
    if (monster[`${kind}Ticks`] > 0) add(kind, seconds(monster[`${kind}Ticks`]));
  }
  // Armour can be raised or lowered, and only a gain needs its sign added: 20 reads +20%, while
  // -15 brings its own minus.
  if (armorPct !== 0) add('shield', `${armorPct > 0 ? '+' : ''}${armorPct}%`);
  for (const [buff, ticks] of Object.entries(buffs) as [EliteBuff, number][]) {
    if (ticks > 0) holds.push([buffIconKey(scene, buff), seconds(ticks)]);
  }
  return holds;
}

function showHolds(battle: BattleScene, c: Phaser.GameObjects.Container, holds: readonly Hold[]): void {
  // Destroys the old badges along with removing them, or they would pile up with each change.
  c.removeAll(true);
  if (holds.length === 0)
    addWords(battle, { c }, -14, 10, translate('Nothing on it right now.'), { ...noteStyle, ...fromLeft });
  // Up to eight badges stand 42 apart; more are squeezed, so that ten stand 35 apart. An empty
  // list divides by zero, which gives Infinity and thus 42, and the loop below has nothing to
  // draw.
  const step = Math.min(42, 350 / holds.length);
  holds.forEach(([picture, caption], n) => {
    c.add(battle.add.image(step * n, 0, picture).setDisplaySize(28, 28));
    addWords(battle, { c }, step * n, 22, caption, { size: 12, weight: '700' });
  });
}
