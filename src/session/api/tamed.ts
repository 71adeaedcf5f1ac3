import { isRecord } from "../isRecord";
import { makeWhole } from "./wholeRecords";

/**
 * Other people write what the server hands on. What would freeze or end the app wherever it is drawn, searched or
 * saved is taken out here, once, before anything else sees it.
 */

/** An answer's records lie ten levels deep; each quote or list inside another one in a text adds two or three. */
const MOST_LEVELS = 60;
/** Letters are written with a few combining marks. Thousands on one letter hold the screen for seconds. */
const TOO_MANY_MARKS = /(\p{M}{30})\p{M}+/gu;
/** They turn what follows: a program's name can then read as that of a document. */
const TURNING = /[\u202a-\u202e\u2066-\u2069]/g;
const NAMES: ReadonlySet<string> = new Set(["name", "firstName", "lastName", "filename", "title", "label"]);

/** Quicker to look for than the above: the marks and whatever else lies far from our letters, and all that turns. */
const SUSPECT = /[\u0300-\uffff]{31}|[\u202a-\u202e\u2066-\u2069]/;

/** Parses the JSON text of an answer; raises where it is none. */
export function parseTamed(json: string): unknown {
  const parsed: unknown = JSON.parse(json);
  const value = isTame(parsed, MOST_LEVELS) ? parsed : tamed(parsed, "", 0);
  makeWhole(value);
  return value;
}

function isTame(value: unknown, levels: number): boolean {
  if (typeof value === "string") return !SUSPECT.test(value);
  if (typeof value !== "object" || value === null) return true;
  return levels > 0 && Object.values(value).every((part) => isTame(part, levels - 1));
}

function tamed(value: unknown, name: string, level: number): unknown {
  if (typeof value === "string") {
    const text = value.replace(TOO_MANY_MARKS, "$1");
    return NAMES.has(name) ? text.replace(TURNING, "") : text;
  }
  if (Array.isArray(value)) {
    return level < MOST_LEVELS ? value.map((item) => tamed(item, name, level + 1)) : [flat(value)];
  }
  if (!isRecord(value)) return value;
  if (level >= MOST_LEVELS) return flat(value);
  return Object.fromEntries(
    Object.entries(value).map(([field, item]) => [field, tamed(item, field, level + 1)]),
  );
}

/** What a text is from here on, as one run that stands wherever a block or a run can. */
function flat(value: unknown) {
  return { type: "flat", content: [{ type: "text", text: textIn(value) }] };
}

/** Made without calling itself: the levels below may be thousands. */
function textIn(value: unknown): string {
  const texts: string[] = [];
  const waiting = [value];
  while (waiting.length > 0) {
    const next = waiting.pop();
    if (Array.isArray(next)) {
      for (let at = next.length - 1; at >= 0; at--) waiting.push(next[at]);
    } else if (isRecord(next)) {
      if (typeof next.text === "string") texts.push(next.text);
      waiting.push(next.items, next.blocks, next.content);
    }
  }
  return texts.join(" ").replace(TOO_MANY_MARKS, "$1");
}
