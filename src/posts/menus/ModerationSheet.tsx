import { useState } from "react";
import type { GroupReference } from "@/groups/records";
import { postMessages, type ModerationMode } from "@/posts/postMessages";
import { useGroupRules } from "@/posts/queries";
import type { CommentPermissions, Post, PostPermissions } from "@/posts/records";
import { isDeleted, sendOrReadPost } from "@/posts/sendOrReadPost";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { keptSend } from "@/session/api/keptSend";
import { OutcomeUnknown } from "@/session/api/sendOrRead";
import { sendOnce } from "@/session/api/sendOnce";
import { TextField } from "@/ui/controls/TextField";
import { NotificationFeedbackType, notificationAsync } from "@/ui/haptics";
import { useKeptText } from "@/ui/forms/useKeptText";
import { useSubmit } from "@/ui/forms/useSubmit";
import { Sheet } from "@/ui/sheets/Sheet";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { Loader } from "@/ui/waiting/Loader";
import { RuleChoices } from "@/admin/moderation/RuleChoices";
import { SheetButtons, SheetForm } from "@/ui/sheets/SheetForm";
import { useStillShown } from "@/ui/useStillShown";

/** A post, or a comment with the group of its post. */
export interface Moderated {
  id: number;
  group: GroupReference;
  can: PostPermissions | CommentPermissions;
}

interface ModerationSheetProps {
  /** The sheet is open while there is something to do. */
  request: { mode: ModerationMode; post: Moderated } | null;
  onClose: () => void;
  /** The server has done it. Called after `onClose`. */
  onDone: (mode: ModerationMode) => void;
}

/** Deletes, hides or reports a post or a comment, and can say which rule of the group was broken. */
export function ModerationSheet({ request, onClose, onDone }: ModerationSheetProps) {
  return (
    <Sheet open={request !== null} onClose={onClose} maxHeightRatio={0.85}>
      {request && (
        <ModerationForm
          key={`${request.mode} ${request.post.id}`}
          {...request}
          onClose={onClose}
          onDone={onDone}
        />
      )}
    </Sheet>
  );
}

const isHidden = (post: Post | null) => post?.isHidden === true;

interface ModerationFormProps extends Pick<ModerationSheetProps, "onClose" | "onDone"> {
  mode: ModerationMode;
  post: Moderated;
}

function ModerationForm({ mode, post, onClose, onDone }: ModerationFormProps) {
  const api = useApi();
  const t = useT(postMessages);
  const { checkConnection } = useT(commonMessages);
  const texts = t.moderation(mode);
  const [ruleId, setRuleId] = useState<number | null>(null);
  const reason = useKeptText(`note:post:${post.id}`);
  const { running, error, submit } = useSubmit();
  const isSending = running !== null;
  const isShown = useStillShown();
  const { can } = post;
  // Somebody else's text: its author is told of the decision.
  const moderates = mode !== "flag" && (can.hide || can.unhide) && !can.edit;
  const rules = useGroupRules(post.group.id, moderates || mode === "flag");
  const mayCite = rules.isLoading || !!rules.data?.length;

  const send = async () => {
    if (mode === "delete")
      await sendOrReadPost(api, post.id, () => api.deletePost(post.id, ruleId), isDeleted);
    else if (mode === "hide")
      await sendOrReadPost(api, post.id, () => api.hidePost(post.id, ruleId), isHidden);
    else {
      const flag = { reason: reason.text.trim() || null, ruleId };
      const making = { send: (_: object, key: string) => api.flagPost(post.id, flag.reason, ruleId, key) };
      // A report can't be taken back: it is the post's own also when the sheet has closed without an answer.
      await sendOnce(flag, making, keptSend(`report:post:${post.id}`));
    }
    reason.drop();
    notificationAsync(NotificationFeedbackType.Success).catch(() => {});
    // The user may have closed it meanwhile, and opened another.
    if (isShown()) onClose();
    onDone(mode);
  };

  // A report can't be read again: without an answer, nobody can tell.
  const isOpen = (failure: unknown) =>
    failure instanceof OutcomeUnknown ||
    (mode === "flag" && failure instanceof ApiError && failure.status === 0);
  const failed = (failure: unknown) => (isOpen(failure) ? checkConnection : texts.error);
  return (
    <SheetForm
      title={texts.title}
      description={[texts.description, moderates && t.authorIsTold + (mayCite ? t.citeRule : "")]
        .filter(Boolean)
        .join("\n\n")}
      error={error}
      buttons={
        <SheetButtons
          label={isSending ? texts.pending : texts.confirm}
          destructive={mode === "delete"}
          busy={isSending}
          onConfirm={() => void submit("save", send, failed)}
          onCancel={() => {
            // One that is on its way may come back.
            if (!isSending) reason.drop();
            onClose();
          }}
        />
      }
    >
      {rules.isLoading && <Loader fill={false} />}
      {!!rules.data?.length && (
        <RuleChoices title={t.breaksRule} rules={rules.data} chosen={ruleId} onChoose={setRuleId} />
      )}
      {mode === "flag" && (
        <TextField
          multiline
          value={reason.text}
          onChangeText={reason.change}
          placeholder={t.optionalReason}
          aria-label={t.optionalReason}
        />
      )}
    </SheetForm>
  );
}
