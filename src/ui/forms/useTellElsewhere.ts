import { showAlert } from "@/platform/alert";
import type { ArrivedBefore } from "@/session/api/sendOnce";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";

/**
 * Tells of a failure whoever doesn't see its page any more. `written` is what they would lose. Resolves to what another
 * try gives, so that all that follows a success follows that one too; to null without one.
 */
export function useTellElsewhere() {
  const { close, tryAgain } = useT(commonMessages);
  return <Answer>(
    text: string,
    written: string | undefined,
    again: (() => Promise<Answer>) | null,
  ): Promise<Answer | null> =>
    new Promise((resolve) => {
      const answers = again && [
        { text: close, style: "cancel" as const, onPress: () => resolve(null) },
        { text: tryAgain, onPress: () => resolve(again()) },
      ];
      showAlert(text, written, answers ?? undefined);
      if (!again) resolve(null);
    });
}

/**
 * Tells somebody whose form has changed that what it said before has arrived: they can look at it, and decide whether
 * this one goes out too. Resolves as `useTellElsewhere` does.
 */
export function useTellArrived() {
  const { cancel, firstArrived, firstArrivedBody, seeFirst, sendThisToo } = useT(commonMessages);
  return <Answer>({ open }: ArrivedBefore, send: () => Promise<Answer>): Promise<Answer | null> =>
    new Promise((resolve) => {
      const stay = () => resolve(null);
      const look = () => {
        stay();
        open?.();
      };
      showAlert(firstArrived, firstArrivedBody, [
        { text: cancel, style: "cancel", onPress: stay },
        ...(open ? [{ text: seeFirst, onPress: look }] : []),
        { text: sendThisToo, onPress: () => resolve(send()) },
      ]);
    });
}
