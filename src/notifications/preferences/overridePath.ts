import type { GroupReference } from "@/groups/records";

/** The page on which a group's notifications are set. */
export function overridePath({ id, slug, name }: GroupReference): string {
  return `/indstillinger/gruppe/${encodeURIComponent(slug)}?id=${id}&navn=${encodeURIComponent(name)}`;
}
