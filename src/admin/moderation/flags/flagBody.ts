import { postPath } from "@/posts/card/postPath";
import type { RichBlock } from "@/richText/records";
import type { Person } from "@/session/records";
import type { Flag, FlagContent, ReportedCopy } from "../../records";
import type { moderationMessages } from "./moderationMessages";

type Texts = (typeof moderationMessages)["da"];

/** What a report shows of that which was reported. */
export interface FlagView {
  /** What it is: a post, a deleted comment. */
  label: string;
  /** Null for an anonymous one; undefined when nobody can tell any more. */
  author?: Person | null;
  title: string | null;
  blocks: RichBlock[] | null;
  /** Stands in when there are no blocks. */
  html: string;
  /** Members can't see it, but it is still there. */
  isHidden: boolean;
  /** The path to where it was written; null when it is gone. */
  context: string | null;
  /** Why the text isn't the one that stands there now. */
  copyNote: string | null;
}

/** Null when nothing is left of what was reported. */
export function flagBody({ content, reportedCopy: copy }: Flag, texts: Texts): FlagView | null {
  if (!content && !copy) return null;
  const view = content ? contentView(content, texts) : { ...NOTHING, label: texts.reportedContent };
  if (!copy) return view;
  const { title, bodyHtml: html } = copy;
  const why = copyReason(copy, content !== null && isComment(content), texts);
  // Judged is what was reported, and not what its author has made of it since.
  return { ...view, title, html, blocks: null, copyNote: `${why} ${texts.copyTextOnly}` };
}

const NOTHING = { title: null, blocks: null, html: "", isHidden: false, context: null, copyNote: null };

function contentView(content: FlagContent, texts: Texts): FlagView {
  const { container } = content;
  const discussion = container.type === "event" ? `/begivenheder/${container.eventId}/diskussion` : null;
  if (content.state === "post") {
    const { author, title, bodyBlocks, bodyHtml, isHidden } = content.post;
    const context = discussion ?? postPath(content.post);
    const text = { title, blocks: bodyBlocks, html: bodyHtml };
    return { label: texts.post, author, ...text, isHidden, context, copyNote: null };
  }
  if (content.state === "comment") {
    const { id, author, bodyBlocks, bodyHtml, isHidden, group, rootPostId } = content.comment;
    const thread = group && rootPostId ? postPath({ id: rootPostId, group }, { commentId: id }) : null;
    const text = { title: null, blocks: bodyBlocks, html: bodyHtml };
    return { label: texts.comment, author, ...text, isHidden, context: discussion ?? thread, copyNote: null };
  }
  const { author, title, bodyHtml: html } = content.removed;
  const label = isComment(content) ? texts.deletedComment : texts.deletedPost;
  return { ...NOTHING, label, author, title, html };
}

function isComment(content: FlagContent): boolean {
  return content.state === "comment" || (content.state === "removed" && content.removed.isComment);
}

function copyReason({ because }: ReportedCopy, ofComment: boolean, texts: Texts): string {
  if (because === "deleted") return texts.copyDeleted(ofComment);
  return because === "edited" ? texts.copyEdited(ofComment) : texts.copyUnavailable;
}

/** Who reported it. */
export function reporterLabel(
  { isAutomatic, reportedBy }: Pick<Flag, "isAutomatic" | "reportedBy">,
  texts: Texts,
  unknown: string,
): string {
  if (isAutomatic) return texts.automatic;
  return reportedBy ? texts.reportedBy(reportedBy.name?.trim() || unknown) : texts.reportedByDeletedUser;
}
