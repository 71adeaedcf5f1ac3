/*
 * Gives back a handler that asks for confirmation, sends the request to leave, and calls onLeft
 * only after a success.
 */
import { useApi } from "@/session/api/ApiContext";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { dmMessages } from "./dmMessages";
import type { Conversation } from "./records";
import { dropConversation } from "./writes";

/** Asks first, and leaves a conversation only when the server has agreed. */
export function useLeaveConversation(
  conversation: Pick<Conversation, "id" | "isGroup"> | undefined,
  onLeft?: () => void,
): () => void {
  const api = useApi();
  const t = useT(dmMessages);
  const { confirm, sayFailed } = useConfirm();
  return () => {
    if (!conversation) return;
    const { id, isGroup } = conversation;
    const leave = () =>
      api.leave(id).then(
        () => {
          // The lists are cleared before onLeft runs, so whatever it opens no longer finds the
          // conversation there.
          dropConversation(id);
          onLeft?.();
        },
        (error: unknown) => {
          // An error thrown by onLeft doesn't land here, as both handlers belong to the same then.
          if (!(error instanceof NoLongerWanted)) sayFailed(t.leaveFailed);
        },
      );
    confirm(t.leaveTitle, isGroup ? t.leaveBody : t.leaveBodyDirect, t.leave, () => void leave());
  };
}
