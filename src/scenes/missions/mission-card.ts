// One mission: what it asks, how far it has come, what it pays, and its button or stamp.
import type { GameObjects, Scene } from 'phaser';
import { localizeNumber, translate } from '../../i18n/translate.ts';
import type { MissionMeasure } from '../../tables/missions.ts';
import { addIcon } from '../../ui/drawing/pictures.ts';
import { fitText, rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS, PANEL } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { drawCard, drawGroove } from '../../ui/widgets/cards.ts';
import type { Claims } from './claims.ts';
import { missionCard, tones } from './layout.ts';
import type { MissionEntry } from './mission-board.ts';
import { amountChips, chipRow, itemChips } from './reward-chips.ts';

/**
 * The card's parts are placed from its own top left corner; only the point given to a claim is in
 * screen units.
 */
type Container = GameObjects.Container;

// oxfmt-ignore
export const MEASURE_ICONS: Readonly<Record<MissionMeasure, string>> = {
  fights: 'signpost', waves: 'shield', kills: 'swords', bosses: 'crown', placed: 'ombrel',
  abilities: 'orb', berries: 'sprout', shards: 'crystal', dust: 'coin-bag', items: 'potion-blue',
  wins: 'trophy', gifts: 'gift', levels: 'upgrade', throws: 'target', totems: 'totem',
};

const { w, h } = missionCard;
/**
 * With a card 1152 wide the words take 110 to 812, the rewards start at 826, and the button or
 * stamp is centred on 1072.
 */
const words = { x: 110, w: w - 450 } as const;
const rewardsX = w - 326;
const actionX = w - 80;

/**
 * Rows count from 0 and stand 114 apart, so the third card starts at 312 + 228 = 540. The card is
 * built anew from `entry` and holds no state; a claim shows when it is drawn again.
 */
export function makeMissionCard(scene: Scene, entry: MissionEntry, row: number, claims: Claims): Container {
  const { mission, state } = entry;
  const claimed = state === 'claimed';
  const g = scene.add.graphics();
  const card = scene.add.container(missionCard.x, missionCard.y + row * missionCard.pitch, [g]);
  // When the state is not `ready` the spread gets `false`, which adds nothing, and the card has no
  // ring.
  drawCard(g, { x: 0, y: 0, w, h }, { dull: claimed, ...(state === 'ready' && { ring: COLORS.green }) });

  g.fillStyle(PANEL.well, claimed ? 0.5 : 1).fillRoundedRect(14, 12, 80, 80, 14);
  const icon = addIcon(scene, MEASURE_ICONS[mission.measure], 54, 52, 70);
  // Claimed cards are paled part by part, so that the stamp keeps its full strength.
  if (icon) card.add(icon.setAlpha(claimed ? 0.55 : 1));

  const name = scene.add.text(
    words.x,
    9,
    mission.name,
    textStyle(21, claimed ? PANEL.soft : PANEL.gold, '700'),
  );
  const blurbStyle = {
    ...textStyle(15, claimed ? PANEL.soft : PANEL.ink),
    wordWrap: { width: words.w },
    maxLines: 2,
  };
  // Anchored by its vertical middle, so a blurb of one line and one of two both stay centred on
  // 55.
  const blurb = scene.add.text(words.x, 55, mission.blurb, blurbStyle).setOrigin(0, 0.5);
  card.add([fitText(name, words.w, 14), blurb, progressBar(scene, entry)]);

  const items = itemChips(scene, mission.reward, 34);
  const amounts = chipRow(scene, amountChips(scene, mission.reward));
  // Amounts and items take a line each at 32 and 72. Without items the amounts move to the card's
  // middle, 52, and the second row is empty with width 0.
  const rewards = [
    amounts.setPosition(rewardsX, items.length > 0 ? 32 : h / 2),
    chipRow(scene, items).setPosition(rewardsX, 72),
  ];
  card.add(rewards.map((chips) => chips.setAlpha(claimed ? 0.55 : 1)));

  // The celebration needs a point outside the card, so the card's own position is added: for the
  // first row 64 + 1072 = 1136 and 312 + 52 = 364.
  const claim = (): void => claims.claim(mission.id, { x: card.x + actionX, y: card.y + h / 2 }, false);
  // Functions rather than finished objects: each builder adds things to the scene, so only the one
  // for this state may run.
  const action = {
    claimed: () => claimedStamp(scene, claims.justClaimed === mission.id),
    ready: () => claimButton(scene, claim),
    ahead: () => leftToGo(scene, entry),
  }[state]();
  // The builders draw round 0, 0, and one placement here serves all three.
  return card.add(action.setPosition(actionX, h / 2));
}

function progressBar(scene: Scene, { mission, state, progress, percent }: MissionEntry): Container {
  const color = { ahead: COLORS.orange, ready: COLORS.green, claimed: tones.spent }[state];
  const g = scene.add.graphics();
  // The groove is drawn from -8 to 8, so the label at 0 sits in its middle. It takes a share from
  // 0 to 1, hence the division.
  drawGroove(g, { x: 0, y: -8, w: words.w, h: 16 }, percent / 100, color);
  const count = `${localizeNumber(progress)} / ${localizeNumber(mission.target)}`;
  const label = scene.add.text(words.w / 2, 0, count, rimmedStyle(14)).setOrigin(0.5);
  return scene.add.container(words.x, 85, [g, label]);
}

function claimButton(scene: Scene, claim: () => void): Container {
  const button = makeButton(scene, 0, 0, 128, 52, translate('Claim'), claim);
  // Swells by 6 percent and back without end, to draw the eye to what can be claimed.
  scene.tweens.add({
    targets: button,
    scale: 1.06,
    duration: 650,
    ease: 'Sine.easeInOut',
    yoyo: true,
    repeat: -1,
  });
  return button;
}

function claimedStamp(scene: Scene, fresh: boolean): Container {
  const g = scene.add.graphics().lineStyle(3, 0x3f9438).strokeRoundedRect(-58, -18, 116, 36, 8);
  const style = { ...textStyle(16, '#3f9438', '700'), letterSpacing: 2 };
  // The outline is 116 wide; fitting the word into 104 leaves 6 on either side in any language.
  const word = fitText(scene.add.text(0, 0, translate('CLAIMED'), style).setOrigin(0.5), 104, 11);
  const stamp = scene.add.container(0, 0, [g, word]).setAngle(-8);
  // Just after the claim the stamp comes down from 2.2 times its size; on later drawings it is
  // simply there.
  if (fresh)
    scene.tweens.add({ targets: stamp.setScale(2.2), scale: 1, duration: 380, ease: 'Back.easeOut' });
  return stamp;
}

function leftToGo(scene: Scene, { mission, progress }: MissionEntry): GameObjects.Text {
  // `progress` is capped at the target, so this cannot go below zero: 4 of 10 leaves 6.
  const text = translate('{n} to go', { n: mission.target - progress });
  return fitText(scene.add.text(0, 0, text, textStyle(17, PANEL.soft, '700')).setOrigin(0.5), 132, 12);
}
