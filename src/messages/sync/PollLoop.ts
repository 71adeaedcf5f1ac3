/** Runs a task again and again while it may, each time a while after the task has last ended. */
export class PollLoop {
  private timer: ReturnType<typeof setTimeout> | undefined;
  /** Names the current run; what began in an earlier one plans nothing. */
  private run: object | null = null;

  constructor(
    private readonly task: () => Promise<void>,
    /** How long to wait from now on. */
    private readonly wait: () => number,
  ) {}

  setRunning(running: boolean): void {
    if (running === (this.run !== null)) return;
    clearTimeout(this.timer);
    this.run = running ? {} : null;
    if (this.run) this.plan(this.run);
  }

  private plan(run: object): void {
    this.timer = setTimeout(async () => {
      await this.task();
      if (run === this.run) this.plan(run);
    }, this.wait());
  }
}
