/*
 * Builds the list of actions for the message menu and leaves out what the message or the
 * conversation doesn't allow. Each action goes through closing, which calls onClose at once and
 * does the real work in a later task. That work keeps the message it was built with, so it still
 * has one after the menu's target is gone.
 */
import { dmMessages } from "@/messages/dmMessages";
import { messageText } from "@/messages/messageText";
import type { Message } from "@/messages/records";
import { copyText } from "@/platform/clipboard";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import type { MessageAction } from "./MessageMenu";

interface MessageActionOptions {
  message: Message | null;
  /** The conversation lets the user report what others write. */
  mayReport: boolean;
  onClose: () => void;
  onReply: (message: Message) => void;
  onEdit: (message: Message) => void;
  onReport: (message: Message) => void;
  onDelete: (message: Message) => unknown;
}

/** What can be done with a message, in the order in which it is offered. Each closes the menu first. */
export function useMessageActions(options: MessageActionOptions): MessageAction[] {
  const { message, mayReport, onClose } = options;
  const t = useT(dmMessages);
  const common = useT(commonMessages);
  const { confirm } = useConfirm();
  // Stands below the hooks, which have to run in the same order with and without a message.
  if (!message) return [];

  const closing = (run: (message: Message) => void) => () => {
    onClose();
    // The composer takes the focus only once the menu has gone.
    setTimeout(() => run(message));
  };
  // Only a copy that succeeded is felt. A failed copy and a failed vibration both end silently, so
  // neither leaves an unhandled rejection.
  const copy = () =>
    copyText(messageText(message)).then(
      () => notificationAsync(NotificationFeedbackType.Success).catch(() => {}),
      () => {},
    );
  // onDelete is handed to confirm as a callback, so choosing the action in the menu doesn't delete
  // anything yet.
  const confirmDelete = () =>
    confirm(t.deleteMessageTitle, t.deleteMessageBody, common.delete, () => options.onDelete(message));

  const { isMine, can } = message;
  // A condition that fails leaves false in its place, and the filter at the end removes it without
  // changing the order. Copying has no condition, so a message has at least that action.
  const actions: (MessageAction | false)[] = [
    can.quote && {
      key: "reply",
      label: common.reply,
      icon: "arrow-undo-outline",
      run: closing(options.onReply),
    },
    { key: "copy", label: common.copy, icon: "copy-outline", run: closing(() => void copy()) },
    can.edit && { key: "edit", label: common.edit, icon: "pencil-outline", run: closing(options.onEdit) },
    !isMine &&
      mayReport && {
        key: "report",
        label: common.report,
        icon: "flag-outline",
        run: closing(options.onReport),
      },
    can.delete && {
      key: "delete",
      label: common.delete,
      icon: "trash-outline",
      destructive: true,
      run: closing(confirmDelete),
    },
  ];
  return actions.filter((action) => action !== false);
}
