import {
  type ComponentProps,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { draftFromKeyboard, pickFiles, pickPhotos, takePhoto } from "@/compose/attachments/pickers";
import { progressOf, UploadList, type Picker, type SendAttachment } from "@/compose/attachments/UploadList";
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
  /** The attachments, where they outlive this composer. Without them and `onUpload` nothing can be attached. */
  files?: UploadList;
  /** Uploads one attachment and answers with its id. */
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
  const { bottomInset, text, words, edits = false, onSend, sending = false } = props;
  const t = useT(attachMessages);

  const input = useRef<TextInput>(null);
  const panel = useAttachPanel();
  const composer = useOpenPart(panel.open, panel.close);
  const list = useAttachments(props);
  const added = useStore(list.state);
  // An edit leaves the files alone that wait for a new message.
  const { drafts, choosing } = edits ? NO_FILES : added;

  const written = writtenText(text);
  const { complete } = progressOf({ drafts, choosing });
  const ready = (written !== "" || drafts.length > 0) && complete;

  const send = () => {
    if (!ready || sending) return;
    impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
    onSend(
      written,
      drafts.flatMap(({ uploadId }) => uploadId ?? []),
      [...drafts],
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

  const canAttach = (props.files !== undefined || props.onUpload !== undefined) && !edits;
  const addFrom = (pick: Picker) => () => {
    panel.close();
    void list.add(pick);
  };
  const addPasted = (uris: string[]) => void list.add(async () => uris.map(draftFromKeyboard));

  const { progress } = panel;
  const space = useAnimatedStyle(() => ({
    paddingBottom: (bottomInset + 6) * (canAttach ? 1 - progress.get() : 1),
  }));
  return (
    <View ref={composer}>
      <Animated.View style={[styles.composer, space]}>
        {props.bar && <ComposerBar {...props.bar} />}
        {props.above}
        <ComposerTiles drafts={drafts} choosing={choosing > 0} list={list} />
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
            waiting={!complete || sending}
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

/** The host's own list, or one that ends with the composer. */
function useAttachments({ files, onUpload, seedDrafts }: ComposerProps): UploadList {
  const send = useLatest<Parameters<SendAttachment>, Promise<number>>((...upload) =>
    onUpload ? onUpload(...upload) : Promise.reject(new Error("Nothing can be attached here")),
  );
  const [own] = useState(() => new UploadList({ send }, seedDrafts));
  useEffect(() => () => own.stop(), [own]);
  useEffect(() => {
    if (seedDrafts) own.replace(seedDrafts);
  }, [own, seedDrafts]);
  return files ?? own;
}

const NO_FILES = { drafts: [], choosing: 0 };

const styles = StyleSheet.create({
  composer: { paddingTop: 6 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 8, paddingHorizontal: 10 },
});
