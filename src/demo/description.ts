import type { DemoGroup } from "./area";
import { paragraph } from "./richText";

/** A group's description in every form in which its record carries it. */
export function described(
  text: string | null,
): Pick<DemoGroup, "description" | "descriptionHtml" | "descriptionBlocks"> {
  return {
    description: text,
    descriptionHtml: text && `<p>${text.replaceAll("&", "&amp;").replaceAll("<", "&lt;")}</p>`,
    descriptionBlocks: text ? [paragraph(text)] : null,
  };
}
