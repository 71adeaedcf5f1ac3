/*
 * Turns strings and formatted runs into the nested records of rich text. The builders with content
 * pass it through `runs`, so plain strings and finished runs can be mixed and nested.
 */
import type { RichBlock, RichInline } from "@/richText/records";
import { fullName, type PersonId } from "./people";

/** A piece of a sample text: plain text, or a formatted run. */
export type Part = string | RichInline;

export function runs(parts: Part[]): RichInline[] {
  return parts.map((part) => (typeof part === "string" ? { type: "text", text: part } : part));
}

export function paragraph(...parts: Part[]): RichBlock {
  return { type: "paragraph", content: runs(parts) };
}

export function styled(type: "strong" | "em" | "strike", ...parts: Part[]): RichInline {
  return { type, content: runs(parts) };
}

/**
 * Without a label, the address itself becomes the visible text.
 */
export function link(href: string, label = href): RichInline {
  return { type: "link", href, content: runs([label]) };
}

export function mention(id: PersonId): RichInline {
  return { type: "mention", userId: id, name: fullName(id) };
}
