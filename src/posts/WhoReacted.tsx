import { ReactionSheet } from "@/emoji/reactions/ReactionSheet";
import type { ReactionSummary } from "@/emoji/records";
import { useApi } from "@/session/api/ApiContext";
import { useHasBeen } from "@/ui/useHasBeen";
import { reactorsKey } from "./keys";

interface WhoReactedProps {
  /** Of the post or the comment. */
  id: number;
  open: boolean;
  /** The emoji whose people are shown first; all of them when null. */
  startOn: string | null;
  summary: ReactionSummary;
  onClose: () => void;
  onRemoveMine: (emoji: string) => void;
  onOpenProfile: (userId: number) => void;
}

/** Who reacted to a post or a comment. */
export function WhoReacted({ id, open, summary, ...props }: WhoReactedProps) {
  const api = useApi();
  if (!useHasBeen(open)) return null;
  const subject = { key: reactorsKey(id), load: () => api.postReactors(id), reactions: summary.counts };
  return <ReactionSheet subject={open ? subject : null} {...props} />;
}
