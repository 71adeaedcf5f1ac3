/*
 * Ties a `Thread` and the shared `outbox` to the life of a screen. One effect joins them and
 * starts the first read, another tells the thread whether the screen is in view, and unmounting
 * undoes both. The view and the pending messages are read from these two stores, so a change in
 * either draws the screen again.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import { useApi } from "@/session/api/ApiContext";
import { useOnScreen } from "@/session/useOnScreen";
import type { AnsweredMessage, PendingMessage } from "../viewRecords";
import { outbox } from "./Outbox";
import { Thread, type ThreadView } from "./Thread";

export interface ThreadState
  extends ThreadView, Pick<Thread, "loadOlder" | "reload" | "edit" | "remove" | "toggleReaction"> {
  /** Messages that are being sent or that failed, in the order in which they were first sent. */
  pending: readonly PendingMessage[];
  send: (body: string, replyTo: AnsweredMessage | null, files: PendingMessage["files"]) => void;
  retry: (pending: PendingMessage) => void;
  discard: (tempId: string) => void;
}

/** The messages of a conversation, for as long as its screen lives. */
export function useThread(id: number, active: boolean): ThreadState {
  const api = useApi();
  // Made on the first render only, so a screen for another `id` must be mounted anew.
  const [thread] = useState(() => new Thread(id, api, (arrived) => outbox.recognise(id, arrived)));
  const live = useOnScreen(active);
  const view = useSyncExternalStore(thread.onChange, thread.current, thread.current);
  // `outbox.to` must give the same list until something changes, or React draws without end.
  const readPending = () => outbox.to(id);
  const pending = useSyncExternalStore(outbox.onChange, readPending, readPending);

  useEffect(() => {
    const stop = outbox.onSent(id, thread.expect);
    void thread.reload();
    return () => {
      stop();
      thread.leave();
    };
  }, [id, thread]);
  useEffect(() => {
    thread.setLive(live);
    return () => thread.setLive(false);
  }, [thread, live]);

  // Called without the thread in front, so they have to be bound to it.
  const { loadOlder, reload, edit, remove, toggleReaction } = thread;
  return {
    ...view,
    pending,
    loadOlder,
    reload,
    edit,
    remove,
    toggleReaction,
    send: (body, replyTo, files) => {
      const after = view.messages.at(-1)?.id ?? 0;
      void outbox.send(api, id, { body, replyTo, files, after });
    },
    retry: ({ tempId }) => void outbox.retry(api, id, tempId),
    discard: (tempId) => outbox.discard(id, tempId),
  };
}
