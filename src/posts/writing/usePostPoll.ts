import { useState } from "react";
import { emptyPoll, hasContent, type PollDraft } from "@/compose/polls/pollDraft";

/** The poll of a post: the one that belongs to it, and the one that is being written in the sheet. */
export function usePostPoll() {
  const [added, setAdded] = useState<PollDraft | null>(null);
  const [draft, setDraft] = useState(emptyPoll);
  const [open, setOpen] = useState(false);
  return {
    added,
    /** One was begun and not added. */
    pending: added === null && hasContent(draft),
    edit: () => {
      if (added) setDraft(added);
      setOpen(true);
    },
    remove: () => {
      setAdded(null);
      setDraft(emptyPoll());
    },
    sheet: {
      open,
      draft,
      editing: added !== null,
      onChange: setDraft,
      onAdd: () => {
        setAdded(draft);
        setDraft(emptyPoll());
        setOpen(false);
      },
      onClose: () => setOpen(false),
      onDiscard: () => {
        setDraft(added ?? emptyPoll());
        setOpen(false);
      },
    },
  };
}
