/** One block of a formatted text. */
export type RichBlock =
  | { type: "paragraph"; content: RichInline[] }
  | { type: "heading"; level: number; content: RichInline[] }
  | { type: "list"; ordered: boolean; start?: number; items: RichBlock[][] }
  | { type: "blockquote"; blocks: RichBlock[] }
  | { type: "code"; lang: string | null; text: string }
  | { type: "rule" }
  | { type: "image"; src: string; alt: string; href?: string }
  | LaterBlock;

/**
 * Stands for every kind of block that this version doesn't know, whatever its `type`: a `switch` over the
 * known kinds reaches it in its `default`, where the children tell how to show it.
 */
export interface LaterBlock {
  type: "futureBlock";
  blocks?: RichBlock[];
  content?: RichInline[];
}

/** A run of text, or what stands in its place, inside a block. */
export type RichInline =
  | { type: "text"; text: string }
  | { type: "strong" | "em" | "underline" | "strike"; content: RichInline[] }
  | { type: "code"; text: string }
  | { type: "link"; href: string; content: RichInline[] }
  /** `userId` is null when everyone is mentioned. */
  | { type: "mention"; userId: number | null; name: string }
  | { type: "emoji"; url: string; shortcode: string }
  | { type: "break" }
  | LaterInline;

/** Stands for every kind of run that this version doesn't know. */
export interface LaterInline {
  type: "futureInline";
  content?: RichInline[];
  text?: string;
}
