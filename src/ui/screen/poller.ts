// Asks the server the same question again and again, but not while nobody is looking.

export interface Poller {
  /** Asks now. Whoever asks while an answer is under way waits for the same one. */
  poll(): Promise<void>;
  /** Milliseconds from one answer to the next question. Asks at once when it starts or speeds up. */
  every(ms: number): void;
  /** Leaves no timer and no listener behind; `every` starts it again. */
  stop(): void;
}

/** `ask` deals with its own failures; one that slips through is logged under `tag` and asked again at the next turn. */
export function makePoller(tag: string, ask: () => Promise<void>): Poller {
  let pause: number | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running: Promise<void> | undefined;

  const wait = (): void => {
    clearTimeout(timer);
    if (pause !== undefined && !document.hidden) timer = setTimeout(() => void poll(), pause);
  };
  const poll = (): Promise<void> => {
    clearTimeout(timer);
    running ??= ask()
      .catch((error: unknown) => {
        console.warn(`[${tag}]`, error instanceof Error ? error.message : error);
      })
      .finally(() => {
        running = undefined;
        wait();
      });
    return running;
  };

  const visibilityChanged = (): void => {
    if (document.hidden) clearTimeout(timer);
    else void poll();
  };

  return {
    poll,
    every: (ms) => {
      const sooner = pause === undefined || ms < pause;
      pause = ms;
      document.addEventListener('visibilitychange', visibilityChanged);
      if (sooner && !document.hidden) void poll();
      else wait();
    },
    stop: () => {
      pause = undefined;
      clearTimeout(timer);
      document.removeEventListener('visibilitychange', visibilityChanged);
    },
  };
}
