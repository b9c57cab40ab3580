// The medals along the upper edge. Each opens a screen, and most show what waits there.
import type { Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { hollowOpen } from '../../net/device/hollow.ts';
import { playerStore } from '../../net/player-store.ts';
import { told } from '../../net/told.ts';
import { missionBadgeCount } from '../../tables/missions.ts';
import { passLevel } from '../../tables/season-pass.ts';
import { welcomeFinished } from '../../tables/welcome-gifts.ts';
import { sfx } from '../../ui/audio.ts';
import { iconKey } from '../../ui/drawing/keys.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { passState, readyRewards } from '../../ui/player/pass-state.ts';
import { weekAfflictions } from '../../ui/player/week.ts';
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { textStyle } from '../../ui/text.ts';
import { COLORS } from '../../ui/theme.ts';
import { friendsPoller, pendingCount } from '../friends/friends-poller.ts';
import { goTo, type OpenKey } from '../routes.ts';
import {
  addCount,
  fitLabel,
  makeMedal,
  medalLetters,
  whileWaiting,
  type Medal,
  type MedalLook,
} from './medal.ts';
import { swinging } from './stage.ts';

/** `refresh` reads the stores again. */
export type LiveMedal = Medal & { refresh?(): void };

/**
 * Turns the short name of an icon into the key of its picture. `eventsMedal` builds its look by
 * hand, because its picture may be a texture that has no icon name.
 */
const look = (label: string, icon: string, size: number, art: MedalLook['art']): MedalLook => ({
  label,
  picture: iconKey(icon),
  size,
  art,
});

/**
 * Makes the handler without running it: sound and change of scene both wait for the press. Medals
 * that want another sound than the tick pass their own.
 */
const leadingTo =
  (scene: Scene, key: OpenKey, sound = sfx.tick) =>
  (): void => {
    sound();
    goTo(scene, key);
  };

/**
 * The one medal without a word. It calls back instead of changing the scene, and has no `refresh`
 * because nothing on it changes.
 */
export function gearMedal(scene: Scene, openSettings: () => void): LiveMedal {
  const medal = makeMedal(scene, look('', 'gear', 44, 'medal_gear'), () => {
    sfx.tick();
    openSettings();
  });
  medal.view.setName('settings');
  return medal;
}

export function missionsMedal(scene: Scene): LiveMedal {
  const medal = makeMedal(
    scene,
    look(translate('MISSIONS'), 'quest', 50, 'medal_b'),
    leadingTo(scene, 'Missions'),
  );
  const count = addCount(medal);
  // The count is hidden until the first `refresh`, and hides again whenever the stores give 0.
  return { ...medal, refresh: () => count(missionBadgeCount(told().missions)) };
}

export function seasonMedal(scene: Scene): LiveMedal {
  const medal = makeMedal(
    scene,
    look(translate('SEASON'), 'xp-star', 38, 'medal_c'),
    leadingTo(scene, 'Pass', sfx.select),
  );
  const { view, label } = medal;
  const glow = scene.add.graphics().fillStyle(COLORS.gold, 0.38).fillCircle(0, 0, 38);
  glow.lineStyle(4, COLORS.gold).strokeCircle(0, 0, 32).setAlpha(0.85);
  // This tween never stops, even while the glow is invisible; `refresh` only switches the
  // visibility.
  scene.tweens.add({ targets: glow, alpha: 0.1, duration: 1100, ...swinging });
  const ring = scene.add.graphics();
  const level = scene.add
    .text(0, 17, '', textStyle(11, '#ffe9a8', '700'))
    .setOrigin(0.5)
    .setFontSize(medalLetters(11));
  // The glow goes to the very bottom, behind the disc. Ring and level go on top of what is there,
  // and the count, added next, lies above them.
  view.addAt(glow, 0).add([ring, level]);
  const count = addCount(medal);
  // Taken before any bobbing, since a tween that is removed leaves the label wherever it was. This
  // is the height it returns to.
  const { y } = label;
  const bob = whileWaiting(scene, { targets: label, y: y + 5, duration: 550, repeat: -1 }, () =>
    label.setY(y),
  );

  const refresh = (): void => {
    const state = passState();
    const { level: n, into, need } = passLevel(state.xp);
    const ready = readyRewards().length;
    const top = -Math.PI / 2;
    // A Graphics object keeps all it was told to draw, so without `clear` old arcs would stay
    // under the new ones.
    ring.clear().lineStyle(5, COLORS.outline, 0.85).strokeCircle(0, 0, 23);
    // The arc starts at the top and runs clockwise. With 30 of 120 it covers a quarter and ends at
    // three o'clock; with 0 no green is drawn.
    if (into > 0)
      ring
        .lineStyle(5, COLORS.green)
        .beginPath()
        .arc(0, 0, 23, top, top + (2 * Math.PI * into) / need)
        .strokePath();
    // The text has to be set before its width is read. A level 30 wide gets a pill of 40, from -20
    // to 20, and a shorter one never less than 26.
    const w = Math.max(26, level.setText(translate('Lv {n}', { n })).width + 10);
    ring.fillStyle(COLORS.outline).fillRoundedRect(-w / 2, 9.5, w, 15, 7.5);
    label
      .setText(ready > 0 ? translate('CLAIM!') : translate('SEASON'))
      .setColor(ready > 0 ? '#ffe9a8' : '#ffffff');
    // The two wordings differ in length, so the fit made for the earlier one no longer holds.
    if (isSmallScreen()) fitLabel(label);
    glow.setVisible(ready > 0);
    count(ready);
    // Safe to repeat on each refresh: `whileWaiting` does nothing when the answer is the same as
    // before, so the movement does not start over.
    bob(ready > 0);
  };
  return { ...medal, refresh };
}

/** `waiting` counts the steps of tournaments that are the player's to take. */
export function tourneysMedal(scene: Scene, waiting: () => number): LiveMedal {
  const medal = makeMedal(
    scene,
    look(translate('TOURNEYS'), 'trophy-3', 54, 'medal_c'),
    leadingTo(scene, 'Tournament'),
  );
  const { icon } = medal;
  const count = addCount(medal);
  const rocking = {
    targets: icon,
    angle: { from: -10, to: 10 },
    duration: 260,
    repeat: -1,
    repeatDelay: 900,
  };
  // Without the reset the icon would stay tilted at whatever angle the tween was stopped.
  const rock = whileWaiting(scene, rocking, () => icon.setAngle(0));
  const refresh = (): void => {
    count(waiting());
    rock(waiting() > 0);
  };
  return { ...medal, refresh };
}

export function eventsMedal(scene: Scene): LiveMedal {
  // The pumpkin is used only if its texture is loaded; otherwise the campfire icon stands in.
  const picture = hasTexture(scene, 'event_pumpkin') ? 'event_pumpkin' : iconKey('campfire');
  const pumpkin = { label: translate('EVENTS'), picture, size: 48, art: 'medal_c' } as const;
  const medal = makeMedal(scene, pumpkin, leadingTo(scene, 'Events'));
  // Asked once, when the medal is made. There is no `refresh`, so the LIVE pill comes or goes only
  // with a new medal.
  if (!hollowOpen()) return medal;
  const live = scene.add.text(0, -24, translate('LIVE'), textStyle(10, '#ffffff', '700')).setOrigin(0.5);
  live.setFontSize(medalLetters(10));
  // The right edge stays at 38 and the pill grows to the left. Words 20 wide would need 32, so the
  // least width of 34 applies: it starts at 4 and its middle, where the text goes, is 21.
  const w = Math.max(34, live.width + 12);
  const pill = scene.add
    .graphics()
    .fillStyle(0xf07f1e)
    .fillRoundedRect(38 - w, -32, w, 16, 8);
  medal.view.add([
    pill.lineStyle(2, COLORS.outline).strokeRoundedRect(38 - w, -32, w, 16, 8),
    live.setX(38 - w / 2),
  ]);
  scene.tweens.add({ targets: medal.icon, y: -6, duration: 900, ...swinging });
  return medal;
}

export function friendsMedal(scene: Scene): LiveMedal {
  const medal = makeMedal(
    scene,
    look(translate('FRIENDS'), 'friends', 50, 'medal_b'),
    leadingTo(scene, 'Friends'),
  );
  // Friends online are counted in green on the left, what is pending in red on the right, so both
  // can show at once.
  const [around, pending] = [addCount(medal, COLORS.green, -20), addCount(medal)];
  const refresh = (): void => {
    const { state } = friendsPoller;
    // Before the poller has a state this gives 0, which hides the disc.
    around(state?.friends.filter(({ online }) => online).length ?? 0);
    pending(pendingCount(state));
  };
  return { ...medal, refresh };
}

export const deedsMedal = (scene: Scene): LiveMedal =>
  makeMedal(scene, look(translate('DEEDS'), 'medal-gold', 50, 'medal_a'), leadingTo(scene, 'Deeds'));

/** Only there while gifts are left. */
export function giftMedal(scene: Scene): LiveMedal {
  const medal = makeMedal(
    scene,
    look(translate('GIFT'), 'chest', 50, 'medal_a'),
    leadingTo(scene, 'Welcome'),
  );
  const { view, icon } = medal;
  const dot = scene.add.circle(20, -19, 8, COLORS.red).setStrokeStyle(2, COLORS.outline);
  view.add(dot);
  // Each round is three swings there and back, 960 ms in all, followed by a rest of 2200 ms.
  const shaking = {
    targets: icon,
    angle: { from: -7, to: 7 },
    duration: 160,
    repeat: 2,
    loop: -1,
    loopDelay: 2200,
  };
  const shake = whileWaiting(scene, shaking, () => icon.setAngle(0));
  const refresh = (): void => {
    // Offline there is no record, and the whole medal disappears along with its dot. The dot's
    // visibility then decides whether the icon shakes.
    const record = playerStore.online ? told().welcome : undefined;
    view.setVisible(record !== undefined && !welcomeFinished(record));
    dot.setVisible(record?.ready === true);
    shake(dot.visible);
  };
  return { ...medal, refresh };
}

export function weekMedal(scene: Scene): LiveMedal {
  const press = leadingTo(scene, 'Afflictions', sfx.select);
  const medal = makeMedal(
    scene,
    look(isSmallScreen() ? translate('WEEK') : translate('THIS WEEK'), 'week-page', 52, 'medal_b'),
    press,
  );
  // Counted once, as there is no `refresh`. Of three afflictions with one boon, the red disc says
  // 2 and the green one 1.
  const week = weekAfflictions();
  const boons = week.filter(({ boon }) => boon).length;
  const curses = week.length - boons;
  addCount(medal, COLORS.red, 22, -19)(curses);
  // Boons sit below the curses, at 3, or move up to the corner at -19 when there are no curses.
  addCount(medal, COLORS.green, 22, curses > 0 ? 3 : -19)(boons);
  return medal;
}

/** `refuse` says why it does not open. */
export function mailMedal(scene: Scene, refuse: (why: string) => void): LiveMedal {
  // A function, so each use reads the poller's present state. Spreading a missing `mail` adds
  // nothing and leaves both zeros.
  const mail = () => ({ unread: 0, news: 0, ...friendsPoller.state?.mail });
  const medal = makeMedal(scene, look(translate('MAIL'), 'letter', 44, 'medal_b'), () => {
    if (!playerStore.online) {
      sfx.nope();
      return refuse(translate('Mail needs a connection to the server.'));
    }
    sfx.select();
    // News comes first only if no message is unread: 0 unread and 5 news open the news, 2 unread
    // and 5 news the messages.
    goTo(scene, 'Mail', { tab: mail().unread === 0 && mail().news > 0 ? 'news' : 'messages' });
  });
  const count = addCount(medal);
  return { ...medal, refresh: () => count(mail().unread + mail().news) };
}
