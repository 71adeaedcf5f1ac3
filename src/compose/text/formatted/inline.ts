/** A mention inside a formatted text. */
export interface Chip {
  /** The user id, or "alle". */
  id: string;
  /** What it shows behind its "@". */
  name: string;
  /** What its token holds beside the id. */
  label?: string;
}

/** A stretch of a formatted line. */
export type InlineNode =
  | { type: "text"; text: string }
  | { type: "mention"; chip: Chip }
  | { type: "link"; address: string; label: string }
  /** A "span" means nothing by itself. */
  | { type: "bold" | "italic" | "underline" | "span"; children: InlineNode[] };

/** What a chip's or a link's address can begin with. */
export const SCHEME = /^(?:https?:\/\/|mailto:)/i;
