// Asks the server the same question again and again, but not while nobody is looking.

export interface Poller {
  /** Asks now. Whoever asks while an answer is under way waits for the same one. */
  poll(): Promise<void>;
  /** Milliseconds from one answer to the next question; nothing stops it. Asks at once when it starts or speeds up. */
  every(ms?: number): void;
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

  document.addEventListener('visibilitychange', () => {
    if (document.hidden) clearTimeout(timer);
    else if (pause !== undefined) void poll();
  });

  return {
    poll,
    every: (ms) => {
      const sooner = ms !== undefined && (pause === undefined || ms < pause);
      pause = ms;
      if (sooner && !document.hidden) void poll();
      else wait();
    },
  };
}
