import { useSyncExternalStore } from "react";
import { LIKE } from "@/emoji/reactions/reactions";
import type { ReactionSummary } from "@/emoji/records";
import { showAlert } from "@/platform/alert";
import { useApi } from "@/session/api/ApiContext";
import { ApiError, errorCode } from "@/session/api/ApiError";
import { serverMessage } from "@/session/api/serverMessage";
import { onReactionChange, toggleReaction, unsentReactions } from "./toggleReaction";

/** The reactions to a post or a comment, to be shown and changed. `reactions` are those of the record. */
export function useReaction(id: number, reactions: ReactionSummary) {
  const api = useApi();
  const read = () => unsentReactions(id);
  const summary = useSyncExternalStore(onReactionChange, read, read) ?? reactions;
  const toggle = (emoji: string, url: string | null = null) => {
    void toggleReaction(api, id, reactions, { emoji, url }).catch(sayConflict);
  };
  return {
    summary,
    /** Adds the emoji, or takes it back when the user has given it. */
    toggle,
    like: () => toggle(LIKE),
  };
}

/** The server explains why it refuses a reaction. Any other failure shows by the reaction going back. */
function sayConflict(error: unknown): void {
  if (!(error instanceof ApiError) || errorCode(error.body) !== "conflict") return;
  const message = serverMessage(error, "");
  if (message) showAlert(message);
}
