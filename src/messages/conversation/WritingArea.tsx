import { useEffect, useRef } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { keptUploads } from "@/compose/attachments/keptUploads";
import type { UploadList } from "@/compose/attachments/UploadList";
import { Composer, type ComposerHandle } from "@/compose/composer/Composer";
import { AboveKeyboard } from "@/platform/fields/AboveKeyboard";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { conversationKey } from "../keys";
import { authorLabel, conversationTitle } from "../names";
import type { Conversation, Message } from "../records";
import type { ThreadState } from "../sync/useThread";
import { dropConversation, writeConversation } from "../writes";
import { RequestBanner } from "./RequestBanner";
import { useLeaveTo } from "@/shell/useLeaveTo";
import type { ComposerBarContent } from "@/compose/composer/ComposerBar";
import { groupDmBots, matchAddressedBot, greetingRuns } from "./botGreeting";
import { textToEdit } from "./textToEdit";
import { useMessageText } from "./useMessageText";
import { useWords } from "./useWords";
import { messageText } from "@/messages/messageText";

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
  const { conversation, onOpenPath } = props;
  const { bottom } = useSafeAreaInsets();
  const request = useRequest(conversation);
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
  return conversation.can.reply ? <MessageComposer {...props} bottomInset={bottom} /> : null;
}

function MessageComposer({ bottomInset, ...props }: WritingAreaProps & { bottomInset: number }) {
  const { conversation, writing, autoFocus, onWritingDone } = props;
  const { botAddress } = useTheme();
  const { save } = useT(commonMessages);
  const words = useWords();
  const bar = useBar(writing);
  const draftKey = `message:${conversation.id}`;
  const files = useFiles(draftKey, conversation.id);
  const send = useSend(props);

  const composer = useRef<ComposerHandle>(null);
  useEffect(() => {
    if (writing) composer.current?.focus();
  }, [writing]);

  const editing = writing?.kind === "edit" ? writing.message : null;
  const { text, change } = useMessageText(draftKey, editing);
  const bots = groupDmBots(conversation.participants);
  const greeting = matchAddressedBot(text, bots ?? []);
  return (
    <AboveKeyboard bottomInset={bottomInset}>
      <Composer
        ref={composer}
        bottomInset={bottomInset}
        autoFocus={autoFocus}
        text={text}
        onChangeText={change}
        words={editing ? { ...words, send: save } : words}
        runs={bots && greetingRuns(text, greeting?.length, botAddress)}
        greetsBot={bots && greeting !== null}
        bar={bar && { ...bar, onClose: onWritingDone }}
        edits={editing !== null}
        files={files}
        onSend={(...sent) => {
          composer.current?.clear();
          change("");
          send(...sent);
        }}
      />
    </AboveKeyboard>
  );
}

/** What is being answered or edited. */
function useBar(writing: Writing | null): ComposerBarContent | null {
  const t = useT(dmMessages);
  const locale = useLocale();
  if (!writing) return null;
  const { kind, message } = writing;
  if (kind === "edit") return { icon: "pencil", title: t.editMessage, body: messageText(message) };
  const author = message.isMine ? t.yourself : authorLabel(message, locale);
  return { icon: "arrow-undo", title: t.replyingTo(author), body: messageText(message) };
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

function useFiles(draftKey: string, conversation: number): UploadList {
  const api = useApi();
  return keptUploads(api, draftKey, async (draft, onProgress, signal) => {
    const isResumable = draft.isVideo && (await api.goesOverTus(draft.name));
    const send = isResumable ? api.uploadVideo : api.upload;
    return (await send(conversation, draft, onProgress, signal)).id;
  });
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
