import { useEffect, useState } from "react";

/** Not every platform tells that a modal has gone; after this long it has. */
const GONE_MS = 50;

interface AfterDismiss {
  /** Keeps an action, in place of any kept before, until the modal is gone. */
  after: (action: () => void) => void;
  /** To be handed to the modal. */
  onDismiss: () => void;
}

/** Runs what was chosen in a modal once the modal is gone, so that the two never collide. */
export function useAfterDismiss(): AfterDismiss {
  const [runner] = useState(createAfterDismiss);
  useEffect(() => runner.cancel, [runner]);
  return runner;
}

function createAfterDismiss(): AfterDismiss & { cancel: () => void } {
  let kept: (() => void) | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => clearTimeout(timer);
  const onDismiss = () => {
    cancel();
    const action = kept;
    kept = null;
    action?.();
  };
  const after = (action: () => void) => {
    cancel();
    kept = action;
    timer = setTimeout(onDismiss, GONE_MS);
  };
  return { after, onDismiss, cancel };
}
