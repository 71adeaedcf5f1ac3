import { useState } from "react";
import { emptyPoll, hasContent, type PollDraft } from "@/compose/polls/pollDraft";
import type { PostWriting, WrittenPost } from "./postIn";

/** The poll of a post: the one that belongs to it, and the one that is being written in the sheet. */
export function usePostPoll(
  writing: Pick<PostWriting, "change">,
  { poll: added, nextPoll: draft }: WrittenPost,
) {
  const [open, setOpen] = useState(false);
  return {
    added,
    /** One was begun and not added. */
    pending: added === null && hasContent(draft),
    edit: () => {
      if (added) writing.change({ nextPoll: added });
      setOpen(true);
    },
    remove: () => writing.change({ poll: null, nextPoll: emptyPoll() }),
    sheet: {
      open,
      draft,
      editing: added !== null,
      onChange: (nextPoll: PollDraft) => writing.change({ nextPoll }),
      onAdd: () => {
        writing.change({ poll: draft, nextPoll: emptyPoll() });
        setOpen(false);
      },
      onClose: () => setOpen(false),
      onDiscard: () => {
        writing.change({ nextPoll: added ?? emptyPoll() });
        setOpen(false);
      },
    },
  };
}
