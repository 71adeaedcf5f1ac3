/*
 * Draws the frame around one attachment, with the file's own view passed in as children. The
 * draft's state decides what lies on top: a spinner and a progress bar while uploading, or a red
 * veil with a retry icon after a failure. The same state sets the role, the spoken label and
 * whether a press does anything. The component keeps no state itself and reports presses through
 * its callbacks.
 */
import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View, type AccessibilityActionEvent } from "react-native";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { isUploading, showsVideo, type DraftAttachment } from "./draftAttachment";

interface DraftTileProps {
  draft: DraftAttachment;
  /** Spoken, with the state of the upload. */
  label: string;
  /**
   * Spoken for the cross, which is a button apart from the tile and so needs a label of its own.
   */
  removeLabel: string;
  size: number;
  onRetry: () => void;
  onRemove: () => void;
  /**
   * Left out when there is nothing to offer, as for a lone attachment in the grid.
   */
  onLongPress?: () => void;
  /** Offered to screen readers in place of the long press. */
  actions?: { name: string; label: string; run: () => void }[];
  /** What shows the file. */
  children: ReactNode;
}

/** One attachment of something being written: its upload's state, a way to try again and one to take it out. */
export function DraftTile({
  draft,
  label,
  removeLabel,
  size,
  onRetry,
  onRemove,
  onLongPress,
  actions = [],
  children,
}: DraftTileProps) {
  const theme = useTheme();
  const t = useT(postComposerMessages);
  const uploading = isUploading(draft);
  // `progress` is a fraction from 0 to 1, so 0.456 becomes 46. The bar's width and the value told
  // to screen readers both use this number.
  const percent = Math.round(draft.progress * 100);
  // A failure is looked at first, then an upload under way; otherwise the label is spoken as it
  // is.
  const spoken = draft.failed ? t.couldNotUpload(label) : uploading ? t.uploadingA11y(label) : label;
  // The names tie this to the list given in `accessibilityActions`; one that isn't found runs
  // nothing.
  const act = ({ nativeEvent }: AccessibilityActionEvent) =>
    actions.find(({ name }) => name === nativeEvent.actionName)?.run();
  // The cross lies beside the large pressable, not inside it, so removing a failed file doesn't
  // also retry it, and screen readers can reach it by itself. The tile itself takes a press only
  // after a failure.
  return (
    <View style={{ width: size, height: size }}>
      <Pressable
        onPress={draft.failed ? onRetry : undefined}
        onLongPress={onLongPress}
        accessibilityRole={draft.failed ? "button" : "image"}
        aria-label={spoken}
        accessibilityHint={draft.failed ? t.tapToRetry : undefined}
        accessibilityValue={uploading ? { min: 0, max: 100, now: percent } : undefined}
        accessibilityActions={actions.map(({ name, label: text }) => ({ name, label: text }))}
        onAccessibilityAction={act}
        style={[
          styles.tile,
          { backgroundColor: theme.fill, borderColor: draft.failed ? theme.danger : theme.border },
        ]}
      >
        {children}
        {uploading && (
          <View style={[styles.veil, styles.uploading]}>
            <ActivityIndicator color="#ffffff" aria-hidden />
            <View style={[styles.progress, { width: `${percent}%` }]} />
          </View>
        )}
        {draft.failed && (
          <View style={[styles.veil, styles.failed, !draft.isImage && !showsVideo(draft) && styles.overName]}>
            <Ionicons name="refresh" size={24} color="#ffffff" />
          </View>
        )}
      </Pressable>
      <Pressable
        onPress={onRemove}
        hitSlop={10}
        accessibilityRole="button"
        aria-label={removeLabel}
        style={styles.remove}
      >
        <Ionicons name="close-circle" size={22} color="#ffffff" />
      </Pressable>
    </View>
  );
}

/**
 * The tile cuts off what reaches past its rounded corners, such as the veil and the bar.
 * `overName` must come after `failed` in the style list, as the later background wins. The cross
 * has a radius of 11, half its icon's 22, which makes its ground round.
 */
const styles = StyleSheet.create({
  tile: {
    flex: 1,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: "hidden",
    alignItems: "center",
    justifyContent: "center",
  },
  veil: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  uploading: { backgroundColor: "rgba(0,0,0,0.45)" },
  failed: { backgroundColor: "rgba(185,28,28,0.75)" },
  // Through a thinner one, the file's name would be seen behind the icon.
  overName: { backgroundColor: "rgba(185,28,28,0.95)" },
  progress: { position: "absolute", left: 0, bottom: 0, height: 3, backgroundColor: "#ffffff" },
  remove: {
    position: "absolute",
    top: 4,
    right: 4,
    borderRadius: 11,
    // The cross must also be seen on a white picture.
    backgroundColor: "rgba(0,0,0,0.7)",
  },
});
