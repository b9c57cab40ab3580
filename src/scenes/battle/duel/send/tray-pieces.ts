// The cards and buttons of which the send tray is made. Each is drawn around its own middle.
import type Phaser from 'phaser';
import { localizeNumber, oneDecimal, translate } from '../../../../i18n/translate.ts';
import { mobUpTotal, type MobUpKind } from '../../../../td/content/den.ts';
import type { MonsterDef } from '../../../../td/content/monsters.ts';
import { sentPreview } from '../../../../td/rules/exchange/sending.ts';
import { eliteBuffOf } from '../../../../td/rules/horde/elite-buffs.ts';
import { drawIcon } from '../../../../ui/drawing/icons.ts';
import { addIcon, addPicture } from '../../../../ui/drawing/pictures.ts';
import { isSmallScreen } from '../../../../ui/screen/fit.ts';
import { fitText, rimmedStyle, textStyle } from '../../../../ui/text.ts';
import { CLICKABLE, COLORS, THEME } from '../../../../ui/theme.ts';
import { darkFramePanel } from '../../../../ui/widgets/panels.ts';
import type { BattleScene } from '../../battle-scene.ts';
import { hudFrame } from '../../camera.ts';
import { buffIconKey, crestKey } from '../../figures/badges.ts';
import { addToHud, drawDisc, drawRing, hudDepths, moonshardIcon } from '../../hud/gauges.ts';
import { denLooks, resistKinds } from '../../panels/monster-rows.ts';
import type { HudPoint } from '../../points.ts';
import { fence } from '../views/corner.ts';
import { denButtonName } from './den-panel.ts';
import { monsterPortrait } from './monster-portrait.ts';
import type { SendOffer } from './send-hand.ts';
import { sendCardSize } from './tray-layout.ts';

type Container = Phaser.GameObjects.Container;
type Graphics = Phaser.GameObjects.Graphics;

const { w, h } = sendCardSize;
/**
 * Cards are drawn around their middle, so with a height of 96 this is -48. Heights in
 * makeOfferCard are counted down from here, while x runs from -62 to 62.
 */
const top = -h / 2;

/**
 * The face, the two outlines and the dice are separate children of the view, so that dimming the
 * face leaves the outlines and the dice at full strength. SendTray.frame drives the face and the
 * outlines after the card is made.
 */
export interface OfferCard {
  offer: SendOffer;
  view: Container;
  dice: Container;
  /** Dims while it cannot be paid. */
  face: Container;
  /** Outlines: it can be paid; it is in hand. */
  glow: Graphics;
  held: Graphics;
}

export function makeOfferCard(battle: BattleScene, offer: SendOffer): OfferCard {
  const { def, cost, elite } = offer;
  const g = battle.add.graphics();
  g.fillStyle(fence.face).fillRoundedRect(-w / 2, top, w, h, 10);
  g.fillStyle(0xffffff, 0.12).fillRoundedRect(-w / 2 + 4, top + 4, w - 8, 48, 7);
  const face = battle.add.container(0, 0, [g, monsterPortrait(battle, def, -10, top + 50, 42)]);
  // Takes y from the card's upper edge and puts the words into the face, so they dim along with
  // it.
  const write = (x: number, y: number, text: string, size: number, color = '#ffffff') => {
    const words = battle.add.text(x, top + y, text, textStyle(size, color, '700')).setOrigin(0, 0.5);
    face.add(words);
    return words;
  };
  // On a small screen letters are larger, and capitals would not fit.
  const name = isSmallScreen() ? def.name : def.name.toUpperCase();
  fitText(write(-w / 2 + 6, 61, name, 11), w - 12, 8);
  // Right-aligned at x 55, so a longer price grows to the left. The moonshard is placed from the
  // measured width and therefore has to come after it: a price 20 wide puts it at 55 - 20 - 5 =
  // 30.
  const price = write(w / 2 - 7, 42, String(cost), 14, THEME.accentText)
    .setOrigin(1, 0.5)
    .setStroke(COLORS.ink, 3);
  const shard = moonshardIcon(battle, g, price.x - price.width - 5, price.y, 5);
  if (shard) face.add(shard);
  if (elite) {
    const crest = addPicture(battle, crestKey(battle, false), -w / 2 + 15, top + 15, 22);
    const buff = addPicture(battle, buffIconKey(battle, eliteBuffOf(def.slug)), w / 2 - 15, top + 15, 20);
    // Either picture can be undefined, and a container takes only real objects.
    face.add([crest, buff].filter((picture) => picture !== undefined));
  }

  const { myBoard, viewing } = battle;
  const preview = sentPreview(myBoard, viewing, def, elite);
  // The icon is drawn into the card's shared graphics, the number beside it is a text of its own.
  // A value whose kind has been raised in the den is written in the fence's colour.
  const stat = (kind: MobUpKind, x: number, y: number, text: string, size: number): void => {
    drawIcon(g, denLooks[kind].icon, x, top + y, 0.4 * size, denLooks[kind].color);
    write(x + 0.6 * size, y, text, size, myBoard.mobUp[kind] > 0 ? fence.text : '#ffffff');
  };
  // Rounded up, so that a small remainder still counts: 250 gives 3, and 1 gives 1 rather than 0.
  // From 10,000 on it is shortened, 12,345 becoming 12k.
  const hp = Math.ceil(preview.hp / 100);
  // Its reading card has the whole number.
  stat('hp', -w / 2 + 9, 75, hp < 10_000 ? localizeNumber(hp) : `${Math.round(hp / 1000)}k`, 11);
  stat('speed', -7, 75, translate('{n}/s', { n: oneDecimal(preview.speed / 1000) }), 11);
  const resists = resistKinds.filter((kind) => preview[kind] > 0);
  // Up to three resistances stand 28 apart; four move together to 88 / 4 = 22 to stay within the
  // card. With none the division gives Infinity, which does no harm because nothing is drawn.
  const apart = Math.min(28, 88 / resists.length);
  resists.forEach((kind, n) => stat(kind, -w / 2 + 10 + apart * n, 88, String(preview[kind]), 9));

  const outline = (color: number): Graphics =>
    battle.add
      .graphics()
      .lineStyle(3, color)
      .strokeRoundedRect(-w / 2, top, w, h, 10);
  const [glow, held] = [outline(THEME.accent), outline(0xffffff)];
  // A container has no size of its own; without setSize there would be no area for setInteractive
  // to react to.
  const view = battle.add.container(0, 0, [face, glow, held]).setSize(w, h).setName(`send ${def.slug}`);
  const dice = makeDice(battle)
    .setName(`dice ${def.slug}`)
    // On a phone the numbers need more room.
    .setPosition(w / 2 - (isSmallScreen() ? 9 : 17), h / 2 - 17);
  // The dice go in last and so lie above the face and the outlines, where they can take their own
  // presses.
  return { offer, view: view.setInteractive(CLICKABLE).add(dice), dice, face, glow, held };
}

/** A disc that takes presses and swells under the mouse. */
export function trayDisc(battle: BattleScene, r: number, fill: number = fence.fill, rim: number = fence.rim) {
  const g = battle.add.graphics();
  drawDisc(g, 0, 0, r, fill);
  drawRing(g, 0, 0, r - 1, rim, r > 20 ? 3 : 2);
  // The press area is a square that may be larger than the disc: radius 13 gives 34 with a mouse
  // and 54 under a finger, while radius 30 gives 60 for both.
  const side = Math.max(battle.touch ? 54 : 34, 2 * r);
  const button = battle.add.container(0, 0, [g]).setSize(side, side).setInteractive(CLICKABLE);
  button.on('pointerover', () => button.setScale(1.1)).on('pointerout', () => button.setScale(1));
  return { button, g };
}

/**
 * The touch area is 54 wide and gets moved 8 down and 8 right. On a small screen the sideways
 * shift is left out, because makeOfferCard already places the dice 8 further right (9 from the
 * edge instead of 17). Either way the area is centred at x 53 of a card that ends at 62.
 */
function makeDice(battle: BattleScene): Container {
  const { button, g } = trayDisc(battle, 13);
  // A finger's room lies mostly beside the card, whose numbers belong to the card.
  if (battle.touch) (button.input!.hitArea as Phaser.Geom.Rectangle).setPosition(isSmallScreen() ? 0 : 8, 8);
  const picture = addIcon(battle, 'dice', 0, 0, 21);
  if (picture) return button.add(picture);
  // Without the picture, five pips are drawn: one in the middle, and a pair on either side from
  // the loop.
  g.fillStyle(0xffffff).fillCircle(0, 0, 1.8);
  for (const x of [-4.5, 4.5]) g.fillCircle(x, -4.5, 1.8).fillCircle(x, 4.5, 1.8);
  return button;
}

/** `turn` 0 points right; in quarters, clockwise. */
export function makeArrow(battle: BattleScene, turn: number, live = true): Container {
  // A dead arrow is only greyed here and still takes presses; addArrow is what ignores them.
  const { button, g } = trayDisc(battle, 13, fence.fill, live ? fence.rim : 0x6b6478);
  const angle = (turn * Math.PI) / 2;
  // One point at the given angle and two more 2.1 radians (about 120 degrees) to either side make
  // a nearly even triangle. Since y grows downwards on screen, larger angles turn clockwise.
  const corner = (by: number, r: number) => [r * Math.cos(angle + by), r * Math.sin(angle + by)] as const;
  g.fillStyle(live ? 0xffffff : 0x6b6478).fillTriangle(
    ...corner(0, 6.5),
    ...corner(2.1, 6.5),
    ...corner(-2.1, 6.5),
  );
  return button;
}

/**
 * The state is baked into the colours, so switching needs a new button, which SendTray gets by
 * rebuilding.
 */
export function makeEliteSwitch(battle: BattleScene, on: boolean): Container {
  const { button } = trayDisc(battle, 27, on ? 0x7a3fa8 : fence.fill, on ? THEME.accent : fence.rim);
  const crest = addPicture(battle, crestKey(battle, false), 0, -5, 30)?.setAlpha(on ? 1 : 0.65);
  if (crest) button.add(crest);
  const style = rimmedStyle(11, on ? THEME.accentText : '#e9d6f2', 3);
  return button.add(battle.add.text(0, 19, translate('ELITE'), style).setOrigin(0.5));
}

/** `open` is the outline that shows while its panel does. */
export function makeDenButton(battle: BattleScene): { view: Container; open: Graphics } {
  // Fixed when the button is made. The badge stays right because the same total is in the key of
  // SendTray.sync.
  const total = mobUpTotal(battle.myBoard.mobUp);
  const g = battle.add.graphics();
  // The shadow: the same plate, 1 to the right and 4 lower, drawn first so that the plate covers
  // the rest.
  g.fillStyle(0x000000, 0.3).fillRoundedRect(-32, -29, 66, 66, 16);
  g.fillStyle(0x5a3a66).fillRoundedRect(-33, -33, 66, 66, 16);
  g.fillStyle(0xffffff, 0.14).fillRoundedRect(-29, -29, 58, 20, 10);
  g.lineStyle(3, fence.rim).strokeRoundedRect(-33, -33, 66, 66, 16);
  const open = battle.add.graphics().lineStyle(3, THEME.accent).strokeRoundedRect(-33, -33, 66, 66, 16);
  const view = battle.add.container(0, 0, [
    g,
    open,
    monsterPortrait(battle, { slug: 'treant' }, -10, 6, 34, 1),
    monsterPortrait(battle, { slug: 'gray-wolf' }, 10, 12, 26),
    monsterPortrait(battle, { slug: 'slime' }, -14, 16, 18),
    battle.add.text(0, 24, translate('DEN'), rimmedStyle(11, '#f3e6ff', 3)).setOrigin(0.5),
  ]);
  if (total > 0) {
    const badge = battle.add.graphics().fillStyle(0x8a4fc0).fillCircle(28, -28, 11);
    drawRing(badge, 28, -28, 11, fence.fill, 2);
    view.add([
      badge,
      battle.add.text(28, -28, String(total), textStyle(12, '#ffffff', '700')).setOrigin(0.5),
    ]);
  }
  // The press area reaches 4 beyond the 66 wide plate on each side.
  view.setSize(74, 74).setName(denButtonName).setInteractive(CLICKABLE);
  view.on('pointerover', () => view.setScale(1.05)).on('pointerout', () => view.setScale(1));
  return { view, open };
}

/** The middle of its lower edge is at the point, as far as the screen allows. */
export function makeSendTip(battle: BattleScene, { name, resistNote }: MonsterDef, at: HudPoint): Container {
  const width = 220;
  const hint = translate('Tap it, then tap a lane — and tap again for another. Hold to read it.');
  // The running height. write moves it on by the measured height of the wrapped text plus 6, so
  // the order of the calls is the order of the lines.
  let y = 12;
  const write = (text: string, size: number, color: string) => {
    const words = battle.add.text(14, y, text, {
      ...textStyle(size, color, '600'),
      wordWrap: { width: width - 28 },
    });
    y += words.height + 6;
    return words;
  };
  const lines = [
    // Beside the frame's flower.
    write(name, 14, fence.text).setX(22),
    write(resistNote, 12, THEME.text),
    write(hint, 12, THEME.accentText),
  ];
  // The frame can be drawn only now that the texts have given its height, but it goes into the
  // container before them and so lies underneath.
  const g = battle.add.graphics();
  const frame = darkFramePanel(g, 0, 0, width, y + 6, { radius: 9 });
  // Centred on the point, then held 8 from both screen edges: for a point at x 50 the left side
  // would be at -60 and becomes 8.
  const x = Math.max(8, Math.min(hudFrame.w - width - 8, at.x - width / 2));
  return addToHud(battle, battle.add.container(x, at.y - y - 6, [...frame, g, ...lines]), hudDepths.tip);
}
