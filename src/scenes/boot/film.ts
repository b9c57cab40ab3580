// The film before the first scene, on the page over the canvas. A page without one goes straight on.
import { translate } from '../../i18n/translate.ts';
import { volume } from '../../ui/audio.ts';
import { makeElement, setStyles, type Styles } from '../../ui/screen/page-kit.ts';
import { THEME } from '../../ui/theme.ts';

export const FILM_START_TIMEOUT_MS = 4000;
export const FILM_FADE_MS = 420;
export const FILM_OVERLAY_FADE_MS = 560;
const removeMs = 600;
const volumeSteps = 8;

const buttonLook: Styles = {
  position: 'absolute',
  bottom: '18px',
  padding: '8px 16px',
  border: '2px solid #d5b46b',
  borderRadius: '12px',
  background: 'rgba(11,11,18,0.72)',
  color: '#fff4dc',
  font: `bold 15px ${THEME.font}`,
  cursor: 'pointer',
  transition: `opacity ${FILM_FADE_MS}ms`,
};

/** Fetches its first pictures, so that it begins as soon as it is wanted. */
export function fetchFilm(source = '/video/intro.mp4'): HTMLVideoElement {
  const film = makeElement('video', {
    width: '100%',
    height: '100%',
    objectFit: 'cover',
    transition: `opacity ${FILM_FADE_MS}ms`,
  });
  return Object.assign(film, { src: source, playsInline: true, preload: 'metadata', controls: false });
}

/** Settles once the film has ended in any way, with what takes the dark page away from the scene below. */
export function playIntroFilm(film = fetchFilm()): Promise<() => void> {
  const { overlay, skip, sound } = makeFilmPage(film);
  const unfit = keepOverCanvas(overlay);
  document.body.append(overlay);

  const dismiss = (): void => {
    requestAnimationFrame(() =>
      setTimeout(() => {
        overlay.style.opacity = '0';
        setTimeout(() => {
          unfit();
          overlay.remove();
        }, removeMs);
      }, 60),
    );
  };

  return new Promise((resolve) => {
    const over = new AbortController();
    const { signal } = over;
    let seen = false;
    const end = async (): Promise<void> => {
      if (signal.aborted) return;
      over.abort();
      clearTimeout(late);
      // Nothing to fade: the player never saw it.
      if (seen) await fadeOut(film, skip, sound);
      film.pause();
      film.remove();
      // Else the browser goes on fetching what nobody will see.
      film.removeAttribute('src');
      film.load();
      resolve(dismiss);
    };
    let late: ReturnType<typeof setTimeout> | undefined;
    const play = (): void => {
      film.play().catch((error: DOMException) => {
        const wasPaused = error.name === 'AbortError';
        if (signal.aborted || wasPaused) return;
        if (film.muted) return end();
        // Browsers that refuse sound may still show the picture.
        film.muted = true;
        play();
      });
    };
    const playWhileSeen = (): void => {
      clearTimeout(late);
      if (document.hidden) return film.pause();
      late = setTimeout(() => {
        // On a busy page the film may be running before anybody has been told.
        if (film.currentTime === 0) void end();
      }, FILM_START_TIMEOUT_MS);
      play();
    };

    const offerSound = (): void => {
      const silenced = film.muted && volume('music') > 0;
      setStyles(sound, { display: silenced ? 'block' : 'none' });
    };
    const listen = (target: EventTarget, name: string, heard: (event: Event) => void): void =>
      target.addEventListener(name, heard, { signal });
    listen(film, 'playing', () => {
      seen = true;
      clearTimeout(late);
      overlay.style.opacity = '1';
      offerSound();
    });
    listen(film, 'volumechange', offerSound);
    listen(film, 'ended', end);
    listen(film, 'error', end);
    listen(skip, 'click', end);
    listen(sound, 'click', () => {
      film.muted = false;
      film.volume = volume('music');
      offerSound();
      film.play().catch(() => {});
    });
    listen(window, 'keydown', (event) => {
      if ((event as KeyboardEvent).key === 'Escape') void end();
    });
    listen(document, 'visibilitychange', playWhileSeen);
    playWhileSeen();
  });
}

function makeFilmPage(film: HTMLVideoElement) {
  const overlay = makeElement('div', {
    position: 'fixed',
    zIndex: '5',
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    background: '#0b0b12',
    opacity: '0',
    transition: `opacity ${FILM_OVERLAY_FADE_MS}ms`,
  });
  overlay.id = 'intro';
  Object.assign(film, { autoplay: true, preload: 'auto' });
  film.volume = volume('music');
  const skip = makeElement('button', { ...buttonLook, right: '18px' }, translate('Skip'));
  const sound = makeElement(
    'button',
    { ...buttonLook, left: '18px', display: 'none' },
    translate('Sound on'),
  );
  overlay.append(film, skip, sound);
  return { overlay, skip, sound };
}

/** The picture darkens and the sound sinks with it. */
function fadeOut(film: HTMLVideoElement, ...buttons: HTMLElement[]): Promise<void> {
  for (const part of [film, ...buttons]) part.style.opacity = '0';
  const step = film.volume / volumeSteps;
  const hush = setInterval(() => {
    film.volume = Math.max(0, film.volume - step);
  }, FILM_FADE_MS / volumeSteps);
  return new Promise((faded) => {
    setTimeout(() => {
      clearInterval(hush);
      faded();
    }, FILM_FADE_MS);
  });
}

/** Lays the element over the canvas, now and whenever the window changes, until the returned function is called. */
function keepOverCanvas(element: HTMLElement): () => void {
  const fit = (): void => {
    const canvas = document.querySelector('#game canvas')?.getBoundingClientRect();
    const { left, top, width, height } = canvas?.width
      ? canvas
      : { left: 0, top: 0, width: innerWidth, height: innerHeight };
    const px = (length: number): string => `${Math.round(length)}px`;
    setStyles(element, { left: px(left), top: px(top), width: px(width), height: px(height) });
  };
  const forget = new AbortController();
  for (const name of ['resize', 'orientationchange']) window.addEventListener(name, fit, forget);
  fit();
  return () => forget.abort();
}
