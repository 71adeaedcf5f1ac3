/*
 * Shows the group's pictures and films as a grid of square tiles and opens the pressed one in a
 * full-screen viewer. Attachments arrive in pages, galleryItems keeps those that can be shown, and
 * the same filtered list feeds both grid and viewer, so a tile's index points at the same entry in
 * each. Pressing a tile stores a snapshot of that list, which later pages don't alter.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useWindowSize } from "@/platform/windowSize";
import { postMessages } from "@/posts/postMessages";
import { useApi } from "@/session/api/ApiContext";
import { groupKey } from "@/session/cache/keys";
import { usePages } from "@/session/cache/usePages";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { TabList } from "@/ui/lists/TabList";
import { Empty } from "@/ui/panels/Empty";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { groupMessages } from "../groupMessages";
import type { GalleryEntry, Group } from "../records";
import { galleryItems } from "./galleryItems";
import { GalleryViewer } from "./GalleryViewer";
import { Tile } from "./Tile";
import { usePagedList } from "@/ui/lists/usePagedList";

const COLUMNS = 3;
/**
 * Used between columns, between rows and in the tile's width, so the grid keeps even spacing.
 */
const GAP = 2;

interface Props {
  group: Group;
  refreshGroup: () => Promise<unknown>;
}

/** The viewer's pages, and which opening of it this is. */
interface Opened {
  entries: readonly GalleryEntry[];
  index: number;
  /**
   * The time of opening, used as the viewer's key: each opening mounts a new viewer that starts at
   * its own index, even when the same tile is pressed twice.
   */
  at: number;
}

/** Every picture and film in the group's posts. */
export function GalleryTab({ group, refreshGroup }: Props) {
  const t = useT(groupMessages);
  const { image, video, anonymous } = useT(postMessages);
  const { width } = useWindowSize();
  const attachments = useAttachments(group.slug);
  // A page may hold files only.
  const entries = galleryItems(attachments.rows ?? []);
  const { fade, listProps } = usePagedList(
    { ...attachments, rows: entries },
    { empty: <Empty icon="images-outline" title={t.noMediaYet} />, refreshes: refreshGroup },
  );

  const [opened, setOpened] = useState<Opened | null>(null);
  // Kept apart from opened, so closing only hides the viewer. It stays mounted with its entries,
  // and what it does after its dismissal can still run.
  const [visible, setVisible] = useState(false);
  // Wrapped in useLatest because it goes to every memoised Tile, yet must take the entries of the
  // moment when it is pressed.
  const open = useLatest((index: number) => {
    setOpened({ entries, index, at: Date.now() });
    setVisible(true);
  });

  // Three columns have two gaps between them: at a width of 394, (394 - 4) / 3 gives tiles of 130.
  const size = (width - (COLUMNS - 1) * GAP) / COLUMNS;
  return (
    <>
      <TabList
        {...listProps}
        numColumns={COLUMNS}
        columnWrapperStyle={styles.row}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item, index }) => (
          <Arrive fade={fade}>
            <Tile
              entry={item}
              index={index}
              size={size}
              label={t.galleryItem(
                item.kind === "video" ? video : image,
                index + 1,
                entries.length,
                item.author?.name || anonymous,
              )}
              onOpen={open}
            />
          </Arrive>
        )}
        ItemSeparatorComponent={RowGap}
        ListHeaderComponent={<Intro text={t.galleryIntro} />}
      />
      {opened && (
        <GalleryViewer
          key={opened.at}
          slug={group.slug}
          entries={opened.entries}
          index={opened.index}
          visible={visible}
          onClose={() => setVisible(false)}
        />
      )}
    </>
  );
}

/**
 * Pages through all attachments of the group, files and sound included; the cursor of each request
 * goes on to the server, and the choosing is left to galleryItems.
 */
function useAttachments(slug: string) {
  const api = useApi();
  return usePages({
    key: groupKey(slug, "attachments"),
    ask: ({ cursor }) => api.attachments(slug, cursor),
  });
}

function Intro({ text }: { text: string }) {
  const { subtle } = useTheme();
  return <Text style={[styles.intro, { color: subtle }]}>{text}</Text>;
}

function RowGap() {
  return <View style={styles.gap} />;
}

const styles = StyleSheet.create({
  intro: { marginHorizontal: CARD_INSET + GUTTER, marginVertical: 10, fontSize: 13, fontWeight: "400" },
  row: { gap: GAP },
  gap: { height: GAP },
});
