/*
 * Turns a link preview record into the texts, picture and destination of a preview, whatever kind
 * of page it stands for. `describe` switches on `kind` and hands posts on to `describePost`;
 * `joined` builds the eyebrows that have several parts. A missing description or picture becomes
 * null, so the caller has one case to test for. Nothing is kept between calls.
 */
import type { PrivacyLevel } from "@/groups/records";
import { formatFileSize } from "@/media/fileDetails";
import { postMessages } from "@/posts/postMessages";
import type { LinkPreview } from "@/posts/records";
import type { Person } from "@/session/records";
import { commonMessages } from "@/ui/text/commonMessages";
import { formatBriefDateTime, KAVRO_TIME_ZONE } from "@/ui/text/dates";
import { translate, type Locale } from "@/ui/text/locales";
import { domainOf } from "../linkTargets";
import { profileHref } from "./profileHref";

/** What a preview shows of the page behind a link. */
export interface LinkPreviewDisplay {
  /** The small line that says what it is. */
  eyebrow: string;
  title: string;
  sub: string | null;
  /** An address or a path on the server. */
  image: string | null;
  /** A path of the app, or an outside address. */
  href: string;
  /** Whose profile it is. */
  user?: Person;
}

/** Null for a kind of page that this version doesn't know. */
export function describe(preview: LinkPreview, locale: Locale): LinkPreviewDisplay | null {
  const t = translate(postMessages, locale);
  switch (preview.kind) {
    case "external":
      // An empty site name or title falls back to the domain just as a missing one does, hence
      // `||`. The description uses `??`, so an empty one stays an empty string.
      return {
        eyebrow: preview.siteName || domainOf(preview.url),
        title: preview.title || domainOf(preview.url),
        sub: preview.description ?? null,
        image: preview.imageUrl ?? null,
        href: preview.url,
      };
    case "group":
      // A missing member count makes the second part false, which `joined` drops. The test is on
      // the type and not on truth, so a count of 0 still gets its label.
      return {
        eyebrow: joined(
          privacyLabel(preview.privacyLevel, locale),
          typeof preview.memberCount === "number" && t.membersCount(preview.memberCount),
        ),
        title: preview.name,
        sub: preview.description ?? null,
        image: preview.imageUrl ?? null,
        href: `/grupper/${preview.slug}`,
      };
    case "invite":
      return {
        eyebrow: t.invitation,
        title: t.invitedTo(preview.groupName),
        sub: null,
        image: null,
        href: preview.path,
      };
    case "document":
      // With extension "pdf" and folder "Breve" the sub reads "PDF · size · Breve". If every part
      // is empty, `joined` gives an empty string, which becomes null.
      return {
        eyebrow: joined(t.document, preview.groupName),
        title: preview.title,
        sub:
          joined(
            preview.extension?.toUpperCase(),
            formatFileSize(preview.filesize, locale),
            preview.folder,
          ) || null,
        image: null,
        href: `/grupper/${preview.groupSlug}/dokumenter/${preview.id}`,
      };
    case "profile":
      // Without a user whose id `profileHref` accepts, the link leads to "/" so that `href` is
      // still a string.
      return {
        eyebrow: t.profile,
        title: preview.user?.name ?? "",
        sub: preview.bio ?? null,
        image: null,
        href: profileHref(preview.user?.id) ?? "/",
        user: preview.user,
      };
    case "event":
      // The start is shown in one fixed zone, so the text doesn't follow the zone of the device.
      return {
        eyebrow: joined(t.event, formatBriefDateTime(preview.startsAt, locale, KAVRO_TIME_ZONE)),
        title: preview.title,
        sub: preview.location ?? null,
        image: preview.imageUrl ?? null,
        href: `/begivenheder/${preview.id}`,
      };
    case "post":
      return describePost(preview, locale);
    default:
      return null;
  }
}

export type PostPreview = Extract<LinkPreview, { kind: "post" }>;

/**
 * The excerpt is the title when there is one, and the author then moves to the sub. A blank
 * excerpt puts the author in the title and leaves the sub null, so that the name isn't shown
 * twice.
 */
function describePost(preview: PostPreview, locale: Locale): LinkPreviewDisplay {
  const t = translate(postMessages, locale);
  const { id, authorName, groupName, groupSlug } = preview;
  const excerpt = preview.excerpt?.trim();
  // Post 7 in the group "have" gets /grupper/have/opslag/7; without a group slug it gets
  // /opslag/7.
  return {
    eyebrow: joined(t.post, groupName),
    title: excerpt || (authorName ? t.postBy(authorName) : t.post),
    sub: (excerpt && authorName) || null,
    image: preview.imageUrl ?? null,
    href: groupSlug ? `/grupper/${groupSlug}/opslag/${id}` : `/opslag/${id}`,
  };
}

/**
 * A level outside the three listed finds no label and falls back to the plain word for a group;
 * `Partial` makes the type admit that.
 */
function privacyLabel(level: PrivacyLevel, locale: Locale): string {
  const t = translate(commonMessages, locale);
  const labels: Partial<Record<string, string>> = {
    public_group: t.publicGroup,
    private_group: t.privateGroup,
    secret_group: t.secretGroup,
  };
  return labels[level] ?? translate(postMessages, locale).group;
}

/**
 * Empty strings are dropped along with false, null and undefined, so no separator is left hanging:
 * "A", false, "B" gives "A · B".
 */
function joined(...parts: (string | false | null | undefined)[]): string {
  return parts.filter(Boolean).join(" · ");
}
