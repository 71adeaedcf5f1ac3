/*
 * Loads a group's flags by tab and carries out a moderator's verdict on one of them. A verdict
 * first goes through useDecide, which gets both the change to show and the request to send. Once
 * that has succeeded, the cached posts and comments are changed to match.
 */
import { dropPostEverywhere, hidePostEverywhere } from "@/posts/cachedPosts";
import { showDeletedComment } from "@/posts/thread/showDeletedComment";
import { useApi } from "@/session/api/ApiContext";
import { patchEverywhere } from "@/session/cache/everywhere";
import type { Flag, FlagStatus } from "../../records";
import { useDecide } from "../useDecide";
import { useQueue } from "../useQueue";
import type { FlagTab } from "./moderationMessages";

/**
 * The order is the order of the tabs.
 */
export const FLAG_TABS: readonly FlagTab[] = ["pending", "dismissed", "post_hidden", "post_deleted", "all"];

/** The group's reports about posts and comments. */
export function useFlags(slug: string, tab: FlagTab, enabled: boolean) {
  const api = useApi();
  return useQueue<Flag, FlagTab>({
    slug,
    name: "flags",
    tab,
    ask: (query) => api.flags(slug, query),
    enabled,
  });
}

/**
 * A flag can't be sent back to pending, so that status is no verdict.
 */
export type FlagVerdict = Exclude<FlagStatus, "pending">;

/** Gives a moderator's verdict on a report, with their note and the rule that it goes back to. */
export function useJudgeFlag(slug: string) {
  const api = useApi();
  const decide = useDecide(slug);
  // A dismissal has no rule to refer to, so ruleId is dropped there. The last return is reached
  // with "post_deleted" alone.
  const send = (
    id: number,
    verdict: FlagVerdict,
    note: string | null,
    ruleId: number | null,
    key: string,
  ) => {
    if (verdict === "dismissed") return api.dismissFlag(id, note, key);
    if (verdict === "post_hidden") return api.hideFlagged(id, note, ruleId, key);
    return api.deleteFlagged(id, note, ruleId, key);
  };
  return async (
    { id, content }: Flag,
    verdict: FlagVerdict,
    ...noted: [note: string | null, ruleId: number | null, key: string]
  ) => {
    // If this rejects, the lines below don't run and the cached content stays as it was.
    await decide({
      show: () => patchEverywhere(isFlag(id), () => ({ status: verdict, can: NO_VERDICT })),
      send: () => send(id, verdict, ...noted),
    });
    // The lists that show it are read again only when the user asks for it.
    if (content?.state === "post") {
      if (verdict === "post_hidden") hidePostEverywhere(content.post.id);
      if (verdict === "post_deleted") dropPostEverywhere(content.post.id);
    }
    // Hiding works by id for comments as for posts, but deleting differs: the comment's thread has
    // to be updated too, so its root post is passed along.
    if (content?.state === "comment") {
      const { comment } = content;
      if (verdict === "post_hidden") hidePostEverywhere(comment.id);
      if (verdict === "post_deleted") showDeletedComment(comment.rootPostId ?? 0, comment);
    }
  };
}

/**
 * Turns off all three actions on a flag that has just been judged.
 */
const NO_VERDICT: Flag["can"] = { dismiss: false, hidePost: false, deletePost: false };

/**
 * Posts and other records can have the same id, so reportedCopy tells a flag apart. The key counts
 * even when its value is null.
 */
function isFlag(id: number) {
  return (value: object): value is Flag => "reportedCopy" in value && "id" in value && value.id === id;
}
