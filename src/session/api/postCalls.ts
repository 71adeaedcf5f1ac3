import type { Reactor } from "@/emoji/records";
import type {
  AppCardAnswer,
  Comment,
  FeedEntry,
  LinkPreview,
  NewComment,
  NewPost,
  Poll,
  Post,
  PostChange,
  ReactionAnswer,
  ReadMark,
  VideoPreview,
} from "@/posts/records";
import type { IdOrSlug, Nothing, Polling, Requests } from "./requests";
import { seg } from "./seg";

/** Without `sort` the newest come first. */
export type PostListQuery = Polling & { sort?: "recent_comments" | "popular" };

/** The feed, a group's posts, posts and comments. A comment is a post to the server: its id may stand for a post's. */
export function postCalls({ get, getMaybe, post, put, patch, remove, tell }: Requests) {
  return {
    feed: (query?: PostListQuery) => getMaybe<FeedEntry[] | null>("/feed", query),
    groupPosts: (group: IdOrSlug, query?: PostListQuery) =>
      getMaybe<Post[] | null>(`/groups/${seg(group)}/posts`, query),
    /** Name the kind of record when the id is a comment's. */
    post: <Record extends Post | Comment = Post>(id: number, query?: Pick<Polling, "ifChanged">) =>
      getMaybe<Record | null>(`/posts/${id}`, query),
    /** The whole thread as a flat list. */
    comments: (id: number, query?: Polling) =>
      getMaybe<Comment[] | null>(`/posts/${id}/comments`, { depth: "all", limit: 100, ...query }),

    setReaction: (id: number, emoji: string) => put<ReactionAnswer>(`/posts/${id}/reaction`, { emoji }),
    removeReaction: (id: number, emoji: string) =>
      remove<ReactionAnswer>(`/posts/${id}/reaction`, { query: { emoji } }),
    postReactors: (id: number) => get<Reactor[]>(`/posts/${id}/reactions`, { limit: 100 }),
    vote: (id: number, poll: number, optionDigests: string[]) =>
      put<Poll>(`/posts/${id}/polls/${poll}/vote`, { optionDigests }),
    unvote: (id: number, poll: number) => remove<Poll>(`/posts/${id}/polls/${poll}/vote`),
    pressCardAction: (id: number, action: string, key?: string) =>
      post<AppCardAnswer>(`/posts/${id}/card/actions/${seg(action)}`, undefined, key),

    /** `ruleId` names the rule that was broken. */
    deletePost: (id: number, ruleId: number | null) =>
      tell.remove<Nothing>(`/posts/${id}`, { query: { ruleId } }),
    hidePost: (id: number, ruleId: number | null) =>
      tell.post<Post>(`/posts/${id}/hide`, { reason: null, ruleId }),
    unhidePost: (id: number) => post<Post>(`/posts/${id}/unhide`, { reason: null }),
    pinPost: (id: number) => post<Post>(`/posts/${id}/pin`),
    unpinPost: (id: number) => post<Post>(`/posts/${id}/unpin`),
    setPostPublic: (id: number, isPublic: boolean) =>
      post<Post>(`/posts/${id}/${isPublic ? "make-public" : "make-private"}`),
    flagPost: (id: number, reason: string | null, ruleId: number | null, key?: string) =>
      tell.post<Nothing>(`/posts/${id}/flags`, { reason, ruleId }, key),

    createComment: (parent: number, body: NewComment, key: string) =>
      post<Comment>(`/posts/${parent}/comments`, body, key),
    createPost: (group: IdOrSlug, body: NewPost, key: string) =>
      tell.post<Post>(`/groups/${seg(group)}/posts`, body, key),
    /** Name the kind of record when the id is a comment's. */
    updatePost: <Record extends Post | Comment = Post>(id: number, body: PostChange) =>
      patch<Record>(`/posts/${id}`, body),
    linkPreview: (url: string) => get<LinkPreview>("/link-previews", { url }),
    youtubeVideo: (video: string) => getMaybe<VideoPreview | null>(`/link-previews/youtube/${seg(video)}`),
    markPostsRead: (marks: ReadMark[]) => tell.post<Nothing>("/posts/read", { marks }),
  };
}
