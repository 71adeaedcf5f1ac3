/*
 * Files an attachment of a post or comment among its group's documents, asking through one action
 * sheet first for the file and then for the folder. `start` opens the sheet, skipping the first
 * question when there is a single file. Picking a folder, or none, runs `add`, which marks the
 * upload as filed in the cache at once, sends the request, and takes the mark back if that throws.
 * The caller has to render `sheet` itself, since the hook merely returns it.
 */
import { useQuery } from "@tanstack/react-query";
import { useState, type ReactElement } from "react";
import { foldersQuery } from "@/groups/documents/queries";
import type { Attachment } from "@/media/records";
import { postMessages } from "@/posts/postMessages";
import type { Comment, Post } from "@/posts/records";
import { sendOrReadPost } from "@/posts/sendOrReadPost";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { OutcomeUnknown } from "@/session/api/sendOrRead";
import { patchEverywhere } from "@/session/cache/everywhere";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { ActionSheet } from "@/ui/sheets/ActionSheet";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { fileLabel } from "./filableFiles";

interface Choice {
  /** The post or comment that has them. */
  textId: number;
  offered: readonly Attachment[];
  /** Null while the file is being chosen. */
  file: Attachment | null;
}

interface AddToDocuments {
  /** Asks which of the files, and for the folder. Takes what `filableFiles` gives. */
  start: (textId: number, files: readonly Attachment[]) => void;
  sheet: ReactElement;
}

/** Files what is attached to a post or a comment among its group's documents. */
export function useAddToDocuments(groupSlug: string): AddToDocuments {
  const api = useApi();
  const locale = useLocale();
  const t = useT(postMessages);
  const { loading, checkConnection } = useT(commonMessages);
  const toast = useToast();
  const [choice, setChoice] = useState<Choice>({ textId: 0, offered: [], file: null });
  // Closing changes this alone and leaves `choice` as it was, so the title and rows don't change
  // while the sheet goes away.
  const [open, setOpen] = useState(false);
  const { textId, offered, file } = choice;
  const query = foldersQuery(api, groupSlug);
  // Waits until a file is chosen in an open sheet. Without data the list is empty, which leaves
  // the row for no folder.
  const { data: folders = [] } = useQuery({ ...query, enabled: open && file !== null });

  const show = (next: Choice) => {
    setChoice(next);
    setOpen(true);
  };

  const chooseFolder = async (next: Choice) => {
    if (queryClient.getQueryData(query.queryKey) === undefined) {
      toast(loading);
      // When they can't be read, the file can still go beside the folders.
      await queryClient.prefetchQuery(query);
    }
    // `prefetchQuery` doesn't throw, so the sheet opens here even when the folders couldn't be
    // read.
    show(next);
  };

  const add = async ({ uploadId }: Attachment, folderId: number | null) => {
    // No menu offers the file any more, unless this fails.
    const undo = patchEverywhere(isUpload(uploadId), () => ({ inDocuments: true }));
    toast(t.addingToDocuments);
    // Tells from a text read back whether the upload has been filed; a null text counts as not
    // filed.
    const isFiled = (text: Post | Comment | null) =>
      text?.attachments.some((one) => one.uploadId === uploadId && one.inDocuments) ?? false;
    const send = () =>
      api.createDocument(groupSlug, { uploadId, folderId }).then(
        () => t.addedToDocuments,
        (error: unknown) => {
          // Turning a conflict into an ordinary result keeps it out of the `catch` below, so the
          // mark in the cache stays. Other errors are thrown on and undo it.
          if (isThereAlready(error)) return t.alreadyInDocuments;
          throw error;
        },
      );
    let told: unknown;
    try {
      told = await sendOrReadPost(api, textId, send, isFiled);
    } catch (error) {
      undo();
      return toast(error instanceof OutcomeUnknown ? checkConnection : t.addToDocumentsFailed);
    }
    toast(told === t.alreadyInDocuments ? t.alreadyInDocuments : t.addedToDocuments);
    for (const part of ["documents", "documentFolders"])
      void queryClient.invalidateQueries({ queryKey: groupKey(groupSlug, part) });
    // Its own record counts the documents.
    void queryClient.invalidateQueries({ queryKey: groupKey(groupSlug), exact: true });
  };

  const label = (of: Attachment) => fileLabel(of, offered, locale);
  const fileActions = offered.map((each) => ({
    key: `file-${each.id}`,
    icon: "document-outline" as const,
    label: label(each),
    // Spreading `choice` keeps the text's id, which `add` needs after the folder is picked.
    onPress: () => void chooseFolder({ ...choice, file: each }),
  }));
  const folderActions = (chosen: Attachment) => [
    { label: t.noFolder, icon: "document-outline" as const, onPress: () => void add(chosen, null) },
    ...folders.map(({ id, name }) => ({
      key: `folder-${id}`,
      icon: "folder-outline" as const,
      label: name,
      onPress: () => void add(chosen, id),
    })),
  ];
  return {
    start: (id, files) => {
      const [first, second] = files;
      const next = { textId: id, offered: files };
      // One file goes straight to its folders, two or more are asked about first, and an empty
      // list opens nothing.
      if (first && !second) void chooseFolder({ ...next, file: first });
      else if (first) show({ ...next, file: null });
    },
    sheet: (
      <ActionSheet
        open={open}
        onClose={() => setOpen(false)}
        title={file ? t.pickFolderFor(label(file)) : t.pickFileToFile}
        actions={file ? folderActions(file) : fileActions}
      />
    ),
  };
}

/**
 * Matches by upload id, and asks for `kind` and `status` too, so that another cached object that
 * merely carries the same `uploadId` isn't patched.
 */
function isUpload(uploadId: number) {
  return (value: object): value is Attachment =>
    "uploadId" in value && value.uploadId === uploadId && "kind" in value && "status" in value;
}

function isThereAlready(error: unknown): boolean {
  return error instanceof ApiError && error.status === 409;
}
