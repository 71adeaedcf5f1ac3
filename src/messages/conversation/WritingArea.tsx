import { useEffect, useRef } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import type { SendAttachment } from "@/compose/attachments/UploadList";
import { groupDmBots } from "@/compose/composer/botGreeting";
import { Composer, type ComposerHandle } from "@/compose/composer/Composer";
import { textToEdit } from "@/compose/composer/textToEdit";
import { AboveKeyboard } from "@/platform/fields/AboveKeyboard";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { dmMessages } from "../dmMessages";
import { conversationKey } from "../keys";
import { conversationTitle } from "../names";
import type { Conversation, Message } from "../records";
import type { ThreadState } from "../sync/useThread";
import { dropConversation, writeConversation } from "../writes";
import { RequestBanner } from "./RequestBanner";
import { useLeaveTo } from "@/shell/useLeaveTo";

/** The message that the user answers or edits. */
export interface Writing {
  kind: "reply" | "edit";
  message: Message;
}

interface WritingAreaProps {
  conversation: Conversation;
  thread: ThreadState;
  writing: Writing | null;
  onWritingDone: () => void;
  /** A message is on its way, and the user wants to see it. */
  onSent: () => void;
  autoFocus: boolean;
  onOpenPath: (path: string) => void;
}

/** The bottom of a conversation: the composer, the question whether to accept it, or nothing. */
export function WritingArea(props: WritingAreaProps) {
  const { conversation, writing, autoFocus, onOpenPath } = props;
  const { bottom } = useSafeAreaInsets();
  const upload = useUpload(conversation.id);
  const request = useRequest(conversation);
  const send = useSend(props);
  const composer = useRef<ComposerHandle>(null);
  // An edit takes the focus by itself.
  useEffect(() => {
    if (writing?.kind === "reply") composer.current?.focus();
  }, [writing]);

  if (conversation.isRequest) {
    return (
      <RequestBanner
        conversation={conversation}
        bottomInset={bottom}
        onAccept={request.accept}
        onDecline={request.decline}
        onOpenPath={onOpenPath}
      />
    );
  }
  if (!conversation.can.reply) return null;
  return (
    <AboveKeyboard bottomInset={bottom}>
      <Composer
        ref={composer}
        bottomInset={bottom}
        autoFocus={autoFocus}
        draftKey={`message:${conversation.id}`}
        bots={groupDmBots(conversation.participants)}
        replyTo={writing?.kind === "reply" ? writing.message : null}
        editing={writing?.kind === "edit" ? writing.message : null}
        onCancel={props.onWritingDone}
        onUpload={upload}
        onSend={send}
      />
    </AboveKeyboard>
  );
}

function useSend({ thread, writing, onWritingDone, onSent }: WritingAreaProps) {
  const t = useT(dmMessages);
  const { tryAgain } = useT(commonMessages);
  const { confirm } = useConfirm();

  const edit = async (message: Message, text: string): Promise<void> => {
    const saved = await thread.edit(message, text);
    // The message is as it was, and the composer is empty: the new text stands nowhere else.
    if (!saved) confirm(t.messageNotSent, text, tryAgain, () => void edit(message, text), false);
  };
  return (text: string, uploadIds: number[], attachments: DraftAttachment[]) => {
    onWritingDone();
    if (writing?.kind === "edit") {
      if (text !== "" && text !== textToEdit(writing.message)) void edit(writing.message, text);
      return;
    }
    const previews = attachments.filter(({ isImage }) => isImage).map(({ uri }) => uri);
    thread.send(text, writing?.message ?? null, { uploadIds, previews });
    onSent();
  };
}

function useUpload(conversation: number): SendAttachment {
  const api = useApi();
  return async (draft, onProgress, signal) => {
    const isResumable = draft.isVideo && (await api.goesOverTus(draft.name));
    const send = isResumable ? api.uploadVideo : api.upload;
    return (await send(conversation, draft, onProgress, signal)).id;
  };
}

function useRequest(conversation: Conversation) {
  const api = useApi();
  const t = useT(dmMessages);
  const locale = useLocale();
  const leave = useLeaveTo("/beskeder");
  const { confirm } = useConfirm();
  const { id } = conversation;
  const decline = () => {
    leave();
    // One that the server didn't hear of stays among the requests.
    api.decline(id).then(
      () => dropConversation(id),
      () => {},
    );
  };
  return {
    accept: () => {
      const accepted = { isRequest: false, state: "accepted" } as const;
      writeConversation(id, accepted, () => api.accept(id)).then(
        // What else the user may do now.
        () => queryClient.invalidateQueries({ queryKey: conversationKey(id) }),
        () => {},
      );
    },
    decline: () =>
      confirm(t.declineTitle, t.declineBody(conversationTitle(conversation, locale)), t.decline, decline),
  };
}
