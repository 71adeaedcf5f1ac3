import type { EventRecord } from "@/events/records";
import type { EventFormState } from "./formState";
import { isPublicGroup, type OwnGroup } from "./publicity";

/** A group that people who sign up may join. */
export interface SignupCandidate {
  id: number;
  name: string;
  joinsAsRequest: boolean;
}

/** One for each group that is chosen. */
export function signupCandidates(
  { groupIds }: Pick<EventFormState, "groupIds">,
  groups: readonly OwnGroup[],
  editEvent?: EventRecord,
): SignupCandidate[] {
  return groupIds.map((id) => {
    const own = groups.find((group) => group.id === id);
    if (own) return { id, name: own.name, joinsAsRequest: !isPublicGroup(own) || own.requiresApproval };
    const saved = editEvent?.signupGroup;
    return {
      id,
      name: editEvent?.groups.find((group) => group.id === id)?.name ?? "",
      joinsAsRequest: saved?.id === id ? saved.joinsAsRequest : true,
    };
  });
}

/** Who may stand as the organiser besides the person who makes the event. */
export interface OrganizerChoices {
  adminOf: OwnGroup[];
  /** Another group stands there, and only those who run it may change that. */
  locked: boolean;
  shown: number | null;
}

/** Null when there is nothing to choose. */
export function organizerChoices(
  { groupIds, hostGroupId }: Pick<EventFormState, "groupIds" | "hostGroupId">,
  groups: readonly OwnGroup[],
): OrganizerChoices | null {
  const isRun = ({ viewerMembership }: OwnGroup) =>
    viewerMembership?.status === "active" && viewerMembership.role === "admin";
  const adminOf = groups.filter((group) => groupIds.includes(group.id) && isRun(group));
  const locked = hostGroupId !== null && !groups.some((group) => group.id === hostGroupId && isRun(group));
  const shown = hostGroupId !== null && (locked || groupIds.includes(hostGroupId)) ? hostGroupId : null;
  return adminOf.length > 0 || shown !== null ? { adminOf, locked, shown } : null;
}
