import type { Comment } from "@/posts/records";
import {
  computeVisibility,
  EMPTY_ID_SET,
  gapCounts,
  withGuaranteed,
  type CountedSegment,
  type IdSet,
  type ThreadGap,
} from "./threadGaps";

/** Top-level comments that a card shows while nothing is unread. */
const CARD_HEAD = 3;
/** Branches that the post screen shows at first, those that it has to show included. */
const SCREEN_BRANCHES = 10;
/** Replies shown in front of one that has to be seen, so that it can be understood. */
const CONTEXT = 3;

/** A row of a thread as it is drawn. Replies at any depth stand one step in. */
export type CommentThreadRow =
  | {
      kind: "comment";
      key: string;
      comment: Comment;
      reply: boolean;
      /** Of a reply to another reply: the comment that it answers. */
      replyTo: Comment | null;
    }
  | {
      kind: "gap";
      key: string;
      level: "comment" | "reply";
      gap: ThreadGap;
      /** Null when the loaded comments can't tell. */
      count: number | null;
    };

export type GapRow = Extract<CommentThreadRow, { kind: "gap" }>;

/** A top-level comment with everything under it, in thread order. */
interface Branch {
  top: Comment;
  replies: Comment[];
}

export interface ThreadRowOptions {
  unread?: IdSet;
  /** The comments that a link pointed at. */
  targets?: IdSet;
  /** Opened by the user, or shown already; see `withShown`. */
  revealed?: IdSet;
  /** The post screen shows more at first than a card. */
  screen?: boolean;
  /**
   * The post's `topLevelCommentCount`, when `comments` are only the beginning of the thread. Without it they are all
   * that can be had: comments that the server counts beyond them would leave a gap that nothing fills.
   */
  totalTopLevel?: number;
}

export function threadRows(
  comments: readonly Comment[],
  options: ThreadRowOptions,
  own: IdSet,
): CommentThreadRow[] {
  const { unread = EMPTY_ID_SET, targets = EMPTY_ID_SET, revealed = EMPTY_ID_SET } = options;
  const { screen = false, totalTopLevel } = options;
  const branches = toBranches(comments);
  const guaranteed = withGuaranteed(unread, targets, own);
  const tops = new Set(
    branches.filter(({ replies }) => replies.some(({ id }) => guaranteed.has(id))).map(({ top }) => top.id),
  );
  if (screen) {
    const isLinked = ({ top, replies }: Branch) =>
      [top, ...replies].some(({ id }) => targets.has(id) || unread.has(id));
    const [linked, others] = [branches.filter(isLinked), branches.filter((branch) => !isLinked(branch))];
    const room = Math.max(0, SCREEN_BRANCHES - linked.length);
    for (const { top } of others.slice(0, room)) tops.add(top.id);
  }

  const topIds = branches.map(({ top }) => top.id);
  const head = screen || comments.some(({ id }) => unread.has(id)) ? 0 : CARD_HEAD;
  const segments = gapCounts(
    computeVisibility(topIds, withGuaranteed(guaranteed, tops), head, 0, revealed),
    totalTopLevel,
    topIds.at(-1) ?? null,
  );
  const byTop = new Map(branches.map((branch) => [branch.top.id, branch]));
  return segments.flatMap((segment): CommentThreadRow[] => {
    if (segment.kind === "gap") return [gapRow(segment, "comment", "gap-c")];
    const branch = byTop.get(segment.id);
    if (!branch) return [];
    const { top } = branch;
    const isPart = totalTopLevel !== undefined;
    return [
      { kind: "comment", key: String(top.id), comment: top, reply: false, replyTo: null },
      ...replyRows(branch, guaranteed, revealed, isPart ? top.replyCount : undefined),
    ];
  });
}

/**
 * Adds what the rows show. The rules above are for what a thread opens with: a comment that comes later mustn't fold away
 * one that somebody reads or answers.
 */
export function withShown(revealed: IdSet, rows: readonly CommentThreadRow[]): IdSet {
  const shown = rows.flatMap((row) => (row.kind === "comment" ? row.comment.id : []));
  return shown.every((id) => revealed.has(id)) ? revealed : new Set([...revealed, ...shown]);
}

function replyRows(
  { top, replies }: Branch,
  guaranteed: IdSet,
  revealed: IdSet,
  total: number | undefined,
): CommentThreadRow[] {
  if (replies.length === 0 && !total) return [];
  const ids = replies.map(({ id }) => id);
  const visible = computeVisibility(ids, guaranteed, 0, CONTEXT, revealed);
  const byId = new Map(replies.map((reply) => [reply.id, reply]));
  return gapCounts(visible, total, ids.at(-1) ?? null).flatMap((segment): CommentThreadRow[] => {
    if (segment.kind === "gap") return [gapRow(segment, "reply", `gap-r${top.id}`)];
    const comment = byId.get(segment.id);
    if (!comment) return [];
    const answered = comment.parentId === null ? undefined : byId.get(comment.parentId);
    const replyTo = answered && !beginsWithMention(comment, answered) ? answered : null;
    return [{ kind: "comment", key: String(comment.id), comment, reply: true, replyTo }];
  });
}

/** The key depends on the neighbours alone, so that a gap stays the same row when its comments are loaded. */
function gapRow(
  { gap, count }: Extract<CountedSegment, { kind: "gap" }>,
  level: GapRow["level"],
  prefix: string,
): GapRow {
  const key = `${prefix}-${gap.beforeId ?? "start"}-${gap.afterId ?? "end"}`;
  return { kind: "gap", key, level, gap, count };
}

function beginsWithMention(comment: Comment, { author }: Comment): boolean {
  const block = comment.bodyBlocks?.[0];
  const first = block?.type === "paragraph" ? block.content?.[0] : undefined;
  return first?.type === "mention" && author !== null && first.userId === author.id;
}

/** Gathers a flat thread by its top-level comments. A list may begin in the middle of a thread. */
function toBranches(comments: readonly Comment[]): Branch[] {
  const topDepth = comments.reduce((least, { depth = 0 }) => Math.min(least, depth), Infinity);
  const branches: Branch[] = [];
  const branchOf = new Map<number, Branch>();
  for (const comment of comments) {
    const parents = comment.parentId === null ? undefined : branchOf.get(comment.parentId);
    const { depth = 0 } = comment;
    const branch = parents ?? (depth > topDepth ? branches.at(-1) : undefined);
    if (branch) {
      branch.replies.push(comment);
      branchOf.set(comment.id, branch);
      continue;
    }
    const started = { top: comment, replies: [] };
    branches.push(started);
    branchOf.set(comment.id, started);
  }
  return branches;
}
