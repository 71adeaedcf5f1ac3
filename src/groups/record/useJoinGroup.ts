import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { approvalNeeded } from "../approvalNeeded";
import type { Group, ViewerMembership } from "../records";
import { cachedGroup, patchOwnMembership } from "./cachedGroup";
import { afterOwnMembershipChange } from "./readAgain";

/** What somebody is to a group who has pressed "join": a member, or one of those who wait for an answer. */
type Joined = "member" | "asked";

interface Joining {
  group: Group;
  /** By the text of each question. */
  answers?: Record<string, string>;
  /** Runs once the server has it, before the group shows it. */
  onArrived?: () => void;
}

/** Joins a group, or asks to be let in. */
export function useJoinGroup(): (joining: Joining) => Promise<Joined> {
  const api = useApi();
  return (joining) => joinGroup(api, joining);
}

export async function joinGroup(
  api: Pick<Api, "joinGroup" | "group">,
  { group, answers, onArrived }: Joining,
): Promise<Joined> {
  const { slug, viewerMembership } = group;
  const asks = viewerMembership?.status !== "invited" && approvalNeeded(group);
  // What the group's own record should say when it has been read again.
  const membership: ViewerMembership = {
    status: asks ? "pending" : "active",
    role: "member",
    suspendedUntil: null,
  };
  await api.joinGroup(slug, answers).catch(async (error: unknown) => {
    // They have left again, which the server may not know yet.
    if (error instanceof NoLongerWanted) throw error;
    // Its answer may have got lost, or the group's administrators were quicker.
    const now = await api.group(slug).catch(() => null);
    const status = now?.data.viewerMembership?.status;
    if (status !== "active" && status !== "pending") throw error;
  });
  onArrived?.();
  patchOwnMembership(slug, membership);
  await afterOwnMembershipChange(slug);
  const { status } = cachedGroup(slug)?.viewerMembership ?? membership;
  return status === "pending" ? "asked" : "member";
}
