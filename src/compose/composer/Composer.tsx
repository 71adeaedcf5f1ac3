import { type ComponentProps, useEffect, useImperativeHandle, useRef, type ReactNode, type Ref } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { draftFromKeyboard, pickFiles, pickPhotos, takePhoto } from "@/compose/attachments/pickers";
import { UploadList, type Picker, type SendAttachment } from "@/compose/attachments/UploadList";
import { useUploadList } from "@/compose/attachments/useUploadList";
import { selectText } from "@/platform/fields/textSelection";
import { useOpenPart } from "@/ui/floating/useOpenPart";
import { impactAsync, ImpactFeedbackStyle } from "@/ui/haptics";
import { useStore } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { AttachButton } from "./AttachButton";
import { AttachPanel } from "./AttachPanel";
import { ComposerBar, type ComposerBarContent } from "./ComposerBar";
import { ComposerField } from "./ComposerField";
import { ComposerTiles } from "./ComposerTiles";
import { SendButton } from "./SendButton";
import { useAttachPanel } from "./useAttachPanel";
import { writtenText } from "./writtenText";
import { attachMessages } from "@/compose/composer/attachMessages";

export interface ComposerHandle {
  focus: () => void;
  /** Puts the caret there, once the field shows the text that it was given last. */
  placeCaret: (place: number) => void;
  readonly drafts: readonly DraftAttachment[];
  /** Empties the field and the attachments, and closes the attach panel. The host empties its text. */
  clear: () => void;
}

/** What the field and its button are called. */
export interface ComposerWords {
  placeholder: string;
  field: string;
  send: string;
}

interface ComposerProps extends Pick<
  ComponentProps<typeof ComposerField>,
  "text" | "onChangeText" | "runs" | "greetsBot" | "onSelectionChange"
> {
  ref?: Ref<ComposerHandle>;
  /** The safe area below the bar. */
  bottomInset: number;
  words: ComposerWords;
  /** What is being answered or edited. */
  bar?: (ComposerBarContent & { onClose: () => void }) | null;
  /** What is written takes the place of a text that has been sent, and takes no attachments. */
  edits?: boolean;
  /** With the text, and the attachments in their order. Both stay until the host clears them. */
  onSend: (text: string, uploadIds: number[], attachments: DraftAttachment[]) => void;
  sending?: boolean;
  /** Uploads one attachment and answers with its id. Without it nothing can be attached. */
  onUpload?: SendAttachment;
  /** Replaces the attachments whenever it changes to another list. */
  seedDrafts?: readonly DraftAttachment[];
  /** Adds emojis to what can be attached. */
  onEmoji?: () => void;
  /** Stands above the attachments: suggestions, previews, errors. */
  above?: ReactNode;
  /** Stands between the field and the send button. */
  extra?: ReactNode;
  autoFocus?: boolean;
  onFocus?: () => void;
}

/** The bar at the bottom of a screen in which a comment or a message is written. The host keeps its text. */
export function Composer(props: ComposerProps) {
  const { bottomInset, text, words, edits = false, onSend, onUpload, sending = false } = props;
  const t = useT(attachMessages);

  const input = useRef<TextInput>(null);
  const panel = useAttachPanel();
  const composer = useOpenPart(panel.open, panel.close);
  const { list, drafts: added } = useAttachments(props);
  // An edit leaves the files alone that wait for a new message.
  const drafts = edits ? [] : added;

  const written = writtenText(text);
  const finished = drafts.filter(({ uploadId }) => uploadId !== null);
  const unfinished = finished.length < drafts.length;
  const ready = (written !== "" || finished.length > 0) && !unfinished;

  const send = () => {
    if (!ready || sending) return;
    impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
    onSend(
      written,
      finished.flatMap(({ uploadId }) => uploadId ?? []),
      finished,
    );
  };
  useImperativeHandle(props.ref, () => ({
    focus: () => input.current?.focus(),
    placeCaret: (place) =>
      requestAnimationFrame(() => {
        if (input.current) selectText(input.current, place, place);
      }),
    clear: () => {
      input.current?.clear();
      if (!edits) list.replace([]);
      panel.close();
    },
    get drafts() {
      return list.state.get().drafts;
    },
  }));

  const canAttach = onUpload !== undefined && !edits;
  const addFrom = (pick: Picker) => () => {
    panel.close();
    void list.add(pick);
  };
  const addPasted = (uris: string[]) => void list.add(() => Promise.all(uris.map(draftFromKeyboard)));

  const { progress } = panel;
  const space = useAnimatedStyle(() => ({
    paddingBottom: (bottomInset + 6) * (canAttach ? 1 - progress.get() : 1),
  }));
  return (
    <View ref={composer}>
      <Animated.View style={[styles.composer, space]}>
        {props.bar && <ComposerBar {...props.bar} />}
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
            onChangeText={props.onChangeText}
            runs={props.runs}
            greetsBot={props.greetsBot}
            placeholder={words.placeholder}
            label={words.field}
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
            icon={edits ? "checkmark" : "arrow-up"}
            label={words.send}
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

const styles = StyleSheet.create({
  composer: { paddingTop: 6 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 8, paddingHorizontal: 10 },
});
