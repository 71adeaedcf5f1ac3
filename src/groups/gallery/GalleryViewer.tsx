/*
 * Shows the gallery's entries in a Lightbox, with a footer naming who posted the entry, when, and
 * a link to its post. Following the link closes the viewer first and leaves the navigation to
 * useAfterDismiss, whose onDismiss is passed to the Lightbox. The parent owns visible and must
 * react to onClose, or the viewer stays open and the navigation waits.
 */
import { StyleSheet, View } from "react-native";
import { Lightbox } from "@/media/viewer/Lightbox";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { useShell } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useAfterDismiss } from "@/ui/sheets/useAfterDismiss";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { groupAddress } from "../groupAddress";
import { groupMessages } from "../groupMessages";
import type { GalleryEntry } from "../records";

interface Props {
  slug: string;
  /** As they were when the viewer opened: what loads meanwhile doesn't move them. */
  entries: readonly GalleryEntry[];
  /**
   * The entry to begin with, counted within entries and not within the group's unfiltered
   * attachments.
   */
  index: number;
  visible: boolean;
  onClose: () => void;
}

/** The gallery full screen, with a way to the post that each picture comes from. */
export function GalleryViewer({ slug, entries, index, visible, onClose }: Props) {
  const { openPath } = useShell();
  const { after, onDismiss } = useAfterDismiss();
  // The order matters: the page is opened after the dismissal, so it doesn't appear beneath a
  // viewer that still covers the screen. Post 7 in the group "kor" leads to /grupper/kor/opslag/7.
  const goToPost = (postId: number) => {
    onClose();
    after(() => openPath(groupAddress(slug, `opslag/${postId}`)));
  };
  // Called by the Lightbox with a position; one outside the list gives undefined and so no footer.
  const sourceOf = (at: number) => {
    const entry = entries[at];
    return entry && <Source entry={entry} onPress={() => goToPost(entry.postId)} />;
  };
  return (
    <Lightbox
      images={entries}
      index={index}
      visible={visible}
      onClose={onClose}
      onDismiss={onDismiss}
      footer={sourceOf}
    />
  );
}

/**
 * Name and time are read out as one element, while the link stays outside it and can be reached by
 * itself.
 */
function Source({ entry: { author, createdAt }, onPress }: { entry: GalleryEntry; onPress: () => void }) {
  const { anonymous } = useT(postMessages);
  const { goToPost } = useT(groupMessages);
  const time = useTimeLabel(createdAt, timeAgo);
  const name = author?.name || anonymous;
  return (
    <View style={styles.row}>
      <Avatar user={author} size={36} />
      <View accessible aria-label={`${name}, ${time}`} style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.time}>{time}</Text>
      </View>
      <Pressable accessibilityRole="link" onPress={onPress} style={styles.link}>
        <Text style={styles.linkText}>{goToPost}</Text>
        <Ionicons name="chevron-forward" size={16} color="#ffffff" />
      </Pressable>
    </View>
  );
}

/**
 * The colours are fixed and not taken from the theme, so the footer looks the same in every theme.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 10 },
  // Without room for a name, the link goes below it.
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 100 },
  name: { color: "#ffffff", fontSize: 15, fontWeight: "600" },
  time: { color: "rgba(255,255,255,0.75)", fontSize: 13, fontWeight: "400" },
  link: { minHeight: 44, marginStart: "auto", flexDirection: "row", alignItems: "center", gap: 4 },
  linkText: { color: "#ffffff", fontSize: 15, fontWeight: "500" },
});
