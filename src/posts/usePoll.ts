import { useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import type { ApiEnvelope } from "@/session/api/records";
import { patchEverywhere } from "@/session/cache/everywhere";
import type { Poll } from "./records";

/** A poll, to be shown and answered. `shown` is the poll of the record. */
export function usePoll(postId: number, shown: Poll) {
  const api = useApi();
  const [pending, setPending] = useState(false);
  // Stands in until the record has it too.
  const [answer, setAnswer] = useState<{ to: Poll; poll: Poll } | null>(null);

  /** Resolves when the answer is there or won't come; a poll that couldn't be changed stays as it is. */
  const send = async (request: () => Promise<ApiEnvelope<Poll>>) => {
    setPending(true);
    try {
      const { data } = await request();
      setAnswer({ to: shown, poll: data });
      patchPoll(data);
    } catch {
      // Nothing has changed on screen.
    }
    setPending(false);
  };

  return {
    poll: answer?.to === shown ? answer.poll : shown,
    pending,
    vote: (optionDigests: string[]) => send(() => api.vote(postId, shown.id, optionDigests)),
    unvote: () => send(() => api.unvote(postId, shown.id)),
  };
}

function patchPoll(poll: Poll): void {
  const is = (value: object): value is Poll => "myVotes" in value && "id" in value && value.id === poll.id;
  patchEverywhere(is, () => poll);
}
