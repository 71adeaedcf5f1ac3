const MAX_RELOADS = 5;
const STEP_MS = 1500;

/** Loads a page anew after failures, ever later, and gives up when that doesn't help. */
export class PageReloads {
  #attempts = 0;

  /** `status` is that of the server's answer, 0 without one. */
  loadEnded(status: number, reload: () => void): void {
    const failed = status === 0 || status >= 500;
    if (!failed) {
      this.#attempts = 0;
    } else if (this.#attempts < MAX_RELOADS) {
      this.#attempts += 1;
      setTimeout(reload, STEP_MS * this.#attempts);
    }
  }
}
