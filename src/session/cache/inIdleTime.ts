/** Work that is done in steps while the user does nothing. */
export interface IdleWork {
  /** Does the rest now. */
  finish(): void;
  /** Leaves the rest undone. */
  drop(): void;
}

/** Does a piece of work step by step, between the frames that typing and scrolling need. */
export function inIdleTime(steps: Iterator<unknown>): IdleWork {
  let left = true;
  /** Does a step, and tells whether there may be more. */
  const step = (): boolean => {
    left = left && !steps.next().done;
    return left;
  };

  const goOn = (timeLeft: () => number) => {
    let more = step();
    while (more && timeLeft() > 0) more = step();
    if (more) whenIdle(goOn);
  };
  whenIdle(goOn);

  return {
    finish() {
      let more = step();
      while (more) more = step();
    },
    drop() {
      left = false;
    },
  };
}

function whenIdle(run: (timeLeft: () => number) => void): void {
  if (typeof requestIdleCallback === "function") {
    // An app that is never idle still gets one step done now and then.
    requestIdleCallback((deadline) => run(() => deadline.timeRemaining()), { timeout: 1000 });
  } else {
    setTimeout(() => run(() => Infinity));
  }
}
