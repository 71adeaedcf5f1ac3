import { type RefObject, useEffect, useRef } from "react";
import type { ComposerHandle } from "./Composer";

/**
 * Opens the keyboard when the user turns to something to answer or edit: `target` is another one then. What was left
 * unfinished, and stands there from the start, doesn't.
 */
export function useFocusOnTarget(composer: RefObject<ComposerHandle | null>, target: unknown): void {
  const before = useRef(target);
  useEffect(() => {
    if (target && target !== before.current) composer.current?.focus();
    before.current = target;
  }, [composer, target]);
}
