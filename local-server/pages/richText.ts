/*
 * Turns rich text and attachments into pieces of a page. Blocks that hold other blocks go back
 * through richText, and inline pieces that hold others go back through run, so nesting is followed
 * by recursion. Texts and addresses are escaped on their way through html; the tag names of the
 * text marks come from a fixed table.
 */
import type { RichBlock, RichInline } from "@/richText/records";
import type { Attachment } from "@/media/records";
import { html, type Html } from "./html";

/**
 * Missing blocks give an empty list, which html writes as nothing, so callers can pass an optional
 * field without a check.
 */
export const richText = (blocks: readonly RichBlock[] | null | undefined): Html[] =>
  (blocks ?? []).map(block);

function block(one: RichBlock): Html {
  switch (one.type) {
    case "paragraph":
      return html`<p>${one.content.map(run)}</p>`;
    case "heading":
      return html`<h3>${one.content.map(run)}</h3>`;
    case "list": {
      const items = one.items.map((item) => html`<li>${richText(item)}</li>`);
      // Only a missing start becomes 1; a list that starts at 0 keeps its 0, which "||" would
      // lose.
      return one.ordered
        ? html`<ol start="${one.start ?? 1}">
            ${items}
          </ol>`
        : html`<ul>
            ${items}
          </ul>`;
    }
    case "code":
      return html`<pre>${one.text}</pre>`;
    case "rule":
      return html`<hr />`;
    case "image":
      return html`<img class="picture" src="${one.src}" alt="${one.alt}" />`;
    case "blockquote":
      return html`<blockquote>${richText(one.blocks)}</blockquote>`;
    // Block types without a case of their own land here. Either part may be missing, and both are
    // written when both are there, nested blocks first.
    default:
      return html`<div>${richText(one.blocks)}${one.content?.map(run)}</div>`;
  }
}

/**
 * The keys must cover the inline types that run has no case for, since its default looks the tag
 * up here: underline, for example, becomes a u element.
 */
const MARKS = { strong: "strong", em: "em", underline: "u", strike: "s" } as const;

function run(one: RichInline): Html {
  switch (one.type) {
    case "text":
      return html`${one.text}`;
    case "code":
      return html`<code>${one.text}</code>`;
    case "break":
      return html`<br />`;
    case "link":
      return html`<a href="${one.href}">${one.content.map(run)}</a>`;
    case "mention":
      // Without a user id there is no profile to link to, so the name is just set in bold.
      return one.userId === null
        ? html`<b>@${one.name}</b>`
        : html`<a href="/profil/${one.userId}">@${one.name}</a>`;
    case "emoji":
      return html`<img class="emoji" src="${one.url}" alt="${one.shortcode}" />`;
    case "futureInline":
      return html`${one.text}${one.content?.map(run)}`;
    default: {
      const mark: Html = { markup: MARKS[one.type] };
      return html`<${mark}>${one.content.map(run)}</${mark}>`;
    }
  }
}

export const attached = (files: readonly Attachment[]): Html[] => files.map(attachment);

function attachment({ kind, url, posterUrl, filename }: Attachment): Html {
  // An attachment without an address gives an empty piece, whatever its kind, so this must come
  // before the checks that use url.
  if (url === null) return html``;
  if (kind === "image") return html`<img class="picture" src="${url}" alt="" />`;
  if (kind === "audio") return html`<audio controls preload="none" src="${url}"></audio>`;
  if (kind === "video")
    return html`<video class="picture" controls preload="none" src="${url}" poster="${posterUrl}"></video>`;
  // Kinds without a player or picture above become a link that saves the file under its filename.
  return html`<p><a href="${url}" download="${filename}">${filename}</a></p>`;
}
