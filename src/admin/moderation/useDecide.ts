import type { Undo } from "@/session/cache/everywhere";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";
import { useAfterAction } from "../frame/useAfterAction";

interface Decision {
  /** Has the row look decided wherever it is cached, and returns the way back. */
  show: () => Undo;
  send: () => Promise<unknown>;
}

/**
 * Gives the decision of what waits in a queue of the group. The row counts as decided at once, and waits again when the
 * server refuses; that failure is raised for the caller to tell of.
 */
export function useDecide(slug: string): (decision: Decision) => Promise<void> {
  const refresh = useAfterAction(slug);
  return (decision) => decide(decision, refresh);
}

async function decide({ show, send }: Decision, refresh: () => Promise<void>): Promise<void> {
  const undo = show();
  try {
    await send();
  } catch (error) {
    undo();
    // Somebody else may have been faster, or only the answer was lost: the queue tells.
    void refresh();
    throw error;
  }
  // A list that was read meanwhile may have brought the row back.
  show();
  notificationAsync(NotificationFeedbackType.Success).catch(() => {});
  void refresh();
}
