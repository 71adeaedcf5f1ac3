import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { useLeaveGuard } from "@/ui/headers/useLeaveGuard";
import type { AppSheetAction } from "@/ui/sheets/ActionSheetProvider";
import { useActionSheet } from "@/ui/sheets/ActionSheetProvider";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";

interface LeaveComposerOptions {
  dirty: boolean;
  busy: boolean;
  isEdit: boolean;
  /** The user gives up what is written. */
  onDiscard: () => void;
}

/** Guards every way out of the composer. A new post can be kept as a draft; changes to an old one can't. */
export function useLeaveComposer({ dirty, busy, isEdit, onDiscard }: LeaveComposerOptions) {
  const t = useT(postComposerMessages);
  const showActions = useActionSheet();
  const toast = useToast();

  const askAboutDraft = (leave: () => void) => {
    const keep: AppSheetAction = {
      text: t.saveAsDraft,
      icon: "document-text-outline",
      onPress: leave,
    };
    const discard: AppSheetAction = {
      text: t.discardPost,
      icon: "trash-outline",
      destructive: true,
      onPress: () => {
        onDiscard();
        leave();
      },
    };
    showActions(undefined, [keep, discard]);
  };
  return useLeaveGuard({
    dirty,
    saving: busy,
    // A question would still be there when the post has been sent.
    onHeld: () => toast(isEdit ? `${t.beingSaved} ${t.waitSaved}` : `${t.beingSent} ${t.waitSent}`),
    ask: isEdit ? undefined : askAboutDraft,
    onDiscard: isEdit ? onDiscard : undefined,
    discardText: {
      title: t.discardChangesTitle,
      body: t.discardChangesBody,
      discard: t.discard,
      keep: t.keepWriting,
    },
  });
}
