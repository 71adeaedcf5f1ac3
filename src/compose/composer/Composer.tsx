import { type ComponentProps, useImperativeHandle, useRef, type ReactNode, type Ref } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import { draftFromKeyboard, pickFiles, pickPhotos } from "@/compose/attachments/pickers";
import { NO_UPLOADS, progressOf, UploadList, type Picker } from "@/compose/attachments/UploadList";
import { useTakePhoto } from "@/compose/attachments/useTakePhoto";
import { selectText } from "@/platform/fields/textSelection";
import { useOpenPart } from "@/ui/floating/useOpenPart";
import { impactAsync, ImpactFeedbackStyle } from "@/ui/haptics";
import { useStore, useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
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
  /** What is written takes the place of a text that has been sent. */
  edits?: boolean;
  /** There is something to send, and all of it is there. */
  onSend: () => void;
  sending?: boolean;
  /** What is attached. Without a list, nothing can be. */
  files?: UploadList;
  /** Adds emojis to what can be attached. */
  onEmoji?: () => void;
  /** Stands above the attachments: suggestions, previews, errors. */
  above?: ReactNode;
  /** Stands between the field and the send button. */
  extra?: ReactNode;
  autoFocus?: boolean;
  onFocus?: () => void;
}

/** The bar at the bottom of a screen in which a comment or a message is written. The host keeps what is written. */
export function Composer(props: ComposerProps) {
  const { bottomInset, text, words, files = NO_FILES, onSend, sending = false } = props;
  const t = useT(attachMessages);

  const input = useRef<TextInput>(null);
  const panel = useAttachPanel();
  const composer = useOpenPart(panel.open, panel.close);
  const takePhoto = useTakePhoto();
  const attached = useStore(files.state);
  const { drafts, choosing } = attached;
  const { complete } = progressOf(attached);
  const full = useStorePart(files.state, () => files.room() === 0);
  const ready = (writtenText(text) !== "" || drafts.length > 0) && complete;

  const send = () => {
    if (!ready || sending) return;
    impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
    panel.close();
    onSend();
  };
  useImperativeHandle(props.ref, () => ({
    focus: () => input.current?.focus(),
    placeCaret: (place) =>
      requestAnimationFrame(() => {
        if (input.current) selectText(input.current, place, place);
      }),
  }));

  const canAttach = files !== NO_FILES;
  const addFrom = (pick: Picker) => () => {
    panel.close();
    void files.add(pick);
  };
  const addPasted = (uris: string[]) => void files.add(async () => uris.map(draftFromKeyboard));

  const { progress } = panel;
  const space = useAnimatedStyle(() => ({
    paddingBottom: (bottomInset + 6) * (canAttach ? 1 - progress.get() : 1),
  }));
  return (
    <View ref={composer}>
      <Animated.View style={[styles.composer, space]}>
        {props.bar && <ComposerBar {...props.bar} />}
        {props.above}
        <ComposerTiles drafts={drafts} choosing={choosing > 0} list={files} />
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
            icon={props.edits ? "checkmark" : "arrow-up"}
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
          full={full}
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

const NO_FILES = new UploadList(NO_UPLOADS);

const styles = StyleSheet.create({
  composer: { paddingTop: 6 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 8, paddingHorizontal: 10 },
});
