import type { RichInline } from "@/compose/records";
import type { Post } from "@/posts/records";
import { fullName, isPersonId } from "../people";

/** A mention as the composer writes it: `@[3]` or `@[3|Amina]`. */
const MENTION = /(@\[\d+(?:\|[^\]]*)?\])/;
const ONE_MENTION = /^@\[(\d+)(?:\|([^\]]*))?\]$/;

/** The body of a text written in the demo. Mentions are resolved; all other markup stays as it was typed. */
export function bodyFromMarkdown(markdown: string): Pick<Post, "bodyHtml" | "bodyFormat" | "bodyBlocks"> {
  const content = markdown.split(MENTION).filter(Boolean).map(inlineRun);
  return {
    bodyHtml: `<p>${content.map(html).join("")}</p>`,
    bodyFormat: 1,
    bodyBlocks: content.length > 0 ? [{ type: "paragraph", content }] : [],
  };
}

function inlineRun(text: string): RichInline {
  const [, digits, label] = ONE_MENTION.exec(text) ?? [];
  const id = Number(digits);
  if (!isPersonId(id)) return { type: "text", text };
  const name = fullName(id);
  return { type: "mention", userId: id, name: label && name.startsWith(label) ? label : name };
}

function html(run: RichInline): string {
  if (run.type === "mention") return `<a class="mention" data-user-id="${run.userId}">@${run.name}</a>`;
  return run.type === "text" ? run.text.replaceAll("<", "&lt;") : "";
}
