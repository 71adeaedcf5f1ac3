import { locationHref } from "@/events/eventPaths";
import type { ProfileLink } from "../records";

export const MAX_PROFILE_LINKS = 10;
export const PROFILE_LINK_URL_MAX = 500;
export const PROFILE_LINK_LABEL_MAX = 60;

/** A link as it is being written. */
export interface LinkDraft {
  /** Tells the rows apart. */
  key: string;
  url: string;
  label: string;
}

/** What keeps a link from being saved; the text that says so has the same key. */
export type LinkProblem = "missing" | "invalid" | "tooLong";

export function emptyLinkDraft(): LinkDraft {
  return { key: Math.random().toString(36).slice(2), url: "", label: "" };
}

/** Equal links give equal drafts. */
export function linkDrafts(links: readonly ProfileLink[] = []): LinkDraft[] {
  return links.map(({ url, label }, index) => ({ key: `saved ${index}`, url, label: label ?? "" }));
}

export function linkProblem({ url, label }: LinkDraft): LinkProblem | null {
  if (url.trim() === "") return label.trim() === "" ? null : "missing";
  const href = locationHref(url);
  if (href === null) return "invalid";
  return href.length > PROFILE_LINK_URL_MAX ? "tooLong" : null;
}

/** What is sent of the drafts. The addresses stay as they were typed: the server gives them its own form. */
export function linksBody(drafts: readonly LinkDraft[]): ProfileLink[] {
  return drafts
    .map(({ url, label }) => ({ url: url.trim(), label: label.trim() || null }))
    .filter(({ url, label }) => url !== "" || label !== null);
}

/** The text under which a link without a title is shown: where it leads, as people write it. */
export function profileLinkText(href: string): string {
  const url = parsed(href);
  if (!url) return href;
  const text = (url.hostname.replace(/^www\./, "") + url.pathname + url.search).replace(/\/$/, "");
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** The services that have a logo of their own in the icon set, by their domains. */
const BRANDS = {
  "linkedin.com": "linkedin",
  "instagram.com": "instagram",
  "facebook.com": "facebook",
  "fb.com": "facebook",
  "github.com": "github",
  "gitlab.com": "gitlab",
  "youtube.com": "youtube",
  "youtu.be": "youtube",
  "tiktok.com": "tiktok",
  "x.com": "x",
  "twitter.com": "x",
  "threads.net": "threads",
  "threads.com": "threads",
  "mastodon.social": "mastodon",
  "medium.com": "medium",
  "vimeo.com": "vimeo",
  "soundcloud.com": "soundcloud",
  "pinterest.com": "pinterest",
  "behance.net": "behance",
  "dribbble.com": "dribbble",
  "flickr.com": "flickr",
  "reddit.com": "reddit",
  "twitch.tv": "twitch",
  "discord.com": "discord",
  "discord.gg": "discord",
  "figma.com": "figma",
  "xing.com": "xing",
  "tumblr.com": "tumblr",
  "wordpress.com": "wordpress",
  "snapchat.com": "snapchat",
  "whatsapp.com": "whatsapp",
  "wa.me": "whatsapp",
} as const;

export type LinkBrand = (typeof BRANDS)[keyof typeof BRANDS];

const BRAND_OF: ReadonlyMap<string, LinkBrand> = new Map(Object.entries(BRANDS));

/** The known service that an address belongs to, at whichever of its sub-domains. */
export function profileLinkBrand(href: string): LinkBrand | null {
  const labels = parsed(href)?.hostname.toLowerCase().split(".") ?? [];
  const domains = labels.slice(0, -1).map((_, from) => labels.slice(from).join("."));
  return domains.map((domain) => BRAND_OF.get(domain)).find((brand) => brand !== undefined) ?? null;
}

function parsed(href: string): URL | null {
  try {
    return new URL(href);
  } catch {
    return null;
  }
}
