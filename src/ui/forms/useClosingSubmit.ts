import { useEffect, useRef } from "react";
import { useLeaveGuard } from "@/ui/headers/useLeaveGuard";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";
import { useSubmit } from "./useSubmit";

interface Closing {
  write: () => Promise<unknown>;
  /** What is said of a failure for which the server has no words, or makes the text of the failure. */
  failed: string | ((error: unknown) => string);
  /** What follows of it, once the page has gone: earlier, the page would show that its subject has changed. */
  whenGone: () => void;
}

/**
 * The one button of a page that is done with it: the page stays until the server has answered, so that nobody misses a
 * failure, and closes when it has agreed. `leave` is the way out; without it, one step back.
 */
export function useClosingSubmit(leave?: () => void) {
  const { running, error, submit } = useSubmit();
  const { saving } = useT(settingsMessages);
  const showToast = useToast();
  const busy = running !== null;
  const { close } = useLeaveGuard({ dirty: false, saving: busy, onHeld: () => showToast(saving) });

  const afterwards = useRef<(() => void) | null>(null);
  useEffect(
    () => () => {
      // Screens that go together with this one are there for a moment longer.
      if (afterwards.current) queueMicrotask(afterwards.current);
    },
    [],
  );

  return {
    busy,
    error,
    submit: ({ write, failed, whenGone }: Closing) => {
      const writeAndClose = async () => {
        await write();
        afterwards.current = whenGone;
        close(leave);
      };
      void submit("save", writeAndClose, failed);
    },
  };
}
