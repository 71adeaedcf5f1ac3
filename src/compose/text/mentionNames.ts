/*
 * Gathers the names in a saved body from both its HTML and its blocks into one map by id. Where
 * both name somebody, the blocks' name stands, since it is set later.
 */
import type { RichBlock, RichInline } from "@/richText/records";
import { mentionLabels, type MentionNames } from "./mentions";

interface SavedBody {
  bodyHtml?: string | null;
  bodyBlocks?: readonly RichBlock[] | null;
}

/** The names of the people whom a saved body mentions. */
export function mentionNames({ bodyHtml, bodyBlocks }: SavedBody): MentionNames {
  return new Map([...mentionLabels(bodyHtml), ...blockMentions(bodyBlocks)]);
}

function blockMentions(body: readonly RichBlock[] | null | undefined): Map<string, string> {
  const names = new Map<string, string>();
  const visit = (node: RichBlock | RichInline) => {
    if (node.type === "mention") {
      const id = node.userId === null ? "alle" : String(node.userId);
      // The longest name wins, as in the HTML, and an empty one is never entered.
      if (node.name.length > (names.get(id) ?? "").length) names.set(id, node.name);
    }
    if ("content" in node) node.content?.forEach(visit);
    if ("blocks" in node) node.blocks?.forEach(visit);
    // An item is itself a list of nodes, hence the second loop.
    if ("items" in node) node.items.forEach((item) => item.forEach(visit));
  };
  body?.forEach(visit);
  return names;
}
