import type { QueryKey } from "@/session/cache/keys";

/** What only those see who run a group: its requests, reports, invitations. As a prefix, it names all of that. */
export function adminKey(slug: string, ...parts: readonly unknown[]): QueryKey {
  return ["admin", slug, ...parts];
}
