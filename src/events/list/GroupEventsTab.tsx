/*
 * Fits `EventList` to one group: its events, its own texts for an empty list, and a button for a
 * new event where the viewer may post.
 */
import type { ReactNode } from "react";
import type { Group } from "@/groups/records";
import { useShell } from "@/shell/useShell";
import { useT } from "@/ui/text/localisation";
import { EventList } from "./EventList";
import { eventMessages } from "../eventMessages";

interface Props {
  group: Group;
  header?: ReactNode;
  refreshGroup: () => Promise<unknown>;
}

/** The events tab of a group's page. */
export function GroupEventsTab({ group, header, refreshGroup }: Props) {
  const t = useT(eventMessages);
  const { openPath } = useShell();
  // The form is given the group's id, while the list below is read by its slug.
  const create = () => openPath(`/begivenheder/opret?gruppe=${group.id}`);
  // Without the right to post `onCreate` is undefined, and the list then leaves the button out.
  return (
    <EventList
      group={group.slug}
      header={header}
      refreshGroup={refreshGroup}
      onCreate={group.can.createPost ? create : undefined}
      empty={{ upcoming: t.noUpcomingInGroup, past: t.noPastInGroup }}
    />
  );
}
