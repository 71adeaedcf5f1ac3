/*
 * Builds the action sheet for one document and carries out its deletion. Once confirmed, the
 * document leaves the cached lists before the server answers, and comes back with a message if the
 * request fails.
 */
import { useApi } from "@/session/api/ApiContext";
import { dropEverywhere } from "@/session/cache/everywhere";
import { useActionSheet, type AppSheetAction } from "@/ui/sheets/ActionSheetProvider";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import type { GroupDocument } from "../records";
import { openDocument, shareDocumentLink } from "./documentFacts";
import { documentMessages } from "./documentMessages";

/** Opens the menu of a document. `onDeleted` runs when the server has deleted one. */
export function useDocumentMenu(slug: string, onDeleted: () => void): (document: GroupDocument) => void {
  const api = useApi();
  const showActions = useActionSheet();
  const { confirm, sayFailed } = useConfirm();
  const t = useT(documentMessages);
  const { delete: remove } = useT(commonMessages);

  const deleteDocument = ({ id }: GroupDocument) => {
    // The key is tested as well as the id, because another kind of record in the cache may have
    // the same number.
    const undo = dropEverywhere(
      (value) => "id" in value && value.id === id,
      (key) => key[0] === "group" && key[2] === "documents",
    );
    // Both handlers go to one `then`, so an error thrown in onDeleted wouldn't bring the document
    // back.
    api.deleteDocument(id).then(onDeleted, () => {
      undo();
      sayFailed(t.deleteFailed);
    });
  };

  return (document) => {
    const { id, title, url, can } = document;
    const actions: AppSheetAction[] = [
      { text: t.openFile, icon: "open-outline", onPress: () => openDocument(url) },
      { text: t.shareLink, icon: "share-outline", onPress: () => shareDocumentLink(slug, id) },
    ];
    // This right belongs to the document and not to the group, so the menu can differ from row to
    // row.
    if (can.delete) {
      actions.push({
        text: remove,
        icon: "trash-outline",
        destructive: true,
        onPress: () => confirm(t.deleteTitle, t.deleteBody(title), remove, () => deleteDocument(document)),
      });
    }
    showActions(title, actions);
  };
}
