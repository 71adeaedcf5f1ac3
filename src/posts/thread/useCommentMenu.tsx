/*
 * Builds the action menu of a comment. `open` yields a handler that remembers the comment and
 * shows the sheet; `sheets` holds that sheet and those that filing and reporting lead to, so the
 * caller has to render it or a press shows nothing. The actions are worked out at each render from
 * the comment's own permissions and files. Editing is handed to the caller, while deletion asks
 * first and then runs through the thread's writes.
 */
import { useState, type ReactElement } from "react";
import type { GroupReference } from "@/groups/records";
import { showAlert } from "@/platform/alert";
import { copyWithSign } from "@/posts/copyWithSign";
import { filableFiles } from "@/posts/menus/filableFiles";
import { ModerationSheet, type Moderated } from "@/posts/menus/ModerationSheet";
import { useAddToDocuments } from "@/posts/menus/useAddToDocuments";
import { postMessages } from "@/posts/postMessages";
import type { Comment } from "@/posts/records";
import { OutcomeUnknown } from "@/session/api/sendOrRead";
import { ActionSheet, type SheetAction } from "@/ui/sheets/ActionSheet";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { commentText } from "./commentText";
import { useThreadWrites } from "./queries";

interface CommentMenu {
  /** Opens the menu of a comment; undefined for one that has none. */
  open: (comment: Comment) => (() => void) | undefined;
  /** To be placed on the screen. */
  sheets: ReactElement;
}

/** What one may do with the comments of a post. `onEdit` begins to edit one; `onRemoved` hears of a deleted one. */
export function useCommentMenu(
  postId: number,
  group: GroupReference,
  onEdit: (comment: Comment) => void,
  onRemoved?: (comment: Comment) => void,
): CommentMenu {
  const t = useT(postMessages);
  const common = useT(commonMessages);
  const toast = useToast();
  const { remove } = useThreadWrites(postId, null);
  const documents = useAddToDocuments(group.slug);
  // Kept apart from `open`: closing changes only that flag, so the sheet's actions don't empty as
  // it closes.
  const [comment, setComment] = useState<Comment | null>(null);
  const [open, setOpen] = useState(false);
  const [reported, setReported] = useState<Moderated | null>(null);

  const confirmRemoval = (chosen: Comment) =>
    showAlert(t.deleteCommentTitle, t.deleteCommentBody, [
      { text: common.cancel, style: "cancel" },
      {
        text: common.delete,
        style: "destructive",
        // Both handlers go to one `then`, so an error thrown by `onRemoved` isn't reported as a
        // failed deletion. When it is unknown whether the deletion went through, the alert speaks
        // of the connection instead of claiming that it failed.
        onPress: () =>
          void remove(chosen).then(
            () => onRemoved?.(chosen),
            (error: unknown) =>
              showAlert(error instanceof OutcomeUnknown ? common.checkConnection : t.deleteCommentFailed),
          ),
      },
    ]);

  const actionsFor = (chosen: Comment): SheetAction[] => {
    const { can } = chosen;
    const files = filableFiles(chosen);
    // A missing permission leaves `false` in its place, and the order here is that of the sheet.
    // Copying has no condition, so the list is never empty.
    const offers: (SheetAction | false)[] = [
      can.edit && { label: common.edit, icon: "create-outline", onPress: () => onEdit(chosen) },
      files.length > 0 && {
        label: t.menu("addToDocuments"),
        icon: "folder-outline",
        onPress: () => documents.start(chosen.id, files),
      },
      can.delete && {
        label: common.delete,
        icon: "trash-outline",
        destructive: true,
        onPress: () => confirmRemoval(chosen),
      },
      {
        label: common.copy,
        icon: "copy-outline",
        onPress: () => void copyWithSign(commentText(chosen), () => toast(t.textCopied)),
      },
      can.flag && {
        label: common.report,
        icon: "flag-outline",
        onPress: () => setReported({ id: chosen.id, group, can }),
      },
    ];
    return offers.filter((offer) => offer !== false);
  };

  return {
    open: (chosen) => {
      // A comment still being sent has a negative local id, which the server doesn't know: made at
      // 1000 ms it gets -1000, and a second one in the same millisecond -1001.
      if (chosen.id <= 0 || chosen.state === "removed") return undefined;
      return () => {
        setComment(chosen);
        setOpen(true);
      };
    },
    sheets: (
      <>
        <ActionSheet
          open={open}
          onClose={() => setOpen(false)}
          actions={comment ? actionsFor(comment) : []}
        />
        {documents.sheet}
        <ModerationSheet
          request={reported && { mode: "flag", post: reported }}
          onClose={() => setReported(null)}
          onDone={() => toast(t.reported)}
        />
      </>
    ),
  };
}
