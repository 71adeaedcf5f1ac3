import { MENTION_TOKEN, shortLabel, type MentionNames } from "../mentions";
import { SCHEME, type Chip, type InlineNode } from "./inline";
import { inlineMarkdown, needsBoundary } from "./inlineMarkdown";

/** A line of markdown is read unit by unit: a character, or a mention as a whole. */
type Unit = string | Chip;

/** Reads the marks, links and mentions of a line. */
export function parseInline(text: string, names: MentionNames): InlineNode[] {
  const units = unitsOf(text, names);
  const reader = new InlineReader(units);
  const nodes = reader.nodes();
  return reader.isTooDeep ? plainNodes(units) : nodes;
}

/** Reads the mentions of a line and takes everything else for text. */
export function parseMentions(text: string, names: MentionNames): InlineNode[] {
  return plainNodes(unitsOf(text, names));
}

function unitsOf(text: string, names: MentionNames): Unit[] {
  const units: Unit[] = [];
  let end = 0;
  for (const match of text.matchAll(MENTION_TOKEN)) {
    const [token, id = "", label] = match;
    const chip = chipOf(id, label, names, text.slice(0, match.index));
    if (!chip) continue;
    for (const character of text.slice(end, match.index)) units.push(character);
    units.push(chip);
    end = match.index + token.length;
  }
  for (const character of text.slice(end)) units.push(character);
  return units;
}

/** The mention that a token stands for; null where it is only text. */
function chipOf(id: string, label: string | undefined, names: MentionNames, before: string): Chip | null {
  if (needsBoundary(before)) return null;
  if (id === "alle") return label === undefined ? { id, name: id } : null;
  const full = names.get(id);
  if (full === undefined) return null;
  return { id, name: shortLabel(label, full) ?? full, ...(label !== undefined && { label }) };
}

function plainNodes(units: readonly Unit[]): InlineNode[] {
  const nodes: InlineNode[] = [];
  for (const unit of units) addUnit(nodes, unit);
  return nodes;
}

/** Characters in a row are one text. */
function addUnit(nodes: InlineNode[], unit: Unit): void {
  const last = nodes.at(-1);
  if (typeof unit !== "string") nodes.push({ type: "mention", chip: unit });
  else if (last?.type === "text") last.text += unit;
  else nodes.push({ type: "text", text: unit });
}

/** A mark or a link that was found, and where the line goes on behind it. */
interface Found {
  node: InlineNode;
  next: number;
}

const isSpace = (unit: Unit | undefined) => typeof unit === "string" && /\s/.test(unit);

/** Nobody writes marks inside marks so often: a row of stars is a line. Thousands of them would end the composer. */
const MOST_MARKS = 20;

/**
 * By place, the last star before it that may end a mark: one behind a letter, or in a run of three. Without this, a line
 * of thousands that end nothing would be read to its end for each.
 */
function lastEndsOf(units: readonly Unit[]): readonly number[] {
  const ends = [-1];
  let last = -1;
  let run = 0;
  let isBehindText = false;
  units.forEach((unit, at) => {
    run = unit === "*" ? run + 1 : 0;
    if (run === 1) isBehindText = at > 0 && !isSpace(units[at - 1]);
    if (run > 0 && (isBehindText || run > 2)) last = at;
    ends.push(last);
  });
  return ends;
}

class InlineReader {
  isTooDeep = false;
  private readonly lastEnds: readonly number[];

  constructor(private readonly units: readonly Unit[]) {
    this.lastEnds = lastEndsOf(units);
  }

  nodes(from = 0, to = this.units.length, depth = 0): InlineNode[] {
    if (depth > MOST_MARKS) this.isTooDeep = true;
    if (this.isTooDeep) return [];
    const nodes: InlineNode[] = [];
    for (let at = from; at < to;) {
      const found = this.linkAt(at, to) ?? this.underlineAt(at, to, depth) ?? this.starsAt(at, to, depth);
      if (found) {
        nodes.push(found.node);
        at = found.next;
        continue;
      }
      // Two stars that open nothing are text together: the second doesn't open an italic.
      const length = this.isAt("**", at, to) ? 2 : 1;
      for (const unit of this.units.slice(at, at + length)) addUnit(nodes, unit);
      at += length;
    }
    return nodes;
  }

  private isAt(text: string, at: number, to: number): boolean {
    if (at + text.length > to) return false;
    for (let i = 0; i < text.length; i++) if (this.units[at + i] !== text.charAt(i)) return false;
    return true;
  }

  private linkAt(at: number, to: number): Found | null {
    if (this.units[at] !== "[") return null;
    let label = "";
    let i = at + 1;
    for (; this.units[i] !== "]"; i++) {
      const unit = this.units[i];
      const next = this.units[i + 1];
      if (i >= to || typeof unit !== "string" || unit === "[") return null;
      if (unit === "\\" && (next === "[" || next === "]" || next === "\\")) {
        label += next;
        i++;
      } else {
        label += unit;
      }
    }
    if (i >= to || !this.isAt("(", i + 1, to)) return null;

    let address = "";
    for (i += 2; this.units[i] !== ")"; i++) {
      const unit = this.units[i];
      if (i >= to || typeof unit !== "string" || unit === "(" || isSpace(unit)) return null;
      address += unit;
    }
    if (i >= to || !label.trim() || !SCHEME.test(address)) return null;

    const node: InlineNode = { type: "link", address, label };
    const next = i + 1;
    // Only what would be written in the same way again is a link.
    return inlineMarkdown([node], new Map()) === this.units.slice(at, next).join("") ? { node, next } : null;
  }

  private underlineAt(at: number, to: number, depth: number): Found | null {
    if (!this.isAt("<ins>", at, to)) return null;
    const start = at + "<ins>".length;
    for (let end = start; end < to; end++) {
      if (!this.isAt("</ins>", end, to)) continue;
      if (end === start) return null;
      return {
        node: { type: "underline", children: this.nodes(start, end, depth + 1) },
        next: end + "</ins>".length,
      };
    }
    return null;
  }

  private starsAt(at: number, to: number, depth: number): Found | null {
    if (this.units[at] !== "*" || at + 1 >= to || isSpace(this.units[at + 1])) return null;
    if ((this.lastEnds[to] ?? -1) <= at) return null;
    const isBold = this.units[at + 1] === "*";
    const start = at + (isBold ? 2 : 1);
    const end = isBold
      ? this.boldEnd(start, to)
      : (this.italicEnd(start, to, false) ?? this.italicEnd(start, to, true));
    if (end === null) return null;
    const children = this.nodes(start, end, depth + 1);
    return isBold
      ? { node: { type: "bold", children }, next: end + 2 }
      : { node: { type: "italic", children }, next: end + 1 };
  }

  /** Where the two stars stand that end a bold stretch beginning at `start`. */
  private boldEnd(start: number, to: number): number | null {
    if (start >= to || isSpace(this.units[start])) return null;
    for (let at = start + 1; at + 1 < to; at++) {
      if (!this.isAt("**", at, to) || isSpace(this.units[at - 1])) continue;
      // Of a longer run of stars, the first ones end what stands inside.
      while (this.isAt("**", at + 1, to)) at++;
      return at;
    }
    return null;
  }

  /**
   * Where the star stands that ends an italic stretch beginning at `start`. Both it and a bold stretch inside may end with
   * the same run of stars: `shares` then leaves the last star of the run to the italic.
   */
  private italicEnd(start: number, to: number, shares: boolean): number | null {
    for (let at = start; at < to; at++) {
      if (this.units[at] !== "*") continue;
      if (this.isAt("**", at, to)) {
        const nested = this.boldEnd(at + 2, to);
        if (nested === null) return null;
        at = shares && this.units[nested - 1] === "*" ? nested : nested + 1;
      } else if (!isSpace(this.units[at - 1])) {
        return at;
      }
    }
    return null;
  }
}
