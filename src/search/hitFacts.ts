import { searchMessages } from "@/groups/searchMessages";
import type { SearchHit } from "@/groups/records";
import { memberCountLabel } from "@/ui/text/counts";
import { formatShortDateTime, KAVRO_TIME_ZONE } from "@/ui/text/dates";
import { translate, type Locale } from "@/ui/text/locales";
import { snippetRuns, type SnippetRun } from "./snippetRuns";

interface HitFacts {
  title: string;
  /** What it is, where and when, in one line. */
  meta: string;
  /** A post's own title, below the name of who wrote it. */
  postTitle?: string;
  snippet?: SnippetRun[];
}

/** What the row of a hit says; `age` is that of a post. */
export function hitFacts(hit: SearchHit, age: string, locale: Locale): HitFacts {
  const t = translate(searchMessages, locale);
  const { title } = hit;
  if (hit.resultType === "group") {
    const members = hit.memberCount === undefined ? "" : memberCountLabel(hit.memberCount, locale);
    return { title, meta: joined(t.group, members, hit.privacyLevel !== "public_group" && t.private) };
  }
  if (hit.resultType === "post") {
    const meta = joined(t.postInGroup(hit.group.name), age);
    if (hit.author === undefined) return { title, meta };
    const postTitle = hit.postTitle || undefined;
    const snippet = hit.snippet ? snippetRuns(hit.snippet) : postTitle ? [] : [{ text: title, hit: false }];
    return { title: hit.author?.name || t.anonymous, meta, postTitle, snippet };
  }
  const starts = formatShortDateTime(hit.startsAt, locale, KAVRO_TIME_ZONE);
  const meta = joined(t.event, starts, hit.group && t.inGroup(hit.group.name), hit.isPrivate && t.private);
  return { title, meta };
}

function joined(...parts: (string | false | undefined)[]): string {
  return parts.filter(Boolean).join(" · ");
}
