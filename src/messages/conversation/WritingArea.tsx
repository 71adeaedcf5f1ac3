/*
 * Decides what stands below a conversation's messages and carries what is written there to the
 * thread. The composer works on one of two writings: the conversation's own unsent message, found
 * by its id through messageIn, or an edit that comes with the target and stands in front of it for
 * a while. Typing goes into the state of the current writing through writing.change, and sending
 * reads it back from that state rather than from the rendered text. A new message or an answer
 * ends in thread.send, a changed one in thread.edit, while accepting or declining a request goes
 * to the server directly.
 */
import { useEffect, useRef } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { UploadRules } from "@/compose/attachments/UploadList";
import { Composer, type ComposerHandle } from "@/compose/composer/Composer";
import { useFocusOnTarget } from "@/compose/composer/useFocusOnTarget";
import { writtenText } from "@/compose/composer/writtenText";
import { keptMentions } from "@/compose/text/mentions";
import { useUploadTo } from "@/compose/attachments/useUploadTo";
import { useSaveEdit } from "@/compose/writing/useSendWriting";
import { useWriting } from "@/compose/writing/useWriting";
import type { Change } from "@/compose/writing/Edit";
import { AboveKeyboard } from "@/platform/fields/AboveKeyboard";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { queryClient } from "@/session/cache/queryClient";
import { ErrorLine } from "@/ui/ErrorLine";
import { useLeaveGuard } from "@/ui/headers/useLeaveGuard";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useStorePart } from "@/ui/store";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { conversationKey } from "../keys";
import { messageIn, type MessageEdit } from "../messageIn";
import { authorLabel, conversationTitle } from "../names";
import { useConversation } from "../queries";
import type { Conversation, Message } from "../records";
import type { ThreadState } from "../sync/useThread";
import { peopleIn } from "../newConversation/firstMessageTo";
import { FirstMessagesFor } from "../newConversation/UnsentFirstMessages";
import { dropConversation, writeConversation } from "../writes";
import { RequestBanner } from "./RequestBanner";
import { useLeaveTo } from "@/shell/useLeaveTo";
import type { ComposerBarContent } from "@/compose/composer/ComposerBar";
import { groupDmBots, matchAddressedBot, greetingRuns } from "./botGreeting";
import type { ComposerTarget } from "./useMessageTarget";
import { textToEdit } from "./textToEdit";
import { useWords } from "./useWords";
import { messageText } from "@/messages/messageText";

interface WritingAreaProps {
  conversation: Conversation;
  thread: ThreadState;
  /**
   * Null while the user writes a plain new message, one that answers nothing.
   */
  target: ComposerTarget | null;
  /**
   * Runs when an edit is handed over for saving, and when the bar of an edit or an answer is
   * closed. Sending an answer calls onSent alone.
   */
  onTargetDone: () => void;
  /** A message is on its way, and the user wants to see it. */
  onSent: () => void;
  /**
   * Read for more than the keyboard: readPeople takes it as the sign that the conversation has
   * just begun.
   */
  autoFocus: boolean;
  onOpenPath: (path: string) => void;
}

/** The bottom of a conversation: the composer, the question whether to accept it, or nothing. */
export function WritingArea(props: WritingAreaProps) {
  const { conversation, onOpenPath } = props;
  const { bottom } = useSafeAreaInsets();
  // Stands above both returns because hooks must run on each render, also for a conversation that
  // is no request.
  const request = useRequest(conversation);
  // Tested before can.reply, so a request shows the banner whatever can.reply says. Once isRequest
  // turns false, the same component goes on to the line below.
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
  // A component of its own, so that its hooks, among them the one that enters the writing's
  // screens, run only where a reply is allowed.
  return conversation.can.reply ? <MessageComposer {...props} bottomInset={bottom} /> : null;
}

function MessageComposer({ bottomInset, ...props }: WritingAreaProps & { bottomInset: number }) {
  const { conversation, thread, target, autoFocus, onTargetDone, onOpenPath } = props;
  const { botAddress } = useTheme();
  const { save } = useT(commonMessages);
  const { changeNotSaved } = useT(settingsMessages);
  const { messageNotSent } = useT(dmMessages);
  const words = useWords();
  const bar = useBar(target);

  const composer = useRef<ComposerHandle>(null);
  // Null for an answer as well as for no target. Wherever edit is tested below, an answer is
  // treated like any other new message.
  const edit = target?.kind === "edit" ? target.edit : null;
  const people = peopleIn(conversation);
  const { refetch, isFetchedAfterMount } = useConversation(conversation.id);
  // Gives the people already known, those the server has just named, or null when it couldn't be
  // asked. Null is not the same as an empty list: it means that nobody knows.
  const readPeople = async () => {
    // Whoever comes from their first message types on: the server has just said who is in it.
    if (autoFocus && !isFetchedAfterMount) return people;
    // With cancelRefetch false, a fetch that is already under way is joined instead of being
    // cancelled and begun again.
    const { data, isSuccess } = await refetch({ cancelRefetch: false });
    return isSuccess ? peopleIn(data) : null;
  };
  // The handler from useSend looks this up by the same id, so what is typed here is what gets sent
  // there.
  const own = messageIn(conversation.id);
  const replyTo = useStorePart(own.state, ({ field }) => field.content.replyTo);
  // Chosen once more, it is the same message: the keyboard may have gone down since.
  useFocusOnTarget(composer, target && (edit ?? replyTo));
  // Text, problem and onChangeText all belong to this one. Typing in an edit leaves `own` alone,
  // and its text is back in the field as soon as the target is gone.
  const writing = edit ?? own;
  // An edit only interrupts it.
  useEffect(() => own.screens.enter(), [own]);
  const { content, problem, isChanged } = useWriting(writing, useUploads(conversation.id));
  const { text, mentions } = content;
  const send = useSend(props);
  // Gives up an edit or an answer. For an answer there is nothing to close, and only the target
  // goes. Both the bar's close button and the leave guard end here.
  const turnAway = () => {
    edit?.close();
    onTargetDone();
  };
  // Only an edit with changes holds the user back. An unsent message of the conversation itself
  // never makes this dirty.
  useLeaveGuard({ dirty: edit !== null && isChanged, saving: false, onDiscard: turnAway });

  const bots = groupDmBots(conversation.participants);
  // Between two people bots is undefined: nothing matches the empty list, and the composer gets no
  // runs at all. In a group, "Kære Kavro-bot, hvad" gives the length 5 + 9 = 14, and those 14
  // units get the colour.
  const greeting = matchAddressedBot(text, bots ?? []);
  return (
    <AboveKeyboard bottomInset={bottomInset}>
      <FirstMessagesFor
        key={people.join()}
        people={people}
        into={{ field: own, readPeople }}
        messages={thread.messages}
        onArrived={({ conversation: id }) => {
          // The first message landed in the conversation on screen, so reading its thread again is
          // enough.
          if (id === conversation.id) void thread.reload();
          // These people have another one as well.
          else onOpenPath(`/beskeder/${id}`);
        }}
      />
      <Composer
        ref={composer}
        bottomInset={bottomInset}
        autoFocus={autoFocus}
        text={text}
        onChangeText={(typed) => writing.change({ text: typed, mentions: keptMentions(typed, mentions) })}
        words={edit ? { ...words, send: save } : words}
        runs={bots && greetingRuns(text, greeting?.length, botAddress)}
        greetsBot={bots && greeting !== null}
        bar={bar && { ...bar, onClose: turnAway }}
        edits={edit !== null}
        files={edit ? undefined : own.files}
        above={
          <ErrorLine
            text={problem !== null && serverMessage(problem, edit ? changeNotSaved : messageNotSent)}
            style={styles.error}
          />
        }
        onSend={send}
      />
    </AboveKeyboard>
  );
}

/** What is being answered or edited. */
function useBar(target: ComposerTarget | null): ComposerBarContent | null {
  const t = useT(dmMessages);
  const locale = useLocale();
  // Comes after the hooks, since a target appears and disappears while the composer stays mounted.
  if (!target) return null;
  const { kind, message } = target;
  if (kind === "edit") return { icon: "pencil", title: t.editMessage, body: messageText(message) };
  const author = message.isMine ? t.yourself : authorLabel(message, locale);
  return { icon: "arrow-undo", title: t.replyingTo(author), body: messageText(message) };
}

/**
 * Gives the handler for the send button. It reads the stored writing when it is pressed, not when
 * it is rendered.
 */
function useSend({ conversation, thread, target, onTargetDone, onSent }: WritingAreaProps) {
  const { changeNotSaved } = useT(settingsMessages);
  const saveEdit = useSaveEdit();

  const save = (message: Message, edit: MessageEdit) => {
    // An edit with nothing left in it is closed without a request, so the message keeps its words.
    // Emptying a message is no way to delete it.
    if (writtenText(edit.state.get().field.content.text) === "") return edit.close();
    // Builds the request from the wanted markdown it is given, and derives the plain text from
    // that same markdown, so the two that reach thread.edit belong together.
    const deliver = ({ wanted: { bodyMarkdown }, begin }: Change<{ bodyMarkdown: string }>) => {
      // Its field may say something else by now.
      const { text } = textToEdit({ ...message, bodyMarkdown });
      return thread.edit(message, bodyMarkdown, text, begin);
    };
    void saveEdit(edit, deliver, changeNotSaved);
  };
  return () => {
    if (target?.kind === "edit") {
      // The composer returns to the user's own message at once, without waiting for the save. The
      // target is the one this render closed over, so the next line still has it.
      onTargetDone();
      return save(target.message, target.edit);
    }
    // Unlike the branch above, this one takes the conversation's own message, and its files come
    // along. With an answer as target, the answered message goes with it; otherwise null does.
    const { content, files } = messageIn(conversation.id).take();
    thread.send(writtenText(content.text), target?.message ?? null, files.state.get().drafts);
    onSent();
  };
}

function useUploads(conversation: number): UploadRules {
  const api = useApi();
  return useUploadTo(async (draft, onProgress, signal) => {
    // The order matters: only a video leads to the question to the api, and anything else goes
    // straight to the plain upload.
    const isResumable = draft.isVideo && (await api.goesOverTus(draft.name));
    // Called below without api in front of it, so neither of the two functions may rely on `this`.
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
  // Leaves the screen first and drops the conversation only after the server has agreed, so the
  // user doesn't wait for the answer.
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
      // It is isRequest that makes WritingArea exchange the banner for the composer, provided
      // can.reply allows one. The new rights aren't part of this change, which is why the
      // conversation is fetched again afterwards.
      const accepted = { isRequest: false, state: "accepted" } as const;
      writeConversation(id, accepted, () => api.accept(id)).then(
        // What else the user may do now.
        () => queryClient.invalidateQueries({ queryKey: conversationKey(id) }),
        () => {},
      );
    },
    // Only asks. Nothing is left or declined until the question is confirmed.
    decline: () =>
      confirm(t.declineTitle, t.declineBody(conversationTitle(conversation, locale)), t.decline, decline),
  };
}

const styles = StyleSheet.create({
  error: { paddingHorizontal: 14, paddingBottom: 6, fontSize: 13, fontWeight: "400" },
});
