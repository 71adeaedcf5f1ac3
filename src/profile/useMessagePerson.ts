import { useRef, useState } from "react";
import { messagingWithKey } from "@/messages/keys";
import { showAlert } from "@/platform/alert";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { useShell } from "@/shell/useShell";
import { useT } from "@/ui/text/localisation";
import { sharedErrorMessages } from "@/ui/text/sharedErrorMessages";
import { useStillInSight } from "@/ui/useStillInSight";
import type { MessagingCheck } from "./records";
import { useMessagingCheck } from "./useMessagingCheck";

export interface MessagePerson {
  /** Opens the conversation with the person, or a new one; says so when there can't be any. */
  go: () => Promise<void>;
  busy: boolean;
  /** The person has written, and waits for the user's answer. */
  isRequest: boolean;
}

/**
 * The way into a conversation with one person. In a list of people, `enabled` is false: nothing is read before somebody
 * presses.
 */
export function useMessagePerson(userId: number, enabled = true): MessagePerson {
  const api = useApi();
  const { openPath } = useShell();
  const t = useT(sharedErrorMessages);
  const { data: known } = useMessagingCheck(userId, enabled);
  const [busy, setBusy] = useState(false);
  const running = useRef(false);
  const isInSight = useStillInSight();

  const open = ({ conversationId, canMessage, leftConversationId }: MessagingCheck) => {
    // Who has gone on meanwhile stays there.
    if (!isInSight()) return;
    if (conversationId) openPath(`/beskeder/${conversationId}`);
    else if (canMessage || leftConversationId) openPath(`/beskeder/ny?til-id=${userId}`);
    else showAlert(t.dmSharedGroupOnly);
  };
  // What is read here isn't kept: in a list nobody would read it anew, and a refusal would stand for good.
  const readCheck = async () => cachedCheck(userId) ?? (await api.messaging(userId)).data;
  const go = async () => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    await readCheck().then(open, () => showAlert(t.openConversationFailed));
    running.current = false;
    setBusy(false);
  };
  return { go, busy, isRequest: known?.isRequest === true };
}

/** What is known of the person, unless conversations have come or gone since. */
function cachedCheck(userId: number): MessagingCheck | undefined {
  const state = queryClient.getQueryState<MessagingCheck>(messagingWithKey([userId]));
  return state?.isInvalidated ? undefined : state?.data;
}
