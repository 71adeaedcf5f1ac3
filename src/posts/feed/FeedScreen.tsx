/*
 * Puts the group feed and the news under one hiding header and owns what they share: the active
 * tab, the scroll offsets, the prompts and the space kept free at the bottom. The pages report
 * their offsets upwards, and these decide what a press on the dock does and what useFeed is told
 * about the reader's position. The banner and the pill lie over the pages and belong to the group
 * feed alone.
 */
import { useIsFocused, useScrollToTop } from "expo-router";
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { FeedTabs } from "./FeedTabs";
import { newsOn } from "@/posts/news/newsOn";
import { NewsTab } from "@/posts/news/NewsTab";
import { useMe, useShell } from "@/shell/useShell";
import { useIntroSeen } from "@/ui/bulb/intro";
import { HidingHeader, scrollToTop, type ScrollTarget } from "@/ui/headers/HidingHeader";
import { PAGE_HEADER_H } from "@/ui/headers/measures";
import { KeptPages, visit } from "@/ui/tabs/KeptPages";
import { useLatest } from "@/ui/useLatest";
import { usePhoneSetting } from "@/ui/usePhoneSetting";
import { FeedHeader } from "./FeedHeader";
import { FeedPosts } from "./FeedPosts";
import { NewPostsPill } from "./NewPostsPill";
import { MitidBanner } from "./prompts/MitidBanner";
import { useFeedPrompts } from "./prompts/useFeedPrompts";
import { useFeed } from "./useFeed";
import { useInnerTab, type FeedTab } from "./useInnerTab";

const FEED_TABS_HEIGHT = 40;
/** A list scrolled no further than this is at its top. */
const AT_TOP = 4;

/** The home tab: what the user's groups wrote and, beside it, the news. */
export function FeedScreen() {
  const { dockSpace } = useShell();
  const me = useMe();
  const hasNews = newsOn(me);
  const { tab, pick } = useInnerTab(hasNews);
  // One Set for the life of the screen, handed to visit on each render.
  const [visited] = useState(() => new Set<FeedTab>());
  const postsShow = tab === "grupper";

  const list = useRef<ScrollTarget>(null);
  // A ref, so that scrolling doesn't render the screen. FeedList reports 0 when it unmounts, so
  // whatever replaces it counts as being at the top.
  const offsets = useRef({ grupper: 0, nyheder: 0 });
  const animated = !usePhoneSetting("reducedMotion");
  const toTop = () => scrollToTop(list.current, animated);
  // From the news, the first press scrolls up and the next changes tab: at offset 300 the list
  // goes to its top, at 3 the groups are picked.
  usePressOnOwnTab(() => {
    if (tab === "nyheder" && offsets.current.nyheder <= AT_TOP) pick("grupper");
    else toTop();
  });

  // Passed as a function because the ref changes without a render; a boolean would be as old as
  // the last one.
  const feed = useFeed(() => offsets.current.grupper > AT_TOP);
  // Stays undefined until there are rows, so a feed that is still loading isn't taken for an empty
  // one.
  const prompts = useFeedPrompts(useIsFocused(), feed.rows && feed.rows.length === 0);
  const [bannerHeight, setBannerHeight] = useState(0);
  // The bubble that explains the feedback comes first.
  const asksForMitid = useIntroSeen() && prompts.mitid;
  // With a dock of 80 and a banner measured at 56, the list ends 144 above the bottom. Until the
  // layout is measured, the banner counts as 0.
  const spaceBelow = asksForMitid ? dockSpace + bannerHeight + 8 : dockSpace;

  const header = (
    <FeedHeader sort={postsShow ? feed.sort : undefined} onSort={feed.choose}>
      {hasNews && <FeedTabs active={tab} onPick={pick} />}
    </FeedHeader>
  );
  const page = (key: FeedTab) =>
    key === "nyheder" ? (
      <NewsTab onScrolled={(offset) => (offsets.current.nyheder = offset)} />
    ) : (
      <FeedPosts
        feed={feed}
        prompts={prompts}
        spaceBelow={spaceBelow}
        onScrolled={(offset) => (offsets.current.grupper = offset)}
      />
    );
  return (
    <View style={styles.screen}>
      <HidingHeader
        header={header}
        height={PAGE_HEADER_H + (hasNews ? FEED_TABS_HEIGHT : 0)}
        scrollRef={list}
      >
        <KeptPages active={tab} visited={visit(visited, tab)} render={page} />
      </HidingHeader>
      {asksForMitid && postsShow && (
        <View
          onLayout={({ nativeEvent }) => setBannerHeight(nativeEvent.layout.height)}
          style={[styles.banner, { bottom: dockSpace }]}
        >
          <MitidBanner onDismiss={() => prompts.dismiss("mitid")} />
        </View>
      )}
      <NewPostsPill
        count={postsShow ? feed.newPosts : 0}
        onPress={() => {
          // The new posts are put in first, then the list scrolls up to them.
          feed.showNewPosts();
          toTop();
        }}
      />
    </View>
  );
}

/** Runs when the dock's tab of the screen is pressed while the screen shows. */
function usePressOnOwnTab(onPress: () => void): void {
  const press = useLatest(onPress);
  // useRef keeps the object of the first render, so press itself has to lead to the newest
  // onPress.
  useScrollToTop(useRef({ scrollToTop: press }));
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  banner: { position: "absolute", left: 0, right: 0, zIndex: 1 },
});
