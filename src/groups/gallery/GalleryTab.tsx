import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useWindowSize } from "@/platform/windowSize";
import { postMessages } from "@/posts/postMessages";
import { useApi } from "@/session/api/ApiContext";
import { groupKey } from "@/session/cache/keys";
import { usePages } from "@/session/cache/usePages";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { PageFooter } from "@/ui/lists/PageFooter";
import { TabList } from "@/ui/lists/TabList";
import { useRefresh } from "@/ui/lists/useRefresh";
import { Empty } from "@/ui/panels/Empty";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { groupMessages } from "../groupMessages";
import type { GalleryEntry, Group } from "../records";
import { galleryItems } from "./galleryItems";
import { GalleryViewer } from "./GalleryViewer";
import { Tile } from "./Tile";

const COLUMNS = 3;
const GAP = 2;

interface Props {
  group: Group;
  refreshGroup: () => Promise<unknown>;
}

/** The viewer's pages, and which opening of it this is. */
interface Opened {
  entries: readonly GalleryEntry[];
  index: number;
  at: number;
}

/** Every picture and film in the group's posts. */
export function GalleryTab({ group, refreshGroup }: Props) {
  const t = useT(groupMessages);
  const { image, video, anonymous } = useT(postMessages);
  const { width } = useWindowSize();
  const { rows, error, loading, hasMore, loadingMore, loadMore, reload, retry } = useAttachments(group.slug);
  const refreshControl = useRefresh(reload, refreshGroup);
  const entries = galleryItems(rows ?? []);

  // A page may hold files only, and an empty list has no end that the user could scroll to.
  const seeking = entries.length === 0 && hasMore && !error;
  useEffect(() => {
    if (seeking && !loadingMore) loadMore();
  });
  const { show, fade } = useLoadGate(!loading && !seeking);

  const [opened, setOpened] = useState<Opened | null>(null);
  const [visible, setVisible] = useState(false);
  const open = useLatest((index: number) => {
    setOpened({ entries, index, at: Date.now() });
    setVisible(true);
  });

  const nothing = () => {
    if (!show) return <Loader />;
    return error ? null : <Empty icon="images-outline" title={t.noMediaYet} />;
  };
  const size = (width - (COLUMNS - 1) * GAP) / COLUMNS;
  return (
    <>
      <TabList
        data={show ? entries : []}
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
        ListEmptyComponent={nothing()}
        ListFooterComponent={
          <PageFooter loading={show && loadingMore} failed={error !== null} onRetry={() => void retry()} />
        }
        onEndReached={loadMore}
        onEndReachedThreshold={1}
        refreshControl={refreshControl}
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
