const MAX_RELOADS = 5;
const STEP_MS = 1500;

/** Loads a page anew after failures, ever later, and gives up when that doesn't help. */
export class PageReloads {
  #attempts = 0;
  #next: ReturnType<typeof setTimeout> | undefined;

  /** `status` is that of the server's answer, 0 without one. */
  loadEnded(status: number, reload: () => void): void {
    // A page that has arrived meanwhile may already hold what somebody writes.
    clearTimeout(this.#next);
    const failed = status === 0 || status >= 500;
    if (!failed) {
      this.#attempts = 0;
    } else if (this.#attempts < MAX_RELOADS) {
      this.#attempts += 1;
      this.#next = setTimeout(reload, STEP_MS * this.#attempts);
    }
  }
}
