/*
 * Loads a single document by its id and shows it as a page with its facts and buttons to open it,
 * share it and go to the group's documents. DocumentScreen chooses between waiting, failure and
 * content, while DocumentPage draws the content and can count on having a document.
 */
import { StyleSheet, View } from "react-native";
import { Stack } from "expo-router";
import { useShell } from "@/shell/useShell";
import { CARD_INSET } from "@/ui/layout";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { groupAddress } from "../groupAddress";
import type { GroupDocument } from "../records";
import { documentMeta, openDocument, shareDocumentLink } from "./documentFacts";
import { documentMessages } from "./documentMessages";
import { ExtensionBadge } from "./ExtensionBadge";
import { useDocument } from "./queries";

/** One document of a group, to which a link has led. */
export function DocumentScreen({ id }: { id: number }) {
  const t = useT(documentMessages);
  const { surface } = useTheme();
  // This query doesn't retry by itself, so the first failure ends the loading and the user tries
  // again through onRetry.
  const { data: document, error, isLoading, refetch } = useDocument(id);
  // The gate hears that the wait is over when there is a document, also one from the cache, or
  // when loading has ended without one. Without the second condition a failed request would never
  // count as finished.
  const { show, fade } = useLoadGate(document !== undefined || !isLoading);

  // The order matters: a missing document counts as a failure only once the gate says to show
  // something. The error isn't looked at while there is a document, so a failed later read leaves
  // the page standing.
  const page = () => {
    if (!show) return <LoadingScreen label={t.loadingDocument} background={surface} />;
    if (!document) {
      return (
        <LoadFailed
          error={error}
          onRetry={refetch}
          failed={{ title: t.loadFailed }}
          answers={{ 404: { title: t.notFound, text: t.notFoundHelp } }}
          background={surface}
        />
      );
    }
    return (
      <Arrive fade={fade} style={styles.page}>
        <DocumentPage document={document} />
      </Arrive>
    );
  };
  // The title is set outside page(), so the header has it while loading and after a failure too.
  return (
    <>
      <Stack.Screen options={{ title: t.document }} />
      {page()}
    </>
  );
}

function DocumentPage({ document }: { document: GroupDocument }) {
  const theme = useTheme();
  const t = useT(documentMessages);
  const { openPath, dockSpace } = useShell();
  // Without a group both sharing and the way to all documents fall away, since each needs its
  // slug.
  const { id, title, filename, extension, url, group } = document;
  // The folder is always named here, as no list around the document tells where it lies.
  const facts = documentMeta(document, true, useLocale());
  // The heading shows the title with soft hyphens, where long words may break, while its
  // aria-label keeps the plain title for screen readers. The file name is selectable, so that it
  // can be copied.
  return (
    <ListScreen dockSpace={dockSpace}>
      <View accessible style={styles.head}>
        <ExtensionBadge extension={extension} size={56} />
        <View style={styles.texts}>
          <Text
            accessibilityRole="header"
            aria-label={title}
            android_hyphenationFrequency="normal"
            style={[styles.title, { color: theme.text }]}
          >
            {softHyphens(title)}
          </Text>
          <Text style={[styles.facts, { color: theme.muted }]}>{facts}</Text>
          <Text selectable style={[styles.facts, { color: theme.muted }]}>
            {filename}
          </Text>
        </View>
      </View>
      <Section>
        <ButtonRow icon="open-outline" label={t.openFile} onPress={() => openDocument(url)} />
        {group && (
          <ButtonRow
            icon="share-outline"
            label={t.shareLink}
            onPress={() => shareDocumentLink(group.slug, id)}
          />
        )}
      </Section>
      <Section>
        {group && (
          <NavRow
            icon="folder-outline"
            label={t.allDocumentsIn(group.name)}
            onPress={() => openPath(groupAddress(group.slug, "dokumenter"))}
          />
        )}
      </Section>
    </ListScreen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  head: {
    flexDirection: "row",
    gap: 14,
    marginHorizontal: 2 * CARD_INSET,
    marginTop: 8,
    marginBottom: 24,
  },
  texts: { flex: 1, gap: 3 },
  title: { fontSize: 20, lineHeight: 26, fontWeight: "600" },
  facts: { fontSize: 14, lineHeight: 19, fontWeight: "400" },
});
