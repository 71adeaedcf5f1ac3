import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { listedPost } from "@/posts/cachedPosts";
import type { Comment, Post } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import type { PolledEnvelope } from "@/session/api/records";
import { commentsKey, postKey } from "@/session/cache/keys";
import { Polling } from "@/session/cache/Polling";
import { queryClient } from "@/session/cache/queryClient";
import type { Person } from "@/session/records";
import { useOnScreen } from "@/session/useOnScreen";
import { applyPendingLocal } from "./localComments";
import { createThreadWrites, type ThreadWrites } from "./threadWrites";

const POLL_MS = 5000;
/** Of a hundred comments each. */
const MOST_PAGES = 20;

/** A post for its own screen; polled while `focused`. Until it has come, the copy of a list stands in. */
export function usePost(postId: number, focused: boolean) {
  const api = useApi();
  const polls = useOnScreen(focused);
  const [polling] = useState(() => new Polling(POLL_MS));
  const cached = () => queryClient.getQueryData<Post>(postKey(postId));
  const read = () =>
    polling.read(
      String(postId),
      cached,
      (ifChanged) => api.post<Post>(postId, { ifChanged }),
      ({ data }) => {
        if (!data) throw new ApiError(200, data);
        return data;
      },
    );
  return useQuery<Post>({
    queryKey: postKey(postId),
    queryFn: () => readAfterChanges(cached, read),
    initialData: () => listedPost(postId),
    initialDataUpdatedAt: 0,
    refetchOnMount: "always",
    refetchInterval: () => polls && polling.intervalMs,
  });
}

interface CommentsOptions {
  enabled?: boolean;
  staleTime?: number;
}

/** The whole thread of a post, in thread order; polled while `focused`. */
export function useComments(
  postId: number,
  focused: boolean,
  { enabled = true, staleTime }: CommentsOptions = {},
) {
  const api = useApi();
  const polls = useOnScreen(focused);
  const [polling] = useState(() => new Polling(POLL_MS));
  const cached = () => queryClient.getQueryData<Comment[]>(commentsKey(postId));
  return useQuery({
    queryKey: commentsKey(postId),
    queryFn: ({ signal }) =>
      readAfterChanges(cached, () =>
        polling.read(
          String(postId),
          cached,
          (ifChanged) => api.comments(postId, { ifChanged }),
          async (first) => {
            const comments = await readOn(api, postId, first);
            // It takes notes of its own of what has arrived.
            return signal.aborted ? comments : applyPendingLocal(comments, cached(), postId);
          },
        ),
      ),
    enabled: enabled && postId > 0,
    staleTime,
    refetchInterval: () => polls && polling.intervalMs,
  });
}

/** What has changed in the cache meanwhile, such as by the user's vote, is read again: the answer may be older than that. */
async function readAfterChanges<Data>(
  cached: () => Data | undefined,
  read: () => Promise<Data>,
): Promise<Data> {
  const before = cached();
  const answer = await read();
  const now = cached();
  return before === undefined || now === undefined || now === before
    ? answer
    : readAfterChanges(cached, read);
}

async function readOn(api: Api, postId: number, first: PolledEnvelope<Comment[]>): Promise<Comment[]> {
  const comments = [...(first.data ?? [])];
  let cursor = first.page?.nextCursor;
  for (let pages = 1; cursor && pages < MOST_PAGES; pages++) {
    const { data, page } = await api.comments(postId, { cursor });
    comments.push(...(data ?? []));
    cursor = page?.nextCursor;
  }
  return comments;
}

/** `me` is shown as the author of a comment until the server's own record is there. */
export function useThreadWrites(postId: number, me: Person | null): ThreadWrites {
  const api = useApi();
  return createThreadWrites(api, postId, me);
}
