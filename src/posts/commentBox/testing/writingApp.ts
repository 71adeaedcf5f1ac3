/*
 * Runs the app's writing, uploading and caching without its screens, so that a test can act as the
 * writer by calling methods. New comments go from the Writing through inputOf to the thread's
 * writes, and an edit goes through commentEdits in the same way. Both use one connection to the
 * server, which goes quiet once close has been called. The query cache is shared with the app that
 * is opened next, so an app has to be closed before another starts.
 */
import { newDraft } from "@/compose/attachments/draftAttachment";
import { progressOf, type UploadList } from "@/compose/attachments/UploadList";
import { Writing, type Piece, type Written } from "@/compose/writing/Writing";
import { ArrivedBefore } from "@/session/api/sendOnce";
import { commentsKey } from "@/session/cache/keys";
import { setOwner } from "@/session/cache/ownedFiles";
import { queryClient } from "@/session/cache/queryClient";
import { forgetRecords } from "@/session/cache/wipe";
import type { Comment } from "@/posts/records";
import { comment } from "@/posts/thread/testing/makeThread";
import { createThreadWrites, type CommentInput } from "@/posts/thread/threadWrites";
import { aimAt, COMMENT, type CommentParts } from "../commentOn";
import { type CommentEdit, commentEdits } from "../useCommentEdit";
import { type CommentServer, ME, POST, type Said } from "./commentServer";

export type App = ReturnType<typeof openApp>;
type Content = Written<CommentParts>["content"];

/**
 * The app from a start to its end, as far as comments on one post are concerned. In a form they stay until the server has
 * them, as a post does.
 */
export function openApp(server: CommentServer, isForm: boolean) {
  let isOpen = true;
  const { api, upload, read } = server.connect(() => isOpen);
  const writes = createThreadWrites(api, POST, null);
  // The thread starts out empty, whatever an app before this one had read into the shared cache.
  queryClient.setQueryData(commentsKey(POST), []);
  const writing = new Writing(isForm ? { ...COMMENT, stays: true } : COMMENT, POST);
  let leave = writing.screens.enter({ send: upload });
  let edit: CommentEdit | null = null;
  let isReading = false;

  // A file without an upload id is left out of uploadIds, and a comment that answers nobody is
  // posted to the post itself.
  const inputOf = ({ content, files }: Written<CommentParts>): CommentInput => ({
    bodyMarkdown: content.text,
    displayText: content.text,
    mentions: content.mentions,
    uploadIds: files.flatMap(({ uploadId }) => uploadId ?? []),
    attachments: [],
    isAnonymous: content.isAnonymous,
    dismissedLinkPreviewUrl: null,
    postedTo: content.answers ?? POST,
  });
  // What isAway marks is left out, so a place in this list counts only the rest. Places shift when
  // a piece leaves, so one should be used at once.
  const failed = () => writing.state.get().sent.filter(({ isAway }) => !isAway);
  const send = async (piece?: Piece<CommentParts>): Promise<void> => {
    const ending = await writing.send((one) => writes.create(inputOf(one), one.memory), piece);
    // "Send den her også"
    if (ending && "failed" in ending && ending.problem instanceof ArrivedBefore) await send(ending.failed);
  };

  return {
    field: () => saidOf(writing.state.get().field.content, writing.files),
    unsent: () => failed().map(({ content, files }) => saidOf(content, files)),
    change: (parts: Partial<Content>) => writing.change(parts),
    answer: (id: number) => aimAt(writing, comment(id), ME),
    writeOn: (write: () => void) => writing.writeOn(write),
    isLocked: () => isForm && writing.isSending,
    attach: (name: string) => add(writing.files, name),
    mayPress: () => !writing.isEmpty && !writing.isSending && isWhole(writing.files),
    send: (place?: number) => send(place === undefined ? undefined : failed()[place]),
    /** The thread is polled. */
    async read() {
      const thread = await read();
      // A lost read changes nothing. An app closed during the read must not write either, since
      // the cache may already belong to the next one.
      if (!thread || !isOpen) return;
      queryClient.setQueryData<Comment[]>(commentsKey(POST), thread);
      await writing.settle((one) => writes.hasArrived(inputOf(one), one.memory));
    },
    reopen() {
      leave();
      leave = writing.screens.enter();
    },
    close() {
      // Set before anything else, so that requests and answers still under way are held back by
      // the connection and can't reach the app that follows.
      isOpen = false;
      writing.leave();
      forgetRecords();
      setOwner(ME);
    },
    retryFiles: () => retryFiles(writing.files),
    async openEdit(id: number) {
      if (edit || isReading) return;
      isReading = true;
      // An edit that has begun is taken up again without asking the server, which keeps its
      // unsaved text. Otherwise the source is read, and a failed read leaves no edit open, so the
      // writer can try again.
      const begun = commentEdits.begun(id);
      const source = begun ? null : await writes.source(id).catch(() => null);
      isReading = false;
      if (!isOpen) return;
      edit = begun ?? (source && commentEdits.begin(source));
      if (!edit) return;
      edit.screens.enter({ send: upload });
    },
    edit: {
      form: () => edit && saidOf(edit.state.get().field.content, edit.files),
      change: (text: string) => edit?.change({ text }),
      attach: (name: string) => edit && add(edit.files, name),
      detach: () => edit && detach(edit.files),
      // While a save is under way, another press is allowed only if something has changed since.
      // Files that aren't complete hold it back in either case.
      mayPress: () => edit !== null && (!edit.isSending || edit.isChanged) && isWhole(edit.files),
      /** What its form says when its writer is told that it is saved. */
      async save(): Promise<Said | null> {
        // The edit may be closed or replaced while the save is under way, so this one is kept by
        // itself. Its form is read before it is ended, and edit is cleared only if it is still the
        // same one.
        const own = edit;
        if (!own) return null;
        const ending = await own.save((change) => writes.edit(own.id, change));
        if (!ending || "problem" in ending || !ending.isAll) return null;
        const form = saidOf(own.state.get().field.content, own.files);
        own.end();
        if (edit === own) edit = null;
        return form;
      },
      close() {
        edit?.close();
        edit = null;
      },
    },
  };
}

/**
 * The courses compare these as JSON text, so the fields must come in the same order as in the
 * server's saidOf: text, files, isAnonymous, answers.
 */
function saidOf({ text, isAnonymous, answers }: Content, files: UploadList): Said {
  return { text, files: files.state.get().drafts.map(({ name }) => name), isAnonymous, answers };
}

function add(files: UploadList, name: string): Promise<void> {
  const kind = { isImage: false, isVideo: false, duration: null };
  return files.add(async () => [newDraft({ uri: `file:///${name}`, name, type: "text/plain" }, kind)]);
}

function detach(files: UploadList): void {
  // Files added from the other phone have names that begin with this, and they are passed over.
  // With "andres 3" and "fil 4", it is "fil 4" that goes.
  const own = files.state.get().drafts.find(({ name }) => !name.startsWith("andres"));
  if (own) files.remove(own.key);
}

function isWhole(files: UploadList): boolean {
  return progressOf(files.state.get()).complete;
}

function retryFiles(files: UploadList): void {
  for (const draft of files.state.get().drafts) if (draft.failed) files.retry(draft);
}
