/*
 * Holds the state that both views of the directory share, so that search text and filter survive a
 * switch between cards and map. The link only gives the first values. The cards get the search
 * text debounced, while the map's page is told of it by scripts through `MapFollower`. Both pages
 * are drawn by one `page` function inside `KeptPages`, each with its own head bound to the same
 * state.
 */
import { useEffect, useRef, useState, type RefObject } from "react";
import { View } from "react-native";
import { Stack } from "expo-router";
import type { WebViewHandle } from "@/shell/useShell";
import { useDebounced } from "@/ui/lists/useDebounced";
import { KeptPages, visit } from "@/ui/tabs/KeptPages";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import type { DirectorySort } from "../groupsMessages";
import { DirectoryGrid } from "./DirectoryGrid";
import { DirectoryHead } from "./DirectoryHead";
import {
  mapPath,
  mapStart,
  sortOfLink,
  viewOfLink,
  type DirectoryLink,
  type DirectoryView,
} from "./directoryLink";
import { DirectoryMap } from "./DirectoryMap";
import { MapFollower } from "./MapFollower";

const SEARCH_AFTER_MS = 250;

/** All groups that the user can find: as cards, by distance, or on a map. Only the first `link` counts. */
export function DirectoryScreen({ link }: { link: DirectoryLink }) {
  const { ground } = useTheme();
  const [view, setView] = useState(() => viewOfLink(link));
  const [search, setSearch] = useState(link.q);
  const [sort, setSort] = useState<DirectorySort>(() => sortOfLink(link.sort));
  const [publicOnly, setPublicOnly] = useState(link.offentlige === "1");
  // Trimmed before the delay, so a space typed after "kor" leaves the text as it was and starts no
  // new search.
  const text = useDebounced(search.trim(), SEARCH_AFTER_MS);

  // Fixed at the first render: switching to the map later doesn't make it true.
  const [mapAtOnce] = useState(view === "map");
  const [start] = useState(() => mapStart(link));
  const map = useRef<WebViewHandle>(null);
  // The map gets the text as typed, without the delay. Null while the cards show means that the
  // follower keeps the last text it had and hears of the newer one when the map comes back.
  const mapLoaded = useMapFollows(map, view === "map" ? search : null, publicOnly);

  const [visited] = useState(() => new Set<DirectoryView>());
  const page = (shown: DirectoryView) => {
    const head = (
      <DirectoryHead
        view={shown}
        onView={setView}
        search={search}
        onSearch={setSearch}
        text={text}
        sort={sort}
        onSort={setSort}
        publicOnly={publicOnly}
        onPublicOnly={setPublicOnly}
      />
    );
    if (shown === "grid")
      return <DirectoryGrid text={text} sort={sort} publicOnly={publicOnly} head={head} />;
    return (
      <DirectoryMap
        page={map}
        path={mapPath(start, search, publicOnly)}
        start={start}
        atOnce={mapAtOnce}
        onLoaded={mapLoaded}
        head={head}
      />
    );
  };
  return (
    <View style={{ flex: 1, backgroundColor: ground }}>
      <Stack.Screen options={{ headerShown: false }} />
      <KeptPages active={view} visited={visit(visited, view)} render={page} />
    </View>
  );
}

/** `search` is null while the map is hidden. Gives what is to be done when its page has loaded. */
function useMapFollows(map: RefObject<WebViewHandle | null>, search: string | null, publicOnly: boolean) {
  // The ref is read when a script runs, not when the follower is made. Before the page exists the
  // script is simply dropped.
  const run = useLatest((script: string) => map.current?.inject(script));
  const [follower] = useState(() => new MapFollower(run));
  // Runs on mount too, usually before there is a page. Nothing is lost, as the follower remembers
  // the value and `loaded` tells it again.
  useEffect(() => follower.filter(publicOnly), [follower, publicOnly]);
  useEffect(() => {
    if (search !== null) follower.search(search);
  }, [follower, search]);
  return follower.loaded;
}
