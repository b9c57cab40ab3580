// A card at the page's edge that says a tournament waits. It lies over every scene, and leads out of none that the
// player would lose something by leaving.
import type { Game, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { sfx } from '../../ui/audio.ts';
import { closeButtonElement, el, iconElement } from '../../ui/screen/sheet-kit.ts';
import { isAsking } from '../results/results-page.ts';
import { goTo, type GroundKey, type SceneKey } from '../routes.ts';
import { formatClock, serverNow } from './times.ts';
import type { TournamentNews } from './tournament-poller.ts';

const toastSeconds = 12;
const TOAST_LAYER_ID = 'tourney-toasts';
const leavingMs = 300;
/** A card that is moved so many pixels is wiped away, and not pressed. */
const wipe = 30;

/** The type makes sure that no ground is missing. */
// oxfmt-ignore
const TOAST_QUIET_SCENES: Record<GroundKey, true> & Partial<Record<SceneKey, true>> = {
  Arena: true, Coliseum: true, Grove: true, Hollow: true, Lesson: true, Stop: true, Summit: true, Earth: true,
  Boot: true, Menu: true, Closed: true, Intro: true, Versus: true,
};

/** The scene in front, if it may be left. */
function sceneToLeave(game: Game): Scene | undefined {
  const scenes = game.scene.getScenes(true);
  return scenes.some((scene) => scene.scene.key in TOAST_QUIET_SCENES || isAsking(scene))
    ? undefined
    : scenes[0];
}

function tournamentToastWords({ phase, name }: TournamentNews): {
  head: string;
  sub: string;
  timed: boolean;
} {
  switch (phase) {
    case 'enter':
      return {
        head: translate('{name} is about to start', { name }),
        sub: translate('Check in or you are out'),
        timed: true,
      };
    case 'checkin':
      return {
        head: translate('Your tournament match is up'),
        sub: translate('Check in to your match'),
        timed: true,
      };
    case 'draft':
      return { head: translate('Your draft move'), sub: name, timed: true };
    case 'missed':
      return {
        head: translate('You are out of {name}', { name }),
        sub: translate('The check-in closed without you'),
        timed: false,
      };
    default:
      return { head: translate('Your tournament game is ready'), sub: name, timed: false };
  }
}

const toastLayer = (): HTMLElement =>
  document.getElementById(TOAST_LAYER_ID) ??
  document.body.appendChild(Object.assign(el('div', ''), { id: TOAST_LAYER_ID, role: 'status' }));

/** Answers how to close it, unless there is none. */
export function showTournamentToast(game: Game, action: TournamentNews): (() => void) | undefined {
  if (game.scene.isActive('Tournament')) return undefined;
  const { head, sub, timed } = tournamentToastWords(action);
  const [line, foot] = [el('span', 'sub', sub), el('span', '')];
  const words = el('div', 'words', el('b', '', head), line, foot);
  let secondsSeen = 0;

  const tell = (): void => {
    const left = formatClock(action.deadline - serverNow());
    if (timed) line.textContent = translate('{what} · {left} left', { what: sub, left });
    const leads = sceneToLeave(game) !== undefined;
    foot.className = leads ? 'go' : 'later';
    foot.textContent = translate(leads ? 'Tap to go ▶' : 'Open Tournaments when this fight is over');
  };
  const tick = (): void => {
    tell();
    // On a phone it may wait behind another one.
    if (card.offsetHeight > 0 && ++secondsSeen >= toastSeconds) close();
  };
  const close = (): void => {
    clearInterval(ticking);
    card.classList.add('leaving');
    setTimeout(() => card.remove(), leavingMs);
  };
  const ticking = setInterval(tick, 1000);
  const cross = closeButtonElement(close);
  const card = el('div', 'tourney-toast', iconElement('trophy-3'), words, cross);

  // Releases do reach the game: a drag that ends on the card still has to end.
  for (const name of ['pointerdown', 'mousedown', 'touchstart', 'click'])
    card.addEventListener(name, (event) => event.stopPropagation());
  let grip = 0;
  card.addEventListener('pointerdown', ({ clientX }) => (grip = clientX));
  card.addEventListener('pointerup', ({ clientX }) => Math.abs(clientX - grip) >= wipe && close());
  card.addEventListener('click', ({ target, clientX }) => {
    if (target === cross || Math.abs(clientX - grip) >= wipe) return;
    close();
    const scene = sceneToLeave(game);
    if (!scene) return;
    sfx.select();
    const { id, key } = action;
    goTo(scene, 'Tournament', key === undefined ? { id } : { id, key });
  });
  tell();
  toastLayer().append(card);
  sfx.wave();
  return close;
}
