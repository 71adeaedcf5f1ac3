import { useState } from "react";
import { StyleSheet } from "react-native";
import { useShell } from "@/shell/useShell";
import { SearchField } from "@/ui/controls/SearchField";
import { PageFooter } from "@/ui/lists/PageFooter";
import { TabList } from "@/ui/lists/TabList";
import { useDebounced } from "@/ui/lists/useDebounced";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { useRefresh } from "@/ui/lists/useRefresh";
import { Empty } from "@/ui/panels/Empty";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { ErrorLine } from "@/ui/ErrorLine";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { groupAddress } from "../groupAddress";
import type { Group } from "../records";
import { documentMessages } from "./documentMessages";
import { DocumentRow } from "./DocumentRow";
import { FolderBack, FolderRows } from "./Folders";
import { refreshDocuments, useDocumentFolders, useDocuments } from "./queries";
import { useDocumentMenu } from "./useDocumentMenu";
import { useUpload } from "./useUpload";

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
  const search = useDebounced(typed.trim(), SEARCH_AFTER_MS);
  const [chosen, setChosen] = useState<number | null>(null);

  const { data: folders, isError: foldersFailed, refetch: reloadFolders } = useDocumentFolders(slug);
  const folder = folders?.find(({ id }) => id === chosen);
  // A folder that somebody has deleted leaves the user outside all of them.
  const folderId = folders && !folder ? null : chosen;
  const documents = useDocuments(slug, search, folderId);
  const { rows, error, loading } = documents;
  const { show, fade } = useLoadGate(!loading);
  const failed = error !== null || (foldersFailed && !folders);

  const reload = () => Promise.all([documents.reload(), reloadFolders()]);
  const refreshControl = useRefresh(reload, refreshGroup);
  const refreshAll = () => {
    void refreshDocuments(slug);
    // Its count and rights may have changed, and with them the page's tabs.
    void refreshGroup();
  };
  useOnReturn(refreshAll);
  const openMenu = useLatest(useDocumentMenu(slug, refreshAll));
  const upload = useUpload(group, refreshAll);

  const shownFolders = !search && folderId === null && folders?.length ? folders : null;
  const nothing = () => {
    if (!show) return <Loader />;
    if (failed) return null;
    const empty = (title: string, text?: string) => (
      <Empty icon="document-outline" title={title} text={text} />
    );
    if (search) return empty(t.noSearchMatch);
    if (folderId !== null) return empty(t.emptyFolder);
    if (shownFolders) return empty(t.noLooseFiles);
    return empty(t.noDocumentsYet, can.uploadDocument ? t.uploadFirst : undefined);
  };
  const uploadLabel = () => {
    if (upload.busy) return t.uploading;
    return folder ? t.uploadTo(folder.name) : t.uploadDocument;
  };

  return (
    <TabList
      data={show ? rows : []}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Arrive fade={fade}>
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
      ListEmptyComponent={nothing()}
      ListFooterComponent={
        <PageFooter loading={documents.loadingMore} failed={failed} onRetry={() => void reload()} />
      }
      onEndReached={documents.loadMore}
      onEndReachedThreshold={1}
      refreshControl={refreshControl}
    />
  );
}

const styles = StyleSheet.create({
  search: { marginBottom: 12 },
  failed: { marginHorizontal: 16, marginTop: 6, fontSize: 14, fontWeight: "400" },
});
