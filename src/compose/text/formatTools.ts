/*
 * Describes the formatting tools as plain data, so that a toolbar can draw and name them without
 * knowing each one; what a tool does is decided elsewhere by its id.
 */
import type { postComposerMessages } from "@/posts/writing/postComposerMessages";
import type { IoniconName } from "@/ui/icons/Ionicons";

export type ToolId = "heading" | "bullet" | "numbered" | "bold" | "italic" | "link";

interface FormatTool {
  id: ToolId;
  /**
   * A string is the sign itself, such as "B", and an object names an icon to draw.
   */
  glyph: string | { icon: IoniconName };
  /** Names it in `postComposerMessages`. */
  label: keyof (typeof postComposerMessages)["da"] &
    ("heading" | "bulletList" | "numberedList" | "bold" | "italic" | "link");
}

/** The tools above the keyboard, in the order in which they stand. */
export const FORMAT_TOOLS: readonly FormatTool[] = [
  { id: "heading", glyph: "H", label: "heading" },
  { id: "bullet", glyph: { icon: "list-outline" }, label: "bulletList" },
  { id: "numbered", glyph: "1.", label: "numberedList" },
  { id: "bold", glyph: "B", label: "bold" },
  { id: "italic", glyph: "I", label: "italic" },
  { id: "link", glyph: { icon: "link-outline" }, label: "link" },
];
