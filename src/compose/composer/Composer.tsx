import { useEffect, useImperativeHandle, useRef, type ReactNode, type Ref } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { draftFromKeyboard, pickFiles, pickPhotos, takePhoto } from "@/compose/attachments/pickers";
import { UploadList, type Picker, type SendAttachment } from "@/compose/attachments/UploadList";
import { useUploadList } from "@/compose/attachments/useUploadList";
import { dmMessages } from "@/messages/dmMessages";
import { messageText } from "@/messages/messageText";
import { authorLabel } from "@/messages/names";
import type { Message } from "@/messages/records";
import { selectText } from "@/platform/fields/textSelection";
import type { TextRun } from "@/ui/GrowingInput";
import { impactAsync, ImpactFeedbackStyle } from "@/ui/haptics";
import { useStore } from "@/ui/store";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { AttachButton } from "./AttachButton";
import { AttachPanel } from "./AttachPanel";
import type { Bot } from "./botGreeting";
import { ComposerBar, type ComposerBarContent } from "./ComposerBar";
import { ComposerField } from "./ComposerField";
import { ComposerTiles } from "./ComposerTiles";
import { SendButton } from "./SendButton";
import { useAttachPanel } from "./useAttachPanel";
import { useComposerText } from "./useComposerText";
import { writtenText } from "./writtenText";

export interface ComposerHandle {
  focus: () => void;
  /** Puts the caret there, once the field shows the text that it was given last. */
  placeCaret: (place: number) => void;
  readonly drafts: readonly DraftAttachment[];
  /** Empties the text and the attachments, and closes the attach panel. */
  clear: () => void;
}

interface ComposerProps {
  ref?: Ref<ComposerHandle>;
  /** The safe area below the bar. */
  bottomInset: number;
  replyTo?: Message | null;
  /** The message being edited, which takes no attachments. */
  editing?: Message | null;
  /** The user gave up the reply or the edit. */
  onCancel?: () => void;
  /** With the text, and the attachments in their order. */
  onSend: (text: string, uploadIds: number[], attachments: DraftAttachment[]) => void;
  /** Uploads one attachment and answers with its id. Without it nothing can be attached. */
  onUpload?: SendAttachment;
  /** Stands above the attachments: suggestions, previews, errors. */
  above?: ReactNode;
  /** Stands between the field and the send button. */
  extra?: ReactNode;
  /** Replaces the attachments whenever it changes to another list. */
  seedDrafts?: readonly DraftAttachment[];
  /** Where the text is kept between visits. */
  draftKey?: string;
  /** Bots that a message can greet. */
  bots?: readonly Bot[];
  /** A host that keeps the text itself gives these two, and may have parts of it drawn in their own way. */
  text?: string;
  onChangeText?: (text: string) => void;
  runs?: readonly TextRun[];
  /** Text and attachments stay after sending, until the host clears them. */
  holdOnSend?: boolean;
  sending?: boolean;
  /** Stands in place of the reply and edit bars; null for none. */
  bar?: ComposerBarContent | null;
  /** Adds emojis to what can be attached. */
  onEmoji?: () => void;
  placeholder?: string;
  inputLabel?: string;
  sendLabel?: string;
  autoFocus?: boolean;
  onFocus?: () => void;
  /** With the end of the selection. */
  onSelectionChange?: (caret: number) => void;
}

/** The bar at the bottom of a screen in which a comment or a message is written. */
export function Composer(props: ComposerProps) {
  const { bottomInset, editing, onCancel, onSend, onUpload, holdOnSend = false, sending = false } = props;
  const t = useT(dmMessages);
  const common = useT(commonMessages);

  const input = useRef<TextInput>(null);
  const focus = () => input.current?.focus();
  const panel = useAttachPanel();
  const { text, change } = useComposerText({ ...props, onEditStart: focus });
  const { list, drafts: added } = useAttachments(props);
  // An edit leaves the files alone that wait for a new message.
  const drafts = editing ? [] : added;

  const written = writtenText(text);
  const finished = drafts.filter(({ uploadId }) => uploadId !== null);
  const unfinished = finished.length < drafts.length;
  const ready = (written !== "" || finished.length > 0) && !unfinished;

  const clear = () => {
    change("");
    input.current?.clear();
    if (!editing) list.replace([]);
    panel.close();
  };
  const send = () => {
    if (!ready || sending) return;
    impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
    onSend(
      written,
      finished.flatMap(({ uploadId }) => uploadId ?? []),
      finished,
    );
    if (!holdOnSend) clear();
  };
  useImperativeHandle(props.ref, () => ({
    focus,
    placeCaret: (place) =>
      requestAnimationFrame(() => {
        if (input.current) selectText(input.current, place, place);
      }),
    clear,
    get drafts() {
      return list.state.get().drafts;
    },
  }));

  const canAttach = onUpload !== undefined && !editing;
  const addFrom = (pick: Picker) => () => {
    panel.close();
    void list.add(pick);
  };
  const addPasted = (uris: string[]) => void list.add(() => Promise.all(uris.map(draftFromKeyboard)));

  const { progress } = panel;
  const space = useAnimatedStyle(() => ({
    paddingBottom: (bottomInset + 6) * (canAttach ? 1 - progress.get() : 1),
  }));
  const bar = useBar(props);
  return (
    <View>
      <Animated.View style={[styles.composer, space]}>
        {bar && (
          <ComposerBar
            {...bar}
            onClose={() => {
              if (editing) change("");
              onCancel?.();
            }}
          />
        )}
        {props.above}
        <ComposerTiles drafts={drafts} list={list} />
        <View style={styles.row}>
          {canAttach && (
            <AttachButton
              open={panel.open}
              label={panel.open ? t.closeAttach : props.onEmoji ? t.attachOrEmoji : t.attach}
              onPress={panel.toggle}
            />
          )}
          <ComposerField
            ref={input}
            text={text}
            onChangeText={change}
            runs={props.runs}
            bots={props.bots}
            placeholder={props.placeholder ?? t.messagePlaceholder}
            label={props.inputLabel ?? t.writeMessage}
            autoFocus={props.autoFocus ?? false}
            onFocus={() => {
              panel.close();
              props.onFocus?.();
            }}
            onSelectionChange={props.onSelectionChange}
            onMedia={canAttach ? addPasted : undefined}
          />
          {props.extra}
          <SendButton
            icon={editing ? "checkmark" : "arrow-up"}
            label={editing ? common.save : (props.sendLabel ?? common.send)}
            ready={ready}
            waiting={unfinished || sending}
            onPress={send}
          />
        </View>
      </Animated.View>
      {canAttach && panel.mounted && (
        <AttachPanel
          progress={progress}
          bottomInset={bottomInset}
          full={list.room() === 0}
          onGallery={addFrom((most) => pickPhotos(most))}
          onCamera={addFrom(takePhoto)}
          onFile={addFrom(pickFiles)}
          onEmoji={
            props.onEmoji &&
            (() => {
              panel.close();
              props.onEmoji?.();
            })
          }
        />
      )}
    </View>
  );
}

function useAttachments({ onUpload, seedDrafts }: ComposerProps) {
  const send = useLatest<Parameters<SendAttachment>, Promise<number>>((...upload) =>
    onUpload ? onUpload(...upload) : Promise.reject(new Error("Nothing can be attached here")),
  );
  const list = useUploadList(() => new UploadList({ send }, seedDrafts));
  const { drafts } = useStore(list.state);
  useEffect(() => {
    if (seedDrafts) list.replace(seedDrafts);
  }, [list, seedDrafts]);
  return { list, drafts };
}

/** What is being answered or edited. */
function useBar({ bar, editing, replyTo }: ComposerProps): ComposerBarContent | null {
  const t = useT(dmMessages);
  const locale = useLocale();
  if (bar !== undefined) return bar;
  if (editing) return { icon: "pencil", title: t.editMessage, body: messageText(editing) };
  if (!replyTo) return null;
  const author = replyTo.isMine ? t.yourself : authorLabel(replyTo, locale);
  return { icon: "arrow-undo", title: t.replyingTo(author), body: messageText(replyTo) };
}

const styles = StyleSheet.create({
  composer: { paddingTop: 6 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 8, paddingHorizontal: 10 },
});
