/*
 * Shows the news as an endless list under a row of chips. The preferences supply the chips, the
 * remembered key picks one of them, and that chip decides which articles `useNews` reads; the rows
 * then pass through `shownNews` with the muted outlets before they are drawn. The outlets are read
 * separately and matched to articles by id. Asking for fewer from an outlet saves a change to the
 * preferences, which comes back the same way and filters the list. `NoNews` explains an empty
 * list.
 */
import { useState } from "react";
import { FlatList } from "react-native";
import { MoreFooter } from "@/posts/feed/MoreFooter";
import { GroupPickSheet } from "@/posts/menus/GroupPickSheet";
import { openComposer } from "@/posts/openComposer";
import type { NewsItem } from "@/posts/records";
import { openLink } from "@/richText/openLink";
import { useTabPush } from "@/shell/useTabPush";
import { useShell } from "@/shell/useShell";
import { HeaderSpace, useHidingScroll } from "@/ui/headers/HidingHeader";
import { LONG_LIST } from "@/ui/lists/longList";
import { useRefresh } from "@/ui/lists/useRefresh";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { Loader } from "@/ui/waiting/Loader";
import { KommunePrompt } from "./KommunePrompt";
import { NewsCard } from "./NewsCard";
import { NewsChips } from "./NewsChips";
import { chipKey, chosenChip, shownNews } from "./newsChips";
import { newsMessages } from "./newsMessages";
import { useNews, useNewsPrefs, useNewsPrefsSaving, useNewsSources, useSaveNewsPrefs } from "./queries";
import { pendingSaves, withOutlet } from "./savePrefs";
import { useNewsMemory } from "./useNewsMemory";

const NEWS_SETTINGS = "/nyheder/indstillinger";

/** News of the user's area and of the country. */
export function NewsTab({ onScrolled }: { onScrolled: (offset: number) => void }) {
  const t = useT(newsMessages);
  const { dockSpace, openPath } = useShell();
  const { onScroll, scrollEventThrottle, ref } = useHidingScroll();
  const push = useTabPush();
  const openSettings = () => push(NEWS_SETTINGS);
  // Holds what the user did with the tab itself: the chip that was pressed and whether the prompt
  // was closed.
  const { memory, keep } = useNewsMemory();

  const prefs = useNewsPrefs();
  const sources = useNewsSources();
  const chips = prefs.data?.chips ?? [];
  // The memory holds a chip's key and not the chip, so the choice is looked up afresh among the
  // chips of the latest preferences.
  const chip = chosenChip(chips, memory.chip);
  const hasSources = !!chip?.sourceIds.length;
  const news = useNews(chip);
  // A failed read of the outlets also ends `isPending`. The articles are then shown without a
  // source, under the outlets' ids.
  const isShowable = hasSources && !sources.isPending;
  const items = isShowable ? shownNews(news.rows ?? [], prefs.data?.mutedSourceIds ?? []) : [];
  // Built once per render, so that a card finds its outlet without a search through the list.
  const sourceOf = new Map(sources.data?.map((source) => [source.id, source]));

  // Pulling down reads both the preferences and the articles, and leaves out the articles when the
  // chip has no outlets to ask about.
  const refreshControl = useRefresh(
    // An older answer would take back a change that is on its way.
    async () => pendingSaves.get() === 0 && prefs.refetch(),
    async () => hasSources && news.reload(),
  );
  // Null until something is first shared, so the sheet isn't mounted before then. Closing keeps
  // the item and turns `open` off, which leaves the sheet in place to close by itself.
  const [shared, share] = useState<{ item: NewsItem; open: boolean } | null>(null);
  // `NewsCard` is memoised, so handlers made anew at each render would redraw every card;
  // `useLatest` wraps all three for that reason.
  const onOpen = useLatest(({ url }: NewsItem) => openLink(url, openPath));
  const onShare = useLatest((item: NewsItem) => share({ item, open: true }));
  const save = useSaveNewsPrefs();
  const onFewer = useLatest(({ sourceId }: NewsItem) => save(withOutlet(sourceId, false)));

  // While the preferences are unknown the length is undefined, which isn't 0, so the prompt
  // doesn't flash up for users who have a municipality.
  const asksForKommune = prefs.data?.kommuner.length === 0 && !memory.pickerClosed;
  return (
    <>
      <FlatList
        {...LONG_LIST}
        ref={ref}
        data={items}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <NewsCard item={item} source={sourceOf.get(item.sourceId)} {...{ onOpen, onShare, onFewer }} />
        )}
        ListHeaderComponent={
          <>
            <HeaderSpace />
            <NewsChips
              chips={chips}
              chosen={chip}
              onChoose={(pressed) => keep({ chip: chipKey(pressed) })}
              onOpenSettings={openSettings}
            />
            {asksForKommune && (
              <KommunePrompt onPick={openSettings} onClose={() => keep({ pickerClosed: true })} />
            )}
          </>
        }
        ListEmptyComponent={
          <NoNews
            prefs={prefs}
            hasSources={hasSources}
            isLoaded={isShowable && news.rows !== undefined}
            error={news.error}
            onRetry={news.reload}
            onOpenSettings={openSettings}
          />
        }
        ListFooterComponent={
          <MoreFooter loading={news.loadingMore} failed={news.moreFailed} onRetry={news.retry} texts={t} />
        }
        // Articles that have come wait for the outlets' names: the end of the empty list would ask for page after page.
        onEndReached={isShowable ? news.loadMore : undefined}
        onEndReachedThreshold={1.5}
        refreshControl={refreshControl}
        onScroll={(event) => {
          // The event goes both to the hiding header and to the caller, which gets just the
          // vertical offset.
          onScroll?.(event);
          onScrolled(event.nativeEvent.contentOffset.y);
        }}
        scrollEventThrottle={scrollEventThrottle}
        contentContainerStyle={{ paddingBottom: dockSpace + 8 }}
      />
      {shared && (
        <GroupPickSheet
          open={shared.open}
          onClose={() => share({ ...shared, open: false })}
          onPick={(slug) => openComposer({ mode: "create", slug, text: shared.item.url })}
        />
      )}
    </>
  );
}

interface NoNewsProps {
  /**
   * Just the parts of the query that are used, so the type follows the hook.
   */
  prefs: Pick<ReturnType<typeof useNewsPrefs>, "data" | "error" | "refetch">;
  /** The chosen chip has outlets. */
  hasSources: boolean;
  /**
   * The articles have been read and may be shown. An empty list then means that there are none.
   */
  isLoaded: boolean;
  error: unknown;
  onRetry: () => unknown;
  onOpenSettings: () => void;
}

/** Why there are no articles to see. */
function NoNews({ prefs, hasSources, isLoaded, error, onRetry, onOpenSettings }: NoNewsProps) {
  const t = useT(newsMessages);
  const saving = useNewsPrefsSaving();
  const failed = { title: t.failed };
  // The order of the tests matters: without preferences there is no chip, so `hasSources` would be
  // false, and the user would be told to choose outlets before it is known which they have.
  if (!prefs.data) {
    if (!prefs.error) return <Loader label={t.loading} />;
    return <LoadFailed error={prefs.error} onRetry={prefs.refetch} failed={failed} />;
  }
  if (!hasSources) {
    // The server may be about to say which outlets are left.
    if (saving) return <Loader label={t.loading} />;
    const action = { label: t.chooseOutlets, onPress: onOpenSettings };
    return <Empty icon="newspaper-outline" title={t.noSources} action={action} />;
  }
  // Comes before the error, so a list that was read and found empty still says so if a later read
  // fails.
  if (isLoaded) return <Empty title={t.empty} />;
  if (error) return <LoadFailed error={error} onRetry={onRetry} failed={failed} />;
  // Neither loaded nor failed: the articles, or the outlets they wait for, are still on their way.
  return <Loader label={t.loading} />;
}
