/** The most people whom the list of an event can hold. */
export const MAX_INVITEES = 5000;

/** What was found in a pasted list of addresses. Lines count from 1. */
export interface ParsedInviteList {
  /** In small letters, each once, in the order in which they first stand there. */
  valid: string[];
  /** What isn't an address, line by line, as it was written. */
  invalid: { line: number; entries: string[] }[];
  /** Each address that stands there again. */
  duplicates: { email: string; line: number; firstLine: number }[];
}

/** Reads addresses in the usual forms: one or many on a line, with or without the names of their owners. */
export function parseInviteEmails(text: string): ParsedInviteList {
  const firstLines = new Map<string, number>();
  const invalid: ParsedInviteList["invalid"] = [];
  const duplicates: ParsedInviteList["duplicates"] = [];
  for (const [index, written] of withoutNames(text).split("\n").entries()) {
    const line = index + 1;
    const entries: string[] = [];
    for (const piece of written.split(/[\s,;]+/)) {
      const entry = unwrapped(piece);
      const email = entry.toLowerCase();
      const firstLine = firstLines.get(email);
      if (firstLine !== undefined) duplicates.push({ email, line, firstLine });
      else if (isAddress(email)) firstLines.set(email, line);
      else if (entry) entries.push(entry);
    }
    if (entries.length > 0) invalid.push({ line, entries });
  }
  return { valid: [...firstLines.keys()], invalid, duplicates };
}

/** Without the brackets and quotes around it. */
function unwrapped(piece: string): string {
  let end = piece.length;
  while (end > 0 && `>"'`.includes(piece.charAt(end - 1))) end--;
  return piece.slice(0, end).replace(/^[<"']+/, "");
}

const ADDRESS = /^[a-z0-9_'+.-]*[a-z0-9_+-]@(?:[a-z0-9][a-z0-9-]*\.)+[a-z]{2,}$/;

function isAddress(text: string): boolean {
  return ADDRESS.test(text) && !text.startsWith(".") && !text.includes("..");
}

/**
 * The text with bare addresses in place of `Ida Berg <ida@kavro.example>` and `"Berg, Ida" <ida@kavro.example>`. A
 * pattern for this would begin anew at every character, and take half a minute for 5,000 addresses on one line.
 */
function withoutNames(text: string): string {
  if (!text.includes("<")) return text;
  const addresses = namedAddresses(text);
  let bare = "";
  let from = 0;
  for (let at = 0; at < text.length; at++) {
    const opened = addresses[at] ?? NONE;
    if (opened === NONE) continue;
    const closed = text.indexOf(">", opened);
    bare += `${text.slice(from, at)} ${text.slice(opened + 1, closed)} `;
    at = closed;
    from = closed + 1;
  }
  return bare + text.slice(from);
}

const NONE = -1;

/** For each place of a text, where the bracket opens before the address whose owner's name may begin there. */
function namedAddresses(text: string): Int32Array {
  const addresses = new Int32Array(text.length + 1).fill(NONE);
  // What begins at a place is known once what follows it is, so the text is read from its end.
  let quote = NONE;
  let closed = NONE;
  for (let at = text.length - 1; at >= 0; at--) {
    switch (text.charAt(at)) {
      case ",":
      case ";":
        break;
      case "\n":
        quote = NONE;
        break;
      case ">":
        closed = at;
        break;
      case "<":
        if (closed > at + 1 && !/\s/.test(text.slice(at + 1, closed))) addresses[at] = at;
        closed = NONE;
        break;
      case '"':
        // Between quotes a name may hold anything.
        if (quote !== NONE) addresses[at] = addresses[quote + 1] ?? NONE;
        quote = at;
        break;
      default:
        addresses[at] = addresses[at + 1] ?? NONE;
    }
  }
  return addresses;
}

/** What keeps a list from being saved. */
export function inviteListProblem({ valid, invalid }: ParsedInviteList): "invalid" | "tooMany" | null {
  if (invalid.length > 0) return "invalid";
  return valid.length > MAX_INVITEES ? "tooMany" : null;
}

/** What a list adds and removes, whichever of the `known` ones it finds. */
export function diffInvitees(
  known: readonly (readonly string[])[],
  wanted: readonly string[],
): { added: string[]; removed: string[] } {
  const before = known.map((list) => new Set(list));
  const after = new Set(wanted);
  return {
    added: wanted.filter((email) => !before.every((list) => list.has(email))),
    removed: Array.from(new Set(known.flat())).filter((email) => !after.has(email)),
  };
}
