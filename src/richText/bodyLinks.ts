import { findLinksInHtml } from "./findLinks";
import { sameLinkTarget } from "./linkTargets";
import type { RichBlock, RichInline } from "./records";

/** A record that holds a formatted text. */
interface Body {
  bodyBlocks?: readonly RichBlock[] | null;
  bodyHtml?: string | null;
}

/** The web addresses that a body links to, each once, in the order in which it is read. */
export function bodyLinks({ bodyBlocks, bodyHtml }: Body): string[] {
  const links = Array.isArray(bodyBlocks)
    ? linksOfBlocks(bodyBlocks).filter((link) => /^https?:\/\//i.test(link))
    : findLinksInHtml(bodyHtml).map((link) => link.replaceAll("&amp;", "&"));
  return [...new Set(links)];
}

/** How many pictures stand in a body's text. */
export function blockImages(blocks: readonly RichBlock[] | null | undefined): number {
  return listOf(blocks).reduce(
    (count, block) => count + (block.type === "image" ? 1 : 0) + blockImages(innerBlocks(block)),
    0,
  );
}

const VIDEO_LINK =
  /^https?:\/\/(?:(?:www\.|m\.)?youtube\.com\/(?:watch\?(?:.*&)?v=|shorts\/)|(?:www\.|m\.)?youtu\.be\/)([\w-]{11})/i;

/** Which video of YouTube a link leads to, if it does. */
export function youtubeId(link: string | null | undefined): string | null {
  return VIDEO_LINK.exec(link ?? "")?.[1] ?? null;
}

/**
 * The link of a body that gets a preview card: the first that isn't a video, unless the author has dismissed its
 * preview. Then none gets one.
 */
export function previewLink(
  links: readonly string[],
  dismissed: string | null | undefined = null,
): string | null {
  const first = links.find((link) => youtubeId(link) === null);
  return first === undefined || sameLinkTarget(first, dismissed) ? null : first;
}

function linksOfBlocks(blocks: readonly RichBlock[]): string[] {
  return listOf(blocks).flatMap((block) => [
    ...(block.type === "image" ? hrefOf(block) : []),
    ...("content" in block ? linksOfText(block.content) : []),
    ...linksOfBlocks(innerBlocks(block)),
  ]);
}

function linksOfText(content: readonly RichInline[] | undefined): string[] {
  return listOf(content).flatMap((node) => [
    ...(node.type === "link" ? hrefOf(node) : []),
    ...("content" in node ? linksOfText(node.content) : []),
  ]);
}

function innerBlocks(block: RichBlock): readonly RichBlock[] {
  return [
    ...("blocks" in block ? listOf(block.blocks) : []),
    ...("items" in block ? listOf(block.items).flatMap(listOf) : []),
  ];
}

function hrefOf({ href }: { href?: string }): string[] {
  return typeof href === "string" ? [href] : [];
}

/** What a server sends in place of a list counts as an empty one, and what can't be an entry counts as nothing. */
function listOf<Entry>(value: readonly Entry[] | null | undefined): readonly Entry[] {
  const list: readonly Entry[] = Array.isArray(value) ? value : [];
  return list.filter((entry) => typeof entry === "object" && entry !== null);
}
