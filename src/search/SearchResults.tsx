import { ScrollView, StyleSheet, View } from "react-native";
import type { SearchHit } from "@/groups/records";
import { searchMessages } from "@/groups/searchMessages";
import { serverMessage } from "@/session/api/serverMessage";
import { Button } from "@/ui/controls/Button";
import { PageFooter } from "@/ui/lists/PageFooter";
import { useAnnouncedMatches } from "@/ui/lists/useAnnouncedMatches";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { Section } from "@/ui/rows/Section";
import { Segmented } from "@/ui/tabs/Segmented";
import { useT } from "@/ui/text/localisation";
import { Arrive } from "@/ui/waiting/Arrive";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { HitRow } from "./HitRow";
import { searchTookTooLong, useSearch } from "./queries";
import { SEARCH_TYPES, type SearchType } from "./searchTypes";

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
  const { rows: hits, error, hasMore, loadingMore, loadMore, reload, retry } = useSearch(text, type, scope);
  const { show, fade } = useLoadGate(hits !== undefined || error !== null);
  const count = hits?.length ?? 0;
  useAnnouncedMatches(
    JSON.stringify([text, type, scope]),
    hits !== undefined,
    count > 0 ? t.results(count) : t.noResults(text),
  );

  const found = () => {
    if (!show) return <Loader label={t.searching} />;
    if (!hits) {
      if (searchTookTooLong(error))
        return <Empty icon="time-outline" title={serverMessage(error, t.failed)} />;
      return <LoadFailed error={error} onRetry={() => void reload()} failed={{ title: t.failed }} />;
    }
    if (count === 0) return <Empty title={t.noResults(text)} />;
    return (
      <Arrive fade={fade}>
        <Section>
          {hits.map((hit) => (
            <HitRow key={`${hit.resultType}-${hit.id}`} hit={hit} onPress={onOpen} />
          ))}
        </Section>
        <PageFooter loading={loadingMore} failed={error !== null} onRetry={retry}>
          {hasMore && (
            <Button variant="secondary" label={t.showMore} onPress={loadMore} style={styles.more} />
          )}
        </PageFooter>
      </Arrive>
    );
  };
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
      <View>{found()}</View>
    </>
  );
}

const styles = StyleSheet.create({
  types: { marginTop: 0 },
  more: { alignSelf: "center", marginBottom: 24 },
});
