// An error that leaves a frame stops Phaser's game loop for good. Whatever only shows a fight runs under this guard.

export class Guard {
  private readonly reported = new Set<string>();

  /** Answers nothing when the work throws. */
  run<Result>(name: string, work: () => Result): Result | undefined {
    try {
      return work();
    } catch (error) {
      this.report(name, error);
      return undefined;
    }
  }

  /** Once for each name: what fails in one frame usually fails in all. */
  report(name: string, error: unknown): void {
    if (this.reported.has(name)) return;
    this.reported.add(name);
    console.error(`[defend] ${name} failed:`, error);
  }
}
