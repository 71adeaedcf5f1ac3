import type { GroupReference } from "@/groups/records";
import { encoded } from "@/session/api/seg";

/** The page on which a group's notifications are set. */
export function overridePath({ id, slug, name }: GroupReference): string {
  return `/indstillinger/gruppe/${encoded(slug)}?id=${id}&navn=${encoded(name)}`;
}
