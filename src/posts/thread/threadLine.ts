import type { CommentThreadRow } from "./threadRows";

/** The piece of the thread's line beside a row: from a comment down, past a reply, to the last reply, or nothing. */
export type ThreadLine = "parent" | "branch" | "last" | "none";

export function threadLine(rows: readonly CommentThreadRow[], index: number): ThreadLine {
  const goesOn = isReplyLike(rows[index + 1]);
  if (isReplyLike(rows[index])) return goesOn ? "branch" : "last";
  return goesOn ? "parent" : "none";
}

function isReplyLike(row: CommentThreadRow | undefined): boolean {
  if (!row) return false;
  return row.kind === "comment" ? row.reply : row.level === "reply";
}
