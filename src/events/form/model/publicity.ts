import type { EventRecord } from "@/events/records";
import type { GroupSummary } from "@/groups/records";
import type { EventFormState } from "./formState";

/** What the form reads of the user's own groups. */
export type OwnGroup = Pick<
  GroupSummary,
  "id" | "name" | "point" | "privacyLevel" | "allowPublicPosts" | "requiresApproval" | "viewerMembership"
>;

/** Whether the user's own groups are known. */
export type GroupsStatus = "loading" | "unreadable" | "ready";

/** What some groups allow an event; those of them that aren't the user's aren't known. */
export interface GroupsPublicity {
  somePublicGroup: boolean;
  everyKnown: boolean;
  notAllowed: boolean;
  signupBlocked: boolean;
}

/** The switch that makes an event public. */
export interface PublicityState {
  current: GroupsPublicity;
  locked: boolean;
  publicOn: boolean;
  /** What is said of it: a key of the form's texts. */
  helper:
    | "groupsLoading"
    | "groupsUnreadable"
    | "visibleToEveryone"
    | "groupsDisallowPublic"
    | "groupDisallowsPublic"
    | "visibleByLink"
    | "visibleByLinkIfAllowed";
  signupOffered: boolean;
}

export const isPublicGroup = ({ privacyLevel }: OwnGroup) => privacyLevel === "public_group";

export function publicityOf(ids: readonly number[], groups: readonly OwnGroup[]): GroupsPublicity {
  const known = ids.flatMap((id) => groups.find((group) => group.id === id) ?? []);
  const everyKnown = ids.length > 0 && known.length === ids.length;
  const somePublicGroup = known.some(isPublicGroup);
  const signupBlocked = everyKnown && !known.some(({ allowPublicPosts }) => allowPublicPosts);
  return { somePublicGroup, everyKnown, notAllowed: signupBlocked && !somePublicGroup, signupBlocked };
}

export function publicity(
  { groupIds, isPublic }: Pick<EventFormState, "groupIds" | "isPublic">,
  groups: readonly OwnGroup[],
  status: GroupsStatus,
  editEvent?: EventRecord,
): PublicityState {
  const current = publicityOf(groupIds, groups);
  const locked = status !== "ready";
  const byItself = editEvent ? isShownOutside(editEvent, current) : current.somePublicGroup;
  const publicOn = !locked && (isPublic ?? byItself);
  return {
    current,
    locked,
    publicOn,
    helper: helperOf(current, status, groupIds.length),
    signupOffered: publicOn && !current.signupBlocked,
  };
}

/**
 * The form as it is to be sent: a sign-up that it no longer offers stays as it is saved, and a new event has none.
 * Nobody could see it any more to switch it off.
 */
export function asOffered(
  form: EventFormState,
  { signupOffered }: PublicityState,
  editEvent?: EventRecord,
): EventFormState {
  return signupOffered ? form : { ...form, openSignup: editEvent?.openSignup ?? false };
}

/** Whether people outside its groups see an event as it is saved, when it is shown in groups like these. */
export function isShownOutside(
  { isPrivate, isPublic }: EventRecord,
  { somePublicGroup }: GroupsPublicity,
): boolean {
  return !isPrivate && (isPublic || somePublicGroup);
}

function helperOf(
  { somePublicGroup, notAllowed, everyKnown }: GroupsPublicity,
  status: GroupsStatus,
  chosen: number,
): PublicityState["helper"] {
  if (status === "loading") return "groupsLoading";
  if (status === "unreadable") return "groupsUnreadable";
  if (somePublicGroup) return "visibleToEveryone";
  if (notAllowed) return chosen > 1 ? "groupsDisallowPublic" : "groupDisallowsPublic";
  return everyKnown ? "visibleByLink" : "visibleByLinkIfAllowed";
}
