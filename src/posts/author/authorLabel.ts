import { postMessages } from "@/posts/postMessages";
import type { ViaApp } from "@/posts/records";
import type { Person } from "@/session/records";
import { commonMessages } from "@/ui/text/commonMessages";
import { translate, type Locale } from "@/ui/text/locales";

/** How a post or a comment names its author. */
export interface ShownAuthor {
  name: string;
  /** The own name of an anonymous author, when the viewer may know it. */
  revealed: string | null;
  anon: boolean;
  /** Set only when an outside app itself is the author. */
  app?: ViaApp;
}

interface Authored {
  author: Person | null;
  isAnonymous: boolean;
  viaApp?: ViaApp | null;
}

export function authorLabel(
  { author, isAnonymous, viaApp }: Authored,
  selfId: number | null,
  locale: Locale,
): ShownAuthor {
  const { anonymous, youAnonymous } = translate(postMessages, locale);
  const name = author?.name || translate(commonMessages, locale).unknown;
  if (viaApp?.postedAsApp) return { name: viaApp.name, revealed: null, anon: false, app: viaApp };
  if (!isAnonymous) return { name, revealed: null, anon: false };
  if (!author) return { name: anonymous, revealed: null, anon: true };
  if (author.id === selfId) return { name: youAnonymous, revealed: null, anon: true };
  return { name: anonymous, revealed: name, anon: true };
}
