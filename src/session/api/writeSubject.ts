import { isRecord } from "../isRecord";
import type { ApiRequest } from "./records";

/** A request that changes something. */
export type Write = Pick<ApiRequest, "method" | "path" | "query" | "body">;

/** Decisions about one thing that have addresses of their own, below it: of those in a row, the last one stands. */
const DECISIONS: readonly (readonly string[])[] = [
  ["approve", "reject", "ban", "expel", "suspension"],
  ["attendance-requests/decisions"],
  ["accept", "decline", "leave", "rejoin"],
  ["dismiss", "hide-post", "delete-post"],
  ["pin", "unpin"],
  ["hide", "unhide"],
  ["make-public", "make-private"],
];

/** The thing that a write decides about; null for one that adds something, as a message or a comment. */
function subjectOf({ method, path }: Write): string | null {
  // Behind an id: a group's address or an emoji's name may be any word.
  const [, thing, decision = ""] = /^(.*\/\d+)\/(\D+)$/.exec(path) ?? [];
  const row = DECISIONS.findIndex((decisions) => decisions.includes(decision));
  if (row >= 0) return `${thing} ${row}`;
  return method === "POST" ? null : path;
}

/** What a write decides about where that is only a part of its subject: some settings, people or reactions. */
function partsOf({ method, query, body }: Write): unknown[] | null {
  const fields = isRecord(body) ? body : {};
  if (method === "PATCH") return Object.keys(fields);
  if (Array.isArray(fields.userIds)) return fields.userIds;
  const emoji = fields.emoji ?? query?.emoji;
  return emoji === undefined ? null : [emoji];
}

/** Whether two writes decide about the same thing: then the later one has to be the last word. */
export function isAboutSame(write: Write, later: Write): boolean {
  const subject = subjectOf(write);
  if (subject === null || subject !== subjectOf(later)) return false;
  const [parts, laterParts] = [partsOf(write), partsOf(later)];
  return !parts || !laterParts || parts.some((part) => laterParts.includes(part));
}

/** Whether a later write about the same thing says something else, and all that the earlier one decided. */
export function isReplacedBy(write: Write, later: Write): boolean {
  if (!isAboutSame(write, later) || JSON.stringify(write) === JSON.stringify(later)) return false;
  const laterParts = partsOf(later);
  return !laterParts || (partsOf(write)?.every((part) => laterParts.includes(part)) ?? false);
}
