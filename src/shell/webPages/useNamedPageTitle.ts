/*
 * Turns a server page's path into a translated title, or null when no case fits.
 */
import { profileMessages } from "@/profile/profileMessages";
import { eventMessages } from "@/events/eventMessages";
import { groupsMessages } from "@/groups/groupsMessages";
import { readPath } from "@/session/readPath";
import { partsOf } from "@/shell/nativeRoutes";
import { useT } from "@/ui/text/localisation";

/** The title of a server page that the app knows by name. */
export function useNamedPageTitle(path: string): string | null {
  // Hooks must run in the same order at each render, so all texts are fetched before the path is
  // looked at.
  const { createNewGroup, createSubGroup } = useT(groupsMessages);
  const { createEvent } = useT(eventMessages);
  const { aboutKavro } = useT(profileMessages);

  switch (readPath(path)) {
    case "/grupper/opret":
      // The parameter's presence decides, not its value: `?parent_group_id=7` gives the subgroup's
      // title.
      return new URLSearchParams(partsOf(path).query).has("parent_group_id")
        ? createSubGroup
        : createNewGroup;
    case "/begivenheder/opret":
      return createEvent;
    case "/om":
      return aboutKavro;
    default:
      return null;
  }
}
