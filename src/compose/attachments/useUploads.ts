import { useEffect, useState } from "react";
import { useQuery } from "@tanstack/react-query";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { fileSize } from "@/platform/files/fileSize";
import { useApi } from "@/session/api/ApiContext";
import type { ReportProgress, ServerMeta, Upload } from "@/session/api/records";
import { serverMessage } from "@/session/api/serverMessage";
import { useLocale, useT } from "@/ui/text/localisation";
import { useStore, useStorePart } from "@/ui/store";
import { useLatest } from "@/ui/useLatest";
import { MAX_ATTACHMENTS, showsVideo, type DraftAttachment } from "./draftAttachment";
import { rejectionForFile } from "./fileLimits";
import { progressOf, UploadList, type Picker, type UploadRules } from "./UploadList";

/** The attachments of a form, and what can be done with them. */
export interface Uploads {
  drafts: readonly DraftAttachment[];
  /** For the user: which files were refused, or that an upload failed. */
  error: string | null;
  full: boolean;
  /** Files were chosen that the phone hasn't handed over yet. */
  choosing: boolean;
  uploading: boolean;
  /** All that was chosen has been uploaded: only then can the form be sent. */
  complete: boolean;
  /** Of the finished ones, in their order. */
  uploadIds: number[];
  add: (pick: Picker) => Promise<void>;
  retry: (draft: DraftAttachment) => void;
  remove: (key: string) => void;
  /** One place to the left by -1, to the right by 1. */
  move: (key: string, by: number) => void;
  /** The server has refused what they belong to because of these. */
  markFailed: (uploadIds: readonly number[]) => void;
  /** What was told is behind the user, as when something else is sent. */
  forgetError: () => void;
}

type UploadCall = (
  draft: DraftAttachment,
  onProgress: ReportProgress,
  signal: AbortSignal,
) => Promise<Upload>;

/** The attachments of a form, which upload while the user goes on writing, and end with it. */
export function useUploads(upload: UploadCall): Uploads {
  const rules = useUploadRules(upload);
  const [list] = useState(() => new UploadList(rules));
  useEffect(() => () => list.close(), [list]);
  return useUploadsOf(list);
}

/** What the server takes, and what the user is told of the rest. */
export function useUploadRules(upload: UploadCall): UploadRules {
  const meta = useServerMeta();
  const locale = useLocale();
  const t = useT(postComposerMessages);
  const send = useLatest(async (...call: Parameters<UploadCall>) => (await upload(...call)).id);
  const refusal = useLatest((draft: DraftAttachment) =>
    rejectionForFile({ ...draft, size: fileSize(draft.uri) }, meta?.uploads, locale),
  );
  const failure = useLatest((draft: DraftAttachment, error: unknown) =>
    serverMessage(error, t.uploadFailed(kindOf(draft))),
  );
  const most = useLatest(() => meta?.policy?.maxAttachmentsPerPost ?? MAX_ATTACHMENTS);
  const [rules] = useState(() => ({ send, refusal, failure, most }));
  return rules;
}

export function useUploadsOf(list: UploadList): Uploads {
  const state = useStore(list.state);
  const { drafts, choosing, error } = state;
  const { uploading, complete } = progressOf(state);
  // Read by the store: nothing that it is given tells that it has changed.
  const full = useStorePart(list.state, () => list.room() === 0);
  return {
    drafts,
    error,
    full,
    choosing: choosing > 0,
    uploading,
    complete,
    uploadIds: drafts.flatMap(({ uploadId }) => uploadId ?? []),
    add: (pick) => list.add(pick),
    retry: (draft) => list.retry(draft),
    remove: (key) => list.remove(key),
    move: (key, by) => list.move(key, by),
    markFailed: (uploadIds) => list.markFailed(uploadIds),
    forgetError: () => list.forgetError(),
  };
}

function useServerMeta(): ServerMeta | undefined {
  const api = useApi();
  return useQuery({ queryKey: ["meta"], queryFn: () => api.meta(), staleTime: Infinity }).data;
}

function kindOf(draft: DraftAttachment): "video" | "image" | "file" {
  if (showsVideo(draft)) return "video";
  return draft.isImage ? "image" : "file";
}
