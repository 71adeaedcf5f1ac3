/*
 * Builds the one sentence-like string that stands for a whole card: group, author and time, title,
 * text, then counts and kinds of what is attached. It is a plain function, so the locale, the
 * reader's id and the written time come in as arguments and not from hooks.
 */
import { authorLabel } from "@/posts/author/authorLabel";
import { postMessages } from "@/posts/postMessages";
import type { Post } from "@/posts/records";
import type { ReactionSummary } from "@/emoji/records";
import { blockImages } from "@/richText/bodyLinks";
import { translate, type Locale } from "@/ui/text/locales";
import { postText, showPostTitle } from "./postFacts";

/**
 * Counted in UTF-16 units. A text of 601 is cut to 600 and given an ellipsis; one of 600 is read
 * whole.
 */
const MOST_CHARACTERS = 600;

interface CardLabelOptions {
  /** The reactions as they are drawn. */
  reactions: ReactionSummary;
  /** When it was written. */
  written: string;
  showGroup: boolean;
  selfId: number | null;
  locale: Locale;
}

/** A card as a screen reader says it. */
export function cardLabel(
  post: Post,
  { reactions, written, showGroup, selfId, locale }: CardLabelOptions,
): string {
  const t = translate(postMessages, locale);
  const { name, revealed } = authorLabel(post, selfId, locale);
  const author = revealed === null ? name : `${name} (${revealed})`;
  const text = postText(post);
  const kinds = new Set(post.attachments.map(({ kind }) => kind));
  // Two ready image attachments, one with another status and one image in the body count as three.
  const images = readyImages(post) + blockImages(post.bodyBlocks);
  const total = reactions.counts.reduce((sum, { count }) => sum + count, 0);
  const parts = [
    showGroup && post.group.name,
    `${author}, ${written}`,
    post.isHidden && t.hidden,
    showPostTitle(post) && post.title,
    text.length > MOST_CHARACTERS ? `${text.slice(0, MOST_CHARACTERS)}…` : text,
    images > 0 && t.images(images),
    kinds.has("video") && t.video,
    kinds.has("audio") && t.audio,
    kinds.has("file") && t.file,
    post.polls.length > 0 && t.poll,
    total > 0 && t.reactions(total),
    post.replyCount > 0 && t.comments(post.replyCount),
  ];
  // Drops false conditions as well as empty strings, so a post without text leaves no stray
  // separator.
  return parts.filter(Boolean).join(". ");
}

function readyImages({ attachments }: Post): number {
  return attachments.filter(({ kind, status }) => kind === "image" && status === "ready").length;
}
