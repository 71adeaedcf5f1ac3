import type { ToolId } from "./formatTools";

/** What is selected in a text; a caret when both are the same. */
export interface Selection {
  start: number;
  end: number;
}

interface Edit {
  text: string;
  sel: Selection;
}

const LIST_MARKER = /^(?:[-*+]|\d{1,9}[.)]) /;
const PREFIX = /^(?:## |[-*+] |\d{1,9}[.)] )/;
const NUMBER = /^(\d{1,9})([.)]) /;
const ADDRESS = "https://";

/** Formats what is selected, or the line where the selection begins, by writing markdown around it. */
export function applyMarkdown(text: string, sel: Selection, tool: ToolId, linkText: string): Edit {
  const before = text.slice(0, sel.start);
  const selected = text.slice(sel.start, sel.end);
  const after = text.slice(sel.end);
  switch (tool) {
    case "bold":
    case "italic": {
      const marker = tool === "bold" ? "**" : "*";
      return {
        text: before + marker + selected + marker + after,
        sel: { start: sel.start + marker.length, end: sel.end + marker.length },
      };
    }
    case "link": {
      const opening = `[${selected || linkText}](`;
      const start = sel.start + opening.length;
      // The address is selected: typing replaces it.
      return {
        text: `${before}${opening}${ADDRESS})${after}`,
        sel: { start, end: start + ADDRESS.length },
      };
    }
    default:
      return togglePrefix(text, sel, tool);
  }
}

function togglePrefix(text: string, sel: Selection, tool: "heading" | "bullet" | "numbered"): Edit {
  const lineStart = text.lastIndexOf("\n", sel.start - 1) + 1;
  const old = PREFIX.exec(text.slice(lineStart))?.[0] ?? "";
  const prefix = old && kindOf(old) === tool ? "" : prefixFor(tool, text.slice(0, lineStart));
  const moved = (place: number) => Math.max(lineStart + prefix.length, place + prefix.length - old.length);
  return {
    text: text.slice(0, lineStart) + prefix + text.slice(lineStart + old.length),
    sel: { start: moved(sel.start), end: moved(sel.end) },
  };
}

function kindOf(prefix: string): ToolId {
  if (prefix.startsWith("#")) return "heading";
  return NUMBER.test(prefix) ? "numbered" : "bullet";
}

function prefixFor(tool: ToolId, above: string): string {
  if (tool === "heading") return "## ";
  if (tool === "bullet") return "- ";
  const lineAbove = above.slice(above.lastIndexOf("\n", above.length - 2) + 1);
  return nextMarker(NUMBER.exec(lineAbove)?.[0] ?? "0. ");
}

/** The marker of the item after one with this marker. */
function nextMarker(marker: string): string {
  return marker.replace(/^\d+/, (number) => String(Number(number) + 1));
}

/** What Enter does in a list: it begins the next item, or ends the list on an empty one. Null for any other change. */
export function continueList(
  before: string,
  after: string,
  caret: number,
): { text: string; caret: number } | null {
  if (after.length !== before.length + 1) return null;
  // Some platforms report the new caret ahead of the change, others after it.
  const at = [caret, caret - 1].find(
    (place) =>
      place >= 0 &&
      place <= before.length &&
      after[place] === "\n" &&
      after.slice(0, place) === before.slice(0, place) &&
      after.slice(place + 1) === before.slice(place),
  );
  if (at === undefined) return null;

  const lineStart = before.lastIndexOf("\n", at - 1) + 1;
  const nextLine = before.indexOf("\n", lineStart);
  const lineEnd = nextLine === -1 ? before.length : nextLine;
  const marker = LIST_MARKER.exec(before.slice(lineStart, lineEnd))?.[0];
  if (marker === undefined || at < lineStart + marker.length) return null;

  if (!before.slice(lineStart + marker.length, lineEnd).trim()) {
    return { text: before.slice(0, lineStart) + before.slice(lineEnd), caret: lineStart };
  }
  const begun = `${before.slice(0, at)}\n${nextMarker(marker)}`;
  return { text: begun + before.slice(at), caret: begun.length };
}
