/*
 * Runs the search for the text, type and scope it is given, and shows the choice of type above the
 * hits. `useSearch` fetches the rows, and `usePagedList` turns their state into items, a footer,
 * or something to show instead. The chosen type belongs to the parent, which hears of a change
 * through `onType` and passes the new one back down.
 */
import { ScrollView, StyleSheet } from "react-native";
import type { SearchHit } from "@/groups/records";
import { searchMessages } from "@/groups/searchMessages";
import { serverMessage } from "@/session/api/serverMessage";
import { Button } from "@/ui/controls/Button";
import { useAnnouncedMatches } from "@/ui/lists/useAnnouncedMatches";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { Section } from "@/ui/rows/Section";
import { Segmented } from "@/ui/tabs/Segmented";
import { useT } from "@/ui/text/localisation";
import { Arrive } from "@/ui/waiting/Arrive";
import { HitRow } from "./HitRow";
import { searchTookTooLong, useSearch } from "./queries";
import { SEARCH_TYPES, type SearchType } from "./searchTypes";
import { usePagedList, type MoreProps } from "@/ui/lists/usePagedList";

/**
 * Holds keys of `searchMessages` and not texts, so the label follows the locale at render. `as
 * const` keeps the keys literal, which lets `t` be indexed with them.
 */
const LABELS = {
  all: "filterAll",
  groups: "filterGroups",
  posts: "filterPosts",
  events: "filterEvents",
} as const;

interface Props {
  text: string;
  type: SearchType;
  onType: (type: SearchType) => void;
  /** The id of the group that is searched; null for all. */
  scope: number | null;
  onOpen: (hit: SearchHit) => void;
}

/** What a search has found, and the choice of what to look for. */
export function SearchResults({ text, type, onType, scope, onOpen }: Props) {
  const t = useT(searchMessages);
  const hits = useSearch(text, type, scope);
  const { error } = hits;
  // Counts the rows loaded so far; before there are any it is 0.
  const count = hits.rows?.length ?? 0;
  // Until rows arrive the count is 0 and the message would say that nothing was found, so the
  // second argument tells the hook whether there is a result yet. The first one changes with each
  // new search.
  useAnnouncedMatches(
    JSON.stringify([text, type, scope]),
    hits.rows !== undefined,
    count > 0 ? t.results(count) : t.noResults(text),
  );
  // A search that took too long gets a plain panel without a retry; other failures offer one.
  const failure = () => {
    if (searchTookTooLong(error)) return <Empty icon="time-outline" title={serverMessage(error, t.failed)} />;
    return <LoadFailed error={error} onRetry={hits.retry} failed={{ title: t.failed }} />;
  };
  const { items, instead, footer, fade } = usePagedList(hits, {
    empty: <Empty title={t.noResults(text)} />,
    failed: failure(),
    more: MoreButton,
    loading: t.searching,
  });
  // Groups can't be chosen inside a group, so that option is left out once `scope` is set. Row
  // keys join type and id, because a group and a post may both have id 5.
  return (
    <>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled">
        <Segmented
          options={SEARCH_TYPES.filter((key) => key !== "groups" || scope === null).map((key) => ({
            key,
            label: t[LABELS[key]],
          }))}
          value={type}
          onChange={onType}
          style={styles.types}
        />
      </ScrollView>
      {instead}
      {items.length > 0 && (
        <Arrive fade={fade}>
          <Section>
            {items.map((hit) => (
              <HitRow key={`${hit.resultType}-${hit.id}`} hit={hit} onPress={onOpen} />
            ))}
          </Section>
          {footer}
        </Arrive>
      )}
    </>
  );
}

/**
 * Kept outside `SearchResults` so that it is the same component on each render; one defined inside
 * would be mounted anew every time. The list's own props are spread last and win over those set
 * here.
 */
function MoreButton(button: MoreProps) {
  const { showMore } = useT(searchMessages);
  return <Button variant="secondary" label={showMore} style={styles.more} {...button} />;
}

const styles = StyleSheet.create({
  types: { marginTop: 0 },
  more: { alignSelf: "center", marginBottom: 24 },
});
