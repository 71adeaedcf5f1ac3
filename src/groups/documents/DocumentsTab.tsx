/*
 * Lists a group's documents page by page, with the folders, a search field and the upload button
 * above them. The typed text and the chosen folder are the state from which the query, the folders
 * shown and the words for an empty list follow. Folders and documents are separate queries, joined
 * into one list state for usePagedList. Uploads, deletions and a return to the tab all end in
 * refreshAll.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useShell } from "@/shell/useShell";
import { SearchField } from "@/ui/controls/SearchField";
import { TabList } from "@/ui/lists/TabList";
import { useDebounced } from "@/ui/lists/useDebounced";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { useRowsOpacity } from "@/ui/lists/useRowsOpacity";
import { Empty } from "@/ui/panels/Empty";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { ErrorLine } from "@/ui/ErrorLine";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { groupAddress } from "../groupAddress";
import type { Group } from "../records";
import { documentMessages } from "./documentMessages";
import { DocumentRow } from "./DocumentRow";
import { FolderBack, FolderRows } from "./Folders";
import { refreshDocuments, useDocumentFolders, useDocuments } from "./queries";
import { useDocumentMenu } from "./useDocumentMenu";
import { useUpload } from "./useUpload";
import { usePagedList } from "@/ui/lists/usePagedList";

/**
 * How long typing must rest before the search changes; otherwise each letter would be a query of
 * its own.
 */
const SEARCH_AFTER_MS = 300;

interface Props {
  group: Group;
  refreshGroup: () => Promise<unknown>;
}

/** The group's files: folders first, then what lies outside them; a folder opens in place. */
export function DocumentsTab({ group, refreshGroup }: Props) {
  const { slug, can } = group;
  const t = useT(documentMessages);
  const { openWeb } = useShell();
  const [typed, setTyped] = useState("");
  // Trimmed before the delay, so "plan" and "plan " are the same search, and spaces alone are
  // none.
  const search = useDebounced(typed.trim(), SEARCH_AFTER_MS);
  // The id of the folder last opened, or null. It may outlive its folder, so what follows uses
  // folderId instead.
  const [chosen, setChosen] = useState<number | null>(null);

  const { data: folders, error, isLoading, refetch: reloadFolders } = useDocumentFolders(slug);
  // Also undefined while the folders are loading, which is why folderId gives up the choice only
  // once they are there. With 7 chosen, it stays 7 during loading and becomes null if the list
  // then holds just 3 and 5.
  const folder = folders?.find(({ id }) => id === chosen);
  // A folder that somebody has deleted leaves the user outside all of them.
  const folderId = folders && !folder ? null : chosen;
  // A search leaves the folder out of the question, so one begun inside a folder looks through all
  // of them.
  const documents = useDocuments(slug, search, folderId);
  const { opacity } = useRowsOpacity(documents);
  // A failed re-read of the folders doesn't count as long as earlier ones can still be shown.
  const foldersError = folders ? null : error;
  const refreshAll = () => {
    void refreshDocuments(slug);
    // Its count and rights may have changed, and with them the page's tabs.
    void refreshGroup();
  };
  useOnReturn(refreshAll);
  // useDocumentMenu returns a new function at each render; handed on as it is, it would redraw all
  // the memoised rows.
  const openMenu = useLatest(useDocumentMenu(slug, refreshAll));
  const upload = useUpload(group, refreshAll);

  // Null rather than an empty array, because FolderRows draws its closing band even without
  // folders.
  const shownFolders = !search && folderId === null && folders?.length ? folders : null;
  // The search is asked about first, since folderId may still be set during one although it plays
  // no part in it.
  const nothing = () => {
    if (search) return t.noSearchMatch;
    if (folderId !== null) return t.emptyFolder;
    return shownFolders ? t.noLooseFiles : t.noDocumentsYet;
  };
  // Nothing is narrowing the list and there are no folders, so an empty list means an empty group;
  // whoever may upload is then invited to.
  const isFirst = !search && folderId === null && !shownFolders && can.uploadDocument;
  const { fade, listProps } = usePagedList(
    {
      ...documents,
      error: documents.error ?? foldersError,
      // When the folders have failed, both queries are read again; otherwise the documents' own
      // retry is enough.
      retry: () => (foldersError ? Promise.all([documents.reload(), reloadFolders()]) : documents.retry()),
    },
    {
      empty: <Empty icon="document-outline" title={nothing()} text={isFirst ? t.uploadFirst : undefined} />,
      refreshes: () => Promise.all([reloadFolders(), refreshGroup()]),
      // The folders stand above them, and tell whether a list without any is all there is.
      ready: !isLoading,
    },
  );
  // Names the open folder during a search as well, because the upload goes to folderId even then.
  const uploadLabel = () => {
    if (upload.busy) return t.uploading;
    return folder ? t.uploadTo(folder.name) : t.uploadDocument;
  };

  return (
    <TabList
      {...listProps}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Arrive fade={fade} opacity={opacity}>
          <DocumentRow document={item} showFolder={search !== ""} onMenu={openMenu} />
        </Arrive>
      )}
      ListHeaderComponent={
        <>
          {folder && !search && <FolderBack name={folder.name} onPress={() => setChosen(null)} />}
          <SearchField
            value={typed}
            onChangeText={setTyped}
            placeholder={t.searchPlaceholder}
            style={styles.search}
          />
          <Section
            footer={
              can.uploadDocument && <ErrorLine text={upload.failed && t.uploadFailed} style={styles.failed} />
            }
          >
            {can.uploadDocument && (
              <ButtonRow
                icon="cloud-upload-outline"
                label={uploadLabel()}
                busy={upload.busy}
                onPress={() => void upload.start(folderId)}
              />
            )}
            {can.moderate && (
              <NavRow
                icon="folder-open-outline"
                label={t.manageOnWeb}
                hint={t.manageOnWebHint}
                external
                onPress={() => openWeb(groupAddress(slug, "dokumenter"))}
              />
            )}
          </Section>
          {shownFolders && <FolderRows folders={shownFolders} onOpen={setChosen} />}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  search: { marginBottom: 12 },
  failed: { marginHorizontal: 16, marginTop: 6, fontSize: 14, fontWeight: "400" },
});
