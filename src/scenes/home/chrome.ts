// The interface around the village: the logo, the plate and the medals along the upper edge, the play bar below.
import type { GameObjects } from 'phaser';
import { currentSession } from '../../net/identity/session.ts';
import { playerStore } from '../../net/player-store.ts';
import { storedTeamIds } from '../../net/team/teams.ts';
import { loadPass, loadWelcome } from '../../net/village/goods.ts';
import { loadMissions } from '../../net/village/missions.ts';
import { boonChip } from '../../ui/drawing/chips.ts';
import { addLogo } from '../../ui/drawing/headings.ts';
import { homeArtKey } from '../../ui/drawing/home-art.ts';
import { weekAfflictions } from '../../ui/player/week.ts';
import { FRAME, isSmallScreen, measureCutouts } from '../../ui/screen/fit.ts';
import type { MenuScreen } from '../../ui/screen/menu-screen.ts';
import { rimmedStyle } from '../../ui/text.ts';
import { friendsPoller, villageClosed } from '../friends/friends-poller.ts';
import { goTo } from '../routes.ts';
import { readEveryDay } from '../shared/read-when-old.ts';
import { tournamentPoller } from '../tournament/tournament-poller.ts';
import { medalScale } from './medal.ts';
import * as medals from './medals.ts';
import { signInLine } from './plate-words.ts';
import { makePlate } from './plate.ts';
import { makeClosedSign, makePlayBar, playBarSpot } from './play-bar.ts';
import { openSettings } from './settings.ts';
import { cornerRow } from './spots.ts';
import { withSelectSound } from './stage.ts';

/** From the canvas's edges to the middle of a medal. */
const inset = (): number => 40 * medalScale();

/** The canvas's edges in the frame, as far as the screen's cut-outs leave them free. */
function screenEdges({ root }: MenuScreen): { left: number; right: number; top: number } {
  const cutouts = measureCutouts();
  return {
    left: (cutouts.left - root.x) / root.scaleX,
    right: FRAME.w + (root.x - cutouts.right) / root.scaleX,
    top: -root.y / root.scaleY,
  };
}

/** What stays during the lesson. */
export function addLogoAndGear(screen: MenuScreen): void {
  const { scene, root } = screen;
  // The larger medals of a small screen need some of its room.
  const logo = addLogo(scene, FRAME.w / 2, 0, isSmallScreen() ? 108 : 138, 40);
  const gear = medals.gearMedal(scene, () => openSettings(scene)).view;
  root.add([logo, gear]);
  screen.onLayout(() => {
    const { right, top } = screenEdges(screen);
    logo.setY(top + (isSmallScreen() ? 58 : 72));
    gear.setPosition(right - inset(), top + inset());
  });
}

/** All the rest. `refuse` has somebody say why a medal does not open. */
export function addChrome(screen: MenuScreen, refuse: (why: string) => void): void {
  const { scene, root } = screen;
  const session = currentSession(scene);
  const inWatch = storedTeamIds(session).length;
  const painted = homeArtKey(scene, 'medal_a') !== undefined;
  const k = medalScale();
  const spacing = painted ? { step: 76 * k, gap: 92 * k } : { step: 72 * k, gap: 76 * k };

  const plate = makePlate(scene, inWatch);
  const besidePlate = [...(painted ? [medals.weekMedal(scene)] : []), medals.mailMedal(scene, refuse)];
  besidePlate.forEach(({ view }, n) => view.setPosition(plate.right + 42 * k + spacing.step * n, inset()));
  const upperLeft = scene.add.container(
    0,
    0,
    [plate, ...besidePlate].map(({ view }) => view),
  );
  const row = [
    medals.seasonMedal(scene),
    medals.tourneysMedal(scene, () => tournamentPoller.waiting.length),
    medals.eventsMedal(scene),
    medals.friendsMedal(scene),
    medals.deedsMedal(scene),
    medals.giftMedal(scene),
  ];
  const missions = medals.missionsMedal(scene);
  const bar = makePlayBar(scene, inWatch > 0);
  const signedIn = scene.add.text(
    FRAME.w / 2,
    homeArtKey(scene, 'bar_play') ? 709 : 692,
    signInLine(session),
    rimmedStyle(12),
  );
  const lowerEdge = scene.add.container(0, 0, [
    bar.view,
    signedIn.setOrigin(0.5),
    ...(painted ? [] : weekChips(screen)),
  ]);
  const closed = makeClosedSign(scene);
  root.add([lowerEdge, upperLeft, ...[...row, missions].map(({ view }) => view), closed]);

  const layOut = (): void => {
    const { left, right, top } = screenEdges(screen);
    const corner = { x: right - inset(), y: top + inset() };
    const shown = row.filter(({ view }) => view.visible);
    // The gear has the first place.
    const places = cornerRow(shown.length + 1, corner, spacing).slice(1);
    shown.forEach(({ view }, n) => view.copyPosition(places[n]!));
    missions.view.setPosition(corner.x, corner.y + spacing.gap);
    upperLeft.setPosition(left, top);
    lowerEdge.setY(-top);
  };
  const refresh = (): void => {
    for (const part of [plate, bar, missions, ...besidePlate, ...row]) part.refresh?.();
    closed.setVisible(villageClosed());
    layOut();
  };
  refresh();
  screen.onLayout(layOut);
  screen.onLeave(playerStore.onChange(refresh));
  screen.onLeave(friendsPoller.onChange(refresh));
  screen.onLeave(tournamentPoller.onChange(refresh));
  // The picture of the player's title may come after the square.
  scene.load.once('complete', refresh);
  void tournamentPoller.poll();
  // The road has changed what the medals count, and so does midnight.
  const read = (): void =>
    void playerStore.boot().then(() => Promise.all([loadMissions(), loadPass(), loadWelcome()]));
  read();
  readEveryDay(scene, read);
}

/** The week's omens over the DEFEND button, while there is no medal for them. */
function weekChips({ scene }: MenuScreen): GameObjects.Container[] {
  const onClick = withSelectSound(() => goTo(scene, 'Afflictions'));
  const x = playBarSpot.x - playBarSpot.pitch;
  return weekAfflictions().map((omen, n) =>
    boonChip(scene, x + 42 * (n - 1), 592, omen, { w: 36, coin: true, arrowK: 0.6, onClick }),
  );
}
